using static SoundKit.Curves;
using static SoundKit.Recipe;

namespace SoundKit;

/// <summary>The machinery of big rides.</summary>
public static class RideEffects
{
    public static IEnumerable<Recipe> All =>
    [
        Loop("wheel_loop", Wheel).OfKit("Rides"),
    ];

    /// <summary>A wooden ratchet, a hum, and a seat that creaks now and then.</summary>
    private static Wave Wheel(Random dice)
    {
        Wave hum = Wave.Tone(2, 110, (1, 0.5), (2, 0.4), (3, 0.25), (4, 0.1)).Shaped(t => 0.8 + 0.2 * Math.Sin(2 * Math.PI * 4 * t)) * 0.3;
        for (int i = 0; i < 8; i++)
        {
            hum = hum.With(TouchEffects.Knock(dice, i % 4 == 0 ? 330 : 250) * 0.5, i * 0.25 + 0.002);
        }

        return hum.With(Wave.Tone(0.4, Arc(150, 210, 160, 0.4).Swaying(29, 0.1), (1, 1), (2, 0.7), (3, 0.4)).Low(1300)
            .Swelling() * 0.18, 0.9).Cut(0, 2);
    }
}
