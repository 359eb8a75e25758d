/*
 * Builds the recipes for movement sounds and supplies the three building blocks, Whoosh, Spring
 * and Thump, that other effect classes also call. A recipe pairs a name with a function from a
 * Random to a Wave, so reading All only sets up functions and the sound is made when one is
 * called. Inside a function, filtered noise and curved tones are layered with +, scaled with * and
 * placed in time with With. The Random is passed down and advanced by each draw, so adding or
 * moving a draw changes what a given seed yields afterwards. A change to a shared block is heard
 * in the other classes too.
 */
using static SoundKit.Curves;
using static SoundKit.Recipe;

namespace SoundKit;

/// <summary>Things and figures that fly, hop, slide and land.</summary>
public static class MotionEffects
{
    /// <summary>
    /// Unlike the lists that end in Of, this one hands its recipes out as they are. In flip, three
    /// whooshes of 0.18 s start at 0, 0.15 and 0.3, so neighbours overlap by 0.03 s and sound like
    /// one tumbling move. Vanish and appear mirror each other: the tone falls from about 1400 to
    /// 380 or climbs back, and the Swelling value changes from 0.2 to 0.8. In hover_loop, Glide
    /// from 220 to 220 is a flat curve that gives Swaying something to act on; 220 Hz and five
    /// sways a second both fit whole into its 3 s tone.
    /// </summary>
    public static IEnumerable<Recipe> All =>
    [
        Effect("swish", 4, dice => Whoosh(dice, dice.About(650), dice.About(2000), 0.24)),
        Effect("whoosh", 3, dice => Whoosh(dice, 350, dice.About(1500), 0.6)),
        Effect("whoosh_big", 2, dice => Whoosh(dice, 160, dice.About(900), 1.1) + Whoosh(dice, 500, 2400, 0.9) * 0.4),
        Effect("jump", 4, dice => TouchEffects.Slide(dice.About(260), dice.About(620), 0.16) + Whoosh(dice, 700, 1800, 0.2) * 0.4),
        Effect("flip", 2, dice => Whoosh(dice, 700, 2200, 0.18).With(Whoosh(dice, 900, 2800, 0.18), 0.15).With(Whoosh(dice, 1100, 3200, 0.18), 0.3)),
        Effect("boing", 4, dice => Spring(dice, dice.About(190), 0.7)),
        Effect("boing_small", 6, dice => Spring(dice, dice.About(330), 0.35)),
        Effect("land", 4, dice => Thump(dice, dice.About(125), 0.9)),
        Effect("land_heavy", 2, dice =>
            Thump(dice, 62, 1.6) + TouchEffects.Many(dice, 10, 0.35, () => TouchEffects.Knock(dice, dice.About(240, 0.3)) * 0.3)),
        Effect("smash", 2, dice => Smash(dice)),
        Effect("throw_heavy", 2, dice => Whoosh(dice, 200, 800, 0.5).With(Thump(dice, 80, 0.6) * 0.3, 0)),
        Effect("bump", 3, dice => Thump(dice, dice.About(130), 0.5) + Spring(dice, 260, 0.25) * 0.4),
        Effect("doink", 3, dice => TouchEffects.Knock(dice, dice.About(520)) + Spring(dice, dice.About(430), 0.3) * 0.5),
        Effect("slide_down", _ => TouchEffects.Slide(1100, 300, 0.8)),
        Effect("step_grass", 5, dice =>
            Wave.Noise(0.11, dice).Band(dice.About(2300, 0.2), 0.9)
                .Swelling(0.25) * 0.5 + TouchEffects.Knock(dice, dice.About(260, 0.15)) * 0.35),
        Effect("step_wood", 5, dice => TouchEffects.Knock(dice, dice.About(230, 0.15))),
        Effect("step_brick", 5, dice => TouchEffects.Knock(dice, dice.About(330, 0.12)) * 0.7 + TouchEffects.Clack(dice, 0.9) * 0.4),
        Effect("roll", dice => TouchEffects.Many(dice, 16, 0.9, () => TouchEffects.Knock(dice, dice.About(300, 0.1)) * 0.6)),
        Effect("yarn_shoot", 4, dice =>
            Whoosh(dice, 1000, dice.About(2900), 0.16) * 0.8
                + Wave.Tone(0.3, Glide(dice.About(420), 1250, 0.12), (1, 1), (2.01, 0.4), (3.02, 0.2)).Fading(0.07) * 0.45),
        Effect("yarn_stick", 3, dice =>
            Thump(dice, dice.About(190), 0.35) + Wave.Noise(0.08, dice).Low(1500)
                .Fading(0.02) * 0.6 + Spring(dice, dice.About(520), 0.22) * 0.35),
        Effect("yarn_pull", 2, dice =>
            Wave.Tone(0.45, Glide(dice.About(180), dice.About(330), 0.4).Swaying(31, 0.06), (1, 1), (2, 0.6), (3, 0.4), (4, 0.2)).Low(1400)
                .Swelling(0.7)),
        Effect("vanish", 2, dice =>
            Whoosh(dice, 2600, 500, 0.6) * 0.5
                + Wave.Tone(0.7, Glide(dice.About(1400), 380, 0.6).Swaying(11, 0.05), (1, 1), (1.5, 0.5)).Swelling(0.2).Room(0.4)),
        Effect("appear", 2, dice =>
            Whoosh(dice, 500, 2600, 0.6) * 0.5
                + Wave.Tone(0.7, Glide(380, dice.About(1400), 0.6).Swaying(11, 0.05), (1, 1), (1.5, 0.5)).Swelling(0.8).Room(0.4)),
        Effect("curtain", 2, dice =>
            Whoosh(dice, 400, 1300, 1.2)
                + TouchEffects.Many(dice, 14, 1, () => Wave.Tone(0.12, dice.About(2900, 0.2), (1, 1), (2.7, 0.4)).Fading(0.03) * 0.12)),
        Loop("shield_loop", dice =>
            (Wave.Noise(2.4, dice).Band(t => 900 + 500 * Math.Sin(2 * Math.PI * 6 * t), 0.5) * 0.8)
                .Shaped(t => 0.6 + 0.4 * Math.Sin(2 * Math.PI * 6 * t)).Closed()),
        Loop("hover_loop", dice =>
            Wave.Tone(3, Glide(220, 220, 1).Swaying(5, 0.02), (1, 0.8), (2, 0.6), (3, 0.3), (5, 0.08)) * 0.5
                + (Wave.Noise(3.4, dice).Band(700, 0.5) * 0.7).Closed()),
    ];

    /// <summary>Air that something rushes through.</summary>
    public static Wave Whoosh(Random dice, double from, double top, double seconds) =>
        (Wave.Noise(seconds, dice).Band(Arc(from, top, from * 1.3, seconds), 0.45) * 1.6).Swelling(0.45);

    /// <summary>A steel spring that shakes itself to rest.</summary>
    public static Wave Spring(Random dice, double hertz, double seconds)
    {
        // Drawn once, outside the pitch function, so that one spring keeps a steady rate of
        // shaking. A draw inside would give a new rate at each moment and turn the wobble into
        // noise.
        double shake = dice.About(17, 0.1);
        // Pitch climbs while the wobble dies away. At t = 0 it is hertz with a swing of up to 22
        // percent; at t = seconds it is 1.75 times hertz and the swing is down to about 5 percent,
        // since 0.22 * exp(-1.5) is 0.049. The tone lasts half as long again as seconds, so 0.7
        // asks for 1.05 s.
        return Wave.Tone(seconds * 1.5,
            t => hertz * (1 + 0.75 * t / seconds) * (1 + 0.22 * Math.Exp(-t / seconds * 1.5) * Math.Sin(2 * Math.PI * shake * t)), (1, 1),
            (2, 0.45), (3, 0.3), (4.1, 0.12))
            .Fading(seconds * 0.4, 0.004);
    }

    /// <summary>A soft body on the ground. The overtones are for small speakers, which can't play the blow itself.</summary>
    public static Wave Thump(Random dice, double hertz, double size) =>
        Wave.Tone(0.4 * size, Glide(hertz * 2.2, hertz, 0.05 * size), (1, 0.7), (2, 0.8), (3, 0.6), (4, 0.35), (6, 0.15)).Fading(0.08 * size, 0.002)
        + Wave.Noise(0.14 * size, dice).Low(1700).Fading(0.025 * size, 0.001) * 0.9;

    /// <summary>
    /// The blow and its dust come first, and 18 knocks of debris follow from 0.08 s so that they
    /// don't blur the impact. The knock is made in a lambda, which lets each piece draw its own
    /// pitch. Warm stands last because it has to work on the whole mix, not on one layer.
    /// </summary>
    private static Wave Smash(Random dice) =>
        (Thump(dice, 75, 2.2) + Wave.Noise(0.9, dice).Low(Glide(3200, 500, 0.7)).Fading(0.2) * 1.4)
            .With(TouchEffects.Many(dice, 18, 0.8, () => TouchEffects.Knock(dice, dice.About(260, 0.4)) * 0.35), 0.08)
            .Warm(1.6);
}
