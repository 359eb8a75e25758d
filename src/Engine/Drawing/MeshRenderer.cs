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

    /// <summary>Its middle in view is enough, and quicker to find than the box.</summary>
    internal override bool IsIn(in ViewPlanes view) =>
        (mesh != null && view.Contains(Transform.ToWorldPoint(mesh.Bounds.Center))) || base.IsIn(view);
}
