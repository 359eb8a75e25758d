namespace Gallery;

/// <summary>Goes up and down a small lake.</summary>
internal static class BoatPlot
{
    /// <summary>
    /// Two flattened balls make the lake. The cream one is a little wider and lower, so only its
    /// edge shows, as a shore. Finish counts for what is made after it.
    /// </summary>
    private static readonly Model Lake = new("Lake", make =>
    {
        make.Finish = Finish.Dull;
        make.Ball(new Vector3(5.6f, 0.05f, 1.5f), new Vector3(0, 0.02f, 0), Bright.Cream);
        make.Finish = Finish.Shiny;
        make.Ball(new Vector3(5.4f, 0.06f, 1.35f), new Vector3(0, 0.03f, 0), Bright.Sky);
    });

    public static void Build(Plot plot)
    {
        Lake.AddTo(plot.Scene, plot.At(0));
        plot.Scene.AddBoat(plot.At(0, y: 0.04f), reach: 2.8f);
    }
}
