/*
 * Builds a GroundGrid from the faces of the geometry, in passes that each need the one before.
 * FindGround fills first and heights, where the cells of column c run from first[c] up to, but not
 * including, first[c + 1]; Link then joins cells of neighbouring columns by their heights. The
 * grid takes these arrays as they are, without a copy. KeepFromEdges then opens every cell and
 * closes those too near an edge, going by the links, and CloseNooks shuts the small pockets that
 * this has cut off.
 */
using System.Numerics;

namespace Engine;

/// <summary>Turns triangles into the cells on which a character can stand.</summary>
internal sealed class GroundBake
{
    /// <summary>Closer than this in height, two faces lie on each other.</summary>
    private const float Touching = 0.01f;

    private const int MostColumns = 1_000_000;

    /// <summary>In square units: there one can stand but not walk.</summary>
    private const float LargestNook = 0.5f;

    private static readonly float Diagonal = MathF.Sqrt(2);

    private readonly NavSettings settings;
    private readonly int width;
    private readonly int depth;
    /// <summary>
    /// Has one entry more than there are columns, so that the last column has an end too.
    /// </summary>
    private readonly int[] first;
    /// <summary>
    /// Starts with room for one cell per column; FindGround replaces it when it grows and trims it
    /// at the end, because its length becomes the grid's cell count.
    /// </summary>
    private float[] heights;

    private GroundBake(NavSettings settings, int width, int depth)
    {
        this.settings = settings;
        this.width = width;
        this.depth = depth;
        first = new int[width * depth + 1];
        heights = new float[width * depth];
    }

    public static GroundGrid Bake(NavGeometry geometry, NavSettings settings)
    {
        Bounds bounds = geometry.ShapeCount == 0 ? default : geometry.Bounds();
        float cellSize = Math.Max(settings.cellSize, 0.01f);
        if (bounds.Size.X * bounds.Size.Z / (cellSize * cellSize) > MostColumns)
        {
            // Spreads the area over about MostColumns cells: ground of 2000 by 2000 gets cells of
            // 2.
            cellSize = MathF.Sqrt(bounds.Size.X * bounds.Size.Z / MostColumns);
            Log.Warning($"The ground to walk on is {bounds.Size.X:0} by {bounds.Size.Z:0} and gets coarse cells of {cellSize:0.##}. Keep colliders that are no scenery out of it.");
        }

        var origin = new Vector2(bounds.Min.X, bounds.Min.Z);
        // The 0.01 forgives rounding: 10.004 cells make 10 columns, not 11. Flat or empty bounds
        // still get one column.
        int width = Math.Max(1, (int)MathF.Ceiling(bounds.Size.X / cellSize - 0.01f));
        int depth = Math.Max(1, (int)MathF.Ceiling(bounds.Size.Z / cellSize - 0.01f));
        var bake = new GroundBake(settings, width, depth);
        bake.FindGround(new GroundRow(geometry, origin, width, cellSize, settings.maxSlope));
        // Must come after FindGround, which may have put another array into heights; Link also
        // reads both arrays.
        var grid = new GroundGrid(origin, cellSize, width, depth, bake.first, bake.heights, bake.Link(cellSize));
        KeepFromEdges(grid, settings.agentRadius / cellSize);
        CloseNooks(grid);
        return grid;
    }

    private void FindGround(GroundRow row)
    {
        int count = 0;
        for (int z = 0; z < depth; z++)
        {
            row.Load(z);
            for (int x = 0; x < width; x++)
            {
                int begin = count;
                first[z * width + x] = begin;
                for (int i = row.First(x); i != GroundRow.None; i = row[i].Next)
                {
                    if (row[i].Face == GroundRow.Face.Ground && CanStandOn(row, x, i))
                    {
                        if (count == heights.Length)
                        {
                            // Doubling works from the start, since width and depth are at least 1
                            // and the array is thus never empty.
                            Array.Resize(ref heights, count * 2);
                        }

                        heights[count++] = row[i].Low;
                    }
                }

                if (count > begin + 1)
                {
                    // Ascending order is a rule of the grid: FindUnder starts at a column's
                    // topmost cell and goes down until one is low enough.
                    heights.AsSpan(begin, count - begin).Sort();
                }
            }
        }

        first[^1] = count;
        Array.Resize(ref heights, count);
    }

    private bool CanStandOn(GroundRow row, int column, int ground)
    {
        float feet = row[ground].Low;
        float head = feet + settings.agentHeight;
        for (int i = row.First(column); i != GroundRow.None; i = row[i].Next)
        {
            ref readonly GroundRow.Crossing other = ref row[i];
            // What is steep but low is stepped over, such as the lip where a ramp meets its landing.
            bool isSteep = other.Face is GroundRow.Face.Wall or GroundRow.Face.Steep;
            // Anything that reaches into the span from just above the feet up to the head blocks.
            // With feet at 0, a step height of 0.3 and a body height of 2, a wall up to 0.25 is
            // passed over, one up to 0.5 blocks, and so does a ceiling at 1.8.
            bool isInTheWay = other.High > feet + (isSteep ? settings.stepHeight : Touching) && other.Low < head;
            // Of faces that coincide, the one with the lowest index stays. Without comparing
            // indices they would rule each other out and leave a hole.
            bool isSameGround = i < ground && other.Face == GroundRow.Face.Ground && MathF.Abs(other.Low - feet) <= Touching;
            // The last test finds ground buried in something tall, where no face lies between feet
            // and head to give it away.
            if (isInTheWay || isSameGround || (other.Low >= head && IsInside(row, column, feet, other)))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Whether a height lies in the solid below this upper face: between it and the underside of the same shape.</summary>
    private static bool IsInside(GroundRow row, int column, float height, in GroundRow.Crossing top)
    {
        if (top.Face is GroundRow.Face.Wall or GroundRow.Face.Underside)
        {
            return false;
        }

        float nearest = float.NegativeInfinity;
        bool isSolid = false;
        for (int i = row.First(column); i != GroundRow.None; i = row[i].Next)
        {
            ref readonly GroundRow.Crossing other = ref row[i];
            if (other.Shape == top.Shape && other.Face != GroundRow.Face.Wall && other.Low < top.Low && other.Low > nearest)
            {
                nearest = other.Low;
                isSolid = other.Face == GroundRow.Face.Underside;
            }
        }

        // The nearest face below the top decides. For feet at 0 and a top at 5, an underside at 0
        // means inside, but one at 3 means below a bridge. If the nearest is another upper face,
        // or there is none, nothing counts as solid.
        return isSolid && nearest <= height + Touching;
    }

    /// <summary>Joins each cell with those beside it that are one step away.</summary>
    private short[] Link(float cellSize)
    {
        // Limited to 85 degrees because the tangent grows without bound towards 90.
        float slope = MathF.Tan(Math.Clamp(settings.maxSlope, 0, 85) * MathF.PI / 180);
        // Coarse cells rise more from one to the next than a step: at 45 degrees, cells of 1 need
        // 1.1. With the step height alone, such a ramp would fall apart.
        float climb = MathF.Max(settings.stepHeight, slope * cellSize * 1.1f);
        short[] links = new short[heights.Length * GroundGrid.Ways];
        for (int z = 0; z < depth; z++)
        {
            for (int x = 0; x < width; x++)
            {
                int column = z * width + x;
                for (int cell = first[column]; cell < first[column + 1]; cell++)
                {
                    // Looking right and away is enough, as Join also writes the way back.
                    if (x + 1 < width)
                    {
                        Join(links, cell, column + 1, 0, climb);
                    }

                    if (z + 1 < depth)
                    {
                        Join(links, cell, column + width, 1, climb);
                    }
                }
            }
        }

        return links;
    }

    private void Join(short[] links, int cell, int column, int way, float climb)
    {
        int best = GroundGrid.None;
        for (int other = first[column]; other < first[column + 1]; other++)
        {
            float step = MathF.Abs(heights[other] - heights[cell]);
            if (step <= climb)
            {
                // Narrowing the limit leaves the cell nearest in height; on a tie the later,
                // higher one wins.
                climb = step;
                best = other;
            }
        }

        // A cell that already has a partner on that side keeps it, so links stay mutual. The lower
        // cell of a column chooses first, and who comes too late gets no second choice.
        if (best != GroundGrid.None && links[best * GroundGrid.Ways + GroundGrid.Opposite(way)] == 0)
        {
            // Later columns have higher numbers, so this is above 0, which stands for no link. A
            // distance too big for a short throws instead of leading to a wrong cell.
            short steps = checked((short)(best - cell));
            links[cell * GroundGrid.Ways + way] = steps;
            links[best * GroundGrid.Ways + GroundGrid.Opposite(way)] = (short)-steps;
        }
    }

    /// <summary>Closes the cells that are nearer to a wall or an edge than this many cells.</summary>
    private static void KeepFromEdges(GroundGrid grid, float radius)
    {
        float[] distances = new float[grid.Count];
        // The starting value is also the limit, since Reach takes only smaller distances. For a
        // radius of 1.5 cells it is 1.49: a cell at the edge, 0.5 away, closes, and the next, at
        // 1.5, stays open.
        Array.Fill(distances, radius - 0.01f);
        Array.Fill(grid.IsGround, true);
        Queue<int> spreading = [];
        for (int cell = 0; cell < grid.Count; cell++)
        {
            Reach(cell, DistanceToOwnEdge(grid, cell));
        }

        while (spreading.TryDequeue(out int cell))
        {
            // A cell may be queued repeatedly, but only when its distance has shrunk, so the
            // spreading ends.
            float distance = distances[cell];
            for (int way = 0; way < GroundGrid.Ways; way++)
            {
                int next = grid.Link(cell, way);
                if (next != GroundGrid.None)
                {
                    Reach(next, distance + 1);
                    // One step and then a quarter turn leads to the diagonal neighbour; the four
                    // ways cover all four corners.
                    Reach(grid.Link(next, (way + 1) % GroundGrid.Ways), distance + Diagonal);
                }
            }
        }

        void Reach(int cell, float distance)
        {
            if (cell != GroundGrid.None && distance < distances[cell])
            {
                distances[cell] = distance;
                grid.IsGround[cell] = false;
                spreading.Enqueue(cell);
            }
        }
    }

    /// <summary>Closes nooks between bushes, say, from which all gaps are too narrow: whoever got there would never find a way out.</summary>
    private static void CloseNooks(GroundGrid grid)
    {
        // As a number of cells: 50 for cells of 0.1.
        float most = LargestNook / (grid.CellSize * grid.CellSize);
        bool[] isKnown = new bool[grid.Count];
        List<int> nook = [];
        for (int cell = 0; cell < grid.Count; cell++)
        {
            if (!grid.IsGround[cell] || isKnown[cell])
            {
                continue;
            }

            nook.Clear();
            nook.Add(cell);
            isKnown[cell] = true;
            // The list grows while it is walked, until it holds all open cells linked to the
            // first.
            for (int i = 0; i < nook.Count; i++)
            {
                for (int way = 0; way < GroundGrid.Ways; way++)
                {
                    int next = grid.Link(nook[i], way);
                    if (next != GroundGrid.None && grid.IsGround[next] && !isKnown[next])
                    {
                        isKnown[next] = true;
                        nook.Add(next);
                    }
                }
            }

            if (nook.Count <= most && HasGapToOthers(grid, nook))
            {
                nook.ForEach(closed => grid.IsGround[closed] = false);
            }
        }
    }

    /// <summary>What stands alone, such as a table's top, is no nook.</summary>
    private static bool HasGapToOthers(GroundGrid grid, List<int> nook)
    {
        HashSet<int> seen = [.. nook];
        Queue<int> gaps = new(nook);
        // Spreads from the nook through closed cells only. As the nook holds all open cells linked
        // to it, any other open cell found belongs to different ground.
        while (gaps.TryDequeue(out int cell))
        {
            for (int way = 0; way < GroundGrid.Ways; way++)
            {
                int next = grid.Link(cell, way);
                if (next == GroundGrid.None || !seen.Add(next))
                {
                    continue;
                }

                if (grid.IsGround[next])
                {
                    return true;
                }

                gaps.Enqueue(next);
            }
        }

        return false;
    }

    /// <summary>
    /// Measured in cells from the centre: 0.5 to a missing side, about 0.71 to a missing corner.
    /// Infinity is never below the limit, so inner cells start no spreading.
    /// </summary>
    private static float DistanceToOwnEdge(GroundGrid grid, int cell)
    {
        bool hasAllCorners = true;
        for (int way = 0; way < GroundGrid.Ways; way++)
        {
            int next = grid.Link(cell, way);
            if (next == GroundGrid.None)
            {
                return 0.5f;
            }

            hasAllCorners &= grid.Link(next, (way + 1) % GroundGrid.Ways) != GroundGrid.None;
        }

        return hasAllCorners ? float.PositiveInfinity : Diagonal / 2;
    }
}
