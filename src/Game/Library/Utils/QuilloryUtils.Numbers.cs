using System.Numerics;

namespace quillory;

public static partial class Utils
{
    /// <summary>There is no editor around the app that could be closing.</summary>
    public static bool EditorIsClosing => false;

    /// <summary>The remainder that is never negative, for a modulo above 0.</summary>
    public static int Mod(int value, int modulo) => modulo == -1 ? 0 : (value % modulo + modulo) % modulo;

    public static float Mod(float value, float modulo) => (value % modulo + modulo) % modulo;

    /// <param name="angle">In radians, from the x axis.</param>
    public static Vector2 Polar(float length, float angle) => new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * length;

    /// <summary>Where the value lies between the two, from 0 to 1.</summary>
    public static float Normalize(float value, float min, float max) =>
        value < min ? 0 : value > max ? 1 : (value - min) / (max - min);

    /// <summary>Carries a value from one range over to another, also from outside.</summary>
    public static float RemapValue(float value, float oldMin, float oldMax, float newMin, float newMax) =>
        (value - oldMin) * (newMax - newMin) / (oldMax - oldMin) + newMin;

    /// <summary>Wraps into 0 to length. A negative value wraps from the other end: −length gives length, not 0.</summary>
    public static float Loop(float t, float length) => t >= 0 ? Scalars.Repeat(t, length) : length - Scalars.Repeat(-t, length);

    /// <summary>Seconds that a fall from rest takes.</summary>
    public static float CalculateFallDuration(float fallHeight, float g) => MathF.Sqrt(2 * fallHeight / g);

    /// <summary>How high something rises that is thrown up at this speed.</summary>
    public static float CalculateUpwardDistanceTravelled(float upwardForce, float g)
    {
        float seconds = upwardForce / g;
        return seconds * (seconds * g) * 0.5f;
    }

    /// <summary>How far something has fallen from rest by then.</summary>
    public static float CalculateFallDistanceAtTime(float time, float g) => time * time * g * 0.5f;

    public static Vector3 With(Vector3 vector, float? x = null, float? y = null, float? z = null) =>
        new(x ?? vector.X, y ?? vector.Y, z ?? vector.Z);

    public static TimeSpan ToSeconds(float seconds) => TimeSpan.FromSeconds(seconds);

    public static TimeSpan ToSeconds(int seconds) => TimeSpan.FromSeconds(seconds);
}
