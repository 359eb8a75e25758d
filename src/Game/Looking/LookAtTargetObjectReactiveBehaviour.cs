/*
 * Activate sends the looking controller to a target and answers once, when the duration is over or
 * Stop is called, whichever comes first.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Looking;

/// <summary>Looks at a thing for so many seconds. Stopped early it answers at once and goes on looking.</summary>
public sealed class LookAtTargetObjectReactiveBehaviour : Component, ITargetedEphemeralBehaviour<(Transform Target, float Duration), Unit>
{
    public List<ScriptableBehaviourTag> behaviourTags = [];

    private readonly Subject<Unit> ephemeralStop = new();
    private IUltimateLookingController lookingController = null!;

    public IReadOnlySet<IBehaviourTag> Tags => field ??= behaviourTags.ToHashSet<IBehaviourTag>();

    /// <summary>
    /// Deferred, so the look begins on subscribing, not on calling.
    /// </summary>
    public Observable<Unit> Activate((Transform Target, float Duration) target) => Cold.Defer(() =>
    {
        lookingController.SetTemporaryObjectOfInterest(target.Target, target.Duration);
        return After.Seconds(target.Duration).Merge(ephemeralStop).Take(1);
    });

    /// <summary>
    /// Ends only the waiting; the controller isn't told and keeps to its own duration.
    /// </summary>
    public void Stop() => ephemeralStop.OnNext(Unit.Default);

    protected override void OnWake() => lookingController = Get<IUltimateLookingController>()!;
}
