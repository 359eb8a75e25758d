using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// What a walk mesh is baked from, as triangles. Their corners run clockwise for someone who looks at their outer side.
/// Each call adds one shape; a shape that is closed is solid inside.
/// </summary>
public sealed class NavGeometry
{
    private static readonly int[] BoxTriangles =
    [
        4, 6, 7, 4, 7, 5, 0, 1, 3, 0, 3, 2,
        0, 4, 5, 0, 5, 1, 2, 3, 7, 2, 7, 6,
        0, 2, 6, 0, 6, 4, 1, 5, 7, 1, 7, 3,
    ];

    private readonly List<Vector3> corners = [];
    private readonly List<int> ends = [];

    public int ShapeCount => ends.Count;

    public void Add(ReadOnlySpan<Vector3> triangles)
    {
        corners.AddRange(triangles);
        ends.Add(corners.Count);
    }

    public void AddBox(Vector3 center, Vector3 size, Quaternion rotation)
    {
        Span<Vector3> box = stackalloc Vector3[8];
        for (int i = 0; i < 8; i++)
        {
            var side = new Vector3((i & 1) - 0.5f, ((i >> 2) & 1) - 0.5f, ((i >> 1) & 1) - 0.5f);
            box[i] = center + Vector3.Transform(side * size, rotation);
        }

        foreach (int corner in BoxTriangles)
        {
            corners.Add(box[corner]);
        }

        ends.Add(corners.Count);
    }

    public void AddBox(Vector3 center, Vector3 size) => AddBox(center, size, Quaternion.Identity);

    internal ReadOnlySpan<Vector3> Shape(int index)
    {
        int start = index == 0 ? 0 : ends[index - 1];
        return CollectionsMarshal.AsSpan(corners)[start..ends[index]];
    }

    /// <summary>The same, as something at this place sees it.</summary>
    internal NavGeometry SeenFrom(Vector3 position, Quaternion rotation)
    {
        var seen = new NavGeometry();
        seen.ends.AddRange(ends);
        Quaternion back = Quaternion.Inverse(rotation);
        foreach (Vector3 corner in corners)
        {
            seen.corners.Add(Vector3.Transform(corner - position, back));
        }

        return seen;
    }

    internal Bounds Bounds()
    {
        var bounds = new Bounds(new Vector3(float.PositiveInfinity), new Vector3(float.NegativeInfinity));
        foreach (Vector3 corner in corners)
        {
            bounds = bounds.Including(corner);
        }

        return bounds;
    }
}
