using System.Numerics;

namespace Bravonauts.Commanded;

/// <summary>
/// Lets a finger drag its object over a plane, and tells of it. As long as one finger has the object, others are ignored.
/// It follows before cameras do, so that the picture never lags behind it.
/// </summary>
[RunOrder(LateUpdate = LateOrder.Camera - 10)]
public class DragAgent : Component, IRemembersPlaces, IPointerDownHandler, IPointerUpHandler, IBeginDragHandler, IDragHandler, IEndDragHandler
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

    private readonly OwnSize size;
    private Vector3 dynamicDragOffset;
    private Vector3 prevPosition;
    private float dragVelocityCheckTime;

    public DragAgent() => size = new OwnSize(this);

    public PrivateEvents.PointerEventDataEvent OnDragBegin => onDragBegin;

    public PrivateEvents.PointerEventDataEvent OnDragEnd => onDragEnd;

    public PrivateEvents.PointerEventDataEvent OnPointerClick => onPointerClick;

    public PrivateEvents.DragUpdateEvent OnDragUpdate => onDragUpdate;

    public float MinDragHeight => minDragHeight;

    public Plane DraggingPlane { get; set; }

    public Quaternion DragRotation { get; set; } = Quaternion.Identity;

    public bool CanDrag { get; set; } = true;

    public bool IsDragged { get; set; }

    /// <summary>The finger to which the object belongs.</summary>
    public PointerData? TouchEventData { get; private set; }

    /// <summary>Units per second, measured several times a second.</summary>
    public Vector3 DragVelocity { get; private set; }

    protected Camera MainCamera => mainCamera;

    protected virtual float SecondsBetweenSamples => 0.1f;

    /// <summary>Whether it goes along with the finger.</summary>
    protected virtual bool FollowsFinger => true;

    public virtual void OnPointerDown(PointerData data)
    {
        if (CanDrag)
        {
            TouchEventData ??= data;
        }
    }

    public virtual void OnPointerUp(PointerData data)
    {
        // While it is dragged, the end of the drag follows.
        if (data != TouchEventData || IsDragged)
        {
            return;
        }

        TouchEventData = null;
        if (!data.IsDragging)
        {
            HandlePointerClick(data);
        }
    }

    public virtual void OnBeginDrag(PointerData data)
    {
        if (data != TouchEventData)
        {
            return;
        }

        HandleDragBegin(data);
        MoveTo(null);
        BeginMeasuring(data);
        IsDragged = true;
    }

    /// <summary>It follows every frame, whether the finger moves or not.</summary>
    public virtual void OnDrag(PointerData data) { }

    public virtual void OnEndDrag(PointerData data)
    {
        if (data == TouchEventData)
        {
            TouchEventData = null;
            IsDragged = false;
            HandleDragEnd(data);
        }
    }

    public void MoveTo(Transform? parent) => size.MoveTo(parent);

    public virtual void ShiftBy(Vector3 way) => prevPosition += way;

    protected override void OnWake()
    {
        size.Remember();
        DraggingPlane = Planes.Through(dragPlanePoint, dragPlaneNormal);
        DragRotation = Rotations.FromEuler(dragRotation);
    }

    protected override void OnEnable() => TouchEventData = null;

    protected override void OnDisable()
    {
        TouchEventData = null;
        IsDragged = false;
    }

    protected override void OnLateUpdate()
    {
        if (!IsDragged || !FollowsFinger || TouchEventData is not { } finger)
        {
            return;
        }

        if (TryFindPlace(finger, out Vector3 place))
        {
            place += dynamicDragOffsetAndRotation ? dynamicDragOffset : dragOffset;
            Transform.SetPositionAndRotation(place with { Y = MathF.Max(place.Y, minDragHeight) }, DragRotation);
        }

        HandleDragUpdate(Transform.Position, Transform.Rotation, finger);
        Measure();
    }

    protected virtual void HandleDragBegin(PointerData data) => onDragBegin.Raise(data);

    protected virtual void HandleDragUpdate(Vector3 position, Quaternion rotation, PointerData data) => onDragUpdate.Raise(position, rotation, data);

    protected virtual void HandleDragEnd(PointerData data) => onDragEnd.Raise(data);

    protected virtual void HandlePointerClick(PointerData data) => onPointerClick.Raise(data);

    protected void BeginMeasuring(PointerData finger)
    {
        (DragVelocity, dragVelocityCheckTime) = (Vector3.Zero, 0);
        if (dynamicDragOffsetAndRotation && finger.PressHit is { Exists: true } hit && hit.Object!.Transform.IsBelow(Transform))
        {
            dynamicDragOffset = Transform.Position - hit.Point;
            prevPosition = Transform.Position;
        }
        else
        {
            prevPosition = TryFindPlace(finger, out Vector3 place) ? place : Transform.Position;
        }
    }

    /// <summary>The point of the plane under the finger. There is none where one looks along the plane.</summary>
    private bool TryFindPlace(PointerData finger, out Vector3 place)
    {
        Ray ray = mainCamera.ScreenRay(finger.Position);
        bool isThere = ray.Meets(DraggingPlane, out float distance) || distance != 0;
        place = ray.At(distance);
        return isThere;
    }

    private void Measure()
    {
        if (dragVelocityCheckTime > SecondsBetweenSamples)
        {
            DragVelocity = (Transform.Position - prevPosition) / dragVelocityCheckTime;
            (prevPosition, dragVelocityCheckTime) = (Transform.Position, 0);
        }

        dragVelocityCheckTime += Time.Delta;
    }
}
