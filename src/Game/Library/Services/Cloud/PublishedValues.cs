namespace Bravonauts.Library;

/// <summary>Settings that can change without a new build of the app.</summary>
public interface IRemoteConfig
{
    /// <summary>Raised whenever values have come; at once for who subscribes when there are some already.</summary>
    event Action<IRemoteConfig> RemoteConfigUpdatedEvent;

    /// <summary>Which set of values is read, such as "production" or "staging".</summary>
    string Environment { get; set; }

    /// <summary>Only a value of exactly this type. Which types there are depends on the source.</summary>
    bool TryGetValue<T>(string key, out T? value);
}

/// <summary>The values that a source of remote settings has read, and who wants to hear of new ones.</summary>
internal sealed class PublishedValues(IRemoteConfig source)
{
    private Action<IRemoteConfig>? updated;

    public bool IsReady { get; private set; }

    public Dictionary<string, object> Values { get; private set; } = [];

    /// <summary>Hold where no value has come.</summary>
    public IReadOnlyDictionary<string, object> Defaults { get; set; } = new Dictionary<string, object>();

    public void Add(Action<IRemoteConfig> listener)
    {
        updated += listener;
        if (IsReady)
        {
            listener(source);
        }
    }

    public void Remove(Action<IRemoteConfig> listener) => updated -= listener;

    public void Publish(Dictionary<string, object> values)
    {
        Values = values;
        IsReady = true;
        updated?.Invoke(source);
    }

    public object? Find(string key) => Values.TryGetValue(key, out object? value) || Defaults.TryGetValue(key, out value) ? value : null;

    public bool TryGet<T>(string key, out T? value)
    {
        object? found = Find(key);
        value = found is T ? (T?)found : default;
        return found is T;
    }
}
