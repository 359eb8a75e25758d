/*
 * Builds on the brick wall with one or two fingers and checks in which cell each brick ends, what
 * it carries and whether it has clicked in. The constructor finds the wall's controller and puts
 * the friends out of the way; PutPipOnBricks brings one of them back. Tests speak in columns and
 * rows: At turns a cell into a spot on the screen for the finger, and CellOf turns a brick's
 * position back into a cell. Put drags a brick by its middle and lets the stage run a moment, so
 * that the result can be read right after it.
 */
using Bravonauts.BrickBuilding;
using R3;

namespace Gallery.Tests;

public sealed class BricksPlotTests : PlaygroundTest
{
    private readonly BuildYourOwnController wall;
    /// <summary>
    /// Kept in a list because they are switched off, and PutPipOnBricks needs one of them later.
    /// </summary>
    private readonly List<MonoActor> friends;

    public BricksPlotTests() : base("Bricks")
    {
        wall = Plot.FindAll<BuildYourOwnController>().Single();

        // They would stand before the bricks.
        friends = [.. Plot.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Humanoid))];
        friends.ForEach(friend => friend.SceneObject.SetActive(false));
    }

    [Fact]
    public void A_held_brick_sticks_to_the_finger_and_clicks_onto_studs_below_it()
    {
        BuildYourOwnBrick brick = Brick(1);
        Finger.Down(Middle(brick)).MoveTo(At(12, 20), 0.5f).Wait(0.3f);
        // Measured only after the brick has been lifted and has had time to settle under the
        // finger; from then on this offset must stay the same within 0.01.
        Vector2 hold = FingerOn(brick);
        foreach (Cell cell in (Cell[])[new(3, 24), new(20, 15), new(9, 22)])
        {
            Finger.MoveTo(At(cell.X, cell.Y), 0.2f);
            Assert.True((FingerOn(brick) - hold).Length() < 0.01f, $"{FingerOn(brick)} {hold} {brick.Transform.Position}");
        }

        Assert.False(brick.CurrentlyPegging);
        Finger.MoveTo(At(9, 3), 0.3f).Up();
        Assert.True(IsClickedIn(brick));
        // The finger let go in row 3, yet the brick is in row 0: it clicks onto the studs below.
        Assert.Equal(0, CellOf(brick).Y);
    }

    [Fact]
    public void What_is_built_on_a_brick_goes_along_with_it_and_falls_with_it()
    {
        (BuildYourOwnBrick low, BuildYourOwnBrick middle, BuildYourOwnBrick high) = (Brick(0), Brick(1), Brick(3));
        Put(low, 5, 1);
        Put(middle, 5, 3);
        Put(high, 5, 5);
        Assert.Equal(middle, high.ParentBrick);
        Assert.Equal(low, middle.ParentBrick);

        // Others find no room there.
        Put(middle, 15, 2);
        // The lower brick is in row 0 and the one on it in row 2, so a brick takes up two rows.
        Assert.Equal(0, CellOf(middle).Y);
        Assert.Equal(2, CellOf(high).Y);
        Assert.True(IsClickedIn(high));

        // Let go in mid-air it falls with all that it carries, and lies there until a finger clicks it in.
        Finger.Down(Middle(middle)).MoveTo(At(10, 20), 0.5f).Wait(0.2f).Up();
        Assert.False(IsClickedIn(middle));
        Stage.Run(3);
        Assert.False(IsClickedIn(middle));
        Assert.Equal(0, CellOf(middle).Y);
        Assert.Equal(2, CellOf(high).Y);
        Assert.Equal(middle, high.ParentBrick);
    }

    [Fact]
    public void A_falling_brick_is_caught_where_it_is_seen()
    {
        BuildYourOwnBrick brick = Brick(1);
        Finger.Down(Middle(brick)).MoveTo(At(10, 8), 0.5f).Wait(0.2f).Up().Wait(0.1f);
        // The height at which the brick is seen just before it is caught. Afterwards it may not be
        // lower than this, nor more than one unit higher.
        float high = brick.shellRenderer!.Bounds.Center.Y;
        Finger.Down(Middle(brick)).MoveTo(At(11, 12), 0.2f);
        Assert.True(brick.CurrentlyHeld);
        Assert.InRange(brick.shellRenderer.Bounds.Center.Y, high, high + 1);
    }

    [Fact]
    public void What_lies_below_a_brick_that_clicks_in_leaps_onto_it_and_stays_on_the_wall()
    {
        BuildYourOwnBrick[] below = [Brick(0), Brick(2)];
        for (int i = 0; i < below.Length; i++)
        {
            // Lets them drop from row 14 at columns 9 and 12, so that both lie loose below the
            // place where the next brick comes down.
            Finger.Down(Middle(below[i])).MoveTo(At(9 + i * 3, 14), 0.5f).Wait(0.2f).Up();
            Stage.Run(2);
        }

        Assert.All(below, static brick => Assert.False(IsClickedIn(brick)));
        Finger.Down(Middle(Brick(4))).MoveTo(At(10, 14), 0.5f).MoveTo(At(10, 1), 0.4f);
        // A brick can be pegging while the finger still holds it, which is why IsClickedIn asks
        // for both.
        Assert.True(Brick(4).CurrentlyPegging);
        Finger.Up();
        Stage.Run(0.1f);
        Assert.All(below, brick =>
            Assert.True(brick.Transform.Position.Y > Brick(4).Transform.Position.Y,
                $"{brick.SceneObject.Name} at {brick.Transform.Position}"));
        Stage.Run(4);
        // No brick may get lost when the loose ones are pushed out of the way.
        Assert.Equal(7, wall.spawnedBricks.Count);
        Assert.All(below, brick => Assert.True(wall.ByoGrid.InBounds(CellOf(brick)), $"{brick.SceneObject.Name} at {CellOf(brick)}"));
    }

    [Fact]
    public void Friends_stand_on_bricks_go_along_with_them_and_come_off_again()
    {
        BuildYourOwnBrick brick = Brick(1);
        Put(brick, 9, 1);
        MonoActor pip = PutPipOnBricks(column: 10);
        // A friend who stands on bricks takes up cells of the grid, and these have to be freed
        // when he leaves, as the end of this test checks.
        Assert.Contains(wall.ByoGrid, cell => cell.CellState == CellState.ActorCell);

        float before = pip.Transform.Position.X;
        Put(brick, 16, 1);
        Assert.True(IsClickedIn(brick));
        Assert.True(pip.Has(Traits.OnBricks));
        // It isn't enough that he still counts as being on bricks; he must have moved to the right
        // along with the brick.
        Assert.True(pip.Transform.Position.X > before + 1);

        // A touch on the ground doesn't call down whom the child has put there.
        Finger.Tap(Spot.Viewport(0.3f, 0.1f));
        Stage.Run(1);
        Assert.True(pip.Has(Traits.OnBricks));

        Finger.Drag(pip.SceneObject, Spot.Viewport(0.2f, 0.3f), 0.6f);
        Stage.Run(2);
        Assert.False(pip.Has(Traits.OnBricks));
        Assert.DoesNotContain(wall.ByoGrid, cell => cell.CellState == CellState.ActorCell);
    }

    [Fact]
    public void Whose_brick_vanishes_under_his_feet_comes_down_again()
    {
        BuildYourOwnBrick brick = Brick(1);
        Put(brick, 9, 1);
        MonoActor pip = PutPipOnBricks(column: 10);
        wall.DestroyBrick(brick);
        Assert.True(Happens(() => pip.Has(Traits.Idle) && pip.Place().Y < 0.7f, within: 6));
    }

    /// <summary>Else it would click in where only the other one had met studs, and hang there.</summary>
    [Fact]
    public void A_held_brick_forgets_what_another_finger_takes_off_it()
    {
        (BuildYourOwnBrick low, BuildYourOwnBrick high) = (Brick(1), Brick(4));
        Put(low, 9, 1);
        Put(high, 10, 3);
        Assert.Equal(low, high.ParentBrick);
        Finger.Down(Middle(low)).MoveTo(At(9, 14), 0.3f);
        // The volume of a held brick includes the cells of what it carries: first as many as both
        // weigh together, and after the upper one is taken off, only its own.
        Assert.Equal(low.Weight + high.Weight, low.TotalVolume.VolumeCoords.Count);
        // The second finger has its own index, so the first one stays down and both bricks are
        // held at once.
        new Finger(Stage, 1).Down(Middle(high)).MoveTo(At(16, 20), 0.3f);
        Assert.True(low.CurrentlyHeld && high.CurrentlyHeld);
        Assert.Equal(low.Weight, low.TotalVolume.VolumeCoords.Count);
    }

    [Fact]
    public void Of_two_fingers_on_a_brick_the_newer_one_has_it()
    {
        BuildYourOwnBrick brick = Brick(1);
        Finger.Down(Middle(brick)).MoveTo(At(9, 14), 0.3f);
        var other = new Finger(Stage, 1);
        other.Down(Middle(brick)).MoveTo(At(18, 14), 0.3f);
        // The older finger moves away and lets go, and neither may have any effect: the brick
        // stays near column 18, where the newer finger is, instead of following to column 3.
        Finger.MoveTo(At(3, 14), 0.3f).Up();
        Assert.True(brick.CurrentlyHeld);
        Assert.InRange(CellOf(brick).X, 14, 20);
        other.Up();
        Assert.False(brick.CurrentlyHeld);
    }

    [Fact]
    public void Nobody_is_carried_under_a_roof_that_is_too_low_for_him()
    {
        // Stacks three bricks into a pillar at column 15. The rows are those of the finger at the
        // brick's middle, one above the row in which the pegs end: 1, 3 and 5 give 0, 2 and 4.
        foreach ((int index, int row) in new[] { (0, 1), (5, 3), (3, 5) })
        {
            Put(Brick(index), 15, row);
        }

        BuildYourOwnBrick roof = Brick(4);
        Put(roof, 18, 7);
        // Makes sure that the roof really hangs in row 6 before anything is tried below it.
        Assert.Equal((6, true), (CellOf(roof).Y, IsClickedIn(roof)));
        BuildYourOwnBrick brick = Brick(1);
        Put(brick, 6, 1);
        PutPipOnBricks(column: 7);
        Put(brick, 20, 1);
        // Either outcome is fine as long as he isn't squeezed in: the brick may stay loose, or
        // click in from column 20 on or from row 6 up.
        Assert.False(IsClickedIn(brick) && CellOf(brick) is { X: < 20, Y: < 6 }, $"{CellOf(brick)} is under the roof at {CellOf(roof)}");
    }

    [Fact]
    public void Two_knocks_within_a_moment_are_heard_once()
    {
        int knocks = 0;
        using IDisposable listening =
            Stage.Get<SoundSystem>().Started.Where(static sound => sound.Clip.Name.Contains("brick_drop")).Subscribe(_ => knocks++);
        // Both are made high up at 20, away from the wall, and the stone is kinematic so that only
        // this test moves it.
        SceneObject bell = Plot.Create("Bell", new Vector3(0, 20, 0));
        bell.Add<BrickHitSfx>(it => (it.isTrigger, it.collider) = (true, bell.Add<BoxCollider>(box => box.IsTrigger = true)));
        SceneObject stone = Plot.Create("Stone", new Vector3(5, 20, 0));
        stone.Add<BoxCollider>();
        stone.Add<Body>(body => body.isKinematic = true);
        for (int i = 0; i < 4; i++)
        {
            // The stone is at x = 0, 5, 0, 5 in turn, so it enters the bell twice, a tenth of a
            // second apart.
            stone.Transform.Position = new Vector3(i % 2 * 5, 20, 0);
            Stage.Run(0.05f);
        }

        Assert.Equal(1, knocks);
    }

    private MonoActor PutPipOnBricks(int column)
    {
        MonoActor pip = friends.First(friend => friend.SceneObject.Name.StartsWith("Pip", StringComparison.Ordinal));
        pip.SceneObject.SetActive(true);
        Stage.Run(1);
        // Lowers him from row 14 to row 11 before letting go, so there has to be a brick below
        // this column already.
        Finger.Down(pip.SceneObject).MoveTo(At(column, 14), 0.5f).MoveTo(At(column, 11), 0.3f).Wait(0.2f).Up();
        Stage.Run(1);
        Assert.True(pip.Has(Traits.OnBricks));
        return pip;
    }

    private static bool IsClickedIn(BuildYourOwnBrick brick) => brick.CurrentlyPegging && !brick.CurrentlyHeld;

    private BuildYourOwnBrick Brick(int index) => wall.spawnedBricks[index];

    /// <summary>
    /// The cell is that of the pegs at the bottom of the brick, not of its middle.
    /// </summary>
    private Cell CellOf(BuildYourOwnBrick brick) => BYO_GridLogic.WorldPositionToGridCoords(brick.PegsParent.Position, wall.gridScale);

    /// <summary>Holds it by its middle and lets it go there.</summary>
    private void Put(BuildYourOwnBrick brick, int column, int row)
    {
        Finger.Drag(Middle(brick), At(column, row), 0.5f);
        Stage.Run(0.1f);
    }

    private static SceneObject Middle(BuildYourOwnBrick brick) => brick.shellRenderer!.SceneObject;

    private Spot At(int column, int row) =>
        wall.mainCamera.WorldToScreen(BYO_GridLogic.GridCoordsToWorldPosition(new Cell(column, row), wall.gridScale)).XY();

    /// <summary>Where the finger holds the brick.</summary>
    private Vector2 FingerOn(BuildYourOwnBrick brick) =>
        (BYO_GridLogic.ScreenToPlanePosition(wall.mainCamera, Finger.Position, brick.Transform.Position.Z) - brick.Transform.Position).XY();
}
