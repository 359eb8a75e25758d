using System.Collections;
using System.Numerics;
using Bravonauts.Commanded;

namespace quillory.prototyping_V2;

/// <summary>Tells what one finger does to its object, and moves the object along if it may.</summary>
public class InputHandler : DragAgent, ITellsOfDrags
{
    public PrivateEvents.PointerEventDataEvent onPointerDown = new();

    /// <summary>Also at the end of a drag, before that is told.</summary>
    public PrivateEvents.PointerEventDataEvent onPointerUp = new();

    /// <summary>Every frame as long as the drag lasts, whether the object moves or not.</summary>
    public PrivateEvents.PointerEventDataEvent onDrag = new();

    public bool canDragTransform;

    /// <summary>The one on its own object, if it is not set.</summary>
    public ConnectivityAgent? connectivityAgent;

    public PrivateEvents.PointerEventDataEvent OnPointerDownEvent => onPointerDown;

    public PrivateEvents.PointerEventDataEvent OnPointerUpEvent => onPointerUp;

    public PrivateEvents.PointerEventDataEvent OnDragBeginEvent => onDragBegin;

    public PrivateEvents.PointerEventDataEvent OnDragEvent => onDrag;

    public PrivateEvents.PointerEventDataEvent OnDragEndEvent => onDragEnd;

    public PrivateEvents.PointerEventDataEvent OnPointerClickEvent => onPointerClick;

    /// <summary>Every frame in which the object was moved, once it is in its place.</summary>
    public PrivateEvents.DragUpdateEvent OnDragTransformUpdate => onDragUpdate;

    /// <summary>Whether a drag moves the object.</summary>
    public bool CanDragTransform
    {
        get => canDragTransform;
        set => canDragTransform = value;
    }

    public bool IsLed => canDragTransform
        || onPointerUp.IsHeard || onDragBegin.IsHeard || onDrag.IsHeard || onDragUpdate.IsHeard || onDragEnd.IsHeard;

    protected override float SecondsBetweenSamples => 0.05f;

    protected override bool FollowsFinger => canDragTransform;

    public override void OnPointerDown(PointerData data)
    {
        base.OnPointerDown(data);
        if (TouchEventData == data)
        {
            onPointerDown.Raise(data);
        }
    }

    public override void OnPointerUp(PointerData data)
    {
        if (TouchEventData == data)
        {
            onPointerUp.Raise(data);
            base.OnPointerUp(data);
        }
    }

    public override void OnBeginDrag(PointerData data)
    {
        if (TouchEventData == data)
        {
            HandleDragBegin(data);
            BeginMeasuring(data);
            StartRoutine(TellOfDrag(data));
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        connectivityAgent ??= Get<ConnectivityAgent>();
    }

    protected override void HandleDragBegin(PointerData data)
    {
        connectivityAgent?.HandleDragBegin(data);
        base.HandleDragBegin(data);
    }

    protected override void HandleDragUpdate(Vector3 position, Quaternion rotation, PointerData data)
    {
        connectivityAgent?.HandleDragUpdate(data);
        base.HandleDragUpdate(Transform.Position, Transform.Rotation, data);
    }

    protected override void HandleDragEnd(PointerData data)
    {
        connectivityAgent?.HandleDragEnd(data);
        base.HandleDragEnd(data);
    }

    private IEnumerator TellOfDrag(PointerData finger)
    {
        while (TouchEventData == finger && finger.IsDragging)
        {
            IsDragged = true;
            onDrag.Raise(finger);
            yield return null;
        }
    }
}
