/*
 * Checks how the hero moves through the street and what he meets there: corners, strollers,
 * rubbish and the maze. The constructor opens the scene anew for each test and lets his arrival
 * pass. The tests then lead him with a held finger or with GoToDestination, and poll with Happens
 * until the state they want has come. Positions are compared either in the world, where X runs
 * along the street, or as fractions of the view through HeroOnScreen.
 */
using Bravonauts.Places.Street;
using quillory.prototyping;
using quillory.prototyping.starbrave.maze;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>The hero of the street goes where a finger lies, people stroll by, and the maze has a shield for him.</summary>
public sealed class StreetWalkTests : PlaceTest
{
    public StreetWalkTests()
    {
        Stage.Scenes.Open("StarbraveHelpsOut");

        // First he comes riding and greets the child.
        Stage.Run(8);
    }

    private static Starbrave Hero => Starbrave.Instance!;

    /// <summary>
    /// Inside the view both X and Y lie between 0 and 1.
    /// </summary>
    private Vector3 HeroOnScreen => Here.FindAll<CameraDemo>().Single().Get<Camera>()!.WorldToViewport(Hero.Transform.Position);

    [Fact]
    public void He_walks_through_the_whole_street_and_belongs_to_each_corner()
    {
        List<StreetCorner> corners = Here.FindAll<FocusPointChangeHandler>().Single().corners;
        HashSet<ActivityController?> met = [];
        // Right, left and right again. The sign serves twice: it puts the finger at 0.92 or 0.08
        // of the width, and it turns his X so that one comparison fits both ends.
        foreach (int side in (int[])[1, -1, 1])
        {
            Finger.Down(Spot.Viewport(0.5f + side * 0.42f, 0.2f));
            Assert.True(Happens(() => HasCome(side), within: 60), $"{Hero.Transform.Position}");
            Finger.Up();
        }

        // The sets must be equal, so a corner he missed fails the test, and so does a moment
        // without an activity unless some corner has none either.
        Assert.Equal(corners.Select(corner => corner.Activity).ToHashSet()!, met!);

        // Asked again and again on the way, so it also records the activity and makes sure that he
        // stays in view. For side -1, an X of -34 gives 34 and passes.
        bool HasCome(int side)
        {
            met.Add(Hero.CurrentActivity);
            Assert.InRange(HeroOnScreen.X, 0, 1);
            return side * Hero.Transform.Position.X > 33;
        }
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.8f)]
    public void Let_go_far_beside_the_street_he_comes_back_to_it(float height)
    {
        // The spot lies five widths of the window to the left of it; the two heights let him go
        // low and high.
        Finger.Drag(Hero.SceneObject, Spot.Viewport(-5, height), 1).Wait(3);
        float end = Hero.Transform.Position.X;
        Finger.Down(Spot.Viewport(0.9f, 0.2f)).Wait(2).Up();
        // Compared with where he came to rest, so this shows that a finger can still lead him from
        // there.
        Assert.True(Hero.Transform.Position.X > end + 2, $"{end} {Hero.Transform.Position}");
    }

    [Fact]
    public void In_a_tall_window_the_ground_far_in_front_leads_him_too()
    {
        Stage.Get<Screen>().SetShape(720, 1280);
        Stage.Run(2);
        Finger.Hold(Spot.Viewport(0.06f, 0.12f), 8);
        Assert.True(Hero.Transform.Position.X < StreetPlan.CarService.Right, $"{Hero.Transform.Position}");
    }

    [Fact]
    public void People_stroll_by_and_go_on_after_they_were_moved()
    {
        Pedestrians pavement = Here.FindAll<Pedestrians>().Single();
        // Single also demands that exactly one person is about at the start.
        Civilian first = pavement.PedestriansList.Single();
        Assert.True(Happens(() => first.IsVisible && MathF.Abs(first.Transform.Position.X) < 4, within: 20));
        Finger.Drag(first.SceneObject, Spot.Viewport(0.3f, 0.2f), 0.5f);
        // Dragged off, the stroller must first be back at the depth of the pavement, and only then
        // is the leaving waited for.
        Assert.True(Happens(() => MathF.Abs(first.Transform.Position.Z - StreetPlan.Pavement) < 1, within: 20));
        Assert.True(Happens(() => !first.Exists(), within: 90));
        // The first one is gone by now, so whoever is in the list came later.
        Assert.InRange(pavement.PedestriansList.Count, 1, 6);
    }

    [Fact]
    public void Rubbish_waits_for_him_before_he_first_comes()
    {
        GarbageSortingActivityController sorting = GarbageSortingActivityController.Instance!;
        // The pattern asks for exactly one bag, and for that one to lie free.
        Assert.True(Happens(() => sorting.LooseGarbageBags is [{ LiesFree: true }], within: 20));
        Assert.NotSame(sorting, Hero.CurrentActivity);
    }

    [Fact]
    public void Who_drives_through_the_maze_gets_a_shield()
    {
        MazeActivityController stand = MazeActivityController.Instance!;
        Hero.GoToDestination(stand.floorMarkRef!.Position);
        Assert.True(Happens(() => Hero.CurrentActivity == stand, within: 40));
        Stage.Run(6);

        MotorbikeMazeController maze = Here.FindAll<MotorbikeMazeController>().Single();
        ShoMazeEvents events = Here.FindAll<ShoMazeEvents>().Single();
        // One list for both streams keeps their order, and the comparison below also fails if
        // either is told twice.
        List<string> told = [];
        events.OnMazeOpenedStream.Subscribe(_ => told.Add("opened"));
        events.OnMazeClosedStream.Subscribe(_ => told.Add("closed"));
        // The first visit leaves without solving anything, so it must bring no shield.
        Finger.Tap(stand.promptWobble!.SceneObject).Wait(1);
        Finger.Tap(Here.Find("Out of the maze")!).Wait(3);
        Assert.Equal(["opened", "closed"], told);
        Assert.False(Hero.HasShield);

        Finger.Tap(stand.promptWobble.SceneObject);
        Assert.True(Happens(() => maze.selectionScreenContainer!.SceneObject.ActiveSelf, within: 2));
        Stage.Run(2);
        Finger.Tap(maze.selectionScreenContainer!.buttons[0].SceneObject);
        // Player can be null until the maze is built; the pattern covers that as well as the wait
        // until it can be moved.
        Assert.True(Happens(() => maze.board!.Player is { IsInteractable: true }, within: 15));
        Stage.Run(3);

        // The first maze is a corridor.
        Finger.Tap(maze.buttonPanel!.buttonRight!.SceneObject).Wait(0.5f).Tap(maze.buttonPanel.buttonUp!.SceneObject).Wait(0.5f);
        // This drag from the player to the target is what has to complete the maze.
        Finger.Drag(maze.board!.Player!.img!.SceneObject, maze.board.Target!.img!.SceneObject, 2);
        Assert.True(Happens(() => maze.HasCompletedMaze, within: 5));
        Stage.Run(8);
        Finger.Tap(Here.Find("Out of the maze")!);
        Assert.True(Hero.HasShield);
        Assert.True(Hero.FlyingShield.SceneObject.ActiveSelf);
        // Within 0.4 of the middle means between 0.1 and 0.9 of the view in both directions, so he
        // has to be seen when the shield comes. Holding it follows later and has its own, longer
        // wait.
        Assert.True(Happens(() => Math.Abs(HeroOnScreen.X - 0.5f) < 0.4f && Math.Abs(HeroOnScreen.Y - 0.5f) < 0.4f, within: 4));
        Assert.True(Happens(() => Hero.IsHoldingShield, within: 30));

        // After another maze he keeps it; who comes back without one sees him put it away.
        stand.HandleCloseMaze(true);
        // HandleCloseMaze is called directly here, which spares playing the maze twice more.
        Assert.True(Hero.IsHoldingShield);
        stand.HandleCloseMaze(false);
        Assert.False(Hero.IsHoldingShield);
    }
}
