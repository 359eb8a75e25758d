using Bravonauts.Menus;
using Bravonauts.SceneServices;
using Bravonauts.Steps;
using Bravonauts.Triggers;
using quillory.prototyping.starbrave.maze;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>A box of sweets with a maze inside. Whoever drives through it takes a treat back to the foyer.</summary>
public static class MazeScene
{
    /// <summary>Over the maze, under the curtains.</summary>
    private const int OverMaze = 6;

    public static void Build(Scene scene)
    {
        PlaySetServices.AddTo(scene);
        scene.Container.Bind(scene.Create("Camera").Add<Camera>(), "main");
        MotorbikeMazeController maze = MazeGame.AddTo(scene, TreatLook.Midnight);
        SceneObject won = scene.Create("Treat");
        won.Add<TOT_MazeActivation>(it =>
        {
            (it.mazeActivatorObject, it.mazeControllerObject) = (maze.SceneObject, maze.SceneObject);
            it.transitionActionObject = scene.Carrier<WaitForSecondsAction>(curtains => curtains.seconds = 1.5f);
        });
        TreatDoors.AddTo(scene, (won, SceneName.BravonautsTrickOrTreat_foyer), (AddWayOut(scene), SceneName.BravonautsTrickOrTreat_foyer));
    }

    private static SceneObject AddWayOut(Scene scene)
    {
        const float size = 112;
        Canvas canvas = scene.Create("Way out").Add<Canvas>(it => it.sortingOrder = OverMaze);
        canvas.SceneObject.Add<CanvasScaler>();
        Image disc = canvas.AddElement<Image>("Back to the foyer", new Vector2(size), author: image =>
        {
            (image.sprite, image.color) = (Drawn.Disc, TreatLook.Pumpkin);
            image.Box.Pivot = image.Box.AnchorMin = image.Box.AnchorMax = new Vector2(1, 1);
            image.Box.AnchoredPosition = new Vector2(-22, -22);
        });
        disc.AddElement<Image>("Sign", new Vector2(size * 0.6f), default, image => (image.sprite, image.takesRays) = (Drawn.Onward, false)).Transform.LocalEulerAngles = new Vector3(0, 0, 180);
        disc.SceneObject.Add<Button>();
        disc.SceneObject.Add<ButtonSound>();
        disc.SceneObject.Add<ButtonTrigger>();
        return disc.SceneObject;
    }
}
