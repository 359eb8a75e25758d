/*
 * Describes the sounds of the space station as recipes tagged "SpaceStation": asteroids and
 * planets, a fishing beam, an airlock, and the loops of doors and hum. Each function layers short
 * waves from TouchEffects, MotionEffects and Orchestra over tones and filtered noise when it is
 * run. There is no helper and no state, so a sound can be changed in its own entry without
 * touching its neighbours. SpaceEffects has a "laser" too, and the tag is what sets the two names
 * apart.
 */
namespace SoundKit;

/// <summary>The space station: the noises of its console and its airlock.</summary>
public static class StationEffects
{
    /// <summary>
    /// Loops must end as they began. Beam_loop needs no help: 300 Hz and a sway of 4 turns a second
    /// both fit whole times into 2 s. Noise does not repeat by itself, so it goes through Closed.
    /// In hum_loop only the noise does, and it is made 0.4 s longer than the tone of 2.4 s, in
    /// which 110 Hz fits exactly 264 times. Doors_loop beats every 0.2 s between half and full
    /// loudness; keep its length a multiple of that. Where a melody depends on dice.Next(2), either
    /// of the two may come.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Effect("planet_push", 3,
            dice => MotionEffects.Whoosh(dice, 260, 900, 0.7) * 0.5
                + Orchestra.Phrase(Instrument.Vibraphone, dice.Next(2) == 0 ? "F4 A4 C5" : "A4 C5 F5", 200, 0.8)),

        // Asteroids
        Recipe.Effect("laser", 4,
            dice => TouchEffects.Slide(dice.About(1500, 0.05), 420, 0.16).Fading(0.07) + TouchEffects.Bubble(dice.About(520), 0.05) * 0.6),
        Recipe.Effect("asteroid_hit", 4,
            dice => TouchEffects.Knock(dice, dice.About(300))
                + TouchEffects.Many(dice, 4, 0.16, () => TouchEffects.Clack(dice, 0.8) * 0.4)),
        Recipe.Effect("asteroid_burst", 4,
            dice => (MotionEffects.Thump(dice, 80, 1.5)
                + TouchEffects.Many(dice, 12, 0.5, () => TouchEffects.Knock(dice, dice.About(380, 0.4)) * 0.4))
                .With(TouchEffects.Twinkle(dice, 4, 0.3) * 0.3, 0.1)),
        Recipe.Effect("galaxy_hit", 3,
            dice => Orchestra.Phrase(Instrument.Harp, dice.Next(2) == 0 ? "F5 A5 C6 F6" : "C5 F5 A5 C6", 320, 0.9)
                + TouchEffects.Twinkle(dice, 6, 0.5) * 0.4),
        Recipe.Effect("planet_spin", 4, dice => TouchEffects.Slide(320, dice.About(760), 0.3) * 0.6 + TouchEffects.Bubble(dice.About(330), 0.1)),
        Recipe.Effect("rocket_up", 3,
            dice => TouchEffects.Slide(500, dice.About(1300), 0.5).Swelling(0.7) * 0.6 + MotionEffects.Whoosh(dice, 500, 1600, 0.5) * 0.4),
        Recipe.Effect("rocket_burst", 3, dice => MotionEffects.Thump(dice, 95, 1.1).With(TouchEffects.Twinkle(dice, 16, 0.9) * 0.6, 0.03)),
        Recipe.Effect("wall_up",
            dice => MotionEffects.Whoosh(dice, 180, 520, 1.3)
                + (Wave.Noise(1.3, dice).Band(300, 0.5).Shaped(static t => 0.6 + 0.4 * Math.Sin(t * Math.Tau * 9)).Swelling(0.3) * 0.5)),

        // Fishing
        Recipe.Effect("beam_start", 2, dice => TouchEffects.Slide(240, dice.About(720), 0.4) * 0.7 + TouchEffects.Twinkle(dice, 5, 0.3) * 0.4),
        Recipe.Loop("beam_loop", _ => Wave.Tone(2, static t => 300 + 40 * Math.Sin(t * Math.Tau * 4), (1, 0.8), (2, 0.4), (3, 0.15)) * 0.5),
        Recipe.Effect("beam_end", 2, dice => TouchEffects.Slide(720, dice.About(300), 0.25) * 0.6 + TouchEffects.Bubble(420, 0.1)),
        Recipe.Effect("item_gone", 3, dice => TouchEffects.Bubble(dice.About(480), 0.14).With(TouchEffects.Twinkle(dice, 6, 0.4) * 0.6, 0.05)),

        // The airlock
        Recipe.Effect("airlock_opens",
            dice => (Wave.Noise(0.7, dice).Band(Curves.Glide(2600, 900, 0.6), 0.6).Fading(0.25) * 0.8)
                .With(MotionEffects.Thump(dice, 110, 0.7), 0)),
        Recipe.Effect("airlock_closes", dice => MotionEffects.Thump(dice, 85, 1.3) + (Wave.Noise(0.4, dice).Band(1500, 0.6).Fading(0.12) * 0.6)),
        Recipe.Effect("airlock_button", 2, dice => TouchEffects.Clack(dice, 0.7) + TouchEffects.Bubble(330, 0.12) * 0.7),
        Recipe.Effect("airlock_pop", 4, dice => TouchEffects.Bubble(dice.About(260), 0.16) * 1.2 + MotionEffects.Whoosh(dice, 600, 1500, 0.25) * 0.4),
        Recipe.Loop("doors_loop",
            dice => (Wave.Noise(1.6, dice).Band(420, 0.5).Shaped(static t => 0.75 + 0.25 * Math.Sin(t * Math.Tau / 0.2)) * 0.9).Closed()),
        Recipe.Loop("hum_loop", dice =>
            (Wave.Tone(2.4, 110, (1, 0.6), (2, 0.8), (3, 0.5), (4, 0.2)) * 0.35) + (Wave.Noise(2.8, dice).Band(620, 0.5) * 0.7).Closed()),
    ]).Select(static recipe => recipe.Of("SpaceStation"));
}
