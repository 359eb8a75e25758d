namespace Bravonauts.Sounds;

public interface ISoundMapPlayer
{
    void Play(SoundMapSo soundMap, Transform target);
}

/// <summary>Plays a map's group; without one, its custom event.</summary>
public sealed class SoundMapPlayer(IAudioService audioService, bool oldImplementation) : ISoundMapPlayer
{
    public void Play(SoundMapSo soundMap, Transform target)
    {
        if (oldImplementation || soundMap.SoundGroup.Length == 0 || !audioService.PlaySoundGroup(soundMap.SoundGroup, target, follow: true))
        {
            audioService.TriggerCustomEvent(soundMap.CustomEvent, target);
        }
    }
}

public sealed class SoundMapPlayerInstaller : Component, IInstaller
{
    public bool oldImplementation;

    public void Install(Container container) =>
        container.BindLazily<ISoundMapPlayer>(services => new SoundMapPlayer(services.Require<IAudioService>(), oldImplementation));
}
