using Bravonauts.Sounds;

namespace Bravonauts.TapToys;

/// <summary>Sounds for the scene to call.</summary>
public sealed class PlayAudio : Component
{
    /// <summary>Sound groups, in spite of the name.</summary>
    public string[] customEventNames = [];

    /// <summary>Where they sound, if it is not this object.</summary>
    public Transform? origin;

    [Inject]
    private readonly IAudioService audioService = null!;

    public void PlayAll() => Array.ForEach(customEventNames, Play);

    public void Play(int customEventIndex)
    {
        if (customEventIndex >= 0 && customEventIndex < customEventNames.Length)
        {
            Play(customEventNames[customEventIndex]);
        }
    }

    public void Play(string eventName) => audioService.PlaySoundGroup(eventName, origin ?? Transform, follow: true);

    public void PlayCustomEvent(string eventName) => audioService.TriggerCustomEvent(eventName, Transform);

    public void Stop(string eventName) => audioService.StopSoundGroup(eventName);
}
