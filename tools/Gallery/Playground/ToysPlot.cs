namespace Gallery;

/// <summary>What every place has: something to sit on, to eat, to throw and to dance to.</summary>
internal static class ToysPlot
{
    public static void Build(Plot plot)
    {
        Furniture.Bench.AddTo(plot.Scene, plot.At(-3.6f)).AddSeat(Traits.Sitting);
        SceneObject table = Furniture.PicnicTable.AddTo(plot.Scene, plot.At(0));
        table.AddSeat(Traits.Sitting);
        table.Serve(Thing.Make(Food.Cupcake, Traits.Food), Thing.Make(Food.Juice, Traits.Drink, Traits.BeverageFull));
        MusicBox.InviteDancers(MusicBox.AddTo(plot.Scene, plot.At(4)));
        plot.Scene.AddBall(Toys.StarBall, plot.At(5).X, -1.2f);
    }
}
