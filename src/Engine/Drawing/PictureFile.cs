using StbImageSharp;

namespace Engine;

/// <summary>Opens packed pictures that may come from anywhere: PNG and JPEG, and nothing else.</summary>
public static class PictureFile
{
    private static readonly byte[] PngMark = [0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A];
    private static readonly byte[] JpegMark = [0xFF, 0xD8, 0xFF];

    /// <summary>Nothing if it is broken, of another kind, or larger than allowed. May run on any thread.</summary>
    /// <param name="longestSide">In dots.</param>
    public static Texture? Open(string name, ReadOnlySpan<byte> packed, int longestSide)
    {
        try
        {
            if (packed.StartsWith(PngMark) ? !PictureLimits.HoldsPng(packed, longestSide) : !packed.StartsWith(JpegMark) || !PictureLimits.HoldsJpeg(packed))
            {
                return null;
            }

            using var stream = new MemoryStream(packed.ToArray());
            if (ImageInfo.FromStream(stream) is not { } info || Math.Max(info.Width, info.Height) > longestSide)
            {
                return null;
            }

            stream.Position = 0;
            var opened = ImageResult.FromStream(stream, ColorComponents.RedGreenBlueAlpha);
            return new Texture(name, opened.Width, opened.Height, UpsideDown(opened));
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            // Broken pictures make the reader fail in many ways.
            return null;
        }
    }

    /// <summary>Files begin with the top row, textures with the bottom one.</summary>
    private static byte[] UpsideDown(ImageResult opened)
    {
        int row = opened.Width * 4;
        byte[] turned = new byte[opened.Data.Length];
        for (int y = 0; y < opened.Height; y++)
        {
            opened.Data.AsSpan(y * row, row).CopyTo(turned.AsSpan((opened.Height - 1 - y) * row));
        }

        return turned;
    }
}
