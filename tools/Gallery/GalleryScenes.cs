/*
 * Fills the main gallery scene and defines it, with the other rooms, on the stage. Register runs
 * first and hands Build to the stage as a callback, so nothing is built until that scene is
 * opened. Build then sets up camera and floor, walks through Exhibits and gives each builder a
 * fresh Stand to fill. The canvas exhibit belongs to no stand and is built last, straight into the
 * scene.
 */
namespace Gallery;

/// <summary>Shows each feature of the engine side by side, for looking and for pictures. A new one gets a stand below.</summary>
public static class GalleryScenes
{
    private const int StandsInRow = 4;

    /// <summary>
    /// The order here is the order on the floor: index 5, Particles, lands in row 1, column 1.
    /// Adding an entry at the end moves no other stand.
    /// </summary>
    private static readonly (string Name, Action<Stand> Build)[] Exhibits =
    [
        ("Shapes", ShapesExhibit.Build),
        ("Tweens", TweensExhibit.Build),
        ("Animation", AnimationExhibit.Build),
        ("Sound", SoundExhibit.Build),
        ("Physics", PhysicsExhibit.Build),
        ("Particles", ParticlesExhibit.Build),
        ("Lines and trails", LinesExhibit.Build),
        ("Pictures", PicturesExhibit.Build),
        ("Walking", WalkingExhibit.Build),
        ("Dragging", DraggingExhibit.Build),
        ("Text", TextExhibit.Build),
    ];

    public static void Register(Stage stage)
    {
        SoundExhibit.Register(stage);
        stage.Scenes.Define(new SceneDefinition("Gallery", 2, Build));
        stage.Scenes.Define(ShapesScene.Definition);
        stage.Scenes.Define(new SceneDefinition(TouchRoom.Name, 4, TouchRoom.Build));
        stage.Scenes.Define(new SceneDefinition(TapToysScene.Name, 5, TapToysScene.Build));
        stage.Scenes.Define(new SceneDefinition(ErrandRoom.Name, 6, ErrandRoom.Build));
        stage.Scenes.Define(new SceneDefinition(YarnRoom.Name, 7, YarnRoom.Build));
        stage.Scenes.Define(new SceneDefinition(SnowPicnic.Name, 8, SnowPicnic.Build));
        stage.Scenes.Define(new SceneDefinition("Maze room", 9, MazeRoom.Build));
        stage.Scenes.Define(new SceneDefinition(SandPit.Name, 13, SandPit.Build));
        stage.Scenes.Define(new SceneDefinition(SurprisePit.Name, 14, SurprisePit.Build));
        stage.Scenes.Define(new SceneDefinition(MixingDesk.Name, 12, MixingDesk.Build));
        stage.Scenes.Define(new SceneDefinition(Porthole.Name, 10, Porthole.Build));
        Playground.Register(stage);
    }

    private static void Build(Scene scene)
    {
        SceneObject eye = scene.Create("Camera", new Vector3(0, 9.5f, -19));
        eye.Transform.LocalEulerAngles = new Vector3(24, 0, 0);
        eye.Add<Camera>().fieldOfView = 34;
        Toy.Make(scene.Create("Room").Transform, Shapes.Floor(80, 50), "8FC7E8", new Vector3(0, -0.5f, 10), "Floor");
        for (int i = 0; i < Exhibits.Length; i++)
        {
            (string name, Action<Stand> build) = Exhibits[i];
            (int row, int column) = (i / StandsInRow, i % StandsInRow);
            // Columns are centred on x = 0, so four stands sit at -6.6, -2.2, 2.2 and 6.6. Each
            // further row is 4.4 deeper and 0.9 higher, which lets the camera see it over the row
            // in front.
            build(Stand.Make(scene, name, new Vector3((column - (StandsInRow - 1) / 2f) * 4.4f, row * 0.9f, row * 4.4f - 4)));
        }

        scene.Create("Ground").Add<NavSurface>();
        CanvasExhibit.Build(scene);
    }
}
