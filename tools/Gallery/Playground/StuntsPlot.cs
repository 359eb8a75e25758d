namespace Gallery;

/// <summary>Heroes who each get up and down in a way of their own.</summary>
internal static class StuntsPlot
{
    private static readonly Figure[] Guests = [Heroes.Thudd, Heroes.Zuvia, Heroes.Hummera, Heroes.Pintor, Heroes.Voltan];

    public static void Build(Plot plot)
    {
        StuntTower.AddTo(plot.Scene, plot.At(0), new RideColors(Bright.Teal, Bright.Tangerine));
        ShowBell.AddTo(plot.Scene, plot.At(-2.6f, z: 1.2f), new RideColors(Bright.Grape, Bright.Sun));
        for (int i = 0; i < Guests.Length; i++)
        {
            plot.Scene.AddFigure(Guests[i], plot.At(i * 1.5f - 3).X, -0.4f);
        }
    }
}
