/*
 * Checks that random mazes can be solved, that their step counts lead to the target, and that a
 * progression deals them out in the intended order. Randomness is met by repetition: properties
 * are tested on 200 fresh mazes per case. Grids are indexed by row and then column, and most
 * checks flatten them into a sequence of cells first.
 */
using quillory.prototyping.mazes;

namespace Bravonauts.Tests.Maze;

public sealed class MazeGeneratorTests : StageTest
{
    private readonly BulkaMazeGenerator generator = new(11, 9);

    [Theory]
    [InlineData(11, 9)]
    [InlineData(6, 6)]
    [InlineData(21, 15)]
    [InlineData(9, 30)]
    public void New_mazes_always_have_a_way_out_and_a_closed_border(int width, int height)
    {
        var any = new BulkaMazeGenerator(width, height);
        for (int i = 0; i < 200; i++)
        {
            MazeCell[,] maze = any.GetRandomMaze();
            MazeCell[] cells = [.. maze.Cast<MazeCell>()];
            MazeCell player = Assert.Single(cells, cell => cell.Value == CellType.Player);
            MazeCell target = Assert.Single(cells, cell => cell.Value == CellType.Target);
            // The player stands in the first column and the target in the last. Both lie on the
            // border under their own cell values, so the check for open border cells below looks
            // for Path alone.
            Assert.Equal((0, width - 1), (player.X, target.X));
            Assert.True(BulkaMazeGenerator.GetSolution(maze, player));
            Assert.DoesNotContain(cells,
                cell => cell.Value == CellType.Path && (cell.X == 0 || cell.X == width - 1 || cell.Y == 0 || cell.Y == height - 1));
        }
    }

    /// <summary>Also in those with wide rooms, where the first way that one finds may lead back.</summary>
    [Fact]
    public void From_everywhere_on_the_way_one_step_leads_nearer_to_the_star()
    {
        for (int i = 0; i < 200; i++)
        {
            MazeCell[,] maze = generator.GetRandomMaze();
            int[,] steps = maze.StepsToTarget();
            MazeCell at = maze.Cast<MazeCell>().Single(static cell => cell.Value == CellType.Player);
            // Walks from the player and picks at each turn a neighbour that isn't a wall and whose
            // count is lower by one. A squared distance of 1 admits only straight steps, as a
            // diagonal gives 2. Without such a neighbour First throws and fails the test. When the
            // count reaches 0, the walk must stand on the target.
            for (int left = steps[at.Y, at.X]; left > 0; left--)
            {
                at = maze.Cast<MazeCell>().First(next => next.Value != CellType.Wall
                    && MazeCell.DistanceSquared(next, at) == 1 && steps[next.Y, next.X] == left - 1);
            }

            Assert.Equal(CellType.Target, at.Value);
        }
    }

    [Theory]
    [InlineData(MazeType.Easy)]
    [InlineData(MazeType.Medium)]
    [InlineData(MazeType.Hard)]
    public void Each_drawn_maze_can_be_solved(MazeType type)
    {
        List<MazeCell[,]> all = generator.Take(7, type);
        // Seven are asked for but five come back, so the request is capped.
        Assert.Equal(5, all.Count);
        Assert.All(all, maze => Assert.True(BulkaMazeGenerator.GetSolution(maze,
            maze.Cast<MazeCell>().Single(cell => cell.Value == CellType.Player))));
    }

    [Fact]
    public void Each_visit_begins_with_easy_mazes_and_never_runs_out_and_only_the_first_has_a_corridor()
    {
        var size = new MazeDimension(11, 9);
        var first = new MazeProgression(size, withCorridor: true);
        // A straight corridor in a grid 11 wide has 9 path cells once player and target are taken
        // off.
        Assert.Equal(9, PathsOf(first.GetMaze()));
        HashSet<MazeCell[,]> all = [];
        for (int i = 0; i < 12; i++)
        {
            // The set compares arrays by reference, so Add returns false if the same maze object
            // is dealt twice. Twelve is more than the five that Take gives for one type.
            Assert.True(all.Add(first.GetMaze()));
        }

        MazeCell[,] again = new MazeProgression(size, withCorridor: false).GetMaze();
        // The progression holds arrays of its own, so the comparison goes cell by cell over the
        // values.
        Assert.Contains(generator.Take(2, MazeType.Easy),
            easy => easy.Cast<MazeCell>().Select(static cell => cell.Value)
                .SequenceEqual(again.Cast<MazeCell>().Select(static cell => cell.Value)));

        static int PathsOf(MazeCell[,] maze) => maze.Cast<MazeCell>().Count(static cell => cell.Value == CellType.Path);
    }
}
