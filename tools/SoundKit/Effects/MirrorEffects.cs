/*
 * Describes the sounds of a light beam among mirrors, and of the creatures around it, as recipes.
 * The beam's stages are told by harp and celesta phrases with twinkles laid over them, while the
 * creatures are short bent tones or shaped noise. Under them runs a loop built from a slowly
 * swelling chord. The closing Select marks the recipes with "TrickOrTreat".
 */
using static SoundKit.Curves;

namespace SoundKit;

/// <summary>The room of the mirrors: light that sings, and ostriches that creak.</summary>
public static class MirrorEffects
{
    /// <summary>
    /// Where a factor or Room ends a chain, it covers the chain so far: the 0.7 in peep softens
    /// both cheeps, and the Room in pumpkin_bursts holds thump, noise and bubbles. The moth's sine
    /// is shifted into 0 to 1, so its noise flutters 26 times a second between silence and full
    /// strength.
    /// </summary>
    public static IEnumerable<Recipe> All => ((IEnumerable<Recipe>)
    [
        Recipe.Loop("beam_loop", dice => Sing(dice).Closed()),
        Recipe.Effect("beam_starts",
            dice => TouchEffects.Slide(240, 1500, 0.4).With(Harp("C5 Eb5 G5 C6 Eb6 G6"), 0.12)
                .With(MotionEffects.Whoosh(dice, 300, 2600, 0.5) * 0.6, 0)),
        .. Recipe.Effects("beam_joins", ["C5 Eb5 G5 C6", "Eb5 G5 Bb5 Eb6", "F5 Ab5 C6 F6", "G5 Bb5 Eb6 G6"],
            (melody, dice) => Harp(melody).With(TouchEffects.Twinkle(dice, 6, 0.5) * 0.35, 0.2)),
        .. Recipe.Effects("beam_turns_corner", ["G6 .", "Bb6 .", "C7 ."], (melody, _) => Orchestra.Phrase(Instrument.Celesta, melody, 160)),
        Recipe.Effect("beam_scatters", dice => Harp("C6 G5 Eb6 Bb5 G6 C6 Bb6 Eb6 C7").With(TouchEffects.Twinkle(dice, 14, 1.2) * 0.5, 0.1).Room(0.3)),
        Recipe.Effect("beam_done", dice => Harp("C4 G4 C5 Eb5 G5 Bb5 C6 D6 Eb6 G6 C7").With(TouchEffects.Twinkle(dice, 10, 0.9) * 0.4, 0.5)),
        Recipe.Effect("mirror_turns", 3,
            dice => Wave.Tone(0.5, Arc(dice.About(420), dice.About(760), 520, 0.5).Swaying(13, 0.05), (1, 0.7), (2, 0.25), (3, 0.12))
                .Swelling(0.45) * 0.6 + TouchEffects.Twinkle(dice, 7, 0.5) * 0.4),
        Recipe.Effect("ostrich", 3,
            dice => Wave.Tone(0.16, Arc(dice.About(150), dice.About(230), 140, 0.15), (1, 1), (2, 0.7), (3, 0.5), (4, 0.3))
                .Low(1300).Swelling(0.3).Room(0.1)),
        Recipe.Effect("ghost", 3,
            dice => Wave.Tone(0.75, Arc(dice.About(420), dice.About(690), 380, 0.7).Swaying(6, 0.04), (1, 1), (2, 0.2))
                .Swelling(0.35) * 0.7 + Wave.Noise(0.75, dice).Band(900, 0.3).Swelling(0.4) * 0.12),
        Recipe.Effect("ghost_moves", 2, dice => MotionEffects.Whoosh(dice, 260, 900, 0.65).With(TouchEffects.Slide(300, 620, 0.5) * 0.4, 0.05)),
        Recipe.Effect("pumpkin_bursts",
            dice => MotionEffects.Thump(dice, 75, 1).With(Wave.Noise(0.6, dice).Low(Glide(2600, 300, 0.5)).Fading(0.2) * 0.7, 0)
                .With(TouchEffects.Many(dice, 9, 0.8, () => TouchEffects.Bubble(dice.About(360), 0.1)) * 0.6, 0.15).Room(0.2)),
        Recipe.Effect("treat_rises", _ => Orchestra.Phrase(Instrument.Celesta, "G5 C6 E6 G6 - - .", 150).With(Harp("G4 C5 E5 G5"), 0)),
        Recipe.Effect("egg", 3, dice =>
            Wave.Tone(0.3, Arc(dice.About(300), dice.About(460), 250, 0.25).Swaying(28, 0.06), (1, 0.9), (2, 0.9), (3, 0.7), (5, 0.3))
                .Low(2400).Swelling(0.2).Then(TouchEffects.Bubble(dice.About(520), 0.12), 0.02)),
        Recipe.Effect("peep", 3,
            dice => Wave.Tone(0.11, Glide(dice.About(2100), dice.About(3000), 0.1), (1, 1), (2, 0.2)).Swelling(0.3)
                .Then(Wave.Tone(0.13, Glide(2400, 3300, 0.12), (1, 1)).Swelling(0.3), 0.05) * 0.7),
        Recipe.Effect("moth", 3,
            dice => Wave.Noise(0.3, dice).Band(dice.About(2400), 0.4)
                .Shaped(t => 0.5 + 0.5 * Math.Sin(t * Math.Tau * 26)).Swelling(0.3) * 0.6),
    ]).Select(static recipe => recipe.Of("TrickOrTreat"));

    /// <summary>
    /// The fixed 210 gives the harp phrases one common pace, so longer melodies take longer.
    /// </summary>
    private static Wave Harp(string melody) => Orchestra.Phrase(Instrument.Harp, melody, 210);

    /// <summary>A chord of glass that breathes. Whole swings fit into its length.</summary>
    private static Wave Sing(Random dice)
    {
        // The paces below come round together every 4 seconds, after 1, 2, 3 and 2 swings. The
        // chord is 0.4 seconds longer than that, and beam_loop passes it through Closed to join
        // its ends.
        const double length = 4.4;
        // The voices are added onto silence of their own length, so the sum keeps that length.
        Wave chord = Wave.Silence(length);
        // Each pair holds a pitch in hertz and its swings per second. The cast gives the bracketed
        // list a type, without which foreach couldn't run over it.
        foreach ((double hertz, double pace) in (ReadOnlySpan<(double, double)>)[(261.6, 0.25), (392, 0.5), (622.3, 0.75), (1046.5, 0.5)])
        {
            // A random start within one full swing keeps the voices from swelling in unison.
            // Declared inside the loop, it gives each lambda its own value.
            double shift = dice.NextDouble() * Math.Tau;
            // The loudness of a voice swings between 0.2 and 1, so it never falls silent. The
            // factor of 0.25 shares the level among the four voices, whose factors add up to 1 at
            // most.
            chord += Wave.Tone(length, hertz, (1, 1), (2, 0.2), (3, 0.06)).Shaped(t => 0.6 + 0.4 * Math.Sin(t * pace * Math.Tau + shift)) * 0.25;
        }

        return chord;
    }
}
