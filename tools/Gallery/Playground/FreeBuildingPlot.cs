using Bravonauts.BrickBuilding;

namespace Gallery;

/// <summary>A wall to build on, with the row of bricks along the upper edge.</summary>
internal static class FreeBuildingPlot
{
    public static void Build(Plot plot)
    {
        BuildYourOwnController wall = BrickWall.AddTo<BuildYourOwnController>(plot.Scene, plot.Services, plot.At(0, 1), plates: 3, Bright.Tangerine);
        FreeBuilding.AddTo(plot.Scene, wall);
    }
}
