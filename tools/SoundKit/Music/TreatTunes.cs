/*
 * Builds the trick-or-treat music in C minor: loops for the street and the foyer, and three short
 * pieces that are rendered once. Both loops start from the same eight chords and go on with eight
 * of their own, ending on D7 and G so that they lead back to C minor. Each has a sixteen-bar
 * melody, which the street plays twice with changed instruments and the foyer once, on two
 * instruments at the same time.
 */
namespace SoundKit;

/// <summary>Trick-or-treat: everything goes on tiptoe, and a house has hiccups.</summary>
public static class TreatTunes
{
    /// <summary>
    /// The loops are handed over as methods, and the short pieces as lambdas that ignore their
    /// argument and render with Once.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("street", Street),
        Recipe.Music("foyer", Foyer),
        new("street_intro", 1, _ => Dark().Once(2)),
        new("heroes", 1, _ => Heroes().Once(2)),
        new("greedy_house", 1, _ => Greed().Once(1)),
    ]).Select(static recipe => recipe.Of("TrickOrTreat"));

    /// <summary>
    /// Eight bars, the seventh split by its comma into Fm and G. A change here is heard in both
    /// loops, and both melodies are written to fit: their seventh bars each end on B3, the third of
    /// G.
    /// </summary>
    private const string StepsChords = "Cm Cm Fm G Cm Ab Fm,G Cm";

    private static Tune Street()
    {
        // The shared row and its own make sixteen bars, with the line break parting them like a
        // space.
        const string Chords = $"""
            {StepsChords}
            Eb    Bb    Fm    Cm    Ab    Eb    D7    G
            """;
        // The F#4 in the fifteenth bar is the third of D7, the fifteenth chord.
        const string Melody = """
            C4 .  D4 .   Eb4 .  Eb4 . | Eb4 .  D4  .   C4  .  .  . | F4  .  G4  .  Ab4 .  Ab4 . | G4 .  F4 .  D4  .  .  .
            C4 .  D4 .   Eb4 .  Eb4 . | C5  .  Bb4 .   Ab4 .  .  . | F4  .  F4  .  G4  .  B3  . | C4 .  .  .  C4  .  .  .
            G4 -  G4 F4  Eb4 -  .   . | F4  -  F4  Eb4 D4  -  .  . | Ab4 -  Ab4 G4 F4  -  .   . | G4 .  F4 .  Eb4 .  .  .
            C5 -  C5 Bb4 Ab4 -  .   . | Bb4 -  Bb4 Ab4 G4  -  .  . | F#4 .  G4  .  A4  .  A4  . | G4 .  .  G4 G4  .  .  .
            """;
        // In the second half the celesta plays an octave above the written notes and the bassoon
        // an octave below, so the two are two octaves apart.
        return Tune.Endless(104, 32)
            .Pick(Instrument.Pizzicato, 70, 0.3, Chords, "x.x.x.x.", "G3")
            .Bass(Instrument.UprightBass, 82, Chords, "x...5...")
            .Beat(Drum.Rim, 40, "....x.......x..o")
            .During(0, 16)
            .Play(Instrument.Bassoon, 90, -0.2, Melody)
            .During(16, 32)
            .Play(Instrument.Celesta, 92, 0.15, Melody, octave: 1)
            .Play(Instrument.Bassoon, 60, -0.25, Melody, octave: -1);
    }

    private static Tune Foyer()
    {
        // Its second row stays closer to Fm and Cm than the street's, but has the same two last
        // chords.
        const string Chords = $"""
            {StepsChords}
            Fm    Cm    G     Cm    Fm    Cm    D7    G
            """;
        const string Melody = """
            G4 .  F4 G4  Eb4 .  .  . | Eb4 .  D4  Eb4 C4  .  .  . | Ab4 .  G4  Ab4 F4 .  .  . | G4  .  F4 .  D4 .  B3 .
            G4 .  F4 G4  Eb4 .  .  . | C5  .  Bb4 C5  Ab4 .  .  . | Ab4 .  G4  F4  D4 .  B3 . | C4  .  .  .  C4 .  .  .
            C5 .  C5 Bb4 Ab4 .  .  . | G4  .  G4  F4  Eb4 .  .  . | D4  .  D4  Eb4 F4 .  G4 . | Eb4 .  .  D4 C4 .  .  .
            C5 .  C5 Bb4 Ab4 .  .  . | G4  .  G4  F4  Eb4 .  .  . | F#4 .  F#4 G4  A4 .  .  . | G4  .  .  .  G4 .  .  .
            """;
        // The loop is as long as the melody, sixteen bars, so there are no windows. Vibraphone and
        // bassoon play the same notes an octave apart, one on each side.
        return Tune.Endless(88, 16, swing: 0.3)
            .Play(Instrument.Vibraphone, 84, 0.25, Melody, octave: 1)
            .Play(Instrument.Bassoon, 78, -0.25, Melody)
            .Bass(Instrument.UprightBass, 88, Chords, "x..35.5.")
            .Beat(Drum.ClosedHat, 34, "..o...o...o...o.");
    }

    /// <summary>One lamp after the other goes on.</summary>
    private static Tune Dark() => new Tune(104, 4)
        .Play(Instrument.Pizzicato, 84, -0.1, "C4 .  D4 .  Eb4 . Eb4 . | C5 .  D5 .  Eb5 . Eb5 . | G5 .  F5 .  D5 .  B4 .  | C5 .  .  .  .  .  .  .")
        .Play(Instrument.Celesta, 78, 0.3, ".  .  .  C6 .  .  .  Eb6 | .  .  .  G6 .  .  .  C7 | .  .  .  .  .  .  .  .  | C6 Eb6 G6 C7 .  .  .  .")
        .Bass(Instrument.Timpani, 70, "Cm Cm G Cm", "x.......", "G2");

    /// <summary>
    /// The brass climbs through C minor with its Eb5, then the celesta answers with E6: the piece
    /// turns to C major at its end.
    /// </summary>
    private static Tune Heroes() => new Tune(116, 2)
        .Play(Instrument.Brass, 92, 0, "G4 .  G4 C5 -  Eb5 -  . | G5 -  -  -  .  .  .  .")
        .Play(Instrument.Celesta, 70, 0.3, ".  .  .  .  .  .  .  .  | C6 E6 G6 C7 .  .  .  .")
        .Beat(Drum.Snare, 56, "oooooooxx.......................");

    /// <summary>
    /// The bassoon climbs by three semitones at a time, C3, Eb3, F#3, A3, C4. The drum goes with
    /// it: steps 0, 2, 4 and 6 are characters 0, 4, 8 and 12, and the accent at 16 meets the C4.
    /// Only then does the trumpet hiccup.
    /// </summary>
    private static Tune Greed() => new Tune(126, 2)
        .Play(Instrument.Bassoon, 96, -0.1, "C3 .  Eb3 . F#3 . A3 .  | C4 -  -  -  .  .  .  .")
        .Play(Instrument.MutedTrumpet, 84, 0.2, ".  .  .  .  .  .  .  .  | F#5 . F5 -  -  .  .  .")
        .Beat(Drum.LowTom, 66, "x...x...x...x...X...............");
}
