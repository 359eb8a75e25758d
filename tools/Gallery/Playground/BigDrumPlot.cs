/*
 * Adds a big drum in cherry and sun to its plot.
 */
namespace Gallery;

internal static class BigDrumPlot
{
    public static void Build(Plot plot) => BigDrum.AddTo(plot.Scene, plot.At(0, 0), new RideColors(Bright.Cherry, Bright.Sun));
}
