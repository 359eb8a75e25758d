using System.Numerics;

namespace Bravonauts.Commanded;

/// <content>At a finger: it walks under it where there is ground, and hangs from it elsewhere.</content>
public partial class Puppet
{
    /// <summary>Ground may be as steep as that: its normal points up by the cosine of 45 degrees.</summary>
    private const float dotOf45Degrees = 0.7071068f;
    private const float ViewLength = 100;

    /// <summary>Above the floor, where there is no other ground.</summary>
    private const float HighestWalk = 0.5f;
    private const float TurnPerSecond = 900;

    /// <summary>Coming down from the air is no walk: only after this long the way counts.</summary>
    private const float SecondsToFindFeet = 0.25f;

    private static readonly AnimatorName IsHanging = "isHanging";

    private bool isDragged;
    private Vector3 newValidDragVelocity;
    private Quaternion heading;
    private float walksFrom;

    public bool IsDragged
    {
        get => isDragged;
        set
        {
            isDragged = value;
            if (NavMeshAgent is { IsOn: true })
            {
                NavMeshAgent.IsStopped = true;
                NavMeshAgent.Velocity = Vector3.Zero;
            }
        }
    }

    /// <summary>Something has hold of it, so it neither falls nor lands. Override it for who is led by a finger that doesn't touch him.</summary>
    protected virtual bool IsHeld => connectivityAgent.IsDragged;

    /// <summary>No way would ever lead it back.</summary>
    private bool IsOffGround => NavMeshAgent != null && FindGround(Transform.Position, GroundReach) == null;

    /// <summary>The template lets whatever feels the finger call it.</summary>
    public virtual void HandlePointerClick(PointerData data) { }

    protected void BeginDrag()
    {
        BeginFlight();
        IsDragged = true;
        LookAhead();
        lookingController!.LookAround();
    }

    /// <summary>To be called every frame of a drag, once the figure is where the finger wants it.</summary>
    protected void FollowFinger()
    {
        IsDragged = true;
        ResetIdleTimeOut();
        if (connectivityAgent.AttachedPeg.Exists())
        {
            IsInAir = false;
            CurrentWalkSpeed = 0;
        }
        else if (TryFindFooting(out Vector3 footing))
        {
            IsInAir = false;
            StandOn(footing);
            WalkAlong(finger.DragVelocity with { Y = 0 });
        }
        else
        {
            IsInAir = true;
            LookAhead();
            walksFrom = Time.Now + SecondsToFindFeet;
        }

        animator.SetBool(IsHanging, isInAir);
    }

    protected void EndDrag()
    {
        IsDragged = false;
        CurrentWalkSpeed = 0;
        animator.SetBool(IsHanging, false);
        if (connectivityAgent.AttachedPeg.Exists())
        {
            isInAir = false;
        }
        else if (IsInAir || IsOffGround)
        {
            Fall(FindLanding());
        }
        else
        {
            KeepPlace();
        }
    }

    /// <summary>The ground that one sees behind the figure's feet.</summary>
    private bool TryFindFooting(out Vector3 footing)
    {
        Vector3 place = Transform.Position;
        if (walkableLayerMask == 0)
        {
            footing = place with { Y = floorLevel };
            return place.Y <= floorLevel + HighestWalk;
        }

        Vector3 eye = mainCam.Transform.Position;
        bool isThere = Stage.Get<PhysicsWorld>().Raycast(new Ray(eye, place - eye), out Hit hit, ViewLength, walkableLayerMask)
            && hit.Normal.Y >= dotOf45Degrees;
        footing = isThere ? FindGround(hit.Point, GroundReach) ?? hit.Point : place;
        return isThere;
    }

    private void StandOn(Vector3 footing)
    {
        Transform.Position = footing;
        if (NavMeshAgent != null)
        {
            NavMeshAgent.priority = navPriority;
            NavMeshAgent.Warp(footing);
            NavMeshAgent.IsStopped = true;
        }
    }

    private void LookAhead() => (heading, newValidDragVelocity) = (Transform.Rotation, Transform.Forward);

    /// <summary>Slowly dragged it keeps looking where it went.</summary>
    private void WalkAlong(Vector3 velocity)
    {
        CurrentWalkSpeed = Time.Now < walksFrom ? 0 : MathF.Min(velocity.Length(), 2 * maxWalkSpeed);
        if (CurrentWalkSpeed > 0.5f * maxWalkSpeed)
        {
            newValidDragVelocity = velocity;
        }

        heading = Rotations.TurnToward(heading, Rotations.Look(newValidDragVelocity with { Y = 0 }), TurnPerSecond * Time.Delta);
        Transform.Rotation = heading;
    }

    /// <summary>Whoever is switched off in the middle of a drag never hears of its end.</summary>
    private void LetGoIfFingerIsGone()
    {
        if (isDragged && !IsHeld)
        {
            if (connectivityAgent is { HasClicked: false, AttachedPeg: { } peg } && peg.Exists())
            {
                connectivityAgent.AttachToPeg(peg);
            }

            EndDrag();
        }
    }
}
