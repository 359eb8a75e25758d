/*
 * Sets up a gift table in five colours at the default depth.
 */
namespace Gallery;

internal static class GiftsPlot
{
    public static void Build(Plot plot) =>
        GiftTable.AddTo(plot.Scene, plot.At(0), new RideColors(Bright.White, Bright.Cherry, Bright.Teal, Bright.Sun, Bright.Grape));
}
