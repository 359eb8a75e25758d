/*
 * Holds the pairs of heroes and vehicles and couples the moving road to them. IsDriving follows
 * the trait on the vehicles; when it turns true the scroller starts, and in each physics step
 * while it is true the scroll factor is drawn towards what the foremost vehicle asks for. The end
 * of driving doesn't stop the road here: that takes a call to StopDriving, which also tells
 * listeners how long the halt lasts and where it is.
 */
using System.Numerics;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>The heroes and their vehicles.</summary>
public sealed class DriverVehicleMapController : Component
{
    public List<DriverVehicleMap> driverVehicleMaps = [];

    public IReadOnlyList<DriverVehicleMap> DriverVehicleMap => driverVehicleMaps;

    /// <summary>
    /// A new list at each read, so changing it leaves the pairs as they are.
    /// </summary>
    public List<MonoActor?> Vehicles => [.. driverVehicleMaps.Select(static map => map.vehicle)];

    public List<MonoActor?> Drivers => [.. driverVehicleMaps.Select(static map => map.driver)];
}

public sealed class DrivingPositionsController : Component
{
    /// <summary>A point on each lane.</summary>
    public List<Transform> lanePositions = [];

    public IReadOnlyList<Transform> LanePositions => lanePositions;
}

/// <summary>Sets the road in motion as soon as somebody drives, and hurries it along when the first of them is far ahead.</summary>
public sealed class DrivingManager : Component, IDrivingManager, IInstaller, IStory
{
    private const float SecondsToCruisingSpeed = 5;

    /// <summary>From here on to the right edge of the picture the road becomes faster; the edge is 1, the middle 0.</summary>
    private const float FarAhead = 0.5f;

    [Required] public BackgroundScroller? backgroundScroller;
    [Required] public DrivingPositionsController? drivingPositionsController;
    [Required] public DriverVehicleMapController? driverVehicleMapController;

    /// <summary>A vehicle carries it while it drives.</summary>
    public Trait? drivingTrait = RoadTraits.UnderWay;
    [Required] public Camera? mainCamera;
    public float maxScrollSpeedFactor = 2;

    private readonly Subject<(float Duration, Transform Stop)> deceleratingToStop = new();

    public ReadOnlyObservableValue<float> DrivingSpeed => backgroundScroller!.CombinedSpeed;

    /// <summary>
    /// Built at the first read and kept from then on, so the pairs must be in place before anyone
    /// asks. One vehicle with the trait is enough.
    /// </summary>
    public ReadOnlyObservableValue<bool> IsDriving => field ??= Observable
        .CombineLatest(DriverVehicleMaps.Select(map => map.Vehicle.GetTrait(drivingTrait!)))
        .Select(static areDriving => areDriving.Contains(true))
        .ToValue(this);

    public Observable<(float Duration, Transform Stop)> DeceleratingToStop => deceleratingToStop;

    public IEnumerable<DriverVehicleMap> DriverVehicleMaps => driverVehicleMapController!.DriverVehicleMap;

    /// <summary>
    /// Null while driving; at rest, the number of vehicles with somebody in the saddle.
    /// </summary>
    object? IStory.Progress => IsDriving.Value ? null : DriverVehicleMaps.Count(DriverVehicleMapExtensions.IsRidden);

    IEnumerable<object?>? IStory.Toys => GetVehicles();

    public void Install(Container container)
    {
        container.Bind<IDrivingManager>(this);
        container.Bind<Behaviours.IDrivingManager>(this);
    }

    public IEnumerable<IActor> GetVehicles() => DriverVehicleMaps.Select(static map => map.Vehicle);

    public IEnumerable<IActor> GetDrivers() => DriverVehicleMaps.Select(static map => map.Driver);

    public IActor? GetVehicle(IActor driver) => DriverVehicleMaps.FirstOrDefault(map => map.Driver == driver)?.Vehicle;

    public IActor? GetDriver(IActor vehicle) => DriverVehicleMaps.FirstOrDefault(map => map.Vehicle == vehicle)?.Driver;

    /// <summary>
    /// The scroller is told first because its answer is the duration that listeners get.
    /// </summary>
    public void StopDriving((float Distance, Transform Stop) stop) =>
        deceleratingToStop.OnNext((backgroundScroller!.StopScrolling(stop.Distance), stop.Stop));

    public IEnumerable<Transform> GetLanePositions() => drivingPositionsController!.LanePositions;

    protected override void OnStart() =>
        IsDriving.Where(static isDriving => isDriving).Subscribe(_ => backgroundScroller!.StartScrolling(SecondsToCruisingSpeed)).AddTo(this);

    protected override void OnPhysicsStep()
    {
        if (IsDriving.Value)
        {
            float factor = backgroundScroller!.ScrollSpeedFactor.Value;
            // Closes a share of the gap equal to the step's seconds: with 0.02, a factor of 1 that
            // should be 2 becomes 1.02. The clamp keeps a step of over a second from overshooting.
            backgroundScroller.SetScrollSpeedFactor(factor + (WantedFactor(PlaceOfFirst()) - factor) * Math.Clamp(Time.PhysicsDelta, 0, 1));
        }
    }

    /// <summary>
    /// With a maximum of 2, place 0.5 or less gives 1, 0.75 gives 1.5, and 1 or more gives 2.
    /// </summary>
    private float WantedFactor(float place) => 1 + (Math.Clamp(place, FarAhead, 1) - FarAhead) / (1 - FarAhead) * (maxScrollSpeedFactor - 1);

    /// <summary>As seen from the camera, which looks straight ahead.</summary>
    private float PlaceOfFirst()
    {
        // Stays like this if no vehicle exists; WantedFactor clamps it, which gives the normal
        // factor 1.
        float first = float.NegativeInfinity;
        foreach (DriverVehicleMap map in driverVehicleMapController!.driverVehicleMaps)
        {
            if (map.vehicle.Exists())
            {
                Vector3 place = map.vehicle!.Transform.Position;
                float left = Cameras.CameraEdgePositions.GetLeftmostScreenPosition(mainCamera!, place.Z).X;
                // The edge is measured at the vehicle's own depth, since the picture's width
                // changes with it. With left at -8, a vehicle 4 ahead of the camera is at 0.5; the
                // minus makes places ahead positive.
                first = MathF.Max(first, -(place.X - mainCamera!.Transform.Position.X) / left);
            }
        }

        return first;
    }
}
