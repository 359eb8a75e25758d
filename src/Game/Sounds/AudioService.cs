using System.Numerics;
using R3;

namespace Bravonauts.Sounds;

public sealed class AudioService : Component, IAudioService, IInstaller
{
    private readonly Subject<string> stoppedGroups = new();

    private SoundSystem Sounds => Stage.Get<SoundSystem>();

    public void Install(Container container) => container.Bind<IAudioService>(this);

    public void TriggerCustomEvent(string customEvent, Transform? origin) => Sounds.Fire(customEvent, origin);

    public bool PlaySoundGroup(string soundGroup, Transform? origin, bool follow)
    {
        SoundGroup? group = Sounds.FindGroup(soundGroup);
        group?.Play(origin, follow)?.Forget();
        return group != null;
    }

    public bool PlaySoundGroup(string soundGroup, Vector3 origin)
    {
        SoundGroup? group = Sounds.FindGroup(soundGroup);
        group?.Play(origin)?.Forget();
        return group != null;
    }

    public bool StopSoundGroup(string soundGroup)
    {
        if (Sounds.FindGroup(soundGroup) is not { } group)
        {
            return false;
        }

        group.Stop();
        stoppedGroups.OnNext(soundGroup);
        return true;
    }

    public bool StopSoundGroup(string soundGroup, Transform origin)
    {
        SoundGroup? group = Sounds.FindGroup(soundGroup);
        group?.Stop(origin);
        return group != null;
    }

    public Observable<bool> ObservePlaySoundGroup(string soundGroup, Transform? origin, bool follow) => Cold.Defer(() =>
    {
        if (Sounds.FindGroup(soundGroup) is not { } group)
        {
            return Observable.Return(false);
        }

        // Listens for the stop first: whoever stops the group from inside the play still ends this as stopped.
        Observable<bool> stopped = stoppedGroups.Where(name => name == soundGroup).Select(_ => false);
        Observable<bool> ended = Cold.Defer(() => group.Play(origin, follow)?.Ended ?? Observable.Return(Unit.Default)).Select(_ => true);
        return stopped.Merge(ended).Take(1);
    });

    public IPlaySoundResult AdjustableLoopingSoundGroupStream(string soundGroup, Transform? origin, bool follow)
    {
        SoundGroup? group = Sounds.FindGroup(soundGroup);
        return new PlaySoundResultWrapper(group, group?.Play(origin, follow));
    }

    public IReadOnlyList<IAudioSource>? GetSoundGroupAudioSources(string soundGroup)
    {
        if (Sounds.FindGroup(soundGroup) is { } group)
        {
            return group.Variations;
        }

        Log.Info($"There is no sound group '{soundGroup}'.");
        return null;
    }

    public bool FadeSoundGroupToVolume(string soundGroup, float targetVolume, float fadeTime)
    {
        SoundGroup? group = Sounds.FindGroup(soundGroup);
        group?.FadeTo(targetVolume, fadeTime);
        return group != null;
    }

    public bool FadePlaylistToVolume(string playlist, float targetVolume, float fadeTime)
    {
        if (Sounds.FindPlaylist(playlist) is { } found)
        {
            found.FadeTo(targetVolume, fadeTime);
            return true;
        }

        Log.Info($"There is no playlist '{playlist}'.");
        return false;
    }

    /// <summary>It is also heard when its object has gone by then: what bursts makes its noise.</summary>
    public void PlaySoundData(SoundData soundData) => After.Seconds(soundData.Delay / 1000f)
        .Subscribe(_ => PlaySoundGroup(soundData.SoundGroup, soundData.FiringPoint, soundData.Follow))
        .AddTo(this);
}

/// <summary>Changes the playing voice's volume, and the pitch of its whole group. Does nothing once the sound is over.</summary>
public sealed class PlaySoundResultWrapper(SoundGroup? group, PlayingSound? sound) : IPlaySoundResult
{
    public void UpdateVolumeAndPitch(float volume, float pitch)
    {
        if (sound is not { IsPlaying: true })
        {
            return;
        }

        sound.Volume = volume;

        // Called in every frame, where an enumerator of the list would leave something behind.
        for (int i = 0; i < group!.Variations.Count; i++)
        {
            group.Variations[i].Pitch = pitch;
        }
    }
}
