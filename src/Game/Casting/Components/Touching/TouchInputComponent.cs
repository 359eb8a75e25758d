/*
 * Turns the pointer events that reach a scene object into streams for the casting system. A drag
 * passes PullingFingers, which makes a second finger wait while another carries the object, and
 * VainPulls, which turns a pull that moves nothing into a tap. Publish is the one way out to the
 * streams and drops everything during a pause. Whoever picks the object up or lets it go has to
 * say so with KeepFor, since both helpers rely on it.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>The only place where touches enter the casting system.</summary>
public sealed class TouchInputComponent : Component, ITouchInputComponent,
    IBeginDragHandler, IDragHandler, IEndDragHandler, IPointerDownHandler, IPointerUpHandler, IPointerClickHandler, ITellsOfDrags
{
    private readonly Audience<PointerData> onDragBegin = new();
    private readonly Audience<PointerData> onDragUpdate = new();
    private readonly Audience<PointerData> onDragEnd = new();
    private readonly Audience<PointerData> onPointerDown = new();
    private readonly Audience<PointerData> onPointerClick = new();
    private readonly Audience<PointerData> onPointerUp = new();
    private readonly PullingFingers fingers = new();
    private readonly VainPulls vainPulls = new();
    private PointerData? lastTapper;
    private bool paused;

    public bool ForwardClicks { get; set; }

    public bool AnswersPulls { get; set; } = true;

    public Observable<PointerData> OnDragBegin => onDragBegin;

    public Observable<PointerData> OnDragUpdate => onDragUpdate;

    public Observable<PointerData> OnDragEnd => onDragEnd;

    public Observable<PointerData> OnPointerDown => onPointerDown;

    public Observable<PointerData> OnPointerClick => onPointerClick;

    public Observable<PointerData> OnPointerUp => onPointerUp;

    /// <summary>
    /// An actor or a prop is led even if nobody listens; anything else only while somebody listens
    /// to its drags or to the lifting of the finger. Listeners to presses and clicks don't count.
    /// </summary>
    bool ITellsOfDrags.IsLed => IsSomebody || onPointerUp.IsThere || onDragBegin.IsThere || onDragUpdate.IsThere || onDragEnd.IsThere;

    /// <summary>Many listen to the drags of all actors and props, which tells nothing: they move if a finger has them.</summary>
    private bool IsSomebody => Get<IActor>() != null || Get<IProp>() != null;

    /// <summary>The way of each finished drag, in pixels.</summary>
    public Observable<Vector2> OnSwipe => onDragBegin.Select(_ => onDragEnd.Take(1)).Switch().Select(end => end.Position - end.PressPosition);

    public void ForceBeginDrag(PointerData pointer)
    {
        if (!paused)
        {
            pointer.DragTarget = SceneObject;
            // Sent as an event and not handed straight to Begin, so a drag taken over has to pass
            // MayBegin like any other.
            SceneObject.Send(PointerEvent.BeginDrag, pointer);
        }
    }

    public void Pause(bool pause) => paused = pause;

    public void KeepFor(PointerData? finger)
    {
        fingers.Carrier = finger;
        // A finger that carries moves something, so its pull is not in vain. With null only the
        // carrier is cleared.
        vainPulls.Forget(finger);
    }

    public void ForcePointerClick(PointerData eventData) => Publish(onPointerClick, eventData);

    public void ForcePointerDown(PointerData eventData) => Publish(onPointerDown, eventData);

    public void ForcePointerUp(PointerData eventData) => Publish(onPointerUp, eventData);

    void IBeginDragHandler.OnBeginDrag(PointerData data)
    {
        if (fingers.MayBegin(data))
        {
            Begin(data);
        }
    }

    void IDragHandler.OnDrag(PointerData data)
    {
        // A waiting finger begins here, with its first move after the carrier has left the screen,
        // so listeners hear the beginning before the first update. If yet another finger carries
        // by then, it is queued again.
        if (fingers.MayBeginNow(data))
        {
            Begin(data);
        }

        if (!fingers.IsWaiting(data))
        {
            // Who sits somewhere may be pulled off as long as the finger is down, and belongs to it a frame later.
            bool isSitting = Get<IAnchoringComponent>()?.IsPegged() == true;
            Publish(onDragUpdate, data);
            if (!isSitting)
            {
                // Only after the update is published: a listener that takes the object along calls
                // KeepFor, which forgets the pull before it can count as vain.
                TapIfInVain(data, isLast: false);
            }
        }
    }

    void IEndDragHandler.OnEndDrag(PointerData data)
    {
        // A finger that waited to the last was not announced, so its end is kept quiet too.
        if (!fingers.GivesUp(data))
        {
            // As the last chance, this counts a pull however short it was: one of 0.1 seconds
            // becomes a tap here, while OnDrag waits for 0.2.
            TapIfInVain(data, isLast: true);
            Publish(onDragEnd, data);
        }
    }

    void IPointerDownHandler.OnPointerDown(PointerData data) => Publish(onPointerDown, data);

    void IPointerUpHandler.OnPointerUp(PointerData data) => Publish(onPointerUp, data);

    void IPointerClickHandler.OnPointerClick(PointerData data)
    {
        // Drops the click of a finger that has already tapped by pulling in vain, so that one pull
        // doesn't count twice. While pulls are answered, a click that is no tap is dropped as
        // well.
        if (data == lastTapper || (AnswersPulls && !data.IsTap))
        {
            return;
        }

        // This press has its click now. Otherwise the same pull could tap once more when it ends.
        vainPulls.Forget(data);
        if (ForwardClicks)
        {
            Forward(data);
        }
        else
        {
            Publish(onPointerClick, data);
        }
    }

    private void Begin(PointerData data)
    {
        // Only a press on a part of this actor or prop can become a vain pull. A drag that was
        // pressed elsewhere and then handed over gives no tap.
        if (IsSomebody && data.PressHit.Exists && data.PressHit.Object!.Transform.IsBelow(Transform))
        {
            vainPulls.Begin(data);
        }

        Publish(onDragBegin, data);
    }

    private void TapIfInVain(PointerData data, bool isLast)
    {
        // IsOver removes the pull when it says yes, so there is one tap at most. A lost finger
        // uses up its pull without tapping.
        if (vainPulls.IsOver(data, isLast) && !data.IsLost)
        {
            lastTapper = data;
            SceneObject.Send(PointerEvent.Click, data.AsTap());
        }
    }

    private void Publish(Audience<PointerData> stream, PointerData data)
    {
        if (paused)
        {
            return;
        }

        stream.Tell(data);
    }

    /// <summary>Gives the click to the first thing behind this one that takes clicks.</summary>
    private void Forward(PointerData data)
    {
        List<PointerHit> hits = [];
        // Without a caster the list stays empty and the click goes nowhere.
        data.Hit.Caster?.Cast(data.Position, hits);
        foreach (PointerHit hit in hits)
        {
            // Things that forward clicks are passed over, this one included, which keeps the click
            // from coming back here in a circle.
            if (hit.Object!.FindHandler(PointerEvent.Click) is { } behind && behind.Get<TouchInputComponent>() is not { ForwardClicks: true })
            {
                behind.Send(PointerEvent.Click, data);
                return;
            }
        }
    }
}
