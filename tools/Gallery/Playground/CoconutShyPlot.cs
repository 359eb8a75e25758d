namespace Gallery;

internal static class CoconutShyPlot
{
    public static void Build(Plot plot) => CoconutShy.AddTo(plot.Scene, plot.Services, plot.At(0.6f), Villains.Cacklor, Bright.Blue, Bright.Cherry);
}
