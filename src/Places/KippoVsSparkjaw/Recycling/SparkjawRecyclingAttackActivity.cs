using Bravonauts.Cameras;
using Bravonauts.InView;
using Bravonauts.Projectiles;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// Whenever the truck has come and the child sees all of the stage, Sparkjaw appears and throws at it. Whoever is near is frightened
/// or threatens him. Once he has hit, he taunts the child and is gone.
/// </summary>
public sealed class SparkjawRecyclingAttackActivity : BusyActivity
{
    private const float SecondsBeforeFlash = 1;
    private const float SecondsOfFlash = 0.15f;
    private const float LatestReaction = 2;
    private const int ViewPriority = 1;

    [Required] public MonoActor? sparkjaw;
    [Required] public MonoSnapPeg? onScreenPeg;
    [Required] public MonoSnapPeg? offScreenPeg;

    /// <summary>He waits until the child sees all of them.</summary>
    public List<Transform> mustBeOnScreenTargets = [];

    /// <summary>Where the rubbish belongs that he leaves. The child sees that too, until it goes elsewhere with a hero.</summary>
    public List<Transform> bins = [];

    /// <summary>In the middle of the picture that shows it all.</summary>
    [Required] public Transform? middle;

    /// <summary>The template of the flash in which he comes and goes.</summary>
    [Required] public SceneObject? teleportEffect;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who react to him.</summary>
    [Required] public SceneObject? reactingActorFilterObject;
    public BehaviourDescriptor turnToBehaviour = Can.TurnTo;
    public BehaviourDescriptor tauntBehaviour = Can.Taunt;
    public BehaviourDescriptor threatenBehaviour = Can.Threaten;
    public BehaviourDescriptor freakoutBehaviour = Can.FreakOut;
    public BehaviourDescriptor uhOhBehaviour = Can.NegativeReaction;
    [Required] public SceneEvent? truckArriveSceneEvent;

    /// <summary>He has hit.</summary>
    [Required] public SceneEvent? truckShockedArriveSceneEvent;

    /// <summary>Carries the <see cref="IProjectileTarget"/>.</summary>
    [Required] public SceneObject? truckTargetObject;
    public string stingSoundGroup = "mus_Zbv_kvs_sparkjaw_appears_sting";
    public string appearSoundGroup = "sfx_Zbv_kvs_sparkjaw_appears";
    public string disappearSoundGroup = "sfx_Zbv_kvs_sparkjaw_disappears";

    private readonly Subject<Unit> sparkjawArriveSubject = new();

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IProjectileController projectileController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ICameraTargetDirector cameraTargetDirector = null!;

    [Inject]
    private readonly MakesRoom room = null!;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    private readonly SerialDisposable leaving = new();
    private ICameraTarget? view;
    private IProjectileTarget truckTarget = null!;
    private IActorFilter reactingActorFilter = null!;

    private Vector3 Stand => onScreenPeg!.ApproachPosition();

    private Vector3 Child => mainCamera.Transform.Position;

    /// <summary>The throw is suggested to him.</summary>
    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override void OnWake()
    {
        truckTarget = truckTargetObject!.Get<IProjectileTarget>()!;
        reactingActorFilter = reactingActorFilterObject!.Get<IActorFilter>()!;
    }

    protected override void OnStart()
    {
        Own(leaving);
        TakeIn(sparkjaw!);
        offScreenPeg!.PegActor(sparkjaw!, "base", true);
        sceneEventsController.When(truckArriveSceneEvent)
            .SelectMany(_ => mainCamera.WhenSeesPart(mustBeOnScreenTargets))
            .Do(_ => ShowStage())
            .SelectMany(_ => mainCamera.WhenSeesAll(mustBeOnScreenTargets))
            .SelectMany(_ => Appear()).Subscribe(_ => Attack()).AddTo(this);
        sceneEventsController.When(truckShockedArriveSceneEvent)
            .SelectMany(_ => turnToBehaviour.Turn(sparkjaw!, Child))
            .SelectMany(_ => tauntBehaviour.Play(sparkjaw!))
            .Subscribe(_ => Vanish())
            .AddTo(this);
        sparkjawArriveSubject.Subscribe(_ => StartleEverybody()).AddTo(this);
    }

    /// <summary>Who sees a part of it is shown the rest.</summary>
    private void ShowStage()
    {
        leaving.Disposable = null;
        if (view == null && !(mainCamera.SeesAll(mustBeOnScreenTargets) && mainCamera.SeesAll(bins)))
        {
            view = new StaticCameraTarget(mainCamera.Transform.Rotation, mainCamera.Transform.Position with { X = middle!.Position.X }, ViewPriority);
            cameraTargetDirector.AddNewCameraTarget(view);
        }
    }

    private void LeaveStage()
    {
        if (view != null)
        {
            cameraTargetDirector.RemoveCameraTarget(view);
            view = null;
        }
    }

    private Observable<Unit> Appear()
    {
        audioService.PlaySoundGroup(stingSoundGroup, Stand);
        room.ClearViewOf(Stand);
        return After.Seconds(SecondsBeforeFlash).Do(_ => Flash()).SelectMany(_ => After.Seconds(SecondsOfFlash));
    }

    private void Attack()
    {
        sparkjawArriveSubject.OnNext(Unit.Default);
        Move(offScreenPeg!, onScreenPeg!);
        audioService.PlaySoundGroup(appearSoundGroup, Stand);
        projectileController.FireAtTarget(truckTarget, sparkjaw!);
    }

    private void Vanish()
    {
        Flash();
        Move(onScreenPeg!, offScreenPeg!);
        audioService.PlaySoundGroup(disappearSoundGroup, Stand);

        // Until a hero does something elsewhere. With nobody in it, the child would be left alone with the rubbish.
        leaving.Disposable = Observable.Merge(activityTracker.LastActiveHero.Skip(1).AsUnitObservable(), Every.Seconds(1, first: 0).Where(_ => !SeesHero()))
            .Take(1)
            .Subscribe(_ => LeaveStage());
    }

    private bool SeesHero() => CastingService.AllActors.Any(actor => actor.Has(Traits.Hero) && actor.IsSeenBy(mainCamera));

    private void Flash() => teleportEffect!.Spawn(Stand, Quaternion.Identity);

    private void Move(MonoSnapPeg from, MonoSnapPeg to)
    {
        from.UnpegActor();
        to.PegActor(sparkjaw!, "base", true);
    }

    private void StartleEverybody()
    {
        foreach (IActor actor in CastingService.AllActors.Where(reactingActorFilter.IsAllowed).ToList())
        {
            if (Borrow(actor) is { } stay)
            {
                stay.FreeAfter(React(actor));
            }
        }
    }

    /// <summary>Everybody threatens him. Some are frightened first, and some complain to the child afterwards.</summary>
    private Observable<Unit> React(IActor actor) => After.Seconds(Rng.Range(0, LatestReaction))
        .SelectMany(_ => turnToBehaviour.Turn(actor, Stand))
        .SelectMany(_ => Rng.Value > 0.5f ? Observable.Return(Unit.Default) : freakoutBehaviour.Play(actor))
        .SelectMany(_ => threatenBehaviour.Play(actor))
        .SelectMany(_ => Rng.Value > 0.5f
            ? Observable.Return(Unit.Default) : turnToBehaviour.Turn(actor, Child).SelectMany(_ => uhOhBehaviour.Play(actor)));
}
