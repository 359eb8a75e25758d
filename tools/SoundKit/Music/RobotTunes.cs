/*
 * Builds an introduction that is rendered once and four endless tunes from a small stock of
 * eight-bar and 16-bar phrases. Verse, Chorus and Anvil are melodies of eight bars, and Answer is
 * a second voice of 16 that fits over verse and chorus. The builders join these with matching
 * chord rows, so the order of the phrases and the order of the chords must change together. The
 * phrases are shared: a note changed in Chorus is heard in Hall, Range, Course and Hammering.
 */
namespace SoundKit;

/// <summary>The robot training: one clockwork tune, played anew behind each door.</summary>
public static class RobotTunes
{
    /// <summary>
    /// Eight bars, the harmony under Verse, under Anvil and under the first half of Answer. Each of
    /// those must still fit when a chord changes here.
    /// </summary>
    private const string ChordsOfVerse = "Gm Gm D7 Gm Gm Cm D7 Gm";

    /// <summary>
    /// Eight bars, under Chorus and the second half of Answer. Pitch reads the b in Eb and Bb as
    /// one step down, so Eb is 4 - 1 = 3.
    /// </summary>
    private const string ChordsOfChorus = "Eb Bb F Bb Cm Gm D7 Gm";

    /// <summary>
    /// Chord rows are joined with a space, melodies with a bar line, because one chord name already
    /// stands for a bar.
    /// </summary>
    private const string Chords = $"{ChordsOfVerse} {ChordsOfChorus}";

    /// <summary>
    /// Writes the 16 bars out twice, to the full 32 of Hall, Course and Hammering.
    /// </summary>
    private const string Twice = $"{Chords} {Chords}";

    private const string Verse = """
        D6 .  D6 .  D6 .  Eb6 . | D6  .  C6 .  Bb5 -  .  . | C6 .  C6 .  C6 .  D6 . | Bb5 .  A5 .  G5 -  .  .
        D6 .  D6 .  D6 .  Eb6 . | Eb6 .  D6 .  C6  -  .  . | A5 .  A5 .  C6 .  A5 . | G5  .  .  G5 G5 -  .  .
        """;

    private const string Chorus = """
        G5  A5 Bb5 .  G5 .  G5 . | F5 -  F5 .  F5  .  .   . | A5 -  Bb5 .  A5 .  F5 . | Bb5 -  Bb5 .  Bb5 .  .  .
        Eb6 -  D6  .  C6 .  C6 . | D6 -  C6 .  Bb5 .  Bb5 . | A5 .  Bb5 .  C6 .  A5 . | G5  -  .   .  .   .  .  .
        """;

    /// <summary>
    /// Sixteen bars in the order of Chords. The bar line keeps the last bar of Verse apart from the
    /// first of Chorus.
    /// </summary>
    private const string Melody = $"{Verse} | {Chorus}";

    /// <summary>
    /// Made to sound together with Melody: both follow the same 16 chords, and Hall and Course play
    /// the two at once in their second half.
    /// </summary>
    private const string Answer = """
        G5  -  -  F#5 G5  -  .  . | Bb5 -  -  A5  G5 -  .  . | A5  -  -  G5 F#5 -  .  . | G5  -  -  -  .   .  .  .
        G5  -  -  F#5 G5  -  .  . | C6  -  -  D6  C6 -  .  . | A5  -  -  G5 F#5 -  A5 - | G5  -  -  -  .   .  .  .
        G5  -  -  F5  Eb5 -  .  . | F5  -  -  Eb5 D5 -  .  . | F5  -  -  G5 A5  -  .  . | Bb5 -  -  -  Bb5 -  .  .
        Eb5 -  -  F5  G5  -  .  . | Bb5 -  -  A5  G5 -  .  . | F#5 -  -  G5 A5  -  .  . | G5  -  -  -  G5  -  .  .
        """;

    /// <summary>One blow after the other.</summary>
    private const string Anvil = """
        Bb5 -  A5 .  Bb5 -  G5 . | G5 -  F#5 .  G5 -  .  . | A5 -  G5  .  A5 -  F#5 . | G5 -  .  .  G5 -  .  .
        Bb5 -  A5 .  Bb5 -  G5 . | C6 -  Bb5 .  C6 -  .  . | A5 -  Bb5 .  C6 -  A5  . | G5 -  .  .  G5 -  .  .
        """;

    /// <summary>
    /// Only the introduction is wrapped in a lambda, since it ends in Once; the others hand over
    /// their method and leave the rest to Recipe.Music.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        new("robot_intro", 1, _ => Waking().Once(1.5)),
        Recipe.Music("robot_hall", Hall),
        Recipe.Music("robot_range", Range),
        Recipe.Music("robot_course", Course),
        Recipe.Music("robot_bots", Hammering),
    ]).Select(static recipe => recipe.Of("RobotTraining"));

    /// <summary>A clock that gathers speed, and a fanfare for tin people.</summary>
    private static Tune Waking() => new Tune(118, 4)
        .Beat(Drum.HighBlock, 54, "x.....x.....x...x...x.x.x.x.x.xxxxxx............................")
        .Play(Instrument.Xylophone, 84, 0.2, ". . . . . . G5 . | . . Bb5 . . . D6 . | G5 Bb5 D6 G6 . . . . | G5 - - - . . . .")
        .Play(Instrument.MutedTrumpet, 84, -0.15, ". . . . . . . . | . . . . . . . . | . . . . D5 . D5 . | G5 - - - - . . .")
        .Bass(Instrument.SynthBass, 76, "Gm Gm D7 Gm", "x...x...", "G2");

    /// <summary>Everything ticks.</summary>
    private static Tune Hall() => Tune.Endless(118, 32)
        .Pick(Instrument.Pizzicato, 52, 0.35, Twice, "x.x.x.x.", "G3")
        .Bass(Instrument.SynthBass, 80, Twice, "x..x5...", "G2")
        .Beat(Drum.HighBlock, 40, "x...o...x...o...")
        .Beat(Drum.Shaker, 30, "..o...o...o...o.")
        .During(0, 16)
        .Play(Instrument.Xylophone, 88, 0.15, Melody)
        .During(16, 32)
        .Play(Instrument.MutedTrumpet, 84, -0.15, Answer)
        .Play(Instrument.Xylophone, 58, 0.3, Melody);

    /// <summary>The same with a faster heart, and no time for the verse.</summary>
    private static Tune Range()
    {
        // Hides the field of the same name and turns the halves round: chorus first, verse after.
        // Use of the outer Chords here would put the verse's harmony under the chorus.
        const string Chords = $"{ChordsOfChorus} {ChordsOfVerse}";
        // Turned round in the same way as the chords above; the two lines must stay in the same
        // order.
        const string Melody = $"{Chorus} | {Verse}";
        // Answer is left out, as it is written for verse before chorus and would clash with the
        // order used here. The second voice is the melody itself, an octave lower.
        return Tune.Endless(138, 32)
            .Strum(Instrument.MutedGuitar, 60, 0.3, Chords, "..x...x.", "G3")
            .Bass(Instrument.SynthBass, 84, Chords, "x.x.5.x.", "G2")
            .Beat(Drum.Snare, 44, "....x..o....x.o.")
            .Beat(Drum.ClosedHat, 34, "x.o.x.o.x.o.x.o.")
            .During(0, 16)
            .Play(Instrument.Marimba, 88, 0.1, Melody)
            .During(16, 32)
            .Play(Instrument.Xylophone, 82, 0.2, Melody)
            .Play(Instrument.MutedTrumpet, 68, -0.2, Melody, octave: -1);
    }

    /// <summary>For somebody who runs, jumps and flies.</summary>
    private static Tune Course() => Tune.Endless(132, 32)
        .Pick(Instrument.Banjo, 62, 0.3, Twice, "xxxxxxxx", "G3")
        .Bass(Instrument.UprightBass, 82, Twice, "x...5...", "G2")
        .Beat(Drum.Snare, 40, "..o.x.o...o.x.oo")
        .During(0, 16)
        .Play(Instrument.Banjo, 88, -0.15, Answer)
        .During(16, 32)
        .Play(Instrument.Xylophone, 86, -0.1, Melody)
        .Play(Instrument.Banjo, 62, 0.2, Answer);

    /// <summary>Heavy feet and a workshop.</summary>
    private static Tune Hammering()
    {
        // Anvil takes the place of Verse. It has the same eight bars over the same chords, so
        // Twice and Answer fit without a change.
        const string Melody = $"{Anvil} | {Chorus}";
        // The marimba appears in both ranges because the second one gives it another level, 80
        // instead of 90, beside the trumpet.
        return Tune.Endless(96, 32, swing: 0.2)
            .Bass(Instrument.Tuba, 86, Twice, "x...5...", "G2")
            .Strum(Instrument.Pizzicato, 54, 0.3, Twice, "..x...x.", "G3")
            .Beat(Drum.Cowbell, 38, "x.....o.x...o...")
            .Beat(Drum.Kick, 46, "x.......x.......")
            .During(0, 16)
            .Play(Instrument.Marimba, 90, 0.1, Melody, octave: -1)
            .During(16, 32)
            .Play(Instrument.Marimba, 80, 0.1, Melody, octave: -1)
            .Play(Instrument.MutedTrumpet, 70, -0.2, Answer);
    }
}
