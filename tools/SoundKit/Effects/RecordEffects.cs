/*
 * Makes the sounds of a turntable and of the things on it, mostly from tones whose pitch follows a
 * Glide or an Arc. Scratch is the shared piece here, used for the scratching itself and for
 * lifting the needle, while thumps and springs come from MotionEffects. Select then puts the
 * finished recipes under one name.
 */
using static SoundKit.Curves;
using static SoundKit.Recipe;

namespace SoundKit;

/// <summary>The record on which heroes run, and what it says when it is scratched.</summary>
public static class RecordEffects
{
    /// <summary>
    /// In scratch, Scratch is called three times instead of reusing one wave, so each stroke draws
    /// its own height. The strokes get quieter, and with gaps of 0.03 and 0.02 s they take 0.56 s
    /// together. The tiles are numbered from one while i counts from zero: tile_1 plays 440 Hz and
    /// tile_6 plays 880, an octave higher. They ignore the dice, so their pitch is fixed.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Effect("scratch", 4, dice => Scratch(dice).Then(Scratch(dice) * 0.9, 0.03).Then(Scratch(dice) * 0.8, 0.02)),
        Effect("hand", 3, dice => Wave.Noise(0.2, dice).Band(Glide(dice.About(1500, 0.1), 700, 0.18), 0.7).Swelling(0.3)),
        Effect("needle_up", 2, dice =>
            Scratch(dice).Then(Wave.Tone(0.3, Glide(dice.About(500), 980, 0.2), (1, 1), (2, 0.5), (3, 0.35))
                .Low(2200).Swelling(0.4) * 0.7, 0.05)),
        Effect("needle_down", 2, dice => MotionEffects.Thump(dice, 120, 0.5) + Wave.Noise(0.5, dice).Band(900, 0.4).Fading(0.16) * 0.25),
        Effect("button_down", 3,
            dice => MotionEffects.Thump(dice, dice.About(150, 0.05), 0.4)
                + Wave.Tone(0.22, Glide(330, 520, 0.1), (1, 1), (2, 0.4)).Fading(0.07) * 0.6),
        Effect("slider_moves", 3,
            dice => TouchEffects.Many(dice, 4, 0.14, () => Wave.Tone(0.05, dice.About(720, 0.1), (1, 1), (2, 0.3)).Fading(0.018) * 0.7)),
        Effect("snail", 2, dice => Wave.Tone(0.7, Glide(dice.About(290), 170, 0.6).Swaying(5, 0.04), (1, 1), (2, 0.5), (3, 0.2)).Swelling(0.4)),
        Effect("hare", 2, dice => MotionEffects.Spring(dice, dice.About(420, 0.05), 0.4)),
        Effect("elephant", 2, dice =>
            Wave.Tone(0.8, Arc(190, dice.About(430, 0.06), 260, 0.75).Swaying(23, 0.03), (1, 1), (2, 0.9), (3, 0.7), (4, 0.5), (5, 0.3))
                .Low(1500).Swelling(0.3).Room(0.2)),
        Effect("mouse", 3, dice =>
            Wave.Tone(0.11, Arc(1300, dice.About(1900, 0.08), 1500, 0.1), (1, 1), (2, 0.2)).Swelling(0.4)
                .Then(Wave.Tone(0.13, Arc(1400, dice.About(2100, 0.08), 1500, 0.12), (1, 1), (2, 0.2)).Swelling(0.4), 0.05)),
        Effect("speaker", 3, dice =>
            MotionEffects.Thump(dice, dice.About(70, 0.06), 1.4)
                + Wave.Tone(0.5, Glide(160, 90, 0.3), (1, 1), (2, 0.5), (3, 0.3)).Fading(0.14) * 0.6),
        .. ((double[])[440, 523.3, 587.3, 659.3, 784, 880])
            .Select((hertz, i) => Effect($"tile_{i + 1}",
                _ => Wave.Tone(0.5, hertz, (1, 1), (2, 0.35), (3, 0.12)).Fading(0.16, 0.004).Room(0.2))),
    ]).Select(static recipe => recipe.Of("PartyTower/Turntable"));

    /// <summary>There and back under the needle.</summary>
    private static Wave Scratch(Random dice)
    {
        // Only the turning point is drawn; the start at 180 and the end at 210 stay fixed.
        double to = dice.About(760, 0.2);
        // Tone and noise follow arcs of the same 0.16 s, so the pitch and the hiss rise and fall
        // as one movement. If one duration changes, the other has to change with it.
        return Wave.Tone(0.17, Arc(180, to, 210, 0.16), (1, 1), (2, 0.8), (3, 0.6), (4, 0.4), (5, 0.25)).Low(2400).Swelling(0.45) * 0.5
            + Wave.Noise(0.17, dice).Band(Arc(500, 2100, 600, 0.16), 0.6).Swelling(0.45) * 0.7;
    }
}
