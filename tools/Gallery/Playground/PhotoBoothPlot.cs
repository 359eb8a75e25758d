/*
 * Sets up a photo booth with six colours and six heroes, passed as figures and not added to the
 * scene here.
 */
namespace Gallery;

internal static class PhotoBoothPlot
{
    public static void Build(Plot plot) =>
        PhotoBooth.AddTo(plot.Scene, plot.At(0),
            new RideColors(Bright.Cherry, Bright.Sun, Bright.Teal, Bright.Pink, Bright.Sky, Bright.Lime),
        Heroes.Kippo, Heroes.Twirlo, Heroes.Driftwing, Heroes.Thudd, Heroes.Zuvia, Heroes.Voltan);
}
