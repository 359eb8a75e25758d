namespace Engine;

/// <summary>What can happen to an object under a finger, in the order of a gesture.</summary>
public enum PointerEvent
{
    Down,

    /// <summary>The press may become a drag: time to stop what still moves.</summary>
    PotentialDrag,
    BeginDrag,
    Drag,
    Up,

    /// <summary>
    /// Comes after a drag too, if it ends over the same object: ask <see cref="PointerData.IsTap"/>.
    /// </summary>
    Click,
    EndDrag,

    /// <summary>The mouse's wheel turns over the object. It belongs to no press.</summary>
    Wheel,
}

public interface IPointerDownHandler
{
    void OnPointerDown(PointerData data);
}

public interface IPointerUpHandler
{
    void OnPointerUp(PointerData data);
}

public interface IPointerClickHandler
{
    /// <summary>
    /// Whether a pull at it is a click at once. What leads away waits until the finger lifts over it, so that who slides off takes the
    /// press back.
    /// </summary>
    bool AnswersPulls => true;

    void OnPointerClick(PointerData data);
}

public interface IPotentialDragHandler
{
    void OnPotentialDrag(PointerData data);
}

public interface IBeginDragHandler
{
    void OnBeginDrag(PointerData data);
}

public interface IDragHandler
{
    void OnDrag(PointerData data);
}

public interface IEndDragHandler
{
    void OnEndDrag(PointerData data);
}

/// <summary>For those who hear drags only to tell others of them. As long as none of these cares, a pull at the object is a tap.</summary>
public interface ITellsOfDrags
{
    /// <summary>Whether somebody does something with a drag, or waits until the finger lifts.</summary>
    bool IsLed { get; }

    /// <summary>This pull is a tap. Whoever hears clicks is told of one, too.</summary>
    void OnPulled(PointerData data) { }
}

public interface IWheelHandler
{
    void OnWheel(PointerData data);
}
