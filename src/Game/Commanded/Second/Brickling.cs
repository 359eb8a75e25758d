using System.Collections;
using System.Numerics;
using Bravonauts.Commanded;

namespace quillory.prototyping_V2;

/// <summary>
/// A figure of this framework. What it can do stands in <see cref="Puppet"/>. Several share their ground:
/// where one stands it is an obstacle, and who meets another on the way soon lets it pass.
/// </summary>
public class Brickling : Puppet
{
    private const float SecondsBetweenWays = 1;
    private const float BounceGravity = 80;
    private const float BounceHeight = 0.35f;

    private static readonly AnimatorName IsFalling = "isFalling";

    private float sinceGivingWay;

    public ConnectivityAgent ConnectivityAgent { get; private set; } = null!;

    public InputHandler InputHandler { get; private set; } = null!;

    public float IdleTimeOut
    {
        get => idleTimeOut;
        set => idleTimeOut = value;
    }

    public bool IsChild => isChild;

    public int AICoroutineID => aiCoroutineID;

    /// <summary>What it is for others while it stands. None if they may walk through it.</summary>
    protected NavObstacle? NavMeshObstacleSelf { get; private set; }

    protected override bool RunsAfterItems => false;

    protected override bool IsInAirWhileHopping => true;

    public void StopAICoroutines() => BeginOrder();

    /// <summary>The template lets the figure's <see cref="InputHandler"/> call it; so also those that follow.</summary>
    public virtual void HandlePointerDown(PointerData data) { }

    public virtual void HandleDragBegin(PointerData data) => BeginDrag();

    public virtual void HandleDragTransformUpdate(Vector3 position, Quaternion rotation, PointerData data) => FollowFinger();

    public virtual void HandleDragEnd(PointerData data) => EndDrag();

    /// <summary>Hops back to a point, and keeps facing where it came from.</summary>
    public virtual void BounceBack(Vector3 target, Action? callback = null) => StartRoutine(Bounce(target, callback));

    protected override void OnWake()
    {
        base.OnWake();
        (ConnectivityAgent, InputHandler) = (Get<ConnectivityAgent>()!, Get<InputHandler>()!);
        NavMeshObstacleSelf = Get<NavObstacle>();
        StopBeingInTheWay();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        MeasureVelocity(Time.Delta);
    }

    protected override float MeasureSteps(NavAgent agent) => MathF.Min(Velocity.Length(), agent.speed);

    protected override bool IsThere(NavAgent agent, Vector3 destination) =>
        Vector3.DistanceSquared(Transform.Position, destination) <= agent.stoppingDistance * agent.stoppingDistance;

    protected override bool StopBeingInTheWay()
    {
        if (NavMeshObstacleSelf is not { Enabled: true } obstacle)
        {
            return false;
        }

        obstacle.Enabled = false;
        return true;
    }

    /// <summary>Of two that block each other, one soon has the right of way.</summary>
    protected override void GiveWay(NavAgent agent)
    {
        sinceGivingWay += Time.Delta;
        if (sinceGivingWay > SecondsBetweenWays)
        {
            sinceGivingWay = 0;
            agent.priority = navPriority + Rng.Range(0, 2);
        }
    }

    protected override void KeepPlace()
    {
        base.KeepPlace();
        SetNavAgentPriority(navPriority + 1);
        if (NavMeshObstacleSelf is { } obstacle)
        {
            StopWalking();
            obstacle.Enabled = true;
        }
    }

    protected override Quaternion TurnForHop(SnapPeg peg) => Facing(peg.AttachParent.Position);

    private IEnumerator Bounce(Vector3 target, Action? callback)
    {
        Order order = BeginFlight();
        LeavePeg();
        var arc = new JumpCurve(Transform.Position, target, BounceHeight);
        float duration = arc.CalculateTotalJumpDuration(BounceGravity);
        Quaternion from = Transform.Rotation;
        Vector3 back = (Transform.Position - target) with { Y = 0 };
        Quaternion to = back.LengthSquared() < Vectors.EqualSquared ? from : Rotations.Look(back);
        ResetIdleTimeOut();
        for (float elapsed = 0; elapsed < duration && GoesOn(order); elapsed += Time.Delta)
        {
            float share = elapsed / duration;
            Transform.SetPositionAndRotation(arc.Evaluate(share), Quaternion.Slerp(from, to, Easing.Quadratic.Out(share)));
            Animator.SetBool(IsFalling, true);
            IsInAir = true;
            yield return null;
        }

        Animator.SetBool(IsFalling, false);
        if (!GoesOn(order))
        {
            EndFlight(order);
            yield break;
        }

        Transform.SetPositionAndRotation(target, to);
        Land();
        callback?.Invoke();
    }
}
