/*
 * Decodes a clip into one shared array, up to 8192 frames at a time, when DecodeTo is called
 * directly or by the background job. Decoding happens under the gate, while Data and IsReadTo take
 * no lock: ready tells how many frames from the start are finished. A clip made from samples is
 * complete once constructed and never opens a file.
 */
using System.Buffers;
using NAudio.Wave;

namespace Engine;

/// <summary>All samples of one clip, read from its file piece by piece, for all voices that play it.</summary>
internal sealed class WholeSamples : ClipSamples
{
    private const int PieceFrames = 8192;

    private readonly Lock gate = new();
    private readonly string path = "";
    private ISampleProvider? reader;
    private float[]? piece;
    private int ready;
    private int isAskedFor;
    private volatile short[] data = [];

    public WholeSamples(string path, ClipFormat format) : base(format) => this.path = path;

    public WholeSamples(ReadOnlySpan<float> samples, ClipFormat format) : base(format)
    {
        data = new short[format.Frames * format.Channels];
        Store(samples[..data.Length], data);
        ready = format.Frames;
        isAskedFor = 1;
    }

    public override short[] Data => data;

    /// <summary>Reads the rest in the background, once.</summary>
    public void DecodeInBackground()
    {
        if (Interlocked.Exchange(ref isAskedFor, 1) == 0)
        {
            ThreadPool.UnsafeQueueUserWorkItem(static samples => samples.DecodeTo(samples.Format.Frames), this, preferLocal: false);
        }
    }

    public override void ReadAhead(long frame)
    {
        if (Volatile.Read(ref isAskedFor) == 0)
        {
            DecodeInBackground();
        }
    }

    /// <summary>
    /// Capped at the clip's end, or DecodeTo would never return for a frame beyond it: with 1000
    /// frames, asking for 5000 is met at 1000.
    /// </summary>
    public override bool IsReadTo(long frame) => Volatile.Read(ref ready) >= Math.Min(frame, Format.Frames);

    public override void DecodeTo(long frame)
    {
        while (!IsReadTo(frame))
        {
            lock (gate)
            {
                // Another thread may have read this far while this one waited for the gate.
                if (!IsReadTo(frame))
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
            piece ??= ArrayPool<float>.Shared.Rent(PieceFrames * Format.Channels);
            read = reader.Read(piece.AsSpan(0, PieceFrames * Format.Channels));
            int at = ready * Format.Channels;
            // A file may yield more than its format said; the surplus is cut.
            Store(piece.AsSpan(0, Math.Min(read, data.Length - at)), data.AsSpan(at));
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            Log.Error($"The sound '{path}' breaks off: {exception.Message}");
        }

        // The end of the file or an error counts as all read: the rest stays zero, thus silent,
        // and the loop in DecodeTo ends.
        int readTo = read > 0 ? ready + read / Format.Channels : Format.Frames;
        if (readTo >= Format.Frames)
        {
            reader = null;
            if (piece != null)
            {
                ArrayPool<float>.Shared.Return(piece);
                piece = null;
            }
        }

        // Comes last, so that whoever sees the new count also finds the samples stored.
        Volatile.Write(ref ready, readTo);
    }
}
