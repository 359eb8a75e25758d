using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Rides;

/// <summary>
/// The ride of a ferris wheel. Actors are dragged into its seats, or walk there when the child taps them or an empty seat at
/// the bottom. Heroes leap into any seat. Who is tapped in its seat is brought down and jumps off.
/// </summary>
public sealed class FerrisWheelActivity : Activity, IActorSource
{
    private const float NearBottom = 0.25f;

    /// <summary>Who stands here can be sent by a tap.</summary>
    public Bounds castOnTapBounds;
    public MonoActor? startingActor;

    /// <summary>Activities with one of these get no rider. The finger's drag is among them: it has to pull somebody off first.</summary>
    public List<Trait> cannotHaveActivityTraits = [Traits.DragActivity];
    public List<ScriptableBehaviourTag> suggestionMustHaveTags = [];

    /// <summary>The first that fits is taken.</summary>
    [Required] public List<FerrisWheelSeat> seats = [];

    /// <summary>Where the lowest seat's peg is.</summary>
    [Required] public Transform? bottomSeatPosition;
    public Trait? heroTrait = Traits.Hero;

    /// <summary>Carries the <see cref="IActorFilter"/> that says who may ride. Without it, everybody.</summary>
    public SceneObject? actorFilterObject;
    public SimpleBehavioursActivactor sitBehaviour = new();
    public SimpleBehavioursActivactor walkBehaviour = new();
    public BehaviourDescriptor jumpBehaviour = Can.JumpTo;
    public BehaviourDescriptor goToBehaviour = Can.GoTo;
    public Trait? draggedTrait = Traits.Dragged;
    public List<BehaviourDescriptor> heroReactionDescriptors = [Can.Cheer, Can.Wave, Can.Laugh];
    public List<BehaviourDescriptor> civilianReactionDescriptors = [Can.Cheer, Can.Laugh, Can.Happy];

    /// <summary>Riders cheer when the wheel has more momentum than this.</summary>
    public float reactThreshold = 5;

    /// <summary>On the ground before the wheel.</summary>
    [Required] public Transform? boardingPoint;

    /// <summary>Where riders land when the wheel is emptied.</summary>
    [Required] public List<Transform> seatedDismountPoints = [];

    /// <summary>Puts the wheel into the pose in which it is found after a scene of its own.</summary>
    public SceneEvent? leavingTentSceneEvent;

    private static readonly Vector3 PoseAfterTent = new(0, -180, 60);

    private readonly List<FerrisWheelRider> riders = [];
    private readonly Subject<IActor> castedPeggedActor = new();
    private readonly Subject<IActor> lostPeggedActor = new();

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly IDragZPlaneProvider zPlane = null!;

    private IActorFilter? actorFilter;
    private FerrisWheelSpinner spinner = null!;

    /// <summary>Each rider when it has sat down.</summary>
    public Observable<IActor> Actors => castedPeggedActor;

    public Observable<IActor> LostActor => lostPeggedActor;

    /// <summary>Everybody jumps off, to the side on which it sat. Who is leaving already goes on doing so.</summary>
    public void RemoveAllActors()
    {
        FerrisWheelSeat[] seatsFromLeft = [.. seats.OrderBy(seat => seat.peg!.ApproachPosition().X)];
        Vector3[] placesFromLeft = [.. seatedDismountPoints.Select(point => point.Position).OrderBy(place => place.X)];
        int middles = 0;
        foreach (FerrisWheelRider rider in riders.Where(static rider => rider.State != ActorState.Leaving).ToArray())
        {
            if (rider.Seat == null)
            {
                rider.Free();
                continue;
            }

            int place = rider.Seat == seatsFromLeft[0] ? 0
                : rider.Seat == seatsFromLeft[^1] || placesFromLeft.Length < 3 ? placesFromLeft.Length - 1
                : 1 + middles++ % (placesFromLeft.Length - 2);
            rider.JumpOff(placesFromLeft[place]);
        }
    }

    /// <summary>Turns the wheel until who sits there can get off.</summary>
    public void BringDown(FerrisWheelSeat seat) => spinner.RotateTo(seat, () => LetOff(seat));

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => suggestionMustHaveTags.TrueForAll(behaviour.Tags.Contains);

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        !CastingService.GetActivityTraits(asker).HasAny(cannotHaveActivityTraits);

    protected override void OnStart()
    {
        actorFilter = actorFilterObject.OrNull()?.Get<IActorFilter>();
        spinner = Get<FerrisWheelSpinner>()!;
        CastingService.ActorsStream().Where(MayRide).Subscribe(Watch).AddTo(this);
        foreach (FerrisWheelSeat seat in seats)
        {
            seat.Taps.Subscribe(_ => Answer(seat)).AddTo(this);
        }

        new DraggedActorToBeUnpegged(castedPeggedActor, seats.Select(seat => seat.peg!), zPlane, mainCamera)
            .PulledOff(actor => RiderOf(actor) != null).Subscribe(actor => RiderOf(actor)?.Free()).AddTo(this);
        spinner.Momentum.Select(momentum => MathF.Abs(momentum) > reactThreshold).DistinctUntilChanged().Where(isFast => isFast)
            .Where(_ => riders.Exists(static rider => rider is { IsSeated: true, IsReacting: false }))
            .Subscribe(_ => riders.ForEach(static rider => rider.ReactSoon())).AddTo(this);
        sceneEventsController.When(leavingTentSceneEvent).Subscribe(_ => spinner.SetWheelRotation(PoseAfterTent)).AddTo(this);
        if (startingActor.Exists())
        {
            Take(TakeIn(startingActor)).SeatActor(seats[0]);
        }
    }

    /// <summary>For heroes any free seat, for others only the one at the bottom.</summary>
    internal FerrisWheelSeat? GetEmptySeat(IActor actor) => seats.Find(seat => PegIsValid(actor, seat));

    internal bool PegIsValid(IActor actor, FerrisWheelSeat seat) => seat.IsFree && (actor.Has(heroTrait) || IsAtBottom(seat));

    /// <summary>One of the reactions that the actor has, by chance.</summary>
    internal IPlayOnceBehaviour? ReactionOf(IActor actor)
    {
        List<IPlayOnceBehaviour> able = [.. (actor.Has(heroTrait) ? heroReactionDescriptors : civilianReactionDescriptors)
            .Select(reaction => reaction.Run<IPlayOnceBehaviour>(actor).Behaviour).OfType<IPlayOnceBehaviour>()];
        return able.Count == 0 ? null : Rng.Pick(able);
    }

    /// <summary>A part of the actor's stay.</summary>
    internal Stay BeginPart(IActor actor) => CastingService.BeginStay(actor, this);

    /// <summary>Who sits there needs nobody's attention until it gets off.</summary>
    internal void Seated(FerrisWheelRider rider, Stay ride)
    {
        actorActivityTracker.SignalAsInactive(rider.Actor);
        ride.Undo(() => actorActivityTracker.SignalAsActive(rider.Actor));
        ride.Undo(() => lostPeggedActor.OnNext(rider.Actor));
        castedPeggedActor.OnNext(rider.Actor);
    }

    private bool MayRide(IActor actor) => actorFilter?.IsAllowed(actor) != false;

    private bool IsAtBottom(FerrisWheelSeat seat) => Vector3.Distance(seat.peg!.Transform.Position, bottomSeatPosition!.Position) < NearBottom;

    private FerrisWheelRider? RiderOf(IActor actor) => riders.Find(rider => rider.Actor == actor);

    private FerrisWheelRider Take(Stay stay)
    {
        var rider = new FerrisWheelRider(this, stay);
        riders.Add(rider);
        stay.Undo(() => riders.Remove(rider));
        return rider;
    }

    private bool TrySend(IActor actor, FerrisWheelSeat seat)
    {
        if (Borrow(actor) is not { } stay)
        {
            return false;
        }

        Take(stay).WalkTo(seat);
        return true;
    }

    private void Watch(IActor actor)
    {
        if (actor.GetActorComponent<ITouchInputComponent>() is not { } touch)
        {
            return;
        }

        touch.OnPointerClick
            .Where(_ => spinner.IsActive.Value && !Has(actor) && castOnTapBounds.Contains(actor.Place("default")))
            .Subscribe(_ =>
            {
                if (GetEmptySeat(actor) is { } seat)
                {
                    TrySend(actor, seat);
                }
            }).AddTo(this);
        actor.PegsMeant([.. seats.Select(seat => seat.peg!)], Snapping.InPassing, draggedTrait, mainCamera, zPlane)
            .Where(_ => spinner.IsActive.Value && !Has(actor))
            .Subscribe(peg => PutInto(seats.Find(seat => seat.peg == peg)!, actor)).AddTo(this);
    }

    private void PutInto(FerrisWheelSeat seat, IActor actor)
    {
        if (seat.IsFree && Borrow(actor) is { } stay)
        {
            Take(stay).SeatActor(seat);
        }
    }

    /// <summary>A tap on a seat or on who sits there.</summary>
    private void Answer(FerrisWheelSeat seat)
    {
        if (seat.ownerOfSeat is { } owner && RiderOf(owner) is { IsSeated: true } rider)
        {
            if (!IsAtBottom(seat))
            {
                rider.React();
            }

            BringDown(seat);
        }
        else if (seat.IsFree && IsAtBottom(seat))
        {
            SendSomebody(seat);
        }
    }

    private void SendSomebody(FerrisWheelSeat seat)
    {
        List<IActor> waiting = [.. CastingService.AllActors.Where(actor => !Has(actor) && MayRide(actor) && castOnTapBounds.Contains(actor.Place()))];
        if (waiting.Count > 0)
        {
            TrySend(Rng.Pick(waiting), seat);
        }
    }

    private void LetOff(FerrisWheelSeat seat)
    {
        if (seat.ownerOfSeat is { } owner && RiderOf(owner) is { IsSeated: true } rider)
        {
            rider.JumpOff(boardingPoint!.Position + new Vector3(Rng.Range(-1f, 1f), 0, Rng.Range(-1f, 1f)));
        }
    }
}
