/*
 * Puts the maze scene together: a camera bound as "main", the maze in its midnight look, and two
 * doors that both lead back to the foyer. The maze object serves TOT_MazeActivation as activator
 * and as controller; that component's trigger belongs to the first door, the button on the way out
 * to the second.
 */
using Bravonauts.Steps;
using Bravonauts.Triggers;
using quillory.prototyping.starbrave.maze;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>A box of sweets with a maze inside. Whoever drives through it takes a treat back to the foyer.</summary>
public static class MazeScene
{
    public static void Build(Scene scene)
    {
        PlaySetServices.AddTo(scene);
        SceneObject eye = scene.Create("Camera");
        eye.Add<FillsWindow>(static window => window.shapes = PictureShapes.PlaySet);
        scene.Container.Bind(eye.Add<Camera>(), "main");
        MotorbikeMazeController maze = MazeGame.AddTo(scene, TreatLook.Midnight, childPicks: true);
        SceneObject won = scene.Create("Treat");
        won.Add<TOT_MazeActivation>(it =>
        {
            (it.mazeActivatorObject, it.mazeControllerObject) = (maze.SceneObject, maze.SceneObject);
            // The maze's sounds stay off for these 1.5 seconds, because TOT_MazeActivation allows
            // them only when this action reports back.
            it.transitionActionObject = scene.Carrier<WaitForSecondsAction>(curtains => curtains.seconds = 1.5f);
        });
        TreatDoors.AddTo(scene, (won, SceneName.BravonautsTrickOrTreat_foyer), (AddWayOut(scene), SceneName.BravonautsTrickOrTreat_foyer));
    }

    private static SceneObject AddWayOut(Scene scene)
    {
        SceneObject wayOut = MazeGame.AddWayOut(scene, TreatLook.Pumpkin);
        wayOut.Add<ButtonTrigger>();
        return wayOut;
    }
}
