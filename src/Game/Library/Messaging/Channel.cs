using EventId = Engine.AnimatorName;

namespace Quillory.Messaging;

/// <summary>
/// Parts that don't know each other talk over a named channel: by events, or by messages that wait until somebody takes them.
/// Ids are texts or numbers. In new code take a stream.
/// </summary>
public sealed class Channel(string name = "unnamed")
{
    private readonly EventDispatcher dispatcher = new();
    private readonly MessageQueue messages = new();

    public string Name => name;

    public bool HasQueuedItens => messages.HasItems();

    /// <inheritdoc cref="EventDispatcher.EventList"/>
    public IReadOnlyDictionary<int, List<Action<SimpleEvent?>>> EventList => dispatcher.EventList;

    public void RegisterEvent(EventId id, Action<SimpleEvent?> listener) => dispatcher.RegisterEvent(id, listener);

    public void RegisterSingleEvent(EventId id, Action<SimpleEvent?> listener) => dispatcher.RegisterSingleEvent(id, listener);

    public void UnregisterEvent(EventId id, Action<SimpleEvent?> listener) => dispatcher.UnregisterEvent(id, listener);

    public void DispatchEvent(EventId id, SimpleEvent? sent = null) => dispatcher.DispatchEvent(id, sent);

    public void QueueMessage(SimpleBroadcast message) => messages.QueueMessage(message);

    /// <inheritdoc cref="MessageQueue.DequeueMessage"/>
    public SimpleBroadcast Dequeue() => messages.DequeueMessage();

    public void ClearChannel()
    {
        dispatcher.ClearAllEvents();
        messages.ClearQueue();
    }
}
