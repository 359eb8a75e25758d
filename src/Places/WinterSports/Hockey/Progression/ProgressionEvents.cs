using quillory.bulkavalorix.hockey;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>What changes after a goal.</summary>
public interface IProgressionEvent
{
    void Progress();
}

/// <summary>Another goalkeeper.</summary>
public sealed class AddObstacle : Component, IProgressionEvent
{
    [Required] public HockeyObstacleManager? obstacleManager;

    public void Progress() => obstacleManager!.AddObstacle();
}

/// <summary>Faster or slower goalkeepers. What isn't set stays as it is.</summary>
public sealed class ChangeObstacleMovement : Component, IProgressionEvent
{
    public Ease? ease;
    public float slideDuration;
    public float waypointDelay;
    [Required] public HockeyObstacleManager? obstacleManager;

    public void Progress() => obstacleManager!.UpdateMovementProperties(slideDuration, waypointDelay, ease);
}

/// <summary>A smaller goal. The other types do nothing.</summary>
public sealed class ScaleGoal : Component, IProgressionEvent
{
    public Type scaleType;
    [Required] public GoalScaler? scaler;

    public enum Type
    {
        ScaleUp,
        ScaleDown,
        RandomSize,
    }

    public void Progress()
    {
        if (scaleType == Type.ScaleDown)
        {
            scaler!.ScaleDown();
        }
    }
}

/// <summary>A goal of whatever size.</summary>
public sealed class ScaleGoalRandom : Component, IProgressionEvent
{
    [Required] public GoalScaler? scaler;

    public void Progress() => scaler!.ScaleRandom();
}

/// <summary>One puck more.</summary>
public sealed class SecondPuck : Component, IProgressionEvent
{
    [Required] public HockeyRespawner? respawner;
    [Required] public IcePhysicsBody? secondPuck;
    [Required] public Transform? offscreenSpawnPoint;
    [Required] public Transform? onScreenTarget;

    private readonly SerialDisposable drop = new();

    public void Progress()
    {
        if (!secondPuck!.ConstrainedToBounds)
        {
            drop.Disposable = respawner!.RespawnPuck(secondPuck, offscreenSpawnPoint, onScreenTarget).Subscribe(static puck => puck.PutIntoPlay());
        }
    }

    /// <summary>The game is over: it mustn't land any more.</summary>
    public void Cancel() => drop.Disposable = null;

    protected override void OnDestroy() => drop.Dispose();
}
