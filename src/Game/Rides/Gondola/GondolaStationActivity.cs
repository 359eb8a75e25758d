using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using Bravonauts.TapToys;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>
/// The station of a cable car. While the car waits there, its door is open, and a tap on the station or on somebody sends a passenger:
/// through the station, into the car.
/// </summary>
public sealed class GondolaStationActivity : Activity
{
    private const float ArrivalRadius = 1;

    /// <summary>Others may crowd before the entrance. Who stopped farther off got no farther on the way, and would now go through walls.</summary>
    private const float FarthestStart = 3;
    private const float WalkSpeed = 2;
    private const float SecondsBetweenPrompts = 8;

    /// <summary>Carries the car's <see cref="IGondola"/>.</summary>
    [Required] public SceneObject? gondolaObject;
    [Required] public TouchInputComponent? stationTouchComponent;
    [Required] public Transform? stationEntrancePoint;

    /// <summary>Carries the <see cref="IOfferableActivity"/> that takes passengers.</summary>
    [Required] public SceneObject? gondolaRideActivityObject;

    /// <summary>Carries the <see cref="IPromptableDoor"/>.</summary>
    [Required] public SceneObject? promptableDoorObject;

    /// <summary>Carry the <see cref="IActorFilter"/>s of those whose own taps count, and of those who can be sent at a moment.</summary>
    public SceneObject? initialActorFilterObject;
    public SceneObject? stateActorFilterObject;
    public Trait? heroTrait = Traits.Hero;

    /// <summary>An activity gets a passenger out of the station only if it has all of the first and none of the second.</summary>
    public List<Trait> activityMustHaveTraits = [Traits.RideActivity];
    public List<Trait> activityCannotHaveTraits = [];
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public BehaviourDescriptor walkBehaviourDescriptor = new();
    public PathArray stationInnerPath = new();
    public PathArray failedOfferExitPath = new();

    private readonly ObservableValue<IActor?> actorInStation = new();

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IGondola gondola = null!;
    private IActorFilter? stateFilter;

    /// <summary>The car waits, and nobody is on the way to it through the station.</summary>
    public ReadOnlyObservableValue<bool> IsReadyToLoad => field ??= gondola.IsGondolaEmpty
        .CombineLatest(gondola.IsDocked, actorInStation, static (isEmpty, isDocked, inside) => isEmpty && isDocked && inside == null)
        .DistinctUntilChanged().ToValue(this);

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        actorInStation.Value != actor
        || (CastingService.GetActivityTraits(asker) is var traits && traits.HasAll(activityMustHaveTraits)
            && !traits.HasAny(activityCannotHaveTraits));

    protected override void OnStart()
    {
        gondola = gondolaObject!.Get<IGondola>()!;
        stateFilter = stateActorFilterObject.OrNull()?.Get<IActorFilter>();
        IActorFilter? initialFilter = initialActorFilterObject.OrNull()?.Get<IActorFilter>();
        Observable<IActor> tapped = CastingService.ActorsWithComponent<ITouchInputComponent>(allNonNull: true)
            .Where(pair => initialFilter?.IsAllowed(pair.Actor) != false)
            .SelectMany(static pair => pair.Component!.OnPointerClick.Until(pair.Actor.OnDestroyed).Select(_ => pair.Actor));

        // Who may come is seen anew for each ride.
        IsReadyToLoad.While(() => tapped).Subscribe(actor => TrySend(actor)).AddTo(this);
        stationTouchComponent!.OnPointerClick.Where(_ => IsReadyToLoad.Value).Subscribe(_ => SendSomebody()).AddTo(this);

        IPromptableDoor door = promptableDoorObject!.Get<IPromptableDoor>()!;
        IsReadyToLoad.Do(isReady => (isReady ? (Action)door.OpenDoor : door.CloseDoor)())
            .While(() => Every.Seconds(SecondsBetweenPrompts))
            .Where(_ => mainCamera.Sees(promptableDoorObject.Transform.Position))
            .Subscribe(_ => door.Prompt()).AddTo(this);
    }

    /// <summary>The child's hero first, then whoever it used last.</summary>
    private void SendSomebody()
    {
        IActor? hero = actorActivityTracker.LastActiveHero.Value?.Actor;
        _ = CastingService.AllActors
            .ForErrand(actorActivityTracker.LastActiveActor(), heroTrait, stationEntrancePoint!.Position, AnchoringComponent.OwnAnchor)
            .OrderBy(actor => actor != hero)
            .Any(TrySend);
    }

    private bool TrySend(IActor actor)
    {
        if (stateFilter?.IsAllowed(actor) == false || Borrow(actor) is not { } stay)
        {
            return false;
        }

        stay.Activate(walkBehaviourDescriptor);
        Observable<bool> isLate = IsReadyToLoad.Where(isReady => !isReady);
        goToBehaviourDescriptor.Arrive(actor, stationEntrancePoint!.Position, ArrivalRadius).Merge(isLate.Select(_ => false))
            .Take(1).Subscribe(hasArrived =>
        {
            if (hasArrived && Vector3.Distance(actor.Place(AnchoringComponent.OwnAnchor), stationEntrancePoint.Position) < FarthestStart)
            {
                After.FrameEnd.Subscribe(_ => PassThrough(stay)).AddTo(stay);
            }
            else
            {
                stay.Free();
            }
        }).AddTo(stay);
        return true;
    }

    private void PassThrough(Stay stay)
    {
        if (actorInStation.Value != null)
        {
            stay.Free();
            return;
        }

        actorInStation.Value = stay.Actor;

        // Only when it is in the car: the door must not open for a moment.
        stay.Undo(() => After.FrameEnd.Subscribe(_ => actorInStation.Value = null).AddTo(this));
        stay.Actor.SwitchWalkingOff();
        Walk(stay, stationInnerPath).WhenEnded().Subscribe(_ =>
        {
            stay.Actor.GetActorComponent<IAnchoringComponent>()!.SetPosition(gondola.ActorPosition, "base");
            if (!gondolaRideActivityObject!.Get<IOfferableActivity>()!.Offer(stay.Actor))
            {
                stay.FreeAfter(Walk(stay, failedOfferExitPath));
            }
        }).AddTo(stay);
    }

    private static Observable<Unit> Walk(Stay stay, PathArray path) => stay.Actor.GetActorComponent<IAnchoringComponent>()!
        .MoveAnchorOnPath(path.Path, WalkSpeed, Ease.OutSine, speedBased: true, AnchoringComponent.OwnAnchor, PathType.Linear, lookAhead: false);
}
