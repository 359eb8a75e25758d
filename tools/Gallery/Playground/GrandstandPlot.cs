namespace Gallery;

/// <summary>Sixty people who cheer when a finger touches them.</summary>
internal static class GrandstandPlot
{
    public static void Build(Plot plot) => Grandstand.AddTo(
        plot.Scene, plot.At(0, z: 2.4f), new RideColors(Bright.Sky, Bright.White, Bright.Cherry, Bright.Sun, Bright.Leaf), rows: 5, inRow: 12);
}
