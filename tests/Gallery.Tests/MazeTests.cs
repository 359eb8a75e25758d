/*
 * Plays the mazes of the "Maze room" scene with simulated fingers and counts finished mazes
 * through the RewardCompleted stream. The constructor registers the places, opens the room and
 * subscribes before a test touches anything, and xUnit builds a new instance for each test, so the
 * count starts at 0. Tests call WaitForVehicle first, because Player reads through game.board
 * without a null check. The long test then solves the maze anew before each tap, while the others
 * try arrows, dragging, two fingers and a tap on an overlapped star.
 */
using Bravonauts.Places;
using quillory.prototyping.mazes;
using quillory.prototyping.starbrave.maze;
using R3;

namespace Gallery.Tests;

/// <summary>Drives through mazes as children do: by tapping the way, by holding arrows, by dragging.</summary>
public sealed class MazeTests : GameTest
{
    private readonly MotorbikeMazeController game;
    private int rewards;

    public MazeTests()
    {
        AllPlaces.Register(Stage);
        GalleryScenes.Register(Stage);
        Scene room = Stage.Scenes.Open("Maze room");
        game = room.FindAll<MotorbikeMazeController>().Single();
        game.RewardCompleted.Subscribe(_ => rewards++);
    }

    private BulkaDraggableMazePiece Player => game.board!.Player!;

    [Fact]
    public void Whoever_taps_the_way_reaches_the_star_in_one_maze_after_the_other()
    {
        for (int round = 1; round <= 3; round++)
        {
            WaitForVehicle();
            // The limit of 100 taps keeps a maze that cannot be finished from looping forever; the
            // count of rewards below then fails instead. The loop also ends as soon as this
            // round's reward has come.
            for (int taps = 0; taps < 100 && Player.IsInteractable && rewards < round; taps++)
            {
                // GetSolution leaves its result in the maze, where SolutionCells picks it up. The
                // way has to be fetched here, because StepsToTarget solves the same maze again
                // from other cells during the ordering below.
                BulkaMazeGenerator.GetSolution(game.board!.Maze, Player.Cell);
                List<MazeCell> way = game.board.Maze.SolutionCells();
                // Of the pieces on the way that one valid move reaches, the star comes first, then
                // the piece with the fewest solution cells left. Between pieces with 5 and 3 cells
                // left, the one with 3 is tapped, so the vehicle goes as far as one tap allows.
                // First throws if no piece qualifies.
                BulkaMazePiece next = game.board.PathPieces.Concat([game.board.Target!])
                    .Where(piece => way.Contains(piece.Cell) || piece is BulkaTargetMazePiece)
                    .Where(piece => piece.Cell != Player.Cell && Player.IsValidMove(piece.Cell))
                    .OrderBy(piece => piece is BulkaTargetMazePiece ? 0 : 1)
                    .ThenBy(piece => StepsToTarget(piece.Cell))
                    .First();
                Finger.Tap(next.img!.SceneObject);
                Stage.Run(1.8f);
            }

            // Passes only if there is no moment in this span when both the maze and the selection
            // screen are hidden, which would leave the child with nothing to look at.
            Assert.False(Happens(() => !game.mazeContainer!.ActiveSelf && !game.selectionScreenContainer!.SceneObject.ActiveSelf, within: 7));
            Assert.Equal(round, rewards);
        }
    }

    [Fact]
    public void The_first_maze_is_a_corridor_for_a_finger_or_an_arrow()
    {
        WaitForVehicle();
        Finger.Tap(game.buttonPanel!.buttonRight!.SceneObject);
        Stage.Run(0.5f);
        Assert.Equal(1, Player.Cell.X);

        Finger.Tap(game.buttonPanel.buttonUp!.SceneObject);
        Stage.Run(0.5f);
        Assert.Equal((1, 4), (Player.Cell.X, Player.Cell.Y));

        Finger.Drag(Player.img!.SceneObject, game.board!.Target!.img!.SceneObject, 2);
        Stage.Run(7);
        Assert.Equal(1, rewards);
    }

    [Fact]
    public void Only_one_thing_at_a_time_leads_the_vehicle_and_a_closed_maze_leaves_no_star()
    {
        WaitForVehicle();
        Finger.Down(Player.img!.SceneObject);
        // A second finger taps the star while the first still holds the vehicle, so the tap must
        // not start a drive. The same tap has to work once the first finger is up.
        new Finger(Stage, id: 1).Tap(game.board!.Target!.img!.SceneObject);
        Assert.False(Player.IsMovingProgrammatically);

        Finger.Up();
        new Finger(Stage, id: 1).Tap(game.board.Target.img.SceneObject);
        // The star must have been seen before the maze is closed, or the last check would pass
        // without proving anything.
        Assert.True(Happens(() => game.reward!.star!.SceneObject.ActiveSelf, within: 4));
        game.HideMaze();
        Assert.False(game.reward!.star!.SceneObject.ActiveSelf);
    }

    /// <summary>Its picture is two cells wide.</summary>
    [Fact]
    public void A_tap_on_the_star_means_the_star_also_where_the_vehicle_beside_it_covers_it()
    {
        WaitForVehicle();
        MazeCell star = game.board!.Target!.Cell;
        Player.Place(new MazeCell(star.X - 1, star.Y));
        Stage.Run(1);
        Rect seen = ScreenPlaces.Of(game.board.Target.img!.SceneObject);
        // Aims left of the middle but still inside the picture: with a width of 200 around x =
        // 500, the tap lands at 440, and the left edge is at 400.
        Finger.Tap(seen.Center - new Vector2(0.3f * seen.Size.X, 0));
        Stage.Run(7);
        Assert.Equal(1, rewards);
    }

    private void WaitForVehicle()
    {
        // The container is checked before the board, so the board is not read while the maze is
        // hidden. After 900 steps the loop gives up without an error, and the test fails later on
        // its own checks.
        for (int i = 0; i < 900 && !(game.mazeContainer!.ActiveSelf && game.board!.Player is { IsInteractable: true }); i++)
        {
            Stage.Step();
        }

        Stage.Run(3);
    }

    /// <summary>
    /// Solves the maze from the given cell and so replaces the solution it held before.
    /// </summary>
    private int StepsToTarget(MazeCell cell)
    {
        BulkaMazeGenerator.GetSolution(game.board!.Maze, cell);
        return game.board.Maze.SolutionCells().Count;
    }
}
