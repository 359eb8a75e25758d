/*
 * One piece of music for the jigsaw kit: Pondering lays a melody over picked chords and bass, and
 * adds flute and shaker for the second half. Chords, Melody and the flute's text count the same 16
 * bars, so they must be lengthened or cut together.
 */
namespace SoundKit;

/// <summary>The jigsaw: a tune to hum while one looks for a piece.</summary>
public static class JigsawTunes
{
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("jigsaw", Pondering),
    ]).Select(static recipe => recipe.OfKit("Jigsaw"));

    /// <summary>Never in a hurry, and a little surprised now and then.</summary>
    private static Tune Pondering()
    {
        const string Chords = """
            F     Dm    Gm    C     F     Bb    Gm,C  F
            Bb    F     Gm    Dm    Bb    F     G     C
            """;
        // Bar 15 stands on G, not Gm, so it has B5 where the other bars have Bb; the flute does
        // the same.
        const string Melody = """
            A5 -  A5 G5 F5 -  .  . | F5 -  G5 A5 F5 -  .  . | G5  -  G5 A5 Bb5 -  G5 . | E5 -  F5 G5 C5 -  .  .
            A5 -  A5 G5 F5 -  .  . | D5 -  E5 F5 D5 -  .  . | G5  -  F5 D5 E5  -  G5 . | F5 -  -  -  .  .  .  .
            D5 -  E5 F5 D5 -  .  . | F5 -  E5 D5 C5 -  .  . | Bb4 -  C5 D5 Bb4 -  .  . | D5 -  E5 F5 -  -  .  .
            F5 -  F5 G5 F5 -  D5 . | F5 -  G5 A5 F5 -  .  . | G5  -  G5 A5 B5  -  G5 . | C6 -  -  -  .  .  .  .
            """;
        // The flute's text is read from bar 0 although During(8, 16) lets only the second half
        // sound: its eight empty bars keep the later notes in place. The shaker follows During, so
        // it too starts at bar 8.
        return Tune.Endless(92, 16, swing: 0.2)
            .Play(Instrument.Kalimba, 88, 0.15, Melody)
            .Pick(Instrument.Pizzicato, 62, -0.3, Chords, "x...x...", "F3")
            .Bass(Instrument.UprightBass, 78, Chords, "x...5...")
            .During(8, 16).Play(Instrument.Flute, 58, 0.35, """
            .  .  .  .  .  .  .  . | .  .  .  .  .  .  .  . | .  .  .  .  .  .  .  . | .  .  .  .  .  .  .  .
            .  .  .  .  .  .  .  . | .  .  .  .  .  .  .  . | .  .  .  .  .  .  .  . | .  .  .  .  .  .  .  .
            F5 -  -  -  -  -  -  - | A5 -  -  -  -  -  -  - | G5 -  -  -  -  -  -  - | F5 -  -  -  -  -  -  -
            F5 -  -  -  -  -  -  - | A5 -  -  -  -  -  -  - | B5 -  -  -  -  -  -  - | C6 -  -  -  .  .  .  .
            """)
            .Beat(Drum.Shaker, 40, "..o...o...o...o.");
    }
}
