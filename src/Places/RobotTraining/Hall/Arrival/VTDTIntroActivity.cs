using Bravonauts.Cameras;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>One flight of the camera.</summary>
[Authored]
public sealed class CameraPathDurationMapping
{
    public Transform? initialPosition;
    public List<Transform> pathTransforms = [];

    /// <summary>In seconds.</summary>
    public float panDuration;

    public Vector3 InitialPosition => initialPosition!.Position;

    public Vector3[] PathPositions => [.. pathTransforms.Select(static point => point.Position)];
}

/// <summary>How a hero takes part in the opening.</summary>
[Authored]
public sealed class ActorIntroActivityMapper
{
    public MonoActor? actor;
    public Transform? startPosition;
    public BehaviourDescriptor specialBehaviour = Can.ShowOff;
}

/// <summary>The opening for those who come from the menu: the camera flies through the hall, and then every hero shows what it is best at.</summary>
public sealed class VTDTIntroActivity : BusyActivity
{
    private const float QuickDamping = 0.01f;
    private const float SoftDamping = 30;

    /// <summary>A hero who never comes to an end doesn't keep the child from playing.</summary>
    private const float LongestShow = 6;

    [Required] public SmoothCameraDriver? smoothCameraDriver;

    /// <summary>Carries the <see cref="ICameraTarget"/> that the opening moves.</summary>
    [Required] public Transform? introCameraTarget;

    /// <summary>Carries the view for afterwards, if it isn't the usual one of the place.</summary>
    public Transform? mainGameCameraTarget;
    [Required] public List<CameraPathDurationMapping> cameraPathDurationMappings = [];
    [Required] public SceneEvent? onPreviousSceneMainMenuSceneEvent;

    /// <summary>Keeps fingers from the place as long as it is on.</summary>
    [Required] public SceneObject? blocker;
    public string introMusicCustomEvent = "";
    public string introSFXCustomEvent = "";
    public string mainMusicCustomEvent = "Play Main Music Loop";

    /// <summary>The child's hero afterwards.</summary>
    [Required] public MonoActor? initialActor;
    [Required] public List<ActorIntroActivityMapper> introActivityMappers = [];

    /// <summary>Those who had time.</summary>
    private readonly List<Stay> performers = [];
    private ICameraTarget view = null!;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    [Inject]
    private readonly ICameraTargetDirector director = null!;

    [Inject]
    private readonly ICameraDriver cameraDriver = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        view = introCameraTarget!.SceneObject.Get<ICameraTarget>()!;
        sceneEvents.When(onPreviousSceneMainMenuSceneEvent).Take(1).Subscribe(_ => Begin()).AddTo(this);
    }

    private void Begin()
    {
        blocker!.SetActive(true);
        smoothCameraDriver!.SetPositionDamping(QuickDamping);
        director.AddNewCameraTarget(view);
        foreach (ActorIntroActivityMapper part in introActivityMappers)
        {
            if (Borrow(part.actor!) is { } stay)
            {
                performers.Add(stay);
                part.actor!.GetActorComponent<IAnchoringComponent>()!.SetPosition(part.startPosition!.Position, "base");
            }
        }

        Trigger(introMusicCustomEvent);
        Trigger(introSFXCustomEvent);
        Observable.Concat(cameraPathDurationMappings.Select(Fly)).WhenEnded().Subscribe(_ => Perform()).AddTo(this);
    }

    private Observable<Tween> Fly(CameraPathDurationMapping flight) => Cold.Defer(() =>
    {
        introCameraTarget!.Position = flight.InitialPosition;
        cameraDriver.TeleportTo(flight.InitialPosition);
        return introCameraTarget.MoveAlong(flight.PathPositions, flight.panDuration, PathType.CatmullRom).Ease(Ease.Linear)
            .ToObservable(emitOnKill: true).Take(1);
    });

    /// <summary>All at once, also who is busy elsewhere. Each is free when it has done its turn; with the child's hero the child can play.</summary>
    private void Perform()
    {
        foreach (ActorIntroActivityMapper part in introActivityMappers)
        {
            part.specialBehaviour.Play(part.actor!).Timeout(LongestShow, Unit.Default).Take(1).WhenEnded()
                .Subscribe(_ => EndTurn(part.actor!)).AddTo(this);
        }

        // A hero without a turn doesn't keep the child waiting.
        if (!introActivityMappers.Exists(part => part.actor == initialActor))
        {
            GiveWay();
        }
    }

    private void EndTurn(MonoActor hero)
    {
        performers.Find(stay => stay.Actor == (IActor)hero)?.Free();
        Trigger(mainMusicCustomEvent);
        if (hero == initialActor)
        {
            GiveWay();
        }
    }

    private void GiveWay()
    {
        blocker!.SetActive(false);
        activityTracker.SignalAsActive(initialActor!);
        director.RemoveCameraTarget(view);
        if (mainGameCameraTarget?.SceneObject.Get<ICameraTarget>() is { } next)
        {
            director.AddNewCameraTarget(next);
        }

        smoothCameraDriver!.SetPositionDamping(SoftDamping);
    }

    private void Trigger(string customEvent)
    {
        if (customEvent.Length > 0)
        {
            audioService.TriggerCustomEvent(customEvent, Transform);
        }
    }
}
