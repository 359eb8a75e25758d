using Bravonauts.App;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>Where a family begins and a child comes home to: a sky to poke, and a row of big pictures without end.</summary>
public static class MainMenuScene
{
    public static void Build(Scene scene, IReadOnlyList<PlayPackTile> tiles)
    {
        MenuSky.AddTo(scene);
        MenuPanels menu = MenuPanels.AddTo(scene, tiles);
        PlayPackRow.AddTo(menu, tiles);
        ParentCentre.AddTo(menu);
        scene.Create("Start").Add<StraightToPlay>(it => it.thisScene = scene.Name);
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
