using Bravonauts.SceneServices;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Where heroes train: a treadmill, a television, a machine for sandwiches, and the doors to all the games.</summary>
public static class HallScene
{
    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        services.Add<SceneScreenEventLogger>(it => (it.sceneName, it.logOnlyWhenComingFromMainMenu) = (scene.Name, true));
        HallSet set = HallSet.AddTo(scene);
        SceneObject paths = PlaySetPaths.AddTo(scene, highest: 0.4f);
        paths.Close(new Vector3(-10.6f, 0, -5), new Vector3(10, 2, 10));
        paths.Close(new Vector3(10.6f, 0, -5), new Vector3(10, 2, 10));
        PlaySetCamera.AddTo(scene, new Vector3(0, 3.6f, -14), pitch: 5, fieldOfView: 28);
        PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, -3), new Vector3(AcademyRooms.Width - 1, 1, 1.6f)));
        set.Floor.Add<SoundsUnderfoot>(it => it.stepSoundGroup = "sfx_step_wood");
        PlaySetHandling.AddWalks(services, set.Floor);

        scene.AddFigure(Heroes.Zuvia, -1.7f, -1.6f);
        scene.AddFigure(Heroes.Thudd, 0.9f, -1.2f);
        scene.AddFigure(Heroes.Kippo, 3, -2.2f);
        scene.AddBall(Toys.StarBall, -0.4f, -2.9f);
        Treadmill.AddTo(scene, new Vector3(-5.2f, 0, 1.7f), new RideColors(Bright.Lime, AcademyRooms.Cream, Bright.Pink));
        AcademyDoors.AddTo(
            scene,
            (set.BalanceDoor, SceneName.ValorixAcademy_ThuddBalance),
            (set.PoseDoor, SceneName.ValorixAcademy_ZuviaWall),
            (set.YarnDoor, SceneName.ValorixAcademy_KippoWebSwing));
        scene.PlayMusic("play_main_music_loop");
    }
}
