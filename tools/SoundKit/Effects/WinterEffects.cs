/*
 * Gives the WinterSports kit its sounds for puck, players and ice. All mixes them from the knocks,
 * slides and thumps of the other effect classes, and noise stands for blades on ice.
 */
namespace SoundKit;

/// <summary>Winter sports: what is heard on the ice.</summary>
public static class WinterEffects
{
    /// <summary>
    /// A negative gap in Then lets the landing start before the fall has ended, so no hole is heard
    /// between them. In glide_loop the loudness moves between 0.6 and 1 every 0.4 s, four times in
    /// the 1.6 s of noise.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Effect("puck_drop", 2,
            dice => TouchEffects.Slide(1500, 420, 0.3).Swelling(0.4)
                .Then(TouchEffects.Knock(dice, 420) + MotionEffects.Thump(dice, 120, 0.5), -0.02)),
        Recipe.Effect("player_drop", 2,
            dice => TouchEffects.Slide(1100, 300, 0.32).Swelling(0.4)
                .Then(TouchEffects.Knock(dice, 260) + MotionEffects.Thump(dice, 80, 0.9), -0.02)),
        Recipe.Effect("goalkeeper_drop", 2,
            dice => (MotionEffects.Thump(dice, 95, 0.9) + TouchEffects.Knock(dice, 210))
                .Then(TouchEffects.Bubble(dice.About(250), 0.16), -0.1)),
        Recipe.Effect("puck_hit", 4, dice => TouchEffects.Knock(dice, dice.About(520))),
        Recipe.Effect("board_hit", 4, dice => TouchEffects.Knock(dice, dice.About(310)) + MotionEffects.Thump(dice, 150, 0.4) * 0.6),
        Recipe.Effect("skate", 4, dice => Wave.Noise(0.3, dice).Band(Curves.Glide(dice.About(900), 2100, 0.25), 0.6).Swelling(0.3) * 0.7),
        Recipe.Loop("glide_loop",
            dice => Wave.Noise(1.6, dice).Band(1500, 0.7).Shaped(static t => 0.8 + 0.2 * Math.Sin(t * Math.Tau / 0.4)).Closed()),
    ]).Select(static recipe => recipe.Of("WinterSports"));
}
