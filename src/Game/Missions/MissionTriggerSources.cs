using Bravonauts.Casting;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Missions;

/// <summary>Fires when somebody comes into one of several volumes, and again only after all have left.</summary>
public sealed class ActorWithinAreaMissionTriggerSource : Component, IMissionTriggerSource, ITrigger
{
    public List<Collider> areas = [];

    /// <summary>Carries the <see cref="IActorFilter"/> of those who count.</summary>
    [Required] public SceneObject? actorFilterObject;

    /// <summary>Between two looks.</summary>
    public float intervalSeconds = 1;
    public bool doOnce;

    private readonly Subject<Unit> triggered = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    public Observable<Unit> Triggered => doOnce ? triggered.Take(1) : triggered;

    protected override void OnStart()
    {
        IActorFilter filter = actorFilterObject!.Get<IActorFilter>()!;
        Every.Seconds(intervalSeconds).Select(_ => castingService.AllActors.Any(actor => filter.IsAllowed(actor) && IsInside(actor)))
            .DistinctUntilChanged().Where(static isThere => isThere)
            .Subscribe(_ => triggered.OnNext(Unit.Default)).AddTo(this);
    }

    private bool IsInside(IActor actor) => areas.Exists(area => area.Bounds.Contains(actor.Place(AnchoringComponent.OwnAnchor)));
}

/// <summary>Fires when one of several points of an actor comes into the picture.</summary>
public sealed class AnchorsInViewMissionTriggerSource : Component, IMissionTriggerSource
{
    [Required] public SceneObject? objectWithAnchoringComponent;
    public List<string> anchors = [];

    /// <inheritdoc cref="ActorWithinAreaMissionTriggerSource.intervalSeconds"/>
    public float intervalSeconds = 1;
    [Required] public Camera? mainCamera;

    private readonly Subject<Unit> triggered = new();

    public Observable<Unit> Triggered => triggered;

    protected override void OnStart()
    {
        IAnchoringComponent anchoring = objectWithAnchoringComponent!.Get<IAnchoringComponent>()!;
        Every.Seconds(intervalSeconds).Select(_ => anchors.Exists(anchor => mainCamera!.Sees(anchoring.GetPosition(anchor))))
            .DistinctUntilChanged().Where(static isSeen => isSeen)
            .Subscribe(_ => triggered.OnNext(Unit.Default)).AddTo(this);
    }
}

/// <summary>Fires whenever one of several others does.</summary>
public sealed class CombinedMissionTriggerSource : Component, IMissionTriggerSource
{
    public List<SceneObject> missionTriggerSourceObjects = [];

    private readonly Subject<Unit> triggered = new();

    public Observable<Unit> Triggered => triggered;

    protected override void OnStart() =>
        missionTriggerSourceObjects.ForEach(source => source.Get<IMissionTriggerSource>()!.Triggered.Subscribe(triggered.OnNext).AddTo(this));
}

/// <summary>Fires when one of several things is tapped.</summary>
public sealed class TappedObjectsMissionTriggerSource : Component, IMissionTriggerSource
{
    public List<SceneObject> tappableObjects = [];

    private readonly Subject<Unit> triggered = new();

    public Observable<Unit> Triggered => triggered;

    protected override void OnStart() =>
        tappableObjects.ForEach(thing =>
            thing.Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => triggered.OnNext(Unit.Default)).AddTo(this));
}

/// <summary>Fires when somebody sits down on a spot that was free, but not too often.</summary>
public sealed class ActorPeggedMissionTrigger : Component, IMissionTriggerSource
{
    [Required] public MonoSnapPeg? snapPeg;

    /// <summary>Seconds at the start and after each time.</summary>
    public float cooldown = 15;

    private readonly Subject<Unit> triggered = new();

    public Observable<Unit> Triggered => triggered;

    protected override void OnStart() => After.Seconds(cooldown)
        .SelectMany(_ => snapPeg!.PeggedActors.SkipWhile(static actor => actor != null).Where(static actor => actor != null).Take(1))
        .Take(1)
        .Do(_ => triggered.OnNext(Unit.Default))
        .Repeat()
        .Subscribe().AddTo(this);
}
