namespace Engine;

/// <summary>A point of a <see cref="Curve"/> and its slopes before and after it. An infinite slope holds the value until the next key.</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeIn, float SlopeOut)
{
    public CurveKey(float time, float value, float slope = 0) : this(time, value, slope, slope) { }
}

/// <summary>
/// A smooth line through keys. Before the first and after the last key it holds their values.
/// A curve never changes: a new shape is a new curve, so all copies of a component may share theirs.
/// </summary>
public sealed class Curve
{
    private readonly CurveKey[] keys;

    public Curve(params ReadOnlySpan<CurveKey> keys)
    {
        this.keys = keys.ToArray();
        Array.Sort(this.keys, static (a, b) => a.Time.CompareTo(b.Time));
    }

    public ReadOnlySpan<CurveKey> Keys => keys;

    /// <summary>The time of the last key: how long the curve runs, if it starts at 0.</summary>
    public float EndTime => keys.Length == 0 ? 0 : keys[^1].Time;

    public static Curve Constant(float value) => new(new CurveKey(0, value));

    public static Curve Linear(float startTime, float startValue, float endTime, float endValue) =>
        Through((startTime, startValue), (endTime, endValue));

    /// <summary>Leaves the first value gently and comes gently to rest on the last.</summary>
    public static Curve EaseInOut(float startTime, float startValue, float endTime, float endValue) =>
        new(new CurveKey(startTime, startValue), new CurveKey(endTime, endValue));

    /// <summary>Smoothly through points given by time, without slopes of their own.</summary>
    public static Curve Through(params ReadOnlySpan<(float Time, float Value)> keyPoints)
    {
        (float Time, float Value)[] points = keyPoints.ToArray();
        Array.Sort(points, static (a, b) => a.Time.CompareTo(b.Time));
        var keys = new CurveKey[points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            float before = i > 0 ? Slope(points[i - 1], points[i]) : float.NaN;
            float after = i < points.Length - 1 ? Slope(points[i], points[i + 1]) : before;
            float slope = float.IsNaN(before) ? after : (before + after) / 2;
            keys[i] = new CurveKey(points[i].Time, points[i].Value, float.IsNaN(slope) ? 0 : slope);
        }

        return new Curve(keys);
    }

    public float Evaluate(float time)
    {
        if (keys.Length == 0)
        {
            return 0;
        }

        int next = 0;
        while (next < keys.Length && keys[next].Time <= time)
        {
            next++;
        }

        if (next == 0 || next == keys.Length)
        {
            return keys[Math.Max(0, next - 1)].Value;
        }

        return Between(keys[next - 1], keys[next], time);
    }

    private static float Between(in CurveKey from, in CurveKey to, float time)
    {
        if (!float.IsFinite(from.SlopeOut + to.SlopeIn))
        {
            return from.Value;
        }

        float length = to.Time - from.Time;
        float share = (time - from.Time) / length;
        float squared = share * share;
        float cubed = squared * share;
        return (2 * cubed - 3 * squared + 1) * from.Value
            + (cubed - 2 * squared + share) * from.SlopeOut * length
            + (3 * squared - 2 * cubed) * to.Value
            + (cubed - squared) * to.SlopeIn * length;
    }

    private static float Slope((float Time, float Value) from, (float Time, float Value) to) =>
        to.Time == from.Time ? 0 : (to.Value - from.Value) / (to.Time - from.Time);
}
