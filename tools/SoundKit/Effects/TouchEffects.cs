using static SoundKit.Curves;
using static SoundKit.Recipe;

namespace SoundKit;

/// <summary>What answers a finger: short, soft and round, for they are heard a thousand times.</summary>
public static class TouchEffects
{
    public static IEnumerable<Recipe> All =>
    [
        Effect("pop", 4, dice => Bubble(dice.About(420), 0.07)),
        Effect("peg_on", 4, dice => Clack(dice, 1) + Knock(dice, dice.About(230, 0.04)) * 1.1),
        Effect("peg_off", 4, dice => (Clack(dice, 1.35) + Knock(dice, dice.About(230, 0.04)) * 0.6).With(Bubble(dice.About(520), 0.05) * 0.7, 0.06)),
        Effect("brick_click", 6, dice => Snap(dice)),
        Effect("brick_drop", 4, dice => Clack(dice, 0.8) + Knock(dice, 210) * 0.8),
        Effect("bricks_pour", 2, dice => Many(dice, 34, 1.1, () => Clack(dice, dice.About(1.1, 0.35)))),
        Effect("bricks_fall", 2, dice => Many(dice, 22, 0.7, () => Clack(dice, dice.About(0.85, 0.3)) + Knock(dice, dice.About(190, 0.2)) * 0.5)),

        // By far the most heard of all, so it keeps to five notes that suit every tune.
        .. ((double[])[523.3, 587.3, 659.3, 784, 880])
            .Select((hertz, i) => Effect($"tap_{i + 1}", dice => Knock(dice, hertz) * 0.8 + Bubble(hertz, 0.04) * 0.4)),
        Effect("button_on", _ => Bubble(480, 0.06).With(Bubble(720, 0.08), 0.07).Room(0.25)),
        Effect("button_off", _ => Bubble(640, 0.06).With(Bubble(400, 0.08), 0.07).Room(0.25)),
        .. Effects("prompt", ["G5 . C6 .", "E5 . G5 .", "C6 . G5 ."], (melody, _) => Orchestra.Phrase(Instrument.Marimba, melody, 150, 0.7)),
        Effect("menu_open", _ => Slide(260, 900, 0.28) * 0.5 + Orchestra.Phrase(Instrument.Kalimba, "C5 E5 G5 C6", 210, 0.6)),
        Effect("menu_close", _ => Slide(800, 240, 0.26) * 0.5 + Orchestra.Phrase(Instrument.Kalimba, "C6 G5 E5 C5", 210, 0.6)),
        .. Effects("no_way", ["E3 . D#3 -", "G3 . E3 -"], (melody, _) => Orchestra.Phrase(Instrument.Bassoon, melody, 130, 0.25)),
        Effect("light_switch", 5, dice => Clack(dice, 1.6)),
        Effect("camera", dice => Clack(dice, 1.3).With(Wave.Noise(0.09, dice).Band(3800, 0.5).Fading(0.03) * 0.4, 0.03).With(Clack(dice, 1), 0.11)),
        .. Effects("star", ["C6 E6", "D6 G6", "A5 D6", "G5 C6", "G5 E6"], (melody, _) => Orchestra.Phrase(Instrument.Celesta, melody, 180, 0.9)),
        Effect("sparkle", 3, dice => Twinkle(dice, 9, 0.5)),
        Effect("sparkle_long", dice => Twinkle(dice, 26, 1.6)),
        Effect("success", _ => Orchestra.Phrase(Instrument.Marimba, "C5 E5 G5 C6", 150, 0.4)
            .With(Orchestra.Phrase(Instrument.Glockenspiel, "E6 G6 C7", 170, 1) * 0.6, 0.12)),
        Effect("flourish", dice => Orchestra.Phrase(Instrument.Harp, "C4 E4 G4 C5 E5 G5 C6 E6", 240, 1.3).With(Twinkle(dice, 12, 0.8) * 0.5, 0.3)),
    ];

    /// <summary>A round drop of sound that jumps up.</summary>
    public static Wave Bubble(double hertz, double seconds) =>
        Wave.Tone(seconds * 2.6, Glide(hertz, hertz * 2.1, seconds * 1.4), (1, 1), (2, 0.18)).Fading(seconds, 0.003);

    /// <summary>Plastic on plastic: two short bodies that hardly ring.</summary>
    public static Wave Clack(Random dice, double height)
    {
        double low = dice.About(950 * height);
        Wave snap = Wave.Noise(0.02, dice).Band(dice.About(3300 * height), 0.6).Fading(0.004, 0.0005) * 1.1;
        Wave body = Wave.Tone(0.09, low, (1, 1), (1.72, 0.5), (2.63, 0.25)).Fading(0.014, 0.0006);
        return (snap + body * 0.8).With((snap + body) * 0.35, 0.018);
    }

    /// <summary>A big hollow brick goes onto its studs: it slides, it grips, and its walls ring for a moment.</summary>
    internal static Wave Snap(Random dice)
    {
        double height = dice.About(1, 0.05);
        Wave slide = Wave.Noise(0.03, dice).Band(2300 * height, 0.8).Swelling(0.2) * 0.25;
        Wave walls = Wave.Tone(0.16, 610 * height, (1, 1), (1.53, 0.6), (2.41, 0.35), (3.9, 0.12)).Fading(0.026, 0.0006);
        return slide.With((Clack(dice, height) + walls * 0.9 + Knock(dice, 240 * height) * 0.6), 0.014);
    }

    /// <summary>Wood, felt or earth under a soft blow.</summary>
    public static Wave Knock(Random dice, double hertz) =>
        Wave.Tone(0.25, Glide(hertz * 1.5, hertz, 0.03), (1, 1), (2.2, 0.25)).Fading(0.045, 0.001)
        + Wave.Noise(0.05, dice).Low(hertz * 6).Fading(0.008, 0.0005) * 0.5;

    /// <summary>A slide whistle.</summary>
    public static Wave Slide(double from, double to, double seconds) =>
        Wave.Tone(seconds, Glide(from, to, seconds).Swaying(14, 0.015), (1, 1), (2, 0.25), (3, 0.12)).Swelling(0.3);

    /// <summary>Small bells at random, the last ones softest.</summary>
    public static Wave Twinkle(Random dice, int bells, double seconds)
    {
        double[] scale = [1046.5, 1174.7, 1318.5, 1568, 1760];
        return Many(dice, bells, seconds, () =>
        {
            double hertz = scale[dice.Next(scale.Length)] * (dice.Next(2) + 1);
            return Wave.Tone(0.5, hertz, (1, 1), (2.76, 0.3)).Fading(0.11) * 0.4;
        }).Room(0.3, 0.6);
    }

    /// <summary>Lets many fall, the first at once and most of them early.</summary>
    public static Wave Many(Random dice, int count, double seconds, Func<Wave> one)
    {
        Wave all = Wave.Silence(0.01);
        for (int i = 0; i < count; i++)
        {
            double share = i == 0 ? 0 : Math.Pow(dice.NextDouble(), 1.4);
            all = all.With(one(), share * seconds, 1 - 0.7 * share);
        }

        return all;
    }
}
