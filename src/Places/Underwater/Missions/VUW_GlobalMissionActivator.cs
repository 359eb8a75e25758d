/*
 * Runs a loop of waiting and trying that stops when any mission starts and begins anew when one
 * ends. The end also goes to that mission's tracker, which counts it and lets the mission rest.
 * Each try asks the trackers for missions that are ready and rested, sorts them by how often they
 * have ended, and offers them to the service in turn. Missions started by others go through the
 * same streams, so they stop the loop and count as well.
 */
using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>
/// Decides when the next mission is tried, and which: whoever had his turn last waits longest. The mission service has the last word.
/// </summary>
internal sealed class VUW_GlobalMissionActivator : Component
{
    private const float SecondsBetweenTries = 1;
    private const float SecondsAfterFailure = 1;

    /// <summary>Seconds until the first one.</summary>
    public float initialMissionWaitTime;

    /// <summary>Seconds of rest after a success.</summary>
    public float globalCooldownDuration = 25;

    /// <summary>Of equals the first one comes first.</summary>
    public List<MissionCooldownMapping> missionCooldownMappings = [];

    [Inject]
    private readonly IMissionService missionService = null!;

    private MissionCooldownTracker[] trackers = [];

    protected override void OnStart()
    {
        // The mappings are read once, here; one added later gets no tracker and is never tried.
        trackers = [.. missionCooldownMappings.Select(mapping => new MissionCooldownTracker(mapping, this))];
        missionService.MissionEndedStream.Subscribe(end => Rest(end.Mission, end.IsSuccess)).AddTo(this);
        // Switch drops the old wait for the new one, so a single loop runs at a time: 25 seconds
        // of rest after a success by default, 1 after a failure.
        missionService.MissionEndedStream.Select(end => WaitAndTry(end.IsSuccess ? globalCooldownDuration : SecondsAfterFailure, end.Mission))
            .StartWith(WaitAndTry(initialMissionWaitTime, last: null))
            .Switch().Subscribe().AddTo(this);
    }

    private void Rest(IMission ended, bool isSuccess)
    {
        foreach (MissionCooldownTracker tracker in trackers.Where(tracker => tracker.Mission == ended))
        {
            tracker.PutOnCooldown(isSuccess);
        }
    }

    private Observable<Unit> WaitAndTry(float seconds, IMission? last) =>
        After.Seconds(seconds).SelectMany(static _ => Every.Seconds(SecondsBetweenTries)).Do(_ => Try(last))
            .Until(missionService.MissionStartedStream);

    private void Try(IMission? last)
    {
        IMission[] candidates =
        [
            .. trackers.Where(static tracker => tracker.Mission?.AreMissionStartConditionsMet() == true && !tracker.IsOnCooldown.Value)
                .OrderBy(tracker => tracker.Activations + (tracker.Mission == last ? trackers.Length : 0))
                .Select(static tracker => tracker.Mission!),
        ];
        // Stops at the first mission the service accepts. If it accepts none, or there are no
        // candidates, the next try comes a second later.
        Array.Exists(candidates, missionService.TryStartMission);
    }
}

/// <summary>A mission, and how long it rests after a success.</summary>
[Authored]
internal sealed class MissionCooldownMapping
{
    /// <summary>Carries the <see cref="IMission"/>.</summary>
    [Required] public SceneObject? missionObject;
    /// <summary>
    /// Runs alongside the global rest, not after it, so it holds a mission back longer only if it
    /// exceeds that.
    /// </summary>
    public float individualCooldownDuration = 25;

    /// <summary>
    /// Looked up on first use and then kept; while nothing is found it stays null, is looked up
    /// again next time, and Try passes over it.
    /// </summary>
    public IMission? Mission => field ??= missionObject?.Get<IMission>();

    public float IndividualCooldownDuration => individualCooldownDuration;
}

/// <summary>How often a mission has ended, and whether it rests.</summary>
internal sealed class MissionCooldownTracker
{
    private const float SecondsAfterFailure = 1;

    private readonly MissionCooldownMapping mapping;
    private readonly ObservableValue<bool> isOnCooldown = new();
    private float cooldown;

    public MissionCooldownTracker(MissionCooldownMapping mapping, Component owner)
    {
        this.mapping = mapping;
        isOnCooldown.While(() => After.Seconds(cooldown)).Subscribe(_ => isOnCooldown.Value = false).AddTo(owner);
    }

    public IMission? Mission => mapping.Mission;

    public ReadOnlyObservableValue<bool> IsOnCooldown => isOnCooldown;

    public int Activations { get; private set; }

    public void PutOnCooldown(bool wasSuccessfulEnd)
    {
        // Failures count too, so a mission that keeps failing moves back in the order.
        Activations++;
        // Has to be set before the flag, because raising the flag starts the timer that reads it.
        cooldown = wasSuccessfulEnd ? mapping.IndividualCooldownDuration : SecondsAfterFailure;
        isOnCooldown.Value = true;
    }
}
