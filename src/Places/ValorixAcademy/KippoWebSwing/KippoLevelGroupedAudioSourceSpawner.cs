using Bravonauts.Rides;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>
/// Lets the blowers and teleporters of a level hum: those that stand together share one sound, which is the fuller the more they are.
/// </summary>
public sealed class KippoLevelGroupedAudioSourceSpawner : Component
{
    private static readonly string[] TeleporterNames = ["TeleporterA", "TeleporterB"];

    public AudioSourcePrefabGetter airBlowerPrefabGetter = new();
    public AudioSourcePrefabGetter teleporterPrefabGetter = new();
    public float radius = 2;

    protected override void OnWake()
    {
        // Those of the last level are still there in this frame.
        SpawnAudioSources(SceneObject.GetAllInChildren<AirBlowerActivity>()
            .Select(static blower => blower.Transform.Position), airBlowerPrefabGetter);
        SpawnAudioSources(SceneObject.GetAllInChildren<Transform>().Where(static thing => TeleporterNames.Contains(thing.SceneObject.Name))
            .Select(static thing => thing.Position), teleporterPrefabGetter);
    }

    private void SpawnAudioSources(IEnumerable<Vector3> positions, AudioSourcePrefabGetter prefabs)
    {
        foreach ((Vector3 place, int count) in GroupedObjectAudioSourceSpawner.GetSpawnPoints(positions, radius))
        {
            prefabs.GetAudioSourcePrefab(count)?.Spawn(place, Quaternion.Identity, Transform);
        }
    }
}

/// <summary>Templates of a sound for one thing, for two together, and so on.</summary>
[Authored]
public sealed class AudioSourcePrefabGetter
{
    public List<SceneObject> audioSourcePrefabs = [];

    /// <summary>The last one also for larger groups; none if there are no templates.</summary>
    public SceneObject? GetAudioSourcePrefab(int forGroupQuantity) =>
        audioSourcePrefabs.Count == 0 ? null : audioSourcePrefabs[Math.Min(forGroupQuantity, audioSourcePrefabs.Count) - 1];
}

public static class GroupedObjectAudioSourceSpawner
{
    /// <summary>Each place joins the first group whose first place is near enough, or begins one. Answers their middles and sizes.</summary>
    public static IEnumerable<(Vector3 Middle, int Count)> GetSpawnPoints(IEnumerable<Vector3> positions, float radius)
    {
        List<List<Vector3>> groups = [];
        foreach (Vector3 place in positions)
        {
            if (groups.Find(group => IsWithinRadiusOfFirstPosition(place, group[0], radius)) is { } near)
            {
                near.Add(place);
            }
            else
            {
                groups.Add([place]);
            }
        }

        return groups.Select(static group => (group.Aggregate(Vector3.Add) / group.Count, group.Count));
    }

    public static bool IsWithinRadiusOfFirstPosition(Vector3 position, Vector3 firstPosition, float radius) =>
        Vector3.Distance(position, firstPosition) <= radius;
}
