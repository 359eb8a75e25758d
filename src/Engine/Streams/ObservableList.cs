using R3;

namespace Engine;

/// <summary>An ordered list, in which an item may occur twice, that tells its subscribers what comes and goes.</summary>
public sealed class ObservableList<T> : ReadOnlyObservableList<T>
{
    private readonly SnapshotList<T> items = new();
    private readonly Subject<(int Index, T Item)> addedAt = new();
    private readonly Subject<(int Index, T Item)> removedAt = new();
    private ObservableValue<int>? observedCount;

    public ObservableList() { }

    public ObservableList(IEnumerable<T> present) => items.Items.AddRange(present);

    public override int Count => items.Items.Count;

    public override Observable<(int Index, T Item)> AddedAt => addedAt;

    public override Observable<(int Index, T Item)> RemovedAt => removedAt;

    public override ReadOnlyObservableValue<int> ObservedCount => observedCount ??= new ObservableValue<int>(Count);

    public override T this[int index] => items.Items[index];

    public override int IndexOf(T item) => items.Items.IndexOf(item);

    public override SnapshotEnumerator<T> GetEnumerator() => items.GetEnumerator();

    public void Add(T item) => Insert(Count, item);

    public void Insert(int index, T item)
    {
        items.ForChange().Insert(index, item);
        addedAt.OnNext((index, item));
        observedCount?.Value = Count;
    }

    /// <summary>Takes out the first item that equals this one.</summary>
    public bool Remove(T item)
    {
        int index = IndexOf(item);
        if (index < 0)
        {
            return false;
        }

        RemoveAt(index);
        return true;
    }

    public void RemoveAt(int index)
    {
        T item = items.Items[index];
        items.ForChange().RemoveAt(index);
        removedAt.OnNext((index, item));
        observedCount?.Value = Count;
    }

    /// <summary>Takes out all present items, the last one first, and tells of each.</summary>
    public void Clear()
    {
        for (int count = Count; count > 0 && Count > 0; count--)
        {
            RemoveAt(Count - 1);
        }
    }
}
