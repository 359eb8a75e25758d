namespace Bravonauts.Places.PartyTower;

/// <summary>A side of a cell. North is up, east is right.</summary>
public enum PieceDirection
{
    Undefined,
    North,
    South,
    East,
    West,
}

/// <summary>One cell of a route, and how the route passes through it.</summary>
public sealed class GridCellMapping(Cell gridPosition, PieceDirection enterDirection)
{
    public Cell GridPosition => gridPosition;

    /// <summary>Undefined where the route begins.</summary>
    public PieceDirection EnterDirection => enterDirection;

    /// <summary>Undefined where it ends.</summary>
    public PieceDirection ExitDirection { get; set; }
}

/// <summary>A way through a grid that never crosses itself.</summary>
internal sealed class CircuitRoute
{
    private readonly Cell gridSize;
    private readonly List<GridCellMapping> cells = [];
    private readonly HashSet<Cell> occupied = [];

    public CircuitRoute(Cell gridSize, Cell start)
    {
        this.gridSize = gridSize;
        Add(start, PieceDirection.Undefined);
    }

    /// <summary>From where it starts to where it ends.</summary>
    public IReadOnlyList<GridCellMapping> Cells => cells;

    public bool Passes(Cell cell) => occupied.Contains(cell);

    /// <summary>Wanders about until it is so long, or knows no way on.</summary>
    public void Wander(int length, IReadOnlyList<Cell> steps)
    {
        List<Cell> ways = [];
        while (cells.Count < length)
        {
            ways.Clear();
            foreach (Cell step in steps)
            {
                Cell next = cells[^1].GridPosition + step;
                if (IsInGrid(next) && !occupied.Contains(next))
                {
                    ways.Add(next);
                }
            }

            if (ways.Count == 0)
            {
                return;
            }

            GoTo(Rng.Pick(ways));
        }
    }

    /// <summary>Right, and up where there is no more room, and back to the left. It finds its way in every grid.</summary>
    public void GoStraight(int length)
    {
        int way = 1;
        while (cells.Count < length)
        {
            Cell next = cells[^1].GridPosition + new Cell(way, 0);
            if (!IsInGrid(next))
            {
                way = -way;
                next = cells[^1].GridPosition + new Cell(0, 1);
            }

            if (!IsInGrid(next))
            {
                return;
            }

            GoTo(next);
        }
    }

    private static PieceDirection Opposite(PieceDirection side) => side switch
    {
        PieceDirection.North => PieceDirection.South,
        PieceDirection.South => PieceDirection.North,
        PieceDirection.East => PieceDirection.West,
        _ => PieceDirection.East,
    };

    private bool IsInGrid(Cell cell) => cell.X >= 0 && cell.X < gridSize.X && cell.Y >= 0 && cell.Y < gridSize.Y;

    private void GoTo(Cell next)
    {
        Cell last = cells[^1].GridPosition;
        PieceDirection entered = next.Y > last.Y ? PieceDirection.South
            : next.Y < last.Y ? PieceDirection.North
            : next.X > last.X ? PieceDirection.West
            : PieceDirection.East;
        cells[^1].ExitDirection = Opposite(entered);
        Add(next, entered);
    }

    private void Add(Cell cell, PieceDirection entered)
    {
        cells.Add(new GridCellMapping(cell, entered));
        occupied.Add(cell);
    }
}
