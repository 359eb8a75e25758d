/*
 * Builds the loop for the water guns, 32 bars in C with a different tune in each half. Banjo
 * chords, bass, claps and block run throughout; the xylophone leads the first sixteen bars, and
 * the banjo the second, with the xylophone softly an octave above it.
 */
namespace SoundKit;

/// <summary>The funfair's water guns: a tune that splashes.</summary>
public static class TargetPracticeTunes
{
    public static IEnumerable<Recipe> All => ((IEnumerable<Recipe>)
    [
        Recipe.Music("washing_line", Splashing),
    ]).Select(static recipe => recipe.Of("Funfair/TargetPractice"));

    private static Tune Splashing()
    {
        // Here a row is sixteen bars, one row for each of the two melodies. The last two bars are
        // G, which leads back to the C at the start.
        const string Chords = """
            C  C  F  C  C  Am D7 G  C  C  F  C  F  G  C  C
            F  F  C  C  G  G  C  C  F  F  C  Am D7 D7 G  G
            """;
        const string Dripping = """
            E5 .  E5 F5 G5 -  E5 . | C5 .  D5 E5 G5 -  .  . | A5 .  A5 G5  F5 -  A5  . | G5 .  F5 E5 C5 -  .  .
            E5 .  E5 F5 G5 -  E5 . | A5 .  G5 E5 C5 -  .  . | D5 .  E5 F#5 A5 -  F#5 . | G5 .  .  G5 G5 -  .  .
            E5 .  E5 F5 G5 -  E5 . | C5 .  D5 E5 G5 -  .  . | A5 .  A5 G5  F5 -  A5  . | G5 .  F5 E5 C5 -  .  .
            F5 .  F5 G5 A5 -  F5 . | G5 .  G5 A5 B5 -  G5 . | C6 .  B5 A5  G5 -  E5  . | C5 .  C5 .  C5 -  .  .
            """;
        // Written over the second row of Chords: it opens on A5 over F, and the F#5 in its
        // thirteenth bar is the third of D7.
        const string Pouring = """
            A5 -  G5 -  F5  -  G5 - | A5 .  A5 .  A5 .  .  . | G5 -  F5 -  E5 -  F5 - | G5 .  G5 .  G5 .  .  .
            B5 -  A5 -  G5  -  A5 - | B5 .  B5 .  D6 .  .  . | C6 -  D6 -  C6 -  G5 - | E5 .  E5 .  E5 .  .  .
            A5 -  G5 -  F5  -  G5 - | A5 .  A5 .  C6 .  .  . | G5 -  F5 -  E5 -  F5 - | E5 .  E5 .  A5 .  .  .
            A5 .  A5 G5 F#5 .  G5 . | A5 .  B5 .  C6 .  A5 . | B5 .  A5 .  G5 .  A5 . | G5 .  F5 .  D5 .  .  .
            """;
        // The banjo is both accompaniment and soloist from bar 16. The extra claps there sit at
        // characters 10 and 12, and the second one falls together with a clap of the steady
        // pattern.
        return Tune.Endless(120, 32)
            .Strum(Instrument.Banjo, 62, 0.3, Chords, "..x...x.", "G3")
            .Bass(Instrument.UprightBass, 80, Chords, "x...5...")
            .Beat(Drum.Clap, 50, "....x.......x...")
            .Beat(Drum.LowBlock, 40, "x.....x...x.....")
            .During(0, 16)
            .Play(Instrument.Xylophone, 90, -0.15, Dripping)
            .During(16, 32)
            .Play(Instrument.Banjo, 88, 0.15, Pouring)
            .Play(Instrument.Xylophone, 56, -0.3, Pouring, octave: 1)
            .Beat(Drum.Clap, 40, "..........x.x...");
    }
}
