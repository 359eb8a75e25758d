using System.Numerics;

namespace Engine;

/// <summary>A point of an outline and where its surface faces.</summary>
internal readonly record struct ProfilePoint(Vector2 Place, Vector2 Normal)
{
    /// <summary>Replaces the corners of an outline by arcs, as wide as the sides beside them allow.</summary>
    public static ProfilePoint[] Round(ReadOnlySpan<Vector2> outline, float roundness, int steps)
    {
        List<ProfilePoint> points = [new(outline[0], NormalOf(outline[0], outline[1]))];
        for (int i = 1; i < outline.Length - 1; i++)
        {
            AddCorner(points, outline, i, roundness, steps);
        }

        points.Add(new ProfilePoint(outline[^1], NormalOf(outline[^2], outline[^1])));
        return [.. points];
    }

    /// <summary>A soft line through all points.</summary>
    /// <param name="steps">Bits between two points.</param>
    public static ProfilePoint[] Through(ReadOnlySpan<Vector2> points, int steps)
    {
        var line = new ProfilePoint[(points.Length - 1) * steps + 1];
        for (int i = 0; i < line.Length; i++)
        {
            int from = Math.Min(i / steps, points.Length - 2);
            float share = (float)(i - from * steps) / steps;
            Vector2 leaves = WayAt(points, from);
            Vector2 arrives = WayAt(points, from + 1);
            (float square, float cube) = (share * share, share * share * share);
            Vector2 place = points[from] * (2 * cube - 3 * square + 1) + leaves * (cube - 2 * square + share)
                + points[from + 1] * (3 * square - 2 * cube) + arrives * (cube - square);
            Vector2 way = (points[from] - points[from + 1]) * (6 * square - 6 * share) + leaves * (3 * square - 4 * share + 1)
                + arrives * (3 * square - 2 * share);
            line[i] = new ProfilePoint(place with { X = MathF.Max(0, place.X) }, NormalOf(default, way));
        }

        return line;
    }

    /// <summary>Where a soft line leads at one of its points. It meets the axis at a right angle, or there would be a tip.</summary>
    private static Vector2 WayAt(ReadOnlySpan<Vector2> points, int at)
    {
        Vector2 way = (points[Math.Min(at + 1, points.Length - 1)] - points[Math.Max(at - 1, 0)]) / 2;
        bool isEnd = at == 0 || at == points.Length - 1;
        return !isEnd ? way : points[at].X < 1e-4f ? new Vector2(way.X * 2, 0) : way * 2;
    }

    private static void AddCorner(List<ProfilePoint> points, ReadOnlySpan<Vector2> outline, int at, float roundness, int steps)
    {
        Vector2 corner = outline[at];
        Vector2 before = NormalOf(outline[at - 1], corner);
        Vector2 after = NormalOf(corner, outline[at + 1]);
        float turn = MathF.Atan2(before.X * after.Y - before.Y * after.X, Vector2.Dot(before, after));
        float half = MathF.Tan(MathF.Abs(turn) / 2);
        float reach = Math.Min(
            roundness * half,
            Math.Min(Room(outline, at - 1, at), Room(outline, at, at + 1)));
        if (reach < 1e-6f || half < 1e-4f)
        {
            points.Add(new ProfilePoint(corner, before));
            points.Add(new ProfilePoint(corner, after));
            return;
        }

        float radius = reach / half * MathF.Sign(turn);
        Vector2 start = corner + Vector2.Normalize(outline[at - 1] - corner) * reach;
        Vector2 center = start - before * radius;
        for (int step = 0; step <= steps; step++)
        {
            Vector2 normal = Vector2.Transform(before, Matrix3x2.CreateRotation(turn * step / steps));
            points.Add(new ProfilePoint(center + normal * radius, normal));
        }
    }

    /// <summary>How much of a side an arc may take: all of it towards an end of the outline, else half.</summary>
    private static float Room(ReadOnlySpan<Vector2> outline, int from, int to) =>
        Vector2.Distance(outline[from], outline[to]) * (from == 0 || to == outline.Length - 1 ? 1 : 0.5f);

    private static Vector2 NormalOf(Vector2 from, Vector2 to)
    {
        Vector2 way = (to - from).Normalized();
        return new Vector2(way.Y, -way.X);
    }
}
