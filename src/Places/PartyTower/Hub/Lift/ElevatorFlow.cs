using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// Where the lift is, and what its doors do. A tap calls it up, and so does its own impatience. Up here the doors open for whoever
/// came along, shut behind whoever gets in, and the lift goes down with that one.
/// </summary>
public sealed class ElevatorFlow : Component
{
    /// <summary>Whole seconds that it stays below when nobody calls: so many, or one fewer than these.</summary>
    private const int ShortestStayBelow = 20;
    private const int LongestStayBelow = 25;

    /// <summary>Carries the <see cref="IElevatorCaller"/>.</summary>
    [Required] public SceneObject? elevatorCallerObj;

    /// <summary>Seconds of a trip.</summary>
    public float elevatorTransitTime = 2;

    /// <summary>Carries the <see cref="IMoveableDoors"/>.</summary>
    [Required] public SceneObject? doorsObj;

    /// <summary>Carries the <see cref="IOccupied"/> that knows whether somebody is in the car.</summary>
    [Required] public SceneObject? isElevatorOccupiedObj;

    /// <summary>Seconds until it comes up by itself for the first time.</summary>
    public float selfCallStartDelay = 15;
    public string elevatorTravellingSG = "";
    public string elevatorBellSG = "";
    public string elevatorTapToCallSG = "";

    private readonly ObservableValue<ElevatorState> elevatorState = new(ElevatorState.Down);
    private readonly ObservableValue<DoorState> doorState = new(DoorState.Closed);
    private readonly ObservableValue<int> blockerCount = new();
    private readonly SerialDisposable movement = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    private IMoveableDoors elevatorDoors = null!;
    private IOccupied isElevatorOccupied = null!;

    /// <summary>Since it came up: whether the car has been empty, and whether somebody has got in after that and is still there.</summary>
    private bool wasEmpty;
    private bool hasNewOccupant;

    public enum ElevatorState
    {
        Down = 0,
        GoingUp = 1,
        GoingDown = 2,
        Up = 3,
    }

    public enum DoorState
    {
        Open = 0,
        Closed = 1,
        Opening = 2,
        Closing = 3,
    }

    public ReadOnlyObservableValue<ElevatorState> ElevatorStateRP => elevatorState;

    public ReadOnlyObservableValue<DoorState> DoorStateRP => doorState;

    private bool IsUp => elevatorState.Value == ElevatorState.Up;

    private bool IsBlocked => blockerCount.Value > 0;

    /// <summary>Somebody stands in the doorway. To be taken back by <see cref="RemoveBlocker"/>.</summary>
    public void AddBlocker() => blockerCount.Value++;

    public void RemoveBlocker() => blockerCount.Value--;

    protected override void OnWake()
    {
        elevatorDoors = doorsObj!.Get<IMoveableDoors>()!;
        isElevatorOccupied = isElevatorOccupiedObj!.Get<IOccupied>()!;
    }

    protected override void OnStart()
    {
        movement.AddTo(this);
        Observable<Unit> taps = elevatorCallerObj!.Get<IElevatorCaller>()!.DoorTapped;
        taps.Merge(ComesByItself(taps)).Where(_ => elevatorState.Value == ElevatorState.Down)
            .Subscribe(_ => Travel(ElevatorState.GoingUp, ElevatorState.Up)).AddTo(this);

        // The tap that calls it up is not one on its doors.
        taps.Where(_ => IsUp && !IsBlocked).Subscribe(_ => TurnDoors()).AddTo(this);
        isElevatorOccupied.IsOccupied.Where(_ => IsUp).Subscribe(Count).AddTo(this);
        blockerCount.Select(static count => count > 0).DistinctUntilChanged()
            .Where(isBlocked => isBlocked && IsUp && doorState.Value is DoorState.Closing or DoorState.Closed)
            .Subscribe(_ => TurnDoors())
            .AddTo(this);
    }

    private Observable<Unit> ComesByItself(Observable<Unit> taps) => elevatorState.Where(static state => state == ElevatorState.Down).Index()
        .SelectMany(stay => stay.Index == 0
            ? After.Seconds(selfCallStartDelay)
            : After.Seconds(Rng.Range(ShortestStayBelow, LongestStayBelow)).Until(taps.Merge(this.WhenUp())));

    private void Travel(ElevatorState transition, ElevatorState end)
    {
        audioService.PlaySoundGroup(elevatorTapToCallSG, Transform.Position);
        audioService.PlaySoundGroup(elevatorTravellingSG, Transform.Position);
        elevatorState.Value = transition;
        After.Seconds(elevatorTransitTime).Subscribe(_ =>
        {
            if (end == ElevatorState.Up)
            {
                audioService.PlaySoundGroup(elevatorBellSG, Transform.Position);
                (wasEmpty, hasNewOccupant) = (false, false);
            }

            elevatorState.Value = end;
            if (end == ElevatorState.Up)
            {
                MoveDoors(isOpening: true);
                Count(isElevatorOccupied.IsOccupied.Value);
            }
        }).AddTo(this);
    }

    private void Count(bool isOccupied)
    {
        wasEmpty |= !isOccupied;
        hasNewOccupant = isOccupied && wasEmpty;
        GoOn();
    }

    private void TurnDoors() => MoveDoors(isOpening: doorState.Value is DoorState.Closed or DoorState.Closing);

    /// <summary>What the doors were doing ends where they are.</summary>
    private void MoveDoors(bool isOpening)
    {
        movement.Disposable = null;
        doorState.Value = isOpening ? DoorState.Opening : DoorState.Closing;
        movement.Disposable = (isOpening ? elevatorDoors.OpenDoors() : elevatorDoors.CloseDoors()).Take(1).Subscribe(_ =>
        {
            doorState.Value = isOpening ? DoorState.Open : DoorState.Closed;
            GoOn();
        });
    }

    /// <summary>Open doors shut behind whoever has got in. Behind shut ones it goes down, or they open again.</summary>
    private void GoOn()
    {
        switch (doorState.Value)
        {
            case DoorState.Open when hasNewOccupant:
                MoveDoors(isOpening: false);
                break;
            case DoorState.Closed when hasNewOccupant:
                Travel(ElevatorState.GoingDown, ElevatorState.Down);
                break;
            case DoorState.Closed:
                MoveDoors(isOpening: true);
                break;
        }
    }
}

public static class ElevatorFlowExtensions
{
    public static ReadOnlyObservableValue<bool> IsElevatorUp(this ElevatorFlow flow) =>
        flow.ElevatorStateRP.Select(static state => state == ElevatorFlow.ElevatorState.Up).ToValue(flow);

    /// <summary>Emits at once if it is, and whenever it comes.</summary>
    internal static Observable<Unit> WhenUp(this ElevatorFlow flow) =>
        flow.ElevatorStateRP.Where(static state => state == ElevatorFlow.ElevatorState.Up).AsUnitObservable();
}
