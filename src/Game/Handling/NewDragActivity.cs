using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Navigation;
using R3;

namespace Bravonauts.Handling;

/// <summary>Drags that can be kept within limits.</summary>
public interface IConstrainableDrag
{
    /// <summary>Replaces the limits; none removes them.</summary>
    void SetDragConstraints(List<MovementConstraint>? constraints);
}

/// <summary>
/// The child's hand: takes whatever a finger drags, keeps it under the finger, and lets it go when the finger lifts.
/// Seats and other hands take the actor over while it is being dragged.
/// </summary>
public sealed class NewDragActivity : Activity, IInstaller, IConstrainableDrag, ITraitQueryable
{
    /// <summary>Who is being dragged carries it.</summary>
    public Trait? draggedTrait = Traits.Dragged;

    /// <summary>Who is being dragged and has no ground under its feet carries it.</summary>
    public Trait? inAirTrait = Traits.InAir;
    public ActivityTraits activityTraits = new() { traits = [Traits.DragActivity] };

    /// <summary>Nobody is dragged into these: they push out sideways, the vertical ones up and down.</summary>
    public List<Collider> dragWalls = [];
    public List<Collider> dragWallsVertical = [];
    public Collider? floorCollider;
    public List<Collider> additionalFloorColliders = [];

    /// <summary>What an actor does while it is dragged.</summary>
    public List<RequiredTraitsBehaviourDescriptor> simpleBehaviourDescriptors = [];

    /// <summary>The depth at which actors hang from the finger.</summary>
    public float zPlane = -0.5f;

    /// <summary>Carries an <see cref="IDragZPlaneProvider"/>, where the depth is not the same everywhere.</summary>
    public SceneObject? optionalZPlaneProvider;

    /// <summary>Who has one of these is only pushed over the floor.</summary>
    public List<Trait> traitsToDragGroundOnly = [];

    /// <summary>Where an actor looks while it hangs from the finger. Others look at the child.</summary>
    public List<TraitToFaceDirectionMapping> optionalTraitsToFaceDirection = [];

    private readonly HashSet<Collider> allFloorColliders = [];

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IDragZPlaneProvider? dynamicZPlane;
    private IActorFilter? actorFilter;

    public IDragZPlaneProvider? ZPlane => dynamicZPlane ??= optionalZPlaneProvider.OrNull()?.Get<IDragZPlaneProvider>();

    internal HashSet<Collider> Floors => allFloorColliders;

    internal List<MovementConstraint> Constraints { get; private set; } = [];

    internal Camera Camera => mainCamera;

    public void Install(Container container) => container.Bind(zPlane, "dragZPlane");

    public void SetDragConstraints(List<MovementConstraint>? constraints) => Constraints = constraints ?? [];

    public void AddGroundCollider(Collider ground) => allFloorColliders.Add(ground);

    public void RemoveGroundCollider(Collider ground) => allFloorColliders.Remove(ground);

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    public override bool CanNonActorHoldProp(IProp prop, ISnapPeg snapPeg, bool isManual) => true;

    public override bool CanNonActorReleaseProp(IProp prop, ISnapPeg snapPeg, bool isManual) => true;

    public override bool SuggestBehaviour(IActor actor, IBehaviourSuggestion behaviour)
    {
        behaviour.Accept();
        return true;
    }

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => urgency != UrgencyLevel.Low;

    protected override void OnStart()
    {
        if (floorCollider.Exists())
        {
            allFloorColliders.Add(floorCollider);
        }

        allFloorColliders.UnionWith(additionalFloorColliders);
        actorFilter = Get<IActorFilter>();
        CastingService.ActorsWithComponent<ITouchInputComponent>(allNonNull: true)
            .Where(pair => actorFilter == null || actorFilter.IsAllowed(pair.Actor))
            .Subscribe(pair => WatchDrags(pair.Actor, pair.Component!))
            .AddTo(this);
    }

    /// <summary>Each finger for itself: when two pull and one lets go, the other has the actor.</summary>
    private void WatchDrags(IActor actor, ITouchInputComponent touch) => touch.OnDragBegin
        .SelectMany(finger => touch.OnDragUpdate.Where(moved => moved == finger).StartWith(finger).Until(Lifted(touch, finger)))
        .Until(actor.OnDestroyed)
        .Subscribe(finger => Take(actor, touch, finger, triesAgain: true))
        .AddTo(this);

    private void Take(IActor actor, ITouchInputComponent touch, PointerData finger, bool triesAgain)
    {
        if (!finger.IsDragging || Has(actor))
        {
            return;
        }

        if (Borrow(actor) is { } stay)
        {
            Lift(stay, touch, finger);
        }
        else if (triesAgain)
        {
            TakeInNextFrame(actor, touch, finger);
        }
    }

    /// <summary>An owner that says no may have changed its mind a frame later, even if the finger rests then.</summary>
    private void TakeInNextFrame(IActor actor, ITouchInputComponent touch, PointerData finger) =>
        After.Frames().Subscribe(_ => Take(actor, touch, finger, triesAgain: false)).AddTo(this);

    private void Lift(Stay stay, ITouchInputComponent touch, PointerData finger)
    {
        stay.Mark(draggedTrait);
        IActor actor = stay.Actor;
        if (actor.GetActorComponent<IAnchoringComponent>() is { } anchoring)
        {
            WatchGround(stay, anchoring);
            SwitchBehavioursOn(stay);
            actor.GetActorComponent<IMovementComponent>()?.Disable(enableObstacle: true);
            new CarriedActor(this, actor, anchoring).Follow(touch, finger, stay);
        }

        Lifted(touch, finger).Take(1).Subscribe(_ => stay.Free()).AddTo(stay);
    }

    private static Observable<PointerData> Lifted(ITouchInputComponent touch, PointerData finger) => touch.OnDragEnd.Where(lifted => lifted == finger);

    private void WatchGround(Stay stay, IAnchoringComponent anchoring)
    {
        stay.Undo(() => stay.Actor.Set(inAirTrait, false));
        anchoring.IsGrounded().Subscribe(isGrounded => stay.Actor.Set(inAirTrait, !isGrounded)).AddTo(stay);
    }

    private void SwitchBehavioursOn(Stay stay)
    {
        IActor actor = stay.Actor;
        foreach (RequiredTraitsBehaviourDescriptor descriptor in simpleBehaviourDescriptors)
        {
            if (actor.HasAny(descriptor.blacklistTraits))
            {
                continue;
            }

            if (!descriptor.isPersistentBehaviour)
            {
                stay.Activate(descriptor.simpleBehaviourDescriptor);
            }
            else if (descriptor.simpleBehaviourDescriptor.Run<ISimpleBehaviour>(actor).Behaviour is { } behaviour)
            {
                PersistentBehaviours.AddBehaviour(actor, this, behaviour);
                behaviour.Activate();
            }
        }
    }
}

/// <summary>A behaviour for dragged actors, except for those with one of the listed traits.</summary>
[Authored]
public sealed class RequiredTraitsBehaviourDescriptor
{
    public BehaviourDescriptor simpleBehaviourDescriptor = new();
    public List<Trait> blacklistTraits = [];

    /// <summary>Goes on after the drag.</summary>
    public bool isPersistentBehaviour;
}

[Authored]
public sealed class TraitToFaceDirectionMapping
{
    public Trait? trait;
    public Vector3 direction;
}
