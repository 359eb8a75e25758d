using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Missions;

/// <summary>A short adventure, such as a rescue. It registers itself when it starts.</summary>
public interface IMission
{
    void StartMission();

    bool AreMissionStartConditionsMet();

    /// <summary>Once for each run: whether it succeeded.</summary>
    Observable<bool> EndedStream { get; }
}

/// <summary>Sees to it that missions come one at a time, with pauses between them, and never the same twice running.</summary>
public interface IMissionService
{
    void RegisterMission(IMission mission);

    /// <summary>Answers whether it was started.</summary>
    bool TryStartMission(IMission mission);

    Observable<IMission> MissionStartedStream { get; }

    Observable<(IMission Mission, bool IsSuccess)> MissionEndedStream { get; }
}

public sealed class MonoMissionService : MonoInterfaceInstaller<IMissionService>, IMissionService
{
    /// <summary>So many successes make a round, after which all missions may come again.</summary>
    private const int Round = 3;
    private const float SecondsAfterFailure = 1;

    /// <summary>Seconds until the first mission.</summary>
    public float initialDelay = 15;

    /// <summary>Seconds of rest after a success.</summary>
    public float cooldown = 20;

    private readonly Subject<IMission> missionStarted = new();
    private readonly Subject<(IMission Mission, bool IsSuccess)> missionEnded = new();
    private readonly HashSet<IMission> completedMissions = [];
    private IMission? activeMission;
    private IMission? lastMission;
    private float readyAt = float.PositiveInfinity;

    public Observable<IMission> MissionStartedStream => missionStarted;

    public Observable<(IMission Mission, bool IsSuccess)> MissionEndedStream => missionEnded;

    public void RegisterMission(IMission mission) =>
        mission.EndedStream.Where(_ => mission == activeMission).Subscribe(isSuccess => End(mission, isSuccess)).AddTo(this);

    public bool TryStartMission(IMission mission)
    {
        bool isBarred = activeMission != null || !mission.AreMissionStartConditionsMet() || Time.Now < readyAt
            || completedMissions.Contains(mission) || mission == lastMission;
        if (isBarred)
        {
            return false;
        }

        activeMission = mission;
        mission.StartMission();
        missionStarted.OnNext(mission);
        return true;
    }

    protected override void OnStart() => readyAt = Time.Now + initialDelay;

    private void End(IMission mission, bool isSuccess)
    {
        activeMission = null;
        readyAt = Time.Now + (isSuccess ? cooldown : SecondsAfterFailure);
        if (isSuccess)
        {
            lastMission = mission;
            completedMissions.Add(mission);
            if (completedMissions.Count == Round)
            {
                completedMissions.Clear();
            }
        }

        missionEnded.OnNext((mission, isSuccess));
    }
}
