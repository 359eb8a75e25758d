/*
 * Builds the whole place in one go: wall, camera, hero, puzzle and lights are created here and
 * handed to each other. A single CircuitPuzzleController, the object "Signals", goes to the room,
 * the flow and the blinking socket, so that they work on the same puzzle. Hero, camera and fuse
 * box are placed by CircuitSet.Way at x = -22, 0 and 22. The wall looks alike at -22 and 22, so
 * the camera's pan location and its reset location show the same picture.
 */
using Bravonauts.Cameras;
using Bravonauts.Celebrations;

namespace Bravonauts.Places.PartyTower;

/// <summary>A wall of wires to turn until there is light, and then the next one.</summary>
public static class CircuitScene
{
    /// <summary>
    /// Shared by the camera rig and by the view that AddRoom sets up. With two different values the
    /// picture would tilt when one takes over from the other.
    /// </summary>
    private const float Pitch = 3;
    private const float FieldOfView = 32;

    /// <summary>
    /// The other camera places are this one with another X, so height and distance stay the same
    /// along the way.
    /// </summary>
    private static readonly Vector3 Eye = new(0, 4.1f, -17.5f);

    /// <summary>From the middle of both ends of the way: there he lands, and from there he comes.</summary>
    private static readonly Vector3 BeforeFuseBox = new(-1, 0, -0.6f);

    /// <summary>A few wires at first, then a way through the whole wall.</summary>
    private static readonly (float Share, float Shortest, float Longest)[] Tiers =
        [(0.4f, 0.28f, 0.36f), (0.5f, 0.39f, 0.5f), (0.6f, 0.5f, 0.67f), (0.7f, 0.61f, 0.84f)];

    /// <summary>
    /// The order counts: AddRoom needs the signals and the hero, and the hat needs the flow that
    /// AddCircuits returns.
    /// </summary>
    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        services.Add<TouchSounds>();
        SceneObject floor = CircuitSet.AddTo(scene);
        SceneObject rig = PlaySetCamera.AddTo(scene, Eye, Pitch, fieldOfView: FieldOfView);
        PlaySetPaths.AddTo(scene);
        PlaySetHandling.MarkTouches(services, [floor]);
        services.AddSky(CircuitSet.WallDepth + 0.5f);

        CircuitPuzzleController signals = scene.Create("Signals").Add<CircuitPuzzleController>();
        MonoActor hero = scene.AddFigure(Heroes.Pintor with { Size = 0.66f }, -CircuitSet.Way, -0.4f);
        AddRoom(scene, signals, hero, rig.Get<CameraDriver>()!);
        CircuitPuzzleFlow flow = AddCircuits(scene, signals);
        RingingHat.AddTo(scene, flow, hero);

        SceneObject bulb = CircuitSet.AddGreatBulb(scene, new Vector3(7.3f, 0, 0.1f));
        CircuitPuzzlePartyLight light = CircuitSet.AddSocketLight(bulb);
        // Get finds the touch component on the socket itself, which AddGreatBulb has already given
        // its touch box and its answer to a touch.
        bulb.Add<BlinksWhenTouched>(it => (it.touch, it.signals, it.light) = (bulb.Get<TouchInputComponent>(), signals, light));
        AddLamps(scene);
        SparkMouse.AddTo(scene, new Vector3(-5, 0.05f, 1.05f), -8, 5.5f);
        SparkMouse.AddTo(scene, new Vector3(3, 0.05f, 0.9f), -6, 5.5f);
    }

    private static void AddRoom(Scene scene, CircuitPuzzleController signals, MonoActor hero, CameraDriver camera)
    {
        // Stands at x = -22, the same point as cameraResetLocation below. Move one and the other
        // must follow.
        SceneObject view = scene.Create("View", Eye with { X = -CircuitSet.Way });
        view.Add<BasicFollowTransformCameraTarget>(it => (it.target, it.rotation, it.priority) = (view.Transform, new Vector3(Pitch, 0, 0), 1));
        SceneObject confetti = scene.Create("Confetti");
        confetti.Add<ConfettiOnSceneEventSpawner>(it => (it.confettiParticles, it.zPos) = (Particles.ConfettiSpray.Get<ParticleSystem>(), 0));
        SceneObject bricks = scene.Create("Bricks");
        // Both sets hold the same three colours, the second shifted by one, so at the same index
        // they differ: cyan beside lemon, lemon beside violet, violet beside cyan.
        bricks.Add<CircuitPuzzleBrickSwitcher>(it => it.brickSets =
        [
            CircuitSet.AddBricks(scene, new Vector3(-5.2f, 0, -2.8f), turn: 14, TowerLook.Cyan, TowerLook.Lemon, TowerLook.Violet),
            CircuitSet.AddBricks(scene, new Vector3(4.4f, 0, -3), turn: -18, TowerLook.Lemon, TowerLook.Violet, TowerLook.Cyan),
        ]);
        SceneObject fuseBox = CircuitSet.AddFuseBox(scene);
        scene.Create("Circuit room").Add<CircuitPuzzleActivity>(it =>
        {
            (it.circuitPuzzleController, it.circuitPuzzleBrickSwitcher, it.pintor) = (signals, bricks.Get<CircuitPuzzleBrickSwitcher>(), hero);
            (it.startLocation, it.jumpAwayLocation) =
                (scene.Point(BeforeFuseBox with { X = BeforeFuseBox.X - CircuitSet.Way }),
                    scene.Point(BeforeFuseBox with { X = BeforeFuseBox.X + CircuitSet.Way }));
            it.electricParticle = Particles.ElectricBurst.Get<ParticleSystem>();
            it.confettiSpawner = confetti.Get<ConfettiOnSceneEventSpawner>();
            (it.circuitBrokenEvent, it.circuitFixedEvent) = (LightBulb.CircuitBroken, LightBulb.CircuitFixed);
            it.wayOut = StrawUp.AddTo(scene, new Vector3(-7.6f, 0, 0.3f));
            it.panningBrick = fuseBox;
            // Read while the box still stands where AddFuseBox put it, at x = 22. The end point
            // keeps its height and depth and changes only X, so the box slides straight along the
            // wall to -22.
            it.panningBrickStartLocation = scene.Point(fuseBox.Transform.Position);
            it.panningBrickEndLocation = scene.Point(fuseBox.Transform.Position with { X = -CircuitSet.Way });
            it.concertCameraTargetObject = view;
            it.cameraStartLocation = scene.Point(Eye);
            // From the circuit at x = 0 to the far end at 22. The reset location is the twin of
            // this one at -22, from where the next circuit is again 22 away.
            it.cameraPanLocation = scene.Point(Eye with { X = CircuitSet.Way });
            it.cameraResetLocation = scene.Point(Eye with { X = -CircuitSet.Way });
            (it.cameraPanSpeed, it.cameraDriver) = (22, camera);
            (it.enterSceneSG, it.exitSceneSG) = ("sfx_phpt_circuit_comes", "sfx_phpt_circuit_goes");
            (it.puzzleScrambleSG, it.puzzleCompleteSG) = ("sfx_phpt_circuit_breaks", "sfx_phpt_circuit_light");
            it.celebrationSGs = ["sfx_Zbv_crowd_wild_cheers"];
        });
    }

    /// <summary>Along the top of the circuit. They blink when it is whole.</summary>
    private static void AddLamps(Scene scene)
    {
        SceneObject lamps = scene.Create("Lamps");
        // AddLamp returns only the shining half of each lamp, so the pool switches the glow while
        // the dark lamp stays in place. Nine lamps 0.625 cells apart span 5 cells, from the middle
        // of the first column to that of the sixth.
        lamps.Add<GameObjLightsPool>(it => it.glows = [.. Enumerable.Range(0, 9).Select(i => CircuitSet.AddLamp(lamps, i))]);
        // Must come after the pool, which Get looks up on the same object.
        lamps.Add<CircuitLightsFlashAll>(it => it.gameObjLightsPool = lamps.Get<GameObjLightsPool>());
        lamps.Add<LightShowSimpleSequence>(it => it.lightShowGroups = [new() { lightShowObjs = [lamps] }]);
        // Listens to the very event that the room gets as circuitFixedEvent and that wakes the
        // bulbs.
        lamps.Add<LightShowController>(it => (it.flashableSequenceObj, it.flashEvent) = (lamps, LightBulb.CircuitFixed));
    }

    private static CircuitPuzzleFlow AddCircuits(Scene scene, CircuitPuzzleController signals)
    {
        // The grid begins at the middle of the lower left cell and steps by the size the tiles are
        // built with. Another cell size here would leave gaps or overlaps.
        RandomPipePuzzleGenerator generator = scene.Create("Circuits").Add<RandomPipePuzzleGenerator>(it =>
        {
            (it.grid, it.cellSize) = (scene.Point(CircuitSet.FirstCell), CircuitWires.Cell);
            (it.startPiecePrefab, it.endPiecePrefab, it.piecePrefabMappings) =
                (CircuitWires.MakeStart(), CircuitWires.MakeEnd(), CircuitWires.MakeWires());
            it.startCellRangeYAxis = (0, 2);
            (it.generateFillerPieces, it.fillerPiecePrefabs) = (true, CircuitWires.MakeFillers());
        });
        return scene.Create("Flow").Add<CircuitPuzzleFlow>(it =>
        {
            (it.pipePuzzleGenerator, it.circuitPuzzleController, it.numberOfLoopsToIncreaseDifficulty) = (generator, signals, 2);
            // Keeps the order of Tiers, easiest first. The first asks for a share of 0.4 and a
            // route between 0.28 and 0.36; the routes of the last two tiers overlap between 0.61
            // and 0.67.
            it.difficultyIncreases =
                [.. Tiers.Select(static tier =>
                    new CircuitPuzzleFlow.DifficultyIncrease { percentMessUpTier = tier.Share, minRouteLength = tier.Shortest,
                        maxRouteLength = tier.Longest })];
        });
    }
}
