/*
 * Passes the age gate as an adult, or fails it as a child, and then works with the pages behind
 * it. Every test starts in the main menu, which the constructor opens; Enter then types a birth
 * year and makes sure that the parent centre is open. Its objects are found by name in the current
 * scene, and tabs are named "Tab " followed by the name of their page. The centre is removed some
 * time after it is closed, so nothing found in it may be used after that. Language and music
 * settings are checked across changes of scene as well.
 */
using Bravonauts.Menus;

namespace Bravonauts.Places.Tests.Shell;

/// <summary>What a parent does behind the gate.</summary>
public sealed class ParentCentreTests : PlaceTest
{
    public ParentCentreTests() => OpenMenu();

    private Scene Menu => Here;

    private SceneObject Corner => Menu.Find("Parent centre")!;

    /// <summary>
    /// False both when the centre is hidden and when it does not exist: the missing object gives
    /// null, and null is not equal to true.
    /// </summary>
    private bool IsOpen => Menu.Find("Parent centre")?.Get<UIView>()!.IsShown.Value == true;

    /// <summary>
    /// Either of the two buses is enough, but it has to be playing and not muted. A bus that only
    /// runs silently does not count.
    /// </summary>
    private bool IsMusicHeard =>
        Array.Exists(["Music", "Background"],
            static name => Stage.Current.Get<SoundSystem>().Bus(name) is { IsPlaying: true, IsMuted: false });

    [Fact]
    public void A_child_stays_outside()
    {
        Finger.Tap(Menu.Find("Parents")!);
        // Three wrong years use up the attempts. The centre must not even have been created, and
        // the menu is back at choosing a place.
        for (int attempt = 0; attempt < 3; attempt++)
        {
            Type(DateTime.Now.Year - 5);
        }

        Assert.Null(Menu.Find("Parent centre"));
        Assert.Equal(UIState.PlayPackBrowser, Menu.FindAll<UiStateMachine>().Single().CurrentState);
    }

    [Fact]
    public void Every_tab_shows_its_page_alone_and_escape_leads_out()
    {
        Enter();
        Assert.Equal("ParentCentre_AppOverview", ShownPage());
        // The menu has other buttons of this type, so the tabs are picked by the start of their
        // names.
        string[] pages = [.. Menu.FindAll<UIStateChangingButton>().Select(tab => tab.SceneObject.Name)
            .Where(name => name.StartsWith("Tab ", StringComparison.Ordinal))];
        Assert.Equal(8, pages.Length);
        foreach (string tab in pages)
        {
            Finger.Tap(Menu.Find(tab)!).Wait(0.5f);
            // Cutting off the four characters of "Tab " leaves the page name: "Tab
            // ParentCentre_Help" must show "ParentCentre_Help".
            Assert.Equal(tab[4..], ShownPage());
        }

        // Arrows choose, and only Enter opens.
        Press(Key.Down);
        // The loop has left the Information page open. Down and Up only move the choice, which
        // comes to rest on Starbrave, and the page changes no sooner than Return is pressed.
        Press(Key.Up);
        Assert.Equal("ParentCentre_Information", ShownPage());
        Press(Key.Return);
        Assert.Equal("ParentCentre_Starbrave", ShownPage());
        Press(Key.Escape);
        Assert.False(IsOpen);

        // Nobody needs its pages now. Whoever comes again finds all of them.
        Stage.Run(1);
        Assert.Null(Menu.Find("Parent centre"));
        Enter();
        Assert.Equal("ParentCentre_AppOverview", ShownPage());
    }

    [Fact]
    public void In_a_narrow_window_no_tab_hides_another()
    {
        Stage.Get<Screen>().SetShape(600, 1080);
        Enter();
        Rect[] tabs = [.. Menu.FindAll<UIStateChangingButton>()
            .Where(static tab => tab.SceneObject.Name.StartsWith("Tab ", StringComparison.Ordinal))
            .Select(static tab => ScreenPlaces.Of(tab.SceneObject))];
        // Two tabs collide when their centres are closer than 95 percent of the smaller height.
        // With tabs 100 high, centres 94 apart would fail and 96 would pass.
        Assert.All(tabs, tab => Assert.DoesNotContain(tabs,
            other => other != tab && Vector2.Distance(other.Center, tab.Center) < Math.Min(tab.Size.Y, other.Size.Y) * 0.95f));
    }

    [Fact]
    public void Another_language_changes_everything_at_once_and_stays()
    {
        Enter();
        Finger.Tap(Menu.Find("Tab ParentCentre_Settings")!).Wait(0.5f).Tap(Menu.Find("Choose language")!).Wait(0.5f);
        string english = Words("Tab ParentCentre_Help");
        // With English the tabs stand on the left. Arabic reads from right to left, so the same
        // tab must move to the other side.
        Assert.True(ScreenPlaces.Of(Menu.Find("Tab ParentCentre_Help")!).Center.X < Screen.Height / 2);

        Finger.Tap(Menu.Find("Arabic")!);
        // No time is run after the tap, so the words and the layout have to change with the tap
        // itself.
        Assert.NotEqual(english, Words("Tab ParentCentre_Help"));
        Assert.True(ScreenPlaces.Of(Menu.Find("Tab ParentCentre_Help")!).Center.X > Screen.Height / 2);
        // Escape closes only the list of languages. The button beneath it now shows the chosen
        // language by its translated name.
        Press(Key.Escape);
        Assert.Equal(Stage.Get<Languages>().Translate("Languages/Arabic"), Words("Choose language"));
        Finger.Tap(Menu.Find("Show credits")!).Wait(0.5f);
        Assert.True(ScreenPlaces.Of(Menu.Find("Credits")!.Find("Close")!).Center.X < Stage.Get<Screen>().Size.X / 2);
        // Again one level only: the credits close and the centre stays open.
        Press(Key.Escape);
        Assert.True(IsOpen);

        // The menu is loaded afresh, so the language can only come from what outlives the scene.
        OpenMenu();
        Assert.Equal("Arabic", Stage.Get<Languages>().Current.Value);
        Enter();
        Assert.NotEqual(english, Words("Tab ParentCentre_Help"));
    }

    [Fact]
    public void Music_that_was_switched_off_stays_off_everywhere()
    {
        Enter();
        Assert.True(IsMusicHeard);
        Finger.Tap(Menu.Find("Tab ParentCentre_Settings")!).Wait(0.5f).Tap(Menu.Find("Music switch")!).Wait(1);
        Assert.False(IsMusicHeard);
        // The main menu comes last, so that the parent centre can be entered again to switch the
        // music back on.
        foreach (SceneName scene in (SceneName[])[SceneName.KippoladAtHome_outdoor, SceneName.BuildAndPlay, SceneName.MainMenu])
        {
            Stage.Scenes.Open(scene);
            Stage.Run(2);
            Assert.False(IsMusicHeard, $"{scene}");
        }

        Enter();
        Finger.Tap(Menu.Find("Tab ParentCentre_Settings")!).Wait(0.5f).Tap(Menu.Find("Music switch")!).Wait(1);
        Assert.True(IsMusicHeard);
    }

    [Fact]
    public void An_arrow_to_where_nothing_lies_keeps_the_choice()
    {
        Enter();
        Finger.Tap(Menu.Find("Tab ParentCentre_Settings")!).Wait(0.5f);
        // The ring marks what the keyboard has chosen, so its position tells where the choice is.
        Transform ring = Menu.FindAll<KeyboardFocus>().Single().ring!.Transform;
        Vector2 credits = ScreenPlaces.Of(Menu.Find("Show credits")!).Center;
        // Tab is pressed until the ring is within 1 of the credits button. The limit of 40 ends
        // the search if the ring never gets there, and the comparison below then fails.
        for (int i = 0; i < 40 && Vector2.Distance(ring.Position.XY(), credits) > 1; i++)
        {
            Press(Key.Tab, wait: 0.1f);
        }

        Press(Key.Right);
        Assert.Equal(credits, ring.Position.XY());
        // Return has to open the credits, which proves that the button is still chosen and not
        // merely still framed.
        Press(Key.Return);
        Assert.True(IsOpen);
        Assert.True(Menu.FindAll<ContentController>().Single().SceneObject.ActiveInHierarchy);
    }

    [Fact]
    public void A_report_that_does_not_reach_the_support_can_be_sent_again()
    {
        // The report is aimed at a port of the own machine and the service is switched on, so
        // sending is really tried and fails without any outside server.
        Quillory.Core.SupportIdentifierService.SetUUID("0123-abcd");
        (FileSystemService.Instance.baseUri, FileSystemService.Instance.IsEnabled) = ("127.0.0.1:1", true);
        Enter();
        Finger.Tap(Menu.Find("Tab ParentCentre_Settings")!).Wait(0.5f);
        Assert.Equal("0123-abcd", Menu.Find("Support number")!.Get<Label>()!.text);
        // The second round follows the same path, so after a failure the dialog must close
        // properly and be ready for use again.
        for (int attempt = 0; attempt < 2; attempt++)
        {
            Finger.Tap(Menu.Find("Ask to send")!).Wait(0.5f).Tap(Menu.Find("Send")!).Wait(1);
            Assert.Equal(Stage.Get<Languages>().Translate("BugReport/failed"), Menu.Find("Message")!.Find("Text")!.GetInChildren<Label>()!.text);
            Finger.Tap(Menu.Find("Well")!).Wait(0.5f);
        }

        TakeErrors();
    }

    [Fact]
    public void The_credits_name_everybody_in_the_file()
    {
        Enter();
        Finger.Tap(Menu.Find("Tab ParentCentre_Settings")!).Wait(0.5f).Tap(Menu.Find("Show credits")!).Wait(0.5f);
        string shown = string.Join('\n',
            Menu.FindAll<ContentController>().Single().SceneObject.GetAllInChildren<Label>().Select(label => label.text));
        string[] rows = [.. File.ReadLines(Path.Combine(Stage.Get<Folders>().Shipped, "CREDITS.md"))
            .Where(line => line.StartsWith("| ", StringComparison.Ordinal) && !line.StartsWith("| what", StringComparison.Ordinal))];
        // Assert.All passes on an empty list, so a changed file format that matched no rows would
        // go unnoticed without this check.
        Assert.True(rows.Length > 10);
        UIRect column = Menu.FindAll<ContentController>().Single().SceneObject.Get<UIRect>()!;
        float top = column.AnchoredPosition.Y;
        // The pointer is put in the middle of the screen first, so that the wheel turns over the
        // credits and scrolls them.
        Stage.Get<Pointers>().Report(new PointerSample(PointerData.Mouse, PointerPhase.Moved, Stage.Get<Screen>().Size / 2));
        Stage.Get<Pointers>().ReportWheel(new(0, -2));
        Stage.Run(0.5f);
        Assert.True(column.AnchoredPosition.Y > top + 50);
        // Only the first two cells of a row must be shown. "| Sound | Team | x" splits into "|
        // Sound" and "Team", and trimming removes the bar left on the first.
        Assert.All(rows, row => Assert.All(row.Split(" | ")[..2], words => Assert.Contains(words.TrimStart('|', ' '), shown)));
    }

    private void OpenMenu()
    {
        Stage.Scenes.Open(SceneName.MainMenu);
        Stage.Run(0.5f);
    }

    /// <summary>
    /// Uses the year of a 30-year-old, well inside the limits of the gate. It fails at once if the
    /// centre does not open, so callers can rely on it.
    /// </summary>
    private void Enter()
    {
        Finger.Tap(Menu.Find("Parents")!);
        Type(DateTime.Now.Year - 30);
        Assert.True(IsOpen);
    }

    /// <summary>
    /// Each digit is turned into its key by its distance from zero: '7' gives Digit0 plus 7. The
    /// wait at the end gives the gate time to answer.
    /// </summary>
    private void Type(int year)
    {
        foreach (char digit in $"{year}")
        {
            Press(Key.Digit0 + (digit - '0'), 0.05f);
        }

        Stage.Run(0.8f);
    }

    private void Press(Key key, float wait = 0.5f)
    {
        Stage.Get<Keyboard>().Report(key, true);
        Stage.Get<Keyboard>().Report(key, false);
        Stage.Run(wait);
    }

    /// <summary>
    /// Single also checks that exactly one page is active; two pages at once, or none, would throw.
    /// </summary>
    private string ShownPage() => Corner.Find("Card")!.Transform.Children.Single(page => page.SceneObject.ActiveSelf).SceneObject.Name;

    private string Words(string element) => Menu.Find(element)!.GetInChildren<Label>()!.text;
}
