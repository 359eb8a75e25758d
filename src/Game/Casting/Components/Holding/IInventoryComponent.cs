using R3;

namespace Bravonauts.Casting;

/// <summary>What an actor carries, as the older activities know it. New ones use <see cref="INewInventoryComponent"/>.</summary>
public interface IInventoryComponent : IActorComponent
{
    /// <summary>With the behaviour that holds each of them, if one does.</summary>
    ReadOnlyObservableMap<IActor, IActorBehaviour?> HeldActors { get; }

    Observable<(IActor, IActorBehaviour?)> PeggedStream();

    Observable<(IActor, IActorBehaviour?)> UnpeggedStream();

    bool OfferActorPegging(IActor actorToHold, string anchor, IHoldBehaviour<(IActor, string), PegActorResponse> holdBehaviour);

    bool ReleaseToInventoryActivity(IActor heldActor);

    bool RemoveActor(IActor heldActor, IActivity activity);

    bool DestroyHeldActor(IActor heldActor, IActivity activity);

    bool PegActor(PegActorData pegActorData, IActorBehaviour holdBehaviour);

    bool UnpegActor(IActor heldActor, ISnapPeg snapPeg);
}
