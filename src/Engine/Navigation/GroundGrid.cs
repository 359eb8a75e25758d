using System.Numerics;

namespace Engine;

/// <summary>
/// Ground in small square cells; a column has several where one floor lies above another.
/// Each cell knows the four it leads to, and whether the centre of a character may be there.
/// </summary>
internal sealed class GroundGrid
{
    /// <summary>The ways out of a cell: to the right, away, to the left, back.</summary>
    public const int Ways = 4;

    public const int None = -1;

    private readonly int[] firstInColumn;
    private readonly float[] heights;

    /// <summary>How many cells on each way leads, so that half the room is enough: a street has 180,000 cells. 0 for none.</summary>
    private readonly short[] links;

    public GroundGrid(Vector2 origin, float cellSize, int width, int depth, int[] firstInColumn, float[] heights, short[] links)
    {
        Origin = origin;
        CellSize = cellSize;
        Width = width;
        Depth = depth;
        this.firstInColumn = firstInColumn;
        this.heights = heights;
        this.links = links;
        IsGround = new bool[heights.Length];
        Areas = new byte[heights.Length];
        Holes = new ushort[heights.Length];
        Occupants = new ushort[heights.Length];
    }

    /// <summary>The same ground with its areas, but without obstacles.</summary>
    public GroundGrid(GroundGrid other)
        : this(other.Origin, other.CellSize, other.Width, other.Depth, other.firstInColumn, other.heights, other.links)
    {
        other.IsGround.CopyTo(IsGround, 0);
        other.Areas.CopyTo(Areas, 0);
    }

    public Vector2 Origin { get; }

    public float CellSize { get; }

    public int Width { get; }

    public int Depth { get; }

    public int Count => heights.Length;

    /// <summary>Far enough from walls and edges.</summary>
    public bool[] IsGround { get; }

    public byte[] Areas { get; }

    /// <summary>How many obstacles cut a hole here.</summary>
    public ushort[] Holes { get; }

    /// <summary>How many obstacles stand here without cutting a hole.</summary>
    public ushort[] Occupants { get; }

    public static int Opposite(int way) => way ^ 2;

    public bool IsOpen(int cell) => IsGround[cell] && Holes[cell] == 0;

    public bool IsFree(int cell) => IsOpen(cell) && Occupants[cell] == 0;

    public int Link(int cell, int way)
    {
        int steps = links[cell * Ways + way];
        return steps == 0 ? None : cell + steps;
    }

    public float Height(int cell) => heights[cell];

    public Vector3 Center(int x, int z, int cell) =>
        new(Origin.X + (x + 0.5f) * CellSize, heights[cell], Origin.Y + (z + 0.5f) * CellSize);

    public int First(int x, int z) => firstInColumn[z * Width + x];

    public int End(int x, int z) => firstInColumn[z * Width + x + 1];

    public int CellX(float x) => (int)MathF.Floor((x - Origin.X) / CellSize);

    public int CellZ(float z) => (int)MathF.Floor((z - Origin.Y) / CellSize);

    /// <summary>The cell on which something at this point stands or over which it hangs; None if there is none.</summary>
    public int FindUnder(Vector3 point, float stepHeight)
    {
        int x = CellX(point.X);
        int z = CellZ(point.Z);
        if (x < 0 || z < 0 || x >= Width || z >= Depth)
        {
            return None;
        }

        int cell = End(x, z) - 1;
        while (cell >= First(x, z) && heights[cell] > point.Y + stepHeight)
        {
            cell--;
        }

        return cell >= First(x, z) ? cell : None;
    }

    /// <summary>The ground's height at a point inside this cell. Between cell centres it runs straight, so that a ramp has no steps.</summary>
    public float HeightAt(int cell, Vector2 point)
    {
        Vector2 place = (point - Origin) / CellSize;
        float x = place.X - MathF.Floor(place.X) - 0.5f;
        float z = place.Y - MathF.Floor(place.Y) - 0.5f;
        int sideways = Link(cell, x < 0 ? 2 : 0);
        int onwards = Link(cell, z < 0 ? 3 : 1);
        float here = heights[cell];
        float side = sideways == None ? here : heights[sideways];
        float ahead = onwards == None ? here : heights[onwards];
        int across = sideways == None ? None : Link(sideways, z < 0 ? 3 : 1);
        float corner = across == None ? side + ahead - here : heights[across];
        x = MathF.Abs(x);
        z = MathF.Abs(z);
        return (here * (1 - x) + side * x) * (1 - z) + (ahead * (1 - x) + corner * x) * z;
    }
}
