/*
 * Describes the sounds of the building site as recipes tagged "BuildingSite": falling storeys, a
 * lorry, workers and a crowd. They are mixed from TouchEffects, MotionEffects and filtered noise,
 * while the lorry borrows its horn from RecyclingEffects. Crowd layers voices for crowd_ohh, which
 * hands it the curve that they slide along.
 */
using static SoundKit.Curves;

namespace SoundKit;

/// <summary>The building site: everything that falls down.</summary>
public static class SiteEffects
{
    /// <summary>
    /// In crowd_ohh each voice starts at 1.25 times its pitch, falls to 0.8 times at 0.8 s and
    /// stays there: 180 Hz goes from 225 Hz to 144 Hz. A negative gap in Then, as in lorry_stops,
    /// lets the next part begin before the last one has ended.
    /// </summary>
    public static IEnumerable<Recipe> All => ((IEnumerable<Recipe>)
    [
        Recipe.Effect("storey_falls", 5,
            dice => MotionEffects.Thump(dice, dice.About(105, 0.15), 0.8).With(TouchEffects.Clack(dice, dice.About(0.6, 0.2)) * 0.7, 0.01)
                .With(TouchEffects.Knock(dice, dice.About(230)) * 0.4, dice.About(0.08, 0.3))),
        Recipe.Effect("wall_cracks", 5,
            dice => TouchEffects.Many(dice, 7, 0.25, () => TouchEffects.Clack(dice, dice.About(0.7, 0.3)) * 0.6)
                .With(MotionEffects.Thump(dice, dice.About(90), 0.7), 0)),
        Recipe.Effect("lorry_toots", 2, dice => RecyclingEffects.Horn(dice.About(0.13, 0.1)).Then(RecyclingEffects.Horn(0.3), 0.05).Room(0.15)),
        Recipe.Effect("lorry_stops", 2,
            dice => (Wave.Noise(0.5, dice).Band(Glide(2300, 700, 0.45), 0.5).Swelling(0.15) * 0.7)
                .Then(Wave.Noise(0.35, dice).Band(1500, 0.4).Fading(0.12) * 0.6, -0.1)),
        Recipe.Effect("crowd_ohh", 2, dice => Crowd(dice, 0.9, static (t, hertz) => hertz * (1.25 - 0.45 * Math.Min(1, t / 0.8)))),
        Recipe.Effect("heave", 4,
            dice => Wave.Tone(0.26, Arc(dice.About(170), dice.About(250), 150, 0.24), (1, 1), (2, 0.7), (3, 0.5), (4, 0.25)).Low(1300)
                .Swelling(0.2)),
        Recipe.Effect("cone_plops", 3, dice => TouchEffects.Bubble(dice.About(330), 0.12).Then(MotionEffects.Spring(dice, 260, 0.25) * 0.5, -0.03)),
    ]).Select(static recipe => recipe.Of("BuildingSite"));

    /// <summary>Several voices that slide together.</summary>
    private static Wave Crowd(Random dice, double seconds, Func<double, double, double> slide)
    {
        Wave all = Wave.Silence(seconds);
        foreach (double voice in (double[])[180, 225, 262, 330, 395])
        {
            // Drawn once for each voice and outside the lambda, so that the pitch holds still
            // while the tone is computed.
            double hertz = dice.About(voice, 0.03);
            // The factor of 0.3 leaves room for five voices at once, and the drawn start keeps
            // them from setting in together.
            all = all.With((Wave.Tone(seconds, t => slide(t, hertz), (1, 1), (2, 0.5), (3, 0.25)).Low(1400).Swelling(0.25)) * 0.3,
                dice.About(0.04, 0.5));
        }

        return all.Room(0.2);
    }
}
