using System.Numerics;
using General = quillory.Utils;

namespace quillory.prototyping;

public static partial class Utils
{
    /// <summary>Zero when the ray runs beside the plane.</summary>
    /// <param name="includeReversedRayDirection">Whether a point behind the ray's origin counts too.</param>
    public static Vector3 GetPlaneAndRayIntersectionPoint(Plane plane, Ray ray, bool includeReversedRayDirection = true) =>
        General.GetPlaneAndRayIntersectionPoint(plane, ray, includeReversedRayDirection);

    public static float SqrDistanceBetweenTwoSegments2D(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4) =>
        General.SqrDistanceBetweenTwoSegments2D(p1, p2, p3, p4);

    /// <summary>From the whole line on which the ray lies.</summary>
    public static float SqrDistanceToRay(Ray ray, Vector3 point) => Vector3.Cross(ray.Direction, point - ray.Origin).LengthSquared();

    /// <summary>The nearest point on the line through all the points; zero if there are none.</summary>
    public static Vector3 FindClosestPointOnPath(Vector3 from, ReadOnlySpan<Vector3> pathPoints) => Polylines.Closest(from, pathPoints);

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
        return new Ray(start, -firstWay).Meets(view, out _)
            ? new Ray(start, firstWay)
            : new Ray(FindClosestPointOnPath(ray.Origin, linePoints), Vector3.Zero);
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

    /// <summary>The position moved to the screen's left edge; so also for the other edges.</summary>
    public static Vector3 ScreenLeftPosition(Camera cam, Vector3 position) => General.ScreenLeftPosition(cam, position);

    public static Vector3 ScreenRightPosition(Camera cam, Vector3 position) => General.ScreenRightPosition(cam, position);

    public static Vector3 ScreenTopPosition(Camera cam, Vector3 position) => General.ScreenTopPosition(cam, position);

    public static Vector3 ScreenBottomPosition(Camera cam, Vector3 position) => General.ScreenBottomPosition(cam, position);

    /// <summary>Whether a point lies in a part of the screen around its middle; (1, 1) is the whole screen. Depth does not count.</summary>
    public static bool IsPosVisible(Vector3 worldPos, Vector2 normalizedScreenArea, Camera cam)
    {
        Vector2 fromMiddle = Vector2.Abs(cam.WorldToViewport(worldPos).XY() - new Vector2(0.5f));
        return fromMiddle.X < normalizedScreenArea.X / 2 && fromMiddle.Y < normalizedScreenArea.Y / 2;
    }
}
