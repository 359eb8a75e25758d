using System.Numerics;

namespace Engine;

/// <summary>One press from finger down to finger up: who hears of it, and in which order.</summary>
internal sealed class Gesture(Pointers pointers, int id, Vector2 pressPosition)
{
    private bool mayClick = true;

    public PointerData Data { get; } = new(id) { Position = pressPosition, PressPosition = pressPosition };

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

    public void Track(Vector2 position)
    {
        Data.Delta = position - Data.Position;
        Data.Position = position;
        Data.Hit = pointers.Pick(position);
    }

    public void Move()
    {
        if (Data.DragTarget == null || Data.Delta == Vector2.Zero)
        {
            return;
        }

        if (!Data.IsDragging)
        {
            if (Vector2.Distance(Data.Position, Data.PressPosition) < pointers.DragThreshold)
            {
                return;
            }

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

    /// <summary>A finger that rested has clicked what it touched, even if that has walked on since.</summary>
    private SceneObject? FindClicked()
    {
        bool hasRested = Vector2.Distance(Data.Position, Data.PressPosition) < pointers.DragThreshold;
        return hasRested && Data.ClickTarget is { IsDestroyed: false, ActiveInHierarchy: true } ? Data.ClickTarget
            : Data.Hit.Exists ? Data.Hit.Object!.FindHandler(PointerEvent.Click)
            : null;
    }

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

    /// <summary>Whoever hears only that a drag begins or ends still wants it for itself.</summary>
    private static SceneObject? FindDragHandler(SceneObject hit)
    {
        for (Transform? at = hit.Transform; at != null; at = at.Parent)
        {
            SceneObject candidate = at.SceneObject;
            if (candidate.Hears(PointerEvent.Drag) || candidate.Hears(PointerEvent.BeginDrag) || candidate.Hears(PointerEvent.EndDrag))
            {
                return candidate;
            }
        }

        return null;
    }
}
