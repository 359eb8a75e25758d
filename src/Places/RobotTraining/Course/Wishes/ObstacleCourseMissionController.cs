/*
 * Deals out missions and places to the wishers of one level. Missions go round in a circle from a
 * random start, chosen at first use, while places are drawn at random and removed from their list.
 * Fill the lists before the first request, with at least one point for each wisher.
 */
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

    private int? currentMissionIndex;

    /// <summary>Begins anywhere.</summary>
    public int CurrentMissionIndex => currentMissionIndex ??= Rng.Range(0, missionGiverObjectiveMappings.Count);

    public MissionGiverObjectiveMapping GetMissionMapping()
    {
        MissionGiverObjectiveMapping mission = missionGiverObjectiveMappings[CurrentMissionIndex];
        // With three missions and a start at 2, the order is 2, 0, 1 and then 2 again, so missions
        // repeat only when there are more wishers than missions.
        currentMissionIndex = (CurrentMissionIndex + 1) % missionGiverObjectiveMappings.Count;
        return mission;
    }

    public Vector3 GetMissionGiverSpawnPoint() => TakeAny(missionGiverSpawnPoints);

    public Vector3 GetObjectiveActorSpawnPoint() => TakeAny(objectiveActorSpawnPoints);

    private Vector3 TakeAny(List<Transform> points)
    {
        Transform point = Rng.Pick(points);
        points.Remove(point);
        return point.Position;
    }
}
