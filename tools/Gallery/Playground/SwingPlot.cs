/*
 * Places a swing at z = 0.4, close to the waiting friends.
 */
namespace Gallery;

internal static class SwingPlot
{
    public static void Build(Plot plot) => Swing.AddTo(plot.Scene, plot.At(0, z: 0.4f), new RideColors(Bright.Sky, Bright.Sun));
}
