using quillory.utils;

namespace Bravonauts.Places.BuildingSite;

/// <summary>A place to glide to.</summary>
[Authored]
public sealed class MoveTargetRaycastPointMapping
{
    [Required] public Transform? moveTarget;

    /// <summary>Above it: from there the ground is measured, straight down.</summary>
    [Required] public Transform? raycastPoint;

    public Transform MoveTarget => moveTarget!;

    public Transform RaycastPoint => raycastPoint!;
}

/// <summary>Remembers where he was last, and chooses where he goes next: near places on level ground, and seldom the same again.</summary>
public sealed class MoveTargets(List<MoveTargetRaycastPointMapping> all)
{
    private const int Remembered = 4;
    private const float LeastCost = 0.01f;

    private readonly List<MoveTargetRaycastPointMapping> previous = [];

    public bool IsEmpty => previous.Count == 0;

    public void Record(MoveTargetRaycastPointMapping target)
    {
        previous.Insert(0, target);
        if (previous.Count > Remembered)
        {
            previous.RemoveAt(Remembered);
        }
    }

    public MoveTargetRaycastPointMapping Nearest(Vector3 place) => all.MinBy(target => Vector3.DistanceSquared(target.MoveTarget.Position, place))!;

    /// <summary>
    /// One of those that are seen. The last one only if there is no other, so that he never stands still for ever; none if he sees nowhere
    /// to go.
    /// </summary>
    public MoveTargetRaycastPointMapping? Choose(Vector3 from, Predicate<Vector3> isSeen, Func<MoveTargetRaycastPointMapping, float> groundOf)
    {
        List<MoveTargetRaycastPointMapping> seen = all.FindAll(target => isSeen(target.MoveTarget.Position));
        List<MoveTargetRaycastPointMapping> others = seen.FindAll(target => IsEmpty || target != previous[0]);
        return others.Count > 0 ? others.GetWeightedRandomValue(target => 1 / CostOf(target, from, groundOf(target))) : seen.FirstOrDefault();
    }

    private float CostOf(MoveTargetRaycastPointMapping target, Vector3 from, float ground)
    {
        float cost = 2 * ground * ground + Vector3.DistanceSquared(from, target.MoveTarget.Position);
        int seenBefore = previous.IndexOf(target);
        return MathF.Max(LeastCost, seenBefore < 0 ? cost : cost * (1 + 0.5f * (Remembered - seenBefore)));
    }
}
