/*
 * Turns rows of four-byte dots into a PNG stream. Write sends the signature and then header, dots
 * and end, in the order the format demands. Pack filters and compresses the dots in memory first,
 * because WritePart has to put the length before the content and the checksum after it.
 */
using System.Buffers.Binary;
using System.IO.Compression;

namespace Engine.Desktop;

/// <summary>Packs pictures without losing anything.</summary>
public static class PngFile
{
    private const byte EightBits = 8;
    private const byte WithAlpha = 6;

    /// <summary>Each row may say how its dots depend on their neighbours: here, on those to their left.</summary>
    private const byte FromTheLeft = 1;

    /// <param name="pixels">Red, green, blue and alpha of each dot, the top row first.</param>
    public static void Write(Stream file, int width, int height, byte[] pixels)
    {
        file.Write([0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A]);
        byte[] header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), height);
        (header[8], header[9]) = (EightBits, WithAlpha);
        WritePart(file, "IHDR"u8, header);
        WritePart(file, "IDAT"u8, Pack(width, height, pixels));
        WritePart(file, "IEND"u8, []);
    }

    private static byte[] Pack(int width, int height, byte[] pixels)
    {
        using var packed = new MemoryStream();
        // This block must close before ToArray is called: the compressor writes its last bytes
        // only when it is disposed.
        using (var packing = new ZLibStream(packed, CompressionLevel.Optimal))
        {
            byte[] row = new byte[1 + width * 4];
            row[0] = FromTheLeft;
            for (int y = 0; y < height; y++)
            {
                ReadOnlySpan<byte> dots = pixels.AsSpan(y * width * 4, width * 4);
                for (int i = 0; i < dots.Length; i++)
                {
                    // The difference to the same channel one dot to the left, modulo 256; the
                    // first dot has no such neighbour. With 250 on the left, 10 is stored as 16,
                    // and a reader gets 250 + 16 = 266, which wraps to 10.
                    row[1 + i] = (byte)(dots[i] - (i < 4 ? 0 : dots[i - 4]));
                }

                packing.Write(row);
            }
        }

        return packed.ToArray();
    }

    private static void WritePart(Stream file, ReadOnlySpan<byte> kind, byte[] content)
    {
        byte[] part = [0, 0, 0, 0, .. kind, .. content, 0, 0, 0, 0];
        BinaryPrimitives.WriteInt32BigEndian(part, content.Length);
        // The sum covers kind and content, not the length: in an empty part of 12 bytes, just the
        // 4 of its kind.
        BinaryPrimitives.WriteUInt32BigEndian(part.AsSpan(part.Length - 4), Checksum(part.AsSpan(4, part.Length - 8)));
        file.Write(part);
    }

    private static uint Checksum(ReadOnlySpan<byte> part)
    {
        uint rest = ~0u;
        foreach (byte value in part)
        {
            rest ^= value;
            for (int bit = 0; bit < 8; bit++)
            {
                rest = (rest >> 1) ^ ((rest & 1) * 0xEDB88320);
            }
        }

        return ~rest;
    }
}
