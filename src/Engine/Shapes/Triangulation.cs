using System.Numerics;

namespace Engine;

/// <summary>Cuts a flat outline, dents and all, into triangles.</summary>
internal static class Triangulation
{
    /// <summary>Places are rounded: what lies on a line may seem to lie so far beside it.</summary>
    private const double Rounding = 1e-6;

    /// <summary>Positive for an outline that runs counter-clockwise.</summary>
    public static float Area(ReadOnlySpan<Vector2> outline)
    {
        double twice = 0;
        for (int i = 0; i < outline.Length; i++)
        {
            twice += Cross(outline[i], outline[(i + 1) % outline.Length]);
        }

        return (float)(twice / 2);
    }

    /// <summary>Cuts off one ear after another. The outline runs counter-clockwise.</summary>
    public static List<(int A, int B, int C)> Of(Vector2[] outline)
    {
        List<int> left = [.. Enumerable.Range(0, outline.Length)];
        List<(int, int, int)> triangles = [];
        while (left.Count > 2)
        {
            int ear = FindEar(outline, left);
            if (TurnAt(outline, left, ear) > 0)
            {
                triangles.Add((left[(ear + left.Count - 1) % left.Count], left[ear], left[(ear + 1) % left.Count]));
            }

            left.RemoveAt(ear);
        }

        return triangles;
    }

    private static int FindEar(Vector2[] outline, List<int> left)
    {
        int flattest = 0;
        double leastTurn = double.PositiveInfinity;
        for (int i = 0; i < left.Count; i++)
        {
            double turn = TurnAt(outline, left, i);
            Vector2 a = outline[left[(i + left.Count - 1) % left.Count]];
            Vector2 b = outline[left[i]];
            Vector2 c = outline[left[(i + 1) % left.Count]];

            // A corner that lies on its neighbours' line, or on one of them, has nothing to cut off.
            if (Math.Abs(turn) < 1e-9 || (turn > 0 && !left.Exists(other => IsInside(outline[other], a, b, c))))
            {
                return i;
            }

            // Clearly flatter: of tips that are alike the first one counts, however they were rounded.
            if (Math.Abs(turn) < leastTurn * 0.999)
            {
                (flattest, leastTurn) = (i, Math.Abs(turn));
            }
        }

        // The outline crosses itself, as that of a narrow tip does when its edge is rounded.
        return flattest;
    }

    private static double TurnAt(Vector2[] outline, List<int> left, int corner)
    {
        Vector2 middle = outline[left[corner]];
        return Cross(middle - outline[left[(corner + left.Count - 1) % left.Count]], outline[left[(corner + 1) % left.Count]] - middle);
    }

    private static bool IsInside(Vector2 point, Vector2 a, Vector2 b, Vector2 c) =>
        Cross(b - a, point - a) > Rounding && Cross(c - b, point - b) > Rounding && Cross(a - c, point - c) > Rounding;

    private static double Cross(Vector2 a, Vector2 b) => (double)a.X * b.Y - (double)a.Y * b.X;
}
