/*
 * Repairs circuits in the wire room by tapping pieces or the hero, and tries the generator on its
 * own. The constructor opens the room and keeps its flow, while Puzzle and NextWrong are read anew
 * at each use, since the flow puts in another circuit after each win. Progress is followed by the
 * win count in the saved playthrough. A test that taps a particular wire first waits until that
 * piece is free to turn.
 */
using Bravonauts.Places.PartyTower;
using Bravonauts.Puzzles;
using R3;

namespace Bravonauts.Places.Tests;

public sealed class CircuitTests : PlaceTest
{
    public CircuitTests()
    {
        GoTo("PHPT_circuit", from: null);
        Flow = Here.FindAll<CircuitPuzzleFlow>().Single();
    }

    private CircuitPuzzleFlow Flow { get; }

    private ConnectionPuzzle Puzzle => Flow.ActivePipePuzzle.Value!;

    /// <summary>
    /// The first piece that does not yet lie right, or null once the circuit is whole. The solving
    /// loops use that null as their end.
    /// </summary>
    private IPuzzlePiece? NextWrong => Puzzle.Pieces.FirstOrDefault(piece => !piece.OrientedCorrectly.Value);

    /// <summary>
    /// Gives -1 when nothing is stored, so a stored 0 can be told from a missing entry.
    /// </summary>
    private int Wins => Stage.Container.Require<IKeyValueStorage>(KeyValueStorageID.Playthru)
        .Read(TowerMemory.CircuitPuzzleWins, out int wins) ? wins : -1;

    [Fact]
    public void Thirty_circuits_of_every_size_are_repaired_one_after_the_other()
    {
        Assert.Equal(0, Wins);
        HashSet<int> sizes = [];
        for (int solved = 0; solved < 30; solved++)
        {
            WaitForStart();
            Assert.False(Here.Find("Light in the hat")!.ActiveInHierarchy, "The hat shines on.");
            sizes.Add(Puzzle.Pieces.Count);
            // The wrong wire is looked up again before each tap, so one that needs several turns
            // is tapped until it lies right. The limit of 100 ends the loop if a wire never does.
            for (int taps = 0; taps < 100 && NextWrong is { } wire; taps++)
            {
                Finger.Tap((Component)wire);
                // Gives a turn time to finish before the next wrong wire is looked for.
                Stage.Run(0.4f);
            }

            Assert.Equal(solved + 1, Wins);
        }

        // At least six different piece counts must come up in thirty circuits; the message lists
        // those seen.
        Assert.True(sizes.Count > 5, string.Join(", ", sizes.Order()));
    }

    [Fact]
    public void Who_only_touches_the_hero_gets_there_too_and_a_hero_on_his_way_is_not_brought_down()
    {
        MonoActor hero = Here.FindAll<MonoActor>().Single();
        for (int solved = 0; solved < 3; solved++)
        {
            Assert.True(Happens(
                () =>
                {
                    // The hero is tapped at each asking, also while he is on his way, and no wire
                    // is touched by the test.
                    Finger.Tap(hero);
                    return Wins == solved + 1;
                },
                within: 90));
        }
    }

    [Fact]
    public void Right_after_a_touch_on_a_wire_that_is_done_the_next_one_turns_at_a_touch()
    {
        WaitForStart();
        IPuzzlePiece wire = NextWrong!;
        Finger.Tap((Component)Puzzle.Pieces[0]).Wait(0.1f);
        Finger.Tap((Component)wire);
        // Checked without letting time run after the tap, so the wire has to start turning at the
        // touch itself and not after the other wire's answer is over.
        Assert.Equal(PuzzlePieceState.Changing, wire.PieceState.Value);
    }

    [Fact]
    public void Who_taps_on_while_the_way_out_passes_below_the_finger_stays_for_the_next_circuit()
    {
        Assert.True(Happens(
            () =>
            {
                // The same spot near the right edge is tapped in each round, whether a circuit is
                // being solved or the way out is passing there.
                Finger.Tap(Spot.Viewport(0.91f, 0.5f));
                Stage.Run(0.7f);
                if (NextWrong is { } wire)
                {
                    Finger.Tap((Component)wire);
                }

                // Asked in each round and not just at the end, so leaving the room fails at once.
                Assert.Equal("PHPT_circuit", Here.Name);
                return Wins == 2;
            },
            within: 90));
    }

    [Fact]
    public void Untouched_the_wire_wobbles_first_and_then_the_hero_waves()
    {
        WaitForStart();
        Transform wire = ((Component)NextWrong!).Transform;
        // The resting turn is kept to measure the wobble against, and to see at the end that the
        // wire has come back to it.
        Quaternion rests = wire.LocalRotation;
        Assert.True(Happens(() => Rotations.Angle(rests, wire.LocalRotation) > 3, within: 8.5f));
        bool waves = false;
        // Listens only after the wobble was seen, so the wave that counts is one that comes later.
        Here.FindAll<CircuitPuzzleController>().Single().PromptStream.Subscribe(_ => waves = true);
        Assert.True(Happens(() => waves, within: 8.5f));
        Stage.Run(1);
        Assert.Equal(0, Rotations.Angle(rests, wire.LocalRotation), 0.1f);
    }

    /// <summary>
    /// The bounds are the share of the cells, rounded down. On 6 by 3, 0.33 * 18 = 5.94 gives 5 and
    /// 0.66 * 18 = 11.88 gives 11. The second case swaps the shares and expects the same bounds,
    /// and in the third a share of 3 is capped at all 4 cells.
    /// </summary>
    [Theory]
    [InlineData(6, 3, 0.33f, 0.66f, 5, 11)]
    [InlineData(6, 3, 0.66f, 0.33f, 5, 11)]
    [InlineData(2, 2, 0.5f, 3, 2, 4)]
    [InlineData(5, 1, 0.8f, 1, 4, 5)]
    public void A_new_circuit_is_as_long_as_asked_and_every_cell_has_one_tile(int width, int height, float least,
        float most, int shortest, int longest)
    {
        RandomPipePuzzleGenerator authored = Here.FindAll<RandomPipePuzzleGenerator>().Single();
        // Works on a copy whose grid and start rows are set in prepare, so the scene's own
        // generator keeps its settings.
        RandomPipePuzzleGenerator generator =
            authored.Spawn(prepare: it => (it.maxGridSize, it.startCellRangeYAxis) = (new Cell(width, height), (0, 0)));
        // The flow goes first, so that it cannot put in circuits of its own. Then the circuit
        // already there is removed, and one step lets both vanish before tiles are counted.
        Flow.SceneObject.Destroy();
        authored.RemovePreviousPipePuzzle();
        Stage.Step();
        for (int i = 0; i < 40; i++)
        {
            generator.RemovePreviousPipePuzzle();
            IReadOnlyList<IPuzzlePiece> wires = generator.GenerateNewPipePuzzle(least, most);
            Assert.InRange(wires.Count + 2, shortest, longest);
            Stage.Step();
            // Tiles are recognised as spawned copies without a parent that can be touched,
            // themselves or in a child. Renaming them or putting them under a parent would hide
            // them from this count.
            string[] tiles = [.. Here.FindAll<Transform>()
                .Where(tile => tile.Parent == null && tile.SceneObject.Name.EndsWith("(Clone)", StringComparison.Ordinal)
                    && tile.SceneObject.GetInChildren<ITouchInputComponent>() != null).Select(tile => $"{tile.Position}")];
            Assert.Equal(width * height, tiles.Length);
            // The count alone would pass with two tiles on one spot and a gap elsewhere; different
            // positions rule that out.
            Assert.Equal(tiles.Length, tiles.Distinct().Count());
        }
    }

    /// <summary>
    /// Null does not match the pattern, so this also waits through the time between two circuits,
    /// when no wire is wrong.
    /// </summary>
    private void WaitForStart() => Assert.True(Happens(() => NextWrong is { PieceState.Value: PuzzlePieceState.Free }, within: 14));
}
