/*
 * Makes the loops, solos and mishaps of a concert. Beat holds the kick, snare and hi-hat, and
 * Standard and Rocks go over it with the same chords and melody, so either can take the other's
 * place. Solos and count-in share their Tempo; only PlaysBadly has one of its own. Loops are
 * handed over as tunes, while the short pieces are rendered here, with their length given in
 * seconds.
 */
using static SoundKit.Curves;

namespace SoundKit;

/// <summary>
/// The concert at the end of the road: one song in two dresses over the same drums, solos that fit anywhere in it, and somebody who
/// can't play. All loops are whole bars long, so that they stay in step.
/// </summary>
public static class ConcertTunes
{
    /// <summary>
    /// At 120 a bar of four beats lasts 2 seconds. The lengths passed to Orchestra.Phrase rest on
    /// this: 4 for the two bars of the count-in, 8 for the four bars of a solo. They are plain
    /// numbers and must follow when the tempo changes.
    /// </summary>
    private const double Tempo = 120;

    /// <summary>
    /// The length of both dresses of the song, 32 seconds, in which the four bars of Beat fit four
    /// times.
    /// </summary>
    private const int Bars = 16;

    /// <summary>
    /// Sixteen bars, matching Song. In bar 15 the melody has E5 twice over A, then F#5 and D#5 over
    /// B.
    /// </summary>
    private const string Chords = """
        E  E  A    E   E   E  B    B
        A  E  C#m  B   A   E  A,B  E
        """;

    private const string Song = """
        G#5 -  -  F#5 E5 -  .  . | G#5 -  -  F#5 E5 -  .  . | A5  -  -   A5 A5  -  G#5 F#5 | G#5 -  -  -  .   .  .  .
        G#5 -  -  F#5 E5 -  .  . | G#5 -  -  A5  B5 -  .  . | F#5 -  F#5 -  F#5 -  G#5 -   | F#5 -  -  -  .   .  .  .
        A5  -  A5 -   A5 -  B5 - | G#5 -  -  F#5 E5 -  .  . | G#5 -  G#5 -  G#5 -  A5  -   | F#5 -  -  E5 D#5 -  .  .
        A5  -  A5 -   A5 -  B5 - | G#5 -  -  F#5 E5 -  .  . | E5  -  E5  -  F#5 -  D#5 -   | E5  -  -  -  .   .  .  .
        """;

    /// <summary>
    /// Only the blast uses the dice; the other short pieces are the same each time and ignore them.
    /// The 9.2 seconds of "krakoll_plays" come from its own tempo: 16 beats at 104 a minute are
    /// 9.23.
    /// </summary>
    public static IEnumerable<Recipe> All => ((IEnumerable<Recipe>)
    [
        Recipe.Music("beat", Beat),
        Recipe.Music("song", Standard),
        Recipe.Music("song_rocks", Rocks),
        Recipe.Music("waiting", Waiting),
        new("count_in", 1, _ => Rendered.Effect(Orchestra.Phrase(CountIn(), 4, 0.4))),
        new("solo_drums", 1, _ => Rendered.Effect(Orchestra.Phrase(DrumSolo(), 8, 0.6))),
        new("solo_guitar", 1, _ => Soloist(Instrument.SteelGuitar, """
            E5 G#5 B5 E5 G#5 B5 E6 -  | C#6 B5 G#5 B5 C#6 - B5 - | E6 -  C#6 B5 G#5 B5 C#6 B5 | E5 F#5 G#5 B5 E6 -  -  -
            """)),
        new("solo_keys", 1, _ => Soloist(Instrument.ElectricPiano, """
            B5 -  G#5 B5 C#6 B5 G#5 E5 | F#5 G#5 B5 - E5 F#5 G#5 - | B5 C#6 E6 C#6 B5 G#5 F#5 E5 | G#5 B5 C#6 B5 E6 -  -  -
            """)),
        new("krakoll_plays", 1, _ => Rendered.Effect(Orchestra.Phrase(PlaysBadly(), 9.2, 0.4))),
        new("krakoll_blast", 1, dice => Rendered.Effect(Blast(dice))),
    ]).Select(static recipe => recipe.Of("RoadTrip/Concert"));

    /// <summary>
    /// Drums stay out of Standard, and Rocks adds just crash and tambourine, because this loop
    /// brings the rest. A kick written into the song would be heard twice.
    /// </summary>
    private static Tune Beat() => new Tune(Tempo, 4) { IsEven = true }
        .Beat(Drum.Kick, 104, "x...x...x...x...x...x...x...x.x.")
        .Beat(Drum.Snare, 84, "....x.......x.......x.......x..o")
        .Beat(Drum.ClosedHat, 54, "x.x.x.x.x.x.x.x.");

    /// <summary>Something is about to begin.</summary>
    private static Tune Waiting() => Tune.Endless(Tempo, 16)
        .Bass(Instrument.FingerBass, 86, "E E A E E E B B", "x...x.5.")
        .Pick(Instrument.SteelGuitar, 62, 0.3, "E E A E E E B B", "x.x.x.x.", "E3")
        .Beat(Drum.Rim, 46, "....x.......x...")
        .Beat(Drum.ClosedHat, 34, "x.x.x.x.x.x.x.xx")
        .During(4, 16)
        .Play(Instrument.ElectricPiano, 78, -0.15, """
            .  .  .  .  G#5 -  A5 - | G#5 -  F#5 -  .  .  .  . | .  .  .  .  A5  -  B5  - | B5  -  G#5 -  .  .  .  .
            .  .  .  .  G#5 -  A5 - | G#5 -  F#5 -  E5 -  .  . | .  .  .  .  F#5 -  F#5 - | F#5 -  F#5 -  .  .  .  .
            """)
        .During(8, 16)
        .Strum(Instrument.Brass, 50, -0.3, "E E A E E E B B", "......xo", "E4");

    /// <summary>What friends play who have not warmed up yet.</summary>
    private static Tune Standard() => Tune.Endless(Tempo, Bars)
        .Bass(Instrument.FingerBass, 84, Chords, "x..x..5.")
        .Strum(Instrument.SteelGuitar, 62, 0.3, Chords, "x.x.x.xo")
        .Play(Instrument.ElectricPiano, 80, -0.15, Song, octave: -1);

    /// <summary>
    /// Here the brass has two parts: chords from the first bar and, from bar 9, the melody an
    /// octave below the guitar. During has to come last, since it would also hold back the layers
    /// added after it.
    /// </summary>
    private static Tune Rocks() => Tune.Endless(Tempo, Bars)
        .Bass(Instrument.SlapBass, 102, Chords, "x.8x.x85")
        .Strum(Instrument.SteelGuitar, 70, 0.35, Chords, "x.xox.xo")
        .Strum(Instrument.Organ, 54, -0.35, Chords, "x-------", "E4")
        .Play(Instrument.SteelGuitar, 96, 0.1, Song)
        .Beat(Drum.Crash, 62, "x...............................................................")
        .Beat(Drum.Tambourine, 58, "..x...x...x...x.")
        .Strum(Instrument.Brass, 80, -0.15, Chords, "x..x....", "E4")
        .During(8, 16)
        .Play(Instrument.Brass, 78, -0.2, Song, octave: -1);

    /// <summary>Two bars by the drummer: slow, then quick.</summary>
    private static Tune CountIn() => new Tune(Tempo, 2) { IsEven = true }
        .Beat(Drum.HighBlock, 92, "X.......X.......X...X...X...X...")
        .Beat(Drum.LowTom, 70, "..........................xxx.xx");

    /// <summary>
    /// The tom patterns are two bars long and so are heard twice in the four bars. The toms pass
    /// the figure on from high to middle to low, over a steady cowbell on the beats.
    /// </summary>
    private static Tune DrumSolo() => new Tune(Tempo, 4)
        .Beat(Drum.HighTom, 100, "x.xx..........x.x.x.........x...")
        .Beat(Drum.MidTom, 100, "....x.xx..x...........xx..x...x.")
        .Beat(Drum.LowTom, 104, "........x..xx.......x...xx....xx")
        .Beat(Drum.Cowbell, 74, "x...x...x...x...")
        .Beat(Drum.Crash, 70, "X...............................");

    /// <summary>
    /// Expects four bars of melody, which fill the 8 seconds at this Tempo. Both solos keep to E,
    /// F#, G#, B and C#, the pentatonic scale of E; without A and D# they rub against none of the
    /// song's chords for long, wherever they start.
    /// </summary>
    private static Rendered Soloist(Instrument instrument, string melody) =>
        Rendered.Effect(Orchestra.Phrase(new Tune(Tempo, 4).Play(instrument, 106, 0, melody), 8, 0.6));

    /// <summary>Every hand on its own, in keys that have never met.</summary>
    private static Tune PlaysBadly() => new Tune(104, 4)
        .Play(Instrument.Accordion, 84, -0.2, """
            E4+F4 - G#4 . E4 - D4+D#4 - | . C4 - F4+F#4 - - . A3 | E4 . E4+F4 . G4 - C#4 - | B3+C4 - - D#4 - E4+F4 - -
            """)
        .Play(Instrument.Tuba, 96, 0.2, """
            E2 . . F2 . . D2 . | . . F#2 - . C2 . . | E2 . F2 . . . Bb1 . | . G2 . . C#2 - - -
            """)
        .Play(Instrument.MutedTrumpet, 70, 0.3, """
            . . . . G5 - F#5 - | F5 - . . . . E5 D#5 | . . C5 - F#5 - - . | . . G5 F#5 F5 E5 Eb5 -
            """)
        .Beat(Drum.Kick, 90, "x.....x..x....x.....x......x....")
        .Beat(Drum.Splash, 72, "......x............x.........x..");

    /// <summary>
    /// A thump, a noise whose filter closes from 2300 to 240, and a tuba with two neighbouring
    /// notes at once. The room is put on the sum, so that all three ring in the same space. Thump
    /// draws from the dice before the noise does; swapping them changes both.
    /// </summary>
    private static Wave Blast(Random dice) =>
        (MotionEffects.Thump(dice, 58, 1.6) + Wave.Noise(1.2, dice).Low(Glide(2300, 240, 1))
            .Fading(0.3) * 0.9 + Orchestra.Phrase(Instrument.Tuba, "E2+F2 - -", 120, 0.6) * 0.7).Room(0.25);
}
