/*
 * Writes a short opening and two endless tunes as text, which Tune turns into music. Melodies have
 * eight slots to a bar, divided by bars, and drum patterns sixteen; a dot rests and a dash holds
 * the note before it. Layers added before the first During run through the whole tune, those after
 * it only in the bars it names. Hall and Balance lay a melody of 16 bars twice over 32, with other
 * instruments the second time.
 */
namespace SoundKit;

/// <summary>The training hall of the heroes and its games. They all vary one tune.</summary>
public static class AcademyTunes
{
    /// <summary>
    /// The cast gives the bracketed list a type, without which Select could not be called on it.
    /// The opening ends after one pass through Once, while the other two come from Tune.Endless.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        new("academy_intro", 1, _ => Lights().Once(2)),
        Recipe.Music("academy_hall", Hall),
        Recipe.Music("academy_balance", Balance),
    ]).Select(static recipe => recipe.Of("ValorixAcademy"));

    /// <summary>Lamps that can't make up their minds, and a drum roll for those who come.</summary>
    private static Tune Lights() => new Tune(116, 4)
        .Play(Instrument.Xylophone, 70, 0.3, "C6 .  .  A5 .  C6 .  .  | .  D6 .  .  C6 .  A5 .  | F5 A5 C6 F6 .  .  .  .  | .  .  .  .  .  .  .  .")
        .Play(Instrument.Trumpet, 90, -0.15, ".  .  .  .  .  .  .  .  | .  .  .  .  .  .  .  .  | F5 .  F5 A5 .  C6 -  -  | F5 -  -  -  .  .  .  .")
        .Bass(Instrument.Tuba, 80, "F F F,C7 F", "x...5...", "F2")
        .Beat(Drum.Snare, 60, "o.o.o.o.oooooooooooooooooxoxoxoxx...........");

    /// <summary>
    /// Somebody on one leg: he sways, and nearly falls over at the end of each line. Then the xylophone laughs at him in every rest.
    /// </summary>
    private static Tune Balance()
    {
        // One chord to a bar, 16 in all; a comma shares a bar between two. In bar 7 the melody's
        // G4, A4 and Bb4 fall on Gm, and its C5 and E4 on C7. The last C7 leads back to the F at
        // the start.
        const string Chords = "F Bb F C7 F Bb Gm,C7 F Dm Gm C7 F Bb F G7 C7";
        const string Melody = """
            C5 -  Bb4 A4 -   .  C5 - | D5  -  C5  Bb4 -  .  .  . | C5 -  Bb4 A4  -  .  F4 - | G4 -  A4 G4  -  .  .  .
            C5 -  Bb4 A4 -   .  C5 - | D5  -  C5  Bb4 -  .  .  . | G4 -  A4  Bb4 C5 -  E4 - | F4 -  F4 .   .  .  .  .
            A4 -  A4  G4 F4  -  .  . | Bb4 -  Bb4 A4  G4 -  .  . | C5 -  C5  Bb4 G4 -  E4 - | F4 -  G4 A4  -  .  .  .
            D5 -  D5  C5 Bb4 -  .  . | C5  -  C5  Bb4 A4 -  .  . | B4 -  A4  G4  F4 -  G4 - | G4 -  A4 Bb4 -  .  G4 -
            """;
        // The xylophone's part is cut to fit the bassoon's rests. In bar 2 the bassoon stops after
        // slot 5 and the xylophone has D6 D6 C6 in slots 6 to 8. Whoever moves a rest in the
        // melody must move the answer too, or they talk over each other.
        return Tune.Endless(92, 32, swing: 0.3)
            .Strum(Instrument.Pizzicato, 68, 0.3, Chords, "..x...x.", "F3")
            .Bass(Instrument.Tuba, 86, Chords, "x...5..5", "F2")
            .Beat(Drum.LowBlock, 50, "x.......x.....o.")
            .Beat(Drum.Triangle, 40, "................................x...............................")
            .During(0, 16)
            .Play(Instrument.Bassoon, 92, -0.15, Melody)
            .During(16, 32)
            .Play(Instrument.Bassoon, 70, -0.15, Melody)
            .Play(Instrument.Xylophone, 80, 0.2, """
                .  .  .  .  .  .  .   .   | .  .  .  .  .  D6 D6 C6 | .  .  .  .  .  .  .  . | .  .  .  .  .  C6 C6 Bb5
                .  .  .  .  .  .  .   .   | .  .  .  .  .  D6 D6 C6 | .  .  .  .  .  .  .  . | .  .  .  F5 F5 G5 A5 .
                .  .  .  .  .  .  F5  F5  | .  .  .  .  .  .  G5 G5 | .  .  .  .  .  .  .  . | .  .  .  .  .  A5 A5 G5
                .  .  .  .  .  .  Bb5 Bb5 | .  .  .  .  .  .  A5 A5 | .  .  .  .  .  .  .  . | .  .  .  .  .  .  .  .
                """);
    }

    /// <summary>A march for people who puff: knees up, and a rest before each new try.</summary>
    private static Tune Hall()
    {
        // Sixteen bars, gone through twice in the 32 of the tune, so chords and melody must keep
        // the same length.
        const string Chords = """
            F     F     Bb    C7    F     Dm    Gm,C7 F
            Bb    F     Gm    C7    Bb    F     G7    C7
            """;
        // The B is flat but for bar 15, where G7 needs a B natural; change that chord and the note
        // has to change with it.
        const string Melody = """
            F5 .  F5 G5 A5  -  F5 . | A5 .  G5 F5  C5 -  .  . | Bb5 .  Bb5 C6  D6 -  Bb5 . | C6 .  Bb5 G5 E5 -  .  .
            F5 .  F5 G5 A5  -  F5 . | A5 .  G5 F5  D5 -  .  . | G5  .  A5  Bb5 G5 .  E5  . | F5 .  .   F5 F5 .  .  .
            D6 .  D6 C6 Bb5 -  D6 . | C6 .  C6 Bb5 A5 -  .  . | Bb5 .  Bb5 A5  G5 -  A5  . | C6 .  Bb5 G5 E5 -  .  .
            D6 .  D6 C6 Bb5 -  D6 . | C6 .  C6 Bb5 A5 -  F5 . | G5  .  A5  B5  D6 -  B5  . | C6 .  C6  .  C5 .  .  .
            """;
        // The piano's chords start before the first During and so go on under its own melody in
        // the second half, where the xylophone doubles that melody an octave higher.
        return Tune.Endless(116, 32)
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
