namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// Where a song is for the ear, over all its rounds. The speaker takes it in gulps: in between it runs on evenly, and after a slow
/// frame it is there at once. Whatever moves to the music takes its place from here.
/// </summary>
public sealed class SongPosition(BeatManager beats)
{
    private const double FrameSeconds = 1.0 / 60;

    /// <summary>What the speaker takes at a time.</summary>
    private const double GulpSeconds = 512.0 / 48000;

    private long roundsBefore;
    private int lastFrame;

    /// <summary>Since the song began.</summary>
    public double Seconds { get; private set; }

    public double Beats => Seconds / BeatManager.GetIntervalLength(beats.bpm);

    public void Restart() => (roundsBefore, lastFrame, Seconds) = (0, 0, 0);

    /// <summary>Once in each frame.</summary>
    public void Update()
    {
        AudioClip clip = beats.audioSource!.clip!;
        int frame = beats.audioSource.Position;
        if (frame < lastFrame - clip.Frames / 2)
        {
            roundsBefore++;
        }

        lastFrame = frame;
        double heard = (double)(roundsBefore * clip.Frames + frame) / clip.Rate;
        Seconds = Math.Clamp(Seconds + FrameSeconds, Math.Max(Seconds, heard - GulpSeconds), Math.Max(Seconds, heard));
    }
}
