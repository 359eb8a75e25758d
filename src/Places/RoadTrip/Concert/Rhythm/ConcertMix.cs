using Bravonauts.Sounds;

namespace Bravonauts.Places.RoadTrip;

/// <summary>One song in two dresses, which run in step. The better the child plays, the more of the wilder one is heard.</summary>
[Authored]
public sealed class ConcertMix
{
    public string rockstarPlaylist = "";
    public string standardPlaylist = "";

    /// <summary>For each note that was hit.</summary>
    public float volumeAdjust = 0.25f;
    public float fadeTime = 1;

    /// <summary>From 0 to 1.</summary>
    public float RockstarVolume { get; private set; }

    public bool IsRockstar => RockstarVolume >= 1;

    public void Raise(IAudioService audio)
    {
        if (!IsRockstar)
        {
            RockstarVolume = MathF.Min(1, RockstarVolume + volumeAdjust);
            Fade(audio, fadeTime);
        }
    }

    public void Reset(IAudioService audio)
    {
        RockstarVolume = 0;
        Fade(audio, fadeTime);
    }

    /// <summary>Both run on unheard.</summary>
    public void Hush(IAudioService audio)
    {
        audio.FadePlaylistToVolume(rockstarPlaylist, 0, 0);
        audio.FadePlaylistToVolume(standardPlaylist, 0, 0);
    }

    public void Fade(IAudioService audio, float seconds)
    {
        audio.FadePlaylistToVolume(rockstarPlaylist, RockstarVolume, seconds);
        audio.FadePlaylistToVolume(standardPlaylist, 1 - RockstarVolume, seconds);
    }
}
