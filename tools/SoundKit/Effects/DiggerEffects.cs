/*
 * Describes the sounds of a digger and a jackhammer as recipes. All joins two groups, since each
 * has its own mark, "BuildingSite/Digger" or "BuildingSite/Jackhammer"; a new recipe must go into
 * the group whose mark it needs. The digger's two motor loops share one engine builder and differ
 * in pitch, and both drill sounds share one rattle builder and differ in the number of blows.
 */
using static SoundKit.Curves;
using static SoundKit.Recipe;

namespace SoundKit;

/// <summary>Machines of the building site: they hum in good spirits, hiss and rattle.</summary>
public static class DiggerEffects
{
    /// <summary>Whole numbers of waves fit into it.</summary>
    private const double Round = 2;

    /// <summary>
    /// The pitches given to Whirr must make whole numbers of waves in the two seconds of Round, or
    /// the loop clicks at its seam: 110, 165, 147 and 220 hertz give 220, 330, 294 and 440. The
    /// throb of 9 a second fits too, 18 times. Noise has no such period, so Whirr makes it 0.4
    /// seconds longer and passes it through Closed.
    /// </summary>
    public static IEnumerable<Recipe> All =>
    [
        .. ((Recipe[])
        [
            Effect("digger_hiss", 3,
                dice => Wave.Noise(0.28, dice).Band(Glide(dice.About(2300), 1200, 0.25), 0.5)
                    .Fading(0.08, 0.01) * 0.6 + TouchEffects.Knock(dice, dice.About(170)) * 0.7),
            Loop("turns_loop", static dice => Whirr(dice, 110, 165)),
            Loop("arm_loop", static dice => Whirr(dice, 147, 220)),
            Effect("stone_found", 3,
                dice => TouchEffects.Knock(dice, dice.About(140))
                    .With(TouchEffects.Many(dice, 12, 0.4, () => TouchEffects.Knock(dice, dice.About(380, 0.4)) * 0.35), 0.03)
                    .With(TouchEffects.Bubble(dice.About(300), 0.1) * 0.6, 0.18)),
            Effect("stone_in_truck", 3,
                dice => (Wave.Tone(0.6, dice.About(170), (1, 1), (1.51, 0.6), (2.37, 0.4), (3.3, 0.2))
                    .Fading(0.12, 0.001) + MotionEffects.Thump(dice, 82, 1))
                    .With(TouchEffects.Many(dice, 8, 0.3, () => TouchEffects.Knock(dice, dice.About(420, 0.3)) * 0.3), 0.04)),
            Effect("backs_in", _ => Beeps(4)),
            Effect("lid_opens", 2, dice =>
                MotionEffects.Spring(dice, dice.About(250), 0.3) * 0.5 + Wave.Noise(0.3, dice)
                    .Band(Glide(700, 1900, 0.3), 0.5).Swelling(0.4) * 0.5),
            Effect("lid_closes", 2, dice =>
                (Wave.Noise(0.25, dice).Band(Glide(1700, 700, 0.25), 0.5).Swelling(0.5) * 0.4).With(TouchEffects.Clack(dice, 0.7), 0.08)),
            Effect("sniffs", 3, dice => Sniff(dice).With(Sniff(dice), 0.17).With(Sniff(dice), 0.32)),
        ]).Select(static recipe => recipe.Of("BuildingSite/Digger")),
        .. ((Recipe[])
        [
            Effect("drills", 3, dice => Rattle(dice, 1.9, dice.About(17))),
            Effect("drills_fast", 2, dice => Rattle(dice, 1.9, dice.About(26))),
            Effect("road_cracks", 3,
                dice => (MotionEffects.Thump(dice, 70, 1.2) + TouchEffects.Knock(dice, 190))
                    .With(TouchEffects.Many(dice, 14, 0.5, () => TouchEffects.Knock(dice, dice.About(330, 0.4)) * 0.4), 0.03)),
        ]).Select(static recipe => recipe.Of("BuildingSite/Jackhammer")),
    ];

    /// <summary>An engine that pulls, and oil that is pressed through pipes.</summary>
    private static Wave Whirr(Random dice, double low, double high) =>
        ((Wave.Tone(Round, low, (1, 0.7), (2, 0.5), (3, 0.3)) + Wave.Tone(Round, high, (1, 0.5), (2, 0.2))) * 0.6
            + (Wave.Noise(Round + 0.4, dice).Band(620, 0.7) * 0.35).Closed())
            .Shaped(static t => 0.75 + 0.25 * Math.Sin(Math.Tau * t * 9)) * 0.5;

    /// <summary>
    /// Beeps last 0.3 seconds and start 0.6 apart, so sound and pause are equally long. Four of
    /// them start at 0, 0.6, 1.2 and 1.8.
    /// </summary>
    private static Wave Beeps(int count)
    {
        // A mere seed for the loop; with a count of zero it would be the whole result.
        Wave all = Wave.Silence(0.01);
        for (int i = 0; i < count; i++)
        {
            all = all.With(Wave.Tone(0.3, 622, (1, 1), (2, 0.3), (3, 0.1)).Swelling(0.1), i * 0.6);
        }

        return all;
    }

    /// <summary>
    /// The band of noise slides upwards, as when air is drawn in. The caller starts three of these
    /// at 0, 0.17 and 0.32, so they follow each other without overlapping.
    /// </summary>
    private static Wave Sniff(Random dice) => Wave.Noise(0.12, dice).Band(Glide(dice.About(1500), 2300, 0.1), 0.6).Swelling(0.5);

    /// <summary>Soft blows, so fast that they nearly sing.</summary>
    private static Wave Rattle(Random dice, double seconds, double blows)
    {
        Wave all = Wave.Silence(seconds);
        // The bound is a fraction, so a last blow is still struck if it starts before the end: 1.9
        // seconds at 17 blows give 32.3, so i runs from 0 to 32 and the last blow falls at about
        // 1.88.
        for (int i = 0; i < seconds * blows; i++)
        {
            // Knock and clack are drawn anew for each blow, which keeps the row from sounding like
            // one copied sample. As blows is a double, i / blows keeps its fraction.
            all = all.With(TouchEffects.Knock(dice, dice.About(155, 0.06)) + TouchEffects.Clack(dice, 0.6) * 0.25, i / blows);
        }

        return all;
    }
}
