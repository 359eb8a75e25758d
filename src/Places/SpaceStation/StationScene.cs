namespace Bravonauts.Places.SpaceStation;

/// <summary>A sunny station before a round window full of planet. Each corner of play is in a folder of its own.</summary>
public static class StationScene
{
    /// <summary>Where the child begins: before the great window.</summary>
    private const float FirstView = 0.6f;

    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        services.Add<SceneScreenEventLogger>(it => (it.sceneName, it.logOnlyWhenComingFromMainMenu) = (scene.Name, true));
        StationLook.Light.AddTo(scene, width: 42);
        SceneObject floor = StationWalls.AddFloor(scene);
        SceneObject windowWall = StationWalls.WindowWall.AddTo(scene, StationPlan.Window with { Y = 0 });
        WallPaintings.AddTo(scene, windowWall);
        IReadOnlyList<SceneObject> lamps = StationThings.AddLamps(scene);
        PlanetOutside.AddTo(scene);
        DriftingSlipper.AddTo(scene);
        ShootingStars.AddTo(scene);
        Sweeper.AddTo(scene);

        SceneObject paths = PlaySetPaths.AddTo(scene);
        paths.KeepBetween(StationPlan.Left, StationPlan.Right);

        // Nobody is to be seen behind the brick machine.
        paths.Close(new Vector3(StationPlan.Lab.Middle, 0, StationPlan.Back), new Vector3(StationPlan.Lab.Width, 2, 5));
        PlaySetViews.AddTo(scene, left: StationPlan.Garden.Middle, FirstView, right: StationPlan.Airlock.Middle);
        PlaySetHandling.AddTo(services, front: (new Vector3(-3, -0.5f, -3.4f), new Vector3(44, 1, 1.6f)));
        floor.Add<SoundsUnderfoot>(it => it.stepSoundGroup = "sfx_step");
        PlaySetHandling.AddWalks(services, floor);

        // Only a hero takes the picture along: a visitor would walk to its edge, and the child would get no farther.
        FilterTraitVisibleActorsWalkOnTapStrategy walkers = services.GetInChildren<FilterTraitVisibleActorsWalkOnTapStrategy>()!;
        walkers.mustHaveTraits.Add(Traits.Hero);
        walkers.cannotHaveTraits.Add(Traits.Sleeping);
        PlaySetHandling.MarkTouches(services, [windowWall, .. StationWalls.AddTo(scene)]);

        StationPlan plan = new(scene, services, floor, scene.AddGuest(Heroes.Bristle, -3.6f, -1.6f), scene.AddGuest(Heroes.Barkus, -0.9f, -1.3f));
        LittleCrew.AddTo(plan);
        ComposablePeggedActivity bunk = BunkCorner.AddTo(plan);
        BunkCorner.AddPipe(plan);
        SceneObject console = ConsoleCorner.AddTo(plan, windowWall, lamps);
        AirlockCorner.AddTo(plan);
        LabCorner.AddTo(plan);

        // The others call by themselves.
        InvitesInTurn.AddTo(scene, console, GardenCorner.AddTo(plan));
        StationThings.KeepFew(scene);
        Night.AddTo(scene, new Vector3(-6.15f, 0, 5.1f), darkness: 0.76f);
        StationOpening.AddTo(plan, bunk, StationClock.AddTo(plan, windowWall, new Vector3(5, 5.2f, -0.25f)), FirstView);
    }
}
