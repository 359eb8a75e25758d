/*
 * Sets up a springboard and, before the waiting friends, a yarn rescue 7 units wide.
 */
namespace Gallery;

internal static class SpringboardPlot
{
    public static void Build(Plot plot)
    {
        // The goal at x = 11 lies beyond this plot's edge at 6.5, so in a row it falls in the next
        // plot.
        Springboard.AddTo(plot.Scene, plot.At(1.2f), new RideColors(Bright.Silver, Bright.Cherry), goal: plot.At(11, z: -1, y: 5));
        YarnRescue.AddTo(plot.Scene, plot.At(0, -3.2f), width: 7);
    }
}
