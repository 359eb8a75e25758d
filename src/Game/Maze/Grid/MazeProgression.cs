namespace quillory.prototyping.mazes;

/// <summary>
/// Which maze comes next: a plain corridor for whoever never drove before, then harder and harder ones, and new ones without end.
/// It goes on where the child left off, in every place, as long as the app runs.
/// </summary>
public sealed class MazeProgression : StageSystem
{
    private const int DrawnOfEach = 2;

    private MazeDimension drawnFor;
    private List<MazeCell[,]>? drawnMazes;
    private MazeCell[,]? current;

    /// <summary>The same until the child has driven through it.</summary>
    public MazeCell[,] GetMaze(MazeDimension size)
    {
        if (size != drawnFor)
        {
            // A board of another size can't show them.
            (drawnFor, drawnMazes, current) = (size, null, null);
        }

        var generator = new BulkaMazeGenerator(size.Width, size.Height);
        drawnMazes ??=
        [
            BulkaMazeGenerator.DataToMaze(Corridor(size)),
            .. generator.Take(DrawnOfEach, MazeType.Easy), .. generator.Take(DrawnOfEach, MazeType.Medium), .. generator.Take(DrawnOfEach, MazeType.Hard),
        ];
        return current ??= drawnMazes.FirstOrAlternative(generator.GetRandomMaze);
    }

    public void Complete() => current = null;

    private static int[,] Corridor(MazeDimension size)
    {
        int[,] data = new int[size.Height, size.Width];
        for (int row = 0; row < size.Height; row++)
        {
            for (int column = 0; column < size.Width; column++)
            {
                data[row, column] = row != size.Height / 2 ? CellType.Wall : column == 0 ? CellType.Player : column == size.Width - 1 ? CellType.Target : CellType.Path;
            }
        }

        return data;
    }
}
