/*
 * Places a seesaw at z = 0.4, close to the waiting friends.
 */
namespace Gallery;

internal static class SeesawPlot
{
    public static void Build(Plot plot) =>
        Seesaw.AddTo(plot.Scene, plot.At(0, z: 0.4f), new RideColors(Bright.Teal, Bright.Honey, Bright.Cherry, Bright.Blue));
}
