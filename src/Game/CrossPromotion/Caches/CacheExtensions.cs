/*
 * Builds caches and stacks them on one another. Each extension method wraps the cache it is given
 * and returns the wrapper, so the layer added last is asked first. Prune on dictionaries does the
 * trimming for caches that live in memory.
 */
namespace Quillory.Caches;

public static class BaseCaches
{
    public static FileSystemDataCache<TKey> FileSystem<TKey>(string basePath, Func<TKey, string?>? keyToPath = null) =>
        new(basePath, keyToPath ?? KeyTransformations.AsString);
}

public static class KeyTransformations
{
    /// <summary>
    /// A null key gives a null name, which FileSystemDataCache takes as "don't keep".
    /// </summary>
    public static string? AsString<TKey>(TKey key) => key?.ToString();
}

/// <summary>Puts caches together.</summary>
public static class CacheExtensions
{
    public static IReadCache<T, TKey> AddInMemoryLayer<T, TKey>(this IReadCache<T, TKey> cache)
        where T : class
        where TKey : notnull =>
        new CompositeReadReadDecorator<T, TKey>(cache, new InMemoryObjectCache<T, TKey>());

    public static ICache<TToo, TFrom, TKey> AddInMemoryLayer<TToo, TFrom, TKey>(this ICache<TFrom, TFrom, TKey> dataCache,
        Func<TFrom, TToo?> conversion)
        where TToo : class
        where TKey : notnull =>
        dataCache.Convert(new InMemoryObjectCache<TToo, TKey>(), conversion);

    public static ICache<TToo, TFrom, TKey> Convert<TToo, TFrom, TKey>(
        this ICache<TFrom, TFrom, TKey> dataCache, ICache<TToo, TToo, TKey> convertedCache, Func<TFrom, TToo?> conversion)
        where TToo : class =>
        new CacheAdapter<TToo, TFrom, TKey>(dataCache, convertedCache, conversion);

    /// <summary>
    /// Entries already in the cache are cut down to the limit as soon as the layer is added.
    /// </summary>
    public static ICache<TReadType, TWriteType, TKey> AddPruneOnWriteLayer<TReadType, TWriteType, TKey>(
        this ICache<TReadType, TWriteType, TKey> cache, int maximumNumberOfElements) =>
        new PruneOnWriteDecorator<TReadType, TWriteType, TKey>(cache, maximumNumberOfElements);

    /// <summary>Takes the first entries away until no more than this many are left.</summary>
    public static void Prune<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, int maximumNumberOfElements) where TKey : notnull
    {
        // With 7 entries and a limit of 5 the first 2 go; with 3 entries Take gets −2 and yields
        // nothing. The keys are copied out before the removing starts.
        foreach (TKey key in dictionary.Keys.Take(dictionary.Count - maximumNumberOfElements).ToArray())
        {
            dictionary.Remove(key);
        }
    }
}
