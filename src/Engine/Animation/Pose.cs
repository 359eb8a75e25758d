using System.Numerics;

namespace Engine;

/// <summary>
/// How a figure holds itself, as differences from its rest pose. Poses never change: each step answers a new one,
/// so a common pose can be varied: <c>Crouch.With(ArmsUp).Times(0.5f)</c>.
/// </summary>
public sealed class Pose
{
    public static readonly Pose Rest = new([]);

    private readonly List<(string Bone, AnimatedProperty Property, Vector4 Value)> parts;

    private Pose(List<(string Bone, AnimatedProperty Property, Vector4 Value)> parts) => this.parts = parts;

    internal IReadOnlyList<(string Bone, AnimatedProperty Property, Vector4 Value)> Parts => parts;

    /// <summary>Degrees about the parent's axes.</summary>
    public Pose Turn(string bone, float x = 0, float y = 0, float z = 0) => With(bone, AnimatedProperty.Turn, new Vector4(x, y, z, 0));

    /// <summary>What <see cref="Turn"/> has said of it.</summary>
    public Vector3 TurnOf(string bone) => parts.Find(part => part.Bone == bone && part.Property == AnimatedProperty.Turn).Value.AsVector3();

    /// <summary>What <see cref="Move"/> has said of it.</summary>
    public Vector3 MoveOf(string bone) => parts.Find(part => part.Bone == bone && part.Property == AnimatedProperty.Move).Value.AsVector3();

    public Pose Move(string bone, float x = 0, float y = 0, float z = 0) => With(bone, AnimatedProperty.Move, new Vector4(x, y, z, 0));

    public Pose Scale(string bone, float x = 1, float y = 1, float z = 1) => With(bone, AnimatedProperty.Scale, new Vector4(x, y, z, 0));

    /// <summary>Taller and thinner above 1, squashed below: the volume stays.</summary>
    public Pose Stretch(string bone, float height) => Scale(bone, WidthFor(height), height, WidthFor(height));

    /// <summary>Takes over what the other one says, and keeps the rest.</summary>
    public Pose With(Pose other)
    {
        List<(string, AnimatedProperty, Vector4)> both = parts.FindAll(part => !other.Has(part.Bone, part.Property));
        both.AddRange(other.parts);
        return new Pose(both);
    }

    /// <summary>Weaker below 1, exaggerated above.</summary>
    public Pose Times(float strength) => new(parts.ConvertAll(part =>
    {
        Vector4 rest = ClipCurve.RestOf(part.Property);
        return (part.Bone, part.Property, rest + (part.Value - rest) * strength);
    }));

    internal static float WidthFor(float height) => 1 / MathF.Sqrt(MathF.Max(height, 0.01f));

    internal bool Has(string bone, AnimatedProperty property) => parts.Exists(part => part.Bone == bone && part.Property == property);

    private Pose With(string bone, AnimatedProperty property, Vector4 value) => With(new Pose([(bone, property, value)]));
}

/// <summary>Exchanges left and right.</summary>
internal static class Mirror
{
    public static string Name(string bone) =>
        bone.Contains("Left") ? bone.Replace("Left", "Right") : bone.Replace("Right", "Left");

    public static Vector4 Value(AnimatedProperty property, Vector4 value) => property.MixedAs switch
    {
        AnimatedProperty.Kind.Turn => value * new Vector4(1, -1, -1, 1),
        AnimatedProperty.Kind.Move => value * new Vector4(-1, 1, 1, 1),
        _ => value,
    };
}
