namespace quillory.prototyping.mazes;

/// <summary>Which maze comes next: a plain corridor for whoever never drove before, then harder and harder ones, and new ones without end.</summary>
public sealed class MazeProgression
{
    private const int DrawnOfEach = 2;

    private readonly BulkaMazeGenerator generator;
    private readonly List<MazeCell[,]> easyMazes;
    private readonly List<MazeCell[,]> mediumMazes;
    private readonly List<MazeCell[,]> hardMazes;

    public MazeProgression(MazeDimension size)
    {
        generator = new BulkaMazeGenerator(size.Width, size.Height);
        easyMazes = generator.Take(DrawnOfEach, MazeType.Easy);
        mediumMazes = generator.Take(DrawnOfEach, MazeType.Medium);
        hardMazes = generator.Take(DrawnOfEach, MazeType.Hard);
        if (!Stage.Current.Get<Practice>().HasOnboarded)
        {
            Stage.Current.Get<Practice>().HasOnboarded = true;
            easyMazes.Insert(0, BulkaMazeGenerator.DataToMaze(Corridor(size)));
        }
    }

    public MazeCell[,] GetMaze() =>
        easyMazes.FirstOrAlternative(() => mediumMazes.FirstOrAlternative(() => hardMazes.FirstOrAlternative(generator.GetRandomMaze)));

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

    /// <summary>Lasts as long as the app runs.</summary>
    private sealed class Practice : StageSystem
    {
        public bool HasOnboarded { get; set; }
    }
}
