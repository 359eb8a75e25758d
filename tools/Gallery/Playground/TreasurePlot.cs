/*
 * Passes the bubble treasure two points in the air, at heights 3 and 3.3.
 */
namespace Gallery;

internal static class TreasurePlot
{
    public static void Build(Plot plot) => BubbleTreasure.AddTo(plot.Scene, Bright.Sun, plot.At(-0.6f, -1.6f, 3), plot.At(1.2f, -1.6f, 3.3f));
}
