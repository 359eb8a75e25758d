/*
 * Describes the sounds of a room full of wires as recipes: turning and breaking wires, sparks,
 * lamps and doorbells. The private builders are shared, so a change to one is heard in several
 * recipes: the hum lies under the crackle, the crackle returns when a wire breaks, and the bell
 * makes both the doorbells and the chord for the light. The closing Select marks the recipes with
 * "PartyTower/Circuit".
 */
using static SoundKit.Curves;
using static SoundKit.Recipe;

namespace SoundKit;

/// <summary>The room of wires: all that sparks, clicks and rings there.</summary>
public static class CircuitEffects
{
    /// <summary>
    /// Numbered names come from a pitch's place in its array, so reordering the pitches changes
    /// what current_1 or doorbell_2 sounds like. A doorbell's first note is 1.26 times its second,
    /// a major third higher: 523.3 is preceded by about 659.4.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Effect("wire_turns", 4, dice =>
            TouchEffects.Clack(dice, 0.8) + Wave.Tone(0.2, Glide(dice.About(420), 560, 0.12), (1, 1), (2, 0.4)).Fading(0.05) * 0.35),
        Effect("wire_wobbles", 2,
            dice => TouchEffects.Clack(dice, 0.6).Then(TouchEffects.Clack(dice, 0.7) * 0.7, 0.04)
                .Then(TouchEffects.Clack(dice, 0.6) * 0.5, 0.04)),
        .. ((double[])[440, 493.9, 523.3, 587.3, 659.3]).Select((hertz, i) => Effect($"current_{i + 1}", dice =>
            Wave.Tone(0.55, hertz, (1, 1), (2, 0.4), (3, 0.2)).Fading(0.15, 0.004).Room(0.15) + Hum(dice, 0.3, 110) * 0.25)),
        Effect("breaks", 2, dice => TouchEffects.Many(dice, 9, 0.7, () => Crackle(dice)) + MotionEffects.Thump(dice, 90, 0.6)),
        Effect("spark", 4, Crackle),
        Effect("light", _ => Chime([440, 554.4, 659.3, 880])),
        Effect("comes", 2, dice => MotionEffects.Whoosh(dice, 260, 900, 0.6)),
        Effect("goes", 2, dice => MotionEffects.Whoosh(dice, 400, 1300, 0.5)),
        .. ((double[])[523.3, 784]).Select((low, i) => Effect($"doorbell_{i + 1}", _ => Bell(low * 1.26, 0.5).Then(Bell(low, 0.9), 0.02))),
        Effect("spark_mouse", 3,
            dice => Wave.Tone(0.1, Arc(900, dice.About(1500, 0.1), 1100, 0.09), (1, 1), (2, 0.3)).Swelling(0.4)
                .Then(Crackle(dice) * 0.5, 0.02)),
        Effect("filler", 4, dice => TouchEffects.Knock(dice, dice.About(300, 0.2))),
        Effect("bulb", 3, dice => Wave.Tone(0.7, dice.About(1046, 0.06), (1, 1), (2.76, 0.3), (5.4, 0.08)).Fading(0.2, 0.003).Room(0.2)),
    ]).Select(static recipe => recipe.Of("PartyTower/Circuit"));

    /// <summary>
    /// Odd overtones alone give the hollow buzz of a square wave.
    /// </summary>
    private static Wave Hum(Random dice, double seconds, double hertz) =>
        Wave.Tone(seconds, hertz, (1, 1), (3, 0.6), (5, 0.4), (7, 0.2)).Swelling(0.3);

    /// <summary>Small lightning that tickles.</summary>
    private static Wave Crackle(Random dice) =>
        TouchEffects.Many(dice, 5, 0.16, () => Wave.Noise(0.03, dice).Band(dice.About(1700, 0.3), 0.8).Fading(0.007, 0.0006))
            + Hum(dice, 0.18, dice.About(130, 0.2)) * 0.35;

    /// <summary>
    /// Overtones at 3.01 and 4.2 lie off the whole multiples and so ring like metal. The fade
    /// follows the length: 0.175 for 0.5 seconds, 0.315 for 0.9.
    /// </summary>
    private static Wave Bell(double hertz, double seconds) =>
        Wave.Tone(seconds, hertz, (1, 1), (2, 0.35), (3.01, 0.25), (4.2, 0.1)).Fading(seconds * 0.35, 0.003).Room(0.2);

    /// <summary>
    /// The index travels in the tuple because a static lambda can't capture it. Four notes start at
    /// 0, 0.11, 0.22 and 0.33, and overlap into a chord.
    /// </summary>
    private static Wave Chime(double[] notes) =>
        notes.Select((note, i) => (Bell(note, 1), i))
            .Aggregate(Wave.Silence(1.6), static (all, next) => all.With(next.Item1, next.i * 0.11));
}
