using System.Collections;
using System.Numerics;

namespace Bravonauts.Commanded;

/// <content>Walking and turning.</content>
public partial class Puppet
{
    /// <summary>Degrees. Who has to turn farther does it in a jump.</summary>
    private const float MostSteppedTurn = 45;
    private const float SecondsOfSteppedTurn = 0.5f;

    private const float SecondsToGatherForTurn = 0.4f;
    private const float SecondsOfJumpedTurn = 0.2f;

    private const float HopHeight = 0.3f;
    protected const float GroundReach = 5;

    private static readonly AnimatorName JumpTrigger = "Jump";

    /// <summary>Walks there, and runs while it is far. Who sits somewhere hops down first.</summary>
    public virtual void GoToDestination(Vector3 destination, Action? callback = null, float minRunningDistance = 5)
    {
        if (NavMeshAgent == null || IsDragged || IsInAir)
        {
            return;
        }

        if (connectivityAgent.AttachedPeg.Exists())
        {
            Vector3 way = ((destination - Transform.Position) with { Y = 0 }).Normalized();
            Vector3 beside = Transform.Position with { Y = floorLevel } + way;
            JumpTo(FindGround(beside, GroundReach) ?? beside, () => GoToDestination(destination, callback, minRunningDistance), HopHeight);
            return;
        }

        StartRoutine(WalkTo(NavMeshAgent, destination, callback, minRunningDistance));
    }

    /// <summary>Turns on the spot to face a point. Who can't turn goes on at once.</summary>
    public virtual void TurnTo(Vector3 target, Action? callback = null)
    {
        ResetIdleTimeOut();
        if (connectivityAgent.AttachedPeg.Exists() || IsInAir || IsDragged)
        {
            callback?.Invoke();
            return;
        }

        StartRoutine(TurnToward(target, callback));
    }

    /// <summary>Whether it needs no step to get there.</summary>
    protected virtual bool IsThere(NavAgent agent, Vector3 destination) => false;

    /// <summary>Called before it sets off. True if the ground is free only with the next frame.</summary>
    protected virtual bool StopBeingInTheWay() => false;

    /// <summary>Called every frame on the way, to get past others.</summary>
    protected virtual void GiveWay(NavAgent agent) { }

    /// <summary>It has arrived, or was set down, and stands there.</summary>
    protected virtual void KeepPlace() => StandStill();

    /// <summary>The point nearest to this one on which it can walk.</summary>
    protected Vector3? FindGround(Vector3 point, float reach) =>
        NavMeshAgent != null && Stage.Get<NavigationWorld>().TryFindNearest(point, reach, out Vector3 ground, NavMeshAgent.areaMask) ? ground : null;

    /// <summary>Called every frame while it turns on the spot.</summary>
    protected virtual void Face(Quaternion rotation) => Transform.Rotation = rotation;

    protected Quaternion Facing(Vector3 target)
    {
        Vector3 way = (target - Transform.Position) with { Y = 0 };
        return way.LengthSquared() < Vectors.EqualSquared ? Transform.Rotation : Rotations.Look(way);
    }

    private IEnumerator WalkTo(NavAgent agent, Vector3 destination, Action? callback, float minRunningDistance)
    {
        Order order = BeginOrder();
        if (!IsThere(agent, destination))
        {
            if (StopBeingInTheWay())
            {
                yield return null;
            }

            if (!order.IsCurrent || connectivityAgent.AttachedPeg.Exists())
            {
                yield break;
            }

            agent.Enabled = true;
            agent.priority = navPriority;
            agent.SetDestination(destination);
            CurrentWalkSpeed = agent.Velocity.Length();
            while (order.IsCurrent && agent.IsOn && (agent.IsPathPending || agent.RemainingDistance > agent.stoppingDistance))
            {
                agent.IsStopped = false;
                bool isFar = !agent.IsPathPending && agent.RemainingDistance > minRunningDistance;
                agent.speed = isFar ? 2 * maxWalkSpeed : maxWalkSpeed;
                GiveWay(agent);
                ResetIdleTimeOut();
                yield return null;
            }

            // Who was put onto a peg on the way has not arrived.
            if (!order.IsCurrent || !agent.IsOn)
            {
                yield break;
            }
        }

        KeepPlace();
        callback?.Invoke();
    }

    private IEnumerator TurnToward(Vector3 target, Action? callback)
    {
        Order order = BeginOrder();
        Quaternion from = Transform.Rotation;
        Quaternion to = Facing(target);
        float angle = Rotations.Angle(from, to);
        bool isJumped = angle > MostSteppedTurn;
        if (isJumped)
        {
            Trigger(JumpTrigger, 0.3f);
            yield return Wait.Seconds(SecondsToGatherForTurn);
        }

        float duration = isJumped ? SecondsOfJumpedTurn : angle / MostSteppedTurn * SecondsOfSteppedTurn;
        for (float elapsed = 0; elapsed < duration && order.IsCurrent; elapsed += Time.Delta)
        {
            Face(Quaternion.Slerp(from, to, elapsed / duration));
            CurrentWalkSpeed = isJumped ? 0 : maxWalkSpeed;
            yield return null;
        }

        if (order.IsCurrent)
        {
            Face(to);
            CurrentWalkSpeed = 0;
            callback?.Invoke();
        }
    }

    private void StandStill()
    {
        if (NavMeshAgent is { IsOn: true })
        {
            NavMeshAgent.IsStopped = true;
        }

        CurrentWalkSpeed = 0;
    }
}
