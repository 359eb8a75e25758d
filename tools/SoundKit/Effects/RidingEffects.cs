namespace SoundKit;

/// <summary>A motorbike that hums a chord: the faster it goes, the higher it sings.</summary>
public static class RidingEffects
{
    /// <summary>Whole numbers of waves fit into it, so that it has no seam.</summary>
    private const double Seconds = 2;

    public static IEnumerable<Recipe> All => [Recipe.Loop("bike_loop", Purr).Of("Street/Motorbike")];

    /// <summary>D, A and the D above, as in the street's tune, through the putter of one fat cylinder.</summary>
    private static Wave Purr(Random dice)
    {
        Wave voices = Wave.Tone(Seconds, 73.5, (1, 0.7), (2, 0.7), (3, 0.5), (4, 0.3), (6, 0.15))
            + Wave.Tone(Seconds, 110, (1, 0.5), (2, 0.35), (4, 0.12))
            + Wave.Tone(Seconds, 147, (1, 0.3), (2, 0.25), (5, 0.08));
        Wave putter = (Wave.Noise(Seconds + 0.4, dice).Band(260, 0.8) * 0.3).Closed();
        return (voices + putter).Shaped(static t => 0.68 + 0.32 * Math.Pow(Math.Sin(Math.PI * t * 12.5), 2)) * 0.5;
    }
}
