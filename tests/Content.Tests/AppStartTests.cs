/*
 * Starts the whole app on the test stage and checks which services and developer tools are there
 * afterwards. Each test first prepares the shipped folder and the preferences if it needs other
 * settings, and only then calls the shared start method, because the start is what has to cope
 * with them. The results are read from the stage's container, its persistent scene and the
 * messages logged meanwhile.
 */
using Bravonauts.App;
using Quillory.Core;

namespace Bravonauts.Content.Tests;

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
        Stage.Get<Folders>().Shipped = Folder;
        Directory.CreateDirectory(Path.Combine(Folder, "Data", "Config"));
        File.WriteAllText(Path.Combine(Folder, "Data", "Config", "AppConfig.xml"), "<Configuration><Meta Key=");
        File.WriteAllText(Path.Combine(Folder, "remote-values.json"), "{ half");
        File.WriteAllText(Path.Combine(Folder, "uuid.txt"), "a/../b");
        // A folder that bears the name of the log file keeps a file of that name from being opened
        // for writing.
        Directory.CreateDirectory(Path.Combine(Folder, "Log.txt"));
        Stage.Get<Preferences>().SetText("PerVersionDataRepository_data", "{ half");

        Start();
        Assert.NotNull(Stage.Container.Get<IBugReportService>());
        Assert.False(Stage.Scenes.Persistent.Find("DebugConsole")!.ActiveInHierarchy);
        // Five things are broken above: the configuration, the remote values, the id, the log file
        // and the stored preferences. Five messages above Info are expected, so a change in what
        // gets reported shows up here.
        Assert.Equal(5, Messages.Count(message => message.Level > LogLevel.Info));
        TakeErrors();
    }

    /// <summary>
    /// The setting is read without regard to case, but "yes" does not count as true.
    /// </summary>
    [Theory]
    [InlineData("TRUE", true)]
    [InlineData("yes", false)]
    public void Developers_get_their_tools_on_request(string setting, bool areThere)
    {
        Stage.Get<Folders>().Shipped = Folder;
        Directory.CreateDirectory(Path.Combine(Folder, "Data", "Config"));
        File.WriteAllText(
            Path.Combine(Folder, "Data", "Config", "AppConfig.xml"),
            $"""<Configuration><Meta Key="App.DebugConsole" Value="{setting}" /><Meta Key="App.DeveloperKeys" Value="{setting}" /></Configuration>""");
        Start();
        Assert.Equal(areThere, Stage.Scenes.Persistent.Find("DebugConsole")!.ActiveInHierarchy);
        Assert.Equal(areThere, Stage.Get<DeveloperMode>().IsOn);
    }

    /// <summary>
    /// Registration comes before the loader, and the services are populated before the first scene
    /// opens. The short run gives the start time to finish before anything is asserted.
    /// </summary>
    private void Start()
    {
        AppContent.Register(Stage);
        GameLoader.InitializeGameLoader();
        Stage.Scenes.Populate(AppContent.BuildServices);
        Stage.Scenes.Open(new SceneDefinition("First", 0, _ => { }));
        Stage.Run(0.2f);
    }
}
