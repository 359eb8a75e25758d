/*
 * Strings a zipline from height 5.4 on the left down to 3.1 on the right.
 */
namespace Gallery;

internal static class ZiplinePlot
{
    public static void Build(Plot plot) =>
        Zipline.AddTo(plot.Scene, plot.At(-4.6f, z: 0.2f, y: 5.4f), plot.At(4.8f, z: 0.2f, y: 3.1f),
            new RideColors(Bright.Teal, Bright.Sun));
}
