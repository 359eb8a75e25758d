/*
 * Drives the developer window through its visible controls and checks the result on the objects,
 * scenes and files behind it. The constructor brings up one overlay with the console command
 * "debug" and keeps it in a field that the tests work on. Most steps go through small helpers that
 * find a tab by its title, a button by its object name or an input field, act on it, and let the
 * stage run so that the window can catch up. The nested classes at the end are the objects under
 * inspection: one to edit, one to show as options, one with a fault for the validator.
 */
using Bravonauts.App;
using Bravonauts.DeveloperTools;
using Quillory.DebugWindow;

namespace Bravonauts.Places.Tests.Shell;

/// <summary>A developer opens the window in a running place and works with it by hand.</summary>
public sealed class DebugWindowTests : PlaceTest
{
    private readonly DebugOverlay window;

    /// <summary>
    /// The window lives in the persistent scene, so it is looked up there and not in the opened
    /// one. The search before the command includes inactive objects, so even a hidden overlay would
    /// fail the test: nothing may exist until it is asked for.
    /// </summary>
    public DebugWindowTests()
    {
        Stage.Scenes.Open(SceneName.KippoladAtHome_outdoor);
        Stage.Run(1);
        Assert.Empty(Stage.Scenes.Persistent.FindAll<DebugOverlay>(includeInactive: true));
        ConsoleView.Execute("debug");
        window = Stage.Scenes.Persistent.FindAll<DebugOverlay>().Single();
        Stage.Run(0.1f);
    }

    /// <summary>
    /// Read anew at each use, so the texts are those of the labels that exist at that moment.
    /// </summary>
    private IEnumerable<string> Texts => window.SceneObject.GetAllInChildren<Label>().Select(static label => label.text);

    [Fact]
    public void It_lists_what_the_scene_is_marked_with_and_is_gone_when_it_is_shut()
    {
        // Counted while the window is open. After hiding, the count must be lower, which proves
        // that components are really removed and not just made invisible.
        int components = Stage.Scenes.Persistent.FindAll<Component>().Count;
        Open("Scene Items");
        Assert.Contains("Cat_Character [MonoActor]", Texts);
        Assert.Contains("Trait Info", Texts);
        Press("Hide");
        Assert.False(window.IsShown);
        Assert.True(Stage.Scenes.Persistent.FindAll<Component>().Count < components);

        Press("Panel");
        Assert.True(window.compactOverlayRoot.ActiveInHierarchy);
        Rect panel = ScreenPlaces.Of(window.compactOverlayRoot);
        // The corner is pulled 200 to the left and 100 down. The ranges leave room for what the
        // drag loses or gains on its way, while the right edge must stay within 1 of its place:
        // the panel grows and does not move.
        Finger.Drag(window.SceneObject.Find("BottomLeft")!, panel.Min + new System.Numerics.Vector2(-200, -100));
        Rect pulled = ScreenPlaces.Of(window.compactOverlayRoot);
        Assert.InRange(panel.Min.X - pulled.Min.X, 150, 230);
        Assert.InRange(panel.Min.Y - pulled.Min.Y, 60, 130);
        Assert.Equal(panel.Max.X, pulled.Max.X, 1f);
    }

    [Fact]
    public void Members_of_any_object_are_shown_edited_and_invoked()
    {
        var toy = new Toy();
        window.AddObjectInstanceAsTab(toy, "Toy");
        window.Show();
        Open("Toy");
        // Both texts are derived from the members: the field maxSpeed becomes "Max Speed", and the
        // list Names shows its two entries as a count.
        Assert.Contains("Max Speed", Texts);
        Assert.Contains("Names (count: 2)", Texts);

        DebugWindowField speed = window.SceneObject.GetAllInChildren<DebugWindowField>().Single(static row => row.label.text == "Max Speed");
        InputField typed = speed.GetInChildren<InputField>()!;
        // Enter does not clear the field first, so the 7 lands behind the 3 that is already there
        // and the number becomes 37.
        Enter(typed, "7");
        Assert.Equal(37, toy.maxSpeed);
        // Now the change comes from the code and the row has to follow. The field is marked to
        // update every 0.1 seconds, so 0.3 seconds leave time for it.
        toy.maxSpeed = 5;
        Stage.Run(0.3f);
        Assert.Equal("5", typed.Text);

        DebugWindowMethod shout = window.SceneObject.GetAllInChildren<DebugWindowMethod>().Single(static row => row.memberLabel.text == "Shout");
        // Just the word is typed. The other three parameters keep their declared defaults, hence
        // "hi 1 2 3".
        Enter(shout.GetInChildren<InputField>()!, "hi");
        Finger.Tap(shout.button.SceneObject);
        Assert.Equal("hi 1 2 3", toy.said);
    }

    [Fact]
    public void Options_are_set_and_called_while_their_scene_lasts()
    {
        var toy = new Options();
        Stage.Get<OptionContainers>().Add(toy);
        Open("Options");
        // Everything before the label "Options" is skipped, then the two names are picked in the
        // order shown. Hop comes first because it sorts as 1 and Speed as 2, although Speed is
        // declared first.
        Assert.Equal(["Hop", "Speed of hops"],
            Texts.SkipWhile(static text => text != "Options").Where(static text => text is "Hop" or "Speed of hops"));
        SliderField speed = window.SceneObject.GetAllInChildren<SliderField>().Single();
        // The slider moves in steps of 0.5: 7.3 lies between 7 and 7.5 and snaps to the nearer
        // 7.5. Its upper end, 10, comes from the number range on the property.
        speed.sliderField.Value = 7.3f;
        Assert.Equal(7.5, toy.Speed);
        Assert.Equal(10, speed.sliderField.highest);

        // This scene brings its own options container, and opening another scene must take it away
        // again.
        Stage.Scenes.Open(SceneName.VoltanUnderWater);
        Assert.Contains(Stage.Get<OptionContainers>().All, static it => it is Underwater.VuwSrOptionsSo);
        Stage.Scenes.Open(SceneName.KippoladAtHome_outdoor);
        Assert.DoesNotContain(Stage.Get<OptionContainers>().All, static it => it is Underwater.VuwSrOptionsSo);
    }

    [Fact]
    public void The_small_panel_keeps_the_open_tab_and_the_console_tells_what_went_wrong()
    {
        // Two messages are logged but the label must read 1, so only one of them counts as a
        // notification.
        Log.Error("The soup is cold");
        Log.Warning("The soup is salty");
        Stage.Run(0.1f);
        Assert.Equal("1", window.notificationCountLabel.text);
        Press("Panel");
        Assert.True(window.compactOverlayRoot.ActiveInHierarchy);
        LogMessageUI row = window.SceneObject.GetAllInChildren<LogMessageUI>().Single(static row => row.LogMessage.Text == "The soup is cold");
        // The row must hang under the small panel's root, which shows that the console page moved
        // there with its content.
        Assert.True(row.Transform.IsBelow(window.compactViewRoot.Transform));
        Finger.Tap(row.SceneObject);
        Press("Copy this");
        Assert.StartsWith("Error: The soup is cold", Stage.Get<Device>().Clipboard);
        // The button works as a filter: the row of the error is switched off, not destroyed, so it
        // can still be asked for its state.
        Press("Errors");
        Assert.False(row.SceneObject.ActiveSelf);
        TakeErrors();
    }

    [Fact]
    public void The_validator_finds_a_field_that_was_left_empty()
    {
        Here.Create("Forgotten").Add<Forgetful>();
        Open("Validation Helper");
        Finger.Tap(window.SceneObject.GetAllInChildren<DebugWindowMethod>()
            .Single(static row => row.memberLabel.text == "Validate Scene").button.SceneObject);
        Assert.Contains(TakeErrors(), static error => error.Contains("Forgotten:Forgetful") && error.Contains("Field not assigned"));
        // The result is also shown in the window itself, as an input field whose text begins with
        // the name of the faulty object.
        Stage.Run(0.5f);
        Assert.Contains(window.SceneObject.GetAllInChildren<InputField>(),
            static shown => shown.Text.StartsWith("Forgotten[", StringComparison.Ordinal));
    }

    [Fact]
    public void Screenshots_are_counted_and_leave_out_the_window()
    {
        ScreenshotUtility tool = window.Get<ScreenshotUtility>()!;
        List<(string Path, bool ShowsWindow)> saved = [];
        // Stands in for the real capture. It notes whether the window's canvas was enabled at the
        // very moment of the picture, and writes an empty file so that the next capture finds that
        // number taken.
        Stage.Get<Photographer>().SaveScreen = (path, _, samples) =>
        {
            saved.Add((path, window.rootCanvas.Enabled));
            Assert.Equal(2, samples);
            File.WriteAllText(path, "");
        };
        string folder = Path.Combine(Stage.Get<Folders>().Data, "Quillory", "Screenshots");
        Directory.CreateDirectory(folder);
        // Number 1 is taken beforehand. The first capture gets 0; the second finds 0 and 1 in use
        // and gets 2, so an older picture is never overwritten.
        File.WriteAllText(Path.Combine(folder, "Screenshot_0001.png"), "an older one");
        for (int i = 0; i < 2; i++)
        {
            tool.CaptureScreenshot();
            Stage.Run(0.2f);
        }

        Assert.Equal([(Path.Combine(folder, "Screenshot_0000.png"), false), (Path.Combine(folder, "Screenshot_0002.png"), false)], saved);
        Assert.True(window.rootCanvas.Enabled);

        // Time stands still after the freeze, and one step lets exactly 3 frames pass. At 60
        // frames a second that is 0.05 seconds, although the stage runs for 0.2.
        tool.FrameStepCount = 3;
        tool.EnableSlowPlayback();
        tool.EnableFreeze();
        Stage.Run(0.1f);
        float stopped = Time.Now;
        tool.FreezeStep();
        Stage.Run(0.2f);
        Assert.Equal(3 / 60f, Time.Now - stopped, 3);
        // Slow playback and freeze were both switched on, and this one call has to undo the two of
        // them.
        tool.EnableDefaultPlayback();
        Assert.Equal(1, Time.Scale);
    }

    /// <summary>
    /// Single makes a missing tab or two tabs of the same title fail here, before any later check
    /// can mislead.
    /// </summary>
    private void Open(string tab)
    {
        Finger.Tap(window.SceneObject.GetAllInChildren<TabButton>().Single(button => button.titleUi.text == tab).SceneObject);
        Stage.Run(0.1f);
    }

    /// <summary>
    /// Goes by the name of the scene object, not by the words on the button, unlike Open.
    /// </summary>
    private void Press(string name)
    {
        Finger.Tap(window.SceneObject.GetAllInChildren<Button>().Single(button => button.SceneObject.Name == name).SceneObject);
        Stage.Run(0.1f);
    }

    /// <summary>
    /// Taps to give the field the focus, types behind the text that is already there, and confirms
    /// with Return. Text and Return are reported with a pause between them, and the focus is given
    /// up at the end.
    /// </summary>
    private void Enter(InputField field, string text)
    {
        Finger.Tap(field.SceneObject);
        Stage.Get<Keyboard>().Report(text);
        Stage.Run(0.05f);
        Stage.Get<Keyboard>().Report(Key.Return, isDown: true);
        Stage.Get<Keyboard>().Report(Key.Return, isDown: false);
        Stage.Run(0.05f);
        field.LeaveFocus();
    }

    /// <summary>
    /// Its members cover what the window can show: a field to edit, a list to count and a method
    /// with one required and three optional parameters.
    /// </summary>
    private sealed class Toy
    {
        [UpdateEvery(0.1f)]
        public int maxSpeed = 3;

        [NonSerialized]
        public string said = "";

        public List<string> Names { get; } = ["Kippo", "Zuvia"];

        public void Shout(string word, int a = 1, int b = 2, int c = 3) => said = $"{word} {a} {b} {c}";
    }

    private sealed class Options
    {
        [SrOptionsVUW.DisplayName("Speed of hops")]
        [SrOptionsVUW.NumberRange(0, 10)]
        [SrOptionsVUW.Increment(0.5)]
        [SrOptionsVUW.Sort(2)]
        public double Speed { get; set; } = 1;

        [SrOptionsVUW.Sort(1)]
        public void Hop() => Speed++;
    }

    private sealed class Forgetful : Component, IValidatable
    {
        /// <summary>
        /// Stays null, so the validator has a field to complain about.
        /// </summary>
        [Authored]
        private readonly SceneObject? friend = null;

        public bool IsValid(out string[] errorMessages) => DeveloperTools.Validation.Utilities.AreSerializedFieldsValid(this, out errorMessages);

        public override string ToString() => $"{friend}";
    }
}
