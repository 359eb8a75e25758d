/*
 * One tune filed under WinterSports: Gallop keeps accordion chords, tuba and drums going and hands
 * the melody from the xylophone to accordion and horn halfway. Chords and Melody both have 16 bars
 * and must keep the same length.
 */
namespace SoundKit;

/// <summary>The mountain of the winter sports: a gallop for the way down.</summary>
public static class MountainTunes
{
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("downhill", Gallop),
    ]).Select(static recipe => recipe.Of("WinterSports"));

    /// <summary>The polka again, but nobody can stop.</summary>
    private static Tune Gallop()
    {
        const string Melody = """
            D5 D5 Eb5 Eb5 F5 .  D5 . | G5 G5 F5 F5 Eb5 .  .   . | D5  D5  Eb5 Eb5 F5  .   D5 .  | C5  D5  Eb5 D5 C5  .  .  .
            D5 D5 Eb5 Eb5 F5 .  D5 . | G5 G5 A5 A5 Bb5 .  G5  . | A5  G5  F5  Eb5 C5  .   A4 .  | Bb4 .   Bb4 .  Bb4 .  .  .
            G5 -  -   -   G5 -  F5 - | F5 -  -  -  F5  -  Eb5 - | Eb5 -   -   -   Eb5 -   D5 -  | D5  Eb5 D5  C5 Bb4 .  .  .
            G5 -  -   -   G5 -  F5 - | F5 -  -  -  F5  -  D5  - | C6  Bb5 A5  G5  F5  Eb5 D5 C5 | Bb4 .   Bb4 .  Bb4 .  .  .
            """;
        const string Chords = "Bb Eb Bb F7 Bb Eb F7 Bb Eb Bb F7 Bb Eb Bb F7 Bb";
        // Both sections get the whole Melody, yet each lets only its own bars through: the
        // xylophone plays lines one and two, accordion and horn lines three and four. From bar 8
        // the accordion has two layers, chords at 62 and tune at 88.
        return Tune.Endless(152, 16)
            .Strum(Instrument.Accordion, 62, 0.3, Chords, "..x...x.", "F3")
            .Bass(Instrument.Tuba, 86, Chords, "x...5...")
            .Beat(Drum.Snare, 40, "..x...x...x...xx")
            .Beat(Drum.Tambourine, 40, "x.x.x.x.x.x.x.x.")
            .During(0, 8)
            .Play(Instrument.Xylophone, 84, 0.2, Melody)
            .During(8, 16)
            .Play(Instrument.Accordion, 88, -0.15, Melody)
            .Play(Instrument.Horn, 60, 0.2, Melody, octave: -1);
    }
}
