namespace Bravonauts.Jigsaw;

/// <summary>A piece, known by its place in the finished picture.</summary>
public readonly record struct JigsawPiece(Cell Coordinate)
{
    /// <summary>Whether this is the other piece's true neighbour in that direction.</summary>
    public bool IsFit(JigsawPiece other, Cell direction) => other.Coordinate + direction == Coordinate;

    public override int GetHashCode() => Coordinate.X ^ (Coordinate.Y << 2);
}

/// <summary>
/// Pieces that are joined. Their places count from its lower left corner. Boards with the same pieces are equal, in whatever order these
/// came.
/// </summary>
public sealed class JigsawBoard : IEquatable<JigsawBoard>
{
    private readonly Dictionary<Cell, JigsawPiece> localCoordinates;
    private int? hash;

    public JigsawBoard(IReadOnlyList<JigsawPiece> pieces)
    {
        AllPieces = pieces;
        Corner = new Cell(pieces.Min(static piece => piece.Coordinate.X), pieces.Min(static piece => piece.Coordinate.Y));
        Size = new Cell(pieces.Max(static piece => piece.Coordinate.X), pieces.Max(static piece => piece.Coordinate.Y)) - Corner + new Cell(1, 1);
        localCoordinates = pieces.ToDictionary(piece => piece.Coordinate - Corner);
    }

    public IReadOnlyList<JigsawPiece> AllPieces { get; }

    /// <summary>The lower left corner's place in the finished picture.</summary>
    public Cell Corner { get; }

    public Cell Size { get; }

    public JigsawPiece? this[Cell local] => localCoordinates.TryGetValue(local, out JigsawPiece piece) ? piece : null;

    /// <summary>
    /// The two together, if one piece of the moved board comes to lie beside a true neighbour and none on top of another.
    /// One is enough: all others of a board lie right already.
    /// </summary>
    public static JigsawBoard? TryFit(JigsawBoard moved, JigsawBoard still, Cell offset)
    {
        foreach ((Cell local, JigsawPiece piece) in moved.localCoordinates)
        {
            Cell target = local + offset;
            if (still[target] != null)
            {
                return null;
            }

            if (Array.Exists(JigsawCut.Directions, direction => still[target + direction]?.IsFit(piece, direction) == true))
            {
                return new JigsawBoard([.. moved.AllPieces, .. still.AllPieces]);
            }
        }

        return null;
    }

    public bool Equals(JigsawBoard? other) => other?.AllPieces.Count == AllPieces.Count && other.AllPieces.All(AllPieces.Contains);

    public override bool Equals(object? other) => Equals(other as JigsawBoard);

    public override int GetHashCode() => hash ??= HashPieces();

    private int HashPieces()
    {
        // Two values that take turns. The pieces come in the order of the picture, as equal boards may hold them in different ones.
        const int start = 352654597;
        const int factor = 1566083941;
        Span<int> values = [start, start];
        int turn = 0;
        foreach (JigsawPiece piece in AllPieces.OrderBy(static piece => piece.Coordinate.Y).ThenBy(static piece => piece.Coordinate.X))
        {
            ref int value = ref values[turn++ % 2];
            value = unchecked(value * 33 + (value >> 27)) ^ piece.GetHashCode();
        }

        return unchecked(values[0] + values[1] * factor);
    }
}
