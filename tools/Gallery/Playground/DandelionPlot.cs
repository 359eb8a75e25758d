/*
 * Stands a giant dandelion at the plot's middle, at the default depth of z = 2.
 */
namespace Gallery;

internal static class DandelionPlot
{
    public static void Build(Plot plot) => GiantDandelion.AddTo(plot.Scene, plot.At(0), new RideColors(Bright.Lime, Bright.Leaf));
}
