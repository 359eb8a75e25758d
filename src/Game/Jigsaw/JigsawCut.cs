namespace Bravonauts.Jigsaw;

/// <summary>What a side of a piece looks like.</summary>
public enum ContactOrientation
{
    /// <summary>The neighbour's tab reaches into this piece.</summary>
    In = -1,

    /// <summary>Straight, at the picture's edge.</summary>
    None = 0,

    /// <summary>A tab.</summary>
    Out = 1,
}

/// <summary>Where tabs point in one puzzle. It is another one each time.</summary>
public sealed class JigsawCut
{
    public static readonly Cell Up = new(0, 1);
    public static readonly Cell Right = new(1, 0);
    public static readonly Cell Down = new(0, -1);
    public static readonly Cell Left = new(-1, 0);

    public static readonly Cell[] Directions = [Up, Right, Down, Left];

    private readonly Dictionary<(Cell Piece, Cell Side), ContactOrientation> contacts = [];

    public JigsawCut(Cell size)
    {
        for (int y = 0; y < size.Y; y++)
        {
            for (int x = 0; x < size.X; x++)
            {
                // Those to the left and below have been there already.
                Cut(new Cell(x, y), Right, x < size.X - 1);
                Cut(new Cell(x, y), Up, y < size.Y - 1);
            }
        }
    }

    public ContactOrientation this[Cell piece, Cell side] => contacts.GetValueOrDefault((piece, side));

    /// <summary>The sides from which a tab sticks out.</summary>
    public IEnumerable<Cell> GetExtendedDirections(Cell piece) => Directions.Where(side => this[piece, side] == ContactOrientation.Out);

    private void Cut(Cell piece, Cell side, bool hasNeighbour)
    {
        if (!hasNeighbour)
        {
            return;
        }

        ContactOrientation here = Rng.Range(-1f, 1) > 0 ? ContactOrientation.Out : ContactOrientation.In;
        contacts[(piece, side)] = here;
        contacts[(piece + side, new Cell(-side.X, -side.Y))] = (ContactOrientation)(-(int)here);
    }
}
