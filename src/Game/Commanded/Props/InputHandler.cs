using System.Collections;
using Bravonauts.Commanded;

namespace quillory.prototyping;

/// <summary>Tells what one finger does to its object, and moves nothing.</summary>
public class InputHandler : Component, IPointerDownHandler, IPointerUpHandler, IBeginDragHandler, IDragHandler, IEndDragHandler,
    ITellsOfDrags
{
    public PrivateEvents.PointerEventDataEvent onPointerDown = new();
    public PrivateEvents.PointerEventDataEvent onPointerUp = new();
    public PrivateEvents.PointerEventDataEvent onDragBegin = new();

    /// <summary>Every frame as long as the drag lasts, whether the finger moves or not.</summary>
    public PrivateEvents.PointerEventDataEvent onDragUpdate = new();
    public PrivateEvents.PointerEventDataEvent onDragEnd = new();
    public PrivateEvents.PointerEventDataEvent onPointerClick = new();

    public bool IsDragged { get; set; }

    /// <summary>The finger to which the object belongs at the moment. Others are ignored.</summary>
    public PointerData? TouchEventData { get; private set; }

    public virtual bool IsLed => onPointerUp.IsHeard || onDragBegin.IsHeard || onDragUpdate.IsHeard || onDragEnd.IsHeard;

    public virtual void OnPointerDown(PointerData data)
    {
        if (TouchEventData == null)
        {
            TouchEventData = data;
            onPointerDown.Raise(data);
        }
    }

    public virtual void OnPointerUp(PointerData data)
    {
        if (TouchEventData != data)
        {
            return;
        }

        onPointerUp.Raise(data);
        if (!data.IsDragging)
        {
            TouchEventData = null;
            onPointerClick.Raise(data);
        }
    }

    public void OnPulled(PointerData data)
    {
        if (TouchEventData == data)
        {
            onPointerClick.Raise(data.AsTap());
        }
    }

    public virtual void OnBeginDrag(PointerData data)
    {
        if (TouchEventData == data)
        {
            onDragBegin.Raise(data);
            StartRoutine(DragRoutine(data));
        }
    }

    /// <summary>The object hears of the drag only because it says that it would.</summary>
    public virtual void OnDrag(PointerData data) { }

    public virtual void OnEndDrag(PointerData data)
    {
        if (TouchEventData == data)
        {
            (TouchEventData, IsDragged) = (null, false);
            onDragEnd.Raise(data);
        }
    }

    protected override void OnDisable() => (TouchEventData, IsDragged) = (null, false);

    private IEnumerator DragRoutine(PointerData finger)
    {
        while (TouchEventData == finger)
        {
            IsDragged = true;
            onDragUpdate.Raise(finger);
            yield return null;
        }
    }
}
