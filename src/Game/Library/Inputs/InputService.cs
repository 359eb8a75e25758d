/*
 * Follows the pointers of the stage and keeps one TouchInfo for each pointer id, which is reused
 * at every new press. Update first retires the touches released in the update before, then applies
 * the present state of each pointer. A released touch therefore stays in ActiveTouches until the
 * next update, which gives the gestures one chance to see it.
 */
using System.Numerics;

namespace Quillory.Inputs;

public interface IInputService
{
    /// <summary>All touches that have not ended.</summary>
    IReadOnlyList<TouchInfo> ActiveTouches { get; }

    /// <exception cref="KeyNotFoundException">Nothing ever touched the screen under this number.</exception>
    TouchInfo GetTouch(int uniqueIndex);

    TouchInfo CreateTouch(int pointerID, Vector2 position);

    /// <summary>
    /// Pointers that are still down are ignored afterwards until they go down again, and GetTouch
    /// throws for their ids until then.
    /// </summary>
    void ClearTouches();
}

/// <summary>
/// Keeps a record of each touch. It has to be ticked, before the gestures: see <see cref="Core.ServiceUpdater"/>.
/// New code listens to objects by <see cref="PointerEvents"/>.
/// </summary>
public sealed class InputService : IInputService, IUpdatable
{
    /// <summary>
    /// The square of 0.00001 pixels; a shorter step counts as standing still.
    /// </summary>
    private const float StillSquared = 1e-10f;

    private readonly Dictionary<int, TouchInfo> touches = [];
    private readonly List<TouchInfo> activeTouches = [];

    public IReadOnlyList<TouchInfo> ActiveTouches => activeTouches;

    public TouchInfo GetTouch(int uniqueIndex) => touches[uniqueIndex];

    public TouchInfo CreateTouch(int pointerID, Vector2 position)
    {
        // Whoever keeps a TouchInfo from an earlier press sees it start over here, as the object
        // is the same.
        if (!touches.TryGetValue(pointerID, out TouchInfo? touch))
        {
            touches.Add(pointerID, touch = new TouchInfo(pointerID));
        }

        if (!activeTouches.Contains(touch))
        {
            activeTouches.Add(touch);
        }

        (touch.phase, touch.startTime, touch.totalDistance) = (TouchPhase.Began, Time.RealNow, 0);
        (touch.startPosition, touch.currentPosition, touch.deltaPosition) = (position, position, Vector2.Zero);
        // The path has to hold just the start now: the gestures take a single entry to mean that
        // no drag has begun.
        touch.pathPositions.Clear();
        touch.pathPositions.Add(position);
        return touch;
    }

    public void ClearTouches()
    {
        touches.Clear();
        activeTouches.Clear();
    }

    public void Update()
    {
        // Backwards, so that RemoveAt moves only entries that were already looked at.
        for (int i = activeTouches.Count - 1; i >= 0; i--)
        {
            if (activeTouches[i].phase == TouchPhase.Released)
            {
                activeTouches[i].phase = TouchPhase.Ended;
                activeTouches.RemoveAt(i);
            }
        }

        foreach (Pointer pointer in Stage.Current.Get<Pointers>().All)
        {
            Follow(pointer);
        }
    }

    private void Follow(Pointer pointer)
    {
        if (pointer.WentDown)
        {
            // A press restarts the touch even if it is still active.
            CreateTouch(pointer.Id, pointer.Position);
        }
        else if (touches.TryGetValue(pointer.Id, out TouchInfo? touch) && activeTouches.Contains(touch))
        {
            // Ended touches stay in the dictionary, so the test of the active list above is what
            // keeps a mouse without a pressed button from moving its old touch.
            if (pointer.WentUp)
            {
                Release(touch, pointer.Position);
            }
            else
            {
                Move(touch, pointer.Position);
            }
        }
    }

    private static void Release(TouchInfo touch, Vector2 position)
    {
        (touch.phase, touch.endTime, touch.endPosition) = (TouchPhase.Released, Time.RealNow, position);
        touch.pathPositions.Add(position);
    }

    private static void Move(TouchInfo touch, Vector2 position)
    {
        // The step has to be taken before currentPosition is overwritten. From (10, 10) to (13,
        // 14) it is (3, 4) and adds 5 to the total distance.
        touch.deltaPosition = position - touch.currentPosition;
        touch.currentPosition = position;
        touch.phase = touch.deltaPosition.LengthSquared() < StillSquared ? TouchPhase.Stationary : TouchPhase.Moved;
        touch.totalDistance += touch.deltaPosition.Length();
    }
}
