using System.Numerics;
using R3;

namespace Bravonauts.Sounds;

/// <summary>
/// For actors and their activities, which name their sounds in authored fields and may need an answer: whether there is such a sound, when it
/// ends. A group that does not exist is no error: the answer is false. Toys, and whatever else just makes a sound, say
/// <c>Transform.PlaySound("sfx_pop")</c>. Both lead to the same <see cref="SoundSystem"/>.
/// </summary>
public interface IAudioService
{
    void TriggerCustomEvent(string customEvent, Transform? origin);

    bool PlaySoundGroup(string soundGroup, Transform? origin, bool follow);

    bool PlaySoundGroup(string soundGroup, Vector3 origin);

    /// <summary>Stops the group wherever it plays; those who observe a play of it hear false.</summary>
    bool StopSoundGroup(string soundGroup);

    bool StopSoundGroup(string soundGroup, Transform origin);

    /// <summary>Plays on subscription and answers once: true when the sound has ended by itself, false when its group was stopped.</summary>
    Observable<bool> ObservePlaySoundGroup(string soundGroup, Transform? origin, bool follow);

    IPlaySoundResult AdjustableLoopingSoundGroupStream(string soundGroup, Transform? origin, bool follow);

    /// <summary>One source for each variation, playing or not; none for an unknown group.</summary>
    IReadOnlyList<IAudioSource>? GetSoundGroupAudioSources(string soundGroup);

    bool FadeSoundGroupToVolume(string soundGroup, float targetVolume, float fadeTime);

    bool FadePlaylistToVolume(string playlist, float targetVolume, float fadeTime);

    void PlaySoundData(SoundData soundData);
}

/// <summary>A sound to come.</summary>
/// <param name="FiringPoint">Where it is heard. That of a template becomes that of its copy.</param>
/// <param name="Delay">In milliseconds.</param>
public sealed record SoundData(string SoundGroup, Transform? FiringPoint = null, bool Follow = false, int Delay = 0) : ICopyable<SoundData>
{
    public SoundData CopyFor(CopyMap map) => FiringPoint == null ? this : this with { FiringPoint = map.Of(FiringPoint) };
}

/// <summary>One playing sound.</summary>
public interface IPlaySoundResult
{
    void UpdateVolumeAndPitch(float volume, float pitch);
}
