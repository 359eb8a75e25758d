/*
 * Describes the sounds of a game with living cups as recipes, along with a chick, needles and a
 * kettle. A single porcelain clink, scaled by a height factor, is the main building block: it
 * marks landings, the rise and fall of the cups, and the hops of a swap. The swaps come from a
 * helper that returns a whole recipe, the other helpers return waves, and the closing Select marks
 * the list with "TrickOrTreat".
 */
using static SoundKit.Curves;

namespace SoundKit;

/// <summary>Trick-or-treat, the game of cups: porcelain that runs, giggles and flies.</summary>
public static class CupEffects
{
    /// <summary>
    /// A landing cup bounces at 0, 0.13 and 0.22 seconds: the gaps shrink while the clinks grow
    /// higher and softer, as with a thing that comes to rest.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Effect("cup_clinks", 4, dice => Clink(dice, 1)),
        Recipe.Effect("cup_giggles", 3, dice => Giggle(dice)),
        Recipe.Effect("cup_flies", 2,
            dice => TouchEffects.Slide(dice.About(480), dice.About(1250), 0.6).With(MotionEffects.Whoosh(dice, 300, 1400, 0.5) * 0.6, 0)),
        Recipe.Effect("cup_lands", 3,
            dice => Clink(dice, 0.62).With(Clink(dice, 0.7) * 0.6, 0.13)
                .With(Clink(dice, 0.76) * 0.35, 0.22) + MotionEffects.Thump(dice, 130, 0.6) * 0.5),
        Recipe.Effect("cups_rise", dice => TouchEffects.Slide(dice.About(420), 840, 0.45) * 0.5 + Clink(dice, 0.9) * 0.5),
        Recipe.Effect("cups_down", 2, dice => Clink(dice, 0.7) + TouchEffects.Knock(dice, 210) * 0.7),
        Swap("cups_swap_quick", 0.55, 5),
        Swap("cups_swap_easy", 0.75, 6),
        Swap("cups_swap_slow", 1, 7),
        Recipe.Effect("chick_peeps", 3, dice => Peep(dice).Then(Peep(dice), 0.05)),
        Recipe.Effect("needles", 3, dice => TouchEffects.Many(dice, 7, 0.6, () => TouchEffects.Clack(dice, 0.8) * 0.6)),
        Recipe.Effect("kettle", 2,
            dice => (Wave.Tone(0.9, Arc(620, dice.About(1350), 1100, 0.8).Swaying(22, 0.012), (1, 1), (2, 0.2)) * 0.6
                + Wave.Noise(0.9, dice).Band(1800, 0.5) * 0.35).Swelling(0.6)),
    ]).Select(static recipe => recipe.Of("TrickOrTreat"));

    /// <summary>A cup that is set down: the larger, the lower.</summary>
    private static Wave Clink(Random dice, double height) =>
        Wave.Tone(0.6, dice.About(1180 * height), (1, 1), (1.52, 0.4), (2.41, 0.3), (3.1, 0.12))
            .Fading(0.09, 0.001) + Wave.Noise(0.02, dice).Low(3000).Fading(0.004) * 0.4;

    /// <summary>Somebody laughs inside a cup.</summary>
    private static Wave Giggle(Random dice)
    {
        // Drawn once, before the loop, so the four laughs belong to one voice.
        double hertz = dice.About(560);
        Wave all = Wave.Silence(0.01);
        for (int i = 0; i < 4; i++)
        {
            // The factor falls through 1.16, 1.09, 1.02 and 0.95, and the loudness through 1,
            // 0.86, 0.72 and 0.58. Laughs start 0.115 apart and last 0.1, which leaves a tiny
            // breath between them.
            double here = hertz * (1.16 - i * 0.07);
            all = all.With(Wave.Tone(0.1, Arc(here, here * 1.25, here * 0.9, 0.1), (1, 1), (2, 0.55), (3, 0.3), (4, 0.12))
                .Swelling(0.35), i * 0.115, 1 - i * 0.14);
        }

        // Room comes after the loop, so the whole laugh shares one echo.
        return all.Room(0.3, 0.2);
    }

    private static Wave Peep(Random dice) => Wave.Tone(0.13, Arc(dice.About(1700), dice.About(2500), 2100, 0.12), (1, 1), (2, 0.12)).Swelling(0.4);

    /// <summary>Two cups run round each other on little hops.</summary>
    private static Recipe Swap(string name, double seconds, int hops) => Recipe.Effect(name, 2, dice =>
    {
        Wave all = MotionEffects.Whoosh(dice, 250, 1100, seconds) * 0.7;
        for (int i = 0; i < hops; i++)
        {
            // The hops divide the whoosh evenly: with 0.55 seconds and 5 hops the clinks start at
            // 0.033, 0.143, 0.253, 0.363 and 0.473. Since i + 0.3 stays below hops, none starts
            // after the whoosh is over. The remainder of 3 cycles the height through 0.72, 0.78
            // and 0.84, like feet that alternate.
            all = all.With(Clink(dice, 0.72 + 0.06 * (i % 3)) * 0.4, seconds * (i + 0.3) / hops);
        }

        return all;
    });
}
