/*
 * Adds a camera stand to its plot, in four colours.
 */
namespace Gallery;

internal static class CamerasPlot
{
    public static void Build(Plot plot) =>
        CameraStand.AddTo(plot.Scene, plot.At(0), new RideColors(Bright.Grape, Bright.White, Bright.Cherry, Bright.Teal));
}
