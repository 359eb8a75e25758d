/*
 * Tests small menu parts in a running stage: the back button, keyboard focus, hiding without a
 * network, state-dependent visibility and wrapping numbers. Most tests open a scene through Open,
 * which supplies the controllers, then add widgets and run the stage briefly so that they can
 * start. Input goes in as key reports, and each needs a further run before its effect can be
 * checked. The order in which buttons are pressed is collected and compared as a whole.
 */
using System.Numerics;
using Bravonauts.App;
using Bravonauts.Menus;
using Bravonauts.Tests.App;

namespace Bravonauts.Tests.Menus;

public sealed class MenuWidgetsTests : AppTest
{
    [Fact]
    public void The_way_back_presses_the_topmost_button_that_answers()
    {
        List<string> pressed = [];
        Canvas canvas = Open().Create("Canvas").Add<Canvas>();
        Button low = AddButton("Low");
        Button high = AddButton("High");
        // The bias of 10 lifts this button above Top, although Top is added later and would
        // otherwise come first.
        Button lifted = AddButton("Lifted", bias: 10);
        Button top = AddButton("Top");
        Stage.Run(0.1f);

        Escape();
        // Each round takes the current winner out in a different way: inactive, not interactable,
        // destroyed, or with its graphic disabled. The last Escape finds nobody left, hence four
        // names for five presses.
        lifted.SceneObject.SetActive(false);
        Escape();
        top.interactable = false;
        Escape();
        high.SceneObject.Destroy();
        Escape();
        low.Get<Image>()!.Enabled = false;
        Escape();
        Assert.Equal(["Lifted", "Top", "High", "Low"], pressed);

        Button AddButton(string name, int bias = 0)
        {
            Image face = canvas.AddElement<Image>(name, new Vector2(10));
            Button button = face.SceneObject.Add<Button>();
            button.onClick.Listen(() => pressed.Add(name));
            face.SceneObject.Add<AndroidBackButton>(it => (it.graphic, it.bias) = (face, bias));
            return button;
        }

        void Escape()
        {
            Stage.Get<Keyboard>().Report(Key.Escape, true);
            Stage.Run(0.1f);
        }
    }

    [Theory]
    [InlineData("en", "BCDABCDA")]
    [InlineData("ar", "BADCBADC")]
    public void Tab_goes_from_button_to_button_as_one_reads(string language, string way)
    {
        // The language code in this table sets the reading direction, so it is shipped before the
        // scene opens.
        Ship("Words/English.json", $$"""{ "code": "{{language}}", "words": { } }""");
        string pressed = "";
        Canvas canvas = Open().Create("Canvas").Add<Canvas>();
        AddButton("D", new Vector2(0, -300));
        AddButton("C", new Vector2(200, 30));
        AddButton("A", new Vector2(-200, 20));
        AddButton("B", new Vector2(0, 0));
        Image ring = canvas.AddElement<Image>("Ring", new Vector2(10), author: image => image.takesRays = false);
        canvas.SceneObject.Add<KeyboardFocus>(it => it.ring = ring);
        Stage.Run(0.1f);
        foreach (char _ in way)
        {
            Press(Key.Tab);
            Press(Key.Return);
        }

        Assert.Equal(way, pressed);

        void AddButton(string name, Vector2 at) =>
            canvas.AddElement<Image>(name, new Vector2(100), at).SceneObject.Add<Button>().onClick.Listen(() => pressed += name);

        void Press(Key key)
        {
            Stage.Get<Keyboard>().Report(key, true);
            Stage.Get<Keyboard>().Report(key, false);
            Stage.Run(0.1f);
        }
    }

    [Fact]
    public void What_needs_the_internet_comes_and_goes_with_it()
    {
        CanvasGroup link = Scene.Create("Link").Add<CanvasGroup>();
        // The component sits on the very object it switches off, yet it must notice the network
        // coming back. The later run allows time for both the check and the fading in.
        link.SceneObject.Add<HideWhenNoWifi>();
        Stage.Run(0.1f);
        Assert.False(link.SceneObject.ActiveSelf);

        Stage.Get<Device>().Reachability = Reachability.LocalNetwork;
        Stage.Run(2.5f);
        Assert.Equal((true, 1), (link.SceneObject.ActiveSelf, link.alpha));
    }

    [Fact]
    public void A_state_shows_its_own_things_and_overrules_what_holds_for_all()
    {
        Scene scene = Open();
        SceneObject[] things = [scene.Create("Tabs"), scene.Create("Sky"), scene.Create("Badge")];
        UiStateMachine states = scene.FindAll<UiStateMachine>().Single();
        scene.Create("Button").Add<UIStateChangingButton>(it =>
        {
            it.uiStateMachine = states;
            // The lists contain null entries, both whole items and single objects, and these must
            // be skipped.
            it.anyStateObjects = [null, new ToggleObjectsVo { DisableThese = [things[0], null], EnableThese = [things[1]] }];
            it.onStateChangeObjects =
                [null, new() { State = UIState.ParentCentre, ToggleObjects = new() { EnableThese = [things[0],
                    things[2]], DisableThese = [things[2]] } }];
        });
        Stage.Run(0.1f);
        states.SetState(UIState.ParentCentre);
        // Tabs is disabled for all states but enabled by this one, and the state wins. Badge is
        // both enabled and disabled by the same entry, and disabling wins.
        Assert.Equal([true, true, false], things.Select(thing => thing.ActiveSelf));
        states.SetState(UIState.PlayPackBrowser);
        // This state has no entry, so only the general rule applies: Tabs goes off again, Sky
        // stays on, and Badge keeps what it had.
        Assert.Equal([false, true, false], things.Select(thing => thing.ActiveSelf));
    }

    [Fact]
    public void Numbers_run_in_a_ring()
    {
        // Values wrap into the range from 0 up to the limit: -7 becomes -7 + 10 = 3, and -0.5
        // becomes 1.5.
        Assert.Equal((4, 0, 3), (0.Decrement(5), 4.Increment(5), (-7).AbsWrap(5)));
        Assert.Equal(1.5f, (-0.5f).AbsWrap(2));
    }

    private Scene Open() => Stage.Scenes.Open(new SceneDefinition("MainMenu", 2, scene =>
    {
        SceneObject controllers = scene.Create("Controllers");
        controllers.Add<AnalyticsEventService>();
        controllers.Add<BackService>();
        controllers.Add<UiStateMachine>();
    }));
}
