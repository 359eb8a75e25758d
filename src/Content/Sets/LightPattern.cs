using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>What sunlight can fall through on its way to a set.</summary>
/// <param name="Size">How wide the picture lies in the world.</param>
/// <param name="Drift">In widths a second.</param>
/// <param name="Light">How strong the sun is in the dark of the picture, and in its bright parts.</param>
public sealed record LightPattern(Texture Picture, float Size, Vector2 Drift, FloatRange Light)
{
    private const int Dots = 128;

    /// <summary>Waves above: a net of light that wanders over everybody.</summary>
    public static readonly LightPattern Ripples = new(Draw("Ripples", DrawNet), 3.6f, new Vector2(0.035f, 0.024f), (0.62f, 2.6f));

    /// <summary>Leaves above, moved by a breath of air.</summary>
    public static readonly LightPattern Leaves = new(Draw("Leaf shade", DrawLeaves), 5, new Vector2(0.006f, 0.004f), (0.45f, 1.15f));

    /// <summary>A mirror ball's spots, wandering through the room.</summary>
    public static readonly LightPattern MirrorBall = new(Draw("Mirror ball", DrawSpots), 4, new Vector2(0.06f, 0), (0.7f, 2));

    public void PutBefore(Light light) => (light.pattern, light.patternSize, light.patternDrift, light.patternLight) = (Picture, Size, Drift, Light);

    private static Texture Draw(string name, Func<Vector2, float> brightness) =>
        Modelling.Dots.Picture(name, Dots, Dots, place => Color.Lerp(Color.Black, Color.White, Math.Clamp(brightness(place), 0, 1)), repeats: true);

    /// <summary>Bright where two cells of a soft mosaic meet.</summary>
    private static float DrawNet(Vector2 place)
    {
        Vector2 bent = place + 0.035f * new Vector2(MathF.Sin(place.Y * MathF.Tau * 2), MathF.Sin(place.X * MathF.Tau * 2));
        (float nearest, float second) = Distances(bent, 5, 11);
        float line = 1 - Math.Clamp((second - nearest) * 5 * 1.5f, 0, 1);
        return 0.12f + line * line * 0.95f;
    }

    private static float DrawLeaves(Vector2 place)
    {
        (float nearest, _) = Distances(place, 6, 3);
        return (nearest * 6 - 0.25f) * 2.2f;
    }

    private static float DrawSpots(Vector2 place)
    {
        (float nearest, _) = Distances(place, 4, 5);
        return (0.3f - nearest * 4) * 8;
    }

    /// <summary>To the two nearest of points that lie about by chance, one in each cell of a grid, in a picture without seams.</summary>
    private static (float Nearest, float Second) Distances(Vector2 place, int cells, int seed)
    {
        (float nearest, float second) = (9, 9);
        var cell = new Vector2(MathF.Floor(place.X * cells), MathF.Floor(place.Y * cells));
        for (int i = 0; i < 25; i++)
        {
            Vector2 other = cell + new Vector2(i % 5 - 2, i / 5 - 2);
            int number = (int)((other.X + 4 * cells) % cells + (other.Y + 4 * cells) % cells * cells);
            var chance = new Vector2(0.5f + 0.42f * MathF.Sin(number * 12.9f + seed), 0.5f + 0.42f * MathF.Sin(number * 78.2f + seed * 3));
            float distance = Vector2.Distance(place, (other + chance) / cells);
            (nearest, second) = distance < nearest ? (distance, nearest) : (nearest, Math.Min(second, distance));
        }

        return (nearest, second);
    }
}
