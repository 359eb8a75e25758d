/*
 * Builds the underwater sounds as recipes, each of which pairs a name with a function that turns a
 * Random, called dice, into a Wave when it is run. All gathers them and tags them with
 * "Underwater". The sounds mix waves from TouchEffects, MotionEffects and Orchestra with two local
 * ones: Ping gives the metallic strokes of the propeller and the wrench, and Song the gliding
 * calls of the whales. No state is kept here, so a sound depends on its numbers and on what dice
 * yields.
 */
using static SoundKit.Curves;
using static SoundKit.Recipe;

namespace SoundKit;

/// <summary>Under water: chests full of gold, and a submarine that boils.</summary>
public static class SeaEffects
{
    /// <summary>
    /// The cast gives the collection expression a type, without which Select could not be called.
    /// The list is rebuilt at each read of All. Repeated strokes are folded onto a silence:
    /// sea_engine_starts puts stroke i at 1.7 * sqrt(i / 11), so 0 s, 0.51 s and at last 1.62 s,
    /// and the gaps shrink from 0.51 s to 0.08 s as the engine picks up speed. The 11.0 keeps the
    /// division from truncating to 0. In sea_sub_loop the pitch sways once a second, two whole
    /// turns in 2 s, so it ends where it began.
    /// </summary>
    public static IEnumerable<Recipe> All => ((IEnumerable<Recipe>)
    [
        Effect("sea_chest_opens", 2,
            dice => Wave.Tone(0.7, Glide(dice.About(190), 330, 0.6).Swaying(19, 0.06), (1, 0.7), (2, 0.4), (3, 0.2)).Low(1400)
                .Swelling(0.3) * 0.5 + TouchEffects.Many(dice, 9, 0.6, () => TouchEffects.Bubble(dice.About(420, 0.3), 0.06))),
        .. Effects("sea_chest_flourish", ["A4 C#5 E5 A5", "E5 A5 C#6 E6"],
            (melody, dice) => Orchestra.Phrase(Instrument.SteelDrums, melody, 360, 0.8)
                .With(TouchEffects.Twinkle(dice, 9, 0.6) * 0.4, 0.3)),

        // The kettle that swims
        Loop("sea_sub_loop", dice =>
            (Wave.Tone(2, static t => 92 + 4 * Math.Sin(t * Math.Tau), (1, 0.8), (2, 0.4), (3, 0.15)) * 0.6)
                + TouchEffects.Many(dice, 22, 2.36, () => TouchEffects.Bubble(dice.About(300, 0.4), 0.05)).Closed()),
        Effect("sea_sub_breaks", 2,
            dice => Enumerable.Range(0, 5)
                .Aggregate(Wave.Silence(1.2),
                    (all, i) => all.With(TouchEffects.Bubble(dice.About(230 - i * 22), 0.14)
                        + (Wave.Noise(0.12, dice).Band(700, 0.7).Fading(0.05) * 0.5), i * 0.16))),
        Effect("sea_sub_coughs", 2,
            dice => Enumerable.Range(0, 3)
                .Aggregate(Wave.Silence(1),
                    (all, i) => all.With(MotionEffects.Thump(dice, dice.About(120), 0.6) + TouchEffects.Bubble(dice.About(180), 0.12),
                        i * 0.26))),

        .. Effects("sea_found", ["A4 C#5 E5", "C#5 E5 A5"],
            (melody, dice) => Orchestra.Phrase(Instrument.Vibraphone, melody, 330, 0.8) + TouchEffects.Bubble(dice.About(330), 0.12) * 0.7),

        // Its repair
        Effect("sea_propeller_sinks", 2,
            dice => Wave.Tone(1.1, Glide(dice.About(560), 190, 1).Swaying(7, 0.05), (1, 0.8), (2, 0.25))
                .Swelling(0.25) * 0.5 + TouchEffects.Many(dice, 9, 1, () => TouchEffects.Bubble(dice.About(330, 0.3), 0.07))),
        Effect("sea_propeller_on", 2,
            dice => MotionEffects.Thump(dice, dice.About(170), 0.6).With(Ping(dice.About(620), 0.7) * 0.6, 0.08)
                .With(Ping(dice.About(930), 0.8) * 0.5, 0.2)),
        Effect("sea_wrench_shows", 2, dice => Ping(dice.About(880), 0.9) * 0.7 + (TouchEffects.Twinkle(dice, 7, 0.5) * 0.5)),
        Effect("sea_wrench_goes", 1, dice => MotionEffects.Whoosh(dice, 500, 900, 0.35).With(Ping(dice.About(520), 0.35) * 0.3, 0.25)),
        Effect("sea_wrench_works", 2, dice => Enumerable.Range(0, 7).Aggregate(Wave.Silence(3.9), (all, i) => all
            .With(Enumerable.Range(0, 4)
                .Aggregate(Wave.Silence(0.4),
                    (ratchet, k) => ratchet.With(TouchEffects.Knock(dice, dice.About(700 + i * 50)) * 0.55, k * 0.065)), 0.15 + i * 0.5))),
        Effect("sea_wrench_hits", 2,
            dice => MotionEffects.Thump(dice, dice.About(110), 1).With(Ping(dice.About(410), 1.4), 0.01)
                .With(Ping(dice.About(655), 1.1) * 0.6, 0.01)),
        Effect("sea_engine_starts", 1, dice => Enumerable.Range(0, 11).Aggregate(Wave.Silence(2.2), (all, i) =>
            all.With((MotionEffects.Thump(dice, 100 + i * 7, 0.6) * 0.8) + TouchEffects.Bubble(dice.About(220 + i * 24), 0.1),
                1.7 * Math.Sqrt(i / 11.0)))),

        Effect("sea_rock", 2, dice =>
            MotionEffects.Thump(dice, dice.About(120), 1)
                + TouchEffects.Many(dice, 10, 0.7, () => TouchEffects.Knock(dice, dice.About(420, 0.4)) * 0.5)
                + TouchEffects.Many(dice, 8, 0.9, () => TouchEffects.Bubble(dice.About(300, 0.4), 0.08))),
        Effect("sea_blast", 2, dice =>
            Wave.Tone(0.45, Glide(dice.About(880), 330, 0.4), (1, 1), (2, 0.3))
                .Swelling(0.08) + (TouchEffects.Twinkle(dice, 5, 0.3) * 0.4)),

        // Whales
        Effect("sea_mother_calls", 2, dice => Song(dice.About(155, 0.04), [1, 1.5, 1.2], 2.4)),
        Effect("sea_baby_calls", 3, dice => Song(dice.About(430, 0.05), [1, 1.34, 0.95], 1.1)),
        Effect("sea_baby_chirps", 3, dice => Song(dice.About(520, 0.08), [0.9, 1.4], 0.45)),
        .. Effects("sea_hearts", ["A4 C#5 E5 A5 C#6", "D5 F#5 A5 C#6 E6"],
            (melody, dice) => Orchestra.Phrase(Instrument.Harp, melody, 380, 1).With(TouchEffects.Twinkle(dice, 12, 0.9) * 0.35, 0.3)),
    ]).Select(static recipe => recipe.Of("Underwater"));

    /// <summary>Of metal, heard through water.</summary>
    private static Wave Ping(double hertz, double seconds) => Wave.Tone(seconds, hertz, (1, 1), (2.76, 0.35), (5.4, 0.08)).Fading(seconds * 0.28);

    /// <summary>Glides from note to note, and breathes.</summary>
    private static Wave Song(double hertz, double[] notes, double seconds) => Wave.Tone(
        seconds,
        time =>
        {
            // Place runs over the gaps between notes, not over the notes: three notes give 0 to
            // 1.998. The limit of 0.999 keeps (int)place + 1 inside the array at the very end. A
            // song needs at least two notes, as a single one would be read past its end.
            double place = Math.Clamp(time / seconds, 0, 0.999) * (notes.Length - 1);
            // The part of the way from the note at (int)place to the next one, from 0 up to just
            // under 1.
            double share = place - Math.Floor(place);
            // Smooths the way so that the pitch rests at each note and moves fastest between two:
            // a share of 0.25 becomes about 0.16, and 0.5 stays 0.5. A straight line would bend
            // sharply at the notes.
            double glide = share * share * (3 - (2 * share));
            // Notes are factors of hertz, not pitches. The mother's call at 0.6 s of 2.4 s is
            // halfway from 1 to 1.5, so 155 Hz becomes about 194 Hz. The sine then sways this by
            // 1.2 percent, some 5.4 times a second, since 34 is in radians.
            return hertz * (notes[(int)place] + ((notes[(int)place + 1] - notes[(int)place]) * glide)) * (1 + (0.012 * Math.Sin(time * 34)));
        },
        (1, 1), (2, 0.35), (3, 0.12)).Swelling(0.3);
}
