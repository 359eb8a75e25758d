namespace Engine;

/// <summary>
/// Music under one name. Its tracks run in step and one of them is heard, so a change of track never loses the beat.
/// It ends with the scene in which it was started.
/// </summary>
public sealed class Playlist : SoundChannel
{
    private readonly PlaylistData data;
    private readonly List<SoundVariation> tracks = [];

    internal Playlist(SoundSystem system, string name, PlaylistData data, SoundBank bank)
        : base(system, name, system.Bus(data.bus), data.volume)
    {
        this.data = data;
        foreach (string clip in data.tracks)
        {
            tracks.Add(new SoundVariation(system, bank.Clip(clip), this) { Volume = tracks.Count == 0 ? 1 : 0 });
        }
    }

    /// <summary>Plays from the beginning. Music that plays already goes on.</summary>
    public void Start()
    {
        foreach (PlayingSound sound in Sounds.Running)
        {
            if (sound.IsPlaying && !sound.IsFadingOut && sound.Channel.LeadsTo(this))
            {
                return;
            }
        }

        foreach (SoundVariation track in tracks)
        {
            Sounds.Start(new SoundStart(track.Clip, track) { Loops = true, OnlyRunsOn = true });
        }
    }

    /// <summary>Makes this the track that is heard, now and after later starts. An unknown name changes nothing.</summary>
    public void Choose(string track)
    {
        if (!tracks.Exists(candidate => candidate.Name == track))
        {
            return;
        }

        foreach (SoundVariation candidate in tracks)
        {
            candidate.FadeTo(candidate.Name == track ? 1 : 0, data.crossfade);
        }
    }

    internal override void Reset()
    {
        base.Reset();
        for (int i = 0; i < tracks.Count; i++)
        {
            tracks[i].Volume = i == 0 ? 1 : 0;
        }
    }
}
