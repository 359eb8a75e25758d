/*
 * Supplies the sounds of the Street/CarService kit: wiping, water and the sparkle at the end. All
 * mixes them from filtered noise, bubbles and a phrase, and Squeak adds the voice of the wipe. In
 * spray_loop the 11 counts radians a second, so the filter swings between 1090 and 1410 Hz about
 * 1.75 times a second.
 */
using static SoundKit.Curves;

namespace SoundKit;

/// <summary>A brush that squeaks over paint, its bucket, and a hose.</summary>
public static class WashToolEffects
{
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Effect("squeaky_wipe", 5, dice => Squeak(dice) * 0.8 + Wave.Noise(0.24, dice).Band(1900, 0.6).Swelling(0.4) * 0.35),
        Recipe.Effect("slosh", 3, dice => (Wave.Noise(0.5, dice).Band(Arc(500, dice.About(1300), 420, 0.45), 0.6).Swelling(0.35) * 0.9)
            .With(TouchEffects.Bubble(dice.About(230), 0.11), 0.12).With(TouchEffects.Bubble(dice.About(330), 0.07) * 0.7, 0.28)),

        // So clean that it sparkles.
        Recipe.Effect("clean", 2,
            dice => Orchestra.Phrase(Instrument.Celesta, "A5 D6 F#6 A6 - .", 420).With(TouchEffects.Twinkle(dice, 16, 1.6) * 0.45, 0.25)),
        Recipe.Loop("spray_loop", dice => Wave.Noise(3.4, dice).Band(t => 1250 + 160 * Math.Sin(11 * t), 0.6).Low(2600).Closed()),
        Recipe.Loop("patter_loop",
            dice => (Wave.Noise(3.4, dice).Band(900, 0.9) * 0.35)
                .Closed() + TouchEffects.Many(dice, 120, 2.8,
                    () => TouchEffects.Bubble(dice.About(620, 0.5), dice.About(0.02, 0.4)) * 0.45)),
    ]).Select(static recipe => recipe.Of("Street/CarService"));

    private static Wave Squeak(Random dice)
    {
        double low = dice.About(820, 0.08);
        // With low at 820 the squeak jumps to 1271 and settles at 984 Hz within 0.2 s, and the
        // fast sway roughens it.
        return Wave.Tone(0.24, Arc(low, low * 1.55, low * 1.2, 0.2).Swaying(38, 0.04), (1, 1), (2, 0.35), (3, 0.12)).Low(2800).Swelling(0.35);
    }
}
