/*
 * Holds the recipes of the PartyTower kit, from the lift and the food to the sky and its winds.
 * All lists them with the functions that make their sound, and the private methods below build the
 * longer ones out of TouchEffects, MotionEffects and Orchestra. One Random runs through a whole
 * sound, and nested calls draw from it in turn, so moving or adding a draw changes those after it.
 * Lambdas given to Many are run once for every grain, so the grains of one sound differ.
 */
using static SoundKit.Curves;
using static SoundKit.Recipe;

namespace SoundKit;

/// <summary>The party tower: a lift in a straw, food that grows and bursts.</summary>
public static class TowerEffects
{
    /// <summary>
    /// The cast gives the list a type, which Select needs. Loops have to meet themselves at the
    /// seam: dizzy_loop has no Closed, but its 2 s hold 5 whole sways of pitch and 10 of loudness.
    /// Blow fits its rounds to the seconds asked for, not to the 0.4 s longer noise: 6 rounds in 2
    /// s are three a second. Shrink raises pitch by 1.33 a step, so its factors are 1, 1.33, 1.77
    /// and 2.35, at 0, 0.525, 1.05 and 1.575 s, and the closing phrase enters at 1.6 s.
    /// </summary>
    public static IEnumerable<Recipe> All => ((IEnumerable<Recipe>)
    [
        Effect("food_grows", 3, dice => Swell(dice, 1.9)),
        Effect("food_bursts", 2,
            dice => (TouchEffects.Bubble(190, 0.16) * 1.3 + MotionEffects.Thump(dice, 85, 1))
                .With(TouchEffects.Many(dice, 26, 0.9, () => Splat(dice)), 0.04).Room(0.25)),
        .. Effects("food_fanfare", ["E4+G4+C5 E4+G4+C5 G4+C5+E5 -", "C4+E4+G4 E4+G4+C5 G4+C5+G5 -"],
            (melody, dice) => Orchestra.Phrase(Instrument.Brass, melody, 240, 0.5).With(TouchEffects.Twinkle(dice, 8, 0.5) * 0.4, 0.3)),
        Effect("lift_call", 2, dice => TouchEffects.Clack(dice, 1.1) + Orchestra.Phrase(Instrument.Vibraphone, "E5 A5", 260, 0.7) * 0.8),
        Effect("lift_travels", dice => Slurp(dice, 1.8)),
        Effect("lift_bell", _ => Orchestra.Phrase(Instrument.Vibraphone, "A4 E5 -", 200, 1.1)),
        Effect("lift_door", 5, dice => MotionEffects.Thump(dice, dice.About(130), 0.5) + TouchEffects.Clack(dice, 0.7) * 0.6),
        Effect("straw_slurps", 3,
            dice => Slurp(dice, dice.About(1.1, 0.1), peak: 0.12)
                .With(TouchEffects.Many(dice, 9, 0.5, () => TouchEffects.Bubble(dice.About(240, 0.3), 0.06)), 0.9)),
        Effect("glass", 3, dice =>
            Wave.Tone(0.9, dice.About(880, 0.04), (1, 1), (2.7, 0.35), (5.1, 0.1))
                .Fading(0.16) * 0.8 + TouchEffects.Clack(dice, 1.4) * 0.3),

        // On the way from one to the other
        Effect("giants_come", GiantsCome),
        Effect("pintor_shrinks",
            dice => Shrink(step => TouchEffects.Bubble(210 * step, 0.16)
                .With(TouchEffects.Slide(620 * step, 400 * step, 0.3) * 0.5, 0.02) + MotionEffects.Thump(dice, 120 * step, 0.4))),
        Effect("hummera_shrinks",
            dice => Shrink(step => Wave.Noise(0.36, dice).Band(700 * step, 0.6).Shaped(static t => 0.5 + 0.5 * Math.Sin(t * Math.Tau * 26))
                .Fading(0.16) + TouchEffects.Slide(900 * step, 600 * step, 0.3) * 0.5)),

        // In the sky
        Effect("balloons_appear",
            dice => TouchEffects.Many(dice, 3, 0.5, () => TouchEffects.Bubble(dice.About(430, 0.15), 0.09))
                .With(Orchestra.Phrase(Instrument.Harp, "D5 F#5 A5 D6", 260, 0.9) * 0.7, 0.1)),
        Effect("balloons_leave", dice => MotionEffects.Whoosh(dice, 420, 1500, 1.1) * 0.6 + TouchEffects.Slide(420, 1050, 0.9) * 0.4),
        .. Effects("balloon_caught", ["D5 A5 D6", "F#5 A5 D6", "A5 D6 F#6"],
            (melody, dice) => TouchEffects.Bubble(dice.About(380), 0.1)
                + Orchestra.Phrase(Instrument.Glockenspiel, melody, 330, 0.7) * 0.8),
        Recipe.Loop("whirlwind_loop", dice => Blow(dice, 3, 520, 3)),
        Effect("sucked_in", 2, dice => MotionEffects.Whoosh(dice, 1300, 340, 0.8) + TouchEffects.Slide(900, 300, 0.6) * 0.4),
        Recipe.Loop("dizzy_loop",
            dice => Wave.Tone(2, static t => 700 + 130 * Math.Sin(t * Math.Tau * 2.5), (1, 0.7), (2, 0.15))
                .Shaped(static t => 0.55 + 0.45 * Math.Sin(t * Math.Tau * 5)) * 0.5),
        Effect("gust", 3, dice => MotionEffects.Whoosh(dice, 380, dice.About(1300), 1.2)),
        Effect("tunnel_in", 2, dice => MotionEffects.Whoosh(dice, 260, 1400, 0.7).With(TouchEffects.Twinkle(dice, 6, 0.4) * 0.3, 0.2)),
        Recipe.Loop("tunnel_loop", dice => Blow(dice, 2, 950, 6)),
        Effect("tunnel_out", 2, dice => MotionEffects.Whoosh(dice, 1600, 420, 0.8).With(TouchEffects.Bubble(330, 0.12), 0.1)),
        Effect("cloud_bursts", 3, dice => MotionEffects.Thump(dice, 150, 0.6) + (Wave.Noise(0.6, dice).Low(900).Fading(0.18) * 0.7)),
        Recipe.Loop("rain_loop",
            dice => TouchEffects.Many(dice, 260, 4, () => TouchEffects.Bubble(dice.About(1200, 0.4), 0.012) * 0.35)
                .Closed() + (Wave.Noise(4.4, dice).Band(2300, 0.3).Closed() * 0.35)),
        Effect("paper_plane", 3,
            dice => MotionEffects.Whoosh(dice, 700, 1700, 0.6) * 0.6
                + (Wave.Noise(0.3, dice).Band(2600, 0.5).Shaped(static t => 0.5 + 0.5 * Math.Sin(t * Math.Tau * 38)).Fading(0.1) * 0.4)),
        Effect("bee_loops", 3, dice =>
            Wave.Tone(0.9, Glide(dice.About(200), 520, 0.45).Swaying(9, 0.12), (1, 0.7), (2, 0.5), (3, 0.3), (4, 0.15)).Low(1700)
                .Swelling(0.06)),
        Effect("into_bubble", 2, dice => TouchEffects.Bubble(dice.About(230), 0.2).With(TouchEffects.Bubble(460, 0.1) * 0.6, 0.12)),
        Effect("cloud_whizzes", 3,
            dice => Wave.Tone(1.7, Glide(dice.About(420), 120, 1.6).Swaying(21, 0.25), (1, 0.8), (2, 0.6), (3, 0.45), (4, 0.25)).Low(1700)
                .Swelling(0.1) + (Wave.Noise(1.7, dice).Band(Glide(1800, 600, 1.6), 0.5).Swelling(0.1) * 0.5)),
        Recipe.Loop("wings_loop", dice => Wave.Noise(1.4, dice).Band(620, 0.6).Closed().Shaped(static t => 0.5 + 0.5 * Math.Sin(t * Math.Tau * 20))),
    ]).Select(static recipe => recipe.Of("PartyTower"));

    /// <summary>Something is blown up, breath by breath, and creaks.</summary>
    private static Wave Swell(Random dice, double seconds)
    {
        // The pitch climbs from about 130 to about 420 Hz over the whole length, and both ends are
        // drawn anew, so no two breaths start or stop quite alike.
        Wave rise = Wave.Tone(seconds, Glide(dice.About(130, 0.05), dice.About(420, 0.05), seconds).Swaying(7, 0.05), (1, 1), (2, 0.35),
            (3, 0.15)).Swelling(0.5) * 0.6;
        // The creaks start within the first 85 percent, so that they end before the tone does.
        // With 1.9 s the last can start just before 1.615 s, and a bubble of 0.05 s is a tone of
        // 0.13 s, which is over by 1.75 s.
        return rise.With(TouchEffects.Many(dice, 12, seconds * 0.85, () => TouchEffects.Bubble(dice.About(330, 0.3), 0.05)) * 0.5, 0);
    }

    /// <summary>Three steps, each nearer, at which the glasses clink; and then the landing.</summary>
    private static Wave GiantsCome(Random dice)
    {
        // With returns the mixed wave, so the result is gathered in this variable. The silence
        // sets a length that leaves room after the landing at 8.65 s for its glasses to ring.
        Wave all = Wave.Silence(10.1);
        // Pairs of start time and size. The three steps come about 2.84 s apart and grow from 0.45
        // to 0.9; the landing waits a little longer, 2.98 s, and is the heaviest at 1.2.
        foreach ((double at, double size) in (ReadOnlySpan<(double, double)>)[(0, 0.45), (2.84, 0.7), (5.67, 0.9), (8.65, 1.2)])
        {
            // Size drives both the blow and its echo in the glasses, which answer 0.08 s later.
            // The cast rounds down, so the four sizes give 4, 6, 8 and 10 bells, and their gain
            // grows too, from about 0.11 to 0.3. A size below about 0.12 would leave no bells.
            all = all.With(MotionEffects.Thump(dice, 58, size) + MotionEffects.Thump(dice, 92, size * 0.6), at)
                .With(TouchEffects.Twinkle(dice, (int)(size * 9), 0.7) * (0.25 * size), at + 0.08);
        }

        return all;
    }

    /// <summary>In as many steps as one sees, each higher than the one before.</summary>
    private static Wave Shrink(Func<double, Wave> step) =>
        Enumerable.Range(0, 4).Aggregate(Wave.Silence(2.3), (all, i) => all.With(step(Math.Pow(1.33, i)), i * 0.525))
            .With(Orchestra.Phrase(Instrument.Glockenspiel, "A5 C6 E6 A6", 460, 0.5) * 0.5, 1.6);

    /// <summary>
    /// One wet scrap of the 26 that food_bursts scatters: dull noise for the slap, and a half as
    /// loud bubble for the drop. Both pitches are drawn inside, so it has to be called per scrap
    /// rather than made once and reused.
    /// </summary>
    private static Wave Splat(Random dice) =>
        Wave.Noise(0.12, dice).Low(dice.About(1500, 0.3)).Fading(0.04) + TouchEffects.Bubble(dice.About(260, 0.25), 0.05) * 0.5;

    /// <summary>The last drops through a straw.</summary>
    private static Wave Slurp(Random dice, double seconds, double peak = 0.35) =>
        Wave.Noise(seconds, dice).Band(Glide(420, 1500, seconds), 0.35)
            .Shaped(t => 0.55 + 0.45 * Math.Sin(t * Math.Tau * (13 + 9 * t))).Swelling(peak)
        + Wave.Tone(seconds, Glide(150, 340, seconds).Swaying(17, 0.08), (1, 0.7), (2, 0.3)).Swelling(peak) * 0.5;

    /// <summary>Wind that goes round and round.</summary>
    private static Wave Blow(Random dice, double seconds, double hertz, int rounds) =>
        Wave.Noise(seconds + 0.4, dice).Band(hertz, 0.4).Closed().Shaped(t => 0.62 + 0.38 * Math.Sin(t * Math.Tau * rounds / seconds));
}
