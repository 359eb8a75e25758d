/*
 * Describes the sounds of jigsaw pieces as recipes, knocks on wood that the closing Select marks
 * through OfKit with "Jigsaw".
 */
namespace SoundKit;

/// <summary>The jigsaw: wood that clicks into wood.</summary>
public static class JigsawEffects
{
    /// <summary>
    /// Each joining knock adds a softer one a fifth higher, 392.4 over 261.6. The number in the
    /// name follows the pitch's place in the array.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        .. ((double[])[261.6, 293.7, 329.6, 392])
            .Select((hertz, i) => Recipe.Effect($"joins_{i + 1}",
                dice => TouchEffects.Knock(dice, hertz) + TouchEffects.Knock(dice, hertz * 1.5).Fading(0.05) * 0.7)),
        Recipe.Effect("tumbles", 2, dice => TouchEffects.Many(dice, 12, 0.55, () => TouchEffects.Knock(dice, dice.About(380, 0.3)) * 0.7)),
    ]).Select(static recipe => recipe.OfKit("Jigsaw"));
}
