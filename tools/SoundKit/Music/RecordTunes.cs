/*
 * Builds three 16-bar arrangements over the chords in TowerTunes, two of which also play its
 * melody, and one short drum loop. Keys, Bass and Strings share Tempo, Bars and TowerTunes.Chords,
 * which keeps their bars aligned when they sound together or replace one another. All hands the
 * four builder methods to Recipe.Music and puts the results under one folder. A change to the
 * chords in TowerTunes reaches all three arrangements here.
 */
namespace SoundKit;

/// <summary>The record on which heroes run: one song in three dresses that run in step, and a beat for dancers.</summary>
public static class RecordTunes
{
    /// <summary>
    /// Beat uses it too, so a new tempo moves all four tunes together. With four beats to a bar, 16
    /// bars last 64 beats, or 32 seconds, and the four bars of Beat last 8.
    /// </summary>
    private const double Tempo = 120;

    /// <summary>
    /// Song writes out eight bars and takes the rest from TowerTunes.Chorus, so that chorus has to
    /// bring the other eight. The brass line in Bass is written out in full and must also keep 16
    /// bars. Beat has 4 bars instead, which fit four times into 16; a length that doesn't divide 16
    /// would drift against the others.
    /// </summary>
    private const int Bars = 16;

    /// <summary>The tower's, but it can't stand still.</summary>
    private const string Song = $"""
        E5 .  D5 E5 -  .  E5 . | C5 -  B4 -  A4 -  .  . | A4 .  B4 .  C5 -  D5 - | D5  -  -  -  B4 -  .  .
        E5 .  D5 E5 -  .  E5 . | C5 -  D5 -  E5 -  .  . | F5 .  G5 .  A5 -  G5 - | G#5 -  -  -  E5 -  .  .
        {TowerTunes.Chorus}
        """;

    /// <summary>
    /// The cast gives the collection expression a type, without which Select could not be called on
    /// it. Select is lazy, and the property builds a new array at each read, so the folder is
    /// applied while somebody enumerates.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("record_keys", Keys),
        Recipe.Music("record_bass", Bass),
        Recipe.Music("record_strings", Strings),
        Recipe.Music("dance_beat", Beat),
    ]).Select(static recipe => recipe.Of("PartyTower/Turntable"));

    /// <summary>Calm enough for an hour.</summary>
    private static Tune Keys() => Tune.Endless(Tempo, Bars)
        .Strum(Instrument.ElectricPiano, 74, 0.25, TowerTunes.Chords, "x--x--x-", "E3")
        .Bass(Instrument.SynthBass, 80, TowerTunes.Chords, "x..x..5.")
        .Beat(Drum.Kick, 84, "x...x...x...x...")
        .Beat(Drum.Rim, 56, "....x.......x...")
        .Beat(Drum.ClosedHat, 46, "..x...x...x...x.")
        .Play(Instrument.ElectricPiano, 92, -0.15, Song)
        .During(8, 16)
        .Play(Instrument.Vibraphone, 66, 0.35, Song);

    /// <summary>The bass has the word, and the brass agrees.</summary>
    private static Tune Bass() => new Tune(Tempo, Bars)
        .Bass(Instrument.SlapBass, 100, TowerTunes.Chords, "x.8x.x85")
        .Strum(Instrument.MutedGuitar, 74, -0.4, TowerTunes.Chords, ".x.xox.x", "A3")
        .Beat(Drum.Kick, 100, "x...x...x...x...")
        .Beat(Drum.Snare, 74, "....x.......x..o")
        .Beat(Drum.ClosedHat, 56, "x.x.x.x.x.x.x.xx")
        .Play(Instrument.Brass, 86, 0.15, """
            .  .  .  .  .  .  A4 C5 | .  .  .  .  .  .  A4 C5 | .  .  .  .  .  .  A4 C5 | .  .  B4 .  G4 .  .  .
            .  .  .  .  .  .  A4 C5 | .  .  .  .  .  .  A4 C5 | .  .  .  .  F5 .  E5 .  | G#5 .  . G#4 B4 .  .  .
            C5 -  -  -  .  .  A4 .  | B4 -  -  -  .  .  G4 .  | G4 -  -  -  .  .  B4 .  | A4 .  .  A4 A4 .  .  .
            C5 -  -  -  .  .  A4 .  | B4 -  D5 -  G5 -  -  -  | A5 -  -  -  .  .  .  .  | .  .  A4 .  C5 .  E5 .
            """);

    /// <summary>Up into the lights.</summary>
    private static Tune Strings() => Tune.Endless(Tempo, Bars)
        .Strum(Instrument.Strings, 70, 0.2, TowerTunes.Chords, "x-------", "E4")
        .Bass(Instrument.SynthBass, 90, TowerTunes.Chords, "x.8.x.8.")
        .Strum(Instrument.Piano, 66, -0.35, TowerTunes.Chords, "..x...x.", "C4")
        .Beat(Drum.Kick, 96, "x...x...x...x...")
        .Beat(Drum.Clap, 72, "....x.......x...")
        .Beat(Drum.OpenHat, 50, "..x...x...x...x.")
        .Play(Instrument.Strings, 94, -0.1, Song)
        .During(8, 16)
        .Play(Instrument.Glockenspiel, 60, 0.35, Song);

    /// <summary>For the floor behind, on top of each of the others.</summary>
    private static Tune Beat() => new Tune(Tempo, 4)
        .Beat(Drum.Conga, 84, "x..x..x.x..x..xx")
        .Beat(Drum.Tambourine, 68, "..x...x...x...x.")
        .Beat(Drum.Cowbell, 62, "x.....x...x.....x.....x...x.x.x.")
        .Beat(Drum.Clap, 66, "....x.......x...............x.xx");
}
