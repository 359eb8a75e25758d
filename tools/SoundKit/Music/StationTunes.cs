/*
 * Builds the station's lullaby, a swinging loop of 32 bars, and a two-bar introduction to it. Both
 * are in F with the same tempo and swing, and the introduction ends on C7, the chord that leads to
 * the F on which the loop begins. Its celesta also opens with the lullaby's own first notes.
 * Within the loop, Melody belongs to the first sixteen bars and Answer to the rest, over one chord
 * table for both.
 */
namespace SoundKit;

/// <summary>The space station: a lullaby that swings.</summary>
public static class StationTunes
{
    /// <summary>
    /// Lullaby goes to Recipe.Music as a tune still to be built, while the introduction is rendered
    /// by its own lambda through Once.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("station", Lullaby),
        new("station_intro", 1, _ => Asleep().Once(1.5)),
    ]).Select(static recipe => recipe.Of("SpaceStation"));

    /// <summary>The same lullaby, from very far away; then somebody comes.</summary>
    private static Tune Asleep() => new Tune(80, 2, swing: 0.3)
        .Strum(Instrument.Choir, 56, 0, "F Gm,C7", "x...x...", "A3")
        .Play(Instrument.Celesta, 84, 0.15, "A4 - - Bb4 C5 - - - | D5 - - C5 Bb4 - G4 .")
        .Play(Instrument.Ocarina, 70, -0.2, ". . . . . . . . | . . . . E5 - G5 -");

    /// <summary>Someone hums a child to sleep, and can't keep the feet still.</summary>
    private static Tune Lullaby()
    {
        // Rows one and two carry Melody, rows three and four Answer. The closing C7 turns back to
        // the opening F.
        const string Chords = """
            F  Dm Gm C7 F  Am Bb C7
            F  F7 Bb Gm F  C7 F  F
            Bb C7 Am Dm Gm C7 F  F7
            Bb C7 Am D7 Gm C7 F  C7
            """;
        // The last bar is empty, which leaves a breath before Answer comes in.
        const string Melody = """
            A4 -  -  Bb4 C5 -  -   . | D5  -  -  C5 A4 -  -  . | Bb4 -  -  A4 G4  -  -  . | G4  -  -  A4  G4  -  -  .
            A4 -  -  Bb4 C5 -  -   . | C5  -  -  D5 E5 -  -  . | D5  -  -  C5 Bb4 -  -  . | C5  -  -  -   C5  -  -  .
            C5 -  -  C5  C5 -  Bb4 - | A4  -  -  A4 A4 -  .  . | D5  -  -  D5 D5  -  C5 - | Bb4 -  -  Bb4 Bb4 -  .  .
            A4 -  -  Bb4 C5 -  -   . | Bb4 -  -  A4 G4 -  -  . | F4  -  -  -  -   -  -  . | .   .  .  .   .   .  .  .
            """;
        // Its notes follow the second half of Chords closely: the F#5 in the twelfth bar is the
        // third of D7, the twelfth chord there. The last bar is a pick-up, C5 C5 Bb4, that falls
        // to the A4 of Melody when the loop starts again.
        const string Answer = """
            D5 -  -  C5 Bb4 -  -  . | E5 -  -  D5  C5 -  -  . | C5 -  -  D5 E5 -  -  . | F5  -  -  E5 D5  -  -   .
            D5 -  -  C5 Bb4 -  -  . | C5 -  -  D5  E5 -  -  . | F5 -  -  F5 F5 -  -  . | Eb5 -  -  -  Eb5 -  -   .
            D5 -  -  C5 Bb4 -  -  . | E5 -  -  D5  C5 -  -  . | C5 -  -  D5 E5 -  -  . | F#5 -  -  E5 D5  -  -   .
            D5 -  -  C5 Bb4 -  -  . | C5 -  -  Bb4 G4 -  -  . | A4 -  -  G4 F4 -  -  . | .   .  C5 .  C5  .  Bb4 .
            """;
        // The choir is added twice because its volume and position change at bar 16. The
        // vibraphone keeps its chords throughout and takes the tune on top of them from there.
        return Tune.Endless(80, 32, swing: 0.3)
            .Strum(Instrument.Vibraphone, 58, 0.3, Chords, "x...x...", "F3")
            .Bass(Instrument.UprightBass, 78, Chords, "x..x5...", "F2")
            .Beat(Drum.Shaker, 34, "..o...o...o...o.")
            .During(0, 16)
            .Play(Instrument.Ocarina, 88, -0.15, Melody)
            .During(8, 16)
            .Strum(Instrument.Choir, 50, 0, Chords, "x.......", "A3")
            .During(16, 32)
            .Play(Instrument.Vibraphone, 84, 0.15, Answer)
            .Strum(Instrument.Choir, 54, -0.2, Chords, "x.......", "A3")
            .During(24, 32)
            .Play(Instrument.Ocarina, 66, -0.3, Answer, octave: -1);
    }
}
