/*
 * Adds a cable car to its plot, in four colours.
 */
namespace Gallery;

internal static class CableCarPlot
{
    public static void Build(Plot plot) =>
        CableCar.AddTo(plot.Scene, plot.At(0, 2.6f), new RideColors(Bright.Cream, Bright.White, Bright.Cherry, Bright.Sky));
}
