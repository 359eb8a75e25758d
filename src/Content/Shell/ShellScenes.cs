using Bravonauts.App;
using Bravonauts.Content.PlaySets.AtHome;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>The scenes around the play-sets: how the app starts, and what lies between two scenes.</summary>
public static class ShellScenes
{
    public const string First = "bootstrap";

    /// <summary>Where the child begins, and comes back to when something can't be loaded.</summary>
    public const string Home = OutdoorScene.Name;

    private const string Loading = "LoadingScene";

    public static void Register(Stage stage)
    {
        string menu = UICONST.GetSceneName(SceneName.MainMenu);
        Define(First, 0, start => start.Add<Bootstrap>(it => it.firstScene = menu));
        Define(menu, 3, start => start.Add<StraightToPlay>(it => it.thisScene = menu));
        stage.Scenes.Define(new SceneDefinition(Loading, 4, LoadingScene.Build));
        stage.Scenes.Define(new SceneDefinition("OnboardingVideo", 5, OnboardingVideoScene.Build));

        void Define(string name, int index, Action<SceneObject> build) => stage.Scenes.Define(new SceneDefinition(name, index, scene =>
        {
            LoadingScene.AddSky(scene);
            build(scene.Create("Start"));
        }));
    }

    /// <summary>Belongs to the services that all scenes share.</summary>
    public static void AddServices(SceneObject app)
    {
        app.Add<SceneLoadingService>(service => service.loadingScene = Loading);
        Image cover = new SceneObject("Cover", app.Transform).Add<Canvas>(canvas => canvas.sortingOrder = 50)
            .AddElement<Image>("Colour", default, author: image => image.takesRays = false);
        cover.Box.Stretch();
        app.Add<SceneCover>(it => (it.cover, it.blue, it.loadingScene) = (cover, LoadingScene.Blue, Loading));
    }
}

/// <summary>As long as the menu is empty, the child begins as if it had chosen its home there.</summary>
internal sealed class StraightToPlay : Component
{
    public string thisScene = "";

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    protected override void OnStart() =>
        sceneLoadingService.LoadScene(new SceneLoadingRequest(ShellScenes.Home, false, TransitionViewType.BlueLoading, thisScene));
}
