using quillory.utils;

namespace Bravonauts.Places.Funfair;

/// <summary>Where a hero goes when the villain has leapt on. Heroes of different kinds spread over the place in different ways.</summary>
public abstract class MovePointSelectionStrategy : Component
{
    public abstract Vector3 GetMovePoint(IActor actor, Vector3 villainTargetPos);
}

/// <summary>The farther a point is, the more likely. Only those in the picture count; without one the hero stays.</summary>
public abstract class FarPointSelectionStrategy : MovePointSelectionStrategy
{
    [Required] public List<Transform> movePoints = [];

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected Vector3 GetPointFarFrom(Vector3 place, IActor actor)
    {
        List<(Vector3 Point, float Weight)> points = [.. movePoints.Select(point => point.Position)
            .Where(point => mainCamera.Sees(point))
            .Select(point => (point, Vector3.DistanceSquared(place, point)))];
        return points.Count > 0 ? points.GetWeightedRandomValue() : actor.Place();
    }
}

/// <summary>Likes to run.</summary>
public sealed class PreferFurthestFromActorMovePointSelectionStrategy : FarPointSelectionStrategy
{
    public override Vector3 GetMovePoint(IActor actor, Vector3 villainTargetPos) => GetPointFarFrom(actor.Place(), actor);
}

/// <summary>Keeps his distance.</summary>
public sealed class PreferFurthestFromVillainMovePointSelectionStrategy : FarPointSelectionStrategy
{
    public override Vector3 GetMovePoint(IActor actor, Vector3 villainTargetPos) => GetPointFarFrom(villainTargetPos, actor);
}

/// <summary>Stays close to him.</summary>
public sealed class RandomPointFromClosestClusterToVillainMovePointSelectionStrategy : MovePointSelectionStrategy
{
    [Required] public List<MovementPointCluster> movePointClusters = [];

    public override Vector3 GetMovePoint(IActor actor, Vector3 villainTargetPos) =>
        Rng.Pick(movePointClusters.MinBy(cluster => Vector3.DistanceSquared(cluster.ReferencePos, villainTargetPos))!.movePoints).Position;

    [Authored]
    public sealed class MovementPointCluster
    {
        public Transform? referencePoint;
        public List<Transform> movePoints = [];

        public Vector3 ReferencePos => referencePoint!.Position;
    }
}
