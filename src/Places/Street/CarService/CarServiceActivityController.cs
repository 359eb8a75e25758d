/*
 * Runs a round of cars, one after another. OnStart waits until the hero belongs to this activity,
 * SpawnAndParkNewCar then picks a car and its service, and HandleArrival opens the car to the
 * tools once it stands. CarWashedClean, CarRechargedSuccessfully and ChargerDisconnect decide when
 * it is ready. CarDriveAway takes the tools off it and passes SpawnAndParkNewCar on as the
 * callback that brings the next one. Delayed steps compare their car with the parked one, so they
 * do nothing for a car that has been replaced.
 */
using System.Collections;
using Bravonauts.Stories;
using quillory.prototyping;
using R3;

namespace Bravonauts.Places.Street;

/// <summary>
/// Cars come one at a time to be washed and charged: first one that needs only one of both. The hero does it, the child does it,
/// and the mechanic sleeps. A car is parked from the moment it stands until its driver goes back to it.
/// </summary>
internal sealed partial class CarServiceActivityController : ActivityController<CarServiceActivityController>, IStory
{
    /// <summary>
    /// Lies below the 0.2 under which HandleArrival gives its charging hint.
    /// </summary>
    private const float EmptyBattery = 0.05f;
    /// <summary>
    /// Serves twice: a car that comes only for a wash starts with at least this much, and a car
    /// must hold more than this to leave after a wash or when unplugged.
    /// </summary>
    private const float EnoughCharge = 0.5f;
    private const float SecondsOfGlance = 2.5f;

    [Required] public Starbrave? starbrave;
    [Required] public WaterHose? waterHoseGun;

    /// <summary>A parked car's place. Its forward axis points out of the bay.</summary>
    [Required] public Transform? carParkingSpotRef;
    [Required] public Brush? brush;
    [Required] public ChargerGun? chargerGun;

    /// <summary>Each carries a <see cref="Car"/>.</summary>
    public SceneObject[] carPrefabs = [];
    [Required] public Transform? carSpawningRef;
    [Required] public Transform? carDriveAwayRef;

    /// <summary>Where the hero stands clear of moving cars.</summary>
    [Required] public Transform? safeSpotRef_Starbrave;

    /// <summary>Where a driver waits.</summary>
    [Required] public Transform? safeSpotRef_Civilian;
    [Required] public Civilian? mechanicBrickling;

    [Required] public SudsSound? sudsSound;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Car? currentlyParkedCar;
    /// <summary>
    /// Starts at -1 because SpawnAndParkNewCar counts up before it reads; the first car is thus
    /// index 0 of the order shuffled in OnStart.
    /// </summary>
    private int nextCarPointer = -1;
    /// <summary>
    /// The service of the latest car, which the next one may not repeat. Starting with
    /// WashAndCharge leaves only Charge and Wash for the first car.
    /// </summary>
    private Service lastServiceType = Service.WashAndCharge;

    private enum Service
    {
        Charge,
        Wash,
        WashAndCharge,
    }

    public Starbrave Starbrave => starbrave!;

    /// <summary>The car that is being serviced; none while one comes or leaves.</summary>
    public Car? CurrentlyParkedCar => currentlyParkedCar.OrNull();

    public ChargerGun ChargerGun => chargerGun!;

    public Civilian MechanicBrickling => mechanicBrickling!;

    private bool IsHeroHere => Starbrave.CurrentActivity == this;

    /// <summary>The camera with the child behind it.</summary>
    private Transform Child => mainCamera.Transform;

    /// <summary>
    /// Levels are cut to whole fifths, so the value changes only at coarse steps: a dirt level of
    /// 0.5 gives 2, and so does 0.45.
    /// </summary>
    object? IStory.Progress => CurrentlyParkedCar is { } car
        ? ((int)(car.DirtLevel * 5), (int)(car.SudsLevel * 5), (int)(car.ChargeLevel * 5)) : null;

    IEnumerable<object?>? IStory.Toys => [CurrentlyParkedCar, starbrave, waterHoseGun, brush, chargerGun];

    public void SpawnAndParkNewCar()
    {
        // Goes through the whole array before shuffling again, so no entry comes twice within a
        // round. The array must not be empty, or the index below fails.
        nextCarPointer++;
        if (nextCarPointer >= carPrefabs.Length)
        {
            nextCarPointer = 0;
            Rng.Shuffle(carPrefabs);
        }

        Car car = carPrefabs[nextCarPointer].Spawn(carSpawningRef!.Position, carSpawningRef.Rotation).Get<Car>()!;
        // Two services remain once the last is taken out, hence an index of 0 or 1.
        lastServiceType = Others(lastServiceType)[Rng.Range(0, 2)];
        car.SetChargeLevel(lastServiceType == Service.Wash ? Rng.Range(EnoughCharge, 1f) : EmptyBattery);
        if (lastServiceType != Service.Charge)
        {
            car.GenerateDirt();
        }

        car.SudsySurface.OnSudParticleSpawn.Listen(sudsSound!.Feed);
        // The car counts as parked only when this callback runs; until then neither brush nor
        // charger knows of it.
        car.ParkToSpot(carParkingSpotRef!, () => HandleArrival(car));
    }

    // The car tells when it is ready.
    public void CarWashedClean(Car car)
    {
        if (car != CurrentlyParkedCar)
        {
            return;
        }

        // A clean car with enough charge is done. Any other stays for the charger, and a second
        // later the child is pointed to it.
        if (car.ChargeLevel > EnoughCharge)
        {
            Starbrave.Celebrate();
            CarReadyDriverHappy();
            return;
        }

        StartRoutine(Utils.DoAfter(1, () =>
        {
            // Checked again after the wait: by then the car may have changed or the child may
            // already hold the charger.
            if (car == CurrentlyParkedCar && !ChargerGun.IsDragged)
            {
                PromptWobbleItem(ChargerGun);
                car.DoChargingUIHint();
            }
        }));
    }

    public void CarRechargedSuccessfully(Car car)
    {
        Starbrave.Celebrate();
        CarReadyDriverHappy();
    }

    public void ChargerDisconnect(Car car)
    {
        // Lets a car go that was unplugged early, if nothing else is left to do. A clean car at
        // 0.6 may leave; at 0.4, or with suds of 0.1 or more, it stays.
        if (car == CurrentlyParkedCar && car.ChargeLevel > EnoughCharge && car.DirtLevel == 0 && car.SudsLevel < 0.1f)
        {
            CarReadyDriverHappy();
        }
    }

    public void MoveStarbraveToSafeSpot()
    {
        // A hero who is busy elsewhere, held by a finger or in the air is left alone.
        if (IsHeroHere && IsFree(Starbrave))
        {
            Starbrave.GoToDestination(safeSpotRef_Starbrave!.Position, () =>
            {
                Starbrave.LookingController.SetTemporaryObjectOfInterest(Child, SecondsOfGlance);
                Starbrave.TurnTo(Child.Position);
            }, 1);
        }
    }

    protected override void OnStart()
    {
        Rng.Shuffle(carPrefabs);
        StartRoutine(WaitForStarbraveCoroutine(SpawnAndParkNewCar));
        MechanicBrickling.HandleActivityChange(this);
    }

    private static Service[] Others(Service service) => [.. Enum.GetValues<Service>().Where(other => other != service)];

    /// <summary>Neither at a finger nor in the air.</summary>
    private static bool IsFree(Brickling character) => !character.IsDragged && !character.IsInAir;

    private IEnumerator WaitForStarbraveCoroutine(Action callback)
    {
        // Waits before the first check, so the first car comes after a second at the earliest,
        // even if the hero is already here.
        do
        {
            yield return Wait.Seconds(1);
        }
        while (!IsHeroHere);
        callback();
    }

    private void HandleArrival(Car car)
    {
        // Set before the rest, since the delayed hint below compares its car with this field.
        currentlyParkedCar = car;
        ChargerGun.AddNewPotentialSnapPeg(car.FillHoleSnapPeg);
        brush!.AddSudsySurface(car.SudsySurface);
        DriverExitCar();
        // Only a car without dirt gets the hint now. A dirty one gets it from CarWashedClean,
        // after its wash.
        if (car.ChargeLevel < 0.2f && car.DirtLevel == 0)
        {
            StartRoutine(Utils.DoAfter(2, () =>
            {
                if (car == CurrentlyParkedCar)
                {
                    car.DoChargingUIHint();
                }
            }));
        }

        Civilian driver = car.DriverBrickling!;
        driver.Get<WaterSprayEventHandler>()!.OnWaterSpray.Listen((_, _) => HandleWaterSprayedOnCustormer(driver));
    }

    private void CarDriveAway(Car car)
    {
        // Undoes what HandleArrival registered, so that the tools no longer reach for a car on its
        // way out.
        ChargerGun.RemovePotentionalSnappeg(car.FillHoleSnapPeg);
        brush!.RemoveSudsySurface(car.SudsySurface);
        // A charger still plugged in has to come off first, or it would stay on the peg of the
        // departing car.
        ResolveAttachedChargerGun(car);
        MoveStarbraveToSafeSpot();
        car.DriverBrickling!.Animator.SetTrigger("Wave");
        car.Transform.PlaySound("sfx_Zbv_standardCar_beep_01");
        car.DriveAway(carDriveAwayRef!, SpawnAndParkNewCar);
    }

    private static void ResolveAttachedChargerGun(Car car) =>
        car.FillHoleSnapPeg.AttachedObject.OrNull()?.Get<DragAndConnectAgent>()?.RemoveFromPeg();
}
