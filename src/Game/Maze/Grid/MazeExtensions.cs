namespace quillory.prototyping.mazes;

public static class MazeExtensions
{
    /// <summary>The way that the last search found, the lowest row first.</summary>
    public static List<MazeCell> SolutionCells(this MazeCell[,] maze) => [.. maze.Cast<MazeCell>().Where(static cell => cell.IsSolution)];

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
