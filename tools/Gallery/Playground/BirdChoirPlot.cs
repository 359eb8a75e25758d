/*
 * Adds a bird choir to the plot, 0.8 along z, in five colours.
 */
namespace Gallery;

internal static class BirdChoirPlot
{
    public static void Build(Plot plot) =>
        BirdChoir.AddTo(plot.Scene, plot.At(0, z: 0.8f),
            new RideColors(Bright.Grape, Bright.Cream, Bright.Cherry, Bright.Sun, Bright.Teal));
}
