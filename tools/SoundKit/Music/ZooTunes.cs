/*
 * Makes a loop in two halves and two short pieces that end. The loop's chords run for all 32 bars,
 * but each of its two melodies is 16 bars long and is admitted by During to one half only: the
 * bassoon sneaks first, then guitar and marimba dance. The short pieces are rendered by Once with
 * a second more, and all three sounds go to Places/Zoo/Sounds.
 */
namespace SoundKit;

/// <summary>The zoo: somebody prowls through the bushes on tiptoe, and somebody else has just broken out.</summary>
public static class ZooTunes
{
    public static IEnumerable<Recipe> All => ((IEnumerable<Recipe>)
    [
        Recipe.Music("prowling", Prowling),
        new("breakout", 1, _ => Breakout().Once(1)),
        new("animal_home", 1, _ => Home().Once(1)),
    ]).Select(static recipe => recipe.Of("Zoo"));

    /// <summary>Two steps, a stop, a look round. In the second half everybody comes out and dances.</summary>
    private static Tune Prowling()
    {
        // Sixteen bars a row: the first goes with Sneaking, the second with Dancing. The last E7
        // leads back to the Am of the beginning.
        const string Chords = """
            Am Am Dm Am Am F  E7 Am Am Am Dm Am F  G  E7 Am
            F  G  C  Am F  G  C  E7 Dm Am Dm Am F  Dm E7 E7
            """;
        // These are 128 eighths, half of the piece's 256, so Split accepts them. Play runs through
        // them twice, and Add drops the second pass because its beats lie outside bars 0 to 15.
        const string Sneaking = """
            E3 .  D#3 E3 -  .  C3 . | E3 .  D3 .  C3 .  .  . | A3  .  G#3 A3 -   .  F3  . | E3 .  D3 .  C3 .  .  .
            E3 .  D#3 E3 -  .  C3 . | F3 .  G3 .  A3 .  .  . | G#3 .  A3  .  B3  .  G#3 . | A3 -  .  .  A3 .  .  .
            A3 .  A3  B3 C4 .  .  . | C4 .  B3 .  A3 .  .  . | D4  .  C4  B3 A3  .  .   . | A3 .  B3 .  C4 .  .  .
            C4 .  B3  .  A3 .  .  . | B3 .  A3 .  G3 .  .  . | E3  .  F3  .  G#3 .  G#3 . | A3 -  .  .  A3 .  .  .
            """;
        // Comes in on its first note at bar 16, since 16 * 8 = 128 and 128 % 128 = 0. A window
        // from bar 12 would begin it at step 96, in its last row.
        const string Dancing = """
            C5 -  C5 -  C5 -  B4 A4 | B4 -  A4 -  G4 -  .  .  | E5 -  E5 -  E5 -  D5 C5 | C5 -  B4 -  A4 -  .  .
            C5 -  C5 -  C5 -  B4 A4 | B4 -  C5 -  D5 -  .  .  | E5 -  E5 -  E5 -  D5 C5 | E5 -  D5 -  B4 -  .  .
            F5 -  -  E5 D5 -  .  .  | E5 -  -  D5 C5 -  .  .  | D5 -  -  E5 F5 -  .  .  | E5 -  -  -  .  .  .  .
            C5 -  C5 -  C5 -  B4 A4 | D5 -  D5 -  D5 -  C5 B4 | B4 -  C5 -  D5 -  B4 -  | E5 -  D5 -  B4 .  .  .
            """;

        // The windows from bars 8 and 24 add another instrument for the latter half of a melody:
        // bar 24 is step 192, and 192 % 128 = 64, the ninth bar of Dancing. Order also matters to
        // looseness: the number of parts taken so far goes into the timing of each part that is no
        // drum, so moving a line can shift notes by some milliseconds.
        return Tune.Endless(108, 32)
            .Bass(Instrument.UprightBass, 78, Chords, "x...5...")
            .Strum(Instrument.Guitar, 60, 0.35, Chords, "..x.x..x", "E3")
            .Beat(Drum.Conga, 66, "o..x..x.x..x.xx.")
            .Beat(Drum.HighBongo, 44, "....x..o....x.o.")
            .During(0, 16)
            .Play(Instrument.Bassoon, 92, -0.15, Sneaking)
            .Beat(Drum.Cabasa, 34, "..x...x...x...x.")
            .During(8, 16)
            .Play(Instrument.Pizzicato, 64, 0.3, Sneaking, octave: 1)
            .During(16, 32)
            .Play(Instrument.Guitar, 90, 0.15, Dancing)
            .Play(Instrument.Marimba, 60, -0.35, Dancing)
            .Beat(Drum.Maracas, 44, "x.xxx.xxx.xxx.xx")
            .During(24, 32)
            .Play(Instrument.Bassoon, 80, -0.2, Dancing, octave: -1);
    }

    /// <summary>Doors fly open, feet run in all directions, and then: nobody there.</summary>
    private static Tune Breakout() => new Tune(144, 4)
        .Play(Instrument.Brass, 88, 0.1,
            "A4+C5+E5 - . A4+C5+E5 - . E5 F5 | E5 D5 C5 B4 A4 G#4 A4 . | .  .  .  .  .  .  .  . | .  .  .  .  .  .  .  .")
        .Play(Instrument.Xylophone, 80, -0.3,
            "A4 C5 E5 A5 E5 C5 A4 C5 | F5 E5 D5 C5 B4 A4 G#4 E4 | A4 B4 C5 D5 E5 F5 G#5 A5 | .  .  .  .  .  .  .  .")
        .Play(Instrument.Bassoon, 94, 0, ".  .  .  .  .  .  .  . | .  .  .  .  .  .  .  . | .  .  .  .  .  .  .  . | .  .  E3 .  D#3 . E2 -")
        .Bass(Instrument.Tuba, 84, "Am Am E7 Am", "x.x.x.x.")
        .Beat(Drum.Snare, 56, "x.xxx.xxx.xxx.xxx.xxx.xxx.xxx.xxxxxxxxxxxxxxxxxxX...............")
        .Beat(Drum.Conga, 72, "x.xxx.xxx.xxx.xxx.xxx.xxx.xxx.xxx.xxx.xxx.xxx.xxx...............");

    /// <summary>
    /// Minor turns to major in the second bar, but this bass strikes only x, the root, which is A
    /// both times. The major third is heard from C#5 in the brass and C#6 in the glockenspiel, so a
    /// change of chord has to be made there too.
    /// </summary>
    private static Tune Home() => new Tune(150, 2)
        .Play(Instrument.Brass, 86, 0, "E4+A4 . E4+A4 C5 - E5 - . | A4+C#5+E5+A5 - - - . . . .")
        .Play(Instrument.Glockenspiel, 70, 0.3, ".  .  .  .  .  .  .  . | A5 C#6 E6 A6 .  .  .  .")
        .Bass(Instrument.Tuba, 80, "Am A", "x...x...");
}
