/*
 * Builds one endless loop, 32 bars at 96 beats a minute, about 80 seconds. Melody and chords are
 * written out for the whole length, so a During picks the stretch that an instrument plays: the
 * music box has bars 0 to 15, the horn the rest, both from the same Melody. What stands before the
 * first During sounds throughout.
 */
namespace SoundKit;

/// <summary>A workshop in the snow: a trot for reindeer.</summary>
public static class WinterFunTunes
{
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("trot", Trot),
    ]).Select(static recipe => recipe.Of("WinterFun"));

    /// <summary>Hooves set the pace, a music box has the melody, and where the way leads over the roofs the horn takes over.</summary>
    private static Tune Trot()
    {
        const string Home = """
            D5 .  D5 C#5 D5 .  F#5 . | G5 -  F#5 -  G5 -  .  . | E5 .  E5 D5 E5 .  G5 . | A5 -  G5 -  E5 -  .  .
            """;
        // Its 32 bars make 256 eighths, exactly as many as the piece has. One step too many or too
        // few makes Split throw when the tune is built.
        const string Melody = $"""
            {Home}
            D5 .  D5 C#5 D5 .  F#5 . | B5  -  A5 -  G5 -  .  . | G5 .  F#5 .   E5  .  E5  . | D5  -  -  -  .   .  .  .
            {Home}
            D5 .  D5 C#5 D5 .  F#5 . | B5  -  A5 -  B5 -  .  . | A5 .  B5  .   C#6 .  C#6 . | D6  -  -  -  .   .  .  .
            B4 -  -  C#5 D5 -  -   - | F#5 -  -  E5 D5 -  -  - | E5 -  -   F#5 G5  -  -   - | E5  -  -  E5 E5  -  .  .
            B4 -  -  C#5 D5 -  -   - | F#5 -  -  E5 D5 -  -  - | E5 -  F#5 -   G5  -  G5  - | A5  -  -  -  -   -  .  .
            B5 -  -  A5  G5 -  -   - | F#5 -  -  E5 D5 -  -  - | G5 -  -   F#5 E5  -  -   - | F#5 -  -  -  F#5 -  .  .
            G5 -  -  F#5 E5 -  -   - | F#5 -  -  E5 D5 -  -  - | E5 .  E5  .   C#5 .  E5  . | D5  -  -  -  .   .  .  .
            """;
        const string Chords = """
            D     G     Em    A7    D     G     Em,A7 D
            D     G     Em    A7    D     G     A7    D
            G     D     Em    A     G     D     Em    A7
            G     Bm    Em    D     Em    D     A7    D
            """;
        // A swing of 0.2 moves only the off eighths, by 0.1 beat or about 62 ms. The tambourine's
        // soft strokes at beat 0.5 come late, but the block's at 0.75 do not, being sixteenths
        // (0.75 * 2 % 2 = 1.5).
        return Tune.Endless(96, 32, swing: 0.2)
            .Strum(Instrument.Pizzicato, 64, -0.25, Chords, "..x...x.")
            .Bass(Instrument.UprightBass, 80, Chords, "x...5...")
            .Beat(Drum.Tambourine, 40, "x.o.x.o.x.o.x.o.")
            .Beat(Drum.LowBlock, 46, "x..xx..xx..xx..x")
            .During(0, 16)
            .Play(Instrument.MusicBox, 90, 0.1, Melody)
            .During(8, 16)
            .Play(Instrument.Strings, 62, 0.3, Melody, octave: -1)
            .During(16, 32)
            .Play(Instrument.Horn, 90, -0.1, Melody)
            .Bass(Instrument.MusicBox, 60, Chords, "..x...5.", "A5");
    }
}
