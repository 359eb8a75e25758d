/*
 * Builds the space music from one song in E, kept as constants: a verse and a chorus of eight bars
 * each, with a chord row for either. Floating plays verse then chorus, while Hurry joins the same
 * pieces the other way round, so it has to swap melody and chords alike. The short pieces bring
 * their own notes and go through Fanfare, which works out their length from the text. All hands
 * these builders to the recipes as delegates.
 */
namespace SoundKit;

/// <summary>Endless space: one song, floating, in a hurry, and in fanfares.</summary>
public static class SpaceTunes
{
    private const string Verse = """
        B4 -  -  -  E5 -  F#5 - | G#5 -  -  F#5 E5 -  -  . | E5 -  -  F#5 E5 -  C#5 - | D#5 -  -  C#5 B4 -  -  .
        B4 -  -  -  E5 -  F#5 - | G#5 -  A5 -   B5 -  -  . | A5 -  -  G#5 E5 -  -   - | F#5 -  -  -   -  -  -  .
        """;

    /// <summary>
    /// Its eighth bar is silent, and the last bar of Stars runs down from E6 to B5 in that gap.
    /// </summary>
    private const string Chorus = """
        C#6 -  -  B5  A5  -  B5  - | B5  -  -  C#6 B5  -  -   . | B5 -  -  A5 G#5 -  G#5 - | E5 -  -  F#5 G#5 -  -  .
        A5  -  -  G#5 F#5 -  F#5 - | F#5 -  -  G#5 F#5 -  D#5 - | E5 -  -  -  E5  -  -   . | .  .  .  .   .   .  .  .
        """;

    /// <summary>
    /// One chord for each bar of Verse: the D#5 that opens the fourth bar is the third of B, the
    /// fourth chord. A bar added to one needs a chord in the other.
    /// </summary>
    private const string ChordsOfVerse = "E C#m A B E G#m A B";

    private const string ChordsOfChorus = "A B G#m C#m F#m B E E";

    /// <summary>
    /// Must keep the order of Song, or the second half would be played over the wrong chords.
    /// </summary>
    private const string Chords = $"{ChordsOfVerse} {ChordsOfChorus}";

    /// <summary>
    /// A raw string ends without a line break, so the stroke is needed to part the verse's last bar
    /// from the chorus's first.
    /// </summary>
    private const string Song = $"{Verse} | {Chorus}";

    /// <summary>They twinkle only where the song draws breath.</summary>
    private const string Stars = """
        .  .  .  .  .  .  .  . | .  .  .  .  .  .  .  E6  | .  .  .  .  .  .  .  .  | .  .  .   .  .   .  .  B5
        .  .  .  .  .  .  .  . | .  .  .  .  .  .  .  E6  | .  .  .  .  .  .  .  .  | .  .  .   .  D#6 .  E6 F#6
        .  .  .  .  .  .  .  . | .  .  .  .  .  .  .  F#6 | .  .  .  .  .  .  .  .  | .  .  .   .  .   .  .  G#5
        .  .  .  .  .  .  .  . | .  .  .  .  .  .  .  .   | .  .  .  .  .  .  .  B5 | E6 .  D#6 .  C#6 .  B5 .
        """;

    /// <summary>
    /// The fanfares pass as many chords as their melodies have bars. A comma puts two chords into
    /// one bar: "E A,B E E" covers the four bars of mission_complete.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("space", Floating),
        Recipe.Music("space_hurry", Hurry),
        new("entrance", 1, _ => Fanfare("E4 .  B4 .  E5 .  F#5 . | G#5 - B5 -  -  -  -  . | C#6 - A5 - E5 - A5 - | B5 -  -  -  E6 - - - | - - - - . . . .", "E C#m A B E", 112)),
        new("mission_complete", 1,
            _ => Fanfare("E5 . E5 G#5 - B5 - . | C#6 - B5 - A5 - F#5 - | E5+G#5+B5 - - - E6 - - - | . . . . . . . .", "E A,B E E", 126)),
        new("gem_collected", 1, _ => Fanfare("B4 E5 G#5 B5 E6 - - - | D#6 - E6 - - - - - | . . . . . . . .", "E E E", 126)),
        new("wish", 1, _ => Fanfare("""
            E5 -  G#5 - B5 -  -  -  | C#6 - B5 -  A5 -  -  -  | F#5 - A5 -  C#6 - -  -  | B5 -  -  -  -  -  -  -
            E5 -  G#5 - B5 -  -  -  | C#6 - D#6 - E6 -  -  -  | E6 -  D#6 - C#6 - B5 -  | E5+G#5+B5+E6 - - - - - - -  | . . . . . . . .
            """, "E A F#m B E A B E E", 120)),
    ]).Select(static recipe => recipe.Of("SpaceRescue"));

    /// <summary>
    /// The song is sixteen bars long and the loop 32, so it is heard twice: first on the square
    /// lead, then on the ocarina, which the square lead joins an octave lower for the last eight
    /// bars.
    /// </summary>
    private static Tune Floating() => Tune.Endless(92, 32)
        .Strum(Instrument.WarmPad, 62, 0, Chords, "x.......", "E3")
        .Bass(Instrument.SynthBass, 70, Chords, "x....5..", "E2")
        .Play(Instrument.Celesta, 66, 0.35, Stars)
        .During(0, 16)
        .Play(Instrument.SquareLead, 74, -0.1, Song)
        .During(8, 16)
        .Beat(Drum.Shaker, 30, "..o...o...o...o.")
        .During(16, 32)
        .Play(Instrument.Ocarina, 86, -0.2, Song)
        .Pick(Instrument.Harp, 62, -0.35, Chords, "x.xx.xx.", "E4")
        .Beat(Drum.Shaker, 34, "o.o.x.o.o.o.x.o.")
        .During(24, 32)
        .Play(Instrument.SquareLead, 58, 0.2, Song, octave: -1);

    /// <summary>It begins in the middle: there is no time.</summary>
    private static Tune Hurry() => Tune.Endless(138, 16)
        .Bass(Instrument.SynthBass, 88, $"{ChordsOfChorus} {ChordsOfVerse}", "xx8xxx8x", "E2")
        .Strum(Instrument.MutedGuitar, 60, -0.3, $"{ChordsOfChorus} {ChordsOfVerse}", "..xx.xx.", "E3")
        .Beat(Drum.Kick, 84, "x...x...x...x...")
        .Beat(Drum.ClosedHat, 38, "x.o.x.o.x.o.x.o.")
        .Beat(Drum.Snare, 50, "....x.......x...")
        .Play(Instrument.SquareLead, 78, 0.1, $"{Chorus} | {Verse}");

    /// <summary>
    /// Bars are counted by what parts them, plus one. The melody of wish has three strokes, a line
    /// break and four more strokes, which makes 8 + 1 = 9 bars for its nine chords. A stroke at the
    /// end of a line, or a separator after the last bar, would count as one bar more.
    /// </summary>
    private static Rendered Fanfare(string melody, string chords, int tempo) => new Tune(tempo,
        melody.Count(static letter => letter is '|' or '\n') + 1)
        .Play(Instrument.Brass, 84, 0, melody)
        .Play(Instrument.Celesta, 66, 0.3, melody, octave: 1)
        .Strum(Instrument.WarmPad, 60, 0, chords, "x.......", "E3")
        .Once(1.5);
}
