namespace quillory.prototyping.mazes;

/// <summary>
/// Which maze comes next: a plain corridor for whoever never drove before, then harder and harder ones, and new ones without end.
/// Every visit begins with the easy ones.
/// </summary>
public sealed class MazeProgression
{
    private const int DrawnOfEach = 2;

    private readonly BulkaMazeGenerator generator;
    private readonly List<MazeCell[,]> drawnMazes;

    public MazeProgression(MazeDimension size, bool withCorridor)
    {
        generator = new BulkaMazeGenerator(size.Width, size.Height);
        drawnMazes = [.. generator.Take(DrawnOfEach, MazeType.Easy), .. generator.Take(DrawnOfEach, MazeType.Medium),
            .. generator.Take(DrawnOfEach, MazeType.Hard)];
        if (withCorridor)
        {
            drawnMazes.Insert(0, BulkaMazeGenerator.DataToMaze(Corridor(size)));
        }
    }

    /// <summary>Another one each time.</summary>
    public MazeCell[,] GetMaze() => drawnMazes.FirstOrAlternative(generator.GetRandomMaze);

    private static int[,] Corridor(MazeDimension size)
    {
        int[,] data = new int[size.Height, size.Width];
        for (int row = 0; row < size.Height; row++)
        {
            for (int column = 0; column < size.Width; column++)
            {
                data[row, column] = row != size.Height / 2 ? CellType.Wall : column == 0 ? CellType.Player : column == size.Width - 1
                    ? CellType.Target : CellType.Path;
            }
        }

        return data;
    }
}

/// <summary>Whether a child has been shown the corridor since the app started.</summary>
public sealed class MazeOnboarding : StageSystem
{
    public bool HasOnboarded { get; set; }
}
