using System.Diagnostics.CodeAnalysis;

namespace Bravonauts.Mixing;

/// <summary>The middle of a toy that plays with music: its numbers, and which of its tracks is heard.</summary>
public interface IMixerController
{
    /// <summary>The track that is heard; none as long as there is none.</summary>
    ReadOnlyObservableValue<AudioSource?> ActiveAudioSource { get; }

    /// <summary>Whether the record turns. The tracks run on by themselves either way.</summary>
    ReadOnlyObservableValue<bool> IsPlaying { get; }

    void Play();

    void Stop();

    bool TryGetMixerProperty(IMixerPropertyId propertyId, [NotNullWhen(true)] out IMixerProperty? property);

    /// <summary>Lets this track be heard in place of all others.</summary>
    void SetActiveAudioSource(AudioSource source);
}

public static class MixerControllers
{
    /// <summary>The property of the controller that this object carries; if it has none, that is logged.</summary>
    public static IMixerProperty? FindMixerProperty(this SceneObject mixerControllerObject, MixerPropertyId propertyId)
    {
        if (mixerControllerObject.Get<IMixerController>()!.TryGetMixerProperty(propertyId, out IMixerProperty? property))
        {
            return property;
        }

        Log.Error($"Mixer property with id {propertyId} not found");
        return null;
    }
}
