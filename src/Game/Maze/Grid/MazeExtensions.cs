namespace quillory.prototyping.mazes;

public static class MazeExtensions
{
    /// <summary>The way that the last search found, the lowest row first.</summary>
    public static List<MazeCell> SolutionCells(this MazeCell[,] maze) => [.. maze.Cast<MazeCell>().Where(static cell => cell.IsSolution)];

    /// <summary>How many steps it is from each cell to the target, by row and column. From a wall, and from where no way leads, it is farthest.</summary>
    public static int[,] StepsToTarget(this MazeCell[,] maze)
    {
        var steps = new int[maze.GetLength(0), maze.GetLength(1)];
        Queue<MazeCell> reached = new();
        foreach (MazeCell cell in maze)
        {
            steps[cell.Y, cell.X] = cell.Value == CellType.Target ? 0 : int.MaxValue;
            if (cell.Value == CellType.Target)
            {
                reached.Enqueue(cell);
            }
        }

        while (reached.TryDequeue(out MazeCell from))
        {
            foreach ((int right, int up) in (ReadOnlySpan<(int, int)>)[(-1, 0), (1, 0), (0, -1), (0, 1)])
            {
                (int x, int y) = (from.X + right, from.Y + up);
                if (x >= 0 && y >= 0 && x < maze.GetLength(1) && y < maze.GetLength(0)
                    && maze[y, x].Value != CellType.Wall && steps[y, x] == int.MaxValue)
                {
                    steps[y, x] = steps[from.Y, from.X] + 1;
                    reached.Enqueue(maze[y, x]);
                }
            }
        }

        return steps;
    }

    /// <summary>Takes the first out of the list; from an empty one, what the alternative gives.</summary>
    public static T FirstOrAlternative<T>(this List<T> list, Func<T> alternative)
    {
        if (list.Count == 0)
        {
            return alternative();
        }

        T first = list[0];
        list.RemoveAt(0);
        return first;
    }

    public static Sprite RandomWeightedSprite(this IReadOnlyList<WeightedObstacle> list, int totalWeight)
    {
        int rest = Rng.Range(0, totalWeight);
        foreach (WeightedObstacle obstacle in list)
        {
            if (rest < obstacle.Weight)
            {
                return obstacle.Sprite;
            }

            rest -= obstacle.Weight;
        }

        throw new ArgumentOutOfRangeException(nameof(list), $"The weights don't add up to {totalWeight}.");
    }
}

public readonly record struct WeightedObstacle(int Weight, Sprite Sprite);

/// <summary>What the walls of a maze are made of; the weights add up to 100.</summary>
public sealed record FilledPieceList(string Name, IReadOnlyList<WeightedObstacle> FilledPieces);
