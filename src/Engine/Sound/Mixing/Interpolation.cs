namespace Engine;

internal static class Interpolation
{
    /// <summary>The value between b and c of a smooth curve through four samples in a row.</summary>
    public static float Cubic(float a, float b, float c, float d, float between)
    {
        float slope = 0.5f * (c - a);
        float bend = a - 2.5f * b + 2 * c - 0.5f * d;
        float twist = 0.5f * (d - a) + 1.5f * (b - c);
        return ((twist * between + bend) * between + slope) * between + b;
    }
}
