/*
 * Plays the balancing game as a child would and checks its rules on tilt, stress, supply and
 * completed animals. Begin waits until the belt runs and the first brick is built. After that a
 * test either sets bricks straight into the grid with Load and TakeAway, for exact conditions, or
 * lets PlayRound fetch loose bricks from the belt and Put them in place with the finger. Targets,
 * Built and Tilt are read from the scene at each use, so they follow the game while it runs.
 */
using Bravonauts.BrickBuilding;
using Bravonauts.Places.ValorixAcademy;

namespace Bravonauts.Places.Tests;

/// <summary>Thudd balances what a finger builds, round after round.</summary>
public sealed class BalanceTests : PlaceTest
{
    private readonly Scene scene;
    private readonly BuildYourOwnController wall;
    private readonly ThuddBalancesActivity game;

    public BalanceTests()
    {
        scene = Stage.Scenes.Open(SceneName.ValorixAcademy_ThuddBalance);
        wall = scene.FindAll<BuildYourOwnController>().Single();
        game = scene.FindAll<ThuddBalancesActivity>().Single();
    }

    private IReadOnlyList<BrickTriggerTarget> Targets => scene.FindAll<BrickTriggerTarget>();

    private IEnumerable<BuildYourOwnBrick> Built => wall.spawnedBricks.Where(brick => brick.IsPeggedAndNotDragging.Value);

    private MonoActor Thudd => game.mainActor!;

    /// <summary>
    /// Brings the angle into -180 to 180, so that its sign tells the side: 350 becomes -10. Below
    /// zero the right side is down, above zero the left.
    /// </summary>
    private float Tilt => MathF.IEEERemainder(game.rotationParent!.LocalEulerAngles.Z, 360);

    [Fact]
    public void A_finger_fetches_every_animal_in_ten_rounds() => PlayTenRounds();

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    [InlineData(7)]
    public void Ten_rounds_of_each_difficulty_can_be_won(int difficulty)
    {
        List<ThuddBalanceActivityDifficulty> all = game.difficultyProgression!.DifficultyProgression;
        // Ties the cases above to the data: a ninth difficulty would fail here instead of going
        // untested.
        Assert.Equal(8, all.Count);
        // A progression with a single entry, so that all ten rounds have the same difficulty.
        game.difficultyProgression = new ThuddBalanceDifficultyProgression { DifficultyProgression = [all[difficulty]] };
        PlayTenRounds();
    }

    [Fact]
    public void Too_much_on_one_side_comes_down_and_the_child_plays_on()
    {
        Begin();
        for (int bricks = 1; bricks <= 4; bricks++)
        {
            Load(column: 6, bricks: 1);
            // Reads as (bricks > 3) == stressed: calm with one to three bricks, stressed with the
            // fourth. The fifth, below, brings everything down.
            Assert.True(bricks > 3 == Thudd.Has(Traits.Stressed), $"{bricks} bricks, tilt {Tilt}");
        }

        Load(column: 6, bricks: 1);
        Assert.True(Happens(() => !Built.Any(), within: 3));
        Stage.Run(3);
        Assert.True(Happens(() => MathF.Abs(Tilt) < 0.5f, within: 3));
        Assert.False(Thudd.Has(Traits.Stressed));
        Assert.Single(Targets);
        Assert.True(game.conveyorBelt!.Speed.Value > 0);
        Assert.All(wall.spawnedBricks, brick => Assert.InRange(brick.Transform.Position.Z, -1, 0));
        // The real proof that the game has recovered: a whole round can still be won after the
        // fall.
        PlayRound(0);
    }

    [Fact]
    public void A_brick_that_fell_beside_the_belt_comes_again()
    {
        Begin();
        Assert.True(Happens(() => NextLoose() != null, within: 5));
        BuildYourOwnBrick brick = NextLoose()!;
        brick.Transform.Position = game.conveyorBelt!.Transform.Position with { Y = 0.2f };
        Assert.True(Happens(() => brick.Transform.Position.Y > game.conveyorBelt.Transform.Position.Y, within: 5));
    }

    [Theory]
    [InlineData(6)]
    [InlineData(14)]
    public void A_plinth_on_the_brink_is_nudged_without_losing_anything(int column)
    {
        Begin();
        (game.tiltFactor, game.criticalRotationAngle) = (20, 90);
        // Loaded while the critical angle is still 90, so that the plinth can't tip before its
        // tilt has been measured.
        Load(column, bricks: 1);
        Stage.Run(1);
        (int built, float tilt) = (Built.Count(), Tilt);
        // Half a degree beyond the present tilt: on the brink, but not over it.
        game.criticalRotationAngle = MathF.Abs(tilt) + 0.5f;
        Assert.True(Happens(() => MathF.Abs(Tilt - tilt) > 2, within: 13), "It calls.");
        Stage.Run(3);
        Assert.Equal(built, Built.Count());
        // The nudge must swing back to the same tilt; the two columns test it to either side.
        Assert.Equal(tilt, Tilt, 0.01f);
    }

    /// <summary>A brick's weight is that of its twelve cells, four studs wide.</summary>
    [Theory]
    [InlineData(10, 0)]
    [InlineData(12, 1)]
    [InlineData(8, -1)]
    public void The_plinth_sinks_where_the_brick_is(int column, int side)
    {
        Begin();
        // Goes through a copy, because DestroyBrick takes bricks out of the list that would
        // otherwise be walked. The plinth has to be bare for the sum below to hold.
        wall.spawnedBricks.ToArray().ToList().ForEach(wall.DestroyBrick);
        Stage.Run(0.5f);
        Load(column, bricks: 1);
        // A brick at column 10 covers 10 to 13 and is centred, so it gives 0. At 12 it sits two
        // studs to the right and gives -tiltFactor * 12 * 2 * Stud; at 8 the same with a plus.
        Assert.Equal(-side * game.tiltFactor * 12 * 2 * BrickGrid.Stud, Tilt, 0.2f);
    }

    [Fact]
    public void An_animal_leaves_only_when_a_brick_has_stayed_with_it()
    {
        Begin();
        Stage.Run(2);
        BrickTriggerTarget target = Targets.Single();
        // One column to the left, so that the brick of four studs lies around the target's column
        // and doesn't just begin there.
        int column = ColumnAt(target.TargetPosition.X) - 1;

        // The first brick of all may lie there already.
        if (TopAt(column, 4) == 1)
        {
            Load(column, bricks: 1, seconds: 0.5f);
        }

        Assert.Equal(BrickTriggerTarget.State.Inactive, target.Status.Value);
        BuildYourOwnBrick high = Load(column, bricks: 1, seconds: 0.6f);
        Assert.Equal(BrickTriggerTarget.State.Active, target.Status.Value);
        TakeAway(high);
        // After only 0.6 seconds with the brick the target falls back to Inactive, so a short
        // visit doesn't count.
        Stage.Run(1);
        Assert.Equal(BrickTriggerTarget.State.Inactive, target.Status.Value);

        high = Load(column, bricks: 1, seconds: 0.6f);
        Assert.Equal(BrickTriggerTarget.State.Active, target.Status.Value);
        // Together with the 0.6 seconds from Load the brick has now stayed 1.3 seconds, and taking
        // it away no longer undoes anything.
        Stage.Run(0.7f);
        TakeAway(high);
        Assert.Equal(BrickTriggerTarget.State.Completed, target.Status.Value);
        Assert.True(Happens(() => target.IsDestroyed, within: 4));
        Assert.Equal([Thudd], scene.FindAll<MonoActor>().Where(actor => !actor.Has(Traits.Brick)));
    }

    [Fact]
    public void Grown_ups_tune_the_game_with_sliders()
    {
        Begin();
        Assert.Null(Panel());
        ConsoleView.Execute("balance");
        Stage.Step();
        ThuddBalanceCoreUI panel = Panel()!;
        Finger.Tap(panel.rotationFactorSlider!);
        // The field is rounded to one place, as a tap on the slider need not hit exactly 0.5.
        Assert.Equal(("Rotation Factor: 0.50", 0.5f), (panel.rotationFactorText!.text, MathF.Round(game.tiltFactor, 1)));
        Finger.Tap(panel.brickAmountSlider!);
        Assert.StartsWith("Number of Bricks: 1", panel.brickAmountText!.text);

        Finger.Tap(panel.fullResetButton!);
        Stage.Step();
        // Checked one step after the reset, before the game has had time to supply new bricks.
        Assert.Empty(wall.spawnedBricks);
        Assert.True(Happens(() => Built.Any() || Targets.Count == 2, within: 20));

        ThuddBalanceCoreUI? Panel() => scene.FindAll<ThuddBalanceCoreUI>().SingleOrDefault();
    }

    private void Begin() => Assert.True(Happens(() => game.conveyorBelt!.Speed.Value > 0.5f && Built.Any(), within: 20));

    /// <summary>One on top of the other.</summary>
    private BuildYourOwnBrick Load(int column, int bricks, float seconds = 1.6f)
    {
        BuildYourOwnBrick brick = null!;
        for (int i = 0; i < bricks; i++)
        {
            // TopAt is asked anew for each brick, so the next one finds the pegs of the last. Time
            // runs only after the loop, for the whole stack. With no bricks the result would be
            // null, so callers pass at least one.
            brick = wall.MakeBrick(BrickKind.Block(4).Template, Spot.Viewport(0.5f, 0.5f).Find(Stage));
            brick.Drop();
            wall.Build(brick, new Cell(column, TopAt(column, 4)));
        }

        Stage.Run(seconds);
        return brick;
    }

    private void TakeAway(BuildYourOwnBrick brick)
    {
        wall.DetachBrick(brick);
        wall.DestroyBrick(brick);
        Stage.Step();
        // TopAt reads the wall's grid, so the cells are set again, with no brick in hand, before
        // another Load uses the same columns.
        BYO_GridLogic.SetPeggedGridCells(wall, null, BYO_BrickDragState.None);
    }

    /// <summary>
    /// The highest row from 1 to 40 with a peg under any of the columns, which is where the next
    /// brick goes. With pegs at row 1 everywhere and one at row 4, the answer is 4. Last throws if
    /// there is no peg at all.
    /// </summary>
    private int TopAt(int column, int width) =>
        Enumerable.Range(1, 40).Last(y => Enumerable.Range(column, width).Any(x => wall.ByoGrid.Holds(new Cell(x, y), CellState.PegCell)));

    private void PlayTenRounds()
    {
        for (int round = 0; round < 10; round++)
        {
            // The single | binds tighter than &&, so a built brick is demanded in round 0 only;
            // later rounds need just a target and a running belt.
            Assert.True(Happens(() => Targets.Count > 0 && game.conveyorBelt!.Speed.Value > 0.5f && Built.Any() | round > 0, within: 20),
                $"Round {round} did not begin.");
            PlayRound(round);
            // Two waits in this order: first the end of the round must show, or the next wait
            // would be met by the plinth he still holds from this one.
            Assert.True(Happens(() => Targets.Count == 0 || !Thudd.Has(Traits.HoldingPlinth), within: 15), $"Round {round} had no feast.");
            Assert.True(Happens(() => Thudd.Has(Traits.HoldingPlinth), within: 15), $"After round {round} came no other.");
            Stage.Run(3);
        }
    }

    private void PlayRound(int round)
    {
        IBrickSpawner supply = game.brickSpawnerObject!.Get<IBrickSpawner>()!;
        // Takes the first target that is not completed and looks again after every move, as a
        // fallen or taken brick can change the state. Ends when none is left or after 240 seconds.
        for (float end = Time.Now + 240; Time.Now < end
            && Targets.FirstOrDefault(target => target.Status.Value != BrickTriggerTarget.State.Completed) is { } target;)
        {
            if (target.Status.Value == BrickTriggerTarget.State.Active)
            {
                // A brick is already with it and only has to stay, so nothing is touched
                // meanwhile.
                Stage.Run(0.3f);
                continue;
            }

            // What hangs down on one side needs something on the other.
            int column = ColumnAt(target.TargetPosition.X);
            // Tilt 8 means that the left is down. A target at -2 gives -16, so it is on the low
            // side and the brick goes to the far right instead; one at 2 gives 16 and is served
            // directly, which also levels the plinth.
            if (MathF.Abs(Tilt) > 5 && Tilt * target.TargetPosition.X <= 0)
            {
                column = Tilt > 0 ? 23 : 0;
            }

            if (NextLoose() is { } brick)
            {
                Put(brick, column);
            }
            else if (Built.Count() >= supply.BricksAmount)
            {
                // All are used up, and in vain: off with them, and once more.
                for (int i = 0; i < supply.BricksAmount && Built.MaxBy(built => built.Transform.Position.Y) is { } highest; i++)
                {
                    Finger.Drag(highest.shellRenderer!.SceneObject, Spot.Viewport(Rng.Range(0.25f, 0.6f), 0.25f), 0.4f).Wait(0.3f);
                }
            }
            else
            {
                Stage.Run(0.5f);
            }
        }

        // The loop can also end by the clock, so this tells a won round from one that ran out of
        // time.
        Assert.All(Targets, target => Assert.True(target.Status.Value == BrickTriggerTarget.State.Completed, $"Round {round}: nobody fetched the one at {target.TargetPosition}; tilt {Tilt}, bricks at {string.Join(' ', wall.spawnedBricks.Select(brick => $"{brick.Transform.Position:F1}{(brick.CurrentlyPegging ? "!" : "")}"))}."));
    }

    /// <summary>
    /// Height and depth come from the grid itself, so only x decides the column.
    /// </summary>
    private int ColumnAt(float x) =>
        BYO_GridLogic.WorldPositionToGridCoords(new Vector3(x, wall.gridScale.Position.Y, wall.gridScale.Position.Z), wall.gridScale).X;

    /// <summary>
    /// The brick farthest to the right among those within reach and above the floor; null when
    /// there is none, which PlayRound takes as a sign to wait or to clear the wall.
    /// </summary>
    private BuildYourOwnBrick? NextLoose() => wall.spawnedBricks
        .Where(brick => brick.SceneObject.ActiveInHierarchy && !brick.CurrentlyPegging && MathF.Abs(brick.Transform.Position.X) < 4.2f
            && brick.Transform.Position.Y > 0)
        .MaxBy(brick => brick.Transform.Position.X);

    /// <summary>Holds the brick over the column and lets it go where it clicks in.</summary>
    private void Put(BuildYourOwnBrick brick, int column)
    {
        int[] plinth = [.. wall.basePlates.SelectMany(plate => plate.PegCells).Select(stud => ColumnAt(stud.Position.X))];
        // Centres the brick on the column and keeps all of it on the plinth. Four studs for column
        // 12 start at 12 - 1 = 11. If the plinth ends at 23, column 23 would give 22 and is held
        // to 23 + 1 - 4 = 20.
        int first = Math.Clamp(column - (brick.PegCells.Count - 1) / 2, plinth.Min(), plinth.Max() + 1 - brick.PegCells.Count);
        int row = TopAt(first, brick.PegCells.Count);
        Finger.Down(brick.shellRenderer!.SceneObject);
        for (int i = 0; i < 12; i++)
        {
            // The distance from the brick's origin to where the finger holds it. It is measured
            // again in every pass, together with the goal, because brick and plinth can both move
            // while the finger is on its way; one single move would miss.
            Vector2 hold = (BYO_GridLogic.ScreenToPlanePosition(wall.mainCamera, Finger.Position, brick.Transform.Position.Z)
                - brick.Transform.Position).XY();
            Vector3 aim = wall.mainCamera.WorldToScreen(BYO_GridLogic.GridCoordsToWorldPosition(new Cell(first, row), wall.gridScale)
                + new Vector3(hold, 0));
            Finger.MoveTo(aim.XY(), 0.05f);
        }

        Finger.Up().Wait(0.4f);
    }
}
