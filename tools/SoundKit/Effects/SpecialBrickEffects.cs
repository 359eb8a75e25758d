/*
 * Describes the sounds of bricks with a special gift, a snowman and a spark, as recipes for the
 * kit "Bricks". The snowman speaks through VoiceRecipes.Say, while the spark is built from noise,
 * a buzzing tone and a spring.
 */
using static SoundKit.Curves;

namespace SoundKit;

/// <summary>What bricks sound like that can do more than others.</summary>
public static class SpecialBrickEffects
{
    /// <summary>
    /// Shared by the hum, the sniff and the sneeze, so that they come from one voice; a change here
    /// alters all three.
    /// </summary>
    private static readonly Figure Snowman = new("snowman", 330, 0.8, Breath: 0.4, Rasp: 0.1, Lively: 1.4);

    /// <summary>
    /// The hum picks one of two tunes by dice. Spark_zap lets its spring in at 0.45 s, while the
    /// tone of 0.7 s still sounds.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Effect("snowman_hum", 3,
            dice => VoiceRecipes.Say(Snowman, new Way("m160 m160 m260", dice.Next(2) == 0 ? "0 4 7 5" : "7 4 0 2"), dice)),
        Recipe.Effect("snowman_sniff", 3, dice => VoiceRecipes.Say(Snowman, new Way("h110 a190 h60 a120", "0 2 5 9"), dice)),
        Recipe.Effect("snowman_sneeze", 3, dice => VoiceRecipes.Say(Snowman, new Way("a40 sh90 u260", "12 9 -3"), dice)
            .With(Wave.Noise(0.6, dice).Band(Glide(2400, 700, 0.5), 1.2).Fading(0.14, 0.004) * 0.6, 0.04)),
        Recipe.Effect("spark_crackle", 3,
            dice => TouchEffects.Many(dice, 16, 0.45, () => Wave.Noise(0.02, dice).Band(dice.About(1700, 0.4), 0.6).Fading(0.004, 0.0005))),
        Recipe.Effect("spark_zap", 3,
            dice => Wave.Tone(0.7, Glide(dice.About(90), 240, 0.6).Swaying(47, 0.35), (1, 1), (3, 0.6), (5, 0.4), (7, 0.25))
                .Low(2400).High(80).Swelling(0.3)
            .With(MotionEffects.Spring(dice, 420, 0.4) * 0.5, 0.45)),
    ]).Select(static recipe => recipe.OfKit("Bricks"));
}
