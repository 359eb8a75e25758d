namespace Engine;

/// <summary>
/// A recording: an Ogg Vorbis or WAV file, or samples made in code. Its length is known at once, the samples are read
/// when they are first heard. A missing or broken file is logged once by name and stays silent.
/// </summary>
public sealed class AudioClip : DataAsset
{
    /// <summary>Sounds that take more bytes are read while they play, each voice for itself.</summary>
    private const int LargestWhole = 1_000_000;

    private readonly string path = "";
    private readonly Lock gate = new();
    private ClipFormat? format;
    private WholeSamples? samples;

    private AudioClip() { }

    public AudioClip(string path)
    {
        this.path = path;
        Name = Path.GetFileNameWithoutExtension(path);
    }

    /// <summary>Samples in a second, of each channel.</summary>
    public int Rate => Format.Rate;

    public int Channels => Format.Channels;

    /// <summary>The length in samples of one channel.</summary>
    public int Frames => Format.Frames;

    public float Seconds => (float)Frames / Rate;

    /// <summary>What its samples take at the moment.</summary>
    internal int BytesInMemory => (samples?.Data.Length ?? 0) * sizeof(short);

    internal WholeSamples Samples
    {
        get
        {
            lock (gate)
            {
                return samples ??= new WholeSamples(path, Format);
            }
        }
    }

    private ClipFormat Format
    {
        get
        {
            lock (gate)
            {
                return format ??= ClipFiles.ReadFormat(path);
            }
        }
    }

    /// <summary>A clip from samples between −1 and 1; with two channels left and right take turns.</summary>
    public static AudioClip FromSamples(string name, ReadOnlySpan<float> samples, int rate, int channels = 1)
    {
        var format = new ClipFormat(rate, channels, samples.Length / channels);
        return new AudioClip { Name = name, format = format, samples = new WholeSamples(samples, format) };
    }

    /// <summary>Reads all samples inside this call. Only tools need it: playing a clip reads it in the background.</summary>
    public void Load() => Samples.DecodeTo(Frames);

    /// <summary>For a voice that only ever goes forward, from the start.</summary>
    internal ClipSamples SamplesForOneVoice() =>
        path.Length > 0 && Frames * Channels > LargestWhole / sizeof(short) ? new StreamedSamples(path, Format) : Samples;

    /// <summary>Gives the memory back; the samples are read again when they are next heard.</summary>
    internal void Release()
    {
        lock (gate)
        {
            if (path.Length > 0)
            {
                samples = null;
            }
        }
    }
}
