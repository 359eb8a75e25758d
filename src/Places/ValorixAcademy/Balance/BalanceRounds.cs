/*
 * Holds the rounds as one static table, which BalanceScene gives to the game as its
 * difficultyProgression. Round turns a line of numbers into a fixed round, and Area makes the
 * rectangle of cells for a target. The closing entry is written out, since it has ranges where
 * Round takes single values.
 */
namespace Bravonauts.Places.ValorixAcademy;

/// <summary>How the rounds get harder: higher, wider, askew. The last one differs each time.</summary>
internal static class BalanceRounds
{
    public static readonly ThuddBalanceDifficultyProgression All = new()
    {
        Name = nameof(BalanceRounds),
        DifficultyProgression =
        [
            Round(bricks: 6, plinth: 3, offset: 0, Area(0, 1, 4, 4)),
            Round(bricks: 7, plinth: 3, offset: 0, Area(-2, -1, 4, 4), Area(1, 2, 4, 4)),
            Round(bricks: 8, plinth: 4, offset: 0, Area(-3, -2, 4, 4), Area(2, 3, 4, 4)),
            Round(bricks: 8, plinth: 2, offset: 0, Area(0, 0, 5, 5)),
            Round(bricks: 8, plinth: 3, offset: 1, Area(-2, -1, 4, 4), Area(0, 0, 4, 5)),
            Round(bricks: 9, plinth: 3, offset: -1, Area(1, 2, 4, 4), Area(0, 0, 4, 5)),
            Round(bricks: 10, plinth: 5, offset: 0, Area(-3, -2, 4, 5), Area(0, 0, 4, 4), Area(2, 3, 4, 5)),
            new RandomThuddBalanceActivityDifficulty
            {
                Name = "Any",
                _numberOfTargets = 2,
                _ListCoordinates = [Area(-1, -1, 4, 5), Area(1, 1, 4, 5)],
                _minNumberOfBricks = 8,
                _maxNumberOfBricks = 10,
                _maxPlinthSize = 4,
            },
        ],
    };

    /// <summary>
    /// The number of targets comes from the areas, so the two cannot disagree: a plinth of 3 with
    /// two areas is named "3 parts, 2 targets".
    /// </summary>
    private static StandardThuddBalanceActivityDifficulty Round(int bricks, int plinth, int offset,
        params List<ThuddBalanceCoordinates> targets) => new()
        {
            Name = $"{plinth} parts, {targets.Count} targets",
            _numberOfTargets = targets.Count,
            _ListCoordinates = targets,
            _numberOfBricks = bricks,
            _plinthSize = plinth,
            _plinthOffset = offset,
        };

    /// <summary>
    /// Columns come first, then rows, each from low to high: Area(-2, -1, 4, 5) goes from cell (-2,
    /// 4) to cell (-1, 5).
    /// </summary>
    private static ThuddBalanceCoordinates Area(int left, int right, int low, int high) =>
        new() { MinPosition = new Cell(left, low), MaxPosition = new Cell(right, high) };
}
