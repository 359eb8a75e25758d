using System.Collections;
using System.Numerics;
using quillory;

namespace Bravonauts.Commanded;

/// <content>Whatever happens in the air. It always ends on the ground, on a peg or at a finger, whatever the figure is told meanwhile.</content>
public partial class Puppet
{
    private const float JumpGravity = 40;
    private const float FallGravity = 50;
    private const float FastestFall = 50;

    /// <summary>Also from far beside all ground.</summary>
    private const float FallReach = 100;

    private const float PegHopHeight = 0.75f;

    /// <summary>Who stands no higher than this stands on the ground.</summary>
    private const float GroundMargin = 0.02f;

    private static readonly AnimatorName Leap = "JumpInstantly";
    private static readonly AnimatorName Landing = "Land";
    private static readonly AnimatorName IsFalling = "isFalling";

    private bool isInAir;
    private int flights;

    /// <summary>While it is in the air it doesn't walk anywhere.</summary>
    public bool IsInAir
    {
        get => isInAir;
        set
        {
            isInAir = value;
            if (value)
            {
                CurrentWalkSpeed = 0;
            }

            bool canWalk = !value && !connectivityAgent.AttachedPeg.Exists();
            if (canWalk)
            {
                StopBeingInTheWay();
            }

            if (NavMeshAgent != null)
            {
                NavMeshAgent.Enabled = canWalk;
            }
        }
    }

    private bool IsLanding => animator.GetBool(Landing) || animator.CurrentState().Name == "Land";

    /// <summary>Jumps in an arc.</summary>
    public virtual void JumpTo(Vector3 target, Action? callback = null, float jumpHeightMultiplier = 1) =>
        StartRoutine(Jump(target, callback, jumpHeightMultiplier));

    /// <summary>Hops onto a peg, also one that moves. The peg is taken from the beginning; if another has it, nothing happens.</summary>
    public virtual void JumpOnPeg(SnapPeg peg, Action? callback = null, float jumpDuration = 0.5f)
    {
        if (peg.IsFreeFor(SceneObject))
        {
            StartRoutine(HopOn(peg, callback, jumpDuration));
        }
    }

    /// <summary>Puts it onto a peg at once.</summary>
    public void AttachToPeg(SnapPeg peg, bool invokeHandlers = true)
    {
        if (isInAir || connectivityAgent.Link.IsOnItsWay)
        {
            // Or the flight would carry it on.
            BeginFlight();
            isInAir = false;
        }

        StopWalking();
        StopBeingInTheWay();
        connectivityAgent.AttachToPeg(peg, invokeHandlers);
    }

    /// <summary>Puts it on the ground there at once, free for anything new: off its peg, out of the air, and to be touched again.</summary>
    public void StandAt(Vector3 point)
    {
        BeginFlight();
        LeavePeg();
        (finger.Enabled, finger.CanDrag) = (true, true);
        Transform.Position = FindGround(point, GroundReach) ?? point with { Y = floorLevel };
        IsInAir = false;
        KeepPlace();
        ResetIdleTimeOut();
    }

    /// <summary>Falls to the height of this point, and lands there.</summary>
    public virtual void Fall(Vector3 landingPoint)
    {
        BeginFlight();
        LeavePeg();
        Transform.Position = landingPoint with { Y = Transform.Position.Y };
        StartRoutine(Drop(landingPoint.Y));
    }

    public virtual void Land()
    {
        CurrentWalkSpeed = 0;
        Trigger(Landing, 0.5f);
        ResetIdleTimeOut();
        IsInAir = false;
    }

    /// <summary>
    /// As <see cref="BeginOrder"/>, for who then carries the figure through the air. Who did so before lets go of it.
    /// If a newer order ends the flight half way: <see cref="EndFlight"/>.
    /// </summary>
    public Order BeginFlight()
    {
        flights++;
        animator.SetBool(IsFalling, false);
        BeginOrder();
        StopWalking();
        StopBeingInTheWay();
        return CurrentOrder;
    }

    /// <summary>To be called when a newer order has come in mid-air. Unless that one carries the figure on, it comes down.</summary>
    public void EndFlight(Order flight)
    {
        if (flight.Flight == flights)
        {
            isInAir = false;
            ComeDown();
        }
    }

    /// <summary>Falls to the ground if it hangs in the air and nobody holds it there.</summary>
    public virtual void ComeDown()
    {
        if (IsDragged || IsHeld || connectivityAgent.AttachedPeg.Exists())
        {
            return;
        }

        Vector3 ground = FindLanding();
        if (Transform.Position.Y > ground.Y)
        {
            Transform.Position = ground with { Y = Transform.Position.Y };
            StartRoutine(Drop(ground.Y));
        }
    }

    /// <summary>The end of a flight of one's own: it stands there. Only on the ground others walk round it.</summary>
    protected void StandAfterFlight(Vector3 place)
    {
        Transform.Position = place;
        isInAir = false;
        CurrentWalkSpeed = 0;
        if (place.Y < floorLevel + GroundMargin)
        {
            KeepPlace();
        }
    }

    /// <summary>Whether who hops onto a peg counts as being in the air, and so can't be sent elsewhere meanwhile.</summary>
    protected virtual bool IsInAirWhileHopping => false;

    /// <summary>How it is turned when it sets off for a peg.</summary>
    protected virtual Quaternion TurnForHop(SnapPeg peg) => Transform.Rotation;

    /// <summary>Nothing newer has come, and no finger has put it onto a peg meanwhile.</summary>
    protected bool GoesOn(Order flight) => flight.IsCurrent && !connectivityAgent.AttachedPeg.Exists();

    private IEnumerator Jump(Vector3 target, Action? callback, float heightMultiplier)
    {
        Order order = BeginFlight();
        LeavePeg();
        Trigger(Leap, 0.3f);
        Transform.Rotation = Facing(target);
        var arc = new JumpCurve(Transform.Position, target, heightMultiplier);
        float duration = arc.CalculateTotalJumpDuration(JumpGravity);
        ResetIdleTimeOut();
        for (float elapsed = 0; elapsed < duration && GoesOn(order); elapsed += Time.Delta)
        {
            Transform.Position = arc.Evaluate(elapsed / duration);
            isInAir = true;
            yield return null;
        }

        if (GoesOn(order))
        {
            Transform.Position = target;
            isInAir = false;
            callback?.Invoke();
        }
        else
        {
            EndFlight(order);
        }
    }

    private IEnumerator HopOn(SnapPeg peg, Action? callback, float duration)
    {
        Order order = BeginFlight();
        if (connectivityAgent.AttachedPeg != peg)
        {
            LeavePeg();
        }

        isInAir = false;
        PegLink link = connectivityAgent.Link;
        int hop = link.Reserve(peg);
        (Vector3 from, Quaternion facing) = (Transform.Position, TurnForHop(peg));
        Trigger(Leap, 0.3f);
        ResetIdleTimeOut();
        try
        {
            for (float elapsed = Time.Delta; elapsed < duration && order.IsCurrent && peg.Exists(); elapsed += Time.Delta)
            {
                float share = elapsed / duration;
                connectivityAgent.EvaluateAttachedPositionAndRotation(peg, out Vector3 seat, out Quaternion turn);
                float height = MathF.Min(share, 1 - share) * 2 * PegHopHeight;
                isInAir = IsInAirWhileHopping;
                Transform.SetPositionAndRotation(Vector3.Lerp(from, seat, share) + Vector3.UnitY * height, Quaternion.Slerp(facing, turn, share));
                yield return null;
            }
        }
        finally
        {
            if (link.IsReserved(hop))
            {
                // Who is hidden on the way comes down when he is back.
                link.GiveBack();
                isInAir = true;
            }
        }

        if (!order.IsCurrent)
        {
            EndFlight(order);
            yield break;
        }

        isInAir = false;
        if (!peg.Exists() || !peg.IsFreeFor(SceneObject))
        {
            ComeDown();
            yield break;
        }

        AttachToPeg(peg);
        callback?.Invoke();
    }

    private IEnumerator Drop(float ground)
    {
        int flight = ++flights;
        float speed = FallGravity * Time.Delta;
        while (Transform.Position.Y > ground && flight == flights && !IsHeld)
        {
            IsInAir = true;
            animator.SetBool(IsFalling, true);
            yield return null;
            if (flight == flights && !IsHeld)
            {
                speed = MathF.Min(speed + FallGravity * Time.Delta, FastestFall);
                Transform.Position -= Vector3.UnitY * (speed * Time.Delta);
            }
        }

        if (flight == flights && !IsHeld)
        {
            Transform.Position = Transform.Position with { Y = ground };
            animator.SetBool(IsFalling, false);
            Land();
        }
    }

    protected void LeavePeg()
    {
        if (connectivityAgent.AttachedPeg.Exists())
        {
            connectivityAgent.RemoveFromPeg(connectivityAgent.HasClicked);
        }
    }

    protected void StopWalking()
    {
        StandStill();
        if (NavMeshAgent != null)
        {
            NavMeshAgent.Enabled = false;
        }
    }

    private Vector3 FindLanding() => FindGround(Transform.Position, FallReach) ?? Transform.Position with { Y = floorLevel };

    /// <summary>
    /// What it did when it was hidden has ended: else it would walk on the spot, or hang in the air.
    /// Who was at a finger falls as soon as he notices that it has gone.
    /// </summary>
    private void BeginAnew()
    {
        StandStill();
        if (isInAir && !isDragged)
        {
            animator.SetBool(IsFalling, false);
            IsInAir = false;
            ComeDown();
        }
    }
}
