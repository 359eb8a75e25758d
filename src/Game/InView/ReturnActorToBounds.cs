using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Brings back whoever has left a zone: somewhere inside it, or onto a peg from which another activity takes it.</summary>
public sealed class ReturnActorToBounds : Activity
{
    public ReturnTo returnTo;

    /// <summary>The box around it is what nobody should leave.</summary>
    [Required] public Collider? zone;
    public MonoSnapPeg? peg;

    /// <summary>The actor's, for the peg.</summary>
    public string anchor = "base";

    /// <summary>Carries the <see cref="IOfferableActivity"/> that takes who was put on the peg.</summary>
    public SceneObject? offerableActivity;

    /// <summary>Carries the <see cref="IActorFilter"/> that says who is watched. Without it, everybody.</summary>
    public SceneObject? filterObject;

    /// <summary>The same for whoever has left. Without it, everybody comes back.</summary>
    public SceneObject? criteriaFilterObject;

    /// <summary>Who can still be seen has not left.</summary>
    public bool actorOffScreen = true;

    /// <summary>Only where the child doesn't see it.</summary>
    public bool returnDestinationOffScreen;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IActorFilter? actorCriteriaFilter;

    public enum ReturnTo
    {
        Peg,
        Bounds,
    }

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        if (returnTo == ReturnTo.Peg && !peg.Exists())
        {
            Log.Warning("Zone or peg destination is null");
        }

        actorCriteriaFilter = criteriaFilterObject.OrNull()?.Get<IActorFilter>();
        IActorFilter? actorFilter = filterObject.OrNull()?.Get<IActorFilter>();
        CastingService.ActorsStream().Where(actor => actorFilter?.IsAllowed(actor) != false).Subscribe(actor => Every.Frame
            .Select(_ => HasLeft(actor)).DistinctUntilChanged().Where(hasLeft => hasLeft)
            .Until(actor.OnDestroyed)
            .Subscribe(_ => BringBack(actor)).AddTo(this)).AddTo(this);
    }

    private bool HasLeft(IActor actor) =>
        actor.Place(AnchoringComponent.OwnAnchor) is var place && !zone!.Bounds.Contains(place) && !(actorOffScreen && mainCamera.Sees(place));

    private void BringBack(IActor actor)
    {
        MonoSnapPeg? goal = returnTo == ReturnTo.Peg ? peg : null;
        if (actorCriteriaFilter?.IsAllowed(actor) == false
            || (returnDestinationOffScreen && mainCamera.Sees(goal?.ApproachPosition() ?? zone!.Transform.Position))
            || Borrow(actor, UrgencyLevel.High) is not { } stay)
        {
            return;
        }

        IMovementComponent? movement = actor.GetActorComponent<IMovementComponent>();
        movement?.Disable(enableObstacle: false);
        if (goal == null)
        {
            Bounds room = zone!.Bounds;
            Vector3 place = new(Rng.Range(room.Min.X, room.Max.X), Rng.Range(room.Min.Y, room.Max.Y), Rng.Range(room.Min.Z, room.Max.Z));
            actor.GetActorComponent<IAnchoringComponent>()?.SetPosition(place, AnchoringComponent.OwnAnchor);
        }
        else if (goal.PegActor(actor, anchor, true))
        {
            if (offerableActivity.OrNull()?.Get<IOfferableActivity>()?.Offer(actor) == true)
            {
                return;
            }

            // Nobody wants it: it gets down by itself.
            goal.UnpegActor();
        }

        movement?.Enable();
        stay.Free();
    }
}
