using System.Numerics;

namespace quillory.utils;

public static class TransformUtils
{
    /// <summary>The nearest of at least one, and the way from it to the point.</summary>
    public static (Transform Closest, Vector3 Offset) FindClosest(List<Transform> transforms, Vector3 point)
    {
        Transform closest = transforms[0];
        foreach (Transform transform in transforms)
        {
            if (Vector3.DistanceSquared(transform.Position, point) < Vector3.DistanceSquared(closest.Position, point))
            {
                closest = transform;
            }
        }

        return (closest, point - closest.Position);
    }
}
