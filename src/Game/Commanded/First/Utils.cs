/*
 * Hands calls on to other classes with their arguments unchanged, so a change in behaviour belongs
 * in the class that does the work. Most go to quillory.Utils under the alias General. The alias is
 * needed because the plain name Utils means this very class inside the namespace, and a forwarder
 * written with it would call itself without end. Three go elsewhere: the closest point on a span
 * of points to Polylines, RandomElement to IEnumerableExtensions, and Count to the sequence's own
 * extension method. Whatever has to last between calls, such as a smoothing velocity, is kept by
 * the caller.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Bulka;
using General = quillory.Utils;

namespace quillory.prototyping;

/// <summary>
/// Small operations for hand-built worlds, without state. Those that <see cref="General"/> has too are the same;
/// only paths are taken here as lines with everything between their corners.
/// </summary>
public static class Utils
{
    /// <summary>
    /// Asked anew at each read and not kept here, so a caller sees the state of the moment.
    /// </summary>
    public static bool EditorIsClosing => General.EditorIsClosing;

    public static int Mod(int value, int modulo) => General.Mod(value, modulo);

    /// <summary>
    /// A call that mixes int and float lands here, because an int turns into a float by itself.
    /// Above 16,777,216 that loses whole numbers: 16,777,217 arrives as 16,777,216. Keep both
    /// arguments int where each unit counts.
    /// </summary>
    public static float Mod(float value, float modulo) => General.Mod(value, modulo);

    /// <summary>
    /// The length comes first and the angle is in radians, so a quarter turn is about 1.5708 and
    /// not 90. Both are floats, and the compiler won't notice if they are swapped.
    /// </summary>
    public static Vector2 Polar(float length, float angleInRadians) => General.Polar(length, angleInRadians);

    public static float Normalize(float value, float min, float max) => General.Normalize(value, min, max);

    /// <summary>
    /// The old range comes before the new one. With five floats in a row a swapped pair still
    /// compiles, so check the order when a call is changed.
    /// </summary>
    public static float RemapValue(float oldValue, float oldMin, float oldMax, float newMin, float newMax) =>
        General.RemapValue(oldValue, oldMin, oldMax, newMin, newMax);

    public static float Loop(float t, float length) => General.Loop(t, length);

    public static float CalculateFallDistanceAtTime(float time, float g) => General.CalculateFallDistanceAtTime(time, g);

    /// <summary>Seconds that a fall from rest takes.</summary>
    public static float CalculateFallDuration(float fallHeight, float g) => General.CalculateFallDuration(fallHeight, g);

    public static float CalculateUpwardDistanceTravelled(float upwardForce, float g) => General.CalculateUpwardDistanceTravelled(upwardForce, g);

    /// <summary>
    /// Null and 0 are different here: With(v, y: 0) passes on a real zero for y, while x and z go
    /// on as null.
    /// </summary>
    public static Vector3 With(Vector3 vector3, float? x = null, float? y = null, float? z = null) => General.With(vector3, x, y, z);

    /// <summary>
    /// The velocity is read and written through the reference. Keep one variable for each rotation
    /// that is smoothed and hand in the same one every time; a fresh local would lose the motion
    /// between calls.
    /// </summary>
    public static Quaternion SmoothDampRotation(Quaternion current, Quaternion target, ref float velocity, float smoothTime) =>
        General.SmoothDampRotation(current, target, ref velocity, smoothTime);

    public static Quaternion SmoothDampRotationUnclamped(Quaternion current, Quaternion target, ref float velocity, float smoothTime) =>
        General.SmoothDampRotationUnclamped(current, target, ref velocity, smoothTime);

    /// <summary>Zero when the ray runs beside the plane.</summary>
    /// <param name="includeReversedRayDirection">Whether a point behind the ray's origin counts too.</param>
    public static Vector3 GetPlaneAndRayIntersectionPoint(Plane plane, Ray ray, bool includeReversedRayDirection = true) =>
        General.GetPlaneAndRayIntersectionPoint(plane, ray, includeReversedRayDirection);

    /// <summary>The nearest point on the line through all the points; zero if there are none.</summary>
    public static Vector3 FindClosestPointOnPath(Vector3 from, ReadOnlySpan<Vector3> pathPoints) => Polylines.Closest(from, pathPoints);

    /// <inheritdoc cref="FindClosestPointOnPath(Vector3, ReadOnlySpan{Vector3})"/>
    public static Vector3 FindClosestPointOnPath(Vector3 from, Transform[] pathPointsTransforms) =>
        General.FindClosestPointOnPath(from, pathPointsTransforms);

    public static Ray EvaluateRayAgainstLineProjection(Ray ray, ReadOnlySpan<Vector3> linePoints) =>
        General.EvaluateRayAgainstLineProjection(ray, linePoints);

    /// <summary>
    /// The distance is squared, so compare it with a squared limit: for a reach of 3, test against
    /// 9. The same holds for the other methods whose names begin with Sqr.
    /// </summary>
    public static float SqrDistanceToRay(Ray ray, Vector3 point) => General.SqrDistanceToRay(ray, point);

    public static bool DoSegmentsIntersect2D(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4) => General.DoSegmentsIntersect2D(p1, p2, p3, p4);

    public static float SqrDistanceToSegment2D(Vector2 pt, Vector2 p1, Vector2 p2) => General.SqrDistanceToSegment2D(pt, p1, p2);

    public static float SqrDistanceBetweenTwoSegments2D(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4) =>
        General.SqrDistanceBetweenTwoSegments2D(p1, p2, p3, p4);

    public static float AreaOfTriangle(Vector3 pt1, Vector3 pt2, Vector3 pt3) => General.AreaOfTriangle(pt1, pt2, pt3);

    public static Vector3 RandomPointInTriangle(Vector3 pt1, Vector3 pt2, Vector3 pt3) => General.RandomPointInTriangle(pt1, pt2, pt3);

    /// <summary>
    /// Whatever the three variables held before is replaced, as out parameters have to be assigned
    /// before the call returns.
    /// </summary>
    public static void EvaluateTriangleSurfsAndNormals(Mesh mesh, out float[] weights, out Vector3[] normals, out float surfArea) =>
        General.EvaluateTriangleSurfsAndNormals(mesh, out weights, out normals, out surfArea);

    /// <summary>The position moved to the screen's left edge; so also for the other edges.</summary>
    public static Vector3 ScreenLeftPosition(Camera cam, Vector3 position) => General.ScreenLeftPosition(cam, position);

    public static Vector3 ScreenLeftPosition(Camera cam, Transform trans) => General.ScreenLeftPosition(cam, trans);

    public static Vector3 ScreenRightPosition(Camera cam, Vector3 position) => General.ScreenRightPosition(cam, position);

    public static Vector3 ScreenRightPosition(Camera cam, Transform trans) => General.ScreenRightPosition(cam, trans);

    public static Vector3 ScreenTopPosition(Camera cam, Vector3 position) => General.ScreenTopPosition(cam, position);

    public static Vector3 ScreenTopPosition(Camera cam, Transform trans) => General.ScreenTopPosition(cam, trans);

    public static Vector3 ScreenBottomPosition(Camera cam, Vector3 position) => General.ScreenBottomPosition(cam, position);

    public static Vector3 ScreenBottomPosition(Camera cam, Transform trans) => General.ScreenBottomPosition(cam, trans);

    public static bool IsPosVisible(Vector3 worldPos, Vector2 normalizedScreenArea, Camera cam) =>
        General.IsPosVisible(worldPos, normalizedScreenArea, cam);

    /// <summary>
    /// The call only makes the routine; time runs once something steps through it. FlashingLights
    /// hands it to StartRoutine and keeps the Routine it gets back, to be able to stop the wait
    /// early. The other methods that return an IEnumerator need starting too.
    /// </summary>
    public static IEnumerator DoAfter(float time, Action? action) => General.DoAfter(time, action);

    public static IEnumerator DoNextFrame(Action? action) => General.DoNextFrame(action);

    public static IEnumerator DoActionForDuration(float duration, Action<float> repeatAction, Action? completionAction = null) =>
        General.DoActionForDuration(duration, repeatAction, completionAction);

    /// <summary>
    /// Unlike DoActionForDuration it takes no completion action, so a caller that must know about
    /// the end has to arrange for that itself.
    /// </summary>
    public static IEnumerator DoActionForDurationWhileTrue(float duration, Action<float> repeatAction, Func<bool> condition) =>
        General.DoActionForDurationWhileTrue(duration, repeatAction, condition);

    public static IEnumerator ResetTrigger(Animator animator, AnimatorName trigger, float delay) => General.ResetTrigger(animator, trigger, delay);

    /// <summary>
    /// Without repeats, howMany should not be above maxExclusive: from zero up to 3 there are just
    /// three different numbers, 0, 1 and 2.
    /// </summary>
    public static List<int> GetRandomNumbers(int howMany, int maxExclusive, bool allowRepeat) =>
        General.GetRandomNumbers(howMany, maxExclusive, allowRepeat);

    /// <summary>
    /// It wants a list with a known count and access by index; a bare sequence has to be put into a
    /// list first.
    /// </summary>
    public static List<T> PickRandomItems<T>(IReadOnlyList<T> list, int howMany) => General.PickRandomItems(list, howMany);

    /// <inheritdoc cref="IEnumerableExtensions.RandomElement"/>
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static T? RandomElement<T>(IEnumerable<T> enumerable, T? defaultValue = default) =>
        IEnumerableExtensions.RandomElement(enumerable, defaultValue);

    /// <summary>
    /// This has no "this" parameter, so the call inside can't come back here but binds to the
    /// extension method for sequences. Counting means going through the sequence, so a lazy one
    /// does its work again each time.
    /// </summary>
    public static int Count<T>(IEnumerable<T> list, Func<T, bool> condition) => list.Count(condition);

    public static Color ColorFromHex(string hexString) => General.ColorFromHex(hexString);

    /// <summary>
    /// Writes into the caller's variable, which must have a value already. A property can't be
    /// passed by reference; for that, assign the result of ColorFromHex.
    /// </summary>
    public static void SetHexColor(ref Color c, string hex) => General.SetHexColor(ref c, hex);

    public static float HexToFloat(char hexChar) => General.HexToFloat(hexChar);

    public static float Differentiate(Curve curve, float x) => General.Differentiate(curve, x);

    public static float Differentiate(Curve curve, float x, float xMin, float xMax) => General.Differentiate(curve, x, xMin, xMax);

    /// <summary>
    /// The return type doesn't promise stored values, so put them into a list if they are needed
    /// more than once.
    /// </summary>
    public static IEnumerable<float> GetPointSlopes(Curve curve, int resolution) => General.GetPointSlopes(curve, resolution);

    public static Curve Derivative(Curve curve, int resolution = 100, float smoothing = 0.05f) => General.Derivative(curve, resolution, smoothing);

    /// <summary>
    /// Left to its defaults it covers x from 0 to 1 with 100 slices, so a curve that runs on to 5
    /// needs its xEnd given.
    /// </summary>
    public static float Integrate(Curve curve, float xStart = 0, float xEnd = 1, int sliceCount = 100) =>
        General.Integrate(curve, xStart, xEnd, sliceCount);

    public static void DestroyAllChildren(Transform parent) => General.DestroyAllChildren(parent);

    /// <summary>
    /// The result can be null, so check it before use.
    /// </summary>
    public static Transform? FindDeepChild(Transform aParent, string aName) => General.FindDeepChild(aParent, aName);

    public static void SendEmail(string emailAddress, string subject) => General.SendEmail(emailAddress, subject);

    public static string URLEscape(string value) => General.URLEscape(value);
}
