using System.Numerics;
using Bravonauts.Commanded;

namespace quillory.prototyping_V2;

/// <summary>As <see cref="InputHandler"/>, for an element of a canvas, which goes with the finger inside its parent.</summary>
public class CanvasInputHandler : prototyping.InputHandler
{
    private const float SecondsBetweenSamples = 0.05f;

    public bool canDragRectTransform;

    /// <summary>What is added to the finger's place.</summary>
    public DragOffsetType dragOffsetType;
    public Vector2 staticDragOffset;

    /// <summary>Every frame in which the element may move: where it is between its anchors, and how it is turned.</summary>
    public PrivateEvents.DragRectTransformUpdateEvent onDragRectTransformUpdate = new();

    private UIRect rectTransform = null!;
    private Vector2 dynamicDragOffset;
    private Vector2 prevPosition;
    private float dragVelocityCheckTime;

    public enum DragOffsetType
    {
        Static = 0,

        /// <summary>The point that was grabbed stays under the finger.</summary>
        Dynamic = 1,
    }

    public PrivateEvents.PointerEventDataEvent OnPointerDownEvent => onPointerDown;

    public PrivateEvents.PointerEventDataEvent OnPointerUpEvent => onPointerUp;

    public PrivateEvents.PointerEventDataEvent OnDragBeginEvent => onDragBegin;

    public PrivateEvents.PointerEventDataEvent OnDragEvent => onDragUpdate;

    public PrivateEvents.PointerEventDataEvent OnDragEndEvent => onDragEnd;

    public PrivateEvents.PointerEventDataEvent OnPointerClickEvent => onPointerClick;

    public PrivateEvents.DragRectTransformUpdateEvent OnDragRectTransformUpdate => onDragRectTransformUpdate;

    /// <summary>In units of the canvas per second, measured several times a second.</summary>
    public Vector2 DragVelocity { get; private set; }

    public override bool IsLed => canDragRectTransform || base.IsLed;

    public override void OnPointerDown(PointerData data)
    {
        if (TouchEventData == null && TryFindPlace(data, out Vector2 place))
        {
            dynamicDragOffset = Transform.LocalPosition.XY() - place;
        }

        base.OnPointerDown(data);
    }

    public override void OnBeginDrag(PointerData data)
    {
        if (TouchEventData == data)
        {
            (DragVelocity, dragVelocityCheckTime, prevPosition) = (Vector2.Zero, 0, rectTransform.AnchoredPosition);
        }

        base.OnBeginDrag(data);
    }

    protected override void OnWake() => rectTransform = Get<UIRect>()!;

    protected override void OnLateUpdate()
    {
        if (!IsDragged || !canDragRectTransform || TouchEventData is not { } finger)
        {
            return;
        }

        if (TryFindPlace(finger, out Vector2 place))
        {
            place += dragOffsetType == DragOffsetType.Dynamic ? dynamicDragOffset : staticDragOffset;
            Transform.LocalPosition = new Vector3(place, Transform.LocalPosition.Z);
        }

        onDragRectTransformUpdate.Raise(rectTransform.AnchoredPosition, Transform.Rotation, finger);
        Measure();
    }

    /// <summary>Where the finger is in the parent's space.</summary>
    private bool TryFindPlace(PointerData finger, out Vector2 place)
    {
        place = default;
        return rectTransform.Parent is { } parent && parent.TryGetLocalPoint(finger.Position, finger.PressCamera, out place);
    }

    private void Measure()
    {
        if (dragVelocityCheckTime > SecondsBetweenSamples)
        {
            DragVelocity = (rectTransform.AnchoredPosition - prevPosition) / dragVelocityCheckTime;
            (prevPosition, dragVelocityCheckTime) = (rectTransform.AnchoredPosition, 0);
        }

        dragVelocityCheckTime += Time.Delta;
    }
}
