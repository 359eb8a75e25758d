/*
 * Places a stacking tower at x = -0.9 and z = 1, with seven colours.
 */
namespace Gallery;

internal static class StackingTowerPlot
{
    public static void Build(Plot plot) =>
        StackingTower.AddTo(plot.Scene, plot.At(-0.9f, 1),
            new RideColors(Bright.Honey, Bright.Blue, Bright.Cherry, Bright.Lime, Bright.Sky, Bright.Tangerine, Bright.Grape));
}
