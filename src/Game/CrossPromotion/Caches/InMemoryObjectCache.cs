/*
 * Maps keys to weak references, so an entry doesn't keep its object alive, and a lookup fails once
 * the object has been collected.
 */
using System.Diagnostics.CodeAnalysis;

namespace Quillory.Caches;

/// <summary>Knows objects for as long as somebody else uses them.</summary>
public sealed class InMemoryObjectCache<T, TKey> : ICache<T, T, TKey>
    where T : class
    where TKey : notnull
{
    private readonly Dictionary<TKey, WeakReference<T>> cachedObjects = [];

    public bool TryGet(TKey key, [MaybeNullWhen(false)] out T data)
    {
        data = null;
        if (!cachedObjects.TryGetValue(key, out WeakReference<T>? reference) || !reference.TryGetTarget(out T? found))
        {
            return false;
        }

        // An object can still be in memory and yet fail this check; its entry is then dropped.
        if (!found.Exists())
        {
            Remove(key);
            return false;
        }

        data = found;
        return true;
    }

    public void Add(TKey key, T data) => cachedObjects[key] = new WeakReference<T>(data);

    public void Remove(TKey key) => cachedObjects.Remove(key);

    /// <summary>
    /// Entries whose object is gone count towards the limit until they are removed or replaced.
    /// </summary>
    public void Prune(int maximumNumberOfElements) => cachedObjects.Prune(maximumNumberOfElements);
}
