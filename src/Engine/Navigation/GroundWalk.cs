using System.Numerics;

namespace Engine;

/// <summary>
/// Which ground counts: by areas, and whether also where an obstacle stands that cuts no hole.
/// It does for those who ask about the ground, and does not for those who walk.
/// </summary>
internal readonly record struct Passage(int AreaMask, bool IsForWalking)
{
    public bool Allows(GroundGrid grid, int cell) =>
        cell != GroundGrid.None && IsIn(grid.Areas[cell]) && (IsForWalking ? grid.IsFree(cell) : grid.IsOpen(cell));

    public bool Allows(in GroundPatches.Patch patch) => patch.IsUsed && IsIn(patch.Area) && !(IsForWalking && patch.IsOccupied);

    private bool IsIn(int area) => (AreaMask >> area & 1) != 0;
}

/// <summary>Going straight over the ground from cell to cell, as far as it goes.</summary>
internal static class GroundWalk
{
    /// <summary>A point is kept this share of a cell away from the cell's border, so that nobody can tell it in two cells.</summary>
    public const float Margin = 0.01f;

    public static bool IsStraight(GroundGrid grid, int start, Vector2 from, Vector2 to, Passage passage) =>
        Go(grid, ref start, from, to, passage, out _, out _);

    /// <summary>Goes toward a point and slides along what is in the way.</summary>
    public static Vector2 Slide(GroundGrid grid, ref int cell, Vector2 from, Vector2 to, Passage passage)
    {
        if (Go(grid, ref cell, from, to, passage, out Vector2 reached, out bool isWallAcrossX))
        {
            return reached;
        }

        Vector2 along = isWallAcrossX
            ? new Vector2(reached.X, reached.Y + LeastSlide(grid, to.Y - reached.Y))
            : new Vector2(reached.X + LeastSlide(grid, to.X - reached.X), reached.Y);
        Go(grid, ref cell, reached, along, passage, out reached, out _);
        return reached;
    }

    /// <summary>Goes toward a point. Answers whether it got there, and the last cell and place it came to.</summary>
    public static bool Go(GroundGrid grid, ref int cell, Vector2 from, Vector2 to, Passage passage, out Vector2 reached, out bool isWallAcrossX)
    {
        Vector2 start = (from - grid.Origin) / grid.CellSize;
        Vector2 way = (to - grid.Origin) / grid.CellSize - start;
        int x = (int)MathF.Floor(start.X);
        int z = (int)MathF.Floor(start.Y);
        int stepX = way.X < 0 ? -1 : 1;
        int stepZ = way.Y < 0 ? -1 : 1;
        float perX = way.X == 0 ? float.PositiveInfinity : 1 / MathF.Abs(way.X);
        float perZ = way.Y == 0 ? float.PositiveInfinity : 1 / MathF.Abs(way.Y);
        float nextX = way.X == 0 ? float.PositiveInfinity : (stepX > 0 ? x + 1 - start.X : start.X - x) * perX;
        float nextZ = way.Y == 0 ? float.PositiveInfinity : (stepZ > 0 ? z + 1 - start.Y : start.Y - z) * perZ;
        isWallAcrossX = false;
        while (MathF.Min(nextX, nextZ) < 1)
        {
            int sideways = grid.Link(cell, stepX < 0 ? 2 : 0);
            int onwards = grid.Link(cell, stepZ < 0 ? 3 : 1);
            bool isAtCorner = MathF.Abs(nextX - nextZ) * MathF.Abs(way.X) < 1e-3f;
            bool goesSideways = isAtCorner ? passage.Allows(grid, sideways) : nextX < nextZ;
            int next = goesSideways ? sideways : onwards;
            if (!passage.Allows(grid, next))
            {
                isWallAcrossX = goesSideways;
                reached = Inside(grid, x, z, start + way * MathF.Min(nextX, nextZ));
                return false;
            }

            cell = next;
            if (goesSideways)
            {
                x += stepX;
                nextX += perX;
            }
            else
            {
                z += stepZ;
                nextZ += perZ;
            }
        }

        reached = Inside(grid, x, z, start + way);
        return true;
    }

    /// <summary>
    /// A shorter step would end at the same border again, and who walks almost straight against a corner would stay there for ever.
    /// </summary>
    private static float LeastSlide(GroundGrid grid, float step) =>
        MathF.CopySign(MathF.Max(MathF.Abs(step), step == 0 ? 0 : 3 * Margin * grid.CellSize), step);

    private static Vector2 Inside(GroundGrid grid, int x, int z, Vector2 place) => grid.Origin + grid.CellSize * new Vector2(
        Math.Clamp(place.X, x + Margin, x + 1 - Margin),
        Math.Clamp(place.Y, z + Margin, z + 1 - Margin));
}
