/*
 * Plays through the way from the first pictures to the menu, into places and back, and out of the
 * app, with the keyboard and the finger as a family would use them. Scenes change during a test,
 * so objects are looked up in the current scene at each use and never kept across a change. Scene
 * changes take time: the tests wait for them with a limit and then check the name of the scene
 * they have reached. Other waits are fixed, because some rules depend on how quickly one press
 * follows another.
 */
using Bravonauts.Menus;
using R3;

namespace Bravonauts.Places.Tests.Shell;

/// <summary>What a family does around the play: comes in, opens a place, comes home, and leaves.</summary>
public sealed class MainMenuTests : PlaceTest
{
    private UIView Quit => Here.Find("Quit")!.Get<UIView>()!;

    /// <summary>
    /// The seconds are the latest time for the menu to appear. Keys cut the wait short, while taps
    /// must leave it at its full length.
    /// </summary>
    [Theory]
    [InlineData(false, 9.5f)]
    [InlineData(true, 1.7f)]
    public void Two_pictures_lead_to_the_menu_and_a_key_but_no_finger_to_the_next(bool isKey, float seconds)
    {
        Stage.Scenes.Open(ShellScenes.First);
        Stage.Run(0.5f);
        Assert.True(Here.Find("Paper")!.Get<UIView>()!.IsShown.Value);
        for (int i = 0; i < 2; i++)
        {
            if (isKey)
            {
                Stage.Get<Keyboard>().Report(Key.Space, true);
                Stage.Get<Keyboard>().Report(Key.Space, false);
            }
            else
            {
                Finger.Tap(Spot.Viewport(0.9f, 0.9f));
            }

            Stage.Run(0.2f);
        }

        // The half second that has already run is taken off the limit.
        Assert.True(Happens(() => Here.Name == ShellScenes.Home, seconds - 0.5f), $"{Time.Now}");
        // For the finger there is a lower bound too: arriving before 9.3 seconds would mean that a
        // tap had skipped a picture.
        Assert.True(isKey || Time.Now > 9.3f);
        // The splash must still cover the menu fully when the scene changes, and be gone 0.6
        // seconds later, so no bare change is seen.
        Assert.Equal(1, Here.Find("Splash")!.Get<CanvasGroup>()!.alpha);
        Stage.Run(0.6f);
        Assert.Null(Here.Find("Splash"));
        Assert.NotEmpty(Stage.Get<SoundSystem>().Playing);
    }

    [Fact]
    public void A_tapped_letter_lands_upside_down_until_its_neighbour_helps()
    {
        Stage.Scenes.Open(ShellScenes.First);
        Stage.Run(1.5f);
        SceneObject letter = Here.Find("Letter0")!;
        Transform picture = letter.Find("Picture")!.Transform;
        // At 0.6 seconds the letter has landed with its upper side down. Nobody touches it again,
        // yet a second later it stands upright.
        Finger.Tap(letter).Wait(0.6f);
        Assert.Equal(-1, picture.Up.Y, 0.01f);
        Stage.Run(1);
        Assert.Equal(1, picture.Up.Y, 0.01f);
    }

    [Fact]
    public void From_the_menu_into_a_place_home_and_into_the_next_again_and_again()
    {
        Stage.Scenes.Open(ShellScenes.Home);
        HashSet<string> seen = [];
        // Only places with a tile can be chosen in the menu, so there are as many rounds as tiles.
        int packs = AllPlaces.All.Count(place => place.Tile != null);
        for (int round = 0; round < packs; round++)
        {
            Stage.Run(0.5f);
            // One step to the right in each round. The menu has to remember the last choice: if it
            // began at the same tile again, the same place would be seen twice and the count at
            // the end would fall short.
            Press(Key.Right);
            Stage.Run(1);
            Press(Key.Return);
            // The loading scene is ruled out by name, so that passing through it does not count as
            // having arrived.
            Assert.True(Happens(() => UICONST.IsGameplayScene() && Here.Name != "LoadingScene", 5), Here.Name);
            seen.Add(Here.Name);

            // In the middle of the intro.
            Stage.Run(0.5f);
            // Leaving takes two taps in quick succession, here 0.3 seconds apart, and must work
            // even during the intro.
            Finger.Tap(House).Wait(0.3f).Tap(House);
            Assert.True(Happens(() => Here.Name == ShellScenes.Home, 5), Here.Name);
        }

        Assert.Equal(packs, seen.Count);
    }

    [Fact]
    public void The_menu_has_its_music_each_time_one_comes_home()
    {
        const int moments = 10;
        // Each sound that starts and does not lead to the music bus is set to volume 0, so the
        // meter hears the music alone.
        SoundSystem sounds = Stage.Get<SoundSystem>();
        using IDisposable listening = sounds.Started.Subscribe(sound => sound.Volume = sound.Channel.LeadsTo(sounds.Bus("Music")) ? sound.Volume : 0);
        for (int visit = 0; visit < 3; visit++)
        {
            GoTo(ShellScenes.Home, from: null);
            var meter = new LoudnessMeter();
            for (int moment = 0; moment < moments; moment++)
            {
                meter.Listen(Stage);
            }

            Assert.InRange(meter.Mean, -35, -15);
            // A different place each time, so the music has to come back after each of the first
            // three.
            GoTo(AllPlaces.All[visit].Name, from: ShellScenes.Home);
            Stage.Run(2);
        }
    }

    [Fact]
    public void No_gate_follows_a_child_into_a_place()
    {
        Stage.Scenes.Open(ShellScenes.Home);
        Stage.Run(0.5f);
        // Return starts the way into a place, and one frame later the finger hits the button for
        // parents. The place must win.
        Stage.Get<Keyboard>().Report(Key.Return, true);
        Stage.Step();
        Finger.Tap(Here.Find("Parents")!);
        Assert.True(Happens(() => UICONST.IsGameplayScene() && Here.Name != "LoadingScene", 5), Here.Name);
        // The gate lives in the persistent scene and would outlast the change of scene, which is
        // why it is looked for there.
        Assert.DoesNotContain(Stage.Scenes.Persistent.FindAll<Bravonauts.App.AgeGate>(), static gate => gate.ageGateUI.ActiveSelf);
    }

    /// <summary>
    /// Three presses, but 5 seconds apart: too slow to count as a double press, so the game goes
    /// on.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void One_press_of_the_little_house_ends_no_game(bool byKey)
    {
        Stage.Scenes.Open(SceneName.BuildAndPlay);
        for (int i = 0; i < 3; i++)
        {
            if (byKey)
            {
                Press(Key.Escape);
            }
            else
            {
                Finger.Tap(House);
            }

            Stage.Run(5);
        }

        Assert.Equal("BuildAndPlay", Here.Name);
    }

    [Fact]
    public void Escape_asks_before_the_app_ends_and_takes_the_question_back()
    {
        Stage.Scenes.Open(ShellScenes.Home);
        Stage.Run(0.5f);
        Press(Key.Escape);
        Assert.True(Quit.IsShown.Value);
        Press(Key.Escape);
        Assert.False(Quit.IsShown.Value);

        // Enter alone plays on.
        Press(Key.Escape);
        Press(Key.Return);
        Assert.Equal((false, false), (Quit.IsShown.Value, Stage.Get<Device>().IsQuitting));

        // No key gets to the way out, as hands that bang on the keyboard would find it. A finger does.
        foreach (Key way in (Key[])[Key.Right, Key.Down, Key.Tab, Key.Left])
        {
            Press(Key.Escape);
            Press(Key.Tab);
            Press(way);
            Press(Key.Return);
            Assert.Equal((false, false), (Quit.IsShown.Value, Stage.Get<Device>().IsQuitting));
        }

        Press(Key.Escape);
        Finger.Tap(Here.Find("Leave")!);
        Assert.True(Stage.Get<Device>().IsQuitting);
    }

    private SceneObject House => Here.Find("Way home")!;

    /// <summary>
    /// Down and up are reported together, then half a second passes for the menu to react.
    /// </summary>
    private void Press(Key key)
    {
        Stage.Get<Keyboard>().Report(key, true);
        Stage.Get<Keyboard>().Report(key, false);
        Stage.Run(0.5f);
    }
}
