namespace Engine;

/// <summary>
/// How a scene is made. Its objects are built asleep and wake together once all stand.
/// A build that takes long yields between its steps the share that is done, from 0 to 1, so that pictures go on moving.
/// </summary>
public sealed record SceneDefinition(string Name, int Index, Func<Scene, IEnumerable<float>> Build)
{
    public SceneDefinition(string name, int index, Action<Scene> build)
        : this(name, index, scene => AtOnce(scene, build))
    {
    }

    private static IEnumerable<float> AtOnce(Scene scene, Action<Scene> build)
    {
        build(scene);
        yield return 1;
    }
}
