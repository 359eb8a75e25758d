using System.Numerics;
using Bravonauts.Menus;
using quillory.prototyping.ui;

namespace Bravonauts.Content.Shell;

/// <summary>The little house in the corner of every place. Escape presses it too.</summary>
public static class WayHome
{
    /// <summary>To be found by what hides it for a while, such as a show or a game with a way out of its own.</summary>
    public const string Name = "Home button";

    private const float Size = 112;

    /// <summary>Also over curtains that are still opening.</summary>
    private const int OverPlay = 20;

    public static SceneObject AddTo(Scene scene)
    {
        SceneObject corner = scene.Create(Name);
        Canvas canvas = corner.AddCanvas(OverPlay);
        corner.Add<BackService>();
        UIRect safe = canvas.AddSafeArea();
        Image rim = safe.AddElement<Image>("Way home", new Vector2(Size), author: image =>
        {
            image.sprite = Drawn.Disc;
            image.Box.PinTo(new Vector2(0, 1), new Vector2(22, -22));
        });
        Image face = rim.AddElement<Image>("Face", new Vector2(Size * 0.86f),
            author: image => (image.sprite, image.color, image.takesRays) = (Drawn.Disc, Color.FromHex("6CC4FA"), false));
        face.AddElement<Image>("Icon", new Vector2(Size * 0.74f), new Vector2(0, Size * 0.02f),
            image => (image.sprite, image.takesRays) = (Drawn.House, false));
        Button button = rim.SceneObject.Add<Button>();
        rim.SceneObject.Add<ButtonSound>();
        rim.SceneObject.Add<AndroidBackButton>(back => back.graphic = rim);
        corner.Add<HomeButton>(it => (it.button, it.picture, it.home) = (button, rim.Transform, ShellScenes.Home));
        return corner;
    }
}
