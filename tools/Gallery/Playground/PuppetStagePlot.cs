/*
 * Places a puppet stage at z = 1.6 in four colours.
 */
namespace Gallery;

internal static class PuppetStagePlot
{
    public static void Build(Plot plot) =>
        PuppetStage.AddTo(plot.Scene, plot.At(0, 1.6f), new RideColors(Bright.Cherry, Bright.Sun, Bright.Teal, Bright.White));
}
