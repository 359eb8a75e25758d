using System.Numerics;

namespace quillory;

public static partial class Utils
{
    /// <summary>Zero when the ray does not meet the plane.</summary>
    /// <param name="includeReversedRayDirection">Whether a point behind the ray's origin counts too.</param>
    public static Vector3 GetPlaneAndRayIntersectionPoint(Plane plane, Ray ray, bool includeReversedRayDirection = false)
    {
        if (ray.Meets(plane, out float distance))
        {
            return ray.At(distance);
        }

        return includeReversedRayDirection && distance < 0 ? ray.At(distance) : Vector3.Zero;
    }

    /// <summary>The nearest of the points themselves; zero if there are none.</summary>
    public static Vector3 FindClosestPointOnPath(Vector3 position, Vector3[] points)
    {
        Vector3 closest = points.Length > 0 ? points[0] : Vector3.Zero;
        foreach (Vector3 point in points)
        {
            closest = Vector3.DistanceSquared(position, point) < Vector3.DistanceSquared(position, closest) ? point : closest;
        }

        return closest;
    }

    /// <summary>The nearest point on the line through all the places, corners included; zero if there are none.</summary>
    public static Vector3 FindClosestPointOnPath(Vector3 position, Transform[] path) =>
        Polylines.Closest(position, Array.ConvertAll(path, static place => place.Position));

    /// <summary>Whether two segments meet, ends included. Parallel ones never do.</summary>
    public static bool DoSegmentsIntersect2D(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4)
    {
        (Vector2 first, Vector2 second, Vector2 between) = (p2 - p1, p4 - p3, p3 - p1);
        float determinant = Cross(first, second);
        if (determinant == 0)
        {
            return false;
        }

        return Cross(between, second) / determinant is >= 0 and <= 1 && Cross(between, first) / determinant is >= 0 and <= 1;
    }

    public static float SqrDistanceToSegment2D(Vector2 point, Vector2 p1, Vector2 p2) =>
        MathF.Pow(Polylines.DistanceToSegment(point, p1, p2), 2);

    public static float SqrDistanceBetweenTwoSegments2D(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4)
    {
        if (DoSegmentsIntersect2D(p1, p2, p3, p4))
        {
            return 0;
        }

        float fromFirst = MathF.Min(SqrDistanceToSegment2D(p1, p3, p4), SqrDistanceToSegment2D(p2, p3, p4));
        float fromSecond = MathF.Min(SqrDistanceToSegment2D(p3, p1, p2), SqrDistanceToSegment2D(p4, p1, p2));
        return MathF.Min(fromFirst, fromSecond);
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
