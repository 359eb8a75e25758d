/*
 * Keeps one state per cell of the building wall, in an array indexed by column, then row; its cell
 * objects are made once and afterwards only change state. BYO_GridLogic.SetPeggedGridCells empties
 * all but the actor cells, writes the bricks anew and then announces it through the controller,
 * since writing here raises no event. Placement checks read the result through Holds.
 */
using System.Collections;

namespace Bravonauts.BrickBuilding;

public sealed class BYO_Cell(Cell coords)
{
    public CellState CellState { get; set; }

    public Cell Coords => coords;
}

/// <summary>What stands where on the building wall. Cells outside of it neither hold nor hinder anything.</summary>
public sealed class BYO_Grid : IEnumerable<BYO_Cell>
{
    public BYO_Grid(Cell size)
    {
        GridSize = size;
        GridCells = new BYO_Cell[size.X, size.Y];
        for (int x = 0; x < size.X; x++)
        {
            for (int y = 0; y < size.Y; y++)
            {
                GridCells[x, y] = new BYO_Cell(new Cell(x, y));
            }
        }
    }

    public Cell GridSize { get; }

    public BYO_Cell[,] GridCells { get; }

    /// <summary>
    /// Throws outside the grid, unlike Holds, so check InBounds first.
    /// </summary>
    public BYO_Cell this[int x, int y] => GridCells[x, y];

    public bool InBounds(Cell cell) => cell.X >= 0 && cell.X < GridSize.X && cell.Y >= 0 && cell.Y < GridSize.Y;

    /// <summary>Whether the cell lies on the grid and is in this state.</summary>
    public bool Holds(Cell cell, CellState state) => InBounds(cell) && GridCells[cell.X, cell.Y].CellState == state;

    public bool ContainsAny(IBYO_Volume volume, CellState state)
    {
        foreach (Cell cell in volume.VolumeCoords)
        {
            if (Holds(cell, state))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>
    /// Cells outside are skipped, so a volume that is empty or wholly outside gives true here, but
    /// false in ContainsAny.
    /// </summary>
    public bool ContainsAll(IBYO_Volume volume, CellState state)
    {
        foreach (Cell cell in volume.VolumeCoords)
        {
            if (InBounds(cell) && GridCells[cell.X, cell.Y].CellState != state)
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>
    /// Overwrites whatever stands there, even bodies and actors, which SetGridCellStateFromPegsList
    /// spares. Null writes nothing.
    /// </summary>
    public void WriteVolumeToGrid(IBYO_Volume? volume, CellState state)
    {
        foreach (Cell cell in volume?.VolumeCoords ?? [])
        {
            if (InBounds(cell))
            {
                GridCells[cell.X, cell.Y].CellState = state;
            }
        }
    }

    /// <summary>Column by column, each from below.</summary>
    public IEnumerator<BYO_Cell> GetEnumerator()
    {
        foreach (BYO_Cell cell in GridCells)
        {
            yield return cell;
        }
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
