/*
 * One tune for the maze kit: Dash sets a guitar melody over plucked chords, bass and toms. There
 * is no During, so each layer sounds from beginning to end, and Melody has to match the 16 bars of
 * Chords one for one.
 */
namespace SoundKit;

/// <summary>The maze of sweets: the tune to which its vehicles dash about.</summary>
public static class MazeTunes
{
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("maze", Dash),
    ]).Select(static recipe => recipe.OfKit("Maze"));

    /// <summary>A chase between sweets: short, twangy, always a little too early for the corner.</summary>
    private static Tune Dash()
    {
        // The closing G pulls back to the Cm of bar 1 when the tune starts over. In bar 7 G begins
        // halfway, on the step where Melody returns to G5.
        const string Chords = """
            Cm    Cm    Fm    G     Cm    Ab    Fm,G  Cm
            Ab    Eb    Fm    Cm    Ab    Eb    Fm    G
            """;
        const string Melody = """
            C5 C5 C5 D5  Eb5 -  D5  . | Eb5 .  D5 .   C5  -  .  . | F5  F5  F5 G5 Ab5 -  G5 .  | G5 .  F5 .  D5  -  .  .
            C5 C5 C5 D5  Eb5 -  D5  . | Eb5 .  F5 .   Ab5 -  .  . | Ab5 Ab5 G5 F5 G5  G5 F5 D5 | C5 .  .  .  .   .  .  .
            C6 -  -  Bb5 Ab5 -  .   . | Bb5 -  -  Ab5 G5  -  .  . | Ab5 -   -  G5 F5  -  .  .  | G5 -  -  F5 Eb5 -  .  .
            C6 -  -  Bb5 Ab5 -  Bb5 . | Bb5 -  -  Ab5 G5  -  .  . | F5  .   G5 .  Ab5 .  F5 .  | G5 .  .  G5 G5  .  .  .
            """;
        // High and low tom never strike together: the high one has step 9, the low one 1, 7, 12
        // and 15.
        return Tune.Endless(138, 16)
            .Play(Instrument.SteelGuitar, 90, 0.2, Melody)
            .Pick(Instrument.MutedGuitar, 66, -0.3, Chords, "..x...x.", "D3")
            .Bass(Instrument.SlapBass, 84, Chords, "x..x5.x.")
            .Beat(Drum.HighTom, 62, "........x.......")
            .Beat(Drum.LowTom, 66, "x.....x....x..x.")
            .Beat(Drum.Shaker, 46, "..o...o...o...o.");
    }
}
