/*
 * Makes the sounds of a recycling truck, its bags and its bins by layering small noises at set
 * times. Engine and Crackle serve this list alone, while Beep, Horn and Rustle are open to the
 * rest of the assembly. With places a sound at a time counted from the start, whereas Then counts
 * from the end of what came before.
 */
using static SoundKit.Curves;

namespace SoundKit;

/// <summary>A truck that backs in, bags that burst, and bins that have an opinion about what they get.</summary>
public static class RecyclingEffects
{
    /// <summary>
    /// In truck_reverse_loop the beeps start at 0.1 and 1.1 s in a round of 2 s, so the next one is
    /// due a second later across the seam as well. The Silence in bin_lid holds the knock back for
    /// 0.2 s, until the creak of 0.24 s is nearly over.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Loop("truck_reverse_loop", dice => Engine(dice, 52, 0.6).With(Beep(), 0.1).With(Beep(), 1.1)),
        Recipe.Loop("truck_drive_loop", dice => Engine(dice, 74, 1)),
        Recipe.Effect("truck_horn", 2, dice => Horn(dice.About(0.18, 0.1)).Then(Horn(0.42), 0.07).Room(0.15)),
        Recipe.Effect("bags_fly", 2, dice => (MotionEffects.Thump(dice, 80, 1.4) + MotionEffects.Whoosh(dice, 350, 1500, 0.9))
            .With(TouchEffects.Many(dice, 22, 1.1, () => Rustle(dice, 0.12) * 0.6 + TouchEffects.Knock(dice, dice.About(330, 0.4)) * 0.4), 0.12)),
        Recipe.Effect("bin_lid", 3,
            dice => Wave.Tone(0.24, Glide(dice.About(190), dice.About(310), 0.22).Swaying(31, 0.08), (1, 1), (2, 0.6), (3, 0.4))
                .Low(1300).Swelling(0.6) * 0.35
            + Wave.Silence(0.2).Then(TouchEffects.Knock(dice, dice.About(210)) + TouchEffects.Clack(dice, 0.5) * 0.6)
                .Then(TouchEffects.Knock(dice, 230) * 0.35, -0.1)),
        Recipe.Effect("rubbish_tap", 4, dice => Rustle(dice, 0.2).With(TouchEffects.Bubble(dice.About(520), 0.05) * 0.5, 0.02)),

        // Yuck!
        Recipe.Effect("bin_spits", 3,
            dice => Wave.Tone(0.34, Arc(dice.About(210), dice.About(300), 120, 0.32).Swaying(24, 0.16), (1, 0.7), (2, 0.9), (3, 0.7),
                (5, 0.4)).Low(1500).Swelling(0.25)
            .Then(MotionEffects.Whoosh(dice, 400, 1200, 0.2) * 0.7)),

        // Yum!
        Recipe.Effect("bin_swallows", 4,
            dice => (TouchEffects.Knock(dice, dice.About(170)) * 0.8).With(TouchEffects.Bubble(dice.About(260), 0.14), 0.05)
                .With(TouchEffects.Twinkle(dice, 4, 0.25) * 0.35, 0.14)),

        // Sparkjaw goes back into a spark.
        Recipe.Effect("sparkjaw_goes", 2,
            dice => Crackle(dice, 0.5).With(TouchEffects.Slide(1000, 240, 0.42) * 0.35, 0)
                .With(TouchEffects.Bubble(dice.About(300), 0.09), 0.4)),
    ]).Select(static recipe => recipe.Of("KippoVsSparkjaw/Recycling"));

    /// <summary>
    /// The loudness pulses hertz / 4 times a second, which has to come out whole over 2 s: 52 gives
    /// 26 pulses and 74 gives 37. Load shifts the band of the noise, from 376 at 0.6 to 440 at 1,
    /// and leaves the volume alone.
    /// </summary>
    private static Wave Engine(Random dice, double hertz, double load) =>
        Wave.Tone(2, hertz, (1, 0.4), (2, 0.7), (3, 0.8), (4, 0.6), (6, 0.3))
            .Shaped(t => 0.78 + 0.22 * Math.Sin(Math.Tau * hertz / 4 * t)) * 0.6
            + (Wave.Noise(2.4, dice).Band(280 + 160 * load, 0.8) * 0.35).Closed();

    /// <summary>
    /// Has to stay well under a second, because the reversing truck starts one each second.
    /// </summary>
    internal static Wave Beep() => Wave.Tone(0.42, 880, (1, 1), (2, 0.12)).Swelling(0.1) * 0.3;

    /// <summary>
    /// The partials 1, 1.25 and 1.5 stand as 4 to 5 to 6, so one call sounds a major chord on 311
    /// Hz. The argument is a length, not a pitch.
    /// </summary>
    internal static Wave Horn(double seconds) =>
        Wave.Tone(seconds, 311, (1, 1), (1.25, 0.8), (1.5, 0.5), (2, 0.5), (3, 0.25)).Low(1800).Swelling(0.2);

    /// <summary>
    /// A low buzz of odd overtones, with 12 tiny clicks on top. The clicks are spread over only
    /// four fifths of the time, 0.4 s of 0.5, so that the buzz is left to end alone.
    /// </summary>
    private static Wave Crackle(Random dice, double seconds) =>
        Wave.Tone(seconds, Arc(dice.About(90), dice.About(150), 80, seconds).Swaying(47, 0.35), (1, 1), (3, 0.7), (5, 0.5), (7, 0.3))
            .Low(2200).Swelling(0.4) * 0.7
        + TouchEffects.Many(dice, 12, seconds * 0.8, () => Wave.Noise(0.02, dice).Band(dice.About(2400, 0.3), 0.6).Fading(0.005, 0.0005) * 0.6);

    /// <summary>
    /// Seven grains of noise, each with a band of its own. Calls nest: bags_fly asks for 22 rustles
    /// and so makes 154 grains.
    /// </summary>
    internal static Wave Rustle(Random dice, double seconds) =>
        TouchEffects.Many(dice, 7, seconds, () => Wave.Noise(0.03, dice).Band(dice.About(2100, 0.4), 0.7).Fading(0.008, 0.001));
}
