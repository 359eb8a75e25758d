using System.Numerics;

namespace Engine;

/// <summary>
/// Puts copies of templates, or of objects that stand in a scene, into the running scene. A copy is injected and awake
/// when the call returns; <c>prepare</c> may set its fields before that. While a scene is built, copies belong to it, and sleep.
/// </summary>
public static class Spawning
{
    public static SceneObject Spawn(this SceneObject template, Vector3 position, Quaternion rotation, Transform? parent = null,
        Action<SceneObject>? prepare = null)
    {
        SceneObject copy = TreeCopier.Copy(template);
        copy.Transform.SetPositionAndRotation(position, rotation);
        return Place(copy, parent, keepWorldPose: true, prepare);
    }

    /// <summary>Keeps the template's own place, which is then meant relative to the parent.</summary>
    public static SceneObject Spawn(this SceneObject template, Transform? parent = null, Action<SceneObject>? prepare = null) =>
        Place(TreeCopier.Copy(template), parent, keepWorldPose: false, prepare);

    /// <summary>Copies the whole object of a component and answers its counterpart.</summary>
    public static T Spawn<T>(this T template, Vector3 position, Quaternion rotation, Transform? parent = null, Action<T>? prepare = null)
        where T : Component =>
        Counterpart(template, template.SceneObject.Spawn(position, rotation, parent,
            prepare == null ? null : copy => prepare(Counterpart(template, copy))));

    public static T Spawn<T>(this T template, Transform? parent = null, Action<T>? prepare = null) where T : Component =>
        Counterpart(template, template.SceneObject.Spawn(parent, prepare == null ? null : copy => prepare(Counterpart(template, copy))));

    private static T Counterpart<T>(T template, SceneObject copy) where T : Component
    {
        int index = 0;
        foreach (Component component in template.SceneObject.Components)
        {
            if (component == template)
            {
                break;
            }

            index += component.IsDestroyed ? 0 : 1;
        }

        return (T)copy.Components[index];
    }

    private static SceneObject Place(SceneObject copy, Transform? parent, bool keepWorldPose, Action<SceneObject>? prepare)
    {
        prepare?.Invoke(copy);
        if (parent == null)
        {
            if (!SceneBuilder.TryAdd(copy))
            {
                Stage.Current.Scenes.Active.Add(copy);
            }

            return copy;
        }

        // The scale is always the template's own, whatever the parent's is.
        Vector3 scale = copy.Transform.LocalScale;
        if (keepWorldPose)
        {
            (Vector3 position, Quaternion rotation) = (copy.Transform.Position, copy.Transform.Rotation);
            copy.Transform.LocalPosition = parent.ToLocalPoint(position);
            copy.Transform.LocalRotation = Quaternion.Inverse(parent.Rotation) * rotation;
        }

        copy.Transform.LocalScale = scale;
        copy.Transform.SetParent(parent, keepWorldPose: false);
        return copy;
    }
}
