namespace SoundKit;

/// <summary>The park: a Sunday stroll with the hands in the pockets.</summary>
public static class ParkTunes
{
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        new("park", 1, _ => Stroll().Loop()),
    ]).Select(static recipe => recipe.Of("Park"));

    private static Tune Stroll()
    {
        const string Chords = """
            Bb Gm Cm F7 Bb Gm C7 F7
            Bb Bb7 Eb Cm Bb F7 Bb F7
            Eb F7 Dm Gm Cm F7 Bb Bb7
            Eb F7 Dm G7 C7 C7 F7 F7
            """;
        const string Melody = """
            F4 -  Bb4 - D5 -  .  C5 | Bb4 - G4 -  .  .  .  .  | Eb4 - G4 -  C5 -  .  Bb4 | A4 - F4 -  .  .  .  .
            F4 -  Bb4 - D5 -  .  F5 | D5 -  Bb4 - G4 -  .  .  | E4 -  G4 -  C5 -  D5 -  | C5 -  -  -  .  .  .  .
            F5 -  -  D5 Bb4 - .  .  | Ab4 - Bb4 - D5 -  .  .  | Eb5 - -  C5 G4 -  .  .  | C5 -  Bb4 - G4 -  Eb4 -
            F4 -  Bb4 - D5 -  Bb4 - | C5 -  A4 -  F4 -  A4 -  | Bb4 - -  -  .  .  .  .  | .  .  .  .  .  .  .  .
            """;
        const string Whispers = """
            G4 -  Bb4 - Eb5 - -  D5 | C5 -  A4 -  F4 -  .  .  | F4 -  A4 -  D5 -  -  C5 | Bb4 - G4 -  D4 -  .  .
            Eb4 - G4 -  C5 -  -  Bb4 | A4 - C5 -  Eb5 - C5 -  | D5 -  -  -  Bb4 - -  -  | Ab4 - -  -  F4 -  -  -
            G4 -  Bb4 - Eb5 - -  F5 | Eb5 - C5 -  A4 -  .  .  | D5 -  F5 -  A5 -  -  F5 | D5 -  B4 -  G4 -  .  .
            E5 -  -  C5 G4 -  C5 -  | E5 -  -  D5 C5 -  Bb4 - | A4 -  C5 -  Eb5 - C5 -  | F4 -  .  .  .  .  .  .
            """;
        return new Tune(5_760_000 / 55_385.0, 32, swing: 0.28)
            .Bass(Instrument.UprightBass, 80, Chords, "x...x...")
            .Strum(Instrument.JazzGuitar, 62, 0.35, Chords, "..x...x.", "F3")
            .Beat(Drum.Ride, 34, "x...x..xx...x..x")
            .Beat(Drum.Rim, 36, "....x.......x...")
            .During(0, 16)
            .Play(Instrument.MutedTrumpet, 88, -0.15, Melody)
            .During(8, 16)
            .Play(Instrument.Pizzicato, 62, 0.3, Melody, octave: -1)
            .During(16, 32)
            .Play(Instrument.Pizzicato, 92, 0.1, Whispers)
            .Play(Instrument.JazzGuitar, 66, -0.3, Whispers, octave: -1)
            .Beat(Drum.Triangle, 36, "x...............");
    }
}
