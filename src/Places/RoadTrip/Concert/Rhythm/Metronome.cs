namespace Bravonauts.Places.RoadTrip;

/// <summary>Ticks on its own, on the thread that mixes the sound, and tells the game of each beat.</summary>
public sealed class Metronome : Component
{
    private const float Whirr = 0.3f;
    private const float Decay = 0.993f;

    public double bpm = 140;
    public float gain = 0.5f;

    /// <summary>Beats in a bar, and the note that one of them is.</summary>
    public int signatureHi = 4;
    public int signatureLo = 4;
    public bool playMetronomeTick = true;

    private IDisposable? hearing;

    // For the thread that mixes.
    private double nextTick;
    private double played;
    private float amp;
    private float phase;
    private int accent;

    /// <summary>Counted there and read here.</summary>
    private long beats;

    private long toldBeats;

    /// <summary>A beat that is not the first of a bar.</summary>
    public event Action? OnBeat;

    /// <summary>The first beat of a bar.</summary>
    public event Action? OnDownBeat;

    protected override void OnStart() => accent = signatureHi;

    protected override void OnEnable() => hearing = Stage.Get<SoundSystem>().Mixer.Add(Tick);

    protected override void OnDisable() => hearing?.Dispose();

    protected override void OnUpdate()
    {
        for (long all = Volatile.Read(ref beats); toldBeats < all; toldBeats++)
        {
            (toldBeats % signatureHi == 0 ? OnDownBeat : OnBeat)?.Invoke();
        }
    }

    private void Tick(Span<float> samples, int channels)
    {
        // A tempo or bar of nothing would have beats without end.
        if (accent == 0 || bpm <= 0 || signatureLo <= 0)
        {
            return;
        }

        double samplesPerBeat = VoiceMixer.Rate * 60.0 / bpm * 4 / signatureLo;
        int frames = samples.Length / channels;
        for (int n = 0; n < frames; n++)
        {
            float tick = gain * amp * MathF.Sin(phase);
            for (int channel = 0; channel < channels; channel++)
            {
                samples[n * channels + channel] += tick;
            }

            while (played + n >= nextTick)
            {
                nextTick += samplesPerBeat;
                Strike();
            }

            if (playMetronomeTick)
            {
                phase += amp * Whirr;
                amp *= Decay;
            }
        }

        played += frames;
    }

    private void Strike()
    {
        accent++;
        bool isFirst = accent > signatureHi;
        if (playMetronomeTick)
        {
            amp = isFirst ? 2 : 1;
        }

        accent = isFirst ? 1 : accent;
        Volatile.Write(ref beats, beats + 1);
    }
}
