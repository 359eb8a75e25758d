namespace Engine;

/// <summary>How a scene is made. Its objects are built asleep and wake together once all stand.</summary>
/// <param name="Build">It may take long: whenever the scene gets an object, the rest can wait for the next frame.</param>
public sealed record SceneDefinition(string Name, int Index, Action<Scene> Build)
{
    /// <summary>For a build that knows how far it has come: it yields the share that is done, from 0 to 1.</summary>
    public SceneDefinition(string name, int index, Func<Scene, IEnumerable<float>> build)
        : this(name, index, scene =>
        {
            foreach (float share in build(scene))
            {
                SceneBuilder.Rest(share);
            }
        })
    {
    }
}
