/*
 * Places a goo pot at z = 0.8 and passes it four single colours.
 */
namespace Gallery;

internal static class GooPotPlot
{
    public static void Build(Plot plot) => GooPot.AddTo(plot.Scene, plot.At(0, 0.8f), Bright.Lime, Bright.Pink, Bright.Tangerine, Bright.Grape);
}
