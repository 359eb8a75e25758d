/*
 * Builds one long endless travelling tune, a 16-bar chase and two short scenes that are rendered
 * once. All pairs names with builder methods: Recipe.Music takes the method itself, while the
 * scenes are built in a lambda that ends in Once. Each builder writes chords, melody and drum
 * patterns as text, and their bars have to add up to the count given to Tune. Where voices come
 * and go, During sets the range of bars for the calls that follow it.
 */
namespace SoundKit;

/// <summary>The road trip: a banjo that rolls like wheels, a steel guitar that looks out of the window, and a van that spoils it all.</summary>
public static class RoadTunes
{
    /// <summary>
    /// The two scenes call Once on their tune and so need the constructor instead of Recipe.Music;
    /// their lambdas ignore the argument. The cast names the element type, which the short new(...)
    /// relies on as well.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("rolling", Rolling),
        new("van_comes", 1, _ => VanComes().Once(1)),
        Recipe.Music("van_chase", Chase),
        new("van_gives_up", 1, _ => VanGivesUp().Once(1)),
    ]).Select(static recipe => recipe.Of("RoadTrip"));

    /// <summary>Two verses, a wide view over the land, and the first verse once more with everybody.</summary>
    private static Tune Rolling()
    {
        // Two rows of 16 chords, one chord to a bar: the first lies under Verse, the second under
        // View. A bar added to one of the melodies needs its chord in the same row.
        const string Chords = """
            E  E  A  E  E  C#m B  B  E  E  A  E  A  B  E  E
            A  A  E  E  F#m F#m B B  A  B  C#m A  F#m B  E  E
            """;
        // Sixteen bars of eight places. Bar lines and line ends both close a bar, so a row needs
        // no bar line at its end.
        const string Verse = """
            E5  F#5 G#5 -  E5 F#5 G#5 - | G#5 -  F#5 -  E5  -  .   . | C#5 D#5 E5 -  C#5 D#5 E5  - | B4  -  -   -  .  .  .  .
            E5  F#5 G#5 -  E5 F#5 G#5 - | G#5 -  F#5 -  E5  -  .   . | F#5 -   E5 -  D#5 -   C#5 - | B4  -  -   -  .  .  .  .
            E5  F#5 G#5 -  E5 F#5 G#5 - | B5  -  A5  -  G#5 -  .   . | C#5 D#5 E5 -  C#5 D#5 E5  - | G#5 -  F#5 -  E5 -  .  .
            C#5 -   D#5 -  E5 -   E5  - | F#5 -  E5  -  D#5 -  F#5 - | E5  -   -  -  E5  -   .   . | E5  -  -   -  .  .  .  .
            """;
        // Also 16 bars, mostly of long held notes. The silent last bar is written out because it
        // counts: without it the text would be a bar short of its chords.
        const string View = """
            A5  -  -  -  A5  -  B5  - | C#6 -  -  -  .   .  .   . | B5  -  -  -  B5  -  A5  - | G#5 -  -  -  .  .  .  .
            A5  -  -  -  A5  -  G#5 - | F#5 -  -  -  .   .  .   . | F#5 -  -  -  F#5 -  G#5 - | F#5 -  -  -  .  .  .  .
            A5  -  -  -  A5  -  B5  - | B5  -  -  -  B5  -  A5  - | G#5 -  -  -  G#5 -  F#5 - | E5  -  -  -  .  .  .  .
            F#5 -  -  -  F#5 -  G#5 - | F#5 -  -  -  F#5 -  D#5 - | E5  -  -  -  -   -  .   . | .   .  .  .  .  .  .  .
            """;
        // A raw string ends without a line break, so the bar line between the two is needed.
        // Without it the last bar of Verse and the first of View would run together into one of 16
        // places.
        string melody = $"{Verse} | {View}";

        // A During replaces the one before and isn't nested in it, since 16 to 32 would otherwise
        // find nothing left inside 8 to 16. The melody text is as long as the tune, so the range 0
        // to 16 falls on Verse and 16 to 32 on View, although the instruments are given the same
        // string. Bass, banjo, guitar, shaker and rim stand before the first range and play
        // throughout.
        return Tune.Endless(126, 32)
            .Bass(Instrument.UprightBass, 80, Chords, "x...5...")
            .Pick(Instrument.Banjo, 70, -0.3, Chords, "xxxxxxxx", "G#3")
            .Strum(Instrument.Guitar, 56, 0.35, Chords, "..x...x.", "E3")
            .Beat(Drum.Shaker, 40, "o.x.o.x.o.x.o.x.")
            .Beat(Drum.Rim, 46, "....x.......x...")
            .During(0, 16)
            .Play(Instrument.SteelGuitar, 92, 0.1, melody)
            .During(8, 16)
            .Play(Instrument.Whistle, 54, -0.2, melody)
            .During(16, 32)
            .Play(Instrument.Flute, 78, 0.15, melody)
            .Play(Instrument.SteelGuitar, 74, -0.15, melody, octave: -1)
            .Beat(Drum.Tambourine, 38, "....x.......x...")
            .During(24, 32)
            .Strum(Instrument.Accordion, 56, -0.3, Chords, "x---x---", "E3");
    }

    /// <summary>It comes nearer, and it has not passed its test.</summary>
    private static Tune VanComes() => new Tune(150, 4)
        .Play(Instrument.Bassoon, 94, 0, "E3 .  F3 .  E3 .  D#3 . | E3 .  F3 .  G3 .  F#3 . | G#3 . B3 . E4 - - . | . . . . . . . .")
        .Play(Instrument.Brass, 84, 0.2, ".  .  .  .  .  .  .  . | .  .  .  .  .  .  B3+E4 . | B3+E4+G#4 - - - . . . . | . . . . . . . .")
        .Bass(Instrument.Tuba, 84, "E E E E", "x.x.x.x.")
        .Beat(Drum.Snare, 50, "x...x...x...x...x...x...x.x.xxxxX...............................")
        .Beat(Drum.LowTom, 60, "x.......x.......x...x...x...x...x...............................");

    /// <summary>A galop: the van is faster than it looks, and the riders are faster than the van.</summary>
    private static Tune Chase()
    {
        // Sixteen chords for 16 bars. The last two are B7, which pulls back to the Em of the first
        // bar when the music starts over.
        const string Chords = "Em Em Em B7 Am Em B7 Em G D C B7 Am Em B7 B7";
        // The rows follow the chords four at a time, so row three begins on G, the ninth chord.
        const string Galop = """
            E5 E5 .  E5 D#5 E5 G5 -  | E5 -  B4 -  .  .  .  .  | E5 E5 .  E5 D#5 E5 G5 -  | F#5 - D#5 - B4 -  .  .
            A4 B4 C5 -  E5 -  C5 -   | B4 -  G4 -  E4 -  .  .  | F#4 A4 B4 - D#5 -  F#5 - | E5 -  .  .  E4 -  .  .
            G5 G5 .  G5 F#5 G5 B5 -  | A5 -  F#5 - D5 -  .  .  | E5 E5 .  E5 D5 E5 G5 -   | F#5 - D#5 - B4 -  .  .
            C5 -  E5 -  A5 -  G5 -   | G5 -  E5 -  B4 -  .  .  | A4 B4 C5 C#5 D5 D#5 E5 F5 | F#5 - .  B4 F#5 - .  .
            """;
        // It keeps the tempo of VanComes, 150. The bassoon is given the full melody an octave
        // down, but enters at bar 8, on the G of row three.
        return new Tune(150, 16)
            .Bass(Instrument.Tuba, 82, Chords, "x...x...")
            .Strum(Instrument.Guitar, 60, 0.35, Chords, "..x...x.", "E3")
            .Pick(Instrument.Banjo, 62, -0.35, Chords, "xxxxxxxx", "G3")
            .Play(Instrument.SteelGuitar, 90, 0.1, Galop)
            .Beat(Drum.Snare, 46, "..x...x...x.x.x.")
            .Beat(Drum.Kick, 58, "x...x...x...x...")
            .During(8, 16)
            .Play(Instrument.Bassoon, 80, -0.15, Galop, octave: -1);
    }

    /// <summary>The van's own theme, and nobody is left who wants to hear it.</summary>
    private static Tune VanGivesUp() => new Tune(138, 3)
        .Play(Instrument.Bassoon, 92, 0, "E3 .  D#3 . D3 .  C#3 . | C3 -  B2 -  .  .  .  .  | .  .  .  .  .  .  .  .")
        .Play(Instrument.Banjo, 90, -0.2, ".  .  .  .  .  .  .  .  | .  .  .  .  B4 E5 G#5 B5 | E5+G#5+B5 - - - . . . .")
        .Bass(Instrument.Tuba, 80, "E C E", "x...x...")
        .Beat(Drum.Tambourine, 48, "........................xxxxX...................");
}
