/*
 * Puts an aquarium in white and teal on the plot it is given.
 */
namespace Gallery;

internal static class AquariumPlot
{
    public static void Build(Plot plot) => Aquarium.AddTo(plot.Scene, plot.At(0), new RideColors(Bright.White, Bright.Teal));
}
