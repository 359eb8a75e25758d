using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>The little house in the corner of every place. Escape presses it too.</summary>
public static class WayHome
{
    /// <summary>To be found by what hides it for a while, such as a show or a game with a way out of its own.</summary>
    public const string Name = "Home button";

    /// <summary>Also over curtains that are still opening.</summary>
    private const int OverPlay = 20;

    public static SceneObject AddTo(Scene scene)
    {
        SceneObject corner = scene.Create(Name);
        Canvas canvas = corner.AddCanvas(OverPlay);
        corner.Add<BackService>();
        Button button = CornerButton.AddTo(canvas, "Way home", Color.FromHex("6CC4FA"), Drawn.House, 0.74f);
        corner.Add<HomeButton>(it => (it.button, it.picture, it.home) = (button, button.Transform, ShellScenes.Home));
        return corner;
    }
}
