/*
 * Seven looping parts of one song and three effects, filed under SpaceStation. The looping parts
 * start from Song, so tempo, length and swing agree. Chords feeds the strummed, picked and bass
 * voices, while Melody, Answer and Rocking are written out to fit the same harmony, so a change to
 * one text has to be checked against the other three.
 */
namespace SoundKit;

/// <summary>
/// The choir of the space garden: one song in parts that are equally long. Each part is a little tune by itself, and all of them
/// fit together.
/// </summary>
public static class GardenChoirTunes
{
    private const int Bars = 16;

    /// <summary>
    /// One entry a bar, sixteen for Bars. The comma splits the last bar between F and C7, which
    /// leads back to the F at the start of the loop.
    /// </summary>
    private const string Chords = "F Dm Bb C F Dm Gm C Bb C Am Dm Gm C F F,C7";

    /// <summary>
    /// The cast gives the bracketed list a type; without it Select could not be called on it.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        new("plant_soprano_1", 1, _ => Song().Play(Instrument.Choir, 92, -0.2, Melody).Play(Instrument.Ocarina, 60, -0.2, Melody).Loop()),
        new("plant_soprano_2", 1, _ => Song().Play(Instrument.Choir, 88, 0.25, Answer).Play(Instrument.Flute, 56, 0.25, Answer).Loop()),
        new("plant_alto_1", 1, _ =>
            Song().Strum(Instrument.Choir, 86, 0.1, Chords, "..x...x.", "F3").Play(Instrument.Kalimba, 62, 0.1, Rocking).Loop()),
        new("plant_alto_2", 1, _ =>
            Song().Strum(Instrument.Choir, 86, -0.1, Chords, "x...x.x.", "A3")
                .Play(Instrument.Marimba, 58, -0.1, Rocking, octave: -1).Loop()),
        new("plant_bass_1", 1, _ =>
            Song().Bass(Instrument.Choir, 92, Chords, "x..x5...", "F2").Bass(Instrument.Tuba, 70, Chords, "x..x5...", "F2").Loop()),
        new("plant_bass_2", 1, _ =>
            Song().Bass(Instrument.Choir, 88, Chords, "x.5.x.5.", "F2").Bass(Instrument.UprightBass, 80, Chords, "x.5.x.5.", "F2")
                .Beat(Drum.LowBongo, 52, "x.....x.x.......").Loop()),
        new("plant_water", 1, _ => Song().Pick(Instrument.Harp, 74, 0, Chords, "xxxxxxxx", "F4").Loop()),
        Recipe.Effect("plant_grows", 4,
            dice => TouchEffects.Slide(dice.About(260), 620, 0.45) * 0.6
                + TouchEffects.Many(dice, 5, 0.4, () => TouchEffects.Bubble(dice.About(420, 0.3), 0.05) * 0.4)),
        Recipe.Effect("sun_shines", 2,
            dice => Orchestra.Phrase(Instrument.Vibraphone, "F4 A4 C5 F5", 260, 1) + TouchEffects.Twinkle(dice, 8, 0.6) * 0.4),
        Recipe.Effect("lamp_wobbles", 2, dice => MotionEffects.Spring(dice, 190, 0.5) * 0.7),
    ]).Select(static recipe => recipe.Of("SpaceStation"));

    /// <summary>
    /// Eight steps a bar: a note lasts through the dashes after it, and a dot is silence. Bar 1 is
    /// C5 for 2 steps, A4 and C5 for 1 each, F5 for 3, then 1 of rest.
    /// </summary>
    private const string Melody = """
        C5 -  A4 C5 F5 -  -  .  | D5 -  F5 D5 A4 -  -  .  | Bb4 - D5 -  F5 -  D5 -  | C5 -  -  -  .  .  C5 D5
        F5 -  C5 F5 A5 -  -  .  | F5 -  D5 F5 A4 -  -  .  | G4 -  Bb4 - D5 -  G5 -  | E5 -  -  -  C5 -  -  .
        D5 -  -  F5 D5 -  Bb4 - | C5 -  -  E5 C5 -  G4 -  | C5 -  -  E5 A5 -  E5 -  | F5 -  -  -  D5 -  -  .
        D5 -  Bb4 D5 G5 - -  .  | E5 -  C5 E5 G5 -  -  .  | F5 -  -  -  -  -  -  -  | .  .  .  .  .  .  .  .
        """;

    /// <summary>
    /// In bars 1 and 2 it waits six steps and answers while Melody holds its last note and then
    /// rests. From bar 9 on both move together.
    /// </summary>
    private const string Answer = """
        .  .  .  .  .  .  A5 C6 | .  .  .  .  .  .  A5 F5 | .  .  .  .  F5 -  Bb5 - | G5 -  E5 -  G5 -  .  .
        .  .  .  .  .  .  C6 A5 | .  .  .  .  .  .  D6 A5 | .  .  .  .  Bb5 - D6 -  | C6 -  G5 -  E5 -  .  .
        F5 -  -  -  Bb5 - -  -  | E5 -  -  -  G5 -  -  -  | E5 -  -  -  C6 -  -  -  | A5 -  -  -  F5 -  -  -
        Bb5 - G5 -  D5 -  .  .  | C6 -  G5 -  E5 -  .  .  | A5 -  C6 -  F6 -  C6 -  | A5 -  F5 -  E5 -  G5 -
        """;

    /// <summary>
    /// Root, fifth, third, fifth of each chord: F4 C5 A4 C5 for F. The last bar has two chords, so
    /// F4 C5 belongs to F and Bb4 G4 to C7. If Chords changes, these notes must follow.
    /// </summary>
    private const string Rocking = """
        F4 .  C5 .  A4 .  C5 .  | D4 .  A4 .  F4 .  A4 .  | Bb3 . F4 .  D4 .  F4 .  | C4 .  G4 .  E4 .  G4 .
        F4 .  C5 .  A4 .  C5 .  | D4 .  A4 .  F4 .  A4 .  | G3 .  D4 .  Bb3 . D4 .  | C4 .  G4 .  E4 .  G4 .
        Bb3 . F4 .  D4 .  F4 .  | C4 .  G4 .  E4 .  G4 .  | A3 .  E4 .  C4 .  E4 .  | D4 .  A4 .  F4 .  A4 .
        G3 .  D4 .  Bb3 . D4 .  | C4 .  G4 .  E4 .  G4 .  | F4 .  C5 .  A4 .  C5 .  | F4 .  C5 .  Bb4 . G4 .
        """;

    private static Tune Song() => new(96, Bars, swing: 0.3);
}
