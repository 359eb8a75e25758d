/*
 * Describes an engine's rev and a skid as recipes for the "Maze" kit, which the closing Select
 * sets.
 */
using static SoundKit.Curves;

namespace SoundKit;

/// <summary>The maze of sweets: what its vehicles sound like.</summary>
public static class MazeEffects
{
    /// <summary>
    /// The rev climbs from about 80 to 190 and sinks to 95. In the skid, tone and noise both glide
    /// down over 0.26 seconds, so they brake together.
    /// </summary>
    public static IEnumerable<Recipe> All => ((Recipe[])
    [
        Recipe.Effect("rev", 3, dice =>
            Wave.Tone(0.7, Arc(dice.About(80), dice.About(190), 95, 0.65).Swaying(31, 0.03), (1, 0.8), (2, 0.8), (3, 0.6), (4, 0.4),
                (6, 0.2)).Low(1400).Swelling(0.3)),
        Recipe.Effect("skid", 3,
            dice => Wave.Tone(0.28, Glide(dice.About(980), 620, 0.26).Swaying(43, 0.05), (1, 0.7), (2, 0.3))
                .Swelling(0.4) * 0.5 + Wave.Noise(0.3, dice).Band(Glide(1700, 900, 0.26), 0.4).Swelling(0.3)),
    ]).Select(static recipe => recipe.OfKit("Maze"));
}
