/*
 * Paints three cloud sprites in code, from fixed seeds, so their shapes repeat from run to run.
 * Heap places round puffs, Mist sums their falloff at a spot, and Paint turns that sum into
 * opacity and, compared with the sum a little nearer the light, into shading.
 */
namespace Bravonauts.Places.PartyTower;

/// <summary>Soft heaps on a level line, lit from the upper left. Each is twice as wide as high.</summary>
internal static class PaintedClouds
{
    /// <summary>
    /// Must stand above All: static fields are set from top to bottom, and a Light still at zero
    /// during painting would take the shading away.
    /// </summary>
    private static readonly Vector2 Light = new(-0.05f, 0.085f);

    public static readonly Sprite[] All = [.. Enumerable.Range(1, 3).Select(Paint)];

    /// <summary>
    /// The heap goes into an array because Mist runs through it twice for a dot; started again, the
    /// iterator would draw new random numbers.
    /// </summary>
    private static Sprite Paint(int seed)
    {
        (Vector2 Middle, float Radius)[] puffs = [.. Heap(new RandomSource(seed))];
        return new Sprite(Dots.Picture($"Cloud {seed}", 192, 96, at =>
        {
            Vector2 place = at * new Vector2(2, 1);
            float mist = Mist(puffs, place);
            float solid = Math.Clamp((mist - 0.2f) * 9, 0, 1) * Math.Clamp((place.Y - 0.04f) * 6, 0, 1);

            // Bright where there is less of it towards the light.
            float light = 0.5f + 1.1f * (mist - Mist(puffs, place + Light)) / (0.35f + mist) + 0.28f * (place.Y - 0.35f);
            return Color.Lerp(Color.FromHex("B4A4E0"), Color.FromHex("FFFAFA"), Math.Clamp(light, 0, 1)).WithAlpha(solid);
        }));
    }

    private static IEnumerable<(Vector2 Middle, float Radius)> Heap(RandomSource dice)
    {
        const int count = 7;
        for (int i = 0; i < count; i++)
        {
            float dome = MathF.Sin(MathF.PI * (i + 0.5f) / count);
            float radius = 0.15f + 0.2f * dome * dice.Range(0.75f, 1.05f);
            float x = 0.22f + 1.56f * i / (count - 1);
            yield return (new Vector2(x + dice.Range(-0.03f, 0.03f), 0.12f + radius * 0.75f), radius);
            if (dome > 0.45f)
            {
                yield return (new Vector2(x + dice.Range(-0.12f, 0.12f), 0.12f + radius * 1.25f + 0.1f * dome), radius * dice.Range(0.45f, 0.65f));
            }
        }
    }

    /// <summary>How much of a cloud there is.</summary>
    private static float Mist((Vector2 Middle, float Radius)[] puffs, Vector2 place)
    {
        float sum = 0;
        foreach ((Vector2 middle, float radius) in puffs)
        {
            // At a lone puff's radius the square of this is (1 - 1 / 1.82)², about 0.2, just where
            // Paint begins to show anything: the radius is the visible edge.
            float near = MathF.Max(0, 1 - Vector2.DistanceSquared(place, middle) / (radius * radius * 1.82f));
            sum += near * near;
        }

        return sum;
    }
}
