/*
 * Turns an obstacle's footprint into counts on the ground cells it covers, in the grid of each
 * surface's mesh. Each navigation step calls Refresh, which collects cells anew only when the
 * wanted kind, the surfaces or the place has changed enough. Clear takes the same counts back, and
 * the current kind decides which of the grid's arrays Count writes to. Both only mark patches
 * stale; the caller refreshes the meshes afterwards.
 */
using System.Numerics;

namespace Engine;

/// <summary>The cells that an obstacle takes away, and when it takes them.</summary>
internal sealed class ObstacleMark(NavObstacle obstacle)
{
    /// <summary>Seconds without moving after which an obstacle counts as still.</summary>
    private const float Pause = 0.25f;

    private readonly List<Taken> cells = [];
    private Footprint lastSeen;
    /// <summary>
    /// The footprint the cells were collected for. Refresh compares with this one, so slow creeping
    /// adds up until the cells are moved.
    /// </summary>
    private Footprint marked;
    private Kind kind;
    private float sinceMove = Pause;
    private int surfaces;

    private enum Kind
    {
        None,
        Occupied,
        Hole,
    }

    /// <summary>A figure that keeps its place: others see it in the crowd, not on the ground.</summary>
    public bool IsFigure => kind == Kind.None && obstacle.Agent is { IsOn: false };

    public Footprint Place => lastSeen;

    public void Refresh(NavigationWorld world, float seconds)
    {
        Footprint now = obstacle.Footprint();
        // The first look, with lastSeen still at its default, counts as still at once; any later
        // move starts the wait from 0.
        sinceMove = now.IsNear(lastSeen, 1e-3f) ? sinceMove + seconds : lastSeen == default ? Pause : 0;
        lastSeen = now;
        Kind wanted = WantedKind();
        if (wanted == kind && surfaces == world.SurfaceChanges && (kind == Kind.None || now.IsNear(marked, 0.05f)))
        {
            return;
        }

        Clear();
        kind = wanted;
        surfaces = world.SurfaceChanges;
        marked = now;
        if (kind == Kind.None)
        {
            return;
        }

        foreach (NavSurface surface in world.Surfaces)
        {
            Collect(surface.Mesh);
        }

        Count(1);
    }

    /// <summary>Gives the cells back. Answers whether there were any.</summary>
    public bool Clear()
    {
        bool hadCells = cells.Count > 0;
        // Must run while the cells and their kind are still there, or the counts would come off
        // the wrong array or not at all.
        Count(-1);
        cells.Clear();
        kind = Kind.None;
        return hadCells;
    }

    private Kind WantedKind()
    {
        if (obstacle.Agent is { IsOn: true })
        {
            return Kind.None;
        }

        if (obstacle.carves && (!obstacle.carvesOnlyWhenStill || sinceMove >= Pause))
        {
            return Kind.Hole;
        }

        // With an agent that is off, no cells are taken and IsFigure puts it in the crowd instead.
        return obstacle.Agent == null ? Kind.Occupied : Kind.None;
    }

    private void Collect(NavMesh mesh)
    {
        GroundGrid grid = mesh.Grid;
        Footprint footprint = mesh.ToLocal(marked);
        Bounds bounds = footprint.Bounds();
        float radius = mesh.Settings.agentRadius;
        int endX = Math.Min(grid.CellX(bounds.Max.X + radius) + 1, grid.Width);
        int endZ = Math.Min(grid.CellZ(bounds.Max.Z + radius) + 1, grid.Depth);
        for (int z = Math.Max(grid.CellZ(bounds.Min.Z - radius), 0); z < endZ; z++)
        {
            for (int x = Math.Max(grid.CellX(bounds.Min.X - radius), 0); x < endX; x++)
            {
                Vector2 place = grid.Origin + new Vector2(x + 0.5f, z + 0.5f) * grid.CellSize;
                if (!footprint.Touches(place.X, place.Y, radius))
                {
                    continue;
                }

                for (int cell = grid.First(x, z), end = grid.End(x, z); cell < end; cell++)
                {
                    float ground = grid.Height(cell);
                    // Takes only floors where body and obstacle overlap in height: with an
                    // agentHeight of 1.6 and ground at 0, an underside at 1.5 blocks and one at 2
                    // doesn't.
                    if (grid.IsGround[cell] && ground < bounds.Max.Y && ground + mesh.Settings.agentHeight > bounds.Min.Y)
                    {
                        cells.Add(new Taken(mesh, cell, x, z));
                    }
                }
            }
        }
    }

    private void Count(int by)
    {
        foreach (Taken taken in cells)
        {
            ushort[] counts = kind == Kind.Hole ? taken.Mesh.Grid.Holes : taken.Mesh.Grid.Occupants;
            // A count, not a flag, so a cell under two obstacles stays taken until both have left.
            counts[taken.Cell] = (ushort)(counts[taken.Cell] + by);
            taken.Mesh.Patches.MarkStale(taken.X, taken.Z);
        }
    }

    /// <summary>
    /// Keeps the mesh itself, so counts go back to the grid they came from even after a surface has
    /// baked another.
    /// </summary>
    private readonly record struct Taken(NavMesh Mesh, int Cell, int X, int Z);
}
