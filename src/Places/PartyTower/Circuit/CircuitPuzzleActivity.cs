using Bravonauts.Cameras;
using Bravonauts.Celebrations;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// The hero of the circuit room. He jumps onto each new circuit, is startled when it breaks, helps when he is touched, and goes on to the
/// next one when there is light. He never leaves the room.
/// </summary>
public sealed class CircuitPuzzleActivity : BusyActivity, IInstaller
{
    private const string WinsKey = TowerMemory.CircuitPuzzleWins;

    [Required] public CircuitPuzzleController? circuitPuzzleController;
    [Required] public CircuitPuzzleBrickSwitcher? circuitPuzzleBrickSwitcher;
    [Required] public MonoActor? pintor;

    /// <summary>From where he comes to each circuit, and where he goes when it is whole.</summary>
    [Required] public Transform? startLocation;
    [Required] public Transform? jumpAwayLocation;

    /// <summary>A spark that ends by itself.</summary>
    [Required] public ParticleSystem? electricParticle;

    /// <summary>How high he jumps on the spot.</summary>
    public float jumpPower = 1;

    /// <summary>Seconds between two jumps that a finger asks for.</summary>
    public float jumpUpThrottle = 1.5f;
    [Required] public ConfettiOnSceneEventSpawner? confettiSpawner;
    [Required] public SceneEvent? circuitBrokenEvent;
    [Required] public SceneEvent? circuitFixedEvent;

    /// <summary>Fills the picture at both ends of the way, so that nobody sees that one of them is the other.</summary>
    [Required] public SceneObject? panningBrick;
    [Required] public Transform? panningBrickStartLocation;
    [Required] public Transform? panningBrickEndLocation;

    /// <summary>Glides past below the fingers while the picture moves.</summary>
    [Required] public SceneObject? wayOut;

    /// <summary>Carries the <see cref="ICameraTarget"/> that the room moves.</summary>
    [Required] public SceneObject? concertCameraTargetObject;
    [Required] public Transform? cameraStartLocation;
    [Required] public Transform? cameraPanLocation;
    [Required] public Transform? cameraResetLocation;

    /// <summary>In units a second.</summary>
    public float cameraPanSpeed = 1;

    /// <summary>Follows the view closely at the seam of the way, and softly where the picture sets out and comes to rest.</summary>
    [Required] public CameraDriver? cameraDriver;
    public string enterSceneSG = "";
    public string exitSceneSG = "";
    public string puzzleScrambleSG = "";
    public string puzzleCompleteSG = "";
    public List<string> celebrationSGs = [];
    public string mainMusic = "play_circuit_puzzle_music";
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public BehaviourDescriptor celebrationBehaviourDescriptor = Can.Cheer;
    public BehaviourDescriptor laughBehaviourDescriptor = Can.Laugh;
    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;
    public BehaviourDescriptor freakOutBehaviourDescriptor = Can.FreakOut;

    /// <summary>As a driver counts them.</summary>
    private const float DampingAtRest = 12;
    private const float DampingAtSeam = 0.01f;

    /// <summary>Above the start piece, so that he doesn't land in it.</summary>
    private static readonly Vector3 AboveStart = new(0, 0.2f, 0);

    private readonly Subject<Unit> start = new();
    private Vector3 jumpToLocation;

    [Inject]
    private readonly ICameraTargetDirector cameraTargetDirector = null!;

    [Inject(KeyValueStorageID.Playthru)]
    private readonly IKeyValueStorage keyValueStorage = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    /// <summary>On the way from one circuit to the next a touch must not bring him down, nor lead out of here.</summary>
    private bool IsTravelling
    {
        get;
        set
        {
            field = value;
            foreach (Collider door in wayOut!.GetAllInChildren<Collider>())
            {
                door.Enabled = !value;
            }
        }
    }

    private IActor Hero => pintor!;

    private CircuitPuzzleController Signals => circuitPuzzleController!;

    public void Install(Container container) => container.Bind(this);

    /// <summary>A new circuit begins here: he comes.</summary>
    public void SetStartingPosition(Vector3 position)
    {
        jumpToLocation = position;
        start.OnNext(Unit.Default);
    }

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        audioService.TriggerCustomEvent(mainMusic, Transform);
        if (Borrow(Hero) is not { } stay)
        {
            Log.Error("Failed to cast starting actor");
            return;
        }

        stay.Mark(Traits.Resident);

        cameraTargetDirector.AddNewCameraTarget(concertCameraTargetObject!.Get<ICameraTarget>()!);
        Hero.SwitchWalkingOff();
        Signals.SetupCompleteStream.SelectMany(_ => freakOutBehaviourDescriptor.Play(Hero))
            .Subscribe(_ => Signals.ActivateCircuitPuzzle()).AddTo(this);
        Signals.ActivateCircuitPuzzleStream.Select(_ => Laughs()).Switch().Subscribe().AddTo(this);
        Signals.IsPuzzleCompleted.Select(isCompleted => isCompleted ? Observable.Empty<Unit>() : TapJumps()).Switch()
            .Subscribe(_ => HelpAlong()).AddTo(this);
        start.SelectMany(_ => JumpIn()).Subscribe(_ => Break()).AddTo(this);
        Signals.PuzzleCompletedStream.Select(static (_, before) => before + 1).StartWith(0)
            .Subscribe(wins => keyValueStorage.Write(WinsKey, wins)).AddTo(this);
        Signals.PuzzleCompletedStream.SelectMany(_ => Celebrate()).Subscribe(_ => GoOn()).AddTo(this);
        Signals.PromptStream.SelectMany(_ =>
            waveBehaviourDescriptor.Play(Hero).Until(Signals.PuzzleCompletedStream.Merge(Signals.FlowUpdatedStream))).Subscribe()
            .AddTo(this);
    }

    private Observable<Unit> Laughs() => Signals.FlowUpdatedStream
        .Select(_ => laughBehaviourDescriptor.Play(Hero))
        .Switch()
        .Until(Signals.IsPuzzleCompleted.Where(static isCompleted => isCompleted));

    private Observable<Unit> TapJumps() => Hero.GetActorComponent<ITouchInputComponent>()!.OnPointerClick
        .Where(_ => !IsTravelling)
        .ThrottleFirst(jumpUpThrottle)
        .Select(_ => JumpUp())
        .Switch();

    private void HelpAlong()
    {
        electricParticle!.Spawn(jumpToLocation, Quaternion.Identity);
        Signals.RotateNextInFlow();
    }

    private Observable<Unit> JumpIn()
    {
        IsTravelling = true;
        Hero.GetActorComponent<IAnchoringComponent>()!.SetPosition(startLocation!.Position, "default");
        audioService.PlaySoundGroup(enterSceneSG, Transform.Position);
        Observable<Unit> pan = MoveCamera(cameraStartLocation!, DampingAtSeam, DampingAtRest);
        return Join.AllEnded([pan, jumpToBehaviourDescriptor.MoveTo(Hero, jumpToLocation + AboveStart)]).SelectMany(_ =>
        {
            electricParticle!.Spawn(jumpToLocation, Quaternion.Identity);
            return turnToBehaviourDescriptor.Turn(Hero, mainCamera.Transform.Position);
        });
    }

    private void Break()
    {
        IsTravelling = false;
        panningBrick!.Transform.Position = panningBrickStartLocation!.Position;
        audioService.PlaySoundGroup(puzzleScrambleSG, Transform.Position);
        sceneEventsController.StartEvent(circuitBrokenEvent!);
        Signals.MessUpPuzzle();
    }

    private Observable<Unit> Celebrate()
    {
        audioService.PlaySoundGroup(puzzleCompleteSG, Transform.Position);
        celebrationSGs.ForEach(cheers => audioService.PlaySoundGroup(cheers, Transform.Position));
        confettiSpawner!.TriggerConfetti();
        sceneEventsController.StartEvent(circuitFixedEvent!);
        return JumpUp().SelectMany(_ => celebrationBehaviourDescriptor.Play(Hero)).SelectMany(_ => JumpAway());
    }

    private Observable<Unit> JumpAway()
    {
        IsTravelling = true;
        audioService.PlaySoundGroup(exitSceneSG, Transform.Position);
        Observable<Unit> pan = MoveCamera(cameraPanLocation!, DampingAtRest, DampingAtSeam);
        return Join.AllEnded([pan, jumpToBehaviourDescriptor.MoveTo(Hero, jumpAwayLocation!.Position)]);
    }

    /// <summary>Back to the other end of the way at once, where it looks just the same.</summary>
    private void GoOn()
    {
        Vector3 back = cameraResetLocation!.Position - concertCameraTargetObject!.Transform.Position;
        concertCameraTargetObject.Transform.Position += back;

        // The camera hears of it in the next frame, and the child is not to see the difference.
        After.Frames().Subscribe(_ =>
        {
            cameraDriver!.TeleportBy(back);
            panningBrick!.Transform.Position = panningBrickEndLocation!.Position;
        }).AddTo(this);
        Signals.LoadNextPuzzle();
        circuitPuzzleBrickSwitcher!.SetRandomColor();
    }

    private Observable<Unit> MoveCamera(Transform to, float firstDamping, float lastDamping)
    {
        Tween pan = concertCameraTargetObject!.Transform.MoveTo(to.Position, cameraPanSpeed).SpeedBased().Ease(Ease.Linear);
        return pan.OnStep(() => cameraDriver!.SetPositionDamping(float.Lerp(firstDamping, lastDamping, pan.ElapsedShare)))
            .ToObservable(emitOnKill: true).AsUnitObservable();
    }

    private Observable<Unit> JumpUp() => jumpToBehaviourDescriptor.Run<ITargetedEphemeralBehaviour<(Vector3, bool, float), bool>>(Hero).Behaviour is { } jump
        ? jump.Activate((Hero.Place("default"), true, jumpPower)).Take(1).WhenEnded()
        : Observable.Return(Unit.Default);
}

/// <summary>Stands on each start piece and calls the hero there.</summary>
public sealed class CircuitPuzzleStartLocation : Component
{
    [Inject]
    private readonly CircuitPuzzleActivity circuitPuzzleActivity = null!;

    protected override void OnStart() => circuitPuzzleActivity.SetStartingPosition(Transform.Position);
}
