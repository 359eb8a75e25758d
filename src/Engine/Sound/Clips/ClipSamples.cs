using NAudio.Wave;

namespace Engine;

/// <summary>
/// The samples of one clip, read from its file piece by piece. What was not read yet is silent, so a voice may run
/// over it at any time, on any thread.
/// </summary>
internal sealed class ClipSamples
{
    private const int PieceFrames = 8192;

    private readonly Lock gate = new();
    private readonly string path = "";
    private ISampleProvider? reader;
    private float[]? piece;
    private int ready;
    private int isAskedFor;
    private volatile short[] data = [];

    public ClipSamples(string path, ClipFormat format)
    {
        this.path = path;
        Format = format;
    }

    public ClipSamples(ReadOnlySpan<float> samples, ClipFormat format)
    {
        Format = format;
        data = new short[format.Frames * format.Channels];
        Store(samples[..data.Length], 0);
        ready = format.Frames;
        isAskedFor = 1;
    }

    public ClipFormat Format { get; }

    /// <summary>Channel after channel for each frame. Empty as long as nobody has listened.</summary>
    public short[] Data => data;

    /// <summary>Reads the rest in the background, once.</summary>
    public void DecodeInBackground()
    {
        if (Interlocked.Exchange(ref isAskedFor, 1) == 0)
        {
            ThreadPool.UnsafeQueueUserWorkItem(static samples => samples.DecodeTo(samples.Format.Frames), this, preferLocal: false);
        }
    }

    /// <summary>Returns when all samples before this frame are there.</summary>
    public void DecodeTo(int frame)
    {
        frame = Math.Min(frame, Format.Frames);
        while (Volatile.Read(ref ready) < frame)
        {
            lock (gate)
            {
                if (ready < frame)
                {
                    DecodePiece();
                }
            }
        }
    }

    private void DecodePiece()
    {
        int read = 0;
        if (data.Length == 0)
        {
            data = new short[Format.Frames * Format.Channels];
        }

        try
        {
            reader ??= ClipFiles.Open(path);
            piece ??= new float[PieceFrames * Format.Channels];
            read = reader.Read(piece);
            Store(piece.AsSpan(0, Math.Min(read, data.Length - ready * Format.Channels)), ready * Format.Channels);
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            Log.Error($"The sound '{path}' breaks off: {exception.Message}");
        }

        int readTo = read > 0 ? ready + read / Format.Channels : Format.Frames;
        if (readTo >= Format.Frames)
        {
            reader = null;
            piece = null;
        }

        Volatile.Write(ref ready, readTo);
    }

    private void Store(ReadOnlySpan<float> samples, int at)
    {
        for (int i = 0; i < samples.Length; i++)
        {
            data[at + i] = (short)(Math.Clamp(samples[i], -1, 1) * short.MaxValue);
        }
    }
}
