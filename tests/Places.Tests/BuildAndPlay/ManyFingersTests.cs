/*
 * Lets ten fingers work on the brick wall at the same time and checks that the wall stays in
 * order. Each finger gets its moves first, and Play then runs the stage until none is busy, which
 * is how the moves come to overlap. Bricks that roll out of the picture are remembered in a set,
 * so that the counts before and after still agree. AssertSound waits for calm and then examines
 * every brick.
 */
using Bravonauts.BrickBuilding;

namespace Bravonauts.Places.Tests.BuildAndPlay;

public sealed class ManyFingersTests : GameTest
{
    private readonly BapByoController wall;
    private readonly BapUIController bar;
    private readonly Finger[] fingers;

    /// <summary>Whatever rolls out of the picture is gone.</summary>
    private readonly HashSet<BuildYourOwnBrick> outside = [];

    public ManyFingersTests()
    {
        // Wide enough for ten bricks side by side in their drawer.
        Stage.Get<Screen>().SetShape(2560, Screen.Height);
        AllPlaces.Register(Stage);
        Scene scene = Stage.Scenes.Open("BuildAndPlay");
        wall = scene.FindAll<BapByoController>().Single();
        bar = scene.FindAll<BapUIController>().Single();

        // Whoever touches one builds a bridge.
        scene.FindAll<BapTouchControllerStructureRebuilder>().ForEach(static board => board.SceneObject.SetActive(false));
        // With PlaysStage off a finger only lines up its moves, and time passes when the test runs
        // the stage. Otherwise the fingers would act one after another.
        fingers = [.. Enumerable.Range(0, 10).Select(id => new Finger(Stage, id) { PlaysStage = false })];
        Stage.Run(1);
        fingers[0].Tap(bar.hooverButton!.SceneObject);
        Stage.Run(3);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Ten_fingers_pull_bricks_out_carry_them_and_click_them_in_at_once(int seed)
    {
        var dice = new RandomSource(seed);
        for (int round = 0; round < 6; round++)
        {
            int before = CountBricks();
            fingers[0].Tap(bar.drawers[0].button!.SceneObject);
            Stage.Run(0.6f);
            Assert.True(bar.drawers[0].IsOpened);
            // One item for each finger, so the drawer has to hold ten.
            Transform[] items = [.. bar.drawers[0].scrollRect!.content.Transform.Children.Take(10)];
            for (int i = 0; i < fingers.Length; i++)
            {
                fingers[i].Down(items[i].SceneObject).MoveTo(Above(i), dice.Range(0.3f, 0.9f)).Wait(0.2f);
            }

            Play();
            Assert.Equal(before + fingers.Length, CountBricks());
            // No finger has let go yet, so each must still hold its own brick.
            Assert.Equal(fingers.Length, wall.spawnedBricks.Count(brick => brick.CurrentlyHeld));

            // Some put theirs down, others let go in mid-air.
            for (int i = 0; i < fingers.Length; i++)
            {
                // Fingers 0, 3, 6 and 9 let go at height 0.6, the others at 0.3. They are spread
                // from 0.08 to 0.845 across the picture.
                fingers[i].MoveTo(Spot.Viewport(0.08f + i * 0.085f, i % 3 == 0 ? 0.6f : 0.3f), dice.Range(0.2f, 0.8f)).Up();
            }

            Play();
            // Bricks that were let go may still be rolling out, and they must be noted before they
            // are counted.
            Watch(seconds: 2);
            Assert.Equal(before + fingers.Length, CountBricks());
            AssertSound();
            Shuffle();
        }
    }

    /// <summary>Some have their bricks on the wall then, others in mid-air, and others pull new ones out while it sweeps.</summary>
    [Theory]
    [InlineData(4)]
    [InlineData(5)]
    public void The_broom_may_come_at_any_moment(int seed)
    {
        var dice = new RandomSource(seed);
        for (int round = 0; round < 6; round++)
        {
            fingers[0].Tap(bar.drawers[0].button!.SceneObject);
            Play();
            Stage.Run(0.6f);
            Transform[] items = [.. bar.drawers[0].scrollRect!.content.Transform.Children.Take(10)];
            // Finger 0 is kept free for the broom's button.
            for (int i = 1; i < fingers.Length; i++)
            {
                fingers[i].Wait(dice.Range(0, 1.5f)).Down(items[i].SceneObject).MoveTo(Above(i), dice.Range(0.3f, 0.9f))
                    .MoveTo(Spot.Viewport(0.08f + i * 0.085f, i % 3 == 0 ? 0.6f : 0.3f), dice.Range(0.2f, 0.8f)).Wait(dice.Range(0, 1f)).Up();
            }

            // The others begin after 0 to 1.5 seconds, so the broom meets bricks being pulled out,
            // carried or already put down.
            fingers[0].Wait(dice.Range(0.5f, 2.5f)).Tap(bar.hooverButton!.SceneObject);
            Play();
            Stage.Run(4);
            AssertSound();
        }

        Shuffle();
    }

    /// <summary>All take what lies under them, from one another too, and go too slowly to fling it away.</summary>
    private void Shuffle()
    {
        int count = CountBricks();
        for (int i = 0; i < fingers.Length; i++)
        {
            // Each goes to the mirrored place, finger 0 to place 9 and finger 9 to place 0, so
            // their ways cross in the middle.
            fingers[i].Drag(Spot.Viewport(0.1f + i * 0.08f, 0.3f), Above(fingers.Length - 1 - i), 1.2f + i * 0.05f);
        }

        Watch(seconds: 5);
        Assert.Equal(count, CountBricks());
        AssertSound();
    }

    /// <summary>With those that have rolled away.</summary>
    private int CountBricks() => wall.spawnedBricks.Count + outside.Count(static brick => !brick.Exists());

    /// <summary>
    /// The condition never comes true, so the full time passes while it keeps looking for bricks
    /// outside.
    /// </summary>
    private void Watch(float seconds) => Happens(() => LooksOutside(false), seconds);

    /// <summary>
    /// Hands back its argument unchanged, so that looking can be slipped into any condition that
    /// Happens waits for.
    /// </summary>
    private bool LooksOutside(bool isOver)
    {
        const float edge = 18;
        // Noted while the brick still exists, since its position can't be asked for later.
        outside.UnionWith(wall.spawnedBricks.Where(static brick => MathF.Abs(brick.Transform.Position.X) > edge));
        return isOver;
    }

    /// <summary>
    /// Three heights in turn, 0.5, 0.62 and 0.74, keep neighbours apart: place 4 lies at (0.42,
    /// 0.62).
    /// </summary>
    private static Spot Above(int place) => Spot.Viewport(0.1f + place * 0.08f, 0.5f + place % 3 * 0.12f);

    private void Play() => Assert.True(Happens(() => LooksOutside(!fingers.Any(static finger => finger.IsBusy)), within: 60));

    /// <summary>No brick is held by nobody, hangs in the air, stands in another or has left the picture's depth.</summary>
    private void AssertSound()
    {
        // Waits until all are slow, but for 300 steps at most; the checks follow in either case.
        for (int i = 0; i < 300 && wall.spawnedBricks.Any(brick => brick.brickRigidbody!.Velocity.Length() > 0.5f); i++)
        {
            Stage.Step();
        }

        HashSet<Cell> taken = [];
        foreach (BuildYourOwnBrick brick in wall.spawnedBricks)
        {
            string name = $"{brick.SceneObject.Name} at {brick.Transform.Position}";
            Assert.False(brick.CurrentlyHeld, name);
            Assert.True(brick.Transform.Position.Y < 10, name);
            if (!brick.CurrentlyPegging)
            {
                // The box is 0.05 larger on each side and also finds the brick's own colliders.
                // Only more than those means that something else touches it.
                Assert.True(Stage.Get<PhysicsWorld>()
                    .Overlapping(Solid.Box(brick.CalculateBounds().Center,
                        brick.CalculateBounds().Size / 2 + new Vector3(0.05f))).Length > brick.Colliders.Count, $"{name} hangs");
                continue;
            }

            // A pegged brick is held by its parent, by the ground or by others it hangs on.
            Assert.True(brick.ParentBrick != null || brick.PegsParent.Position.Y < 0.5f || BYO_GridLogic.HangsOnOthers(brick, wall), $"{name} hangs");
            // The set is shared by all bricks, so a cell that a second brick claims can't be added
            // again and fails.
            Assert.All(BYO_GridLogic.GetAllCoordsForBrickPegs([.. brick.OccupiedCells, .. brick.TubeCells], wall.gridScale),
                cell => Assert.True(taken.Add(cell), $"{name} stands in another"));
        }
    }
}
