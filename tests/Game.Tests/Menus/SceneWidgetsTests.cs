/*
 * Checks components that show, hide, press or move parts of a scene, each with just the objects it
 * needs. Most tests set the component's fields while adding it, take a step or a short run so that
 * it can start, and then press something or let time pass. Where a component depends on services,
 * as the menu link and the sun do, a scene of its own is opened with those services created first.
 * What counts is the visible result: active objects, animator states, offsets or chosen values.
 */
using Bravonauts.App;
using Bravonauts.Casting;
using Bravonauts.Menus;
using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Tests.Menus;

/// <summary>Small things that any scene can use to move, hide and press its parts.</summary>
public sealed class SceneWidgetsTests : StageTest
{
    [Fact]
    public void An_element_comes_with_the_menus_state_but_only_while_there_is_a_network()
    {
        CanvasGroup link = null!;
        Scene menu = Stage.Scenes.Open(new SceneDefinition("MainMenu", 2, scene =>
        {
            scene.Create("Controllers").Add<AnalyticsEventService>();
            scene.Create("States").Add<UiStateMachine>();
            link = scene.Create("Link").Add<CanvasGroup>();
            link.SceneObject.Add<ShowHideUIElement>(it => (it.canvasGroup, it.hideWhenNoInternet, it.showOnUiStates) = (link, true, true));
        }));
        // A second passes in the menu without a network, so the right menu state alone does not
        // show the link.
        Stage.Run(1);
        Assert.False(link.SceneObject.ActiveSelf);

        Stage.Get<Device>().Reachability = Reachability.LocalNetwork;
        // Long enough for the link to notice the network and to fade in fully, to an alpha of 1.
        Stage.Run(2.5f);
        Assert.Equal((true, 1), (link.SceneObject.ActiveSelf, link.alpha));

        // Network and menu state change together and no time runs before the check, so the link
        // has to go at once, without fading out.
        Stage.Get<Device>().Reachability = Reachability.None;
        menu.FindAll<UiStateMachine>().Single().SetState(UIState.ParentCentre);
        Assert.False(link.SceneObject.ActiveSelf);
    }

    [Fact]
    public void Content_presses_a_button_as_a_finger_does()
    {
        Button button = Scene.Create("Button").Add<Button>();
        SceneObject lid = Scene.Create("Lid");
        button.SceneObject.Add<ToggleUISetActive>(it => (it.buttons, it.objectsToToggle) = ([button], [lid]));
        ButtonEventSynthesizer finger = button.SceneObject.Add<ButtonEventSynthesizer>(it => it.button = button);
        // Counts what the emitter passes on. With onePress set, the second click still toggles the
        // lid but must not be counted.
        int fired = 0;
        using IDisposable once =
            button.SceneObject.Add<UIButtonInputEmitter>(it => (it.button, it.onePress) = (button, true)).Triggered.Subscribe(_ => fired++);
        // The components need this step to listen to the button before the first click.
        Stage.Step();
        finger.SynthesizeClick();
        Assert.False(lid.ActiveSelf);
        finger.SynthesizeClick();
        Assert.Equal((true, 1), (lid.ActiveSelf, fired));
    }

    [Fact]
    public void Things_are_there_or_not_as_soon_as_the_scene_begins()
    {
        SceneObject lid = Scene.Create("Lid");
        lid.Add<InitialStateSetActive>(it => it.initialState = InitialStateSetActive.InitialState.Inactive);
        // One badge for each platform kind, named after it, so the names that are left show which
        // kinds the test device counts as. They are expected in the order of the enum values.
        DeviceBasedUISetActive[] badges =
            [.. Enum.GetValues<DeviceBasedUISetActive.PlatformType>()
                .Select(kind => Scene.Create($"{kind}").Add<DeviceBasedUISetActive>(it => it.platform = kind))];
        Stage.Step();
        Assert.False(lid.ActiveSelf);
        Assert.Equal(["AndroidAny", "Google"],
            badges.Where(static badge => badge.SceneObject.ActiveSelf).Select(static badge => badge.SceneObject.Name));
    }

    [Theory]
    [InlineData(true, "shown hidden shown")]
    [InlineData(false, "gone gone gone")]
    public void What_is_on_its_way_is_announced_every_other_time(bool isAnnounced, string seen)
    {
        CanvasGroup lines = Scene.Create("Lines").Add<CanvasGroup>();
        UIComingSoonButton button = Scene.Create("Soon")
            .Add<UIComingSoonButton>(it => (it.thereIsAnAnnouncement, it.announcementLines) = (isAnnounced, lines));
        // Moves the samples half a second off the full seconds: they are taken at 3.5, 6.5 and 9.5
        // seconds, clear of a change that falls on a multiple of three.
        Stage.Run(0.5f);
        Assert.Equal(seen, string.Join(" ", Enumerable.Range(0, 3).Select(_ =>
        {
            Stage.Run(3);
            // The button is looked at first, because without an announcement it is gone as a whole
            // and the state of its lines says nothing.
            return !button.SceneObject.ActiveSelf ? "gone" : lines.SceneObject.ActiveSelf ? "shown" : "hidden";
        })));
    }

    [Fact]
    public void The_pattern_of_a_bar_runs_once_through_in_20_seconds()
    {
        Image bar = Scene.Create("Bar").Add<Image>(it => it.material = new Material("Stripes", Shaders.Unlit));
        bar.SceneObject.Add<AnimatedLoadBar>(it => it.loadBar = bar);
        Stage.Run(15);
        // 15 of 20 seconds make 0.75 of the pattern. After 25 seconds it would be 1.25, and the
        // offset starts over at 1, which leaves 0.25.
        Assert.Equal(0.75f, bar.material!.MainTextureOffset.X, 0.01f);
        Stage.Run(10);
        Assert.Equal(0.25f, bar.material.MainTextureOffset.X, 0.01f);
    }

    [Fact]
    public void A_drop_down_shows_languages_and_never_nothing()
    {
        DropDown choice = Scene.Create("Choice").Add<DropDown>(it =>
        {
            it.list = Scene.Create("List").Add<UIRect>();
            it.entry = it.list.AddElement<Image>("Entry", default).SceneObject.Add<Button>();
        });
        choice.SceneObject.Add<LocalizationDropDown>();
        Stage.Step();
        Assert.Equal(["Languages/A", "Languages/B", "Languages/D"], choice.options);
        // Moving to 2 first makes sure that the 0 below comes from handling -1 and is not just the
        // value it started with.
        choice.Value = 2;
        choice.Value = -1;
        Assert.Equal(0, choice.Value);
    }

    [Fact]
    public void A_scene_event_and_a_finger_set_things_in_motion_once()
    {
        AnimatorController moves = new AnimatorController { Name = "Moves" }.Triggers("Wave").Bools("isBursting");
        AnimatorLayer layer = moves.AddLayer("Base");
        AnimatorState still = layer.AddState("Still", Clip.Still("Still", Pose.Rest));
        // No transition leads back, so a wave that has been set off can still be seen when the
        // state is read.
        still.To(layer.AddState("Waving", Clip.Still("Waving", Pose.Rest))).When("Wave");
        // Both events have the same name, so only the very object in sceneEventTrigger may set off
        // the wave; a comparison by name would fail below.
        var (wanted, other) = (new SceneEvent { Name = "Party" }, new SceneEvent { Name = "Party" });
        Animator animator = null!;
        TouchInputComponent touch = null!;
        Scene scene = Stage.Scenes.Open(new SceneDefinition("Sky", 2, made =>
        {
            made.Create("Events").Add<SceneEventsController>();
            made.Create("Sounds").Add<AudioService>();
            SceneObject sun = made.Create("Sun");
            animator = sun.Add<Animator>(it => it.controller = moves);
            touch = sun.Add<TouchInputComponent>();
            sun.Add<Sky_Sun_Burst>();
            sun.Add<TriggerAnimationOnSceneEvent>(it => (it.sceneEventTrigger, it.animator, it.trigger) = (wanted, animator, "Wave"));
        }));
        Stage.Step();
        SceneEventsController events = scene.FindAll<SceneEventsController>().Single();
        events.OneShot(other);
        Stage.Run(0.1f);
        Assert.Equal("Still", animator.CurrentState().Name);
        events.OneShot(wanted);
        Stage.Run(0.1f);
        Assert.Equal("Waving", animator.CurrentState().Name);

        Click();
        Stage.Run(0.6f);
        // A click during or just after the first burst. The burst is seen right after this click
        // and must be over half a second later, 1.1 seconds after the first.
        Click();
        Assert.True(animator.GetBool("isBursting"));
        Stage.Run(0.5f);
        Assert.False(animator.GetBool("isBursting"));

        // Calls the handler through its interface, so neither a camera nor a hit on the sun is
        // needed.
        void Click() => ((IPointerClickHandler)touch).OnPointerClick(new PointerData());
    }
}
