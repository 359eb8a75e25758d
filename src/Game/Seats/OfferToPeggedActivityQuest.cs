/*
 * Offers the quest's actor to a pegged activity, and reports Free when the offer is taken or
 * TryToRecast when it is refused.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Seats;

/// <summary>Sends its actor to sit down on a free seat.</summary>
public sealed class OfferToPeggedActivityQuest : Component, IActorQuest
{
    [Required] public ComposablePeggedActivity? peggedActivity;

    /// <summary>
    /// Deferred, so the offer is made only when somebody subscribes, not when the quest is asked
    /// for.
    /// </summary>
    public Observable<IActorQuest.QuestReturn> StartQuest(IActor actor, IActivity hostActivity) =>
        Cold.Defer(() => Observable.Return(peggedActivity!.Offer(actor) ? IActorQuest.QuestReturn.Free : IActorQuest.QuestReturn.TryToRecast))
            .Replay(1)
            .RefCount();

    public bool CanPerform(IActor actor, IActivity hostActivity) => peggedActivity!.HasFreePeg();
}
