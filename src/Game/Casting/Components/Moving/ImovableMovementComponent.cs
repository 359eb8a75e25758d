/*
 * Lets an actor that stays put be treated like any other mover. The interface implements the whole
 * movement contract by default: orders to go somewhere return Answer, the velocity is zero and the
 * switches do nothing, so an implementer supplies only Answer. These defaults are explicit, so
 * they are reached through the interface type and not through the class.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>What never walks, so that nobody has to ask.</summary>
public interface INeverWalks : IMovementComponent
{
    /// <summary>What anybody hears who sends it somewhere.</summary>
    Observable<bool> Answer { get; }

    Vector3 IMovementComponent.GetVelocity() => Vector3.Zero;

    Observable<bool> IMovementComponent.WalkTo(Vector3 position, float radius, bool usePathfinding, MovementPriority priority) => Answer;

    Observable<bool> IMovementComponent.RunTo(Vector3 position, float radius, bool usePathfinding, MovementPriority priority) => Answer;

    Observable<bool> IMovementComponent.MoveAtSpeed(Vector3 position, float speed, float radius, bool usePathfinding,
        MovementPriority priority) => Answer;

    Observable<bool> IMovementComponent.MoveAtSpeed(Vector3 position, ReadOnlyObservableValue<float> speed, float radius,
        bool usePathfinding, MovementPriority priority) => Answer;

    Observable<bool> IMovementComponent.Wander(float radius) => Answer;

    void IMovementComponent.SetConstraints(List<MovementConstraint> newConstraints) { }

    void IMovementComponent.Stop() { }

    void IMovementComponent.Enable() { }

    /// <summary>
    /// Does not turn on an obstacle either, even when asked to.
    /// </summary>
    void IMovementComponent.Disable(bool enableObstacle) { }

    void IMovementComponent.SetObstacleState(bool enable) { }

    void IMovementComponent.ObstacleCarving(bool enable) { }

    void IMovementComponent.ObstacleCarving(bool enable, bool carveOnlyStationary) { }
}

public sealed class ImovableMovementComponent : Component, INeverWalks
{
    /// <summary>
    /// Gives each subscriber false and completes, so one instance serves all calls and a waiting
    /// caller goes on at once.
    /// </summary>
    public Observable<bool> Answer { get; } = Observable.Return(false);
}
