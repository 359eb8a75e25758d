/*
 * Sets up a market stall with the gardener and three wares, an apple, a melon and a banana, each
 * marked as food and as fruit.
 */
namespace Gallery;

internal static class MarketStallPlot
{
    public static void Build(Plot plot) =>
        MarketStall.AddTo(plot.Scene, plot.At(0), new RideColors(Bright.Cherry, Bright.Sun, Bright.Teal, Bright.Pink), People.Gardener,
        MarketStall.Ware(Food.Apple, Traits.Food, Traits.Fruit), MarketStall.Ware(Food.Melon, Traits.Food, Traits.Fruit),
        MarketStall.Ware(Food.Banana, Traits.Food, Traits.Fruit));
}
