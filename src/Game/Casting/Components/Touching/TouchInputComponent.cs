using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>The only place where touches enter the casting system.</summary>
public sealed class TouchInputComponent : Component, ITouchInputComponent,
    IBeginDragHandler, IDragHandler, IEndDragHandler, IPointerDownHandler, IPointerUpHandler, IPointerClickHandler
{
    /// <summary>How far a press may wander and still be a click, as a share of the screen's height.</summary>
    private const float LongestClick = 0.01f;

    private readonly Subject<PointerData> onDragBegin = new();
    private readonly Subject<PointerData> onDragUpdate = new();
    private readonly Subject<PointerData> onDragEnd = new();
    private readonly Subject<PointerData> onPointerDown = new();
    private readonly Subject<PointerData> onPointerClick = new();
    private readonly Subject<PointerData> onPointerUp = new();
    private readonly PullingFingers fingers = new();
    private bool paused;

    public bool ForwardClicks { get; set; }

    public Observable<PointerData> OnDragBegin => onDragBegin;

    public Observable<PointerData> OnDragUpdate => onDragUpdate;

    public Observable<PointerData> OnDragEnd => onDragEnd;

    public Observable<PointerData> OnPointerDown => onPointerDown;

    public Observable<PointerData> OnPointerClick => onPointerClick;

    public Observable<PointerData> OnPointerUp => onPointerUp;

    /// <summary>The way of each finished drag, in pixels.</summary>
    public Observable<Vector2> OnSwipe => onDragBegin.Select(_ => onDragEnd.Take(1)).Switch().Select(end => end.Position - end.PressPosition);

    public void ForceBeginDrag(PointerData pointer)
    {
        if (!paused)
        {
            pointer.DragTarget = SceneObject;
            SceneObject.Send(PointerEvent.BeginDrag, pointer);
        }
    }

    public void Pause(bool pause) => paused = pause;

    public void KeepFor(PointerData? finger) => fingers.Carrier = finger;

    public void ForcePointerClick(PointerData eventData) => Publish(onPointerClick, eventData);

    public void ForcePointerDown(PointerData eventData) => Publish(onPointerDown, eventData);

    public void ForcePointerUp(PointerData eventData) => Publish(onPointerUp, eventData);

    void IBeginDragHandler.OnBeginDrag(PointerData data)
    {
        if (fingers.MayBegin(data))
        {
            Publish(onDragBegin, data);
        }
    }

    void IDragHandler.OnDrag(PointerData data)
    {
        if (fingers.MayBeginNow(data))
        {
            Publish(onDragBegin, data);
        }

        if (!fingers.IsWaiting(data))
        {
            Publish(onDragUpdate, data);
        }
    }

    void IEndDragHandler.OnEndDrag(PointerData data)
    {
        if (!fingers.GivesUp(data))
        {
            Publish(onDragEnd, data);
        }
    }

    void IPointerDownHandler.OnPointerDown(PointerData data) => Publish(onPointerDown, data);

    void IPointerUpHandler.OnPointerUp(PointerData data) => Publish(onPointerUp, data);

    void IPointerClickHandler.OnPointerClick(PointerData data)
    {
        if (Vector2.Distance(data.PressPosition, data.Position) > LongestClick * Screen.Height)
        {
            return;
        }

        if (ForwardClicks)
        {
            Forward(data);
        }
        else
        {
            Publish(onPointerClick, data);
        }
    }

    private void Publish(Subject<PointerData> stream, PointerData data)
    {
        if (paused)
        {
            return;
        }

        if (Get<IActor>() != null)
        {
            Stage.Get<Attention>().DrawTo(Transform);
        }

        stream.OnNext(data);
    }

    /// <summary>Gives the click to the first thing behind this one that takes clicks.</summary>
    private void Forward(PointerData data)
    {
        List<PointerHit> hits = [];
        data.Hit.Caster?.Cast(data.Position, hits);
        foreach (PointerHit hit in hits)
        {
            if (hit.Object!.FindHandler(PointerEvent.Click) is { } behind && behind.Get<TouchInputComponent>() is not { ForwardClicks: true })
            {
                behind.Send(PointerEvent.Click, data);
                return;
            }
        }
    }
}
