/*
 * Moves an actor's own anchor along the part of a path that still lies ahead of it, worked out
 * anew at each subscription from where the actor then is.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Takes an actor along a path, from wherever on it the actor is: after a pause it goes on, not back.</summary>
[Authored]
public sealed class FollowPathActorAction : IActorActionActivityComponent
{
    [Required] public List<Transform> pathPoints = [];

    /// <summary>Units a second.</summary>
    public float speed = 5;
    public Ease ease = Ease.InSine;
    public bool faceAlongPath;

    /// <summary>
    /// An actor without an anchoring component has nothing to move, so it reports the end at once.
    /// </summary>
    public Observable<Unit> DoAction(IActor actor) => Cold.Defer(() => actor.GetActorComponent<IAnchoringComponent>()?
        .MoveAnchorOnPath(Ahead(actor.Place(AnchoringComponent.OwnAnchor)), speed, ease, speedBased: true, AnchoringComponent.OwnAnchor,
            PathType.CatmullRom, faceAlongPath)
        ?? Observable.Return(Unit.Default));

    private Vector3[] Ahead(Vector3 place)
    {
        Vector3[] points = [.. pathPoints.Select(point => point.Position)];
        // The path needs at least one point, since MinBy throws on an empty array of vectors.
        int nearest = Array.IndexOf(points, points.MinBy(point => Vector3.DistanceSquared(point, place)));
        // With points at 0, 10 and 20 and the actor at 4, the nearest is 0. The next is 6 away, no
        // more than the 10 between them, so the path starts at 10. From -2 it is 12 away, and the
        // path starts at 0.
        bool hasPassedIt = nearest + 1 < points.Length
            && Vector3.Distance(place, points[nearest + 1]) <= Vector3.Distance(points[nearest], points[nearest + 1]);
        return points[(hasPassedIt ? nearest + 1 : nearest)..];
    }
}
