using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace quillory.prototyping;

/// <summary>Lets a finger drag its object, and lets the object snap onto pegs that it comes near.</summary>
public class DragAndConnectAgent : DragAgent
{
    /// <summary>The point that sits on an ordinary peg. The object's own place if it is not set.</summary>
    public Transform? snapHoleTransform;

    /// <summary>The point that sits in a hand. The object's own place if it is not set.</summary>
    public Transform? holdingRefTransform;

    /// <summary>The pegs onto which it may snap. Of two as near, the earlier one gets it.</summary>
    public List<SnapPeg> potentionalSnapPegs = [];

    public PrivateEvents.SnapPegEvent onAttachedToPeg = new();
    public PrivateEvents.SnapPegEvent onRemovedFromPeg = new();

    /// <summary>The peg that it is on, or on its way to.</summary>
    public SnapPeg? AttachedPeg;

    public PrivateEvents.SnapPegEvent OnAttachedToPeg => onAttachedToPeg;

    public PrivateEvents.SnapPegEvent OnRemovedFromPeg => onRemovedFromPeg;

    public Transform SnapHoleTransform => snapHoleTransform ?? Transform;

    public Transform HoldingRefTransform => holdingRefTransform ?? Transform;

    /// <summary>It sits on <see cref="AttachedPeg"/>; before, it only hovers there.</summary>
    public bool HasClicked { get; private set; }

    /// <summary>Snaps it onto the peg at once.</summary>
    public void AttachToPeg(SnapPeg peg, bool invokeHandlers = true) => (AttachedPeg, HasClicked) = (peg, invokeHandlers);

    /// <summary>Takes it off its peg at once.</summary>
    public void RemoveFromPeg(bool invokeHandlers = true) => (AttachedPeg, HasClicked) = (null, !invokeHandlers);

    public void AddNewPotentionalSnapPeg(SnapPeg peg)
    {
        if (!potentionalSnapPegs.Contains(peg))
        {
            potentionalSnapPegs.Add(peg);
        }
    }

    public void RemovePotentionalSnapPeg(SnapPeg peg) => potentionalSnapPegs.Remove(peg);

    /// <summary>Where it would be on that peg.</summary>
    public void EvaluateAttachedPositionAndRotation(SnapPeg peg, out Vector3 position, out Quaternion rotation) =>
        (position, rotation) = (peg.AttachParent.Position, peg.AttachParent.Rotation);

    public void OverrideHasClicked(bool hasClicked) => HasClicked = hasClicked;

    public void OverridePrevSnapPeg(SnapPeg? peg) => AttachedPeg = peg;

    /// <summary>The peg in reach of a finger at this point of the screen.</summary>
    public virtual bool FindNearestSnapPeg(Vector2 screenPosition, [NotNullWhen(true)] out SnapPeg? peg) => (peg = null) != null;

    public virtual void HandleRemovedFromPeg(SnapPeg peg) => onRemovedFromPeg.Raise(peg);

    public virtual void HandleAttachedToPeg(SnapPeg peg) => onAttachedToPeg.Raise(peg);
}
