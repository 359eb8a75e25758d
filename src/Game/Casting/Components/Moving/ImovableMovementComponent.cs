using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>For actors that never walk, so that nobody has to ask.</summary>
public sealed class ImovableMovementComponent : Component, IMovementComponent
{
    private static readonly Observable<bool> No = Observable.Return(false);

    public Vector3 GetVelocity() => Vector3.Zero;

    public Observable<bool> WalkTo(Vector3 position, float radius, bool usePathfinding, IMovementComponent.MovementPriority priority) => No;

    public Observable<bool> RunTo(Vector3 position, float radius, bool usePathfinding, IMovementComponent.MovementPriority priority) => No;

    public Observable<bool> MoveAtSpeed(Vector3 position, float speed, float radius, bool usePathfinding, IMovementComponent.MovementPriority priority) => No;

    public Observable<bool> MoveAtSpeed(Vector3 position, ReadOnlyObservableValue<float> speed, float radius, bool usePathfinding, IMovementComponent.MovementPriority priority) => No;

    public Observable<bool> Wander(float radius) => No;

    public void SetConstraints(List<MovementConstraint> newConstraints) { }

    public void Stop() { }

    public void Enable() { }

    public void Disable(bool enableObstacle) { }

    public void SetObstacleState(bool enable) { }

    public void ObstacleCarving(bool enable) { }

    public void ObstacleCarving(bool enable, bool carveOnlyStationary) { }
}
