/*
 * Sets up a treasure dig with the villain Cacklor.
 */
namespace Gallery;

internal static class TreasureDigPlot
{
    /// <summary>
    /// The last point, at x = 6.4, is just inside the plot's edge at 6.5.
    /// </summary>
    public static void Build(Plot plot) =>
        TreasureDig.AddTo(plot.Scene, plot.At(-0.6f, 0.6f), new RideColors(Bright.Honey, Bright.Cherry),
            Villains.Cacklor, plot.At(6.4f, -3.3f));
}
