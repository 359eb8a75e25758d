/*
 * Describes the sounds of falling and swelling bombs and of fireflies as recipes, which the
 * closing Select marks with "Funfair/Fair".
 */
using static SoundKit.Curves;
using static SoundKit.Recipe;

namespace SoundKit;

/// <summary>The funfair at dusk.</summary>
public static class FairEffects
{
    /// <summary>
    /// Falling bombs slide down from about 1500 to 330, growing ones climb from about 130 to 420
    /// with a wobble. The firefly's four notes each pass through the same function as melody.
    /// </summary>
    public static IEnumerable<Recipe> All => ((IEnumerable<Recipe>)
    [
        Effect("bomb_falls", 2, dice => TouchEffects.Slide(dice.About(1500, 0.05), 330, 1.1) * 0.7 + MotionEffects.Whoosh(dice, 900, 300, 1) * 0.3),
        Effect("bomb_grows", 2, dice =>
            Wave.Tone(0.6, Glide(dice.About(130), 420, 0.55).Swaying(19, 0.1), (1, 1), (2, 0.5), (3, 0.35)).Low(1500)
                .Swelling(0.5) + TouchEffects.Bubble(dice.About(300), 0.1) * 0.4),
        .. Effects("firefly", ["E6", "G6", "A6", "C7"],
            (melody, dice) => Orchestra.Phrase(Instrument.Celesta, melody, 240, 0.5) * 0.8 + TouchEffects.Twinkle(dice, 3, 0.2) * 0.2),
    ]).Select(static recipe => recipe.Of("Funfair/Fair"));
}
