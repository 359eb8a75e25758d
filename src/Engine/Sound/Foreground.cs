namespace Engine;

/// <summary>
/// Lets music and whatever else lies behind give way while voices and effects are heard, and come forward again when it is quiet.
/// Whoever snores or hums on and on has nothing to say either.
/// </summary>
internal sealed class Foreground
{
    /// <summary>What is softer, such as steps, has nothing to say.</summary>
    private const float Softest = 0.3f;

    /// <summary>So long a pause between two words may last. Somebody who taps every other second must not make the music pump.</summary>
    private const int FramesOfPause = 150;

    private const float Down = 1 / 8f;
    private const float Up = 1 / 240f;

    private readonly List<(SoundChannel Bus, float Remains)> behind = [];
    private float front;
    private int quiet = FramesOfPause;

    public void PutBehind(SoundChannel bus, float remains)
    {
        behind.RemoveAll(known => known.Bus == bus);
        behind.Add((bus, remains));
    }

    /// <summary>Once in each frame.</summary>
    public void Update(List<PlayingSound> sounds)
    {
        quiet = IsAnyInFront(sounds) ? 0 : quiet + 1;
        front = quiet < FramesOfPause ? MathF.Min(1, front + Down) : MathF.Max(0, front - Up);
        foreach ((SoundChannel bus, float remains) in behind)
        {
            bus.Presence = float.Lerp(1, remains, front);
        }
    }

    private bool IsAnyInFront(List<PlayingSound> sounds)
    {
        foreach (PlayingSound sound in sounds)
        {
            if (sound.Loudness > Softest && !sound.IsLoop && !IsBehind(sound.Channel))
            {
                return true;
            }
        }

        return false;
    }

    private bool IsBehind(SoundChannel channel)
    {
        foreach ((SoundChannel bus, _) in behind)
        {
            if (channel.LeadsTo(bus))
            {
                return true;
            }
        }

        return false;
    }
}
