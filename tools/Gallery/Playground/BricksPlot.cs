/*
 * Builds a wall of three plates and hands it to a FirstBricks component, together with a starting
 * place and the list of loose bricks.
 */
using Bravonauts.BrickBuilding;

namespace Gallery;

/// <summary>A wall to build on, with some bricks that lie ready.</summary>
internal static class BricksPlot
{
    private static readonly Color[] Colors = [Bright.Cherry, Bright.Sun, Bright.Sky, Bright.Pink, Bright.Lime];

    public static void Build(Plot plot)
    {
        BuildYourOwnController wall = BrickWall.AddTo<BuildYourOwnController>(plot.Scene, plot.Services, plot.At(0, 1), plates: 3, Bright.Leaf);
        plot.Scene.Create("Bricks to begin with").Add<FirstBricks>(it =>
        {
            (it.wall, it.first) = (wall, plot.At(-5, 0.2f, 0.2f));
            // Seven bricks share five colours, so the sixth starts again with cherry. The numbers
            // are the bricks' columns.
            it.loose = [.. new[] { 2, 4, 1, 3, 6, 2, 4 }.Select((columns, i) => (BrickKind.Block(columns), Colors[i % Colors.Length]))];
        });
    }
}
