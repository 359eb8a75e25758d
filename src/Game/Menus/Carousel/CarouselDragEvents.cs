namespace Bravonauts.Menus;

public interface ICarouselDragEvents
{
    void OnBeginDrag(PointerData data);

    void OnDrag(PointerData data);

    void OnEndDrag(PointerData data);
}

/// <summary>Hands on the drags that begin on its object.</summary>
public sealed class CarouselDragEvents : Component, ICarouselDragEvents, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    public ICarouselDragEvents? carouselDragEvents;

    public void OnBeginDrag(PointerData data) => carouselDragEvents?.OnBeginDrag(data);

    public void OnDrag(PointerData data) => carouselDragEvents?.OnDrag(data);

    public void OnEndDrag(PointerData data) => carouselDragEvents?.OnEndDrag(data);
}

/// <summary>All places of a tile where a drag can begin.</summary>
public sealed class CarouselDragEventsCollection : Component
{
    public List<CarouselDragEvents> carouselDragEventsList = [];
}
