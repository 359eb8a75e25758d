using Bravonauts.App;
using Quillory.Core;

namespace Bravonauts.Content.Tests;

public sealed class AppStartTests : StageTest, IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("bravonauts").FullName;

    public AppStartTests() => Stage.Get<Folders>().Data = folder;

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
        Stage.Get<Folders>().Shipped = folder;
        Directory.CreateDirectory(Path.Combine(folder, "Data", "Config"));
        File.WriteAllText(Path.Combine(folder, "Data", "Config", "AppConfig.xml"), "<Configuration><Meta Key=");
        File.WriteAllText(Path.Combine(folder, "remote-values.json"), "{ half");
        File.WriteAllText(Path.Combine(folder, "uuid.txt"), "a/../b");
        Directory.CreateDirectory(Path.Combine(folder, "Log.txt"));
        Stage.Get<Preferences>().SetText("PerVersionDataRepository_data", "{ half");

        Start();
        Assert.NotNull(Stage.Container.Get<IBugReportService>());
        Assert.False(Stage.Scenes.Persistent.Find("DebugConsole")!.ActiveInHierarchy);
        Assert.Equal(5, Messages.Count(message => message.Level > LogLevel.Info));
        TakeErrors();
    }

    [Theory]
    [InlineData("TRUE", true)]
    [InlineData("yes", false)]
    public void Developers_get_their_tools_on_request(string setting, bool areThere)
    {
        Stage.Get<Folders>().Shipped = folder;
        Directory.CreateDirectory(Path.Combine(folder, "Data", "Config"));
        File.WriteAllText(
            Path.Combine(folder, "Data", "Config", "AppConfig.xml"),
            $"""<Configuration><Meta Key="App.DebugConsole" Value="{setting}" /><Meta Key="App.DeveloperKeys" Value="{setting}" /></Configuration>""");
        Start();
        Assert.Equal(areThere, Stage.Scenes.Persistent.Find("DebugConsole")!.ActiveInHierarchy);
        Assert.Equal(areThere, Stage.Get<DeveloperMode>().IsOn);
    }

    void IDisposable.Dispose()
    {
        Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private void Start()
    {
        AppContent.Register(Stage);
        GameLoader.InitializeGameLoader();
        Stage.Scenes.Populate(AppContent.BuildServices);
        Stage.Scenes.Open(new SceneDefinition("First", 0, _ => { }));
        Stage.Run(0.2f);
    }
}
