/*
 * Four pieces filed under Park: the stroll and the raid, and two short ones that are played once
 * and share the tempo of a partner. Rescue has the 156 of Raid, Arrival the 104 and the swing of
 * Stroll, so a new tempo for one belongs in the other as well. The methods lay their voices over a
 * chord text with one entry a bar; Rescue alone has its harmony written out as notes.
 */
namespace SoundKit;

/// <summary>The park: a Sunday stroll with the hands in the pockets.</summary>
public static class ParkTunes
{
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("park", Stroll),
        Recipe.Music("park_raid", Raid),
        new("park_rescue", 1, _ => Rescue().Once(1)),
        new("park_arrival", 1, _ => Arrival().Once(1)),
    ]).Select(static recipe => recipe.Of("Park"));

    /// <summary>Somebody takes to his heels, and others after him.</summary>
    private static Tune Raid()
    {
        const string Chords = "Gm Gm Cm D7 Gm Gm Cm,D7 Gm Eb Bb Cm D7 Eb F D7 D7";
        // The last two bars step down through D7, D5 C5 A4 F#4, and end unresolved; the Gm of bar
        // 1 releases them when the tune starts over.
        const string Hunt = """
            Bb4 Bb4 A4 .  G4  -  .  . | G4 G4 A4 .  Bb4 -  .  . | Eb5 Eb5 D5 .  C5 -  .  . | C5 C5 Bb4 .  A4  -  .   .
            Bb4 Bb4 A4 .  G4  -  .  . | G4 G4 A4 .  Bb4 -  D5 . | Eb5 Eb5 D5 .  C5 .  A4 . | G4 -  -   -  .   .  .   .
            Bb4 -   C5 -  Bb4 -  G4 - | F4 -  G4 -  F4  -  .  . | Eb4 -   F4 -  G4 -  .  . | A4 -  A4  -  A4  -  .   .
            Bb4 -   C5 -  Bb4 -  G4 - | C5 -  D5 -  C5  -  A4 - | D5  -   D5 -  C5 -  C5 - | A4 -  A4  -  F#4 -  F#4 -
            """;
        return Tune.Endless(156, 16)
            .Bass(Instrument.UprightBass, 86, Chords, "x.x.x.x.")
            .Strum(Instrument.JazzGuitar, 66, 0.3, Chords, "..x...x.", "G3")
            .Play(Instrument.MutedTrumpet, 90, -0.15, Hunt)
            .Play(Instrument.Pizzicato, 74, 0.35, Hunt, octave: 1)
            .Beat(Drum.Ride, 44, "x.x.x.x.x.x.x.x.")
            .Beat(Drum.Snare, 48, "....x..o....x.oo")
            .Beat(Drum.Kick, 60, "x.......x.......");
    }

    /// <summary>
    /// Three bars, of which the last is silent in every voice. The texts spell that silence out,
    /// the snare too with 48 steps, 16 a bar. The plus signs sound F4, Bb4 and D5 as one chord.
    /// </summary>
    private static Tune Rescue() => new Tune(156, 3)
        .Play(Instrument.MutedTrumpet, 92, -0.1, "F4 Bb4 D5 F5 -  D5 F5 -  | Bb5 - -  -  -  -  .  . | .  .  .  .  .  .  .  .")
        .Play(Instrument.Brass, 74, 0.2, "D4 F4 Bb4 D5 - Bb4 D5 - | F4+Bb4+D5 - - - - - . . | . . . . . . . .")
        .Play(Instrument.Pizzicato, 84, 0, "Bb2 . F3 . Bb2 . F3 . | Bb2 . . . . . . . | . . . . . . . .")
        .Beat(Drum.Snare, 54, "x.xxx.xxxxxxxxxxX...............................");

    /// <summary>Up, up, and down on both feet; then the stroll can begin.</summary>
    private static Tune Arrival() => new Tune(104, 3, swing: 0.28)
        .Play(Instrument.Pizzicato, 86, 0.3, "F4 G4 A4 Bb4 C5 D5 Eb5 F5 | G5 -  F5 -  D5 -  Bb4 - | .  .  .  .  .  .  .  .")
        .Play(Instrument.MutedTrumpet, 90, -0.15, ".  .  .  .  .  .  .  .  | .  .  F4 -  Bb4 - D5 -  | F5 -  D5 -  Bb4 - -  -")
        .Strum(Instrument.JazzGuitar, 64, 0.35, "Bb Eb,F7 Bb", "..x...x.", "F3")
        .Bass(Instrument.UprightBass, 82, "Bb Eb,F7 Bb", "x...x...")
        .Beat(Drum.Ride, 40, "x...x..xx...x..xx...x..xx...x..xx...............");

    private static Tune Stroll()
    {
        // Eight bars a line: the first two lines carry Melody, the last two Whispers. The final F7
        // leads back to the opening Bb.
        const string Chords = """
            Bb Gm Cm F7 Bb Gm C7 F7
            Bb Bb7 Eb Cm Bb F7 Bb F7
            Eb F7 Dm Gm Cm F7 Bb Bb7
            Eb F7 Dm G7 C7 C7 F7 F7
            """;
        const string Melody = """
            F4 -  F4 G4 -   .  Bb4 - | Bb4 -  A4  G4  -   .  .   . | G4  -  G4 A4 -   .  C5  - | C5 -  Bb4 A4 -  .  .  .
            F4 -  F4 G4 -   .  Bb4 - | D5  -  C5  Bb4 -   .  .   . | E5  -  D5 -  C5  -  Bb4 - | C5 -  -   -  .  .  .  .
            D5 -  -  C5 Bb4 -  .   . | D5  -  -   C5  Bb4 -  Ab4 - | G4  -  -  A4 Bb4 -  .   . | C5 -  Bb4 -  G4 -  .  .
            F4 -  F4 G4 -   .  Bb4 - | C5  -  Bb4 -   A4  -  C5  - | Bb4 -  -  -  .   .  .   . | .  .  .   .  .  .  .  .
            """;
        // These 16 bars belong to bars 17 to 32 of Chords: they begin over Eb, and have Ab4 over
        // Bb7 in bar 24 and B4 over G7 in bar 28.
        const string Whispers = """
            G4  -  A4 -  Bb4 -  -  G4  | A4 -  G4  -  F4 -  .   . | F4 -  G4  -  A4  -  -  F4 | G4  -  F4 -  D4  -  .  .
            Eb4 -  F4 -  G4  -  -  Eb4 | F4 -  G4  -  A4 -  C5  - | D5 -  C5  -  Bb4 -  -  -  | Ab4 -  -  -  Ab4 -  -  -
            G4  -  A4 -  Bb4 -  -  G4  | C5 -  Bb4 -  A4 -  .   . | A4 -  A4  -  A4  -  -  A4 | B4  -  A4 -  G4  -  .  .
            C5  -  -  C5 Bb4 -  C5 -   | E5 -  -   D5 C5 -  Bb4 - | A4 -  Bb4 -  C5  -  A4 -  | F4  -  .  .  .   .  .  .
            """;
        // Sections may overlap: the trumpet has bars 0 to 16, and the marimba joins it from 8 on
        // with the second half of Melody, an octave lower. A new During replaces the one before,
        // so the triangle at the end sounds in bars 16 to 32 only.
        return Tune.Endless(104, 32, swing: 0.28)
            .Bass(Instrument.UprightBass, 80, Chords, "x...x...")
            .Strum(Instrument.JazzGuitar, 62, 0.35, Chords, "..x...x.", "F3")
            .Beat(Drum.Ride, 34, "x...x..xx...x..x")
            .Beat(Drum.Rim, 36, "....x.......x...")
            .During(0, 16)
            .Play(Instrument.MutedTrumpet, 88, -0.15, Melody)
            .During(8, 16)
            .Play(Instrument.Marimba, 62, 0.3, Melody, octave: -1)
            .During(16, 32)
            .Play(Instrument.Marimba, 92, 0.1, Whispers)
            .Play(Instrument.JazzGuitar, 66, -0.3, Whispers, octave: -1)
            .Beat(Drum.Triangle, 36, "x...............");
    }
}
