/*
 * Spreads snow over an area of 11 by 4, which stays within the plot's width of 13, and adds a
 * laden pine and a snowman.
 */
namespace Gallery;

internal static class SnowPlot
{
    public static void Build(Plot plot)
    {
        Snow.AddTo(plot.Scene, plot.At(0, -0.6f), new Vector2(11, 4));
        // The load is placed by an offset of 2.4 up and half a unit forward, and needs at least
        // one entry in SnowyPines.
        Snow.AddLoad(Trees.SnowyPines[0].AddTo(plot.Scene, plot.At(-3.6f, 2.6f)), new Vector3(0, 2.4f, -0.5f), fall: 2.2f);
        WinterThings.Snowman.AddTo(plot.Scene, plot.At(3.8f, 2.2f), turn: -12).AnswerTouch("sfx_crunch", swing: 5);
    }
}
