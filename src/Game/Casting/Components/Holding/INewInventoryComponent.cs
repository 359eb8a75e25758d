using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>What an actor carries, by the trait of the slot. Only the activity that owns the carrier may change it.</summary>
public interface INewInventoryComponent : IActorComponent
{
    IReadOnlyDictionary<ITrait, ReadOnlyObservableValue<IActor?>> HeldActorCollection { get; }

    /// <summary>The same, to look through without a thought for the slots.</summary>
    IReadOnlyList<ReadOnlyObservableValue<IActor?>> Hands { get; }

    Observable<(ITrait Slot, IActor Held)> HeldStream { get; }

    Observable<(ITrait Slot, IActor Held)> ReleasedStream { get; }

    HoldActorResponse HoldActor(HoldActorData data, IActivity activity);

    bool RemoveActor(IActor heldActor, IActivity activity, bool free);

    bool DestroyHeldActor(IActor heldActor, IActivity activity);

    bool ReleaseToInventoryActivity(IActor heldActor);

    bool OfferActorHolding(HoldActorData data);

    bool CanSnap(ITrait slot, Vector3 finalPos, Vector3 moveDirection);

    bool IsHoldSlotOpen(ITrait slot);

    bool OfferActorPegging(IActor actorToHold, string anchor, IHoldBehaviour<(IActor, string), PegActorResponse> holdBehaviour);
}
