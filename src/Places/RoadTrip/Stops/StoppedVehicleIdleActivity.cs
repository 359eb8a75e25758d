using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// When the road brakes for a stop, every motorbike rolls to a parking place of its own. It stands there until somebody sets off with it,
/// or until it is left behind.
/// </summary>
public sealed class StoppedVehicleIdleActivity : Activity, IStopPathController, IOfferableActivity, ITraitQueryable, IInstaller
{
    private const float LookAhead = 0.2f;

    /// <summary>So long before it arrives one hears it.</summary>
    private const float SecondsOfSlowingDown = 2;
    private const float SecondsUntilNextTry = 0.5f;

    /// <summary>Units a second.</summary>
    public float stoppingSpeed = 4;
    public ActivityTraits myActivityTraits = new() { traits = [RoadTraits.TakesVehicles] };
    public string slowDownSoundGroup = "sfx_Zbv_poab_motorbike_slows";
    public string stopSoundGroup = "sfx_Zbv_poab_motorbike_stops";

    private readonly SerialDisposable parking = new();
    private StopPathData? latest;

    [Inject]
    private readonly IDrivingManager driving = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly IScrollingTransitionManager road = null!;

    public void Install(Container container) => container.Bind<IStopPathController>(this);

    public void Register(StopPathData stopPathData) => latest = stopPathData;

    public bool Offer(IActor actor)
    {
        // Whoever is offered stands still.
        if (!CastingService.TryCast(actor, this, UrgencyLevel.Normal, allowPersistentBehaviours: false).Result)
        {
            return false;
        }

        Park(CastingService.BeginStay(actor, this), road.Modules[0].Transform);
        return true;
    }

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => myActivityTraits.GetTrait(trait);

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        CastingService.GetActivityTraits(asker).Has(RoadTraits.StartsDrive);

    protected override void OnWake() => persistentBehavioursHelper = RoadAbilities.GoesOn();

    protected override void OnStart()
    {
        parking.AddTo(this);
        driving.DeceleratingToStop.Subscribe(stop => StopDriving(stop.Stop)).AddTo(this);
    }

    /// <summary>Each gets the way that begins nearest to its own depth, so that none crosses another's.</summary>
    private void StopDriving(Transform stop)
    {
        if ((stop.SceneObject.Get<StopPathData>() ?? latest) is not { } paths)
        {
            return;
        }

        IEnumerable<IActor> vehicles = driving.GetVehicles().OrderBy(static vehicle => vehicle.Place("default").Z);
        IEnumerable<LocalPath> ways = paths.StopPaths.OrderBy(static path => path.Path[0].Z);
        parking.Disposable = Disposable.Combine([.. vehicles.Zip(ways).Select(pair => RollThere(pair.First, stop, pair.Second))]);
    }

    /// <summary>Who is in the middle of a jump comes right after it.</summary>
    private IDisposable RollThere(IActor vehicle, Transform stop, LocalPath path) => Every.Seconds(SecondsUntilNextTry).StartWith(Unit.Default)
        .Select(_ => stop.Exists() ? Borrow(vehicle, UrgencyLevel.High) : null)
        .Where(static stay => stay != null)
        .Take(1)
        .Subscribe(stay => Roll(stay!, stop, path));

    private void Roll(Stay stay, Transform stop, LocalPath path)
    {
        IActor vehicle = stay.Actor;
        IAnchoringComponent anchoring = vehicle.GetActorComponent<IAnchoringComponent>()!;
        vehicle.SwitchWalkingOff(isInWay: true);
        float offset = anchoring.GetPosition("default").X - stop.Position.X;
        Vector3[] ahead = [.. path.Path.Where(point => point.X > offset)];
        Park(stay, stop);
        if (ahead.Length == 0)
        {
            Arrive(vehicle, anchoring);
            return;
        }

        After.Seconds(MathF.Max(0, Splines.LengthOf(ahead) / stoppingSpeed - SecondsOfSlowingDown))
            .Subscribe(_ => audioService.PlaySoundGroup(slowDownSoundGroup, ((Component)vehicle).Transform, follow: true)).AddTo(this);
        anchoring.MoveAnchorOnPathLocal(ahead, stoppingSpeed, Ease.OutQuad, speedBased: true, "default", PathType.CatmullRom,
            lookAhead: true, LookAhead, stableZLookAhead: true)
            .Subscribe(_ => Arrive(vehicle, anchoring)).AddTo(stay);
    }

    /// <summary>It goes along with the ground below it as long as it is here.</summary>
    private static void Park(Stay stay, Transform ground)
    {
        IAnchoringComponent anchoring = stay.Actor.GetActorComponent<IAnchoringComponent>()!;
        anchoring.SetActorParent(ground);
        stay.Undo(() => anchoring.SetActorParent(null));
    }

    private void Arrive(IActor vehicle, IAnchoringComponent anchoring)
    {
        audioService.PlaySoundGroup(stopSoundGroup, anchoring.GetPosition("default"));
        PersistentBehaviours.StopAllBehaviours(vehicle, this);
    }
}
