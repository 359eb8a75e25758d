/*
 * Samples a function over an even grid and builds a mesh from it. The front side comes first; with
 * a thickness, a back side and a hem along the four borders follow. Sides and hem reckon their
 * places in the same way, so their edges meet. All of them add to one builder, which yields the
 * mesh at the end.
 */
using System.Numerics;

namespace Engine;

/// <summary>A bent surface, with one side or with two and a hem between them.</summary>
internal sealed class SheetForm(Func<Vector2, Vector3> place, int columns, int rows, float thickness)
{
    private readonly MeshBuilder builder = new();

    public Mesh Build()
    {
        AddSide(1);
        if (thickness > 0)
        {
            AddSide(-1);
            for (int column = 0; column < columns; column++)
            {
                AddHem(At(column, 0), At(column + 1, 0), -Vector2.UnitY);
                AddHem(At(column, rows), At(column + 1, rows), Vector2.UnitY);
            }

            for (int row = 0; row < rows; row++)
            {
                AddHem(At(0, row), At(0, row + 1), -Vector2.UnitX);
                AddHem(At(columns, row), At(columns, row + 1), Vector2.UnitX);
            }
        }

        return builder.Build("Sheet");
    }

    private Vector2 At(int column, int row) => new((float)column / columns, (float)row / rows);

    /// <summary>
    /// Compares the places a small step to either side. At a border the outward step is clamped, so
    /// the function is never asked beyond 0 to 1 and the inner step alone gives the slope.
    /// </summary>
    private Vector3 Slope(Vector2 at, Vector2 way)
    {
        const float near = 1e-3f;
        return (place(Inside(at + way * near)) - place(Inside(at - way * near))).Normalized();

        static Vector2 Inside(Vector2 at) => Vector2.Clamp(at, Vector2.Zero, Vector2.One);
    }

    /// <summary>
    /// The order matters: y before x gives negative z for an upright sheet, which is towards the
    /// viewer.
    /// </summary>
    private Vector3 NormalAt(Vector2 at) => Vector3.Cross(Slope(at, Vector2.UnitY), Slope(at, Vector2.UnitX)).Normalized();

    private void AddSide(int side)
    {
        int first = builder.CornerCount;
        for (int row = 0; row <= rows; row++)
        {
            for (int column = 0; column <= columns; column++)
            {
                Vector2 at = At(column, row);
                Vector3 normal = NormalAt(at) * side;
                builder.AddCorner(place(at) + normal * (thickness / 2), normal, at);
            }
        }

        for (int row = 0; row < rows; row++)
        {
            for (int column = 0; column < columns; column++)
            {
                // A row has columns + 1 corners: with 2 columns the first quad is 0, 3, 4, 1.
                int corner = first + row * (columns + 1) + column;
                builder.AddQuad(corner, corner + columns + 1, corner + columns + 2, corner + 1);
            }
        }
    }

    /// <summary>
    /// The hem has corners of its own, because its normals point outwards along the sheet instead
    /// of away from its face.
    /// </summary>
    private void AddHem(Vector2 from, Vector2 to, Vector2 way)
    {
        int first = builder.CornerCount;
        foreach ((Vector2 at, int side) in (ReadOnlySpan<(Vector2, int)>)[(from, 1), (to, 1), (to, -1), (from, -1)])
        {
            builder.AddCorner(place(at) + NormalAt(at) * (side * thickness / 2), Slope(at, way), at);
        }

        builder.AddQuad(first, first + 1, first + 2, first + 3);
    }
}
