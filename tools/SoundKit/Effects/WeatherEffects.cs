/*
 * Makes the loops of the Weather kit, three winds and a windmill. Gusts moves pitch and loudness
 * with the same 3 s sine, so the wind is loudest where it is highest; the strong wind lays a
 * second, fainter gust on top.
 */
using static SoundKit.Recipe;

namespace SoundKit;

/// <summary>Wind, and what it turns.</summary>
public static class WeatherEffects
{
    public static IEnumerable<Recipe> All =>
    [
        Loop("wind_low_loop", dice => Gusts(dice, 330, 0.25)).OfKit("Weather"),
        Loop("wind_medium_loop", dice => Gusts(dice, 520, 0.3)).OfKit("Weather"),
        Loop("wind_strong_loop", dice => Gusts(dice, 760, 0.4) + Gusts(dice, 1500, 0.2) * 0.3).OfKit("Weather"),
        Loop("windmill_loop", Sails).OfKit("Weather"),
    ];

    /// <summary>Air that swells and sinks twice in each round.</summary>
    private static Wave Gusts(Random dice, double hertz, double swing) =>
        Wave.Noise(6.5, dice).Band(t => hertz * (1 + swing * Math.Sin(2 * Math.PI * t / 3)), 0.35).Closed(0.5)
            .Shaped(t => 0.75 + 0.25 * Math.Sin(2 * Math.PI * t / 3));

    /// <summary>Four sheets that flap by, and a wooden axle.</summary>
    private static Wave Sails(Random dice)
    {
        Wave turn = Wave.Silence(2);
        for (int i = 0; i < 4; i++)
        {
            turn = turn.With(MotionEffects.Whoosh(dice, 260, 620, 0.42) * 0.6, i * 0.5 + 0.02)
                .With(TouchEffects.Knock(dice, i % 2 == 0 ? 190 : 240) * 0.35, i * 0.5 + 0.2);
        }

        // The last sail starts at 1.52 s and its knock at 1.7 s. Cutting at 2 s keeps the beat of
        // 0.5 s even across the seam.
        return turn.Cut(0, 2);
    }
}
