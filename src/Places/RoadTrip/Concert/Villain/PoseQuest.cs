/*
 * Keeps an actor in a posture for some seconds by means of a stay from the casting service, which
 * begins only when someone subscribes.
 */
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Stands, sits or plays in a certain way for a while.</summary>
public sealed class PoseQuest : Component, IActorQuest
{
    [Required] public Trait? posture;
    public float seconds = 3;

    [Inject]
    private readonly ICastingService castingService = null!;

    public bool CanPerform(IActor actor, IActivity hostActivity) => castingService.IsOwner(actor, hostActivity);

    public Observable<IActorQuest.QuestReturn> StartQuest(IActor actor, IActivity hostActivity) => Cold.Defer(() =>
    {
        Stay pose = castingService.BeginStay(actor, hostActivity);
        pose.Mark(posture);
        // Whichever comes first ends the quest, the time or the stay itself. Disposing gives the
        // stay back even if the quest is cancelled.
        return After.Seconds(seconds).AsUnitObservable().Merge(pose.Ended.AsUnitObservable()).Take(1)
            .Select(_ => IActorQuest.QuestReturn.Free).Do(onDispose: pose.Dispose);
    });
}
