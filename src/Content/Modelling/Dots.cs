using System.Numerics;

namespace Bravonauts.Content.Modelling;

/// <summary>Pictures that are worked out dot by dot.</summary>
public static class Dots
{
    /// <param name="colorAt">For places from (0, 0) bottom left to (1, 1).</param>
    public static Texture Picture(string name, int width, int height, Func<Vector2, Color> colorAt, bool repeats = false)
    {
        byte[] pixels = new byte[width * height * 4];
        for (int i = 0; i < width * height; i++)
        {
            Vector4 color = Vector4.Clamp(colorAt(new Vector2((i % width + 0.5f) / width, (i / width + 0.5f) / height)), Vector4.Zero, Vector4.One) * 255;
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) = ((byte)color.X, (byte)color.Y, (byte)color.Z, (byte)color.W);
        }

        return new Texture(name, width, height, pixels) { Repeats = repeats };
    }

    /// <summary>White, to be tinted.</summary>
    /// <param name="alphaAt">How solid it is, for places from (−1, −1) bottom left to (1, 1).</param>
    public static Texture Stencil(string name, int size, Func<Vector2, float> alphaAt) =>
        Picture(name, size, size, place => Color.White.WithAlpha(alphaAt(place * 2 - Vector2.One)));

    /// <summary>A stencil that is filled where the distance to the edge is below 0, with a soft rim of one dot.</summary>
    public static Texture Shape(string name, int size, Func<Vector2, float> distance) =>
        Stencil(name, size, place => 0.5f - distance(place) * size / 2);
}
