/*
 * Searches from patch to patch with a best-first queue, then hands the openings it crossed to
 * TightLine, which draws the actual corners. Find first tries a straight walk and needs the search
 * only if that fails. Search leaves its trail in the visits, and CollectPortals reads it
 * backwards, so it must run before the next search. The lists, queue and visits are reused between
 * calls, so one instance can do only one search at a time.
 */
using System.Numerics;

namespace Engine;

/// <summary>Finds the shortest way over the ground: first which patches to cross, then the tight line through them.</summary>
internal sealed class PathSearch(GroundGrid grid, GroundPatches patches)
{
    private readonly PriorityQueue<int, float> open = new();
    private readonly List<(Portal Portal, int Patch)> portals = [];
    private readonly TightLine line = new(grid, patches);
    /// <summary>
    /// Indexed by patch. An entry counts only if its number equals the current search, which saves
    /// wiping the array each time.
    /// </summary>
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
        // Comparing cells matters where floors lie above each other: the walk may end at the right
        // spot but on another level.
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
            // The goal itself is out of reach, so the line must end inside the last patch that was
            // reached.
            to = patches.NearestIn(lastPatch, to);
        }

        CollectPortals(lastPatch, to);
        line.Draw(portals, start, startCell, passage, path);
    }

    /// <summary>Answers the goal's patch, or the one that comes nearest to the goal.</summary>
    private int Search(int startPatch, Vector2 from, int goalPatch, Vector3 goal, Passage passage)
    {
        if (visits.Length < patches.End)
        {
            visits = new Visit[patches.End * 2];
        }

        // Starts at 1 for the first search, so the zeroed entries of a new array never pass for
        // visited.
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
            // A patch is queued again whenever a cheaper way into it turns up; the cheapest entry
            // comes out first and the rest are skipped here.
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
        // Height counts too, so a patch right below the goal isn't taken for near: for one
        // spanning 0 to 1 and a goal at 3, the gap is 2.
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
        // Runs one round past the last cell, where the neighbour becomes None, to close the last
        // run. With neighbours A, A, none, B it enters A through cells 0 to 2 and B through 3 to
        // 4.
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
        // In cells, like the patch borders; both are scaled to the grid's units below.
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
        // Left and right are as seen when crossing. Going toward larger X, left is the end with
        // the larger Z, which is the sense that TightLine's turns rely on.
        return way is 0 or 3 ? new Portal(high, low) : new Portal(low, high);
    }

    private void Enter(int patch, int from, in Portal portal, Vector2 goal, Passage passage)
    {
        ref Visit visit = ref visits[patch];
        bool isKnown = visit.Search == search;
        // Only patches being entered are checked against the passage; the start patch is not.
        if ((isKnown && visit.IsDone) || !passage.Allows(patches[patch]))
        {
            return;
        }

        ref Visit before = ref visits[from];
        Vector2 entry = portal.Crossing(before.Entry, goal);
        // Measured from entry point to entry point, as the tight line isn't known yet. With 3
        // spent so far and 2 to this entry the cost is 5; if the goal is 4 farther on, the patch
        // is queued at 9.
        float cost = before.Cost + Vector2.Distance(before.Entry, entry);
        if (isKnown && cost >= visit.Cost)
        {
            return;
        }

        visit = new Visit(search, from, entry, cost, portal);
        open.Enqueue(patch, cost + Vector2.Distance(entry, goal));
    }

    /// <summary>
    /// Gathers the openings from the end back to the start patch, whose From is None, then reverses
    /// them. A way through patches 4, 7 and 9 gives the opening into 7, the one into 9, and the end
    /// as an opening without width, so the list is never empty.
    /// </summary>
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

    private record struct Visit(int Search, int From, Vector2 Entry, float Cost, Portal Portal)
    {
        /// <summary>
        /// Not a constructor value, so an entry that Enter replaces starts out as not done.
        /// </summary>
        public bool IsDone;
    }
}
