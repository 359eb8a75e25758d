/*
 * Describes the sounds of hungry bins, bags and the garbage lorry as recipes tagged
 * "Street/Garbage". Bite and Hum make the voices of the bins, and RecyclingEffects lends the
 * rustle, the beep and the horn. Then strings parts one after another, With lays them over each
 * other.
 */
using static SoundKit.Curves;

namespace SoundKit;

/// <summary>Bins with a good appetite, bags, and the lorry that backs in for them.</summary>
public static class StreetGarbageEffects
{
    /// <summary>
    /// Lorry_beeps sounds four times, not three: the fold starts with one beep and adds three more,
    /// each after a pause of 0.42 s. Negative gaps, as in bin_spits, start a part before the one
    /// ahead has ended.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        // Three bites, a gulp, and now and then a small burp.
        Recipe.Effect("bin_munches", 4,
            dice => Bite(dice, 1).Then(Bite(dice, 0.8), 0.07).Then(Bite(dice, 0.65), 0.08)
                .Then(TouchEffects.Bubble(dice.About(230), 0.16), 0.05)),
        Recipe.Effect("bin_spits", 3,
            dice => Hum(dice, 0.42, 120, 170, 24).Then(TouchEffects.Bubble(dice.About(420), 0.08), -0.02)
                .Then(MotionEffects.Whoosh(dice, 400, 1300, 0.22) * 0.7, -0.05)),
        Recipe.Effect("bin_rumbles", 4,
            dice => Hum(dice, 0.55, dice.About(90), dice.About(135), 13)
                .With(TouchEffects.Bubble(dice.About(190), 0.1) * 0.6, dice.About(0.2, 0.3))),
        Recipe.Effect("bag_rustles", 4, dice => RecyclingEffects.Rustle(dice, 0.2).With(MotionEffects.Thump(dice, 170, 0.3) * 0.4, 0.02)),
        Recipe.Effect("bag_drops", 3, dice => (MotionEffects.Thump(dice, 120, 0.6) * 0.9).With(RecyclingEffects.Rustle(dice, 0.25), 0.02)),
        Recipe.Effect("lid_falls", 3,
            dice => TouchEffects.Knock(dice, dice.About(240)).Then(TouchEffects.Knock(dice, 270) * 0.45, 0.02)
                .Then(TouchEffects.Knock(dice, 290) * 0.2, -0.02)),
        Recipe.Effect("lorry_beeps", 1,
            _ => Enumerable.Range(0, 3).Aggregate(RecyclingEffects.Beep(), static (sound, _) => sound.Then(RecyclingEffects.Beep(), 0.42))),
        Recipe.Effect("lorry_horn", 2, dice => RecyclingEffects.Horn(dice.About(0.14, 0.1)).Then(RecyclingEffects.Horn(0.34), 0.06).Room(0.15)),
    ]).Select(static recipe => recipe.Of("Street/Garbage"));

    /// <summary>
    /// Strength scales knock and rustle together, so the three bites of bin_munches fade from 1 to
    /// 0.65 without changing their mix.
    /// </summary>
    private static Wave Bite(Random dice, double strength) =>
        (TouchEffects.Knock(dice, dice.About(200)) * 0.6 + RecyclingEffects.Rustle(dice, 0.1)) * strength;

    /// <summary>
    /// The curve ends a fifth below its start: 120 and 170 Hz end at 96 Hz. Wobble sets how fast
    /// the pitch shakes, 24 for spitting and 13 for rumbling.
    /// </summary>
    private static Wave Hum(Random dice, double seconds, double low, double high, double wobble) =>
        Wave.Tone(seconds, Arc(low, high, low * 0.8, seconds).Swaying(wobble, 0.14), (1, 0.7), (2, 0.9), (3, 0.6), (5, 0.3))
            .Low(dice.About(900)).Swelling(0.3);
}
