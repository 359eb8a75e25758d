/*
 * Places a dunk tank at z = 0.8, nearer to the waiting friends than the default depth.
 */
namespace Gallery;

internal static class DunkTankPlot
{
    public static void Build(Plot plot) =>
        DunkTank.AddTo(plot.Scene, plot.At(0, z: 0.8f), new RideColors(Bright.Teal, Bright.Cream, Bright.Cherry, Bright.Sun));
}
