/*
 * Places two surprise houses side by side, 2.2 units apart.
 */
namespace Gallery;

internal static class SurpriseHousePlot
{
    public static void Build(Plot plot)
    {
        SurpriseHouse.AddTo(plot.Scene, plot.At(-1.1f, 1.2f));
        SurpriseHouse.AddTo(plot.Scene, plot.At(1.1f, 1.2f));
    }
}
