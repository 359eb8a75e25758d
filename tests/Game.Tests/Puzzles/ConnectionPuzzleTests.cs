/*
 * Tests the pieces of connection puzzles alone and then as a sequence. A piece turns in timed
 * steps while it is free; the puzzle follows the pieces from the first one, locks those the flow
 * reaches and is complete when the flow gets through. Pipe tests build their row with Make or
 * AddPipe, start changes with TriggerChange and let the stage run until a turn is over. Laser
 * pieces share the same puzzle class but are built by AddPiece with a recording Beam.
 */
using System.Numerics;
using Bravonauts.Puzzles;
using Bravonauts.TapToys;
using Bravonauts.Tests.TapToys;
using R3;

namespace Bravonauts.Tests.Puzzles;

public sealed class ConnectionPuzzleTests : ToyTest
{
    /// <summary>
    /// Filled by AddPipe in the order of the flow. Since xUnit makes a new instance for each test,
    /// the list starts empty every time.
    /// </summary>
    private readonly List<PipePuzzlePiece> pipes = [];

    [Fact]
    public void A_turn_takes_one_step_at_a_time_and_only_while_the_piece_is_free()
    {
        PipePuzzlePiece pipe = AddPipe(0);
        // A new piece is locked, so the trigger has no effect until Unlock.
        Turn(pipe);
        Assert.Equal(0, Angle(pipe));

        pipe.Unlock();
        // Four quarter turns lead round the circle, the last one from 270 back to 0. Only 90 is
        // mapped as correct.
        foreach (float expected in (float[])[90, 180, 270, 0])
        {
            pipe.TriggerChange();
            Turn(pipe);
            Assert.Equal((expected, expected == 90, PuzzlePieceState.Free), (Angle(pipe), pipe.OrientedCorrectly.Value, pipe.PieceState.Value));
        }

        pipe.TriggerChange();
        // Switching the object off interrupts the turn. The piece must still become free again, or
        // it could never be turned afterwards.
        pipe.SceneObject.SetActive(false);
        Stage.Run(1);
        Assert.Equal(PuzzlePieceState.Free, pipe.PieceState.Value);
    }

    [Fact]
    public void A_wobble_leaves_no_piece_askew()
    {
        PipePuzzlePiece locked = AddPipe(0);
        locked.Prompt();
        Stage.Run(0.1f);
        // The piece is locked and in the middle of its wobble, so the trigger must not turn it and
        // the wobble must end at exactly 0.
        locked.TriggerChange();

        PipePuzzlePiece turning = AddPipe(0);
        turning.Unlock();
        turning.TriggerChange();
        Stage.Run(0.2f);
        // The prompt falls into a running turn, which must still end at exactly 90.
        turning.Prompt();
        Stage.Run(1);
        Assert.Equal((0, 90), (locked.Transform.LocalEulerAngles.Z, turning.Transform.LocalEulerAngles.Z));
    }

    [Fact]
    public void The_flow_reaches_as_far_as_the_pieces_are_right_and_locks_them()
    {
        // The flow passes the first two pieces and stops at the third. The fourth is right too but
        // stays free, because the flow does not reach it.
        ConnectionPuzzle puzzle = Make(90, 90, 0, 90, 0);
        // Fetched before the pieces are unlocked, to show that the value follows the puzzle as it
        // changes.
        var next = puzzle.NextFreePieceInSequence(pipes[0]);
        puzzle.UnlockPieces();
        Assert.Equal("llfff", States());
        Assert.Same(pipes[2], next.Value);

        // Righting the third piece carries the flow over the fourth as well, so two pieces lock
        // with one turn.
        Turn(pipes[2]);
        Assert.Equal("llllf", States());
        Assert.Equal("11110", string.Concat(pipes.Select(pipe => pipe.flowSprite!.ActiveSelf ? 1 : 0)));
        Assert.False(puzzle.IsComplete.Value);

        Turn(pipes[4]);
        Assert.Equal(("lllll", true, null), (States(), puzzle.IsComplete.Value, next.Value));
    }

    [Fact]
    public void Who_turns_a_right_piece_away_just_as_the_flow_comes_can_turn_it_back()
    {
        ConnectionPuzzle puzzle = Make(90, 0, 90, 90);
        puzzle.UnlockPieces();
        // The second piece needs half a second to come right. The third is turned away 0.2 seconds
        // later, so the flow arrives while it is moving and must not lock it at 180.
        pipes[1].TriggerChange();
        Stage.Run(0.2f);
        Turn(pipes[2]);
        Assert.Equal(("llff", false), (States(), puzzle.IsComplete.Value));

        // From 180 it takes three quarters, over 270 and 0, to get back to 90.
        for (int quarter = 0; quarter < 3; quarter++)
        {
            Turn(pipes[2]);
        }

        Assert.Equal(("llll", true), (States(), puzzle.IsComplete.Value));
    }

    [Fact]
    public void A_puzzle_that_is_over_follows_its_pieces_no_more()
    {
        ConnectionPuzzle puzzle = Make(90, 90, 90);
        puzzle.Dispose();
        pipes[1].Unlock();
        // The piece goes from 90 to 180 and is wrong, yet the disposed puzzle keeps its last
        // result.
        Turn(pipes[1]);
        Assert.False(pipes[1].OrientedCorrectly.Value);
        Assert.True(puzzle.IsComplete.Value);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.5f, 2)]
    [InlineData(1, 3)]
    public void Pieces_are_scrambled_but_never_the_first_and_the_last(float share, int count)
    {
        // Of five pieces the three inner ones may be scrambled: a share of 0.5 gives 1.5, which
        // comes out as 2. The stream answers once even when the share is 0 and nothing moves.
        ConnectionPuzzle puzzle = Make(90, 90, 90, 90, 90);
        int answers = 0;
        puzzle.MessUpPiecesStream(share).Subscribe(_ => answers++);
        Stage.Run(0.5f);
        Assert.Equal((1, count), (answers, pipes.Count(pipe => !pipe.OrientedCorrectly.Value)));
        Assert.True(pipes[0].OrientedCorrectly.Value && pipes[^1].OrientedCorrectly.Value);
    }

    [Fact]
    public void A_mirror_turns_at_a_touch_and_a_blocker_leaves_the_beam_once()
    {
        // The mirror starts at its first rotation, which is not marked correct, so a single change
        // brings it to the right one.
        LaserReflectionPuzzlePiece mirror = AddPiece<LaserReflectionPuzzlePiece>(it =>
        {
            Transform target = Room.Create("Target").Transform;
            it.rotationMappings = [new() { rotation = default, reflectionTarget = target },
                new() { rotation = new(0, 90, 0), reflectionTarget = target, isCorrect = true }];
        });
        LaserBlockerPuzzlePiece blocker = AddPiece<LaserBlockerPuzzlePiece>(it =>
        {
            (it.incorrectTarget, it.nextTarget, it.outOfPathOffset) = (it.Transform, it.Transform, new Vector3(0, 2, 0));
        });
        var puzzle = new ConnectionPuzzle([mirror, blocker], mirror);
        Stage.Run(0.1f);

        mirror.TriggerChange();
        blocker.TriggerChange();
        Stage.Run(0.6f);
        Assert.True(puzzle.IsComplete.Value);
        Assert.Equal((2f, PuzzlePieceState.Locked), (blocker.pieceTransform!.LocalPosition.Y, blocker.PieceState.Value));
        Assert.True(((Beam)mirror.laserObject!.Get<ILaser>()!).IsLit);

        // Switching off and on must not make the piece take its offset a second time; MessUp
        // brings it back to exactly 0.
        blocker.SceneObject.SetActive(false);
        blocker.SceneObject.SetActive(true);
        blocker.MessUp();
        Assert.Equal((0f, false), (blocker.pieceTransform.LocalPosition.Y, puzzle.IsComplete.Value));
    }

    [Fact]
    public void A_mirror_says_what_carries_no_beam()
    {
        // The lamp has no ILaser, and the message has to name that object so that the faulty setup
        // can be found.
        AddPiece<LaserReflectionPuzzlePiece>(it => it.nextLaserObject = Room.Create("Lamp"));
        Assert.Contains(Messages, static message => message.Text.StartsWith("No ILaser component attached to Lamp", StringComparison.Ordinal));
    }

    /// <summary>
    /// Adds one pipe per angle and starts the puzzle at the first. An angle of 90 makes a piece
    /// that is already right.
    /// </summary>
    private ConnectionPuzzle Make(params ReadOnlySpan<float> angles)
    {
        foreach (float angle in angles)
        {
            AddPipe(angle);
        }

        Stage.Step();
        return new ConnectionPuzzle(pipes, pipes[0]);
    }

    /// <summary>
    /// The angle is set before the piece is added, so the piece begins from it. The flow picture
    /// starts switched off, which lets the tests see the puzzle switch it on.
    /// </summary>
    private PipePuzzlePiece AddPipe(float angle)
    {
        SceneObject made = Room.Create("Pipe");
        made.Transform.LocalEulerAngles = new Vector3(0, 0, angle);
        made.MakeTouchable();
        new SceneObject("Flow", made.Transform).SetActive(false);
        pipes.Add(made.Add<PipePuzzlePiece>(it =>
        {
            (it.interactionPoint, it.flowSprite) = (made.Transform, made.Find("Flow"));
            it.rotationMappings = [.. new float[] { 0, 90, 180, 270 }
                .Select(turn => new PipePuzzlePiece.RotationMapping { rotation = new(0, 0, turn), isCorrect = turn == 90 })];
        }));
        Stage.Step();
        return pipes[^1];
    }

    /// <summary>
    /// The caller's settings come last, so they can use or replace the ones made here.
    /// </summary>
    private T AddPiece<T>(Action<T> author) where T : LaserPuzzlePiece, new()
    {
        SceneObject made = Room.Create("Piece");
        made.MakeTouchable();
        return made.Add<T>(it =>
        {
            (it.pieceTransform, it.thisTarget) = (new SceneObject("Look", made.Transform).Transform, made.Transform);
            it.laserObject = Room.Create("Beam");
            it.laserObject.Add<Beam>();
            author(it);
        });
    }

    /// <summary>
    /// Half a second covers a whole turn. On a locked piece this just lets time pass.
    /// </summary>
    private void Turn(PipePuzzlePiece pipe)
    {
        pipe.TriggerChange();
        Stage.Run(0.5f);
    }

    /// <summary>
    /// Writes one letter per piece in the order of the flow, l for Locked and f for Free, so "llf"
    /// means the flow has passed two pieces.
    /// </summary>
    private string States() => string.Concat(pipes.Select(pipe => char.ToLowerInvariant(pipe.PieceState.Value.ToString()[0])));

    /// <summary>
    /// Rounds away what is left over from computing the rotation, so that angles can be compared
    /// exactly.
    /// </summary>
    private static float Angle(PipePuzzlePiece pipe) => MathF.Round(pipe.Transform.LocalEulerAngles.Z);

    /// <summary>
    /// Keeps just the last switching and ignores the points, since the tests ask only whether the
    /// beam is on.
    /// </summary>
    private sealed class Beam : Component, ILaser
    {
        public bool IsLit { get; private set; }

        public void SetPoints(Vector3 origin, Vector3 target) { }

        public void Enable() => IsLit = true;

        public void Disable() => IsLit = false;
    }
}
