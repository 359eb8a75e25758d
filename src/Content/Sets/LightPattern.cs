using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>What sunlight can fall through on its way to a set.</summary>
/// <param name="Size">How wide the picture lies in the world.</param>
/// <param name="Drift">In widths a second.</param>
/// <param name="Light">How strong the sun is in the dark of the picture, and in its bright parts.</param>
public sealed record LightPattern(Texture Picture, float Size, Vector2 Drift, FloatRange Light)
{
    private const int DotsAcross = 128;

    /// <summary>Waves above: a net of light that wanders over everybody.</summary>
    public static readonly LightPattern Ripples =
        new(Dots.Picture("Ripples", DotsAcross, DotsAcross, DrawNet, repeats: true), 3.6f, new Vector2(0.035f, 0.024f), (0.62f, 2.6f));

    public void PutBefore(Light light)
    {
        light.pattern = Picture;
        light.patternSize = Size;
        light.patternDrift = Drift;
        light.patternLight = Light;
    }

    /// <summary>Bright where two cells of a soft mosaic meet.</summary>
    private static Color DrawNet(Vector2 place)
    {
        Vector2 bent = place + 0.035f * new Vector2(MathF.Sin(place.Y * MathF.Tau * 2), MathF.Sin(place.X * MathF.Tau * 2));
        (float nearest, float second) = Distances(bent);
        float line = 1 - Math.Clamp((second - nearest) * 7.5f, 0, 1);
        return Color.Lerp(Color.Black, Color.White, Math.Clamp(0.12f + line * line * 0.95f, 0, 1));
    }

    /// <summary>To the two nearest of points that lie about by chance, one in each cell of a grid, in a picture without seams.</summary>
    private static (float Nearest, float Second) Distances(Vector2 place)
    {
        const int cells = 5;
        (float nearest, float second) = (9, 9);
        var cell = new Vector2(MathF.Floor(place.X * cells), MathF.Floor(place.Y * cells));
        for (int i = 0; i < 25; i++)
        {
            Vector2 other = cell + new Vector2(i % 5 - 2, i / 5 - 2);
            int number = (int)((other.X + 4 * cells) % cells + (other.Y + 4 * cells) % cells * cells);
            var chance = new Vector2(0.5f + 0.42f * MathF.Sin(number * 12.9f + 11), 0.5f + 0.42f * MathF.Sin(number * 78.2f + 33));
            float distance = Vector2.Distance(place, (other + chance) / cells);
            (nearest, second) = distance < nearest ? (distance, nearest) : (nearest, Math.Min(second, distance));
        }

        return (nearest, second);
    }
}
