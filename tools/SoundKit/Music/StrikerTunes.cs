/*
 * Builds the one march behind the high striker, a loop of 32 bars made of a sixteen-bar tune
 * played twice. The second time the band changes places: the tuba takes the melody and the piccolo
 * the bass line.
 */
namespace SoundKit;

/// <summary>Behind the curtain with the high striker a very small band plays a very large march.</summary>
public static class StrikerTunes
{
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("striker", March),
    ]).Select(static recipe => recipe.Of("Funfair"));

    private static Tune March()
    {
        // Sixteen bars, half the loop, in step with Melody: the F#5 of the eleventh bar is the
        // third of D7, the eleventh chord.
        const string Chords = """
            C  C  G7 G7 G7 G7 C  C
            F  C  D7 G  F  C  G7 C
            """;
        const string Melody = """
            G5 F#5 G5 A5 G5 -  E5 . | E5 F5 G5 .  G5 -  .  . | G5  F#5 G5  A5 G5 -  F5 . | D5 E5 F5 .  F5 -  .  .
            B5 A#5 B5 C6 B5 -  G5 . | F5 .  E5 .  D5 -  .  . | C5  D5  E5  .  E5 F5 G5 . | C6 -  .  C6 C6 -  .  .
            A5 -   A5 G5 F5 -  A5 . | G5 -  G5 F5 E5 -  .  . | F#5 -   F#5 G5 A5 -  C6 . | B5 .  A5 .  G5 -  .  .
            A5 -   A5 G5 F5 -  A5 . | G5 -  G5 F5 E5 -  .  . | F5  .   G5  A5 B5 .  B5 . | C6 .  .  C6 C6 -  .  .
            """;

        // The octave of -2 brings the opening G5 down to G3 for the tuba, while the piccolo's bass
        // is set at C6. The rolls are 32 strokes, two full bars of sixteenths, and lie on top of
        // the steady snare in the last two bars of each half.
        return Tune.Endless(132, 32)
            .Beat(Drum.Snare, 58, "x..ox.x.x..ox.xx")
            .Beat(Drum.Kick, 62, "x.......x.......")
            .Strum(Instrument.MutedTrumpet, 52, 0.35, Chords, "..x...x.", "E4")
            .During(0, 16)
            .Bass(Instrument.Tuba, 86, Chords, "x...5...")
            .Play(Instrument.Piccolo, 86, -0.15, Melody)
            .During(14, 16)
            .Beat(Drum.Snare, 62, "oooooooooooooooooooooooooooooooo")
            .During(16, 32)
            .Play(Instrument.Tuba, 92, 0, Melody, octave: -2)
            .Bass(Instrument.Piccolo, 64, Chords, "x.....5.", "C6")
            .During(30, 32)
            .Beat(Drum.Snare, 62, "oooooooooooooooooooooooooooooooo");
    }
}
