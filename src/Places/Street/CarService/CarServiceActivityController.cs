using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>Cars come one at a time to be washed and charged. The hero does it, and the mechanic sleeps.</summary>
internal sealed partial class CarServiceActivityController : ActivityController<CarServiceActivityController>
{
    [Required] public Starbrave? starbrave;
    [Required] public WaterHose? waterHoseGun;
    [Required] public Transform? carParkingSpotRef;
    [Required] public Brush? brush;
    [Required] public ChargerGun? chargerGun;
    [Required] public Civilian? mechanicBrickling;

    private Car? currentlyParkedCar;

    public Starbrave Starbrave => starbrave!;

    /// <summary>The car that is being serviced; none while one comes or leaves.</summary>
    public Car? CurrentlyParkedCar => currentlyParkedCar.OrNull();

    public ChargerGun ChargerGun => chargerGun!;

    public Civilian MechanicBrickling => mechanicBrickling!;

    // The tools call these when they are tapped and nobody holds them.
    public void BrushTapped() { }

    public void ChargerGunTapped() { }

    public void WaterHoseTapped() { }

    // The car calls these.
    public void CarPointerDown(Car car, PointerData eventData) { }

    public void CarWashedClean(Car car) { }

    public void CarRechargedSuccessfully(Car car) { }

    public void ChargerDisconnect(Car car) { }

    public void MoveStarbraveToSafeSpot() { }
}
