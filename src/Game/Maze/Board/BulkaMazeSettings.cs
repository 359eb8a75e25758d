using System.Numerics;

namespace quillory.prototyping.mazes;

public readonly record struct MazeDimension(int Width, int Height);

/// <summary>How large the board and its cells are.</summary>
public sealed class BulkaMazeSettings : Component
{
    /// <summary>The board: its lower left corner is the first cell's.</summary>
    [Required] public UIRect? mazeParent;
    public MazeDimension mazeSize = new(11, 9);
    public MazeDimension cellPixelSize = new(150, 150);

    public MazeDimension MazeSize => mazeSize;

    public MazeDimension CellSize => cellPixelSize;

    public Vector3 MazeCellToPosition(MazeCell cell) => new(cell.X * cellPixelSize.Width, cell.Y * cellPixelSize.Height, 0);

    public MazeCell PositionToMazeCell(Vector3 position) =>
        new((int)(position.X / mazeParent!.Size.X * mazeSize.Width), (int)(position.Y / mazeParent.Size.Y * mazeSize.Height));
}
