/*
 * Places a pie cannon at z = 1.8 in pink and grape.
 */
namespace Gallery;

internal static class PieCannonPlot
{
    public static void Build(Plot plot) => PieCannon.AddTo(plot.Scene, plot.At(0, 1.8f), new RideColors(Bright.Pink, Bright.Grape));
}
