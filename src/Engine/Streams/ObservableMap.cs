/*
 * Keeps entries in a list, in order of entry, and finds a key by scanning it. Set and Clear both
 * go through Remove, so replaced and cleared entries are announced like removed ones. A change
 * alters the list first, then tells Added or Removed, then updates the observed count, so
 * subscribers to the first two already see the new contents.
 */
using System.Diagnostics.CodeAnalysis;
using R3;

namespace Engine;

/// <summary>
/// A map that tells its subscribers what comes and goes. It is made for the handful of entries that a character holds, not for thousands.
/// </summary>
public sealed class ObservableMap<TKey, TValue> : ReadOnlyObservableMap<TKey, TValue>
    where TKey : notnull
{
    private readonly SnapshotList<KeyValuePair<TKey, TValue>> entries = new();
    private readonly Subject<KeyValuePair<TKey, TValue>> added = new();
    private readonly Subject<KeyValuePair<TKey, TValue>> removed = new();
    private ObservableValue<int>? observedCount;

    public override int Count => entries.Items.Count;

    public override Observable<KeyValuePair<TKey, TValue>> Added => added;

    public override Observable<KeyValuePair<TKey, TValue>> Removed => removed;

    /// <summary>
    /// Created on first request with the count of that moment; until then changes skip it.
    /// </summary>
    public override ReadOnlyObservableValue<int> ObservedCount => observedCount ??= new ObservableValue<int>(Count);

    public override TValue this[TKey key] =>
        TryGetValue(key, out TValue? value) ? value : throw new KeyNotFoundException($"There is no entry for {key}.");

    public override bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value)
    {
        int index = IndexOf(key);
        value = index < 0 ? default : entries.Items[index].Value;
        return index >= 0;
    }

    public override SnapshotEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator() => entries.GetEnumerator();

    /// <summary>Enters a value. One that the key had before is first removed, and told so.</summary>
    public void Set(TKey key, TValue value)
    {
        // With three entries, replacing one takes the observed count to 2 and back to 3, and the
        // entry moves to the end.
        Remove(key);
        var entry = KeyValuePair.Create(key, value);
        entries.ForChange().Add(entry);
        added.OnNext(entry);
        observedCount?.Value = Count;
    }

    public bool Remove(TKey key)
    {
        int index = IndexOf(key);
        if (index < 0)
        {
            return false;
        }

        KeyValuePair<TKey, TValue> entry = entries.Items[index];
        entries.ForChange().RemoveAt(index);
        removed.OnNext(entry);
        observedCount?.Value = Count;
        return true;
    }

    public void Clear()
    {
        // The starting count limits the rounds, so a subscriber that adds an entry per removal
        // can't keep this going: three entries mean three rounds, with three left. Count > 0
        // covers subscribers that remove entries themselves.
        for (int count = Count; count > 0 && Count > 0; count--)
        {
            Remove(entries.Items[^1].Key);
        }
    }

    private int IndexOf(TKey key)
    {
        List<KeyValuePair<TKey, TValue>> items = entries.Items;
        for (int i = 0; i < items.Count; i++)
        {
            if (EqualityComparer<TKey>.Default.Equals(items[i].Key, key))
            {
                return i;
            }
        }

        return -1;
    }
}
