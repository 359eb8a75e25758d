using System.Numerics;

namespace Engine;

/// <summary>Finds the shortest way over the ground: first which patches to cross, then the tight line through them.</summary>
internal sealed class PathSearch(GroundGrid grid, GroundPatches patches)
{
    /// <summary>As a share of a cell.</summary>
    private const float CornerRoom = 0.2f;

    private readonly PriorityQueue<int, float> open = new();
    private readonly List<(Portal Portal, int Patch)> portals = [];
    private readonly List<(Vector2 Point, int Cell)> bends = [];
    private Visit[] visits = [];
    private int search;

    /// <summary>
    /// Fills the path with points in the mesh's own space. When the goal can't be reached, the path ends
    /// where one comes nearest to it.
    /// </summary>
    public void Find(int startCell, Vector3 start, int goalCell, Vector3 goal, Passage passage, NavPath path)
    {
        path.Clear();
        var from = new Vector2(start.X, start.Z);
        var to = new Vector2(goal.X, goal.Z);
        int reached = startCell;
        if (GroundWalk.Go(grid, ref reached, from, to, passage, out _, out _) && reached == goalCell)
        {
            path.Points.Add(start);
            path.Points.Add(goal);
            path.IsComplete = true;
            return;
        }

        int goalPatch = patches.Of(goalCell);
        int lastPatch = Search(patches.Of(startCell), from, goalPatch, goal, passage);
        path.IsComplete = lastPatch == goalPatch;
        if (!path.IsComplete)
        {
            to = patches.NearestIn(lastPatch, to);
        }

        CollectPortals(lastPatch, to);
        PullTight(from);
        Straighten(from, startCell, passage);
        CutBends(from, startCell, passage);
        Straighten(from, startCell, passage);
        Write(start, passage, path);
    }

    /// <summary>Answers the goal's patch, or the one that comes nearest to the goal.</summary>
    private int Search(int startPatch, Vector2 from, int goalPatch, Vector3 goal, Passage passage)
    {
        if (visits.Length < patches.End)
        {
            visits = new Visit[patches.End * 2];
        }

        search++;
        open.Clear();
        var to = new Vector2(goal.X, goal.Z);
        visits[startPatch] = new Visit(search, GroundGrid.None, from, 0, default);
        open.Enqueue(startPatch, 0);
        int nearest = startPatch;
        float leastDistance = float.PositiveInfinity;
        while (open.TryDequeue(out int patch, out _))
        {
            if (patch == goalPatch)
            {
                return patch;
            }

            ref Visit visit = ref visits[patch];
            if (visit.IsDone)
            {
                continue;
            }

            visit.IsDone = true;
            float distance = DistanceSquared(patch, goal);
            if (distance < leastDistance)
            {
                leastDistance = distance;
                nearest = patch;
            }

            for (int way = 0; way < GroundGrid.Ways; way++)
            {
                VisitNeighbours(patch, way, to, passage);
            }
        }

        return nearest;
    }

    private float DistanceSquared(int patch, Vector3 point)
    {
        Vector2 place = patches.NearestIn(patch, new Vector2(point.X, point.Z));
        float height = Math.Clamp(point.Y, patches[patch].Low, patches[patch].High);
        return Vector3.DistanceSquared(point, new Vector3(place.X, height, place.Y));
    }

    /// <summary>Goes along one side of a patch and tries every patch that begins there.</summary>
    private void VisitNeighbours(int patch, int way, Vector2 goal, Passage passage)
    {
        GroundPatches.Patch here = patches[patch];
        bool isUpright = way is 0 or 2;
        int x = way == 0 ? here.EndX - 1 : here.MinX;
        int z = way == 1 ? here.EndZ - 1 : here.MinZ;
        int along = isUpright ? 1 : 0;
        int length = isUpright ? here.EndZ - here.MinZ : here.EndX - here.MinX;
        int cell = patches.CellAt(patch, x, z);
        int neighbour = GroundGrid.None;
        int begin = 0;
        for (int i = 0; i <= length; i++)
        {
            int beyond = i < length ? grid.Link(cell, way) : GroundGrid.None;
            int next = beyond == GroundGrid.None ? GroundGrid.None : patches.Of(beyond);
            if (next != neighbour)
            {
                if (neighbour != GroundGrid.None)
                {
                    Enter(neighbour, patch, PortalOf(here, way, begin, i), goal, passage);
                }

                neighbour = next;
                begin = i;
            }

            if (i + 1 < length)
            {
                cell = grid.Link(cell, along);
            }
        }
    }

    /// <summary>The opening between cells begin and end of one side, its ends a little inside.</summary>
    private Portal PortalOf(in GroundPatches.Patch patch, int way, int begin, int end)
    {
        const float Inset = 2 * GroundWalk.Margin;
        Vector2 low;
        Vector2 high;
        if (way is 0 or 2)
        {
            float x = way == 0 ? patch.EndX : patch.MinX;
            low = new Vector2(x, patch.MinZ + begin + Inset);
            high = new Vector2(x, patch.MinZ + end - Inset);
        }
        else
        {
            float z = way == 1 ? patch.EndZ : patch.MinZ;
            low = new Vector2(patch.MinX + begin + Inset, z);
            high = new Vector2(patch.MinX + end - Inset, z);
        }

        low = grid.Origin + low * grid.CellSize;
        high = grid.Origin + high * grid.CellSize;
        return way is 0 or 3 ? new Portal(high, low) : new Portal(low, high);
    }

    private void Enter(int patch, int from, in Portal portal, Vector2 goal, Passage passage)
    {
        ref Visit visit = ref visits[patch];
        bool isKnown = visit.Search == search;
        if ((isKnown && visit.IsDone) || !passage.Allows(patches[patch]))
        {
            return;
        }

        ref Visit before = ref visits[from];
        Vector2 entry = portal.Crossing(before.Entry, goal);
        float cost = before.Cost + Vector2.Distance(before.Entry, entry);
        if (isKnown && cost >= visit.Cost)
        {
            return;
        }

        visit = new Visit(search, from, entry, cost, portal);
        open.Enqueue(patch, cost + Vector2.Distance(entry, goal));
    }

    private void CollectPortals(int lastPatch, Vector2 end)
    {
        portals.Clear();
        portals.Add((new Portal(end, end), lastPatch));
        for (int patch = lastPatch; visits[patch].From != GroundGrid.None; patch = visits[patch].From)
        {
            portals.Add((visits[patch].Portal, patch));
        }

        portals.Reverse();
    }

    /// <summary>Pulls a string through the openings: it bends only where it must.</summary>
    private void PullTight(Vector2 start)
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

    private readonly record struct Portal(Vector2 Left, Vector2 Right)
    {
        /// <summary>Where a straight way from one point to another goes through, or as near to it as the opening lets.</summary>
        public Vector2 Crossing(Vector2 from, Vector2 to)
        {
            Vector2 side = Left - Right;
            float width = side.Length();
            if (width < 1e-6f)
            {
                return Left;
            }

            side /= width;
            var across = new Vector2(-side.Y, side.X);
            float before = MathF.Abs(Vector2.Dot(from - Right, across));
            float after = MathF.Abs(Vector2.Dot(to - Right, across));
            float share = before + after < 1e-6f ? 0.5f : before / (before + after);
            float at = Vector2.Dot(Vector2.Lerp(from, to, share) - Right, side);
            return Right + side * Math.Clamp(at, 0, width);
        }
    }

    private record struct Visit(int Search, int From, Vector2 Entry, float Cost, Portal Portal)
    {
        public bool IsDone;
    }
}
