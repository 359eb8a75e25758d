/*
 * Places an ice cream cart at the default depth and hands it the gardener.
 */
namespace Gallery;

internal static class IceCreamPlot
{
    public static void Build(Plot plot) =>
        IceCreamCart.AddTo(plot.Scene, plot.At(0), new RideColors(Bright.Sky, Bright.Pink, Bright.White), People.Gardener);
}
