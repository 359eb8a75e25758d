/*
 * Describes the sounds of the water gun stall as recipes tagged "Funfair/TargetPractice": the
 * squirt, the bricks that come and are hit, the pulley and the stars. Gargle is passed as the
 * function for a whole list of melodies, and sings each of them through water.
 */
using static SoundKit.Curves;

namespace SoundKit;

/// <summary>The funfair's water guns, and those who gargle when they are hit.</summary>
public static class TargetPracticeEffects
{
    public static IEnumerable<Recipe> All => ((IEnumerable<Recipe>)
    [
        .. Recipe.Effects("gargle",
            ["E4 E4 F4 G4", "C4 D4 E4 G4", "A4 A4 G4 F4", "G4 F4 E4 C4", "E4 E4 F4 G4", "A4 G4 E4 C4",
                "D4 E4 F#4 A4", "G4 G4 G4 G4"], Gargle),
        Recipe.Effect("squirt", 4,
            dice => Wave.Noise(0.34, dice).Band(Arc(900, dice.About(2100), 1300, 0.3), 0.5)
                .Swelling(0.2) + TouchEffects.Slide(dice.About(420), 900, 0.2) * 0.35),
        Recipe.Effect("brick_hit", 3,
            dice => TouchEffects.Knock(dice, dice.About(330)) + (Wave.Noise(0.45, dice).Low(dice.About(1500)).Fading(0.11) * 0.8)
                .With(TouchEffects.Bubble(dice.About(380), 0.07), 0.08)),
        Recipe.Effect("brick_comes", 2,
            dice => TouchEffects.Slide(dice.About(900), 420, 0.32) * 0.6 + MotionEffects.Whoosh(dice, 300, 900, 0.35) * 0.4),
        Recipe.Effect("pulley", 2,
            dice => Wave.Tone(0.5, Arc(dice.About(620), 860, 700, 0.45).Swaying(17, 0.04), (1, 1), (2, 0.35), (3, 0.1)).Swelling(0.35)),
        .. Recipe.Effects("big_star", ["C5 G5", "E5 C6", "G5 C6 E6"],
            (melody, dice) => Orchestra.Phrase(Instrument.Vibraphone, melody, 300, 0.8)
                .With(TouchEffects.Twinkle(dice, 7, 0.5) * 0.2, 0.1)),
    ]).Select(static recipe => recipe.Of("Funfair/TargetPractice"));

    /// <summary>Somebody sings on with his mouth full of water.</summary>
    private static Wave Gargle(string melody, Random dice)
    {
        // Each entry goes straight to Pitch.Key, so a melody here is plain notes with one space
        // between them.
        string[] notes = melody.Split(' ');
        Wave all = Wave.Silence(0.01);
        for (int i = 0; i < notes.Length; i++)
        {
            // Key 69 gives 440 Hz, and 12 keys more double it; key 67 gives about 392 Hz. The 12.0
            // keeps the division from dropping the fraction.
            double hertz = 440 * Math.Pow(2, (Pitch.Key(notes[i]) - 69) / 12.0);
            // The loudness flutters 23 times a second between 0.1 and 1, which makes the gargle.
            Wave voice = Wave.Tone(0.3, hertz, (1, 1), (2, 0.6), (3, 0.35), (4, 0.15))
                .Shaped(static t => 0.55 + 0.45 * Math.Sin(t * Math.Tau * 23)).Swelling(0.3);
            // Notes start every 0.25 s but last 0.3 s, so each runs into the next. Dice moves only
            // the bubbles; the tune stays true.
            all = all.With(voice + TouchEffects.Many(dice, 5, 0.22, () => TouchEffects.Bubble(dice.About(430, 0.3), 0.04)) * 0.4, i * 0.25);
        }

        return all;
    }
}
