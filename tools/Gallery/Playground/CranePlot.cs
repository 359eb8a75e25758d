namespace Gallery;

/// <summary>To spin, to raise and to wobble. The first touch lets its ball fall.</summary>
internal static class CranePlot
{
    public static void Build(Plot plot) => WreckingCrane.AddTo(plot.Scene, plot.At(-0.6f, z: 1.2f));
}
