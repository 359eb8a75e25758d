using Bravonauts.Cameras;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>A long street with five corners in which something is always to be done, and a hero who likes to do it.</summary>
public static class StarbraveScene
{
    public static void Build(Scene scene)
    {
        PlaySetServices.AddTo(scene);
        SceneObject ground = StreetGround.AddTo(scene);
        StreetHouses.AddTo(scene, StreetPlan.Whole);
        PlaySetPaths.AddTo(scene).KeepBetween(StreetPlan.Whole.Left, StreetPlan.Whole.Right, StreetPlan.Front);
        StreetCorner[] corners =
        [
            GarbageCorner.AddTo(scene), CarServiceCorner.AddTo(scene), CatRescueCorner.AddTo(scene), MotorbikeCorner.AddTo(scene), MazeStandCorner.AddTo(scene),
        ];

        SceneObject hero = Doll.Make(Heroes.Starbrave);
        hero.Transform.Position = StreetPlan.CatRescue.At(-3, -1.5f);
        scene.Add(hero);
        AddCamera(scene, corners, hero.Transform);
    }

    private static CameraDemo AddCamera(Scene scene, StreetCorner[] corners, Transform hero)
    {
        SceneObject eye = scene.Create("Camera");
        Camera camera = eye.Add<Camera>();
        eye.Add<MainCameraInstaller>(installer => installer.toInstall = camera);
        eye.Add<EventSystem>();
        return eye.Add<CameraDemo>(it => (it.focusPoints, it.TargetTransform) = ([.. corners.Select(static corner => corner.FocusPoint)], hero));
    }
}
