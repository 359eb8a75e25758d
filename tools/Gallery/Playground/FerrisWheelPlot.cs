/*
 * Places a Ferris wheel at z = 3.6, well behind the default depth, and hands it eight colours in
 * the order RideColors takes them.
 */
namespace Gallery;

internal static class FerrisWheelPlot
{
    public static void Build(Plot plot) =>
        FerrisWheel.AddTo(plot.Scene, plot.At(0, 3.6f),
            new RideColors(Bright.Cream, Bright.Cherry, Bright.Teal, Bright.Tangerine, Bright.Grape, Bright.Lime, Bright.Pink, Bright.Sky));
}
