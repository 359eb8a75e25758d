namespace Gallery;

internal static class SplashPoolPlot
{
    public static void Build(Plot plot) =>
        SplashPool.AddTo(plot.Scene, plot.At(0), Bright.Sun, Bright.Cherry);
}
