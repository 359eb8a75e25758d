/*
 * Builds one endless march of 32 bars from two melodies of eight bars that take turns. Stomp lies
 * over the first row of Chords and Boast over the second, so the ranges in Sandstorm must keep
 * that order.
 */
namespace SoundKit;

/// <summary>A sandcastle on the war-path: it is much too heavy for its own march.</summary>
public static class SandFightTunes
{
    private const string Stomp = """
        C4 -  .  C4 Eb4 -  C4 . | G4 -  F#4 -  G4 -  Eb4 . | C4 -  .  C4 Eb4 -  F4 . | G4 -  G4 -  .  .  .  .
        C4 -  .  C4 Eb4 -  C4 . | G4 -  F#4 -  G4 -  Eb4 . | F4 -  G4 -  Ab4 -  F4 . | G4 -  B3 -  C4 -  .  .
        """;

    private const string Boast = """
        Eb5 -  -  G5 G5 -  F5 . | D5 -  -  F5 F5 -  Eb5 . | C5 -  D5 -  Eb5 -  F5 . | G5 -  -  -  .  .  .  .
        Eb5 -  -  G5 G5 -  F5 . | D5 -  -  F5 F5 -  Ab5 . | G5 -  F5 -  D5  -  D5 . | C5 -  -  -  .  .  .  .
        """;

    /// <summary>
    /// A comma puts two chords into one bar, so each row still counts eight. In the last bar of
    /// Stomp, G4 and B3 fall on G7 and C4 on Cm, four places each.
    /// </summary>
    private const string Chords = """
        Cm Cm Cm G7 Cm Cm Fm G7,Cm
        Eb Bb7 Ab G7 Eb Bb7 Cm,G7 Cm
        """;

    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("sandstorm", Sandstorm),
    ]).Select(static recipe => recipe.Of("BuildingSite/Sand"));

    /// <summary>
    /// The snare is written twice, as a call counts only for the range before it, and it belongs to
    /// both turns of Boast.
    /// </summary>
    private static Tune Sandstorm() => Tune.Endless(132, 32)
        .Bass(Instrument.Tuba, 92, Chords, "x.5.x.5.")
        .Beat(Drum.Kick, 92, "x.......x.......")
        .Beat(Drum.LowTom, 78, "x...x..xx...x.xx")
        .Beat(Drum.Cowbell, 52, "....x.......x...")
        .Strum(Instrument.Horn, 58, 0.35, Chords, "..x...x.", "C4")
        .During(0, 8)
        .Play(Instrument.Trombone, 92, -0.1, Stomp)
        .During(8, 16)
        .Play(Instrument.Brass, 88, 0.1, Boast)
        .Beat(Drum.Snare, 58, "..o...o...o...oo")
        .During(16, 24)
        .Play(Instrument.Trombone, 88, -0.1, Stomp)
        .Play(Instrument.Bassoon, 80, 0.3, Stomp, octave: 1)
        .During(24, 32)
        .Play(Instrument.Trumpet, 86, -0.15, Boast)
        .Play(Instrument.Trombone, 72, 0.3, Boast, octave: -1)
        .Beat(Drum.Snare, 58, "..o...o...o...oo");
}
