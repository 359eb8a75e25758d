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
