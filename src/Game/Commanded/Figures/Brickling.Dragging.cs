using System.Numerics;

namespace quillory.prototyping;

/// <content>At a finger: it walks under it where there is ground, and hangs from it elsewhere.</content>
public partial class Brickling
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
            if (navMeshAgent is { IsOn: true })
            {
                navMeshAgent.IsStopped = true;
                navMeshAgent.Velocity = Vector3.Zero;
            }
        }
    }

    /// <summary>The template lets the figure's <see cref="DragAndConnectAgent"/> call it; so also those that follow.</summary>
    public virtual void HandlePointerClick(PointerData data) { }

    public virtual void HandleOnDragBegin(PointerData data)
    {
        BeginFlight();
        IsDragged = true;
        LookAhead();
        lookingController!.LookAround();
    }

    public virtual void HandleOnDragUpdate(Vector3 position, Quaternion rotation, PointerData data)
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
            WalkAlong(connectivityAgent.DragVelocity with { Y = 0 });
        }
        else
        {
            IsInAir = true;
            LookAhead();
            walksFrom = Time.Now + SecondsToFindFeet;
        }

        animator.SetBool(IsHanging, isInAir);
    }

    public virtual void HandleOnDragEnd(PointerData data) => LetGo();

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
        bool isThere = Stage.Get<PhysicsWorld>().Raycast(new Ray(eye, place - eye), out Hit hit, ViewLength, walkableLayerMask) && hit.Normal.Y >= dotOf45Degrees;
        footing = isThere ? FindGround(hit.Point, GroundReach) ?? hit.Point : place;
        return isThere;
    }

    private void StandOn(Vector3 footing)
    {
        Transform.Position = footing;
        if (navMeshAgent != null)
        {
            navMeshAgent.priority = navPriority;
            navMeshAgent.Warp(footing);
            navMeshAgent.IsStopped = true;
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

    private void LetGo()
    {
        IsDragged = false;
        CurrentWalkSpeed = 0;
        animator.SetBool(IsHanging, false);
        if (IsInAir)
        {
            Fall(FindLanding());
        }
    }

    /// <summary>Whoever is switched off in the middle of a drag never hears of its end.</summary>
    private void LetGoIfFingerIsGone()
    {
        if (isDragged && !connectivityAgent.IsDragged)
        {
            LetGo();
        }
    }
}
