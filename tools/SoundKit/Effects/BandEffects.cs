/*
 * Lists the recipes for the instruments and things of the band room. Played phrases go through
 * Orchestra, sung ones through Song, and the bean bag and the disco ball are mixed from touch and
 * motion noises. Each recipe holds a delegate, so the waves are made when a recipe is carried out
 * and not when All is read. Keyboard, guitar, bass and drums share HomeTunes.BandTempo, so their
 * phrases have the same beat.
 */
using static SoundKit.Recipe;

namespace SoundKit;

/// <summary>
/// A few notes on each instrument of the band room. They fit its tunes at any moment, because they keep to F, G, A, C and D.
/// </summary>
public static class BandEffects
{
    /// <summary>
    /// Eight steps to a pattern, x for a stroke. A tom may be shorter or empty, since Fill pads it;
    /// the snare is not padded and must have all eight.
    /// </summary>
    private static readonly (string Snare, string HighTom, string LowTom)[] Fills =
    [
        ("xx..x...", "..xx....", "....x.x."),
        ("x.......", ".xx.....", "...xxx.."),
        ("x..x..x.", "", ""),
        ("xxxx....", "....x...", ".....xx."),
    ];

    /// <summary>
    /// Recipes made from a list are numbered from 1 by their place in it, so inserting a phrase in
    /// the middle renames those after it.
    /// </summary>
    public static IEnumerable<Recipe> All =>
    [
        .. Licks("keyboard", Instrument.Piano, "F4 . A4 . C5 . D5 F5", "C5 D5 F5 . G5 . . .", "A5 G5 F5 D5 C5 . F5 .",
            "F4+A4+C5 . . F4+A4+D5 . . F4+A4+C5 .", "G5 . D5 . F5 . C5 ."),
        .. Licks("guitar", Instrument.SteelGuitar, "F3+C4+F4+A4 . . F3+C4+F4+A4 . F3+C4+F4+A4 . .", "C4 D4 F4 . G4 . F4 .",
            "A4 . C5 A4 . G4 F4 .", "G3+D4+G4 . F3+C4+F4 . . F3+C4+F4 . .", "D4 F4 G4 A4 C5 . . ."),
        .. Licks("bass", Instrument.SlapBass, "F2 . F3 . D3 C3 F2 .", "C3 D3 F3 . D3 . F2 .", "F2 F2 . F3 . C3 D3 F2", "A2 . C3 . D3 F3 . F2"),
        Effect("bean_bag", 3, dice =>
            TouchEffects.Many(dice, 60, 0.32, () => Wave.Noise(0.02, dice).Band(dice.About(1300, 0.4), 0.7).Fading(0.004, 0.0005) * 0.6)
                + MotionEffects.Thump(dice, 110, 0.6) * 0.5),
        Effect("disco_ball", 3, dice =>
            TouchEffects.Twinkle(dice, 14, 0.7) * 0.8
                + Orchestra.Phrase(Instrument.Celesta,
                    new[] { "F5 A5 C6 D6 F6", "C5 F5 A5 C6 F6", "D5 F5 A5 D6 F6" }[dice.Next(3)], 230, 0.9)),
        .. Fills.Select((fill, i) => Effect($"drums_{i + 1}", _ => Fill(fill.Snare, fill.HighTom, fill.LowTom))),
        .. new[] { "F4 - A4 - C5 - - -", "D5 - C5 - F5 - - -", "C5 - A4 - F4 - - -" }
            .Select((melody, i) => Effect($"sing_{i + 1}", dice => SingTogether(melody, dice))),
    ];

    /// <summary>
    /// The melody alone decides the sound, so the dice are ignored.
    /// </summary>
    private static IEnumerable<Recipe> Licks(string name, Instrument instrument, params string[] melodies) =>
        melodies.Select((melody, i) => Effect($"{name}_{i + 1}", _ => Orchestra.Phrase(instrument, melody, HomeTunes.BandTempo, 0.9)));

    /// <summary>Sixteenths, and a cymbal at the end.</summary>
    private static Wave Fill(string snare, string highTom, string lowTom)
    {
        // Serves as the silent second half and as padding: an empty tom takes all eight dots from
        // it, a full one none, and each line comes to 16 steps.
        const string rest = "........";
        Tune tune = new Tune(HomeTunes.BandTempo, 1) { IsEven = true }
            .Beat(Drum.Snare, 100, snare + rest)
            .Beat(Drum.HighTom, 104, highTom + rest[highTom.Length..] + rest)
            .Beat(Drum.LowTom, 108, lowTom + rest[lowTom.Length..] + rest)
            .Beat(Drum.Kick, 100, "........x.......")
            .Beat(Drum.Splash, 92, "........x.......");
        return Orchestra.Phrase(tune, 1.1, 0.7);
    }

    /// <summary>
    /// Two children sing the same melody, the second 0.015 later, so that they are heard as two.
    /// </summary>
    private static Wave SingTogether(string melody, Random dice) =>
        Song.Sing(Figure.Children[0], "l", "a", melody, dice).With(Song.Sing(Figure.Children[1], "l", "a", melody, dice), 0.015).Room(0.25, 0.4);
}
