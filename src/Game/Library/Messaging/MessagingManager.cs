using Quillory.Core;
using EventId = Engine.AnimatorName;

namespace Quillory.Messaging;

/// <summary>All channels by name, and what can be done with one in a single call.</summary>
public sealed class MessagingManager : Singleton<MessagingManager>
{
    private readonly Dictionary<string, Channel> channels = [];

    /// <summary>The first text of each hash: to find out later what a number stands for.</summary>
    public static IReadOnlyDictionary<int, string> hashBackups => Stage.Current.Get<KnownTexts>().ByHash;

    /// <summary>The type of the events that are dispatched under this text.</summary>
    public static int Hash(string text)
    {
        int hash = EventId.HashOf(text);
        Stage.Current.Get<KnownTexts>().ByHash.TryAdd(hash, text);
        return hash;
    }

    public IReadOnlyDictionary<string, Channel> GetChannels() => channels;

    public Channel CreateChannel(string name)
    {
        if (!channels.TryGetValue(name, out Channel? channel))
        {
            channels[name] = channel = new Channel(name);
        }

        return channel;
    }

    public Channel GetChannel(string name)
    {
        if (!channels.ContainsKey(name))
        {
            Log.Warning($"Channel {name} not found. Maybe its missing registering.");
        }

        return CreateChannel(name);
    }

    /// <summary>Channels stay: somebody may still hold one.</summary>
    public void RemoveChannel(string name)
    {
    }

    public void RegisterEvent(string channel, EventId id, Action<SimpleEvent?> listener) => GetChannel(channel).RegisterEvent(id, listener);

    public void RegisterSingleEvent(string channel, EventId id, Action<SimpleEvent?> listener) =>
        GetChannel(channel).RegisterSingleEvent(id, listener);

    public void UnregisterEvent(string channel, EventId id, Action<SimpleEvent?> listener) => GetChannel(channel).UnregisterEvent(id, listener);

    public void DispatchEvent(string channel, EventId id, SimpleEvent? sent = null) => GetChannel(channel).DispatchEvent(id, sent);

    public void QueueMessage(string channel, SimpleBroadcast message) => GetChannel(channel).QueueMessage(message);

    public SimpleBroadcast DequeueMessage(string channel) => GetChannel(channel).Dequeue();

    public bool HasQueueItems(string channel) => GetChannel(channel).HasQueuedItens;

    public void ClearChannel(string channel) => GetChannel(channel).ClearChannel();

    internal static int NumberOf(EventId id) => id.Text == null ? id.Hash : Hash(id.Text);

    private sealed class KnownTexts : StageSystem
    {
        public Dictionary<int, string> ByHash { get; } = [];
    }
}
