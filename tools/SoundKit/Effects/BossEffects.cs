/*
 * Lists the recipes for a boss battle among pipes, from single knocks and gulps to loops that run
 * on. Most are layered from the private helpers Clank, Croak, Buzz and Putter and from the shared
 * touch, motion and thing effects. Plus and With lay waves over each other, while Then sets one
 * after another. Every recipe in the list is finally assigned to the same place by Of.
 */
using static SoundKit.Curves;
using static SoundKit.Recipe;

namespace SoundKit;

/// <summary>The power station that Sparkjaw is after: pipes that clank, flow and swallow.</summary>
public static class BossEffects
{
    /// <summary>Each gulp is a note higher than the one before.</summary>
    private static readonly double[] Gulps = [146.8, 174.6, 196, 220, 261.6, 293.7];

    /// <summary>A choir in four parts.</summary>
    private static readonly double[] Croaks = [146.8, 220, 174.6, 293.7];

    /// <summary>
    /// The gulps start on their note, dip to 0.72 of it and end at 1.5 times: the first goes 146.8,
    /// 106, 220. In the two-second loops the steady tones and the tremolo fit a whole number of
    /// times, 73.5 * 2 = 147 swings for the buzz and 3 * 2 = 6 for the tremolo, so end and
    /// beginning meet without a click. Whoever changes a pitch or a length there must keep that
    /// product whole.
    /// </summary>
    public static IEnumerable<Recipe> All => ((IEnumerable<Recipe>)
    [
        .. Gulps.Select((hertz, i) =>
            Effect($"lump_{i + 1}", dice =>
                Wave.Tone(0.2, Arc(hertz, hertz * 0.72, hertz * 1.5, 0.18), (1, 1), (2, 0.45), (3, 0.2))
                    .Swelling(0.35) + TouchEffects.Bubble(hertz * 2, 0.08) * 0.6)),
        .. Croaks.Select((hertz, i) => Effect($"frog_{i + 1}", dice => Croak(hertz).Then(Croak(hertz * 1.06) * 0.8, 0.03))),
        Effect("pipe_tap", 3, dice => Clank(dice, dice.About(330, 0.15)) * 0.9),
        Effect("pipe_turns", 3, dice =>
            Wave.Tone(0.26, Glide(dice.About(230), 390, 0.25).Swaying(31, 0.08), (1, 1), (2, 0.6), (3, 0.5), (4, 0.3)).Low(1700)
                .Swelling(0.6) * 0.45 + Clank(dice, 260) * 0.2 + Wave.Silence(0.25).Then(Clank(dice, 300))),
        Effect("pipe_flows", 3, dice =>
            TouchEffects.Many(dice, 9, 0.32, () => TouchEffects.Bubble(dice.About(420, 0.4), dice.About(0.05, 0.3)) * 0.7)),
        Effect("pipe_wobbles", 2, dice => Clank(dice, 290).Then(Clank(dice, 330) * 0.7, 0.02).Then(Clank(dice, 290) * 0.5, 0.02)),
        Effect("pipe_burp", 3, dice =>
            Wave.Tone(0.5, Glide(dice.About(120), 74, 0.45).Swaying(24, 0.2), (1, 1), (2, 0.8), (3, 0.6), (4, 0.4))
                .Low(900).Swelling(0.25).Room(0.3)),
        Effect("pipe_spits", 2, dice =>
            Wave.Tone(0.16, Glide(190, 620, 0.12), (1, 1), (2, 0.4)).Swelling(0.7).Then(ThingEffects.Splash(dice, 0.8) * 0.7)),
        Effect("pipes_break", 2,
            dice => TouchEffects.Many(dice, 13, 0.8, () => Clank(dice, dice.About(280, 0.45))) + MotionEffects.Thump(dice, 75, 1.1)),
        Effect("blast", 2, dice =>
            (MotionEffects.Thump(dice, 62, 1.5) + Wave.Noise(1, dice).Low(Glide(2600, 260, 0.8)).Fading(0.26) * 0.9 + Buzz(0.7, 88) * 0.4)
                .Room(0.25)),
        Effect("ball_flies", dice =>
            (Wave.Tone(2.9, t => 90 + 42 * t + 9 * Math.Sin(t * 41), (1, 1), (2, 0.6), (3, 0.5), (5, 0.3)).Low(1500)
                .Shaped(t => 0.25 + 0.25 * t) + Wave.Noise(2.9, dice).Band(Glide(700, 2100, 2.8), 0.5)
                .Shaped(t => 0.05 + 0.1 * t)).Ended()),
        Effect("connects", 2, dice =>
            Buzz(0.8, dice.About(98)).Fading(0.4, 0.01) + Wave.Tone(0.6, Glide(300, 900, 0.5), (1, 0.4), (2, 0.2)).Swelling(0.2) * 0.5),
        Effect("splash_long", 2,
            dice => ThingEffects.Splash(dice, 2.3)
                .With(TouchEffects.Many(dice, 14, 1, () => TouchEffects.Bubble(dice.About(380, 0.4), 0.07) * 0.5), 0.4)),
        Effect("horn", 2, dice => Wave.Tone(0.5, dice.About(220, 0.02), (1, 1), (2, 0.7), (3, 0.5), (4, 0.2)).Low(1300).Swelling(0.15)),
        Effect("turbine_spins", 2,
            dice => MotionEffects.Whoosh(dice, 300, 1100, 0.9)
                + Wave.Tone(0.9, Glide(dice.About(420), 170, 0.9).Swaying(19, 0.06), (1, 0.3), (2, 0.15)).Swelling(0.15)),
        Loop("field_loop", dice => Buzz(2, 73.5).Shaped(t => 0.7 + 0.3 * Math.Sin(Math.Tau * t * 3)) + Wave.Tone(2, 294, (1, 0.15), (2, 0.08))),
        Loop("turbine_loop", dice =>
            (Wave.Noise(2.4, dice).Band(520, 0.5)).Closed()
                .Shaped(t => 0.6 + 0.4 * Math.Sin(Math.Tau * t * 3)) + Wave.Tone(2, 110, (1, 0.12), (2, 0.1))),
        Loop("boat_loop", dice => Putter(dice).Cut(0, 2)),
    ]).Select(static recipe => recipe.Of("KippoVsSparkjaw/BossBattle"));

    /// <summary>
    /// The pitch bends only a little around the note, so that the four frogs stay in tune as a
    /// choir. The croaking comes from the shaping: 46 times a second the loudness runs from full to
    /// almost nothing, which makes about eight pulses in 0.17 seconds.
    /// </summary>
    private static Wave Croak(double hertz) =>
        Wave.Tone(0.17, Arc(hertz * 0.9, hertz * 1.08, hertz * 0.95, 0.16), (1, 1), (2, 0.8), (3, 0.7), (4, 0.4), (5, 0.2))
            .Shaped(t => 0.45 + 0.55 * Math.Sin(Math.Tau * 46 * t)).Low(1500).Swelling(0.3);

    /// <summary>Copper that is hollow.</summary>
    private static Wave Clank(Random dice, double hertz) =>
        Wave.Tone(0.45, hertz, (1, 1), (2.32, 0.5), (3.9, 0.28), (5.4, 0.1)).Fading(0.09, 0.002) + Wave.Noise(0.03, dice)
            .Low(1800).Fading(0.006, 0.0005) * 0.5;

    /// <summary>
    /// Odd overtones alone give the hollow hum of electricity. The wave has no fade of its own;
    /// callers that need one add it, and field_loop does without so that it can join up.
    /// </summary>
    private static Wave Buzz(double seconds, double hertz) => Wave.Tone(seconds, hertz, (1, 1), (3, 0.6), (5, 0.4), (7, 0.25));

    /// <summary>Eight strokes, so that it goes on for ever.</summary>
    private static Wave Putter(Random dice)
    {
        // Two seconds of silence are the bed for the strokes and give the loop its full length,
        // including the pause after the last one.
        Wave all = Wave.Silence(2);
        // The count must stay even, because high and low strokes alternate: the last one is low,
        // and the loop starts again with a high one.
        for (int i = 0; i < 8; i++)
        {
            // The strokes start every 0.25 seconds, the last at 1.75. It lasts 0.13 and is over at
            // 1.88, so nothing is cut off where boat_loop ends at two seconds. Each slides down to
            // 84 hertz, from 128 or 112 in turn, with a little dull noise as the puff.
            all = all.With(Wave.Tone(0.13, Glide(i % 2 == 0 ? 128 : 112, 84, 0.12), (1, 1), (2, 0.6), (3, 0.3))
                .Fading(0.035, 0.006) + Wave.Noise(0.1, dice).Low(700).Fading(0.03) * 0.35, i * 0.25);
        }

        return all;
    }
}
