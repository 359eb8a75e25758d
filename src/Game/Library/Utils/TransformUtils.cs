using System.Numerics;

namespace quillory.utils;

public static class TransformUtils
{
    /// <summary>The nearest of at least one, and the way from it to the point.</summary>
    public static (Transform Closest, Vector3 Offset) FindClosest(List<Transform> transforms, Vector3 point)
    {
        Transform closest = transforms.MinBy(transform => Vector3.DistanceSquared(transform.Position, point))!;
        return (closest, point - closest.Position);
    }
}
