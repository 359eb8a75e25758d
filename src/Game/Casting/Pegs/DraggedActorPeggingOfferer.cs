/*
 * Turns drag moves that snap into offers to the holder's inventory. Three subscriptions made at
 * start work together through one list: the first adds a suitable actor when its dragged trait
 * turns on, the second takes it out when the trait turns off or the actor is destroyed, and the
 * third pairs listed actors with suitable holders. For each pair, the moves are tested against the
 * holder's hold behaviour, and what passes goes to Offer. Whether the actor is then pegged is left
 * to the inventory.
 */
using R3;

namespace Bravonauts.Casting;

/// <summary>
/// Lets the child hand one actor to another: a dragged actor that comes near another one's holding point
/// is offered to that one's inventory.
/// </summary>
public sealed class DraggedActorPeggingOfferer : Component
{
    /// <summary>An actor carries it while the child drags it.</summary>
    public Trait? draggedTrait = Traits.Dragged;
    /// <summary>
    /// The four trait lists are checked as an actor comes through ActorsStream, so a trait gained
    /// or lost afterwards doesn't change whether it takes part.
    /// </summary>
    public List<Trait> holdingActorMustHaveTraits = [];
    public List<Trait> holdingActorCannotHaveTraits = [];
    public BehaviourDescriptor holdingBehaviourDescriptor = Can.HoldRight;
    public List<Trait> holdableActorMustHaveTraits = [];
    public List<Trait> holdableActorCannotHaveTraits = [];

    /// <summary>The dragged actor is held by this one.</summary>
    public string anchor = "base";

    private readonly ObservableList<IActor> draggedHoldableActors = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly IDragZPlaneProvider zPlane = null!;

    protected override void OnStart()
    {
        castingService.ActorsStream()
            .Where(actor => IsActorValid(actor, holdableActorMustHaveTraits, holdableActorCannotHaveTraits))
            .SelectMany(actor => Dragged(actor).Where(isDragged => isDragged).Select(_ => actor).Until(actor.OnDestroyed))
            .Subscribe(draggedHoldableActors.Add)
            .AddTo(this);
        // Take(1) ends the wait after one removal, whichever comes first, so an actor destroyed
        // after its drag isn't removed a second time.
        draggedHoldableActors.Each
            .SelectMany(actor => Dragged(actor).Where(isDragged => !isDragged).AsUnitObservable()
                .Merge(actor.OnDestroyed.AsUnitObservable()).Take(1).Select(_ => actor))
            .Subscribe(actor => draggedHoldableActors.Remove(actor))
            .AddTo(this);
        castingService.ActorsStream()
            .Where(actor => IsActorValid(actor, holdingActorMustHaveTraits, holdingActorCannotHaveTraits))
            .SelectMany(OffersTo)
            .Subscribe(offer => Offer(offer.Holder, offer.Dragged))
            .AddTo(this);
    }

    private static bool IsActorValid(IActor actor, List<Trait> mustHaveTraits, List<Trait> cannotHaveTraits) =>
        actor.HasAll(mustHaveTraits) && !actor.HasAny(cannotHaveTraits);

    private ReadOnlyObservableValue<bool> Dragged(IActor actor) => actor.GetTrait(draggedTrait!);

    private Observable<(IActor Holder, IActor Dragged)> OffersTo(IActor holder)
    {
        // This lookup decides whether the holder takes part and supplies the CanSnap test. Offer
        // looks again, so that the inventory gets the behaviour found at the moment of the move.
        if (HoldBehaviourOf(holder) is not { } behaviour)
        {
            return Observable.Empty<(IActor, IActor)>();
        }

        return draggedHoldableActors.Each
            .SelectMany(dragged => DragsThatSnap(dragged, behaviour))
            .Select(dragged => (holder, dragged))
            .Until(holder.OnDestroyed);
    }

    /// <summary>Each move that brings it near the holding point and leads there.</summary>
    private Observable<IActor> DragsThatSnap(IActor dragged, IHoldBehaviour<(IActor, string), PegActorResponse> behaviour)
    {
        if (dragged.GetActorComponent<ITouchInputComponent>() is not { } touch
            || dragged.GetActorComponent<IAnchoringComponent>() is not { } anchoring)
        {
            return Observable.Empty<IActor>();
        }

        // A pegged actor makes no offers, so they stop once one has put it on a peg. Tested is
        // where the anchor would lie, not the finger: with the grip at height 3, the base at 1 and
        // the finger at 5, that is 5 + 1 - 3 = 3.
        return touch.OnDragUpdate
            .Where(finger => !anchoring.IsPegged()
                && behaviour.CanSnap(mainCamera.DraggedAnchor(finger, zPlane, anchoring, anchor), finger.Movement()))
            .Until(draggedHoldableActors.Removed.Where(gone => gone == dragged))
            .Until(dragged.OnDestroyed)
            .Select(_ => dragged);
    }

    private void Offer(IActor holder, IActor dragged)
    {
        if (HoldBehaviourOf(holder) is not { } behaviour)
        {
            return;
        }

        // INewInventoryComponent goes first where a holder has both kinds; with neither, the offer
        // is dropped silently.
        if (holder.GetActorComponent<INewInventoryComponent>() is { } inventory)
        {
            inventory.OfferActorPegging(dragged, anchor, behaviour);
        }
        else
        {
            holder.GetActorComponent<IInventoryComponent>()?.OfferActorPegging(dragged, anchor, behaviour);
        }
    }

    private IHoldBehaviour<(IActor, string), PegActorResponse>? HoldBehaviourOf(IActor holder) =>
        holdingBehaviourDescriptor.Run<IHoldBehaviour<(IActor, string), PegActorResponse>>(holder).Behaviour;
}
