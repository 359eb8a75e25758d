/*
 * Builds three layers of one street tune, each in a proper and a silly version. All six tunes are
 * sixteen bars at tempo 120, so any mix of them has the same length; a change to either number has
 * to be made in all six. The proper versions share a swing of 0.2 and the silly ones 0.5. Melody
 * and Chords tie the proper layers together, whereas the silly ones write out their own notes and
 * roots.
 */
namespace SoundKit;

/// <summary>
/// One tune in three layers, for whoever joins in. Each has a second version, for those who mean well: as long, but full of
/// slips that make one laugh.
/// </summary>
public static class StreetBandTunes
{
    /// <summary>
    /// Sixteen bars, with a comma where two chords share one: the seventh bar is half F and half G.
    /// Maracas and Cymbals both take their bass from here, so those layers agree when they sound
    /// together.
    /// </summary>
    private const string Chords = "C Am F G C Am F,G C F C G C F C Dm,G C";

    /// <summary>
    /// Four rows of four bars, one bar to each entry of Chords. In the seventh bar F5 . G5 A5 lies
    /// over F, and B5 . B5 . over G, or rather B5 - B5 -, held instead of short.
    /// </summary>
    private const string Melody = """
        C6 -  B5 C6 G5 -  .  . | A5 -  G5 A5 E5 -  .  . | A5 -  A5 G5 F5 -  .  . | G5 -  G5 F5 D5 -  .  .
        C6 -  B5 C6 G5 -  .  . | A5 -  G5 A5 E5 -  .  . | F5 -  G5 A5 B5 -  B5 - | C6 -  .  C6 C6 -  .  .
        A5 -  G5 -  F5 -  .  . | G5 -  F5 -  E5 -  .  . | D5 -  E5 F5 G5 -  .  . | E5 -  -  -  .  .  .  .
        A5 -  G5 -  F5 -  .  . | G5 -  F5 -  E5 -  .  . | F5 -  F5 -  G5 -  B5 - | C6 -  .  C6 C6 -  .  .
        """;

    /// <summary>
    /// These recipes are sorted with OfKit instead of Of. Each silly version has the name of its
    /// proper one with _silly added, and the pairs stay recognisable by that.
    /// </summary>
    public static IEnumerable<Recipe> All => new Recipe[]
    {
        Recipe.Music("street_trumpet", Trumpet),
        Recipe.Music("street_trumpet_silly", SillyTrumpet),
        Recipe.Music("street_maracas", Maracas),
        Recipe.Music("street_maracas_silly", SillyMaracas),
        Recipe.Music("street_cymbals", Cymbals),
        Recipe.Music("street_cymbals_silly", SillyCymbals),
    }.Select(recipe => recipe.OfKit("Music"));

    /// <summary>
    /// The horn has a separate four-bar phrase for each half because the chords differ: the first
    /// opens over C, Am, F and G, the second over F, C, G and C.
    /// </summary>
    private static Tune Trumpet() => Tune.Endless(120, 16, swing: 0.2)
        .Play(Instrument.Trumpet, 92, -0.15, Melody)
        .During(0, 8)
        .Play(Instrument.Horn, 66, 0.3, "E4+G4 - - - - - . . | E4+A4 - - - - - . . | F4+A4 - - - - - . . | D4+G4 - - - - - . .")
        .During(8, 16)
        .Play(Instrument.Horn, 66, 0.3, "F4+A4 - - - - - . . | E4+G4 - - - - - . . | F4+B4 - - - - - . . | E4+G4 - - - - - . .");

    /// <summary>Half the notes are next to the right ones, and now and then nothing but air comes out.</summary>
    private static Tune SillyTrumpet() => new Tune(120, 16, swing: 0.5)
        .Play(Instrument.MutedTrumpet, 90, -0.15, """
            G5 -  .  F#5 -  C6 -  .  | .  C6 -  .  B5 D#5 -  .  | F5 -  .  .  .  B5 F5 -  | D5 -  G#5 -  -  -  .  .
            .  .  E5 G5 -  C#6 -  -  | -  -  .  .  .  A5 E5 -  | F5 F5 F5 .  F#5 - .  .  | C6 -  -  -  -  B5 G5 C5
            A5 -  -  -  -  -  -  G#5 | G5 . .  D#5 - -  .  .  | D5 D5 D5 D5 .  .  G5 -  | .  .  C#6 - -  -  C6 -
            A5 -  .  B5 -  .  C6 -  | .  .  .  .  .  .  .  F#5 | D5 -  -  -  G#5 - -  -  | G5 -  F#5 - C5 -  -  -
            """, octave: -1)
        .Play(Instrument.Bassoon, 74, 0.2, """
            .  .  .  .  .  .  .  C3 | .  .  .  .  .  .  .  .  | .  .  .  D#3 .  .  .  .  | .  .  .  .  .  .  G2 -
            .  .  .  .  .  .  .  .  | .  .  C3 -  .  .  .  .  | .  .  .  .  .  .  .  F#3 | .  .  .  .  .  .  .  .
            """);

    /// <summary>
    /// The maracas, the low bongo and the bass run through all sixteen bars. The other drums change
    /// at bar 8, where the tune turns to F.
    /// </summary>
    private static Tune Maracas() => new Tune(120, 16, swing: 0.2)
        .Beat(Drum.Maracas, 88, "x.oxX.oxx.oxX.ox")
        .Beat(Drum.LowBongo, 74, "......x.......xx")
        .Bass(Instrument.UprightBass, 88, Chords, "x..x5.8.")
        .During(0, 8)
        .Beat(Drum.HighBongo, 74, "x..x..x...x.x...")
        .During(8, 16)
        .Beat(Drum.Conga, 76, "x...x..xx...x.x.")
        .Beat(Drum.Claves, 60, "x..x..x...x.x...");

    /// <summary>
    /// The drum patterns are 64 characters, four bars instead of the one bar used in Maracas, so
    /// the hits seem to come at random. The bass slips next to the right root: F# where Chords has
    /// G in the fourth bar.
    /// </summary>
    private static Tune SillyMaracas() => new Tune(120, 16, swing: 0.5)
        .Beat(Drum.Maracas, 80, "x.....x..xxxx........x..x.....x....xx..x........xxxxxxxx......x.")
        .Beat(Drum.Cowbell, 74, ".............x..................x..........x.......x............")
        .Bass(Instrument.UprightBass, 82, "C C C F# C C B C F F F# C F C D# C", "x.......");

    /// <summary>
    /// The crash pattern has 32 characters and so strikes once in two bars, while the splash comes
    /// twice in every bar.
    /// </summary>
    private static Tune Cymbals() => new Tune(120, 16, swing: 0.2)
        .Beat(Drum.Crash, 74, "x...............................")
        .Beat(Drum.Splash, 70, "....x.......x...")
        .Beat(Drum.Kick, 86, "x.......x.......")
        .Strum(Instrument.Banjo, 76, 0.3, Chords, "..x...xo", "G3")
        .Bass(Instrument.Tuba, 78, Chords, "x...5...")
        .During(0, 8)
        .Beat(Drum.Snare, 78, "..oox.o...oox.oo")
        .During(8, 16)
        .Beat(Drum.Snare, 78, "x.oox.oox.ooxoxo")
        .Beat(Drum.Tambourine, 62, "..x...x...x...x.");

    /// <summary>
    /// The splash pattern is eight bars long and the kick's four, so their stray hits meet
    /// differently in each half of the tune. The tuba has sixteen roots of its own, among them F#
    /// and A#, which are not in Chords.
    /// </summary>
    private static Tune SillyCymbals() => new Tune(120, 16, swing: 0.5)
        .Beat(Drum.Splash, 84, "x.........x.................xx........x........x................x.......x..x............xxxxx.................x............x....")
        .Beat(Drum.Kick, 82, "......x...............x...............x........x.....x..........")
        .Bass(Instrument.Tuba, 84, "C C F# C C A# G C F F# C C F F B C", "x.....x.");
}
