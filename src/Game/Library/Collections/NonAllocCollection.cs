namespace Bulka;

/// <summary>
/// A row of items that grows and shrinks at both ends, up to a fixed number, without ever making garbage.
/// It is a value: keep it in a field, and work on it there.
/// </summary>
public struct NonAllocCollection<T>(int capacity)
{
    private readonly T?[] data = new T?[capacity];
    private int head;

    public readonly int Capacity => data.Length;

    public int Count { get; private set; }

    public readonly ref T First => ref this[0];

    public readonly ref T Last => ref this[LastIndex];

    public readonly int LastIndex => Count > 0 ? Count - 1 : throw new IndexOutOfRangeException();

    /// <summary>The item itself, counted from the front, to be read or changed in place.</summary>
    public readonly ref T this[int index]
    {
        get
        {
            if (index < 0 || index >= Count)
            {
                throw new IndexOutOfRangeException();
            }

            return ref data[(head + index) % data.Length]!;
        }
    }

    /// <summary>Adds at the back.</summary>
    public void Push(T item)
    {
        Grow();
        Last = item;
    }

    /// <summary>Adds at the front.</summary>
    public void Unshift(T item)
    {
        Grow();
        DecrementHead();
        First = item;
    }

    /// <summary>Takes the last item away.</summary>
    public void Pop()
    {
        Last = default!;
        Count--;
    }

    /// <summary>Takes the first item away.</summary>
    public void Shift()
    {
        First = default!;
        Count--;
        IncrementHead();
    }

    /// <summary>Takes away all items behind this one.</summary>
    public void PopFrom(int index)
    {
        for (int surplus = Count - index - 1; surplus > 0; surplus--)
        {
            Pop();
        }
    }

    /// <summary>Takes away all items before this one.</summary>
    public void PopTo(int index)
    {
        for (; index > 0; index--)
        {
            Shift();
        }
    }

    public void Clear()
    {
        while (Count > 0)
        {
            Pop();
        }
    }

    private void IncrementHead() => head = head == data.Length - 1 ? 0 : head + 1;

    private void DecrementHead() => head = head == 0 ? data.Length - 1 : head - 1;

    private void Grow()
    {
        if (Count >= data.Length)
        {
            throw new IndexOutOfRangeException();
        }

        Count++;
    }
}
