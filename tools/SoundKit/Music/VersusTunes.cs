/*
 * Writes down four pieces as text patterns for Tune: a loop of 32 bars and three short ones with
 * an end. Recipe.FindAll reads All by reflection, and each recipe holds only a function, so a tune
 * is built when its sound is rendered. Order matters in the chains of calls: a During holds for
 * whatever is added after it, until the next.
 */
namespace SoundKit;

/// <summary>Kippo versus Sparkjaw: funk that runs on electricity.</summary>
public static class VersusTunes
{
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("town", Town),
        new("sparkjaw_intro", 1, _ => Storm().Once(2)),
        new("heroes", 1, _ => Heroes().Once(2)),
        new("sparkjaw_sting", 1, _ => Sting().Once(1)),
    ]).Select(static recipe => recipe.Of("KippoVsSparkjaw/Town"));

    private static Tune Town()
    {
        // Sixteen bars, heard twice: the first row under Hook, the second under Song. In "Bb,C"
        // the eighths 0 to 3 of the bar take Bb, 4 to 7 take C.
        const string Chords = """
            Dm7 Dm7 G7 Dm7 Dm7 Dm7 Bb,C Dm
            F   C   Gm Dm  F   C   Bb   A7
            """;
        const string Hook = """
            D5 D5 .  F5 .  E5 D5 - | .  C5 D5 .  D5 .  .  . | D5 D5 .  F5 .  E5 D5 - | .  C5 A4 .  A4 .  .  .
            D5 D5 .  F5 .  E5 D5 - | .  C5 D5 .  F5 .  G5 . | F5 .  F5 .  E5 .  G5 . | .  F5 E5 .  D5 .  .  .
            """;
        const string Song = """
            A5 -  -  -  A5 -  G5 - | G5 -  -  F5 E5 -  .  . | G5 -  A5 -  Bb5 -  A5 - | A5 -  -  G5 F5 -  .   .
            A5 -  -  -  A5 -  G5 - | G5 -  -  F5 E5 -  .  . | D5 -  E5 -  F5  -  G5 - | G5 -  F5 -  E5 -  C#5 -
            """;
        // Patterns count from the start of the piece, not of their window. Bar 24 is step 192, and
        // 192 % 64 = 0, so Song enters there on its first note; a window from bar 20 would enter
        // halfway through.
        return Tune.Endless(112, 32)
            .Strum(Instrument.MutedGuitar, 70, -0.4, Chords, ".xxo.xox", "G3")
            .Bass(Instrument.SlapBass, 92, Chords, "x.8x.58.")
            .Beat(Drum.Kick, 94, "x.....x...x.....")
            .Beat(Drum.Snare, 70, "....x..o.o..x..o")
            .Beat(Drum.ClosedHat, 52, "x.oox.oox.oox.oo")
            .During(0, 8)
            .Play(Instrument.Organ, 86, 0.2, Hook)
            .During(8, 16)
            .Play(Instrument.Organ, 84, 0.2, Song)
            .Beat(Drum.Tambourine, 50, "..x...x...x...x.")
            .During(16, 24)
            .Play(Instrument.MutedTrumpet, 84, -0.15, Hook)
            .Strum(Instrument.Organ, 62, 0.3, Chords, "x-..x.x.", "C4")
            .During(24, 32)
            .Play(Instrument.Organ, 84, 0.2, Song)
            .Play(Instrument.Vibraphone, 72, -0.3, Song, octave: 1)
            .Beat(Drum.Tambourine, 50, "..x...x...x...x.");
    }

    /// <summary>Clouds gather, and somebody is glad of it.</summary>
    private static Tune Storm() => new Tune(112, 3)
        .Play(Instrument.Organ, 84, -0.1, "D3 .  D3 F3 .  G3 Ab3 - | G3 .  F3 .  D3 .  C3 .  | D3 -  -  -  .  .  .  .")
        .Play(Instrument.Brass, 78, 0.2, ".  .  .  .  .  .  .  .  | .  .  .  .  .  .  C5 C#5 | D5 -  -  -  .  .  .  .")
        .Beat(Drum.LowTom, 74, "x..x..x.x..x..x.x..x..x.xxxxxxxxX...............");

    private static Tune Heroes() => new Tune(120, 2)
        .Play(Instrument.Brass, 92, 0, "A4 .  A4 D5 -  F#5 - .  | A5 -  -  -  .  .  .  .")
        .Play(Instrument.Organ, 70, 0.3, "D4+F#4+A4 . . . . . . . | D5+F#5+A5 - - - . . . .")
        .Bass(Instrument.SlapBass, 88, "D D", "x8.x8x..")
        .Beat(Drum.Snare, 60, "x..ox..ox.x.xxxxX...............");

    /// <summary>
    /// The trombone's bar of rests must stay: its other eight steps alone would also divide the
    /// piece's 16, and so would pass the check in Split, but they would sound in both bars.
    /// </summary>
    private static Tune Sting() => new Tune(126, 2)
        .Play(Instrument.Organ, 92, -0.1, "D4 .  F4 .  Ab4 . B4 .  | D5 -  -  -  .  .  .  .")
        .Play(Instrument.Trombone, 84, 0.2, ".  .  .  .  .  .  .  .  | G#3 . G3 -  -  .  .  .")
        .Beat(Drum.LowTom, 66, "x...x...x...x...X...............");
}
