using System.Numerics;

namespace Engine;

/// <summary>Brings one value from where it is to another.</summary>
public abstract class Tween<T> : Tween
{
    private protected Tween(object? subject, float seconds) : base(subject, seconds) { }

    /// <summary>Another end than the one it was made with. To be set before it begins.</summary>
    public abstract Tween<T> To(T end);

    /// <summary>Puts the value at this start at once, and runs from there.</summary>
    public abstract Tween<T> From(T start);

    /// <summary>Adds its change to the value in place of writing it, so that it can run beside another tween of the same value.</summary>
    public abstract Tween<T> Blended();
}

/// <summary>Everything that can be tweened is up to four numbers, which are tweened alike.</summary>
internal interface INumbers<T>
{
    static abstract Vector4 Read(T value);

    static abstract T Make(Vector4 numbers);
}

internal sealed class ValueTween<TSubject, T, TNumbers>(TSubject subject, Func<TSubject, T> get, Action<TSubject, T> set, T end, float seconds)
    : Tween<T>(subject, seconds)
    where TNumbers : INumbers<T>
{
    private Vector4 start;
    private Vector4 end = TNumbers.Read(end);
    private Vector4 written;
    private bool hasStart;
    private bool isBlended;

    public override Tween<T> To(T newEnd)
    {
        end = TNumbers.Read(newEnd);
        return this;
    }

    public override Tween<T> From(T newStart)
    {
        start = TNumbers.Read(newStart);
        hasStart = true;
        set(subject, newStart);
        return this;
    }

    public override Tween<T> Blended()
    {
        isBlended = true;
        return this;
    }

    private protected override float ReadStart()
    {
        if (!hasStart)
        {
            start = TNumbers.Read(get(subject));
        }

        if (IsRelative)
        {
            end += start;
        }

        written = start;
        return Vector4.Distance(start, end);
    }

    private protected override void Write(float share, long waysDone)
    {
        Vector4 value = share == 1 && waysDone == 0 ? end : start + (end - start) * (waysDone + share);
        set(subject, TNumbers.Make(isBlended ? TNumbers.Read(get(subject)) + value - written : value));
        written = value;
    }
}

internal readonly struct FloatNumbers : INumbers<float>
{
    public static Vector4 Read(float value) => new(value, 0, 0, 0);

    public static float Make(Vector4 numbers) => numbers.X;
}

internal readonly struct Vector2Numbers : INumbers<Vector2>
{
    public static Vector4 Read(Vector2 value) => new(value, 0, 0);

    public static Vector2 Make(Vector4 numbers) => new(numbers.X, numbers.Y);
}

internal readonly struct Vector3Numbers : INumbers<Vector3>
{
    public static Vector4 Read(Vector3 value) => new(value, 0);

    public static Vector3 Make(Vector4 numbers) => new(numbers.X, numbers.Y, numbers.Z);
}

internal readonly struct ColorNumbers : INumbers<Color>
{
    public static Vector4 Read(Color value) => value;

    public static Color Make(Vector4 numbers) => numbers;
}
