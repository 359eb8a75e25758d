using System.Collections;
using System.Numerics;
using General = quillory.Utils;

namespace quillory.prototyping;

/// <summary>
/// Small operations for hand-built worlds, without state. Those that <see cref="General"/> has too are the same;
/// only paths are taken here as lines with everything between their corners.
/// </summary>
public static class Utils
{
    /// <summary>Seconds that a fall from rest takes.</summary>
    public static float CalculateFallDuration(float fallHeight, float g) => General.CalculateFallDuration(fallHeight, g);

    public static float CalculateUpwardDistanceTravelled(float upwardForce, float g) => General.CalculateUpwardDistanceTravelled(upwardForce, g);

    public static float RemapValue(float oldValue, float oldMin, float oldMax, float newMin, float newMax) =>
        General.RemapValue(oldValue, oldMin, oldMax, newMin, newMax);

    public static Quaternion SmoothDampRotation(Quaternion current, Quaternion target, ref float velocity, float smoothTime) =>
        General.SmoothDampRotation(current, target, ref velocity, smoothTime);

    public static IEnumerator DoAfter(float time, Action? action) => General.DoAfter(time, action);

    public static IEnumerator DoNextFrame(Action? action) => General.DoNextFrame(action);

    public static IEnumerator DoActionForDuration(float duration, Action<float> repeatAction, Action? completionAction = null) =>
        General.DoActionForDuration(duration, repeatAction, completionAction);

    public static IEnumerator ResetTrigger(Animator animator, AnimatorName trigger, float delay) => General.ResetTrigger(animator, trigger, delay);

    public static List<int> GetRandomNumbers(int howMany, int maxExclusive, bool allowRepeat) => General.GetRandomNumbers(howMany, maxExclusive, allowRepeat);

    public static List<T> PickRandomItems<T>(IReadOnlyList<T> list, int howMany) => General.PickRandomItems(list, howMany);

    public static Curve Derivative(Curve curve, int resolution = 100, float smoothing = 0.05f) => General.Derivative(curve, resolution, smoothing);

    /// <summary>Zero when the ray runs beside the plane.</summary>
    /// <param name="includeReversedRayDirection">Whether a point behind the ray's origin counts too.</param>
    public static Vector3 GetPlaneAndRayIntersectionPoint(Plane plane, Ray ray, bool includeReversedRayDirection = true) =>
        General.GetPlaneAndRayIntersectionPoint(plane, ray, includeReversedRayDirection);

    public static float SqrDistanceBetweenTwoSegments2D(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4) =>
        General.SqrDistanceBetweenTwoSegments2D(p1, p2, p3, p4);

    public static float SqrDistanceToRay(Ray ray, Vector3 point) => General.SqrDistanceToRay(ray, point);

    /// <summary>The nearest point on the line through all the points; zero if there are none.</summary>
    public static Vector3 FindClosestPointOnPath(Vector3 from, ReadOnlySpan<Vector3> pathPoints) => Polylines.Closest(from, pathPoints);

    public static Ray EvaluateRayAgainstLineProjection(Ray ray, ReadOnlySpan<Vector3> linePoints) => General.EvaluateRayAgainstLineProjection(ray, linePoints);

    public static float AreaOfTriangle(Vector3 pt1, Vector3 pt2, Vector3 pt3) => General.AreaOfTriangle(pt1, pt2, pt3);

    public static Vector3 RandomPointInTriangle(Vector3 pt1, Vector3 pt2, Vector3 pt3) => General.RandomPointInTriangle(pt1, pt2, pt3);

    public static void EvaluateTriangleSurfsAndNormals(Mesh mesh, out float[] weights, out Vector3[] normals, out float surfArea) =>
        General.EvaluateTriangleSurfsAndNormals(mesh, out weights, out normals, out surfArea);

    /// <summary>The position moved to the screen's left edge; so also for the other edges.</summary>
    public static Vector3 ScreenLeftPosition(Camera cam, Vector3 position) => General.ScreenLeftPosition(cam, position);

    public static Vector3 ScreenRightPosition(Camera cam, Vector3 position) => General.ScreenRightPosition(cam, position);

    public static Vector3 ScreenTopPosition(Camera cam, Vector3 position) => General.ScreenTopPosition(cam, position);

    public static Vector3 ScreenBottomPosition(Camera cam, Vector3 position) => General.ScreenBottomPosition(cam, position);

    public static bool IsPosVisible(Vector3 worldPos, Vector2 normalizedScreenArea, Camera cam) => General.IsPosVisible(worldPos, normalizedScreenArea, cam);
}
