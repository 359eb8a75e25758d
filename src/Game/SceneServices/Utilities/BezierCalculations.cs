using System.Numerics;

namespace Bravonauts.SceneServices;

/// <summary>Arcs from one point to another, pulled toward a third.</summary>
public static class BezierCalculations
{
    public static Vector3 CalculateBezierPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2) =>
        (1 - t) * (1 - t) * p0 + 2 * (1 - t) * t * p1 + t * t * p2;

    /// <summary>The length as measured along so many straight pieces.</summary>
    public static float CalculateBezierCurveLength(Vector3 p0, Vector3 p1, Vector3 p2, int segments)
    {
        float length = 0;
        Vector3 last = p0;
        for (int i = 1; i <= segments; i++)
        {
            Vector3 next = CalculateBezierPoint((float)i / segments, p0, p1, p2);
            length += Vector3.Distance(last, next);
            last = next;
        }

        return length;
    }

    /// <summary>A point beside the straight way between the two.</summary>
    public static Vector3 GetControlPoint(Vector3 startPosition, Vector3 endPosition, float t, Vector3 offset) =>
        Vector3.Lerp(startPosition, endPosition, Math.Clamp(t, 0, 1)) + offset;
}
