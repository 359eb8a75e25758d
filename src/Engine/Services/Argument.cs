namespace Engine;

/// <summary>A value for a constructor, with the type it was declared as: so an unset one finds its place too.</summary>
public readonly record struct Argument(Type Type, object? Value)
{
    public static Argument Of<T>(T value) => new(typeof(T), value);
}
