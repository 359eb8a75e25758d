/*
 * Puts the boss battle together in one run of Build, where later steps need what earlier ones
 * return. The set comes first, then the heroes, then the battle controller made from both. The
 * boat needs that controller, and the stage needs the boat. Puzzles, frogs and the party are tied
 * to the same controller, and the one list of heroes goes to the throwers, the battle, the stage
 * and the joke in the pipes.
 */
using Bravonauts.Cameras;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>Sparkjaw drinks the power station dry, and the child turns its pipes against him.</summary>
public static class BossBattleScene
{
    private const float FieldOfView = 32;
    private const float Pitch = 4;

    /// <summary>So narrow a window still shows everything from the pipe that leads away to the far battery.</summary>
    private const float NarrowestAspect = 1.62f;

    private static readonly Vector3 Eye = new(0, 4.2f, -16);

    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        BossBattleSet set = BossBattleSet.AddTo(scene);
        KeepsWidth width = KeepsWidth.Of(PlaySetCamera.AddTo(scene, Eye, Pitch, fieldOfView: FieldOfView).GetInChildren<Camera>()!);
        (width.designedAspect, width.shareAbove) = (NarrowestAspect, 0.75f);
        SceneObject paths = PlaySetPaths.AddTo(scene, isWide: true);
        paths.KeepBetween(left: -6.2f, right: 6.2f);
        // The closed box is 20 deep, so its middle lies 10 behind its front. The front comes to
        // -0.4 - 0.4 = -0.8, which keeps walkers 0.4 away from the edge of the quay.
        paths.Close(new Vector3(0, 0, 10 + BossBattleSet.QuayEdge - 0.4f), new Vector3(120, 4, 20));
        PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, -3.4f), new Vector3(13, 1, 1.6f)));
        PlaySetHandling.AddWalks(services, set.Ground);
        set.Ground.Add<SoundsUnderfoot>(it => it.stepSoundGroup = "sfx_step_grass");
        services.AddSky(distance: 9);

        List<MonoActor> heroes =
            [scene.AddFigure(Heroes.Twirlo, -2.6f, -1.6f), scene.AddFigure(Heroes.Kippo, -1.1f, -2.1f),
                scene.AddFigure(Heroes.Driftwing, 1.2f, -1.7f)];
        ThrowingTarget.AddThrowers(scene, heroes);
        SparkjawPipePuzzleController battle = PowerPlant.AddTo(scene, set, heroes);
        KVS_BoatActivity trips = RiverBoat.AddTo(scene, battle);
        SparkjawStage.AddTo(scene, set, battle, trips.boat!, heroes);
        PipePuzzleBattleActivity puzzles = AddPuzzles(scene, battle);
        AddJoke(scene, set, puzzles, heroes);
        AddFrogs(scene, battle);
        PipeDoor.AddTo(scene, new Vector3(-6.3f, 0, -0.95f), turn: 60, SceneName.KippoVsSparkjaw);
        // PowerPlant.AddTo must have set celebrateSceneEvent by now.
        Party.AddTo(scene, battle.celebrateSceneEvent!);
        scene.PlayMusic("play_kvs_river_music");
    }

    private static PipePuzzleBattleActivity AddPuzzles(Scene scene, SparkjawPipePuzzleController battle)
    {
        // Stricter than the filter for taps below, which asks for LineSlinger alone. A line
        // slinger who is dragged, in the air, falling or sitting passes that one but not this one.
        SceneObject whoCan = scene.Carrier<TraitBasedActorFilter>(who =>
            (who.mustHaveAll, who.cannotHaveAny) = ([Traits.LineSlinger], [Traits.Dragged, Traits.InAir, Traits.Falling, Traits.Sitting]));
        PipePuzzleBattleActivity puzzles = scene.Create("Pipe puzzles").Add<PipePuzzleBattleActivity>(it =>
        {
            (it.puzzleSets, it.percentMessUpTiers) = (PipeWalls.AddTo(scene, BossBattleSet.FirstPipe), PipeWalls.Tiers);
            (it.sparkjawPipePuzzleController, it.actorFilterObject) = (battle, whoCan);
            it.actorSourceObject = scene.Carrier<TappedActorsActorSource>(taps => taps.actorFilterObject = scene.FilterFor(Traits.LineSlinger));
            it.interactionStrategies =
                [new() { interactionStrategyObject = scene.Carrier<WebShootPipeInteraction>(),
                    actorMustHaveAllTraits = [Traits.LineSlinger] }];
        });
        puzzles.SceneObject.Add<PipesCallForHelp>(it => (it.puzzles, it.battle) = (puzzles, battle));
        return puzzles;
    }

    private static void AddJoke(Scene scene, BossBattleSet set, PipePuzzleBattleActivity puzzles, List<MonoActor> heroes)
    {
        // The touch box lies 0.72 behind FirstPipe, so a finger meets the puzzle pipes first and
        // the wall just where no pipe is in the way.
        Vector3 middle = new(0, BossBattleSet.GalleryHeight / 2, BossBattleSet.WallDepth + 0.3f);
        TouchInputComponent wall =
            set.Wall.AddTouchBox(middle, new Vector3(PipeWalls.Cell * PipeWalls.Columns + 1, BossBattleSet.GalleryHeight, 0.2f));
        set.Wall.AnswerTouch("sfx_kvs_pipe_tap");
        // AnswerTouch has to come first, because the component tuned here must already be on the
        // wall.
        set.Wall.Get<AnswersTouch>()!.squash = new Vector3(0.004f, -0.012f, 0);
        scene.Create("Lump in the pipes").Add<LumpInPipes>(it =>
        {
            // The pieces of all puzzle sets are gathered once, here, so the sets must be complete
            // by now and each piece must carry a TouchInputComponent.
            it.pipes = [.. puzzles.puzzleSets.SelectMany(static one => one.pipePieces).Select(static pipe => pipe.Get<TouchInputComponent>()!)];
            it.puzzles = puzzles;
            it.wall = wall;
            it.heroes = heroes;
            it.waterHeight = BossBattleSet.WaterHeight;
            it.spout = scene.Create("Spout").Transform;
            it.spout.Position = BossBattleSet.Spout;
        });
    }

    private static void AddFrogs(Scene scene, SparkjawPipePuzzleController battle)
    {
        List<Frog> frogs = [];
        foreach ((float x, float z, float size) in ((float, float, float)[])[(-5.1f, 0.75f, 1.1f), (-4.1f, 0.6f, 0.9f),
            (5.7f, 0.65f, 0.85f), (6.8f, 0.8f, 1.2f)])
        {
            // The turn grows with the distance from the middle and changes sign with the side:
            // 10.2 degrees at x -5.1, and -13.6 at x 6.8.
            SceneObject frog = FrogChoir.Shape.AddTo(scene, new Vector3(x, BossBattleSet.WaterHeight + 0.04f, z), turn: x * -2, scale: size);
            frog.AddTouchBox(new Vector3(0, 0.25f, 0), new Vector3(0.85f, 0.7f, 0.5f));
            // The count is read before this frog joins the list, so the first gets sfx_kvs_frog_1
            // and the fourth sfx_kvs_frog_4. The order in the list also decides on which beat
            // FrogChoir lets each one croak.
            frogs.Add(frog.Add<Frog>(it => it.soundGroup = $"sfx_kvs_frog_{frogs.Count + 1}"));
        }

        scene.Create("Frog choir").Add<FrogChoir>(it => (it.frogs, it.battle) = (frogs, battle));
    }
}
