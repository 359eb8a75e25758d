using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Bravonauts.Commanded;

namespace quillory.prototyping_V2;

/// <summary>Lets its object snap onto pegs. The object's <see cref="InputHandler"/> tells it of fingers. See <see cref="PegLink"/>.</summary>
public class ConnectivityAgent : Component, IPeggable
{
    /// <summary>The point that sits on an ordinary peg. The object's own place if it is not set.</summary>
    public Transform? snapHoleTransform;

    /// <summary>The point that sits in a hand. The object's own place if it is not set.</summary>
    public Transform? holdingRefTransform;

    /// <summary>The pegs onto which it may snap. Of two as near, the earlier one gets it.</summary>
    public List<SnapPeg> potentionalSnapPegs = [];

    public PrivateEvents.SnapPegEvent onAttachedToPeg = new();
    public PrivateEvents.SnapPegEvent onRemovedFromPeg = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private readonly OwnSize size;
    private InputHandler? inputHandler;

    public ConnectivityAgent() => (Link, size) = (new PegLink(this), new OwnSize(this));

    public PrivateEvents.SnapPegEvent OnAttachedToPeg => onAttachedToPeg;

    public PrivateEvents.SnapPegEvent OnRemovedFromPeg => onRemovedFromPeg;

    public Transform SnapHoleTransform => snapHoleTransform ?? Transform;

    public Transform HoldingRefTransform => holdingRefTransform ?? Transform;

    public List<SnapPeg> PotentionalSnapPegs => potentionalSnapPegs;

    /// <summary>The peg that it is on, or on its way to. Set by content for what starts on a peg.</summary>
    [field: Authored]
    public SnapPeg? AttachedPeg { get; set; }

    public bool HasClicked => Link.HasClicked;

    public bool IsDragged => inputHandler is { IsDragged: true };

    public PegLink Link { get; }

    public void MoveTo(Transform? parent) => size.MoveTo(parent);

    public void HandleDragBegin(PointerData data) => Link.BeginDrag();

    public void HandleDragUpdate(PointerData data) => Link.Drag(data.Position);

    public void HandleDragEnd(PointerData data) => Link.EndDrag();

    public virtual bool FindNearestSnapPeg(Vector2 screenPosition, [NotNullWhen(true)] out SnapPeg? peg) =>
        Link.TryFindNearest(mainCamera, screenPosition, out peg);

    public virtual void HandleRemovedFromPeg(SnapPeg peg)
    {
        Link.HasClicked = false;
        onRemovedFromPeg.Raise(peg);
    }

    public virtual void HandleAttachedToPeg(SnapPeg peg)
    {
        Link.HasClicked = true;
        onAttachedToPeg.Raise(peg);
    }

    protected override void OnWake()
    {
        size.Remember();
        inputHandler = Get<InputHandler>();
    }

    protected override void OnStart() => Link.Start();
}
