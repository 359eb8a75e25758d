/*
 * Holds the hand-drawn mazes as text and turns them into number grids once, when the type is first
 * initialised. Draw reads each picture row by row and stores a CellType value for each letter. The
 * grids are shared by whoever reads Embedded, so they should be copied into cells, as DataToMaze
 * does, and not written to.
 */
namespace quillory.prototyping.mazes;

/// <summary>A maze that somebody has drawn: rows from the lowest up, each read from the left.</summary>
public readonly record struct Maze(MazeType Type, int[,] Data)
{
    /// <summary>
    /// A letter's position is its CellType value: '.' is 0 for path, '#' 1 for wall, 'P' 2 for
    /// player, 'T' 3 for target. Changing the order here or the numbers there breaks every drawing.
    /// </summary>
    private const string Letters = ".#PT";

    /// <summary>
    /// Has no rows or columns, so reading any cell of it throws.
    /// </summary>
    public static Maze Empty { get; } = new(MazeType.Invalid, new int[0, 0]);

    /// <summary>Those that every child meets first, five for each difficulty.</summary>
    internal static IReadOnlyList<Maze> Embedded { get; } =
    [
        Draw(MazeType.Easy, "########### ########### P.....##### ##.##.##### ##.##.....T ##.###.#### ##.###.#### ########### ###########"),
        Draw(MazeType.Easy, "########### P...####### ###...##### ###.###.### ###.###.### ###.###.### ###.......T ########### ###########"),
        Draw(MazeType.Easy, "########### #######.### P....##.### ####.##.### ####.##.### ##...##.### ####......T ########### ###########"),
        Draw(MazeType.Easy, "########### #####.....T #####.##.## ##....##.## #####.##.## #####.##### #####.##### P.....##### ###########"),
        Draw(MazeType.Easy, "########### P.......### ###.###.### ###.###.### ###.###...# ###.###.### #######.### #######...T ###########"),
        Draw(MazeType.Medium, "########### ####....### ####.##.### ####.##.### P....##...T ##.#####.## ##.#####.## ##....##### ###########"),
        Draw(MazeType.Medium, "########### ###.......T #...###.### ###.###.### ###...#...# #####.###.# P.....###.# #######...# ###########"),
        Draw(MazeType.Medium, "########### ###...##### P...#.##### ##.##....## ##.###.#.## ######.#.## ###....#.## ###.####..T ###########"),
        Draw(MazeType.Medium, "########### #....###### ####.#....T ####.#.#### ####...#### P.##.###### #.##.....## #....###.## ###########"),
        Draw(MazeType.Medium, "########### ##.....##.T ##.###.##.# ##.#...##.# ##.#.#....# ##.#.###.## ##.#####.## P..###...## ###########"),
        Draw(MazeType.Hard, "########### #.##....#.# #....##...# ####.##.### P.##.##...T #.##.###### #.##......# #....####.# ###########"),
        Draw(MazeType.Hard, "########### ###.......T #...###.#.# #.#.###.#.# #.#...###.# #####.#.#.# P...#.#...# ###...##.## ###########"),
        Draw(MazeType.Hard, "########### ###...#...# P.#.#.#.### #.#.#....## #.#.##.#.## #.#.##.#.## #...#..#.## ##.#####..T ###########"),
        Draw(MazeType.Hard, "########### P...##.##.# ###.#.....T ###.#.##### #...#.#...# #.###.###.# #.#.#.#.#.# #.........# ###########"),
        Draw(MazeType.Hard, "########### #......##.T #.####.##.# #..#...##.# ##.#.#.#..# ##.###.##.# ##.###....# P....###.## ###########"),
    ];

    /// <summary>
    /// Rows are parted by exactly one space, and the first row sets the width. A longer row throws;
    /// a shorter one leaves zeros at its end, which count as path.
    /// </summary>
    private static Maze Draw(MazeType type, string rows)
    {
        string[] lines = rows.Split(' ');
        int[,] data = new int[lines.Length, lines[0].Length];
        for (int row = 0; row < lines.Length; row++)
        {
            for (int column = 0; column < lines[row].Length; column++)
            {
                // In the first easy maze, row 2 is "P.....#####" and becomes 2, five zeros and
                // five ones; the T ending row 4 puts 3 at [4, 10]. An unknown letter gives -1,
                // which MazeBoard skips with a warning.
                data[row, column] = Letters.IndexOf(lines[row][column]);
            }
        }

        return new Maze(type, data);
    }
}
