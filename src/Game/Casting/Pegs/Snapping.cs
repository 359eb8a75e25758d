using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>When a peg takes what a finger brings near it.</summary>
public enum Snapping
{
    /// <summary>At once, also what is only carried past.</summary>
    InPassing,

    /// <summary>When the finger rests there, or lets go there. What it has just picked up beside the peg may leave.</summary>
    WhenMeant,

    /// <summary>When the finger lets go there.</summary>
    WhenLetGo,
}

public static class SnappingDrags
{
    private static readonly Vector3[] AnyWay = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY];

    /// <summary>The finger, each time when it means a certain peg, until the caller has enough.</summary>
    /// <param name="canSnap">Whether a place is near the peg and a movement leads there.</param>
    /// <param name="place">Where the dragged thing comes to lie.</param>
    public static Observable<PointerData> DragsTo(this ITouchInputComponent touch, Snapping snapping, Func<Vector3, Vector3, bool> canSnap, Func<PointerData, Vector3> place)
    {
        if (snapping == Snapping.InPassing)
        {
            return touch.OnDragUpdate.Where(finger => canSnap(place(finger), finger.Movement()));
        }

        Observable<PointerData> letsGo = touch.OnDragEnd.Where(IsNear);
        return snapping == Snapping.WhenLetGo ? letsGo : letsGo.Merge(touch.OnDragUpdate.Take(1).SelectMany(Rests));

        bool IsNear(PointerData finger) => IsNearTo(place(finger));

        bool IsNearTo(Vector3 at)
        {
            foreach (Vector3 way in AnyWay)
            {
                if (canSnap(at, way))
                {
                    return true;
                }
            }

            return false;
        }

        Observable<PointerData> Rests(PointerData finger)
        {
            var hover = new Hover(place(finger), IsNearTo);
            return Every.Frame.Until(touch.OnDragEnd).Where(_ => hover.IsMeant(place(finger))).Select(_ => finger);
        }
    }

    private sealed class Hover(Vector3 start, Predicate<Vector3> isNear)
    {
        /// <summary>Units a frame. What moves faster, with the finger or with the picture, is on its way to somewhere else.</summary>
        private const float Calm = 0.03f;
        private const int FramesOfRest = 6;

        private Vector3 last = start;
        private int calmFrames;
        private bool hasComeFromElsewhere;

        public bool IsMeant(Vector3 place)
        {
            calmFrames = Vector3.Distance(place, last) <= Calm ? calmFrames + 1 : 0;
            last = place;
            if (!hasComeFromElsewhere)
            {
                hasComeFromElsewhere = !isNear(place);
                return false;
            }

            return calmFrames >= FramesOfRest && isNear(place);
        }
    }
}
