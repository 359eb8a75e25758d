/*
 * Plays out one wish on the course, from the first wave to the flight away. `OnStart` spawns the
 * giver and the wished-for objective from the controller's mapping, then polls `IsNoticed`, which
 * switches the thought bubble and the gestures on and off. The giver's own inventory stream leads
 * to `Complete`, which sets the state before the farewell starts. That state and `hasGone` are
 * shared by the other paths: together they decide whether a destroyed objective is spawned again,
 * so both must be set before anything is taken away.
 */
using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Emotes;
using R3;

namespace Bravonauts.Places.RobotTraining;

public enum MissionState
{
    Incomplete = 0,
    Complete = 1,
}

/// <summary>
/// Somebody who wishes for something. When a hero is near, he thinks of it and makes himself noticed. When he holds it, he cheers, jumps
/// onto his hover board and is off.
/// </summary>
public sealed class ObstacleCourseMissionGiverActivity : BusyActivity
{
    private const float SecondsBetweenLooks = 0.05f;
    private const float SecondsBetweenGestures = 8;
    private const float SecondsOfBoard = 3;
    private const float SecondsOfDeparture = 20;

    /// <summary>
    /// Added to the giver's place: with him at (5, 0, 0) the board stops at (5, 0.3, -3).
    /// </summary>
    private static readonly Vector3 BoardBeside = new(0, 0.3f, -3);
    private static readonly Vector3 FieldAbove = new(0, 0.5f, 0);

    [Required] public ObstacleCourseMissionController? missionController;
    /// <summary>
    /// The limit itself still counts as near.
    /// </summary>
    public float distanceFromHeroToEmote = 8;
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;
    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;

    /// <summary>When the hero brings something else.</summary>
    public BehaviourDescriptor disappointedBehaviourDescriptor = Can.Sad;

    /// <summary>When the hero has the right thing.</summary>
    public BehaviourDescriptor attractAttentionBehaviourDescriptor = Can.Happy;
    public BehaviourDescriptor celebrateBehaviourDescriptor = Can.Cheer;
    public SceneEvent? missionCompletedSceneEvent;
    [Required] public SceneObject? forceFieldPrefab;
    [Required] public MonoArea? objectiveAreaPrefab;
    public Trait? objectiveTrait = Traits.Objective;
    [Required] public CollectObjectiveActivity? collectObjectiveActivity;
    [Required] public Transform? hoverboard;

    private readonly ObservableValue<MissionState> currentMissionState = new();
    private MissionGiverObjectiveMapping mission = null!;
    private Vector3 objectivePlace;
    private MonoActor giver = null!;
    private MonoActor? objective;
    /// <summary>
    /// Tells the end of the level from the mere loss of the objective. Nothing sets it back to
    /// false.
    /// </summary>
    private bool hasGone;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    public ReadOnlyObservableValue<MissionState> CurrentMissionState => currentMissionState;

    /// <summary>Who wishes for it.</summary>
    public MonoActor Giver => giver;

    /// <summary>What he wishes for.</summary>
    public MonoActor? Objective => objective;

    /// <summary>
    /// Null until some hero has been active, so callers need an answer for that case.
    /// </summary>
    private IActor? Hero => activityTracker.LastActiveHero.Value?.Actor;

    /// <summary>Nothing stays behind of him, his wish and his board.</summary>
    public void OnLevelDespawn()
    {
        // Has to come before the objective is destroyed, or its `OnDestroyed` subscription would
        // put a new one into the level that is being cleared.
        hasGone = true;
        if (giver.Exists())
        {
            giver.DestroyIt();
        }

        objective.OrNull()?.DestroyIt();
        hoverboard.OrNull()?.SceneObject.Destroy();
    }

    /// <summary>Near the child's hero, and in the picture from head to feet.</summary>
    public bool IsNoticed() =>
        currentMissionState.Value == MissionState.Incomplete
        && giver.Exists()
        && Hero is { } hero
        && Vector3.Distance(hero.Place(), giver.Place("default")) <= distanceFromHeroToEmote
        && mainCamera.Sees(giver.Place())
        && mainCamera.Sees(giver.Place("face"));

    /// <summary>Only what was wished for.</summary>
    public override bool RequestHoldActor(IActor actor, IActor holdableActor, string anchor, IHoldActorBehaviour? holdBehaviour) =>
        holdBehaviour != null && holdableActor == objective && LetHold(actor, holdableActor, anchor, holdBehaviour);

    protected override void OnStart()
    {
        mission = missionController!.GetMissionMapping();
        objectivePlace = missionController.GetObjectiveActorSpawnPoint();
        giver = mission.missionGiverPrefab!.Spawn(missionController.GetMissionGiverSpawnPoint(), Rotations.FromEuler(0, 180, 0));
        TakeIn(giver);
        PlaceObjective();
        // Starts as false. Both streams below hang on this one value, so thought and gestures
        // follow the same looks.
        ReadOnlyObservableValue<bool> isNoticed = Every.Seconds(SecondsBetweenLooks).Select(_ => IsNoticed()).ToValue(false, this);
        isNoticed.While(Think).Subscribe().AddTo(this);
        // The pause begins when a gesture has ended: one of 2 seconds is followed by the next
        // about 10 seconds after its start. `Defer` makes each round look afresh at what the hero
        // holds.
        isNoticed.While(() => Cold.Defer(Gesture).Concat(After.Seconds(SecondsBetweenGestures)).Repeat()).Subscribe().AddTo(this);
        // The lambda reads the field when something is held, so an objective that was spawned
        // again counts too. `Take(1)` keeps `Complete` from running twice.
        giver.GetActorComponent<INewInventoryComponent>()!.HeldStream.Where(held => held.Held == objective).Take(1)
            .Subscribe(_ => Complete()).AddTo(this);
    }

    /// <summary>As long as somebody listens.</summary>
    private Observable<Unit> Think() => Cold.Create<Unit>(_ =>
    {
        IEmoteComponent thoughts = giver.GetActorComponent<IEmoteComponent>()!;
        EmoteCancellationToken token = thoughts.Activate(mission.emoteFactory!);
        return Disposable.Create(() =>
        {
            // The subscription can outlive the giver, whom `OnLevelDespawn` destroys.
            if (giver.Exists())
            {
                thoughts.Stop(token);
            }
        });
    });

    private Observable<Unit> Gesture()
    {
        IActor[] held = Hero == null ? [] : [.. Hero.Held()];
        // The order matters: empty hands, or no hero, give a wave; the objective among other
        // things still gives joy; only other things give disappointment.
        BehaviourDescriptor gesture = held.Length == 0 ? waveBehaviourDescriptor
            : held.Contains(objective) ? attractAttentionBehaviourDescriptor
            : disappointedBehaviourDescriptor;

        // Without a hero he turns to the camera. The gesture is chosen before the turn, so what
        // the hero picks up meanwhile shows in the next round.
        return turnToBehaviourDescriptor.Turn(giver, Hero?.Place() ?? mainCamera.Transform.Position)
            .SelectMany(_ => gesture.Play(giver));
    }

    /// <summary>
    /// Runs at the start and again after each loss, and gives the new objective its own field,
    /// area, registration, trait and subscription. The subscription checks the state only after the
    /// wait, so a wish fulfilled or a level cleared in between brings no replacement.
    /// </summary>
    private void PlaceObjective()
    {
        objective = mission.objectiveActorPrefab!.Spawn(objectivePlace, Rotations.FromEuler(0, 180, 0));
        objective.SwitchWalkingOff();
        // Field and area become children of the objective, so they move with it.
        SceneObject field = forceFieldPrefab!.Spawn(objectivePlace + FieldAbove, Quaternion.Identity, objective.Transform);
        MonoArea area = objectiveAreaPrefab!.Spawn(objectivePlace + FieldAbove, Quaternion.Identity, objective.Transform);
        CastingService.RegisterActor(objective, collectObjectiveActivity);
        objective.AddTrait(objectiveTrait!);
        collectObjectiveActivity!.SetObjective(objective, field, area);

        // Whatever became of it, the wish is still there.
        objective.OnDestroyed.SelectMany(static _ => After.Frames())
            .Where(_ => !hasGone && currentMissionState.Value == MissionState.Incomplete)
            .Subscribe(_ => PlaceObjective())
            .AddTo(this);
    }

    private void Complete()
    {
        // Nobody takes it from him any more, and it flies off with him.
        if (BorrowEmptyHanded(objective!, UrgencyLevel.High) == null)
        {
            // A failed borrow is only logged: the mission still counts as complete and the
            // farewell goes on.
            Log.Error("Failed to cast objective actor");
        }

        // From here `IsNoticed` is false, so the next look, within about 0.05 seconds, ends
        // thought and gestures before they can disturb the farewell for long.
        currentMissionState.Value = MissionState.Complete;
        if (missionCompletedSceneEvent != null)
        {
            sceneEvents.OneShot(missionCompletedSceneEvent);
        }

        Vector3 place = giver.Place("default");
        // An earlier tween still moving the board would pull against the glide below.
        hoverboard!.KillTweens();
        // Waits for the slower of the two: if turn and cheer take 2 seconds, the jump still waits
        // for the board's 3.
        Join.AllEnded(
            [
                turnToBehaviourDescriptor.Turn(giver, mainCamera.Transform.Position).SelectMany(_ => celebrateBehaviourDescriptor.Play(giver)),
                Glide(place + BoardBeside, SecondsOfBoard),
            ])
            .SelectMany(_ =>
            {
                giver.SwitchWalkingOff();
                return jumpToBehaviourDescriptor.MoveTo(giver, hoverboard!.Position);
            })
            .SelectMany(_ =>
            {
                // `Glide` moves only the board, so the giver must hang on it to be carried along.
                giver.GetActorComponent<IAnchoringComponent>()!.SetActorParent(hoverboard);
                // Keeps the board's depth while it rises and drifts to X = 0: from (5, 0.3, -3) it
                // heads for (0, 1000, -3).
                return Glide(new Vector3(0, 1000, hoverboard!.Position.Z), SecondsOfDeparture);
            })
            .Subscribe()
            .AddTo(this);
    }

    /// <summary>
    /// The tween is made on subscription, so it starts from where the board is then. A killed tween
    /// emits as well, so the steps after it still follow.
    /// </summary>
    private Observable<Unit> Glide(Vector3 place, float seconds) =>
        Cold.Defer(() => hoverboard!.MoveTo(place, seconds).Ease(Ease.InOutSine).ToObservable(emitOnKill: true).Take(1).AsUnitObservable());
}
