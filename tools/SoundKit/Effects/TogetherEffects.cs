/*
 * Builds the Together kit's recipes: a duck, a springboard and a dandelion. All pairs names with
 * functions that turn a Random into a Wave, then marks the recipes with their kit as the result is
 * enumerated. The quack goes through Quack, which asks Once for one or two beaks.
 */
using static SoundKit.Curves;

namespace SoundKit;

/// <summary>Ducklings, a springboard, a dandelion as high as a house.</summary>
public static class TogetherEffects
{
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Effect("quack", 5, Quack),
        Recipe.Effect("springboard", 3,
            dice => MotionEffects.Spring(dice, dice.About(190), 0.9)
                .With(MotionEffects.Whoosh(dice, 300, 1500, 0.7) * 0.6, 0.05) + MotionEffects.Thump(dice, 95, 0.6)),
        Recipe.Effect("dandelion", 3,
            dice => Wave.Noise(0.9, dice).Band(Arc(700, dice.About(1900), 900, 0.9), 0.35).Swelling(0.45)
                .With(TouchEffects.Twinkle(dice, 7, 0.7) * 0.4, 0.15)),
    ]).Select(static recipe => recipe.OfKit("Together"));

    /// <summary>Small beaks: high and short, often twice.</summary>
    private static Wave Quack(Random dice)
    {
        Wave first = Once(dice, 1);
        // Next(3) gives 0, 1 or 2, so one quack in three stays single. Otherwise a second, freshly
        // drawn one follows at 0.9 of the pitch.
        return dice.Next(3) == 0 ? first : first.Then(Once(dice, 0.9), 0.05);
    }

    private static Wave Once(Random dice, double pitch)
    {
        double hertz = dice.About(620, 0.1) * pitch;
        return Wave.Tone(dice.About(0.11), Arc(hertz * 0.85, hertz, hertz * 0.7, 0.1), (1, 0.6), (2, 1), (3, 0.9), (4, 0.6), (5, 0.35))
            .Band(dice.About(1500), 1.1).Swelling(0.25);
    }
}
