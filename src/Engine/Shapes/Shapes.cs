using System.Numerics;

namespace Engine;

/// <summary>
/// The forms that toys are built from. Their edges are rounded, because a round edge catches the light.
/// All are centred on their origin. Make each once and share it: equal meshes are drawn together.
/// </summary>
public static class Shapes
{
    /// <param name="roundness">Radius of the edges.</param>
    /// <param name="steps">Flat bits an edge is made of in each half: 1 for small parts, 3 for large ones.</param>
    public static Mesh Box(Vector3 size, float roundness = 0.04f, int steps = 2)
    {
        var builder = new MeshBuilder();
        float round = Math.Clamp(roundness, 0, Math.Min(size.X, Math.Min(size.Y, size.Z)) / 2);
        Vector3 inner = size / 2 - new Vector3(round);
        foreach (Vector3 face in (ReadOnlySpan<Vector3>)[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ])
        {
            AddFace(builder, face, inner, round, round > 0 ? Math.Max(1, steps) : 0);
        }

        return builder.Build("Box");
    }

    public static Mesh Ball(float radius, int sides = 32)
    {
        int rows = sides / 2;
        var outline = new ProfilePoint[rows + 1];
        for (int i = 0; i <= rows; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.PI * i / rows);
            var normal = new Vector2(i is 0 || i == rows ? 0 : sine, -cosine);
            outline[i] = new ProfilePoint(normal * radius, normal);
        }

        return Turned(outline, sides, "Ball");
    }

    /// <summary>Stands upright.</summary>
    public static Mesh Cylinder(float radius, float height, float roundness = 0.04f, int sides = 32, int steps = 3) =>
        Lathe([new(0, -height / 2), new(radius, -height / 2), new(radius, height / 2), new(0, height / 2)], roundness, sides, steps);

    /// <summary>Stands upright; the height includes both round ends.</summary>
    public static Mesh Capsule(float radius, float height, int sides = 32) =>
        Lathe([new(0, -height / 2), new(radius, -height / 2), new(radius, height / 2), new(0, height / 2)], radius, sides, steps: 6);

    /// <summary>A flat rectangle that faces up.</summary>
    public static Mesh Floor(float width, float depth)
    {
        var builder = new MeshBuilder();
        AddFlat(builder, new Vector3(width / 2, 0, 0), new Vector3(0, 0, depth / 2), Vector3.UnitY);
        return builder.Build("Floor");
    }

    /// <summary>A flat rectangle that faces the viewer, towards negative z.</summary>
    public static Mesh Wall(float width, float height)
    {
        var builder = new MeshBuilder();
        AddFlat(builder, new Vector3(width / 2, 0, 0), new Vector3(0, height / 2, 0), -Vector3.UnitZ);
        return builder.Build("Wall");
    }

    /// <summary>
    /// Turns an outline about the upright axis: wheels, cups, pegs, hats. It runs from the bottom up with the outside on its right;
    /// x is the distance from the axis. Its corners are rounded.
    /// </summary>
    public static Mesh Lathe(ReadOnlySpan<Vector2> outline, float roundness = 0.04f, int sides = 32, int steps = 3) =>
        Turned(ProfilePoint.Round(outline, roundness, steps), sides, "Lathe");

    /// <summary>As <see cref="Lathe"/>, but a soft line runs through the points: pots, bulbs, domes.</summary>
    public static Mesh Belly(ReadOnlySpan<Vector2> points, int sides = 32, int steps = 4) =>
        Turned(ProfilePoint.Through(points, steps), sides, "Belly");

    /// <summary>
    /// A flat outline with a thickness and round edges, upright and facing the viewer: slopes, arches, stars, signs. It may have dents.
    /// </summary>
    public static Mesh Cutout(ReadOnlySpan<Vector2> outline, float depth, float roundness = 0.04f, int steps = 2) =>
        CutoutForm.Build(outline, depth, roundness, steps);

    /// <summary>A flat outline that faces the viewer and has no thickness: what is printed on a wall.</summary>
    public static Mesh Flat(ReadOnlySpan<Vector2> outline)
    {
        Vector2[] points = outline.ToArray();
        if (Triangulation.Area(points) < 0)
        {
            Array.Reverse(points);
        }

        var builder = new MeshBuilder();
        foreach (Vector2 point in points)
        {
            builder.AddCorner(new Vector3(point, 0), -Vector3.UnitZ);
        }

        foreach ((int a, int b, int c) in Triangulation.Of(points))
        {
            builder.AddTriangle(a, b, c);
        }

        return builder.Build("Flat");
    }

    /// <summary>Runs softly through all points; a ring if the last point is the first. Two points make a rod.</summary>
    /// <param name="endRadius">Where it ends, if it grows thinner or thicker.</param>
    /// <param name="steps">Bits between two points.</param>
    public static Mesh Tube(ReadOnlySpan<Vector3> points, float radius, float? endRadius = null, int sides = 12, int steps = 5) =>
        TubeForm.Build(points, radius, endRadius ?? radius, sides, steps);

    /// <summary>
    /// A bent surface: cloth, water, ground. For x along and y up it faces the viewer, for x along and z away it faces up.
    /// </summary>
    /// <param name="place">The place of a point of the sheet, which goes from (0, 0) to (1, 1).</param>
    /// <param name="thickness">With one it has a back as well.</param>
    public static Mesh Sheet(Func<Vector2, Vector3> place, int columns, int rows, float thickness = 0) =>
        new SheetForm(place, columns, rows, thickness).Build();

    private static Mesh Turned(ReadOnlySpan<ProfilePoint> outline, int sides, string name)
    {
        var builder = new MeshBuilder();
        for (int side = 0; side <= sides; side++)
        {
            // It ends exactly where it began.
            (float sine, float cosine) = MathF.SinCos(2 * MathF.PI * (side % sides) / sides);
            for (int i = 0; i < outline.Length; i++)
            {
                (Vector2 place, Vector2 normal) = outline[i];
                builder.AddCorner(
                    new Vector3(place.X * cosine, place.Y, place.X * sine),
                    new Vector3(normal.X * cosine, normal.Y, normal.X * sine),
                    new Vector2((float)side / sides, (float)i / (outline.Length - 1)));
            }
        }

        for (int side = 0; side < sides; side++)
        {
            for (int i = 0; i < outline.Length - 1; i++)
            {
                int corner = side * outline.Length + i;
                builder.AddQuad(corner, corner + 1, corner + outline.Length + 1, corner + outline.Length);
            }
        }

        return builder.Build(name);
    }

    private static void AddFlat(MeshBuilder builder, Vector3 right, Vector3 up, Vector3 front) => builder.AddQuad(
        builder.AddCorner(-right - up, front, new Vector2(0, 0)),
        builder.AddCorner(-right + up, front, new Vector2(0, 1)),
        builder.AddCorner(right + up, front, new Vector2(1, 1)),
        builder.AddCorner(right - up, front, new Vector2(1, 0)));

    /// <summary>A side of a box with the halves of the round edges that belong to it.</summary>
    private static void AddFace(MeshBuilder builder, Vector3 face, Vector3 inner, float round, int steps)
    {
        Vector3 up = face.Y != 0 ? Vector3.UnitZ * face.Y : Vector3.UnitY;
        Vector3 right = Vector3.Cross(up, face);
        int line = 2 * steps + 2;
        int first = builder.CornerCount;
        for (int row = 0; row < line; row++)
        {
            for (int column = 0; column < line; column++)
            {
                Vector3 way = Vector3.Normalize(face + right * Lean(column, steps) + up * Lean(row, steps));
                Vector3 corner = inner * (face + right * (column > steps ? 1 : -1) + up * (row > steps ? 1 : -1));
                Vector3 place = corner + way * round;
                Vector3 whole = inner + new Vector3(round);
                builder.AddCorner(place, way, new Vector2(
                    0.5f + Vector3.Dot(place, right) / Vector3.Dot(whole, Vector3.Abs(right)) / 2,
                    0.5f + Vector3.Dot(place, up) / Vector3.Dot(whole, Vector3.Abs(up)) / 2));
            }
        }

        for (int row = 0; row < line - 1; row++)
        {
            for (int column = 0; column < line - 1; column++)
            {
                int corner = first + row * line + column;
                builder.AddQuad(corner, corner + line, corner + line + 1, corner + 1);
            }
        }
    }

    /// <summary>How far the surface leans at a line of the grid: by 45° at the border, not at all on the flat.</summary>
    private static float Lean(int line, int steps)
    {
        if (steps == 0)
        {
            return 0;
        }

        float share = line <= steps ? (float)line / steps - 1 : (float)(line - steps - 1) / steps;
        return MathF.Tan(share * MathF.PI / 4);
    }
}
