/*
 * Builds the menu's music and two short signals, which are rendered once. Menu lays two written
 * melodies over one row of chords, while the signals are a few bars in which the instruments meet
 * on a final note. Each voice is written out to the full length of its tune, with dots for
 * silence, because a voice's place in time comes only from counting bars.
 */
namespace SoundKit;

/// <summary>What plays outside the play-sets.</summary>
public static class ShellTunes
{
    public static IEnumerable<Recipe> All =>
    [
        Recipe.Music("music/menu", Menu),
        new("music/success", 1, _ => Success().Once(1.5)),
        new("music/hero_sense", 1, _ => HeroSense().Once(2)),
    ];

    /// <summary>A tune to come home to: everyone should hum it after a week.</summary>
    private static Tune Menu()
    {
        // F,G is one bar with two chords, so the four rows count 16. In G/B, Pitch.Chord takes
        // only G, while Pitch.Bass takes B; the fifth, D, then lies 3 steps above the bass instead
        // of 7, by Pitch.FifthAboveBass.
        const string Chords = """
            C     G/B   Am    F,G
            C     G/B   F,G   C
            F     C     G     Am
            F     C     G     G7
            """;
        // Leads for eight bars, then falls back to short notes off the beat, which leaves room for
        // the whistle.
        const string Marimba = """
            G5 E5 G5 A5 G5 -  E5 -  | G5 E5 G5 A5 G5 -  D5 -  | E5 C5 E5 F5 E5 -  C5 -  | A5 G5 F5 E5 D5 -  .  .
            G5 E5 G5 A5 G5 -  E5 -  | G5 E5 G5 A5 B5 -  G5 -  | A5 -  F5 -  G5 -  D5 -  | C5 -  .  .  C6 -  .  .
            .  .  F5 .  .  .  F5 .  | .  .  E5 .  .  .  E5 .  | .  .  D5 .  .  .  D5 .  | .  .  C5 .  .  .  C5 .
            .  .  F5 .  .  .  F5 .  | .  .  E5 .  .  .  E5 .  | .  .  D5 .  .  .  D5 .  | G5 -  D5 -  B4 -  .  .
            """;
        // The eight silent bars hold the whistle back until the chords reach F. Removing them
        // would move its melody to the start, over the wrong chords.
        const string Whistle = """
            .  .  .  .  .  .  .  .  | .  .  .  .  .  .  .  .  | .  .  .  .  .  .  .  .  | .  .  .  .  .  .  .  .
            .  .  .  .  .  .  .  .  | .  .  .  .  .  .  .  .  | .  .  .  .  .  .  .  .  | .  .  .  .  .  .  .  .
            A5 -  -  C6 -  -  A5 -  | G5 -  -  E5 -  -  .  .  | B5 -  -  D6 -  -  B5 -  | C6 -  -  A5 -  -  .  .
            A5 -  -  C6 -  -  A5 -  | G5 -  E5 -  G5 -  -  -  | A5 G5 F5 E5 D5 -  E5 F5 | G5 -  -  -  .  .  .  .
            """;
        // No During is needed, since the melodies carry their own rests. The triangle's pattern is
        // far longer than a bar, so that it strikes only at the start of a long stretch.
        return new Tune(112, 16, swing: 0.12)
            .Play(Instrument.Marimba, 92, 0.15, Marimba)
            .Play(Instrument.Glockenspiel, 62, 0.35, Marimba, octave: 1)
            .Play(Instrument.Whistle, 88, -0.2, Whistle)
            .Strum(Instrument.Guitar, 68, -0.35, Chords, "x.xo.oxo", "G3")
            .Bass(Instrument.Pizzicato, 74, Chords, "x...5...", "G2")
            .Bass(Instrument.UprightBass, 80, Chords, "x...5...")
            .Beat(Drum.Shaker, 60, "o.x.o.x.o.x.o.xo")
            .Beat(Drum.Clap, 62, "....x.......x...")
            .Beat(Drum.Triangle, 52, "x...............................................................");
    }

    /// <summary>
    /// All four voices meet on the seventh place of the first bar. Marimba, glockenspiel and brass
    /// hold that note across the bar line for four places in all: a dash at the start of a bar
    /// continues the note before it.
    /// </summary>
    private static Tune Success() => new Tune(132, 2)
        .Play(Instrument.Marimba, 92, 0.1, "C5 E5 G5 C6 . G5 C6+E6 - | - - . . . . . .")
        .Play(Instrument.Glockenspiel, 80, 0.3, "C6 E6 G6 C7 . G6 C7 - | - - . . . . . .")
        .Play(Instrument.Brass, 74, -0.2, ". . . . . . C4+E4+G4 - | - - . . . . . .")
        .Play(Instrument.Pizzicato, 78, 0, "C3 . G3 . . . C3 . | . . . . . . . .");

    /// <summary>Something is about to happen, slowly: tense for a child of four, but never frightening.</summary>
    private static Tune HeroSense() => new Tune(88, 3)
        .Play(Instrument.Pizzicato, 92, -0.2, "E3 . . E3 G3 . E3 . | E3 . . E3 A3 . G3 . | B3 - - - . . . .")
        .Play(Instrument.Celesta, 80, 0.3, ". . B5 . . . E6 . | . . B5 . . . G6 . | F#6 - - - . . . .")
        .Strum(Instrument.SlowStrings, 72, 0, "Em C D", "x-------", "G3")
        .Beat(Drum.LowTom, 74, "x......o........")
        .Beat(Drum.Shaker, 50, "..o...o...o...o.");
}
