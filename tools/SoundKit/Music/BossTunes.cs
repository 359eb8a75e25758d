/*
 * Builds two endless tunes from the same two themes of eight bars, Hook and Song, each with its
 * own row of chords. Battle takes them in turn, Hook first; River begins with Song and brings Hook
 * only once. The chords are strung together in the same order as the During sections, and that
 * order must agree, or a melody sounds over the other one's chords. Both tunes have 132 beats a
 * minute and 32 bars, about 58 seconds.
 */
namespace SoundKit;

/// <summary>The power station that Sparkjaw is after: the town's tune in a hurry.</summary>
public static class BossTunes
{
    /// <summary>
    /// Eight bars of eight slots, in step with ChordsOfHook. In bar 7 the two F5 fall on Bb, then
    /// E5 and G5 on C.
    /// </summary>
    private const string Hook = """
        D5 D5 D5 F5 .  E5 D5 - | .  C5 D5 .  A4 .  .  . | D5 D5 D5 F5 .  E5 D5 - | .  C5 D5 .  D5 .  .  .
        D5 D5 D5 F5 .  E5 D5 - | .  C5 D5 .  F5 .  G5 . | F5 .  F5 .  E5 .  G5 . | .  F5 E5 .  D5 .  .  .
        """;

    /// <summary>
    /// Ends on C#5, the leading note of D minor, which pulls into the Hook wherever that follows.
    /// </summary>
    private const string Song = """
        A5 -  -  -  A5 -  G5 - | G5 -  -  F5 E5 -  .  . | G5 -  A5 -  Bb5 -  A5 - | A5 -  -  G5 F5 -  .   .
        A5 -  -  -  A5 -  G5 - | G5 -  -  F5 E5 -  .  . | D5 -  E5 -  F5  -  G5 - | G5 -  F5 -  E5 -  C#5 -
        """;

    private const string ChordsOfHook = "Dm Dm G Dm Dm Dm Bb,C Dm";

    /// <summary>
    /// The closing A7 holds the C# of the melody's last bar and prepares the Dm with which the Hook
    /// begins.
    /// </summary>
    private const string ChordsOfSong = "F C Gm Dm F C Bb A7";

    /// <summary>
    /// Sixteen bars, which Battle's 32 go through twice: Hook, Song, Hook, Song.
    /// </summary>
    private const string Chords = $"{ChordsOfHook} {ChordsOfSong}";

    public static IEnumerable<Recipe> All => ((IEnumerable<Recipe>)
    [
        Recipe.Music("battle", Battle),
        Recipe.Music("river", River),
    ]).Select(static recipe => recipe.Of("KippoVsSparkjaw/BossBattle"));

    /// <summary>
    /// A During ends the section before it, so the high tom has to be added again for bars 25 to
    /// 32; it is silent under both Hooks.
    /// </summary>
    private static Tune Battle() => Tune.Endless(132, 32)
        .Bass(Instrument.SynthBass, 92, Chords, "xx8xxx8x")
        .Strum(Instrument.Organ, 64, 0.35, Chords, "x.x.xx.x", "C4")
        .Beat(Drum.Kick, 92, "x...x...x...x...")
        .Beat(Drum.Snare, 68, "....x.......x..o")
        .Beat(Drum.LowTom, 74, "x.....x...x.....x.....x...x.x.x.")
        .During(0, 8)
        .Play(Instrument.Brass, 88, -0.1, Hook)
        .During(8, 16)
        .Play(Instrument.Brass, 86, -0.1, Song)
        .Beat(Drum.HighTom, 62, "..x...x...x...xx")
        .During(16, 24)
        .Play(Instrument.Organ, 86, 0.2, Hook)
        .Play(Instrument.Trombone, 74, -0.3, Hook, octave: -1)
        .During(24, 32)
        .Play(Instrument.Trumpet, 84, -0.15, Song)
        .Play(Instrument.Brass, 70, 0.3, Song, octave: -1)
        .Beat(Drum.HighTom, 62, "..x...x...x...xx");

    /// <summary>The water runs again, and nobody has to hurry.</summary>
    private static Tune River()
    {
        // Hides the chords of the class, which have the themes in another order. Four times eight
        // bars fill the 32 without repeating.
        const string Chords = $"{ChordsOfSong} {ChordsOfSong} {ChordsOfHook} {ChordsOfSong}";
        return Tune.Endless(132, 32)
            .Pick(Instrument.Marimba, 68, -0.3, Chords, "x.x.x.x.", "F3")
            .Bass(Instrument.UprightBass, 84, Chords, "x...5...")
            .Beat(Drum.Rim, 38, "....x.......x...")
            .During(0, 8)
            .Play(Instrument.Organ, 80, 0.15, Song, octave: -1)
            .During(8, 16)
            .Play(Instrument.Vibraphone, 82, 0.2, Song)
            .During(16, 24)
            .Play(Instrument.MutedTrumpet, 78, -0.1, Hook)
            .During(24, 32)
            .Play(Instrument.Vibraphone, 82, 0.2, Song)
            .Play(Instrument.Organ, 64, -0.2, Song, octave: -1);
    }
}
