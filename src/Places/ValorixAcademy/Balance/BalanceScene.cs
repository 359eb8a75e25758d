/*
 * Puts the whole balance scene together. Build first adds the services, the scenery and the
 * camera, then has AddGame make the wall of bricks, the belt, Thudd and the game, and last adds
 * what needs a finished game: the tuning panel and the intro. The wall's grid and its pegged
 * bricks hang on one pivot, so they turn together. The camera is steered through a point that it
 * follows, which the intro and the camera controller are both given.
 */
using Bravonauts.Belts;
using Bravonauts.BrickBuilding;
using Bravonauts.Cameras;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Thudd balances what the child builds.</summary>
public static class BalanceScene
{
    private const int Columns = 24;
    private const float Pitch = 2;

    /// <summary>Of the plinth's underside, on Thudd's head.</summary>
    private const float HeadHeight = 2.82f;

    /// <summary>Where the plinth turns, and where its bricks have their middle.</summary>
    private static readonly Vector3 Pivot = new(0, HeadHeight + BrickGrid.Layer * 1.5f, ThuddBalancesActivity.TargetDepth);

    /// <summary>
    /// Both ends are handed to the intro. The followed point itself is created at CameraEnd.
    /// </summary>
    private static readonly Vector3 CameraStart = new(0, 2.2f, -9);
    private static readonly Vector3 CameraEnd = new(0, 3.3f, -14.2f);

    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        services.Add<SceneScreenEventLogger>(it => it.sceneName = scene.Name);
        services.Add<BuildAndPlaySpawnLimitService>();
        BalanceSet set = BalanceSet.AddTo(scene);
        SceneObject paths = PlaySetPaths.AddTo(scene, highest: 0.4f);
        paths.Close(new Vector3(-10.6f, 0, -5), new Vector3(10, 2, 10));
        paths.Close(new Vector3(10.6f, 0, -5), new Vector3(10, 2, 10));
        // Whoever wants to move the picture moves this point, not the camera: the view below takes
        // it as its target.
        Transform follow = scene.Point(CameraEnd);
        BasicFollowTransformCameraTarget view = scene.Create("View")
            .Add<BasicFollowTransformCameraTarget>(it => (it.target, it.rotation) = (follow, new Vector3(Pitch, 0, 0)));
        KeepsWidth.Of(PlaySetCamera.AddTo(scene, CameraEnd, Pitch, view, fieldOfView: 25.8f).GetInChildren<Camera>()!);
        PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, -3), new Vector3(AcademyRooms.Width - 1, 1, 1.6f)));
        set.Floor.Add<SoundsUnderfoot>(it => it.stepSoundGroup = "sfx_step_wood");
        PlaySetHandling.AddWalks(services, set.Floor);

        // Needs the scenery and the followed point from above. The panel and the intro below need
        // its result, the panel even its plinth creator.
        ThuddBalancesActivity game = AddGame(scene, services, set, follow);
        BalancePanel.AddTo(scene, game);
        BalanceIntro.AddTo(scene, game, follow, scene.Point(CameraStart), scene.Point(CameraEnd));
        // 1.6 less than the belt keeps the row of balls 0.8 inside it at either end.
        DustBalls.AddTo(scene, new Vector3(0, 0.27f, BalanceSet.BeltDepth - 0.5f), BalanceSet.BeltLength - 1.6f, count: 5);
        set.Podium.AnswerTouch("sfx_boing_small", Particles.Sparkle, new Vector3(0, 0.6f, -1.5f));
        set.Funnel.AnswerTouch("sfx_pipe_burp_4", Particles.DustPuff, new Vector3(0, -0.1f, -0.3f));
        set.Basket.AnswerTouch("sfx_pipe_burp_2", Particles.DustPuff, new Vector3(0, 0.7f, 0));
        AcademyDoors.AddTo(scene, (set.WayOut, SceneName.ValorixAcademy_main));
        scene.PlayMusic("play_VA_ThuddBalance_music");
    }

    private static ThuddBalancesActivity AddGame(Scene scene, SceneObject services, BalanceSet set, Transform follow)
    {
        // The middle of the leftmost cell, so that the grid lies evenly about the pivot: the
        // middles of 24 cells span 23 studs, 11.5 to each side, and the pivot falls between the
        // two middle columns.
        Vector3 firstCell = Pivot - new Vector3((Columns - 1) * BrickGrid.Stud / 2, 0, 0);
        BuildYourOwnController wall = BrickWall.AddBare<BuildYourOwnController>(scene, services, firstCell, Columns);

        // Held and loose bricks are before the plinth, over the belt.
        const float forward = ThuddBalancesActivity.TargetDepth - BalanceSet.BeltDepth;
        (wall.Byo_Settings.hasZOffsetWhenUnpegged, wall.Byo_Settings.zOffsetWhenUnpegged, wall.Byo_Settings.BlockedBrickForwardDistance) =
            (true, forward, forward);
        wall.Byo_Settings.SmoothPegSnapping = true;

        // Whoever lets go too high still hits the plinth.
        wall.Byo_Settings.MagnetRadius = 5;
        Transform pivot = scene.Create("Pivot", wall.Transform).Transform;
        // Placed before anything hangs on it; moved later, it would carry the grid and the pegged
        // bricks along.
        pivot.Position = Pivot;
        // From here on the grid turns with the pivot, and so do the pegged bricks. Cells stay true
        // to the plinth however far it tilts.
        wall.gridScale.SetParent(pivot);
        wall.peggedParent.SetParent(pivot);

        // What rests on the plinth begins above the plinth's own row. All that is higher must rest on another brick.
        wall.peggedParent.Position += new Vector3(0, BrickGrid.Layer, 0);
        // The belt stands at TargetDepth - 2, so the forward distance given to the wall above
        // comes to 2 and brings loose bricks over it.
        SimpleConveyorBelt belt =
            ConveyorBelt.AddTo(scene, new Vector3(0, 0, BalanceSet.BeltDepth), new RideColors(Bright.Sky, Bright.Sun),
                BalanceSet.BeltLength, hasButton: false);
        belt.MaxSpeed = 0.7f;
        SceneObject thudd = CastFigure.Make(Heroes.Thudd);
        scene.Add(thudd);
        return scene.Create("Game").Add<ThuddBalancesActivity>(game =>
        {
            (game.conveyorBelt, game.byoController, game.rotationParent) = (belt, wall, pivot);
            // In the same place as the pivot, but an object of its own that does not turn with it.
            game.referencePoint = scene.Point(Pivot);
            game.tiltFactor = 0.16f;
            // The plinth is put under the pivot too, and thus tilts with what is built on it.
            game.plinthCreator = PlinthParts.AddTo(scene, wall, pivot);
            game.brickDestruction = scene.Create("Destruction")
                .Add<BrickDestructionWithParticles>(it => it.destructionParticleSystem = PlinthParts.Burst);
            game.brickSpawnerObject = BalanceBricks.AddTo(scene, wall, set);
            game.initialBrickPosition = scene.Point(Pivot + new Vector3(0, 3, 0));
            game.thuddCameraController = scene.Create("Camera controller").Add<ThuddBalanceCameraController>(it =>
            {
                // The followed point, not the camera object.
                it.camera = follow;
                // The higher the target, the further up and back: height 4 keeps CameraEnd, height
                // 6 goes to (0, 4.2, -15.6).
                it.cameraTargetMappings =
                    [new() { targetHeight = 4, cameraPosition = CameraEnd },
                        new() { targetHeight = 6, cameraPosition = CameraEnd + new Vector3(0, 0.9f, -1.4f) }];
            });
            (game.mainActor, game.snapPeg) = (thudd.Get<MonoActor>(), set.Podium.Find("Stand")!.Add<MonoSnapPeg>());
            // Half a turn about Y, as on the stands of the hoverboards.
            game.snapPeg.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
            (game.targetsParent, game.targetPrefab) = (scene.Create("Targets").Transform, TargetLook.Template.Get<BrickTriggerTarget>());
            // The shared static table, not a copy: a change to it at run time would outlast this
            // scene.
            game.difficultyProgression = BalanceRounds.All;
            (game.confettiParticles, game.fallingTrailPrefab) = (PlinthParts.Feast, PlinthParts.Trail);
        });
    }
}
