/*
 * Checks the coarser forms that MeshThinner makes of a mesh. A level holds triangles that index
 * into the corners of the full mesh, together with an error, so the tests look up positions,
 * normals and colours there. They measure outlines, areas, directions and open edges, mostly for
 * levels below a given error. Across and BoundsOf do the shared geometry.
 */
using System.Numerics;

namespace Engine.Desktop.Tests;

public sealed class MeshThinnerTests
{
    /// <summary>
    /// This member hides the class of the same name, which is why the tests write Engine.Shapes in
    /// full.
    /// </summary>
    public static TheoryData<string, Mesh> Shapes => new()
    {
        { "box", Engine.Shapes.Box(Vector3.One, 0.1f, 4) },
        { "ball", Engine.Shapes.Ball(0.5f, 48) },
        { "peg on a plate", new MeshBuilder().Add(Engine.Shapes.Box(new Vector3(1, 0.2f, 1), 0.02f, 3),
            Vector3.Zero).Add(Engine.Shapes.Cylinder(0.1f, 0.1f), Vector3.UnitY * 0.15f).Build("Plate") },
    };

    [Theory]
    [MemberData(nameof(Shapes))]
    public void Coarser_forms_have_fewer_triangles_and_keep_the_shape(string name, Mesh mesh)
    {
        var watch = System.Diagnostics.Stopwatch.StartNew();
        List<DetailLevel> levels = new MeshThinner().Thin(mesh);
        // The time is printed for the reader, and no assertion depends on it.
        Console.WriteLine($"{name}: {mesh.Triangles.Length / 3} -> {string.Join(", ", levels.Select(level => $"{level.Triangles.Length / 3} at {level.Error:0.000}"))} in {watch.Elapsed.TotalMilliseconds:0.0} ms");

        Assert.NotEmpty(levels);
        // Both lengths count corners, three to a triangle, so the division by 3 asks the last
        // level for less than a third of the triangles.
        Assert.True(levels[^1].Triangles.Length < mesh.Triangles.Length / 3);
        foreach (DetailLevel level in levels)
        {
            Bounds box = BoundsOf(mesh, level);
            // The allowance grows with the error that the level itself claims: at 0.01 the size
            // may be off by less than 0.04.
            Assert.True(Vector3.Distance(box.Size, mesh.Bounds.Size) < level.Error * 4, $"{name}: {box.Size} at {level.Error}");
        }
    }

    [Fact]
    public void Flat_sides_stay_flat()
    {
        Mesh sign = Engine.Shapes.Cutout([new(-1, -1), new(1, -1), new(1, 1), new(-1, 1)], 0.1f, 0.02f, steps: 4);

        DetailLevel finest = new MeshThinner().Thin(sign)[0];

        // Makes sure that the finest level has front triangles at all; without one, the check
        // after it would pass on an empty list.
        Assert.Contains(finest.Triangles.Chunk(3), corners => Array.TrueForAll(corners, corner => IsFront(sign.Positions[corner])));
        // The front faces towards negative Z. A normal with Z below -0.85 leans less than about 32
        // degrees from it, so a corner taken over from the rim would be noticed.
        Assert.All(
            finest.Triangles.Chunk(3).Where(corners => Array.TrueForAll(corners, corner => IsFront(sign.Positions[corner]))),
            corners => Assert.All(corners, corner => Assert.True(((Vector3)sign.Normals[corner]).Z < -0.85f)));

        static bool IsFront(Vector3 place) => place.Z < -0.045f;
    }

    /// <summary>Light falls on it as its corners say, and those of the narrow edge look up and down.</summary>
    [Fact]
    public void A_round_side_stays_even_up_to_its_narrow_edge()
    {
        Mesh stripe = Engine.Shapes.Cylinder(0.85f, 0.57f, roundness: 0.01f);

        DetailLevel[] fine = [.. new MeshThinner().Thin(stripe).Where(static level => level.Error < 0.05f)];

        Assert.NotEmpty(fine);
        // The filter keeps triangles that stand almost upright, by their true direction. Their
        // corners may tilt up or down by about 20 degrees; a normal from the top or bottom face,
        // with Y near 1 or -1, would fail.
        Assert.All(fine.SelectMany(static level => level.Triangles.Chunk(3)).Where(corners => MathF.Abs(Across(stripe, corners).Normalized().Y) < 0.05f),
            corners => Assert.All(corners, corner => Assert.InRange(((Vector3)stripe.Normals[corner]).Y, -0.35f, 0.35f)));
    }

    [Fact]
    public void A_thin_star_keeps_its_dents()
    {
        // Ten points stand 36 degrees apart, the even ones at radius 1 and the odd ones at 0.5,
        // which makes five tips and five dents.
        Vector2[] outline = [.. Enumerable.Range(0, 10)
            .Select(i => new Vector2(MathF.Sin(i * MathF.PI / 5), MathF.Cos(i * MathF.PI / 5)) * (i % 2 == 0 ? 1 : 0.5f))];
        Mesh star = Engine.Shapes.Cutout(outline, 0.05f, 0.02f);

        DetailLevel coarse = new MeshThinner().Thin(star).Last(level => level.Error < 0.12f);

        // Half the cross product's Z is a triangle's area as seen from the front, and Max drops
        // those that face away. The star has 10 * 0.5 * 1 * 0.5 * sin 36° = 1.47. With its dents
        // filled it would be a pentagon of about 2.38.
        float front = coarse.Triangles.Chunk(3).Sum(corners => Math.Max(0, -Across(star, corners).Z / 2));
        Assert.InRange(front, 1.3f, 1.6f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Wallpaper_keeps_its_pattern(bool hasLamp)
    {
        Vector2[] bow = [new(-0.3f, -0.13f), new(-0.12f, -0.05f), new(0.12f, -0.05f), new(0.3f, -0.13f), new(0.3f, 0.13f),
            new(0.12f, 0.05f), new(-0.12f, 0.05f), new(-0.3f, 0.13f)];
        var wallpaper = new MeshBuilder();
        for (int i = 0; i < 100; i++)
        {
            // The division is between integers, so i counts through ten rows of ten: bow 37 goes
            // to column 7, row 3, at (10.5, 4.5).
            wallpaper.Add(Engine.Shapes.Flat(bow), new Vector3(i % 10, i / 10, 0) * 1.5f);
        }

        if (hasLamp)
        {
            // The ball adds something large and deep to the same mesh, and the flat bows must
            // still survive.
            wallpaper.Add(Engine.Shapes.Ball(1), new Vector3(5, 5, -3));
        }

        Mesh mesh = wallpaper.Build("Wallpaper");

        Assert.All(new MeshThinner().Thin(mesh).Where(level => level.Error < 0.05f),
            level => Assert.InRange(AreaOf(level.Triangles) / AreaOf(mesh.Triangles), 0.9f, 1.1f));

        // The bows lie exactly at Z 0 and the ball well in front, so the filter leaves the ball
        // out. Across gives twice the area, which cancels in the ratio.
        float AreaOf(IEnumerable<int> triangles) => triangles.Chunk(3)
            .Where(corners => mesh.Positions[corners[0]].Z == 0).Sum(corners => Across(mesh, corners).Length());
    }

    [Fact]
    public void Round_things_stay_closed()
    {
        Mesh poplar = Engine.Shapes.Lathe([new(0, 0), new(0.42f, 0.25f), new(0.58f, 0.9f), new(0.42f, 2.3f), new(0, 3.4f)], 0.9f, sides: 22);

        // In a closed surface each side of a triangle is shared with a neighbour, so a side found
        // once marks a hole. Sides are compared by position, since corners with different indices
        // may lie in one place. The set comparer ignores the direction of a side; without it sets
        // would be compared by reference and none would match.
        Assert.All(new MeshThinner().Thin(poplar), level => Assert.Equal(0, level.Triangles.Chunk(3)
            .SelectMany(corners => new[] { (corners[0], corners[1]), (corners[1], corners[2]), (corners[2], corners[0]) })
            .Select(side => (From: poplar.Positions[side.Item1], To: poplar.Positions[side.Item2]))
            .GroupBy(side => new HashSet<Vector3> { side.From, side.To }, HashSet<Vector3>.CreateSetComparer())
            .Count(sides => sides.Count() == 1)));
    }

    [Fact]
    public void A_round_belly_keeps_its_stripe()
    {
        Vector2[] outline = [new(0.5f, 0), new(0.4f, 0.4f), new(0.3f, 0.8f), new(0.2f, 1.2f)];
        var shirt = new MeshBuilder();
        for (int i = 0; i < 3; i++)
        {
            // Ring i runs from outline point i to the next, so the red one covers heights 0.4 to
            // 0.8 between two white ones.
            shirt.Add(Engine.Shapes.Lathe(outline.AsSpan(i, 2), roundness: 0), Vector3.Zero, i == 1 ? Color.Red : Color.White);
        }

        Mesh mesh = shirt.Build("Shirt");

        Assert.All(new MeshThinner().Thin(mesh).Where(level => level.Error < 0.06f), level =>
            Assert.InRange(StripeOf(level.Triangles) / StripeOf(mesh.Triangles), 0.85f, 1.1f));

        // Red has no green and white has full green, so the first corner's green value tells the
        // stripe from the rest.
        float StripeOf(IEnumerable<int> triangles) => triangles.Chunk(3)
            .Where(corners => ((Vector4)mesh.Colors[corners[0]]).Y < 0.5f).Sum(corners => Across(mesh, corners).Length());
    }

    /// <summary>
    /// The result points along the triangle's normal, depending on the order of its corners, and is
    /// twice as long as its area.
    /// </summary>
    private static Vector3 Across(Mesh mesh, int[] corners) =>
        Vector3.Cross(mesh.Positions[corners[1]] - mesh.Positions[corners[0]], mesh.Positions[corners[2]] - mesh.Positions[corners[0]]);

    private static Bounds BoundsOf(Mesh mesh, DetailLevel level)
    {
        // The box starts from a corner of the level instead of the origin, which might lie outside
        // the shape. Positions that the level no longer uses must not widen it, so it is built
        // from the triangles.
        var box = new Bounds(mesh.Positions[level.Triangles[0]], mesh.Positions[level.Triangles[0]]);
        return level.Triangles.Aggregate(box, (sum, corner) => sum.Including(mesh.Positions[corner]));
    }
}
