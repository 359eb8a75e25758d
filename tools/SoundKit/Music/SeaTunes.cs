/*
 * Builds a slow and a fast endless tune from the same verse and chorus, and two scenes of three
 * bars that are rendered once. Calm plays verse before chorus over 32 bars; Rescue begins with the
 * chorus and has 16. The chord rows and melodies are kept in separate halves so that each tune can
 * order them, and both halves have to be turned together.
 */
namespace SoundKit;

/// <summary>The warm sea: steel drums that sway with the weeds, and the same song in a hurry when somebody needs help.</summary>
public static class SeaTunes
{
    /// <summary>
    /// Ends on two bars of E, which lead to the A at the start of the chorus. That holds in both
    /// orders, as Rescue ends with the verse and starts over with the chorus.
    /// </summary>
    private const string ChordsOfVerse = "A A D E F#m D E E";
    private const string ChordsOfChorus = "A C#m D E F#m D E A";
    private const string Chords = $"{ChordsOfVerse} {ChordsOfChorus}";

    private const string Verse = """
        E5 -  F#5 G#5 A5  -  .  . | A5  -  G#5 -  E5 -  .  . | F#5 -  G#5 A5 -   -  F#5 . | G#5 -  F#5 -  E5 -  .  .
        A5 -  A5  G#5 F#5 -  .  . | F#5 -  E5  -  D5 -  .  . | E5  -  F#5 -  G#5 -  G#5 - | B5  -  -   -  -  -  .  .
        """;

    /// <summary>
    /// Eight bars like the verse, which lets the two change places without moving a range or a
    /// chord.
    /// </summary>
    private const string Chorus = """
        C#6 -  B5  A5  -  .  A5  . | G#5 -  G#5 A5 G#5 -  E5 . | F#5 -  F#5 G#5 A5  -  F#5 . | G#5 -  F#5 -  E5 -  .  .
        A5  -  G#5 F#5 -  .  F#5 . | F#5 -  F#5 E5 D5  -  .  . | E5  -  F#5 -   G#5 -  G#5 - | A5  -  -   -  -  -  .  .
        """;

    private const string Song = $"{Verse} | {Chorus}";

    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("sea_calm", Calm),
        Recipe.Music("sea_rescue", Rescue),
        new("sea_saved", 1, _ => Saved().Once(1.5)),
        new("sea_arrives", 1, _ => Arrives().Once(1.5)),
    ]).Select(static recipe => recipe.Of("Underwater"));

    /// <summary>
    /// Song has 16 bars in a tune of 32, so the ranges 8 to 16 and 24 to 32 both fall on the
    /// chorus: there the marimba joins the first time and the steel drums the second.
    /// </summary>
    private static Tune Calm() => Tune.Endless(84, 32, swing: 0.2)
        .Strum(Instrument.WarmPad, 58, 0, Chords, "x-------", "A3")
        .Pick(Instrument.Harp, 62, -0.35, Chords, "x.xx.xx.", "A3")
        .Bass(Instrument.UprightBass, 70, Chords, "x..5..x.", "E2")
        .Beat(Drum.Shaker, 32, "x.o.x.oox.o.x.oo")
        .During(0, 16)
        .Play(Instrument.SteelDrums, 86, 0.15, Song)
        .During(8, 16)
        .Play(Instrument.Marimba, 58, -0.2, Song, octave: -1)
        .During(16, 32)
        .Play(Instrument.Vibraphone, 82, -0.1, Song)
        .Beat(Drum.Conga, 36, "x.....x...x.....")
        .During(24, 32)
        .Play(Instrument.SteelDrums, 74, 0.3, Song);

    /// <summary>
    /// Chords and melody are both joined chorus first. Bass and strum repeat the chord text, so a
    /// change of order has to be made in four places.
    /// </summary>
    private static Tune Rescue() => Tune.Endless(126, 16)
        .Bass(Instrument.FingerBass, 86, $"{ChordsOfChorus} {ChordsOfVerse}", "x.8.x.85", "E2")
        .Strum(Instrument.MutedGuitar, 62, -0.3, $"{ChordsOfChorus} {ChordsOfVerse}", "..xx.xx.", "E3")
        .Beat(Drum.Conga, 66, "x..x..x.x..x..xx")
        .Beat(Drum.Shaker, 40, "x.o.x.o.x.o.x.o.")
        .Beat(Drum.Claves, 46, "x.....x.....x...")
        .Play(Instrument.SteelDrums, 84, 0.1, $"{Chorus} | {Verse}")
        .Play(Instrument.Pizzicato, 56, 0.4, $"{Chorus} | {Verse}", octave: -1);

    /// <summary>
    /// The last chord is held for six places and followed by two silent ones, which fill the third
    /// bar. The tempo is that of Rescue.
    /// </summary>
    private static Tune Saved() => new Tune(126, 3)
        .Play(Instrument.SteelDrums, 88, 0, "E5 E5 A5 - E5 A5 C#6 - | B5 A5 B5 - C#6 - E6 - | A5+C#6+E6 - - - - - . .")
        .Strum(Instrument.Brass, 64, 0.2, "A E A", "x.x.x...", "A3")
        .Beat(Drum.Conga, 62, "x..x..x.x..x..xx");

    /// <summary>Down and down, and then a little up again.</summary>
    private static Tune Arrives() => new Tune(112, 3)
        .Play(Instrument.Harp, 84, -0.2, "A6 G#6 E6 C#6 B5 A5 G#5 E5 | F#5 E5 C#5 B4 A4 - . . | A4+E5+A5+C#6 - - - - - . .")
        .Play(Instrument.SteelDrums, 80, 0.15, "A5 - E5 - C#5 - E5 - | D5 - F#5 - E5 - G#5 - | A5 - - - - - . .")
        .Strum(Instrument.WarmPad, 56, 0, "A D A", "x-------", "A3");
}
