/*
 * Starts the app with various settings, stored values and faults and checks what is there
 * afterwards. Tests that need just the services prepare files or preferences first and then call
 * Start, which registers the content and builds the services. The two tests that go through the
 * opening scenes register all places and open the first shell scene themselves. Configure writes
 * the app's settings file and has to come before Start.
 */
using Bravonauts.Content;

namespace Bravonauts.Places.Tests;

public sealed class AppStartTests : GameTest
{
    [Fact]
    public void The_app_starts_without_an_error_and_shows_nothing_for_developers()
    {
        Start();
        Assert.NotNull(Stage.Container.Get<ISessionDataService>());
        Assert.Equal("production", GameLoader.Instance.DeploymentTarget);
        Assert.True(Stage.Container.Get<IRemoteConfigurationService>()!.RemoteDataFetched.Value);
        Assert.False(Stage.Scenes.Persistent.Find("DebugConsole")!.ActiveInHierarchy);
        Assert.False(Stage.Get<DeveloperMode>().IsOn);
        Assert.DoesNotContain(Messages, message => message.Level != LogLevel.Info);
    }

    [Fact]
    public void It_starts_whatever_is_broken()
    {
        // Five things are spoiled: the settings file, the remote values, the stored id, the log,
        // whose name is taken by a folder, and a stored preference. Each costs one message above
        // Info, hence the 5 below, and the services must be there all the same.
        Configure("<Configuration><Meta Key=");
        File.WriteAllText(Path.Combine(Folder, "remote-values.json"), "{ half");
        File.WriteAllText(Path.Combine(Folder, "uuid.txt"), "a/../b");
        Directory.CreateDirectory(Path.Combine(Folder, "Log.txt"));
        Stage.Get<Preferences>().SetText("PerVersionDataRepository_data", "{ half");

        Start();
        Assert.NotNull(Stage.Container.Get<IBugReportService>());
        Assert.False(Stage.Scenes.Persistent.Find("DebugConsole")!.ActiveInHierarchy);
        Assert.Equal(5, Messages.Count(message => message.Level > LogLevel.Info));
        TakeErrors();
    }

    [Fact]
    public void It_leads_into_a_place_where_nothing_can_be_written()
    {
        string noFolder = Path.Combine(Folder, "file");
        // An ordinary file takes the place of the parent folder, so no data folder can be created
        // below it. Temporary folders fail as well, which leaves nowhere to write.
        File.WriteAllText(noFolder, "");
        Folders folders = Stage.Get<Folders>();
        (folders.Data, folders.MakeTemporary) = (Path.Combine(noFolder, "data"), static () => throw new IOException("No space left on device"));
        Stage.Get<Preferences>().KeepIn(Path.Combine(folders.Data, "preferences.json"));
        AllPlaces.Register(Stage);
        Stage.Scenes.Open(ShellScenes.First);
        Stage.Run(10);
        Assert.Equal(ShellScenes.Home, Stage.Scenes.Active.Name);
        // The app must stay usable: a tap in the middle of the home scene still leads to the first
        // place.
        Finger.Tap(Spot.Viewport(0.5f, 0.5f));
        Stage.Run(3);
        Assert.Equal(AllPlaces.All[0].Name, Stage.Scenes.Active.Name);
    }

    [Theory]
    [InlineData("TRUE", true)]
    [InlineData("yes", false)]
    public void Developers_get_their_tools_on_request(string setting, bool areThere)
    {
        Configure($"""<Configuration><Meta Key="App.DebugConsole" Value="{setting}" /><Meta Key="App.DeveloperKeys" Value="{setting}" /></Configuration>""");
        Start();
        Assert.Equal(areThere, Stage.Scenes.Persistent.Find("DebugConsole")!.ActiveInHierarchy);
        Assert.Equal(areThere, Stage.Get<DeveloperMode>().IsOn);
    }

    [Theory]
    [InlineData("1.0.0", true)]
    [InlineData("1.1.0", false)]
    public void A_new_version_forgets_what_the_old_one_marked(string version, bool isMarked)
    {
        Configure($"""<Configuration><Meta Key="App.Version" Value="{version}" /></Configuration>""");
        // The flag was stored under 1.0.0. Starting as 1.0.0 keeps it, and starting as 1.1.0 drops
        // it.
        Stage.Get<Preferences>().SetText("PerVersionDataRepository_data", """{ "lastVersion": "1.0.0", "flags": ["Brick"] }""");
        Start();
        Assert.Equal(isMarked, Stage.Container.Get<IPerVersionDataReposityory>()!.IsFlagSet("Brick"));
    }

    [Fact]
    public void A_link_at_the_start_waits_for_an_adult_while_the_scenes_change()
    {
        string opened = "";
        // Takes the place of opening the address, so the test sees when it would be opened and
        // with what.
        Stage.Get<Device>().Opener = address => opened = address.AbsoluteUri;
        Stage.Get<Device>().LaunchLink = "bravonauts://opengatedurl/https%3A%2F%2Fexample.org%2Fhelp";
        AllPlaces.Register(Stage);
        Stage.Scenes.Open(ShellScenes.First);
        Stage.Run(3);
        foreach (char digit in "1990")
        {
            // Waits before the last digit, long enough for the scenes to change. The three digits
            // already entered must survive that.
            if (digit == '0')
            {
                Stage.Run(8);
            }

            // Checked before each key, so the link can't open until the last digit is in.
            Assert.Equal("", opened);
            Finger.Tap(Stage.Scenes.Persistent.Find($"Key{digit}")!);
        }

        Stage.Run(0.5f);
        Assert.Equal((ShellScenes.Home, "https://example.org/help"), (Stage.Scenes.Active.Name, opened));
    }

    [Fact]
    public void Memory_is_cleaned_up_now_and_then()
    {
        Start();
        // The warnings come 0, 11, 16 and 22 s after the start. Two of the four lead to a
        // clean-up, so warnings that follow too closely are passed over.
        foreach (float pause in (float[])[0, 11, 5, 6])
        {
            Stage.Run(pause);
            Stage.Get<Device>().WarnOfLowMemory();
        }

        Assert.Equal(2, Messages.Count(message => message.Text == "Low memory detected!"));
    }

    private void Configure(string text)
    {
        // Makes the test's own folder the one the app is shipped in, so the file written below is
        // the one it reads.
        Stage.Get<Folders>().Shipped = Folder;
        string file = Path.Combine(Folder, "Data", "Config", "AppConfig.xml");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    private void Start()
    {
        AppContent.Register(Stage);
        GameLoader.InitializeGameLoader();
        // The services are built after registration and loader are in place. The empty scene
        // opened next gives the app an active scene without any toys.
        Stage.Scenes.Populate(AppContent.BuildServices);
        Stage.Scenes.Open(new SceneDefinition("First", 0, _ => { }));
        Stage.Run(0.2f);
    }
}
