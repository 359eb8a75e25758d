/*
 * Places a peekaboo cupboard at z = 1.4 in four colours and hands it the gardener.
 */
namespace Gallery;

internal static class PeekabooCupboardPlot
{
    public static void Build(Plot plot) =>
        PeekabooCupboard.AddTo(plot.Scene, plot.At(0, 1.4f), new RideColors(Bright.Teal, Bright.White, Bright.Pink, Bright.Sun), People.Gardener);
}
