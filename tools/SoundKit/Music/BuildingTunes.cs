/*
 * Makes one endless tune of 24 bars for kalimba, xylophone and a light band. There is no During:
 * all layers run from start to end, and who plays when is settled only by the rests in Melody and
 * Answer. Chords, Melody and Answer are therefore equally long and must be changed together.
 */
namespace SoundKit;

/// <summary>The place where everything is built of bricks.</summary>
public static class BuildingTunes
{
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("build_and_play", Building),
    ]).Select(static recipe => recipe.Of("BuildAndPlay"));

    /// <summary>Tidy hands at work: small figures that fit onto each other like bricks, with air between them.</summary>
    private static Tune Building()
    {
        // Three rows of eight bars, where "G,A" is one bar with two chords. The A7 at the end
        // leads back to the first D.
        const string Chords = """
            D     Bm7   G     A     D     Bm7   G,A   D
            G     D     Em    A7    G     D     Em,A7 D
            Bm    G     D     A     Bm    G     Em    A7
            """;
        // The empty third row keeps the place of bars 9 to 12, where the Answer has the tune to
        // itself. Taken out, it would pull the later rows four bars forward, onto the wrong
        // chords.
        const string Melody = """
            A5  A5 B5 A5 F#5 .  .  . | F#5 F#5 G5 F#5 D5  .  .  . | B5  B5 C#6 B5 G5 .  .  . | A5 .  G5 .  E5 .  .  .
            A5  A5 B5 A5 F#5 .  .  . | D5  D5  E5 F#5 -   .  .  . | G5  .  F#5 .  E5 .  E5 . | D5 .  .  .  .  .  .  .
            .   .  .  .  .   .  .  . | .   .   .  .   .   .  .  . | .   .  .   .  .  .  .  . | .  .  .  .  .  .  .  .
            G5  G5 A5 B5 -   .  G5 . | A5  .   G5 .   F#5 .  .  . | G5  .  F#5 .  E5 .  E5 . | D5 .  .  .  .  .  .  .
            F#5 -  -  E5 D5  -  .  . | D5  -   -  E5  D5  -  .  . | F#5 -  -   G5 A5 -  .  . | E5 -  -  E5 E5 -  .  .
            F#5 -  -  E5 D5  -  .  . | D5  -   -  E5  G5  -  .  . | G5  .  A5  .  B5 .  G5 . | A5 .  .  .  A5 .  .  .
            """;
        // Fills gaps and never starts a note in a slot where the Melody does. In bar 1 the
        // Melody's last note is in slot 5, and the Answer comes in slots 6 and 7. Its last two
        // rows are rests, so that the Melody is alone in bars 17 to 24.
        const string Answer = """
            .  .  .   .  .  A5 D6 . | .  .  .  .  .  D6 D6 . | .  .  .  .  .  D6 D6 . | .   .  .  .  .  E6 C#6 .
            .  .  .   .  .  A5 D6 . | .  .  .  .  .  D6 D6 . | .  .  .  .  .  .  .  . | .   .  A5 .  D6 .  .   .
            B5 B5 C#6 D6 -  .  .  . | A5 A5 B5 A5 -  .  .  . | G5 G5 A5 B5 -  .  .  . | C#6 .  B5 .  A5 .  .   .
            .  .  .   .  .  .  .  . | .  .  .  .  .  A5 D6 . | .  .  .  .  .  .  .  . | .   .  A5 .  D6 .  .   .
            .  .  .   .  .  .  .  . | .  .  .  .  .  .  .  . | .  .  .  .  .  .  .  . | .   .  .  .  .  .  .   .
            .  .  .   .  .  .  .  . | .  .  .  .  .  .  .  . | .  .  .  .  .  .  .  . | .   .  .  .  .  .  .   .
            """;
        // High and low block share no slot: 1, 7 and 11 against 5, 13 and 15. Together they sound
        // like one busy hand.
        return Tune.Endless(108, 24)
            .Play(Instrument.Kalimba, 92, 0.2, Melody)
            .Play(Instrument.Xylophone, 62, -0.35, Answer)
            .Pick(Instrument.MutedGuitar, 70, -0.25, Chords, "x.x.x.xx", "D3")
            .Bass(Instrument.UprightBass, 80, Chords, "x...5...")
            .Beat(Drum.HighBlock, 56, "x.....x...x.....")
            .Beat(Drum.LowBlock, 54, "....x.......x.x.")
            .Beat(Drum.Shaker, 46, "..o...o...o...o.");
    }
}
