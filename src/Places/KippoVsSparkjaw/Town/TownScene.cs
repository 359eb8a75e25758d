using Bravonauts.Weather;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>Cars are charged with wind, rubbish is sorted, and a villain who lives on electricity is after both.</summary>
public static class TownScene
{
    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        SceneObject ground = TownSet.AddTo(scene);
        PlaySetPaths.AddTo(scene).KeepBetween(left: -15, right: 15, front: -4.3f);
        PlaySetViews.AddTo(scene, left: TownSet.Charging.X, first: TownSet.Charging.X, right: TownSet.Recycling.X);
        PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, -3.4f), new Vector3(TownSet.Width + 2, 1, 1.6f)));
        PlaySetHandling.AddWalks(services, ground);
        ground.Add<SoundsUnderfoot>(it => it.stepSoundGroup = "sfx_step");
        services.AddSky();

        scene.AddFigure(Heroes.Kippo, -11.4f, -1.6f);
        scene.AddFigure(Heroes.Driftwing, 11.9f, -2.4f);
        scene.AddFigure(Heroes.Twirlo, -2.2f, -1.6f);
        scene.AddFigure(Heroes.Zuvia, 1.2f, -1.9f);
        scene.AddFigure(Heroes.Voltan, 6, -2.2f);

        Wind wind = Breeze.AddTo(scene, new Vector3(-16, 0, 1), Bright.Lime, Bright.Grape);
        BedsheetMill.AddTo(scene, TownSet.Charging + new Vector3(-4.3f, 0, 3.9f), new RideColors(Calm.Paper, TownSet.Copper, Bright.Grape, Bright.Cream, Bright.Rose, Bright.Sky, Bright.Lime), wind);
        RecyclingCorner.AddTo(scene, TownSet.Recycling);
        scene.PlayMusic("PlayKVSMainMusic");
    }
}
