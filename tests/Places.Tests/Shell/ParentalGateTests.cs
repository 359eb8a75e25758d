/*
 * Types birth years into the age gate and checks which answer reaches the asker, and when. The
 * constructor registers the app's content and opens the gate, so every test begins with an open
 * gate whose answers go into a shared list. The answer is "success" for an adult and "error" when
 * the gate is closed, used up or already taken, while a single wrong year gives none. The gate
 * judges a full year only after a short delay, so tests run the stage before they look at the
 * result, or deliberately act within that delay.
 */
using System.Globalization;
using Bravonauts.Content;

namespace Bravonauts.Places.Tests.Shell;

/// <summary>Works the real number pad.</summary>
public sealed class ParentalGateTests : StageTest
{
    private static readonly int Year = DateTime.Now.Year;

    private readonly List<string> answers = [];
    private readonly UiViews.IAgeGateService gate;

    public ParentalGateTests()
    {
        AppContent.Register(Stage);
        gate = Scene.Create("Services").Add<AgeGateService>();
        gate.ShowGate(answers.Add);
        Stage.Step();
    }

    /// <summary>
    /// The gate is kept in the persistent scene, so the same one is found after another scene has
    /// been opened.
    /// </summary>
    private SceneObject Root => Stage.Scenes.Persistent.FindAll<Bravonauts.App.AgeGate>().Single().SceneObject;

    /// <summary>
    /// Shows an underscore for each digit still missing, such as "1 9 _ _".
    /// </summary>
    private string Typed => Root.Find("Year")!.Get<Label>()!.text;

    private bool IsOpen => Root.Find("View")!.ActiveInHierarchy;

    /// <summary>
    /// Tests both ends and the first value beyond each: 18 and 99 are let in, 17 and 100 are not.
    /// After one wrong year the gate stays open and says nothing.
    /// </summary>
    [Theory]
    [InlineData(18, true)]
    [InlineData(99, true)]
    [InlineData(17, false)]
    [InlineData(100, false)]
    public void Only_adults_get_in(int age, bool getIn)
    {
        Type(Year - age);
        Stage.Run(0.6f);
        Assert.Equal(getIn ? ["success"] : [], answers);
        Assert.Equal(!getIn, IsOpen);
    }

    [Fact]
    public void The_third_wrong_year_closes_it()
    {
        for (int attempt = 1; attempt <= 3; attempt++)
        {
            // Checked before each attempt: the earlier wrong years have given no answer, and the
            // digits have been wiped for the next try.
            Assert.Empty(answers);
            Assert.Equal("_ _ _ _", Typed);
            Type(Year);
            Stage.Run(0.6f);
        }

        Assert.Equal(["error"], answers);
        Assert.False(IsOpen);
    }

    [Fact]
    public void Whoever_comes_back_has_three_attempts_again()
    {
        for (int attempt = 1; attempt <= 2; attempt++)
        {
            Type(Year);
            Stage.Run(0.6f);
        }

        // Closing counts as an "error" for the first asker, and showing the gate again must reset
        // the count. Otherwise the next wrong year would be the third and would close the gate.
        Tap("Close");
        gate.ShowGate(answers.Add);
        Type(Year);
        Stage.Run(0.6f);
        Assert.True(IsOpen);
        Type(Year - 40);
        Stage.Run(0.3f);
        Assert.Equal(["error", "success"], answers);
    }

    [Fact]
    public void Digits_can_be_taken_back_but_a_whole_year_has_its_answer()
    {
        Tap("Key1", "Key9", "Delete", "Key9");
        Assert.Equal("1 9 _ _", Typed);
        Tap("Delete", "Delete");
        Type(Year);
        Tap("Delete");
        // With the fourth digit the year is final. Delete no longer takes anything back, and the
        // row is wiped only when the wrong answer has been dealt with.
        Assert.NotEqual("_ _ _ _", Typed);
        Stage.Run(0.6f);
        Assert.Equal("_ _ _ _", Typed);
        Assert.Empty(answers);
        Type(Year - 40);
        // The same holds for a right year: Delete comes too late to prevent the success.
        Tap("Delete");
        Stage.Run(0.3f);
        Assert.Equal(["success"], answers);
    }

    [Fact]
    public void Keys_count_in_their_order_however_slow_the_pictures_are()
    {
        // All the keys arrive before a single frame, with Backspace in the middle. Handled in
        // order, it removes the 7, so 1, 9, 8, 8 remains; in any other order the year would be
        // different.
        foreach (Key key in (Key[])[Key.Digit1, Key.Digit9, Key.Digit7, Key.Backspace, Key.Digit8, Key.Digit8])
        {
            Stage.Get<Keyboard>().Report(key, isDown: true);
            Stage.Get<Keyboard>().Report(key, isDown: false);
        }

        Stage.Step();
        Assert.Equal("1 9 8 8", Typed);
        Stage.Run(0.5f);
        Assert.Equal(["success"], answers);
    }

    [Theory]
    [InlineData(1970, true)]
    [InlineData(2040, false)]
    public void A_clock_without_a_battery_shuts_no_adult_out(int clock, bool getsIn)
    {
        // The gate is already open here, so the clock has to be read when the year is judged. With
        // 1970 the age is 30 and passes; with 2040 it is 100, one above the limit.
        Stage.Get<Device>().Clock = () => new DateTime(clock, 1, 1);
        Type(1940);
        Stage.Run(0.5f);
        Assert.Equal(getsIn, answers.Contains("success"));
    }

    [Theory]
    [InlineData(360, 480)]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    public void It_fits_with_large_keys_into_a_window_of_any_shape(int width, int height)
    {
        // The shape changes while the gate is open, so the layout has to adapt and not only be
        // right when first shown.
        Stage.Get<Screen>().SetShape(width, height);
        Stage.Run(0.1f);
        Rect whole = ScreenPlaces.Of(Root.Find("Panel")!);
        Assert.True(whole.Min.X >= 0 && whole.Max.X <= Stage.Get<Screen>().Width && whole.Height <= Screen.Height, $"{whole}");
        Assert.True(ScreenPlaces.Of(Root.Find("Key5")!).Height > Screen.Height / 12f);
    }

    [Fact]
    public void An_answer_that_comes_late_does_not_open_the_next_gate()
    {
        Type(Year - 40);
        // Closed within the delay, before the right year is answered. The first asker gets only
        // the "error", and the pending success must reach neither asker nor close the new gate.
        Tap("Close");
        gate.ShowGate(answer => answers.Add("next: " + answer));
        Stage.Run(1);
        Assert.Equal(["error"], answers);
        Assert.True(IsOpen);
    }

    [Fact]
    public void A_second_asker_hears_that_the_gate_is_taken()
    {
        // The second asker is refused at once, without any frame in between. The first keeps the
        // gate and gets its own answer only when the gate is closed.
        gate.ShowGate(answer => answers.Add("second: " + answer));
        Assert.Equal(["second: error"], answers);
        AgeGateHandler.Instance.BackButton();
        Assert.Equal(["second: error", "error"], answers);
    }

    [Theory]
    [InlineData(40, true)]
    [InlineData(4, false)]
    public void A_button_in_a_menu_opens_its_panel_for_adults(int age, bool opens)
    {
        // The gate opened by the constructor would still be taken, and the button's own request
        // would be refused.
        Tap("Close");
        Stage.Scenes.Populate(AppContent.BuildServices);
        // The panel is registered under the same key that the button's request names below, so
        // opening it needs no real asset.
        Stage.Get<Resources>().Add("Panels/Parents", () => new SceneObject("Parents").Add<UIPanel>().SceneObject);
        Scene menu = Stage.Scenes.Open(new SceneDefinition("Menu", 3, scene =>
        {
            Canvas canvas = scene.Create("Menu").Add<Canvas>();
            canvas.SceneObject.Add<UIController>(it => it.panelContainers = [canvas.AddElement<UIRect>("Layer", default)]);
            canvas.AddElement<Image>("For parents", default).SceneObject.Add<Button>()
                .SceneObject.Add<AgeGateNavigationButton>(it => it.panelRequest = new PanelRequest { panelAsset = "Panels/Parents" });
        }));
        menu.Find("For parents")!.Get<Button>()!.Click();
        Type(Year - age);
        Stage.Run(1);
        Assert.Equal(opens, menu.FindAll<UIPanel>().Any());
    }

    [Fact]
    public void Its_colours_are_those_that_it_is_told()
    {
        // Four different colours, so that two of them swapped would show. They are set while the
        // gate is open and must be taken over at once.
        var told = new global::AgeGate.GateProperties(Color.FromHex("FF0000"), Color.FromHex("00FF00"), Color.FromHex("0000FF"), Color.FromHex("FF00FF"));
        AgeGateHandler.Instance.Properties = told;
        Assert.Equal((told.TextColor, told.FinePrintColor, told.DashColor, told.GradientTopColor), (Root.Find("Title")!.Get<Label>()!.color,
            Root.Find("Purpose")!.Get<Label>()!.color, Root.Find("Year")!.Get<Label>()!.color, Root.Find("Pad")!.Get<Image>()!.color));
    }

    /// <summary>
    /// Turns each digit into the name of its key, so 1985 becomes Key1, Key9, Key8, Key5.
    /// </summary>
    private void Type(int year) => Tap([.. year.ToString(CultureInfo.InvariantCulture).Select(digit => $"Key{digit}")]);

    /// <summary>
    /// Clicks the buttons directly and lets no time pass, so a test can put several keys inside the
    /// delay before the answer.
    /// </summary>
    private void Tap(params string[] keys)
    {
        foreach (string key in keys)
        {
            Root.Find(key)!.Get<Button>()!.Click();
        }
    }
}
