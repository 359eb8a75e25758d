/*
 * Copies a tree in two passes. CopyShape first makes the objects and components and enters each
 * with its original in a CopyMap; CopyFields then walks the same originals and fills the
 * components in. The fields must wait for the second pass, because one may point to anything in
 * the tree, whose copy has to be in the map by then. Destroyed components and children are left
 * out of both.
 */
namespace Engine;

/// <summary>
/// Copies a tree of objects as it stands: places, switches and authored fields. References inside the tree point
/// into the copy, those to the outside stay, and run-time state begins anew.
/// </summary>
internal static class TreeCopier
{
    [ThreadStatic]
    private static CopyMap? spareMap;

    public static SceneObject Copy(SceneObject original)
    {
        CopyMap map = spareMap ?? new CopyMap();
        // Taken away while in use, so that a copy begun within this one on the same thread gets
        // its own map. After an exception it isn't put back, and the next call makes a new one.
        spareMap = null;
        SceneObject copy = CopyShape(original, null, map);
        copy.Name += "(Clone)";
        CopyFields(original, copy, map);
        map.Clear();
        spareMap = map;
        return copy;
    }

    private static SceneObject CopyShape(SceneObject original, Transform? parent, CopyMap map)
    {
        var copy = new SceneObject(original.Name, parent) { Tag = original.Tag, Layer = original.Layer };
        copy.SetActive(original.ActiveSelf);
        copy.Transform.CopyPoseFrom(original.Transform);
        map.Add(original, copy);
        map.Add(original.Transform, copy.Transform);
        IReadOnlyList<Component> components = original.Components;
        // Starts at 1: the transform came with the new object, and its pose and map entry are
        // dealt with above.
        for (int i = 1; i < components.Count; i++)
        {
            if (!components[i].IsDestroyed)
            {
                map.Add(components[i], copy.AddSleeping((Component)OwnTypes.Make(components[i].GetType())));
            }
        }

        foreach (Transform child in original.Transform.Children)
        {
            if (!child.IsDestroyed)
            {
                CopyShape(child.SceneObject, copy.Transform, map);
            }
        }

        return copy;
    }

    private static void CopyFields(SceneObject original, SceneObject copy, CopyMap map)
    {
        IReadOnlyList<Component> components = original.Components;
        for (int i = 1; i < components.Count; i++)
        {
            Component from = components[i];
            if (from.IsDestroyed)
            {
                continue;
            }

            Component to = map.Of(from);
            to.Enabled = from.Enabled;
            AuthoredField.CopyAll(from, to, map);
        }

        foreach (Transform child in original.Transform.Children)
        {
            if (!child.IsDestroyed)
            {
                CopyFields(child.SceneObject, map.Of(child.SceneObject), map);
            }
        }
    }
}
