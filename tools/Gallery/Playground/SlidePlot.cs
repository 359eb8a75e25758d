/*
 * Places a slide at z = 1, a little off the middle at x = -0.8.
 */
namespace Gallery;

internal static class SlidePlot
{
    public static void Build(Plot plot) => Slide.AddTo(plot.Scene, plot.At(-0.8f, 1), new RideColors(Bright.Sky, Bright.Tangerine, Bright.Sun));
}
