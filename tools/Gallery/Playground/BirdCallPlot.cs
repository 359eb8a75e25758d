namespace Gallery;

/// <summary>Birds that come where the sky is touched, and go along with a finger.</summary>
internal static class BirdCallPlot
{
    public static void Build(Plot plot)
    {
        FlyingSky.AddTo(plot.Scene, plot.At(0, z: 3.4f, y: 5.3f), new(12, 6));
        plot.Scene.AddFigure(Birds.Seagull, plot.At(-0.8f).X, -0.6f);
        plot.Scene.AddFigure(Birds.Singers[0], plot.At(0.8f).X, -0.6f);
    }
}
