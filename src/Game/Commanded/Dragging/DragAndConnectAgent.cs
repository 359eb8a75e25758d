using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Bravonauts.Commanded;

namespace quillory.prototyping;

/// <summary>
/// Lets a finger drag its object, and lets the object snap onto pegs: near one it glides to a point above it, and clicks on
/// as soon as it stands over the peg. Dragged away it comes off again.
/// </summary>
public class DragAndConnectAgent : DragAgent
{
    private const float smoothTime = 0.075f;

    /// <summary>How near to the peg's axis it must be to click on.</summary>
    private const float ClicksWithin = 0.02f;

    /// <summary>The point that sits on an ordinary peg. The object's own place if it is not set.</summary>
    public Transform? snapHoleTransform;

    /// <summary>The point that sits in a hand. The object's own place if it is not set.</summary>
    public Transform? holdingRefTransform;

    /// <summary>The pegs onto which it may snap. Of two as near, the earlier one gets it.</summary>
    public List<SnapPeg> potentionalSnapPegs = [];

    public PrivateEvents.SnapPegEvent onAttachedToPeg = new();
    public PrivateEvents.SnapPegEvent onRemovedFromPeg = new();

    /// <summary>The peg that it is on, or on its way to. Set by content for what starts on a peg.</summary>
    public SnapPeg? AttachedPeg;

    private SnapPeg? prevSnapPeg;
    private Vector3 overridePosition;
    private Quaternion overrideRotation = Quaternion.Identity;
    private Vector3 snapPosVelocity;
    private float rotVelocity;

    public PrivateEvents.SnapPegEvent OnAttachedToPeg => onAttachedToPeg;

    public PrivateEvents.SnapPegEvent OnRemovedFromPeg => onRemovedFromPeg;

    public Transform SnapHoleTransform => snapHoleTransform ?? Transform;

    public Transform HoldingRefTransform => holdingRefTransform ?? Transform;

    /// <summary>It sits on <see cref="AttachedPeg"/>; before, it only hovers there.</summary>
    public bool HasClicked { get; private set; }

    /// <summary>Snaps it onto the peg at once, off any other.</summary>
    public void AttachToPeg(SnapPeg peg, bool invokeHandlers = true)
    {
        if (AttachedPeg.Exists() && AttachedPeg != peg)
        {
            RemoveFromPeg(invokeHandlers && HasClicked);
        }

        (AttachedPeg, prevSnapPeg, HasClicked) = (peg, peg, true);
        peg.AttachedObject = SceneObject;
        SitOn(peg);
        if (invokeHandlers)
        {
            HandleAttachedToPeg(peg);
            peg.HandleItemAttach(SceneObject);
        }
    }

    /// <summary>Takes it off its peg at once.</summary>
    public void RemoveFromPeg(bool invokeHandlers = true)
    {
        SnapPeg? peg = AttachedPeg.OrNull();
        (AttachedPeg, prevSnapPeg, HasClicked) = (null, null, false);
        MoveTo(null);
        if (peg == null)
        {
            return;
        }

        Empty(peg);
        if (invokeHandlers)
        {
            onRemovedFromPeg.Raise(peg);
            peg.HandleItemRemove(SceneObject);
        }
    }

    public void AddNewPotentionalSnapPeg(SnapPeg peg)
    {
        if (!potentionalSnapPegs.Contains(peg))
        {
            potentionalSnapPegs.Add(peg);
        }
    }

    public void RemovePotentionalSnapPeg(SnapPeg peg) => potentionalSnapPegs.Remove(peg);

    /// <summary>Where it would be on that peg: its hole, or the point by which it is held, comes to lie exactly there.</summary>
    public void EvaluateAttachedPositionAndRotation(SnapPeg peg, out Vector3 position, out Quaternion rotation)
    {
        Transform reference = ReferenceFor(peg);
        Transform parent = peg.AttachParent;
        var back = Quaternion.Inverse(Transform.Rotation);
        rotation = Quaternion.Normalize(parent.Rotation * Quaternion.Inverse(back * reference.Rotation));
        position = parent.Position - Vector3.Transform(Vector3.Transform(reference.Position - Transform.Position, back), rotation);
    }

    public void OverrideHasClicked(bool hasClicked) => HasClicked = hasClicked;

    public void OverridePrevSnapPeg(SnapPeg? peg) => prevSnapPeg = peg;

    /// <summary>The peg in reach of a finger at this point of the screen, and of all between the finger and the object.</summary>
    public virtual bool FindNearestSnapPeg(Vector2 screenPosition, [NotNullWhen(true)] out SnapPeg? peg)
    {
        peg = null;
        float nearest = float.PositiveInfinity;
        float screenHeight = Stage.Get<Screen>().Size.Y;
        foreach (SnapPeg candidate in potentionalSnapPegs)
        {
            if (!candidate.Exists() || !candidate.IsActive || !candidate.SceneObject.ActiveInHierarchy || !candidate.IsFreeFor(SceneObject)
                || candidate.AttachParent.IsBelow(Transform))
            {
                continue;
            }

            Vector2 from = OnScreen(candidate.Transform);
            Vector2 to = candidate.IsAttachParentStatic ? OnScreen(candidate.AttachParent) : from;
            float distance = quillory.Utils.SqrDistanceBetweenTwoSegments2D(from, to, screenPosition, OnScreen(ReferenceFor(candidate)));
            float reach = candidate.SnappingDistance * screenHeight;
            if (distance < reach * reach && distance < nearest)
            {
                (peg, nearest) = (candidate, distance);
            }
        }

        return peg != null;
    }

    public virtual void HandleRemovedFromPeg(SnapPeg peg)
    {
        HasClicked = false;
        onRemovedFromPeg.Raise(peg);
    }

    public virtual void HandleAttachedToPeg(SnapPeg peg)
    {
        Log.Info($"HandleAttachedToPeg: {peg.SceneObject.Name}");
        HasClicked = true;
        onAttachedToPeg.Raise(peg);
    }

    public override void OnBeginDrag(PointerData data)
    {
        (overridePosition, overrideRotation) = (Transform.Position, Transform.Rotation);
        (snapPosVelocity, rotVelocity) = (Vector3.Zero, 0);
        base.OnBeginDrag(data);
    }

    public override void OnEndDrag(PointerData data)
    {
        if (data == TouchEventData && AttachedPeg.OrNull() is { } peg)
        {
            SitOn(peg);
            if (!HasClicked)
            {
                Click(peg);
            }

            peg.HandleAttachedItemDragEnd(SceneObject);
        }

        base.OnEndDrag(data);
    }

    protected override void OnStart()
    {
        prevSnapPeg = AttachedPeg;
        HasClicked = AttachedPeg != null;
        if (AttachedPeg != null)
        {
            AttachedPeg.AttachedObject = SceneObject;
        }
    }

    protected override void HandleDragUpdate(Vector3 position, Quaternion rotation, PointerData data)
    {
        FindNearestSnapPeg(data.Position, out AttachedPeg);
        SnapPeg? peg = AttachedPeg;
        MoveTo(peg?.AttachParent);
        if (peg == null)
        {
            (overridePosition, overrideRotation) = (Transform.Position, Transform.Rotation);
        }

        if (peg != prevSnapPeg)
        {
            ReleasePrevious();
        }

        if (peg != null)
        {
            peg.AttachedObject = SceneObject;
            if (peg.SnapOnWhileDragging)
            {
                Approach(peg);
            }
        }

        base.HandleDragUpdate(overridePosition, overrideRotation, data);
        prevSnapPeg = AttachedPeg;
    }

    private Transform ReferenceFor(SnapPeg peg) => peg.IsHoldPeg ? HoldingRefTransform : SnapHoleTransform;

    private Vector2 OnScreen(Transform place) => MainCamera.WorldToScreen(place.Position).XY();

    private void SitOn(SnapPeg peg)
    {
        EvaluateAttachedPositionAndRotation(peg, out Vector3 position, out Quaternion rotation);
        Transform.SetPositionAndRotation(position, rotation);
        MoveTo(peg.AttachParent);
    }

    /// <summary>Glides to the point above the peg, and onto it from there.</summary>
    private void Approach(SnapPeg peg)
    {
        EvaluateAttachedPositionAndRotation(peg, out Vector3 position, out Quaternion rotation);
        if (HasClicked)
        {
            Transform.SetPositionAndRotation(position, rotation);
            return;
        }

        Vector3 hover = position + peg.AttachParent.Up * peg.PegHeight;
        overridePosition = SmoothDamp.Vector(overridePosition, hover, ref snapPosVelocity, smoothTime);
        overrideRotation = SmoothDamp.Rotation(overrideRotation, rotation, ref rotVelocity, smoothTime);
        Transform.SetPositionAndRotation(overridePosition, overrideRotation);
        Vector3 aside = Vectors.ProjectOnPlane(ReferenceFor(peg).Position - peg.AttachParent.Position, peg.AttachParent.Up);
        if (aside.Length() < ClicksWithin)
        {
            (overridePosition, overrideRotation) = (position, rotation);
            Transform.SetPositionAndRotation(position, rotation);
            Click(peg);
            (snapPosVelocity, rotVelocity) = (Vector3.Zero, 0);
        }
    }

    private void Click(SnapPeg peg)
    {
        HandleAttachedToPeg(peg);
        peg.HandleItemAttach(SceneObject);
    }

    private void ReleasePrevious()
    {
        bool hadClicked = HasClicked;
        HasClicked = false;
        if (prevSnapPeg.OrNull() is not { } peg || peg.AttachedObject != SceneObject)
        {
            return;
        }

        Empty(peg);
        if (hadClicked)
        {
            HandleRemovedFromPeg(peg);
            peg.HandleItemRemove(SceneObject);
        }
    }

    private void Empty(SnapPeg peg)
    {
        if (peg.AttachedObject == SceneObject)
        {
            peg.AttachedObject = null;
        }
    }
}
