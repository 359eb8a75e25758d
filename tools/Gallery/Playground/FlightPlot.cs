namespace Gallery;

/// <summary>Two who can fly, and a sky that calls them.</summary>
internal static class FlightPlot
{
    public static void Build(Plot plot)
    {
        FlyingSky.AddTo(plot.Scene, plot.At(0, z: 3.4f, y: 5.3f), new(12, 6));
        plot.Scene.AddFigure(Heroes.Hummera, plot.At(-1).X, -0.6f);
        plot.Scene.AddFigure(Heroes.Voltan, plot.At(1).X, -0.6f);
    }
}
