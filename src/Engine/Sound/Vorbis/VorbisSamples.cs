using System.Numerics;
using NAudio.Wave;

namespace Engine;

/// <summary>
/// Reads an Ogg Vorbis file from its start to its end. Sounds are read all the time while a child plays, so this leaves nothing behind but
/// itself.
/// </summary>
internal sealed class VorbisSamples : ISampleProvider
{
    private readonly OggPackets packets;
    private readonly VorbisSetup setup;
    private readonly int channels;

    /// <summary>All channels of a piece, one behind the other: first its tones, then its samples.</summary>
    private readonly float[] rows;

    /// <summary>The same as written, where the channels take turns.</summary>
    private readonly float[] woven;

    /// <summary>The later half of the piece before, which the next one overlaps.</summary>
    private readonly float[] before;
    private readonly Vector2[] work;
    private readonly int[] heights;
    private readonly bool[] isSilent;
    private readonly bool[] isLeftOut;

    /// <summary>The samples that nobody has taken yet, channel after channel for each frame.</summary>
    private readonly float[] ready;
    private byte[] classes = [];
    private TonesToSamples? last;
    private int readyFrom;
    private int readyTo;
    private long frames;

    public VorbisSamples(Stream file)
    {
        packets = new OggPackets(file);
        byte[] head = ReadHead().ToArray();
        ReadHead();
        setup = VorbisSetup.Of(head, ReadHead());
        channels = setup.Channels;
        WaveFormat = WaveFormat.CreateIeeeFloatWaveFormat(setup.Rate, channels);
        int size = setup.MostTones * channels;
        (rows, before, ready) = (new float[size], new float[size], new float[size]);
        woven = channels > 1 ? new float[size] : [];
        work = new Vector2[setup.MostTones / 2];
        heights = new int[channels * FloorCurve.MostPoints];
        (isSilent, isLeftOut) = (new bool[channels], new bool[channels]);
    }

    public WaveFormat WaveFormat { get; }

    public int Read(Span<float> buffer)
    {
        int read = 0;
        while (read < buffer.Length && (readyFrom < readyTo || ReadPiece()))
        {
            int count = Math.Min(buffer.Length - read, readyTo - readyFrom);
            ready.AsSpan(readyFrom, count).CopyTo(buffer[read..]);
            readyFrom += count;
            read += count;
        }

        return read;
    }

    private ReadOnlySpan<byte> ReadHead() => packets.TryRead(out ReadOnlySpan<byte> packet) && packet.Length > 1 && packet[1..].StartsWith("vorbis"u8)
        ? packet
        : throw new InvalidDataException("It is no Ogg Vorbis file.");

    /// <returns>False at the end.</returns>
    private bool ReadPiece()
    {
        if (!packets.TryRead(out ReadOnlySpan<byte> packet))
        {
            return false;
        }

        var reader = new BitReader(packet);
        if (reader.ReadFlag())
        {
            return true;
        }

        VorbisSetup.Mode mode = setup.ReadMode(ref reader);
        TonesToSamples transform = mode.Transform;
        Span<float> piece = rows.AsSpan(0, transform.Count * channels);
        ReadTones(ref reader, mode.Mix, piece);
        int count = last == null ? 0 : (int)Math.Min((last.Count + transform.Count) / 2, packets.End - frames);
        for (int channel = 0; channel < channels; channel++)
        {
            Span<float> row = piece.Slice(channel * transform.Count, transform.Count);
            transform.Run(row, work);
            int half = transform.Count / 2;
            Span<float> halfBefore = before.AsSpan(channel * before.Length / channels);
            if (last != null)
            {
                Join(last, halfBefore[..(last.Count / 2)], transform, row[half..], ready.AsSpan(channel), count);
            }

            row[..half].CopyTo(halfBefore);
        }

        last = transform;
        frames += count;
        (readyFrom, readyTo) = (0, count * channels);
        return true;
    }

    private void ReadTones(ref BitReader reader, VorbisSetup.Mix mix, Span<float> tones)
    {
        int length = tones.Length / channels;
        for (int channel = 0; channel < channels; channel++)
        {
            isSilent[channel] = isLeftOut[channel] = !mix.Floor.Read(ref reader, HeightsOf(channel));
        }

        foreach ((int middle, int side) in mix.Pairs)
        {
            isLeftOut[middle] = isLeftOut[side] = isLeftOut[middle] && isLeftOut[side];
        }

        tones.Clear();
        if (channels > 1 && mix.Residue.IsWoven)
        {
            Span<float> all = woven.AsSpan(0, tones.Length);
            all.Clear();
            mix.Residue.Read(ref reader, all, [!isLeftOut.Contains(false)], ref classes);
            for (int i = 0; i < all.Length; i++)
            {
                tones[i % channels * length + i / channels] = all[i];
            }
        }
        else
        {
            mix.Residue.Read(ref reader, tones, isLeftOut, ref classes);
        }

        for (int i = mix.Pairs.Length - 1; i >= 0; i--)
        {
            Part(tones.Slice(mix.Pairs[i].Middle * length, length), tones.Slice(mix.Pairs[i].Side * length, length));
        }

        for (int channel = 0; channel < channels; channel++)
        {
            Span<float> row = tones.Slice(channel * length, length);
            if (isSilent[channel])
            {
                row.Clear();
            }
            else
            {
                mix.Floor.Apply(HeightsOf(channel), row);
            }
        }
    }

    private Span<int> HeightsOf(int channel) => heights.AsSpan(channel * FloorCurve.MostPoints, FloorCurve.MostPoints);

    /// <summary>The larger of both channels is written down, and how far the other one lies off it towards zero.</summary>
    private static void Part(Span<float> middle, Span<float> side)
    {
        for (int i = 0; i < middle.Length; i++)
        {
            float larger = middle[i];
            float smaller = larger > 0 ? larger - Math.Abs(side[i]) : larger + Math.Abs(side[i]);
            (middle[i], side[i]) = side[i] > 0 ? (larger, smaller) : (smaller, larger);
        }
    }

    /// <summary>Fades from one piece to the next. A short and a long one overlap by as much as the short one allows.</summary>
    /// <param name="output">Every so many samples belong to this channel.</param>
    private void Join(TonesToSamples from, ReadOnlySpan<float> fromHalf, TonesToSamples to, ReadOnlySpan<float> toHalf, Span<float> output, int count)
    {
        int start = Math.Max(0, (from.Count - to.Count) / 2);
        int shift = (to.Count - from.Count) / 2;
        float[] rise = from.Count < to.Count ? from.Rise : to.Rise;
        for (int i = 0; i < count; i++)
        {
            int faded = i - start;
            output[i * channels] = faded < 0 ? TonesToSamples.Later(fromHalf, i)
                : faded >= rise.Length ? TonesToSamples.Earlier(toHalf, i + shift)
                : TonesToSamples.Later(fromHalf, i) * rise[^(faded + 1)] + TonesToSamples.Earlier(toHalf, i + shift) * rise[faded];
        }
    }
}
