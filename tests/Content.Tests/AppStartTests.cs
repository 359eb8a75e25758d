using Bravonauts.App;
using Quillory.Core;

namespace Bravonauts.Content.Tests;

public sealed class AppStartTests : StageTest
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

    private void Start()
    {
        AppContent.Register(Stage);
        GameLoader.InitializeGameLoader();
        Stage.Scenes.Populate(AppContent.BuildServices);
        Stage.Scenes.Open(new SceneDefinition("First", 0, _ => { }));
        Stage.Run(0.2f);
    }
}
