using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>
/// Plays the opening of a scene, step by step: in each one actors do their quests and the camera goes its way. Nobody else gets the actors
/// before the end.
/// </summary>
public sealed class ComposableIntroSequenceActivity : BusyActivity
{
    private const float ShortestDelay = 0.01f;

    public float initialDelay;

    /// <summary>What the camera paths move.</summary>
    [Required] public Transform? cameraTransform;

    /// <summary>Comes before all others; its first camera point is where the camera begins.</summary>
    public IntroStep defaultFirstStep = new();
    [Required] public List<IntroStep> steps = [];
    public SceneEvent? introStartedSceneEvent;
    public SceneEvent? introFinishedSceneEvent;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        IntroStep[] all = [defaultFirstStep, .. steps];
        foreach (IActor actor in all.SelectMany(step => step.questMappings).Select(mapping => mapping.actor!).Distinct())
        {
            if (CastingService.AllActors.Contains(actor))
            {
                Borrow(actor);
            }
            else
            {
                TakeIn(actor);
            }
        }

        After.Seconds(MathF.Max(initialDelay, ShortestDelay)).Subscribe(_ => Begin(all)).AddTo(this);
    }

    private void Begin(IntroStep[] all)
    {
        Announce(introStartedSceneEvent, nameof(introStartedSceneEvent));
        if (defaultFirstStep.cameraPathTransforms.Count > 0)
        {
            cameraTransform!.Position = defaultFirstStep.cameraPathTransforms[0].Position;
        }

        Observable.Concat(all.Select(Prepare).ToArray()).WhenEnded().Subscribe(_ => Finish()).AddTo(this);
    }

    /// <summary>The camera goes where the points of its way are now, even if they move before it is the step's turn.</summary>
    private Observable<Unit> Prepare(IntroStep step)
    {
        Vector3[] way = [.. step.cameraPathTransforms.Select(static point => point.Position)];
        if (way.Length == 0)
        {
            Log.Info("No camera path positions for sequence");
        }

        if (step.questMappings.Count == 0)
        {
            Log.Info("No quest mappings passed in");
        }

        return Cold.Defer(() => Play(step, MoveCamera(step, way)));
    }

    private Observable<Unit> Play(IntroStep step, Observable<Unit> camera)
    {
        Observable<Unit> quests = PlayQuests(step);
        Observable<Unit> both = step.cameraQuestStreamMode == StreamMode.Merge
            ? Join.AllEnded([quests, camera])
            : Join.AllEnded([quests.Append(Unit.Default).SelectMany((_, result) => result == 0 ? camera : Observable.Empty<Unit>())]);
        return both.Do(_ =>
        {
            if (step.optionalStepSceneEvent != null)
            {
                sceneEventsController.OneShot(step.optionalStepSceneEvent);
            }
        });
    }

    /// <summary>Emits each result. Whom the intro didn't get is left out.</summary>
    private Observable<Unit> PlayQuests(IntroStep step)
    {
        IEnumerable<Observable<Unit>> quests = step.questMappings
            .Where(mapping => Has(mapping.actor!))
            .Select(mapping => Cold.Attempt(() => mapping.Quest.StartQuest(mapping.actor!, this), mapping.Quest).AsUnitObservable());
        return step.questStreamMode == StreamMode.Merge ? Observable.Merge(quests) : Observable.Concat(quests);
    }

    private Observable<Unit> MoveCamera(IntroStep step, Vector3[] way) => way.Length == 0
        ? Observable.Return(Unit.Default)
        : Cold.Defer(() => cameraTransform!.MoveAlong(way, step.cameraMoveDuration, step.cameraPathType).Ease(step.cameraEase)
            .ToObservable(emitOnKill: true).AsUnitObservable());

    private void Finish()
    {
        Announce(introFinishedSceneEvent, nameof(introFinishedSceneEvent));
        CastingService.GetActorsOwnedByActivity(this).ForEach(Free);
    }

    private void Announce(SceneEvent? sceneEvent, string name)
    {
        if (sceneEvent != null)
        {
            sceneEventsController.OneShot(sceneEvent);
        }
        else
        {
            Log.Info($"{name} == null in {this}");
        }
    }
}

/// <summary>Together, or one after the other.</summary>
public enum StreamMode
{
    Merge = 0,
    Concat = 1,
}

[Authored]
public sealed class IntroStep
{
    public StreamMode questStreamMode;
    public List<ActorQuestMapping> questMappings = [];

    /// <summary>One after the other: the camera follows when the first quest has a result.</summary>
    public StreamMode cameraQuestStreamMode;
    public float cameraMoveDuration;
    public List<Transform> cameraPathTransforms = [];
    public Ease cameraEase;
    public PathType cameraPathType;

    /// <summary>Happens when the step is over.</summary>
    public SceneEvent? optionalStepSceneEvent;
}

[Authored]
public sealed class ActorQuestMapping
{
    [Required] public MonoActor? actor;

    /// <summary>Carries the <see cref="IActorQuest"/>.</summary>
    [Required] public SceneObject? questObject;

    private IActorQuest? quest;

    public IActorQuest Quest => quest ??= questObject!.Get<IActorQuest>()!;
}
