/*
 * Fills an empty scene with the hall, in one pass through Build, which leaves the loose toys to
 * AddToys. Nothing is stored here: what is made early is handed on to what comes later, and that
 * fixes the order. The services go to the handling and the arrival, the key and both doors to the
 * range corner, and the heroes and door positions to the arrival. X runs along the hall, and z
 * from the negative front to the back wall at Depth.
 */
namespace Bravonauts.Places.RobotTraining;

/// <summary>From left to right: the shooting range, the hall with its winding key, the doors to the course and to the robot, and the gym.</summary>
public static class RobotHallScene
{
    private const float Width = 57;
    private const float Depth = 6.5f;
    private const float Middle = 2.6f;
    /// <summary>
    /// Walking ends here and at Right, well inside the room: Width laid around Middle reaches from
    /// -25.9 to 31.1.
    /// </summary>
    private const float Left = -17.9f;
    private const float Right = 24;

    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        services.Add<SceneScreenEventLogger>(it => (it.sceneName, it.logOnlyWhenComingFromMainMenu) = (scene.Name, true));
        services.Add<SaveActiveHeroController>();
        RobotLook.Light.AddTo(scene, Width);
        SceneObject floor = Rooms.Walls(Width, 10, Depth, RobotLook.Chocolate, RobotLook.DeepMint, RobotLook.Mint)
            .AddTo(scene, new Vector3(Middle, 0, 0));
        SceneObject paths = PlaySetPaths.AddTo(scene);
        paths.KeepBetween(Left, Right);

        // Nobody gets lost between toys and wall.
        paths.Close(new Vector3(Middle, 0, Depth), new Vector3(Width, 2, 8));
        PlaySetViews.AddTo(scene, left: RangeCorner.Place.X, first: 0, right: 19.5f);
        // Right - Left + 10 gives 51.9, so around Middle this strip reaches from about -23.4 to
        // 28.6, past both ends of the walk.
        PlaySetHandling.AddTo(services, front: (new Vector3(Middle, -0.5f, -3.4f), new Vector3(Right - Left + 10, 1, 1.6f)));
        floor.Add<SoundsUnderfoot>(it => it.stepSoundGroup = "sfx_step");
        PlaySetHandling.AddWalks(services, floor);

        RobotLook.AddWallCogs(scene, new Vector3(10.5f, 0, Depth - 0.12f), 39, RobotLook.Chocolate);
        SceneObject key = WindingKey.AddTo(scene, new Vector3(-0.6f, 0, Depth - 0.6f));
        RollingCogs.AddTo(scene, new Vector3(0.6f, 0, Depth - 0.55f), 10);
        SceneObject course = RobotDoors.ToCourse.AddTo(scene, new Vector3(4.4f, 0, Depth - 0.35f));
        SceneObject hangar = RobotDoors.ToHangar.AddTo(scene, new Vector3(8.3f, 0, Depth - 0.35f));
        RobotDoors.AddTo(scene, (course, SceneName.ValorixTrainingDayTwo_ObstacleCourse), (hangar, SceneName.ValorixTrainingDayTwo_Bots));
        // Needs the key and both doors, so it can't move above them.
        RangeCorner.AddTo(scene, key, course, hangar);

        MonoActor[] heroes = [scene.AddFigure(Heroes.Kippo, 0.1f, -2.5f), scene.AddFigure(Heroes.Thudd, 1.8f, -0.9f),
            scene.AddFigure(Heroes.Voltan, 3.4f, -2.3f)];
        AddToys(scene);
        GymCorner.AddTo(scene);
        HallArrival.AddTo(scene, services, heroes, course.Transform.Position, hangar.Transform.Position);
    }

    private static void AddToys(Scene scene)
    {
        MusicBoxDancer.AddTo(scene, new Vector3(-3.3f, 0, 3), RobotLook.Colors, People.Tilla);
        SceneObject bench = Furniture.Bench.AddTo(scene, new Vector3(6.5f, 0, 1.5f), -8);
        // The figure is made next to the bench and handed to the seat, so the two places have to
        // be moved together.
        bench.AddSeat(Traits.Sitting).optionalInitialActor = scene.AddFigure(People.Momo, 6, 1.4f);
        scene.AddBall(Toys.StarBall, 0.5f, -3);
        ShowBell.AddTo(scene, new Vector3(10.7f, 0, 3.6f), RobotLook.Colors);
        BubbleTreasure.AddTo(scene, Bright.Sun, new Vector3(2.5f, 3.7f, -1.2f), new Vector3(-4.6f, 3.2f, -1.2f), new Vector3(6.6f, 3.3f, -1.2f));
        scene.AddThing(Thing.Make(PrizeLooks.Robot), 5.3f, -1.8f);
    }
}
