using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Something that would like to be touched, and says so from time to time as long as the child can see it.</summary>
public sealed class VisibleToCameraWobblePrompt : Component
{
    private const float SecondsBetweenLooks = 2;

    /// <summary>It counts as seen when this is.</summary>
    [Required] public Transform? objOnScreenPoint;

    /// <summary>Seconds on the screen before the first time.</summary>
    public float wobbleIntervalDelay = 5;

    /// <summary>Seconds from one time to the next.</summary>
    public float wobbleInterval = 12;
    public DesignerEvent onInvitationToPlayStart = new();
    public SceneEvent? startSceneEvent;

    /// <summary>What lasts ends it, too.</summary>
    public bool isOneShotSceneEvent = true;

    /// <summary>Without an event, so many seconds after it starts.</summary>
    public bool autoStart;
    public float initialDelay;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart()
    {
        Observable<Unit> ends = isOneShotSceneEvent ? Observable.Never<Unit>() : sceneEventsController.WhenEnded(startSceneEvent);
        Starts().Select(_ => Prompts().Until(ends)).Switch().Subscribe(_ => onInvitationToPlayStart.Raise()).AddTo(this);
    }

    private Observable<Unit> Starts() => (autoStart, isOneShotSceneEvent) switch
    {
        (true, _) => After.Seconds(initialDelay),
        (_, true) => sceneEventsController.When(startSceneEvent),
        _ => sceneEventsController.WhenStarted(startSceneEvent),
    };

    private Observable<Unit> Prompts() => Every.Seconds(SecondsBetweenLooks)
        .Select(_ => mainCamera.Sees(objOnScreenPoint!.Position))
        .DistinctUntilChanged()
        .While(() => Every.Seconds(wobbleInterval, wobbleIntervalDelay));
}
