using static SoundKit.Curves;
using static SoundKit.Recipe;

namespace SoundKit;

/// <summary>Under water: chests full of gold, and a submarine that boils.</summary>
public static class SeaEffects
{
    public static IEnumerable<Recipe> All => ((IEnumerable<Recipe>)
    [
        Effect("sea_chest_opens", 2, dice => Wave.Tone(0.7, Glide(dice.About(190), 330, 0.6).Swaying(19, 0.06), (1, 0.7), (2, 0.4), (3, 0.2)).Low(1400).Swelling(0.3) * 0.5 + TouchEffects.Many(dice, 9, 0.6, () => TouchEffects.Bubble(dice.About(420, 0.3), 0.06))),
        .. Effects("sea_chest_flourish", ["A4 C#5 E5 A5", "E5 A5 C#6 E6"], (melody, dice) => Orchestra.Phrase(Instrument.SteelDrums, melody, 360, 0.8).With(TouchEffects.Twinkle(dice, 9, 0.6) * 0.4, 0.3)),

        // The kettle that swims
        Loop("sea_sub_loop", dice => (Wave.Tone(2, static t => 92 + 4 * Math.Sin(t * Math.Tau), (1, 0.8), (2, 0.4), (3, 0.15)) * 0.6) + TouchEffects.Many(dice, 22, 2.36, () => TouchEffects.Bubble(dice.About(300, 0.4), 0.05)).Closed()),
        Effect("sea_sub_breaks", 2, dice => Enumerable.Range(0, 5).Aggregate(Wave.Silence(1.2), (all, i) => all.With(TouchEffects.Bubble(dice.About(230 - i * 22), 0.14) + (Wave.Noise(0.12, dice).Band(700, 0.7).Fading(0.05) * 0.5), i * 0.16))),
        Effect("sea_sub_coughs", 2, dice => Enumerable.Range(0, 3).Aggregate(Wave.Silence(1), (all, i) => all.With(MotionEffects.Thump(dice, dice.About(120), 0.6) + TouchEffects.Bubble(dice.About(180), 0.12), i * 0.26))),

        .. Effects("sea_found", ["A5 C#6 E6", "C#6 E6 A6"], (melody, dice) => Orchestra.Phrase(Instrument.Glockenspiel, melody, 330, 0.8) + TouchEffects.Bubble(dice.About(330), 0.12) * 0.7),
    ]).Select(static recipe => recipe.Of("Underwater"));
}
