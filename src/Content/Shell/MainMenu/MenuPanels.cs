namespace Bravonauts.Content.Shell;

/// <summary>The canvas on which all of the menu lies, and what its parts need of each other.</summary>
public sealed record MenuPanels(Scene Scene, Canvas Canvas)
{
    public static MenuPanels AddTo(Scene scene, IReadOnlyList<PlayPackTile> tiles)
    {
        _ = tiles;
        Canvas canvas = scene.Create("Menu").Add<Canvas>();
        canvas.SceneObject.Add<CanvasScaler>();
        return new MenuPanels(scene, canvas);
    }
}
