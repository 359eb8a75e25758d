namespace Engine;

/// <summary>
/// Music under one name. Its tracks run in step and one of them is heard, so a change of track never loses the beat.
/// It ends with the scene in which it was started.
/// </summary>
public sealed class Playlist : SoundChannel
{
    private readonly PlaylistData data;
    private readonly List<SoundVariation> tracks = [];

    /// <summary>Beside the tune.</summary>
    private const float LoudnessOfBeat = 0.5f;

    private SoundVariation? beat;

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
    /// <param name="delay">Seconds of game time.</param>
    public void Start(float delay = 0)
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
            Sounds.Start(new SoundStart(track.Clip, track) { Loops = true, OnlyRunsOn = true, Delay = delay });
        }

        StartBeat(delay);
        Sounds.PlayIn(data.key, data.answers);
    }

    /// <summary>Lets the beat be heard, or no longer.</summary>
    internal void JoinIn(bool joins, float seconds) => beat?.FadeTo(joins ? LoudnessOfBeat : 0, seconds);

    /// <summary>Like all tracks it runs from the first sample on, so that it is in step whenever it joins in.</summary>
    private void StartBeat(float delay)
    {
        if (tracks.Count > 0 && Sounds.FindGroup(data.beat)?.Variations is [{ Clip: { } clip }, ..])
        {
            beat ??= new SoundVariation(Sounds, clip, this) { Volume = Sounds.HasBeatJoined ? LoudnessOfBeat : 0 };
            Sounds.Start(new SoundStart(clip,
                beat)
            { Loops = true, OnlyRunsOn = true, Pitch = data.rounds * clip.Seconds / tracks[0].Clip.Seconds, Delay = delay });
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

        JoinIn(false, 0);
    }
}
