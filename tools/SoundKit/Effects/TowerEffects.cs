using static SoundKit.Curves;
using static SoundKit.Recipe;

namespace SoundKit;

/// <summary>The party tower: a lift in a straw, food that grows and bursts.</summary>
public static class TowerEffects
{
    public static IEnumerable<Recipe> All => ((IEnumerable<Recipe>)
    [
        Effect("food_grows", 3, dice => Swell(dice, 1.9)),
        Effect("food_bursts", 2, dice => (TouchEffects.Bubble(190, 0.16) * 1.3 + MotionEffects.Thump(dice, 85, 1)).With(TouchEffects.Many(dice, 26, 0.9, () => Splat(dice)), 0.04).Room(0.25)),
        .. Effects("food_fanfare", ["A4+C5+E5 A4+C5+E5 C5+E5+A5 -", "E4+A4+C5 A4+C5+E5 A4+E5+A5 -"], (melody, dice) => Orchestra.Phrase(Instrument.Brass, melody, 240, 0.5).With(TouchEffects.Twinkle(dice, 8, 0.5) * 0.4, 0.3)),
        Effect("lift_call", 2, dice => TouchEffects.Clack(dice, 1.1) + Orchestra.Phrase(Instrument.Vibraphone, "E5 A5", 260, 0.7) * 0.8),
        Effect("lift_travels", dice => Slurp(dice, 1.8)),
        Effect("lift_bell", _ => Orchestra.Phrase(Instrument.Glockenspiel, "A5 E6 -", 200, 1.1)),
        Effect("lift_door", 2, dice => MotionEffects.Thump(dice, dice.About(130), 0.5) + TouchEffects.Clack(dice, 0.7) * 0.6),
        Effect("straw_slurps", 3, dice => Slurp(dice, dice.About(1.1, 0.1)).With(TouchEffects.Many(dice, 9, 0.5, () => TouchEffects.Bubble(dice.About(240, 0.3), 0.06)), 0.9)),
        Effect("glass", 3, dice => Wave.Tone(0.9, dice.About(880, 0.04), (1, 1), (2.7, 0.35), (5.1, 0.1)).Fading(0.16) * 0.8 + TouchEffects.Clack(dice, 1.4) * 0.3),
        Effect("straw_pops", 2, dice => TouchEffects.Bubble(dice.About(300), 0.12) * 1.3 + TouchEffects.Slide(380, 1100, 0.3) * 0.4),
    ]).Select(static recipe => recipe.Of("PartyTower"));

    /// <summary>Something is blown up, breath by breath, and creaks.</summary>
    private static Wave Swell(Random dice, double seconds)
    {
        Wave rise = Wave.Tone(seconds, Glide(dice.About(130, 0.05), dice.About(420, 0.05), seconds).Swaying(7, 0.05), (1, 1), (2, 0.35), (3, 0.15)).Swelling(0.5) * 0.6;
        return rise.With(TouchEffects.Many(dice, 12, seconds * 0.85, () => TouchEffects.Bubble(dice.About(330, 0.3), 0.05)) * 0.5, 0);
    }

    private static Wave Splat(Random dice) => Wave.Noise(0.12, dice).Low(dice.About(1500, 0.3)).Fading(0.04) + TouchEffects.Bubble(dice.About(260, 0.25), 0.05) * 0.5;

    /// <summary>The last drops through a straw.</summary>
    private static Wave Slurp(Random dice, double seconds) =>
        Wave.Noise(seconds, dice).Band(Glide(420, 1500, seconds), 0.35).Shaped(t => 0.55 + 0.45 * Math.Sin(t * Math.Tau * (13 + 9 * t))).Swelling(0.35)
        + Wave.Tone(seconds, Glide(150, 340, seconds).Swaying(17, 0.08), (1, 0.7), (2, 0.3)).Swelling(0.35) * 0.5;
}
