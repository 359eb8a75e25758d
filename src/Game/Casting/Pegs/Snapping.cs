using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>When a peg takes what a finger brings near it.</summary>
public enum Snapping
{
    /// <summary>At once, also what is only carried past.</summary>
    InPassing,

    /// <summary>When the finger lets go there. For pegs from which no finger gets anything off again.</summary>
    WhenLetGo,
}

public static class SnappingDrags
{
    private static readonly Vector3[] AnyWay = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY];

    /// <summary>
    /// Each free peg that the child means while it drags the actor: one to which its feet come, or else one over which it lets the body go.
    /// Of several the nearest in the picture is meant then, whatever its depth and whoever has it.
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

        return (snapping == Snapping.InPassing
                ? actor.GetTrait(draggedTrait).While(() => Observable.Merge(pegs.Where(static peg => peg.Exists()).Select(ComesToPeg)))
                : touch.LetsGoOf(actor, draggedTrait).SelectMany(LetGoOver))
            .Where(peg => peg.IsEmpty() && !anchoring.IsPegged())
            .Until(actor.OnDestroyed);

        Observable<MonoSnapPeg> ComesToPeg(MonoSnapPeg peg) => touch.DragsTo(peg.CanSnap, PlaceUnder).Select(_ => peg);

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

    /// <summary>The finger, each time when it comes near a certain peg, until the caller has enough.</summary>
    /// <param name="canSnap">Whether a place is near the peg and a movement leads there.</param>
    /// <param name="place">Where the dragged thing comes to lie.</param>
    public static Observable<PointerData> DragsTo(this ITouchInputComponent touch, Func<Vector3, Vector3, bool> canSnap,
        Func<PointerData, Vector3> place) => touch.OnDragUpdate.Where(finger => canSnap(place(finger), finger.Movement()));

    /// <summary>Whether whoever is let go there belongs on the peg, if it is free.</summary>
    /// <param name="place">Of his feet.</param>
    private static bool IsMeantAt(this MonoSnapPeg peg, Vector3 place, HeldBody body) => SnapsAnyWay(peg.CanSnap, place) || peg.IsCoveredBy(body);

    private static bool SnapsAnyWay(Func<Vector3, Vector3, bool> canSnap, Vector3 place)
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
}
