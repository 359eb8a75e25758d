/*
 * Sets a diving pool at x = 0.5; its class name puts it among the crowded playground's rides.
 */
namespace Gallery;

internal static class DivingPoolPlot
{
    public static void Build(Plot plot) => DivingPool.AddTo(plot.Scene, plot.At(0.5f), new RideColors(Bright.White, Bright.Tangerine, Bright.Pink));
}
