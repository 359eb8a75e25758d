/*
 * Turns a flat outline into a closed mesh, its back at positive z and its front at negative z.
 * Border makes the outline counter-clockwise and replaces sharp corners by arcs; Build repeats
 * this border as rings, drawn in towards both flats. Quads join neighbouring rings, and triangles
 * close the first and the last. All rings share the border's length and order, on which the corner
 * numbers rely.
 */
using System.Numerics;

namespace Engine;

/// <summary>Gives a flat outline a thickness and rounds its edges, like a biscuit.</summary>
internal static class CutoutForm
{
    /// <summary>Corners that turn by less (in radians) belong to a curve and are not rounded.</summary>
    private const float SmoothTurn = 0.5f;

    private const int CornerSteps = 3;

    public static Mesh Build(ReadOnlySpan<Vector2> outline, float depth, float roundness, int steps)
    {
        // At most half the depth, or the two rounded edges would overlap: depth 0.2 and roundness
        // 0.3 give 0.1.
        float round = Math.Min(roundness, depth / 2);
        ProfilePoint[] border = Border(outline, Math.Max(round, 1e-3f));
        (Vector2 low, Vector2 size) = Frame(border);
        var builder = new MeshBuilder();
        int rings = 2 * (steps + 1);
        for (int ring = 0; ring < rings; ring++)
        {
            // From the flat of the back over its edge to the side, and on to the flat of the front.
            bool isFront = ring > steps;
            // With 2 steps the shares run 1, 0.5, 0, 0, 0.5, 1: the outer rings are drawn in by
            // the full rounding, and the middle two bound the straight side. As a divisor, steps
            // must be at least 1.
            float share = isFront ? (float)(ring - steps - 1) / steps : 1 - (float)ring / steps;
            (float sine, float cosine) = MathF.SinCos(share * MathF.PI / 2);
            float z = (depth / 2 - round + round * sine) * (isFront ? -1 : 1);
            foreach ((Vector2 place, Vector2 normal) in border)
            {
                Vector2 at = place - normal * (round * (1 - cosine));
                builder.AddCorner(
                    new Vector3(at, z),
                    new Vector3(normal.Normalized() * cosine, isFront ? -sine : sine),
                    (at - low) / size);
            }
        }

        for (int ring = 0; ring < rings - 1; ring++)
        {
            for (int i = 0; i < border.Length; i++)
            {
                int next = (i + 1) % border.Length;
                builder.AddQuad(
                    ring * border.Length + i,
                    ring * border.Length + next,
                    (ring + 1) * border.Length + next,
                    (ring + 1) * border.Length + i);
            }
        }

        // The same places as in the first and last ring, where the cosine is 0, so the
        // triangulation's indices fit both.
        Vector2[] flat = Array.ConvertAll(border, point => point.Place - point.Normal * round);
        foreach ((int a, int b, int c) in Triangulation.Of(flat))
        {
            builder.AddTriangle(a, b, c);
            int front = (rings - 1) * border.Length;
            builder.AddTriangle(front + a, front + b, front + c);
        }

        return builder.Build("Cutout");
    }

    /// <summary>
    /// The outline counter-clockwise, with arcs for corners. A normal is as long as its point must move for its sides to move by 1.
    /// </summary>
    private static ProfilePoint[] Border(ReadOnlySpan<Vector2> outline, float roundness)
    {
        Vector2[] points = outline.ToArray();
        if (Triangulation.Area(points) < 0)
        {
            Array.Reverse(points);
        }

        List<ProfilePoint> border = [];
        for (int i = 0; i < points.Length; i++)
        {
            Vector2 before = points[(i + points.Length - 1) % points.Length];
            Vector2 corner = points[i];
            Vector2 after = points[(i + 1) % points.Length];
            Vector2 first = Outwards(before, corner);
            Vector2 second = Outwards(corner, after);
            float turn = MathF.Atan2(first.X * second.Y - first.Y * second.X, Vector2.Dot(first, second));
            if (MathF.Abs(turn) < SmoothTurn)
            {
                // Turns below 0.5 keep this cosine above 0.96, so the normal grows only a little
                // longer than 1.
                border.Add(new ProfilePoint(corner, (first + second).Normalized() / MathF.Cos(turn / 2)));
                continue;
            }

            float half = MathF.Tan(MathF.Abs(turn) / 2);
            // At a right angle half is 1, so roundness 0.1 reaches 0.1 along both sides. The 0.49
            // keeps two arcs on one side from meeting: a side of 0.1 allows 0.049.
            float reach = Math.Min(roundness * half, 0.49f * Math.Min(Vector2.Distance(before, corner), Vector2.Distance(corner, after)));
            // Negative at an inward corner, which puts the center outside the outline.
            float radius = reach / half * MathF.Sign(turn);
            Vector2 center = corner + (before - corner).Normalized() * reach - first * radius;
            for (int step = 0; step <= CornerSteps; step++)
            {
                Vector2 normal = Vector2.Transform(first, Matrix3x2.CreateRotation(turn * step / CornerSteps));
                border.Add(new ProfilePoint(center + normal * radius, normal));
            }
        }

        return [.. border];
    }

    private static Vector2 Outwards(Vector2 from, Vector2 to)
    {
        Vector2 way = (to - from).Normalized();
        // The right-hand side of the way, which is outside only on a counter-clockwise outline:
        // (1, 0) gives (0, -1).
        return new Vector2(way.Y, -way.X);
    }

    private static (Vector2 Low, Vector2 Size) Frame(ProfilePoint[] border)
    {
        Vector2 low = border[0].Place;
        Vector2 high = low;
        foreach (ProfilePoint point in border)
        {
            low = Vector2.Min(low, point.Place);
            high = Vector2.Max(high, point.Place);
        }

        // The lower limit keeps Build from dividing by zero.
        return (low, Vector2.Max(high - low, new Vector2(1e-6f)));
    }
}
