namespace Bravonauts.Places.WinterSports;

/// <summary>
/// A valley in the snow. The camera goes along with the heroes, from the bricks to the slope. Each corner of play is in a file of its own.
/// </summary>
public static class WinterScene
{
    /// <summary>Where the child begins: at the bus stop.</summary>
    private const float FirstView = -2.65f;

    public static void Build(Scene scene)
    {
        SceneObject ground = WinterSet.AddGround(scene);
        SceneObject services = PlaySet.AddWideTo(scene, ground, left: -12, FirstView, right: 15, "sfx_crunch", (WinterSet.Left, WinterSet.Right));
        services.Add<SceneScreenEventLogger>(it => (it.sceneName, it.logOnlyWhenComingFromMainMenu) = (scene.Name, true));
        Footprints.AddTo(scene, WinterLook.Shade, Traits.Skating, Traits.Skiing);
        scene.PlayMusic("Play_BWS_Main_Music");
        scene.PlayMusic("play_bws_main_ambient_loop");

        WinterSet valley = new(
            scene,
            services,
            ground,
            [scene.AddGuest(Heroes.Kippo, -3.9f, -2.1f), scene.AddGuest(Heroes.Thudd, -2.3f, -2.5f), scene.AddGuest(Heroes.Zuvia, 0, -2.3f)]);
        BrickCorner.AddTo(valley);
        BusStop.AddTo(valley);
        HockeyRink.AddTo(valley);
        SlopeFoot.AddTo(valley);
        CallingBell.AddTo(scene, new Vector3(-18.2f, 0, 3.6f).Turned(10), new RideColors(WinterLook.Red, WinterLook.Yellow),
            (new Vector3((WinterSet.Left + WinterSet.Right) / 2, 0, -0.6f), new Vector2(WinterSet.Right - WinterSet.Left, 6)));
        SnackMachine.AddTo(
            scene,
            new Vector3(19.2f, 0, 3.2f).Turned(-8),
            new RideColors(WinterLook.Red, WinterLook.Yellow, Bright.Blue, Bright.Teal, Bright.Cherry),
            MarketStall.Ware(Food.Cookie, Traits.Food),
            MarketStall.Ware(Food.Cupcake, Traits.Food, Traits.Cupcake));
    }
}
