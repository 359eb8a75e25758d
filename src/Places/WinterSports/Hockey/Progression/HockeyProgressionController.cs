using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>
/// Makes the game a little harder, or just different, with every goal. A new game begins anew, but the goal stays as large as it is.
/// </summary>
public sealed class HockeyProgressionController : Component
{
    [Required] public SceneEvent? onGoalSceneEvent;
    [Required] public SceneEvent? exitHockeySceneEvent;

    /// <summary>Carry the <see cref="IProgressionEvent"/>s, one for each goal.</summary>
    [Required] public List<SceneObject> progressionEventObjects = [];

    /// <summary>Carry those from which one is drawn for each later goal.</summary>
    [Required] public List<SceneObject> defaultProgressionEventObjects = [];
    [Required] public HockeyObstacleManager? obstacleManager;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    /// <summary>Goals in this game.</summary>
    public int GoalCount { get; private set; }

    protected override void OnWake()
    {
        sceneEventsController.When(onGoalSceneEvent).Subscribe(_ => Progress()).AddTo(this);
        sceneEventsController.When(exitHockeySceneEvent).Subscribe(_ => BeginAnew()).AddTo(this);
    }

    private void Progress()
    {
        SceneObject next;
        if (GoalCount < progressionEventObjects.Count)
        {
            next = progressionEventObjects[GoalCount];
        }
        else
        {
            Log.Info("Goal count has exceeded progression events. Use default event");
            next = Rng.Pick(defaultProgressionEventObjects);
        }

        GoalCount++;
        next.Get<IProgressionEvent>()!.Progress();
    }

    private void BeginAnew()
    {
        GoalCount = 0;
        obstacleManager!.ResetObstacles();
        progressionEventObjects.ForEach(static carrier => carrier.Get<SecondPuck>()?.Cancel());
    }
}
