using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>Where a family begins and a child comes home to: a sky to poke, and a row of big pictures without end.</summary>
public static class MainMenuScene
{
    public static void Build(Scene scene, IReadOnlyList<PlayPackTile> tiles)
    {
        scene.Create("Window").Add<FillsWindow>();
        MenuSky.AddTo(scene);
        MenuPanels menu = MenuPanels.AddTo(scene, tiles);
        PlayPackRow.AddTo(menu, tiles);
        ParentCentre.AddTo(menu);
        menu.Controllers.Add<MusicToggleSettings>();
        menu.Controllers.Add<UIMusicMuter>(music => music.muteAction = MusicMuteAction.Unmute);
    }
}
