using static SoundKit.Recipe;

namespace SoundKit;

/// <summary>A boulder, a seesaw and a cat that runs up a tree as up a xylophone.</summary>
public static class CatRescueEffects
{
    /// <summary>D major, as the street's tune.</summary>
    private static readonly double[] Branches = [587.3, 659.3, 740, 880, 987.8, 1174.7];

    public static IEnumerable<Recipe> All => ((IEnumerable<Recipe>)
    [
        Effect("plank_springs", 3, dice => MotionEffects.Thump(dice, 110, 0.8) * 0.7 + Twang(dice, dice.About(126))),
        Effect("boulder_hits", 2, dice => MotionEffects.Thump(dice, 74, 1.2) + MotionEffects.Spring(dice, dice.About(210), 0.5) * 0.4),
        Effect("caught", dice => Chime(740, 0.4).With(Chime(880, 0.4), 0.07).With(Chime(1174.7, 0.9), 0.14)),
        .. Branches.Select((hertz, i) => Effect($"branch_{i + 1}", dice => Chime(hertz, 0.5) + TouchEffects.Knock(dice, dice.About(420)) * 0.4)),
    ]).Select(static recipe => recipe.Of("Street/CatRescue"));

    private static Wave Chime(double hertz, double seconds) =>
        Wave.Tone(seconds, hertz, (1, 1), (3.9, 0.25), (9.2, 0.05)).Fading(seconds * 0.3, 0.002);

    /// <summary>A long plank that was hit and shakes itself out.</summary>
    private static Wave Twang(Random dice, double hertz) =>
        Wave.Tone(1.1, t => hertz * (1 + 0.5 * t) * (1 + 0.16 * Math.Sin(Math.Tau * 11 * t)), (1, 1), (2, 0.8), (3, 0.5), (4.1, 0.35),
            (5.3, 0.15)).Shaped(t => 0.6 + 0.4 * Math.Sin(Math.Tau * 11 * t)).Fading(0.3, 0.003);
}
