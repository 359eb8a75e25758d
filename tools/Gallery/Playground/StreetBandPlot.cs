/*
 * Places a street band and names its three heroes by trait, not by figure, so no figures are added
 * here.
 */
namespace Gallery;

internal static class StreetBandPlot
{
    public static void Build(Plot plot) => StreetBand.AddTo(
        plot.Scene, plot.At(0, z: 1.4f), new RideColors(Bright.Blue, Bright.Cream, Bright.Tangerine, Bright.Grape, Bright.Sky, Bright.Sun),
        Traits.Kippo, Traits.Twirlo, Traits.Driftwing);
}
