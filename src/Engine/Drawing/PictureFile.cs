using StbImageSharp;

namespace Engine;

/// <summary>Opens packed pictures that may come from anywhere: PNG and JPEG, and nothing else.</summary>
public static class PictureFile
{
    /// <summary>Nothing if it is broken, of another kind, or larger than allowed. May run on any thread.</summary>
    /// <param name="longestSide">In dots.</param>
    public static Texture? Open(string name, ReadOnlySpan<byte> packed, int longestSide)
    {
        ImageResult? opened = Unpack(packed, longestSide);
        return opened == null ? null : new Texture(name, opened.Width, opened.Height, UpsideDown(opened));
    }

    /// <summary>The dots as they lie in the file; nothing if it can't be opened.</summary>
    internal static ImageResult? Unpack(ReadOnlySpan<byte> packed, int longestSide)
    {
        try
        {
            if (packed.StartsWith(PictureHead.PngMark)
                ? !PictureLimits.HoldsPng(packed, longestSide)
                : !packed.StartsWith(PictureHead.JpegMark) || !PictureLimits.HoldsJpeg(packed))
            {
                return null;
            }

            using var stream = new MemoryStream(packed.ToArray());
            if (PictureHead.Read(stream) is not { } size || Math.Max(size.Width, size.Height) > longestSide)
            {
                return null;
            }

            stream.Position = 0;
            return ImageResult.FromStream(stream, ColorComponents.RedGreenBlueAlpha);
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
