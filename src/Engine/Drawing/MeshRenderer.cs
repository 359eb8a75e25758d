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
        Bounds view = new Bounds(from, from).Including(from + way);
        float nearest = float.PositiveInfinity;
        int end = 0;
        while (mesh.Boxes.TryFindNext(view, from, [way], out int start, ref end, out Bounds around))
        {
            nearest = around.IsMetBy(from, way) ? MathF.Min(nearest, FirstMet(mesh, start, end, from, way)) : nearest;
        }

        return nearest <= 1 ? nearest * length : null;
    }

    /// <summary>Marks the points that its front hides from an eye, and says how many were not marked before.</summary>
    internal int Hide(Vector3 eye, ReadOnlySpan<Vector3> points, Span<bool> isHidden)
    {
        if (mesh == null || !Matrix4x4.Invert(Transform.WorldMatrix, out Matrix4x4 toMesh))
        {
            return 0;
        }

        Vector3 from = Vector3.Transform(eye, toMesh);
        var view = new Bounds(from, from);
        Span<Vector3> ways = stackalloc Vector3[points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            Vector3 point = Vector3.Transform(points[i], toMesh);
            ways[i] = point - from;
            view = view.Including(point);
        }

        int count = 0;
        int end = 0;
        while (mesh.Boxes.TryFindNext(view, from, ways, out int start, ref end, out Bounds around))
        {
            for (int i = 0; i < ways.Length; i++)
            {
                if (!isHidden[i] && around.IsMetBy(from, ways[i]) && FirstMet(mesh, start, end, from, ways[i]) <= 1)
                {
                    isHidden[i] = true;
                    count++;
                }
            }
        }

        return count;
    }

    /// <summary>As a share of the way; more than 1 if there is none.</summary>
    private static float FirstMet(Mesh mesh, int start, int end, Vector3 from, Vector3 way)
    {
        float nearest = float.PositiveInfinity;
        CornerNumbers corners = mesh.Triangles;
        ReadOnlySpan<Vector3> positions = mesh.Positions;
        for (int i = start; i < end; i += 3)
        {
            var triangle = new Triangle(positions[corners[i]], positions[corners[i + 1]], positions[corners[i + 2]]);
            if (triangle.Meets(from, way, out float share))
            {
                nearest = MathF.Min(nearest, share);
            }
        }

        return nearest;
    }

    /// <summary>Its middle in view is enough, and quicker to find than the box.</summary>
    internal override bool IsIn(in ViewPlanes view) =>
        (mesh != null && view.Contains(Transform.ToWorldPoint(mesh.Bounds.Center))) || base.IsIn(view);
}
