/*
 * Plays with the brick wall of one scene through a finger, and checks grid cells, parents and
 * counts afterwards. The constructor opens the scene, removes the guest and sweeps, so each test
 * begins with an empty wall. New spawns a loose brick, Carry takes it to a cell, and Put also
 * demands that it clicked in there; the Build methods are made of these. Cells are given as column
 * and row, and a brick is two rows high, so stacked bricks stand at rows 0, 2, 4 and so on.
 */
using Bravonauts.BrickBuilding;
using Bravonauts.Places.BuildAndPlay;
using R3;

namespace Bravonauts.Places.Tests.BuildAndPlay;

public sealed class BuildingTests : PlaceTest
{
    private static readonly BrickKind Two = BrickKind.Block(2);
    private static readonly BrickKind Six = BrickKind.Block(6);

    private readonly Scene scene;
    private readonly BapByoController wall;

    public BuildingTests()
    {
        scene = Stage.Scenes.Open("BuildAndPlay");
        wall = scene.FindAll<BapByoController>().Single();
        Stage.Run(1);

        // Who stands on the gate would come down before the bricks.
        MonoActor guest = scene.FindAll<BapComposableFirstStructures>().Single().attachedActorMappings.Single().actor!;
        // If the guest had already fallen off, this would fail here and not later in some test
        // that has nothing to do with it.
        Assert.True(guest.Has(Traits.OnBricks) && guest.Place().Y > 1.5f, $"{guest.Place()}");
        guest.DestroyIt();
        // Of the loose bricks, exactly two must be within reach of a finger at the start.
        Assert.Equal(2, wall.spawnedBricks.Count(brick => !brick.CurrentlyPegging
            && ScreenPlaces.TryFindTouchable(brick.shellRenderer!.SceneObject, out _)));
        // Sweep demands that no brick at all is left, so the broom has to take those out of view
        // as well.
        wall.hooverOnlyVisible = false;
        Sweep();
    }

    /// <summary>
    /// Again and again: a tower, a bridge and a house, friends on and in them, and all is taken apart and swept away again. Each child has
    /// luck of its own.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void No_brick_is_lost_or_left_however_often_a_child_builds(int luck)
    {
        Rng.Source.Seed(luck);
        int objects = 0;
        for (int round = 0; round < 13; round++)
        {
            BuildBridge();
            BuildHouse();
            // The bridge's top brick lies at row 2 and is two rows high, so feet on it stand at
            // row 4. Twirlo stands at row 2, on the brick between the walls of the house.
            PutOnBricks("Kippo", new Cell(52, 4));
            PutOnBricks("Twirlo", new Cell(60, 2));
            BuildTower();
            TakeOutLowerBrick();
            Sweep();
            int now = scene.FindAll<Transform>(includeInactive: true).Count;
            // Round 0 may create things that stay for good, so the count after round 1 is the
            // measure. From then on no round may leave more objects than that, and inactive ones
            // count too.
            objects = round == 1 ? now : objects;
            Assert.True(round < 1 || now <= objects, $"{objects} objects became {now} in round {round}.");
        }
    }

    [Fact]
    public void A_brick_clicks_when_it_snaps_in_and_pops_when_it_is_pulled_off()
    {
        SoundSystem sounds = Stage.Get<SoundSystem>();
        List<string> heard = [];
        using IDisposable listening = sounds.Started.Subscribe(sound => heard.AddRange(
            ((string[])["sfx_Zbv_brick_click_01", "sfx_peg_off"]).Where(group => sound.Channel.LeadsTo(sounds.FindGroup(group)!))));
        BuildYourOwnBrick brick = New(Two);
        // Whatever sounded while the new brick was dropped is forgotten, so that heard[0] belongs
        // to the next action.
        heard.Clear();
        Put(brick, new Cell(50, 0));
        Assert.Equal("sfx_Zbv_brick_click_01", heard[0]);
        heard.Clear();
        Finger.Drag(brick.shellRenderer!.SceneObject, Spot.Viewport(0.5f, 0.7f), 0.5f);
        Assert.Equal("sfx_peg_off", heard[0]);
    }

    [Fact]
    public void Bricks_that_stand_there_from_the_start_go_along_with_the_lowest()
    {
        List<BuildYourOwnBrick> bricks =
            [.. Enumerable.Range(0, 5).Select(_ => Two.MakeTemplate().Spawn(wall.unpeggedParent).Get<BuildYourOwnBrick>()!)];
        scene.Create("First structure")
            .Add<BapFirstStructure>(it =>
            {
                it.unpeggedParent = wall.unpeggedParent;
                it.gridScale = wall.gridScale;
                it.byoController = wall;
                it.bricks = bricks;
            });
        Stage.Run(1);
        Assert.Equal([1, 2, 3, 9, 5], bricks.Select(brick => BYO_GridLogic.WorldPositionToGridCoords(brick.Transform.Position, wall.gridScale).Y));
        // Zipping the list with itself, shifted by one, pairs each brick with the one before it,
        // which must be its parent.
        Assert.All(bricks.Skip(1).Zip(bricks), static pair => Assert.Same(pair.Second, pair.First.ParentBrick));
        Assert.Same(wall.peggedParent, bricks[0].Transform.Parent);
    }

    [Fact]
    public void No_brick_goes_into_a_friend_who_stands_there()
    {
        BuildBridge();
        PutOnBricks("Kippo", new Cell(52, 4));
        int body = RoomOfFriends();
        Assert.True(body > 0);
        // The feet are at row 4, so these rows lead from the feet up through the body.
        foreach (int row in (int[])[4, 6, 8])
        {
            BuildYourOwnBrick brick = New(Two);
            Carry(brick, new Cell(52, row));
            Stage.Run(1);
            // The brick may hover at the cell without being pegged, or be pegged elsewhere; only
            // both together are wrong.
            Assert.NotEqual((new Cell(52, row), true), (CellOf(brick), brick.CurrentlyPegging));
            Assert.Equal(body, RoomOfFriends());
        }

        int RoomOfFriends() => wall.ByoGrid.Count(static cell => cell.CellState == CellState.ActorCell);
    }

    [Fact]
    public void The_broom_leaves_what_is_out_of_view()
    {
        BuildYourOwnBrick far = New(Two);
        // Built directly, because the finger can't reach a place out of view without the picture
        // going along.
        wall.Build(far, new Cell(4, 0));
        Put(New(Two), new Cell(50, 0));
        wall.hooverOnlyVisible = true;
        // Sweep would not do here: it demands an empty wall, and the far brick has to stay.
        wall.ButtonClicked_Hoover(2);
        Stage.Run(2.5f);
        Assert.Equal([far], wall.spawnedBricks);
        Assert.True(far.IsPeggedAndNotDragging.Value);
    }

    [Fact]
    public void What_hangs_under_an_overhang_falls_with_the_tower_that_carried_it()
    {
        BuildYourOwnBrick low = New(Two);
        Put(low, new Cell(54, 0));
        Put(New(Two), new Cell(54, 2));
        BuildYourOwnBrick hanging = New(Two);
        Put(hanging, new Cell(60, 0));
        Put(New(Six), new Cell(60, 2));
        // The Six sits on this brick and goes along: as the brick moves from (60, 2 rows lower) to
        // (50, 2), the Six comes from (60, 2) to (50, 4). There it reaches over the tower at
        // column 54, which now carries it, and the brick hangs below its other end.
        Put(hanging, new Cell(50, 2));

        // At once, and not only when the finger lets go.
        Finger.Down(low.shellRenderer!.SceneObject).MoveTo(Spot.Viewport(0.5f, 0.7f), 0.1f);
        Assert.False(hanging.CurrentlyPegging);
        Finger.Up().Wait(1);
        Put(low, new Cell(42, 0));
        Stage.Run(1);
        Assert.False(hanging.CurrentlyPegging);
        // A fallen brick may lie askew, so its pegs may be read as row 0 or row 1.
        Assert.InRange(CellOf(hanging).Y, 0, 1);
        AssertNothingHangs();
    }

    [Fact]
    public void What_is_tickled_again_and_again_stands_straight_afterwards_and_the_snail_comes_out_of_its_house()
    {
        // The tower gives the hill bricks that can lean; the wall is empty until then.
        BuildTower();
        Transform snail = scene.FindAll<Snail>().First(IsTouchable).SceneObject.Find("Body")!.Transform;
        Wobbles hill = scene.FindAll<Wobbles>().First(IsTouchable);
        for (int i = 0; i < 5; i++)
        {
            Finger.Tap(snail.Parent!.SceneObject).Tap(hill);
            // The pause is much shorter than the three seconds allowed for recovery, so each tap
            // comes into the movement of the one before.
            Stage.Run(0.2f);
        }

        Assert.True(snail.LocalScale.X < 0.3f, "It doesn't go in.");
        Assert.Contains(wall.spawnedBricks, static brick => Lean(brick) > 0.2f);
        Stage.Run(3);
        Assert.InRange(Vector3.Distance(snail.LocalScale, Vector3.One), 0, 0.1f);
        Assert.All(wall.spawnedBricks, static brick => Assert.InRange(Lean(brick), 0, 0.01f));

        static bool IsTouchable(Component toy) => ScreenPlaces.TryFindTouchable(toy.SceneObject, out _);

        // Measured on TweenParent and not on the brick's own transform, so only the lean within
        // the brick counts, not its place in the grid.
        static float Lean(BuildYourOwnBrick brick) => Rotations.Angle(brick.TweenParent.LocalRotation, Quaternion.Identity);
    }

    private void BuildTower()
    {
        // Fifteen bricks, at rows 0 to 28. TakeOutLowerBrick counts on this number.
        for (int row = 0; row < 30; row += 2)
        {
            Put(New(Two), new Cell(46, row));
        }

        AssertNothingHangs();
    }

    private void BuildBridge()
    {
        Put(New(Two), new Cell(50, 0));
        Put(New(Two), new Cell(54, 0));
        Put(New(Six), new Cell(50, 2));
    }

    private void BuildHouse()
    {
        Put(New(Two), new Cell(60, 0));
        // Two walls of six bricks each end at row 12, where the Six lies across both as a roof.
        foreach (int row in (int[])[0, 2, 4, 6, 8, 10])
        {
            Put(New(Two), new Cell(58, row));
            Put(New(Two), new Cell(62, row));
        }

        Put(New(Six), new Cell(58, 12));
        AssertNothingHangs();
    }

    /// <summary>Carries a friend there, by its head.</summary>
    private void PutOnBricks(string name, Cell feet)
    {
        const int rowsOfFriend = 9;
        MonoActor friend = scene.FindAll<MonoActor>().Single(actor => actor.SceneObject.Name.StartsWith(name, StringComparison.Ordinal));
        // The finger goes to where the head will be: for feet at row 4 that is row 13.
        Spot over = wall.mainCamera.WorldToScreen(BYO_GridLogic.GridCoordsToWorldPosition(feet + new Cell(0, rowsOfFriend), wall.gridScale)).XY();
        Finger.Down(friend.SceneObject).MoveTo(over, 0.6f).Wait(0.3f).Up();
        Stage.Run(1);
        Assert.True(friend.Has(Traits.OnBricks), $"{name} is at {friend.Place()}.");
        // Feet stand right on the border between two rows; the 0.1 keeps rounding from giving the
        // lower one.
        Assert.Equal(feet.Y, BYO_GridLogic.WorldPositionToGridCoords(friend.Place() + new Vector3(0, 0.1f, 0), wall.gridScale).Y);
    }

    private void TakeOutLowerBrick()
    {
        BuildYourOwnBrick low = At(new Cell(46, 4))!;
        int above = CountFrom(low);
        Put(low, new Cell(40, 0));
        // Row 4 holds the third of fifteen bricks, so it and the twelve above it make 13. The same
        // number after the move shows that the whole upper part went along.
        Assert.Equal(13, above);
        Assert.Equal(13, CountFrom(low));
        AssertNothingHangs();
    }

    private void Sweep()
    {
        wall.ButtonClicked_Hoover(2);
        Stage.Run(2.5f);
        Assert.Empty(wall.spawnedBricks);
        Assert.Equal(0, wall.BrickCount());
        // A cell that stayed taken would keep later bricks out although nothing is to be seen
        // there.
        Assert.DoesNotContain(wall.ByoGrid, cell => cell.CellState is CellState.OccupiedCell or CellState.ActorCell);

        // The picture has climbed with the tower, and comes down again.
        Stage.Run(5.5f);
    }

    private BuildYourOwnBrick New(BrickKind kind)
    {
        BuildYourOwnBrick brick = wall.SpawnBrick(kind.Template, Spot.Viewport(0.5f, 0.5f).Find(Stage));
        // SpawnBrick leaves the brick in the hand; it is let go and given a second to settle
        // before the finger takes it.
        brick.Drop();
        Stage.Run(1);
        return brick;
    }

    private void Put(BuildYourOwnBrick brick, Cell cell)
    {
        Carry(brick, cell);
        Assert.True(CellOf(brick) == cell && brick.CurrentlyPegging, $"{brick.SceneObject.Name} is at {CellOf(brick)} instead of {cell}, the eye at {wall.mainCamera.Transform.Position}, the finger at {Finger.Position}.");
    }

    /// <summary>As a child does it: holds the brick and goes to the place, while the picture may go along.</summary>
    private void Carry(BuildYourOwnBrick brick, Cell cell)
    {
        // It may have lain askew and stands up in the hand.
        Finger.Down(brick.shellRenderer!.SceneObject).MoveTo(Spot.Viewport(0.5f, 0.7f), 0.1f);
        Vector2 hold = Hold();
        // The target is worked out anew on each move, since the picture may have shifted. The loop
        // gives up after 80 moves, and the callers judge where the brick ended.
        for (int i = 0; i < 80 && (CellOf(brick) != cell || !brick.CurrentlyPegging); i++)
        {
            Vector3 place = wall.mainCamera.WorldToViewport(BYO_GridLogic.GridCoordsToWorldPosition(cell, wall.gridScale) + new Vector3(hold, 0));
            // A place outside the picture leaves the finger waiting near the edge until the
            // picture has followed.
            Finger.MoveTo(Spot.Viewport(Math.Clamp(place.X, 0.06f, 0.94f), Math.Clamp(place.Y, 0.2f, 0.95f)), 0.05f);
            // A pegged brick has snapped away from the finger, so the offset measured then would
            // not be the true hold.
            if (!brick.CurrentlyPegging)
            {
                hold = Hold();
            }
        }

        Finger.Up();

        // From the brick to the finger, on the plane at the brick's depth. Added to the wanted
        // place, it tells where the finger must go.
        Vector2 Hold() => (BYO_GridLogic.ScreenToPlanePosition(wall.mainCamera, Finger.Position, brick.Transform.Position.Z)
            - brick.Transform.Position).XY();
    }

    private Cell CellOf(BuildYourOwnBrick brick) => BYO_GridLogic.WorldPositionToGridCoords(brick.PegsParent.Position, wall.gridScale);

    private BuildYourOwnBrick? At(Cell cell) => wall.spawnedBricks.FirstOrDefault(brick => CellOf(brick) == cell);

    private static int CountFrom(BuildYourOwnBrick brick) => 1 + brick.ChildrenBricks.Sum(CountFrom);

    private void AssertNothingHangs()
    {
        foreach (BuildYourOwnBrick brick in wall.spawnedBricks)
        {
            // Loose bricks pass; a pegged one needs a parent or has to stand in row 0.
            Assert.True(brick.ParentBrick != null || !brick.CurrentlyPegging || CellOf(brick).Y == 0,
                $"{brick.SceneObject.Name} hangs at {CellOf(brick)}.");
        }
    }
}
