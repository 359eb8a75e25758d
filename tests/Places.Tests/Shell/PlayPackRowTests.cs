/*
 * Drives the carousel of the main menu with fingers, keys and the wheel, and checks which pack
 * comes to the middle and which place opens. A test calls OpenMenu, acts, lets the stage run until
 * the row has settled, and then compares Middle with an entry of Packs. Tests that need tiles or
 * flags of their own define the main menu anew, which has to happen before OpenMenu, as the scene
 * is built from its definition when it opens.
 */
using Bravonauts.Menus;

namespace Bravonauts.Places.Tests.Shell;

/// <summary>Chooses places in the real main menu, as a child does.</summary>
public sealed class PlayPackRowTests : PlaceTest
{
    /// <summary>
    /// Places without a tile give null here and OfType drops them, so an index counts tiles and not
    /// places.
    /// </summary>
    private static string[] Packs => [.. AllPlaces.All.Select(place => place.Tile?.Name).OfType<string>()];

    private string Active => Here.Name;

    private CarouselUI Row => Here.FindAll<CarouselUI>().Single();

    private string? Middle => Row.MiddleItem?.CarouselItemSo.Name;

    [Fact]
    public void Each_tile_has_a_cover_and_a_pose_to_take_it_again()
    {
        Assert.Equal([], AllPlaces.All.Where(place => place.Tile != null && place.Cover == null).Select(place => place.Name));
        Assert.Equal([], AllPlaces.All.Select(place => place.Tile?.Cover).Where(file => file != null && !File.Exists(file)));
    }

    [Fact]
    public void A_child_swipes_and_taps_its_way_into_a_place_and_finds_its_tile_when_it_comes_home()
    {
        OpenMenu();
        Assert.Equal(Packs[0], Middle);
        Finger.Drag(Spot.Viewport(0.6f, 0.5f), Spot.Viewport(0.4f, 0.52f), 0.2f);
        Stage.Run(1);
        Assert.Equal(Packs[1], Middle);

        Finger.Tap(Spot.Viewport(0.04f, 0.5f));
        Stage.Run(1);
        Assert.Equal(Packs[0], Middle);

        // A tap on a tile at the side only brings it to the middle, so the menu must still be open
        // afterwards. It takes a tap in the middle to go in.
        Finger.Tap(Spot.Viewport(0.96f, 0.5f));
        Stage.Run(1);
        Assert.Equal(("MainMenu", Packs[1]), (Active, Middle));

        Finger.Tap(Spot.Viewport(0.5f, 0.5f));
        Assert.True(Happens(() => Active == AllPlaces.All.First(place => place.Tile?.Name == Packs[1]).Name, within: 3));

        SceneObject house = Here.Find("Way home")!;
        Finger.Tap(house).Wait(0.3f).Tap(house);
        Assert.True(Happens(() => Active == "MainMenu", within: 3));
        Stage.Run(1);
        Assert.Equal(Packs[1], Middle);
    }

    [Fact]
    public void Keys_and_the_wheel_do_what_fingers_do()
    {
        OpenMenu();
        Press(Key.Right);
        Assert.Equal(Packs[1], Middle);
        Press(Key.Left);
        Assert.Equal(Packs[0], Middle);
        Stage.Get<Pointers>().ReportWheel(new Vector2(0, -1));
        Stage.Run(1);
        Assert.Equal(Packs[1], Middle);
        // The reports come 0.05 s apart and add up to -1, so the row, which stands at Packs[1],
        // must end one pack on at Packs[2] and not run through several.
        foreach (int clicks in (int[])[-1, -1, -2, 3])
        {
            Stage.Get<Pointers>().ReportWheel(new Vector2(0, clicks));
            Stage.Run(0.05f);
        }

        Stage.Run(1);
        Assert.Equal(Packs[2], Middle);
        Press(Key.Left);

        // While something lies over the row, they are meant for that.
        Press(Key.Escape);
        Press(Key.Left);
        Press(Key.Return);
        Assert.Equal(("MainMenu", Packs[1]), (Active, Middle));

        // No other key comes in between, so the ones before must have left the row free again: the
        // same Return now opens Packs[1].
        Press(Key.Return);
        Assert.True(Happens(() => Active == AllPlaces.All.First(place => place.Tile?.Name == Packs[1]).Name, within: 3));
    }

    [Theory]
    [InlineData(360, 480)]
    [InlineData(800, 600)]
    [InlineData(2560, 1080)]
    public void The_middle_tile_is_seen_whole_between_its_neighbours_in_every_window(int width, int height)
    {
        Stage.Get<Screen>().SetShape(width, height);
        OpenMenu();
        Vector2 screen = Stage.Get<Screen>().Size;
        Rect middle = ScreenPlaces.Of(Row.MiddleItem!.SceneObject);
        Assert.InRange(middle.Min.X, 0, screen.X);
        Assert.InRange(middle.Max.X, 0, screen.X);
        Assert.InRange(middle.Size.Y, 0, screen.Y - 200);
        foreach (float edge in (float[])[2, screen.X - 2])
        {
            Assert.Contains(Row.SceneObject.GetAllInChildren<CarouselItem>(),
                tile => tile != Row.MiddleItem && ScreenPlaces.Of(tile.SceneObject) is var place
                    && place.Min.X <= edge && edge <= place.Max.X);
        }
    }

    [Fact]
    public void What_the_newest_release_brought_has_a_twitching_star_until_the_child_has_been_there()
    {
        PlayPackTile[] tiles = [new(SceneName.KippoladAtHome_outdoor, "AtHome", 1), new(SceneName.BuildAndPlay, "BuildAndPlay", 2)];
        Stage.Scenes.Define(SceneName.MainMenu, scene => MainMenuScene.Build(scene, tiles));
        Assert.Equal(["BuildAndPlay"], PacksWithStar());
        Transform star = Row.SceneObject.GetAllInChildren<CarouselBadgeAnimation>()
            .First(badge => badge.star!.SceneObject.ActiveInHierarchy).star!.Transform;
        // Angles read from 0 to 360, so a lean of 6 degrees the other way is 354. The range leaves
        // out the 5 degrees on either side of upright.
        Assert.True(Happens(() => star.LocalEulerAngles.Z is > 5 and < 355, within: 5));

        Press(Key.Right);
        Press(Key.Return);
        Assert.Equal([], PacksWithStar());
        Stage.Get<Device>().AppVersion = "9.0.0";
        Assert.Equal(["BuildAndPlay"], PacksWithStar());

        // Opens the menu afresh at each call, so the stars are read from a newly built row.
        // Distinct merges tiles that stand for the same pack.
        string[] PacksWithStar()
        {
            OpenMenu();
            return [.. Row.SceneObject.GetAllInChildren<CarouselItem>().Where(tile => tile.newBadge!.circle!.SceneObject.ActiveInHierarchy)
                .Select(tile => tile.CarouselItemSo.Name).Distinct()];
        }
    }

    [Fact]
    public void A_row_with_ends_gives_way_there_and_comes_back()
    {
        PlayPackTile[] tiles = [.. AllPlaces.All.Select(place => place.Tile).OfType<PlayPackTile>()];
        Stage.Scenes.Define(SceneName.MainMenu, scene =>
        {
            MainMenuScene.Build(scene, tiles);
            CarouselUI row = scene.FindAll<CarouselUI>(includeInactive: true).Single();
            row.disableEndlessScroll = row.disableSmoothSnap = true;
        });
        OpenMenu();
        float[] places = Places();
        Assert.Equal(tiles.Length, places.Length);
        Assert.All(places.Zip(places.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 600, 800));

        Finger.Drag(Spot.Viewport(0.4f, 0.5f), Spot.Viewport(0.5f, 0.5f), 0.3f);
        Stage.Run(1);
        // A tenth of a window 1920 wide is 192. With the snap switched off the row stays where the
        // finger left it, give or take 20.
        Assert.Equal(places[0] + 192, Places()[0], 20f);

        // As far as it takes to get to the end of however many there are.
        foreach (PlayPackTile _ in tiles)
        {
            // One drag covers 0.8 of the width, 1536, and tiles stand at most 800 apart, so a drag
            // per tile is more than enough.
            Finger.Drag(Spot.Viewport(0.1f, 0.5f), Spot.Viewport(0.9f, 0.5f), 0.3f);
        }

        // Read before the stage runs on, because the row, once let go beyond its end, springs
        // back. It must then lose at least 50.
        float pulled = Places()[0];
        Stage.Run(1.5f);
        Assert.InRange(Places()[0], places[0], pulled - 50);

        float[] Places() => [.. Row.SceneObject.GetAllInChildren<CarouselItem>().Select(tile => ScreenPlaces.Of(tile.SceneObject).Center.X)];
    }

    [Fact]
    public void Nothing_that_a_hand_does_leaves_the_row_askew_or_deaf()
    {
        OpenMenu();

        // Pressed and let go beside it.
        Finger.Down(Spot.Viewport(0.5f, 0.5f)).Wait(0.2f);
        // Focus goes away while the finger is still down, and the finger lifts only after it is
        // back. The row must not stay caught in that drag.
        Stage.Get<Device>().SetFocus(false);
        Stage.Run(0.5f);
        Stage.Get<Device>().SetFocus(true);
        Finger.Up();
        Stage.Run(1);
        Assert.Equal(Packs[0], Middle);

        // Two hands at once.
        var other = new Finger(Stage, id: 1) { PlaysStage = false };
        other.Drag(Spot.Viewport(0.9f, 0.5f), Spot.Viewport(0.2f, 0.5f), 0.6f);
        Finger.Drag(Spot.Viewport(0.3f, 0.5f), Spot.Viewport(0.5f, 0.5f), 0.3f);
        Stage.Run(1.5f);
        // Which of the two drags wins is left open. What counts is that some tile is in the middle
        // and that the next tap still moves the row.
        Assert.NotNull(Middle);

        string? before = Middle;
        Finger.Tap(Spot.Viewport(0.96f, 0.5f));
        Stage.Run(1);
        Assert.NotEqual(before, Middle);
    }

    private void OpenMenu()
    {
        Stage.Scenes.Open("MainMenu");
        Stage.Run(1);
    }

    private void Press(Key key)
    {
        // The key stays down for one step, so that a frame sees it, and the run after it lets the
        // row settle before Middle is read.
        Stage.Get<Keyboard>().Report(key, isDown: true);
        Stage.Step();
        Stage.Get<Keyboard>().Report(key, isDown: false);
        Stage.Run(1);
    }
}
