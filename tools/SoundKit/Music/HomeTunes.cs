/*
 * Builds the music of the garden and the band room, an intro that is played once, a disco tune and
 * three parts for friends to play along with it. Each tune is a chain: first the layers that last
 * throughout, then During(from, to), which confines the layers after it to those bars, counted
 * from zero with the end left out. Texts shorter than the tune start over, so 8, 16 or 24 bars of
 * text serve tunes of 16, 32 or 48. The disco and the three band parts share BandTempo, and those
 * with chords share BandChords, which lets them run together.
 */
namespace SoundKit;

/// <summary>The garden and the band room of the heroes' home.</summary>
public static class HomeTunes
{
    /// <summary>Two beats a second, as all dances have.</summary>
    public const double BandTempo = 120;

    /// <summary>
    /// Eight bars, one chord each: Disco goes round them four times in its 32 bars, Keyboard and
    /// Guitar twice in 16. A change here must be checked against Hook, Break and the written solos,
    /// which sit on these chords.
    /// </summary>
    private const string BandChords = "Gm C7 F Bb Gm C7 F Dm";

    /// <summary>
    /// The boom box is the one recipe without Of; its name carries a path of its own.
    /// </summary>
    public static IEnumerable<Recipe> All =>
    [
        new Recipe("garden_intro", 1, _ => Arrival().Once(2.5)).Of("AtHome"),
        Recipe.Music("garden", Garden).Of("AtHome"),
        Recipe.Music("band_room", BandRoom).Of("AtHome"),
        Recipe.Music("music/boom_box", Disco),
        Recipe.Music("band_keyboard", Keyboard).Of("AtHome"),
        Recipe.Music("band_guitar", Guitar).Of("AtHome"),
        Recipe.Music("band_drums", Drums).Of("AtHome"),
    ];

    /// <summary>The heroes swing in one by one: each phrase climbs a little higher.</summary>
    private static Tune Arrival() => new Tune(126, 8)
        .Play(Instrument.Trumpet, 92, -0.15, """
            .  .  .  .  .  .  .  .  | D5 -  G5 -  B5 -  A5 G5 | A5 -  -  -  .  .  .  .  | E5 -  A5 -  C6 -  B5 A5
            B5 -  -  -  .  .  .  .  | D5 E5 G5 -  D6 -  B5 -  | C6 -  A5 -  D6 -  -  -  | G5 -  .  .  G5 -  -  -
            """)
        .Play(Instrument.Xylophone, 76, 0.3, """
            G5 .  D5 .  G5 .  D5 .  | G5 .  D5 .  G5 .  D5 .  | A5 .  D5 .  A5 .  D5 .  | A5 .  E5 .  A5 .  E5 .
            B5 .  G5 .  B5 .  G5 .  | G5 .  D5 .  G5 .  D5 .  | A5 .  E5 .  A5 .  F#5 . | G6 .  .  .  G5 -  -  -
            """)
        .Strum(Instrument.Strings, 66, 0, "G G D Am G Em Am,D G", "x-x-x-x-", "G3")
        .Strum(Instrument.Guitar, 66, -0.35, "G G D Am G Em Am,D G", "x.xox.xo", "B3")
        .Bass(Instrument.UprightBass, 84, "G G D Am G Em Am,D G", "x.5.x.5.")
        .Bass(Instrument.Tuba, 72, "G G D Am G Em Am,D G", "x...5...")
        .Beat(Drum.Kick, 84, "x.......x.......")
        .Beat(Drum.Snare, 66, "..o.x.o...o.x.oo")
        .Beat(Drum.Tambourine, 58, "..x...x...x...x.");

    /// <summary>A long afternoon: it must stay friendly for an hour, so it leaves much air.</summary>
    private static Tune Garden()
    {
        // Twenty-four bars, gone through twice. In bar 15 the comma puts Am and D into one bar,
        // and Melody turns to F#5 on step 5, where D begins.
        const string Chords = """
            G     Em    C     D     G     Em    Am    D7
            G     Em    C     D     Em    C     Am,D  G
            C     G     Am    Em    C     G     Am    D7
            """;
        const string Melody = """
            D5 -  B4  C5 D5 -  .  . | E5 -  D5  B4 -  -  .  . | E5 -  G5 E5 -   D5 C5 - | D5  -  -  -  .  .  .  .
            D5 -  B4  C5 D5 -  .  . | E5 -  F#5 G5 -  -  .  . | E5 -  E5 A5 -   G5 E5 - | F#5 -  -  -  .  .  .  .
            .  .  .   .  .  .  .  . | .  .  .   .  .  .  .  . | E5 -  G5 E5 -   D5 C5 - | D5  -  -  -  A5 -  -  -
            G5 -  F#5 E5 -  -  .  . | E5 -  G5  -  -  A5 G5 - | A5 -  G5 -  F#5 -  A5 - | G5  -  -  -  .  .  .  .
            .  .  .   .  .  .  .  . | .  .  .   .  .  .  .  . | .  .  .  .  .   .  .  . | .   .  .  .  .  .  .  .
            .  .  .   .  .  .  .  . | .  .  .   .  .  .  .  . | .  .  .  .  .   .  .  . | .   .  .  .  .  .  .  .
            """;
        // It plays only in bars 9, 10 and 17 to 24, exactly where Melody rests, so the two never
        // overlap. Whoever moves a phrase has to move the rests in both texts.
        const string Flute = """
            .  .  .  .   .  .  .  . | .  .  .  .  .  .  .  . | .  .  .  .  .  .  .  . | .  .  .  .  .  .  .  .
            .  .  .  .   .  .  .  . | .  .  .  .  .  .  .  . | .  .  .  .  .  .  .  . | .  .  .  .  .  .  .  .
            B5 -  -  -   D6 -  B5 - | G5 -  -  -  .  .  .  . | .  .  .  .  .  .  .  . | .  .  .  .  .  .  .  .
            .  .  .  .   .  .  .  . | .  .  .  .  .  .  .  . | .  .  .  .  .  .  .  . | .  .  .  .  .  .  .  .
            E5 -  -  F#5 -  -  G5 - | D5 -  -  D5 -  -  .  . | E5 -  -  D5 -  -  C5 - | B4 -  -  B4 -  -  .  .
            E5 -  -  F#5 -  -  G5 - | B5 -  -  B5 -  -  .  . | A5 -  G5 -  E5 -  E5 - | D5 -  -  -  -  -  .  .
            """;
        // Two rounds of the same 24 bars in different colours. Guitar, bass, shaker and block
        // stand before the first During and therefore carry on through all 48 bars. The block's
        // pattern is 32 steps long, which is two bars, so its single stroke comes every second
        // bar.
        return Tune.Endless(100, 48, swing: 0.2)
            .Pick(Instrument.Guitar, 74, -0.3, Chords, "x.xxx.xx", "G3")
            .Bass(Instrument.UprightBass, 82, Chords, "x-..5-..")
            .Beat(Drum.Shaker, 58, "o.x.o.x.o.x.o.x.")
            .Beat(Drum.HighBlock, 48, "............x...................")
            .During(0, 24)
            .Play(Instrument.Vibraphone, 92, 0.2, Melody)
            .Play(Instrument.Flute, 85, -0.2, Flute)
            .Strum(Instrument.Pizzicato, 63, 0.35, Chords, "..x...x.", "D4")
            .During(24, 48)
            .Play(Instrument.Ocarina, 84, 0.2, Melody)
            .Play(Instrument.Kalimba, 90, -0.2, Flute)
            .Strum(Instrument.Accordion, 54, 0.35, Chords, "x---..x-", "B3")
            .Beat(Drum.Tambourine, 46, "....x.......x..o");
    }

    /// <summary>Instruments wait to be played: a lazy little band that tunes in.</summary>
    private static Tune BandRoom()
    {
        // Sixteen bars for a tune of 32. Gm,C7 halves a bar: in bar 7 Melody has Bb4 and D5 for
        // Gm, then E5 and G5 for C7.
        const string Chords = "F Dm Gm C7 F Dm Gm,C7 F Bb F Gm C7 Bb F Gm,C7 F";
        const string Melody = """
            A4 .  C5 C5 -  .  .  . | D5 .  C5 A4 -  .  .  . | D5  .  F5 D5 -  .  C5 D5 | E5 -  -  .  .  .  .  .
            A4 .  C5 C5 -  .  F5 - | D5 .  C5 A4 -  .  .  . | Bb4 .  D5 -  E5 .  G5 -  | F5 -  .  .  .  .  .  .
            F5 -  -  D5 -  -  .  . | C5 -  -  A4 -  -  .  . | Bb4 -  D5 -  F5 -  D5 -  | E5 -  -  -  .  .  .  .
            F5 -  -  D5 -  -  .  . | C5 -  -  A4 -  -  .  . | Bb4 .  D5 -  C5 .  E5 -  | F5 -  .  .  .  .  .  .
            """;
        // The saxophone plays Melody in bars 0 to 16, and the vibraphone repeats it up to 32. A
        // layer appended at the end of this chain would sound in the second half only; one meant
        // for the whole tune belongs above During(0, 16).
        return Tune.Endless(96, 32, swing: 0.3)
            .Strum(Instrument.ElectricPiano, 70, 0.25, Chords, "..x-.x..", "F3")
            .Bass(Instrument.UprightBass, 83, Chords, "x.3.5.3.")
            .Beat(Drum.Ride, 60, "x...x.o.x...x.o.")
            .Beat(Drum.Rim, 54, "....x.......x...")
            .During(0, 16)
            .Play(Instrument.AltoSax, 90, -0.2, Melody)
            .During(16, 32)
            .Play(Instrument.Vibraphone, 92, -0.2, Melody)
            .Strum(Instrument.JazzGuitar, 66, -0.4, Chords, "x.x.x.xo", "E3");
    }

    /// <summary>Nobody can stand still to this.</summary>
    private static Tune Disco()
    {
        // Eight bars, one round of BandChords: it sounds twice in the first section and once more
        // in the last.
        const string Hook = """
            D5 .  D5 F5 .  D5 .  C5 | .  C5 E5 . G5 -  .  .  | A5 .  G5 F5 .  C5 .  D5 | .  .  F5 -  D5 -  .  .
            D5 .  D5 F5 .  D5 .  C5 | .  C5 E5 . G5 -  .  .  | A5 .  G5 A5 .  C6 .  A5 | .  .  F5 -  A5 -  .  .
            """;
        // It must work alone and against Hook: in the last eight bars the xylophone plays it an
        // octave higher while the brass plays Hook.
        const string Break = """
            D5 -  -  -  F5 -  G5 -  | E5 -  -  -  C5 -  -  -  | A5 -  -  -  G5 -  F5 -  | D5 -  -  -  -  -  .  .
            D5 -  -  -  F5 -  A5 -  | G5 -  -  -  E5 -  -  -  | F5 -  G5 -  A5 -  C6 -  | A5 -  -  -  -  -  .  .
            """;
        // Sixteen bars of hook, eight of break and eight with both make 32. Drum patterns have 16
        // steps a bar and start over at their end, which is why the crash carries its long row of
        // dots: cut to 16 steps, it would strike in every bar. Strings and open hat are written
        // again in the last section because the layers of bars 0 to 16 do not come back by
        // themselves.
        return new Tune(BandTempo, 32)
            .Strum(Instrument.MutedGuitar, 74, -0.4, BandChords, ".x.xox.x", "G3")
            .Strum(Instrument.ElectricPiano, 70, 0.35, BandChords, "x--x--x-", "E3")
            .Bass(Instrument.SlapBass, 92, BandChords, "x8.x8.58")
            .Beat(Drum.Kick, 100, "x...x...x...x...")
            .Beat(Drum.Clap, 84, "....x.......x...")
            .Beat(Drum.ClosedHat, 62, "x..ox..ox..ox..o")
            .Beat(Drum.Crash, 70, "x...............................................................................................................................")
            .During(0, 16)
            .Play(Instrument.Brass, 92, 0.15, Hook)
            .Play(Instrument.SquareLead, 58, -0.3, Hook, octave: 1)
            .Strum(Instrument.Strings, 62, 0, BandChords, "x-------", "E4")
            .Beat(Drum.OpenHat, 62, "..x...x...x...x.")
            .Beat(Drum.Conga, 68, "...x..x....x..xx")
            .During(16, 24)
            .Play(Instrument.Strings, 90, 0, Break)
            .Play(Instrument.Vibraphone, 78, 0.3, Break)
            .Beat(Drum.Conga, 76, "x..x..x.x..x..xx")
            .Beat(Drum.Cowbell, 58, "x...x...x...x.x.")
            .During(24, 32)
            .Play(Instrument.Brass, 92, 0.15, Hook)
            .Play(Instrument.Xylophone, 76, -0.3, Break, octave: 1)
            .Strum(Instrument.Strings, 62, 0, BandChords, "x-------", "E4")
            .Beat(Drum.OpenHat, 62, "..x...x...x...x.")
            .Beat(Drum.Tambourine, 60, "x.xxx.xxx.xxx.xx");
    }

    // What the friends play themselves. Each part sounds good alone, and all of them together, over the disco too.
    private static Tune Keyboard() => new Tune(BandTempo, 16)
        .Strum(Instrument.ElectricPiano, 84, 0.1, BandChords, "x-.x-.x-", "F3")
        .During(0, 8)
        .Play(Instrument.Organ, 84, -0.1, """
            .  .  .  .  D5 F5 G5 -  | .  .  .  .  G5 F5 D5 -  | .  .  .  .  C5 D5 F5 -  | A5 -  G5 F5 D5 -  .  .
            .  .  .  .  D5 F5 G5 -  | .  .  .  .  C6 A5 G5 -  | .  .  .  .  F5 G5 A5 -  | G5 F5 D5 C5 D5 -  .  .
            """)
        .During(8, 16)
        .Play(Instrument.Organ, 84, -0.1, """
            Bb4 - -  D5 -  -  G5 -  | E5 -  -  C5 -  -  .  .  | A4 -  -  C5 -  -  F5 -  | D5 -  -  Bb4 - -  .  .
            G5 -  F5 -  D5 -  Bb4 - | C5 -  E5 -  G5 -  -  -  | A5 -  G5 -  F5 -  C5 -  | D5 -  F5 -  A5 -  .  .
            """);

    /// <summary>
    /// Half as long as Disco, so it fits in twice. The first solo leaves room for Keyboard: in bars
    /// 1, 3 and 5 the guitar is silent after step 5, while the organ's phrase, begun on that step,
    /// runs on.
    /// </summary>
    private static Tune Guitar() => new Tune(BandTempo, 16)
        .Strum(Instrument.SteelGuitar, 80, 0.2, BandChords, "x.xxoxxo", "F3")
        .During(0, 8)
        .Play(Instrument.JazzGuitar, 88, 0.2, """
            G4 -  .  F4 G4 .  .  .  | G4 -  .  E4 G4 -  C5 .  | A4 -  .  G4 A4 .  .  .  | D5 -  C5 .  G4 -  .  .
            G4 -  .  F4 G4 .  .  .  | G4 -  .  E4 G4 -  C5 .  | A4 -  C5 .  A4 -  G4 .  | F4 -  D4 .  F4 -  .  .
            """)
        .During(8, 16)
        .Play(Instrument.JazzGuitar, 88, 0.2, """
            D5 .  .  D5 Bb4 - .  .  | C5 .  .  C5 G4 -  .  .  | C5 .  .  C5 A4 -  .  .  | Bb4 . .  Bb4 F4 - .  .
            D5 .  Bb4 . G4 .  Bb4 . | E4 .  G4 .  C5 .  .  .  | F4 .  A4 .  C5 .  A4 .  | D4 -  F4 -  A4 -  .  .
            """);

    /// <summary>
    /// The tom patterns are 64 steps long, four bars, and take over from one another: high on steps
    /// 57 and 58, middle on 59 and 60, low on 61 to 64. Together they make one roll in the last
    /// half of every fourth bar, so moving one leaves a gap or an overlap.
    /// </summary>
    private static Tune Drums() => new Tune(BandTempo, 16)
        .Beat(Drum.Kick, 104, "x.....x.x...x...")
        .Beat(Drum.Snare, 92, "....x..o....x..o")
        .Beat(Drum.HighTom, 92, "........................................................xx......")
        .Beat(Drum.MidTom, 92, "..........................................................xx....")
        .Beat(Drum.LowTom, 96, "............................................................xxxx")
        .Beat(Drum.Crash, 78, "x...............................................................")
        .During(0, 8)
        .Beat(Drum.ClosedHat, 74, "x.x.x.x.x.x.x.x.")
        .During(8, 16)
        .Beat(Drum.Ride, 70, "x...x.x.x...x.x.")
        .Beat(Drum.Conga, 76, "..x...xx..x...x.");
}
