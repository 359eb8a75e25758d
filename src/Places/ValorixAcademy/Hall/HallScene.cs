/*
 * Puts the hall together in one pass, in which later steps use what earlier ones return. HallSet
 * supplies the floor, doors and furniture, AddCamera the point to follow, and the figures become
 * the heroes of the intro, which therefore comes last. AddThingsToTouch gives the furniture its
 * answers to a touch.
 */
using Bravonauts.Rides;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Where heroes train: a treadmill, a television, an organ full of sandwiches, and the doors to all the games.</summary>
public static class HallScene
{
    /// <summary>
    /// The same x at which HallSet stands the organ. When the scene starts, PositionByResolution
    /// sets it again to suit the window.
    /// </summary>
    private const float OrganPlace = 6;

    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        services.Add<SceneScreenEventLogger>(it => (it.sceneName, it.logOnlyWhenComingFromMainMenu) = (scene.Name, true));
        HallSet set = HallSet.AddTo(scene);
        SceneObject paths = PlaySetPaths.AddTo(scene, highest: 0.4f);
        // Measured from where the camera ends up, not from where the intro begins.
        paths.KeepInPicture(HallIntro.CameraEnd, HallIntro.FieldOfView);
        Transform follow = HallIntro.AddCamera(scene);
        PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, -3), new Vector3(AcademyRooms.Width - 1, 1, 1.6f)));
        set.Floor.Add<SoundsUnderfoot>(it => it.stepSoundGroup = "sfx_step_wood");
        PlaySetHandling.AddWalks(services, set.Floor);

        AddThingsToTouch(scene, services, set);
        // The order matters to HallIntro: the first figure becomes the child's hero, and they
        // enter in this sequence. Their places here are also where they land.
        MonoActor[] heroes = [scene.AddFigure(Heroes.Zuvia, -0.8f, -1.5f), scene.AddFigure(Heroes.Thudd, 0.9f, -1.2f),
            scene.AddFigure(Heroes.Kippo, 2.7f, -2.4f)];
        scene.AddBall(Toys.StarBall, -0.4f, -2.9f);
        AcademyDoors.AddTo(
            scene,
            (set.BalanceDoor, SceneName.ValorixAcademy_ThuddBalance),
            (set.PoseDoor, SceneName.ValorixAcademy_ZuviaWall),
            (set.YarnDoor, SceneName.ValorixAcademy_KippoWebSwing));
        InvitesInTurn.AddTo(scene, set.BalanceDoor, set.Organ, set.PoseDoor, set.YarnDoor);
        HallIntro.AddTo(scene, set, follow, heroes);
    }

    private static void AddThingsToTouch(Scene scene, SceneObject services, HallSet set)
    {
        TreadmillActivity treadmill =
            Treadmill.AddTo(scene, new Vector3(-5.3f, 0, 1.1f), new RideColors(Bright.Lime, AcademyRooms.Cream, Bright.Pink));
        // This place holds only for a moment, since KeenRunner puts the figure on the treadmill
        // after two frames.
        scene.AddFigure(People.Momo, -4.4f, -0.4f).SceneObject.Add<KeenRunner>(it => it.treadmill = treadmill);
        SkippingRope.AddTo(scene, new Vector3(-4.55f, 0, 5.1f), 8);
        SandwichOrgan.AddTo(set.Organ);
        set.Organ.Add<PositionByResolution>(it =>
        {
            it.objectTransform = set.Organ.Transform;
            // Between the two shapes the place is blended: a window of 18 to 9 lies 0.4 of the
            // way, which gives 6.16. Beyond either end it stays at 6 or 6.4.
            it.positions = [new() { resolution = new Vector2(16, 9), xPosition = OrganPlace },
                new() { resolution = new Vector2(21, 9), xPosition = OrganPlace + 0.4f }];
        });
        set.Television.MakeTouchable();
        // Relies on the services already carrying a TouchSounds; without one this fails.
        services.Get<TouchSounds>()!.things.Add(set.Television);
        set.Television.Add<ValorixTrainingTVScreensaver>(it => it.touchInputComponent = set.Television.Get<TouchInputComponent>());
        foreach (SceneObject lamp in set.Lamps)
        {
            lamp.AnswerTouch("sfx_Zbv_lightSwitch", swing: 12);
        }

        foreach (SceneObject poster in set.Posters)
        {
            poster.AnswerTouch("sfx_star", Particles.Stars, new Vector3(0, 0, -0.2f), swing: 9);
        }
    }
}
