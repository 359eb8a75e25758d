using System.IO.Hashing;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// What a walk mesh is baked from, as triangles. Their corners run clockwise for someone who looks at their outer side.
/// Each call adds one shape; a shape that is closed is solid inside.
/// </summary>
public sealed class NavGeometry
{
    // Of a corner's number the first bit says right, the second away, the third up.
    private static readonly int[] BoxTriangles =
    [
        4, 6, 7, 4, 7, 5, 0, 1, 3, 0, 3, 2,
        0, 4, 5, 0, 5, 1, 2, 3, 7, 2, 7, 6,
        0, 2, 6, 0, 6, 4, 1, 5, 7, 1, 7, 3,
    ];

    private readonly List<Vector3> corners = [];
    private readonly List<int> ends = [];

    public int ShapeCount => ends.Count;

    public void Add(Mesh mesh, in Matrix4x4 placement)
    {
        CornerNumbers triangles = mesh.Triangles;
        int turned = placement.GetDeterminant() < 0 ? 1 : 0;
        for (int i = 0; i + 2 < triangles.Length; i += 3)
        {
            corners.Add(Vector3.Transform(mesh.Positions[triangles[i]], placement));
            corners.Add(Vector3.Transform(mesh.Positions[triangles[i + 1 + turned]], placement));
            corners.Add(Vector3.Transform(mesh.Positions[triangles[i + 2 - turned]], placement));
        }

        ends.Add(corners.Count);
    }

    public void Add(in Solid solid)
    {
        if (solid.Radius > 0)
        {
            AddRound(solid.Placement, solid.Half.Y, solid.Radius);
        }
        else
        {
            AddBox(solid.Placement, solid.Half);
        }
    }

    internal void Describe(NonCryptographicHashAlgorithm hash)
    {
        hash.Append(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(corners)));
        hash.Append(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(ends)));
    }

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

    private void AddBox(Placement place, Vector3 half)
    {
        foreach (int corner in BoxTriangles)
        {
            var side = new Vector3((corner & 1) * 2 - 1, (corner >> 2 & 1) * 2 - 1, (corner >> 1 & 1) * 2 - 1);
            corners.Add(place.ToWorld(side * half));
        }

        ends.Add(corners.Count);
    }

    /// <summary>Adds a capsule, or a sphere if it has no length, as rings from its lower tip to its upper one.</summary>
    private void AddRound(Placement place, float halfLength, float radius)
    {
        ReadOnlySpan<float> slopes = [-90, -45, 0, 0, 45, 90];
        const int Sides = 12;
        for (int ring = 0; ring + 1 < slopes.Length; ring++)
        {
            for (int side = 0; side < Sides; side++)
            {
                Vector3 low = Point(slopes, ring, side);
                Vector3 lowNext = Point(slopes, ring, side + 1);
                Vector3 high = Point(slopes, ring + 1, side);
                Vector3 highNext = Point(slopes, ring + 1, side + 1);
                corners.AddRange([low, high, highNext, low, highNext, lowNext]);
            }
        }

        ends.Add(corners.Count);

        Vector3 Point(ReadOnlySpan<float> slopes, int ring, int side)
        {
            (float up, float outward) = MathF.SinCos(slopes[ring] * MathF.PI / 180);
            (float z, float x) = MathF.SinCos(side % Sides * MathF.Tau / Sides);
            float end = ring < slopes.Length / 2 ? -halfLength : halfLength;
            return place.ToWorld(new Vector3(x * outward * radius, up * radius + end, z * outward * radius));
        }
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
