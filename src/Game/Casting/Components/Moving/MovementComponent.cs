/*
 * Moves a character to a destination in one of three ways: along a path with the navigation agent,
 * in a straight line by its anchor, or by a jump when the speed is not above zero. The public
 * orders come together in MoveAtSpeed, which ends the move before, settles the destination and
 * passes it to Move or Warp. The runs in moves hold the current move and answer false when it is
 * stopped. When no move is left, the subscription made in OnWake calls Stop, which puts the agent
 * back to rest.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>Walks a character over the ground. It never turns the character: behaviours do that.</summary>
public sealed class MovementComponent : Component, IMovementComponent
{
    private const int PriorityAtRest = 50;
    private const int TriesForRandomPoint = 30;
    private const float ReachOfPoints = 1;
    private const float SecondsBetweenSpeeds = 0.1f;

    public float walkSpeed = 2;
    public float runSpeed = 3;

    private readonly Runs moves = new();
    private IAnchoringComponent? anchoringComponent;
    private List<MovementConstraint> constraints = [];
    private Vector3 previousPosition;
    private float pace;

    /// <summary>Some stop an actor before it has woken.</summary>
    private NavAgent Agent => field ??= Get<NavAgent>()!;

    private NavObstacle? Obstacle => field ??= Get<NavObstacle>();

    private Observable<bool> Arrival => field ??= Every.Frame.Where(_ => HasArrived()).Select(static _ => true);

    /// <summary>
    /// Measures the way since the previous call but divides by the length of this frame, so it
    /// expects one call each frame. A second call before the character has moved again gives zero.
    /// While time stands still the result is zero, not a division by zero.
    /// </summary>
    public Vector3 GetVelocity()
    {
        Vector3 moved = Transform.Position - previousPosition;
        previousPosition = Transform.Position;
        return Time.Delta > 0 ? moved / Time.Delta : Vector3.Zero;
    }

    public Observable<bool> WalkTo(Vector3 position, float radius = 0, bool usePathfinding = true,
        IMovementComponent.MovementPriority priority = IMovementComponent.MovementPriority.Normal) =>
        MoveAtSpeed(position, walkSpeed, radius, usePathfinding, priority);

    public Observable<bool> RunTo(Vector3 position, float radius = 0, bool usePathfinding = true,
        IMovementComponent.MovementPriority priority = IMovementComponent.MovementPriority.Normal) =>
        MoveAtSpeed(position, runSpeed, radius, usePathfinding, priority);

    public Observable<bool> MoveAtSpeed(Vector3 position, float speed, float radius = 0, bool usePathfinding = true,
        IMovementComponent.MovementPriority priority = IMovementComponent.MovementPriority.Normal)
    {
        // Happens at the call, before anybody subscribes: merely asking for a move ends the one
        // under way.
        Stop();
        Vector3 destination = radius > 0 ? RandomPointNear(position, radius) ?? position : position;
        // Constraints come after the random choice, so they have the last word even if that takes
        // the point outside the radius. They apply in list order, and each works on the result of
        // the one before.
        foreach (MovementConstraint constraint in constraints)
        {
            destination = constraint.ApplyConstraint(destination);
        }

        return speed > 0 ? Move(destination, speed, usePathfinding) : Cold.Defer(() => Observable.Return(Warp(destination)));
    }

    /// <summary>
    /// The speed at the time of the call decides between moving and jumping. After subscription the
    /// agent gets the latest value every 0.1 seconds.
    /// </summary>
    public Observable<bool> MoveAtSpeed(Vector3 position, ReadOnlyObservableValue<float> speed, float radius = 0,
        bool usePathfinding = true, IMovementComponent.MovementPriority priority = IMovementComponent.MovementPriority.Normal)
    {
        Observable<bool> move = MoveAtSpeed(position, speed.Value, radius, usePathfinding, priority);
        return Cold.Create<bool>(observer =>
        {
            IDisposable relay = Every.Seconds(SecondsBetweenSpeeds).Subscribe(_ => Agent.speed = speed.Value);
            // The relay ends both when the move completes and when the subscriber leaves;
            // otherwise it would go on writing its speed into later moves.
            return new CompositeDisposable(move.Do(onCompleted: _ => relay.Dispose()).Subscribe(observer), relay);
        });
    }

    /// <summary>
    /// Deferred, so the point is drawn around where the character stands on subscription. Finding
    /// no point answers false.
    /// </summary>
    public Observable<bool> Wander(float radius) => Cold.Defer(() =>
        RandomPointNear(Transform.Position, radius) is { } point ? MoveAtSpeed(point, walkSpeed) : Observable.Return(false));

    /// <summary>
    /// Keeps the list itself, not a copy. A move under way keeps its destination; the new
    /// constraints count from the next order.
    /// </summary>
    public void SetConstraints(List<MovementConstraint> newConstraints) => constraints = newConstraints;

    public void Stop()
    {
        Agent.IsStopped = true;
        Agent.priority = PriorityAtRest;
        moves.Stop();
    }

    public void Enable() => SetAgentEnabled(true);

    /// <summary>
    /// The move must end first, so that its subscriber hears false before the agent goes off.
    /// </summary>
    public void Disable(bool enableObstacle)
    {
        Stop();
        SetAgentEnabled(false);
        SetObstacleState(enableObstacle);
    }

    public void SetObstacleState(bool enable)
    {
        if (Obstacle != null)
        {
            Obstacle.Enabled = enable;
        }
    }

    /// <summary>
    /// Does nothing while the obstacle is off, so switch the obstacle on before setting this.
    /// </summary>
    public void ObstacleCarving(bool enable)
    {
        if (Obstacle is { Enabled: true })
        {
            Obstacle.carves = enable;
        }
    }

    public void ObstacleCarving(bool enable, bool carveOnlyStationary)
    {
        ObstacleCarving(enable);
        if (Obstacle is { carves: true })
        {
            Obstacle.carvesOnlyWhenStill = carveOnlyStationary;
        }
    }

    protected override void OnWake()
    {
        anchoringComponent = Get<IAnchoringComponent>();
        Agent.turnsObject = false;
        previousPosition = Transform.Position;
        SetObstacleState(false);
        // Skips the state at the start, then reacts whenever the last move has ended. Arrival only
        // answers; this is what halts the agent and restores its priority at rest.
        moves.IsAnyOn.Skip(1).Where(static isMoving => !isMoving).Subscribe(_ => Stop()).AddTo(this);
    }

    private Observable<bool> Move(Vector3 destination, float speed, bool usePathfinding) => moves.Run(
        () =>
        {
            SetAgentEnabled(usePathfinding);
            return usePathfinding ? Walk(destination, speed) : Slide(destination, speed);
        },
        stopped: static () => false,
        isAlone: true);

    private Observable<bool> Walk(Vector3 destination, float speed)
    {
        pace = speed;
        Agent.IsStopped = false;
        Agent.speed = speed;
        Agent.stoppingDistance = StoppingDistance();
        Agent.priority = Stage.Get<WalkingTurns>().Next();
        Agent.SetDestination(destination);
        return Arrival;
    }

    /// <summary>
    /// The remaining distance counts only once the path is worked out, and an agent that still has
    /// a path must also have come to rest. Until then the stopping distance is renewed each frame,
    /// because it depends on the frame time.
    /// </summary>
    private bool HasArrived()
    {
        if (!Agent.IsPathPending && Agent.RemainingDistance <= Agent.stoppingDistance && (!Agent.HasPath || Agent.Velocity == Vector3.Zero))
        {
            return true;
        }

        Agent.stoppingDistance = StoppingDistance();
        return false;
    }

    /// <summary>
    /// Goes straight to the point with the agent switched off by Move. A tween that ends without a
    /// value counts as not arrived.
    /// </summary>
    private Observable<bool> Slide(Vector3 destination, float speed) =>
        anchoringComponent!.MoveAnchorTo(destination, speed, Ease.Linear, speedBased: true, "base", PathType.Linear, lookAhead: false)
            .Select(_ => true)
            .DefaultIfEmpty(false);

    private void SetAgentEnabled(bool enable)
    {
        // The obstacle goes off before the agent comes on, so that the character is not an
        // obstacle to its own agent.
        if (enable)
        {
            SetObstacleState(false);
        }

        Agent.Enabled = enable;
    }

    private bool Warp(Vector3 destination)
    {
        var navigation = Stage.Get<NavigationWorld>();
        // Walking may use these areas, but a jump must not end in one, so their bit is taken out
        // of the agent's mask.
        int mask = Agent.areaMask & ~navigation.AreaBit("NonWarpable");
        return navigation.TryFindNearest(destination, ReachOfPoints, out Vector3 point, mask) && Agent.Warp(point);
    }

    /// <summary>
    /// Draws up to 30 points and takes the first with navigable ground within 1 unit. On null,
    /// MoveAtSpeed falls back to the exact position, whereas Wander gives up.
    /// </summary>
    private Vector3? RandomPointNear(Vector3 center, float radius)
    {
        var navigation = Stage.Get<NavigationWorld>();
        for (int i = 0; i < TriesForRandomPoint; i++)
        {
            if (navigation.TryFindNearest(center + Rng.InBall() * radius, ReachOfPoints, out Vector3 point, Agent.areaMask))
            {
                return point;
            }
        }

        return null;
    }

    /// <summary>
    /// Twice the way covered in one frame, so that a fast character or a slow frame does not
    /// overshoot. At pace 2 and 0.02 seconds a frame it is 0.08.
    /// </summary>
    private float StoppingDistance() => pace * Time.SmoothDelta * 2;
}

/// <summary>Gives each move another right of way, so that two who meet don't wait for each other.</summary>
internal sealed class WalkingTurns : StageSystem
{
    private const int Count = 50;

    private int next;

    /// <summary>
    /// Counts 0, 1 and so on to 49, then starts again at 0. These numbers stay below the 50 of a
    /// character at rest, so Count and PriorityAtRest must be changed together.
    /// </summary>
    public int Next() => next++ % Count;
}
