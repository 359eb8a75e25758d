using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// Whoever has lost his motorbike while the others drive on runs after it and hops on again. Who was left so far behind that nobody
/// sees him sits on it at once. Offers him when he is there.
/// </summary>
public sealed class CatchesUp : Activity, IActorSource
{
    private const float SecondsBetweenLooks = 0.5f;
    private const float SecondsOfRun = 2.2f;

    public BehaviourDescriptor runBehaviourDescriptor = Can.RunInPlace;
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;

    private readonly Subject<IActor> actors = new();

    [Inject]
    private readonly IDrivingManager driving = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public Observable<IActor> Actors => actors;

    public Observable<IActor> LostActor => actors;

    protected override void OnStart() => Every.Seconds(SecondsBetweenLooks).Where(_ => driving.IsDriving.Value).Subscribe(_ => Look()).AddTo(this);

    private void Look()
    {
        foreach (DriverVehicleMap map in driving.DriverVehicleMaps)
        {
            if (map.Driver.Has(Traits.Idle) && !map.IsRidden() && Borrow(map.Driver) is { } stay)
            {
                Follow(stay, map);
            }
        }
    }

    private void Follow(Stay stay, DriverVehicleMap map)
    {
        if (!map.Driver.IsSeenBy(mainCamera))
        {
            actors.OnNext(map.Driver);
            return;
        }

        map.Driver.SwitchWalkingOff();
        map.Driver.GetActorComponent<IAnchoringComponent>()!.Face(Vector3.UnitX);
        stay.Activate(runBehaviourDescriptor);
        After.Seconds(SecondsOfRun)
            .SelectMany(_ => jumpToBehaviourDescriptor.MoveTo(map.Driver, map.Peg.ApproachPosition()))
            .Subscribe(_ => actors.OnNext(map.Driver)).AddTo(stay);
    }
}
