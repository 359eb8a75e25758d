/*
 * Sets up two targets at different depths, then two heroes as throwers.
 */
namespace Gallery;

internal static class TargetPlot
{
    public static void Build(Plot plot)
    {
        ThrowingTarget.AddTo(plot.Scene, plot.At(-0.9f, 2.2f), new RideColors(Bright.Cherry, Bright.Sun, Bright.Pink));
        ThrowingTarget.AddTo(plot.Scene, plot.At(1.1f, 3), new RideColors(Bright.Blue, Bright.Teal, Bright.Tangerine));
        // Both figures are made while the arguments are worked out, so they are in the scene
        // before AddThrowers runs.
        ThrowingTarget.AddThrowers(plot.Scene, plot.Scene.AddFigure(Heroes.Thudd, plot.At(-1.5f).X, -1.4f),
            plot.Scene.AddFigure(Heroes.Zuvia, plot.At(1.5f).X, -1.4f));
    }
}
