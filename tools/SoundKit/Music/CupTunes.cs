/*
 * Makes one endless tune in C minor, whose 16 bars of chords and melody go by twice in 32. The
 * accompaniment stays the same, and only the melody changes hands at bar 17.
 */
namespace SoundKit;

/// <summary>Trick-or-treat, the game of cups: a cheeky little tune.</summary>
public static class CupTunes
{
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("cups", Cheeky),
    ]).Select(static recipe => recipe.Of("TrickOrTreat"));

    private static Tune Cheeky()
    {
        const string Chords = """
            Cm    Cm    Fm    G     Cm    Ab    Fm,G  Cm
            Eb    Bb    Ab    G     Fm    Cm    D7    G
            """;
        // The notes follow the chords closely: in bar 7 Ab5 and F5 belong to Fm, D5 and B4 to G,
        // and bar 15 has F#5 because of its D7.
        const string Melody = """
            G5  .  G5  Ab5 G5  .  Eb5 . | Eb5 .  D5  .   C5  .  .  . | Ab5 .  Ab5 Bb5 Ab5 .  F5  . | G5 .  F5 .  D5 .  .  .
            G5  .  G5  Ab5 G5  .  Eb5 . | C6  .  Bb5 .   Ab5 .  .  . | Ab5 .  G5  F5  D5  .  B4  . | C5 .  .  C5 C5 .  .  .
            G5  .  G5  F5  Eb5 .  G5  . | F5  .  F5  Eb5 D5  .  .  . | Eb5 .  Eb5 D5  C5  .  Eb5 . | D5 .  C5 .  B4 .  .  .
            Ab5 .  Ab5 G5  F5  .  Ab5 . | G5  .  G5  F5  Eb5 .  .  . | F#5 .  F#5 G5  A5  .  F#5 . | G5 .  .  G5 G5 .  .  .
            """;
        // In the second half bassoon and xylophone play the melody two octaves apart, one below
        // and one above where it is written.
        return Tune.Endless(112, 32, swing: 0.2)
            .Pick(Instrument.Pizzicato, 64, 0.3, Chords, "..x...x.", "G3")
            .Bass(Instrument.UprightBass, 82, Chords, "x...5...")
            .Beat(Drum.HighBlock, 50, "x..x..x...x.x...")
            .Beat(Drum.LowBlock, 54, "....x.......x..x")
            .During(0, 16)
            .Play(Instrument.Xylophone, 88, 0.15, Melody)
            .During(16, 32)
            .Play(Instrument.Bassoon, 92, -0.2, Melody, octave: -1)
            .Play(Instrument.Xylophone, 52, 0.2, Melody, octave: 1);
    }
}
