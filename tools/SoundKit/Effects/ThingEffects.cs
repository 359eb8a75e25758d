/*
 * Describes everyday sounds as recipes: eating, water, toys, doors, animals and weather, and loops
 * for machines and places. All lists them, with short ones written in place and longer ones handed
 * to the methods below. Slurp, Crunch and Splash are public, so a change to them can reach sounds
 * outside this list. Drops, Ticks, Birds and Garden each build a stretch of sound for a loop, and
 * take care that nothing is cut off where it starts again.
 */
using static SoundKit.Curves;
using static SoundKit.Recipe;

namespace SoundKit;

/// <summary>Food, water, toys and doors.</summary>
public static class ThingEffects
{
    /// <summary>
    /// There is no tag for the whole list here; garden_loop alone is given one, "AtHome". Zip
    /// switches its loudness between 0.2 and 1 by the sign of a sine whose rate climbs from 60 to
    /// 156 turns a second in 0.3 s, like teeth that pass ever faster. In wire_loop and engine_loop
    /// the 13 and 17.5 beats a second fit 26 and 35 times into 2 s, so the tone meets its own
    /// start, while the noise is made 0.4 s longer and closed. Burp is a Raspberry, made lower and
    /// duller.
    /// </summary>
    public static IEnumerable<Recipe> All =>
    [
        Effect("crunch", 4, dice => Crunch(dice)),
        Effect("slurp", 3, dice => Slurp(dice)),
        Effect("gulp", 2, dice =>
            Wave.Tone(0.2, Arc(260, 130, 330, 0.18), (1, 1), (2, 0.3)).Swelling(0.4)
                .With(TouchEffects.Bubble(dice.About(240), 0.06), 0.16)),
        Effect("splash", 3, dice => Splash(dice, 1)),
        Effect("splash_big", 2, dice => Splash(dice, 1.9)),
        Effect("drip", 8, dice => TouchEffects.Bubble(dice.About(900, 0.2), 0.035).Room(0.35)),
        Effect("bubbles", 2, dice => TouchEffects.Many(dice, 16, 0.9, () => TouchEffects.Bubble(dice.About(520, 0.45), dice.About(0.04, 0.4)) * 0.6)),
        Effect("splat", 4, dice =>
            MotionEffects.Thump(dice, dice.About(150), 0.5) + Wave.Noise(0.28, dice).Band(Glide(1700, dice.About(450), 0.2), 0.6)
                .Fading(0.06) * 1.5 + TouchEffects.Bubble(dice.About(300), 0.05) * 0.5),
        Effect("poof", 3, dice =>
            Wave.Noise(0.7, dice).Band(Glide(1800, 420, 0.5), 1.2).Fading(0.14, 0.015) * 1.6 + MotionEffects.Thump(dice, 90, 0.8) * 0.6),
        Effect("smoke_bomb", 2, dice =>
            (Wave.Noise(1.1, dice).Band(Glide(2300, 420, 0.8), 1.2).Fading(0.26, 0.012) * 1.6 + MotionEffects.Thump(dice, 70, 1.2) * 0.8)
                .With(TouchEffects.Slide(900, 250, 0.5) * 0.18, 0.1)),
        Effect("bomb_throw", 2, dice =>
            MotionEffects.Whoosh(dice, 400, 1700, 0.4) + TouchEffects.Slide(500, 1000, 0.45) * 0.35 + Wave.Noise(0.5, dice)
                .Band(5200, 0.4).Swelling(0.5) * 0.25),
        Effect("bomb_hit", 3, dice =>
            MotionEffects.Thump(dice, 75, 1.3) + Wave.Noise(0.5, dice).Band(Glide(1700, 420, 0.35), 1.2)
                .Fading(0.11) * 1.8 + Wave.Noise(0.3, dice).Band(Glide(1500, 500, 0.25), 0.6).Fading(0.07) * 1.2),
        Effect("balloon_pop", 3, dice => Wave.Noise(0.12, dice).Low(dice.About(3800)).Fading(0.018, 0.0005) + MotionEffects.Thump(dice, 240, 0.3)),
        Effect("balloon_rub", 3,
            dice => Wave.Tone(0.3, Arc(dice.About(520), dice.About(760), 480, 0.28).Swaying(46, 0.09), (1, 1), (2, 0.7), (3, 0.5), (4, 0.3))
                .Low(2600).Swelling()),
        Effect("squeak", 4, dice => Wave.Tone(0.2, Arc(dice.About(900), dice.About(1500), 850, 0.18), (1, 1), (2, 0.4), (3, 0.2)).Swelling(0.3)),
        Effect("door_open", 2, dice =>
            Wave.Tone(0.5, Glide(150, dice.About(240), 0.45).Swaying(37, 0.1), (1, 1), (2, 0.7), (3, 0.5), (5, 0.2)).Low(1200)
                .Swelling(0.6) * 0.5 + TouchEffects.Clack(dice, 0.6)),
        Effect("door_close", 2, dice =>
            MotionEffects.Whoosh(dice, 200, 500, 0.25).With(MotionEffects.Thump(dice, 105, 0.7) + TouchEffects.Clack(dice, 0.55), 0.2)),
        Effect("box_open", 2, dice => TouchEffects.Clack(dice, 0.7).With(TouchEffects.Slide(240, 420, 0.22) * 0.4, 0.03)),
        Effect("box_close", 2, dice => MotionEffects.Thump(dice, 140, 0.5) + TouchEffects.Clack(dice, 0.65)),
        Effect("horn", 2, dice =>
            (Wave.Tone(dice.About(0.16), 392, (1, 1), (1.26, 0.8), (2, 0.5), (3, 0.3)).Swelling(0.3))
                .Then(Wave.Tone(0.26, 392, (1, 1), (1.26, 0.8), (2, 0.5), (3, 0.3)).Swelling(0.2), 0.05)),
        Effect("zip", 2, dice =>
            Wave.Noise(0.3, dice).Band(Glide(900, 3600, 0.28), 0.25)
                .Shaped(t => 0.6 + 0.4 * Math.Sign(Math.Sin(2 * Math.PI * (60 * t + 160 * t * t)))).Swelling(0.7)),
        Effect("creak", 6, dice =>
            Wave.Tone(0.6, Arc(110, dice.About(170), 120, 0.6).Swaying(29, 0.14), (1, 1), (2, 0.8), (3, 0.6), (4, 0.5), (6, 0.2)).Low(1500)
                .Swelling()),
        Effect("fart", 4, dice => Raspberry(dice)),
        Effect("burp", 2, dice => Raspberry(dice).Pitched(0.8).Low(900)),
        Effect("seagull", 2, dice => Gull(dice).Then(Gull(dice) * 0.7, 0.05)),
        Effect("plane", 2, dice =>
            Wave.Tone(1.6, Arc(85, dice.About(165), 70, 1.6).Swaying(23, 0.02), (1, 1), (2, 0.7), (3, 0.5), (4, 0.35), (6, 0.2)).Low(1500)
                .Swelling() + MotionEffects.Whoosh(dice, 300, 1200, 1.5) * 0.5),
        .. Effects("sun", ["C5 E5 G5", "E5 G5 C6", "D5 G5 B5"],
            (melody, dice) => Orchestra.Phrase(Instrument.SteelDrums, melody, 190, 1).With(TouchEffects.Twinkle(dice, 6, 0.4) * 0.15, 0.1)),
        Effect("cloud", 3, dice =>
            Wave.Noise(0.35, dice).Low(Glide(1300, 500, 0.3)).Swelling(0.2) + TouchEffects.Bubble(dice.About(260), 0.08) * 0.5),
        Effect("bell", 2, dice =>
            Wave.Tone(dice.About(1.6), dice.About(1174.7, 0.05), (0.5, 0.4), (1, 1), (1.19, 0.5), (1.5, 0.35), (2, 0.5), (2.74, 0.25))
                .Fading(0.45)),
        Effect("electric", 3, dice =>
            Wave.Tone(0.4, Glide(dice.About(95), 120, 0.4).Swaying(53, 0.4), (1, 1), (3, 0.7), (5, 0.5), (7, 0.4), (9, 0.3))
                .Low(2600).High(80).Swelling(0.05)),
        Loop("garden_loop", Garden).Of("AtHome"),
        Loop("water_loop", dice =>
            (Wave.Noise(4.4, dice).Band(t => 1100 + 260 * Math.Sin(9 * t) + 170 * Math.Sin(23 * t), 0.5) + Wave.Noise(4.4, dice)
                .Band(3400, 0.8) * 0.4).Closed() + Drops(dice, 60, 4)),
        Loop("belt_loop", dice => (Wave.Noise(2.4, dice).Band(480, 0.6) * 0.6).Closed() + Ticks(dice, 8, 2)),
        Loop("wire_loop", dice =>
            Wave.Tone(2, 340, (1, 0.5), (2, 0.4), (3, 0.3))
                .Shaped(t => 0.7 + 0.3 * Math.Sin(2 * Math.PI * 13 * t)) * 0.5 + (Wave.Noise(2.4, dice).Band(2300, 0.4) * 0.8).Closed()),
        Loop("pipe_loop", dice =>
            (Wave.Noise(3.4, dice).Band(t => 620 + 260 * Math.Sin(2 * Math.PI * t), 0.3) + Wave.Noise(3.4, dice)
                .Band(1500, 0.3) * 0.4).Closed()),
        Loop("stunned_loop", dice => Birds(dice, 2.8)),
        Loop("engine_loop", dice =>
            Wave.Tone(2, 70, (1, 0.4), (2, 0.6), (3, 0.8), (4, 0.7), (6, 0.4), (9, 0.15))
                .Shaped(t => 0.8 + 0.2 * Math.Sin(2 * Math.PI * 17.5 * t)) * 0.7 + (Wave.Noise(2.4, dice).Band(300, 0.8) * 0.3).Closed()),
    ];

    /// <summary>
    /// A narrow band of noise climbs from 700 Hz to about 2300 Hz and shakes on its way, which
    /// gives the wet sound; it is doubled, while the hiss around 4200 Hz stays at a fifth.
    /// </summary>
    public static Wave Slurp(Random dice) =>
        Wave.Noise(0.42, dice).Band(Glide(700, dice.About(2300), 0.4).Swaying(27, 0.3), 0.16).Swelling(0.6) * 2
        + Wave.Noise(0.42, dice).Band(4200, 0.5).Swelling(0.7) * 0.2;

    /// <summary>
    /// Nine crumbs of noise within 0.13 s, over one dull burst that holds them together. The pitch
    /// is drawn inside the lambda, so each call of it makes a different crumb.
    /// </summary>
    public static Wave Crunch(Random dice) =>
        TouchEffects.Many(dice, 9, 0.13, () => Wave.Noise(0.03, dice).Band(dice.About(1900, 0.5), 0.7).Fading(0.006, 0.0005))
        + Wave.Noise(0.12, dice).Low(900).Fading(0.03) * 0.5;

    /// <summary>
    /// Size stretches the times and lowers the thump, and must be above 0 because 120 is divided by
    /// it. Size 1 gives 0.5 s of noise, a thump at 120 and 9 bubbles; size 1.9 gives 0.95 s, about
    /// 63 and 17 bubbles, as the cast drops the rest of 17.1. The bubbles wait 0.09 s, until the
    /// water has been hit.
    /// </summary>
    public static Wave Splash(Random dice, double size) =>
        (Wave.Noise(0.5 * size, dice).Band(Glide(dice.About(2600), 700, 0.35 * size), 0.9)
            .Fading(0.1 * size, 0.006) * 1.4 + MotionEffects.Thump(dice, 120 / size, 0.5 * size) * 0.5)
            .With(TouchEffects.Many(dice, (int)(9 * size), 0.4 * size, () => TouchEffects.Bubble(dice.About(620, 0.5), 0.035) * 0.35), 0.09);

    /// <summary>
    /// Scatters soft drops for water_loop, which adds them after its noise has been closed. They
    /// must therefore fit within the given seconds by themselves.
    /// </summary>
    private static Wave Drops(Random dice, int count, double seconds)
    {
        Wave drops = Wave.Silence(seconds);
        for (int i = 0; i < count; i++)
        {
            // No drop starts in the last 0.1 s, which leaves it time to die away before the loop
            // turns. Seconds should thus be more than 0.1. Loudness is drawn too, up to a quarter,
            // so some drops seem far away.
            drops = drops.With(TouchEffects.Bubble(dice.About(1500, 0.5), 0.012), dice.NextDouble() * (seconds - 0.1), dice.NextDouble() * 0.25);
        }

        return drops;
    }

    /// <summary>Rollers that pass under a belt.</summary>
    private static Wave Ticks(Random dice, int count, double seconds)
    {
        Wave ticks = Wave.Silence(seconds);
        for (int i = 0; i < count; i++)
        {
            // The half step keeps the beat even across the seam: 8 ticks in 2 s fall at 0.125 s,
            // 0.375 s and so on to 1.875 s, which leaves 0.25 s to the first tick of the next
            // round. The cut to 0.08 s ends the last one in time.
            ticks = ticks.With(TouchEffects.Clack(dice, 0.6).Cut(0, 0.08) * 0.35, (i + 0.5) * seconds / count);
        }

        return ticks;
    }

    /// <summary>
    /// Makes the buzz behind both fart and burp. Length, pitch and flutter are drawn anew at each
    /// call, so no two need be alike.
    /// </summary>
    private static Wave Raspberry(Random dice)
    {
        // Drawn once and kept, because the tone and its curve must have the same length; two draws
        // would let the curve end too early or too late.
        double seconds = dice.About(0.42, 0.4);
        // Starts near 105 Hz, swells to about 150 Hz and sags to 75 Hz, while the flutter of about
        // 26 breaks it up. The second and third partials are louder than the first, which makes it
        // nasal.
        return Wave.Tone(seconds, Arc(dice.About(105, 0.2), dice.About(150, 0.2), 75, seconds).Swaying(dice.About(26, 0.3), 0.22), (1, 0.6),
            (2, 0.9), (3, 0.9), (4, 0.8), (5, 0.6), (7, 0.4))
            .Warm(1.8).Low(1300).Swelling(0.3);
    }

    /// <summary>
    /// One cry. The recipe calls this twice, so the softer answer has a pitch of its own and is no
    /// mere echo.
    /// </summary>
    private static Wave Gull(Random dice) =>
        Wave.Tone(0.42, Arc(dice.About(900), dice.About(1500), 800, 0.4).Swaying(34, 0.03), (1, 1), (2, 0.8), (3, 0.5), (4, 0.25)).Swelling(0.3);

    /// <summary>Little birds that circle around a dizzy head.</summary>
    private static Wave Birds(Random dice, double seconds)
    {
        Wave birds = Wave.Silence(seconds);
        // Stops 0.22 s before the end, since a chirp takes 0.19 s with its pause. In 2.8 s there
        // are ten, from 0.05 s to 2.57 s, and the next round goes on after the same 0.28 s. Choose
        // seconds as a multiple of 0.28 to keep that.
        for (double at = 0.05; at < seconds - 0.22; at += 0.28)
        {
            // The loudness swings between 0.2 and 1 about every 1.4 s, as if the birds came near
            // and went away again: two circles in a loop of 2.8 s.
            birds = birds.With(Chirp(dice, dice.About(1900, 0.15)), at, 0.6 + 0.4 * Math.Sin(at * 4.5));
        }

        return birds;
    }

    /// <summary>
    /// Two short notes with 0.03 s between them, both bent up and down around hertz. At 1900 Hz the
    /// first goes to 2565 Hz and ends at 1710 Hz; the peak of the second is drawn, so chirps vary.
    /// </summary>
    private static Wave Chirp(Random dice, double hertz) =>
        Wave.Tone(0.09, Arc(hertz, hertz * 1.35, hertz * 0.9, 0.09), (1, 1), (2, 0.1)).Swelling()
            .Then(Wave.Tone(0.07, Arc(hertz * 1.1, hertz * dice.About(1.4), hertz, 0.07), (1, 1)).Swelling(), 0.03);

    /// <summary>A breeze, and now and then the leaves that answer it. Birds call when they like, not in a loop.</summary>
    private static Wave Garden(Random dice)
    {
        // The breeze sways once in 8 s, thus twice in 16 s. The noise is 0.4 s longer than that,
        // as it is in the other closed loops here, to have something to join the ends with.
        Wave air = Wave.Noise(16.4, dice).Band(t => 420 + 130 * Math.Sin(2 * Math.PI * t / 8), 0.9);
        // Three gusts in 16 s. The third power keeps the leaves quiet for most of the time: at the
        // middle of the swing they reach about 0.06, at its peak 0.5. Change the 3 in the sine
        // only to another whole number, or the gusts will not meet at the seam.
        Wave leaves = Wave.Noise(16.4, dice).Band(1700, 0.7).Shaped(t => 0.5 * Math.Pow(0.5 + 0.5 * Math.Sin(2 * Math.PI * 3 * t / 16), 3));
        // Closed after mixing, so that breeze and leaves are joined at the same place.
        return (air + leaves).Closed();
    }
}
