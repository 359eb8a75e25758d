using Bravonauts.Cameras;
using Bravonauts.Shooting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.SpaceStation;

public enum ActorRole
{
    Gunner = 0,
    Scavenger = 1,
}

/// <summary>A place at the console, and whose it is.</summary>
[Authored]
public sealed class TraitPositionMapping
{
    public Trait? trait;
    public Transform? jumpToPosition;

    /// <summary>Where its hero looks while it plays.</summary>
    public Transform? turnToPosition;

    /// <summary>At the foot of the console: from here it jumps up, and back to here.</summary>
    public Transform? exitPosition;
    public ActorRole actorRole;
}

/// <summary>
/// The game at the console. A tap calls its heroes, one for each place; when all are there, space opens. It has no end and
/// nobody loses: it goes on until the child leaves.
/// </summary>
public sealed class AsteroidActivity : BusyActivity, ITraitQueryable
{
    private const float ArrivalRadius = 0.1f;
    private const int Rockets = 10;

    [Required] public AsteroidStateController? asteroidStateController;
    [Required] public MultiAspectRatioCameraTarget? multiAspectRatioCameraTarget;

    /// <summary>Carries the <see cref="ICameraTarget"/> for the time in which heroes climb down.</summary>
    [Required] public SceneObject? exitCameraTargetObj;
    [Required] public ScoreboardController? scoreboardController;
    public Trait? tapOnConsole = Traits.TapsOnConsole;
    public Trait? activityTrait;
    [Required] public List<TraitPositionMapping> traitPositionMappings = [];
    [Required] public FireworkEmitter? fireworkEmitter;

    /// <summary>The depth of the fireworks.</summary>
    [Required] public Transform? zPlane;
    public SceneEvent? scoreReachedEvent;
    public SceneEvent? maxScoreReachedEvent;

    /// <summary>Is on as long as nobody plays.</summary>
    public SceneEvent? activityActiveStateEvent;
    public SceneEvent? itemCollectedEvent;
    public SceneObject? UiExitBtn;
    public SceneObject? UiHomeBtn;
    public SceneObject? UiScoreboard;
    public List<SceneObject> objectsToEnable = [];
    public List<SceneObject> objectsToDisable = [];

    /// <summary>Carries the <see cref="ITouchInputComponent"/> of the console.</summary>
    [Required] public SceneObject? touchInputObj;
    public Collider? touchToEnterCollider;
    public SoundData? onActivityStartSoundData;
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public BehaviourDescriptor celebrateBehaviourDescriptor = Can.Cheer;
    public BehaviourDescriptor laughBehaviourDescriptor = Can.Laugh;
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;

    /// <summary>On while a hero walks to the console.</summary>
    public SimpleBehavioursActivactor walkSimpleBehaviour = new();

    private readonly Subject<(IActor Actor, ActorRole Role)> casted = new();
    private readonly List<(Stay Stay, TraitPositionMapping Place)> players = [];
    private readonly Subject<Unit> onExitActivity = new();
    private ICameraTarget view = null!;
    private ICameraTarget exitView = null!;
    private bool isTaken;

    /// <summary>From the first shot to the press on the exit. Space stays open until the heroes have landed.</summary>
    private bool isPlaying;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ICameraTargetDirector director = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <summary>Each hero that has taken its place.</summary>
    public Observable<(IActor Actor, ActorRole Role)> Casted => casted;

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => new ObservableValue<bool>(trait == activityTrait);

    /// <summary>The child wants to play. If one of the heroes can't be called away right now, it has to ask again.</summary>
    public void EnterActivity()
    {
        if (!isTaken)
        {
            isTaken = true;
            CallHeroes();
        }
    }

    public void ExitActivity()
    {
        if (!isPlaying)
        {
            return;
        }

        isPlaying = false;
        onExitActivity.OnNext(Unit.Default);
        director.RemoveCameraTarget(view);
        director.AddNewCameraTarget(exitView);

        // Space closes behind the first who lands. All of them land before any is free: nobody is left in the air.
        Join.AllEnded(players.Select(player =>
            jumpToBehaviourDescriptor.MoveTo(player.Stay.Actor, player.Place.exitPosition!.Position).Take(1).WhenEnded().Do(_ => Close())))
            .Subscribe(_ => Release()).AddTo(this);
    }

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        view = multiAspectRatioCameraTarget!.GetCameraTarget();
        exitView = exitCameraTargetObj!.Get<ICameraTarget>()!;
        touchInputObj!.Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => EnterActivity()).AddTo(this);
        asteroidStateController!.IsPuzzleActive.Subscribe(TellWhetherFree).AddTo(this);
        sceneEvents.When(maxScoreReachedEvent).Where(_ => isPlaying).Subscribe(_ => LaunchFireworks()).AddTo(this);
    }

    private IEnumerable<IActor> HeroesFor(TraitPositionMapping place) => CastingService.AllActors.Where(actor => actor.HasNow(place.trait!));

    private void CallHeroes()
    {
        foreach (TraitPositionMapping place in traitPositionMappings)
        {
            if (BorrowFirst(HeroesFor(place)) is { } stay)
            {
                players.Add((stay, place));
            }
        }

        if (players.Count < traitPositionMappings.Count)
        {
            Release();
            return;
        }

        Join.AllEnded(players.Select(player => Climb(player.Stay.Actor, player.Place))).Subscribe(_ => Begin()).AddTo(this);
    }

    private Observable<Unit> Climb(IActor actor, TraitPositionMapping place) => Walk(actor, place.exitPosition!.Position)
        .SelectMany(_ =>
        {
            actor.SwitchWalkingOff();
            return jumpToBehaviourDescriptor.MoveTo(actor, place.jumpToPosition!.Position);
        });

    private Observable<bool> Walk(IActor actor, Vector3 place) => Cold.Defer(() =>
    {
        walkSimpleBehaviour.ActivateBehaviours(actor, true);
        return goToBehaviourDescriptor.Arrive(actor, place, ArrivalRadius).Take(1)
            .Do(onDispose: () => walkSimpleBehaviour.ActivateBehaviours(actor, false));
    });

    private void Begin()
    {
        isPlaying = true;
        if (onActivityStartSoundData != null)
        {
            audioService.PlaySoundData(onActivityStartSoundData);
        }

        director.AddNewCameraTarget(view);
        foreach ((Stay stay, TraitPositionMapping place) in players)
        {
            casted.OnNext((stay.Actor, place.actorRole));
            Operate(stay, place);
        }

        Apply(true);
    }

    /// <summary>Works at the console, but for moments of joy.</summary>
    private void Operate(Stay stay, TraitPositionMapping place)
    {
        IActor actor = stay.Actor;
        stay.Undo(() => actor.RemoveTrait(tapOnConsole!));
        Observable<BehaviourDescriptor> joys = sceneEvents.When(scoreReachedEvent).Merge(sceneEvents.When(maxScoreReachedEvent))
            .Select(_ => celebrateBehaviourDescriptor)
            .Merge(sceneEvents.When(itemCollectedEvent).Select(_ => laughBehaviourDescriptor));
        joys.Select(joy =>
            {
                actor.RemoveTrait(tapOnConsole!);
                return joy.Play(actor);
            })
            .StartWith(turnToBehaviourDescriptor.Turn(actor, place.turnToPosition!.Position))
            .Switch()
            .Until(onExitActivity)
            .Subscribe(_ => actor.AddTrait(tapOnConsole!))
            .AddTo(stay);
    }

    private void Close()
    {
        if (!asteroidStateController!.IsPuzzleActive.Value)
        {
            return;
        }

        director.RemoveCameraTarget(exitView);
        if (onActivityStartSoundData != null)
        {
            audioService.StopSoundGroup(onActivityStartSoundData.SoundGroup);
        }

        scoreboardController!.ResetScore();
        Apply(false);
    }

    private void Release()
    {
        foreach ((Stay stay, _) in players.ToArray())
        {
            stay.Actor.SwitchWalkingOn();
            stay.Free();
        }

        players.Clear();
        isTaken = false;
    }

    private void Apply(bool isRunning)
    {
        objectsToEnable.ForEach(thing => thing.SetActive(isRunning));
        objectsToDisable.ForEach(thing => thing.SetActive(!isRunning));
        asteroidStateController!.SetActive(isRunning);
        UiExitBtn?.SwitchSoftly(isRunning);
        UiScoreboard?.SwitchSoftly(isRunning);
        UiHomeBtn?.SetActive(!isRunning);
        touchToEnterCollider?.Enabled = !isRunning;
    }

    private void TellWhetherFree(bool isRunning)
    {
        if (activityActiveStateEvent == null)
        {
            return;
        }

        if (isRunning)
        {
            sceneEvents.EndEvent(activityActiveStateEvent);
        }
        else
        {
            sceneEvents.StartEvent(activityActiveStateEvent);
        }
    }

    private void LaunchFireworks()
    {
        const float spread = 5;
        float depth = zPlane!.Position.Z;
        for (int i = 0; i < Rockets; i++)
        {
            Vector3 start = CameraEdgePositions.GetRandomPointOnEdge(mainCamera, depth, CameraEdge.Bottom, 1);
            Vector3 end = CameraEdgePositions.RelativePosition(mainCamera, 0.5f, 0.5f, depth) + Rng.InBall() * new Vector3(spread, spread, 0);
            fireworkEmitter!.LaunchFireWork(start, end);
        }
    }
}
