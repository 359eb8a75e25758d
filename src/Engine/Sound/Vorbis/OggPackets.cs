/*
 * Cuts a stream into packets, one for each call of TryRead, which has ReadPage load a page
 * whenever the pieces of the current one are used up. The fields piece and at keep the place
 * within that page between calls. A packet is a view into page, or into joined if it runs across
 * pages.
 */
using System.Buffers.Binary;

namespace Engine;

/// <summary>The packets of an Ogg file with one stream in it, from the first to the last. Then the file is closed.</summary>
internal sealed class OggPackets(Stream file)
{
    private const int HeadSize = 27;
    private const int KindAt = 5;
    private const int PositionAt = 6;
    private const int LastPage = 4;

    private readonly byte[] head = new byte[HeadSize];
    private readonly byte[] sizes = new byte[byte.MaxValue];
    private byte[] page = [];
    private byte[] joined = [];
    private int pieces;
    private int piece;
    private int at;
    private bool isOver;

    /// <summary>How many samples the stream has, once its last page is reached. The last packet holds some more.</summary>
    public long End { get; private set; } = long.MaxValue;

    /// <summary>What was read before is no longer there then.</summary>
    /// <returns>False after the last one.</returns>
    public bool TryRead(out ReadOnlySpan<byte> packet)
    {
        int before = 0;
        while (true)
        {
            // A loop, since a page may hold no pieces at all.
            while (piece == pieces)
            {
                if (!ReadPage())
                {
                    packet = default;
                    return false;
                }
            }

            int start = at;
            bool goesOn = true;
            while (goesOn && piece < pieces)
            {
                // A piece of 255 bytes means that more follows: 255, 255 and 10 make one packet of
                // 520 bytes, and one of exactly 255 ends with a piece of 0.
                at += sizes[piece];
                goesOn = sizes[piece++] == byte.MaxValue;
            }

            packet = page.AsSpan(start, at - start);
            // The next page overwrites this one, so an unfinished part has to be copied out first.
            if (before > 0 || goesOn)
            {
                Grow(ref joined, before + packet.Length);
                packet.CopyTo(joined.AsSpan(before));
                before += packet.Length;
                packet = joined.AsSpan(0, before);
            }

            if (!goesOn)
            {
                return true;
            }
        }
    }

    private static void Grow(ref byte[] room, int size)
    {
        if (room.Length < size)
        {
            Array.Resize(ref room, Math.Max(size, room.Length * 2));
        }
    }

    private bool ReadPage()
    {
        // A file that stops within a head ends quietly; one that stops later in a page throws.
        if (isOver || file.ReadAtLeast(head, HeadSize, throwOnEndOfStream: false) < HeadSize)
        {
            Close();
            return false;
        }

        if (!head.AsSpan().StartsWith("OggS"u8))
        {
            throw new InvalidDataException("A page is damaged.");
        }

        (pieces, piece, at) = (head[^1], 0, 0);
        Span<byte> found = sizes.AsSpan(0, pieces);
        file.ReadExactly(found);
        int size = 0;
        foreach (byte one in found)
        {
            size += one;
        }

        Grow(ref page, size);
        file.ReadExactly(page, 0, size);
        // The page is in memory by now, so its packets still come out after the file is closed,
        // and End is known before the first of them.
        if ((head[KindAt] & LastPage) != 0)
        {
            End = BinaryPrimitives.ReadInt64LittleEndian(head.AsSpan(PositionAt));
            Close();
        }

        return true;
    }

    private void Close()
    {
        isOver = true;
        file.Dispose();
    }
}
