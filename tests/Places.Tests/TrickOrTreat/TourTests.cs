/*
 * Plays the evening from the menu through doors and games by finger alone, in one test. The
 * constructor brings the stage to TOT_main; from there each round enters a game, leaves it
 * unplayed, enters it again and wins it through Win, which hands over to one method per game.
 * Those methods ask the running scene where the solution lies, so no luck is involved. Enter and
 * the foyer checks then prove that the way on is open and that the treat has come.
 */
using Bravonauts.Places.TrickOrTreat;
using Bravonauts.Puzzles;
using quillory.prototyping.mazes;
using quillory.prototyping.starbrave.maze;

namespace Bravonauts.Places.Tests;

/// <summary>A whole evening with nothing but a finger: through every door, and every game after every other one.</summary>
public sealed class TourTests : PlaceTest
{
    /// <summary>
    /// Seven visits hold each of the six ordered pairs of different games once: cups-laser,
    /// laser-maze, maze-cups, cups-maze, maze-laser, laser-cups. Dropping or swapping an entry
    /// loses a pair.
    /// </summary>
    private static readonly int[] Evening =
        [WonTreats.Cups, WonTreats.Laser, WonTreats.Maze, WonTreats.Cups, WonTreats.Maze, WonTreats.Laser, WonTreats.Cups];

    public TourTests()
    {
        Stage.Scenes.Open("MainMenu");
        Stage.Run(0.2f);
        GoTo("TOT_main", from: null);
    }

    [Fact]
    public void Each_game_is_given_up_and_won_after_each_other_and_its_treat_is_handed_over()
    {
        Enter("Greedy house's door", "TOT_foyer");
        foreach (int game in Evening)
        {
            (string door, string scene, string wayOut) = game switch
            {
                WonTreats.Cups => ("Door to the cups", "TOT_cups", "Door to the foyer"),
                WonTreats.Laser => ("Door to the mirrors", "TOT_laserPuzzle", "Back to the three doors"),
                _ => ("Door to the maze", "TOT_maze", "Out of the maze"),
            };
            Enter(door, scene);
            Enter(wayOut, "TOT_foyer");
            // Giving up must earn nothing: candy right of -7 would be a new treat, while a treat
            // handed over earlier has gone past -7.5 and doesn't count.
            Assert.DoesNotContain(Here.FindAll<MonoActor>(), static actor => actor.Has(Traits.Candy) && actor.Place().X > -7);

            Enter(door, scene);
            Stage.Run(1.5f);
            Win(game);
            Assert.True(Happens(() => Here.Name == "TOT_foyer", within: 25), $"{scene} isn't won");
            MonoActor treat = Here.FindAll<MonoActor>().Single(static actor => actor.Has(Traits.Candy));
            Assert.True(Happens(() => treat.Place().Y > 0.3f, within: 20));
            Assert.True(treat.IsSeenBy(Here.Container.Require<Camera>("main")));
            Assert.True(Happens(() => treat.Place().X < -7.5f, within: 20));
        }

        Enter("Way out of the mouth", "TOT_main");
        Enter("Greedy house's door", "TOT_foyer");
    }

    private void Enter(string door, string scene)
    {
        // The pause is here so that callers can chain doors without waiting themselves.
        Stage.Run(2);
        Finger.Tap(Here.Find(door)!);
        Assert.True(Happens(() => Here.Name == scene, within: 8), $"{door} doesn't lead to {scene}");
    }

    private void Win(int game)
    {
        switch (game)
        {
            case WonTreats.Cups:
                FindTreat();
                break;
            case WonTreats.Laser:
                LeadBeam();
                break;
            default:
                DriveToStar();
                break;
        }
    }

    private void FindTreat()
    {
        CupsActivity cups = Here.FindAll<CupsActivity>().Single();
        Assert.True(Happens(() => cups.IsWaitingForPick, within: 20));
        Finger.Tap(cups.TreatCup!.cupGo!);
    }

    private void LeadBeam()
    {
        LaserPuzzleController beam = Here.FindAll<LaserPuzzleController>().Single();
        Finger.Tap(Here.FindAll<LaserPuzzleVoltanActivity>().Single().voltan!.SceneObject);
        Assert.True(Happens(() => beam.PuzzleStarted.Value, within: 4));
        foreach (IPuzzlePiece piece in beam.ActivePuzzle.Value!.Pieces)
        {
            // The condition acts as well as asks: each try taps a piece that is still wrong and
            // waits 0.9 seconds, so five seconds leave room for about five turns.
            Assert.True(Happens(
                () =>
                {
                    if (!piece.OrientedCorrectly.Value)
                    {
                        Finger.Tap(((Component)piece).SceneObject).Wait(0.9f);
                    }

                    return piece.OrientedCorrectly.Value;
                },
                within: 5), $"{((Component)piece).SceneObject.Name} can't be turned at {((Component)piece).SceneObject.Transform.Position}");
        }
    }

    private void DriveToStar()
    {
        MotorbikeMazeController maze = Here.FindAll<MotorbikeMazeController>().Single();
        Assert.True(Happens(() => maze.mazeContainer!.ActiveSelf && maze.board!.Player is { IsInteractable: true }, within: 15));
        Stage.Run(5);
        MazeBoard board = maze.board!;
        // The scene is asked too, because reaching the star may leave the maze before the cells
        // are compared again.
        while (Here.Name == "TOT_maze" && board.Player!.Cell != board.Target!.Cell)
        {
            MazeCell from = board.Player.Cell;
            // Solved afresh from the present cell at each step. The next tap goes to a path piece
            // on that solution at squared distance 1, a straight neighbour (a diagonal one has 2),
            // or to the target if there is none.
            BulkaMazeGenerator.GetSolution(board.Maze, from);
            List<MazeCell> way = board.Maze.SolutionCells();
            BulkaMazePiece next = board.PathPieces.FirstOrDefault(piece => way.Contains(piece.Cell)
                && MazeCell.DistanceSquared(piece.Cell, from) == 1) ?? board.Target;
            Finger.Tap(next.img!.SceneObject);
            Assert.True(Happens(() => board.Player.Cell != from, within: 1));
            Stage.Run(0.3f);
        }
    }
}
