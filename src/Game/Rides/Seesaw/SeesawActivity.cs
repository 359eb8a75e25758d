/*
 * Fills the two pegs of a seesaw and empties them again. A drag that means a peg seats the actor
 * directly, while a tap on an actor or on the plank goes through TryCall, which has the actor walk
 * near, jump and then sit. Both ways end in Seat, with one stay that owns the rider from borrowing
 * to getting off. Whatever ends that stay also unpegs the rider, so freeing it is all that pulling
 * somebody off has to do. The rotation controller only tells when the plank rests, which is when
 * riders wave.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Rides;

/// <summary>
/// Lets friends onto the two seats of a seesaw: those whom the child puts there, who are tapped while a seat is free, and, when the
/// plank is tapped, the one that is best at hand. Riders wave while the plank rests.
/// </summary>
public sealed class SeesawActivity : Activity, ITraitQueryable
{
    /// <summary>
    /// Units from the seat at which walking ends and the jump begins.
    /// </summary>
    private const float JumpDistance = 2;
    private const float ArrivalRadius = 0.5f;
    private const float SecondsBeforeWave = 0.5f;
    private const float SecondsBetweenWaves = 10;
    private const string Feet = "base";
    private const string Body = AnchoringComponent.OwnAnchor;

    /// <summary>Those who are nearer to it come first.</summary>
    [Required] public Transform? seesawPoint;
    [Required] public MonoSnapPeg? pegA;
    [Required] public MonoSnapPeg? pegB;
    [Required] public TouchInputComponent? seesawTouchInputComponent;
    [Required] public SeesawRotationController? seesawRotationController;
    public BehaviourDescriptor walkBehaviourDescriptor = new();
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;
    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;
    public SimpleBehavioursActivactor seatedSimpleBehavioursActivator = new();

    /// <summary>Carries the <see cref="IActorFilter"/> of those who can ride at all.</summary>
    [Required] public SceneObject? preTapActorFilterObject;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who have time now.</summary>
    [Required] public SceneObject? dynamicStateActorFilterObject;
    public Trait draggedTrait = Traits.Dragged;
    public Trait heroTrait = Traits.Hero;

    /// <summary>Only such activities get a rider.</summary>
    public List<Trait> requestingActivityMustHaveAll = [];
    public List<Trait> requestingActivityCannotHaveAny = [Traits.DragActivity];
    public ActivityTraits activityTraits = new();

    /// <summary>
    /// Tells the watcher for pulled-off riders who has just sat down.
    /// </summary>
    private readonly Subject<IActor> seated = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly IDragZPlaneProvider zPlane = null!;

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    private IActorFilter preTapActorFilter = null!;
    private IActorFilter dynamicStateActorFilter = null!;
    /// <summary>
    /// Seat A stands first, so it is filled first when both are free.
    /// </summary>
    private MonoSnapPeg[] snapPegs = [];

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency)
    {
        // The asker needs every trait of the first list and none of the second. By default this
        // refuses an activity that carries the drag trait.
        ITraitQueryable traits = CastingService.GetActivityTraits(asker);
        return traits.HasAll(requestingActivityMustHaveAll) && !traits.HasAny(requestingActivityCannotHaveAny);
    }

    protected override void OnWake()
    {
        preTapActorFilter = preTapActorFilterObject!.Get<IActorFilter>()!;
        dynamicStateActorFilter = dynamicStateActorFilterObject!.Get<IActorFilter>()!;
        snapPegs = [pegA!, pegB!];
    }

    protected override void OnStart()
    {
        CastingService.ActorsStream().Where(preTapActorFilter.IsAllowed).Subscribe(WatchDrags).AddTo(this);
        new DraggedActorToBeUnpegged(seated, snapPegs, zPlane, mainCamera).PulledOff(Has, Feet).Subscribe(Free).AddTo(this);
        CastingService.Tapped(preTapActorFilter).Where(dynamicStateActorFilter.IsAllowed).Subscribe(actor => TryCall(actor)).AddTo(this);
        seesawTouchInputComponent!.OnPointerClick.Subscribe(_ => CastActorsOnSeesawTapped()).AddTo(this);
        seesawRotationController!.IsAtRest
            .While(() => Every.Seconds(SecondsBetweenWaves, SecondsBeforeWave))
            .Subscribe(_ => Wave())
            .AddTo(this);
    }

    /// <summary>
    /// Counts only who is pegged. Somebody still on the way reserves nothing, so two may head for
    /// the same seat.
    /// </summary>
    private MonoSnapPeg? GetEmptyPeg() => Array.Find(snapPegs, static peg => peg.IsEmpty());

    private MonoSnapPeg? PegOf(IActor actor) => Array.Find(snapPegs, peg => peg.PeggedActors.Value == actor);

    private void WatchDrags(IActor actor) => actor.PegsMeant(snapPegs, Snapping.InPassing, draggedTrait, mainCamera, zPlane).Subscribe(peg =>
    {
        // No walk and no check of the dynamic filter here: the child has already brought the actor
        // to the peg.
        if (Borrow(actor) is { } stay)
        {
            Seat(stay, peg);
        }
    }).AddTo(this);

    private void CastActorsOnSeesawTapped()
    {
        IActor? lastHero = actorActivityTracker.LastActiveHero.Value?.Actor;
        // The sort is stable, so the last hero moves to the front and the others keep the order
        // ForErrand gave them. Any stops at the first who comes.
        _ = CastingService.AllActors.Where(actor => preTapActorFilter.IsAllowed(actor) && dynamicStateActorFilter.IsAllowed(actor))
            .ForErrand(actorActivityTracker.LastActiveActor(), heroTrait, seesawPoint!.Position, Body)
            .OrderBy(actor => actor != lastHero)
            .Any(TryCall);
    }

    private bool TryCall(IActor actor)
    {
        // The seat is looked for first, so nobody is borrowed when both are taken.
        if (GetEmptyPeg() is not { } peg || Borrow(actor) is not { } stay)
        {
            return false;
        }

        // Whoever sits down there first has the seat.
        peg.PeggedActors.Where(rider => rider.Exists() && rider != actor).Take(1).Subscribe(_ => stay.Free()).AddTo(stay);
        // Bound to the stay: if the seat is lost on the way, freeing the actor also cancels the
        // jump that would follow.
        GoToJumpPoint(stay, peg).Subscribe(_ => JumpOn(stay, peg)).AddTo(stay);
        return true;
    }

    private Observable<Unit> GoToJumpPoint(Stay stay, MonoSnapPeg peg)
    {
        Vector3 place = stay.Actor.Place(Body);
        Vector3 seat = peg.ApproachPosition();
        // Whoever is near enough skips the walk, and the jump follows at once.
        if (Vector3.Distance(place, seat) <= JumpDistance)
        {
            return Observable.Return(Unit.Default);
        }

        Stay walk = CastingService.BeginStay(stay.Actor, this);
        if (walkBehaviourDescriptor.mustHaves.Count > 0)
        {
            walk.Activate(walkBehaviourDescriptor);
        }

        // Aims at a point on the actor's own side of the seat: from 5 units away the goal lies 2
        // units before it. The walk's stay is disposed on arrival, before the subscriber starts
        // the jump.
        return goToBehaviourDescriptor.GoTo(stay.Actor, seat + JumpDistance * (place - seat).Normalized(), ArrivalRadius).Do(_ => walk.Dispose());
    }

    private void JumpOn(Stay stay, MonoSnapPeg peg)
    {
        stay.Actor.SwitchWalkingOff();
        // The position is asked for anew, since the plank may have tilted during the walk.
        jumpToBehaviourDescriptor.MoveTo(stay.Actor, peg.ApproachPosition()).Subscribe(_ => Seat(stay, peg)).AddTo(stay);
    }

    private void Seat(Stay stay, MonoSnapPeg peg)
    {
        IActor actor = stay.Actor;
        // The peg can refuse, and then the actor is let go without ever having been seated.
        if (!peg.PegActor(actor, Feet, matchRotation: true))
        {
            stay.Free();
            return;
        }

        stay.Activate(seatedSimpleBehavioursActivator);
        // Registered only after pegging has worked, so a refused actor is not moved by GetOff.
        stay.Undo(() => GetOff(actor));
        seated.OnNext(actor);
    }

    private void GetOff(IActor actor)
    {
        // Somebody who is on neither peg any more stays where they are.
        if (PegOf(actor) is { } peg)
        {
            peg.UnpegActor();
            actor.GetActorComponent<IAnchoringComponent>()?.SetPosition(peg.UnpegLocationForActors, Feet);
        }
    }

    private void Wave()
    {
        // One rider waves at a time, and with both seats taken it is the one on A.
        if (Array.Find(snapPegs, static peg => peg.PeggedActors.Value.Exists())?.PeggedActors.Value is { } rider)
        {
            waveBehaviourDescriptor.Play(rider).WhileOwned(CastingService, rider, this).Subscribe().AddTo(this);
        }
    }
}
