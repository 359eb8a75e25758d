namespace Engine;

public static class Scalars
{
    /// <summary>Equal but for what rounding does.</summary>
    public static bool AreNear(float a, float b) =>
        MathF.Abs(b - a) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), 8 * float.Epsilon);

    public static float Lerp(float from, float to, float share) => from + (to - from) * Math.Clamp(share, 0, 1);

    public static float LerpUnclamped(float from, float to, float share) => from + (to - from) * share;

    /// <summary>Where a value lies between two others, from 0 to 1; 0 if these are equal.</summary>
    public static float InverseLerp(float from, float to, float value) =>
        from == to ? 0 : Math.Clamp((value - from) / (to - from), 0, 1);

    public static float MoveToward(float from, float to, float most) =>
        MathF.Abs(to - from) <= most ? to : from + MathF.Sign(to - from) * most;

    /// <summary>The value wrapped into [0, length).</summary>
    public static float Repeat(float value, float length) =>
        length <= 0 ? 0 : Math.Clamp(value - MathF.Floor(value / length) * length, 0, length);

    /// <summary>To the nearest whole number; a half goes to the even one.</summary>
    public static int RoundToInt(float value) => (int)MathF.Round(value);

    /// <summary>
    /// Random hills and valleys from 0 to 1 that pass smoothly into one another, always the same at the same place.
    /// Whole numbers lie half-way up: step by fractions.
    /// </summary>
    public static float Noise(float x, float y)
    {
        float left = MathF.Floor(x);
        float bottom = MathF.Floor(y);
        float right = x - left;
        float up = y - bottom;
        float lower = LerpUnclamped(Hill(left, bottom, right, up), Hill(left + 1, bottom, right - 1, up), Fade(right));
        float upper = LerpUnclamped(Hill(left, bottom + 1, right, up - 1), Hill(left + 1, bottom + 1, right - 1, up - 1), Fade(right));
        return Math.Clamp(0.5f + LerpUnclamped(lower, upper, Fade(up)) * 0.7071068f, 0, 1);
    }

    private static float Fade(float share) => share * share * share * (share * (share * 6 - 15) + 10);

    /// <summary>The height of a slope through a corner of the grid; each corner slopes its own way.</summary>
    private static float Hill(float column, float row, float x, float y)
    {
        uint mix = unchecked((uint)(int)column * 0x9E3779B1u ^ (uint)(int)row * 0x85EBCA77u);
        mix = unchecked((mix ^ (mix >> 15)) * 0x2C1B3C6Du);
        mix = unchecked((mix ^ (mix >> 12)) * 0x297A2D39u);
        (float sin, float cos) = MathF.SinCos((mix >> 8) * (MathF.Tau / (1 << 24)));
        return x * cos + y * sin;
    }
}
