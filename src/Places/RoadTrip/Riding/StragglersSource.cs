using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Offers each motorbike that has a rider but stands still while others drive: it has to follow them.</summary>
public sealed class StragglersSource : LiveActorSource
{
    private const float SecondsBetweenLooks = 0.5f;

    [Inject]
    private readonly IDrivingManager driving = null!;

    protected override void OnStart() => Every.Seconds(SecondsBetweenLooks).Where(_ => driving.IsDriving.Value).Subscribe(_ =>
    {
        foreach (DriverVehicleMap map in driving.DriverVehicleMaps)
        {
            if (map.IsRidden() && map.Vehicle.Has(Traits.Idle) && !map.Vehicle.Has(RoadTraits.UnderWay))
            {
                Pulse(map.Vehicle);
            }
        }
    }).AddTo(this);
}
