using System.Numerics;

namespace quillory.prototyping;

/// <summary>Lets a finger drag its object over a plane, and tells of it.</summary>
public class DragAgent : Component, IPointerDownHandler, IPointerUpHandler, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    public Vector3 dragPlaneNormal = -Vector3.UnitZ;
    public Vector3 dragPlanePoint;

    /// <summary>How the object is turned while it is dragged, in degrees.</summary>
    public Vector3 dragRotation = new(0, 180, 0);

    /// <summary>From the point under the finger to the object.</summary>
    public Vector3 dragOffset;

    /// <summary>Keeps the point that was grabbed under the finger, in place of <see cref="dragOffset"/>.</summary>
    public bool dynamicDragOffsetAndRotation;

    /// <summary>The object is never dragged lower.</summary>
    public float minDragHeight;

    public PrivateEvents.PointerEventDataEvent onDragBegin = new();
    public PrivateEvents.PointerEventDataEvent onDragEnd = new();
    public PrivateEvents.PointerEventDataEvent onPointerClick = new();
    public PrivateEvents.DragUpdateEvent onDragUpdate = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public PrivateEvents.PointerEventDataEvent OnDragBegin => onDragBegin;

    public PrivateEvents.PointerEventDataEvent OnDragEnd => onDragEnd;

    public PrivateEvents.PointerEventDataEvent OnPointerClick => onPointerClick;

    public PrivateEvents.DragUpdateEvent OnDragUpdate => onDragUpdate;

    public float MinDragHeight => minDragHeight;

    public Plane DraggingPlane { get; set; }

    public Quaternion DragRotation { get; set; } = Quaternion.Identity;

    public bool CanDrag { get; set; } = true;

    public bool IsDragged { get; set; }

    /// <summary>The finger to which the object belongs at the moment.</summary>
    public PointerData? TouchEventData { get; private set; }

    /// <summary>Units per second.</summary>
    public Vector3 DragVelocity { get; private set; }

    protected Camera MainCamera => mainCamera;

    public virtual void OnPointerDown(PointerData data) { }

    public virtual void OnPointerUp(PointerData data) { }

    public virtual void OnBeginDrag(PointerData data) { }

    public virtual void OnEndDrag(PointerData data) { }

    public virtual void OnDrag(PointerData data) { }

    protected virtual void HandleDragBegin(PointerData data) => onDragBegin.Raise(data);

    protected virtual void HandleDragUpdate(Vector3 position, Quaternion rotation, PointerData data) => onDragUpdate.Raise(position, rotation, data);

    protected virtual void HandleDragEnd(PointerData data) => onDragEnd.Raise(data);

    protected virtual void HandlePointerClick(PointerData data) => onPointerClick.Raise(data);
}
