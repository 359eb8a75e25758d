/*
 * Places a music box dancer at z = 0.2 and passes Zuvia as a figure, without adding her to the
 * scene here.
 */
namespace Gallery;

internal static class MusicBoxDancerPlot
{
    public static void Build(Plot plot) => MusicBoxDancer.AddTo(plot.Scene, plot.At(0, 0.2f), new RideColors(Bright.Pink, Bright.Sun), Heroes.Zuvia);
}
