using R3;

namespace Bravonauts.Mixing;

/// <summary>The channels of one property, one after the other.</summary>
internal sealed class MixerModifierChannelAggregator
{
    private readonly IReadOnlyDictionary<IMixerModifierChannelId, IMixerModifierChannel> channels;
    private readonly Dictionary<IMixerModifier, IMixerModifierChannel> modifierChannels = [];

    /// <param name="channels">In the order in which they work.</param>
    public MixerModifierChannelAggregator(IReadOnlyDictionary<IMixerModifierChannelId, IMixerModifierChannel> channels,
        ReadOnlyObservableValue<float> baseValue)
    {
        this.channels = channels;
        Value = channels.Values.Aggregate(baseValue, static (value, channel) => channel.GetModifiedValue(value));
    }

    public ReadOnlyObservableValue<float> Value { get; }

    /// <summary>A modifier works in one channel at a time: where it is already, it stays.</summary>
    public bool AddModifier(IMixerModifier modifier, IMixerModifierChannelId channelId)
    {
        if (!channels.TryGetValue(channelId, out IMixerModifierChannel? channel))
        {
            Log.Error($"Channel not found for id: {channelId} when adding modifier: {modifier}");
            return false;
        }

        if (modifierChannels.TryAdd(modifier, channel))
        {
            channel.AddModifier(modifier);
        }

        return true;
    }

    public void RemoveModifier(IMixerModifier modifier)
    {
        if (modifierChannels.Remove(modifier, out IMixerModifierChannel? channel))
        {
            channel.RemoveModifier(modifier);
        }
    }
}
