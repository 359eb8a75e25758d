using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

public enum ExecutionOrder
{
    AfterUpdates = 0,
    InUpdate = 1,
}

/// <summary>Flies an actor in the plane of the picture: a hidden point chases the goal, and the actor chases that point.</summary>
public sealed class FlyComponent : FlightComponent
{
    public ExecutionOrder executionOrder;

    /// <summary>Goes straight to its destination, without the hidden point.</summary>
    public bool bypassTargetMovement;

    private Target? target;

    protected override bool FliesStraight => bypassTargetMovement;

    public override void StartFollowing(ReadOnlyObservableValue<Vector3> point, float speed, float stoppingRadius)
    {
        BeginFlight();
        target = new Target(point, speed, stoppingRadius);
        Cancelled.Take(1).Subscribe(_ => StopFollowing()).AddTo(this);
    }

    public override void StopFollowing() => target = null;

    protected override void OnStart()
    {
        base.OnStart();
        Every.Frame.Where(_ => executionOrder == ExecutionOrder.AfterUpdates).Subscribe(_ => MoveToDestination()).AddTo(this);
    }

    protected override void OnUpdate()
    {
        if (target is { } followed && !Arrived(followed.Position.Value, followed.StoppingRadius))
        {
            SteerTo(followed.Position.Value, followed.Speed);
        }

        if (executionOrder == ExecutionOrder.InUpdate)
        {
            MoveToDestination();
        }
    }

    private sealed record Target(ReadOnlyObservableValue<Vector3> Position, float Speed, float StoppingRadius);
}

/// <summary>The small winged hero's own: turns twice as fast, goes straight to a destination, and follows nobody.</summary>
public sealed class HummeraFlyComponent : FlightComponent
{
    protected override bool FliesStraight => true;

    protected override float TurnRate => 2 * Settings.TurnSmoothing;

    public override void StartFollowing(ReadOnlyObservableValue<Vector3> point, float speed, float stoppingRadius) { }

    public override void StopFollowing() { }

    protected override void OnUpdate() => MoveToDestination();
}
