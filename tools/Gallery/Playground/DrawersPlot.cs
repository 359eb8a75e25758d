using Bravonauts.BrickBuilding;

namespace Gallery;

/// <summary>Drawers full of bricks, friends and things, with a wall to build on.</summary>
internal static class DrawersPlot
{
    public static void Build(Plot plot)
    {
        BuildYourOwnController wall = BrickWall.AddTo<BuildYourOwnController>(plot.Scene, plot.Services, plot.At(0, 1), plates: 3, Bright.Leaf);
        BuildDrawers.AddTo(plot.Scene, plot.Services, wall, depth: plot.At(0, -1.5f).Z);
    }
}
