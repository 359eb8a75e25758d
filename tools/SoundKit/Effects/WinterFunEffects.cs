/*
 * Makes the sounds of the WinterFun kit: the sleigh and its reindeer, presents, snow and the
 * lights. All lists the recipes, and three private methods supply what several of them share:
 * Jingle for bells on a strap, Trampling for hooves, and Snow for the crunch, which Trampling uses
 * as well. Larger sounds are layered by start time on such pieces, with whooshes, slides and
 * phrases from the other classes. The reindeer's call is spoken through VoiceRecipes instead. A
 * single Random passes through all the layers of a sound, so the order of the calls is part of the
 * result.
 */
using static SoundKit.Curves;

namespace SoundKit;

/// <summary>A workshop in the snow: bells, hammers, and presents that fly.</summary>
public static class WinterFunEffects
{
    /// <summary>
    /// jingle_loop shakes the strap eight times, 0.3125 s apart, which makes exactly 2.5 s; five
    /// and three bells take turns as strong and weak beats. The last shake, at 2.1875 s, rings past
    /// the end, so Cut trims it to keep the beat at the seam. Trampling spreads its steps over the
    /// given time: 7 in 1.9 s fall 0.27 s apart, 12 in 1.7 s only 0.14 s. In pours_loop the glide
    /// from 520 to 520 is a level pitch for Swaying to bend.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        // The sleigh
        Recipe.Loop("jingle_loop",
            dice => Enumerable.Range(0, 8)
                .Aggregate(Wave.Silence(2.5), (bells, i) => bells.With(Jingle(dice, i % 2 == 0 ? 5 : 3), i * 0.3125)).Cut(0, 2.5)),
        Recipe.Effect("bells", 4, dice => Jingle(dice, 7).Then(Jingle(dice, 4) * 0.6, -0.16)),
        Recipe.Effect("take_off", 2, dice => MotionEffects.Whoosh(dice, 240, 1300, 1.1).With(Trampling(dice, 6, 0.7), 0).With(Jingle(dice, 9), 0.3)),
        Recipe.Effect("hooves_slow", 2, dice => Trampling(dice, 7, 1.9)),
        Recipe.Effect("hooves_fast", 2, dice => Trampling(dice, 12, 1.7)),
        Recipe.Effect("fly_past", 2, dice => MotionEffects.Whoosh(dice, 300, 1500, 1.6).With(Jingle(dice, 10), 0.4).With(Jingle(dice, 8) * 0.7, 0.8)),
        Recipe.Effect("runners", 2, dice => Wave.Noise(1.4, dice).Band(Glide(1500, 620, 1.1), 0.7).Swelling(0.25) * 0.9),
        Recipe.Effect("reindeer_glad", 3,
            dice => VoiceRecipes.Say(new Figure("reindeer", dice.About(250), 0.95, Rasp: 0.15, Honk: 0.7),
                new Way("h50 o120 a160 h60 o200", "0 5 8 4 1"), dice)),
        Recipe.Effect("red_nose", 2, dice => TouchEffects.Slide(420, dice.About(1050), 0.16).With(TouchEffects.Twinkle(dice, 5, 0.3) * 0.5, 0.1)),

        // Presents
        Recipe.Effect("gift_appears", 3, dice => TouchEffects.Slide(300, 760, 0.18).With(TouchEffects.Twinkle(dice, 8, 0.5) * 0.6, 0.12)),
        Recipe.Effect("gift_lands", 3,
            dice => (TouchEffects.Knock(dice, dice.About(260)) + MotionEffects.Thump(dice, 130, 0.5)).With(Jingle(dice, 3) * 0.5, 0.05)),
        Recipe.Effect("paper", 4, dice => RecyclingEffects.Rustle(dice, 0.18).With(TouchEffects.Knock(dice, 330) * 0.4, 0.02)),
        Recipe.Effect("hammer", 5, dice => TouchEffects.Knock(dice, dice.About(720, 0.08)) + TouchEffects.Clack(dice, 1.1) * 0.5),

        // Snow
        Recipe.Effect("lands_in_snow", 4, dice => Snow(dice, 0.32) + MotionEffects.Thump(dice, 95, 0.7) * 0.7),
        Recipe.Effect("snow_hit", 4, dice => Snow(dice, 0.2) * 1.2 + MotionEffects.Thump(dice, dice.About(190), 0.35) * 0.6),
        Recipe.Effect("snow_puff", 3, dice => Snow(dice, 0.4)),
        Recipe.Effect("slides", 3, dice => Wave.Noise(1.9, dice).Band(Arc(700, 1700, 600, 1.8), 0.7).Swelling(0.4)),
        Recipe.Effect("heavy_leap", 2,
            dice => MotionEffects.Thump(dice, 80, 1).With(MotionEffects.Whoosh(dice, 260, 900, 0.5), 0.05)
                .With(Snow(dice, 0.3) * 0.7, 0.02)),
        Recipe.Effect("jet_brakes", 2, dice => Wave.Noise(0.5, dice).Band(Arc(700, 1700, 500, 0.45), 0.6).Swelling(0.3)),
        Recipe.Effect("jet_turns", 3, dice => MotionEffects.Whoosh(dice, 500, 1800, 0.3)),

        // What hangs and stands about
        .. Recipe.Effects("lights", ["D6 . F#6 A6", "A5 . D6 F#6", "F#6 . D6 A5"],
            (melody, _) => Orchestra.Phrase(Instrument.MusicBox, melody, 170, 0.9)),
        .. Recipe.Effects("sky_star", ["A5 D6 F#6", "D6 F#6 A6", "F#6 A6 D7"],
            (melody, dice) => Orchestra.Phrase(Instrument.Celesta, melody, 200, 1).With(TouchEffects.Twinkle(dice, 6, 0.6) * 0.3, 0.1)),
        Recipe.Loop("pours_loop",
            dice => Wave.Tone(2, Glide(520, 520, 1).Swaying(7, 0.2), (1, 0.4), (2, 0.2)) * 0.4
                + (Wave.Noise(2.4, dice).Band(950, 0.5) * 0.8).Closed()),
        Recipe.Effect("bow", 2, dice => TouchEffects.Slide(260, 700, 0.3) * 0.5 + RecyclingEffects.Rustle(dice, 0.4)),
    ]).Select(static recipe => recipe.Of("WinterFun"));

    /// <summary>Little bells on a strap, shaken once.</summary>
    private static Wave Jingle(Random dice, int bells) => TouchEffects.Many(dice, bells, 0.08, () =>
        Wave.Tone(0.5, dice.About(1750, 0.14), (1, 0.7), (1.32, 0.5), (1.58, 0.35)).Fading(dice.About(0.11, 0.3), 0.002) * 0.5);

    /// <summary>Soft hooves on snow.</summary>
    private static Wave Trampling(Random dice, int steps, double seconds) => Enumerable.Range(0, steps).Aggregate(Wave.Silence(0.1), (sound, i) =>
        sound.With((MotionEffects.Thump(dice, dice.About(150, 0.1), 0.3) + Snow(dice, 0.08) * 0.6) * (i % 2 == 0 ? 0.9 : 0.6), i * seconds / steps));

    /// <summary>
    /// The noise falls from about 2300 to 900 Hz over the given seconds but fades much sooner, so
    /// the bright crunch is heard more than the dull end. For 0.4 s that means 0.64 s of noise with
    /// a fade of 0.16 s; the extra length leaves room for the tail.
    /// </summary>
    private static Wave Snow(Random dice, double seconds) =>
        Wave.Noise(seconds * 1.6, dice).Band(Glide(dice.About(2300, 0.1), 900, seconds), 0.9).Fading(seconds * 0.4, 0.004) * 1.2;
}
