/*
 * Puts a jack-in-the-box on one side of the plot and a balloon cart on the other, 2.7 units apart
 * along x.
 */
namespace Gallery;

internal static class JackInTheBoxPlot
{
    public static void Build(Plot plot)
    {
        JackInTheBox.AddTo(plot.Scene, plot.At(1.5f, 0.8f), new RideColors(Bright.Blue, Bright.Sun, Bright.Lime));
        BalloonCart.AddTo(plot.Scene, plot.At(-1.2f, 1.6f), new RideColors(Bright.Teal, Bright.Cherry, Bright.Pink, Bright.Sun));
    }
}
