/*
 * Puts ducklings in honey and sky at the plot's middle, at the default depth.
 */
namespace Gallery;

internal static class DucklingsPlot
{
    public static void Build(Plot plot) => Ducklings.AddTo(plot.Scene, plot.At(0), new RideColors(Bright.Honey, Bright.Sky));
}
