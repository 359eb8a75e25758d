/*
 * Checks generated meshes by measuring them instead of comparing vertices. Solid forms must have
 * the volume known from geometry and no open edge, and cogs must balance around their centre. Both
 * tests read Triangles in groups of three indices into Positions.
 */
using System.Numerics;

namespace Engine.Tests.Drawing;

public sealed class FormTests
{
    private static readonly Vector2[] Square = [new(-1, -1), new(1, -1), new(1, 1), new(-1, 1)];

    /// <summary>Two legs and a beam: three sides of a dent.</summary>
    private static readonly Vector2[] Gate = [new(-2, 0), new(-1, 0), new(-1, 2), new(1, 2), new(1, 0), new(2, 0), new(2, 3), new(-2, 3)];

    /// <summary>
    /// The volumes come from the usual formulas. The gate is 4 × 3 less a 2 × 2 dent, times 0.5,
    /// which is 4; the rod is a cylinder of length 10 plus two half balls at its ends; the cone is
    /// π × 1² × 3 / 3.
    /// </summary>
    public static TheoryData<string, Mesh, float> Forms => new()
    {
        { "box", Shapes.Box(new Vector3(1, 2, 3), 0.01f), 6 },
        { "ball", Shapes.Ball(1, 48), 4 * MathF.PI / 3 },
        { "cutout", Shapes.Cutout(Square, 0.5f, 0.01f), 2 },
        { "cutout, clockwise", Shapes.Cutout([.. Square.Reverse()], 0.5f, 0.01f), 2 },
        { "cutout with a dent", Shapes.Cutout(Gate, 0.5f, 0.01f), 4 },
        { "rod", Shapes.Tube([Vector3.Zero, new Vector3(0, 10, 0)], 0.2f, sides: 32), 0.04f * MathF.PI * (10 + 4 * 0.2f / 3) },
        { "ring", Shapes.Tube([.. Enumerable.Range(0, 33)
            .Select(i => new Vector3(MathF.Cos(i * MathF.Tau / 32), 0, MathF.Sin(i * MathF.Tau / 32)))], 0.1f,
            sides: 32), 2 * MathF.PI * MathF.PI * 0.01f },
        { "can", Shapes.Cylinder(1, 2, 0.01f), 2 * MathF.PI },
        { "cone on a lathe", Shapes.Lathe([new(0, 0), new(1, 0), new(0, 3)]), MathF.PI },
        { "cloth", Shapes.Sheet(at => new Vector3(at.X * 4, MathF.Sin(at.X * 3) * 0.2f, at.Y * 2), 40, 2, thickness: 0.1f), 0.82f },
    };

    /// <summary>The sum over all triangles is the volume only if there is no hole and every front faces outwards.</summary>
    [Theory]
    [MemberData(nameof(Forms))]
    public void Solid_forms_are_closed_and_face_outwards(string name, Mesh mesh, float volume)
    {
        float found = 0;
        var open = new Dictionary<(Vector3, Vector3), int>();
        foreach (int[] corners in mesh.Triangles.Chunk(3))
        {
            // Corners at the same place may be separate vertices that differ by a rounding error.
            // Without rounding, their shared edges would not match in the dictionary.
            Vector3[] places = Array.ConvertAll(corners, corner => Rounded(mesh.Positions[corner]));
            // The signed volume of the tetrahedron between the triangle and the origin; a triangle
            // that faces the other way counts negative.
            found += Vector3.Dot(places[0], Vector3.Cross(places[1], places[2])) / 6;
            for (int i = 0; i < 3; i++)
            {
                (Vector3 from, Vector3 to) = (places[i], places[(i + 1) % 3]);
                // Neighbours run along a shared edge in opposite directions, so the entries cancel
                // to 0. A missing neighbour leaves 1 and -1, and one that is turned over leaves 2
                // and -2.
                open[(from, to)] = open.GetValueOrDefault((from, to)) + 1;
                open[(to, from)] = open.GetValueOrDefault((to, from)) - 1;
            }
        }

        // Flat facets and bevelled edges take a little off the ideal volume, hence the 3 percent.
        Assert.Equal(volume, found, volume * 0.03f);
        Assert.True(open.Values.All(count => count == 0), $"{name} has a hole");
    }

    /// <summary>A face that was cut badly lacks a piece, or has one too many.</summary>
    [Theory]
    [InlineData(12, 2)]
    [InlineData(18, 1.5f)]
    [InlineData(20, 0.95f)]
    public void A_cog_weighs_the_same_all_around(int teeth, float radius)
    {
        Vector2[] outline = [.. Enumerable.Range(0, teeth * 4).Select(i =>
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / (teeth * 4));
            // Four points make a tooth: two at the full radius, then two at 0.9 of it.
            return new Vector2(cosine, sine) * radius * (i % 4 < 2 ? 1 : 0.9f);
        })];
        Mesh cog = Shapes.Cutout(outline, 0.16f, 0.03f);
        Vector3 weight = default;
        foreach (int[] corners in cog.Triangles.Chunk(3))
        {
            Vector3[] places = Array.ConvertAll(corners, corner => cog.Positions[corner]);
            // Twice the area times three times the centre of the triangle. Around a regular cog
            // these cancel to zero, whatever the factor. The length drops the facing, so
            // overlapping pieces add up instead of hiding each other.
            weight += Vector3.Cross(places[1] - places[0], places[2] - places[0]).Length() * (places[0] + places[1] + places[2]);
        }

        Assert.Equal(0, weight.Length(), 0.01f);
    }

    private static Vector3 Rounded(Vector3 place) => new(MathF.Round(place.X, 3), MathF.Round(place.Y, 3), MathF.Round(place.Z, 3));
}
