/*
 * Describes the sounds of a car wash and a charging point as recipes, which hold functions that
 * build a wave when called. Reading All builds the list afresh, and its closing Select marks the
 * recipes with "Street/CarService". Brush, siren and beeps are joined from repeated short pieces
 * by the private builders, which keep no state between calls.
 */
using static SoundKit.Curves;

namespace SoundKit;

/// <summary>Suds, brushes, and cars that fill with current.</summary>
public static class CarServiceEffects
{
    /// <summary>A charge from nearly empty to full takes a little less.</summary>
    private const double SecondsOfCharge = 6.8;

    /// <summary>
    /// The charging pitch triples over its length: 147 hertz at the start, about 255 halfway, 441
    /// at the end. The siren starts from one horn and adds five, so six sound, 587 and 784 in turn.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Effect("buzz", 2,
            dice => (Wave.Noise(0.5, dice).Band(1500, 0.6)
                .Shaped(static t => Math.Abs(Math.Sin(t * Math.Tau * 15))) * 0.5
                + Wave.Tone(0.5, dice.About(120), (1, 0.6), (2, 0.6), (3, 0.4), (5, 0.2))).Low(2400).Fading(0.15)),
        Recipe.Effect("charging",
            dice => Wave.Tone(SecondsOfCharge, t => 147 * Math.Pow(3, t / SecondsOfCharge) + 5 * Math.Sin(t * Math.Tau * (3 + t)), (1, 0.8),
                (2, 0.4), (3, 0.15)).Low(1400).Swelling(0.03).With(TouchEffects.Twinkle(dice, 30, 6) * 0.3, 0.5)),
        Recipe.Effect("charged", _ => Orchestra.Phrase(Instrument.Celesta, "D5 F#5 A5 D6 A5 D6 - - .", 300)),
        Recipe.Loop("suds_loop",
            dice => TouchEffects.Many(dice, 90, 2.8, () => TouchEffects.Bubble(dice.About(700, 0.5), dice.About(0.035, 0.4)) * 0.5)
                + (Wave.Noise(3, dice).Band(2600, 0.7) * 0.12).Closed()),
        Recipe.Loop("wipe_loop", dice => Scrub(dice)),
        Recipe.Effect("beep", _ => Beep().Then(Beep(), 0.3).Then(Beep(), 0.3).Then(Beep(), 0.3)),
        Recipe.Effect("siren", _ => Enumerable.Range(1, 5).Aggregate(Horn(587), static (siren, i) => siren.Then(Horn(i % 2 == 0 ? 587 : 784)))),
    ]).Select(static recipe => recipe.Of("Street/CarService"));

    /// <summary>There and back as the hero's arm goes: a wet squeak each way.</summary>
    private static Wave Scrub(Random dice)
    {
        // Seconds for one stroke. The sine below is zero at its multiples, so the brush falls
        // quiet at each turn and at both ends of the loop.
        const double Stroke = 0.314;
        Wave strokes = Wave.Noise(Stroke * 8, dice).Band(1700, 0.6).Shaped(static t => Math.Pow(Math.Abs(Math.Sin(t * Math.PI / Stroke)), 2)) * 0.35;
        for (int i = 0; i < 8; i++)
        {
            double low = dice.About(i % 2 == 0 ? 760 : 900, 0.05);
            // The last squeak ends at 7 * 0.314 + 0.05 + 0.16 = 2.408, within the 2.512 seconds of
            // noise, so it doesn't reach over the loop's seam.
            strokes = strokes.With(Wave.Tone(0.16, Arc(low, low * 1.4, low * 1.1, 0.14), (1, 1), (2, 0.3)).Swelling(0.4) * 0.35, i * Stroke + 0.05);
        }

        return strokes;
    }

    private static Wave Horn(double pitch) => Wave.Tone(0.56, pitch, (1, 1), (2, 0.35), (3, 0.12)).Low(2200).Swelling(0.12);

    private static Wave Beep() => Wave.Tone(0.22, 784, (1, 1), (2, 0.2)).Swelling(0.15);
}
