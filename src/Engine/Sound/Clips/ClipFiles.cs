/*
 * Turns a path into sound in two steps: ReadFormat learns rate, channels and length without
 * decoding, and Open hands out a reader for the samples themselves. Both choose between WAV and
 * Ogg Vorbis by the file's extension alone. ReadFormat logs a failure and answers with Silence,
 * whereas Open lets exceptions through, so its callers must catch them.
 */
using System.Buffers;
using System.Buffers.Binary;
using NAudio.Wave;

namespace Engine;

internal readonly record struct ClipFormat(int Rate, int Channels, int Frames)
{
    /// <summary>What stands in for a file that can't be read.</summary>
    public static readonly ClipFormat Silence = new(48000, 1, 0);
}

/// <summary>The two kinds of sound file.</summary>
internal static class ClipFiles
{
    /// <summary>
    /// A header of 27 bytes, 255 segment lengths and 255 segments of 255 bytes: 27 + 255 + 65025. A
    /// tail this long has room for the whole last page.
    /// </summary>
    private const int LongestOggPage = 65307;
    private const int MostChannels = 2;
    private const int ReadAtOnce = 1 << 13;

    /// <summary>Rate and length from the file's ends alone.</summary>
    public static ClipFormat ReadFormat(string path)
    {
        try
        {
            using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read, bufferSize: 0);
            ClipFormat format = IsWave(path) ? ReadWave(file) : ReadOgg(file);
            return format.Rate > 0 && format.Frames >= 0 && format.Channels is > 0 and <= MostChannels
                ? format
                : throw new InvalidDataException("It is no mono or stereo sound.");
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            // Files that are too short and lengths beyond an int end here too. With the 0 frames
            // of Silence, WholeSamples counts as read at once and doesn't open the file again.
            Log.Error($"The sound '{path}' can't be played: {exception.Message}");
            return ClipFormat.Silence;
        }
    }

    public static ISampleProvider Open(string path)
    {
        bool isWave = IsWave(path);
        var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read, isWave ? ReadAtOnce : 0);
        return isWave ? new WaveFileReader(file).ToSampleProvider() : new VorbisSamples(file);
    }

    private static bool IsWave(string path) => Path.GetExtension(path).Equals(".wav", StringComparison.OrdinalIgnoreCase);

    private static ClipFormat ReadWave(FileStream file)
    {
        using var reader = new WaveFileReader(file);
        return new ClipFormat(reader.WaveFormat.SampleRate, reader.WaveFormat.Channels, checked((int)reader.SampleCount));
    }

    /// <summary>The first page holds the format, the last one the number of its last sample.</summary>
    private static ClipFormat ReadOgg(FileStream file)
    {
        Span<byte> first = stackalloc byte[64];
        file.ReadExactly(first);
        // Byte 26 counts the segment lengths between the page header and its content: with one
        // segment the content starts at 28. A count that leads beyond the 64 bytes throws.
        Span<byte> head = first[(27 + first[26])..];
        if (!first.StartsWith("OggS"u8) || !head[1..].StartsWith("vorbis"u8))
        {
            throw new InvalidDataException("It is no Ogg Vorbis file.");
        }

        byte[] buffer = ArrayPool<byte>.Shared.Rent(LongestOggPage);
        Span<byte> end = buffer.AsSpan(0, (int)Math.Min(file.Length, LongestOggPage));
        file.Position = file.Length - end.Length;
        file.ReadExactly(end);
        int page = end.LastIndexOf("OggS"u8);
        // The frame count takes 8 bytes from offset 6 of the page, so 14 must be there.
        if (page < 0 || page + 14 > end.Length)
        {
            throw new InvalidDataException("The file is cut off.");
        }

        long frames = BinaryPrimitives.ReadInt64LittleEndian(end[(page + 6)..]);
        ArrayPool<byte>.Shared.Return(buffer);
        return new ClipFormat(BinaryPrimitives.ReadInt32LittleEndian(head[12..]), head[11], checked((int)frames));
    }
}
