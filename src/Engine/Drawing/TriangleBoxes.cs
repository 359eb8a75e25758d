using System.Numerics;

namespace Engine;

/// <summary>
/// A box around each few triangles of a mesh, and one around each few of these, so that lines skip all that they don't come near.
/// Neighbours in the list of triangles are mostly neighbours on the shape, too.
/// </summary>
internal sealed class TriangleBoxes
{
    private const int BoxesInGroup = 32;
    private const int CornersInBox = 8 * 3;

    private readonly int corners;
    private readonly Bounds[] boxes;
    private readonly Bounds[] groups;

    public TriangleBoxes(CornerNumbers triangles, ReadOnlySpan<Vector3> positions)
    {
        corners = triangles.Length;
        boxes = new Bounds[(corners + CornersInBox - 1) / CornersInBox];
        for (int i = 0; i < corners; i++)
        {
            Vector3 corner = positions[triangles[i]];
            ref Bounds box = ref boxes[i / CornersInBox];
            box = i % CornersInBox == 0 ? new Bounds(corner, corner) : box.Including(corner);
        }

        groups = new Bounds[(boxes.Length + BoxesInGroup - 1) / BoxesInGroup];
        for (int i = 0; i < boxes.Length; i++)
        {
            ref Bounds group = ref groups[i / BoxesInGroup];
            group = i % BoxesInGroup == 0 ? boxes[i] : group.Including(boxes[i]);
        }
    }

    /// <summary>The next triangles that lie where somebody looks, as a stretch of the mesh's corner numbers. False if there are no more.</summary>
    /// <param name="view">Around all lines of sight. Quick to ask, but a slanting line leaves most of it empty.</param>
    /// <param name="ways">From where somebody looks to where each line of sight ends.</param>
    /// <param name="end">Where the last stretch ended; 0 at first.</param>
    public bool TryFindNext(in Bounds view, Vector3 from, ReadOnlySpan<Vector3> ways, out int start, ref int end, out Bounds around)
    {
        for (int i = (end + CornersInBox - 1) / CornersInBox; i < boxes.Length; i++)
        {
            if (i % BoxesInGroup == 0 && !IsMet(groups[i / BoxesInGroup], view, from, ways))
            {
                i += BoxesInGroup - 1;
            }
            else if (boxes[i].Intersects(view))
            {
                start = i * CornersInBox;
                end = Math.Min(start + CornersInBox, corners);
                around = boxes[i];
                return true;
            }
        }

        (start, end, around) = (corners, corners, default);
        return false;
    }

    private static bool IsMet(in Bounds group, in Bounds view, Vector3 from, ReadOnlySpan<Vector3> ways)
    {
        if (group.Intersects(view))
        {
            foreach (Vector3 way in ways)
            {
                if (group.IsMetBy(from, way))
                {
                    return true;
                }
            }
        }

        return false;
    }
}
