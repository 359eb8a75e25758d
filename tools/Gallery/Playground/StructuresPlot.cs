/*
 * Builds a wall with four plates and sets a house, a bridge and a tower on it. The wall comes
 * first, since each structure is added to it by a starting column.
 */
using Bravonauts.BrickBuilding;

namespace Gallery;

/// <summary>A house, a bridge and a tower that build themselves.</summary>
internal static class StructuresPlot
{
    public static void Build(Plot plot)
    {
        BuildYourOwnController wall = BrickWall.AddTo<BuildYourOwnController>(plot.Scene, plot.Services, plot.At(0, 1), plates: 4, Bright.Leaf);
        // The starting columns leave ten for the house (1 to 10) and fourteen for the bridge (11
        // to 24); a wider structure would run into the next.
        Structures.AddTo(plot.Scene, wall, Structures.House, column: 1);
        Structures.AddTo(plot.Scene, wall, Structures.Bridge, column: 11);
        Structures.AddTo(plot.Scene, wall, Structures.Tower, column: 25);
    }
}
