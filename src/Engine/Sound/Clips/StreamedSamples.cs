using NAudio.Wave;

namespace Engine;

/// <summary>
/// The stretch of a long sound around the place where one voice plays. All of it would fill tens of megabytes. Frames are counted on
/// from round to round, so that the seam is like any other place.
/// </summary>
internal sealed class StreamedSamples : ClipSamples
{
    private const int RoomFrames = 1 << 17;
    private const int PieceFrames = 8192;

    /// <summary>The rest of the room keeps what was just heard, for whoever looks at the sound's tones.</summary>
    private const int Ahead = RoomFrames * 3 / 4;

    private readonly Lock gate = new();
    private readonly string path;
    private short[] data = [];
    private float[] piece = [];
    private ISampleProvider? reader;
    private long ready;
    private long wanted;
    private int isReading;
    private bool isBroken;

    public StreamedSamples(string path, ClipFormat format) : base(format)
    {
        this.path = path;
        Mask = RoomFrames - 1;
    }

    public override short[] Data => data;

    public override bool Has(long frame, int count) => IsReadTo(frame + count);

    public override bool IsReadTo(long frame) => Volatile.Read(ref ready) >= frame;

    public override void DecodeTo(long frame)
    {
        while (!IsReadTo(frame))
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

    public override void ReadAhead(long frame)
    {
        Volatile.Write(ref wanted, frame + Ahead);
        if (ready < wanted - PieceFrames && Interlocked.Exchange(ref isReading, 1) == 0)
        {
            ThreadPool.UnsafeQueueUserWorkItem(
                static samples =>
                {
                    samples.DecodeTo(Volatile.Read(ref samples.wanted));
                    Volatile.Write(ref samples.isReading, 0);
                },
                this,
                preferLocal: false);
        }
    }

    private void DecodePiece()
    {
        int channels = Format.Channels;
        if (data.Length == 0)
        {
            // Half a megabyte: the thread that plays the game should not have to wait for it.
            data = new short[RoomFrames * channels];
            piece = new float[PieceFrames * channels];
        }

        int left = Format.Frames - (int)(ready % Format.Frames);
        int frames = Math.Min(Math.Min(left, PieceFrames), RoomFrames - (int)(ready & Mask));
        Span<float> part = piece.AsSpan(0, frames * channels);
        int read = 0;
        try
        {
            if (!isBroken)
            {
                reader ??= ClipFiles.Open(path);
                read = reader.Read(part);
            }
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            isBroken = true;
            Log.Error($"The sound '{path}' breaks off: {exception.Message}");
        }

        // A file that ends early is silent up to where the next round begins.
        part[Math.Max(0, read)..].Clear();
        int got = read > 0 ? read / channels : frames;
        Store(part[..(got * channels)], data.AsSpan((int)(ready & Mask) * channels));
        if (got == left)
        {
            reader = null;
        }

        Volatile.Write(ref ready, ready + got);
    }
}
