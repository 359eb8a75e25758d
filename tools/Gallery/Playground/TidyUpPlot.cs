/*
 * Sets up the tidying game with five things, four toys and a guitar.
 */
namespace Gallery;

internal static class TidyUpPlot
{
    /// <summary>
    /// The second position is only an x, shifted to this plot by At.
    /// </summary>
    public static void Build(Plot plot) =>
        TidyUp.AddTo(plot.Scene, plot.At(4.6f, 2.6f), plot.At(-1).X, Toys.BeachBall, Toys.StarBall, Toys.Kite, Toys.Skateboard, Instruments.Guitar);
}
