/*
 * Makes the sounds of a fight in the sand from three kinds of material: low rumbling, bursts of
 * noise whose filter closes, and clouds of small grains. Rumble and Grit provide the first and the
 * last, while knocks, thumps and whooshes come from the other effect classes. Heavier moments
 * stack more of these layers, and With starts the grains slightly after the blow.
 */
using static SoundKit.Curves;
using static SoundKit.Recipe;

namespace SoundKit;

/// <summary>Sand that whirls, and stones that fly into it.</summary>
public static class SandFightEffects
{
    /// <summary>
    /// In quake only the rumble grows, from 0.35 to about 1 over 2.7 s; the grit is added after
    /// Shaped and keeps its level, and Ended covers both. The pulse of whirl_loop is laid on after
    /// Closed and beats 2.5 times a second, five times in 2 s. In victory both parts have 14 places
    /// at the same speed, so brass chord and tuba meet on the eleventh. Change the length of one
    /// and the other must follow.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        // Something heavy is on its way up.
        Effect("quake", 2, dice =>
            (Rumble(dice, 2.7, Glide(240, 560, 2.6))
                .Shaped(static t => 0.35 + 0.25 * t) + TouchEffects.Many(dice, 34, 2.6, () => Grit(dice, 0.07) * 0.5)).Ended()),
        Effect("rises", 2, dice =>
            (MotionEffects.Thump(dice, 55, 1.6) + Wave.Noise(1.3, dice).Low(Glide(2300, 300, 1.1)).Fading(0.34) * 0.9)
                .With(TouchEffects.Many(dice, 26, 1, () => Grit(dice, 0.09) * 0.7), 0.06).Room(0.2)),
        Loop("whirl_loop", static dice =>
            (Wave.Noise(2.4, dice).Band(360, 0.5) + Wave.Noise(2.4, dice).Band(1300, 0.6) * 0.35).Closed()
                .Shaped(static t => 0.6 + 0.4 * Math.Sin(Math.Tau * t * 2.5))),
        Effect("sand_bursts", 3,
            dice => (Wave.Noise(0.5, dice).Low(Glide(dice.About(1900, 0.2), 380, 0.4))
                .Fading(0.12, 0.004) + MotionEffects.Thump(dice, 85, 0.6) * 0.7)
                .With(TouchEffects.Many(dice, 12, 0.4, () => Grit(dice, 0.05) * 0.6), 0.03)),

        // Out of the ground, and home.
        Effect("stone_comes", 3,
            dice => TouchEffects.Knock(dice, dice.About(150))
                .With(TouchEffects.Many(dice, 9, 0.3, () => TouchEffects.Knock(dice, dice.About(360, 0.4)) * 0.35), 0.02)),
        Effect("stone_flies", 3, dice => MotionEffects.Whoosh(dice, 260, 900, 0.45)),
        Effect("stone_hits", 3, dice =>
            (TouchEffects.Knock(dice, dice.About(120)) + MotionEffects.Thump(dice, 72, 0.9))
                .With(TouchEffects.Many(dice, 14, 0.5,
                    () => TouchEffects.Knock(dice, dice.About(420, 0.4)) * 0.3 + Grit(dice, 0.05) * 0.5), 0.03)),

        // Peace.
        Effect("victory",
            static _ => Orchestra.Phrase(Instrument.Brass, "Eb5 Eb5 Eb5 G5 - F5 G5 Bb5 - - Eb5+G5+Bb5+Eb6 - - -", 130, 0.9)
                .With(Orchestra.Phrase(Instrument.Tuba, "Eb3 - Eb3 Bb2 - Bb2 Bb2 Bb2 - - Eb3 - - -", 130, 0.9), 0)),
    ]).Select(static recipe => recipe.Of("BuildingSite/Sand"));

    /// <summary>Small speakers have to play it, too, so most of it lies above the ground tone.</summary>
    private static Wave Rumble(Random dice, double seconds, Func<double, double> tone) =>
        Wave.Noise(seconds, dice).Low(tone) + Wave.Tone(seconds, 46, (2, 0.3), (4, 0.4), (5, 0.3), (7, 0.25), (9, 0.15))
            .Shaped(static t => 0.6 + 0.4 * Math.Sin(Math.Tau * 11 * t));

    /// <summary>
    /// One grain of sand. The fade is a quarter of the length, 0.0125 s for 0.05, so longer grains
    /// also ring longer. Call it inside the lambda given to Many, so that each grain draws its own
    /// band.
    /// </summary>
    private static Wave Grit(Random dice, double seconds) => Wave.Noise(seconds, dice).Band(dice.About(1500, 0.4), 0.7).Fading(seconds / 4, 0.002);
}
