/*
 * Builds glass pipes along a line of points, and a separate trumpet-shaped mouth. Smooth makes a
 * dense line out of a few points, and such a line is what Tube takes as its way. Tube first works
 * out one side vector per point; its rings and its glass are then both placed by Around from these
 * same vectors, so they share one middle line.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Kits;

internal static class PipeShapes
{
    private const float Radius = 0.5f;
    private const int StepsBetweenPoints = 6;
    private const float BetweenRings = 1.9f;

    public static Vector3[] Smooth(ReadOnlySpan<Vector3> points)
    {
        List<Vector3> way = [];
        for (int i = 0; i < points.Length - 1; i++)
        {
            // The ends lack a neighbour, so one is mirrored: with X at 0 and 2, the point before
            // lies at -2.
            Vector3 before = i > 0 ? points[i - 1] : 2 * points[0] - points[1];
            Vector3 after = i < points.Length - 2 ? points[i + 2] : 2 * points[^1] - points[^2];
            for (int step = 0; step < StepsBetweenPoints; step++)
            {
                way.Add(Splines.CatmullRom(before, points[i], points[i + 1], after, (float)step / StepsBetweenPoints));
            }
        }

        // Spans stop at 5/6 and leave their end to the next one, so the last point is added here.
        // Three points give 2 * 6 + 1 = 13.
        return [.. way, points[^1]];
    }

    /// <summary>Glass with a ring now and then.</summary>
    public static Model Tube(Vector3[] way, Color rings) => new("Pipe", make =>
    {
        make.IsOffGround = true;
        Vector3[] sides = SidesAlong(way);
        float sinceRing = 0;
        for (int i = 1; i < way.Length; i++)
        {
            sinceRing += Vector3.Distance(way[i - 1], way[i]);
            if (sinceRing > BetweenRings)
            {
                // Counting restarts at a point of the way: with points 0.5 apart, rings come every
                // 2 units, not 1.9.
                sinceRing = 0;
                make.Tube([.. Enumerable.Range(0, 17).Select(corner => Around(way, sides, i, corner / 16f, Radius + 0.02f))], 0.085f,
                    rings, steps: 1);
            }
        }

        make.Finish = Finish.Glass;
        make.CastsShadow = false;
        make.Sheet(at =>
        {
            // At X = 1 with 13 points, place is 12. Step is held at 11 so that step + 1 still
            // exists, and the share becomes 1.
            float place = at.X * (way.Length - 1);
            int step = Math.Min((int)place, way.Length - 2);
            return Vector3.Lerp(Around(way, sides, step, at.Y, Radius), Around(way, sides, step + 1, at.Y, Radius), place - step);
        }, way.Length - 1, 16, Bright.Sky);
    });

    /// <summary>A trumpet that opens upwards, with its mouth at its place.</summary>
    public static Model Mouth(Color color) => new("Mouth", make =>
    {
        make.IsOffGround = true;
        make.Turned([new(0.55f, -1), new(0.6f, -0.55f), new(0.74f, -0.2f), new(0.98f, 0), new(0.86f, 0.02f), new(0.62f, -0.22f),
            new(0.49f, -0.55f), new(0.46f, -1)], default, color, round: 0.03f);
        make.Tube(Rings.Level(0.93f, 0, 20), 0.09f, Color.Lerp(color, Color.White, 0.35f), steps: 1);
    });

    private static Vector3 Around(Vector3[] way, Vector3[] sides, int step, float share, float radius) =>
        way[step] + Vector3.Transform(sides[step] * radius, Rotations.About(WayAt(way, step), share * 360));

    private static Vector3 WayAt(Vector3[] way, int step) => (way[Math.Min(step + 1, way.Length - 1)] - way[Math.Max(step - 1, 0)]).Normalized();

    /// <summary>Away from the middle, without twisting from one step to the next.</summary>
    private static Vector3[] SidesAlong(Vector3[] way)
    {
        var sides = new Vector3[way.Length];
        // A side parallel to the way would vanish in the projection below, so a way close to Z
        // starts from Y.
        Vector3 side = MathF.Abs(WayAt(way, 0).Z) < 0.9f ? Vector3.UnitZ : Vector3.UnitY;
        for (int i = 0; i < way.Length; i++)
        {
            side = Vectors.ProjectOnPlane(side, WayAt(way, i)).Normalized();
            sides[i] = side;
        }

        return sides;
    }
}
