/*
 * Plays through the entrance hall of the greedy house: a treat won in a game is carried home, a
 * hero dropped from the air lands, and taps on doors change the scene. The constructor opens the
 * main menu, and from there the tests travel with the private GoTo, which passes the scene they
 * are in as the place they come from. What was won travels between scenes as a number under
 * WonTreats.Key in the playthrough storage, so it has to be written before the foyer opens.
 * Waiting is done by polling a condition up to a limit of simulated seconds.
 */
using Bravonauts.Places.TrickOrTreat;
using quillory.prototyping.starbrave.maze;

namespace Bravonauts.Places.Tests;

/// <summary>Inside the greedy house: treats that were won back are handed over, and every door leads somewhere and back.</summary>
public sealed class FoyerTests : PlaceTest
{
    public FoyerTests()
    {
        // The menu has to be open before a test starts, because the private GoTo reads Here.Name
        // to decide where a trip begins.
        Stage.Scenes.Open("MainMenu");
        Stage.Run(0.2f);
    }

    private IKeyValueStorage Memory => Stage.Container.Require<IKeyValueStorage>(KeyValueStorageID.Playthru);

    /// <summary>
    /// Single throws unless the scene holds exactly one actor with the candy trait, so this also
    /// checks that no second treat is lying about.
    /// </summary>
    private MonoActor Treat => Here.FindAll<MonoActor>().Single(actor => actor.Has(Traits.Candy));

    [Theory]
    [InlineData(WonTreats.Cups)]
    [InlineData(WonTreats.Laser)]
    [InlineData(WonTreats.Maze)]
    public void A_treat_that_was_won_back_is_carried_home_once(int game)
    {
        GoTo("TOT_main");
        Memory.Write(WonTreats.Key, game);
        GoTo("TOT_foyer");
        Stage.Run(0.1f);
        MonoActor hero = Here.FindAll<CandyCelebrationActivity>().Single().heroes[game];
        Assert.InRange(Treat.Place().X, -7, 6);
        Assert.True(Happens(() => Treat.Place().Y > 0.3f, within: 20));
        Assert.True(Happens(() => Treat.Place().X < -7.5f && hero.Has(Traits.Idle), within: 20));
        // The handover leaves a negative number under the key. That is what the second visit below
        // relies on: the treat must then be at home, left of -7.5, instead of being carried again.
        Assert.True(Memory.Read(WonTreats.Key, out int left) && left < 0);

        GoTo("TOT_main");
        GoTo("TOT_foyer");
        Stage.Run(6);
        Assert.True(Treat.Place().X < -7.5f);
    }

    [Fact]
    public void Who_is_let_go_in_the_air_lands_though_it_is_his_turn_to_point_out_his_door()
    {
        GoTo("TOT_foyer");
        Stage.Run(24.3f);
        var driftwing = Here.FindAll<MonoActor>().Single(static actor => actor.Has(Traits.Driftwing));
        Finger.Drag(driftwing.SceneObject, Spot.Viewport(0.3f, 0.8f), 0.9f);
        Assert.True(driftwing.Place().Y > 1.5f);
        Assert.True(Happens(() => driftwing.Place().Y < 0.01f, within: 2.5f));
    }

    /// <summary>A tall window shows a part of the room, and goes along with whoever walks to its edge.</summary>
    [Theory]
    [InlineData(540, 960, 0.97f, "Way out of the mouth")]
    [InlineData(540, 960, 0.03f, "Door to the cups")]
    [InlineData(360, 480, 0.97f, "Way out of the mouth")]
    public void In_a_tall_window_every_door_can_be_reached(int width, int height, float edge, string door)
    {
        Stage.Get<Screen>().SetShape(width, height);
        GoTo("TOT_foyer");
        Stage.Run(2);
        // Each tap near the edge is followed by 3.5 seconds for the view to move along. The loop
        // ends as soon as the door can be touched, or after five taps, and then the tap below has
        // to open it.
        for (int i = 0; i < 5 && !ScreenPlaces.TryFindTouchable(Here.Find(door)!, out _); i++)
        {
            Finger.Tap(Spot.Viewport(edge, 0.15f)).Wait(3.5f);
        }

        Finger.Tap(Here.Find(door)!);
        Assert.True(Happens(() => Here.Name != "TOT_foyer", within: 8));
    }

    [Fact]
    public void From_the_street_into_the_house_through_the_maze_and_out_again()
    {
        GoTo("TOT_main");
        Stage.Run(2);
        Finger.Tap(Here.Find("Greedy house's door")!);
        Assert.True(Happens(() => Here.Name == "TOT_foyer", within: 8));
        Stage.Run(2);
        Finger.Tap(Here.Find("Door to the maze")!);
        Assert.True(Happens(() => Here.Name == "TOT_maze", within: 8));
        Stage.Run(2);
        Finger.Tap(Here.Find("Out of the maze")!);
        Assert.True(Happens(() => Here.Name == "TOT_foyer", within: 8));
        Stage.Run(2);
        Finger.Tap(Here.Find("Way out of the mouth")!);
        Assert.True(Happens(() => Here.Name == "TOT_main", within: 8));
    }

    [Fact]
    public void Who_drives_through_the_maze_brings_a_treat_back()
    {
        GoTo("TOT_foyer");
        GoTo("TOT_maze");
        MotorbikeMazeController maze = Here.FindAll<MotorbikeMazeController>().Single();
        // The board and its player appear some time after the scene opens, and the player must be
        // interactable before the drag below can move it.
        Assert.True(Happens(() => maze.mazeContainer!.ActiveSelf && maze.board!.Player is { IsInteractable: true }, within: 15));
        Stage.Run(3);

        // The first maze is a corridor.
        Finger.Tap(maze.buttonPanel!.buttonRight!.SceneObject).Wait(0.5f).Tap(maze.buttonPanel.buttonUp!.SceneObject).Wait(0.5f);
        Finger.Drag(maze.board!.Player!.img!.SceneObject, maze.board.Target!.img!.SceneObject, 2);
        Assert.True(Happens(() => Here.Name == "TOT_foyer", within: 15));
        Stage.Run(0.5f);
        Assert.InRange(Treat.Place().X, -7, 6);
    }

    /// <summary>
    /// Coming from the menu counts as coming from nowhere, so null is passed. From TOT_main to
    /// TOT_foyer, the call becomes GoTo("TOT_foyer", from: "TOT_main").
    /// </summary>
    private void GoTo(string scene) => GoTo(scene, from: Here.Name == "MainMenu" ? null : Here.Name);
}
