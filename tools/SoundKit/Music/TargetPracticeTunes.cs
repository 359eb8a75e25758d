using static SoundKit.Curves;

namespace SoundKit;

/// <summary>The funfair's water guns: a tune that splashes, and those who gargle it when they are hit.</summary>
public static class TargetPracticeTunes
{
    public static IEnumerable<Recipe> All => ((IEnumerable<Recipe>)
    [
        Recipe.Music("washing_line", Splashing),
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
        string[] notes = melody.Split(' ');
        Wave all = Wave.Silence(0.01);
        for (int i = 0; i < notes.Length; i++)
        {
            double hertz = 440 * Math.Pow(2, (Pitch.Key(notes[i]) - 69) / 12.0);
            Wave voice = Wave.Tone(0.3, hertz, (1, 1), (2, 0.6), (3, 0.35), (4, 0.15))
                .Shaped(static t => 0.55 + 0.45 * Math.Sin(t * Math.Tau * 23)).Swelling(0.3);
            all = all.With(voice + TouchEffects.Many(dice, 5, 0.22, () => TouchEffects.Bubble(dice.About(430, 0.3), 0.04)) * 0.4, i * 0.25);
        }

        return all;
    }

    private static Tune Splashing()
    {
        const string Chords = """
            C  C  F  C  C  Am D7 G  C  C  F  C  F  G  C  C
            F  F  C  C  G  G  C  C  F  F  C  Am D7 D7 G  G
            """;
        const string Dripping = """
            E5 .  E5 F5 G5 -  E5 . | C5 .  D5 E5 G5 -  .  . | A5 .  A5 G5  F5 -  A5  . | G5 .  F5 E5 C5 -  .  .
            E5 .  E5 F5 G5 -  E5 . | A5 .  G5 E5 C5 -  .  . | D5 .  E5 F#5 A5 -  F#5 . | G5 .  .  G5 G5 -  .  .
            E5 .  E5 F5 G5 -  E5 . | C5 .  D5 E5 G5 -  .  . | A5 .  A5 G5  F5 -  A5  . | G5 .  F5 E5 C5 -  .  .
            F5 .  F5 G5 A5 -  F5 . | G5 .  G5 A5 B5 -  G5 . | C6 .  B5 A5  G5 -  E5  . | C5 .  C5 .  C5 -  .  .
            """;
        const string Pouring = """
            A5 -  G5 -  F5  -  G5 - | A5 .  A5 .  A5 .  .  . | G5 -  F5 -  E5 -  F5 - | G5 .  G5 .  G5 .  .  .
            B5 -  A5 -  G5  -  A5 - | B5 .  B5 .  D6 .  .  . | C6 -  D6 -  C6 -  G5 - | E5 .  E5 .  E5 .  .  .
            A5 -  G5 -  F5  -  G5 - | A5 .  A5 .  C6 .  .  . | G5 -  F5 -  E5 -  F5 - | E5 .  E5 .  A5 .  .  .
            A5 .  A5 G5 F#5 .  G5 . | A5 .  B5 .  C6 .  A5 . | B5 .  A5 .  G5 .  A5 . | G5 .  F5 .  D5 .  .  .
            """;
        return Tune.Endless(120, 32)
            .Strum(Instrument.Banjo, 62, 0.3, Chords, "..x...x.", "G3")
            .Bass(Instrument.UprightBass, 80, Chords, "x...5...")
            .Beat(Drum.Clap, 50, "....x.......x...")
            .Beat(Drum.LowBlock, 40, "x.....x...x.....")
            .During(0, 16)
            .Play(Instrument.Xylophone, 90, -0.15, Dripping)
            .During(16, 32)
            .Play(Instrument.Banjo, 88, 0.15, Pouring)
            .Play(Instrument.Xylophone, 56, -0.3, Pouring, octave: 1)
            .Beat(Drum.Clap, 40, "..........x.x...");
    }
}
