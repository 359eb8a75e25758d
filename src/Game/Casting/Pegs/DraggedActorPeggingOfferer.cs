using System.Numerics;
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
    public List<Trait> holdingActorMustHaveTraits = [];
    public List<Trait> holdingActorCannotHaveTraits = [];
    public BehaviourDescriptor holdingBehaviourDescriptor = Can.HoldRight;
    public List<Trait> holdableActorMustHaveTraits = [];
    public List<Trait> holdableActorCannotHaveTraits = [];

    /// <summary>The dragged actor is held by this one.</summary>
    public string anchor = "base";
    public Snapping snapping;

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
        if (HoldBehaviourOf(holder) is not { } behaviour)
        {
            return Observable.Empty<(IActor, IActor)>();
        }

        return draggedHoldableActors.Each
            .SelectMany(dragged => DragsThatSnap(holder, dragged, behaviour))
            .Select(dragged => (holder, dragged))
            .Until(holder.OnDestroyed);
    }

    /// <summary>Also where somebody stands before a table: when the finger lets go, what is nearer in the picture gets it.</summary>
    private Observable<IActor> DragsThatSnap(IActor holder, IActor dragged, IHoldBehaviour<(IActor, string), PegActorResponse> behaviour)
    {
        if (dragged.GetActorComponent<ITouchInputComponent>() is not { } touch
            || dragged.GetActorComponent<IAnchoringComponent>() is not { } anchoring)
        {
            return Observable.Empty<IActor>();
        }

        Observable<IActor> isPutDown = draggedHoldableActors.Removed.Where(gone => gone == dragged);
        Observable<PointerData> comes = touch.ComesTo(snapping, behaviour.CanSnap, PlaceUnder);
        if (snapping == Snapping.InPassing)
        {
            return comes.Until(isPutDown).Until(dragged.OnDestroyed).Where(_ => !anchoring.IsPegged()).Select(_ => dragged);
        }

        // Whoever had it may have heard first that the finger let go.
        Observable<Unit> isLetGo = touch.OnDragEnd.Until(isPutDown.SelectMany(_ => After.Frames()))
            .Where(finger => SnappingDrags.SnapsAnyWay(behaviour.CanSnap, PlaceUnder(finger)))
            .SelectMany(finger => Stage.Get<LetGoBids>().WaitForTurn(dragged, Misses(holder, HeldBody.Under(anchoring, mainCamera, finger, zPlane, anchor))))
            .Where(_ => !dragged.Has(draggedTrait!));
        return Stage.Get<NearbyPlaces>().UnlessOtherMeant(comes, dragged, holder, () => Chest(holder),
                seen => behaviour.IsPegOpen() ? Vector2.Distance(seen, Chest(holder)) : null)
            .AsUnitObservable()
            .Until(isPutDown)
            .Merge(isLetGo)
            .Until(dragged.OnDestroyed)
            .Where(_ => !anchoring.IsPegged())
            .Select(_ => dragged);

        Vector3 PlaceUnder(PointerData finger) => mainCamera.DraggedAnchor(finger, zPlane, anchoring, anchor);
    }

    private Vector2 Chest(IActor holder) => Torso(holder).Center;

    /// <summary>In pixels. All before the torso is meant for it; where it stands before a table, the nearer place decides.</summary>
    private float Misses(IActor holder, HeldBody thing)
    {
        const float decides = 0.01f;
        Rect torso = Torso(holder);
        return thing.DistanceTo(torso) + thing.DistanceTo(torso.Center) * decides;
    }

    /// <summary>As the picture shows it, from the hips to the head.</summary>
    private Rect Torso(IActor holder)
    {
        const float halfWidth = 0.03f * Screen.Height;
        const float hips = 0.4f;
        Vector2 head = mainCamera.WorldToScreen(holder.Place("face")).XY();
        Vector2 middle = Vector2.Lerp(mainCamera.WorldToScreen(holder.Place()).XY(), head, hips);
        return new Rect(MathF.Min(head.X, middle.X) - halfWidth, MathF.Min(head.Y, middle.Y),
            MathF.Abs(head.X - middle.X) + 2 * halfWidth, MathF.Abs(head.Y - middle.Y));
    }

    private void Offer(IActor holder, IActor dragged)
    {
        if (HoldBehaviourOf(holder) is not { } behaviour)
        {
            return;
        }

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
