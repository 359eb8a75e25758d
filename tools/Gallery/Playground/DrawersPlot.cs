namespace Gallery;

/// <summary>Drawers with everybody and everything.</summary>
internal static class DrawersPlot
{
    public static void Build(Plot plot) => BuildDrawers.AddTo(plot.Scene, plot.Services, depth: plot.At(0, -1.5f).Z);
}
