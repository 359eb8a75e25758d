/*
 * Builds the mixer's properties from authored data, forwards their values to named sound
 * parameters, and makes one audio source audible by setting volumes. OnWake must come first: it
 * fills the list that TryGetMixerProperty searches and that OnStart uses to connect each mapping.
 * From then on changes travel by subscription, from a property's current value to the sound system
 * and from the active source to LetBeHeard.
 */
using System.Diagnostics.CodeAnalysis;
using R3;

namespace Bravonauts.Mixing;

/// <summary>Makes the properties, writes them to the sound system, and lets one of several tracks be heard.</summary>
public sealed class MixerController : Component, IMixerController
{
    public List<MixerPropertyData> propertyData = [];

    /// <summary>The first one is heard at the start.</summary>
    public List<AudioSource> audioSources = [];
    public List<MixerPropertyMapping> propertyMappings = [];

    private readonly List<IMixerProperty> properties = [];
    private readonly ObservableValue<bool> isPlaying = new();
    private readonly ObservableValue<AudioSource?> activeAudioSource = new();

    public ReadOnlyObservableValue<AudioSource?> ActiveAudioSource => activeAudioSource;

    public ReadOnlyObservableValue<bool> IsPlaying => isPlaying;

    public void Play() => isPlaying.Value = true;

    public void Stop() => isPlaying.Value = false;

    /// <summary>
    /// Compares ids by reference and takes the first match, so of two entries with the same id only
    /// the earlier can be reached.
    /// </summary>
    public bool TryGetMixerProperty(IMixerPropertyId propertyId, [NotNullWhen(true)] out IMixerProperty? property)
    {
        property = properties.Find(candidate => candidate.Id == propertyId);
        return property != null;
    }

    public void SetActiveAudioSource(AudioSource source)
    {
        if (!audioSources.Contains(source))
        {
            // LetBeHeard only sets sources in this list, so a new one has to join before it is
            // announced, or its volume would stay untouched while the others go silent.
            audioSources.Add(source);
        }

        activeAudioSource.Value = source;
    }

    protected override void OnWake()
    {
        activeAudioSource.Value = audioSources.FirstOrDefault();
        foreach (MixerPropertyData data in propertyData)
        {
            // The initial value goes in as it is; the range binds only later calls of
            // SetBaseValue. With a range of 0.5 to 2, setting 3 gives 2.
            properties.Add(new MixerProperty(data.id!, data.initialValue, data.minBaseValue, data.maxBaseValue, MakeChannels(data)));
        }
    }

    protected override void OnStart()
    {
        SoundSystem sounds = Stage.Get<SoundSystem>();
        foreach (MixerPropertyMapping mapping in propertyMappings)
        {
            if (TryGetMixerProperty(mapping.propertyId!, out IMixerProperty? property))
            {
                // Sends the value after all modifiers, which may lie outside the base range. A
                // mapping whose property isn't found is skipped silently.
                property.CurrentValue.Subscribe(value => sounds.SetParameter(mapping.exposedParameterName, value)).AddTo(this);
            }
        }

        activeAudioSource.Subscribe(LetBeHeard).AddTo(this);
    }

    private static Dictionary<IMixerModifierChannelId, IMixerModifierChannel> MakeChannels(MixerPropertyData data)
    {
        Dictionary<IMixerModifierChannelId, IMixerModifierChannel> channels = [];
        foreach (ModifierChannelMapping mapping in data.channelMappings)
        {
            // The aggregator chains the channels in the order they are added here, so the list
            // order shapes the result: with input 1, adding 0.5 and then overriding with 2 gives
            // 2, the other way round 2.5.
            if (!channels.TryAdd(mapping.channelId!, mapping.channelGetter!.GetNewChannel()))
            {
                Log.Error($"The mixer property {data.id} has the channel {mapping.channelId} twice; the second one is left out.");
            }
        }

        return channels;
    }

    /// <summary>
    /// Changes volumes only and stops no source. With null, each source in the list goes to 0.
    /// </summary>
    private void LetBeHeard(AudioSource? active)
    {
        foreach (AudioSource source in audioSources)
        {
            source.Volume = source == active ? 1 : 0;
        }
    }
}

[Authored]
public sealed class MixerPropertyData
{
    [Required] public MixerPropertyId? id;
    public float initialValue;
    public float minBaseValue;
    public float maxBaseValue;

    /// <summary>In the order in which they work.</summary>
    public List<ModifierChannelMapping> channelMappings = [];
}

[Authored]
public sealed class ModifierChannelMapping
{
    [Required] public MixerModifierChannelId? channelId;
    [Required] public BaseScriptableModifierChannelGetter? channelGetter;
}

/// <summary>The name under which a sound bank lets a number of a bus be steered.</summary>
[Authored]
public sealed class MixerPropertyMapping
{
    [Required] public MixerPropertyId? propertyId;
    public string exposedParameterName = "";
}
