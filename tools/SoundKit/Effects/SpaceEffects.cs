/*
 * Describes the sounds of a rescue in space as recipes: boots and rocks, planets and stars, gems,
 * and the repair of a ship. All builds one list, tags it with "SpaceRescue" and then appends two
 * recipes that carry the kit "Commanded" instead. The functions inside the recipes draw from dice,
 * so two runs with different numbers differ, while those that ignore it, written with an
 * underscore, depend on fixed values alone. Draws follow each other in one sequence, so a draw
 * that is added or moved changes what the later ones in that sound receive. Complain makes the
 * falling beeps of bad_beep.
 */
namespace SoundKit;

/// <summary>Endless space: those who need help there, and what helps them.</summary>
public static class SpaceEffects
{
    /// <summary>
    /// Fireworks and jets_loop stand behind Select because a place inside the list would tag them
    /// "SpaceRescue". The ring notes are numbered from 1, so the names run from ring_note_1 to
    /// ring_note_6 in the order of the string. Beep climbs by 0 to 4 whole tones from 660 Hz, at
    /// most to about 1048 Hz. Engine_breaks starts its bubbles at 0, 0.16, 0.38, 0.66, 1 and 1.4 s,
    /// so it slows down. Gem_glow_loop fits three turns of pitch and two of loudness into 3 s,
    /// which lets its end meet its start.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        // His boots
        Recipe.Effect("jet_blast", 3, dice => MotionEffects.Whoosh(dice, 300, 1500, 0.6) + (MotionEffects.Thump(dice, 110, 0.5) * 0.6)),
        Recipe.Effect("jet_brake", 4, dice => Wave.Noise(0.34, dice).Band(dice.About(1500), 0.6).Fading(0.13) * 0.9),
        Recipe.Effect("sonic_boom", 2, dice => MotionEffects.Thump(dice, 70, 1.6) + (MotionEffects.Whoosh(dice, 1600, 400, 0.8) * 0.5)),
        Recipe.Effect("laser", 4,
            dice => TouchEffects.Slide(dice.About(1350, 0.05), 360, 0.17)
                .Fading(0.08) + (TouchEffects.Bubble(dice.About(460), 0.06) * 0.6)),
        Recipe.Effect("rock_hit", 4,
            dice => TouchEffects.Knock(dice, dice.About(260))
                + (TouchEffects.Many(dice, 4, 0.16, () => TouchEffects.Clack(dice, 0.7)) * 0.35)),
        Recipe.Effect("rock_bursts", 4,
            dice => MotionEffects.Thump(dice, 75, 1.5)
                + (TouchEffects.Many(dice, 14, 0.6, () => TouchEffects.Knock(dice, dice.About(340, 0.4))) * 0.4)),

        // What is in the sky
        Recipe.Effect("planet_whoosh", 4, dice => MotionEffects.Whoosh(dice, 200, dice.About(700), 0.5)),
        .. Recipe.Effects("planet_tap", ["E4 B4 G#5", "A4 C#5 E5", "B4 F#5 B5"],
            (melody, _) => Orchestra.Phrase(Instrument.Marimba, melody, 260, 0.8)),
        Recipe.Effect("moon", 4, dice => TouchEffects.Slide(dice.About(420), 980, 0.2) * 0.7 + TouchEffects.Bubble(dice.About(600), 0.1)),
        .. Recipe.Effects("galaxy", ["E5 G#5 B5 E6 B6", "A5 C#6 E6 A6", "B5 D#6 F#6 B6"],
            (melody, dice) => Orchestra.Phrase(Instrument.Harp, melody, 330, 1) + (TouchEffects.Twinkle(dice, 8, 0.8) * 0.4)),
        Recipe.Effect("shooting_star", 3,
            dice => (TouchEffects.Slide(1500, dice.About(600), 0.9).Swelling(0.2) * 0.4) + (TouchEffects.Twinkle(dice, 12, 0.9) * 0.6)),
        .. "E5 F#5 G#5 B5 C#6 E6".Split(' ')
            .Select((note, i) => Recipe.Effect($"ring_note_{i + 1}", _ => Orchestra.Phrase(Instrument.Vibraphone, note, 120, 1))),

        // Gems
        .. Recipe.Effects("gem_tap", ["E6 B6", "G#5 E6", "B5 G#6"],
            (melody, dice) => Orchestra.Phrase(Instrument.Celesta, melody, 300, 0.9) + (TouchEffects.Twinkle(dice, 4, 0.3) * 0.3)),
        Recipe.Loop("gem_glow_loop",
            _ => Wave.Tone(3, static t => 660 + 4 * Math.Sin(t * Math.Tau * 1), (1, 0.5), (1.5, 0.3), (2, 0.2))
                .Shaped(static t => 0.6 + 0.4 * Math.Sin(t * Math.Tau * 2 / 3))),
        Recipe.Effect("gem_flies", dice => TouchEffects.Slide(420, 1700, 0.4).Swelling(0.7) * 0.6 + (TouchEffects.Twinkle(dice, 8, 0.4) * 0.5)),
        .. Recipe.Effects("hearts", ["E5 G#5 B5 C#6 B5 E6"],
            (melody, dice) => Orchestra.Phrase(Instrument.MusicBox, melody, 250, 1.4) + (TouchEffects.Twinkle(dice, 10, 1.2) * 0.3)),

        // Repairs
        Recipe.Effect("flame", 3, dice => (Wave.Noise(0.4, dice).Band(700, 0.7).Fading(0.16) * 0.8) + TouchEffects.Bubble(dice.About(380), 0.1)),
        Recipe.Effect("crash", dice =>
            MotionEffects.Thump(dice, 65, 1.8)
                + (TouchEffects.Many(dice, 16, 0.9, () => TouchEffects.Clack(dice, dice.NextDouble())) * 0.5)),
        Recipe.Effect("engine_starts",
            dice => (MotionEffects.Whoosh(dice, 120, 900, 1.5) * 0.9)
                + (Wave.Tone(1.4, static t => 70 + 110 * t, (1, 1), (2, 0.5), (3, 0.3)).Swelling(0.6) * 0.4)),
        Recipe.Effect("engine_breaks",
            dice => Enumerable.Range(0, 6)
                .Aggregate(Wave.Silence(1.6),
                    (all, i) => all.With(TouchEffects.Bubble(dice.About(170 - i * 12), 0.12)
                        + (Wave.Noise(0.1, dice).Band(600, 0.8).Fading(0.04) * 0.6), i * (0.13 + 0.03 * i)))),
        Recipe.Effect("beep", 4,
            dice => Enumerable.Range(0, 4)
                .Aggregate(Wave.Silence(0.5),
                    (all, i) => all.With(Wave.Tone(0.07, 660 * Math.Pow(2, dice.Next(0, 5) * 2 / 12.0), (1, 0.8), (3, 0.15))
                        .Fading(0.05), i * 0.1))),
        Recipe.Effect("bad_beep", 2, dice => Complain(dice.About(420, 0.05))),
        Recipe.Effect("dish_spins", 2,
            dice => MotionEffects.Whoosh(dice, 240, dice.About(760), 0.9)
                + (TouchEffects.Many(dice, 7, 0.7, () => TouchEffects.Clack(dice, 0.9)) * 0.25)),
        Recipe.Effect("rattles", 3, dice => TouchEffects.Many(dice, 18, 1, () => TouchEffects.Clack(dice, 0.3 + 0.5 * dice.NextDouble())) * 0.7),
        Recipe.Effect("wrench_turns",
            dice => Enumerable.Range(0, 7)
                .Aggregate(Wave.Silence(4),
                    (all, i) => all.With(MotionEffects.Spring(dice, 240 + 12 * i, 0.18)
                        + (TouchEffects.Many(dice, 5, 0.26, () => TouchEffects.Clack(dice, 0.9)) * 0.5), 0.15 + i * 0.53))),
        Recipe.Effect("wrench_hits",
            dice => TouchEffects.Knock(dice, 420) + (Wave.Tone(0.9, 830, (1, 0.6), (2.76, 0.35), (5.4, 0.15)).Fading(0.28) * 0.7)),
    ]).Select(static recipe => recipe.Of("SpaceRescue"))
    .Append(Recipe.Effect("fireworks", 4, static dice => (TouchEffects.Slide(500, dice.About(1200), 0.25).Swelling(0.7) * 0.25)
        .With(MotionEffects.Thump(dice, 90, 1.1), 0.2).With(TouchEffects.Twinkle(dice, 18, 1) * 0.6, 0.24)).OfKit("Commanded"))
    .Append(Recipe.Loop("jets_loop", static dice => (Wave.Noise(2.4, dice).Band(static t => 480 + 60 * Math.Sin(t * Math.Tau * 2), 0.5)
        + (Wave.Noise(2.4, dice).Band(1300, 0.8) * 0.3)).Closed()).OfKit("Commanded"));

    /// <summary>Three beeps that lose heart.</summary>
    private static Wave Complain(double hertz) => Enumerable.Range(0, 3).Aggregate(Wave.Silence(0.8), (all, i) =>
        all.With(Wave.Tone(0.16, t => hertz - 500 * t - 50 * i, (1, 0.8), (2, 0.3)).Fading(0.1), i * 0.2));
}
