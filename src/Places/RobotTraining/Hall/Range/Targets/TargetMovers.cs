using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>The legs of which the ways of targets are made. All numbers of a level hold for the higher levels too, if those have none.</summary>
internal static class Ways
{
    /// <param name="speed">Units per second.</param>
    public static Observable<Unit> Travel(this Transform target, Vector3 place, float speed) => Cold.Defer(() =>
        target.MoveTo(place, speed).SpeedBased().ToObservable().AsUnitObservable());

    public static float For(this List<float> levels, IShootingRangeDifficultyService difficulty) =>
        levels[Math.Min(difficulty.CurrentDifficulty.Value, levels.Count - 1)];
}

/// <summary>Up, along a rail, and down again.</summary>
public sealed class MoveTargetAlongPath : Component, IMoveable
{
    [Required] public Transform[] path = [];

    /// <summary>For each level, in units per second.</summary>
    [Required] public List<float> speed = [];
    [Required] public Transform? raiseObjectPosition;
    [Required] public Transform? lowerObjectPosition;
    public float transitionSpeed = 1;

    /// <summary>Plays on the rail.</summary>
    public AudioSource? movementAudioSource;

    [Inject]
    private readonly IShootingRangeDifficultyService difficulty = null!;

    public Observable<Unit> Move(Transform objectToMove) => objectToMove.Travel(raiseObjectPosition!.Position, transitionSpeed)
        .SelectMany(_ => AlongRail(objectToMove))
        .SelectMany(_ => objectToMove.Travel(lowerObjectPosition!.Position, transitionSpeed));

    private Observable<Unit> AlongRail(Transform moved) => Cold.Defer(() =>
    {
        Vector3[] points = [.. path.Select(static point => point.Position)];
        movementAudioSource?.Play();
        return moved.MoveAlong(points, speed.For(difficulty)).SpeedBased().ToObservable().AsUnitObservable()
            .Do(onDispose: () => movementAudioSource?.Stop());
    });
}

/// <summary>Up, a look around, and down again.</summary>
public sealed class NonMovingTarget : Component, IMoveable
{
    public float transitionSpeed = 1;

    /// <summary>For each level, in seconds.</summary>
    [Required] public List<float> despawnTimers = [];
    [Required] public Transform? raiseObjectPosition;
    [Required] public Transform? lowerObjectPosition;

    [Inject]
    private readonly IShootingRangeDifficultyService difficulty = null!;

    public Observable<Unit> Move(Transform objectToMove) => objectToMove.Travel(raiseObjectPosition!.Position, transitionSpeed)
        .SelectMany(_ => After.Seconds(despawnTimers.For(difficulty)))
        .SelectMany(_ => objectToMove.Travel(lowerObjectPosition!.Position, transitionSpeed));
}

/// <summary>Off to somewhere.</summary>
public sealed class MoveToLocation : Component, IMoveable
{
    [Required] public Transform? goToLocation;

    /// <summary>For each level, in units per second.</summary>
    [Required] public List<float> speeds = [];

    [Inject]
    private readonly IShootingRangeDifficultyService difficulty = null!;

    public Observable<Unit> Move(Transform objectToMove) => objectToMove.Travel(goToLocation!.Position, speeds.For(difficulty));
}
