/*
 * Tests the wall on which bricks are built from a row of buttons. The menu is found in the plot
 * and leads to the wall controller, whose spawnedBricks list tells what each touch has done. Some
 * tests use the buttons and the broom, and others touch nothing at first and wait for the brick
 * that the plot sets by itself. Buttons and their colours change while a test runs, so they are
 * read through helpers and not stored.
 */
using Bravonauts.BrickBuilding;

namespace Gallery.Tests;

public sealed class FreeBuildingPlotTests : PlaygroundTest
{
    private readonly BuildYourOwnUIController menu;
    private readonly BuildYourOwnController wall;

    public FreeBuildingPlotTests() : base("Free building")
    {
        menu = Plot.FindAll<BuildYourOwnUIController>().Single();
        wall = menu.byoController!;
    }

    /// <summary>
    /// Built anew from the row at each read. Destroyed children are left out because they may still
    /// hang there for a while and would shift the indexes that the tests share with ColorOf.
    /// </summary>
    private List<ByoUiBrick> Buttons =>
        [.. menu.scrollRect!.content.Transform.Children.Where(child => !child.IsDestroyed)
            .Select(child => child.SceneObject.Get<ByoUiBrick>()!)];

    [Fact]
    public void Each_tap_drops_a_brick_in_the_next_colour_and_all_stay_in_the_picture()
    {
        for (int i = 0; i < Buttons.Count; i++)
        {
            // Read before the tap, since the tap moves the button on to its next variant: the
            // brick must have the old colour and the button another one.
            Color shown = ColorOf(i);
            Finger.Tap(Buttons[i].SceneObject);
            Assert.Equal(shown, wall.spawnedBricks[^1].PrimaryRenderers[0].SharedMaterial!.Color);
            Assert.NotEqual(shown, ColorOf(i));
            Stage.Run(1);
        }

        Stage.Run(2);
        Assert.Equal(Buttons.Count, wall.spawnedBricks.Count);
        Assert.All(wall.spawnedBricks, brick => Assert.InRange(wall.mainCamera.WorldToViewport(brick.shellRenderer!.Bounds.Center).X, 0, 1));
    }

    [Fact]
    public void A_pull_takes_a_brick_out_and_sideways_the_row_scrolls()
    {
        // Makes the screen 1000 wide at its old height before the row is pulled sideways. The
        // content must then have moved left by more than 50 without a brick coming out.
        Stage.Get<Screen>().SetShape(1000, Screen.Height);
        Stage.Run(1);
        Finger.Drag(Buttons[2].SceneObject, Spot.Viewport(0.1f, 0.95f), 0.4f);
        Stage.Run(0.5f);
        Assert.Empty(wall.spawnedBricks);
        Assert.True(menu.scrollRect!.content.AnchoredPosition.X < -50);

        // The finger stays down after this move, so that CurrentlyHeld can be checked in the
        // middle of the pull. Only the next move ends with Up and lets the brick peg itself.
        Finger.Down(Buttons[^1].SceneObject).MoveTo(Spot.Viewport(0.5f, 0.5f), 0.4f);
        BuildYourOwnBrick brick = Assert.Single(wall.spawnedBricks);
        Assert.True(brick.CurrentlyHeld);
        Finger.MoveTo(Spot.Viewport(0.5f, 0.31f), 0.3f).Up();
        Stage.Run(0.5f);
        Assert.True(brick.IsPeggedAndNotDragging.Value);
    }

    [Fact]
    public void The_broom_comes_with_the_first_brick_and_locks_the_menu_while_it_sweeps()
    {
        UIView broom = menu.hooverUiButton!.Get<UIView>()!;
        Assert.False(broom.IsShown.Value);
        Finger.Tap(Buttons[3].SceneObject);
        Stage.Run(2);
        Assert.True(broom.IsShown.Value);
        Finger.Tap(menu.hooverUiButton.SceneObject);
        Stage.Run(0.5f);
        // Tapped while the broom is still sweeping. If the menu were not locked, this brick would
        // be there when the list is checked for being empty.
        Finger.Tap(Buttons[3].SceneObject);
        Stage.Run(2.5f);
        Assert.Empty(wall.spawnedBricks);
        Assert.False(broom.IsShown.Value);
        Finger.Tap(Buttons[3].SceneObject);
        Assert.Single(wall.spawnedBricks);
    }

    [Fact]
    public void Who_does_nothing_is_shown_how_it_works_once_and_reminded_of_the_menu()
    {
        Assert.True(Happens(() => wall.spawnedBricks.Count > 0, 7));
        Assert.True(Happens(() => wall.spawnedBricks[0].IsPeggedAndNotDragging.Value, 3));
        bool hasWiggled = false;
        // The assignment yields the collected value, so one frame with enough tilt to either side
        // ends the wait.
        Assert.True(Happens(() => hasWiggled |= MathF.Abs(Buttons[1].Transform.LocalRotation.Z) > 0.05f, 9));
        Stage.Run(10);
        Assert.Single(wall.spawnedBricks);
    }

    [Fact]
    public void A_brick_that_shows_how_it_works_can_be_caught_on_its_way()
    {
        Assert.True(Happens(() => wall.spawnedBricks.Count > 0, 7));
        Stage.Run(1);
        BuildYourOwnBrick brick = Assert.Single(wall.spawnedBricks);
        // The brick is on its way, so the finger aims at where its shell is drawn at this moment.
        Finger.Drag(wall.mainCamera.WorldToScreen(brick.shellRenderer!.Bounds.Center).XY(), Spot.Viewport(0.55f, 0.6f), 0.5f);
        Stage.Run(3);
        Assert.False(brick.CurrentlyHeld);
        // The offset of the tween must have run out. Otherwise the brick would be drawn beside the
        // place where it really is.
        Assert.InRange(brick.TweenParent.LocalPosition.Length(), 0, 0.01f);
        Assert.InRange(brick.Transform.Position.Y, -0.2f, 1);
    }

    [Fact]
    public void The_broom_takes_the_brick_along_that_builds_itself()
    {
        Assert.True(Happens(() => wall.spawnedBricks.Count > 0, 7));
        BuildYourOwnBrick brick = wall.spawnedBricks[0];
        Stage.Run(0.5f);
        // Calls the wall directly and not through the broom button, only half a second after the
        // brick has appeared, while it may still be moving.
        wall.ButtonClicked_Hoover(2);
        Stage.Run(2.5f);
        Assert.True(brick.IsDestroyed, $"It is at {brick.Transform.Position}.");
    }

    /// <summary>
    /// Goes from the button to its variants and from there to the current one. The answer changes
    /// with CurrentBrickIndex, so callers compare a value from before a tap with one from after it.
    /// </summary>
    private Color ColorOf(int button)
    {
        ByoBrickVariants variants = wall.Byo_Settings.BricksPrefabs[button];
        return variants.BrickPrefabs[variants.CurrentBrickIndex].ByoColor.Colour;
    }
}
