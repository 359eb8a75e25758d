/*
 * Sets up a high striker with Thudd in front of it, to one side.
 */
namespace Gallery;

internal static class HighStrikerPlot
{
    public static void Build(Plot plot)
    {
        HighStriker.AddTo(plot.Scene, plot.At(0, 1.2f),
            new RideColors(Bright.Blue, Bright.Cherry, Bright.Lime, Bright.Sun, Bright.Tangerine, Bright.Cherry));
        // AddFigure takes scene coordinates: At shifts x to this plot, while z can stay plain
        // because plots are laid out along x.
        plot.Scene.AddFigure(Heroes.Thudd, plot.At(1.5f).X, -1.4f);
    }
}
