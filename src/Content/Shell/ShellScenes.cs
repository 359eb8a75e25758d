using Bravonauts.App;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>The scenes around the play-sets: how the app starts, and what lies between two scenes.</summary>
public static class ShellScenes
{
    public static readonly string First = UICONST.GetSceneName(SceneName.Bootstrap);

    /// <summary>Where the child begins, and comes back to when something can't be loaded.</summary>
    public static readonly string Home = UICONST.GetSceneName(SceneName.KippoladAtHome_outdoor);

    private static readonly string Loading = UICONST.GetSceneName(SceneName.LoadingScene);

    public static void Register(Stage stage)
    {
        string menu = UICONST.GetSceneName(SceneName.MainMenu);
        Define(SceneName.Bootstrap, start => start.Add<Bootstrap>(it => it.firstScene = menu));
        Define(SceneName.MainMenu, start => start.Add<StraightToPlay>(it => it.thisScene = menu));
        stage.Scenes.Define(SceneName.LoadingScene, LoadingScene.Build);
        stage.Scenes.Define(SceneName.OnboardingVideo, OnboardingVideoScene.Build);

        void Define(SceneName name, Action<SceneObject> build) => stage.Scenes.Define(name, scene =>
        {
            LoadingScene.AddSky(scene);
            build(scene.Create("Start"));
        });
    }

    /// <summary>Belongs to the services that all scenes share.</summary>
    public static void AddServices(SceneObject app)
    {
        app.Add<SceneLoadingService>(service => service.loadingScene = Loading);
        Canvas canvas = new SceneObject("Cover", app.Transform).Add<Canvas>(made => made.sortingOrder = 50);
        canvas.SceneObject.Add<CanvasScaler>();
        Image cover = canvas.AddElement<Image>("Colour", default, author: image => image.takesRays = false);
        cover.Box.Stretch();
        app.Add<SceneCover>(it => (it.cover, it.face, it.group, it.blue, it.loadingScene) =
            (cover, FriendlyFace.AddTo(cover.Box, LoadingScene.FaceSize), canvas.SceneObject.Add<CanvasGroup>(), LoadingScene.Blue, Loading));
    }
}

/// <summary>As long as the menu is empty, the child begins as if it had chosen its home there.</summary>
public sealed class StraightToPlay : Component
{
    public string thisScene = "";

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    protected override void OnStart() =>
        sceneLoadingService.LoadScene(new SceneLoadingRequest(ShellScenes.Home, false, TransitionViewType.BlueLoading, thisScene));
}
