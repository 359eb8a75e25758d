using System.Numerics;

namespace Engine;

public static class Polylines
{
    /// <summary>Drops the points that lie no further than the tolerance from the line through the others. Both ends stay.</summary>
    public static List<Vector2> Simplify(IReadOnlyList<Vector2> points, float tolerance)
    {
        if (points.Count < 3)
        {
            return [.. points];
        }

        bool[] keeps = new bool[points.Count];
        keeps[0] = keeps[^1] = true;
        Stack<(int First, int Last)> pieces = new([(0, points.Count - 1)]);
        while (pieces.TryPop(out (int First, int Last) piece))
        {
            int farthest = Farthest(points, piece.First, piece.Last, tolerance);
            if (farthest >= 0)
            {
                keeps[farthest] = true;
                pieces.Push((piece.First, farthest));
                pieces.Push((farthest, piece.Last));
            }
        }

        return [.. points.Where((_, index) => keeps[index])];
    }

    public static float DistanceToSegment(Vector2 point, Vector2 from, Vector2 to)
    {
        Vector2 way = to - from;
        float squared = way.LengthSquared();
        float share = squared == 0 ? 0 : Math.Clamp(Vector2.Dot(point - from, way) / squared, 0, 1);
        return Vector2.Distance(point, from + way * share);
    }

    private static int Farthest(IReadOnlyList<Vector2> points, int first, int last, float tolerance)
    {
        int farthest = -1;
        float most = tolerance;
        for (int i = first + 1; i < last; i++)
        {
            float distance = DistanceToSegment(points[i], points[first], points[last]);
            if (distance > most)
            {
                (farthest, most) = (i, distance);
            }
        }

        return farthest;
    }
}
