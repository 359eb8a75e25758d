/*
 * Builds the recipes for a giggling hill and a snail, both marked "BuildAndPlay" by the closing
 * Select as All is enumerated.
 */
namespace SoundKit;

/// <summary>The place where everything is built of bricks.</summary>
public static class BuildingEffects
{
    private static readonly Figure Hill = new("hill", 141, 1.3, Breath: 0.25, Rasp: 0.05, Lively: 1.5);

    /// <summary>
    /// The toss of Next(2) picks one of two number rows; both have eight entries, as many as the
    /// string before them.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Effect("hill_giggle", 4,
            dice => VoiceRecipes.Say(Hill,
                new Way("h60 i90 h50 i90 h50 i90 h50 i140", dice.Next(2) == 0 ? "4 7 5 9 7 11 9 12" : "7 5 9 7 11 9 12 7"), dice)),
        Recipe.Effect("snail", 3,
            dice => TouchEffects.Bubble(dice.About(640), 0.05).With(TouchEffects.Bubble(dice.About(430), 0.07), 0.06)
                .With(TouchEffects.Clack(dice, 0.9) * 0.6, 0.14)),
    ]).Select(static recipe => recipe.Of("BuildAndPlay"));
}
