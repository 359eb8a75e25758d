using System.Collections;
using System.Diagnostics.CodeAnalysis;
using R3;

namespace Engine;

/// <summary>A map that can be watched, in the order in which its keys came. As with lists, a loop sees it as it was when the loop began.</summary>
public abstract class ReadOnlyObservableMap<TKey, TValue> : IReadOnlyCollection<KeyValuePair<TKey, TValue>>
    where TKey : notnull
{
    private protected ReadOnlyObservableMap() { }

    public abstract int Count { get; }

    public abstract Observable<KeyValuePair<TKey, TValue>> Added { get; }

    public abstract Observable<KeyValuePair<TKey, TValue>> Removed { get; }

    /// <summary>Every present entry, then each one that is added later.</summary>
    public Observable<KeyValuePair<TKey, TValue>> Each => new PresentThenLater<KeyValuePair<TKey, TValue>>(this, Added, Removed);

    /// <summary>The count as a value: the current one, then its changes.</summary>
    public abstract ReadOnlyObservableValue<int> ObservedCount { get; }

    public abstract TValue this[TKey key] { get; }

    public abstract bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value);

    public bool ContainsKey(TKey key) => TryGetValue(key, out _);

    public abstract SnapshotEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator();

    IEnumerator<KeyValuePair<TKey, TValue>> IEnumerable<KeyValuePair<TKey, TValue>>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
