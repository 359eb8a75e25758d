using static SoundKit.Curves;

namespace SoundKit;

/// <summary>The maze of sweets: what its vehicles sound like, and the tune to which they dash about.</summary>
public static class MazeTunes
{
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("maze", Dash),
        Recipe.Effect("rev", 3, dice =>
            Wave.Tone(0.7, Arc(dice.About(80), dice.About(190), 95, 0.65).Swaying(31, 0.03), (1, 0.8), (2, 0.8), (3, 0.6), (4, 0.4),
                (6, 0.2)).Low(1400).Swelling(0.3)),
        Recipe.Effect("skid", 3,
            dice => Wave.Tone(0.28, Glide(dice.About(980), 620, 0.26).Swaying(43, 0.05), (1, 0.7), (2, 0.3))
                .Swelling(0.4) * 0.5 + Wave.Noise(0.3, dice).Band(Glide(1700, 900, 0.26), 0.4).Swelling(0.3)),
    ]).Select(static recipe => recipe.OfKit("Maze"));

    /// <summary>A chase between sweets: short, twangy, always a little too early for the corner.</summary>
    private static Tune Dash()
    {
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
        return Tune.Endless(138, 16)
            .Play(Instrument.SteelGuitar, 90, 0.2, Melody)
            .Pick(Instrument.MutedGuitar, 66, -0.3, Chords, "..x...x.", "D3")
            .Bass(Instrument.SlapBass, 84, Chords, "x..x5.x.")
            .Beat(Drum.HighTom, 62, "........x.......")
            .Beat(Drum.LowTom, 66, "x.....x....x..x.")
            .Beat(Drum.Shaker, 46, "..o...o...o...o.");
    }
}
