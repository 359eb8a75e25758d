using System.Numerics;

namespace Engine;

/// <summary>
/// Something that a clip can change on an object: its place, turn and size, whether it is shown, a material value,
/// or any number of a component.
/// </summary>
public abstract record AnimatedProperty
{
    /// <summary>The turn away from the rest pose, about the parent's axes.</summary>
    public static readonly AnimatedProperty Turn = new TurnProperty();

    /// <summary>The way from the rest pose, along the parent's axes.</summary>
    public static readonly AnimatedProperty Move = new MoveProperty();

    /// <summary>The scale as a multiple of that of the rest pose.</summary>
    public static readonly AnimatedProperty Scale = new ScaleProperty();

    /// <summary>Whether the object is switched on: above 0.5.</summary>
    public static readonly AnimatedProperty Shown = new ShownProperty();

    private AnimatedProperty(Kind mixedAs) => MixedAs = mixedAs;

    /// <summary>How values of a property are mixed.</summary>
    internal enum Kind
    {
        Turn,
        Move,
        Scale,
        Value,
    }

    internal Kind MixedAs { get; }

    /// <summary>A number of a component. Keep the property in a static field: each call makes another one.</summary>
    public static AnimatedProperty Of<T>(Func<T, float> read, Action<T, float> write) where T : Component => new NumberProperty<T>(read, write);

    /// <summary>What is read and written on this object, or null if it lacks it.</summary>
    internal abstract object? FindOn(Transform bone);

    internal abstract Vector4 Read(object target);

    /// <summary>Anything but a bone's pose: the clip says what it is to be, not how far it is from rest.</summary>
    internal abstract record ValueProperty() : AnimatedProperty(Kind.Value)
    {
        internal abstract void Write(object target, Vector4 value);
    }

    private sealed record TurnProperty() : AnimatedProperty(Kind.Turn)
    {
        internal override object FindOn(Transform bone) => bone;

        internal override Vector4 Read(object target) => ((Transform)target).LocalRotation.AsVector4();
    }

    private sealed record MoveProperty() : AnimatedProperty(Kind.Move)
    {
        internal override object FindOn(Transform bone) => bone;

        internal override Vector4 Read(object target) => ((Transform)target).LocalPosition.AsVector4();
    }

    private sealed record ScaleProperty() : AnimatedProperty(Kind.Scale)
    {
        internal override object FindOn(Transform bone) => bone;

        internal override Vector4 Read(object target) => ((Transform)target).LocalScale.AsVector4();
    }

    private sealed record ShownProperty : ValueProperty
    {
        internal override object FindOn(Transform bone) => bone.SceneObject;

        internal override Vector4 Read(object target) => new(((SceneObject)target).ActiveSelf ? 1 : 0, 0, 0, 0);

        internal override void Write(object target, Vector4 value) => ((SceneObject)target).SetActive(value.X > 0.5f);
    }

    private sealed record NumberProperty<T>(Func<T, float> ReadNumber, Action<T, float> WriteNumber) : ValueProperty where T : Component
    {
        internal override object? FindOn(Transform bone) => bone.Get<T>();

        internal override Vector4 Read(object target) => new(ReadNumber((T)target), 0, 0, 0);

        internal override void Write(object target, Vector4 value) => WriteNumber((T)target, value.X);
    }
}
