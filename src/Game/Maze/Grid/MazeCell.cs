namespace quillory.prototyping.mazes;

public enum MazeType
{
    Invalid,
    Easy,
    Medium,
    Hard,
    Random,
}

public enum MazeDirection
{
    None,
    Left,
    Right,
    Up,
    Down,
}

/// <summary>What stands on a cell, and what the piece that shows it is called.</summary>
public static class CellType
{
    public const int Path = 0;
    public const int Wall = 1;
    public const int Player = 2;
    public const int Target = 3;

    private static readonly string[] names = ["PathPiece", "WallPiece", "PlayerPiece", "TargetPiece"];

    public static string Name(int type) => names[type];
}

/// <summary>A place of a maze. Places are equal wherever they are the same column and row.</summary>
public record struct MazeCell(int X, int Y, int Value = CellType.Path)
{
    /// <summary>A search has been here.</summary>
    public bool Visited { get; set; }

    /// <summary>It lies on the way that the last search found.</summary>
    public bool IsSolution { get; set; }

    public static int DistanceSquared(MazeCell c1, MazeCell c2) => (c1.X - c2.X) * (c1.X - c2.X) + (c1.Y - c2.Y) * (c1.Y - c2.Y);

    public readonly bool Equals(MazeCell other) => (X, Y) == (other.X, other.Y);

    public override readonly int GetHashCode() => HashCode.Combine(X, Y);

    public override readonly string ToString() => $"[MazeCell] ({X}, {Y})";
}
