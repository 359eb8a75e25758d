using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>
/// Tells an activity when the child has pulled a pegged actor off. It takes four moves away from the peg,
/// so that a shaky finger tears nobody from a seat. From a peg that takes only what is meant for it, a short pull is enough.
/// </summary>
public sealed class DraggedActorToBeUnpegged
{
    private const int MovesThatDoNotCount = 3;

    /// <summary>Pixels from where the finger took hold.</summary>
    private const float ShortPull = 50;

    private readonly IEnumerable<ISnapPeg> snapPegs;
    private readonly float zPlane;
    private readonly Camera mainCamera;
    private readonly Snapping snapping;

    public DraggedActorToBeUnpegged(
        Observable<IActor> peggedStream, IEnumerable<ISnapPeg> snapPegs, float zPlane, Camera mainCamera, Snapping snapping = Snapping.InPassing)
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
            .Where(snapping == Snapping.InPassing ? LeavesPeg(peg, anchoring) : IsPulled())
            .Select(pointer => (actor, pointer))
            .Until(peg.PeggedActors.Where(now => now != actor));
    }

    private Func<PointerData, bool> LeavesPeg(ISnapPeg peg, IAnchoringComponent anchoring)
    {
        int moves = 0;
        return pointer => peg.CanUnsnap(mainCamera.DraggedAnchor(pointer, zPlane, anchoring, "base"), pointer.Movement()) && ++moves > MovesThatDoNotCount;
    }

    /// <summary>The finger that brought it may still hold it: what counts is where it was first seen since then.</summary>
    private static Func<PointerData, bool> IsPulled()
    {
        Vector2? press = null;
        Vector2 start = default;
        return pointer =>
        {
            if (press != pointer.PressPosition)
            {
                (press, start) = (pointer.PressPosition, pointer.Position);
            }

            return Vector2.Distance(start, pointer.Position) > ShortPull;
        };
    }
}
