namespace Gallery;

internal static class SlideQueuePlot
{
    public static void Build(Plot plot)
    {
        ComposablePeggedActivity seat = Slide.AddTo(plot.Scene, plot.At(0, 1.4f), new RideColors(Bright.Pink, Bright.Grape, Bright.Sun));
        SlideQueue.AddTo(plot.Scene, seat, plot.At(-2.9f, -0.4f), Bright.Grape);
    }
}
