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

/// <summary>Waits until somebody takes it.</summary>
public class SimpleMessage : SimpleBroadcast;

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

    /// <summary>Who listens, by the number of each id.</summary>
    public IReadOnlyDictionary<int, List<Action<SimpleEvent?>>> EventList => listeners;

    public void RegisterEvent(EventId id, Action<SimpleEvent?> listener)
    {
        int number = MessagingManager.NumberOf(id);
        if (!listeners.TryGetValue(number, out List<Action<SimpleEvent?>>? present))
        {
            listeners[number] = present = [];
        }

        present.Add(listener);
        MessagingExplorerHelper.m_ActionCaller?.Invoke(null);
    }

    /// <summary>In place of all who listened for this id.</summary>
    public void RegisterSingleEvent(EventId id, Action<SimpleEvent?> listener)
    {
        listeners[MessagingManager.NumberOf(id)] = [listener];
        MessagingExplorerHelper.m_ActionCaller?.Invoke(null);
    }

    public void UnregisterEvent(EventId id, Action<SimpleEvent?> listener)
    {
        int number = MessagingManager.NumberOf(id);
        if (!listeners.TryGetValue(number, out List<Action<SimpleEvent?>>? present))
        {
            return;
        }

        present.Remove(listener);
        if (present.Count == 0)
        {
            listeners.Remove(number);
        }

        MessagingExplorerHelper.m_ActionCaller?.Invoke(null);
    }

    /// <summary>Who comes or goes meanwhile counts from the next time on.</summary>
    public void DispatchEvent(EventId id, SimpleEvent? sent = null)
    {
        int number = MessagingManager.NumberOf(id);
        if (sent != null)
        {
            sent.Type = number;
        }

        foreach (Action<SimpleEvent?> listener in listeners.GetValueOrDefault(number)?.ToArray() ?? [])
        {
            listener(sent);
            MessagingExplorerHelper.m_ActionCaller?.Invoke(listener);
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
