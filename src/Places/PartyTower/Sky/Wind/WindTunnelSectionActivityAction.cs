using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Carries somebody head first along one piece of a tunnel.</summary>
public sealed class WindTunnelSectionActivityAction : WindActivityAction
{
    private const float LookAhead = 0.1f;

    /// <summary>Its children are the points of the way.</summary>
    [Required] public Transform? pathPointParent;

    /// <summary>Units a second.</summary>
    public float speed;

    protected override Observable<Unit> Carry(IActor actor) => Cold.Defer(() =>
    {
        List<Vector3> points = pathPointParent!.PointsBelow();
        Vector3[] way = [.. points.Skip(WindPaths.FindClosestPathIndex(points, actor.Place("default")) + 1).Select(Transform.ToLocalPoint)];
        if (way.Length == 0)
        {
            return Observable.Return(Unit.Default);
        }

        // The way lies in the sky, which may jump meanwhile.
        TakeAlong(actor);
        Transform body = actor.GetActorComponent<Transform>()!;
        return body.MoveLocalAlong(way, speed, PathType.CatmullRom).SpeedBased().FaceAlong(LookAhead, -Vector3.UnitY, -body.Forward)
            .Ease(Ease.Linear).ToObservable().AsUnitObservable();
    });
}
