/*
 * Makes the sounds of a robot training, from winding a key and shooting at targets to walking and
 * running the course. All is the whole of it: the recipes combine clacks, knocks, bubbles and
 * slides from TouchEffects with whooshes, thumps and springs from MotionEffects, and some add a
 * short phrase from Orchestra. Weight is set by the numbers passed in, low pitches and large sizes
 * for the cannon or bursting bricks, high ones for a hopping nut. Volume factors after each layer
 * keep the side noises behind the main one, and Select marks the recipes as they are enumerated.
 */
namespace SoundKit;

/// <summary>The robot training: the noises of tin, springs and cogs.</summary>
public static class RobotEffects
{
    /// <summary>
    /// In robot_walks the thumps start at 0, 0.45 and 0.9 s and their tones last 0.44 s, so each
    /// step is over just before the next; the 85, 95, 85 Hz tell the feet apart. The clacks are
    /// added outside the With chain and run across all steps. In board_neighs the second slide
    /// starts at 0.16 s, when the first ends, and at the same 620, so the two join into one cry.
    /// The noise of rail_loop pulses ten times a second between a tenth and full loudness. Melodies
    /// that ignore the dice differ only by their notes.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        // The hall
        Recipe.Effect("key_wind", 3,
            dice => TouchEffects.Many(dice, 9, 0.42, () => TouchEffects.Clack(dice, 0.9) * 0.5)
                + TouchEffects.Slide(220, dice.About(520), 0.42) * 0.3),
        Recipe.Effect("key_tick", 4, dice => TouchEffects.Clack(dice, 0.6) * 0.7 + TouchEffects.Knock(dice, dice.About(620)) * 0.25),
        Recipe.Effect("cog_hops", 4,
            dice => TouchEffects.Slide(dice.About(420), 880, 0.14) * 0.6
                + TouchEffects.Many(dice, 4, 0.3, () => TouchEffects.Clack(dice, 0.8) * 0.4)),

        // The range
        Recipe.Effect("yarn_shot", 3,
            dice => MotionEffects.Whoosh(dice, 400, 1300, 0.3) * 0.8 + TouchEffects.Slide(dice.About(360), 760, 0.18) * 0.4),
        Recipe.Effect("brick_shot", 3, dice => MotionEffects.Whoosh(dice, 200, 700, 0.4) + TouchEffects.Bubble(dice.About(210), 0.12) * 0.6),
        Recipe.Effect("spark_shot", 3,
            dice => TouchEffects.Slide(dice.About(1400), 500, 0.18).Fading(0.08) + TouchEffects.Twinkle(dice, 3, 0.15) * 0.3),
        Recipe.Effect("target_hit", 4, dice => TouchEffects.Knock(dice, dice.About(420)) + TouchEffects.Bubble(dice.About(640), 0.08) * 0.5),
        .. Recipe.Effects("target_down", ["G5 D6", "Bb5 D6", "D6 G6"],
            (melody, dice) => Orchestra.Phrase(Instrument.Xylophone, melody, 260, 0.5) + MotionEffects.Thump(dice, 120, 0.6)),
        .. Recipe.Effects("prize", ["G4 Bb4 D5 G5", "D5 G5 Bb5 D6"], (melody, _) => Orchestra.Phrase(Instrument.Vibraphone, melody, 200, 0.9)),
        Recipe.Loop("rail_loop",
            dice => (Wave.Noise(1.2, dice).Band(900, 0.5).Shaped(static t => 0.55 + 0.45 * Math.Sin(t * Math.Tau / 0.1)) * 0.7).Closed()),

        // The robot
        Recipe.Effect("part_clanks", 4,
            dice => TouchEffects.Knock(dice, dice.About(260)) + TouchEffects.Many(dice, 4, 0.22, () => TouchEffects.Clack(dice, 0.7) * 0.5)
                + TouchEffects.Bubble(dice.About(420), 0.1) * 0.4),
        Recipe.Effect("knock_inside", 4, dice => (TouchEffects.Knock(dice, dice.About(170, 0.05)) + MotionEffects.Thump(dice, 130, 0.5)) * 0.9),
        Recipe.Effect("robot_walks", 2,
            dice => MotionEffects.Thump(dice, 85, 1.1).With(MotionEffects.Thump(dice, 95, 1.1), 0.45)
                .With(MotionEffects.Thump(dice, 85, 1.1), 0.9)
                + TouchEffects.Many(dice, 9, 1.2, () => TouchEffects.Clack(dice, 0.6) * 0.3)),
        Recipe.Effect("cannon", 3, dice => MotionEffects.Thump(dice, 110, 1.1) + TouchEffects.Slide(dice.About(620), 180, 0.22) * 0.6),
        Recipe.Effect("bricks_burst", 3,
            dice => MotionEffects.Thump(dice, 75, 1.4)
                + TouchEffects.Many(dice, 16, 0.7, () => TouchEffects.Knock(dice, dice.About(380, 0.5)) * 0.45)),
        Recipe.Effect("bricks_build", 2, dice => TouchEffects.Many(dice, 14, 0.9, () => TouchEffects.Clack(dice, 0.9) * 0.6)),
        Recipe.Effect("lamps_on",
            dice => TouchEffects.Many(dice, 8, 0.7, () => TouchEffects.Clack(dice, 0.7) * 0.6)
                + Orchestra.Phrase(Instrument.Marimba, "G4 Bb4 D5 G5", 320, 0.8) * 0.6),
        Recipe.Effect("nut_hops", 4, dice => TouchEffects.Knock(dice, dice.About(900)) * 0.6 + TouchEffects.Bubble(dice.About(760), 0.07)),

        // The course
        Recipe.Effect("board_neighs", 3,
            dice => TouchEffects.Slide(dice.About(300), 620, 0.16)
                .With(TouchEffects.Slide(620, dice.About(380), 0.22), 0.16) + MotionEffects.Whoosh(dice, 300, 900, 0.4) * 0.4),
        Recipe.Effect("hero_changes", 3, dice => MotionEffects.Whoosh(dice, 260, 900, 0.4) + TouchEffects.Bubble(dice.About(360), 0.1) * 0.5),
        .. Recipe.Effects("hero_chosen", ["G5 D6 G6", "D6 G6 Bb6"], (melody, _) => Orchestra.Phrase(Instrument.Xylophone, melody, 220, 0.7)),
        Recipe.Effect("wish_got", 2, dice => TouchEffects.Bubble(dice.About(520), 0.12).With(TouchEffects.Twinkle(dice, 8, 0.5) * 0.7, 0.05)),
        Recipe.Effect("spring_crawls", 4, dice => MotionEffects.Spring(dice, dice.About(320), 0.5)),
    ]).Select(static recipe => recipe.Of("RobotTraining"));
}
