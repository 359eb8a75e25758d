using System.Buffers.Binary;

namespace Engine;

/// <summary>Finds out how large a packed picture is, and reads no more of it than that takes.</summary>
internal static class PictureHead
{
    public static readonly byte[] PngMark = [0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A];
    public static readonly byte[] JpegMark = [0xFF, 0xD8, 0xFF];

    private const int PngWidthAt = 16;
    private const int PngHeightAt = 20;

    /// <summary>A mark, a kind, a length, a depth, and the two sides.</summary>
    private const int FrameHead = 9;

    /// <returns>Nothing if it ends too early, or is neither a PNG nor a JPEG.</returns>
    public static (int Width, int Height)? Read(Stream packed)
    {
        Span<byte> start = stackalloc byte[PngHeightAt + sizeof(int)];
        if (packed.ReadAtLeast(start, start.Length, throwOnEndOfStream: false) < start.Length)
        {
            return null;
        }

        (int Width, int Height)? size = start.StartsWith(PngMark)
            ? (BinaryPrimitives.ReadInt32BigEndian(start[PngWidthAt..]), BinaryPrimitives.ReadInt32BigEndian(start[PngHeightAt..]))
            : start.StartsWith(JpegMark) ? ReadJpeg(packed) : null;
        return size is { Width: > 0, Height: > 0 } ? size : null;
    }

    /// <summary>Whether this part of a JPEG describes its dots. 0xC4, 0xC8 and 0xCC lie among these kinds, but hold tables.</summary>
    public static bool IsFrame(byte kind) => kind is >= 0xC0 and < 0xD0 and not (0xC4 or 0xC8 or 0xCC);

    private static (int Width, int Height)? ReadJpeg(Stream packed)
    {
        Span<byte> part = stackalloc byte[FrameHead];
        packed.Position = 2;
        while (packed.ReadAtLeast(part, FrameHead, throwOnEndOfStream: false) == FrameHead && part[0] == 0xFF)
        {
            if (part[1] == 0xFF)
            {
                // Filling.
                packed.Position -= FrameHead - 1;
                continue;
            }

            if (IsFrame(part[1]))
            {
                return (BinaryPrimitives.ReadUInt16BigEndian(part[7..]), BinaryPrimitives.ReadUInt16BigEndian(part[5..]));
            }

            packed.Position += 2 + BinaryPrimitives.ReadUInt16BigEndian(part[2..]) - FrameHead;
        }

        return null;
    }
}
