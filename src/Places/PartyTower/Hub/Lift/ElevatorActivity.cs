using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// The lift's guests. Each trip up brings one from below, with something to eat or drink. One of those up here queues for the way
/// down, gets in when the car is empty, and waits below for a trip up.
/// </summary>
public sealed class ElevatorActivity : Activity, IOccupied
{
    private const float QueueRadius = 0.1f;

    /// <summary>Seconds after which a guest notices that the way is free.</summary>
    private const float Hesitation = 0.2f;

    [Required] public ElevatorFlow? elevatorFlow;

    /// <summary>Who waits below.</summary>
    [Required] public List<MonoActor> actorPool = [];

    /// <summary>Templates of what guests bring.</summary>
    public List<SceneObject> foodPool = [];

    /// <summary>From the queue into the car, and out of it again.</summary>
    [Required] public List<Transform> enterElevatorPath = [];
    [Required] public List<Transform> exitElevatorPath = [];

    /// <summary>A point of each path: in the doorway.</summary>
    [Required] public Transform? enterElevatorBlockLimit;
    [Required] public Transform? exitElevatorBlockLimit;
    public Trait? foodTrait = Traits.Food;
    public Trait? drinktrait = Traits.Drink;

    /// <summary>Carries the filter for those who may go down.</summary>
    [Required] public SceneObject? actorFilterObj;
    [Required] public Transform? elevatorOccupantLocation;

    /// <summary>Out of sight.</summary>
    [Required] public Transform? actorStorageLocation;
    [Required] public Transform? queueLocation;
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;
    public BehaviourDescriptor negativeBehaviourDescriptor = Can.NegativeReaction;
    public BehaviourDescriptor holdBehaviourDescriptor = Can.HoldRight;
    public BehaviourDescriptor drinkHoldBehaviourDescriptor = Can.HoldRight;
    public SimpleBehavioursActivactor walkSimpleBehaviour = new();

    private readonly ObservableValue<IActor?> elevatorOccupant = new();
    private readonly SerialDisposable stop = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IActorFilter actorFilter = null!;

    public enum PathState
    {
        PathingToBlockLimit = 0,
        HasReachedBlockLimit = 1,
        PathingToPathEnd = 2,
        HasFinishedPath = 3,
    }

    public ReadOnlyObservableValue<bool> IsOccupied => field ??= elevatorOccupant.Select(static occupant => occupant != null).ToValue(this);

    private Observable<bool> DoorsOpen =>
        elevatorFlow!.DoorStateRP.Select(static state => state == ElevatorFlow.DoorState.Open).DistinctUntilChanged();

    protected override PersistentBehavioursHelper? Keeps => null;

    /// <summary>Whoever rides goes all the way. What it brings may be taken.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => actor.Has(foodTrait!) || actor.Has(drinktrait!);

    protected override void OnWake() => actorFilter = actorFilterObj!.Get<IActorFilter>()!;

    protected override void OnStart()
    {
        foreach (MonoActor guest in actorPool)
        {
            TakeIn(guest);
            Store(guest);
        }

        stop.AddTo(this);
        elevatorFlow!.ElevatorStateRP.Subscribe(state =>
        {
            stop.Disposable = null;
            switch (state)
            {
                case ElevatorFlow.ElevatorState.GoingUp:
                    BoardRider();
                    break;
                case ElevatorFlow.ElevatorState.Up:
                    var meanwhile = new CompositeDisposable();
                    stop.Disposable = meanwhile;
                    OpenFloor(meanwhile);
                    break;
                case ElevatorFlow.ElevatorState.GoingDown:
                    Clear();
                    break;
            }
        }).AddTo(this);
    }

    private void Store(IActor guest)
    {
        guest.SwitchWalkingOff();
        guest.GetActorComponent<IAnchoringComponent>()!.SetPosition(actorStorageLocation!.Position, "default");

        // Or it would wave and yawn down there, and be heard.
        guest.GetActorComponent<Transform>()!.SceneObject.SetActive(false);
    }

    private void BoardRider()
    {
        if (actorPool.Count == 0)
        {
            return;
        }

        MonoActor rider = actorPool[Rng.Range(0, actorPool.Count)];
        actorPool.Remove(rider);
        rider.SceneObject.SetActive(true);
        rider.SwitchWalkingOff();
        IAnchoringComponent anchoring = rider.GetActorComponent<IAnchoringComponent>()!;
        anchoring.SetPosition(elevatorOccupantLocation!.Position, "default");
        anchoring.SetRotation(Rotations.FromEuler(0, 180, 0));
        LetIn(CastingService.BeginStay(rider, this));
        GiveSnack(rider);
    }

    private void LetIn(Stay guest)
    {
        guest.Undo(() => elevatorOccupant.Value = elevatorOccupant.Value == guest.Actor ? null : elevatorOccupant.Value);
        elevatorOccupant.Value = guest.Actor;
    }

    /// <summary>Whoever has its hands full from the last time brings just that.</summary>
    private void GiveSnack(IActor rider)
    {
        if (foodPool.Count == 0)
        {
            return;
        }

        IActor snack = Rng.Pick(foodPool).Spawn(actorStorageLocation!.Position, Quaternion.Identity).Get<MonoActor>()!;
        TakeIn(snack);
        BehaviourDescriptor hold = snack.Has(drinktrait!) ? drinkHoldBehaviourDescriptor : holdBehaviourDescriptor;
        if (LetHold(rider, snack, "hold", hold.Run<IHoldActorBehaviour>(rider).Behaviour))
        {
            rider.GetActorComponent<INewInventoryComponent>()!.ReleaseToInventoryActivity(snack);
        }
        else
        {
            snack.DestroyIt();
        }
    }

    private void OpenFloor(CompositeDisposable meanwhile)
    {
        if (elevatorOccupant.Value is { } rider)
        {
            DoorsOpen.While(() => Leave(rider)).Take(1).Subscribe().AddTo(meanwhile);
        }

        Protest(meanwhile);
        Queue(meanwhile);
        Greet();
    }

    private Observable<Unit> Leave(IActor rider) => Cold.Defer(() =>
    {
        Stay way = CastingService.BeginStay(rider, this);
        return Walk(way, exitElevatorPath, exitElevatorBlockLimit!).Do(_ =>
        {
            rider.SwitchWalkingOn();
            way.Free();
        }).Do(onDispose: way.Dispose);
    });

    /// <summary>Emits at the end of the path. From the doorway on the doors stay open, however the way ends.</summary>
    private Observable<Unit> Walk(Stay walker, List<Transform> path, Transform blockLimit)
    {
        walker.Activate(walkSimpleBehaviour);
        walker.Actor.SwitchWalkingOff(isInWay: true);
        return new ElevatorPath(path, blockLimit).Walk(walker.Actor).Do(state =>
        {
            if (state == PathState.HasReachedBlockLimit)
            {
                elevatorFlow!.AddBlocker();
                walker.Undo(elevatorFlow.RemoveBlocker);
            }
        }).Where(static state => state == PathState.HasFinishedPath).AsUnitObservable().Until(walker.Ended);
    }

    /// <summary>The one who came up minds when the doors shut before it is out, the one who goes down when they open again.</summary>
    private void Protest(CompositeDisposable meanwhile) => elevatorOccupant.OfType<IActor?, IActor>().Index()
        .Select(guest => elevatorFlow!.DoorStateRP.ThrottleFirst(1)
            .Where(state => state == (guest.Index == 0 ? ElevatorFlow.DoorState.Closing : ElevatorFlow.DoorState.Opening))
            .Select(_ => negativeBehaviourDescriptor.Play(guest.Item))
            .Switch()
            .Until(elevatorOccupant.Where(occupant => occupant != guest.Item)))
        .Switch()
        .Subscribe()
        .AddTo(meanwhile);

    /// <summary>Somebody who has time. If it gets lost before it is in the car, somebody else comes.</summary>
    private void Queue(CompositeDisposable meanwhile) => Every.Seconds(1, first: 0)
        .Select(_ => Candidate() is { } guest ? Borrow(guest) : null)
        .OfType<Stay?, Stay>()
        .Take(1)
        .Subscribe(guest =>
        {
            meanwhile.Add(Disposable.Create(() => FreeIfOutside(guest)));
            guest.Ended.Where(_ => !meanwhile.IsDisposed).Subscribe(_ => Queue(meanwhile)).AddTo(meanwhile);
            guest.Activate(walkSimpleBehaviour);
            goToBehaviourDescriptor.GoTo(guest.Actor, queueLocation!.Position, QueueRadius)
                .SelectMany(_ => turnToBehaviourDescriptor.Turn(guest.Actor, mainCamera.Transform.Position))
                .Subscribe(_ => Board(guest, meanwhile))
                .AddTo(guest);
        })
        .AddTo(meanwhile);

    private IActor? Candidate()
    {
        IActor[] guests = [.. CastingService.AllActors.Where(guest => actorFilter.IsAllowed(guest) && !Has(guest))];
        return guests.Length == 0 ? null : Rng.Pick(guests);
    }

    private void Board(Stay guest, CompositeDisposable meanwhile)
    {
        Observable<bool> isFree = DoorsOpen.CombineLatest(IsOccupied, static (isOpen, isOccupied) => isOpen && !isOccupied).DistinctUntilChanged();
        isFree.While(() => After.Seconds(Hesitation).SelectMany(_ => GetIn(guest)))
            .Take(1)
            .Until(guest.Ended)
            .Subscribe(_ => LetIn(guest))
            .AddTo(meanwhile);
    }

    private Observable<Unit> GetIn(Stay guest) => Cold.Defer(() =>
    {
        Stay way = CastingService.BeginStay(guest.Actor, this);
        return Walk(way, enterElevatorPath, enterElevatorBlockLimit!).Do(onDispose: way.Dispose);
    });

    /// <summary>The first one who gets in after the car was empty.</summary>
    private void Greet() => elevatorOccupant.SkipWhile(static occupant => occupant != null).OfType<IActor?, IActor>().Take(1)
        .SelectMany(guest => turnToBehaviourDescriptor.Turn(guest, mainCamera.Transform.Position)
            .SelectMany(_ => waveBehaviourDescriptor.Play(guest)).WhileOwned(CastingService, guest, this))
        .Subscribe()
        .AddTo(this);

    private void FreeIfOutside(Stay guest)
    {
        if (!guest.IsOver && elevatorOccupant.Value != guest.Actor)
        {
            guest.Actor.SwitchWalkingOn();
            guest.Free();
        }
    }

    private void Clear()
    {
        if (elevatorOccupant.Value is MonoActor guest)
        {
            elevatorOccupant.Value = null;
            actorPool.Add(guest);
            Store(guest);
        }
    }
}
