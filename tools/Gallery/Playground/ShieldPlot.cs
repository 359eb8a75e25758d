namespace Gallery;

internal static class ShieldPlot
{
    public static void Build(Plot plot) =>
        ShieldStand.AddTo(plot.Scene, plot.At(1.2f, 0), plot.Scene.AddFigure(Heroes.Voltan, plot.At(-0.4f).X, -0.6f), Bright.Cherry, Bright.White, Bright.Blue);
}
