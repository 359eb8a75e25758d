/*
 * Thins out flat lines and finds distances and nearest points on straight pieces. Simplify asks
 * Farthest for the point that strays most from a piece's chord, keeps it and splits the piece
 * there, until no point strays beyond the tolerance.
 */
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
        // A stack instead of recursion keeps long lines from exhausting the call stack; the order
        // of pieces doesn't matter, as keeps is by index.
        Stack<(int First, int Last)> pieces = new([(0, points.Count - 1)]);
        while (pieces.TryPop(out (int First, int Last) piece))
        {
            int farthest = Farthest(points, piece.First, piece.Last, tolerance);
            // A split point lies strictly inside its piece, so both halves are shorter and the
            // loop ends.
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
        // Clamping stops at the ends: from (0,0) to (10,0), point (12,0) gives 120 / 100, clamped
        // to 1, so the distance is 2. A segment without length counts as its start.
        float share = squared == 0 ? 0 : Math.Clamp(Vector2.Dot(point - from, way) / squared, 0, 1);
        return Vector2.Distance(point, from + way * share);
    }

    /// <summary>The nearest point on the straight way through all the points, corners included; zero if there are none.</summary>
    public static Vector3 Closest(Vector3 position, ReadOnlySpan<Vector3> points)
    {
        Vector3 closest = points.Length > 0 ? points[0] : Vector3.Zero;
        for (int i = 1; i < points.Length; i++)
        {
            Vector3 way = points[i] - points[i - 1];
            float squared = way.LengthSquared();
            float share = squared == 0 ? 0 : Math.Clamp(Vector3.Dot(position - points[i - 1], way) / squared, 0, 1);
            Vector3 candidate = points[i - 1] + way * share;
            // On a tie the earlier point stays.
            if (Vector3.DistanceSquared(position, candidate) < Vector3.DistanceSquared(position, closest))
            {
                closest = candidate;
            }
        }

        return closest;
    }

    private static int Farthest(IReadOnlyList<Vector2> points, int first, int last, float tolerance)
    {
        int farthest = -1;
        // Starting at the tolerance means a point exactly that far away is dropped; -1 says none
        // is farther.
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
