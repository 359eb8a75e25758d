/*
 * Runs a timed chase in which the riders fight a villain on a van. StartBossBattle spawns both and
 * lets the van drive in; when that tween completes, Begin raises isBossBattleActive and starts the
 * van's sway, the spawning of obstacles and the time limit. StopBossBattle lowers the flag, which
 * ends the spawning and the limit through WhenOver, and sets off delayed steps: the cry of defeat,
 * the riders' wheelies, the flight and the main music. The stays of van and villain are kept in
 * fields because those late steps still need them.
 */
using Bravonauts.Cameras;
using Bravonauts.Effects;
using Bravonauts.Sounds;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// The villain's van overtakes the riders, and he throws things onto the road. The child taps them, or him, and a hero slings one back.
/// After some hits, or when he has nothing more to throw, he drives off.
/// </summary>
public sealed partial class PoabDrivingBossBattleActivity : Activity, IStory
{
    /// <summary>
    /// Measured like bossVanPosition: -0.5 is half a picture's width beyond the left edge, and
    /// OffRight is 0.45 beyond the right one.
    /// </summary>
    private const float OffLeft = -0.5f;
    private const float OffRight = 1.45f;
    private const float SecondsUntilTaunt = 1;
    private const float SecondsUntilWheelies = 1;
    private const float SecondsUntilDefeatCry = 0.5f;
    private const float SecondsUntilGone = 1;

    /// <summary>The tune of his defeat is over then.</summary>
    private const float SecondsUntilMusic = 4;
    /// <summary>
    /// Units per second and not a duration, because the tween in DriveOff is speed based.
    /// </summary>
    private const float SpeedOfFlight = 5;

    /// <summary>Towards the riders, and a little to the child.</summary>
    private static readonly Quaternion Backwards = Rotations.FromEuler(0, 225, 0);

    [Required] public MonoActor? bossActor;

    /// <summary>The villain stands on its first seat.</summary>
    [Required] public MonoActor? bossVehicleActor;
    /// <summary>
    /// Counted from Begin, not from StartBossBattle: with an intro of 3 seconds, the battle ends 48
    /// seconds after the start at the latest.
    /// </summary>
    public float bossBattleDuration = 45;
    public float bossIntroDuration = 3;

    /// <summary>Where the van is in the picture: 0 is its left edge, 1 its right one.</summary>
    public float bossVanPosition = 0.95f;

    /// <summary>It comes at the first depth, and goes to the second one and back.</summary>
    public Vector2 depths = new(8.5f, 3);
    /// <summary>
    /// For one way only. The tween in Begin runs to and fro, so 3 means 6 seconds until the van is
    /// back at its first depth.
    /// </summary>
    public float bossVanUpAndDownDuration = 3;
    public int numberOfHitsToComplete = 5;

    public BehaviourDescriptor driveBehaviourDescriptor = RoadAbilities.Drive;
    public BehaviourDescriptor wheelieBehaviourDescriptor = RoadAbilities.Wheelie;
    public BehaviourDescriptor celebrateBehaviourDescriptor = Can.Cheer;
    public BehaviourDescriptor tauntBehaviourDescriptor = Can.Taunt;
    public BehaviourDescriptor threatenBehaviourDescriptor = Can.Threaten;
    public SoundId? vanMovingSound = RoadAbilities.Engine;
    public SoundId? loseBattleSoundId = SoundIds.Defeat;
    public SoundId? startBattleSoundId = SoundIds.BattleCry;
    public string krakollAppearsCustomEvent = "play_poab_krakoll_appears";
    public string bossBattleCustomEvent = "play_poab_road_battle";
    public string krakollDefeatedCustomEvent = "play_poab_krakoll_defeated_road";
    public string mainMusicCustomEvent = "play_poab_main_loop";
    public string confettiCelebrationSoundGroup = "sfx_Zbv_confetti_celebration";
    public string wildCheersSoundGroup = "sfx_Zbv_crowd_wild_cheers";

    /// <summary>Lasts as long as the battle, from the van's start.</summary>
    public SceneEvent? bossBattleSceneEvent = RoadEvents.Chase;

    /// <summary>Carries the <see cref="ICameraTarget"/> for it.</summary>
    [Required] public SceneObject? cameraTargetObject;

    private readonly ObservableValue<bool> isBossBattleActive = new(false);
    private Stay? van;
    private Stay? villain;
    /// <summary>
    /// The sway of the van. It loops forever, so it has to be kept here for StopBossBattle to kill.
    /// </summary>
    private Tween? roll;
    private int hits;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly IDrivingManager driving = null!;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    [Inject]
    private readonly ICameraTargetDirector director = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>From the van's arrival until it is over.</summary>
    public ReadOnlyObservableValue<bool> IsBossBattleActive => isBossBattleActive;

    private Observable<Unit> WhenOver => isBossBattleActive.Where(static isActive => !isActive).AsUnitObservable();

    /// <summary>
    /// Null before and after the battle, so that a count left over from the last one is not
    /// reported as progress.
    /// </summary>
    object? IStory.Progress => isBossBattleActive.Value ? hits : null;

    IEnumerable<object?>? IStory.Toys => null;

    public void StartBossBattle()
    {
        director.AddNewCameraTarget(cameraTargetObject!.Get<ICameraTarget>()!);
        sceneEvents.StartEvent(bossBattleSceneEvent!);
        // The van comes first, since Mount needs its peg. The villain is stored before Mount runs,
        // since Say looks for him in the field.
        van = TakeIn(bossVehicleActor!.Spawn(Transform));
        DriveIn(van);
        villain = TakeIn(bossActor!.Spawn(Transform));
        Mount(villain, van);
    }

    public void StopBossBattle()
    {
        // Does nothing while the van is still driving in, or on a second call, for the flag is
        // raised in Begin and lowered below.
        if (!isBossBattleActive.Value)
        {
            return;
        }

        // These timers hang on the activity and not on WhenOver, because they must outlast the
        // battle. The cry comes after 0.5 seconds, wheelies and flight after 1, the music after 4.
        After.Seconds(SecondsUntilWheelies).Subscribe(_ => Celebrate()).AddTo(this);
        After.Seconds(SecondsUntilDefeatCry).Subscribe(_ => Say(loseBattleSoundId)).AddTo(this);
        audioService.TriggerCustomEvent(krakollDefeatedCustomEvent, Transform);
        After.Seconds(SecondsUntilMusic).Subscribe(_ => audioService.TriggerCustomEvent(mainMusicCustomEvent, Transform)).AddTo(this);
        sceneEvents.EndEvent(bossBattleSceneEvent!);
        isBossBattleActive.Value = false;
        // Otherwise the endless sway would go on pulling at the van while DriveOff moves it out of
        // the picture.
        roll?.Kill();
        director.RemoveCameraTarget(cameraTargetObject!.Get<ICameraTarget>()!);
        After.Seconds(SecondsUntilGone).Subscribe(_ => DriveOff()).AddTo(this);
    }

    protected override void OnWake()
    {
        persistentBehavioursHelper = RoadAbilities.GoesOn();
        splatters = splatterCanvas.OrNull()?.Get<IConfigurableSplatterCanvas>();
    }

    /// <summary>What he has thrown, to what happens to whoever drives into it.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => IsObstacle(asker);

    /// <summary>
    /// The cast demands that the actor is a component; one that is not would throw here.
    /// </summary>
    private static Transform TransformOf(Stay stay) => ((Component)stay.Actor).Transform;

    private Vector3 At(float x, float depth) => CameraEdgePositions.RelativePositionWithFixedY(mainCamera, x, depth, 0);

    private void DriveIn(Stay coming)
    {
        IActor actor = coming.Actor;
        Transform body = TransformOf(coming);
        actor.SwitchWalkingOff(isInWay: true);
        actor.GetActorComponent<ISoundComponent>()?.PlaySound(vanMovingSound!, null);
        audioService.TriggerCustomEvent(krakollAppearsCustomEvent, Transform);
        PersistentBehaviours.SetUnderWay(this, actor, driving, driveBehaviourDescriptor);
        // The van is put at its start before the tween is made, so that it sets out from beyond
        // the left edge.
        body.SetPositionAndRotation(At(OffLeft, depths.X), Rotations.FromEuler(0, 90, 0));
        body.MoveTo(At(bossVanPosition, depths.X), bossIntroDuration).Ease(Ease.OutQuad).OnComplete(() => Begin(body));
    }

    private void Mount(Stay boss, Stay vehicle)
    {
        Say(startBattleSoundId);
        TransformOf(vehicle).SceneObject.GetInChildren<MonoSnapPeg>()!.PegActor(boss.Actor, "base", true);
        // Turned after he is pegged, so that this is the turn that stays.
        TransformOf(boss).Rotation = Backwards;
        // The threat waits until the taunt reports back. The chain is bound to his stay, not to
        // the activity, and so stops when he is gone.
        After.Seconds(SecondsUntilTaunt)
            .SelectMany(_ => tauntBehaviourDescriptor.Play(boss.Actor))
            .SelectMany(_ => threatenBehaviourDescriptor.Play(boss.Actor))
            .Subscribe().AddTo(boss);
    }

    private void Begin(Transform body)
    {
        (hits, isBossReacting) = (0, false);
        // Raised before the spawner and the time limit are made, since both run only until it is
        // false.
        isBossBattleActive.Value = true;
        SlingOnBossTap();
        audioService.TriggerCustomEvent(bossBattleCustomEvent, Transform);
        // Sets out from the first depth, where DriveIn left the van, so with the defaults it sways
        // between 8.5 and 3.
        roll = body.MoveTo(At(bossVanPosition, depths.Y), bossVanUpAndDownDuration).Ease(Ease.InOutSine).LoopForever(TweenLoop.Yoyo);
        Every.Seconds(obstacleSpawnInterval).Until(WhenOver).Subscribe(_ => InstantiateObstacle()).AddTo(this);
        After.Seconds(bossBattleDuration).Until(WhenOver).Subscribe(_ => StopBossBattle()).AddTo(this);
    }

    private void Celebrate()
    {
        // Leaves out a vehicle whose driver is not on its peg at this moment.
        foreach (DriverVehicleMap map in driving.DriverVehicleMaps.Where(static map => map.Peg.PeggedActors.Value == map.Driver))
        {
            wheelieBehaviourDescriptor.Play(map.Vehicle).Subscribe().AddTo(this);
            celebrateBehaviourDescriptor.Play(map.Driver).Subscribe().AddTo(this);
        }
    }

    private void DriveOff()
    {
        audioService.PlaySoundGroup(confettiCelebrationSoundGroup, Vector3.Zero);
        audioService.PlaySoundGroup(wildCheersSoundGroup, Vector3.Zero);
        if (van is not { } leaving || villain is not { } boss)
        {
            return;
        }

        Transform body = TransformOf(leaving);
        // Goes on at the van's present depth, as the sway may have been cut off anywhere between
        // the two.
        body.MoveTo(At(OffRight, body.Position.Z), SpeedOfFlight).SpeedBased().Ease(Ease.InQuad).OnComplete(() =>
        {
            leaving.Actor.GetActorComponent<ISoundComponent>()?.Stop();

            // First who rides on it.
            boss.Actor.DestroyIt();
            leaving.Actor.DestroyIt();
        });
    }

    private void Say(SoundId? line)
    {
        // A line can come late, like the cry half a second after the end. If his stay is over by
        // then, nothing is played.
        if (villain is { IsOver: false } boss)
        {
            boss.Actor.GetActorComponent<ISoundComponent>()?.PlaySound(line!, null);
        }
    }
}
