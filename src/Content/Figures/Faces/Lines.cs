/*
 * Turns centres and a few given points into dense outlines. Blob and Curve run AddCurve over each
 * stretch between neighbours, Blob round in a ring and Curve from end to end. Stroke widens a
 * Curve to both sides and rounds it off with two AddEnd caps.
 */
using System.Numerics;

namespace Bravonauts.Content.Figures.Faces;

/// <summary>Outlines for <see cref="Ink"/>.</summary>
public static class Lines
{
    private const int Bits = 8;

    /// <param name="tilt">Degrees against the clock.</param>
    public static Vector2[] Oval(Vector2 center, Vector2 radii, float tilt = 0)
    {
        var turn = Matrix3x2.CreateRotation(tilt * MathF.PI / 180);
        return Enumerable.Range(0, 40).Select(i =>
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 40);
            // Scaled before it is turned, so the radii lie along the tilted axes.
            // Eyes.DrawUpperLid relies on the start at the right and the turn against the clock.
            return center + Vector2.Transform(new Vector2(cosine, sine) * radii, turn);
        }).ToArray();
    }

    /// <summary>A closed soft line through all points.</summary>
    public static Vector2[] Blob(params ReadOnlySpan<Vector2> points)
    {
        List<Vector2> outline = [];
        for (int i = 0; i < points.Length; i++)
        {
            AddCurve(outline, points[(i + points.Length - 1) % points.Length], points[i], points[(i + 1) % points.Length],
                points[(i + 2) % points.Length]);
        }

        return [.. outline];
    }

    public static Vector2[] Curve(params ReadOnlySpan<Vector2> points)
    {
        List<Vector2> line = [];
        for (int i = 0; i < points.Length - 1; i++)
        {
            AddCurve(line, points[Math.Max(i - 1, 0)], points[i], points[i + 1], points[Math.Min(i + 2, points.Length - 1)]);
        }

        // AddCurve stops short of its end point, so the last one is added here: four points give 3
        // * 8 + 1 = 25.
        line.Add(points[^1]);
        return [.. line];
    }

    public static Vector2[] Stroke(ReadOnlySpan<Vector2> points, float width, float taper = 1)
    {
        Vector2[] line = Curve(points);
        List<Vector2> there = [];
        List<Vector2> back = [];
        for (int i = 0; i < line.Length; i++)
        {
            Vector2 way = (line[Math.Min(i + 1, line.Length - 1)] - line[Math.Max(i - 1, 0)]).Normalized();
            float middle = 1 - MathF.Abs(2f * i / (line.Length - 1) - 1);
            // Width 0.09 with taper 0.7 reaches 0.0315 to each side at the ends and 0.045 halfway.
            Vector2 side = new Vector2(-way.Y, way.X) * (width / 2 * float.Lerp(taper, 1, MathF.Sqrt(middle)));
            if (i == 0)
            {
                AddEnd(there, line[0], -side);
            }

            there.Add(line[i] + side);
            back.Add(line[i] - side);
            if (i == line.Length - 1)
            {
                AddEnd(there, line[i], side);
            }
        }

        // The outline goes out along one side and home along the other; unreversed, it would jump
        // back and cross itself.
        back.Reverse();
        return [.. there, .. back];
    }

    /// <summary>Half a circle with the clock, from one side of a line to the other.</summary>
    private static void AddEnd(List<Vector2> outline, Vector2 at, Vector2 side)
    {
        for (int i = 1; i < 8; i++)
        {
            outline.Add(at + Vector2.Transform(side, Matrix3x2.CreateRotation(-MathF.PI * i / 8)));
        }
    }

    private static void AddCurve(List<Vector2> outline, Vector2 before, Vector2 from, Vector2 to, Vector2 after)
    {
        for (int i = 0; i < Bits; i++)
        {
            float t = (float)i / Bits;
            // A Catmull-Rom curve: t = 0 gives from, t = 1 would give to, and the outer two points
            // only shape the slopes.
            outline.Add(0.5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * t * t
                + (3 * from - before - 3 * to + after) * t * t * t));
        }
    }
}
