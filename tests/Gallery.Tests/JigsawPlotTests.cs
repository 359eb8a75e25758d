/*
 * Plays the jigsaw from the billboard to the finished picture, and also leaves it early, reopens
 * it and uses two fingers. Open taps through the menu, and Lead drags one board to its place
 * beside another. Joined pieces form one board, so the length of GetBoards falls with every join
 * and reaches one when the picture is whole. IsNeighbour and Target work on the grid coordinates
 * of the pieces and so tell where a board belongs, wherever it was strewn.
 */
using Bravonauts.Jigsaw;

namespace Gallery.Tests;

public sealed class JigsawPlotTests() : PlaygroundTest("Jigsaw")
{
    private JigsawController Game => Plot.FindAll<JigsawController>().Single();

    private JigsawController.PlayState State => Game.GetPlayState();

    [Theory]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void Every_piece_can_be_dragged_to_its_neighbours_until_the_picture_is_whole(int pieces)
    {
        // Pieces are strewn by chance, and now and then one lies on the other's middle, where the finger takes hold.
        Rng.Source.Seed(1);
        Open(pieces);
        Assert.Equal(pieces * pieces, Game.GetBoards().Count);
        // Read while the jigsaw is open, so after closing, the camera must be more than 10 below
        // this height.
        Vector3 camera = Plot.FindAll<Camera>()[0].Transform.Position;
        // Nine pieces need eight joins, but a drag may only bring a board to the middle. Twice the
        // number of pieces leaves room for that and still ends the loop if nothing joins.
        for (int drags = 0; drags < 2 * pieces * pieces && Game.GetBoards().Count > 1; drags++)
        {
            Board moving = Game.GetBoards()[0];
            Lead(moving, Game.GetBoards().Skip(1).First(other => IsNeighbour(moving, other)));
        }

        Assert.Equal(JigsawController.PlayState.Completed, State);
        Stage.Run(9);
        Finger.Tap(Spot.Viewport(0.53f, 0.55f)).Wait(3);
        Assert.Equal(JigsawController.PlayState.NotStarted, State);
        Assert.Empty(Game.GetBoards());
        Assert.False(Game.rainConfetti!.IsEmitting);
        Assert.True(Plot.FindAll<Camera>()[0].Transform.Position.Y < camera.Y - 10);

        // The number of pieces is remembered, and another picture comes.
        Texture last = Game.GetCurrentTexture()!;
        Open(null);
        Assert.Equal(pieces * pieces, Game.GetBoards().Count);
        Assert.NotSame(last, Game.GetCurrentTexture());
    }

    [Fact]
    public void It_can_be_left_halfway_and_from_its_large_solution()
    {
        for (int round = 0; round < 2; round++)
        {
            Open(3);
            Finger.Tap(Plot.Find("Solution")!).Wait(0.6f);
            Assert.Equal(5, Plot.Find("Solution")!.Transform.LocalScale.X, 0.1f);
            Finger.Tap(Plot.Find("Close the jigsaw")!).Wait(2);
            Assert.Equal(JigsawController.PlayState.NotStarted, State);
            Assert.Empty(Game.GetBoards());
            Assert.False(Plot.Find("Solution")!.ActiveSelf);
        }
    }

    [Fact]
    public void The_camera_comes_back_also_if_the_jigsaw_is_opened_again_on_the_way()
    {
        Transform camera = Plot.FindAll<Camera>()[0].Transform;
        Vector3 home = camera.Position;
        // The jigsaw is reopened after 0.1 and 0.7, while the camera may still be on its way. The
        // last wait of 3 gives it time to get home before the final check.
        foreach (float seconds in (ReadOnlySpan<float>)[0.1f, 0.7f, 3])
        {
            Game.StartJigsaw();
            Stage.Run(1.5f);
            Assert.True(camera.Position.Y > home.Y + 10);
            Game.CloseGame();
            Stage.Run(seconds);
        }

        Assert.True(Vector3.Distance(home, camera.Position) < 0.1f);
    }

    [Fact]
    public void A_piece_that_is_joined_under_another_finger_stays_in_that_hand()
    {
        Open(3);
        Board one = Game.GetBoards()[0];
        Board other = Game.GetBoards().Skip(1).First(board => IsNeighbour(one, board));
        var second = new Finger(Stage, 1);
        second.Down(Middle(other)).MoveTo(Spot.Viewport(0.5f, 0.5f), 0.3f);
        Lead(one, other);
        // Nine boards less one join. The second finger is still down, and from here on the joined
        // board is looked up as the last in the list.
        Assert.Equal(8, Game.GetBoards().Count);
        second.MoveTo(Spot.Viewport(0.3f, 0.4f), 0.3f);
        Vector3 led = Game.GetBoards()[^1].Transform.Position;
        second.MoveTo(Spot.Viewport(0.6f, 0.6f), 0.3f);
        Assert.True(Vector3.Distance(led, Game.GetBoards()[^1].Transform.Position) > 0.5f);
        second.Up();
    }

    /// <summary>
    /// With null the choice of size is skipped, so the number from the last game has to hold.
    /// </summary>
    private void Open(int? pieces)
    {
        Finger.Tap(Plot.Find("Jigsaw billboard")!).Wait(1.5f);
        if (pieces != null)
        {
            Finger.Tap(Plot.Find($"{pieces} pieces")!).Wait(0.2f);
        }

        Finger.Tap(Plot.Find("Start the jigsaw")!).Wait(1.2f);
        Assert.Equal(JigsawController.PlayState.InProgress, State);
    }

    /// <summary>
    /// Compares all pieces of both boards, since joined ones touch at any edge. Steps across and up
    /// are added: (1,1) and (1,2) give 1 and are neighbours, (1,1) and (2,2) give 2 and are not.
    /// </summary>
    private static bool IsNeighbour(Board one, Board other) => one.JigsawBoard.AllPieces.Any(piece => other.JigsawBoard.AllPieces.Any(next =>
        Math.Abs(piece.Coordinate.X - next.Coordinate.X) + Math.Abs(piece.Coordinate.Y - next.Coordinate.Y) == 1));

    /// <summary>Drags the one to its place beside the other. Where the picture ends there, the other one goes to the middle first.</summary>
    private void Lead(Board moving, Board still)
    {
        Canvas canvas = Plot.Find("Jigsaw")!.Get<Canvas>()!;
        Vector2 target = Target(moving, still);
        // If clamping changes the target, the board would stick out of the canvas there. Then the
        // other board goes to the centre, and the two are joined by a later call.
        if (Vector2.Clamp(target, -(canvas.Box.Size - moving.Box.Size) / 2, (canvas.Box.Size - moving.Box.Size) / 2) != target)
        {
            (moving, target) = (still, default);
        }

        // Made the last child before the finger comes down, so that no sibling board is drawn over
        // the place where it takes hold.
        moving.Transform.SiblingIndex = moving.Transform.Parent!.Children.Count - 1;
        Spot from = Middle(moving);
        Vector2 way = target - moving.Box.AnchoredPosition;
        // Turns canvas units into pixels: a way of 100 on a canvas 1000 wide is 200 on a screen
        // 2000 wide.
        Vector2 pixels = way / canvas.Box.Size * Stage.Get<Screen>().Size;
        Finger.Down(from);
        // The way is added to where the finger took hold, not to the board's centre, as the two
        // differ on boards of several pieces.
        Vector2 start = Finger.Position;
        Finger.MoveTo(start + pixels, 0.3f).Up().Wait(0.4f);
    }

    /// <summary>
    /// Goes from the still board's centre to its lower corner, on by whole cells, and back to a
    /// centre. With cells of 100, a still board of 2 by 1 at (0, 0) and a single piece two columns
    /// further on, x is -100 + 200 + 50 = 150, right at its edge.
    /// </summary>
    private static Vector2 Target(Board moving, Board still)
    {
        Cell corner = moving.JigsawBoard.Corner - still.JigsawBoard.Corner;
        Vector2 cell = moving.Box.Size / new Vector2(moving.JigsawBoard.Size.X, moving.JigsawBoard.Size.Y);
        return still.Box.AnchoredPosition - still.Box.Size / 2 + cell * new Vector2(corner.X, corner.Y) + moving.Box.Size / 2;
    }

    /// <summary>
    /// Aims at the first piece and not at the middle of the board, which can be a gap when the
    /// joined pieces form a corner.
    /// </summary>
    private static Spot Middle(Board board)
    {
        Piece piece = board.GetPieces()[0];
        return piece.image!.SceneObject;
    }
}
