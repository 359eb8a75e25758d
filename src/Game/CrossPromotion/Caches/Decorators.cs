/*
 * Wraps caches in others that behave like one. CacheAdapter and CompositeReadReadDecorator both
 * ask a quick cache, then a slower one, and store what the slower one yielded in the quick one.
 * PruneOnWriteDecorator passes calls through and trims after each write.
 */
using System.Diagnostics.CodeAnalysis;

namespace Quillory.Caches;

/// <summary>Keeps raw data, and beside it what was made of the data for as long as that is used.</summary>
/// <param name="conversion">Answers nothing for broken data, which is then forgotten.</param>
public sealed class CacheAdapter<TToo, TFrom, TKey>(ICache<TFrom, TFrom, TKey> dataCache, ICache<TToo, TToo, TKey> secondaryCache,
    Func<TFrom, TToo?> conversion)
    : ICache<TToo, TFrom, TKey>
    where TToo : class
{
    public bool TryGet(TKey key, [MaybeNullWhen(false)] out TToo data)
    {
        if (secondaryCache.TryGet(key, out data))
        {
            return true;
        }

        if (!dataCache.TryGet(key, out TFrom? raw))
        {
            return false;
        }

        data = conversion(raw);
        if (data == null)
        {
            // Without this, broken data would be read and converted again at each lookup.
            dataCache.Remove(key);
            return false;
        }

        secondaryCache.Add(key, data);
        return true;
    }

    public void Add(TKey key, TFrom data)
    {
        // TryGet asks the converted cache first, so an object made of the old data would hide the
        // new data. The new object is made at the next TryGet.
        secondaryCache.Remove(key);
        dataCache.Add(key, data);
    }

    public void Remove(TKey key)
    {
        secondaryCache.Remove(key);
        dataCache.Remove(key);
    }

    public void Prune(int maximumNumberOfElements)
    {
        // Each cache trims by its own order, so the two may keep different keys.
        secondaryCache.Prune(maximumNumberOfElements);
        dataCache.Prune(maximumNumberOfElements);
    }
}

/// <summary>Asks the quick cache first, and tells it what only the main one knew.</summary>
public sealed class CompositeReadReadDecorator<T, TKey>(IReadCache<T, TKey> mainCache, ICache<T, T, TKey> auxiliaryCache) : IReadCache<T, TKey>
{
    public bool TryGet(TKey key, [MaybeNullWhen(false)] out T data)
    {
        if (auxiliaryCache.TryGet(key, out data))
        {
            return true;
        }

        // A miss in both isn't remembered, so the next lookup asks both again.
        if (!mainCache.TryGet(key, out data))
        {
            return false;
        }

        auxiliaryCache.Add(key, data);
        return true;
    }
}

/// <summary>Never lets a cache grow beyond its limit. 0 is no limit.</summary>
public sealed class PruneOnWriteDecorator<TReadType, TWriteType, TKey> : ICache<TReadType, TWriteType, TKey>
{
    private readonly ICache<TReadType, TWriteType, TKey> decoratee;
    private readonly int maximumNumberOfElements;

    public PruneOnWriteDecorator(ICache<TReadType, TWriteType, TKey> decoratee, int maximumNumberOfElements)
    {
        (this.decoratee, this.maximumNumberOfElements) = (decoratee, maximumNumberOfElements);
        // What the cache held before it was wrapped counts too, such as files from an earlier run.
        KeepLimit();
    }

    public bool TryGet(TKey key, [MaybeNullWhen(false)] out TReadType data) => decoratee.TryGet(key, out data);

    public void Add(TKey key, TWriteType data)
    {
        decoratee.Add(key, data);
        // Trimming comes after adding, so the new entry is counted: with a limit of 20, the 21st
        // pushes one out.
        KeepLimit();
    }

    public void Remove(TKey key) => decoratee.Remove(key);

    public void Prune(int maximumNumberOfElements) => decoratee.Prune(maximumNumberOfElements);

    private void KeepLimit()
    {
        // A 0 must not reach the cache, where it would mean "keep none".
        if (maximumNumberOfElements > 0)
        {
            decoratee.Prune(maximumNumberOfElements);
        }
    }
}
