using Bravonauts.Casting;
using R3;

namespace Bravonauts.Handling;

/// <summary>Drags that can be kept within limits.</summary>
public interface IConstrainableDrag
{
    /// <summary>Replaces the limits; none removes them.</summary>
    void SetDragConstraints(List<MovementConstraint>? constraints);
}

/// <summary>A child's hand: has whatever a finger drags for as long as the finger is down, unless somebody else takes it over meanwhile.</summary>
public abstract class DragActivity : Activity, IConstrainableDrag, ITraitQueryable
{
    /// <summary>Others stand as near to the ground as this; who hangs from a finger is in the air.</summary>
    private const float SmallestLift = 0.08f;

    /// <summary>Who is being dragged carries it.</summary>
    public Trait? draggedTrait = Traits.Dragged;

    /// <summary>Who is being dragged and has no ground under its feet carries it. None where nobody asks for that.</summary>
    public Trait? inAirTrait = Traits.InAir;
    public ActivityTraits activityTraits = new() { traits = [Traits.DragActivity] };

    /// <summary>Nobody is dragged into these: they push out sideways.</summary>
    public List<Collider> dragWalls = [];

    /// <summary>What an actor does while it is dragged.</summary>
    public List<RequiredTraitsBehaviourDescriptor> simpleBehaviourDescriptors = [];

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IActorFilter? actorFilter;

    internal List<MovementConstraint> Constraints { get; private set; } = [];

    internal Camera Camera => mainCamera;

    public void SetDragConstraints(List<MovementConstraint>? constraints) => Constraints = constraints ?? [];

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override PropMoves AllowedPropMoves => PropMoves.NonActorHold | PropMoves.NonActorRelease;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => urgency != UrgencyLevel.Low;

    /// <summary>Keeps the actor with the finger until its stay ends.</summary>
    protected abstract void Carry(Stay stay, IAnchoringComponent anchoring, ITouchInputComponent touch, PointerData finger);

    /// <summary>When the finger lets go of what it drags.</summary>
    protected virtual Observable<PointerData> EndOfDrag(ITouchInputComponent touch, PointerData finger) =>
        touch.OnDragEnd.Where(lifted => lifted == finger);

    protected override void OnStart()
    {
        actorFilter = Get<IActorFilter>();
        CastingService.ActorsWithComponent<ITouchInputComponent>(allNonNull: true)
            .Where(pair => actorFilter == null || actorFilter.IsAllowed(pair.Actor))
            .Subscribe(pair => WatchDrags(pair.Actor, pair.Component!))
            .AddTo(this);
    }

    /// <summary>Each finger for itself: when two pull and one lets go, the other has the actor.</summary>
    private void WatchDrags(IActor actor, ITouchInputComponent touch) => touch.OnDragBegin
        .SelectMany(finger => touch.OnDragUpdate.Where(moved => moved == finger).StartWith(finger).Until(EndOfDrag(touch, finger)))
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
        touch.KeepFor(finger);
        stay.Undo(() => touch.KeepFor(null));
        stay.Mark(draggedTrait);
        IActor actor = stay.Actor;
        if (actor.GetActorComponent<IAnchoringComponent>() is { } anchoring)
        {
            WatchGround(stay, anchoring);
            SwitchBehavioursOn(stay);
            actor.SwitchWalkingOff(isInWay: true);
            Carry(stay, anchoring, touch, finger);
        }

        EndOfDrag(touch, finger).Take(1).Subscribe(_ => stay.Free()).AddTo(stay);
    }

    private void WatchGround(Stay stay, IAnchoringComponent anchoring)
    {
        if (inAirTrait == null)
        {
            return;
        }

        stay.Undo(() => stay.Actor.Set(inAirTrait, false));
        anchoring.Ground().Select(static below => below.IsGrounded && below.Ground.Distance < SmallestLift).DistinctUntilChanged()
            .Subscribe(isGrounded => stay.Actor.Set(inAirTrait, !isGrounded)).AddTo(stay);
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
