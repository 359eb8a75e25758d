/*
 * Makes two long loops, the waltz and the fight, and three short signals around them. The loops
 * come from Tune.Endless and are divided by During into sections with their own instruments; the
 * signals are plain tunes of one to four bars, ended by Once. The waltz has three beats and thus
 * six melody slots to a bar, all others four beats and eight slots. Texts must be written for the
 * right measure.
 */
namespace SoundKit;

/// <summary>The funfair at dusk: a barrel organ's waltz, and what it becomes when pumpkins fall from the sky.</summary>
public static class FairTunes
{
    public static IEnumerable<Recipe> All => ((IEnumerable<Recipe>)
    [
        Recipe.Music("fair", Waltz),
        Recipe.Music("pumpkin_fight", Fight),
        new("heroes_come", 1, _ => HeroesCome().Once(1)),
        new("danger_comes", 1, _ => DangerComes().Once(0.6)),
        new("fight_won", 1, _ => Won().Once(1)),
    ]).Select(static recipe => recipe.Of("Funfair/Fair"));

    /// <summary>Round, dreaming, and round the other way: a place where one stays needs a long loop.</summary>
    private static Tune Waltz()
    {
        // Six rows of eight bars, one chord to each bar, as long as the tune itself. The last two
        // rows move to F, and the final G7 leads home to C.
        const string Chords = """
            C  C  Em Em F  F  G7 G7
            C  C  Am Am Dm G7 C  C
            F  F  C  C  D7 D7 G  G7
            F  F  Em Am Dm G7 C  C
            F  F  Bb Bb C7 C7 F  F
            F  F  Bb Bb C7 C7 F  G7
            """;
        // One line of 48 bars with six slots each, four bars to a row. Rows 1 to 4 belong to the
        // first section, 5 to 8 to the second and 9 to 12 to the third, which is why all sections
        // are given the same text.
        const string Melody = """
            E5  -  F5 -   G5  - | G5  -  -  -  .  . | G5  -  A5 -  B5  - | B5  -  -  -  .  .
            C6  -  B5 -   A5  - | A5  -  G5 -  F5 - | G5  -  A5 -  G5  - | D5  -  -  -  .  .
            E5  -  F5 -   G5  - | G5  -  -  -  .  . | A5  -  B5 -  C6  - | C6  -  -  -  .  .
            A5  -  G5 -   F5  - | G5  -  F5 -  D5 - | E5  -  D5 -  C5  - | C5  -  -  -  .  .
            A5  -  -  -   G5  - | F5  -  -  -  .  . | G5  -  -  -  F5  - | E5  -  -  -  .  .
            F#5 -  -  -   F#5 - | F#5 -  G5 -  A5 - | B5  -  -  -  B5  - | B5  -  -  -  .  .
            C6  -  -  -   B5  - | A5  -  -  -  .  . | B5  -  B5 -  A5  - | A5  -  -  -  .  .
            A5  -  G5 -   F5  - | F5  -  E5 -  D5 - | C5  -  -  -  D5  - | C5  -  -  -  .  .
            A5  -  -  Bb5 C6  - | A5  -  -  G5 F5 - | Bb5 -  -  C6 D6  - | Bb5 -  -  -  .  .
            G5  -  -  A5  Bb5 - | G5  -  -  F5 E5 - | F5  -  -  G5 A5  - | F5  -  -  -  .  .
            C6  -  -  Bb5 A5  - | C6  -  -  -  C6 - | D6  -  -  C6 Bb5 - | D6  -  -  -  D6 -
            C6  -  -  Bb5 G5  - | E5  -  -  F5 G5 - | F5  -  -  F5 F5  - | G5  -  -  F5 D5 -
            """;
        // Tuba on beat 1 and accordion on 2 and 3 make the waltz step: "x....." against "..x.x.".
        // Drum patterns are twice as fine, 12 slots to a bar, so the triangle's 24 ring at the
        // start of every second bar.
        return Tune.Endless(156, 48, beatsPerBar: 3)
            .Bass(Instrument.Tuba, 80, Chords, "x.....")
            .Strum(Instrument.Accordion, 60, 0.3, Chords, "..x.x.", "F3")
            .Beat(Drum.Triangle, 44, "x.......................")
            .During(0, 16)
            .Play(Instrument.Ocarina, 90, -0.1, Melody)
            .During(16, 32)
            .Play(Instrument.Accordion, 86, -0.2, Melody)
            .Play(Instrument.Ocarina, 56, 0.2, Melody, octave: 1)
            .Beat(Drum.Tambourine, 42, "....x...x...")
            .During(32, 48)
            .Play(Instrument.Xylophone, 86, 0.1, Melody)
            .Play(Instrument.Ocarina, 66, -0.3, Melody)
            .Beat(Drum.HighBlock, 36, "......x...x.");
    }

    /// <summary>The same band, on the run, and in minor.</summary>
    private static Tune Fight()
    {
        // The first row carries Chase and the second Boast. The sections below take turns in the
        // same order, so neither rows nor sections can be swapped alone.
        const string Chords = """
            Am Am Dm E7 Am Am E7 Am
            F  C  Dm E7 F  C  E7 Am
            """;
        // Eight bars over the first row of chords, written in the middle; the players move it with
        // their octave, down for the bassoon and up for the xylophone.
        const string Chase = """
            A4 A4 B4 B4 C5 -  A4 . | C5 B4 A4 B4 C5 -  .  . | D5 D5 E5 E5 F5 -  D5 . | E5 E5 D5 D5 B4 -  .  .
            A4 A4 B4 B4 C5 -  A4 . | C5 D5 E5 D5 C5 -  .  . | B4 B4 C5 C5 D5 -  B4 . | C5 .  B4 .  A4 -  .  .
            """;
        // Eight bars over the second row. G#5 in bar 7 is the third of E7 and leads to the A of
        // the last bar.
        const string Boast = """
            C6 -  B5 .  A5 .  B5 . | G5 -  A5 .  G5 .  .  . | A5 -  G5 .  F5  .  G5 . | E5 -  F5 .  E5 .  .  .
            C6 -  B5 .  A5 .  B5 . | C6 -  D6 .  C6 .  .  . | B5 .  A5 .  G#5 .  B5 . | A5 .  A5 .  A5 -  .  .
            """;
        // Bass on the odd slots and accordion on the even ones never meet, which gives the fight
        // its hurry. Bassoon and xylophone are two octaves apart when they share the Chase in bars
        // 17 to 24.
        return Tune.Endless(144, 32)
            .Bass(Instrument.Tuba, 88, Chords, "x.5.x.5.")
            .Strum(Instrument.Accordion, 64, 0.3, Chords, ".x.x.x.x", "E3")
            .Beat(Drum.Snare, 56, "x..ox.x.x..ox.xx")
            .During(0, 8)
            .Play(Instrument.Bassoon, 90, -0.1, Chase, octave: -1)
            .During(8, 16)
            .Play(Instrument.Accordion, 86, -0.1, Boast)
            .During(16, 24)
            .Play(Instrument.Xylophone, 88, -0.15, Chase, octave: 1)
            .Play(Instrument.Bassoon, 72, 0.2, Chase, octave: -1)
            .During(24, 32)
            .Play(Instrument.Ocarina, 86, -0.1, Boast)
            .Play(Instrument.Trumpet, 66, 0.25, Boast);
    }

    /// <summary>
    /// Four bars with a chord each. Notes joined by a plus sound together, so the brass ends on a
    /// full C major chord, held for five slots.
    /// </summary>
    private static Tune HeroesCome() => new Tune(144, 4)
        .Play(Instrument.Brass, 92, -0.1,
            "G4 .  G4 G4 C5 -  -  .  | E5 -  -  C5 G5 -  -  -  | A5 -  -  F5 G5 -  E5 -  | C5+E5+G5+C6 -  -  -  -  -  .  .")
        .Strum(Instrument.Accordion, 66, 0.3, "C C F C", "x.x.x.x.", "E4")
        .Bass(Instrument.Tuba, 86, "C C F C", "x...5...")
        .Beat(Drum.Snare, 66, "x..xx.x.x..xx.xx");

    /// <summary>
    /// A single bar, 2 seconds at 120. The trombone enters in slot 5 of 8, which is slot 9 of 16
    /// for the snare, just where its strokes turn from o to x. G#, B, D and F then make a
    /// diminished chord that is left hanging.
    /// </summary>
    private static Tune DangerComes() => new Tune(120, 1)
        .Play(Instrument.Bassoon, 96, 0, "E3 F3 E3 F3 G#3 -  B3 -")
        .Play(Instrument.Trombone, 84, 0.2, ".  .  .  .  G#3+D4 - G#3+F4 -")
        .Beat(Drum.Snare, 70, "ooooooooxxxxxxXX");

    /// <summary>
    /// Three bars in four-four, though the tempo is that of the waltz. The crash waits 32 slots,
    /// two bars of 16, to fall on the last chord together with trumpet and accordion.
    /// </summary>
    private static Tune Won() => new Tune(156, 3)
        .Play(Instrument.Trumpet, 92, -0.1, "C5 E5 G5 -  C6 -  A5 -  | B5 -  G5 -  D6 -  -  -  | C5+E5+G5+C6 -  -  -  -  -  -  .")
        .Play(Instrument.Accordion, 80, 0.2, "E4 G4 C5 -  E5 -  F5 -  | D5 -  B4 -  G5 -  -  -  | E5+G5 -  -  -  -  -  -  .")
        .Bass(Instrument.Tuba, 88, "C G C", "x.5.x.5.")
        .Beat(Drum.Snare, 66, "x..xx.x.x..xx.xx")
        .Beat(Drum.Crash, 60, "................................x...............");
}
