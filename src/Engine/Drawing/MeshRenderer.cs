using System.Numerics;

namespace Engine;

/// <summary>Draws a mesh where its object stands.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? mesh;

    private Bounds bounds;
    private (int Place, Mesh? Mesh, int Shape) boundsKey = (-1, null, -1);

    public override Bounds Bounds
    {
        get
        {
            (int, Mesh?, int) key = (Transform.Version, mesh, mesh?.Version ?? 0);
            if (key != boundsKey)
            {
                boundsKey = key;
                bounds = mesh == null ? new Bounds(Transform.Position, Transform.Position) : mesh.Bounds.Transformed(Transform.WorldMatrix);
            }

            return bounds;
        }
    }

    /// <summary>How far off a line of sight meets the front of anything on the mesh, if it does. Asks many triangles: not for every frame.</summary>
    public float? DistanceAlong(Ray sight, float length)
    {
        if (mesh == null || !Matrix4x4.Invert(Transform.WorldMatrix, out Matrix4x4 toMesh))
        {
            return null;
        }

        // The way keeps its scale, so that distances are shares of it.
        Vector3 from = Vector3.Transform(sight.Origin, toMesh);
        Vector3 way = Vector3.TransformNormal(sight.Direction * length, toMesh);
        if (!mesh.Bounds.IsMetBy(from, way))
        {
            return null;
        }

        float nearest = 1;
        bool isMet = false;
        CornerNumbers corners = mesh.Triangles;
        ReadOnlySpan<Vector3> positions = mesh.Positions;
        TriangleBoxes boxes = mesh.Boxes;
        int end = 0;
        while (boxes.TryFindNext(from, way, out int start, ref end))
        {
            for (int i = start; i < end; i += 3)
            {
                var triangle = new Triangle(positions[corners[i]], positions[corners[i + 1]], positions[corners[i + 2]]);
                if (triangle.Meets(from, way, out float share) && share <= nearest)
                {
                    (nearest, isMet) = (share, true);
                }
            }
        }

        return isMet ? nearest * length : null;
    }

    /// <summary>Its middle in view is enough, and quicker to find than the box.</summary>
    internal override bool IsIn(in ViewPlanes view) =>
        (mesh != null && view.Contains(Transform.ToWorldPoint(mesh.Bounds.Center))) || base.IsIn(view);
}
