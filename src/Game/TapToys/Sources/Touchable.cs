using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.TapToys;

public static class Touchable
{
    /// <summary>
    /// Gives an object what it lacks to answer a finger wherever it is seen. Small things without a collider get a box that is easier to hit.
    /// </summary>
    public static ITouchInputComponent MakeTouchable(this SceneObject toy)
    {
        if (toy.GetInChildren<Collider>(includeInactive: true) != null)
        {
            _ = toy.Get<TouchedAsSeen>() ?? toy.Add<TouchedAsSeen>();
        }
        else if (BoundsOf(toy) is { } box)
        {
            toy.Add<BoxCollider>(collider => (collider.Center, collider.Size) = (box.Center, box.Size));
        }

        return toy.Get<ITouchInputComponent>() ?? toy.Add<TouchInputComponent>();
    }

    /// <summary>As the object itself sees it.</summary>
    private static Bounds? BoundsOf(SceneObject toy)
    {
        Matrix4x4.Invert(toy.Transform.WorldMatrix, out Matrix4x4 toToy);
        Bounds? all = null;
        foreach (Renderer part in toy.GetAllInChildren<Renderer>())
        {
            if (SizeOf(part, toToy) is { } own)
            {
                all = all?.Including(own) ?? own;
            }
        }

        return all;
    }

    /// <summary>None for lines, particles and the like, which come and go.</summary>
    private static Bounds? SizeOf(Renderer part, Matrix4x4 toToy) => part switch
    {
        MeshRenderer { mesh: { } mesh } => mesh.Bounds.Transformed(part.Transform.WorldMatrix * toToy),
        SpriteRenderer or SkinnedMeshRenderer => part.Bounds.Transformed(toToy),
        _ => null,
    };
}
