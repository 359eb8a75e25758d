using EventId = Engine.AnimatorName;

namespace Quillory.Messaging;

/// <summary>What is told on a channel: a kind and anything else.</summary>
public class SimpleBroadcast(int type = 0, object? data = null)
{
    public int Type { get; internal set; } = type;

    public object? Data { get; } = data;
}

/// <summary>Heard at once by all who listen for its id, which becomes its type.</summary>
public class SimpleEvent(object? data = null) : SimpleBroadcast(0, data);

/// <summary>
/// Parts that don't know each other talk over a named channel: by events, or by messages that wait until somebody takes them.
/// Ids are texts or numbers. In new code take a stream.
/// </summary>
public sealed class Channel(string name = "unnamed")
{
    private readonly Dictionary<int, List<Action<SimpleEvent?>>> listeners = [];
    private readonly Queue<SimpleBroadcast> messages = new();

    public string Name => name;

    public bool HasQueuedItens => messages.Count > 0;

    public void RegisterEvent(EventId id, Action<SimpleEvent?> listener)
    {
        if (!listeners.TryGetValue(id.Hash, out List<Action<SimpleEvent?>>? present))
        {
            listeners[id.Hash] = present = [];
        }

        present.Add(listener);
    }

    /// <summary>In place of all who listened for this id.</summary>
    public void RegisterSingleEvent(EventId id, Action<SimpleEvent?> listener) => listeners[id.Hash] = [listener];

    public void UnregisterEvent(EventId id, Action<SimpleEvent?> listener) => listeners.GetValueOrDefault(id.Hash)?.Remove(listener);

    /// <summary>Who comes or goes meanwhile counts from the next time on.</summary>
    public void DispatchEvent(EventId id, SimpleEvent? sent = null)
    {
        if (sent != null)
        {
            sent.Type = id.Hash;
        }

        foreach (Action<SimpleEvent?> listener in listeners.GetValueOrDefault(id.Hash)?.ToArray() ?? [])
        {
            listener(sent);
        }
    }

    public void QueueMessage(SimpleBroadcast message) => messages.Enqueue(message);

    /// <exception cref="InvalidOperationException">There is none: ask <see cref="HasQueuedItens"/> first.</exception>
    public SimpleBroadcast Dequeue() => messages.Dequeue();

    public void ClearChannel()
    {
        listeners.Clear();
        messages.Clear();
    }
}
