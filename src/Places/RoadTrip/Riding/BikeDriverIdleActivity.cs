using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Has the riders as long as they sit on their motorbikes. Who is tapped waves, or rides on the rear wheel.</summary>
public sealed class BikeDriverIdleActivity : Activity, IOfferableActivity
{
    private const float SecondsOfLook = 1;

    /// <summary>How far heads turn, up and down and to the sides: on the road, and towards the child.</summary>
    private static readonly Vector2 Riding = new(5, 20);

    /// <inheritdoc cref="Riding"/>
    private static readonly Vector2 Greeting = new(20, 45);

    /// <summary>Carries the <see cref="IActorSource"/> of those who sit on a saddle.</summary>
    [Required] public SceneObject? actorSource;
    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;
    public BehaviourDescriptor heroBehaviourDescriptor = Can.Cheer;
    public BehaviourDescriptor wheelieBehaviourDescriptor = RoadAbilities.Wheelie;

    /// <summary>Only activities with it get a rider.</summary>
    public Trait? dismountTrait = RoadTraits.Dismount;

    [Inject]
    private readonly IDrivingManager driving = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public bool Offer(IActor actor)
    {
        if (Borrow(actor) is not { } stay)
        {
            return false;
        }

        Accompany(stay);
        return true;
    }

    protected override void OnWake() => persistentBehavioursHelper = RoadAbilities.GoesOn();

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        CastingService.GetActivityTraits(asker).Has(dismountTrait);

    protected override void OnStart() => actorSource!.Get<IActorSource>()!.Actors.Subscribe(rider =>
    {
        HeadOf(rider)?.OverrideConstraints(Riding);
        if (!Offer(rider) && !Has(rider))
        {
            HeadOf(rider)?.ResetConstraints();
        }
    }).AddTo(this);

    private static IUltimateLookingController? HeadOf(IActor rider) => rider.GetActorComponent<IUltimateLookingController>();

    private void Accompany(Stay stay)
    {
        stay.Undo(() => HeadOf(stay.Actor)?.ResetConstraints());
        if (driving.MapOfDriver(stay.Actor) is { } map)
        {
            map.Taps().SelectMany(_ => Answer(map)).Subscribe().AddTo(stay);
        }
    }

    private Observable<Unit> Answer(DriverVehicleMap map) =>
        Rng.Range(0, 2) == 0 && wheelieBehaviourDescriptor.Run<IPlayOnceBehaviour>(map.Vehicle).Behaviour != null ? Wheelie(map) : Wave(map.Driver);

    /// <summary>If the vehicle's owner has nothing better to do with it. The rider is proud in any case.</summary>
    private Observable<Unit> Wheelie(DriverVehicleMap map) =>
        Join.AllEnded([wheelieBehaviourDescriptor.Suggest(CastingService, map.Vehicle), heroBehaviourDescriptor.Play(map.Driver)]);

    private Observable<Unit> Wave(IActor rider)
    {
        LookAtCamera(rider, SecondsOfLook);
        return waveBehaviourDescriptor.Play(rider);
    }

    private void LookAtCamera(IActor rider, float seconds)
    {
        if (HeadOf(rider) is { } head)
        {
            head.OverrideConstraints(Greeting);
            head.SetTemporaryObjectOfInterest(mainCamera.Transform, seconds);
            After.Seconds(seconds).Where(_ => Has(rider)).Subscribe(_ => head.OverrideConstraints(Riding)).AddTo(this);
        }
    }
}
