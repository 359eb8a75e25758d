/*
 * Places an umbrella stand at z = 0.8 with six colours.
 */
namespace Gallery;

internal static class UmbrellasPlot
{
    public static void Build(Plot plot) =>
        UmbrellaStand.AddTo(plot.Scene, plot.At(0, 0.8f),
            new RideColors(Bright.Grape, Bright.Sun, Bright.Cherry, Bright.Teal, Bright.Tangerine, Bright.Pink));
}
