namespace Quillory.Messaging;

/// <summary>Messages wait here until somebody takes them, the oldest first.</summary>
public sealed class MessageQueue
{
    private readonly Queue<SimpleBroadcast> messages = new();

    public bool HasItems() => messages.Count > 0;

    public void QueueMessage(SimpleBroadcast message) => messages.Enqueue(message);

    /// <exception cref="InvalidOperationException">There is none: ask <see cref="HasItems"/> first.</exception>
    public SimpleBroadcast DequeueMessage() => messages.Dequeue();

    public void ClearQueue() => messages.Clear();
}
