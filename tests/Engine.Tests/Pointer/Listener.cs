/*
 * Lets tests follow pointer events: each handler passes its kind to Hear, which writes the scene
 * object's name and the kind into heard and then runs answer. A test can so check the order of
 * events and also act in the middle of one. The handler interfaces on a subclass decide which
 * events it can take.
 */
namespace Engine.Tests.Pointer;

/// <summary>Writes down what it hears, as "Duck Down". Content says which kinds it cares for.</summary>
internal abstract class Listener : Component
{
    public List<string> heard = [];
    public Action<PointerEvent, PointerData>? answer;

    protected void Hear(PointerEvent kind, PointerData data)
    {
        // The entry goes in before answer runs, so whatever answer sets off is listed after it.
        heard.Add($"{SceneObject.Name} {kind}");
        answer?.Invoke(kind, data);
    }
}

internal sealed class PressListener : Listener, IPointerDownHandler, IPointerUpHandler
{
    public void OnPointerDown(PointerData data) => Hear(PointerEvent.Down, data);

    public void OnPointerUp(PointerData data) => Hear(PointerEvent.Up, data);
}

internal sealed class ClickListener : Listener, IPointerClickHandler
{
    public void OnPointerClick(PointerData data) => Hear(PointerEvent.Click, data);
}

internal sealed class DragListener : Listener, IPotentialDragHandler, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    public void OnPotentialDrag(PointerData data) => Hear(PointerEvent.PotentialDrag, data);

    public void OnBeginDrag(PointerData data) => Hear(PointerEvent.BeginDrag, data);

    public void OnDrag(PointerData data) => Hear(PointerEvent.Drag, data);

    public void OnEndDrag(PointerData data) => Hear(PointerEvent.EndDrag, data);
}

internal sealed class DragTeller : Listener, IBeginDragHandler, ITellsOfDrags
{
    public bool IsLed { get; set; }

    public void OnBeginDrag(PointerData data) => Hear(PointerEvent.BeginDrag, data);
}
