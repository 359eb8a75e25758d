using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>Thick round carpets: lit like a cushion, with a rolled edge. Flat enough to walk on.</summary>
public static class Rugs
{
    private const int Sides = 56;

    /// <summary>So far out, so bright, and leaning so much.</summary>
    private static readonly (float Out, float Light, float Lean)[] Rows =
        [(0.3f, 1.08f, 0), (0.62f, 1.05f, 0.04f), (0.86f, 0.97f, 0.14f), (1, 0.84f, 0.4f)];

    /// <param name="half">From its middle to its edge, across and into the depth.</param>
    /// <param name="edge">Leave it out for what lies on another one.</param>
    public static void Add(ModelBuilder make, Vector2 half, Vector3 middle, Color color, Color? edge = null)
    {
        var cushion = new MeshBuilder();
        int first = cushion.AddCorner(default, Vector3.UnitY, color: Grey(Rows[0].Light));
        for (int row = 0; row < Rows.Length; row++)
        {
            for (int side = 0; side <= Sides; side++)
            {
                (float sine, float cosine) = MathF.SinCos(MathF.Tau * side / Sides);
                var way = new Vector3(cosine, 0, sine);
                int corner = cushion.AddCorner(way * Rows[row].Out * new Vector3(half.X, 0, half.Y),
                    (Vector3.UnitY + way * Rows[row].Lean).Normalized(), color: Grey(Rows[row].Light));
                if (side > 0 && row == 0)
                {
                    cushion.AddTriangle(first, corner, corner - 1);
                }
                else if (side > 0)
                {
                    cushion.AddQuad(corner - Sides - 2, corner - Sides - 1, corner, corner - 1);
                }
            }
        }

        make.Add(cushion.Build("Rug"), middle, color);
        if (edge is { } rolled)
        {
            make.Tube(Rings.Closed(Sides, way => middle + new Vector3(way.X * half.X, 0, way.Y * half.Y)), 0.07f, rolled, steps: 1);
        }
    }

    private static Color Grey(float light) => new(light, light, light, 1);
}
