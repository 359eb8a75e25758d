/*
 * Renders a swinging loop and a short piece of two bars. Chords and melody of the loop both span
 * 16 bars, so they come round together at bar 16, where the piccolo takes the melody over from the
 * jazz guitar and the claves join in. Both pieces have a swing of 0.3, which puts the off eighths
 * 0.15 beat, about 68 ms, late.
 */
namespace SoundKit;

/// <summary>What is heard where cats are fetched on lines of yarn: the academy's tune, swinging.</summary>
public static class YarnGymTunes
{
    /// <summary>
    /// The cast gives the collection expression a type, without which Select could not be called on
    /// it.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("academy_yarn", Swing),
        new("cats_float_away", 1, _ => FloatAway().Once(1.5)),
    ]).Select(static recipe => recipe.Of("ValorixAcademy"));

    /// <summary>Up they go, and what now?</summary>
    private static Tune FloatAway() => new Tune(132, 2, swing: 0.3)
        .Play(Instrument.Piccolo, 80, 0.2, "F5 .  A5 .  C6 .  D6 F6 | A6 -  -  .  Ab6 -  -  -")
        .Play(Instrument.MutedGuitar, 74, -0.2, "F3 .  A3 .  C4 .  D4 F4 | B4 -  -  .  B4 -  -  -")
        .Beat(Drum.HighBongo, 60, "o.o.o.oooooooooo................");

    /// <summary>To and fro on a long line: the guitar swings out, the piccolo swings back.</summary>
    private static Tune Swing()
    {
        // The bar "Gm,C7" gives the bass its root from Gm and, on step 4, its fifth from C7 (4 * 2
        // / 8 = 1).
        const string Chords = """
            F     F     Bb    C7    F     Dm    Gm,C7 F
            Bb    F     Gm    C7    Bb    F     G7    C7
            """;
        const string Melody = """
            A5 -  .  Bb5 C6  -  A5 . | F5 -  G5 F5 -  .  .  . | Bb5 -  .  C6 D6 -  Bb5 . | G5 -  A5 G5 -  .  .  .
            A5 -  .  Bb5 C6  -  A5 . | F5 -  G5 A5 -  .  .  . | Bb5 -  A5 G5 G5 .  E5  . | F5 -  .  F5 F5 .  .  .
            D6 -  C6 .   Bb5 .  C6 . | A5 -  A5 .  .  .  .  . | Bb5 -  A5 .  G5 .  A5  . | G5 -  G5 .  .  .  .  .
            D6 -  C6 .   Bb5 .  C6 . | A5 -  A5 .  C6 .  A5 . | B5  -  A5 .  G5 .  F5  . | E5 -  F5 G5 C5 .  .  .
            """;
        // The shaker strikes sixteenths 2, 6, 10 and 14, all of them off eighths, so it carries
        // the swing; bongo strokes on sixteenths 3 or 7 stay where they are written.
        return Tune.Endless(132, 32, swing: 0.3)
            .Strum(Instrument.MutedGuitar, 66, 0.25, Chords, "x.xx.xx.", "F3")
            .Bass(Instrument.UprightBass, 82, Chords, "x...5...", "F2")
            .Beat(Drum.HighBongo, 58, "o..oo.o.o..oo.oo")
            .Beat(Drum.LowBongo, 62, "..o....o..o....o")
            .Beat(Drum.Shaker, 38, "..o...o...o...o.")
            .During(0, 16)
            .Play(Instrument.JazzGuitar, 90, -0.15, Melody, octave: -1)
            .During(16, 32)
            .Play(Instrument.Piccolo, 86, 0.1, Melody)
            .Beat(Drum.Claves, 46, "x.....x...x.....");
    }
}
