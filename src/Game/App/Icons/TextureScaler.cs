/*
 * Resizes a texture by blending its pixels. ScaleTexture goes through the pixels of the new
 * texture and maps each back to a place in the source, which mostly falls between pixels. Sample
 * then mixes the four around that place, read by Pixel from rows of four bytes per pixel.
 */
using System.Numerics;

namespace Bravonauts.App;

public static class TextureScaler
{
    /// <summary>A copy in another size, neighbouring pixels blended.</summary>
    public static Texture ScaleTexture(Texture source, int width, int height, string? name = null)
    {
        var scaled = new Texture(name ?? source.Name, width, height);
        for (int row = 0; row < height; row++)
        {
            // From 4 rows to 2, v is 0 and then 1.5, which blends rows 1 and 2 half and half.
            float v = row * (source.Height - 1f) / height;
            for (int column = 0; column < width; column++)
            {
                Vector4 pixel = Sample(source, column * (source.Width - 1f) / width, v);
                Span<byte> target = scaled.Pixels.AsSpan((row * width + column) * 4, 4);
                for (int channel = 0; channel < 4; channel++)
                {
                    target[channel] = (byte)MathF.Round(pixel[channel]);
                }
            }
        }

        return scaled;
    }

    private static Vector4 Sample(Texture source, float u, float v)
    {
        (int x, int y) = ((int)u, (int)v);
        return Vector4.Lerp(
            Vector4.Lerp(Pixel(source, x, y), Pixel(source, x + 1, y), u - x),
            Vector4.Lerp(Pixel(source, x, y + 1), Pixel(source, x + 1, y + 1), u - x),
            v - y);
    }

    private static Vector4 Pixel(Texture source, int x, int y)
    {
        // Sample also asks for x + 1 and y + 1, which a source one pixel wide or high lacks; the
        // edge pixel is then used again.
        int at = (Math.Min(y, source.Height - 1) * source.Width + Math.Min(x, source.Width - 1)) * 4;
        byte[] pixels = source.Pixels;
        return new Vector4(pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]);
    }
}
