/*
 * Makes a polka loop of 32 bars and a fanfare of two. In the loop the tuba strikes beats 0 and 2
 * and the chords answer on 1 and 3, while the melody passes from accordion to horn at bar 16. The
 * fanfare is rendered with one second more for its notes to die away, and its last half second
 * fades to silence.
 */
namespace SoundKit;

/// <summary>Winter sports: a polka for cold feet.</summary>
public static class WinterTunes
{
    /// <summary>
    /// Of puts both into Places/WinterSports/Sounds; with one take each, the files are called
    /// winter and goal, without a number.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Music("winter", Polka),
        new("goal", 1, _ => Goal().Once(1)),
    ]).Select(static recipe => recipe.Of("WinterSports"));

    /// <summary>Everybody skates with stiff knees; where the horn comes in, they glide.</summary>
    private static Tune Polka()
    {
        const string Skating = """
            Bb4 -  C5 .  D5 C5 D5 . | C5 -  D5 .  Eb5 -  .  . | D5 -  Eb5 .  F5 Eb5 F5 . | G5 -  F5 -  Eb5 -  .  .
            """;
        const string Melody = $"""
            {Skating}
            F5  .  F5 Eb5 D5  .  D5 . | E5  -  D5 .  C5  -  .  . | C5  .  C5  D5 Eb5 .  C5  . | F5  -  -  -  .  .  .  .
            {Skating}
            F5  .  F5 Eb5 D5  .  D5 . | C5  .  C5 .  Eb5 .  C5 . | Bb4 -  Bb4 -  .   .  .   . | Bb4 -  -  .  .  .  .  .
            Eb5 -  -  -   Eb5 -  D5 - | Eb5 -  F5 -  G5  -  .  . | F5  -  -   -  F5  -  Eb5 - | D5  -  -  -  .  .  .  .
            C5  -  -  -   C5  -  D5 - | Eb5 -  D5 -  C5  -  .  . | D5  -  -   -  D5  -  C5  - | Bb4 -  -  -  .  .  .  .
            Eb5 -  -  -   Eb5 -  D5 - | Eb5 -  F5 -  G5  -  .  . | F5  -  -   -  F5  -  Eb5 - | D5  -  -  -  .  .  .  .
            E5  -  -  -   E5  -  D5 - | C5  -  D5 -  Eb5 -  .  . | D5  -  C5  -  Bb4 -  .   . | C5  .  C5 .  C5 .  .  .
            """;
        // One chord a bar for all 32 bars; the second row lies under the horn. The closing F7
        // leads back to the opening Bb, where the loop joins.
        const string Chords = """
            Bb F7 Bb Eb Bb C7 F7 F7 Bb F7 Bb Eb Bb F7 Bb Bb
            Eb Eb Bb Bb F7 F7 Bb Bb Eb Cm Bb Gm C7 F7 Bb F7
            """;
        return Tune.Endless(126, 32)
            .Strum(Instrument.Accordion, 62, 0.3, Chords, "..x...x.", "F3")
            .Bass(Instrument.Tuba, 84, Chords, "x...5...")
            .Beat(Drum.Tambourine, 42, "....x.......x.o.")
            .During(0, 16)
            .Play(Instrument.Accordion, 88, -0.15, Melody)
            .During(8, 16)
            .Play(Instrument.Glockenspiel, 62, 0.35, Melody, octave: 1)
            .During(16, 32)
            .Play(Instrument.Horn, 90, -0.1, Melody)
            .Bass(Instrument.Xylophone, 58, Chords, "..x...5.", "F5");
    }

    /// <summary>
    /// An eighth lasts 0.2 s here, so the second bar, with the top chord, the glockenspiel's run
    /// and the loud X, begins at 1.6 s. Keys joined by + must have no space between them, or they
    /// would be counted as further steps.
    /// </summary>
    private static Tune Goal() => new Tune(150, 2)
        .Play(Instrument.Brass, 92, 0, "F4+Bb4 . F4+Bb4 . Bb4+D5 - D5+F5 - | F5+Bb5 - - - . . . .")
        .Play(Instrument.Glockenspiel, 74, 0.3, ". . . . . . . . | Bb5 D6 F6 Bb6 . . . .")
        .Bass(Instrument.Tuba, 84, "Bb Bb", "x...x...")
        .Beat(Drum.Snare, 54, "x.xxx.x.x...x...X...............");
}
