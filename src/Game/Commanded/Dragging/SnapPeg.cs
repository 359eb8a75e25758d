using System.Numerics;

namespace Bravonauts.Commanded;

/// <summary>A place onto which things and figures snap: a stand, a seat, a hand. It holds one.</summary>
public class SnapPeg : Component
{
    /// <summary>An inactive peg is never chosen.</summary>
    public bool IsActive = true;

    /// <summary>Whether things snap while they are still dragged; else only when they are let go.</summary>
    public bool SnapOnWhileDragging = true;

    /// <summary>A hand: things align the point by which they are held.</summary>
    public bool IsHoldPeg;

    /// <summary>How high above the peg a thing hovers before it clicks on.</summary>
    public float pegHeight = 0.15f;

    /// <summary>How far it reaches, as a share of the screen's height.</summary>
    public float SnappingDistance = 0.085f;

    /// <summary>What things are hung on instead of the peg itself.</summary>
    public Transform? altParent;

    /// <summary>The other parent stays put: then the peg reaches out from all along the way to it.</summary>
    public bool isAltParentStatic = true;

    public PrivateEvents.ObjectAndSnapPegEvent OnItemAttach = new();
    public PrivateEvents.ObjectAndSnapPegEvent OnAttachedItemDragEnd = new();
    public PrivateEvents.ObjectAndSnapPegEvent OnItemRemove = new();

    /// <summary>What is on the peg, or on its way to it.</summary>
    public SceneObject? AttachedObject;

    /// <summary>Its other name.</summary>
    public SceneObject? AttachedGameObject
    {
        get => AttachedObject;
        set => AttachedObject = value;
    }

    public float PegHeight => pegHeight;

    public bool IsAttachParentStatic => isAltParentStatic;

    public Transform AttachParent => altParent ?? Transform;

    /// <summary>Nothing else is on it or on its way to it, and nothing can sit on what it carries.</summary>
    public bool IsFreeFor(SceneObject item) => (!AttachedObject.Exists() || AttachedObject == item) && !IsCarriedBy(item);

    public bool IsCarriedBy(SceneObject item) => Transform.IsBelow(item.Transform) || AttachParent.IsBelow(item.Transform);

    public virtual void HandleItemAttach(SceneObject? item) => OnItemAttach.Raise(item, this);

    public virtual void HandleAttachedItemDragEnd(SceneObject? item) => OnAttachedItemDragEnd.Raise(item, this);

    public virtual void HandleItemRemove(SceneObject? item) => OnItemRemove.Raise(item, this);

    /// <summary>A seat that ends lets go of its sitter first. What a hand holds ends with it.</summary>
    protected override void OnDisable()
    {
        if (!IsDestroyed || IsHoldPeg || SceneObject.Scene!.IsEnding || AttachedObject is not { } sitter)
        {
            return;
        }

        if (!sitter.Exists())
        {
            // It hangs on what ends.
            sitter.Transform.SetParent(null);
        }

        if (sitter.Get<IPeggable>() is { HasClicked: true } item && item.AttachedPeg == this)
        {
            item.Link.Leave(this);
            sitter.Get<Puppet>()?.ComeDown();
        }
    }
}
