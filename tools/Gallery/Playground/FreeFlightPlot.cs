namespace Gallery;

/// <summary>Whoever is called into this sky stays there to play.</summary>
internal static class FreeFlightPlot
{
    public static void Build(Plot plot)
    {
        FlyingSky.AddFreeTo(plot.Scene, plot.At(0, z: 3.4f, y: 5.3f), new(12, 6));
        plot.Scene.AddFigure(Heroes.Hummera, plot.At(0).X, -0.6f);
    }
}
