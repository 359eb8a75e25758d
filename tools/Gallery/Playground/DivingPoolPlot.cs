namespace Gallery;

internal static class DivingPoolPlot
{
    public static void Build(Plot plot) => DivingPool.AddTo(plot.Scene, plot.Services, plot.At(0.5f), Bright.White, Bright.Tangerine, Bright.Pink);
}
