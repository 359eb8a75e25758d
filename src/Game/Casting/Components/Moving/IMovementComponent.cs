using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>
/// Walks an actor. Each way there answers once: true when it arrived, false when it was cancelled or is impossible.
/// </summary>
public interface IMovementComponent : IActorComponent
{
    public enum MovementPriority
    {
        Low = 0,
        Normal = 1,
        High = 2,
    }

    Vector3 GetVelocity();

    Observable<bool> WalkTo(Vector3 position, float radius = 0, bool usePathfinding = true, MovementPriority priority = MovementPriority.Normal);

    Observable<bool> RunTo(Vector3 position, float radius = 0, bool usePathfinding = true, MovementPriority priority = MovementPriority.Normal);

    Observable<bool> MoveAtSpeed(Vector3 position, float speed, float radius = 0, bool usePathfinding = true,
        MovementPriority priority = MovementPriority.Normal);

    Observable<bool> MoveAtSpeed(Vector3 position, ReadOnlyObservableValue<float> speed, float radius = 0, bool usePathfinding = true,
        MovementPriority priority = MovementPriority.Normal);

    Observable<bool> Wander(float radius);

    void SetConstraints(List<MovementConstraint> newConstraints);

    void Stop();

    void Enable();

    void Disable(bool enableObstacle);

    void SetObstacleState(bool enable);

    void ObstacleCarving(bool enable);

    void ObstacleCarving(bool enable, bool carveOnlyStationary);
}

/// <summary>Keeps a position on one side of a value along the listed directions.</summary>
[Authored]
public sealed class MovementConstraint
{
    public Direction[] direction = [];
    public Vector3 value;

    public enum Direction
    {
        Up = 0,
        Down = 1,
        Left = 2,
        Right = 3,
        Forward = 4,
        Back = 5,
    }

    public Vector3 ApplyConstraint(Vector3 position)
    {
        // A fixed order: a point held from both sides ends on the later one.
        position.X = Holds(Direction.Left) ? MathF.Max(position.X, value.X) : position.X;
        position.X = Holds(Direction.Right) ? MathF.Min(position.X, value.X) : position.X;
        position.Y = Holds(Direction.Up) ? MathF.Min(position.Y, value.Y) : position.Y;
        position.Y = Holds(Direction.Down) ? MathF.Max(position.Y, value.Y) : position.Y;
        position.Z = Holds(Direction.Forward) ? MathF.Min(position.Z, value.Z) : position.Z;
        position.Z = Holds(Direction.Back) ? MathF.Max(position.Z, value.Z) : position.Z;
        return position;
    }

    private bool Holds(Direction side) => Array.IndexOf(direction, side) >= 0;
}
