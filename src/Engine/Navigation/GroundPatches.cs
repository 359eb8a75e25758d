using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The ground gathered into rectangles of like cells, through which paths are searched: a few hundred where there are
/// a hundred thousand cells. They are kept by tile, so that a moved obstacle costs only the tiles that it touches.
/// </summary>
internal sealed class GroundPatches
{
    private const int TileSize = 16;

    private readonly GroundGrid grid;
    private readonly int tilesAcross;
    private readonly int tilesDeep;
    private readonly List<int>[] tiles;
    private readonly List<int> unused = [];
    private readonly int[] patchOfCell;
    private readonly bool[] isStale;
    private readonly List<int> staleTiles = [];
    private readonly int[] row = new int[TileSize];
    private Patch[] patches = new Patch[256];

    public GroundPatches(GroundGrid grid)
    {
        this.grid = grid;
        tilesAcross = (grid.Width + TileSize - 1) / TileSize;
        tilesDeep = (grid.Depth + TileSize - 1) / TileSize;
        tiles = new List<int>[tilesAcross * tilesDeep];
        isStale = new bool[tiles.Length];
        patchOfCell = new int[grid.Count];
        Array.Fill(patchOfCell, GroundGrid.None);
        for (int tile = 0; tile < tiles.Length; tile++)
        {
            tiles[tile] = [];
            Rebuild(tile);
        }
    }

    /// <summary>The same patches of the same ground, for a copy of it.</summary>
    public GroundPatches(GroundGrid grid, GroundPatches other)
    {
        this.grid = grid;
        (tilesAcross, tilesDeep) = (other.tilesAcross, other.tilesDeep);
        tiles = Array.ConvertAll(other.tiles, static tile => new List<int>(tile));
        unused.AddRange(other.unused);
        patchOfCell = [.. other.patchOfCell];
        isStale = new bool[tiles.Length];
        patches = [.. other.patches];
        End = other.End;
    }

    /// <summary>Patches are numbered below this; some of the numbers are free.</summary>
    public int End { get; private set; }

    public Tiles AllTiles => new(0, 0, tilesAcross, tilesDeep);

    public ref readonly Patch this[int patch] => ref patches[patch];

    public int Of(int cell) => patchOfCell[cell];

    /// <summary>All tiles of which any part may be so near, seen from above.</summary>
    public Tiles TilesAround(Vector2 point, float radius)
    {
        (int fromX, int toX) = Range(grid.CellX(point.X - radius), grid.CellX(point.X + radius), tilesAcross);
        (int fromZ, int toZ) = Range(grid.CellZ(point.Y - radius), grid.CellZ(point.Y + radius), tilesDeep);
        return new Tiles(fromX, fromZ, toX, toZ);

        static (int From, int To) Range(int first, int last, int count) =>
            (Math.Clamp(first / TileSize, 0, Math.Max(0, count - 1)), Math.Clamp(last / TileSize + 1, Math.Min(1, count), count));
    }

    public ReadOnlySpan<int> InTile(int x, int z) => CollectionsMarshal.AsSpan(tiles[z * tilesAcross + x]);

    /// <summary>The cell of a patch in this column.</summary>
    public int CellAt(int patch, int x, int z)
    {
        for (int cell = grid.First(x, z), end = grid.End(x, z); cell < end; cell++)
        {
            if (patchOfCell[cell] == patch)
            {
                return cell;
            }
        }

        return GroundGrid.None;
    }

    /// <summary>The place in a patch that lies nearest to a point, seen from above.</summary>
    public Vector2 NearestIn(int patch, Vector2 point)
    {
        ref readonly Patch place = ref patches[patch];
        Vector2 low = grid.Origin + (new Vector2(place.MinX, place.MinZ) + new Vector2(GroundWalk.Margin)) * grid.CellSize;
        Vector2 high = grid.Origin + (new Vector2(place.EndX, place.EndZ) - new Vector2(GroundWalk.Margin)) * grid.CellSize;
        return Vector2.Clamp(point, low, high);
    }

    /// <summary>Notes that a cell in this column has opened or closed.</summary>
    public void MarkStale(int x, int z)
    {
        int tile = z / TileSize * tilesAcross + x / TileSize;
        if (!isStale[tile])
        {
            isStale[tile] = true;
            staleTiles.Add(tile);
        }
    }

    /// <summary>Answers whether anything had changed.</summary>
    public bool Refresh()
    {
        if (staleTiles.Count == 0)
        {
            return false;
        }

        foreach (int tile in staleTiles)
        {
            isStale[tile] = false;
            Rebuild(tile);
        }

        staleTiles.Clear();
        return true;
    }

    private void Rebuild(int tile)
    {
        foreach (int patch in tiles[tile])
        {
            patches[patch] = default;
            unused.Add(patch);
        }

        tiles[tile].Clear();
        int startX = tile % tilesAcross * TileSize;
        int startZ = tile / tilesAcross * TileSize;
        int endX = Math.Min(startX + TileSize, grid.Width);
        int endZ = Math.Min(startZ + TileSize, grid.Depth);
        for (int z = startZ; z < endZ; z++)
        {
            Array.Fill(patchOfCell, GroundGrid.None, grid.First(startX, z), grid.End(endX - 1, z) - grid.First(startX, z));
        }

        for (int z = startZ; z < endZ; z++)
        {
            for (int x = startX; x < endX; x++)
            {
                for (int cell = grid.First(x, z), end = grid.End(x, z); cell < end; cell++)
                {
                    if (patchOfCell[cell] == GroundGrid.None && grid.IsOpen(cell))
                    {
                        tiles[tile].Add(Grow(cell, x, z, endX, endZ));
                    }
                }
            }
        }
    }

    /// <summary>Makes a patch that reaches as far to the right as it can, then as far away as all of that row can follow.</summary>
    private int Grow(int start, int startX, int startZ, int endX, int endZ)
    {
        int patch = TakeNumber();
        int width = 0;
        float low = float.PositiveInfinity;
        float high = float.NegativeInfinity;
        for (int cell = start; IsLike(cell, start) && startX + width < endX; cell = grid.Link(cell, 0))
        {
            row[width++] = cell;
        }

        int depth = 0;
        do
        {
            for (int i = 0; i < width; i++)
            {
                patchOfCell[row[i]] = patch;
                low = MathF.Min(low, grid.Height(row[i]));
                high = MathF.Max(high, grid.Height(row[i]));
            }

            depth++;
        }
        while (startZ + depth < endZ && StepRow(width, start));

        patches[patch] = new Patch(startX, startZ, startX + width, startZ + depth, low, high, grid.Areas[start], !grid.IsFree(start));
        return patch;
    }

    /// <summary>Moves the row one cell on, if every cell of it can go and they stay side by side.</summary>
    private bool StepRow(int width, int start)
    {
        for (int i = 0; i < width; i++)
        {
            int next = grid.Link(row[i], 1);
            if (!IsLike(next, start) || (i > 0 && grid.Link(next, 2) != grid.Link(row[i - 1], 1)))
            {
                return false;
            }
        }

        for (int i = 0; i < width; i++)
        {
            row[i] = grid.Link(row[i], 1);
        }

        return true;
    }

    private bool IsLike(int cell, int start) =>
        cell != GroundGrid.None && patchOfCell[cell] == GroundGrid.None && grid.IsOpen(cell)
        && grid.Areas[cell] == grid.Areas[start] && grid.IsFree(cell) == grid.IsFree(start);

    private int TakeNumber()
    {
        if (unused.Count > 0)
        {
            int last = unused[^1];
            unused.RemoveAt(unused.Count - 1);
            return last;
        }

        if (End == patches.Length)
        {
            Array.Resize(ref patches, End * 2);
        }

        return End++;
    }

    /// <summary>A rectangle of tiles; the ends lie outside.</summary>
    public readonly record struct Tiles(int MinX, int MinZ, int EndX, int EndZ);

    /// <summary>A rectangle of cells; the ends lie outside. An unused number has no size.</summary>
    public readonly record struct Patch(int MinX, int MinZ, int EndX, int EndZ, float Low, float High, byte Area, bool IsOccupied)
    {
        public bool IsUsed => EndX > MinX;
    }
}
