namespace Engine;

/// <summary>
/// Plays clips from its object: one by itself, and others once on top of it. Switching the object off ends them all.
/// </summary>
public sealed class AudioSource : Component, IAudioSource
{
    public AudioClip? clip;
    public bool loop;
    public bool playOnWake;
    public string bus = "";

    /// <summary>The sound group that the clip belongs to. If there is one, its loudness and its bus count.</summary>
    public string group = "";

    /// <summary>Heard a little from the side on which the object stands.</summary>
    public bool placed;

    [Authored]
    private float volume = 1;

    [Authored]
    private float pitch = 1;

    [Authored]
    private float highPass;

    [Authored]
    private float lowPass;

    [Authored]
    private bool isMuted;

    private SoundChannel? channel;
    private PlayingSound? current;

    public bool IsPlaying => current is { IsPlaying: true };

    public float Volume
    {
        get => volume;
        set
        {
            volume = Math.Clamp(value, 0, 1);
            Refresh();
        }
    }

    public float Pitch
    {
        get => pitch;
        set
        {
            pitch = value;
            Refresh();
        }
    }

    /// <summary>Takes tones below this many hertz away; 0 keeps all.</summary>
    public float HighPass
    {
        get => highPass;
        set
        {
            highPass = value;
            Refresh();
        }
    }

    /// <summary>Takes tones above this many hertz away; 0 keeps all.</summary>
    public float LowPass
    {
        get => lowPass;
        set
        {
            lowPass = value;
            Refresh();
        }
    }

    /// <summary>What is muted runs on unheard.</summary>
    public bool IsMuted
    {
        get => isMuted;
        set
        {
            isMuted = value;
            Refresh();
        }
    }

    /// <summary>Where the clip plays, as a whole number of its samples.</summary>
    public int Position => current?.Position ?? 0;

    /// <summary>Plays the clip, from its beginning unless told otherwise.</summary>
    public void Play(float fromSeconds = 0)
    {
        current?.Stop();
        current = clip == null ? null : Start(clip, 1, loop, fromSeconds);
    }

    /// <summary>Plays a clip on top of whatever runs.</summary>
    public void PlayOnce(AudioClip? once, float volume = 1)
    {
        if (once != null)
        {
            Start(once, volume, false, 0);
        }
    }

    public void Stop() => channel?.Stop();

    public void ReadSpectrum(Span<float> values, SpectrumWindow window)
    {
        values.Clear();
        channel?.ReadSpectrum(values, window);
    }

    protected internal override void OnEnable()
    {
        if (playOnWake)
        {
            Play();
        }
    }

    protected internal override void OnDisable() => Stop();

    private PlayingSound? Start(AudioClip sound, float loudness, bool loops, float from)
    {
        if (!Enabled || !SceneObject.ActiveInHierarchy || SceneObject.IsTemplate)
        {
            return null;
        }

        SoundSystem sounds = Stage.Get<SoundSystem>();
        channel ??= new SoundChannel(sounds, SceneObject.Name, sounds.FindGroup(group) ?? sounds.Bus(bus));
        Refresh();
        return sounds.Start(new SoundStart(sound, channel)
        {
            Place = new SoundPlace(Transform, Transform.Position, true, placed),
            Loops = loops,
            Volume = loudness,
            From = from,
        });
    }

    private void Refresh()
    {
        if (channel == null)
        {
            return;
        }

        channel.Volume = volume;
        channel.Pitch = pitch;
        channel.HighPass = highPass;
        channel.LowPass = lowPass;
        channel.IsMuted = isMuted;
    }
}
