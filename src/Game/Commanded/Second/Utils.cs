/*
 * Gives code in this namespace the helpers of quillory.Utils under the same short name. Nearly all
 * members pass their arguments on unchanged, and none keeps state; counting, random elements,
 * shuffling and the path overload for points go to other helpers. The alias General is essential:
 * here the bare name Utils means this class, so a call through it would come back to the same
 * method and recurse without end. Default values written here are passed on explicitly, so they,
 * and not those in General, decide what a short call does.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Bulka;
using General = quillory.Utils;

namespace quillory.prototyping_V2;

/// <summary>
/// The same operations as in <see cref="General"/>, where they stand; only paths are taken here as lines with everything between their
/// corners.
/// </summary>
public static class Utils
{
    public static bool EditorIsClosing => General.EditorIsClosing;

    /// <summary>
    /// LINQ's Count walks the whole sequence and gives 0 for an empty one; a null sequence or
    /// condition throws. This method is no extension, so the call can't land here again.
    /// </summary>
    public static int Count<T>(IEnumerable<T> sequence, Func<T, bool> condition) => sequence.Count(condition);

    /// <inheritdoc cref="IEnumerableExtensions.RandomElement"/>
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static T? RandomElement<T>(IEnumerable<T> sequence, T? defaultValue = default) =>
        IEnumerableExtensions.RandomElement(sequence, defaultValue);

    /// <summary>
    /// Nothing is returned: the new order is in the caller's own list, so pass a copy if the old
    /// order is still needed.
    /// </summary>
    public static void Shuffle<T>(IList<T> list) => Rng.Shuffle(list);

    public static Vector3 GetPlaneAndRayIntersectionPoint(Plane plane, Ray ray, bool includeReversedRayDirection = true) =>
        General.GetPlaneAndRayIntersectionPoint(plane, ray, includeReversedRayDirection);

    /// <summary>The nearest point on the line through all the points; zero if there are none.</summary>
    public static Vector3 FindClosestPointOnPath(Vector3 from, ReadOnlySpan<Vector3> points) => Polylines.Closest(from, points);

    /// <summary>
    /// Goes to General and not to Polylines, as the overload for points does, so exchanging the
    /// helper in one overload leaves the other as it is.
    /// </summary>
    public static Vector3 FindClosestPointOnPath(Vector3 from, Transform[] transforms) => General.FindClosestPointOnPath(from, transforms);

    public static int Mod(int value, int modulo) => General.Mod(value, modulo);

    /// <summary>
    /// Also taken when only one argument is a float: Mod(5, 2.5f) comes here, Mod(5, 2) goes to the
    /// overload for whole numbers.
    /// </summary>
    public static float Mod(float value, float modulo) => General.Mod(value, modulo);

    public static Vector2 Polar(float length, float angle) => General.Polar(length, angle);

    public static float Normalize(float value, float min, float max) => General.Normalize(value, min, max);

    public static float RemapValue(float value, float oldMin, float oldMax, float newMin, float newMax) =>
        General.RemapValue(value, oldMin, oldMax, newMin, newMax);

    public static float Loop(float t, float length) => General.Loop(t, length);

    public static float CalculateFallDuration(float fallHeight, float g) => General.CalculateFallDuration(fallHeight, g);

    public static float CalculateUpwardDistanceTravelled(float upwardForce, float g) => General.CalculateUpwardDistanceTravelled(upwardForce, g);

    public static float CalculateFallDistanceAtTime(float time, float g) => General.CalculateFallDistanceAtTime(time, g);

    /// <summary>
    /// A null means that no value was given, while 0 is a value: With(v, y: 0) passes y as 0, and x
    /// and z as null.
    /// </summary>
    public static Vector3 With(Vector3 vector, float? x = null, float? y = null, float? z = null) => General.With(vector, x, y, z);

    public static List<int> GetRandomNumbers(int howMany, int maxExclusive, bool allowRepeat) =>
        General.GetRandomNumbers(howMany, maxExclusive, allowRepeat);

    public static List<T> PickRandomItems<T>(IReadOnlyList<T> list, int howMany) => General.PickRandomItems(list, howMany);

    public static float Differentiate(Curve curve, float x, float xMin, float xMax) => General.Differentiate(curve, x, xMin, xMax);

    public static float Differentiate(Curve curve, float x) => General.Differentiate(curve, x);

    public static IEnumerable<float> GetPointSlopes(Curve curve, int resolution) => General.GetPointSlopes(curve, resolution);

    public static Curve Derivative(Curve curve, int resolution = 100, float smoothing = 0.05f) => General.Derivative(curve, resolution, smoothing);

    /// <summary>
    /// A short call covers 0 to 1 in 100 slices; a curve with other ends needs xStart and xEnd.
    /// </summary>
    public static float Integrate(Curve curve, float xStart = 0, float xEnd = 1, int sliceCount = 100) =>
        General.Integrate(curve, xStart, xEnd, sliceCount);

    public static bool DoSegmentsIntersect2D(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4) => General.DoSegmentsIntersect2D(p1, p2, p3, p4);

    public static float SqrDistanceToSegment2D(Vector2 point, Vector2 p1, Vector2 p2) => General.SqrDistanceToSegment2D(point, p1, p2);

    public static float SqrDistanceBetweenTwoSegments2D(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4) =>
        General.SqrDistanceBetweenTwoSegments2D(p1, p2, p3, p4);

    /// <summary>
    /// The ray comes first and the point second, the other way round than in
    /// SqrDistanceToSegment2D.
    /// </summary>
    public static float SqrDistanceToRay(Ray ray, Vector3 point) => General.SqrDistanceToRay(ray, point);

    public static float DistanceToRay(Ray ray, Vector3 point) => General.DistanceToRay(ray, point);

    public static Ray EvaluateRayAgainstLineProjection(Ray ray, ReadOnlySpan<Vector3> linePoints) =>
        General.EvaluateRayAgainstLineProjection(ray, linePoints);

    public static float AreaOfTriangle(Vector3 pt1, Vector3 pt2, Vector3 pt3) => General.AreaOfTriangle(pt1, pt2, pt3);

    public static Vector3 RandomPointInTriangle(Vector3 pt1, Vector3 pt2, Vector3 pt3) => General.RandomPointInTriangle(pt1, pt2, pt3);

    /// <summary>
    /// Nothing goes in through an out parameter: arrays that the variables held before can't be
    /// filled again, and all three are set on return.
    /// </summary>
    public static void EvaluateTriangleSurfsAndNormals(Mesh mesh, out float[] weights, out Vector3[] normals, out float surfArea) =>
        General.EvaluateTriangleSurfsAndNormals(mesh, out weights, out normals, out surfArea);

    public static bool IsPosVisible(Vector3 worldPos, Vector2 normalizedScreenArea, Camera cam) =>
        General.IsPosVisible(worldPos, normalizedScreenArea, cam);

    public static bool IsVisibleByCamera(Vector3 point, Camera camera) => General.IsVisibleByCamera(point, camera);

    /// <summary>
    /// Here and in the seven methods below the camera comes first, while the visibility tests above
    /// take it last.
    /// </summary>
    public static Vector3 ScreenTopPosition(Camera camera, Vector3 position) => General.ScreenTopPosition(camera, position);

    public static Vector3 ScreenTopPosition(Camera camera, Transform transform) => General.ScreenTopPosition(camera, transform);

    public static Vector3 ScreenBottomPosition(Camera camera, Vector3 position) => General.ScreenBottomPosition(camera, position);

    public static Vector3 ScreenBottomPosition(Camera camera, Transform transform) => General.ScreenBottomPosition(camera, transform);

    public static Vector3 ScreenLeftPosition(Camera camera, Vector3 position) => General.ScreenLeftPosition(camera, position);

    public static Vector3 ScreenLeftPosition(Camera camera, Transform transform) => General.ScreenLeftPosition(camera, transform);

    public static Vector3 ScreenRightPosition(Camera camera, Vector3 position) => General.ScreenRightPosition(camera, position);

    public static Vector3 ScreenRightPosition(Camera camera, Transform transform) => General.ScreenRightPosition(camera, transform);

    /// <summary>
    /// Gives back only an enumerator; the caller has to run it, for instance with StartRoutine, to
    /// carry it through.
    /// </summary>
    public static IEnumerator DoActionForDuration(float duration, Action<float> action, Action? onComplete = null) =>
        General.DoActionForDuration(duration, action, onComplete);

    /// <summary>
    /// Takes no callback for the end, unlike DoActionForDuration; what is to follow must be
    /// arranged by the routine that runs it.
    /// </summary>
    public static IEnumerator DoActionForDurationWhileTrue(float duration, Action<float> action, Func<bool> condition) =>
        General.DoActionForDurationWhileTrue(duration, action, condition);

    public static IEnumerator DoAfter(float time, Action? action) => General.DoAfter(time, action);

    public static IEnumerator DoNextFrame(Action? action) => General.DoNextFrame(action);

    public static IEnumerator ResetTrigger(Animator animator, AnimatorName trigger, float delay = 0) =>
        General.ResetTrigger(animator, trigger, delay);

    /// <summary>
    /// The velocity lives in the caller's variable between calls, so keep one for each rotation and
    /// don't start with a fresh one every frame.
    /// </summary>
    public static Quaternion SmoothDampRotation(Quaternion current, Quaternion target, ref float velocity, float smoothTime) =>
        General.SmoothDampRotation(current, target, ref velocity, smoothTime);

    public static Quaternion SmoothDampRotationUnclamped(Quaternion current, Quaternion target, ref float velocity, float smoothTime) =>
        General.SmoothDampRotationUnclamped(current, target, ref velocity, smoothTime);

    public static float HexToFloat(char digit) => General.HexToFloat(digit);

    /// <summary>
    /// Works on the caller's variable itself, so a property can't be passed; ColorFromHex returns a
    /// colour instead.
    /// </summary>
    public static void SetHexColor(ref Color color, string hex) => General.SetHexColor(ref color, hex);

    public static Color ColorFromHex(string hex) => General.ColorFromHex(hex);

    public static void DestroyAllChildren(Transform parent) => General.DestroyAllChildren(parent);

    /// <summary>
    /// The result can be null, so check it before use.
    /// </summary>
    public static Transform? FindDeepChild(Transform parent, string name) => General.FindDeepChild(parent, name);

    public static string URLEscape(string text) => General.URLEscape(text);

    public static void SendEmail(string address, string subject) => General.SendEmail(address, subject);
}
