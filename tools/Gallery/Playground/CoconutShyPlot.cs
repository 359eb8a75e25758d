/*
 * Adds a coconut shy with Cacklor, 0.6 to the side.
 */
namespace Gallery;

internal static class CoconutShyPlot
{
    public static void Build(Plot plot) => CoconutShy.AddTo(plot.Scene, plot.At(0.6f), new RideColors(Bright.Blue, Bright.Cherry), Villains.Cacklor);
}
