namespace Bravonauts.Commanded;

/// <summary>Fingers that press a thing while it belongs to another one. When that lets go, the next has it.</summary>
internal sealed class WaitingFingers
{
    private readonly List<PointerData> fingers = [];

    public void Add(PointerData finger) => fingers.Add(finger);

    public void Clear() => fingers.Clear();

    public void HandOver<T>(T thing) where T : IPointerDownHandler, IBeginDragHandler
    {
        fingers.RemoveAll(static finger => finger.IsLifted);
        if (fingers.Count == 0)
        {
            return;
        }

        PointerData next = fingers[0];
        fingers.RemoveAt(0);
        thing.OnPointerDown(next);
        if (next.IsDragging)
        {
            thing.OnBeginDrag(next);
        }
    }
}
