/*
 * Checks what the promotion of other apps shows and opens, against a CampaignServer on this
 * machine. The constructor makes the device record addresses instead of opening them, and
 * publishes one campaign. OpenMenu then writes a configuration with the address to ask, registers
 * the game with it and opens a small scene called Menu. From there the tests use cards, rows or
 * the button, and AnswerGate types a year of birth where the age gate stands in the way.
 */
using Bravonauts.Menus;
using Bravonauts.Sounds;
using Bravonauts.Tests.CrossPromotion;
using BulkaValorix.UI;
using Quillory.Crosspromo;
using Quillory.CrossPromoUI;

namespace Bravonauts.Places.Tests.Shell;

/// <summary>What a family sees of the maker's other apps in menus, with a campaign server on this machine.</summary>
public sealed class PromotionTests : GameTest, IDisposable
{
    private readonly CampaignServer server = new();
    private readonly List<string> opened = [];

    public PromotionTests()
    {
        Stage.Get<Device>().Opener = address => opened.Add(address.AbsoluteUri);
        Stage.Get<Device>().Reachability = Reachability.LocalNetwork;
        Stage.Get<Web>().LeastPatience = TimeSpan.FromSeconds(30);
        string hash = CrosspromoPlatform.HashString("org.bravonauts.app");
        // The path is made from the hash of the app's id, with its first five characters as a
        // folder. The products stand for three cases: an offer, an offer that is also a pre-order,
        // and a bundle id that the game has a name of its own for.
        server.Publish($"/media/campaigns/playstore/{hash[..5]}/{hash}.json", """
            { "version": "1.0", "campaign_id": 5, "products": [
              { "name": "Kite", "playstore_bundle_id": "a.kite", "has_promotional_offer": true, "promotional_url": "https://example.org/kite" },
              { "name": "Kite 2", "playstore_bundle_id": "a.kite2", "has_promotional_offer": true, "in_preorder": true },
              { "name": "Somebody", "playstore_bundle_id": "org.bravonauts.moonbeam", "custom_url": "https://example.org/moon" } ] }
            """);
    }

    private Scene Menu => Stage.Scenes.Active;

    private CrossPromoButton MenuButton => Menu.FindAll<CrossPromoButton>(includeInactive: true).Single();

    [Fact]
    public void Without_an_address_nobody_sees_anything_and_nobody_is_asked()
    {
        OpenMenu("");
        // These three are the canvas and the two boxes that OpenMenu lays out itself, so the
        // promotion has added no element.
        Assert.Equal(["Menu", "Corner", "Over"], Menu.FindAll<UIRect>(includeInactive: true).Select(element => element.SceneObject.Name));
        Assert.Empty(server.Asked);
    }

    [Fact]
    public void The_campaign_shows_its_apps_and_opens_their_pages_for_adults()
    {
        OpenMenu(server.Address);
        Assert.True(Happens(HasAnswered, within: 60));
        Finger.Tap(Menu.Find("Display")!).Wait(0.5f);
        // Kite 2 has an offer too but shows only the pre-order tab. The third card goes by the
        // game's own name for that bundle id, not by the Somebody that the server sends.
        Assert.Equal(["Kite Sale!", "Kite 2 Pre-order", "Moonbeam Pillow"], Cards.Select(Describe));

        Finger.Tap(Cards[0].SceneObject);
        AnswerGate(2020);
        Assert.Empty(opened);
        // The gate is still open after the wrong year and takes a new one from its first digit, so
        // the card needs no second tap.
        AnswerGate(1980);
        Assert.Equal(["https://example.org/kite"], opened);
        Finger.Tap(Cards[2].SceneObject);
        AnswerGate(1980);
        Assert.Equal("https://example.org/moon", opened[^1]);
    }

    [Fact]
    public void Parents_find_a_list_that_follows_their_language()
    {
        OpenMenu(server.Address);
        CrossPromoUIEntry[] rows = [.. Menu.FindAll<CrossPromoUIEntry>()];
        Assert.Equal(["Tidepool Pals", "Moonbeam Pillow", "Hum and Drum"], rows.Select(row => row.appName!.Get<Label>()!.text));
        Assert.Equal(["Tidepool", "Moonbeam", "Drummer"], rows.Select(row => row.icon!.sprite!.Name));
        Stage.Get<Languages>().Choose("French");
        Stage.Step();
        Assert.Equal(["Découvrir", "Découvrir", "Bientôt"], rows.Select(row => row.donwloadButton!.GetInChildren<Label>()!.text));

        Finger.Tap(rows[1].donwloadButton!.SceneObject);
        AnswerGate(1980);
        Assert.Equal(["https://bravonauts.example/moonbeam"], opened);
    }

    [Fact]
    public void Parents_find_the_apps_in_their_corner_of_the_menu()
    {
        OpenMenu(server.Address);
        Stage.Scenes.Open("MainMenu");
        Stage.Run(1);
        MenuButton.Get<Button>()!.Click();
        AnswerGate(1980);
        Stage.Run(2);
        Assert.NotNull(Menu.Find("Parent centre"));

        // A child that found its way here with an adult's help leads them both back to the places.
        Menu.FindAll<CrossPromoUIEntry>()[0].donwloadButton!.Click();
        AgeGateHandler.Instance.BackButton();
        Assert.Equal(UIState.PlayPackBrowser, Menu.FindAll<UiStateMachine>().Single().CurrentState);
    }

    [Fact]
    public void Parents_can_switch_the_menus_button_off()
    {
        OpenMenu(server.Address);
        Assert.True(MenuButton.SceneObject.ActiveSelf);
        Image track = Menu.Create("Settings").Add<Canvas>().AddElement<Image>("Switch", new Vector2(150, 80));
        Slider slider = track.SceneObject.Add<Slider>(it => it.handle = track.Box);
        slider.onChanged.Call(track.SceneObject.Add<ToggleComponent>(it => (it.background, it.handler) = (track, track)),
            static (it, _) => it.OnValueChanged());
        // Added after the slider and the toggle, which are on the same object. One step later the
        // slider reads 1, which stands for on; 0 must hide the button when the menu is next
        // opened.
        track.SceneObject.Add<CrossPromoToggleController>();
        Stage.Step();
        Assert.Equal(1, slider.Value);
        slider.Value = 0;
        Stage.Scenes.Open("Menu");
        Stage.Step();
        Assert.False(MenuButton.SceneObject.ActiveSelf);
    }

    [Fact]
    public void The_button_shows_one_icon_after_the_other_and_shakes_until_it_is_tapped()
    {
        OpenMenu(server.Address);
        Assert.Equal("drummer", ShownIcon());
        Assert.True(Happens(IsTurned, within: 2));
        Stage.Run(5);
        Assert.Equal("tidepool", ShownIcon());

        MenuButton.Get<Button>()!.Click();
        // Happens has to run its full 12 s without seeing a turn, and the icon must still be the
        // same after it: a tap ends both the shaking and the changing.
        Assert.False(Happens(IsTurned, within: 12));
        Assert.Equal("tidepool", ShownIcon());

        string ShownIcon() => MenuButton.alternativeIcons.Single(icon => icon.alpha > 0.9f).SceneObject.Name;
        bool IsTurned() => !MenuButton.Transform.LocalRotation.IsIdentity;
    }

    [Fact]
    public void The_display_shows_the_makers_sign_and_then_each_icon()
    {
        Stage.Get<Device>().Reachability = Reachability.None;
        OpenMenu(server.Address);
        CrossPromoCTADisplay display = Menu.FindAll<CrossPromoCTADisplay>().Single();
        List<string> seen = [];
        for (int i = 0; i < 5; i++)
        {
            // Samples fall at 1, 5.03, 9.06, 13.09 and 17.12 s after OpenMenu, one for each
            // picture, so the fifth shows the first again after a round of four.
            Stage.Run(i == 0 ? 1 : 4.03f);
            DisplaySlot slot = display.slotA;
            seen.Add($"{(slot.moreFromText!.SceneObject.ActiveSelf ? slot.moreFromText.text + " " : "")}{slot.image!.sprite!.Name}");
        }

        Assert.Equal(["More from Quillory", "Tidepool", "Moonbeam", "Drummer", "More from Quillory"], seen);
    }

    /// <summary>
    /// The class lists IDisposable again so that a call through the interface lands here. The plain
    /// Dispose() below is the inherited one, not a call of itself. The folder goes last, when the
    /// server and the game are done with it.
    /// </summary>
    void IDisposable.Dispose()
    {
        server.Dispose();
        Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    private CrosspromoProductView[] Cards => [.. Menu.FindAll<CrosspromoProductView>()];

    /// <summary>The server takes its time, and the game must not run away from it.</summary>
    private bool HasAnswered()
    {
        Thread.Sleep(1);
        return Cards.Length > 0;
    }

    private static string Describe(CrosspromoProductView card) =>
        string.Join(' ', new[] { card.title!, card.saveTabText!, card.preorderTabText! }.Where(label => label.SceneObject.ActiveInHierarchy)
            .Select(label => label.text));

    private void OpenMenu(string address)
    {
        // The configuration is another one; all else is what ships.
        Folders folders = Stage.Get<Folders>();
        string shipped = folders.Shipped;
        // Register reads the configuration from the shipped folder, so the file must be written
        // before it, and the real folder is put back right after it.
        folders.Shipped = Folder;
        string file = Path.Combine(Folder, "Data", "Config", "AppConfig.xml");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, $"""<Configuration><Meta Key="App.CampaignUrl" Value="{address}" /></Configuration>""");
        AllPlaces.Register(Stage);
        folders.Shipped = shipped;
        Stage.Scenes.Define(new SceneDefinition("Menu", 50, scene =>
        {
            scene.Create("Sounds").Add<AudioService>();
            Canvas canvas = scene.Create("Menu").AddCanvas();
            PromotionViews.AddTo(canvas.AddElement<UIRect>("Corner", new Vector2(1170, 780)),
                canvas.AddElement<UIRect>("Over", default, author: static box => box.Stretch()));
            PromotionViews.AddButton(canvas, new Vector2(800, 400));
        }));
        Stage.Scenes.Open("Menu");
        Stage.Run(0.5f);
    }

    private void AnswerGate(int year)
    {
        foreach (char digit in $"{year}")
        {
            // For 1980 this clicks Key1, Key9, Key8 and Key0. The gate must be open already, or
            // there are no keys to find.
            Stage.Scenes.Persistent.Find($"Key{digit}")!.Get<Button>()!.Click();
        }

        Stage.Run(0.6f);
    }
}
