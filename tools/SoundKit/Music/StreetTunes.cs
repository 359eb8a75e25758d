/*
 * Builds the one loop of the street, 32 bars in D that a whistler and a steel guitar share. The
 * whistle's part is written for the whole loop and is nearly silent in bars 16 to 24, where the
 * guitar's eight-bar Answer is placed. Chords, bass and light percussion run on beneath both, so
 * moving the solo means changing the whistle's rests, the window and the chords together.
 */
namespace SoundKit;

/// <summary>The street of a hero who hums at work.</summary>
public static class StreetTunes
{
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("at_work", Work),
    ]).Select(static recipe => recipe.Of("Street"));

    /// <summary>A song to sweep, scrub and carry to. In its middle the guitar takes over, and the whistler gets his breath back.</summary>
    private static Tune Work()
    {
        // Four rows of eight bars, the third for the guitar's solo. In Em,A7 the chord changes
        // after four of the eight steps: in the seventh bar the whistle's C#5 comes in the second
        // half, as the third of A7.
        const string Chords = """
            D     D     G     D     D     Bm    Em,A7 D
            G     D     A     D     G     D     Em    A7
            Bm    F#m   G     D     Bm    F#m   G     A7
            G     D     A     D     G     D     Em,A7 D
            """;
        // Rows five and six are the rests for the solo. The short D6 C#6 calls fall at the ends of
        // its bars, and A5 B5 C#6 leads back to the B5 of row seven.
        const string Whistling = """
            A5 .  A5 G5 F#5 .  .  .   | F#5 .  G5 .   A5 -  .  . | B5 .  B5  A5  G5 .  .   .   | A5 -  G5 -   F#5 -  .  .
            A5 .  A5 G5 F#5 .  .  .   | F#5 .  E5 .   D5 -  .  . | E5 .  F#5 G5  E5 .  C#5 .   | D5 -  -  -   .   .  .  .
            B5 -  A5 G5 -   .  .  .   | A5  -  G5 F#5 -  .  .  . | E5 .  E5  F#5 E5 .  C#5 .   | D5 -  E5 F#5 -   .  .  .
            B5 -  A5 G5 -   .  .  .   | A5  -  G5 F#5 -  .  D5 . | E5 .  F#5 .   G5 .  G5  .   | A5 .  .  .   A5  .  .  .
            .  .  .  .  .   .  D6 C#6 | .   .  .  .   .  .  .  . | .  .  .   .   .  .  D6  C#6 | .  .  .  .   .   .  .  .
            .  .  .  .  .   .  D6 C#6 | .   .  .  .   .  .  .  . | .  .  .   .   .  .  .   .   | A5 .  B5 .   C#6 .  .  .
            B5 -  A5 G5 -   .  .  .   | A5  -  G5 F#5 -  .  .  . | E5 .  E5  F#5 E5 .  C#5 .   | D5 -  E5 F#5 -   .  .  .
            B5 -  A5 G5 -   .  .  .   | A5  -  G5 F#5 -  .  D5 . | G5 .  F#5 .   E5 .  E5  .   | D5 -  -  -   .   .  .  .
            """;
        // Eight bars, exactly the length of the window from 16 to 24.
        const string Answer = """
            D5 -  C#5 -  B4 -  .  . | A4 -  B4 -  C#5 -  .  . | B4 -  A4 -  G4 -  .  . | A4  -  A4 -  F#4 -  .  .
            D5 -  C#5 -  B4 -  .  . | A4 -  B4 -  C#5 -  .  . | D5 .  D5 .  B4 .  B4 . | C#5 .  B4 .  A4  .  .  .
            """;
        return Tune.Endless(116, 32, swing: 0.2)
            .Play(Instrument.Whistle, 90, 0.15, Whistling)
            .Strum(Instrument.Guitar, 66, -0.3, Chords, "..x..ox.")
            .Bass(Instrument.UprightBass, 82, Chords, "x...5...")
            .Beat(Drum.Shaker, 42, "o...x...o...x...")
            .Beat(Drum.LowBlock, 44, "............x.x.")
            .During(16, 24)
            .Play(Instrument.SteelGuitar, 84, -0.1, Answer);
    }
}
