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

    /// <summary>Mostly the object itself is in view, and its mesh around it.</summary>
    internal override bool IsIn(in ViewPlanes view) =>
        (mesh != null && mesh.Bounds.Contains(default) && view.Contains(Transform.Position)) || base.IsIn(view);
}
