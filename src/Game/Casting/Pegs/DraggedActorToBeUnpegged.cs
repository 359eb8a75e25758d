using R3;

namespace Bravonauts.Casting;

/// <summary>
/// Tells an activity when the child has pulled a pegged actor off. It takes four moves away from the peg,
/// so that a shaky finger tears nobody from a seat.
/// </summary>
public sealed class DraggedActorToBeUnpegged
{
    private const int MovesThatDoNotCount = 3;

    private readonly IEnumerable<ISnapPeg> snapPegs;
    private readonly IDragZPlaneProvider zPlane;
    private readonly Camera mainCamera;

    public DraggedActorToBeUnpegged(
        Observable<IActor> peggedStream, IEnumerable<ISnapPeg> snapPegs, IDragZPlaneProvider zPlane, Camera mainCamera)
    {
        this.snapPegs = snapPegs;
        this.zPlane = zPlane;
        this.mainCamera = mainCamera;
        Pulls = peggedStream.SelectMany(WatchDrags);
    }

    public Observable<IActor> ActorToBeUnpegged => Pulls.Select(pull => pull.Actor);

    /// <summary>The same with the finger that pulled.</summary>
    public Observable<(IActor Actor, PointerData Pointer)> Pulls { get; }

    /// <summary>Takes whoever is pulled and still belongs to the activity off its peg, puts it under the finger, and tells.</summary>
    public Observable<IActor> PulledOff(Func<IActor, bool> isStillHere, string anchor = "base") =>
        Pulls.Where(pull => isStillHere(pull.Actor)).Select(pull =>
    {
        (IActor actor, PointerData pointer) = pull;
        snapPegs.FirstOrDefault(peg => peg.PeggedActors.Value == actor)?.UnpegActor();
        mainCamera.DropOff(pointer, zPlane, actor.GetActorComponent<IAnchoringComponent>()!, anchor);
        return actor;
    });

    private Observable<(IActor Actor, PointerData Pointer)> WatchDrags(IActor actor)
    {
        if (snapPegs.FirstOrDefault(candidate => candidate.PeggedActors.Value == actor) is not { } peg)
        {
            return Observable.Empty<(IActor, PointerData)>();
        }

        if (actor.GetActorComponent<ITouchInputComponent>() is not { } touch || actor.GetActorComponent<IAnchoringComponent>() is not { } anchoring)
        {
            return Observable.Empty<(IActor, PointerData)>();
        }

        return touch.OnDragUpdate
            .Where(pointer => peg.CanUnsnap(mainCamera.DraggedAnchor(pointer, zPlane, anchoring, "base"), pointer.Movement()))
            .Skip(MovesThatDoNotCount)
            .Select(pointer => (actor, pointer))
            .Until(peg.PeggedActors.Where(now => now != actor));
    }
}
