/*
 * Turns the touches kept by the input service into events for presses, releases, taps, long
 * presses, drags and pinches. UpdateGestures has to run once after each update of the touches,
 * since a phase that is seen twice is announced twice. It hands each active touch to Recognise,
 * which goes by the phase, and then the whole list to FollowPinch. The touches are shared objects:
 * their pathPositions also serve here as the mark that a drag was already announced.
 */
using System.Numerics;
using Quillory.Events;

namespace Quillory.Inputs;

public interface IInputGestureService
{
    IEventRegister<TouchInfo> Pressed { get; }

    IEventRegister<TouchInfo> Released { get; }

    IEventRegister<TouchInfo> Tapped { get; }

    /// <summary>Once for each finger that rests long enough.</summary>
    IEventRegister<TouchInfo> LongPressed { get; }

    IEventRegister<TouchInfo> DragBegan { get; }

    IEventRegister<TouchInfo[]> PinchBegan { get; }

    IEventRegister OnPinchEnded { get; }

    void UpdateGestures();

    /// <summary>1 for two fingers as far apart as at the beginning; more when they spread.</summary>
    float GetPinchValue();

    TouchInfo GetTouch(int uniqueIndex);

    IInputService GetInputService();
}

/// <summary>Recognises taps, long presses, drags and pinches. It has to be ticked, after the touches.</summary>
public sealed class InputGestureService(IInputService inputService, IInputGestureSettings inputGestureSettings) : IInputGestureService, IUpdatable
{
    private readonly EventSlot<TouchInfo> pressed = new();
    private readonly EventSlot<TouchInfo> released = new();
    private readonly EventSlot<TouchInfo> tapped = new();
    private readonly EventSlot<TouchInfo> longPressed = new();
    private readonly EventSlot<TouchInfo> dragBegan = new();
    private readonly EventSlot<TouchInfo[]> pinchBegan = new();
    private readonly EventSlot pinchEnded = new();
    /// <summary>
    /// Touches whose long press was announced. Release takes them out, because the same object
    /// comes back with the next press of that finger.
    /// </summary>
    private readonly List<TouchInfo> longPresses = [];
    private bool pinching;
    /// <summary>
    /// The distance between the fingers when the pinch began. It and pinchDistance keep their last
    /// values after the pinch has ended.
    /// </summary>
    private float pinchZero;
    private float pinchDistance;

    public IEventRegister<TouchInfo> Pressed => pressed;

    public IEventRegister<TouchInfo> Released => released;

    public IEventRegister<TouchInfo> Tapped => tapped;

    public IEventRegister<TouchInfo> LongPressed => longPressed;

    public IEventRegister<TouchInfo> DragBegan => dragBegan;

    public IEventRegister<TouchInfo[]> PinchBegan => pinchBegan;

    public IEventRegister OnPinchEnded => pinchEnded;

    /// <summary>
    /// On a screen 1000 pixels high, fingers that began 200 apart and are now 450 apart give 250 /
    /// 1000 + 1 = 1.25; at 100 apart they give 0.9.
    /// </summary>
    public float GetPinchValue() => (pinchDistance - pinchZero) / inputGestureSettings.ScreenHeight + 1;

    public TouchInfo GetTouch(int uniqueIndex) => inputService.GetTouch(uniqueIndex);

    public IInputService GetInputService() => inputService;

    void IUpdatable.Update() => UpdateGestures();

    public void UpdateGestures()
    {
        IReadOnlyList<TouchInfo> touches = inputService.ActiveTouches;
        // This is the live list of the input service. With foreach, a listener that creates or
        // clears touches would make the loop throw.
        for (int i = 0; i < touches.Count; i++)
        {
            Recognise(touches[i]);
        }

        FollowPinch(touches);
    }

    private void Recognise(TouchInfo touch)
    {
        switch (touch.phase)
        {
            case TouchPhase.Began:
                pressed.Trigger(touch);
                break;
            case TouchPhase.Released:
                Release(touch);
                break;
            default:
                LookForLongPress(touch);
                LookForDrag(touch);
                break;
        }
    }

    private void Release(TouchInfo touch)
    {
        // The release has to come before the tap: InputRaycastService notes the object on release
        // and looks it up when the tap arrives.
        released.Trigger(touch);
        // The whole way counts, not the distance from the start, so a finger that wanders and
        // comes back is no tap.
        if (touch.endTime - touch.startTime < inputGestureSettings.TapTimeThreshold && touch.totalDistance <= inputGestureSettings.DragBeginThreshold)
        {
            tapped.Trigger(touch);
        }

        longPresses.Remove(touch);
    }

    private void LookForLongPress(TouchInfo touch)
    {
        // Here the straight distance from the start counts, so a trembling finger can still
        // long-press although its small movements add up.
        if (inputGestureSettings.CurrentTime - touch.startTime >= inputGestureSettings.HoldTimeThreshold && !HasLeft(touch)
            && !longPresses.Contains(touch))
        {
            longPresses.Add(touch);
            longPressed.Trigger(touch);
        }
    }

    private void LookForDrag(TouchInfo touch)
    {
        if (touch.phase != TouchPhase.Moved || touch.totalDistance <= inputGestureSettings.DragBeginThreshold)
        {
            return;
        }

        Vector2 before = touch.currentPosition - touch.deltaPosition;
        // A single entry is the start that CreateTouch put there. Adding a second one below keeps
        // the drag from being announced again before the next press.
        if (touch.pathPositions.Count == 1)
        {
            dragBegan.Trigger(touch);
            touch.pathPositions.Add(before);
        }
        else if (touch.currentPosition == touch.pathPositions[^1]
            || Vector2.Dot(touch.currentPosition - touch.pathPositions[^1], touch.deltaPosition) > 0)
        {
            touch.pathPositions.Add(before);
        }
    }

    private void FollowPinch(IReadOnlyList<TouchInfo> touches)
    {
        // A lifted finger stays listed during the update of its release, so the pinch ends one
        // update later. A third finger ends it too.
        if (touches.Count != 2)
        {
            if (pinching)
            {
                pinching = false;
                pinchEnded.Trigger();
            }

            return;
        }

        if (!pinching)
        {
            // One moving finger is enough; the other may rest, as a thumb often does.
            if (!IsOnItsWay(touches[0]) && !IsOnItsWay(touches[1]))
            {
                return;
            }

            pinching = true;
            // Listeners get an array of their own, because the live list changes with the next
            // updates.
            pinchBegan.Trigger([.. touches]);
            pinchZero = Vector2.Distance(touches[0].currentPosition, touches[1].currentPosition);
        }

        pinchDistance = Vector2.Distance(touches[0].currentPosition, touches[1].currentPosition);
    }

    private bool IsOnItsWay(TouchInfo touch) => touch.phase == TouchPhase.Moved && HasLeft(touch);

    private bool HasLeft(TouchInfo touch) => Vector2.Distance(touch.currentPosition, touch.startPosition) >= inputGestureSettings.DragBeginThreshold;
}
