namespace Engine;

/// <summary>
/// What sounds pass through on their way out: a variation, its group, a bus, the master. Its settings hold for whatever
/// runs through it now and later.
/// </summary>
public class SoundChannel
{
    private readonly SoundChannel? output;
    private readonly float balance;
    private Fade volume = Fade.Steady(1);

    /// <param name="balance">How loud it is beside others. Volumes that are set later are relative to it.</param>
    internal SoundChannel(SoundSystem system, string name, SoundChannel? output, float balance = 1)
    {
        Sounds = system;
        this.output = output;
        this.balance = balance;
        Name = name;
    }

    public string Name { get; }

    /// <summary>From 0 to 1; what lies beyond is cut off.</summary>
    public float Volume
    {
        get => volume.At(Sounds.Now);
        set => volume = Fade.Steady(Math.Clamp(value, 0, 1));
    }

    /// <summary>1 is as recorded, 0 stands still in silence, below 0 runs backwards.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>Takes tones below this many hertz away; 0 keeps all.</summary>
    public float HighPass { get; set; }

    /// <summary>Takes tones above this many hertz away; 0 keeps all.</summary>
    public float LowPass { get; set; }

    /// <summary>What is muted runs on unheard.</summary>
    public bool IsMuted { get; set; }

    public bool IsPlaying
    {
        get
        {
            foreach (PlayingSound sound in Sounds.Running)
            {
                if (sound.IsPlaying && sound.Channel.LeadsTo(this))
                {
                    return true;
                }
            }

            return false;
        }
    }

    private protected SoundSystem Sounds { get; }

    /// <summary>How far it comes forward at the moment, beside its volume: less while others have the word.</summary>
    internal float Presence { get; set; } = 1;

    /// <summary>For a bus: what remains of sounds that go on and on. What leads into a bus asks there.</summary>
    internal float? Remains { get; set; }

    internal float RemainsOfSteady => Remains ?? output?.RemainsOfSteady ?? 1;

    internal ChannelLevels Levels
    {
        get
        {
            var own = new ChannelLevels(IsMuted ? 0 : Volume * balance * Presence, Pitch, HighPass, LowPass);
            return output == null ? own : own.Through(output.Levels);
        }
    }

    /// <summary>Moves the volume over this time, heard or not. A new fade takes over from where the old one stands.</summary>
    public void FadeTo(float target, float seconds) =>
        volume = new Fade(Volume, Math.Clamp(target, 0, 1), Sounds.Now, seconds);

    /// <summary>Ends all that sounds through this channel.</summary>
    public void Stop(float fadeSeconds = 0)
    {
        foreach (PlayingSound sound in Sounds.Running)
        {
            if (sound.Channel.LeadsTo(this))
            {
                sound.Stop(fadeSeconds);
            }
        }
    }

    /// <summary>Ends only what was started at this object.</summary>
    public void Stop(Transform? origin, float fadeSeconds = 0)
    {
        foreach (PlayingSound sound in Sounds.Running)
        {
            if (sound.Origin == origin && sound.Channel.LeadsTo(this))
            {
                sound.Stop(fadeSeconds);
            }
        }
    }

    public void ReadSpectrum(Span<float> values, SpectrumWindow window) => Sounds.ReadSpectrum(values, window, this);

    /// <summary>Whether what runs through this one is heard through the other.</summary>
    public bool LeadsTo(SoundChannel channel) => this == channel || (output?.LeadsTo(channel) ?? false);

    /// <summary>Back to how it was authored, for the next scene.</summary>
    internal virtual void Reset()
    {
        Volume = 1;
        Pitch = 1;
        HighPass = 0;
        LowPass = 0;
        IsMuted = false;
    }
}

/// <summary>What a chain of channels does to a sound.</summary>
internal readonly record struct ChannelLevels(float Gain, float Pitch, float HighPass, float LowPass)
{
    public ChannelLevels Through(in ChannelLevels next) =>
        new(Gain * next.Gain, Pitch * next.Pitch, Math.Max(HighPass, next.HighPass), Narrower(LowPass, next.LowPass));

    private static float Narrower(float lowPass, float other) => lowPass == 0 ? other : other == 0 ? lowPass : Math.Min(lowPass, other);
}
