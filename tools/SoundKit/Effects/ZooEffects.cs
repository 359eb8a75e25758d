/*
 * Layers short waves into the sounds of hiding, searching and digging. The entries of All pair a
 * name with a lambda that draws its pitches from the dice it is given, and the closing Select
 * files them under "Zoo". Rustle makes the moving leaves behind the giggle.
 */
using static SoundKit.Curves;

namespace SoundKit;

/// <summary>The zoo: somebody hides, and somebody digs.</summary>
public static class ZooEffects
{
    /// <summary>
    /// Where a sound is made of many grains, the dice are thrown inside the inner lambda, so each
    /// run of it gets its own pitch. Thrown outside, all grains would share one.
    /// </summary>
    public static IEnumerable<Recipe> All => ((IEnumerable<Recipe>)
    [
        .. Recipe.Effects("found", ["A5 C6 E6 A6", "E5 A5 C6 E6", "C6 E6 A6 C7"],
            (melody, dice) => Orchestra.Phrase(Instrument.Marimba, melody, 220, 0.5).With(TouchEffects.Twinkle(dice, 7, 0.5) * 0.4, 0.15)),
        Recipe.Effect("sense", 2,
            dice => Wave.Tone(0.9, Arc(dice.About(330), dice.About(620), 440, 0.8).Swaying(9, 0.05), (1, 1), (2, 0.3), (3, 0.1))
                .Swelling(0.4) * 0.6 + TouchEffects.Twinkle(dice, 8, 0.8) * 0.35),
        Recipe.Effect("giggle_in_bush", 3,
            dice => TouchEffects.Many(dice, 5, 0.4, () => TouchEffects.Bubble(dice.About(480, 0.1), 0.05))
                .With(Rustle(dice, 0.45) * 0.6, 0)),
        Recipe.Effect("rumble", 1,
            dice => TouchEffects.Many(dice, 30, 3.6, () => MotionEffects.Thump(dice, dice.About(90, 0.15), 0.6))
                .With(Wave.Noise(3.8, dice).Low(420).Swelling(0.3) * 0.4, 0)),
        Recipe.Effect("trumpeting", 2,
            dice => Wave.Tone(0.75, Arc(dice.About(330), dice.About(700), 520, 0.6).Swaying(24, 0.05), (1, 0.8), (2, 1), (3, 0.8), (4, 0.5),
                (5, 0.3)).Low(2300).Swelling(0.25).Room(0.25)),
        Recipe.Effect("flock", 2,
            dice => TouchEffects.Many(dice, 40, 1.3, () => Wave.Noise(0.06, dice).Band(dice.About(900, 0.3), 0.5).Swelling(0.3))),
        Recipe.Effect("digging", 3,
            dice => TouchEffects.Many(dice, 7, 0.5,
                () => Wave.Noise(0.09, dice).Low(dice.About(1100, 0.2)).Fading(0.03) + TouchEffects.Knock(dice, dice.About(190)) * 0.4)),
    ]).Select(static recipe => recipe.Of("Zoo"));

    /// <summary>
    /// The factor swings between 0.55 - 0.45 = 0.1 and 0.55 + 0.45 = 1, so the noise thins out but
    /// is never cut off or turned over.
    /// </summary>
    private static Wave Rustle(Random dice, double seconds) =>
        Wave.Noise(seconds, dice).Band(2300, 0.5).Shaped(static t => 0.55 + 0.45 * Math.Sin(t * Math.Tau * 11)).Swelling(0.35);
}
