using R3;

namespace Bravonauts.Mixing;

/// <summary>Changes a mixer property for a while: a record that a finger holds.</summary>
public interface IMixerModifier
{
    Observable<float> Value { get; }
}

/// <summary>Follows a value that its owner goes on changing.</summary>
public sealed class UpdatableMixerModifier(Observable<float> value) : IMixerModifier
{
    public Observable<float> Value => value;
}

public interface IMixerModifierChannelId;

/// <summary>Names a channel. Only the very same asset means the same channel.</summary>
public sealed class MixerModifierChannelId : DataAsset, IMixerModifierChannelId;

/// <summary>A step between a property's base value and what is heard: all modifiers of one kind work here.</summary>
public interface IMixerModifierChannel
{
    ReadOnlyObservableValue<float> GetModifiedValue(Observable<float> input);

    void AddModifier(IMixerModifier modifier);

    void RemoveModifier(IMixerModifier modifier);
}

public abstract class BaseMixerModifierChannel : IMixerModifierChannel
{
    private readonly ObservableList<IMixerModifier> modifiers = new();

    public ReadOnlyObservableValue<float> GetModifiedValue(Observable<float> input)
    {
        var modified = ObservableValue<float>.Unset();
        input.CombineLatest(modifiers.ObservedCount, (value, _) => GetChannelOutput(value, modifiers)).Switch().Subscribe(modified.Set);
        return modified;
    }

    public void AddModifier(IMixerModifier modifier) => modifiers.Add(modifier);

    public void RemoveModifier(IMixerModifier modifier) => modifiers.Remove(modifier);

    /// <summary>Asked anew for each input, and when a modifier comes or goes; the answer follows the modifiers' own changes.</summary>
    protected abstract Observable<float> GetChannelOutput(float inputValue, IReadOnlyList<IMixerModifier> modifiers);
}

/// <summary>All modifiers are added to the input.</summary>
public sealed class AdditiveModifierChannel : BaseMixerModifierChannel
{
    protected override Observable<float> GetChannelOutput(float inputValue, IReadOnlyList<IMixerModifier> modifiers) => modifiers.Count == 0
        ? Observable.Return(inputValue)
        : Observable.CombineLatest(modifiers.Select(static modifier => modifier.Value)).Select(values => inputValue + values.Sum());
}

/// <summary>The modifier that came last stands in place of the input.</summary>
public sealed class OverrideMixerModifierChannel : BaseMixerModifierChannel
{
    protected override Observable<float> GetChannelOutput(float inputValue, IReadOnlyList<IMixerModifier> modifiers) =>
        modifiers.Count == 0 ? Observable.Return(inputValue) : modifiers[^1].Value;
}

/// <summary>Says which kind of channel a property gets. Each property gets its own.</summary>
public abstract class BaseScriptableModifierChannelGetter : DataAsset
{
    public abstract IMixerModifierChannel GetNewChannel();
}

public sealed class AdditiveModifierChannelGetter : BaseScriptableModifierChannelGetter
{
    public override IMixerModifierChannel GetNewChannel() => new AdditiveModifierChannel();
}

public sealed class OverrideModifierChannelGetter : BaseScriptableModifierChannelGetter
{
    public override IMixerModifierChannel GetNewChannel() => new OverrideMixerModifierChannel();
}
