/*
 * Adds a balloon cart to the plot, with six colours handed over in order.
 */
namespace Gallery;

internal static class BalloonsPlot
{
    public static void Build(Plot plot)
    {
        BalloonCart.AddTo(plot.Scene, plot.At(0), new RideColors(Bright.Pink, Bright.Grape, Bright.Cherry, Bright.Sun, Bright.Sky, Bright.Lime));
    }
}
