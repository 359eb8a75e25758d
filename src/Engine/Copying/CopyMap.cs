namespace Engine;

/// <summary>Knows for each object and component of a copied tree its counterpart in the copy.</summary>
public sealed class CopyMap
{
    private readonly Dictionary<object, object> counterparts = new(ReferenceEqualityComparer.Instance);

    /// <summary>The counterpart inside the copy, or the same object if it lies outside the copied tree.</summary>
    public T Of<T>(T original) =>
        original is SceneObject or Component && counterparts.TryGetValue(original, out object? copy) ? (T)copy : original;

    internal void Add(object original, object copy) => counterparts.Add(original, copy);

    internal void Clear() => counterparts.Clear();
}

/// <summary>Settings that know best how to copy themselves.</summary>
public interface ICopyable<out TSelf>
{
    TSelf CopyFor(CopyMap map);
}
