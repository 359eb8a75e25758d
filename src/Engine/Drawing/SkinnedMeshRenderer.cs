using System.Numerics;

namespace Engine;

/// <summary>Draws a mesh that follows bones. They are read after late updates, so code may move them last.</summary>
public sealed class SkinnedMeshRenderer : Renderer
{
    public Mesh? mesh;

    /// <summary>In the order of the mesh's bind poses.</summary>
    public Transform[] bones = [];

    /// <summary>How far the mesh reaches beyond its bones, at its own size.</summary>
    public float reach = 0.3f;

    public override Bounds Bounds
    {
        get
        {
            if (bones.Length == 0)
            {
                return mesh == null ? default : mesh.Bounds.Transformed(Transform.WorldMatrix);
            }

            var box = new Bounds(bones[0].Position, bones[0].Position);
            foreach (Transform bone in bones)
            {
                box = box.Including(bone.Position);
            }

            Vector3 around = reach * Transform.WorldScale;
            return new Bounds(box.Min - around, box.Max + around);
        }
    }

    /// <summary>One bone in view is enough: mostly the first one is, and the others need not be asked where they are.</summary>
    internal override bool IsIn(in ViewPlanes view) => (bones.Length > 0 && view.Contains(bones[0].Position)) || base.IsIn(view);
}
