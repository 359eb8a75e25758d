/*
 * Describes the sounds of electric cars, their charging and a stormy town as recipes, made of
 * tones and noise that are bent, filtered and laid over each other. Recipes that use the dice can
 * come out differently each time they are built, while those that ignore them have fixed pitches
 * and melodies. Reading All builds the list anew, and the closing Select marks it with
 * "KippoVsSparkjaw/Town".
 */
using static SoundKit.Curves;

namespace SoundKit;

/// <summary>Electric cars, a hose full of current, and geese made of paper bags.</summary>
public static class ChargingEffects
{
    /// <summary>
    /// A loop of plain tones has no seam if whole numbers of waves fit into the two seconds that
    /// are kept. At 150 hertz that is 300 waves and two wobbles; at 220 it is 440 waves, 660 for
    /// the overtone at 1.5, and four wobbles. In current_loop the absolute sine peaks nine times a
    /// second, 18 times in the loop, and the sixth power narrows the peaks to short bursts. New
    /// pitches have to keep such counts whole.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        // A filter begins in silence, so they run twice, and only the second round is kept.
        Recipe.Loop("electric_car_loop",
            _ => Wave.Tone(4, t => 150 + 5 * Math.Sin(t * Math.Tau), (1, 0.7), (2, 0.5), (3, 0.2), (4, 0.15)).Low(1100).Cut(2, 4)),
        Recipe.Loop("charge_loop", _ => Wave.Tone(4, t => 220 + 6 * Math.Sin(t * Math.Tau * 2), (1, 0.7), (1.5, 0.4), (2, 0.3)).Low(1300).Cut(2, 4)),

        Recipe.Loop("current_loop",
            dice => (Wave.Noise(2, dice).Band(1500, 0.5)
                .Shaped(t => Math.Pow(Math.Abs(Math.Sin(t * Math.Tau * 4.5)), 6)) * 0.5
                + Wave.Tone(2, 110, (1, 0.6), (2, 0.5), (3, 0.3)).Low(700) * 0.7).Closed()),
        Recipe.Effect("battery_dies", 2,
            dice => Wave.Tone(1.1, Glide(dice.About(330), 70, 1), (1, 0.9), (2, 0.5), (3, 0.2)).Low(1100).Swelling(0.1)
                .With(MotionEffects.Thump(dice, 90, 0.6), 0.95)),
        Recipe.Effect("battery_low", 2,
            dice => Wave.Tone(0.16, dice.About(392), (1, 1), (2, 0.3)).Swelling(0.2)
                .Then(Wave.Tone(0.3, dice.About(294), (1, 1), (2, 0.3)).Swelling(0.2), 0.07)),
        Recipe.Effect("car_wakes", dice => TouchEffects.Slide(180, 620, 0.5).With(TouchEffects.Twinkle(dice, 5, 0.4) * 0.6, 0.35)),
        Recipe.Effect("car_leaves",
            dice => Wave.Tone(1.3, Glide(120, 420, 1.2), (1, 0.8), (2, 0.5), (3, 0.2)).Low(1300).Swelling(0.3)
                .With(MotionEffects.Whoosh(dice, 300, 1100, 0.9) * 0.5, 0.2)),
        Recipe.Effect("zap", 2, dice =>
            (Wave.Noise(0.6, dice).Band(Glide(2600, 700, 0.5), 0.6) * 0.6
                + Wave.Tone(0.6, Glide(dice.About(900), 160, 0.5), (1, 0.7), (2, 0.5), (3, 0.4))).Low(3200).Fading(0.2)),
        Recipe.Effect("sails_click", dice => TouchEffects.Knock(dice, 240).With(TouchEffects.Clack(dice, 1), 0.06)),
        Recipe.Effect("sails_back", _ => Orchestra.Phrase(Instrument.Vibraphone, "G4 C5 E5 G5 - - . .", 260)),
        Recipe.Effect("full", _ => Orchestra.Phrase(Instrument.Celesta, "E5 G5 C6 E6 G6 - - .", 280)),
        Recipe.Effect("thunder", 2,
            dice => (Wave.Noise(2.2, dice).Low(Glide(900, 130, 1.6)).Fading(0.8) + MotionEffects.Thump(dice, 60, 1.2) * 0.8).Room(0.3)),
        Recipe.Effect("goose", 3,
            dice => Wave.Tone(0.2, Arc(dice.About(330), dice.About(470), 300, 0.18), (1, 0.7), (2, 0.9), (3, 0.7), (4, 0.4), (5, 0.2))
                .Low(1900).Swelling(0.2).With(Wave.Noise(0.12, dice).Band(1800, 0.6) * 0.3, 0)),
    ]).Select(static recipe => recipe.Of("KippoVsSparkjaw/Town"));
}
