/*
 * Lays a frozen pond at z = 1.4, with its three colours passed singly instead of as RideColors.
 */
namespace Gallery;

internal static class FrozenPondPlot
{
    public static void Build(Plot plot) => FrozenPond.AddTo(plot.Scene, plot.At(0, z: 1.4f), Bright.Cherry, Bright.Sun, Bright.Blue);
}
