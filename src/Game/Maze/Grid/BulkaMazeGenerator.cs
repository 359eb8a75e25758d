namespace quillory.prototyping.mazes;

/// <summary>Hands out mazes: drawn ones by difficulty, and new ones without end. A grid is indexed by row, then column.</summary>
public sealed class BulkaMazeGenerator(int width, int height)
{
    private readonly int[] directions = [1, 2, 3, 4];

    public static MazeCell[,] DataToMaze(int[,] data)
    {
        var maze = new MazeCell[data.GetLength(0), data.GetLength(1)];
        foreach ((int row, int column) in Places(maze))
        {
            maze[row, column] = new MazeCell(column, row, data[row, column]);
        }

        return maze;
    }

    /// <summary>Marks a way from there to the target, if there is one.</summary>
    public static bool GetSolution(MazeCell[,] maze, MazeCell startPoint)
    {
        foreach ((int row, int column) in Places(maze))
        {
            (maze[row, column].Visited, maze[row, column].IsSolution) = (false, false);
        }

        return FindPath(maze, startPoint.X, startPoint.Y);
    }

    public MazeCell[,] GetMaze(MazeType type) =>
        type is MazeType.Easy or MazeType.Medium or MazeType.Hard
            ? DataToMaze(Rng.Pick([.. Maze.Embedded.Where(maze => maze.Type == type)]).Data) : GenerateRandomMaze();

    public MazeCell[,] GetRandomMaze() => GetMaze(MazeType.Random);

    /// <summary>The first so many of that difficulty, in any order.</summary>
    public List<MazeCell[,]> Take(int amount, MazeType type)
    {
        if (type == MazeType.Random)
        {
            return [.. Enumerable.Range(0, amount).Select(_ => GenerateRandomMaze())];
        }

        List<MazeCell[,]> taken = [.. Maze.Embedded.Where(maze => maze.Type == type).Take(amount).Select(maze => DataToMaze(maze.Data))];
        Rng.Shuffle(taken);
        return taken;
    }

    /// <summary>Always one that can be solved. Its border is wall but for the way in at the left and out at the right.</summary>
    public MazeCell[,] GenerateRandomMaze()
    {
        while (true)
        {
            var maze = new MazeCell[height, width];
            foreach ((int row, int column) in Places(maze))
            {
                maze[row, column] = new MazeCell(column, row, CellType.Wall);
            }

            (int startRow, int startColumn) = (DrawOdd(height - 1), DrawOdd(width - 1));
            maze[startRow, startColumn].Value = CellType.Path;
            CreateMaze(startRow, startColumn, maze);
            if (GetSolution(maze, AddTopAndTail(maze)))
            {
                return maze;
            }
        }
    }

    private static IEnumerable<(int Row, int Column)> Places(MazeCell[,] maze)
    {
        for (int row = 0; row < maze.GetLength(0); row++)
        {
            for (int column = 0; column < maze.GetLength(1); column++)
            {
                yield return (row, column);
            }
        }
    }

    private static bool FindPath(MazeCell[,] maze, int x, int y)
    {
        if (y < 0 || y >= maze.GetLength(0) || x < 0 || x >= maze.GetLength(1) || maze[y, x].Value == CellType.Wall)
        {
            return false;
        }

        ref MazeCell cell = ref maze[y, x];
        if (cell.Value == CellType.Target)
        {
            return true;
        }

        if (cell.Visited)
        {
            return false;
        }

        cell.Visited = true;
        cell.IsSolution = FindPath(maze, x - 1, y) || FindPath(maze, x + 1, y) || FindPath(maze, x, y - 1) || FindPath(maze, x, y + 1);
        return cell.IsSolution;
    }

    private static int DrawOdd(int end)
    {
        int drawn;
        do
        {
            drawn = Rng.Range(0, end);
        }
        while (drawn % 2 == 0);
        return drawn;
    }

    /// <summary>
    /// Digs on from here, two cells at a time. All steps share one list of directions, so some corners stay solid:
    /// that is what makes these mazes airy.
    /// </summary>
    private void CreateMaze(int r, int c, MazeCell[,] maze)
    {
        Rng.Shuffle(directions);
        for (int i = 0; i < directions.Length; i++)
        {
            (int down, int right) = directions[i] switch
            {
                1 => (-1, 0),
                2 => (0, 1),
                3 => (1, 0),
                _ => (0, -1),
            };
            (int row, int column) = (r + 2 * down, c + 2 * right);
            if (row >= 1 && row < height - 1 && column >= 1 && column < width - 1 && maze[row, column].Value != CellType.Path)
            {
                maze[row, column].Value = maze[r + down, c + right].Value = CellType.Path;
                CreateMaze(row, column, maze);
            }
        }
    }

    /// <summary>Digs a way out at the right and a way in at the left.</summary>
    /// <returns>Where the player begins.</returns>
    private MazeCell AddTopAndTail(MazeCell[,] maze)
    {
        int exit = Rng.Range(3, height - 3);
        for (int column = width - 1; column > 0 && maze[exit, column].Value == CellType.Wall; column--)
        {
            maze[exit, column].Value = CellType.Path;
        }

        maze[exit, width - 1].Value = CellType.Target;
        int entry = Rng.Range(3, height - 3);
        for (int column = 0; column < width - 1 && maze[entry, column].Value == CellType.Wall; column++)
        {
            maze[entry, column].Value = CellType.Path;
        }

        maze[entry, 0].Value = CellType.Player;
        return maze[entry, 0];
    }
}
