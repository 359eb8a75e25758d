/*
 * Builds the party tower's music: a disco loop for the roof, a short entrance of giants, and a
 * calmer loop in the sky. The song in A minor is kept in public constants, a verse and a chorus of
 * eight bars with a chord row for each, so that other tunes can join the pieces in an order of
 * their own. Whoever does so has to turn melody and chords by the same number of bars. Sky uses
 * none of these constants, but has its own melody and chords in D.
 */
namespace SoundKit;

/// <summary>The party tower: disco over the roofs, and the same song high in the sky.</summary>
public static class TowerTunes
{
    /// <summary>Of the whole tower: each of its rooms begins it at another place.</summary>
    public const string Song = $"{Verse} | {Chorus}";

    /// <summary>
    /// Verse before chorus, as in Song, so that the two can be laid over each other from the first
    /// bar.
    /// </summary>
    public const string Chords = $"{ChordsOfVerse} {ChordsOfChorus}";

    /// <summary>
    /// One chord for each bar of Verse. The closing E7 belongs to the G#5 there, its third.
    /// </summary>
    public const string ChordsOfVerse = "Am Am F G Am Am F E7";

    /// <summary>
    /// One chord for each bar of Chorus, from the C6 over F to the long A5 over Am.
    /// </summary>
    public const string ChordsOfChorus = "F G Em Am F G Am Am";

    /// <summary>
    /// The last bar is a pick-up: its two E5 lead to the E5 with which Verse begins.
    /// </summary>
    public const string Chorus = """
        C6 -  -  B5 A5 -  G5 - | B5 -  -  A5 G5 -  .  . | G5 -  -  F5 E5 -  D5 - | C5 -  -  D5 E5 -  .  .
        C6 -  -  B5 A5 -  G5 - | B5 -  -  A5 G5 -  A5 - | A5 -  -  -  -  -  .  . | .  .  C5 .  E5 .  E5 .
        """;

    /// <summary>
    /// Eight bars of eight steps. Song adds the stroke that parts it from Chorus, so none may stand
    /// at the end here.
    /// </summary>
    public const string Verse = """
        E5 -  .  E5 .  E5 D5 - | C5 -  B4 -  A4 -  .  . | A4 .  B4 .  C5 -  D5 - | D5  -  -  -  B4 -  .  .
        E5 -  .  E5 .  E5 D5 - | C5 -  D5 -  E5 -  .  . | F5 .  G5 .  A5 -  G5 - | G#5 -  -  -  E5 -  .  .
        """;

    /// <summary>
    /// Giants alone is rendered through Once, as a single entrance; the two loops go to
    /// Recipe.Music.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("roof", Roof),
        new("giants", 1, _ => Giants().Once(2)),
        Recipe.Music("sky", Sky),
    ]).Select(static recipe => recipe.Of("PartyTower"));

    /// <summary>
    /// The song takes sixteen of the 32 bars, so it comes twice, first on the electric piano and
    /// then on the brass. The brass plays chords in bars 8 to 16 and changes to the melody at 16,
    /// when the muted guitar fills in the chords. The vibraphone adds an octave above for the last
    /// eight bars.
    /// </summary>
    private static Tune Roof() => Tune.Endless(120, 32)
        .Bass(Instrument.SynthBass, 90, Chords, "x.8.x.8.")
        .Strum(Instrument.ElectricPiano, 66, -0.3, Chords, "..xx.x.o", "A3")
        .Beat(Drum.Kick, 92, "x...x...x...x...")
        .Beat(Drum.OpenHat, 44, "..x...x...x...x.")
        .Beat(Drum.ClosedHat, 40, "x..ox..ox..ox..o")
        .Beat(Drum.Clap, 62, "....x.......x...")
        .During(0, 16)
        .Play(Instrument.ElectricPiano, 90, 0.2, Song)
        .During(8, 16)
        .Strum(Instrument.Brass, 68, -0.1, Chords, "...x..x.", "A4")
        .During(16, 32)
        .Play(Instrument.Brass, 84, 0.1, Song)
        .Strum(Instrument.MutedGuitar, 62, 0.4, Chords, "x.xo.xxo", "E3")
        .During(24, 32)
        .Play(Instrument.Vibraphone, 70, -0.35, Song, octave: 1)
        .Beat(Drum.Tambourine, 48, "x.xxx.xxx.xxx.xx");

    /// <summary>Each step is louder than the last one. Then they are there, and wave.</summary>
    private static Tune Giants() => new Tune(100, 7)
        .Beat(Drum.LowTom, 88, "o...............o...............x...............x...............X...............................................")
        .Play(Instrument.Timpani, 84, 0, "A2 - . . . . . . | A2 - . . . . . . | E2 - . . . . . . | E2 - . . . . . . | A2 - - - . . . . | . . . . . . . . | . . . . . . . .")
        .Play(Instrument.Pizzicato, 66, -0.3, ". . . . E4 F4 E4 . | . . . . F4 G4 F4 . | . . . . G#4 A4 G#4 . | . . B4 C5 D5 E5 F5 G#5 | . . . . . . . . | . . . . . . . . | . . . . . . . .")
        .Play(Instrument.Brass, 88, 0.1, ". . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . . | A4+C5+E5 - - . E5 - G5 - | F5+A5 - - . G5+B5 - - . | C#5+E5+A5 - - - - - . .");

    /// <summary>The same song, when there is nothing but air around it.</summary>
    private static Tune Sky()
    {
        // Sixteen chords for the sixteen bars of the melody below, from D back to D.
        const string Up = """
            D  D  Bm A  D  D  G  A
            G  A  F#m Bm G A  D  D
            """;
        // Within this method the name hides the Song of the class, so the parts below play this
        // one.
        const string Song = """
            F#5 -  -  E5 F#5 -  A5 - | F#5 -  E5 -  D5  -  .  . | D5 -  -  E5 F#5 -  D5  - | E5 -  -  -  E5  -  .  .
            F#5 -  -  E5 F#5 -  A5 - | A5  -  B5 -  A5  -  .  . | B5 -  -  A5 G5  -  F#5 - | E5 -  -  -  E5  -  .  .
            B5  -  -  A5 B5  -  D6 - | C#6 -  -  B5 A5  -  .  . | A5 -  -  G5 F#5 -  E5  - | D5 -  -  E5 F#5 -  .  .
            B5  -  -  A5 B5  -  D6 - | C#6 -  -  B5 C#6 -  E6 - | D6 -  -  -  -   -  .   . | .  .  A5 .  A5  .  G5 .
            """;

        // The flute pauses from 16 to 24 and leaves the melody to the glockenspiel, which goes up
        // from 58 to 80 for it. The flute then returns together with the whistle.
        return Tune.Endless(132, 32)
            .Pick(Instrument.Harp, 62, -0.35, Up, "xxxxxxxx", "D4")
            .Bass(Instrument.UprightBass, 66, Up, "x...5...", "D2")
            .Strum(Instrument.WarmPad, 54, 0.2, Up, "x-------", "A3")
            .Beat(Drum.Shaker, 38, "x.o.x.oox.o.x.oo")
            .During(0, 16)
            .Play(Instrument.Flute, 88, 0.1, Song)
            .During(8, 16)
            .Play(Instrument.Glockenspiel, 58, -0.2, Song)
            .During(16, 24)
            .Play(Instrument.Glockenspiel, 80, 0.2, Song)
            .Beat(Drum.Triangle, 40, "x.......x...x...")
            .During(24, 32)
            .Play(Instrument.Flute, 86, -0.1, Song)
            .Play(Instrument.Whistle, 66, 0.3, Song)
            .Beat(Drum.Triangle, 40, "x.......x...x...");
    }
}
