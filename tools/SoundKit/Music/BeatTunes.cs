namespace SoundKit;

/// <summary>
/// Four bars of drums, which join in with a tune when somebody dances or much is going on. They have no tones, so they fit every tune in
/// their time, whose tempo they take: four-four, but for the waltz.
/// </summary>
public static class BeatTunes
{
    private const double Tempo = 112;

    public static IEnumerable<Recipe> All =>
    [
        Beat("stroll", 0.2, static tune => tune
            .Beat(Drum.Tambourine, 92, "....x.......x...").Beat(Drum.Claves, 70, "x..x..x...x.x...").Beat(Drum.Kick, 90, "x.......x.......").Beat(Drum.Shaker, 76, "x.o.x.o.x.o.x.oo")),
        Beat("disco", 0, static tune => tune
            .Beat(Drum.Kick, 100, "x...x...x...x...").Beat(Drum.Clap, 92, "....x.......x...").Beat(Drum.OpenHat, 70, "..x...x...x...x.").Beat(Drum.Cowbell, 60, "x..x..x...x..x..")),
        Beat("swing", 0.3, static tune => tune
            .Beat(Drum.Ride, 88, "x...x.x.x...x.x.").Beat(Drum.Snare, 66, "....x.......x..o").Beat(Drum.Kick, 86, "x.......x.....x.").Beat(Drum.Clap, 68, "....x.......x...")),
        Beat("polka", 0, static tune => tune
            .Beat(Drum.Kick, 92, "x...x...x...x...").Beat(Drum.Snare, 84, "..x...x...x...xx").Beat(Drum.Tambourine, 76, "..x...x...x...x.").Beat(Drum.Triangle, 56, "x...............")),
        Beat("march", 0, static tune => tune
            .Beat(Drum.Snare, 90, "x..xx.x.x..xx.xx").Beat(Drum.Kick, 94, "x.......x.......").Beat(Drum.ClosedHat, 64, "..x...x...x...x.").Beat(Drum.Splash, 60, "x...............................................................")),
        Beat("latin", 0, static tune => tune
            .Beat(Drum.Conga, 92, "x..x..x.x..x..xx").Beat(Drum.HighBongo, 80, "..xx..x...xx.x..").Beat(Drum.Cowbell, 66, "x...x.x...x.x...").Beat(Drum.Maracas, 70, "x.xxx.xxx.xxx.xx")),
        Beat("funk", 0, static tune => tune
            .Beat(Drum.Kick, 98, "x..x..x...x.....").Beat(Drum.Snare, 88, "....x..o.o..x..o").Beat(Drum.ClosedHat, 74, "x.xox.xxx.xox.xx").Beat(Drum.Clap, 70, "............x...")),
        Beat("chase", 0, static tune => tune
            .Beat(Drum.LowTom, 94, "x..x..x.x..x..x.").Beat(Drum.HighTom, 84, "......x.......xx").Beat(Drum.Snare, 84, "....x.......x...").Beat(Drum.Shaker, 76, "xoxoxoxoxoxoxoxo")),
        new("music/beat_waltz", 1, static _ => new Tune(156, 4, beatsPerBar: 3)
            .Beat(Drum.Kick, 92, "x...........").Beat(Drum.Snare, 78, "....x...x..o").Beat(Drum.Tambourine, 74, "....x...x...").Beat(Drum.Triangle, 56, "x...........x...........x...........x...x...x...").Loop()),
        Beat("tiptoe", 0.1, static tune => tune
            .Beat(Drum.HighBlock, 88, "x...x...x..x....").Beat(Drum.LowBlock, 88, "..x...x...x..x..").Beat(Drum.Triangle, 64, "............x...").Beat(Drum.Cabasa, 76, "..o...o...o.x.oo")),
    ];

    private static Recipe Beat(string name, double swing, Func<Tune, Tune> play) => new($"music/beat_{name}", 1, _ => play(new Tune(Tempo, 4, swing: swing)).Loop());
}
