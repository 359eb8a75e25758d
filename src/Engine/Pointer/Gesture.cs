using System.Numerics;

namespace Engine;

/// <summary>
/// One press from finger down to finger up: who hears of it, and in which order. Small fingers slip as they tap, so a finger counts as
/// resting where it went down until it is well away from there. Whoever pulls at what no drag moves means a tap.
/// </summary>
internal sealed class Gesture(Pointers pointers, int id, Vector2 pressPosition)
{
    /// <summary>
    /// Screen pixels a frame. What is dragged sets out late, and must not leap after the finger: it catches up so fast while that rests,
    /// and twice as fast as that while it moves.
    /// </summary>
    private const float CatchUp = 4;

    private bool mayClick = true;
    private bool isResting = true;

    /// <summary>From what everybody is told to where the finger really is.</summary>
    private Vector2 lag;

    public PointerData Data { get; } = new(id)
    {
        Position = pressPosition,
        PressPosition = pressPosition,
        FingerPosition = pressPosition,
        Pointers = pointers,
    };

    public void Press()
    {
        Data.PressHit = Data.Hit = pointers.Pick(Data.Position);
        if (!Data.Hit.Exists)
        {
            return;
        }

        // Found before the press is told, since it may take the object elsewhere; and again after it, for handlers that come with it.
        FindTargets(Data.Hit.Object!);
        Data.PressTarget?.Send(PointerEvent.Down, Data);
        if (Data.Hit.Exists)
        {
            FindTargets(Data.Hit.Object!);
        }

        Data.DragTarget?.Send(PointerEvent.PotentialDrag, Data);
    }

    /// <param name="position">Where the finger is.</param>
    /// <param name="isLast">It lifts here: no time is left to catch up.</param>
    public void Track(Vector2 position, bool isLast)
    {
        float moved = Vector2.Distance(Data.FingerPosition, position);
        Data.FingerPosition = position;
        Vector2 way = position - Data.PressPosition;
        if (isResting && way.Length() >= pointers.DragThreshold)
        {
            isResting = false;
            lag = Vector2.Normalize(way) * pointers.DragThreshold;
        }

        if (!isResting)
        {
            float step = MathF.Max(CatchUp, moved);
            lag = isLast || lag.Length() <= step ? Vector2.Zero : lag - Vector2.Normalize(lag) * step;
        }

        Data.MoveTo(isResting ? Data.Position : position - lag);
    }

    public void Move()
    {
        if (isResting)
        {
            return;
        }

        if (!Data.IsDragging && Data.DragTarget?.HearsDrags(isLed: true) != true)
        {
            Tap();
        }

        if (Data.DragTarget == null || Data.Delta == Vector2.Zero)
        {
            return;
        }

        if (!Data.IsDragging)
        {
            Data.IsDragging = true;
            Data.DragTarget.Send(PointerEvent.BeginDrag, Data);
        }

        if (Data.PressTarget != Data.DragTarget)
        {
            // A button that travels with a scrolling finger must not be tapped by it.
            mayClick = false;
            LiftPressed();
        }

        Data.DragTarget?.Send(PointerEvent.Drag, Data);
    }

    public void Release(bool isLost)
    {
        (Data.IsLifted, Data.IsLost) = (true, isLost);
        _ = Data.Hit;

        // Looked up first: whoever hears the release may put something else in this place.
        SceneObject? clicked = isLost || !mayClick ? null : FindClicked();
        LiftPressed();
        if (clicked != null && clicked == Data.ClickTarget)
        {
            clicked.Send(PointerEvent.Click, Data);
        }

        if (Data.IsDragging)
        {
            Data.DragTarget?.Send(PointerEvent.EndDrag, Data);
            Data.IsDragging = false;
        }
    }

    /// <summary>Whatever no finger leads answers a pull at once, as if it gave way, unless it leads away.</summary>
    private void Tap()
    {
        if (!mayClick || Data.ClickTarget?.AnswersPulls() == false)
        {
            return;
        }

        mayClick = false;
        Data.DragTarget?.TellOfPull(Data);
        if (Data.ClickTarget is { IsDestroyed: false, ActiveInHierarchy: true } pulled)
        {
            pulled.Send(PointerEvent.Click, Data.AsTap());
        }
    }

    /// <summary>A finger that rested has clicked what it touched, even if that has walked on since.</summary>
    private SceneObject? FindClicked() =>
        isResting && Data.ClickTarget is { IsDestroyed: false, ActiveInHierarchy: true } ? Data.ClickTarget
            : Data.Hit.Exists ? Data.Hit.Object!.FindHandler(PointerEvent.Click)
            : null;

    private void LiftPressed()
    {
        SceneObject? pressed = Data.PressTarget;
        Data.PressTarget = null;
        pressed?.Send(PointerEvent.Up, Data);
    }

    private void FindTargets(SceneObject hit)
    {
        Data.ClickTarget ??= hit.FindHandler(PointerEvent.Click);
        Data.PressTarget ??= hit.FindHandler(PointerEvent.Down) ?? hit.FindHandler(PointerEvent.Up) ?? Data.ClickTarget;
        Data.DragTarget ??= FindDragHandler(hit);
    }

    private static SceneObject? FindDragHandler(SceneObject hit)
    {
        for (Transform? at = hit.Transform; at != null; at = at.Parent)
        {
            if (at.SceneObject.HearsDrags())
            {
                return at.SceneObject;
            }
        }

        return null;
    }
}
