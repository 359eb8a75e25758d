namespace Gallery;

internal static class JackInTheBoxPlot
{
    public static void Build(Plot plot) => JackInTheBox.AddTo(plot.Scene, plot.At(0, 0.8f), new RideColors(Bright.Blue, Bright.Sun, Bright.Lime));
}
