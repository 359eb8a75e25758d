using System.Collections;

namespace Engine;

/// <summary>
/// The items of an observable collection. Loops keep the items that they began with: a change during a loop is made on a copy.
/// Without such a change nothing is copied.
/// </summary>
internal sealed class SnapshotList<T>
{
    private Shelf shelf = new([]);

    public List<T> Items => shelf.Items;

    /// <summary>The items, to be changed at once.</summary>
    public List<T> ForChange()
    {
        if (shelf.Loops > 0)
        {
            shelf = new Shelf([.. shelf.Items]);
        }

        return shelf.Items;
    }

    public SnapshotEnumerator<T> GetEnumerator() => new(shelf);

    internal sealed class Shelf(List<T> items)
    {
        public List<T> Items => items;

        public int Loops { get; set; }
    }
}

public struct SnapshotEnumerator<T> : IEnumerator<T>
{
    private readonly SnapshotList<T>.Shelf shelf;
    private int next;

    internal SnapshotEnumerator(SnapshotList<T>.Shelf shelf)
    {
        this.shelf = shelf;
        shelf.Loops++;
    }

    public T Current { get; private set; } = default!;

    readonly object? IEnumerator.Current => Current;

    public bool MoveNext()
    {
        if (next >= shelf.Items.Count)
        {
            return false;
        }

        Current = shelf.Items[next++];
        return true;
    }

    public void Reset() => next = 0;

    public readonly void Dispose() => shelf.Loops--;
}
