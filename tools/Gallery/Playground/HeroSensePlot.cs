/*
 * Adds Zuvia to the scene and hands the new figure straight to the hero sense beside her.
 */
namespace Gallery;

internal static class HeroSensePlot
{
    public static void Build(Plot plot) =>
        HeroSense.AddTo(plot.Scene, plot.At(1.2f, 0.4f), plot.Scene.AddFigure(Heroes.Zuvia, plot.At(-0.8f).X, -1.4f));
}
