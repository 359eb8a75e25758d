using System.Buffers.Binary;
using System.IO.Compression;

namespace Engine;

/// <summary>
/// Looks through a packed picture before it is opened. The reader believes whatever a file says: of one that was cut off it waits for the rest
/// for ever, and a small file can keep it busy for seconds or fill the memory.
/// </summary>
internal static class PictureLimits
{
    /// <summary>JPEGs that get sharper step by step take the time of a whole picture for each step. Usual ones have about ten.</summary>
    private const int MostScans = 20;

    private const byte Mark = 0xFF;
    private const byte ScanStart = 0xDA;
    private const byte End = 0xD9;

    /// <summary>Whether the JPEG is there to its end, and not made to keep a processor busy.</summary>
    public static bool HoldsJpeg(ReadOnlySpan<byte> packed)
    {
        int scans = 0;
        bool hasFrame = false;
        int at = 2;
        while (at + 4 <= packed.Length)
        {
            if (packed[at] != Mark)
            {
                return false;
            }

            byte kind = packed[at + 1];
            if (kind == Mark)
            {
                // Filling.
                at++;
                continue;
            }

            hasFrame |= PictureHead.IsFrame(kind);
            int length = BinaryPrimitives.ReadUInt16BigEndian(packed[(at + 2)..]);
            at += 2 + length;
            if (length < 2 || at > packed.Length || kind == End)
            {
                return false;
            }

            if (kind != ScanStart)
            {
                continue;
            }

            at = EndOfScan(packed, at);
            if (!hasFrame || ++scans > MostScans || at < 0)
            {
                return false;
            }

            if (packed[at + 1] == End)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Whether the PNG unpacks to as much as its size needs, and no more.</summary>
    public static bool HoldsPng(ReadOnlySpan<byte> packed, int longestSide)
    {
        // Four channels of two bytes each, and a byte for each row; interlaced pictures have up to twice the rows.
        long most = ((longestSide * 8L) + 2) * longestSide * 2;
        using var content = new MemoryStream();
        for (int at = 8; at + 12 <= packed.Length;)
        {
            uint length = BinaryPrimitives.ReadUInt32BigEndian(packed[at..]);
            if (length > packed.Length - at - 12)
            {
                return false;
            }

            ReadOnlySpan<byte> kind = packed.Slice(at + 4, 4);
            if (kind.SequenceEqual("IDAT"u8))
            {
                content.Write(packed.Slice(at + 8, (int)length));
            }
            else if (kind.SequenceEqual("IEND"u8))
            {
                content.Position = 0;
                return UnpacksTo(content, most);
            }

            at += (int)length + 12;
        }

        return false;
    }

    /// <returns>Where the next mark begins, or -1.</returns>
    private static int EndOfScan(ReadOnlySpan<byte> packed, int at)
    {
        for (; at + 1 < packed.Length; at++)
        {
            // A zero behind it makes it a plain value; 0xD0 to 0xD7 stand within a scan.
            if (packed[at] == Mark && packed[at + 1] is not (0 or Mark or (>= 0xD0 and <= 0xD7)))
            {
                return at;
            }
        }

        return -1;
    }

    private static bool UnpacksTo(Stream content, long most)
    {
        using var unpacking = new ZLibStream(content, CompressionMode.Decompress);
        Span<byte> part = stackalloc byte[4096];
        long size = 0;
        int read;
        do
        {
            read = unpacking.Read(part);
            size += read;
        }
        while (read > 0 && size <= most);

        return size > 0 && size <= most;
    }
}
