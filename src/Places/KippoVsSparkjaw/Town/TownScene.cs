using Bravonauts.Cameras;
using Bravonauts.Weather;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>Cars are charged with wind, rubbish is sorted, and a villain who lives on electricity is after both.</summary>
public static class TownScene
{
    public static void Build(Scene scene)
    {
        PlaySet.AddWideTo(scene, TownSet.AddTo(scene), left: TownSet.Charging.X, FirstView(scene), right: TownSet.Tower.X - 2, "sfx_step",
            ways: (-15, TownSet.Tower.X + 2.5f));

        // Who is called to the hose mustn't draw the picture away from the car that waits for it.
        scene.Find("Views")!.Get<RestingCameraTarget>()!.secondsToComeIn = 0.7f;

        scene.AddFigure(Heroes.Kippo, -9.2f, -2.5f);
        scene.AddFigure(Heroes.Twirlo, -4.1f, -2.7f);
        scene.AddFigure(Heroes.Voltan, -12.1f, -2.1f);

        // Who sorts rubbish needs yarn, and stays in the picture of the bins. The tower is there for her long arm.
        scene.AddFigure(Heroes.Driftwing, 12.2f, -2.6f);
        scene.AddFigure(Heroes.Zuvia, TownSet.Tower.X - 2.6f, -1.5f);

        var isQuiet = new SceneEvent { Name = "Intro" };
        var carIsFull = new SceneEvent { Name = "Car is full" };
        Windmill mill = WindmillCorner.AddMill(scene, isQuiet);
        WindmillCorner.AddVillain(scene, mill, carIsFull);
        ChargingCorner.AddTo(scene, mill, isQuiet, carIsFull);
        RecyclingCorner.AddTo(scene, TownSet.Recycling);
        PipeDoor.AddTo(scene, new Vector3(-0.2f, 0, 5.2f), turn: 70, SceneName.KippoVsSparkjaw_bossBattle);

        // Zuvia pulls herself up by her arm, the others on yarn and steam.
        StuntTower.AddTo(scene, TownSet.Tower.Turned(-8), new RideColors(Bright.Grape, TownSet.Copper), hasGrip: true);
        PaperGoose.AddTo(scene);
        TownIntro.AddTo(scene, isQuiet);
    }

    /// <summary>The first picture shows the windmill and the car, also in a tall window.</summary>
    public static float FirstView(Scene scene) => PlaySetViews.First(scene, TownSet.Charging.X, inTallWindow: TownSet.Charging.X - 2.4f);
}
