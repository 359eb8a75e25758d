/*
 * Places a runaway kite at z = 1 and 4.2 units up; At takes depth before height.
 */
namespace Gallery;

internal static class RunawayKitePlot
{
    public static void Build(Plot plot) => RunawayKite.AddTo(plot.Scene, plot.At(0, 1, 4.2f));
}
