using System.Collections;
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>
/// A wall with a hole in it rushes at Zuvia, and the child taps her into the pose that fits. Behind each wall the next platform rises.
/// After the last one she leaps to an animal that has watched her, and there is a feast; then it begins again with one more pose.
/// Nobody can lose: a wall that caught her just comes again.
/// <para>
/// Zuvia has two bodies that change places in a puff of smoke: one that walks and waves, and one that poses.
/// The one that isn't needed waits where nobody sees it.
/// </para>
/// </summary>
public sealed partial class HoleInTheWallActivity : BusyActivity, IStory
{
    private const int PosesInAGame = 6;
    private const int LastPlatforms = 3;
    public const float BetweenPlatforms = 5;
    private const float Rise = 5;

    private static readonly Vector3 SmokePlace = new(0, 1.3f, -0.5f);

    // Who plays, and what the child touches.
    [Required] public SceneObject? hero;
    [Required] public SceneObject? bendyHero;

    /// <summary>One of them watches each round.</summary>
    [Required] public List<SceneObject> animals = [];
    [Required] public SceneObject? initialTouchInputComponent;
    [Required] public SceneObject? switchToPoseActorTouchComponent;
    [Required] public SceneObject? poseTouchComponenet;

    /// <summary>Calls <see cref="CommitButton"/>.</summary>
    [Required] public SceneObject? commitButton;

    /// <summary>At least six.</summary>
    [Required] public List<ShapeMatcher> shapeMatchers = [];

    /// <summary>At least 2.</summary>
    public int startingNumberOfPoses = 3;

    /// <summary>The posing body's.</summary>
    [Required] public Animator? anim;
    [Required] public ParticleSystem? transitionSmokePE;
    public float bounceOffset = 0.3f;
    public float bounceSpeed = 4;

    /// <summary>The one to start from, one for each pose, and three for the leap at the end.</summary>
    [Required] public List<Platform> platforms = [];

    /// <summary>The start has another look once the first round is over.</summary>
    [Required] public SceneObject? bigStartingPlatform;
    [Required] public SceneObject? roundStartingPlatform;
    [Required] public SceneObject? finalPlatform;
    [Required] public Transform? finalJumpToLocation;

    // Each carries an ICameraTarget.
    [Required] public SceneObject? finalCameraTarget;
    [Required] public SceneObject? resetCamera;
    [Required] public Transform? animalLocation;

    /// <summary>Its hops on the way to Zuvia's arms: at least three.</summary>
    [Required] public List<Transform> animalJumpAroundLocations = [];

    /// <summary>Out of sight.</summary>
    [Required] public Transform? switchLocation;

    [Required] public Transform? theWall;
    [Required] public SceneObject? wallShape;
    [Required] public SpriteRenderer? currentWallSprite;
    [Required] public ParticleSystem? wallExplosion;
    [Required] public AudioSource? wallMusicLoop;
    public float defaultWallSpeed = 4;

    // One of the three is shown.
    [Required] public SceneObject? defaultView;
    [Required] public SceneObject? successView;
    [Required] public SceneObject? failureView;

    /// <summary>Follows Zuvia along the rail.</summary>
    [Required] public SceneObject? zuvSpotlight;
    [Required] public SpriteRenderer? animalSpotlight;
    public Color defaultSpotlightColor = Color.White;

    /// <summary>At least four.</summary>
    public List<Color> rainbowList = [Bright.Pink, Bright.Sun, Bright.Sky, Bright.Lime, Bright.Tangerine];

    /// <summary>Covers the whole picture.</summary>
    [Required] public SpriteRenderer? fade;
    [Required] public List<ParticleSystem> confetti = [];

    /// <summary>Those that would be in the way of the last platforms are out.</summary>
    [Required] public List<RailLight> railLights = [];
    [Required] public HoleInTheWallCounter? counter;

    /// <summary>How an animal floats away: seconds, height, and when it notices.</summary>
    public FloatRange floatDurationRange = (1, 3);
    public float height = 7;
    public Ease floatEasing = Ease.InCirc;
    public FloatRange reactionDelayRange = (0.3f, 0.5f);

    public string introSoundsSG = "sfx_Zbv_va_intro_heroes_emerge";
    public string wallSpeed1SG = "sfx_wall_rolls_loop";
    public string wallSpeed3SG = "sfx_wall_rushes_loop";
    public string changePoseSG = "sfx_poof";
    public string wallPassSuccessSG = "sfx_success";
    public string wallPassCelebrateSG = "sfx_Zbv_crowd_small_cheers";
    public string wallPassFailSG = "sfx_splat";
    public string wallPassDissapointmentSG = "vo_Zbv_crowd_ahh_soft_1";
    public string crowdCheeringSG = "sfx_Zbv_crowd_wild_cheers";
    public string confettiCelebrationSG = "sfx_Zbv_confetti_celebration";
    public string wallFallSG = "sfx_land_heavy";
    public string platformAppearsSG = "sfx_whoosh";

    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;
    public BehaviourDescriptor celebrateBehaviourDescriptor = Can.Cheer;
    public BehaviourDescriptor failureBehaviourDescriptor = Can.NegativeReaction;
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public BehaviourDescriptor holdBehaviourDescriptor = Can.HoldRight;

    [Inject("main")]
    private readonly Camera sceneCamera = null!;

    [Inject]
    private readonly ICameraTargetDirector cameraTargetDirector = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private readonly ObservableValue<int> currentPose = new();
    private readonly ObservableValue<Phase> phase = new();

    private IActor heroActor = null!;
    private IActor bendyActor = null!;
    private IActor currentAnimalActor = null!;
    private List<ShapeMatcher> currentListOfShapes = [];
    private int currentMaxPoses;
    private int nextPlatformInSequence;
    private bool isWatching;
    private ICameraTarget? currentCameraTarget;
    private Routine? invitation;

    public enum Phase
    {
        WaitingForRound,
        Posing,
        Passing,
        Climbing,
        Failing,
        WallResetting,
        WaitingForWall,
        Finale,
        RoundResetting,
    }

    public ReadOnlyObservableValue<Phase> Now => phase;

    /// <summary>How many poses there are in this round. There is one wall more.</summary>
    public int PosesInRound => currentMaxPoses;

    /// <summary>The number of the pose that Zuvia strikes.</summary>
    public ReadOnlyObservableValue<int> Pose => currentPose;

    /// <summary>The number of the pose that fits through the wall.</summary>
    public int WantedPose { get; private set; }

    /// <summary>The number of the platform on which Zuvia stands.</summary>
    public int Place => nextPlatformInSequence;

    /// <summary>The animal of this round, until it comes to the feast.</summary>
    public IActor? Watcher => isWatching ? currentAnimalActor : null;

    private Platform Here => platforms[nextPlatformInSequence];

    private Vector3 Start => platforms[0].JumpToLocation.Position;

    object? IStory.Progress => (nextPlatformInSequence, currentPose.Value);

    IEnumerable<object?>? IStory.Toys => [initialTouchInputComponent, switchToPoseActorTouchComponent, poseTouchComponenet, commitButton];

    protected override void OnStart()
    {
        commitButton!.SetActive(false);
        audioService.PlaySoundGroup(introSoundsSG, Transform.Position);
        foreach (SceneObject animal in animals)
        {
            Put(TakeInStill(animal), switchLocation!.Position);
        }

        currentAnimalActor = Rng.Pick(animals).Get<IActor>()!;
        ChoosePoses();
        PrepareRound();
        wallShape!.SetActive(false);
        heroActor = TakeInStill(hero!);
        bendyActor = TakeInStill(bendyHero!);
        InitialSetup(25);
        Put(heroActor, Start);
        Put(bendyActor, switchLocation!.Position);
        Listen();
        Invite();
    }

    private void Listen()
    {
        currentPose.Where(pose => pose < currentMaxPoses).Subscribe(pose => anim!.Play(currentListOfShapes[pose].AnimPose)).AddTo(this);
        Clicks(initialTouchInputComponent!).Where(_ => phase.Value == Phase.WaitingForRound).Subscribe(_ => BeginRound()).AddTo(this);
        Clicks(switchToPoseActorTouchComponent!).Where(_ => phase.Value == Phase.WaitingForWall).Subscribe(_ => BeginWall()).AddTo(this);
        Clicks(poseTouchComponenet!).Where(_ => phase.Value == Phase.Posing).ThrottleFirst(0.2f).Subscribe(_ => ChangePose()).AddTo(this);

        static Observable<PointerData> Clicks(SceneObject thing) => thing.Get<ITouchInputComponent>()!.OnPointerClick;
    }

    private IActor TakeInStill(SceneObject who)
    {
        IActor actor = who.Get<IActor>()!;
        TakeIn(actor).Mark(Traits.Resident);
        actor.SwitchWalkingOff();
        return actor;
    }

    private void ChoosePoses()
    {
        List<ShapeMatcher> all = [.. shapeMatchers];
        Rng.Shuffle(all);
        currentListOfShapes = all[..PosesInAGame];
        startingNumberOfPoses = Math.Min(startingNumberOfPoses, PosesInAGame);
        currentMaxPoses = startingNumberOfPoses;
    }

    private void PrepareRound()
    {
        nextPlatformInSequence = 0;
        counter!.NewGroup(currentMaxPoses + 1);
        CutHoles(currentListOfShapes[..currentMaxPoses]);
    }

    /// <summary>While the child looks around.</summary>
    private static void CutHoles(List<ShapeMatcher> shapes) => Task.Run(() => shapes.ForEach(static shape => _ = shape.HologramSprite));

    /// <summary>Puts the end of the rail, the wall and the animal to their places.</summary>
    private void InitialSetup(float distance)
    {
        float length = distance + BetweenPlatforms * currentMaxPoses;
        finalPlatform!.Transform.Position = Start + new Vector3(0, 0.1f, length);
        theWall!.Position = WallSpawnPoint = Start + new Vector3(0, -0.25f, length - 10);
        Put(currentAnimalActor, animalLocation!.Position);
        isWatching = true;
    }

    /// <summary>Zuvia waves now and then, until the child begins.</summary>
    private void Invite()
    {
        invitation?.Stop();
        invitation = StartRoutine(WaveAtCamera());
    }

    private IEnumerator WaveAtCamera()
    {
        float interval = Rng.Range(8f, 12f);
        while (true)
        {
            yield return Wait.Seconds(interval);
            StartRoutine(Perform(waveBehaviourDescriptor, heroActor));
        }
    }

    /// <summary>At once, and without a swing.</summary>
    private static void Put(IActor actor, Vector3 place)
    {
        actor.GetActorComponent<IAnchoringComponent>()!.SetPosition(place, "default");
        (actor as Component)?.Get<SoftBody>()?.BeginAnew();
    }

    private static Vector3 PlaceOf(IActor actor, string anchor = "default") => actor.GetActorComponent<IAnchoringComponent>()!.GetPosition(anchor);

    private void PlayAt(string soundGroup, IActor actor) => audioService.PlaySoundGroup(soundGroup, PlaceOf(actor));

    private IEnumerator JumpTo(IActor actor, Vector3 place)
    {
        actor.SwitchWalkingOff();
        yield return Wait.ForEnd(jumpToBehaviourDescriptor.MoveTo(actor, place));
    }

    private IEnumerator TurnToCamera(IActor actor)
    {
        yield return Wait.ForEnd(turnToBehaviourDescriptor.Turn(actor, sceneCamera.Transform.Position));
    }

    private static IEnumerator Perform(BehaviourDescriptor deed, IActor actor)
    {
        yield return Wait.ForEnd(deed.Play(actor));
    }

    /// <summary>All at the same time; over when the last one is.</summary>
    private IEnumerator Together(params IEnumerator[] deeds)
    {
        foreach (Routine deed in deeds.Select(StartRoutine).ToArray())
        {
            yield return deed;
        }
    }

    private void CameraControl(SceneObject view)
    {
        if (currentCameraTarget != null)
        {
            cameraTargetDirector.RemoveCameraTarget(currentCameraTarget);
        }

        currentCameraTarget = view.Get<ICameraTarget>()!;
        cameraTargetDirector.AddNewCameraTarget(currentCameraTarget);
    }

    private void TransitionSmoke(Platform platform)
    {
        transitionSmokePE!.Transform.Position = platform.PlatformObj.Position + SmokePlace;
        transitionSmokePE.Play();
    }

    private void SwitchToBendyActor(Platform platform)
    {
        TransitionSmoke(platform);
        Put(bendyActor, platform.JumpToLocation.Position);
        Put(heroActor, switchLocation!.Position);
        poseTouchComponenet!.SetActive(true);
    }

    private void SwitchToNormalActor(Platform platform)
    {
        TransitionSmoke(platform);
        Put(heroActor, platform.JumpToLocation.Position);
        Put(bendyActor, switchLocation!.Position);
        poseTouchComponenet!.SetActive(false);
    }

    private void ShowOnly(SceneObject view)
    {
        defaultView!.SetActive(view == defaultView);
        successView!.SetActive(view == successView);
        failureView!.SetActive(view == failureView);
    }
}
