using System.Numerics;

namespace Engine;

/// <summary>Points on curved lines. The share runs from 0 at the start to 1 at the end and may go beyond.</summary>
public static class Splines
{
    /// <summary>From <paramref name="start"/> to <paramref name="end"/>, pulled toward the two controls.</summary>
    public static Vector3 CubicBezier(Vector3 start, Vector3 startControl, Vector3 endControl, Vector3 end, float share)
    {
        float rest = 1 - share;
        return rest * rest * rest * start
            + 3 * rest * rest * share * startControl
            + 3 * rest * share * share * endControl
            + share * share * share * end;
    }

    /// <summary>From <paramref name="start"/> to <paramref name="end"/>, on the way from the point before to the point after.</summary>
    public static Vector3 CatmullRom(Vector3 before, Vector3 start, Vector3 end, Vector3 after, float share)
    {
        float squared = share * share;
        return 0.5f * (2 * start
            + (end - before) * share
            + (2 * before - 5 * start + 4 * end - after) * squared
            + (3 * start - before - 3 * end + after) * squared * share);
    }

    /// <summary>Of the straight way through all points.</summary>
    public static float LengthOf(ReadOnlySpan<Vector3> points)
    {
        float length = 0;
        for (int i = 1; i < points.Length; i++)
        {
            length += Vector3.Distance(points[i - 1], points[i]);
        }

        return length;
    }
}
