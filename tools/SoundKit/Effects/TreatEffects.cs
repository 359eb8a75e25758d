/*
 * Makes the sounds of the TrickOrTreat kit, for the house with its gulps and hiccups and for the
 * treats around it. All names each recipe and gives the function that mixes it, mostly from tones,
 * filtered noise and the building blocks of TouchEffects. Hum is the raw vacuum cleaner; its
 * recipe adds Closed, which the loop needs for its seam. Its pitch wanders between 112 and 124 Hz,
 * one round in 1.2 s.
 */
using static SoundKit.Curves;

namespace SoundKit;

/// <summary>Trick-or-treat: a house that has hiccups.</summary>
public static class TreatEffects
{
    /// <summary>
    /// Start times decide whether parts melt together or follow each other. In house_gulp the
    /// bubble enters at 0.42 s, while the 0.55 s tone still sounds, so the swallow runs into it. In
    /// carnival the rising slide lasts from 0.1 to 0.5 s and the falling one starts at 0.55 s, so
    /// they are heard as two.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Loop("vacuum_loop", dice => Hum(dice).Closed()),
        Recipe.Effect("house_gulp", 2,
            dice => Wave.Tone(0.55, Glide(dice.About(210), 70, 0.5), (1, 1), (2, 0.5), (3, 0.3)).Swelling(0.3)
                .With(TouchEffects.Bubble(dice.About(330), 0.2), 0.42).Warm(1.4)),
        Recipe.Effect("house_boom",
            dice => (MotionEffects.Thump(dice, 85, 1) + Wave.Noise(0.8, dice).Low(Glide(1400, 200, 0.6)).Fading(0.25) * 0.5).Room(0.25)),
        Recipe.Effect("house_ouch", 3,
            dice => Wave.Tone(0.42, Arc(dice.About(240), dice.About(420), 190, 0.4).Swaying(9, 0.05), (1, 0.9), (2, 0.7), (3, 0.5),
                (4, 0.2)).Low(1900).Swelling(0.25).Room(0.12)),
        Recipe.Effect("lantern", 7, dice => TouchEffects.Bubble(dice.About(300), 0.12).With(TouchEffects.Twinkle(dice, 4, 0.4) * 0.4, 0.06)),
        Recipe.Effect("carnival",
            dice => TouchEffects.Twinkle(dice, 12, 1.1).With(TouchEffects.Slide(500, 1300, 0.4) * 0.5, 0.1)
                .With(TouchEffects.Slide(1300, 600, 0.5) * 0.5, 0.55)),
        Recipe.Effect("doorbell", _ => Orchestra.Phrase(Instrument.Vibraphone, "G5 . Eb5 . C5 - - .", 150)),
        Recipe.Effect("lick", 2,
            dice => Wave.Noise(0.5, dice).Band(Glide(dice.About(500), 1900, 0.45), 0.5)
                .Swelling(0.6) * 0.6 + Wave.Tone(0.5, Glide(dice.About(190), 420, 0.45), (1, 0.8), (2, 0.5)).Swelling(0.6)),
        Recipe.Effect("sticker_on", 3,
            dice => TouchEffects.Bubble(dice.About(420), 0.09).With(Wave.Noise(0.05, dice).Low(1800).Fading(0.02) * 0.5, 0)),
        Recipe.Effect("sticker_off", 3, dice => Wave.Noise(0.2, dice).Band(Glide(dice.About(700), 1900, 0.18), 0.5).Swelling(0.5) * 0.7),
        Recipe.Effect("hiccup", 3,
            dice => Wave.Tone(0.16, Glide(dice.About(300), dice.About(640), 0.12), (1, 1), (2, 0.6), (3, 0.3)).Swelling(0.5)
                .Then(Wave.Tone(0.22, Glide(260, 150, 0.2), (1, 1), (2, 0.4)).Swelling(0.2), 0.03).Room(0.2)),
    ]).Select(static recipe => recipe.Of("TrickOrTreat"));

    /// <summary>A vacuum cleaner with a good appetite.</summary>
    private static Wave Hum(Random dice) =>
        Wave.Tone(2.4, t => 118 + 6 * Math.Sin(t * Math.Tau / 1.2), (1, 0.7), (2, 0.6), (3, 0.45), (5, 0.25))
            .Low(900) * 0.6 + Wave.Noise(2.4, dice).Band(1300, 0.6) * 0.4;
}
