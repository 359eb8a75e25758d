/*
 * Describes the sounds of a garden as recipes: birds, leaves, a frog, a letter box, a swing, a
 * ball and flowers. Builders that need just the dice are handed over directly as functions, while
 * the others are wrapped in lambdas that layer or repeat them. The builders keep no state, and
 * variety comes from the dice passed through them.
 */
using static SoundKit.Curves;
using static SoundKit.Recipe;

namespace SoundKit;

/// <summary>What lives, grows and hangs in a garden. All notes belong to G, as the garden's own tune does.</summary>
public static class GardenEffects
{
    /// <summary>
    /// The ball strikes at 0, 0.24 and 0.4 seconds: the gaps shrink, the loudness drops from 1 to
    /// 0.45 and 0.2, and the pitch rises a little, as when a bounce dies down.
    /// </summary>
    public static IEnumerable<Recipe> All =>
    [
        Effect("birds", 4, Chirps),
        Effect("leaves", 4, dice => Leaves(dice, 26, 0.4)),
        Effect("knock", 4, dice => TouchEffects.Knock(dice, dice.About(420, 0.2)).With(TouchEffects.Knock(dice, dice.About(520, 0.2)) * 0.5, 0.07)),
        Effect("frog", 3, dice => Croak(dice).Then(Croak(dice) * 0.9, 0.05).With(ThingEffects.Splash(dice, 0.8) * 0.6, 0.36)),
        Effect("letter_box", 2, LetterBox),
        Effect("swing", 3, dice => Rope(dice) * 0.6 + MotionEffects.Whoosh(dice, 260, dice.About(800), 0.7) * 0.6),
        Effect("ball", 4, dice => Bounce(dice, 1).With(Bounce(dice, 1.06) * 0.45, 0.24).With(Bounce(dice, 1.1) * 0.2, 0.4)),
        .. Effects("flower", ["D5 G5", "G5 B5", "B5 D6", "A5 E6", "E5 B5", "D5 A5"],
            (notes, dice) => Orchestra.Phrase(Instrument.Kalimba, notes, 170, 0.8) + TouchEffects.Bubble(dice.About(330), 0.05) * 0.15),
    ];

    /// <summary>A short talk between two small birds.</summary>
    private static Wave Chirps(Random dice)
    {
        // Both birds take their pitch from this one draw, so the answer always lies below the song
        // by the same ratio.
        double pitch = dice.About(2050, 0.12);
        // The upper bound is exclusive, so the song has two, three or four notes.
        int notes = dice.Next(2, 5);
        Wave song = Wave.Silence(0.01);
        for (int i = 0; i < notes; i++)
        {
            // Next(3) gives 0, 1 or 2, so around 2050 a note lies at 2050, 2296 or 2542.
            double height = pitch * (1 + 0.12 * dice.Next(3));
            double length = dice.About(0.085, 0.25);
            Wave note = Wave.Tone(length, Arc(height * 0.8, height * 1.25, height, length).Swaying(42, 0.03), (1, 1), (2, 0.08)).Swelling(0.35);
            // The step is drawn anew for each note and multiplied by i, so the first note starts
            // at exactly 0 and later ones stray further from an even beat. The last note is the
            // loudest and closes the phrase.
            song = song.With(note, i * dice.About(0.12, 0.1), i == notes - 1 ? 1 : 0.7);
        }

        // The second bird waits for the first: after two notes it starts at 0.34, after four at
        // 0.58.
        return song.With(Wave.Tone(0.1, Arc(pitch * 0.72, pitch * 0.95, pitch * 0.68, 0.1)).Swelling() * 0.5, notes * 0.12 + 0.1).Room(0.25, 0.4);
    }

    /// <summary>
    /// Rustles and whoosh share the same seconds, so the breath of wind lasts as long as the leaves
    /// move.
    /// </summary>
    private static Wave Leaves(Random dice, int count, double seconds) =>
        TouchEffects.Many(dice, count, seconds, () => Wave.Noise(0.05, dice).Band(dice.About(1500, 0.45), 0.8).Fading(0.012, 0.002))
        + MotionEffects.Whoosh(dice, 500, 1300, seconds) * 0.35;

    /// <summary>Air through a large mouth that opens and shuts forty times a second.</summary>
    private static Wave Croak(Random dice)
    {
        double flaps = dice.About(46, 0.12);
        Wave throat = Wave.Tone(0.16, Glide(dice.About(150), 210, 0.15), (1, 0.4), (2, 0.8), (3, 1), (4, 0.9), (5, 0.5), (7, 0.3));
        // The raised cosine runs from 0, mouth shut, to 1, wide open. It can't go below zero,
        // which matters because a negative number raised to 1.5 would be NaN. With 46 flaps a
        // second, the 0.16 seconds of throat hold about seven openings.
        return throat.Shaped(t => Math.Pow(0.5 - 0.5 * Math.Cos(2 * Math.PI * flaps * t), 1.5)).Low(1300).Swelling(0.6);
    }

    /// <summary>A lid that squeaks and falls shut, and the little bell behind it.</summary>
    private static Wave LetterBox(Random dice) =>
        (Wave.Tone(0.16, Arc(dice.About(520), dice.About(700), 560, 0.16).Swaying(31, 0.05), (1, 1), (2, 0.4), (3, 0.2)).Swelling(0.1) * 0.35)
            .With(TouchEffects.Clack(dice, 0.55) + MotionEffects.Thump(dice, 190, 0.3) * 0.5, 0.14)
            .With(Wave.Tone(1.1, 1174.7, (1, 1), (2, 0.35), (2.76, 0.2)).Fading(0.28) * 0.35, 0.16)
            .With(Wave.Tone(0.9, 1568, (1, 1), (2, 0.3)).Fading(0.25) * 0.25, 0.27);

    /// <summary>
    /// The fast, deep sway of 24 and 0.12 roughens the low tone into a creak.
    /// </summary>
    private static Wave Rope(Random dice) =>
        Wave.Tone(0.5, Arc(dice.About(135), dice.About(185), 140, 0.5).Swaying(24, 0.12), (1, 1), (2, 0.8), (3, 0.6), (4, 0.4)).Low(1100)
            .Swelling(0.35);

    /// <summary>A ball of rubber: the air in it rings for a moment.</summary>
    private static Wave Bounce(Random dice, double height) =>
        Wave.Tone(0.3, Glide(dice.About(250 * height, 0.04), 175 * height, 0.06), (1, 1), (2.1, 0.5), (3.3, 0.2)).Fading(0.055, 0.002)
        + Wave.Noise(0.04, dice).Low(1500).Fading(0.008, 0.001) * 0.5;
}
