/*
 * Passes the drag of a single pointer to the scroll view and to its own streams. OnBeginDrag picks
 * the leading pointer, OnDrag and OnEndDrag ignore others, and the end of the drag frees the
 * place. Presses are reported for every pointer, leading or not.
 */
using R3;

namespace Bravonauts.Menus;

/// <summary>Lets one finger at a time drag the row, wherever it went down.</summary>
public sealed class CarouselEndlessScroller : Component, ICarouselDragEvents, IPointerDownHandler
{
    public CarouselDragEvents? dragArea;
    public ScrollView? scrollRect;

    private readonly Subject<PointerData> pointerDown = new();
    private readonly Subject<PointerData> beginDrag = new();
    private readonly Subject<PointerData> updateDrag = new();
    private readonly Subject<PointerData> endDrag = new();
    private PointerData? leading;

    public Observable<PointerData> PointerDown => pointerDown;

    public Observable<PointerData> BeginDrag => beginDrag;

    public Observable<PointerData> UpdateDrag => updateDrag;

    public Observable<PointerData> EndDrag => endDrag;

    public void OnPointerDown(PointerData data) => pointerDown.OnNext(data);

    /// <summary>
    /// A leader that is no longer dragging doesn't block the next one, even if its end was never
    /// reported here.
    /// </summary>
    public void OnBeginDrag(PointerData data)
    {
        // A second finger would tear the row to and fro.
        if (leading is { IsDragging: true })
        {
            return;
        }

        leading = data;
        scrollRect!.OnBeginDrag(data);
        beginDrag.OnNext(data);
    }

    public void OnDrag(PointerData data)
    {
        if (data == leading)
        {
            // The scroll view goes first, so subscribers hear of a step it has already handled.
            scrollRect!.OnDrag(data);
            updateDrag.OnNext(data);
        }
    }

    public void OnEndDrag(PointerData data)
    {
        if (data == leading)
        {
            leading = null;
            scrollRect!.OnEndDrag(data);
            endDrag.OnNext(data);
        }
    }
}
