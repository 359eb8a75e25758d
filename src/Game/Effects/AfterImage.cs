/*
 * Makes still copies of renderers and gathers such copies for a common exit. Of creates a separate
 * scene object, gives it the original's pose and then a renderer of the same kind with the same
 * look. ShrinkAway puts a set of parts under one new object at their common center and hands that
 * to StayBehind.
 */
using System.Numerics;

namespace Bravonauts.Effects;

/// <summary>Copies of how something looks in this moment, and of nothing else. They stay where they are while it goes.</summary>
public static class AfterImage
{
    private const string Name = "After-image";

    /// <summary>
    /// Copies are known by their name alone, so renaming one hides it from this check.
    /// </summary>
    public static bool Is(Renderer renderer) => renderer.SceneObject.Name == Name;

    /// <summary>None of what has no shape of its own.</summary>
    public static SceneObject? Of(Renderer original)
    {
        // Also gives null when the original is in no scene or in one that is ending, where no new
        // object should be created.
        if (original is not (MeshRenderer { mesh: not null } or SkinnedMeshRenderer { mesh: not null } or SpriteRenderer { sprite: not null })
            || original.SceneObject.Scene is not { IsEnding: false } scene)
        {
            return null;
        }

        SceneObject image = scene.Create(Name);
        image.Layer = original.SceneObject.Layer;
        // The image needs its pose before the bones are made: their scale is divided by its scale,
        // and they would move along with it later.
        TakePose(image.Transform, original.Transform);
        if (original is MeshRenderer stiff)
        {
            image.Add<MeshRenderer>(copy =>
            {
                copy.mesh = stiff.mesh;
                TakeLook(copy, original);
            });
        }
        else if (original is SkinnedMeshRenderer soft)
        {
            image.Add<SkinnedMeshRenderer>(copy =>
            {
                (copy.mesh, copy.reach) = (soft.mesh, soft.reach);
                // The copy gets bones of its own, frozen in the current pose; with the original's
                // bones it would keep moving along. ConvertAll keeps their order, which matters
                // because a skinned mesh refers to bones by index.
                copy.bones = Array.ConvertAll(soft.bones, bone => TakePose(new SceneObject("Bone", image.Transform).Transform, bone));
                TakeLook(copy, original);
            });
        }
        else if (original is SpriteRenderer flat)
        {
            image.Add<SpriteRenderer>(copy =>
            {
                (copy.sprite, copy.color, copy.size) = (flat.sprite, flat.color, flat.size);
                (copy.flipX, copy.flipY, copy.maskInteraction) = (flat.flipX, flat.flipY, flat.maskInteraction);
                TakeLook(copy, original);
            });
        }

        return image;
    }

    /// <summary>All of them into one spot, as the one thing that they were.</summary>
    public static void ShrinkAway(IReadOnlyList<SceneObject> parts)
    {
        // Aggregate and parts[0] below would throw on an empty list.
        if (parts.Count == 0)
        {
            return;
        }

        // Each part needs a Renderer. Bounds from 0 to 2 and from 4 to 6 on one axis join to 0 to
        // 6, so the center is 3.
        Bounds room = parts.Select(static part => part.Get<Renderer>()!.Bounds).Aggregate(static (all, part) => all.Including(part));
        Transform whole = parts[0].Scene!.Create("After-images", room.Center).Transform;
        foreach (SceneObject part in parts)
        {
            part.Transform.SetParent(whole);
            // Parts may arrive inactive; they become visible only here.
            part.SetActive(true);
        }

        whole.StayBehind();
    }

    private static void TakeLook(Renderer copy, Renderer original)
    {
        (copy.SharedMaterials, copy.castsShadow) = (original.SharedMaterials, original.castsShadow);
        (copy.sortingLayer, copy.sortingOrder) = (original.sortingLayer, original.sortingOrder);
        copy.Overrides.CopyFrom(original.Overrides);
        copy.ShowLike(original);
    }

    private static Transform TakePose(Transform copy, Transform original)
    {
        copy.SetPositionAndRotation(original.Position, original.Rotation);
        // Turns a world scale into a local one: under a parent scaled by 2, an original of 3 gets
        // 1.5. Without a parent both are the same.
        copy.LocalScale = original.WorldScale / (copy.Parent?.WorldScale ?? Vector3.One);
        return copy;
    }
}
