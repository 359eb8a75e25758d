namespace Gallery;

/// <summary>With a loop in the middle, for which it has to lean back a little.</summary>
internal static class PipePlot
{
    public static void Build(Plot plot) => Pipe.AddTo(
        plot.Scene,
        new RideColors(Bright.Tangerine, Bright.Grape),
        plot.At(-4.4f, z: 0.2f, y: 2.6f),
        plot.At(-2.6f, z: 0.6f, y: 2.4f),
        plot.At(0, z: 0.9f, y: 2.2f),
        plot.At(1.7f, z: 1.3f, y: 3.9f),
        plot.At(0, z: 1.7f, y: 5.6f),
        plot.At(-1.7f, z: 2.1f, y: 3.9f),
        plot.At(0, z: 2.4f, y: 2.2f),
        plot.At(2.6f, z: 1.4f, y: 2.4f),
        plot.At(4.4f, z: 0.2f, y: 2.6f));
}
