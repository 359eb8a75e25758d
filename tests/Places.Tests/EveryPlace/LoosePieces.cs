using System.Runtime.CompilerServices;

namespace Bravonauts.Places.Tests;

/// <summary>Finds what hangs in the air beside the thing that it belongs to: somebody got a sign wrong.</summary>
internal static class LoosePieces
{
    /// <summary>Boxes lie around round forms, and some parts have a gap that nobody sees.</summary>
    private const float WidestGap = 0.08f;

    /// <summary>Corners at one place belong together, though each side has its own.</summary>
    private const float Grain = 0.0005f;

    private static readonly ConditionalWeakTable<Mesh, Bounds[]> Known = [];

    /// <summary>The middle of each group of pieces that touches neither the largest one nor the ground on which that stands.</summary>
    public static Vector3[] Of(IEnumerable<(Mesh Mesh, Matrix4x4 Place)> meshes)
    {
        List<Bounds[]> groups = [];
        foreach (Bounds piece in meshes.SelectMany(static it => Known.GetValue(it.Mesh, PiecesOf).Select(piece => piece.Transformed(it.Place))))
        {
            Bounds[][] near = [.. groups.Where(group => group.Any(other => Touch(piece, other)))];
            groups.RemoveAll(near.Contains);
            groups.Add([piece, .. near.SelectMany(static group => group)]);
        }

        float ground = groups.Count == 0 ? 0 : groups.Min(Lowest) + WidestGap;
        return [.. groups.OrderByDescending(static group => group.Length).Skip(1).Where(group => Lowest(group) > ground).Select(static group => group[0].Center)];

        static float Lowest(Bounds[] group) => group.Min(static piece => piece.Min.Y);
    }

    private static bool Touch(Bounds a, Bounds b) => a.Intersects(new Bounds(b.Min - new Vector3(WidestGap), b.Max + new Vector3(WidestGap)));

    /// <summary>A box around all triangles that hang together.</summary>
    private static Bounds[] PiecesOf(Mesh mesh)
    {
        Dictionary<(float, float, float), int> known = [];
        List<int> next = [];
        int[] corners = [.. mesh.Positions.Select(at =>
        {
            (float, float, float) spot = (MathF.Round(at.X / Grain), MathF.Round(at.Y / Grain), MathF.Round(at.Z / Grain));
            if (!known.TryGetValue(spot, out int corner))
            {
                known.Add(spot, corner = next.Count);
                next.Add(corner);
            }

            return corner;
        })];
        for (int i = 0; i < mesh.Triangles.Length; i++)
        {
            next[End(corners[mesh.Triangles[i]])] = End(corners[mesh.Triangles[i - i % 3]]);
        }

        return [.. mesh.Triangles.Distinct().GroupBy(i => End(corners[i]), i => mesh.Positions[i])
            .Select(static piece => new Bounds(piece.Aggregate(Vector3.Min), piece.Aggregate(Vector3.Max)))];

        int End(int corner)
        {
            while (next[corner] != corner)
            {
                corner = next[corner] = next[next[corner]];
            }

            return corner;
        }
    }
}
