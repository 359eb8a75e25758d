using Bravonauts.Behaviours;
using Bravonauts.Cameras;
using Bravonauts.Shooting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>
/// Target practice. A tap on the range calls a hero to the firing spot; then each tap on a target is one shot. It goes on until the
/// child leaves.
/// </summary>
public sealed class ShootingRangeActivity : Activity
{
    private const float ArrivalRadius = 0.1f;
    private const float SecondsOfGoodbye = 1;
    private const float SecondsBeforeParty = 2;

    /// <summary>Every tenth shot comes with a word.</summary>
    private const int ShotsToAWord = 10;

    [Required] public ShootingRangeStateController? stateController;
    [Required] public ScoreboardController? scoreboardController;
    [Required] public ShootingRangeProjectileService? shootingRangeProjectileService;

    /// <summary>Carries the <see cref="IActorFilter"/> that says who can shoot. Of those the child's hero goes first, then who is nearest.</summary>
    [Required] public SceneObject? activeHeroFilterObj;

    /// <summary>The firing spot.</summary>
    [Required] public Transform? enterLocation;
    [Required] public Transform? turnToPosition;

    /// <summary>Which activities can have the hero while it is still on its way.</summary>
    public TraitFilter interruptingActivityTraitFilter = new();
    [Required] public List<HeroProjectileMapping> heroProjectileMappings = [];

    /// <summary>Whoever tells it ends the practice.</summary>
    public SceneEvent? exitActivitySceneEvent;
    public SceneEvent? exitedActivitySceneEvent;

    /// <summary>Is on as long as nobody shoots.</summary>
    public SceneEvent? activityActiveSceneEvent;
    public SceneEvent? celebrationSceneEvent;
    [Required] public MultiAspectRatioCameraTarget? multiAspectRatioCameraTarget;

    /// <summary>Each carries an <see cref="ITouchInputComponent"/>.</summary>
    [Required] public List<SceneObject> touchInputObjs = [];

    /// <summary>Lies before all targets, and is off as long as somebody shoots.</summary>
    public Collider? touchToEnterCollider;
    public SceneObject? UiExitBtn;
    public SceneObject? UiHomeBtn;
    public SceneObject? UiScoreboard;
    public List<SoundId> randomVO = [SoundIds.Yay, SoundIds.Laugh];
    public string shootingRangeMusicCustomEvent = "Play Target Practice Music Loop";
    public string mainMusicCustomEvent = "Play Main Music Loop";
    public SimpleBehavioursActivactor walkSimpleBehaviour = new();
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;

    /// <summary>For who can't get there on foot.</summary>
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;

    /// <summary>The projectile leaves.</summary>
    public BehaviourEmission? launchExecutedBehaviourEmission = Moments.Shot;

    /// <summary>From then on the hero can shoot again. Otherwise when the move has ended.</summary>
    public BehaviourEmission? canInterruptBehaviourEmission = Moments.Ready;

    private readonly ShootableTargetFactory shootableTargetFactory = new();
    private readonly SerialDisposable launch = new();

    /// <summary>On the way to the firing spot.</summary>
    private readonly SerialDisposable approach = new();
    private ICameraTarget view = null!;
    private Stay? stay;
    private HeroProjectileMapping? activeHeroMapping;

    /// <summary>From the tap on the range until the child leaves it.</summary>
    private bool isActive;
    private bool isInPosition;
    private bool isLaunching;

    [Inject]
    private readonly ICameraTargetDirector director = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    /// <summary>Ends the practice, or the way to it.</summary>
    public void ExitActivity()
    {
        if (!isActive || stay == null)
        {
            return;
        }

        StopShooting();
        IActor hero = stay.Actor;
        hero.GetActorComponent<IUltimateLookingController>()?.LookAround();
        turnToBehaviourDescriptor.Turn(hero, mainCamera.Transform.Position)
            .SelectMany(static _ => After.Seconds(SecondsOfGoodbye))
            .Subscribe(_ => stay?.Free())
            .AddTo(stay);
    }

    protected override PersistentBehavioursHelper? Keeps => null;

    /// <summary>On its way the hero can be taken along; at the firing spot it has a job.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        isActive && !isInPosition && interruptingActivityTraitFilter.PassesFilter(CastingService.GetActivityTraits(asker));

    protected override void OnStart()
    {
        launch.AddTo(this);
        approach.AddTo(this);
        view = multiAspectRatioCameraTarget!.GetCameraTarget();
        foreach (SceneObject piece in touchInputObjs)
        {
            piece.Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => Enter()).AddTo(this);
        }

        sceneEvents.When(exitActivitySceneEvent).Subscribe(_ => ExitActivity()).AddTo(this);
        shootingRangeProjectileService!.EntityTargetedStream.Subscribe(pick => Aim(pick.Entity, pick.Target)).AddTo(this);
        stateController!.IsActivityActive.Subscribe(TellWhetherFree).AddTo(this);
    }

    private void Enter()
    {
        if (stay != null)
        {
            return;
        }

        IActorFilter mayShoot = activeHeroFilterObj!.Get<IActorFilter>()!;
        IActor? lastUsed = activityTracker.LastActiveHero.Value?.Actor;
        stay = BorrowFirst(CastingService.AllActors.Where(mayShoot.IsAllowed).ForErrand(lastUsed, heroTrait: null, enterLocation!.Position));
        if (stay == null)
        {
            return;
        }

        isActive = true;
        IActor hero = stay.Actor;

        // The picture goes along with the child's hero, and stays with it afterwards.
        activityTracker.SignalAsActive(hero);
        activeHeroMapping = heroProjectileMappings.Find(mapping => hero.Has(mapping.heroTrait));
        walkSimpleBehaviour.ActivateBehaviours(hero, true);
        stay.Undo(() => walkSimpleBehaviour.ActivateBehaviours(hero, false));
        stay.Ended.Subscribe(_ => End()).AddTo(this);
        approach.Disposable = goToBehaviourDescriptor.Arrive(hero, enterLocation.Position, ArrivalRadius)
            .SelectMany(hasArrived => hasArrived ? Observable.Return(Unit.Default) : jumpToBehaviourDescriptor.MoveTo(hero, enterLocation.Position))
            .SelectMany(_ => turnToBehaviourDescriptor.Turn(hero, turnToPosition!.Position))
            .Subscribe(_ => Begin(hero));
    }

    private void Begin(IActor hero)
    {
        isInPosition = true;
        walkSimpleBehaviour.ActivateBehaviours(hero, false);
        hero.SwitchWalkingOff();
        stay!.Undo(hero.SwitchWalkingOn);
        stay.Mark(Traits.Waiting);
        director.AddNewCameraTarget(view);
        hero.GetActorComponent<IUltimateLookingController>()?.Stop();
        touchToEnterCollider?.Enabled = false;

        // A shot may have hit after the last visit.
        scoreboardController!.ResetScore();
        Show(isShooting: true);
        stateController!.SetActiveHero(hero);
        audioService.TriggerCustomEvent(shootingRangeMusicCustomEvent, Transform);
    }

    private void Aim(IShootableEntity entity, IShootableTarget target)
    {
        if (isLaunching || !isInPosition
            || activeHeroMapping?.launchProjectileBehaviourDescriptor.Run<IEmittingBehaviour>(stay!.Actor).Behaviour is not { } shot)
        {
            return;
        }

        isLaunching = true;
        IShootableTarget still = shootableTargetFactory.Create(target.Position);
        stay!.Actor.GetActorComponent<IUltimateLookingController>()?.SetPointOfInterestIndefinitely(still.Position);
        launch.Disposable = After.Frames().SelectMany(_ => shot.Activate()).Subscribe(
            moment =>
            {
                if (moment == launchExecutedBehaviourEmission)
                {
                    Fire(entity, target, still);
                }
                else if (moment == canInterruptBehaviourEmission)
                {
                    isLaunching = false;
                }
            },
            _ => isLaunching = false);
    }

    private void Fire(IShootableEntity entity, IShootableTarget target, IShootableTarget still)
    {
        IActor hero = stay!.Actor;
        var data = new ProjectileData(
            activeHeroMapping!.type!,
            activeHeroMapping.speed,
            RandomiserUtilities.WeightedResult(activeHeroMapping.projectiles)!.Item,
            hero.Place(activeHeroMapping.spawnAnchor),
            activeHeroMapping.projectileFiredSoundData);
        shootingRangeProjectileService!.SpawnProjectile(entity, shootingRangeProjectileService.HasEntityBeenRemoved(entity) ? still : target, data);
        if (randomVO.Count > 0 && Rng.Range(0, ShotsToAWord) == 0)
        {
            hero.GetActorComponent<ISoundComponent>()?.PlaySoundOnSelf(Rng.Pick(randomVO));
        }
    }

    private void StopShooting()
    {
        isActive = false;
        approach.Disposable = Disposable.Empty;
        audioService.TriggerCustomEvent(mainMusicCustomEvent, Transform);
        if (!isInPosition)
        {
            return;
        }

        launch.Disposable = Disposable.Empty;
        isLaunching = false;
        scoreboardController!.ResetScore();
        director.RemoveCameraTarget(view);
        Show(isShooting: false);
    }

    /// <summary>The hero has gone, whoever has it now. Who was taken along hasn't said goodbye, but gets the time for it.</summary>
    private void End()
    {
        Observable<Unit> goodbye = Observable.Return(Unit.Default);
        if (isActive)
        {
            StopShooting();
            goodbye = After.Seconds(SecondsOfGoodbye);
        }

        (stay, isInPosition) = (null, false);
        touchToEnterCollider?.Enabled = true;
        goodbye.Do(_ => Tell(exitedActivitySceneEvent)).SelectMany(static _ => After.Seconds(SecondsBeforeParty))
            .Subscribe(_ => Tell(celebrationSceneEvent)).AddTo(this);
    }

    private void Show(bool isShooting)
    {
        UiExitBtn?.SwitchSoftly(isShooting);
        UiScoreboard?.SwitchSoftly(isShooting);
        UiHomeBtn?.SetActive(!isShooting);
        stateController!.SetActive(isShooting);
    }

    private void Tell(SceneEvent? sceneEvent)
    {
        if (sceneEvent != null)
        {
            sceneEvents.OneShot(sceneEvent);
        }
    }

    private void TellWhetherFree(bool isShooting)
    {
        if (activityActiveSceneEvent == null)
        {
            return;
        }

        if (isShooting)
        {
            sceneEvents.EndEvent(activityActiveSceneEvent);
        }
        else
        {
            sceneEvents.StartEvent(activityActiveSceneEvent);
        }
    }
}
