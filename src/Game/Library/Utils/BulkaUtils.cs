using System.Collections;
using System.Globalization;
using System.Numerics;
using General = quillory.Utils;

namespace Bulka;

/// <summary>The app's own small operations. Those that <see cref="General"/> has too are the same.</summary>
public static class Utils
{
    public static bool EditorIsClosing => General.EditorIsClosing;

    /// <summary>A hump from 0 up to 1 and back to 0, over times from 0 to 1.</summary>
    public static Curve JumpCurve { get; } = AnimationCurveSin(10, 1, 1);

    public static bool IsWideScreenDevice => IsDeviceAspectLargerThan(1.5f);

    public static bool HasInternetAvailable => Stage.Current.Get<Device>().Reachability != Reachability.None;

    /// <summary>Anywhere in the cube from −1 to 1.</summary>
    public static Vector3 RandomVector => new(SignedRandomValue, SignedRandomValue, SignedRandomValue);

    public static float SignedRandomValue => (Rng.Value - 0.5f) * 2;

    /// <summary>Whole seconds since the beginning of 1970.</summary>
    public static long TimeStamp => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    /// <summary>Year to milliseconds in 17 digits.</summary>
    public static string TimeStampString => DateTime.UtcNow.ToString("yyyyMMddHHmmssfff", CultureInfo.InvariantCulture);

    public static IEnumerator DoActionForDuration(float duration, Action<float> action, Action? onComplete = null) =>
        General.DoActionForDuration(duration, action, onComplete);

    public static IEnumerator DoAfter(float time, Action? action) => General.DoAfter(time, action);

    public static IEnumerator DoNextFrame(Action? action) => General.DoNextFrame(action);

    public static IEnumerator ResetTrigger(Animator animator, AnimatorName trigger, float delay = 0) =>
        General.ResetTrigger(animator, trigger, delay);

    public static bool HasParameter(AnimatorName parameter, Animator animator) => animator.HasParameter(parameter);

    public static int Mod(int value, int modulo) => General.Mod(value, modulo);

    public static Vector2 Polar(float length, float angle) => General.Polar(length, angle);

    public static float Normalize(float value, float min, float max) => General.Normalize(value, min, max);

    public static float RemapValue(float value, float oldMin, float oldMax, float newMin, float newMax) =>
        General.RemapValue(value, oldMin, oldMax, newMin, newMax);

    public static float Loop(float t, float length) => General.Loop(t, length);

    /// <summary>A frequency of 1 is half a wave while t goes from 0 to 1.</summary>
    public static float Sin(float t, float frequency, float amplitude) => MathF.Sin(t * MathF.PI * frequency) * amplitude;

    /// <summary>The same wave as a curve through <paramref name="iterations"/> + 1 keys.</summary>
    public static Curve AnimationCurveSin(int iterations, float frequency, float amplitude)
    {
        var keys = new (float Time, float Value)[iterations + 1];
        for (int i = 0; i <= iterations; i++)
        {
            float time = (float)i / iterations;
            keys[i] = (time, Sin(time, frequency, amplitude));
        }

        return Curve.Through(keys);
    }

    public static bool IsDeviceAspectLargerThan(float value) => Stage.Current.Get<Screen>().Aspect > value;

    public static Vector3 ScreenTopPosition(Camera camera, Vector3 position) => General.ScreenTopPosition(camera, position);

    public static Vector3 ScreenTopPosition(Camera camera, Transform transform) => General.ScreenTopPosition(camera, transform);

    public static Vector3 ScreenBottomPosition(Camera camera, Vector3 position) => General.ScreenBottomPosition(camera, position);

    public static Vector3 ScreenBottomPosition(Camera camera, Transform transform) => General.ScreenBottomPosition(camera, transform);

    /// <summary>The position moved to the screen's left edge, for a camera that looks straight ahead. The general one knows all cameras.</summary>
    public static Vector3 ScreenLeftPosition(Camera camera, Vector3 position) => position with { X = EdgeAtDepthOf(camera, position, 0) };

    public static Vector3 ScreenLeftPosition(Camera camera, Transform transform) => ScreenLeftPosition(camera, transform.Position);

    public static Vector3 ScreenRightPosition(Camera camera, Vector3 position) => position with { X = EdgeAtDepthOf(camera, position, 1) };

    public static Vector3 ScreenRightPosition(Camera camera, Transform transform) => ScreenRightPosition(camera, transform.Position);

    /// <summary>Keeps two values from 0 to 1 in one number, each in so many steps.</summary>
    public static float PackTwoFloats(float value1, float value2, int precision) =>
        MathF.Floor((precision - 1) * value2) + MathF.Floor((precision - 1) * value1) * precision;

    public static (float Value1, float Value2) UnpackTwoFloats(float packedValue, int precision) =>
        (MathF.Floor(packedValue / precision) / (precision - 1), packedValue % precision / (precision - 1));

    public static void DestroyAllChildren(Transform parent) => General.DestroyAllChildren(parent);

    public static void SendEmail(string address, string subject) => General.SendEmail(address, subject);

    public static string URLEscape(string text) => General.URLEscape(text);

    public static Color ColorFromHex(string hex) => General.ColorFromHex(hex);

    public static void SetHexColor(ref Color color, string hex) => General.SetHexColor(ref color, hex);

    public static float HexToFloat(char digit) => General.HexToFloat(digit);

    private static float EdgeAtDepthOf(Camera camera, Vector3 position, float viewportX) =>
        camera.ViewportToWorld(new Vector3(viewportX, 0, position.Z - camera.Transform.Position.Z)).X;
}
