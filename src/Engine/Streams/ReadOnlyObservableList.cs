using System.Collections;
using R3;

namespace Engine;

/// <summary>
/// A list that can be watched. It has changed before it tells of a change.
/// A loop over it sees it as it was when the loop began, whatever is added or removed meanwhile.
/// </summary>
public abstract class ReadOnlyObservableList<T> : IReadOnlyList<T>
{
    private protected ReadOnlyObservableList() { }

    public abstract int Count { get; }

    public Observable<T> Added => AddedAt.Select(static added => added.Item);

    public Observable<T> Removed => RemovedAt.Select(static removed => removed.Item);

    public abstract Observable<(int Index, T Item)> AddedAt { get; }

    public abstract Observable<(int Index, T Item)> RemovedAt { get; }

    /// <summary>Every present item, then each one that is added later.</summary>
    public Observable<T> Each => new PresentThenLater<T>(this, Added, Removed);

    /// <summary>The count as a value: the current one, then its changes.</summary>
    public abstract ReadOnlyObservableValue<int> ObservedCount { get; }

    public abstract T this[int index] { get; }

    public abstract int IndexOf(T item);

    public bool Contains(T item) => IndexOf(item) >= 0;

    public abstract SnapshotEnumerator<T> GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
