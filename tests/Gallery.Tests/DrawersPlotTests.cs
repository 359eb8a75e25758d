/*
 * Plays with the brick-building plot by finger: opens drawers in the bar, takes bricks and
 * characters out by tap or drag, sweeps the scene with the broom button and checks what is left.
 * Many tests go through Open, which opens the drawer that holds a named item and scrolls to it, or
 * through Pull, which drags that item to a spot and lets go. Bricks, Wall and Friends search the
 * plot anew at each use, while the bar is found once in the constructor. Stage time has to run
 * between a touch and a check wherever something must move, fall or settle.
 */
using Bravonauts.BrickBuilding;
using R3;

namespace Gallery.Tests;

public sealed class DrawersPlotTests : PlaygroundTest
{
    private static readonly Spot AboveWall = Spot.Viewport(0.55f, 0.6f);

    private readonly BapUIController bar;

    public DrawersPlotTests() : base("Drawers") => bar = Plot.FindAll<BapUIController>().Single();

    private BuildYourOwnController Wall => Plot.FindAll<BuildYourOwnController>().Single();

    /// <summary>
    /// A lazy query: each enumeration looks again, so the same expression sees a brick that has
    /// come in since. Bricks without a rigid body are left out.
    /// </summary>
    private IEnumerable<BuildYourOwnBrick> Bricks => Plot.FindAll<BuildYourOwnBrick>().Where(brick => brick.brickRigidbody != null);

    [Fact]
    public void A_finger_opens_a_drawer_scrolls_in_it_and_pulls_a_brick_onto_the_wall()
    {
        BapUIElement item = Open("Byo_Brick_2x2");
        Assert.Single(bar.drawers, drawer => drawer.IsOpened);
        float before = item.Transform.Position.X;
        // A drag along the row has to scroll it: no brick may come out, and the item must end more
        // than 50 units further left.
        Finger.Drag(item.SceneObject, Spot.Viewport(0.2f, 0.08f), 0.4f);
        Stage.Run(0.5f);
        Assert.Empty(Bricks);
        Assert.True(item.Transform.Position.X < before - 50);

        Pull("Byo_Brick_4x2", AboveWall);
        BuildYourOwnBrick brick = Assert.Single(Bricks);
        // Open had left this drawer open, so pulling the brick out must have shut it.
        Assert.DoesNotContain(bar.drawers, drawer => drawer.IsOpened);
        Finger.Drag(Middle(brick), Spot.Viewport(0.5f, 0.32f), 0.6f);
        Stage.Run(1);
        Assert.True(brick.IsPeggedAndNotDragging.Value);
        Assert.Equal(ByoColor.Named("BrightRed"), brick.PrimaryRenderers[0].SharedMaterial!.Color);
    }

    [Fact]
    public void A_brick_that_lies_askew_stands_upright_in_the_hand()
    {
        Pull("Byo_Brick_4x2", AboveWall);
        Stage.Run(2);
        BuildYourOwnBrick brick = Bricks.Single();
        // Tilted by 40 degrees, its Up.Y is about 0.77. The 0.99 below allows a lean of some 8
        // degrees, so it is reached only if the hand sets the brick upright.
        brick.Transform.LocalEulerAngles = new Vector3(0, 0, 40);
        Finger.Down(Middle(brick)).MoveTo(AboveWall, 0.5f);
        Assert.True(brick.Transform.Up.Y > 0.99f, $"{brick.Transform.LocalEulerAngles}");
        Finger.Up();
    }

    [Fact]
    public void A_touched_tab_moves_itself_and_comes_to_rest_straight()
    {
        foreach (BuildAndPlayUIDrawer drawer in bar.drawers)
        {
            Transform tab = drawer.button!.Transform;
            Finger.Tap(tab.SceneObject).Tap(tab.SceneObject);
            Stage.Run(0.1f);
            // Caught in mid-motion 0.1 s after the second tap; 1.5 s later the tilt must be gone
            // to within 0.01 degrees.
            Assert.NotEqual(Quaternion.Identity, tab.LocalRotation);
            Stage.Run(1.5f);
            Assert.Equal(0, tab.LocalEulerAngles.Z, 0.01f);
        }
    }

    [Fact]
    public void The_first_drawer_calls_now_and_then_until_a_child_has_opened_one()
    {
        // Some frames must show motion, but few of those in twenty seconds, as the drawer calls
        // only now and then. Once a drawer has been opened, not one frame may.
        Assert.InRange(FramesInMotion(), 10, 120);
        Open("Byo_Brick_2x2");
        Stage.Run(1);
        Assert.Equal(0, FramesInMotion());

        // Counting moves the stage on: the predicate steps one frame per number, so each call uses
        // up twenty seconds of stage time. Any scale other than exactly one counts as motion.
        int FramesInMotion() => Enumerable.Range(0, 20 * Clock.FramesPerSecond).Count(_ =>
        {
            Stage.Step();
            return bar.drawers[0].Transform.LocalScale != Vector3.One;
        });
    }

    [Fact]
    public void A_drawer_that_is_shut_before_its_time_to_open_stays_shut()
    {
        BuildAndPlayUIDrawer drawer = bar.drawers[0];
        drawer.ToggleDrawerClosed(open: true, delay: 0.5f);
        // Comes before the half second is over, so the opening still pending must be dropped and
        // not carried out later. Two seconds are enough to see it if it were.
        drawer.Close();
        Stage.Run(2);
        Assert.False(drawer.IsOpened);
        Assert.Equal(0, drawer.drawerTweener!.Transform.LocalPosition.X, 0.1f);
    }

    /// <summary>However quickly they come: two in one place would burst apart.</summary>
    [Theory]
    [InlineData(0.05f)]
    [InlineData(0.3f)]
    public void Tapped_bricks_come_down_in_the_middle_and_lie_there_loose(float pause)
    {
        BapUIElement item = Open("Byo_Brick_4x2");
        float middle = Plot.Container.Require<Camera>("main").Transform.Position.X;
        for (int i = 0; i < 12; i++)
        {
            Finger.Tap(item.SceneObject);
            // Checked straight after the tap, before the pause lets the brick fall or be pushed
            // aside. Last relies on the newest brick being listed at the end.
            Assert.Equal(middle, Bricks.Last().CentralPosition.X, 0.1f);
            Stage.Run(pause);
        }

        Stage.Run(6);
        Assert.Equal(12, Bricks.Count());
        // Loose means that none has pegged itself to the wall or to another; the next check allows
        // the heap to spread six units to either side.
        Assert.All(Bricks, brick => Assert.False(brick.CurrentlyPegging));
        Assert.All(Bricks, brick => Assert.InRange(brick.CentralPosition.X - middle, -6, 6));
    }

    [Fact]
    public void The_first_movement_in_a_row_decides_whether_it_scrolls()
    {
        BapUIElement item = Open("Zuvia_Character");
        int before = Friends().Count;
        // The first leg settles that this is scrolling, and the second, which leads up to the
        // wall, must not change that while the finger stays down. So the number of friends stays
        // as it was.
        Finger.Down(item.SceneObject).MoveTo(Spot.Viewport(0.6f, 0.25f), 0.2f).MoveTo(AboveWall, 0.3f).Up();
        Assert.Equal(before, Friends().Count);

        // Down is as good as up.
        Finger.Drag(Open("Zuvia_Character").SceneObject, Spot.Viewport(0.5f, 0.02f), 0.4f);
        // Open was called again because the scrolling had moved the portrait; it brings it back to
        // the middle before the drag straight down.
        Assert.Equal(before + 1, Friends().Count);
    }

    [Theory]
    [InlineData(600)]
    [InlineData(1080)]
    [InlineData(2520)]
    public void Drawers_slide_out_beside_their_tabs_in_every_window(int width)
    {
        // Only the width changes. The half second gives the bar time to lay itself out before its
        // tabs are touched.
        Stage.Get<Screen>().SetShape(width, Screen.Height);
        Stage.Run(0.5f);
        foreach (BuildAndPlayUIDrawer drawer in bar.drawers)
        {
            Finger.Tap(drawer.button!.SceneObject);
            Stage.Run(0.5f);
            Assert.True(drawer.IsOpened);
            // Only the first item of each row is checked, since later ones may lie outside the
            // visible part until the row is scrolled.
            Assert.All(drawer.scrollRect!.content.Transform.Children.Take(1),
                item => Assert.True(ScreenPlaces.TryFindTouchable(item.SceneObject, out _)));
        }

        Pull("Byo_Brick_4x2", AboveWall);
        Assert.Single(Bricks);
        Finger.Tap(bar.hooverButton!.SceneObject);
        Stage.Run(3);
        Assert.Empty(Bricks);
    }

    [Fact]
    public void What_is_swept_away_comes_back_out_of_its_drawer()
    {
        // Looked up before the sweep and kept, because the checks below are about this very
        // object: it becomes inactive, and later the same one is active again.
        MonoActor kippo = Actor("Kippo");
        Pull("Byo_Brick_2x2", Spot.Viewport(0.5f, 0.32f));
        Finger.Tap(bar.hooverButton!.SceneObject);
        Stage.Run(4);
        Assert.Empty(Bricks);
        Assert.False(kippo.SceneObject.ActiveInHierarchy);

        BapUIElement portrait = Open("Kippo_Character");
        Finger.Tap(portrait.SceneObject);

        // A hero takes its time on the way down.
        Stage.Run(6);
        Assert.True(kippo.SceneObject.ActiveInHierarchy);
        Assert.Equal(Vector3.One, kippo.Transform.LocalScale);

        // On the lawn, or on the plate before the wall.
        Assert.InRange(kippo.Place().Y, 0, 0.12f);

        // One is back, so the next is new.
        Finger.Tap(portrait.SceneObject);
        Stage.Run(1);
        // The first tap brought back the one that was put away, so the count by Id goes from one
        // to two only with this second tap.
        Assert.Equal(2, Plot.FindAll<MonoActor>().Count(actor => actor.Id == kippo.Id));
    }

    [Fact]
    public void A_child_can_build_on_while_the_broom_still_sweeps()
    {
        Pull("Byo_Brick_4x2", Spot.Viewport(0.5f, 0.32f));
        BuildYourOwnBrick old = Assert.Single(Bricks);
        Assert.True(old.IsPeggedAndNotDragging.Value);

        // Already on the wall, but still in a hand.
        var other = new Finger(Stage, 1);
        // A second finger, numbered 1, holds the brick, which leaves Finger free for the broom
        // button and the drawer.
        other.Down(Middle(old)).MoveTo(Spot.Viewport(0.6f, 0.32f), 0.3f);
        Assert.True(old is { CurrentlyHeld: true, CurrentlyPegging: true });
        Finger.Tap(bar.hooverButton!.SceneObject);
        BapUIElement item = Open("Byo_Brick_2x2");
        // The sweep takes the brick out of the hand at once, though the other finger is still
        // down. It is on its way out but still exists, so new bricks are handled beside it.
        Assert.True(old is { CurrentlyHeld: false, IsLeaving: true });
        Finger.Tap(item.SceneObject).Down(item.SceneObject).MoveTo(Spot.Viewport(0.4f, 0.32f), 0.3f).Wait(0.1f).Up();
        Assert.True(old.Exists());
        other.Up();
        Stage.Run(4);
        Assert.False(old.Exists());
        // One from the tap and one from the drag; the swept brick no longer counts.
        Assert.Equal(2, Bricks.Count());

        // The one that was tapped lies about.
        Assert.Single(Bricks, brick => brick.IsPeggedAndNotDragging.Value);
        Assert.All(Bricks, brick => Assert.True(brick.PegsParent.Position.Y < 1, $"{brick.SceneObject.Name} at {brick.PegsParent.Position}"));
    }

    [Fact]
    public void What_the_broom_has_swept_empty_stays_empty()
    {
        Finger.Tap(bar.hooverButton!.SceneObject);
        Stage.Run(4);
        Assert.Empty(Friends());
        // Twenty more seconds, so that a friend who strolled in later of its own accord would be
        // noticed.
        Stage.Run(20);
        Assert.Empty(Friends());
    }

    /// <summary>Heroes have no need to shake themselves first.</summary>
    [Theory]
    [InlineData("Pip", 1.05f)]
    [InlineData("Kippo", 0.6f)]
    public void A_newcomer_waves_as_soon_as_it_stands(string name, float seconds)
    {
        Finger.Tap(bar.hooverButton!.SceneObject);
        Stage.Run(4);
        Finger.Tap(Open($"{name}_Character").SceneObject);
        MonoActor newcomer = Actor(name);
        Animator moves = newcomer.SceneObject.GetInChildren<Animator>()!;
        Assert.True(Happens(() => newcomer.Get<IAnchoringComponent>()!.ProbeGround("base", 50).IsGrounded, 5));
        // Taken as soon as the ground probe under the base reports contact, so the fall itself is
        // not part of the measured time.
        float touchDown = Time.Now;
        Assert.True(Happens(() => moves.CurrentState(layer: 1).IsNamed("Wave"), 3));
        // The tolerance is 0.15 s either way: Pip has to begin between 0.9 and 1.2 s after
        // touching down, Kippo between 0.45 and 0.75 s.
        Assert.Equal(seconds, Time.Now - touchDown, 0.15f);
    }

    [Fact]
    public void Special_bricks_answer_taps_and_can_still_be_carried()
    {
        foreach (string name in (string[])["BoomBox", "Snowman", "Spark", "Yarn", "Cushion", "Present", "Frog"])
        {
            Pull($"Byo_Brick_{name}", AboveWall);
            Stage.Run(2);
            BuildYourOwnBrick brick = Bricks.Single(it => it.SceneObject.Name.Contains(name));
            // Worked out once while the brick lies still; tap and drag then aim at the same point
            // of the screen.
            Spot body = Middle(brick);
            int particles = Plot.FindAll<ParticleSystem>().Count;
            Finger.Tap(body);
            Stage.Run(0.6f);
            // Either sign of an answer will do: a system that has particles alive, or more systems
            // than were counted before the tap.
            Assert.True(Plot.FindAll<ParticleSystem>().Exists(system => system.Count > 0) || Plot.FindAll<ParticleSystem>().Count > particles, name);
            Finger.Drag(body, Spot.Viewport(0.5f, 0.7f), 0.5f);
            Assert.True(brick.Transform.Position.Y > 1, name);
            // Sweeping at the end of each round leaves an empty scene, so the next brick cannot
            // land on this one.
            Finger.Tap(bar.hooverButton!.SceneObject);
            Stage.Run(3);
            Assert.Empty(Bricks);
        }
    }

    [Theory]
    [InlineData("Pip_Character", 0.06f, true)]
    [InlineData("Pip_Character", 1.2f, false)]
    [InlineData("Byo_Brick_2x2", 0.06f, true)]
    public void A_quick_flick_sends_away_what_came_out_of_a_drawer(string name, float seconds, bool isGone)
    {
        // Removes the Pip who is there from the start, so that the lookup after the pull cannot
        // find him in place of the newcomer.
        Actor("Pip").SceneObject.Destroy();
        Pull(name, AboveWall);
        MonoActor actor = Actor(name);
        Stage.Run(3);
        // The path is the same in each case and only its duration differs: 0.06 s flings the thing
        // out, 1.2 s merely carries it.
        Finger.Drag(actor.SceneObject, Spot.Viewport(0.75f, 0.95f), seconds);
        Stage.Run(3);
        // Gone may mean destroyed or only put away. Exists is asked first, so the scene object of
        // a destroyed actor is not touched.
        Assert.Equal(isGone, !actor.Exists() || !actor.SceneObject.ActiveInHierarchy);
    }

    [Fact]
    public void Who_stands_on_a_brick_stays_when_it_is_flung_away()
    {
        Pull("Byo_Brick_4x2", Spot.Viewport(0.5f, 0.32f));
        BuildYourOwnBrick brick = Assert.Single(Bricks);
        MonoActor pip = Actor("Pip");
        // Carries Pip well above the brick, then lowers him onto it from row 14 to row 11. The
        // wait brings the finger to rest, so that he is set down and not flung.
        Finger.Down(pip.SceneObject).MoveTo(Above(14), 0.5f).MoveTo(Above(11), 0.3f).Wait(0.2f).Up();
        Stage.Run(1);
        Assert.True(pip.Has(Traits.OnBricks));

        Finger.Drag(Middle(brick), Spot.Viewport(0.75f, 0.95f), 0.06f);
        Stage.Run(4);
        Assert.False(brick.Exists());
        Assert.True(pip.Exists() && !pip.Has(Traits.OnBricks));
        Assert.InRange(Plot.Container.Require<Camera>("main").WorldToViewport(pip.Place()).X, 0.1f, 0.9f);
        // The cells that Pip took up while he stood on the brick must be given back; one left
        // marked would still count as occupied by an actor.
        Assert.DoesNotContain(Wall.ByoGrid, cell => cell.CellState == CellState.ActorCell);

        // Turns a grid row into a point on the screen: the middle of the brick with its height
        // replaced by row times GridYUnit. Row 14 is thus fourteen grid units up, straight above
        // the brick.
        Spot Above(int row) => Plot.Container.Require<Camera>("main")
            .WorldToScreen(brick.CentralPosition with { Y = row * Wall.Byo_Settings.GridYUnit }).XY();
    }

    [Fact]
    public void A_new_brick_comes_above_whoever_stands_where_it_appears()
    {
        Pull("Byo_Brick_4x2", Spot.Viewport(0.5f, 0.32f));
        BuildYourOwnBrick below = Assert.Single(Bricks);
        MonoActor pip = Actor("Pip");
        Finger.Down(pip.SceneObject).MoveTo(Above(14), 0.5f).MoveTo(Above(11), 0.3f).Wait(0.2f).Up();
        Stage.Run(1);
        Assert.True(pip.Has(Traits.OnBricks));

        // Spawned through the wall itself, without a drawer, so that it can be placed exactly
        // where Pip is.
        BuildYourOwnBrick brick = Wall.SpawnBrick(Plot.FindAll<BrickCollectionController>().Single().items[0].prefab!, default);
        brick.SetPosition(pip.Place("drag"));
        // Up to here the brick overlaps Pip. This call has to lift it until its lowest point is no
        // lower than the top of his collider.
        Wall.PutAboveOthers(brick);
        Assert.True(brick.CalculateBounds().Min.Y >= pip.Get<Collider>()!.Bounds.Max.Y);

        Spot Above(int row) => Plot.Container.Require<Camera>("main")
            .WorldToScreen(below.CentralPosition with { Y = row * Wall.Byo_Settings.GridYUnit }).XY();
    }

    [Fact]
    public void Tapped_children_throw_bricks_up_to_both_sides_in_turn()
    {
        MonoActor pip = Actor("Pip");
        // The side is the sign of the expected movement. A first throw that goes 0.3 to the left
        // gives -0.3 * -1 = 0.3, which passes; the second has to go right.
        foreach (int side in (int[])[-1, 1])
        {
            Finger.Tap(pip.SceneObject);
            BuildYourOwnBrick brick = Bricks.Last();
            // Read straight after the tap, as the start from which the flight is measured.
            float x = brick.Transform.Position.X;
            Stage.Run(0.3f);
            Assert.True((brick.Transform.Position.X - x) * side > 0.1f);
            Stage.Run(4);
        }

        Assert.True(pip.Has(Traits.Idle));
        Finger.Drag(Middle(Bricks.Last()), Spot.Viewport(0.75f, 0.95f), 0.06f).Wait(3);
        // Two were thrown and one of them has just been flung out, so one remains.
        Assert.Single(Bricks);
    }

    [Fact]
    public void A_hero_pulls_a_brick_into_the_picture_and_lets_go_of_it_when_it_is_lifted()
    {
        MonoActor kippo = Actor("Kippo");
        KippoFwishBrickGrabReaction reaction = Plot.FindAll<KippoFwishBrickGrabReaction>().Single();
        // The reaction is started directly, without a touch, so its requirements are asked for
        // first.
        Assert.True(reaction.RequirementsMet(kippo));
        reaction.Activate(kippo);
        Stage.Run(5);
        BuildYourOwnBrick first = Assert.Single(Bricks);
        Assert.False(first.CurrentlyHeld);

        // It may have come to stand on its end.
        Assert.InRange(first.Transform.Position.Y, -0.2f, 1.8f);

        reaction.Activate(kippo);
        Stage.Run(0.4f);
        // Stopped after 0.4 s, while the pull is still going on. The animator flag must be cleared
        // at once, and the unfinished brick must still come down to the ground.
        reaction.Stop(kippo);
        Assert.False(kippo.SceneObject.GetInChildren<Animator>()!.GetBool("isShooting_RightHand"), "He still pulls.");
        Stage.Run(3);
        Assert.All(Bricks, brick => Assert.InRange(brick.Transform.Position.Y, -0.2f, 1.8f));
    }

    [Fact]
    public void A_supply_of_bricks_drops_one_by_one_with_one_roof_and_what_falls_off_comes_back()
    {
        IntervalFiniteBrickSpawner supply = AddSupply(out SceneObject edge);
        List<BuildYourOwnBrick> dropped = [];
        // Runs until the supply has nothing left and returns null. The bricks start side by side
        // at x = -2, -1, 0 and 1, because the count is read before each is added.
        while (supply.SpawnBlock(new Vector3(dropped.Count - 2, 2, 1)) is { } brick)
        {
            dropped.Add(brick);
            Stage.Step();
        }

        Assert.Equal(4, dropped.Count);
        Assert.Single(dropped, brick => brick.SceneObject.Name.Contains("Roof"));
        // Puts the brick straight into the trigger that catches what falls off.
        dropped[2].SetPosition(edge.Transform.Position);
        Stage.Run(0.5f);
        Assert.False(dropped[2].SceneObject.ActiveSelf);
        // The supply had run out, so the only brick it can hand out is the one that has just come
        // back to it.
        Assert.Same(dropped[2], supply.SpawnBlock(new Vector3(0, 2, 1)));

        // It may have come into the midst of the others, and hops out.
        Stage.Run(3);
        Assert.InRange(dropped[2].Transform.Position.Y, -0.2f, 2);

        // Carried into it, it is out of the hand.
        Finger.Down(dropped[2].shellRenderer!.SceneObject).MoveTo(AboveWall, 0.3f);
        Assert.True(dropped[2].CurrentlyHeld);
        // This time the trigger comes to the brick, which is still in the hand. Scaled to a tenth,
        // the box of 4 units measures 0.4 and catches only what is right there.
        edge.Transform.Position = dropped[2].Transform.Position;
        edge.Transform.LocalScale = new Vector3(0.1f);
        Stage.Run(0.5f);
        Assert.False(dropped[2].SceneObject.ActiveSelf);
        // The finger is still down although its brick has been taken away; moving on and lifting
        // must neither bring it back nor peg it.
        Finger.MoveTo(Spot.Viewport(0.5f, 0.32f), 0.2f).Up();
        Assert.Same(dropped[2], supply.SpawnBlock(new Vector3(0, 2, 1)));
        Assert.False(dropped[2].CurrentlyHeld || dropped[2].CurrentlyPegging);
    }

    [Fact]
    public void A_stack_that_falls_off_comes_back_as_a_whole()
    {
        IntervalFiniteBrickSpawner supply = AddSupply(out SceneObject edge);
        // Takes all four, at x = -8, -4, 0 and 4, far enough apart not to interfere. From here on
        // the supply is empty.
        BuildYourOwnBrick[] dropped = [.. Enumerable.Range(0, 4).Select(i => supply.SpawnBlock(new Vector3(i * 4 - 8, 2, 1))!)];
        dropped[1].SetPosition(dropped[0].Transform.Position + new Vector3(0, 1, 0));
        // Joined to the lower brick, the upper one has to follow it; only the lower one is moved
        // into the trigger.
        dropped[1].SetConnectedToOtherBrick(dropped[0], supply.Transform);
        dropped[0].SetPosition(edge.Transform.Position);
        Stage.Run(0.5f);
        Assert.False(dropped[1].SceneObject.ActiveInHierarchy);
        // One call hands out the lower brick and wakes the upper one with it. The stack therefore
        // counts once, and the next call must return null.
        Assert.Same(dropped[0], supply.SpawnBlock(new Vector3(0, 2, 1)));
        Assert.True(dropped[1].SceneObject.ActiveInHierarchy);
        Assert.Null(supply.SpawnBlock(new Vector3(0, 2, 1)));
    }

    [Fact]
    public void A_full_scene_greys_its_drawers_until_it_is_swept()
    {
        BapUIElement portrait = Open("Kippo_Character");

        // A second tap right after the first one is no wish for a twin.
        for (int i = 0; i < 30; i++)
        {
            Finger.Tap(portrait.SceneObject).Tap(portrait.SceneObject).Wait(0.3f);
        }

        // Counts every humanoid in the plot, however it came in. Sixty taps were made, in thirty
        // quick pairs, and the portrait stops taking taps at this number.
        Assert.Equal(30, Plot.FindAll<MonoActor>().Count(actor => actor.Has(Traits.Humanoid)));
        Assert.False(portrait.uiButton!.IsInteractable);
        Finger.Tap(bar.hooverButton!.SceneObject);
        Stage.Run(3);
        Assert.True(portrait.uiButton.IsInteractable);
    }

    /// <summary>Four bricks, and a place far below that catches them.</summary>
    private IntervalFiniteBrickSpawner AddSupply(out SceneObject edge)
    {
        // Waits twenty units below the scene, out of the way, until a test moves it or puts a
        // brick into it.
        edge = Plot.Create("Edge", new Vector3(0, -20, 0));
        edge.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(4), true));
        BuildYourOwnBrickColliderTrigger trigger =
            edge.Add<BuildYourOwnBrickColliderTrigger>(it => (it.layer, it.DoOnEnter) = (Layers.Everything, true));
        IntervalFiniteBrickSpawner supply = Plot.Create("Supply").Add<IntervalFiniteBrickSpawner>(it =>
        {
            (it.brickCollectionController, it.spawnPoint, it.bricksAmount) = (Plot.FindAll<BrickCollectionController>().Single(), it.Transform, 4);
            (it.spawnInterval, it.destroyBrickTriggers) = (100, [trigger]);
        });
        // Called once the collection, amount and triggers are set, and before any test asks for a
        // brick.
        supply.SetupBricks();
        return supply;
    }

    /// <summary>
    /// Whatever is neither a thing nor a brick, which leaves the characters.
    /// </summary>
    private List<MonoActor> Friends() => [.. Plot.FindAll<MonoActor>().Where(actor => !actor.Has(Traits.Thing) && !actor.Has(Traits.Brick))];

    /// <summary>
    /// Takes the brick's present bounds, so a spot kept from earlier no longer fits once the brick
    /// has moved.
    /// </summary>
    private Spot Middle(BuildYourOwnBrick brick) => Plot.Container.Require<Camera>("main").WorldToScreen(brick.shellRenderer!.Bounds.Center).XY();

    /// <summary>Lets it go when the finger has come to rest.</summary>
    private void Pull(string name, Spot goal) => Finger.Down(Open(name).SceneObject).MoveTo(goal, 0.6f).Wait(0.2f).Up();

    /// <summary>Opens the drawer with this item.</summary>
    private BapUIElement Open(string name)
    {
        BapUIElement item = Plot.FindAll<BapUIElement>().First(it => it.SceneObject.Name == $"{name} button");
        // Found by descent: the one drawer whose scroll area has the item below it. Single fails
        // if there is none or more than one.
        BuildAndPlayUIDrawer drawer = bar.drawers.Single(it => item.Transform.IsBelow(it.scrollRect!.Transform));
        // A drawer that is already open is left alone, so Open can be called again just to bring
        // an item back to the middle.
        if (!drawer.IsOpened)
        {
            Finger.Tap(drawer.button!.SceneObject);
            Stage.Run(0.5f);
        }

        // To the middle of the row, as far as it goes.
        drawer.scrollRect!.content.AnchoredPosition += new Vector2(ScreenPlaces.Of(drawer.scrollRect.SceneObject).Center.X
            - item.Transform.Position.X, 0);
        // Lets the row come to rest. Near either end it cannot scroll far enough, so callers touch
        // the item and not the middle of the row.
        Stage.Run(1);
        return item;
    }
}
