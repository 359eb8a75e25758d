namespace SoundKit;

/// <summary>The training hall of the heroes and its games. They all vary one tune.</summary>
public static class AcademyTunes
{
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        new("academy_hall", 1, _ => Hall().Loop()),
    ]).Select(static recipe => recipe.Of("ValorixAcademy"));

    /// <summary>A march for people who puff: knees up, and a rest before each new try.</summary>
    private static Tune Hall()
    {
        const string Chords = """
            F     F     Bb    C7    F     Dm    Gm,C7 F
            Bb    F     Gm    C7    Bb    F     G7    C7
            """;
        const string Melody = """
            F5 .  F5 A5 .  C6 .  A5 | F5 .  C5 .  .  .  .  .  | D5 .  F5 Bb5 .  D6 .  Bb5 | G5 .  C5 .  .  .  .  .
            F5 .  F5 A5 .  C6 .  A5 | D6 .  A5 .  .  .  .  .  | Bb5 . G5 .  E5 .  G5 .  | F5 .  .  F5 F5 .  .  .
            D6 -  .  Bb5 F5 . .  .  | C6 -  .  A5 F5 .  .  .  | Bb5 - .  G5 D5 .  G5 .  | E5 .  G5 .  C5 .  .  .
            D6 -  .  Bb5 F5 . .  .  | C6 -  .  A5 F5 .  A5 .  | B5 .  G5 .  B5 .  D6 .  | C6 .  C6 .  C5 .  .  .
            """;
        return new Tune(116, 32)
            .Strum(Instrument.Piano, 68, 0.25, Chords, "..x...x.", "F3")
            .Bass(Instrument.Tuba, 84, Chords, "x...5...", "F2")
            .Beat(Drum.Kick, 70, "x.......x.......")
            .Beat(Drum.Snare, 54, "..o.x.o...o.x.oo")
            .During(0, 16)
            .Play(Instrument.Trumpet, 90, -0.15, Melody)
            .During(16, 32)
            .Play(Instrument.Piano, 92, -0.1, Melody)
            .Play(Instrument.Xylophone, 62, 0.35, Melody, octave: 1)
            .Beat(Drum.Claves, 46, "x.....x...x.....");
    }
}
