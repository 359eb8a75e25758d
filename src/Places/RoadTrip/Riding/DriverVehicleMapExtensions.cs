/*
 * Finds the pair a driver or vehicle belongs to, null if there is none, and reads from its peg
 * whether it is taken and whose taps count.
 */
using R3;

namespace Bravonauts.Places.RoadTrip;

internal static class DriverVehicleMapExtensions
{
    public static DriverVehicleMap? MapOfDriver(this IDrivingManager driving, IActor driver) =>
        driving.DriverVehicleMaps.FirstOrDefault(map => map.Driver == driver);

    public static DriverVehicleMap? MapOfVehicle(this IDrivingManager driving, IActor vehicle) =>
        driving.DriverVehicleMaps.FirstOrDefault(map => map.Vehicle == vehicle);

    /// <summary>
    /// True whoever sits there, even if it isn't the pair's own driver.
    /// </summary>
    public static bool IsRidden(this DriverVehicleMap map) => map.Peg.PeggedActors.Value.Exists();

    /// <summary>Much of what a finger hits of a ridden motorbike is its rider.</summary>
    public static Observable<PointerData> Taps(this DriverVehicleMap map)
    {
        Observable<PointerData> vehicle = map.TouchInputComponent?.OnPointerClick ?? Observable.Empty<PointerData>();
        // The peg is checked at each tap, so one subscription stays right while the rider gets on
        // and off.
        return map.Driver.GetActorComponent<ITouchInputComponent>() is { } rider
            ? vehicle.Merge(rider.OnPointerClick.Where(_ => map.Peg.PeggedActors.Value == map.Driver))
            : vehicle;
    }
}
