/*
 * Adds a conveyor belt 4.2 long and a star ball well off to the side.
 */
namespace Gallery;

internal static class ConveyorBeltPlot
{
    public static void Build(Plot plot)
    {
        ConveyorBelt.AddTo(plot.Scene, plot.At(0, -1.9f), new RideColors(Bright.Tangerine, Bright.Sun), length: 4.2f);
        plot.Scene.AddBall(Toys.StarBall, plot.At(5.2f).X, -1.2f);
    }
}
