namespace Engine;

/// <summary>The samples of a clip as a voice runs over them, at any time, on any thread. What was not read yet is silent.</summary>
internal abstract class ClipSamples(ClipFormat format)
{
    public ClipFormat Format => format;

    /// <summary>Channel after channel for each frame. Empty as long as nobody has listened.</summary>
    public abstract short[] Data { get; }

    /// <summary>The bits of a frame's number that tell its place in <see cref="Data"/>.</summary>
    public int Mask { get; protected init; } = -1;

    /// <summary>Whether the numbers of frames go on when a loop starts anew.</summary>
    public bool CountsOn => Mask != -1;

    /// <summary>Whether all samples before this frame are there.</summary>
    public abstract bool IsReadTo(long frame);

    /// <summary>Returns when they are.</summary>
    public abstract void DecodeTo(long frame);

    /// <summary>To be called in every frame of the game, with where the voice is: reads on in the background.</summary>
    public abstract void ReadAhead(long frame);

    /// <summary>Whether so many frames from here on can be heard.</summary>
    public virtual bool Has(long frame, int count) => Data.Length > 0;

    protected static void Store(ReadOnlySpan<float> samples, Span<short> to)
    {
        for (int i = 0; i < samples.Length; i++)
        {
            to[i] = (short)(Math.Clamp(samples[i], -1, 1) * short.MaxValue);
        }
    }
}
