using Bravonauts.Menus;

namespace Bravonauts.Places.Tests.Shell;

/// <summary>What a parent does behind the gate.</summary>
public sealed class ParentCentreTests : GameTest
{
    private readonly Finger finger;

    public ParentCentreTests()
    {
        Stage.Scenes.LoadsInOneFrame = true;
        AllPlaces.Register(Stage);
        finger = new Finger(Stage);
        OpenMenu();
    }

    private Scene Menu => Stage.Scenes.Active;

    private SceneObject Corner => Menu.Find("Parent centre")!;

    private bool IsOpen => Corner.Get<UIView>()!.IsShown.Value;

    private bool IsMusicHeard => Array.Exists(["Music", "Background"], static name => Stage.Current.Get<SoundSystem>().Bus(name) is { IsPlaying: true, IsMuted: false });

    [Fact]
    public void A_child_stays_outside()
    {
        finger.Tap(Menu.Find("Parents")!);
        for (int attempt = 0; attempt < 3; attempt++)
        {
            Type(DateTime.Now.Year - 5);
        }

        Assert.False(IsOpen);
        Assert.Equal(UIState.PlayPackBrowser, Menu.FindAll<UiStateMachine>().Single().CurrentState);
    }

    [Fact]
    public void Every_tab_shows_its_page_alone_and_escape_leads_out()
    {
        Enter();
        Assert.Equal("AppOverviewPanel", ShownPage());
        foreach ((string tab, string page) in (ReadOnlySpan<(string, string)>)
        [
            ("kippo", "KippoHqPanel"), ("starbrave", "StarbravePanel"), ("thudd", "ThuddSmashPanel"), ("voltan", "VoltanSpacePanel"),
            ("settings", "SettingsPanel"), ("help", "HelpPanel"), ("information", "InfoPanel"), ("about", "AppOverviewPanel"),
        ])
        {
            finger.Tap(Menu.Find($"Tab {tab}")!).Wait(0.5f);
            Assert.Equal(page, ShownPage());
        }

        Press(Key.Down);
        Assert.Equal("KippoHqPanel", ShownPage());
        Press(Key.Escape);
        Assert.False(IsOpen);
    }

    [Fact]
    public void Another_language_changes_everything_at_once_and_stays()
    {
        Enter();
        finger.Tap(Menu.Find("Tab settings")!).Wait(0.5f).Tap(Menu.Find("Choose language")!).Wait(0.5f);
        string english = Words("Tab help");
        Assert.True(ScreenPlaces.Of(Menu.Find("Tab help")!).Center.X < Screen.Height / 2);

        finger.Tap(Menu.Find("Arabic")!);
        Assert.NotEqual(english, Words("Tab help"));
        Assert.True(ScreenPlaces.Of(Menu.Find("Tab help")!).Center.X > Screen.Height / 2);
        Press(Key.Escape);
        Assert.Equal(Stage.Get<Languages>().Translate("Languages/Arabic"), Words("Choose language"));
        Assert.True(IsOpen);

        OpenMenu();
        Assert.Equal("Arabic", Stage.Get<Languages>().Current.Value);
        Assert.NotEqual(english, Words("Tab help"));
    }

    [Fact]
    public void Music_that_was_switched_off_stays_off_everywhere()
    {
        Enter();
        Assert.True(IsMusicHeard);
        finger.Tap(Menu.Find("Tab settings")!).Wait(0.5f).Tap(Menu.Find("Music switch")!).Wait(1);
        Assert.False(IsMusicHeard);
        foreach (SceneName scene in (SceneName[])[SceneName.KippoladAtHome_outdoor, SceneName.BuildAndPlay, SceneName.MainMenu])
        {
            Stage.Scenes.Open(scene);
            Stage.Run(2);
            Assert.False(IsMusicHeard, $"{scene}");
        }

        Enter();
        finger.Tap(Menu.Find("Tab settings")!).Wait(0.5f).Tap(Menu.Find("Music switch")!).Wait(1);
        Assert.True(IsMusicHeard);
    }

    [Fact]
    public void A_report_without_an_address_is_saved_where_the_message_says()
    {
        Enter();
        finger.Tap(Menu.Find("Tab settings")!).Wait(0.5f).Tap(Menu.Find("Save report")!).Wait(0.5f);
        string path = Menu.Find("Message")!.Find("Place")!.Get<Label>()!.text;
        Assert.StartsWith(Folder, path);
        Assert.Contains("Creating App Services", File.ReadAllText(path));
        finger.Tap(Menu.Find("Well")!).Wait(0.5f).Tap(Menu.Find("Save report")!);
    }

    [Fact]
    public void The_credits_name_everybody_in_the_file()
    {
        Enter();
        finger.Tap(Menu.Find("Tab settings")!).Wait(0.5f).Tap(Menu.Find("Show credits")!).Wait(0.5f);
        string shown = string.Join('\n', Menu.FindAll<ContentController>().Single().SceneObject.GetAllInChildren<Label>().Select(label => label.text));
        string[] rows = [.. File.ReadLines(Path.Combine(Stage.Get<Folders>().Shipped, "CREDITS.md")).Where(line => line.StartsWith("| ", StringComparison.Ordinal) && !line.StartsWith("| what", StringComparison.Ordinal))];
        Assert.True(rows.Length > 10);
        Assert.All(rows, row => Assert.All(row.Split(" | ")[..2], words => Assert.Contains(words.TrimStart('|', ' '), shown)));
    }

    private void OpenMenu()
    {
        Stage.Scenes.Open(SceneName.MainMenu);
        Stage.Run(0.5f);
    }

    private void Enter()
    {
        finger.Tap(Menu.Find("Parents")!);
        Type(DateTime.Now.Year - 30);
        Assert.True(IsOpen);
    }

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

    private string ShownPage() => Corner.Find("Card")!.Transform.Children.Single(page => page.SceneObject.ActiveSelf).SceneObject.Name;

    private string Words(string element) => Menu.Find(element)!.GetInChildren<Label>()!.text;
}
