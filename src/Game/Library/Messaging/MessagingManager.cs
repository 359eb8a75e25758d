using Quillory.Core;

namespace Quillory.Messaging;

public sealed class MessagingManager : Singleton<MessagingManager>
{
    private readonly Dictionary<string, Channel> channels = [];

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
}
