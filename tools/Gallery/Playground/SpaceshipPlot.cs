namespace Gallery;

/// <summary>Takes off as soon as somebody sits in it.</summary>
internal static class SpaceshipPlot
{
    public static void Build(Plot plot) => plot.Scene.AddSpaceship(plot.At(0));
}
