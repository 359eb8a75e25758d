namespace Gallery;

internal static class ConveyorBeltPlot
{
    public static void Build(Plot plot)
    {
        ConveyorBelt.AddTo(plot.Scene, plot.At(0, -1.9f), length: 4.2f, Bright.Tangerine, Bright.Sun);
        plot.Scene.AddBall(Toys.StarBall, plot.At(5.2f).X, -1.2f);
    }
}
