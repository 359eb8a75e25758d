using System.Numerics;

namespace Engine;

/// <summary>When a value counts as unchanged. Vectors, like colours, are equal when nobody could see them differ.</summary>
internal static class ValueEquality<T>
{
    public static readonly IEqualityComparer<T> Comparer = Choose();

    private static IEqualityComparer<T> Choose()
    {
        object? chosen = default(T) switch
        {
            Vector3 => EqualityComparer<Vector3>.Create(Vectors.IsNear),
            Vector2 => EqualityComparer<Vector2>.Create(Vectors.IsNear),
            _ => null,
        };
        return (IEqualityComparer<T>?)chosen ?? EqualityComparer<T>.Default;
    }
}
