/*
 * Pitches two tents 3.6 units apart, one slightly further back, which differ only in their third
 * colour.
 */
namespace Gallery;

internal static class TentPlot
{
    public static void Build(Plot plot)
    {
        Tent.AddTo(plot.Scene, plot.At(-1.8f, 2), new RideColors(Bright.Cream, Bright.Sun, Bright.Teal, Bright.Cream));
        Tent.AddTo(plot.Scene, plot.At(1.8f, 2.4f), new RideColors(Bright.Cream, Bright.Sun, Bright.Cherry, Bright.Cream));
    }
}
