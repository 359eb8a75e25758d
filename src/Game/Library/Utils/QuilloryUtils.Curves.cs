using System.Numerics;

namespace quillory;

public static partial class Utils
{
    /// <summary>How steep the curve is at a time, measured between two others if it must not be looked at beyond them.</summary>
    public static float Differentiate(Curve curve, float x, float xMin, float xMax)
    {
        const float Step = 0.001f;
        float before = MathF.Max(x - Step, xMin);
        float after = MathF.Min(x + Step, xMax);
        return (curve.Evaluate(after) - curve.Evaluate(before)) / (after - before);
    }

    public static float Differentiate(Curve curve, float x) => Differentiate(curve, x, curve.Keys[0].Time, curve.EndTime);

    /// <summary>How steep the curve is at so many times from 0 on, up to but without 1.</summary>
    public static IEnumerable<float> GetPointSlopes(Curve curve, int resolution) =>
        Enumerable.Range(0, resolution).Select(i => Differentiate(curve, (float)i / resolution));

    /// <summary>How steep a curve is at each of its times from 0 to 1, as a curve of its own.</summary>
    /// <param name="smoothing">How far it may be from the exact one, to get along with fewer keys.</param>
    public static Curve Derivative(Curve curve, int resolution = 100, float smoothing = 0.05f)
    {
        List<Vector2> slopes = [.. GetPointSlopes(curve, resolution).Select((slope, i) => new Vector2((float)i / resolution, slope))];
        return Curve.Through([.. Polylines.Simplify(slopes, smoothing).Select(static point => (point.X, point.Y))]);
    }

    /// <summary>The area below the curve.</summary>
    public static float Integrate(Curve curve, float xStart = 0, float xEnd = 1, int sliceCount = 100)
    {
        float width = (xEnd - xStart) / sliceCount;
        float inner = Enumerable.Range(1, sliceCount - 1).Sum(i => curve.Evaluate(xStart + i * width));
        return width * (inner + (curve.Evaluate(xStart) + curve.Evaluate(xEnd)) / 2);
    }
}
