/*
 * Hangs a pinata at z = 1.2 with eight colours, in which sun comes twice because each place
 * counts.
 */
namespace Gallery;

internal static class PinataPlot
{
    public static void Build(Plot plot) =>
        Pinata.AddTo(plot.Scene, plot.At(0, 1.2f),
            new RideColors(Bright.Teal, Bright.Sun, Bright.Pink, Bright.Sky, Bright.Sun, Bright.Lime, Bright.Tangerine, Bright.Grape));
}
