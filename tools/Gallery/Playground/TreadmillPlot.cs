/*
 * Places a treadmill at z = 0 and a star ball off to the side, in front of it.
 */
namespace Gallery;

internal static class TreadmillPlot
{
    public static void Build(Plot plot)
    {
        Treadmill.AddTo(plot.Scene, plot.At(0, z: 0), new RideColors(Bright.Grape, Bright.Silver, Bright.Sun));
        plot.Scene.AddBall(Toys.StarBall, plot.At(5.2f).X, -1.2f);
    }
}
