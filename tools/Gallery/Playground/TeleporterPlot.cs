/*
 * Places a pair of teleporters 3.4 units apart, at z = 0 instead of the default 2.
 */
namespace Gallery;

internal static class TeleporterPlot
{
    public static void Build(Plot plot) =>
        Teleporters.AddTo(plot.Scene, plot.At(-1.7f, z: 0), plot.At(1.7f, z: 0), new RideColors(Bright.Grape, Bright.Lime));
}
