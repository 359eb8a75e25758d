using System.Diagnostics.CodeAnalysis;

namespace Quillory.Caches;

public interface IReadCache<T, TKey>
{
    bool TryGet(TKey key, [MaybeNullWhen(false)] out T data);
}

public interface IWriteCache<T, TKey>
{
    void Add(TKey key, T data);

    void Remove(TKey key);

    /// <summary>Forgets the oldest until no more than this many are left.</summary>
    void Prune(int maximumNumberOfElements);
}

/// <summary>May give back something else than it was given: pictures for packed bytes, for instance.</summary>
public interface ICache<TReadType, TWriteType, TKey> : IReadCache<TReadType, TKey>, IWriteCache<TWriteType, TKey>;
