/*
 * Places a splash pool in sun and cherry at the default depth.
 */
namespace Gallery;

internal static class SplashPoolPlot
{
    public static void Build(Plot plot) =>
        SplashPool.AddTo(plot.Scene, plot.At(0), new RideColors(Bright.Sun, Bright.Cherry));
}
