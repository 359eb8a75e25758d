/*
 * Adds Voltan first, because both calls on ShieldStand need his figure: one sets up the stand, the
 * other gives to him, in the same three colours.
 */
namespace Gallery;

internal static class ShieldPlot
{
    public static void Build(Plot plot)
    {
        MonoActor voltan = plot.Scene.AddFigure(Heroes.Voltan, plot.At(-0.4f).X, -0.6f);
        ShieldStand.AddTo(plot.Scene, plot.At(1.2f, 0), new RideColors(Bright.Cherry, Bright.White, Bright.Blue), voltan);
        ShieldStand.GiveTo(plot.Scene, new RideColors(Bright.Cherry, Bright.White, Bright.Blue), voltan);
    }
}
