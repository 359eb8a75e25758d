using R3;
using static Bravonauts.Places.PartyTower.ElevatorActivity;

namespace Bravonauts.Places.PartyTower;

/// <summary>A way through the lift's doorway, straight from point to point.</summary>
/// <param name="blockLimit">One of the points, but not the last: from there on doors must not shut.</param>
internal sealed class ElevatorPath(IReadOnlyList<Transform> points, Transform blockLimit)
{
    private const float WalkSpeed = 3;

    /// <summary>Reports after each point. Whoever was stopped on the way goes on from where it stands.</summary>
    public Observable<PathState> Walk(IActor walker) => Cold.Defer(() =>
    {
        IAnchoringComponent anchoring = walker.GetActorComponent<IAnchoringComponent>()!;
        PathState state = PathState.PathingToBlockLimit;
        return Observable.Concat(points.Skip(FirstFor(walker.Place("default"))).Select(point => Cold.Defer(() =>
            anchoring.MoveAnchorTo(point.Position, WalkSpeed, Ease.Linear, speedBased: true, "default", PathType.Linear, lookAhead: false)
                .Take(1)).Select(_ => state = After(point, state))));
    });

    private PathState After(Transform point, PathState before)
    {
        if (point == blockLimit && before == PathState.PathingToBlockLimit)
        {
            return PathState.HasReachedBlockLimit;
        }

        return point == points[^1] ? PathState.HasFinishedPath
            : before == PathState.HasReachedBlockLimit ? PathState.PathingToPathEnd
            : PathState.PathingToBlockLimit;
    }

    /// <summary>Of the two nearest points the later one, unless the walker still has the stretch between them before it.</summary>
    private int FirstFor(Vector3 place)
    {
        int[] nearest = [.. Enumerable.Range(0, points.Count).OrderBy(i => Vector3.Distance(points[i].Position, place)).Take(2).Order()];
        (Vector3 earlier, Vector3 later) = (points[nearest[0]].Position, points[nearest[^1]].Position);
        return Vector3.Distance(earlier, later) < Vector3.Distance(place, later) ? nearest[0] : nearest[^1];
    }
}
