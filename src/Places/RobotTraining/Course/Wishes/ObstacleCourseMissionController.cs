using Bravonauts.Emotes;

namespace Bravonauts.Places.RobotTraining;

/// <summary>Who wishes for what.</summary>
[Authored]
public sealed class MissionGiverObjectiveMapping
{
    public MonoActor? missionGiverPrefab;
    public MonoActor? objectiveActorPrefab;

    /// <summary>With a picture of it.</summary>
    public SimpleSpriteEmoteFactory? emoteFactory;
}

/// <summary>Gives out the wishes of a course and their places, each only once.</summary>
public sealed class ObstacleCourseMissionController : Component
{
    [Required] public List<MissionGiverObjectiveMapping> missionGiverObjectiveMappings = [];
    [Required] public List<Transform> missionGiverSpawnPoints = [];
    [Required] public List<Transform> objectiveActorSpawnPoints = [];

    private RandomSource? chance;
    private int? currentMissionIndex;

    /// <summary>Courses with the same deal have the same people at the same places.</summary>
    public int Deal { get; set; } = Rng.Range(0, 10000);

    /// <summary>Begins anywhere.</summary>
    public int CurrentMissionIndex => currentMissionIndex ??= Chance.Range(0, missionGiverObjectiveMappings.Count);

    private RandomSource Chance => chance ??= new RandomSource(Deal);

    public MissionGiverObjectiveMapping GetMissionMapping()
    {
        MissionGiverObjectiveMapping mission = missionGiverObjectiveMappings[CurrentMissionIndex];
        currentMissionIndex = (CurrentMissionIndex + 1) % missionGiverObjectiveMappings.Count;
        return mission;
    }

    public Vector3 GetMissionGiverSpawnPoint() => TakeAny(missionGiverSpawnPoints);

    public Vector3 GetObjectiveActorSpawnPoint() => TakeAny(objectiveActorSpawnPoints);

    private Vector3 TakeAny(List<Transform> points)
    {
        Transform point = points[Chance.Range(0, points.Count)];
        points.Remove(point);
        return point.Position;
    }
}
