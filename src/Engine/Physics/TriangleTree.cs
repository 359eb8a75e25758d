/*
 * Builds a binary tree of boxes over a mesh's triangles and uses it to pass over those a swept box
 * cannot meet. The constructor lets Divide sort the triangle numbers, then copies the corners in
 * that order, so a leaf is a plain range. Find gives indices into this order, which fit At but not
 * the mesh's own list. Boxes and corners stay in the mesh's space: the swept box must come in it
 * too, and At brings a triangle into the world.
 */
using System.Numerics;

namespace Engine;

/// <summary>The triangles of a mesh, ordered so that few of them need a look.</summary>
internal sealed class TriangleTree
{
    private const int MostInLeaf = 4;

    private readonly Vector3[] corners;
    private readonly List<Node> nodes = [];

    public TriangleTree(Mesh mesh)
    {
        MeshVersion = mesh.Version;
        int count = mesh.Triangles.Length / 3;
        var order = new int[count];
        var centers = new Vector3[count];
        for (int i = 0; i < count; i++)
        {
            order[i] = i;
            centers[i] = (Corner(mesh, i, 0) + Corner(mesh, i, 1) + Corner(mesh, i, 2)) / 3;
        }

        corners = new Vector3[count * 3];
        // BoundsOf starts from the first triangle and so needs one. An empty mesh gets no node,
        // which Find checks for.
        if (count > 0)
        {
            Divide(mesh, order, centers, 0, count);
        }

        for (int i = 0; i < corners.Length; i++)
        {
            corners[i] = Corner(mesh, order[i / 3], i % 3);
        }
    }

    public int MeshVersion { get; }

    public int Count => corners.Length / 3;

    /// <summary>The triangle as it stands in the world. A mirrored one keeps its front outside.</summary>
    public Triangle At(int index, in Matrix4x4 toWorld, bool isMirrored)
    {
        Vector3 a = Vector3.Transform(corners[index * 3], toWorld);
        Vector3 b = Vector3.Transform(corners[index * 3 + 1], toWorld);
        Vector3 c = Vector3.Transform(corners[index * 3 + 2], toWorld);
        // Mirroring turns the order of the corners round; swapping two turns it back.
        return isMirrored ? new Triangle(a, c, b) : new Triangle(a, b, c);
    }

    /// <summary>Adds the indices of all triangles that may lie in the way.</summary>
    public void Find(in SweptBox way, List<int> found)
    {
        if (nodes.Count > 0)
        {
            Find(way, 0, found);
        }
    }

    private static Vector3 Corner(Mesh mesh, int triangle, int corner) => mesh.Positions[mesh.Triangles[triangle * 3 + corner]];

    private void Find(in SweptBox way, int at, List<int> found)
    {
        Node node = nodes[at];
        if (!way.Meets(node.Bounds))
        {
            return;
        }

        // 0 marks a leaf, since node 0 is the root and nobody's second half.
        if (node.Second > 0)
        {
            Find(way, at + 1, found);
            Find(way, node.Second, found);
            return;
        }

        // The whole leaf is added without a look at its single triangles, so the caller has to
        // test each.
        for (int i = node.Start; i < node.Start + node.Count; i++)
        {
            found.Add(i);
        }
    }

    /// <summary>Splits the longest side of the box in the middle of its triangles. The first half follows its parent directly.</summary>
    private void Divide(Mesh mesh, int[] order, Vector3[] centers, int start, int count)
    {
        Bounds bounds = BoundsOf(mesh, order.AsSpan(start, count));
        int at = nodes.Count;
        nodes.Add(new Node(bounds, start, count, 0));
        if (count <= MostInLeaf)
        {
            return;
        }

        Vector3 size = bounds.Size;
        int axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
        // The halves are cut by count, not by place, so the splitting ends even if all centers
        // coincide.
        order.AsSpan(start, count).Sort((a, b) => centers[a][axis].CompareTo(centers[b][axis]));
        Divide(mesh, order, centers, start, count / 2);
        // Must stand between the two calls, when the next free node is the second half's. With 10
        // triangles the first 5 fill nodes 1 to 3, so the root's Second becomes 4.
        nodes[at] = nodes[at] with { Second = nodes.Count };
        Divide(mesh, order, centers, start + count / 2, count - count / 2);
    }

    private static Bounds BoundsOf(Mesh mesh, ReadOnlySpan<int> triangles)
    {
        Vector3 first = Corner(mesh, triangles[0], 0);
        var bounds = new Bounds(first, first);
        foreach (int triangle in triangles)
        {
            bounds = bounds.Including(Corner(mesh, triangle, 0)).Including(Corner(mesh, triangle, 1)).Including(Corner(mesh, triangle, 2));
        }

        return bounds;
    }

    private readonly record struct Node(Bounds Bounds, int Start, int Count, int Second);
}
