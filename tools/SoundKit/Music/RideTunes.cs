/*
 * Builds two endless tunes, a waltz in three and a polka in four, from chords and melodies written
 * as text. In both, the accompaniment comes before the first During and runs through the whole
 * tune, while the calls after a During belong to that range of bars. The chord text, the melody
 * text and the bar count given to Tune.Endless must agree, or tune and harmony part.
 */
namespace SoundKit;

/// <summary>Music that belongs to a ride and comes with it into every play-set.</summary>
public static class RideTunes
{
    /// <summary>
    /// The names carry their folder themselves, so no Of call follows as it does in the sets that
    /// belong to a place. That also spares the cast, as the property's type tells the compiler what
    /// to build.
    /// </summary>
    public static IEnumerable<Recipe> All =>
    [
        Recipe.Music("music/ferris_wheel", FerrisWheel),
        Recipe.Music("music/gondola", Gondola),
    ];

    /// <summary>A barrel organ's waltz.</summary>
    private static Tune FerrisWheel()
    {
        // One chord for each bar: four rows of eight make the 32 bars.
        const string Chords = """
            C  C  G7 G7 G7 G7 C  C
            C  C7 F  F  G7 G7 C  C
            F  F  C  C  G7 G7 C  C7
            F  F  C  C  Dm G7 C  C
            """;
        // Six places to a bar, two for each of the three beats; a dash holds the note and a dot is
        // silent. Eight rows of four bars make 32.
        const string Melody = """
            G5 -  A5 -  G5 - | E5 -  F5 -  G5  - | F5 -  G5 -  F5 - | D5 -  -  -  .  .
            F5 -  G5 -  F5 - | D5 -  E5 -  F5  - | E5 -  F5 -  E5 - | C5 -  -  -  .  .
            G5 -  A5 -  G5 - | G5 -  A5 -  Bb5 - | A5 -  G5 -  A5 - | C6 -  -  -  .  .
            B5 -  A5 -  G5 - | F5 -  E5 -  D5  - | C5 -  D5 -  E5 - | C5 -  -  -  .  .
            A5 -  -  -  A5 - | A5 -  G5 -  F5  - | G5 -  -  -  G5 - | G5 -  F5 -  E5 -
            F5 -  -  -  F5 - | F5 -  E5 -  D5  - | E5 -  -  -  E5 - | E5 -  .  .  .  .
            A5 -  -  -  A5 - | A5 -  G5 -  F5  - | G5 -  -  -  G5 - | C6 -  -  -  .  .
            A5 -  G5 -  F5 - | D5 -  E5 -  F5  - | E5 -  D5 -  C5 - | C5 -  -  -  .  .
            """;
        // Three beats change the length of the patterns: six characters to a bar for strum and
        // bass, twelve for drums. The strum's places 2 and 4, counted from zero, meet the
        // tambourine's 4 and 8, so both fall on beats two and three after the tuba's one.
        return Tune.Endless(156, 32, beatsPerBar: 3)
            .Play(Instrument.Ocarina, 90, 0.1, Melody)
            .Strum(Instrument.Accordion, 66, 0.3, Chords, "..x.x.", "F3")
            .Bass(Instrument.Tuba, 80, Chords, "x.....")
            .Beat(Drum.Triangle, 54, "x...........")
            .Beat(Drum.Tambourine, 50, "....x...x...")
            .During(0, 16)
            .Play(Instrument.Accordion, 76, -0.25, Melody)
            .During(16, 32)
            .Play(Instrument.Celesta, 78, -0.25, Melody);
    }

    /// <summary>A polka that climbs.</summary>
    private static Tune Gondola()
    {
        // The first row carries bars 0 to 8 and the second bars 8 to 16, the same halves at which
        // the melody changes its instrument.
        const string Chords = """
            Bb Bb F7 F7 F7 F7 Bb Bb
            Eb Eb Bb Bb F7 F7 Bb Bb
            """;
        const string Melody = """
            Bb4 -  C5 -  D5  -  D5  - | F5 -  Eb5 -  D5  -  .  . | C5  -  D5  -   Eb5 -  Eb5 - | F5  -  Eb5 -  C5  -  .  .
            C5  -  D5 -  Eb5 -  Eb5 - | F5 -  G5  -  A5  -  .  . | Bb5 -  Bb5 -   F5  -  .   . | D5  -  C5  -  Bb4 -  .  .
            G5  -  -  F5 Eb5 -  .   . | G5 -  G5  -  G5  -  .  . | F5  -  -   Eb5 D5  -  .   . | F5  -  F5  -  F5  -  .  .
            Eb5 -  -  D5 C5  -  .   . | C5 -  D5  -  Eb5 -  C5 - | D5  -  C5  -   Bb4 -  .   . | Bb4 -  Bb4 -  .   .  .  .
            """;
        // Both instruments get the whole melody text, and the ranges share it out: they meet at
        // bar 8 without a gap or an overlap.
        return Tune.Endless(126, 16)
            .Strum(Instrument.Accordion, 60, 0.3, Chords, "..x...x.", "F3")
            .Bass(Instrument.Tuba, 82, Chords, "x...x...")
            .Beat(Drum.Triangle, 46, "x.......")
            .During(0, 8)
            .Play(Instrument.Accordion, 86, -0.1, Melody)
            .During(8, 16)
            .Play(Instrument.Xylophone, 86, -0.1, Melody);
    }
}
