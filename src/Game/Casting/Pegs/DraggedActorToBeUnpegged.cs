using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>
/// Tells an activity when the child has pulled a pegged actor off. It takes four moves away from the peg,
/// so that a shaky finger tears nobody from a seat. Who is grasped anew on a peg that takes only what is meant for it
/// needn't be pulled as far.
/// </summary>
public sealed class DraggedActorToBeUnpegged
{
    private const int MovesThatDoNotCount = 3;

    /// <summary>Pixels from where the finger took hold.</summary>
    private const float ShortPull = 50;

    private readonly IEnumerable<ISnapPeg> snapPegs;
    private readonly IDragZPlaneProvider zPlane;
    private readonly Camera mainCamera;
    private readonly Snapping snapping;

    public DraggedActorToBeUnpegged(
        Observable<IActor> peggedStream, IEnumerable<ISnapPeg> snapPegs, IDragZPlaneProvider zPlane, Camera mainCamera, Snapping snapping = Snapping.InPassing)
    {
        this.snapping = snapping;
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

        // The finger that brought it may still hold it, and has to leave the peg.
        Observable<Func<PointerData, bool>> graspedAnew = snapping == Snapping.InPassing
            ? Observable.Empty<Func<PointerData, bool>>() : touch.OnDragBegin.Select(PullsAway);
        return graspedAnew.StartWith(LeavesPeg(peg, anchoring))
            .Select(isPull => touch.OnDragUpdate.Where(isPull))
            .Switch()
            .Select(pointer => (actor, pointer))
            .Until(peg.PeggedActors.Where(now => now != actor));
    }

    private Func<PointerData, bool> LeavesPeg(ISnapPeg peg, IAnchoringComponent anchoring)
    {
        int moves = 0;
        return pointer => peg.CanUnsnap(mainCamera.DraggedAnchor(pointer, zPlane, anchoring, "base"), pointer.Movement())
            && ++moves > MovesThatDoNotCount;
    }

    private static Func<PointerData, bool> PullsAway(PointerData finger)
    {
        int moves = 0;
        return pointer => pointer == finger && IsLeaving(finger) && ++moves > MovesThatDoNotCount;
    }

    private static bool IsLeaving(PointerData finger)
    {
        Vector2 way = finger.Position - finger.PressPosition;
        return way.Length() > ShortPull && Vector2.Dot(way, finger.Movement().XY()) > 0;
    }
}
