using quillory.bulkavalorix.hockey;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>
/// Another way into a game, for rinks without a <see cref="StartHockeyActivity"/>: a tap sends the first hero onto the ice, and once he is
/// there, all others, and whoever gets time later, to the stands.
/// </summary>
public sealed class HockeyTriggerActivity : HockeyActivity
{
    private const float DropHeight = 15;
    private const float SecondsOfDrop = 0.5f;

    /// <summary>Told once at every tap, also if nobody comes.</summary>
    [Required] public SceneEvent? onHockeyEntered;

    /// <summary>Carries the <see cref="ITouchInputComponent"/>.</summary>
    [Required] public SceneObject? TEMPTrigger;
    public Trait? heroTrait = Traits.Hero;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who can play.</summary>
    [Required] public SceneObject? actorFilterObject;
    [Required] public Transform? enterPositionTransform;
    public List<ActorPuckMapping> actorPuckMappings = [];
    [Required] public Transform? seatingAreaApproach;

    /// <summary>Carries the <see cref="IActorSource"/> of those who have time.</summary>
    [Required] public SceneObject? idleActorSourceObject;
    public Trait? hockeyActorTrait = HockeyTraits.TakesSpectators;

    private readonly Subject<IActor> firstPlayerReady = new();
    private readonly Subject<IActor> newSpectator = new();

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    /// <summary>Those who have come to the stands.</summary>
    public Observable<IActor> NewSpectator => newSpectator;

    /// <summary>Never emits.</summary>
    public Observable<(IActor Actor, ISnapPeg Peg)> NewPlayer => Observable.Never<(IActor, ISnapPeg)>();

    protected override Trait? Takers => hockeyActorTrait;

    /// <summary>They come with empty hands.</summary>
    protected override PersistentBehavioursHelper? Keeps => null;

    /// <summary>Drops it from high above. Answers once it lies there.</summary>
    public static Observable<Unit> SpawnPuck(IcePhysicsBody puck, Vector3 target)
    {
        puck.SetPosition(target + new Vector3(0, DropHeight, 0));
        return puck.Transform.MoveTo(target, SecondsOfDrop).Ease(Ease.InOutBounce).ToObservable().AsUnitObservable();
    }

    protected override void OnStart()
    {
        actorPuckMappings.ForEach(static mapping => mapping.PlayerPuck.Park(HockeyGame.Waiting));
        TEMPTrigger!.Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => Call()).AddTo(this);
        IActorSource idle = idleActorSourceObject!.Get<IActorSource>()!;
        firstPlayerReady.SelectMany(player =>
            CastingService.AllActors.Where(actor => actor != player && actor.Has(heroTrait)).ToArray().ToObservable()
                .Concat(idle.Actors.Where(actor => actor != player)))
            .Subscribe(actor => Send(actor, seatingAreaApproach!, newSpectator)).AddTo(this);
    }

    private void Call()
    {
        IActorFilter filter = actorFilterObject!.Get<IActorFilter>()!;
        IActor? player = CastingService.AllActors.FirstOrDefault(filter.IsAllowed);
        sceneEventsController.OneShot(onHockeyEntered!);
        if (player != null)
        {
            Send(player, enterPositionTransform!, firstPlayerReady);
        }
    }

    private void Send(IActor actor, Transform place, Subject<IActor> arrivals)
    {
        if (Borrow(actor) is { } stay)
        {
            Walk(stay, place.Position, () => arrivals.OnNext(actor));
        }
    }
}
