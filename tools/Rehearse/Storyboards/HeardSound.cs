namespace Rehearsals;

/// <summary>Tells of a sound how loud and how high it is while it lasts, and how long that is if it breaks off before its own end.</summary>
/// <param name="since">The second at which it began.</param>
internal sealed class HeardSound(PlayingSound sound, StoryNote note, float since)
{
    /// <summary>Seconds. So much of an end nobody misses.</summary>
    private const float LeastRest = 0.5f;

    private float loudest;
    private float sumOfLoudness;
    private float sumOfPitch;
    private float highest = float.NegativeInfinity;
    private float lowest = float.PositiveInfinity;
    private int looks;

    /// <summary>Seconds that were still to come at the last look.</summary>
    private float rest;

    private float Loudness => sound.Channel.IsMuted ? 0 : sound.Volume * sound.Channel.Volume;

    public bool HasEnded(float second)
    {
        if (sound.IsPlaying)
        {
            rest = sound.Clip.Seconds - (float)sound.Position / sound.Clip.Rate;
            Listen();
            return false;
        }

        Tell();
        note.TellEnd(sound.IsLoop || rest > LeastRest ? second - since : null);
        return true;
    }

    public void Tell()
    {
        if (looks == 0)
        {
            Listen();
        }

        note.Tell(StoryTrait.Loud, loudest);
        note.Tell("softer", loudest - sumOfLoudness / looks);
        note.Tell("pitch", sumOfPitch / looks);
        note.Tell("bend", highest - lowest);
    }

    private void Listen()
    {
        float pitch = sound.Pitch * sound.Channel.Pitch;
        looks++;
        loudest = MathF.Max(loudest, Loudness);
        sumOfLoudness += Loudness;
        sumOfPitch += pitch;
        highest = MathF.Max(highest, pitch);
        lowest = MathF.Min(lowest, pitch);
    }
}
