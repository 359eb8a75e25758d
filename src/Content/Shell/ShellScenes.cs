using Bravonauts.App;
using Bravonauts.Content.Playground;

namespace Bravonauts.Content.Shell;

/// <summary>The scenes around the play-sets: how the app starts, and what lies between two scenes.</summary>
public static class ShellScenes
{
    public const string First = "bootstrap";

    /// <summary>Where the child begins, and comes back to when something can't be loaded.</summary>
    public const string Home = PlaygroundScene.Name;

    private const string Loading = "LoadingScene";

    public static void Register(Stage stage)
    {
        stage.Scenes.Define(new SceneDefinition(First, 0, scene => scene.Create("Bootstrap").Add<Bootstrap>(bootstrap => bootstrap.firstScene = Loading)));
        stage.Scenes.Define(new SceneDefinition(Loading, 4, LoadingScene.Build));
        stage.Scenes.Define(new SceneDefinition("OnboardingVideo", 5, OnboardingVideoScene.Build));
        stage.Scenes.Define(new SceneDefinition(PlaygroundScene.Name, 100, PlaygroundScene.Build));
    }

    /// <summary>Belongs to the services that all scenes share.</summary>
    public static void AddServices(SceneObject app) => app.Add<SceneLoadingService>(service => service.loadingScene = Loading);
}
