namespace Gallery;

internal static class DandelionPlot
{
    public static void Build(Plot plot) => GiantDandelion.AddTo(plot.Scene, plot.At(0), Bright.Lime, Bright.Leaf);
}
