using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Bravonauts.Commanded;

/// <summary>
/// Holds an item on its peg. Near a peg a dragged item glides to a point above it, and clicks on as soon as it stands over the peg;
/// dragged away it comes off again.
/// </summary>
public sealed class PegLink(IPeggable item)
{
    private const float smoothTime = 0.075f;

    /// <summary>How near to the peg's axis it must be to click on.</summary>
    private const float ClicksWithin = 0.02f;

    /// <summary>From farther away than this one would see it jump onto the peg.</summary>
    private const float Near = 0.4f;

    private Vector3 snapPosVelocity;
    private float rotVelocity;
    private SnapPeg? reserved;
    private int reservations;

    public bool HasClicked { get; set; }

    /// <summary>A peg waits for it.</summary>
    public bool IsOnItsWay => reserved != null;

    /// <summary>On which it was in the last frame of a drag.</summary>
    public SnapPeg? Previous { get; set; }

    /// <summary>Where it glides; else where it was last free.</summary>
    public (Vector3 Position, Quaternion Rotation) Glide { get; private set; } = (default, Quaternion.Identity);

    private Transform Transform => item.Transform;

    /// <summary>Content may have put it on a peg.</summary>
    public void Start()
    {
        Previous = item.AttachedPeg;
        HasClicked = item.AttachedPeg != null;
        if (item.AttachedPeg != null)
        {
            item.AttachedPeg.AttachedObject = item.SceneObject;
        }
    }

    public void BeginDrag()
    {
        GiveBack();
        Glide = (Transform.Position, Transform.Rotation);
        (snapPosVelocity, rotVelocity) = (Vector3.Zero, 0);
    }

    public void ShiftBy(Vector3 way) => Glide = (Glide.Position + way, Glide.Rotation);

    /// <summary>To be called once the item is where the finger wants it.</summary>
    public void Drag(Vector2 finger)
    {
        item.FindNearestSnapPeg(finger, out SnapPeg? peg);
        item.AttachedPeg = peg;
        item.MoveTo(peg?.AttachParent);
        if (peg == null)
        {
            Glide = (Transform.Position, Transform.Rotation);
        }

        if (peg != Previous)
        {
            ReleasePrevious();
        }

        if (peg != null)
        {
            peg.AttachedObject = item.SceneObject;
            if (peg.SnapOnWhileDragging)
            {
                Approach(peg);
            }
        }

        Previous = item.AttachedPeg;
    }

    public void EndDrag()
    {
        // Another finger may have put the peg's owner onto this item meanwhile.
        if (item.AttachedPeg.OrNull() is { } carried && carried.IsCarriedBy(item.SceneObject))
        {
            Leave(carried, HasClicked);
        }

        if (item.AttachedPeg.OrNull() is not { } peg)
        {
            return;
        }

        SitOn(peg);
        if (!HasClicked)
        {
            Click(peg);
        }

        // From here on it counts as let go: whoever listens at the peg passes over a figure that a finger still holds.
        if (item.SceneObject.Get<Puppet>() is { } figure)
        {
            figure.IsDragged = false;
        }

        peg.HandleAttachedItemDragEnd(item.SceneObject);
    }

    public void Attach(SnapPeg peg, bool invokeHandlers)
    {
        GiveBack();
        if (item.AttachedPeg.Exists() && item.AttachedPeg != peg)
        {
            Remove(invokeHandlers && HasClicked);
        }

        (item.AttachedPeg, Previous, HasClicked) = (peg, peg, true);
        peg.AttachedObject = item.SceneObject;
        SitOn(peg);
        if (invokeHandlers)
        {
            Click(peg);
        }
    }

    public void Remove(bool invokeHandlers) => Leave(item.AttachedPeg.OrNull(), invokeHandlers);

    public void Leave(SnapPeg? peg, bool invokeHandlers = true)
    {
        item.AttachedPeg = null;
        Previous = null;
        HasClicked = false;
        reserved = null;
        item.MoveTo(null);
        if (peg == null)
        {
            return;
        }

        Empty(peg);
        if (invokeHandlers)
        {
            item.HandleRemovedFromPeg(peg);
            peg.HandleItemRemove(item.SceneObject);
        }
    }

    /// <summary>Nobody else takes the peg while the item is on its way there. What was reserved before is free again.</summary>
    /// <returns>The reservation's number.</returns>
    public int Reserve(SnapPeg peg)
    {
        GiveBack();
        (reserved, item.AttachedPeg) = (peg, peg);
        peg.AttachedObject = item.SceneObject;
        return ++reservations;
    }

    /// <summary>Whether it still holds: no finger, no hand and no other peg has come between.</summary>
    public bool IsReserved(int number) => IsOnItsWay && number == reservations;

    /// <summary>Frees the peg that was reserved, if it still is.</summary>
    public void GiveBack()
    {
        if (reserved is not { } peg)
        {
            return;
        }

        reserved = null;
        Empty(peg);
        if (item.AttachedPeg == peg)
        {
            item.AttachedPeg = null;
        }
    }

    public (Vector3 Position, Quaternion Rotation) SeatOn(SnapPeg peg)
    {
        Transform reference = ReferenceFor(peg);
        Transform parent = peg.AttachParent;
        var back = Quaternion.Inverse(Transform.Rotation);
        Quaternion rotation = Quaternion.Normalize(parent.Rotation * Quaternion.Inverse(back * reference.Rotation));
        return (parent.Position - Vector3.Transform(Vector3.Transform(reference.Position - Transform.Position, back), rotation), rotation);
    }

    /// <summary>The nearest peg in reach of the finger, of the item, or of anything between them. Of two as near, the earlier one.</summary>
    public bool TryFindNearest(Camera camera, Vector2 finger, [NotNullWhen(true)] out SnapPeg? peg)
    {
        peg = null;
        float least = float.PositiveInfinity;
        float screenHeight = item.SceneObject.Stage.Get<Screen>().Size.Y;
        foreach (SnapPeg candidate in item.PotentionalSnapPegs)
        {
            if (!candidate.Exists() || !candidate.IsActive || !candidate.SceneObject.ActiveInHierarchy || !candidate.IsFreeFor(item.SceneObject))
            {
                continue;
            }

            Vector2 from = OnScreen(candidate.Transform.Position);
            Vector2 to = candidate.IsAttachParentStatic ? OnScreen(candidate.AttachParent.Position) : from;
            float miss = MathF.Sqrt(Utils.SqrDistanceBetweenTwoSegments2D(from, to, finger, OnScreen(ReferenceFor(candidate).Position)));
            if (miss < candidate.SnappingDistance * screenHeight && miss < least)
            {
                (peg, least) = (candidate, miss);
            }
        }

        return peg != null;

        Vector2 OnScreen(Vector3 place) => camera.WorldToScreen(place).XY();
    }

    private Transform ReferenceFor(SnapPeg peg) => peg.IsHoldPeg ? item.HoldingRefTransform : item.SnapHoleTransform;

    private void SitOn(SnapPeg peg)
    {
        (Vector3 position, Quaternion rotation) = SeatOn(peg);
        bool isTakenFromAfar = item.SceneObject.Get<Puppet>() == null && Vector3.Distance(position, Transform.Position) > Near;
        if (isTakenFromAfar)
        {
            Transform.PutElsewhere(Sit);
        }
        else
        {
            Sit();
        }

        void Sit()
        {
            Transform.SetPositionAndRotation(position, rotation);
            item.MoveTo(peg.AttachParent);
        }
    }

    /// <summary>Glides to the point above the peg, and onto it from there.</summary>
    private void Approach(SnapPeg peg)
    {
        (Vector3 position, Quaternion rotation) = SeatOn(peg);
        if (HasClicked)
        {
            Transform.SetPositionAndRotation(position, rotation);
            return;
        }

        Vector3 hover = position + peg.AttachParent.Up * peg.PegHeight;
        Glide = (
            SmoothDamp.Vector(Glide.Position, hover, ref snapPosVelocity, smoothTime),
            SmoothDamp.Rotation(Glide.Rotation, rotation, ref rotVelocity, smoothTime));
        Transform.SetPositionAndRotation(Glide.Position, Glide.Rotation);
        Vector3 aside = Vectors.ProjectOnPlane(ReferenceFor(peg).Position - peg.AttachParent.Position, peg.AttachParent.Up);
        if (aside.Length() < ClicksWithin)
        {
            Glide = (position, rotation);
            Transform.SetPositionAndRotation(position, rotation);
            Click(peg);
            (snapPosVelocity, rotVelocity) = (Vector3.Zero, 0);
        }
    }

    private void Click(SnapPeg peg)
    {
        item.HandleAttachedToPeg(peg);
        peg.HandleItemAttach(item.SceneObject);
    }

    private void ReleasePrevious()
    {
        bool hadClicked = HasClicked;
        HasClicked = false;
        if (Previous.OrNull() is not { } peg || peg.AttachedObject != item.SceneObject)
        {
            return;
        }

        Empty(peg);
        if (hadClicked)
        {
            item.HandleRemovedFromPeg(peg);
            peg.HandleItemRemove(item.SceneObject);
        }
    }

    private void Empty(SnapPeg peg)
    {
        if (peg.AttachedObject == item.SceneObject)
        {
            peg.AttachedObject = null;
        }
    }
}
