namespace Bravonauts.Places.Tests;

/// <summary>What should have made room still stands there, in the middle of what has come in its place.</summary>
internal sealed class NothingTwice(Scene scene) : IEye
{
    private const int Often = 4;

    /// <summary>Several lines of yarn can hold on to one corner.</summary>
    private const string Shared = "Loop of yarn";

    /// <summary>Is elsewhere in each thing that is turned or mirrored.</summary>
    private static readonly Vector3 Askew = new(1, 2, 3);

    private readonly Dictionary<string, int> twins = [];

    public IEnumerable<string> Faults => twins.Where(static pair => pair.Value >= Often).Select(static pair => $"{pair.Key} is there twice, in one place");

    public void Look()
    {
        HashSet<(Mesh, Vector3, Vector3)> seen = [];
        foreach (MeshRenderer thing in scene.FindAll<MeshRenderer>().Where(static it => it is { IsOn: true, IsSeen: true, mesh: not null }
            && !it.SceneObject.Name.StartsWith(Shared, StringComparison.Ordinal)))
        {
            if (!seen.Add((thing.mesh!, Rounded(thing.Transform.Position), Rounded(thing.Transform.ToWorldPoint(Askew)))))
            {
                string name = $"{thing.Transform.Parent?.SceneObject.Name}/{thing.SceneObject.Name}".Replace("(Clone)", "");
                twins[name] = twins.GetValueOrDefault(name) + 1;
            }
        }
    }

    private static Vector3 Rounded(Vector3 place) => Vector3.Round(place * 100);
}
