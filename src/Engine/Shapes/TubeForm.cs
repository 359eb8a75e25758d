/*
 * Turns points into a line of centres, sets a ring around each centre and joins neighbouring rings
 * with quads. An open tube also gets shrinking rings at both ends, which must be in the list
 * before the skin is made, since the skin follows the order of the list. A closed one gets none,
 * as its last ring lies at its first.
 */
using System.Numerics;

namespace Engine;

/// <summary>A round tube along a soft curve through some points, with round ends; a ring if it ends where it began.</summary>
internal static class TubeForm
{
    private const int EndSteps = 3;

    /// <summary>
    /// Way has length 1. Lean is the share of Way in the normal: 0 along the tube, -1 at the first
    /// tip and 1 at the last.
    /// </summary>
    private readonly record struct Ring(Vector3 Center, Vector3 Way, float Radius, float Lean);

    public static Mesh Build(ReadOnlySpan<Vector3> points, float radius, float endRadius, int sides, int steps)
    {
        // A ring needs at least four points, the last repeating the first; three would only run
        // there and back.
        bool isClosed = points.Length > 3 && Vector3.Distance(points[0], points[^1]) < 1e-4f;
        Vector3[] line = Line(points, steps, isClosed);
        List<Ring> rings = [];
        for (int i = 0; i < line.Length; i++)
        {
            // In a ring the last centre repeats the first, so the neighbour across the joint is
            // one further in. At an open end the centre stands in for its missing neighbour.
            Vector3 before = i > 0 ? line[i - 1] : isClosed ? line[^2] : line[0];
            Vector3 after = i < line.Length - 1 ? line[i + 1] : isClosed ? line[1] : line[^1];
            rings.Add(new Ring(line[i], (after - before).Normalized(), float.Lerp(radius, endRadius, (float)i / (line.Length - 1)), 0));
        }

        if (!isClosed)
        {
            AddEnds(rings);
        }

        return Skin(rings, sides);
    }

    /// <summary>
    /// Gives (points - 1) * steps + 1 places, so 4 points with 5 steps make 16; two points stay as
    /// they are. The curve needs a neighbour beyond each end. For three points it continues their
    /// parabola: heights 1, 0, 1 get 4 on either side.
    /// </summary>
    private static Vector3[] Line(ReadOnlySpan<Vector3> points, int steps, bool isClosed)
    {
        if (points.Length == 2)
        {
            return points.ToArray();
        }

        // Three points are one bow, such as a smile. Longer lines leave their ends straight, as pipes do.
        (Vector3 first, Vector3 last) = points.Length == 3
            ? (3 * (points[0] - points[1]) + points[2], 3 * (points[2] - points[1]) + points[0])
            : isClosed ? (points[^2], points[1]) : (2 * points[0] - points[1], 2 * points[^1] - points[^2]);
        List<Vector3> line = [];
        for (int i = 0; i < points.Length - 1; i++)
        {
            Vector3 before = i > 0 ? points[i - 1] : first;
            Vector3 after = i < points.Length - 2 ? points[i + 2] : last;
            for (int step = 0; step < steps; step++)
            {
                line.Add(Splines.CatmullRom(before, points[i], points[i + 1], after, (float)step / steps));
            }
        }

        // Each piece stops one step short of its end, where the next begins, so the very last
        // point is still missing.
        line.Add(points[^1]);
        return [.. line];
    }

    /// <summary>
    /// Follows a quarter circle in steps of 30°: at the first, the centre moves out by half the
    /// radius and the ring shrinks to 0.87 of it. Each new ring goes outside the one before, so the
    /// tips end up first and last.
    /// </summary>
    private static void AddEnds(List<Ring> rings)
    {
        Ring first = rings[0];
        Ring last = rings[^1];
        for (int step = 1; step <= EndSteps; step++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.PI / 2 * step / EndSteps);
            rings.Insert(0, new Ring(first.Center - first.Way * (first.Radius * sine), first.Way, first.Radius * cosine, -sine));
            rings.Add(new Ring(last.Center + last.Way * (last.Radius * sine), last.Way, last.Radius * cosine, sine));
        }
    }

    private static Mesh Skin(List<Ring> rings, int sides)
    {
        var builder = new MeshBuilder();
        // Any direction across the tube will do to begin with, but the cross product with a nearly
        // parallel axis would almost vanish, so a steep tube takes x.
        Vector3 side = Vector3.Cross(rings[0].Way, MathF.Abs(rings[0].Way.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX).Normalized();
        for (int i = 0; i < rings.Count; i++)
        {
            (Vector3 center, Vector3 way, float radius, float lean) = rings[i];

            // Carried along without a twist.
            side = (side - way * Vector3.Dot(side, way)).Normalized();
            Vector3 up = Vector3.Cross(way, side);
            for (int corner = 0; corner <= sides; corner++)
            {
                // The last corner lies exactly on the first.
                (float sine, float cosine) = MathF.SinCos(MathF.Tau * (corner % sides) / sides);
                Vector3 outwards = side * cosine + up * sine;
                builder.AddCorner(
                    center + outwards * radius,
                    outwards * MathF.Sqrt(1 - lean * lean) + way * lean,
                    new Vector2((float)corner / sides, (float)i / (rings.Count - 1)));
            }
        }

        for (int ring = 0; ring < rings.Count - 1; ring++)
        {
            for (int corner = 0; corner < sides; corner++)
            {
                // A ring has sides + 1 corners: with 12 sides the second ring starts at 13, and
                // the first quad is 0, 1, 14, 13.
                int at = ring * (sides + 1) + corner;
                builder.AddQuad(at, at + 1, at + sides + 2, at + sides + 1);
            }
        }

        return builder.Build("Tube");
    }
}
