/*
 * Lists drum loops, all four bars long and without any pitched instrument. Most go through the
 * helper Beat, which makes an empty tune with the wanted tempo and swing and hands it to a
 * function that adds the drums. Patterns wanted in several tempos are methods of their own, the
 * rest are lambdas in the list. The names carry their folder "music/" themselves, as no Select
 * files them afterwards.
 */
namespace SoundKit;

/// <summary>
/// Four bars of drums, which join in with a tune when somebody dances or much is going on. They have no tones, so they fit every tune in
/// their time, whose tempo they take: four-four, but for the waltz. Played much faster or slower they would sound like other drums, so
/// those that many tunes want are there in several tempos.
/// </summary>
public static class BeatTunes
{
    /// <summary>
    /// The waltz goes round the helper Beat, which can't set beatsPerBar, and so spells out its
    /// full name. Its patterns count 12 slots to a bar instead of 16, four to each of three beats;
    /// the triangle's 48 cover all four bars and strike each beat of the last.
    /// </summary>
    public static IEnumerable<Recipe> All =>
    [
        Beat("stroll", 108, Stroll, swing: 0.2),
        Beat("stroll_slow", 90, Stroll, swing: 0.2),
        Beat("walk", 122, Stroll),
        Beat("walk_slow", 92, Stroll),
        Beat("swing", 104, Swing, swing: 0.3),
        Beat("swing_slow", 88, Swing, swing: 0.3),
        Beat("swing_quick", 132, Swing, swing: 0.3),
        Beat("march", 124, March),
        Beat("march_slow", 92, March),
        Beat("tiptoe", 102, Tiptoe),
        Beat("tiptoe_slow", 80, Tiptoe),
        Beat("disco", 120, static tune => tune
            .Beat(Drum.Kick, 100, "x...x...x...x...").Beat(Drum.Clap, 92, "....x.......x...").Beat(Drum.OpenHat, 70, "..x...x...x...x.")
            .Beat(Drum.Cowbell, 60, "x..x..x...x..x..")),
        Beat("polka", 126, static tune => tune
            .Beat(Drum.Kick, 92, "x...x...x...x...").Beat(Drum.Snare, 84, "..x...x...x...xx").Beat(Drum.Tambourine, 76, "..x...x...x...x.")
            .Beat(Drum.Triangle, 56, "x...............")),
        Beat("latin", 116, static tune => tune
            .Beat(Drum.Conga, 92, "x..x..x.x..x..xx").Beat(Drum.HighBongo, 80, "..xx..x...xx.x..")
            .Beat(Drum.Cowbell, 66, "x...x.x...x.x...").Beat(Drum.Maracas, 70, "x.xxx.xxx.xxx.xx")),
        Beat("funk", 118, static tune => tune
            .Beat(Drum.Kick, 98, "x..x..x...x.....").Beat(Drum.Snare, 88, "....x..o.o..x..o").Beat(Drum.ClosedHat, 74, "x.xox.xxx.xox.xx")
            .Beat(Drum.Clap, 70, "............x...")),
        Beat("chase", 144, static tune => tune
            .Beat(Drum.LowTom, 94, "x..x..x.x..x..x.").Beat(Drum.HighTom, 84, "......x.......xx").Beat(Drum.Snare, 84, "....x.......x...")
            .Beat(Drum.Shaker, 76, "xoxoxoxoxoxoxoxo")),
        Recipe.Music("music/beat_waltz", static () => new Tune(156, 4, beatsPerBar: 3)
            .Beat(Drum.Kick, 92, "x...........").Beat(Drum.Snare, 78, "....x...x..o").Beat(Drum.Tambourine, 74, "....x...x...")
            .Beat(Drum.Triangle, 56, "x...........x...........x...........x...x...x...")),
    ];

    /// <summary>
    /// Shared by four recipes, the strolls with swing and the walks without, so a change here is
    /// heard in all of them. Kick on beats 1 and 3, tambourine on 2 and 4, and the claves play the
    /// well-known son clave, three strokes and then two.
    /// </summary>
    private static Tune Stroll(Tune tune) => tune
        .Beat(Drum.Tambourine, 92, "....x.......x...").Beat(Drum.Claves, 70, "x..x..x...x.x...").Beat(Drum.Kick, 90, "x.......x.......")
        .Beat(Drum.Shaker, 76, "x.o.x.o.x.o.x.oo");

    /// <summary>
    /// The ride is written on an even grid; the lilt comes from the swing of 0.3 that all three
    /// recipes pass to Beat.
    /// </summary>
    private static Tune Swing(Tune tune) => tune
        .Beat(Drum.Ride, 88, "x...x.x.x...x.x.").Beat(Drum.Snare, 66, "....x.......x..o").Beat(Drum.Kick, 86, "x.......x.....x.")
        .Beat(Drum.Clap, 68, "....x.......x...");

    /// <summary>
    /// The splash pattern is four bars long, so it marks only the start of the loop, while the
    /// others repeat in each bar.
    /// </summary>
    private static Tune March(Tune tune) => tune
        .Beat(Drum.Snare, 90, "x..xx.x.x..xx.xx").Beat(Drum.Kick, 94, "x.......x.......").Beat(Drum.ClosedHat, 64, "..x...x...x...x.")
        .Beat(Drum.Splash, 60, "x...............................................................");

    /// <summary>
    /// The two blocks take turns like feet and never strike together: high in slots 1, 5, 9 and 12,
    /// low in 3, 7, 11 and 14. The triangle rings in slot 13, between the last two steps.
    /// </summary>
    private static Tune Tiptoe(Tune tune) => tune
        .Beat(Drum.HighBlock, 88, "x...x...x..x....").Beat(Drum.LowBlock, 88, "..x...x...x..x..")
        .Beat(Drum.Triangle, 64, "............x...").Beat(Drum.Cabasa, 76, "..o...o...o.x.oo");

    /// <summary>
    /// The tune is made inside the lambda, so each run starts from an empty one and no drums pile
    /// up. "walk" at 122 becomes "music/beat_walk" with four bars and no swing.
    /// </summary>
    private static Recipe Beat(string name, double tempo, Func<Tune, Tune> play, double swing = 0) =>
        Recipe.Music($"music/beat_{name}", () => play(new Tune(tempo, 4, swing: swing)));
}
