/*
 * Sends cars past the heroes while they drive, and spawns one only if no other traffic is there. A
 * start, or the end of the chase, calls SpawnLater, which waits and then calls
 * InstantiateNewVehicle. That seats a driver in a car and hands both to Move, which shifts the car
 * each frame until it is out of the picture. The destruction of the car, here or by
 * NPCVehiclesBumpingActivity, calls SpawnLater again and keeps the chain going. A wait cut short
 * by Pauses isn't resumed.
 */
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// Lets others use the road, too: one car at a time overtakes the riders or falls back behind them. A touch lets it honk, and its driver
/// waves.
/// </summary>
public sealed class NPCVehiclesSpawnAndMovementActivity : Activity, ITraitQueryable
{
    private const float OffLeft = -0.45f;
    private const float OffRight = 1.45f;
    /// <summary>So far beyond the other edge, it won't come back either.</summary>
    private const float GoneAfter = 20;
    private const float ProbeRadius = 1.5f;
    private const float ProbeLength = 20;

    [Required] public List<MonoActor> vehicleActors = [];
    [Required] public List<MonoActor> driverActors = [];

    /// <summary>Of all that drives there, and of activities that may have it.</summary>
    public Trait npcTrait = RoadTraits.Traffic;
    public ActivityTraits activityTraits = new() { traits = [RoadTraits.Traffic] };
    public float interval = 4;
    public SoundId? movingSoundId = RoadAbilities.Engine;
    public SoundId? hornSoundId = RoadAbilities.Horn;
    public SceneEvent? bossBattleSceneEvent = RoadEvents.Chase;
    public BehaviourDescriptor drivingAnimationBehaviourDescriptor = RoadAbilities.Drive;
    public BehaviourDescriptor carPegBehaviourDescriptor = RoadAbilities.Ride;
    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;

    [Inject]
    private readonly IDrivingManager driving = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Observable<Unit> Pauses => sceneEvents.WhenStarted(bossBattleSceneEvent).Merge(driving.DeceleratingToStop.AsUnitObservable());

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    /// <summary>The first free one behind the heroes' own; any, if all are full.</summary>
    public float FindSuitableZPosition()
    {
        // The first lane is left out, so there must be at least one more to pick from.
        Transform[] lanes = [.. driving.GetLanePositions().Skip(1)];
        return (Array.Find(lanes, IsFree) ?? Rng.Pick(lanes)).Position.Z;
    }

    public Observable<Unit> Wave(IActor actor) => waveBehaviourDescriptor.Play(actor).WhileOwned(CastingService, actor, this);

    /// <summary>
    /// Lets NPCVehiclesBumpingActivity borrow a car after a bump, since that activity carries the
    /// traffic trait, too.
    /// </summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => CastingService.GetActivityTraits(asker).Has(npcTrait);

    protected override void OnWake() => persistentBehavioursHelper = RoadAbilities.GoesOn();

    protected override void OnStart() => driving.IsDriving.Where(static isDriving => isDriving).AsUnitObservable()
        .Merge(sceneEvents.WhenEnded(bossBattleSceneEvent))
        .Subscribe(_ => SpawnLater()).AddTo(this);

    /// <summary>Unless there is a stop or a chase before. Then the next start begins anew.</summary>
    private void SpawnLater() => After.Seconds(interval).Until(Pauses).Subscribe(_ => InstantiateNewVehicle()).AddTo(this);

    private void InstantiateNewVehicle()
    {
        // Checked after the wait, since two waits can overlap, one from a start and one from a
        // destroyed car. The later one then finds a car on the road and does nothing.
        if (!driving.IsDriving.Value || sceneEvents.ActiveEvents.Contains(bossBattleSceneEvent!)
            || CastingService.AllActors.Any(actor => actor.Has(npcTrait)))
        {
            return;
        }

        int direction = Rng.Range(0, 2) == 0 ? 1 : -1;
        // A car that overtakes comes in from the left, one that falls back from the right.
        Vector3 place = CameraEdgePositions.RelativePositionWithFixedY(mainCamera, direction > 0 ? OffLeft : OffRight, FindSuitableZPosition(), 0);
        // The same rotation for both directions: a car that falls back is slower, not turned
        // round.
        MonoActor vehicle = Rng.Pick(vehicleActors).Spawn(place, Rotations.FromEuler(0, 90, 0), Transform);
        vehicle.AddTrait(npcTrait);
        TakeIn(vehicle);
        MonoActor driver = Rng.Pick(driverActors).Spawn(Transform);
        TakeIn(driver);
        PersistentBehaviours.Seat(this,
            new DriverVehicleMap { driver = driver, vehicle = vehicle, peg = vehicle.GetInChildren<MonoSnapPeg>() },
            carPegBehaviourDescriptor);
        PersistentBehaviours.SetUnderWay(this, vehicle, driving, drivingAnimationBehaviourDescriptor);

        // Who touches the driver means the car, too.
        Observable.Merge(Touches(vehicle), Touches(driver)).Subscribe(_ =>
        {
            vehicle.GetActorComponent<ISoundComponent>()!.PlaySound(hornSoundId!, null);
            Wave(driver).Subscribe().AddTo(vehicle);
        }).AddTo(vehicle);
        // Bound to the activity and not to the car, as it has to outlast the car to start the next
        // wait.
        vehicle.OnDestroyed.Subscribe(_ => SpawnLater()).AddTo(this);
        driving.IsDriving.Where(static isDriving => !isDriving).Subscribe(_ => vehicle.SwitchWalkingOff()).AddTo(vehicle);
        Move(vehicle, driver, direction);
    }

    private static Observable<PointerData> Touches(IActor actor) => actor.GetActorComponent<ITouchInputComponent>()!.OnPointerDown;

    /// <summary>Also when it has been bumped: whichever way it leaves the picture first.</summary>
    private void Move(MonoActor vehicle, MonoActor driver, int direction)
    {
        vehicle.SwitchWalkingOff();
        vehicle.GetActorComponent<ISoundComponent>()?.PlaySound(movingSoundId!, null);
        int speed = direction > 0 ? Rng.Range(11, 13) : Rng.Range(4, 7);
        Every.Frame.Subscribe(_ =>
        {
            // Only the difference from the heroes' speed moves the car in the picture. With the
            // heroes at 8, a car at 12 gains 4 units a second and one at 5 loses 3.
            Vector3 place = vehicle.Transform.Position + new Vector3(Time.Delta * (speed - driving.DrivingSpeed.Value), 0, 0);
            vehicle.Transform.Position = place;
            // The factor direction makes both values positive once the car is past the edge in
            // question. If the heroes stop, a slow car moves to the right after all, and is
            // destroyed when it is more than 20 beyond the right edge, where it came in.
            float ahead = (place.X - Edge(direction > 0 ? OffRight : OffLeft)) * direction;
            float behind = (Edge(direction > 0 ? OffLeft : OffRight) - place.X) * direction;
            if (ahead > 0 || behind > GoneAfter)
            {
                StopAndDestroyVehicle(vehicle, driver);
            }

            // Taken at the car's own depth, because in a perspective view the edges lie farther
            // apart in a more distant lane.
            float Edge(float x) => CameraEdgePositions.RelativePosition(mainCamera, x, 0.5f, place.Z).X;
        }).AddTo(vehicle);
    }

    private static void StopAndDestroyVehicle(MonoActor vehicle, MonoActor driver)
    {
        vehicle.GetActorComponent<ISoundComponent>()?.Stop();

        // First who sits in it.
        if (driver.Exists())
        {
            driver.DestroyIt();
        }

        // Raises OnDestroyed, to which InstantiateNewVehicle has tied the wait for the next car.
        vehicle.DestroyIt();
    }

    private bool IsFree(Transform lane)
    {
        // Sweeps a ball along the lane from beyond the left edge. A collider within its 20 units
        // makes the lane busy, whichever side the new car comes from.
        Vector3 from = CameraEdgePositions.RelativePositionWithFixedY(mainCamera, OffLeft, lane.Position.Z, 0);
        return !Stage.Get<PhysicsWorld>().Cast(Solid.Sphere(from, ProbeRadius), Vector3.UnitX, out _, ProbeLength, Layers.Everything);
    }
}
