using System.Numerics;
using Bravonauts.Menus;
using quillory.prototyping.ui;

namespace Bravonauts.Content.Shell;

/// <summary>The round button in the upper left corner, which leads out of wherever one is. Escape presses it too.</summary>
public static class CornerButton
{
    public const float Size = 112;

    /// <param name="icon">Takes up so much of the button.</param>
    public static Button AddTo(Canvas canvas, string name, Color color, Sprite icon, float share)
    {
        Image rim = canvas.AddSafeArea().AddElement<Image>(name, new Vector2(Size), author: image =>
        {
            image.sprite = Drawn.Disc;
            image.Box.PinTo(new Vector2(0, 1), new Vector2(22, -22));
        });
        Image face = rim.AddElement<Image>("Face", new Vector2(Size * 0.86f),
            author: image => (image.sprite, image.color, image.takesRays) = (Drawn.Disc, color, false));
        face.AddElement<Image>("Icon", new Vector2(Size * share), author: image => (image.sprite, image.takesRays) = (icon, false));
        Button button = rim.SceneObject.Add<Button>();
        rim.SceneObject.Add<ButtonSound>();
        rim.SceneObject.Add<AndroidBackButton>(back => back.graphic = rim);
        return button;
    }
}
