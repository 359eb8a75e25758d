using System.Numerics;

namespace Engine;

/// <summary>
/// A box around each few triangles of a mesh, and one around each few of these, so that a line skips all that it doesn't come near.
/// Neighbours in the list of triangles are mostly neighbours on the shape, too.
/// </summary>
internal sealed class TriangleBoxes
{
    private const int Few = 32;
    private const int CornersInBox = Few * 3;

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

        groups = new Bounds[(boxes.Length + Few - 1) / Few];
        for (int i = 0; i < boxes.Length; i++)
        {
            ref Bounds group = ref groups[i / Few];
            group = i % Few == 0 ? boxes[i] : group.Including(boxes[i]);
        }
    }

    /// <summary>The next triangles that a line may meet, as a stretch of the mesh's corner numbers. False if there are no more.</summary>
    /// <param name="end">Where the last stretch ended; 0 at first.</param>
    public bool TryFindNext(Vector3 from, Vector3 way, out int start, ref int end)
    {
        for (int i = (end + CornersInBox - 1) / CornersInBox; i < boxes.Length; i++)
        {
            if (i % Few == 0 && !groups[i / Few].IsMetBy(from, way))
            {
                i += Few - 1;
            }
            else if (boxes[i].IsMetBy(from, way))
            {
                start = i * CornersInBox;
                end = Math.Min(start + CornersInBox, corners);
                return true;
            }
        }

        start = end = corners;
        return false;
    }
}
