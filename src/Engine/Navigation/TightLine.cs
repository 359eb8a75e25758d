using System.Numerics;

namespace Engine;

/// <summary>Draws the shortest line through a row of openings: it bends only where the ground makes it.</summary>
internal sealed class TightLine(GroundGrid grid, GroundPatches patches)
{
    /// <summary>As a share of a cell.</summary>
    private const float CornerRoom = 0.2f;

    private readonly List<(Vector2 Point, int Cell)> bends = [];

    /// <param name="portals">Each with the patch behind it. The last one is the end of the way.</param>
    /// <param name="path">Gets the points.</param>
    public void Draw(List<(Portal Portal, int Patch)> portals, Vector3 start, int startCell, Passage passage, NavPath path)
    {
        var from = new Vector2(start.X, start.Z);
        PullTight(portals, from);
        Straighten(from, startCell, passage);
        CutBends(from, startCell, passage);
        Straighten(from, startCell, passage);
        Write(start, passage, path);
    }

    /// <summary>Pulls a string through the openings: it bends only where it must.</summary>
    private void PullTight(List<(Portal Portal, int Patch)> portals, Vector2 start)
    {
        bends.Clear();
        Vector2 corner = start;
        Vector2 left = start;
        Vector2 right = start;
        int leftAt = 0;
        int rightAt = 0;
        for (int i = 0; i < portals.Count; i++)
        {
            Portal portal = portals[i].Portal;
            bool bendsLeft = false;
            bool bendsRight = false;
            if (Turn(corner, right, portal.Right) >= 0)
            {
                if (right == corner || Turn(corner, left, portal.Right) < 0)
                {
                    (right, rightAt) = (portal.Right, i);
                }
                else
                {
                    bendsLeft = true;
                }
            }

            if (!bendsLeft && Turn(corner, left, portal.Left) <= 0)
            {
                if (left == corner || Turn(corner, right, portal.Left) > 0)
                {
                    (left, leftAt) = (portal.Left, i);
                }
                else
                {
                    bendsRight = true;
                }
            }

            if (bendsLeft || bendsRight)
            {
                i = bendsLeft ? leftAt : rightAt;
                corner = bendsLeft ? left : right;
                left = right = corner;
                leftAt = rightAt = i;
                AddBend(corner, portals[i].Patch);
            }
        }

        if (corner != portals[^1].Portal.Left)
        {
            AddBend(portals[^1].Portal.Left, portals[^1].Patch);
        }
    }

    /// <summary>Positive when c lies to the left of the way from a to b, seen from above.</summary>
    private static float Turn(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);

    private void AddBend(Vector2 point, int patch)
    {
        GroundPatches.Patch place = patches[patch];
        int x = Math.Clamp(grid.CellX(point.X), place.MinX, place.EndX - 1);
        int z = Math.Clamp(grid.CellZ(point.Y), place.MinZ, place.EndZ - 1);
        bends.Add((point, patches.CellAt(patch, x, z)));
    }

    /// <summary>Drops the bends that the patches asked for but the ground doesn't.</summary>
    private void Straighten(Vector2 start, int startCell, Passage passage)
    {
        (Vector2 here, int cell) = (start, startCell);
        int kept = 0;
        for (int i = 0; i < bends.Count; i++)
        {
            int reached = cell;
            bool isNeedless = i + 1 < bends.Count
                && GroundWalk.Go(grid, ref reached, here, bends[i + 1].Point, passage, out _, out _)
                && IsSameGround(reached, bends[i + 1]);
            if (!isNeedless)
            {
                bends[kept++] = bends[i];
                (here, cell) = bends[i];
            }
        }

        bends.RemoveRange(kept, bends.Count - kept);
    }

    /// <summary>Cuts each bend short on both sides: the patches may have led round it in too wide a curve.</summary>
    private void CutBends(Vector2 start, int startCell, Passage passage)
    {
        for (int i = 0; i + 1 < bends.Count; i++)
        {
            bends[i] = MoveAlong(bends[i], bends[i + 1], i == 0 ? (start, startCell) : bends[i - 1], passage);
            bends[i] = MoveAlong(bends[i], i == 0 ? (start, startCell) : bends[i - 1], bends[i + 1], passage);
        }
    }

    /// <summary>Moves a bend toward one neighbour for as long as the other still sees it.</summary>
    private (Vector2 Point, int Cell) MoveAlong(
        (Vector2 Point, int Cell) bend, (Vector2 Point, int Cell) toward, (Vector2 Point, int Cell) seenFrom, Passage passage)
    {
        (Vector2 Point, int Cell) best = bend;
        float share = 0;
        for (float step = 0.5f; step > 0.03f; step /= 2)
        {
            (Vector2 Point, int Cell) candidate = (Vector2.Lerp(bend.Point, toward.Point, share + step), bend.Cell);
            int reached = seenFrom.Cell;
            if (GroundWalk.Go(grid, ref candidate.Cell, bend.Point, candidate.Point, passage, out _, out _)
                && GroundWalk.Go(grid, ref reached, seenFrom.Point, candidate.Point, passage, out _, out _)
                && IsSameGround(reached, candidate))
            {
                share += step;
                best = candidate;
            }
        }

        return best;
    }

    private void Write(Vector3 start, Passage passage, NavPath path)
    {
        path.Points.Add(start);
        var before = new Vector2(start.X, start.Z);
        for (int i = 0; i < bends.Count; i++)
        {
            (Vector2 point, int cell) = bends[i];
            if (i + 1 < bends.Count)
            {
                // A little room at each corner keeps walkers from scraping along it.
                Vector2 outward = ((point - before).Normalized() - (bends[i + 1].Point - point).Normalized()).Normalized();
                GroundWalk.Go(grid, ref cell, point, point + outward * (CornerRoom * grid.CellSize), passage, out point, out _);
            }

            path.Points.Add(new Vector3(point.X, grid.HeightAt(cell, point), point.Y));
            before = point;
        }
    }

    /// <summary>A bend lies on the border of two cells: either will do, but not one of another floor.</summary>
    private bool IsSameGround(int cell, (Vector2 Point, int Cell) bend) =>
        MathF.Abs(grid.HeightAt(cell, bend.Point) - grid.HeightAt(bend.Cell, bend.Point)) < 0.1f;
}
