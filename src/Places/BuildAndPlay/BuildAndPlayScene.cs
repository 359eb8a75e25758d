using Bravonauts.BrickBuilding;
using Bravonauts.Cameras;

namespace Bravonauts.Places.BuildAndPlay;

/// <summary>A meadow of butter, one long row of studs, and drawers full of bricks, friends and things.</summary>
public static class BuildAndPlayScene
{
    private const int Plates = 13;
    private const float FieldOfView = 30;
    private const float Pitch = 4;

    /// <summary>Where friends and things fall down: before the wall.</summary>
    private const float Front = -1.2f;

    private static readonly Vector3 Eye = new(0, 3, -14);

    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        services.Add<SceneScreenEventLogger>(it => it.sceneName = scene.Name);
        float half = Plates * 8 * BrickGrid.Stud / 2;
        BuildAndPlaySet set = BuildAndPlaySet.AddTo(scene, half * 2);
        SceneObject paths = PlaySetPaths.AddTo(scene);
        paths.KeepBetween(-half, half, front: -3.4f);

        // Nobody walks through what was built, or gets lost behind it.
        paths.Close(new Vector3(0, 0, 20.1f), new Vector3(half * 2, 2, 40));
        SceneObject rig = AddCamera(scene);
        PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, -3), new Vector3(half * 2, 1, 1.6f)));
        PlaySetHandling.AddWalks(services, set.Ground);
        set.Ground.Add<SoundsUnderfoot>(it => it.stepSoundGroup = "sfx_step_wood");
        services.AddSky(BuildAndPlaySet.LastHills);

        BapByoController wall = BrickWall.AddTo<BapByoController>(scene, services, new Vector3(0, 0, 1), Plates, Bright.Blue);
        FollowBuilding(rig, wall, half);

        // Nobody loses a town that he can't see.
        wall.hooverOnlyVisible = true;
        BuildDrawers.AddTo(scene, services, wall, Front);
        BuildingsToBeginWith.AddTo(scene, wall, guest: scene.AddFigure(People.Tilla, 3.1f, Front));

        // To be found by those who walk along the wall.
        Structures.AddTo(scene, wall, Structures.Tower, column: 12);
        Structures.AddTo(scene, wall, Structures.Bridge, column: 22);
        Structures.AddTo(scene, wall, Structures.House, column: 74);
        foreach (float x in (ReadOnlySpan<float>)[-13.5f, -5.6f, 6.8f, 14.2f])
        {
            SurpriseHouse.AddTo(scene, new Vector3(x, 0, 7.4f));
        }

        Wobbles.AddTo(set.Hills, wall);
        Snail.AddTo(scene, -half);
        scene.AddFigure(Heroes.Kippo, -2, Front);
        scene.AddFigure(Heroes.Twirlo, 2.2f, Front - 0.3f);
        scene.PlayMusic("play_BuildAndPlay_music");
    }

    private static SceneObject AddCamera(Scene scene)
    {
        InGameCameraView view = scene.Create("Views").Add<InGameCameraView>();
        SceneObject rig = PlaySetCamera.AddTo(scene, Eye, Pitch, view, FieldOfView);
        KeepsWidth width = KeepsWidth.Of(rig.GetInChildren<Camera>()!);
        (width.designedAspect, width.narrowestAspect) = (4 / 3f, 0.9f);
        view.olderCamera = rig.Add<InGameCameraController>();
        return rig;
    }

    /// <summary>The picture goes along with whoever was used last and with the brick in the hand.</summary>
    private static void FollowBuilding(SceneObject rig, BuildYourOwnController wall, float half)
    {
        rig.Add<BuildAndPlayCameraTargetStream>(it => it.buildYourOwnController = wall);
        InGameCameraController camera = rig.Get<InGameCameraController>()!;

        // A brick must not drift away under a finger that has come to rest.
        camera.cameraSmoothSpeed = 14;
        camera.cameraControllerStrategy = rig.Add<BuildingCameraStrategy>(it => (it.wall, it.left, it.right) = (wall, -half - 1, half + 1));
        camera.cameraTargets = [rig.Scene!.Create("Anchor", new Vector3(0, 0, Front)).Add<CameraTarget>(static anchor =>
            anchor.settingsGroups.Add(new() { referenceCameraSettings = [new() { refAspectRatio = new Vector2(16,
                9), position = Eye, rotation = new Vector3(Pitch, 0, 0) }] }))];
    }
}
