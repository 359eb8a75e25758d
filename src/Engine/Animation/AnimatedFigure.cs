using System.Numerics;

namespace Engine;

/// <summary>
/// The parts of one live figure that animation moves, their rest pose, and the pose that they are being brought into.
/// </summary>
internal sealed class AnimatedFigure
{
    private readonly AnimatedPart[] parts;
    private readonly object?[] targets;

    /// <summary>The targets that are bones, so that each need not be asked what it is in every frame.</summary>
    private readonly Joint[] joints;
    private readonly Vector4[] written;

    /// <summary>The pose of a figure that nothing moves.</summary>
    private readonly Vector4[] still;

    private AnimatedFigure(AnimatedPart[] parts, object?[] targets, RestPose known)
    {
        this.parts = parts;
        this.targets = targets;
        Rest = known.Read(parts, targets, out Vector4[] rest);
        joints = parts.Select((part, i) =>
            new Joint(part.Property is AnimatedProperty.ValueProperty ? null : (Transform?)targets[i],
                part.Property.MixedAs, rest[i])).ToArray();
        still = parts.Select((part, i) => part.Property.MixedAs switch
        {
            AnimatedProperty.Kind.Turn => Quaternion.Identity.AsVector4(),
            AnimatedProperty.Kind.Move => Vector4.Zero,
            AnimatedProperty.Kind.Scale => Vector4.One,
            _ => rest[i],
        }).ToArray();
        RestPose.Unknown.Read(parts, targets, out written);
    }

    /// <summary>All that is known of the rest pose, for other clips and for copies.</summary>
    public RestPose Rest { get; }

    /// <summary>Looks up the parts below an object.</summary>
    /// <param name="rest">What other clips, or the figure that this one was copied from, know of the rest pose: it may be moving now.</param>
    public static AnimatedFigure Find(AnimatedPart[] parts, Transform root, RestPose? rest)
    {
        var targets = new object?[parts.Length];
        for (int i = 0; i < parts.Length; i++)
        {
            Transform? bone = i > 0 && parts[i].Bone == parts[i - 1].Bone ? BoneOf(targets[i - 1]) : null;
            bone ??= FindBone(root, parts[i].Bone);
            targets[i] = bone == null ? null : parts[i].Property.FindOn(bone);
        }

        return new AnimatedFigure(parts, targets, rest ?? RestPose.Unknown);
    }

    /// <param name="pose">For bones the difference from the rest pose, for all else the value itself.</param>
    public void ToRest(Span<Vector4> pose) => still.CopyTo(pose);

    /// <summary>Puts the pose on the figure. Bones are written every time, since code may have moved them; all else only when it changes.</summary>
    public void Show(ReadOnlySpan<Vector4> pose)
    {
        for (int i = 0; i < joints.Length; i++)
        {
            ref readonly Joint joint = ref joints[i];
            if (joint.Bone is not { } bone)
            {
                ShowValue(i, pose[i]);
                continue;
            }

            switch (joint.MovedBy)
            {
                case AnimatedProperty.Kind.Turn:
                    bone.LocalRotation = pose[i].AsQuaternion() * joint.Rest.AsQuaternion();
                    break;
                case AnimatedProperty.Kind.Move:
                    bone.LocalPosition = (joint.Rest + pose[i]).AsVector3();
                    break;
                default:
                    bone.LocalScale = (joint.Rest * pose[i]).AsVector3();
                    break;
            }
        }
    }

    private void ShowValue(int part, Vector4 value)
    {
        if (targets[part] is { } target && written[part] != value)
        {
            written[part] = value;
            ((AnimatedProperty.ValueProperty)parts[part].Property).Write(target, value);
        }
    }

    private static Transform? BoneOf(object? target) => (target as SceneObject)?.Transform ?? (target as Component)?.Transform;

    /// <param name="name">Of any object below; a path such as "Hips/Tail" leads from child to child.</param>
    private static Transform? FindBone(Transform from, string name)
    {
        if (name.Length == 0)
        {
            return from;
        }

        if (!name.Contains('/'))
        {
            return FindBelow(from, name);
        }

        Transform? at = from;
        foreach (string step in name.Split('/'))
        {
            at = at == null ? null : ChildOf(at, step);
        }

        return at;
    }

    private static Transform? FindBelow(Transform from, string name)
    {
        if (ChildOf(from, name) is { } near)
        {
            return near;
        }

        foreach (Transform child in from.Children)
        {
            if (FindBelow(child, name) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    private static Transform? ChildOf(Transform parent, string name)
    {
        foreach (Transform child in parent.Children)
        {
            if (child.SceneObject.Name == name)
            {
                return child;
            }
        }

        return null;
    }

    /// <param name="Bone">Null where something else is moved than a bone.</param>
    private readonly record struct Joint(Transform? Bone, AnimatedProperty.Kind MovedBy, Vector4 Rest);
}
