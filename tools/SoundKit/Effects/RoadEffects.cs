/*
 * Makes the sounds of a road trip, with loops for bikes, van, fire, crickets and wind and single
 * effects for what happens on the way. Hum, Putter and Crickets build the longer textures, and the
 * rest is put together in All from shared blocks. Loops avoid a seam in two ways: tones and pulses
 * fit whole into the round, and noise is made longer and then passed through Closed.
 */
using static SoundKit.Curves;

namespace SoundKit;

/// <summary>Motorbikes with a good mood, a campfire, and what is heard beside an endless road.</summary>
public static class RoadEffects
{
    /// <summary>
    /// In seconds. Hum relies on it: 82.5 and 123.5 Hz give 165 and 247 whole waves in 2 s, but
    /// would stop halfway through a wave after 1 s.
    /// </summary>
    private const double Round = 2;

    /// <summary>
    /// In bike_revs the pulse rate is the slope of t * (14 + 22 * t), which is 14 + 44 * t, so it
    /// climbs from 14 to about 54 a second within 0.9 s. The wind is closed before it is shaped, so
    /// its swing of 4 s is laid over the finished round and fits twice into 8 s.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Loop("bike_hums_loop", Hum),
        Recipe.Effect("bike_starts", 3, dice => Putter(dice, 0.5, 9, dice.About(70)).Then(Putter(dice, 0.7, 15, dice.About(96)).Swelling(0.3), -0.1)),
        Recipe.Effect("bike_revs", 3,
            dice => Wave.Tone(0.9, Arc(dice.About(90), dice.About(190), 110, 0.9), (1, 0.8), (2, 0.9), (3, 0.5), (5, 0.2))
                .Shaped(static t => 0.65 + 0.35 * Math.Sin(t * Math.Tau * (14 + 22 * t))).Low(1300).Swelling(0.35)),
        Recipe.Effect("bike_slows", 3,
            dice => Wave.Tone(1.4, Glide(dice.About(150), 62, 1.4), (1, 0.8), (2, 0.7), (3, 0.4))
                .Shaped(static t => 0.65 + 0.35 * Math.Sin(t * Math.Tau * (20 - 9 * t))).Low(900).Swelling(0.2)),
        Recipe.Effect("bike_stops", 3,
            dice => Wave.Noise(0.35, dice).Band(Glide(900, 500, 0.35), 0.3)
                .Swelling(0.2) * 0.35 + MotionEffects.Spring(dice, dice.About(150), 0.35) * 0.5),
        Recipe.Loop("campfire_loop",
            static dice => (Wave.Noise(6.4, dice)
                .Low(420) * 0.5 + TouchEffects.Many(dice, 30, 6,
                    () => TouchEffects.Knock(dice, dice.About(520, 0.4)) * dice.About(0.35, 0.7))).Closed()),
        Recipe.Effect("campfire_grows", 3,
            dice => MotionEffects.Whoosh(dice, 260, 900, 0.5)
                .With(TouchEffects.Many(dice, 6, 0.4, () => TouchEffects.Knock(dice, dice.About(560, 0.3))) * 0.5, 0.08)),
        Recipe.Loop("crickets_loop", Crickets),
        Recipe.Loop("wind_of_road_loop",
            static dice => (Wave.Noise(8.4, dice).Low(300) * 0.7).Closed().Shaped(static t => 0.6 + 0.4 * Math.Sin(t * Math.Tau / 4))),
        Recipe.Effect("cactus_ouch", 3,
            dice => MotionEffects.Spring(dice, dice.About(230), 0.3) * 0.6
                + Wave.Tone(0.35, Arc(dice.About(420), dice.About(560), 330, 0.35), (1, 1), (2, 0.4), (3, 0.2)).Swelling(0.2) * 0.5),
        Recipe.Effect("cactus_scratches", 2,
            dice => TouchEffects.Many(dice, 9, 0.9, () => Wave.Noise(0.07, dice).Band(dice.About(1500, 0.15), 0.4).Swelling(0.4))),
        Recipe.Effect("billboard_crash", 2,
            dice => MotionEffects.Thump(dice, 90, 1)
                + TouchEffects.Many(dice, 9, 0.8, () => TouchEffects.Clack(dice, dice.About(0.6, 0.3))) * 0.6),
        Recipe.Effect("tyres_squeal", 2,
            dice => Wave.Tone(0.8, Glide(dice.About(980), 720, 0.8).Swaying(23, 0.03), (1, 0.8), (2, 0.3))
                .Swelling(0.3) * 0.5 + Wave.Noise(0.8, dice).Band(1300, 0.3).Swelling(0.3) * 0.35),
        Recipe.Effect("banana_flies", 3,
            dice => MotionEffects.Whoosh(dice, 400, dice.About(1200), 0.3) * 0.8 + TouchEffects.Slide(dice.About(300), 620, 0.25) * 0.4),
        Recipe.Effect("drum_hit_by_banana", 3,
            dice => MotionEffects.Thump(dice, dice.About(95), 1.2)
                + TouchEffects.Many(dice, 5, 0.3, () => TouchEffects.Clack(dice, dice.About(0.9, 0.2))) * 0.5
                + TouchEffects.Bubble(dice.About(340), 0.12) * 0.6),
        Recipe.Loop("van_rattles_loop",
            static dice => (Putter(dice, Round + 0.4, 10, 62)
                + TouchEffects.Many(dice, 14, Round, () => TouchEffects.Clack(dice, dice.About(0.4, 0.3))) * 0.2).Closed()),
    ]).Select(static recipe => recipe.Of("RoadTrip"));

    /// <summary>E and B, as in the tune.</summary>
    private static Wave Hum(Random dice)
    {
        // Plain tones that end where they began, so they need no Closed; only the noise below
        // does.
        Wave voices = Wave.Tone(Round, 82.5, (1, 0.7), (2, 0.6), (3, 0.4), (4, 0.2)) + Wave.Tone(Round, 123.5, (1, 0.4), (2, 0.25));
        // The pulse comes last so that it moves voices and noise together. It beats 12 times a
        // second, 24 times a round, and never drops below 0.7, which keeps the chord audible
        // between beats.
        return (voices + (Wave.Noise(Round + 0.4, dice).Band(240, 0.8) * 0.25).Closed())
            .Shaped(static t => 0.7 + 0.3 * Math.Pow(Math.Sin(Math.PI * t * 12), 2)) * 0.5;
    }

    /// <summary>
    /// The squared sine falls to silence between strokes and peaks strokes times a second: with 10
    /// the first peak comes at 0.05 s. Here strokes sets the rhythm and hertz the pitch, so either
    /// can change alone.
    /// </summary>
    private static Wave Putter(Random dice, double seconds, double strokes, double hertz) =>
        (Wave.Tone(seconds, hertz, (1, 0.8), (2, 0.7), (3, 0.4)) + Wave.Noise(seconds, dice).Band(260, 0.8) * 0.3)
            .Shaped(t => Math.Pow(Math.Sin(Math.PI * t * strokes), 2)).Low(1100);

    /// <summary>
    /// Lays 16 chirps over eight seconds, loosely timed so that they don't tick like a clock.
    /// </summary>
    private static Wave Crickets(Random dice)
    {
        Wave chirps = Wave.Silence(8);
        for (int i = 0; i < 16; i++)
        {
            // Two pitches take turns, as if two crickets answered each other.
            double pitch = i % 2 == 0 ? 2350 : 2620;
            // Max cuts off the lower half of the sine, which leaves 15 bursts a second with equal
            // gaps, five in one chirp. Squaring without it would turn the lower halves into bursts
            // too and double the rate.
            Wave chirp = Wave.Tone(0.32, pitch, (1, 1)).Shaped(static t => Math.Pow(Math.Max(0, Math.Sin(t * Math.Tau * 15)), 2)).Swelling(0.4);
            // Starts lie more than 0.38 s apart even with the random delay, so chirps of 0.32 s
            // don't run into each other. The last one starts before 7.3 s and is over before 7.62,
            // clear of the seam.
            chirps = chirps.With(chirp, i * 0.48 + dice.NextDouble() * 0.1, 0.35);
        }

        // Fixes the round at eight seconds, with the quiet tail as the pause before the first
        // chirp returns.
        return chirps.Cut(0, 8);
    }
}
