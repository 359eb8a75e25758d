/*
 * Adds a bunch of balloons to the plot, handing over seven colours in order.
 */
namespace Gallery;

internal static class BalloonBunchPlot
{
    public static void Build(Plot plot) =>
        BalloonBunch.AddTo(plot.Scene, plot.At(0, 0.6f),
            new RideColors(Bright.Grape, Bright.Pink, Bright.Cherry, Bright.Sun, Bright.Sky, Bright.Lime, Bright.Tangerine));
}
