using System.Numerics;

namespace Engine;

/// <summary>Cuts a flat outline, dents and all, into triangles.</summary>
internal static class Triangulation
{
    /// <summary>Positive for an outline that runs counter-clockwise.</summary>
    public static float Area(ReadOnlySpan<Vector2> outline)
    {
        float twice = 0;
        for (int i = 0; i < outline.Length; i++)
        {
            twice += Cross(outline[i], outline[(i + 1) % outline.Length]);
        }

        return twice / 2;
    }

    /// <summary>Cuts off one ear after another. The outline runs counter-clockwise.</summary>
    public static List<(int A, int B, int C)> Of(Vector2[] outline)
    {
        List<int> left = [.. Enumerable.Range(0, outline.Length)];
        List<(int, int, int)> triangles = [];
        while (left.Count > 2)
        {
            int ear = FindEar(outline, left);
            triangles.Add((left[(ear + left.Count - 1) % left.Count], left[ear], left[(ear + 1) % left.Count]));
            left.RemoveAt(ear);
        }

        return triangles;
    }

    private static int FindEar(Vector2[] outline, List<int> left)
    {
        for (int i = 0; i < left.Count; i++)
        {
            Vector2 a = outline[left[(i + left.Count - 1) % left.Count]];
            Vector2 b = outline[left[i]];
            Vector2 c = outline[left[(i + 1) % left.Count]];
            float turn = Cross(b - a, c - b);

            // A corner that lies on its neighbours' line, or on one of them, has nothing to cut off.
            if (MathF.Abs(turn) < 1e-9f || (turn > 0 && !left.Exists(other => IsInside(outline[other], a, b, c))))
            {
                return i;
            }
        }

        // The outline crosses itself.
        return 0;
    }

    private static bool IsInside(Vector2 point, Vector2 a, Vector2 b, Vector2 c) =>
        Cross(b - a, point - a) > 1e-7f && Cross(c - b, point - b) > 1e-7f && Cross(a - c, point - c) > 1e-7f;

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
