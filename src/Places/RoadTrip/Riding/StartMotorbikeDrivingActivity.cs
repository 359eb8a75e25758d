using Bravonauts.Cameras;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>A tap on a standing motorbike with somebody on it, and off it goes: out onto the road, in a soft curve.</summary>
public sealed class StartMotorbikeDrivingActivity : Activity, ITraitQueryable
{
    /// <summary>Where in the picture it gets to, as a share of its width.</summary>
    private const float PlaceInPicture = 0.23f;
    private const float Speed = 3;
    private const float DegreesPerSecond = 45;
    private const float LooksAhead = 13.284623f;

    /// <summary>Until the curtain has closed over the road.</summary>
    private const float SecondsOfCurtain = 4;

    /// <summary>Between these depths.</summary>
    public float minZ = -8;

    /// <inheritdoc cref="minZ"/>
    public float maxZ = -4;

    /// <summary>Each carries an <see cref="IActorSource"/> of motorbikes that start without a tap.</summary>
    public List<SceneObject> optionalActorSourceObjects = [];
    public SoundId? startSound = RoadAbilities.Start;
    public BehaviourDescriptor drivingAnimationBehaviourDescriptor = RoadAbilities.Drive;
    public ActivityTraits myActivityTraits = new() { traits = [RoadTraits.StartsDrive] };

    /// <summary>Who takes a motorbike before it is on its way.</summary>
    public List<Trait> nextActivityMustHaveAllTraits = [RoadTraits.TakesVehicles];
    public List<Trait> nextActivityCannotHaveAnyTraits = [];

    [Inject]
    private readonly IDrivingManager driving = null!;

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private float closedUntil;

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => myActivityTraits.GetTrait(trait);

    protected override void OnWake() => persistentBehavioursHelper = RoadAbilities.GoesOn();

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency)
    {
        ITraitQueryable requester = CastingService.GetActivityTraits(asker);
        return requester.HasAll(nextActivityMustHaveAllTraits) && !requester.HasAny(nextActivityCannotHaveAnyTraits);
    }

    protected override void OnStart()
    {
        // Nobody drives off while the others are at the concert.
        sceneEvents.When(RoadEvents.ToTheConcert).Subscribe(_ => closedUntil = Time.Now + SecondsOfCurtain).AddTo(this);
        foreach (DriverVehicleMap map in driving.DriverVehicleMaps)
        {
            StartTaps(map).Where(_ => Time.Now >= closedUntil).Subscribe(_ => StartDriving(map.Vehicle)).AddTo(this);
        }

        foreach (SceneObject source in optionalActorSourceObjects)
        {
            source.Get<IActorSource>()!.Actors.Subscribe(StartDriving).AddTo(this);
        }
    }

    /// <summary>As long as all stand and somebody sits on it.</summary>
    private Observable<PointerData> StartTaps(DriverVehicleMap map) => driving.IsDriving
        .CombineLatest(map.Peg.PeggedActors, static (isDriving, rider) => !isDriving && rider.Exists())
        .DistinctUntilChanged()
        .While(() => map.Taps());

    private void StartDriving(IActor motorbike)
    {
        if (Borrow(motorbike, UrgencyLevel.High) is not { } stay)
        {
            return;
        }

        IAnchoringComponent anchoring = motorbike.GetActorComponent<IAnchoringComponent>()!;
        Vector3 target = CameraEdgePositions.RelativePositionWithFixedY(mainCamera, PlaceInPicture, Rng.Range(minZ, maxZ), 0);
        actorActivityTracker.SignalAsActive(motorbike);
        motorbike.GetActorComponent<ISoundComponent>()?.PlaySound(startSound!, null);
        ActivateDrivingAnimationBehaviour(motorbike);
        motorbike.SwitchWalkingOff();

        Vector3 start = anchoring.GetPosition("default");
        Vector3 way = target - start;
        Every.LateFrame.Subscribe(_ => TurnTo(anchoring, target)).AddTo(stay);
        stay.FreeAfter(anchoring.MoveAnchorOnPath([start + way * new Vector3(0.2f, 0.4f, 0.4f), target], Speed, Ease.InSine,
            speedBased: true, "default", PathType.CatmullRom, lookAhead: false));
    }

    private void ActivateDrivingAnimationBehaviour(IActor motorbike) =>
        PersistentBehaviours.SetUnderWay(this, motorbike, driving, drivingAnimationBehaviourDescriptor);

    private static void TurnTo(IAnchoringComponent anchoring, Vector3 target)
    {
        Vector3 ahead = target + new Vector3(LooksAhead, 0, 0) - anchoring.GetPosition("default");
        anchoring.SetRotationRelativeTo(Rotations.TurnToward(anchoring.GetRotation("default"), Rotations.Look(ahead),
            DegreesPerSecond * Time.Delta), "rear");
    }
}
