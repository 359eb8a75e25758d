/*
 * Places the night toy at z = 0.6, in front of the default depth.
 */
namespace Gallery;

internal static class NightPlot
{
    public static void Build(Plot plot) => Night.AddTo(plot.Scene, plot.At(0, 0.6f));
}
