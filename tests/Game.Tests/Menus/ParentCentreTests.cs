/*
 * Checks links behind an age gate, the review prompt, language-dependent text and images, profile
 * validation and the push message button, each in a scene built for one test. Services are played
 * by the small fakes at the end of the class, which a test binds in Scene.Container before it adds
 * the component that needs them. The test then clicks, changes a setting or lets stage time pass,
 * and reads the result from the fake or from the scene objects. Preferences, device and chosen
 * language are reached through Stage, so they have to be set before the step that reads them.
 */
using Bravonauts.App;
using Bravonauts.Menus;
using Bravonauts.Tests.App;

namespace Bravonauts.Tests.Menus;

/// <summary>The parts of the parents' corner, each by itself.</summary>
public sealed class ParentCentreTests : AppTest
{
    public ParentCentreTests()
    {
        // Word lists without words are enough here, because the tests look at fonts, sprites and
        // validation and not at translated text.
        foreach (string language in (string[])["Arabic", "English", "French"])
        {
            Ship($"Words/{language}.json", """{"code":"xx","words":{}}""");
        }
    }

    /// <summary>
    /// The first two rows have an empty and a blank address, and neither opens even though the gate
    /// would answer "success". In the third the gate is not asked for, so its empty answer must not
    /// matter. The last two differ in the answer alone: "success" opens the page, "error" does not.
    /// </summary>
    [Theory]
    [InlineData("", false, "success", false)]
    [InlineData(" ", true, "success", false)]
    [InlineData("https://example.org/", false, "", true)]
    [InlineData("https://example.org/", true, "success", true)]
    [InlineData("https://example.org/", true, "error", false)]
    public void A_page_outside_opens_if_there_is_one_and_an_adult_if_asked_for(string address, bool asks, string answer, bool opens)
    {
        string? opened = null;
        // Catches the page instead of opening a browser. AbsoluteUri gives the normalised form, so
        // an address in the rows needs its closing slash to compare equal.
        Stage.Get<Device>().Opener = page => opened = page.AbsoluteUri;
        Scene.Container.Bind<UiViews.IAgeGateService>(new Gate(answer));
        Button button = Scene.Create("Button").Add<Button>();
        Scene.Create("Link").Add<UIOpenUrlOnClick>(it => (it.button, it.url, it.useAgeGate) = (button, address, asks));
        button.Click();
        Assert.Equal(opens ? address : null, opened);
    }

    [Theory]
    [InlineData(0, false, false)]
    [InlineData(1, false, true)]
    [InlineData(1, true, false)]
    public void Nobody_is_asked_for_a_review_on_the_first_day_or_twice(int runsBefore, bool wasAsked, bool asks)
    {
        // The count is stored before the installer runs so that the installer finds it: 0 runs
        // before gives -1, 1 run before gives 0.
        Stage.Get<Preferences>().SetInt("ZBV_SessionCount", runsBefore - 1);
        Scene.Create("Session").Add<SessionDataServiceInstaller>().Install(Scene.Container);
        var rating = new Rating { AlreadyTriedThisSession = wasAsked };
        Scene.Container.Bind<IAppRatingService>(rating);
        Scene.Create("Review").Add<InAppReviewController>();
        // The controller gets one step to act in before the fake is asked.
        Stage.Step();
        Assert.Equal(asks, rating.WasAsked);
    }

    [Fact]
    public void A_text_takes_the_look_of_its_language_even_while_it_is_hidden()
    {
        var arabic = new LanguageListSo { Name = "Arabic_languageList", languages = ["Arabic"] };
        // French is in neither list. The label is expected to take the English size of 40 for it,
        // although the Arabic preset is the one with isFallback set.
        var profile = new TextProfileSo
        {
            presets =
            [
                new() { languages = arabic, isFallback = true, textPresetVo = new() { fontSize = 50, textAlignment = Alignment.MiddleRight } },
                new() { languages = new LanguageListSo { languages = ["English"] }, textPresetVo = new() { fontSize = 40 } },
            ],
        };
        Label label = Scene.Create("Text").Add<Label>();
        label.SceneObject.Add<TextProfileSetter>(it => it.textProfile = profile);
        Image flag = Scene.Create("Flag").Add<Image>();
        var moon = new Sprite(new Texture("Moon", 1, 1));
        // The first Arabic entry has no sprite, so the moon appears only if the search goes on to
        // the second. French has no entry and must clear the image to null.
        flag.SceneObject.Add<LocalisedSpriteSetter>(it =>
            it.spriteDataSo = new() { localisedSprites = [new() { language = "Arabic" }, new() { language = "Arabic", sprite = moon }] });
        Assert.Equal(40, label.style.fontSize);
        // Hidden before the language changes, so the next check shows that the new look reaches an
        // inactive label as well.
        label.SceneObject.SetActive(false);
        Stage.Get<Languages>().Choose("Arabic");
        Assert.Equal((50, Alignment.MiddleRight, moon), (label.style.fontSize, label.style.alignment, flag.sprite));
        Stage.Get<Languages>().Choose("French");
        Assert.Equal((40, null), (label.style.fontSize, flag.sprite));
        Assert.Equal("No font set, Arabic, Is Fallback, <color=#FFFFFF><b>Color</b></color>", profile.presets[0].GroupName);
        // The preset sets just a size and an alignment, so the style and the range 32-72 in this
        // text come from the preset's defaults.
        Assert.Equal("Normal, 32-72, MiddleRight", profile.presets[0].FormatName);
    }

    [Fact]
    public void Colours_and_languages_report_what_is_wrong_with_them()
    {
        Assert.True(ColourProfileSo.Of("Red", "FF0000").IsValid(out _));
        // Four digits break the hex rule, and the text also disagrees with the colour red, so two
        // messages are due, in this order.
        Assert.False(new ColourProfileSo { hex = "ff00", colour = Color.Red }.IsValid(out string[] colour));
        Assert.Equal(["ff00 is not a hex string!",
            "Hex value ff00<color=#ff00>■</color> and color value FF0000<color=#FF0000>■</color> differ!"], colour);

        Assert.True(new LanguageListSo { languages = ["Arabic", "English"] }.IsValid(out _));
        Assert.False(new LanguageListSo { Name = "None" }.IsValid(out string[] none));
        Assert.Equal(["No languages set in None"], none);
        // "Elvish" stands there twice but is reported as invalid once; the repetition gets a
        // message of its own after it.
        Assert.False(new LanguageListSo { Name = "Odd", languages = ["Elvish", "English", "Elvish"] }.IsValid(out string[] odd));
        Assert.Equal(["Invalid language [Elvish]", "Duplicate languages in Odd"], odd);
    }

    [Fact]
    public void Push_messages_are_offered_only_where_there_are_any()
    {
        var messages = new PushMessages();
        Scene.Container.Bind<IMessagingService>(messages);
        MessagingNotificationButtomController button = Make();
        Assert.True(button.allowNotificationsContent!.ActiveSelf);
        button.SceneObject.Send(PointerEvent.Click, new PointerData());
        // A click alone must not bring up the settings content, since the fake's AskPermission
        // leaves the permission as it was.
        Assert.False(button.openSettingsContent!.ActiveSelf);
        // Permission changes while the button is already there, and the button has to notice
        // within 1.1 seconds without another click.
        messages.IsMessagingPermissionAuthorized = true;
        Stage.Run(1.1f);
        Assert.True(button.openSettingsContent.ActiveSelf);

        // Checked on a newly made button, so it covers the state at start and not a change while a
        // button is showing.
        messages.IsMessagingEnabled = false;
        Assert.False(Make().toggleAreas[0].ActiveSelf);

        MessagingNotificationButtomController Make()
        {
            MessagingNotificationButtomController made = Scene.Create("Messages").Add<MessagingNotificationButtomController>(it =>
                (it.toggleAreas, it.openSettingsContent, it.allowNotificationsContent) =
                    ([Scene.Create("Area")], Scene.Create("Settings"), Scene.Create("Allow")));
            Stage.Step();
            return made;
        }
    }

    private sealed class Gate(string answer) : UiViews.IAgeGateService
    {
        /// <summary>
        /// Answers inside the call, which is why the link test can check the result right after the
        /// click.
        /// </summary>
        public void ShowGate(Action<string> callback) => callback(answer);
    }

    private sealed class Rating : IAppRatingService
    {
        public bool AlreadyTriedThisSession { get; init; }

        public bool WasAsked { get; private set; }

        public void TryRattingApp() => WasAsked = true;
    }

    /// <summary>
    /// Only the test changes these two flags. The three methods do nothing, so a change on screen
    /// comes from the flags and not from a side effect of the fake.
    /// </summary>
    private sealed class PushMessages : IMessagingService
    {
        public bool IsMessagingEnabled { get; set; } = true;

        public bool IsMessagingPermissionAuthorized { get; set; }

        public void PerformBookKeeping() { }

        public void AskPermission() { }

        public void OpenNotificationSettings() { }
    }
}
