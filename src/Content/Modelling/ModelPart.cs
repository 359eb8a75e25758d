/*
 * Holds one node of a model tree and turns it into scene objects. Dress equips an object that the
 * caller has made, then creates a child for each part and dresses it the same way, down to the
 * leaves. The two measures walk the same tree.
 */
using System.Numerics;
using Bravonauts.Content.Sets;

namespace Bravonauts.Content.Modelling;

/// <summary>A finished object of a model with those below it, from which any number of copies can be made.</summary>
public sealed record ModelPart(
    Mesh Mesh,
    IReadOnlyList<Material> Materials,
    bool CastsShadow,
    IReadOnlyList<Bounds> Obstacles,
    IReadOnlyList<(string Name, Vector3 Place, ModelPart Part)> Parts,
    IReadOnlyList<Glow> Glows)
{
    /// <summary>
    /// Three entries of Triangles make one triangle. A part listed twice counts twice, as Dress
    /// also builds it twice.
    /// </summary>
    public int TriangleCount => Mesh.Triangles.Length / 3 + Parts.Sum(static below => below.Part.TriangleCount);

    /// <summary>The height of its lowest point, with all below it.</summary>
    public float Bottom => Parts.Select(static below => below.Place.Y + below.Part.Bottom)
        .Append(Mesh.Triangles.Length > 0 ? Mesh.Bounds.Min.Y : float.PositiveInfinity).Min();

    public void Dress(SceneObject made)
    {
        if (Materials.Count > 0)
        {
            made.Add<MeshRenderer>(renderer =>
            {
                renderer.mesh = Mesh;
                renderer.SharedMaterials = Materials;
                renderer.castsShadow = CastsShadow;
            });
        }

        if (Glows.Count > 0)
        {
            made.Add<BulbLight>(light => light.glows = Glows);
        }

        foreach (Bounds box in Obstacles)
        {
            made.Add<BoxCollider>(collider => (collider.Center, collider.Size) = (box.Center, box.Size));
        }

        foreach ((string name, Vector3 place, ModelPart part) in Parts)
        {
            // The layer is set before Dress runs on the child, so that it reaches the
            // grandchildren too.
            var child = new SceneObject(name, made.Transform) { Layer = made.Layer };
            child.Transform.LocalPosition = place;
            part.Dress(child);
        }
    }
}
