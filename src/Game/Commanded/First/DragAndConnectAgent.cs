using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Bravonauts.Commanded;

namespace quillory.prototyping;

/// <summary>Lets a finger drag its object, and lets the object snap onto pegs. See <see cref="PegLink"/>.</summary>
public class DragAndConnectAgent : DragAgent, IPeggable
{
    /// <summary>The point that sits on an ordinary peg. The object's own place if it is not set.</summary>
    public Transform? snapHoleTransform;

    /// <summary>The point that sits in a hand. The object's own place if it is not set.</summary>
    public Transform? holdingRefTransform;

    /// <summary>The pegs onto which it may snap. Of two as near, the earlier one gets it.</summary>
    public List<SnapPeg> potentionalSnapPegs = [];

    public PrivateEvents.SnapPegEvent onAttachedToPeg = new();
    public PrivateEvents.SnapPegEvent onRemovedFromPeg = new();

    public DragAndConnectAgent() => Link = new PegLink(this);

    public PrivateEvents.SnapPegEvent OnAttachedToPeg => onAttachedToPeg;

    public PrivateEvents.SnapPegEvent OnRemovedFromPeg => onRemovedFromPeg;

    public Transform SnapHoleTransform => snapHoleTransform ?? Transform;

    public Transform HoldingRefTransform => holdingRefTransform ?? Transform;

    public List<SnapPeg> PotentionalSnapPegs => potentionalSnapPegs;

    /// <summary>The peg that it is on, or on its way to. Set by content for what starts on a peg.</summary>
    [field: Authored]
    public SnapPeg? AttachedPeg { get; set; }

    public bool HasClicked => Link.HasClicked;

    public PegLink Link { get; }

    public virtual bool FindNearestSnapPeg(Vector2 screenPosition, [NotNullWhen(true)] out SnapPeg? peg) =>
        Link.TryFindNearest(MainCamera, screenPosition, out peg);

    public virtual void HandleRemovedFromPeg(SnapPeg peg)
    {
        Link.HasClicked = false;
        onRemovedFromPeg.Raise(peg);
    }

    public virtual void HandleAttachedToPeg(SnapPeg peg)
    {
        Log.Info($"HandleAttachedToPeg: {peg.SceneObject.Name}");
        Link.HasClicked = true;
        onAttachedToPeg.Raise(peg);
    }

    public override void OnBeginDrag(PointerData data)
    {
        Link.BeginDrag();
        base.OnBeginDrag(data);
    }

    public override void OnEndDrag(PointerData data)
    {
        if (data == TouchEventData)
        {
            Link.EndDrag();
        }

        base.OnEndDrag(data);
    }

    public override void ShiftBy(Vector3 way)
    {
        base.ShiftBy(way);
        Link.ShiftBy(way);
    }

    protected override void OnStart() => Link.Start();

    protected override void HandleDragUpdate(Vector3 position, Quaternion rotation, PointerData data)
    {
        Link.Drag(data.Position);
        base.HandleDragUpdate(Link.Glide.Position, Link.Glide.Rotation, data);
    }
}
