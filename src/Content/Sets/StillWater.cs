using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>
/// Water that lies on the ground. It swells at its edge, and mirrors what is behind it: so it is bright at its far side and deep at the
/// near one.
/// </summary>
public static class StillWater
{
    private const float Thickness = 0.03f;

    /// <summary>How steep it is at its edge.</summary>
    private const float Swell = 0.45f;

    /// <summary>How far out each ring of corners lies. The last ones make the swollen edge.</summary>
    private static readonly float[] ToEdge = [0.35f, 0.7f, 0.88f, 0.96f, 1];
    private static readonly float[] Soft = [0.45f, 1];

    /// <param name="outline">Around the puddle's middle, seen from above.</param>
    /// <param name="deep">Where one looks into it.</param>
    /// <param name="mirrored">What is behind it.</param>
    public static void Add(ModelBuilder make, Vector2[] outline, Vector3 center, Color deep, Color mirrored)
    {
        float half = outline.Max(static point => point.Y);
        make.Add(Rings(outline, ToEdge, Thickness, (point, _) => WaterAt(point.Y / half, deep, mirrored)), center, Color.White);
    }

    /// <summary>A lamp or a cloud that mirrors in it, with a soft edge.</summary>
    /// <param name="away">Where in the puddle, from -1 at its near side to 1 at its far one.</param>
    public static void AddGleam(ModelBuilder make, Vector2 size, Vector3 center, float away, Color light, Color deep, Color mirrored)
    {
        Color around = WaterAt(away, deep, mirrored);
        make.Add(Rings(Outlines.Ellipse(size.X, size.Y, 16), Soft, 0, (_, far) => Color.Lerp(light, around, far * far)),
            center + new Vector3(0, Thickness + 0.004f, 0), Color.White);
    }

    private static Color WaterAt(float away, Color deep, Color mirrored)
    {
        float share = Math.Clamp(away / 2 + 0.5f, 0, 1);
        return Color.Lerp(deep, mirrored, share * share);
    }

    private static Mesh Rings(Vector2[] outline, float[] rings, float thickness, Func<Vector2, float, Color> colorAt)
    {
        var builder = new MeshBuilder();
        builder.AddCorner(new Vector3(0, thickness, 0), Vector3.UnitY, color: colorAt(default, 0));
        foreach (float far in rings)
        {
            float slope = thickness > 0 ? far * far * far * far : 0;
            int first = builder.CornerCount;
            foreach (Vector2 edge in outline)
            {
                Vector2 point = edge * far;
                Vector2 outwards = Vector2.Normalize(edge) * (Swell * slope);
                builder.AddCorner(new Vector3(point.X, thickness * (1 - slope), point.Y),
                    new Vector3(outwards.X, 1, outwards.Y), color: colorAt(point, far));
            }

            for (int i = 0; i < outline.Length; i++)
            {
                int next = (i + 1) % outline.Length;
                int within = first - outline.Length;
                if (within < 0)
                {
                    builder.AddTriangle(0, first + i, first + next);
                }
                else
                {
                    builder.AddQuad(first + i, within + i, within + next, first + next);
                }
            }
        }

        return builder.Build("Water");
    }
}
