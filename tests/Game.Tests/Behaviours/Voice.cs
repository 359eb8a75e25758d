/*
 * Stands in for an actor's sound component and keeps a list, in order of the calls, so that a test
 * can compare what was played and stopped as plain text. Nothing sounds, and no call is refused or
 * merged: playing twice gives two entries.
 */
using Bravonauts.Casting;
using Bravonauts.Sounds;

namespace Bravonauts.Tests.Behaviours;

/// <summary>Writes down what an actor plays, and what it stops with a minus.</summary>
public sealed class Voice : Component, ISoundComponent, IPlaySoundResult
{
    public List<string> Played { get; } = [];

    public (float Volume, float Pitch) Loop { get; private set; }

    /// <summary>
    /// Leaves a bare minus, as no sound is named.
    /// </summary>
    public void Stop() => Played.Add("-");

    public void Stop(SoundId soundId, Transform? origin) => Played.Add("-" + soundId);

    public void Stop(SoundId soundId) => Played.Add("-" + soundId);

    public void PlaySound(SoundId soundId, Transform? origin) => Played.Add(soundId.Name);

    public void PlaySound(SoundMapSo soundMap, Transform? origin) => Played.Add(soundMap.Name);

    public void PlaySoundOnSelf(SoundMapSo soundMap) => Played.Add(soundMap.Name);

    public void PlaySoundOnSelf(SoundId soundId) => Played.Add(soundId.Name);

    public bool PlaySoundGroup(string group, Transform? origin, bool follow)
    {
        Played.Add(group);
        return true;
    }

    public bool StopSoundGroup(string group)
    {
        Played.Add("-" + group);
        return true;
    }

    /// <summary>
    /// Returns itself as the handle, so a later UpdateVolumeAndPitch ends up in Loop, where only
    /// the latest pair is kept.
    /// </summary>
    public IPlaySoundResult AdjustableLoopingSoundGroup(string group)
    {
        Played.Add(group);
        return this;
    }

    public void UpdateVolumeAndPitch(float volume, float pitch) => Loop = (volume, pitch);
}
