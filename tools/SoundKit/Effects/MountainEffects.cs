/*
 * Makes the winter sports sounds from filtered noise, plain tones and the blocks of TouchEffects
 * and MotionEffects. Horn, Rev and Engine hold what is special to the bus, and All wires them to
 * names and pitches. The moving parts are functions of time in seconds, used for a filter's band,
 * a pitch or the loudness.
 */
namespace SoundKit;

/// <summary>The mountain of the winter sports: the bus, skis and what they hit.</summary>
public static class MountainEffects
{
    /// <summary>
    /// The cast gives the bracketed list a type, without which Select could not be called on it. In
    /// wind_loop, band and loudness both swing once in 3 s, but the added 1 lets loudness peak
    /// about half a second before the band does. A negative gap in Then makes sounds overlap: the
    /// slide of topple sets in 0.1 s before the knock has ended.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Loop("wind_loop",
            dice => Wave.Noise(6, dice).Band(t => 420 + 160 * Math.Sin(t * Math.Tau / 3), 0.5)
                .Shaped(static t => 0.6 + 0.4 * Math.Sin(t * Math.Tau / 3 + 1)).Closed() * 0.6),
        Recipe.Loop("ski_loop", dice =>
            Wave.Noise(1.4, dice).Band(2100, 0.8).Shaped(static t => 0.85 + 0.15 * Math.Sin(t * Math.Tau / 0.35)).Closed()),
        Recipe.Effect("ski_jump", 3, dice => MotionEffects.Whoosh(dice, 500, dice.About(1700), 0.4)),
        Recipe.Effect("ski_land", 3,
            dice => MotionEffects.Thump(dice, dice.About(90), 0.8) + Wave.Noise(0.4, dice)
                .Band(Curves.Glide(2400, 900, 0.35), 0.6).Swelling(0.15) * 0.7),
        Recipe.Effect("topple", 4,
            dice => TouchEffects.Knock(dice, dice.About(230))
                .Then(Wave.Noise(0.35, dice).Band(Curves.Glide(1800, 700, 0.3), 0.6).Swelling(0.3) * 0.7, -0.1)),
        Recipe.Effect("bus_beeps", 1, _ => Horn(523).Then(Horn(523), 0.05).Then(Horn(698), 0.05)),
        Recipe.Loop("bus_drive_loop", dice => Engine(dice, 82, 1)),
        Recipe.Loop("bus_idle_loop", dice => Engine(dice, 56, 0.7)),
        Recipe.Effect("bus_rev", 2, dice => Rev(dice.About(60), dice.About(90, 0.15))),
        Recipe.Effect("bus_skid", 2, dice => Wave.Noise(0.6, dice).Band(Curves.Glide(2600, 800, 0.5), 0.5).Swelling(0.15)),
        Recipe.Effect("lid_open", 1, dice => TouchEffects.Knock(dice, 420).Then(TouchEffects.Slide(300, 900, 0.5).Swelling(0.5) * 0.7, -0.05)),
        Recipe.Effect("lid_close", 1,
            dice => TouchEffects.Slide(800, 280, 0.18).Swelling(0.5)
                .Then(TouchEffects.Knock(dice, 300) + MotionEffects.Thump(dice, 100, 0.6), -0.03)),
        Recipe.Effect("suspension", 2, dice => MotionEffects.Spring(dice, dice.About(210), 0.6)),
    ]).Select(static recipe => recipe.Of("WinterSports"));

    private static Wave Horn(double hertz) => Wave.Tone(0.16, hertz, (1, 0.5), (2, 0.45), (3, 0.3), (4, 0.12)).Swelling(0.1);

    /// <summary>
    /// Half a sine over the 0.9 s lifts the pitch and brings it back: with idle 60 and more 90 it
    /// runs from 60 to 150 at 0.45 s and returns to 60.
    /// </summary>
    private static Wave Rev(double idle, double more) =>
        Wave.Tone(0.9, t => idle + more * Math.Sin(t / 0.9 * Math.PI), (1, 0.5), (2, 0.6), (3, 0.6), (5, 0.2)).Swelling(0.3);

    /// <summary>
    /// Loudness pulses between half and full, hertz / 8 times a second, so 56 gives 7 pulses. Load
    /// scales the tone alone; the noise keeps its level, and so makes up more of an idling engine.
    /// </summary>
    private static Wave Engine(Random dice, double hertz, double load) =>
        Wave.Tone(2, hertz, (1, 0.5), (2, 0.6), (3, 0.5), (4, 0.4), (6, 0.15))
            .Shaped(t => 0.75 + 0.25 * Math.Sin(Math.Tau * t * hertz / 8)) * (0.6 * load)
        + (Wave.Noise(2.4, dice).Band(280, 0.8) * 0.25).Closed();
}
