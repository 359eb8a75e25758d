using System.Numerics;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Shell;
using quillory.prototyping.ui;

namespace Bravonauts.Content.Kits;

/// <summary>What lies over the picture while the child shoots at something: points, and a way out of the game. Both are hidden at first.</summary>
public static class GameScreen
{
    /// <summary>A star with the points beside it.</summary>
    public static SceneObject AddScoreboard(Scene scene, out Label points)
    {
        SceneObject board = scene.Create("Scoreboard");
        UIRect safe = board.AddCanvas(10).AddSafeArea();
        Image plate = safe.AddElement<Image>("Plate", new Vector2(250, CornerButton.Size), author: image =>
        {
            (image.sprite, image.color, image.takesRays) = (Drawn.Bar(CornerButton.Size), Bright.Cream, false);
            image.Box.PinTo(Vector2.One, new Vector2(-24, -24));
        });
        plate.AddElement<Image>("Star", new Vector2(CornerButton.Size * 0.92f), new Vector2(-70, 0),
            image => (image.sprite, image.takesRays) = (Drawn.Star, false));
        points = plate.AddElement<Label>("Points", new Vector2(130, CornerButton.Size), new Vector2(46, 0), label =>
            (label.text, label.color, label.style.alignment) = ("0", Bright.Ink, Alignment.MiddleCenter));
        board.SetActive(false);
        return board;
    }

    /// <summary>Where the little house is otherwise.</summary>
    public static SceneObject AddExit(Scene scene, out Button leave)
    {
        SceneObject corner = scene.Create("Way out of the game");
        leave = CornerButton.AddTo(corner.AddCanvas(10), "Exit", Color.FromHex("FF7F6E"), Drawn.Back, 0.56f);
        corner.SetActive(false);
        return corner;
    }
}
