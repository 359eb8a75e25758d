/*
 * Builds the whole street and wires its parts together. The order matters: the hero comes before
 * the corners, which all take him, and the pedestrians before the corner that borrows them.
 * Touches and camera come after the corners, since they look up the riding lane and the motorbike
 * that MotorbikeCorner has made. AddCamera also adds the opening ride, which begins by itself when
 * its component starts.
 */
using Bravonauts.Cameras;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>A long street with five corners in which something is always to be done, and a hero who likes to do it.</summary>
public static class StarbraveScene
{
    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        SceneObject ground = StreetGround.AddTo(scene);
        StreetHouses.AddTo(scene, StreetPlan.Whole);
        StreetGround.AddPaths(scene);
        Starbrave hero = CommandedFigure.AddHeroTo(scene, StreetPlan.CatRescue.At(-7.4f, -0.5f));
        Pedestrians pedestrians = Pavement.AddTo(scene);
        StreetCorner[] corners =
        [
            GarbageCorner.AddTo(scene, hero),
            CarServiceCorner.AddTo(scene, hero),
            CatRescueCorner.AddTo(scene, hero, pedestrians),
            MotorbikeCorner.AddTo(scene, hero),
            MazeStandCorner.AddTo(scene, hero),
        ];

        services.Add<TouchSounds>();
        services.AddSky();
        // The lane is found by the name that MotorbikeCorner gives it, and exists only once the
        // corners are built.
        PlaySetHandling.MarkTouches(services, [ground, scene.Find("Riding lane")!]);
        // Only the layer Default counts as floor to walk on. The riding lane has the layer Touch
        // and answers fingers through Road.
        ground.Add<FloorDemo>(floor => (floor.ActiveBrickling, floor.walkableLayerMask) = (hero, 1 << Layers.Default));
        Array.ForEach(StreetPlan.Borders, x => LemonTree.AddTo(scene, x));
        AddCamera(scene, corners, hero);
        scene.PlayMusic("play_starbrave_music");
    }

    private static void AddCamera(Scene scene, StreetCorner[] corners, Starbrave hero)
    {
        SceneObject eye = scene.Create("Camera");
        Camera camera = eye.Add<Camera>();
        eye.Add<MainCameraInstaller>(installer => installer.toInstall = camera);
        eye.Add<EventSystem>();
        eye.Add<FillsWindow>(static window => window.shapes = PictureShapes.PlaySet);
        // Focus points are taken in the order of the corners, the same order that the handler
        // below gets.
        CameraDemo follow = eye.Add<CameraDemo>(it =>
            (it.focusPoints, it.TargetTransform) = ([.. corners.Select(static corner => corner.FocusPoint)], hero.Transform));
        follow.OnFocusPointChange.Call(eye.Add<FocusPointChangeHandler>(it => (it.corners, it.starbrave) = ([.. corners], hero)),
            static (it, point) => it.HandleCameraFocusChange(point));
        // Single throws unless there is exactly one motorbike in the scene, so a second one needs
        // another way to choose. The ride runs from the right of the lane to the left, and the
        // floor mark lies in the cat's corner, where he walks afterwards.
        eye.Add<OpeningSequenceStarbrave>(it =>
        {
            (it.starbrave, it.motorbike, it.cameraConroller) = (hero, scene.FindAll<Motorbike>(includeInactive: true).Single(), follow);
            (it.driveFrom_Ref, it.driveTo_Ref) =
                (MotorbikeCorner.Mark(scene, "Drive from", RidingPlan.Arrival),
                    MotorbikeCorner.Mark(scene, "Drive to", RidingPlan.GettingOff));
            it.starbraveFloorMark_Ref = MotorbikeCorner.Mark(scene, "Floor mark", StreetPlan.CatRescue.At(-2.6f, -1.7f));
        });
    }
}
