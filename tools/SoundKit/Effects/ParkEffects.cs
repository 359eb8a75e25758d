/*
 * Makes the sounds of the park by mixing knocks, slides, whooshes and thumps from the other effect
 * classes with short tunes from Orchestra. It has no helpers of its own, so a change to a shared
 * block there alters these sounds as well. Select marks the finished recipes with the park's name
 * as the list is enumerated.
 */
namespace SoundKit;

/// <summary>The park and its raid.</summary>
public static class ParkEffects
{
    /// <summary>
    /// Recipes that come from a list of melodies arrive as a sequence, hence the two dots that
    /// spread them into the array. In board_loop the pitch sways three times a second around 92 Hz,
    /// which makes 6 sways and 184 waves in 2 s, so the tone meets its own start; the noise can't
    /// do that and is made 0.4 s longer for Closed. The wings of pigeon are noise whose loudness
    /// goes from silence to full 18 times a second.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        // The villain's board
        Recipe.Loop("board_loop",
            dice => Wave.Tone(2, static t => 92 + 3 * Math.Sin(t * Math.Tau * 3), (1, 0.8), (2, 0.5), (3, 0.4), (4, 0.2)) * 0.6
                + (Wave.Noise(2.4, dice).Band(700, 0.5) * 0.5).Closed()),
        Recipe.Effect("board_dodges", 4,
            dice => TouchEffects.Slide(dice.About(300), dice.About(760), 0.22) * 0.7 + MotionEffects.Whoosh(dice, 500, 1500, 0.3) * 0.6),
        Recipe.Effect("board_steals", 2, dice => MotionEffects.Whoosh(dice, 300, 1700, 0.6) + TouchEffects.Slide(240, dice.About(900), 0.5) * 0.6),
        Recipe.Effect("board_crashes", 2,
            dice => (MotionEffects.Thump(dice, 80, 1.5) + TouchEffects.Many(dice, 14, 0.9, () => TouchEffects.Clack(dice, 0.7) * 0.5))
                .With(TouchEffects.Slide(500, 220, 0.4) * 0.4, 0.5)),

        // Many feet on gravel: softer than those of a few friends.
        Recipe.Effect("gravel_step", 5,
            dice => TouchEffects.Many(dice, 4, 0.09, () => Wave.Noise(0.03, dice).Band(dice.About(1900, 0.25), 0.8).Fading(0.015)) * 0.6
                + TouchEffects.Knock(dice, dice.About(230, 0.15)) * 0.4),

        Recipe.Effect("pigeon", 4,
            dice => Wave.Tone(0.4, Curves.Arc(dice.About(300), dice.About(390), 280, 0.5).Swaying(26, 0.06), (1, 1), (2, 0.25), (3, 0.1))
                .Swelling(0.3) + (Wave.Noise(0.35, dice).Band(900, 0.5).Shaped(static t => 0.5 + 0.5 * Math.Sin(t * Math.Tau * 18)) * 0.5)),

        // What stands there
        Recipe.Effect("globe_touch", 3, dice => TouchEffects.Bubble(dice.About(190), 0.2) + MotionEffects.Thump(dice, 120, 0.6) * 0.6),
        .. Recipe.Effects("globe_dots", ["Bb4 D5 F5 G5 Bb5", "F5 D5 G5 Bb5 D6", "D5 F5 Bb5 F5 C6"],
            (melody, _) => Orchestra.Phrase(Instrument.Marimba, melody, 300, 0.5)),
        Recipe.Effect("poster_flips", 3, dice => MotionEffects.Whoosh(dice, 900, 2200, 0.2) * 0.7 + TouchEffects.Bubble(dice.About(520), 0.08)),

        // The fight
        .. Recipe.Effects("line_holds", ["Bb4 D5 F5", "D5 F5 Bb5", "F5 Bb5 D6"],
            (melody, dice) => Orchestra.Phrase(Instrument.Marimba, melody, 260, 0.5)
                + TouchEffects.Slide(300, dice.About(620), 0.18) * 0.5),
        Recipe.Effect("heroes_pull", 3,
            dice => TouchEffects.Slide(dice.About(260), dice.About(420), 0.35) * 0.6 + MotionEffects.Thump(dice, 110, 0.8)),
        Recipe.Effect("pizza_spins", 2, dice => TouchEffects.Many(dice, 16, 1.1, () => TouchEffects.Knock(dice, dice.About(420, 0.12)) * 0.5)),
    ]).Select(static recipe => recipe.Of("Park"));
}
