namespace Bravonauts.Mixing;

public interface IMixerPropertyId;

/// <summary>Names a property. Only the very same asset means the same property.</summary>
public sealed class MixerPropertyId : DataAsset, IMixerPropertyId;

/// <summary>
/// A number that shapes the music, such as its speed. What a slider sets is the base value; what is held or pushed for a
/// moment works on top of it.
/// </summary>
public interface IMixerProperty
{
    IMixerPropertyId Id { get; }

    ReadOnlyObservableValue<float> BaseValue { get; }

    /// <summary>What is heard. Modifiers may take it out of the base value's range.</summary>
    ReadOnlyObservableValue<float> CurrentValue { get; }

    /// <summary>Keeps to the property's range.</summary>
    void SetBaseValue(float value);

    /// <summary>Answers whether the property has such a channel.</summary>
    bool AddModifier(IMixerModifier modifier, MixerModifierChannelId channelId);

    void RemoveModifier(IMixerModifier modifier);
}

public sealed class MixerProperty : IMixerProperty
{
    private readonly MixerModifierChannelAggregator aggregator;
    private readonly float baseMinValue;
    private readonly float baseMaxValue;
    private readonly ObservableValue<float> baseValue;

    /// <param name="channels">In the order in which they work.</param>
    public MixerProperty(
        IMixerPropertyId id,
        float initialValue,
        float baseMinValue,
        float baseMaxValue,
        IReadOnlyDictionary<IMixerModifierChannelId, IMixerModifierChannel> channels)
    {
        Id = id;
        this.baseMinValue = baseMinValue;
        this.baseMaxValue = baseMaxValue;
        baseValue = new ObservableValue<float>(initialValue);
        aggregator = new MixerModifierChannelAggregator(channels, baseValue);
    }

    public IMixerPropertyId Id { get; }

    public ReadOnlyObservableValue<float> BaseValue => baseValue;

    public ReadOnlyObservableValue<float> CurrentValue => aggregator.Value;

    public void SetBaseValue(float value) =>
        baseValue.Value = value < baseMinValue ? baseMinValue : value > baseMaxValue ? baseMaxValue : value;

    public bool AddModifier(IMixerModifier modifier, MixerModifierChannelId channelId) => aggregator.AddModifier(modifier, channelId);

    public void RemoveModifier(IMixerModifier modifier) => aggregator.RemoveModifier(modifier);
}
