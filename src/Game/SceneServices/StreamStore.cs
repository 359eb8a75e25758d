using R3;

namespace Bravonauts.SceneServices;

/// <summary>Values by key, in the order in which they came.</summary>
public sealed class MappedHistoryDictionary<T>
{
    public Dictionary<string, List<T>> Dictionary { get; } = [];

    public bool Contains(string key) => Dictionary.ContainsKey(key);

    /// <summary>The kept list itself, or an empty one that is not kept.</summary>
    public List<T> GetValueList(string key) => Dictionary.GetValueOrDefault(key) ?? [];

    /// <param name="allowLastRepetition">Makes no difference: a value is added even if it equals the last one.</param>
    public void Add(string key, T value, bool allowLastRepetition)
    {
        if (!Dictionary.TryGetValue(key, out List<T>? values))
        {
            Dictionary.Add(key, values = []);
        }

        values.Add(value);
    }

    public T? GetLast(string key) => GetValueList(key).LastOrDefault();

    public void Clear() => Dictionary.Clear();
}

/// <summary>What was last told on each stream of the scene, for those who come late.</summary>
public sealed class StreamStore
{
    /// <summary>Called after every addition.</summary>
    public Action? onDataStoreUpdated;

    public MappedHistoryDictionary<object?> Data { get; } = new();

    /// <param name="replaceLast">Forget all earlier values of the key.</param>
    public void AddToObjectStore(string key, object? val, bool replaceLast)
    {
        if (replaceLast)
        {
            Data.GetValueList(key).Clear();
        }

        Data.Add(key, val, allowLastRepetition: false);
        onDataStoreUpdated?.Invoke();
    }

    public object? GetCurrentValue(string key) => Data.GetLast(key);

    public T? GetCurrentValue<T>(string key)
    {
        if (GetCurrentValue(key) is T value)
        {
            return value;
        }

        Log.Info($"{nameof(StreamStore)}: Value with string {key} is not of type {typeof(T)}");
        return default;
    }

    public bool ContainsKey(string key) => Data.Contains(key);
}

/// <summary>Owns the one store, which outlives scenes.</summary>
public static class StreamStoreManager
{
    public static StreamStore StreamStore() => Stage.Current.Get<Keeper>().Store;

    public static void Clear() => Stage.Current.Get<Keeper>().Store = new StreamStore();

    private sealed class Keeper : StageSystem
    {
        public StreamStore Store { get; set; } = new();
    }
}

/// <summary>Keeps what the scene's streams tell. It listens before the others speak.</summary>
[RunOrder(Start = StartOrder.Hosts)]
public sealed class StreamStoreAdder : Component
{
    public bool cleanStoreOnDestroy = true;

    /// <summary>Keep all values that were sent for keeping, not just the last one.</summary>
    public bool allowHistory;

    [Inject]
    private readonly IStreamsManager streamsManager = null!;

    public static StreamStore StreamStore => StreamStoreManager.StreamStore();

    protected override void OnStart() => streamsManager.Notifications
        .Subscribe(told => StreamStore.AddToObjectStore(told.Key, told.Value, replaceLast: !(allowHistory && told.AddToHistory)))
        .AddTo(this);

    protected override void OnDestroy()
    {
        if (cleanStoreOnDestroy)
        {
            StreamStoreManager.Clear();
        }
    }
}
