namespace SoundKit;

/// <summary>What is heard where Zuvia poses for a wall: the academy's tune as a strut.</summary>
public static class PoseWallTunes
{
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("academy_wall", Strut),
        Recipe.Music("wall_comes", Suspense),
    ]).Select(static recipe => recipe.Of("ValorixAcademy"));

    /// <summary>Somebody who walks up and down before a mirror.</summary>
    private static Tune Strut()
    {
        const string Chords = "F F Bb F Dm Gm C7 F Bb F Gm C7 Bb F G7 C7";
        const string Melody = """
            A5 .  A5 G5 A5  .  .   . | C6 .  Bb5 .   A5  .  .  . | Bb5 .  Bb5 A5 Bb5 .  .  . | A5 .  G5  .  F5 .  .  .
            F5 .  F5 E5 F5  .  .   . | G5 .  A5  .   Bb5 .  .  . | G5  .  G5  F5 E5  .  G5 . | F5 .  .   .  F5 .  .  .
            D6 -  .  C6 Bb5 .  Bb5 . | C6 -  .   Bb5 A5  .  .  . | Bb5 -  .   A5 G5  .  G5 . | E5 .  F5  .  G5 .  .  .
            D6 -  .  C6 Bb5 .  Bb5 . | C6 -  .   Bb5 A5  .  F5 . | G5  .  A5  .  B5  .  B5 . | C6 .  Bb5 .  G5 .  .  .
            """;
        return Tune.Endless(126, 32)
            .Bass(Instrument.SlapBass, 84, Chords, "x..x8.5.", "F2")
            .Strum(Instrument.MutedGuitar, 56, 0.3, Chords, "..x...x.", "F4")
            .Beat(Drum.Kick, 70, "x.......x..x....")
            .Beat(Drum.Clap, 62, "....x.......x...")
            .Beat(Drum.ClosedHat, 40, "..o...o...o...o.")
            .During(0, 16)
            .Play(Instrument.Trumpet, 90, -0.15, Melody)
            .During(16, 32)
            .Play(Instrument.MutedTrumpet, 88, 0.15, Melody)
            .Play(Instrument.Marimba, 58, -0.3, Melody, octave: -1);
    }

    /// <summary>A drum roll without any beat of its own: it begins at any moment of the strut, and may run faster.</summary>
    private static Tune Suspense() => new Tune(126, 4) { IsEven = true }
        .Beat(Drum.LowTom, 70, "xxxxxxxxxxxxxxxx")
        .Beat(Drum.Snare, 52, "oooooooooooooooo");
}
