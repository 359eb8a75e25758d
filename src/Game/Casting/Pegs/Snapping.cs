using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>When a peg takes what a finger brings near it.</summary>
public enum Snapping
{
    /// <summary>At once, also what is only carried past.</summary>
    InPassing,

    /// <summary>
    /// At once, unless the finger rushes past; then when it rests or lets go there.
    /// What it has just picked up beside the peg may leave.
    /// </summary>
    WhenMeant,

    /// <summary>When the finger lets go there.</summary>
    WhenLetGo,
}

public static class SnappingDrags
{
    private static readonly Vector3[] AnyWay = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY];

    /// <summary>
    /// Each free peg that the child means while it drags the actor: one to which its feet come, or over which it lets the body go.
    /// Of several the nearest in the picture is meant, whatever its depth and whoever has it, so none takes who is only on his way to another.
    /// </summary>
    public static Observable<MonoSnapPeg> PegsMeant(
        this IActor actor, IReadOnlyList<MonoSnapPeg> pegs, Snapping snapping, Trait? draggedTrait, Camera camera,
        IDragZPlaneProvider zPlane, string anchor = "base")
    {
        if (draggedTrait == null || actor.GetActorComponent<ITouchInputComponent>() is not { } touch
            || actor.GetActorComponent<IAnchoringComponent>() is not { } anchoring)
        {
            return Observable.Empty<MonoSnapPeg>();
        }

        Snapping inPassing = snapping == Snapping.WhenMeant && pegs.Count > 1 ? Snapping.WhenLetGo : snapping;
        return actor.GetTrait(draggedTrait).While(() => Observable.Merge(pegs.Where(static peg => peg.Exists()).Select(ComesToPeg)))
            .Merge(snapping == Snapping.InPassing ? Observable.Empty<MonoSnapPeg>() : touch.LetsGoOf(actor, draggedTrait).SelectMany(LetGoOver))
            .Where(peg => peg.IsEmpty() && !anchoring.IsPegged())
            .Until(actor.OnDestroyed);

        Observable<MonoSnapPeg> ComesToPeg(MonoSnapPeg peg)
        {
            Observable<PointerData> comes = touch.ComesTo(inPassing, peg.CanSnap, PlaceUnder);
            return (inPassing == Snapping.InPassing ? comes : peg.Stage.Get<NearbyPlaces>().UnlessOtherMeant(comes, actor, peg,
                () => camera.WorldToScreen(peg.Transform.Position).XY(),
                seen => peg.Exists() && peg.IsOpen ? peg.DistanceFrom(seen) : null)).Select(_ => peg);
        }

        Vector3 PlaceUnder(PointerData finger) => camera.DraggedAnchor(finger, zPlane, anchoring, anchor);

        Observable<MonoSnapPeg> LetGoOver(PointerData finger)
        {
            Vector3 place = PlaceUnder(finger);
            HeldBody body = anchor == "base" && !actor.Has(Traits.Thing)
                ? HeldBody.Of(anchoring, camera, finger, zPlane) : HeldBody.Under(anchoring, camera, finger, zPlane, anchor);
            if (pegs.Where(peg => peg.IsEmpty() && peg.IsMeantAt(place, body)).MinBy(peg => peg.MissedBy(body)) is not { } peg)
            {
                return Observable.Empty<MonoSnapPeg>();
            }

            return peg.Stage.Get<LetGoBids>().WaitForTurn(actor, peg.MissedBy(body)).Where(_ => !actor.Has(draggedTrait)).Select(_ => peg);
        }
    }

    /// <summary>The finger, each time when it means a certain peg, until the caller has enough.</summary>
    /// <param name="canSnap">Whether a place is near the peg and a movement leads there.</param>
    /// <param name="place">Where the dragged thing comes to lie.</param>
    public static Observable<PointerData> DragsTo(this ITouchInputComponent touch, Snapping snapping, Func<Vector3, Vector3, bool> canSnap,
        Func<PointerData, Vector3> place)
    {
        Observable<PointerData> comes = touch.ComesTo(snapping, canSnap, place);
        return snapping == Snapping.InPassing ? comes : comes.Merge(touch.OnDragEnd.Where(finger => SnapsAnyWay(canSnap, place(finger))));
    }

    /// <summary>The same, but only as long as the finger holds on.</summary>
    public static Observable<PointerData> ComesTo(this ITouchInputComponent touch, Snapping snapping, Func<Vector3, Vector3, bool> canSnap,
        Func<PointerData, Vector3> place)
    {
        return snapping switch
        {
            Snapping.InPassing => touch.OnDragUpdate.Where(finger => canSnap(place(finger), finger.Movement())),
            Snapping.WhenMeant => touch.OnDragUpdate.Take(1).SelectMany(Comes),
            _ => Observable.Empty<PointerData>(),
        };

        bool IsNearTo(Vector3 at) => SnapsAnyWay(canSnap, at);

        Observable<PointerData> Comes(PointerData finger)
        {
            var approach = new Approach(place(finger), IsNearTo, canSnap);
            return Every.Frame.Until(touch.OnDragEnd).Where(_ => approach.IsMeant(place(finger))).Select(_ => finger);
        }
    }

    /// <summary>Whether whoever is let go there belongs on the peg, if it is free.</summary>
    /// <param name="place">Of his feet.</param>
    internal static bool IsMeantAt(this MonoSnapPeg peg, Vector3 place, HeldBody body) => SnapsAnyWay(peg.CanSnap, place) || peg.IsCoveredBy(body);

    internal static bool SnapsAnyWay(Func<Vector3, Vector3, bool> canSnap, Vector3 place)
    {
        foreach (Vector3 way in AnyWay)
        {
            if (canSnap(place, way))
            {
                return true;
            }
        }

        return false;
    }

    private sealed class Approach(Vector3 start, Predicate<Vector3> isNear, Func<Vector3, Vector3, bool> canSnap)
    {
        /// <summary>Units a frame. What moves faster, with the finger or with the picture, is on its way to somewhere else.</summary>
        private const float Rush = 0.09f;
        private const float Rest = 0.03f;
        private const int FramesOfRest = 6;

        private Vector3 last = start;
        private int framesAtRest;
        private bool hasComeFromElsewhere;

        public bool IsMeant(Vector3 place)
        {
            Vector3 way = place - last;
            float speed = way.Length();
            last = place;
            framesAtRest = speed <= Rest ? framesAtRest + 1 : 0;
            if (!hasComeFromElsewhere)
            {
                hasComeFromElsewhere = !isNear(place);
                return false;
            }

            return (speed <= Rush && canSnap(place, way)) || (framesAtRest >= FramesOfRest && isNear(place));
        }
    }
}
