/*
 * Lays a pumpkin patch at z = 0.2 and adds the villain Cacklor behind it, at z = 1.8.
 */
namespace Gallery;

internal static class PumpkinPlot
{
    public static void Build(Plot plot)
    {
        PumpkinPatch.AddTo(plot.Scene, plot.At(0, 0.2f), new RideColors(Bright.Chocolate, Bright.Leaf));
        plot.Scene.AddFigure(Villains.Cacklor, plot.At(0).X, 1.8f);
    }
}
