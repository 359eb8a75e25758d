using Bravonauts.App;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>The scenes around the play-sets: how the app starts, and what lies between two scenes.</summary>
public static class ShellScenes
{
    public static readonly string First = UICONST.GetSceneName(SceneName.Bootstrap);

    /// <summary>In which the game begins.</summary>
    public static readonly Color FirstColor = SplashScene.Air;

    /// <summary>Where a family begins, and a child comes back to: by the little house in each place, and when something can't be loaded.</summary>
    public static readonly string Home = UICONST.GetSceneName(SceneName.MainMenu);

    private static readonly string Loading = UICONST.GetSceneName(SceneName.LoadingScene);

    /// <param name="tiles">The row of places in the main menu.</param>
    public static void Register(Stage stage, IReadOnlyList<PlayPackTile> tiles)
    {
        stage.Scenes.Define(SceneName.Bootstrap, scene =>
        {
            LoadingScene.AddSky(scene);
            scene.Create("Start").Add<Bootstrap>(it => it.firstScene = UICONST.GetSceneName(SceneName.SplashScreens));
        });
        stage.Scenes.Define(SceneName.SplashScreens, SplashScene.Build);
        stage.Scenes.Define(SceneName.MainMenu, scene => MainMenuScene.Build(scene, tiles));
        stage.Scenes.Define(SceneName.LoadingScene, LoadingScene.Build);
        stage.Scenes.Define(SceneName.OnboardingVideo, OnboardingVideoScene.Build);
    }

    /// <summary>Belongs to the services that all scenes share.</summary>
    public static void AddServices(SceneObject app)
    {
        app.Add<SceneLoadingService>(service => service.loadingScene = Loading);
        Canvas canvas = new SceneObject("Cover", app.Transform).AddCanvas(50);
        Image cover = canvas.AddElement<Image>("Colour", default, author: image => image.takesRays = false);
        cover.Box.Stretch();
        app.Add<SceneCover>(it =>
        {
            it.cover = cover;
            it.face = FriendlyFace.AddTo(cover.Box, LoadingScene.FaceSize);
            it.group = canvas.SceneObject.Add<CanvasGroup>();
            it.blue = LoadingScene.Blue;
            it.loadingScene = Loading;
        });
    }
}
