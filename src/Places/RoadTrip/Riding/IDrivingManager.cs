using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>All that is to know about the drive: who rides what, whether they are under way, and where the road stops.</summary>
public interface IDrivingManager : Behaviours.IDrivingManager
{
    /// <summary>At least one of the heroes' vehicles is under way.</summary>
    ReadOnlyObservableValue<bool> IsDriving { get; }

    /// <summary>For each stop: how many seconds the road brakes, and the piece of road at which it comes to rest.</summary>
    Observable<(float Duration, Transform Stop)> DeceleratingToStop { get; }

    IEnumerable<DriverVehicleMap> DriverVehicleMaps { get; }

    IEnumerable<IActor> GetVehicles();

    IEnumerable<IActor> GetDrivers();

    /// <summary>None for somebody who has no vehicle here.</summary>
    IActor? GetVehicle(IActor driver);

    /// <summary>None for what is no hero's vehicle.</summary>
    IActor? GetDriver(IActor vehicle);

    /// <summary>Brakes so that the road comes to rest after this distance.</summary>
    void StopDriving((float Distance, Transform Stop) stop);

    /// <summary>Traffic and obstacles take their depth from them.</summary>
    IEnumerable<Transform> GetLanePositions();
}

/// <summary>Whose vehicle it is.</summary>
[Authored]
public sealed class DriverVehicleMap
{
    public MonoActor? driver;
    public MonoActor? vehicle;

    /// <summary>The vehicle's seat.</summary>
    public MonoSnapPeg? peg;

    public IActor Driver => driver!;

    public IActor Vehicle => vehicle!;

    public ISnapPeg Peg => peg!;

    public ITouchInputComponent? TouchInputComponent => vehicle!.SceneObject.Get<ITouchInputComponent>();
}
