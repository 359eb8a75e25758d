/*
 * Decides at the beginning of a drag which of two scroll views gets it. OnBeginDrag sets
 * shouldRouteEventToParent, and OnDrag and OnEndDrag follow it, so that one view receives the
 * beginning, the moves and the end alike.
 */
using System.Numerics;

namespace Bulka;

/// <summary>A scroll view inside another one. A drag that begins across its own direction belongs to the outer view as a whole.</summary>
public sealed class ScrollRectNested : ScrollView
{
    [Required] public ScrollView parentScrollRect = null!;

    private bool shouldRouteEventToParent;

    public override void OnPotentialDrag(PointerData data)
    {
        // The direction is judged only in OnBeginDrag, so both views hear of the press.
        parentScrollRect.OnPotentialDrag(data);
        base.OnPotentialDrag(data);
    }

    public override void OnBeginDrag(PointerData data)
    {
        Vector2 way = Vector2.Abs(data.Delta);
        // With only vertical on, a delta of (5, 2) goes to the parent and (2, 5) stays. Equal
        // parts stay here too, as both comparisons are strict.
        shouldRouteEventToParent = (!horizontal && way.X > way.Y) || (!vertical && way.X < way.Y);
        if (shouldRouteEventToParent)
        {
            parentScrollRect.OnBeginDrag(data);
        }
        else
        {
            base.OnBeginDrag(data);
        }
    }

    public override void OnDrag(PointerData data)
    {
        if (shouldRouteEventToParent)
        {
            parentScrollRect.OnDrag(data);
        }
        else
        {
            base.OnDrag(data);
        }
    }

    public override void OnEndDrag(PointerData data)
    {
        if (shouldRouteEventToParent)
        {
            parentScrollRect.OnEndDrag(data);
        }
        else
        {
            base.OnEndDrag(data);
        }

        shouldRouteEventToParent = false;
    }
}
