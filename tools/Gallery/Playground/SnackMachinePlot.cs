/*
 * Sets up a snack machine with two wares, cookies and cupcakes; only the cupcake carries a trait
 * of its own besides food.
 */
namespace Gallery;

internal static class SnackMachinePlot
{
    public static void Build(Plot plot) =>
        SnackMachine.AddTo(plot.Scene, plot.At(0), new RideColors(Bright.Teal, Bright.Tangerine, Bright.Cherry, Bright.Sun, Bright.Grape),
        MarketStall.Ware(Food.Cookie, Traits.Food), MarketStall.Ware(Food.Cupcake, Traits.Food, Traits.Cupcake));
}
