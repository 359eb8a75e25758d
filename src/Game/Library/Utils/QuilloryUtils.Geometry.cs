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

    /// <summary>From the whole line on which the ray lies.</summary>
    public static float SqrDistanceToRay(Ray ray, Vector3 point) => Vector3.Cross(ray.Direction, point - ray.Origin).LengthSquared();

    public static float DistanceToRay(Ray ray, Vector3 point) => MathF.Sqrt(SqrDistanceToRay(ray, point));

    /// <summary>Where somebody who looks along the ray sees the line cross the middle of the picture, and where the line leads from there.</summary>
    public static Ray EvaluateRayAgainstLineProjection(Ray ray, ReadOnlySpan<Vector3> linePoints)
    {
        if (linePoints.Length < 2)
        {
            return new Ray(linePoints.Length > 0 ? linePoints[0] : Vector3.Zero, Vector3.Zero);
        }

        Plane view = Planes.Through(ray.Origin, Vector3.Cross(Vector3.UnitY, ray.Direction));
        Vector3 start = linePoints[0];
        Vector3 end = linePoints[^1];
        Vector3 lastWay = end - linePoints[^2];
        if (new Ray(end, lastWay).Meets(view, out _))
        {
            return new Ray(end, lastWay);
        }

        for (int i = 1; i < linePoints.Length; i++)
        {
            Vector3 way = linePoints[i] - linePoints[i - 1];
            var piece = new Ray(linePoints[i - 1], way);
            if (piece.Meets(view, out float distance) && distance * distance <= way.LengthSquared())
            {
                return new Ray(piece.At(distance), way);
            }
        }

        Vector3 firstWay = linePoints[1] - start;
        if (new Ray(start, -firstWay).Meets(view, out _))
        {
            return new Ray(start, firstWay);
        }

        // No piece crosses it, but one may lead there.
        for (int i = linePoints.Length - 1; i > 0; i--)
        {
            Vector3 way = linePoints[i] - linePoints[i - 1];
            var beyond = new Ray(linePoints[i], way);
            if (beyond.Meets(view, out float distance) && (distance * distance < way.LengthSquared() || i == 1))
            {
                return new Ray(distance * distance < way.LengthSquared() ? beyond.At(distance) : start, way);
            }
        }

        return new Ray(Polylines.Closest(ray.Origin, linePoints), Vector3.Zero);
    }

    public static float AreaOfTriangle(Vector3 pt1, Vector3 pt2, Vector3 pt3) => Vector3.Cross(pt2 - pt1, pt3 - pt1).Length() / 2;

    /// <summary>Any point of the triangle is as likely as any other.</summary>
    public static Vector3 RandomPointInTriangle(Vector3 pt1, Vector3 pt2, Vector3 pt3)
    {
        (float along2, float along3) = (Rng.Value, Rng.Value);
        return along2 + along3 > 1
            ? pt1 + (pt2 - pt1) * (1 - along2) + (pt3 - pt1) * (1 - along3)
            : pt1 + (pt2 - pt1) * along2 + (pt3 - pt1) * along3;
    }

    /// <summary>For each triangle its area and the direction it faces, in the mesh's own space, and the area of all.</summary>
    public static void EvaluateTriangleSurfsAndNormals(Mesh mesh, out float[] weights, out Vector3[] normals, out float surfArea)
    {
        CornerNumbers corners = mesh.Triangles;
        weights = new float[corners.Length / 3];
        normals = new Vector3[weights.Length];
        surfArea = 0;
        for (int i = 0; i < weights.Length; i++)
        {
            (int a, int b, int c) = (corners[3 * i], corners[3 * i + 1], corners[3 * i + 2]);
            weights[i] = AreaOfTriangle(mesh.Positions[a], mesh.Positions[b], mesh.Positions[c]);
            normals[i] = ((Vector3)mesh.Normals[a] + mesh.Normals[b] + mesh.Normals[c]) / 3;
            surfArea += weights[i];
        }
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
