/*
 * Places a peel slide slightly behind the default depth, at z = 2.2.
 */
namespace Gallery;

internal static class PeelSlidePlot
{
    public static void Build(Plot plot) =>
        PeelSlide.AddTo(plot.Scene, plot.At(0, 2.2f), new RideColors(Bright.Toffee, Bright.Cream, Bright.Cherry, Bright.Lime));
}
