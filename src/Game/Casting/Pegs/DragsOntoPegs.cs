using R3;

namespace Bravonauts.Casting;

public static class DragsOntoPegs
{
    /// <summary>Each of these pegs onto which the child means to put the actor, for as long as it hangs from the finger.</summary>
    /// <param name="anchor">This one is brought to the peg.</param>
    public static Observable<MonoSnapPeg> PegsMeant(
        this IActor actor, Trait draggedTrait, IReadOnlyList<MonoSnapPeg> pegs, Snapping snapping, Camera camera, float zPlane, string anchor = "base")
    {
        if (actor.GetActorComponent<ITouchInputComponent>() is not { } touch || actor.GetActorComponent<IAnchoringComponent>() is not { } anchoring)
        {
            return Observable.Empty<MonoSnapPeg>();
        }

        Observable<MonoSnapPeg> meant = Observable.Merge(pegs.Select(peg =>
            touch.DragsTo(snapping, peg.CanSnap, pointer => camera.DraggedAnchor(pointer, zPlane, anchoring, anchor)).Select(_ => peg)));
        return actor.GetTrait(draggedTrait)
            .Select(isDragged => isDragged ? meant : Observable.Empty<MonoSnapPeg>())
            .Switch()
            .Where(peg => peg.IsEmpty() && !anchoring.IsPegged())
            .Until(actor.OnDestroyed);
    }
}
