/*
 * Builds square textures dot by dot on the processor; Disc is only a colour rule handed to Dots.
 */
namespace Gallery;

/// <summary>Pictures made in code.</summary>
internal static class Paint
{
    public static Texture Disc(string name, int size, bool soft = false) => Dots(name, size, (x, y) =>
    {
        // Edge is 1 in the middle and 0 on the rim. A hard disc reaches full alpha at edge = 4 /
        // size, two dots inwards, which smooths the rim; a soft one fades all the way.
        float edge = 1 - MathF.Sqrt(x * x + y * y);
        return Color.White.WithAlpha(Math.Clamp(soft ? edge : edge * size / 4, 0, 1));
    });

    /// <summary>Asks for each dot's colour, from (−1, −1) at the bottom left to (1, 1).</summary>
    public static Texture Dots(string name, int size, Func<float, float, Color> colorAt)
    {
        byte[] pixels = new byte[size * size * 4];
        for (int i = 0; i < size * size; i++)
        {
            Color color = colorAt((i % size + 0.5f) / size * 2 - 1, (i / size + 0.5f) / size * 2 - 1);
            pixels[i * 4] = (byte)(color.R * 255);
            pixels[i * 4 + 1] = (byte)(color.G * 255);
            pixels[i * 4 + 2] = (byte)(color.B * 255);
            pixels[i * 4 + 3] = (byte)(color.A * 255);
        }

        return new Texture(name, size, size, pixels);
    }
}
