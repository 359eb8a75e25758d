/*
 * Adds a calling bell, with a second place and a 60 by 8 size.
 */
namespace Gallery;

internal static class CallingBellPlot
{
    public static void Build(Plot plot) =>
        CallingBell.AddTo(plot.Scene, plot.At(0, z: 1.2f), new RideColors(Bright.Cherry, Bright.Cream), (plot.At(0, z: -0.5f), new Vector2(60, 8)));
}
