using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// Content by path, such as "Traits/Hero". Content projects register it when the stage opens;
/// big things are made when they are first asked for.
/// </summary>
public sealed class Resources : StageSystem
{
    private readonly Dictionary<string, Entry> entries = new(StringComparer.Ordinal);
    private readonly List<Entry> inOrder = [];

    public void Add(string path, object resource) => Register(new Entry(path, resource.GetType(), () => resource));

    /// <summary>Registers something that is made on first use and then kept.</summary>
    public void Add<T>(string path, Func<T> make) where T : class
    {
        T? made = null;
        Register(new Entry(path, typeof(T), () => made ??= make()));
    }

    /// <summary>Registers a data asset under its own name in a folder.</summary>
    public void AddTo(string folder, params ReadOnlySpan<DataAsset> assets)
    {
        foreach (DataAsset asset in assets)
        {
            Add($"{folder}/{asset.Name}", asset);
        }
    }

    /// <summary>For what belongs to one scene only, when that ends.</summary>
    public void Remove(string path)
    {
        if (entries.Remove(path, out Entry? removed))
        {
            inOrder.Remove(removed);
        }
    }

    public bool TryGet<T>(string path, [NotNullWhen(true)] out T? resource) where T : class
    {
        resource = entries.TryGetValue(path, out Entry? entry) ? Open<T>(entry) : null;
        return resource != null;
    }

    /// <summary>The resource, or none with one line in the log.</summary>
    public T? Get<T>(string path) where T : class
    {
        if (!TryGet(path, out T? resource))
        {
            Log.Warning($"There is no {typeof(T).Name} '{path}'.");
        }

        return resource;
    }

    /// <summary>All of one type in a folder, in the order in which they were registered. A missing folder is empty.</summary>
    public List<T> GetAll<T>(string folder) where T : class
    {
        List<T> found = [];
        string prefix = folder.Length == 0 ? "" : folder.TrimEnd('/') + "/";
        foreach (Entry entry in inOrder)
        {
            if (typeof(T).IsAssignableFrom(entry.Type) && entry.Path.StartsWith(prefix, StringComparison.Ordinal) && Open<T>(entry) is { } resource)
            {
                found.Add(resource);
            }
        }

        return found;
    }

    private static T? Open<T>(Entry entry) where T : class
    {
        try
        {
            return entry.Make() as T;
        }
        catch (Exception exception)
        {
            Log.Exception(exception, entry.Path);
            return null;
        }
    }

    /// <summary>A later resource takes the place of an earlier one of the same path.</summary>
    private void Register(Entry entry)
    {
        if (entries.TryGetValue(entry.Path, out Entry? replaced))
        {
            inOrder[inOrder.IndexOf(replaced)] = entry;
        }
        else
        {
            inOrder.Add(entry);
        }

        entries[entry.Path] = entry;
    }

    private sealed record Entry(string Path, Type Type, Func<object> Make);
}
