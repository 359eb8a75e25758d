using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Kits;

/// <summary>What one slides down: a gutter along any line.</summary>
internal static class Chutes
{
    private const float HalfWidth = 0.5f;
    private const float Rim = 0.3f;

    /// <param name="line">The middle of its floor, from the top (0) to the bottom (1).</param>
    public static void Chute(this ModelBuilder make, Func<float, Vector3> line, Color color, Color rim, int pieces = 24)
    {
        make.Sheet(at => Floor(line, at.Y, at.X * 2 - 1), 10, pieces, color, thickness: 0.06f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Tube([.. Enumerable.Range(0, pieces + 1).Select(i => Floor(line, (float)i / pieces, side))], 0.06f, rim, steps: 1);
        }
    }

    /// <summary>Points on which somebody slides, without the first.</summary>
    public static Vector3[] Way(Func<float, Vector3> line, int points) =>
        [.. Enumerable.Range(1, points).Select(i => line((float)i / points) + new Vector3(0, 0.05f, 0))];

    private static Vector3 Floor(Func<float, Vector3> line, float share, float side)
    {
        const float step = 0.01f;
        Vector3 along = line(MathF.Min(1, share + step)) - line(MathF.Max(0, share - step));
        Vector3 across = Vector3.Cross(Vector3.UnitY, along).Normalized();
        return line(share) + across * (side * HalfWidth) + new Vector3(0, side * side * side * side * Rim, 0);
    }
}
