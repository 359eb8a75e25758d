namespace Gallery;

/// <summary>Whoever hops, flies or swims instead of walking, the small ones in front.</summary>
internal static class AnimalsPlot
{
    private static readonly Figure[] Guests = [.. Birds.Singers, .. Swimmers.Fish, Birds.Seagull, Birds.Pigeon, Swimmers.BabyWhale];

    public static void Build(Plot plot)
    {
        plot.Scene.AddFigure(Swimmers.MotherWhale, plot.Middle.X + 3.4f, 4);
        for (int i = 0; i < Guests.Length; i++)
        {
            plot.Scene.AddFigure(Guests[i], plot.Middle.X - 1.6f + i % 4 * 1.05f, i / 4 * 1.2f - 2);
        }
    }
}
