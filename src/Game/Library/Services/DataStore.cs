/*
 * Keeps text settings in memory under string keys, with a narrower interface for code that only
 * reads them.
 */
using System.Diagnostics.CodeAnalysis;

namespace Quillory.Collections;

public interface IReadOnlyDataStore
{
    IEnumerable<KeyValuePair<string, string>> Items { get; }

    bool TryGetValue(string key, [MaybeNullWhen(false)] out string value);
}

/// <summary>Named settings as text. A missing one reads as empty.</summary>
public interface IDataStore : IReadOnlyDataStore
{
    string this[string key] { get; set; }
}

public sealed class DataStore : IDataStore
{
    /// <summary>
    /// Ordinal comparison heeds case: "Volume" and "volume" are two settings.
    /// </summary>
    private readonly Dictionary<string, string> meta = new(StringComparer.Ordinal);

    public IEnumerable<KeyValuePair<string, string>> Items => meta;

    public string this[string key]
    {
        get => meta.GetValueOrDefault(key, "");
        set => meta[key] = value;
    }

    public void Clear() => meta.Clear();

    /// <summary>
    /// Unlike the indexer, this tells a missing key from one stored with empty text.
    /// </summary>
    public bool TryGetValue(string key, [MaybeNullWhen(false)] out string value) => meta.TryGetValue(key, out value);
}
