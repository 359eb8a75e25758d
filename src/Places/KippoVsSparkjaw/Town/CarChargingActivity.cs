using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Sounds;
using Bravonauts.Stories;
using Bravonauts.Weather;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// Cars roll in one after the other, their batteries empty. The driver gets out and has time to play; the hose fills the car as fast as
/// the windmill turns; then the driver comes back, and off they go.
/// </summary>
public sealed partial class CarChargingActivity : Activity, IChargeable, IOfferableActivity, IStory
{
    public const float FullCharge = 15;

    /// <summary>Degrees a second at which the windmill gives one unit of charge a second.</summary>
    private const float SpeedOfFullPower = 200;
    private const float SlowestThatCharges = 0.1f;
    private const float AlmostStill = 0.01f;
    private const float SecondsBetweenCalls = 0.75f;
    private const float SecondsUntilPrompt = 8;

    /// <summary>The drivers.</summary>
    [Required] public List<MonoActor> castList = [];

    /// <summary>Carries the <see cref="IActorFilter"/> of drivers who can be called back.</summary>
    [Required] public SceneObject? driverBoardingFilter;

    /// <summary>From there a driver walks back. Who is elsewhere is put beside the car as soon as the child doesn't see him.</summary>
    public List<MonoArea> boardingAcceptableAreas = [];
    [Required] public List<Car> cars = [];
    public BehaviourDescriptor jumpToBehaviour = Can.JumpTo;
    public BehaviourDescriptor turnToBehaviour = Can.TurnTo;
    public BehaviourDescriptor goToBehaviour = Can.GoTo;
    public BehaviourDescriptor waveBehaviour = Can.Wave;

    /// <summary>Who sits at the wheel carries it.</summary>
    public Trait drivingTrait = Traits.Driving;

    /// <summary>A driver carries it who waits for a turn out of the picture.</summary>
    public Trait waitingTrait = Traits.Resident;

    /// <summary>Cars wait there, and look that way when they come.</summary>
    [Required] public Transform? carOffscreenSpot;
    [Required] public List<Transform> approachWaypoints = [];
    [Required] public List<Transform> reverseWaypoints = [];
    [Required] public List<Transform> leaveWaypoints = [];
    [Required] public Transform? exitCarPoint;
    [Required] public MonoActor? chargingHose;

    /// <summary>Carries the <see cref="IOfferableActivity"/> that takes the hose back.</summary>
    [Required] public SceneObject? chargeStationObject;

    /// <summary>Seen as long as the windmill turns.</summary>
    public SceneObject? chargeHoseEffect;
    public Trait draggedTrait = Traits.Dragged;
    public Trait heldTrait = Traits.Pegged;

    /// <summary>As long as it lasts nothing of this is heard.</summary>
    public SceneEvent? soundMuteSceneEvent;
    [Required] public Windmill? windmillObject;
    [Required] public MonoSnapPeg? windmillRotorPeg;
    [Required] public SceneEvent? onCarChargedSceneEvent;

    private readonly List<IActor> availableCast = [];
    private readonly List<Car> availableCars = [];
    private readonly ObservableValue<float> currentCharge = new();
    private readonly ObservableValue<bool> readyToCharge = new();
    private readonly ObservableValue<bool> charging = new();
    private readonly ObservableValue<bool> isFlowing = new();
    private readonly ObservableValue<Vector3> currentCarPosition = new();

    /// <summary>Something has moved on: there is no need to show the child what to do.</summary>
    private readonly Subject<Unit> progress = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    public ReadOnlyObservableValue<Vector3> ChargeableTargetPosition => currentCarPosition;

    public ReadOnlyObservableValue<float> CurrentCharge => currentCharge;

    public ReadOnlyObservableValue<bool> ReadyToCharge => readyToCharge;

    public ReadOnlyObservableValue<bool> Charging => charging;

    /// <summary>The one whose turn it is.</summary>
    public Car? CurrentCar { get; private set; }

    public bool CanMakeSound => !sceneEventsController.IsOn(soundMuteSceneEvent);

    protected override PersistentBehavioursHelper? Keeps => null;

    object? IStory.Progress => CurrentCar != null ? MathF.Round(currentCharge.Value, 1) : null;

    IEnumerable<object?>? IStory.Toys => [chargingHose, CurrentCar!.CarTransform, windmillObject!.RotorActor];

    /// <summary>Plugs the hose into the car that waits for it.</summary>
    public bool Offer(IActor actor)
    {
        if (actor != (IActor)chargingHose! || !readyToCharge.Value || CurrentCar is not { } car || car.ChargerAttached
            || Borrow(actor) is not { } stay)
        {
            return false;
        }

        stay.Undo(car.RemoveCharger);
        return car.AttachCharger(actor);
    }

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    /// <summary>The hose goes to whoever wants it. Drivers stay in their seats.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => actor == (IActor)chargingHose!;

    protected override void OnStart()
    {
        castList.ForEach(driver =>
        {
            TakeIn(driver);
            MakeActorAvailable(driver);
        });
        cars.ForEach(car =>
        {
            car.ToggleChargingEffect(false);
            car.AllowVisitors(false);
            car.Seat.OnActorPegged += driver => driver.AddTrait(drivingTrait);
            car.Seat.OnActorUnpegged += driver => driver.RemoveTrait(drivingTrait);
            car.CarTransform.SetPositionAndRotation(carOffscreenSpot!.Position, carOffscreenSpot.Rotation);
        });
        availableCars.AddRange(cars);
        charging.Skip(1).Subscribe(progress, static (_, made) => made.OnNext(Unit.Default)).AddTo(this);
        isFlowing.Skip(1).Subscribe(ShowFlow).AddTo(this);
        progress.StartWith(Unit.Default).Select(static _ => Every.Seconds(SecondsUntilPrompt)).Switch()
            .Subscribe(_ => Prompt()).AddTo(this);
        StartRoutine(ServeCars());
    }

    protected override void OnUpdate()
    {
        if (CurrentCar is not { } car)
        {
            return;
        }

        float power = windmillObject!.Value.Value;
        currentCarPosition.Value = car.CarTransform.Position;
        charging.Value = readyToCharge.Value && car.ChargerAttached;
        if (charging.Value)
        {
            HandleCharging(power);
        }

        isFlowing.Value = charging.Value && power > SlowestThatCharges;
        chargeHoseEffect?.SetActive(power > SlowestThatCharges);
    }

    private void HandleCharging(float power)
    {
        currentCharge.Value = Math.Clamp(currentCharge.Value + Time.Delta * power / SpeedOfFullPower, 0, FullCharge);
        if (currentCharge.Value >= FullCharge)
        {
            readyToCharge.Value = false;
            charging.Value = false;
        }
    }

    private void Celebrate(Car car)
    {
        Play("sfx_Zbv_star_sparkle");
        Play("sfx_Zbv_crowd_small_cheers");
        sceneEventsController.OneShot(onCarChargedSceneEvent!);
        car.RemoveCharger();
        chargeStationObject!.Get<IOfferableActivity>()!.Offer(chargingHose!);
        progress.OnNext(Unit.Default);
    }

    private void ShowFlow(bool isOn)
    {
        CurrentCar!.ToggleChargingEffect(isOn);
        if (isOn)
        {
            Play("sfx_Zbv_kvs_car_charging_electric_loop");
        }
        else
        {
            // Also when it may not be heard at this moment: it began before.
            audioService.StopSoundGroup("sfx_Zbv_kvs_car_charging_electric_loop");
        }
    }

    /// <summary>Wiggles what is missing.</summary>
    private void Prompt()
    {
        // A broken windmill is something else to do first.
        if (!readyToCharge.Value || windmillObject!.Health.Value < Windmill.FullHealth || !TargetOnScreen(currentCarPosition.Value)
            || FindMissing() is not { } missing)
        {
            return;
        }

        missing.Thing.PunchRotation(missing.Wiggle, 0.75f, vibrato: 15, elasticity: 1.5f).Ease(Ease.OutExpo);
        if (CanMakeSound)
        {
            audioService.PlayPrompt(missing.Thing);
        }
    }

    /// <summary>The hose, or the wind.</summary>
    private (Transform Thing, Vector3 Wiggle)? FindMissing()
    {
        MonoActor hose = chargingHose!;
        if (charging.Value)
        {
            return MathF.Abs(windmillObject!.Value.Value) <= AlmostStill
                ? (windmillRotorPeg!.Transform, new Vector3(0, 0, Rng.Range(-33, 33))) : null;
        }

        return hose.Has(draggedTrait) || hose.Has(heldTrait) ? null : (hose.Transform, new Vector3(0, Rng.Range(-45, 45), 0));
    }

    private bool TargetOnScreen(Vector3 place) => mainCamera.Sees(place);

    private void Play(string soundGroup)
    {
        if (CanMakeSound)
        {
            audioService.PlaySoundGroup(soundGroup, CurrentCar!.CarTransform.Position);
        }
    }
}
