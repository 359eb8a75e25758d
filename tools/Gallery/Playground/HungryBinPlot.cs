/*
 * Pairs a hungry bin with a snack table that serves a beach ball and an apple, of which only the
 * apple has the food trait.
 */
namespace Gallery;

internal static class HungryBinPlot
{
    public static void Build(Plot plot)
    {
        HungryBin.AddTo(plot.Scene, plot.At(1.2f, 0.8f), new RideColors(Bright.Grape, Bright.Lime));
        Furniture.SnackTable.AddTo(plot.Scene, plot.At(-1.4f, 0.6f))
            .Serve(Thing.Make(Toys.BeachBall, Traits.Bouncy), Thing.Make(Food.Apple, Traits.Food, Traits.Fruit));
    }
}
