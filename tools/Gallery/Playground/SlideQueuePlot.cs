/*
 * Places a slide queue and passes it a second spot, in front and to one side.
 */
namespace Gallery;

internal static class SlideQueuePlot
{
    public static void Build(Plot plot)
    {
        SlideQueue.AddTo(plot.Scene, plot.At(0, 1.4f), new RideColors(Bright.Pink, Bright.Grape, Bright.Sun), plot.At(-2.9f, -0.4f), Bright.Grape);
    }
}
