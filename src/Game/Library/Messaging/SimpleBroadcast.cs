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
