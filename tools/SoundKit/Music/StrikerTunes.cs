namespace SoundKit;

/// <summary>Behind the curtain with the high striker a very small band plays a very large march.</summary>
public static class StrikerTunes
{
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("striker", March),
    ]).Select(static recipe => recipe.Of("Funfair"));

    private static Tune March()
    {
        const string Chords = """
            C  C  G7 G7 G7 G7 C  C
            F  C  D7 G  F  C  G7 C
            """;
        const string Melody = """
            G5 F#5 G5 A5 G5 -  E5 .  | C5 .  E5 .  G5 -  -  .  | G5 F#5 G5 A5 G5 -  F5 .  | D5 .  F5 .  B5 -  -  .
            B5 A#5 B5 C6 B5 -  G5 .  | F5 .  D5 .  B4 -  -  .  | C5 .  E5 .  G5 .  E5 .  | C6 -  .  G5 C6 -  .  .
            A5 -  F5 A5 C6 -  A5 .  | G5 -  E5 G5 C6 -  G5 .  | F#5 . A5 .  D6 -  C6 .  | B5 .  G5 .  D5 -  -  .
            A5 -  F5 A5 C6 -  A5 .  | G5 -  E5 G5 C6 -  G5 .  | D5 .  F5 .  B5 .  A5 .  | C6 .  G5 .  C6 -  .  .
            """;

        // 132 beats a minute, but for a hair: only whole steps of the sound font loop without a click.
        return new Tune(368_640_000 / 2_792_704.0, 32)
            .Beat(Drum.Snare, 58, "x..ox.x.x..ox.xx")
            .Beat(Drum.Kick, 62, "x.......x.......")
            .Strum(Instrument.MutedTrumpet, 52, 0.35, Chords, "..x...x.", "E4")
            .During(0, 16)
            .Bass(Instrument.Tuba, 86, Chords, "x...5...")
            .Play(Instrument.Piccolo, 86, -0.15, Melody)
            .During(14, 16)
            .Beat(Drum.Snare, 62, "oooooooooooooooooooooooooooooooo")
            .During(16, 32)
            .Play(Instrument.Tuba, 92, 0, Melody, octave: -2)
            .Play(Instrument.Piccolo, 64, -0.3, "C6 . . . . . E6 D6 | C6 . . . . . . .")
            .During(30, 32)
            .Beat(Drum.Snare, 62, "oooooooooooooooooooooooooooooooo");
    }
}
