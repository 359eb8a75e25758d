namespace SoundKit;

/// <summary>The street of a hero who hums at work.</summary>
public static class StreetEffects
{
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Effect("washing", 4,
            dice => Flap(dice, 1).With(Flap(dice, 0.8), dice.About(0.14, 0.1)).With(Flap(dice, 0.6), dice.About(0.27, 0.1))
                .With(TouchEffects.Slide(dice.About(620), dice.About(900), 0.16) * 0.25, 0.05)),
    ]).Select(static recipe => recipe.Of("Street"));

    /// <summary>Wet cloth in the wind.</summary>
    private static Wave Flap(Random dice, double strength) =>
        (Wave.Noise(0.12, dice).Band(dice.About(700, 0.2), 0.7).Swelling(0.3) + MotionEffects.Thump(dice, 150, 0.25) * 0.4) * strength;
}
