using Bravonauts.InView;
using Bravonauts.Triggers;
using static Bravonauts.Places.Funfair.TargetPracticeActivity;

namespace Bravonauts.Places.Funfair;

/// <summary>A washing line of bricks, and three heroes with water guns.</summary>
public static class TargetPracticeScene
{
    /// <summary>
    /// From a hero to where he looks while he waits: at the child, and a little towards the middle.
    /// </summary>
    private static readonly Vector3 Across = new(1, 0, -2.6f);

    /// <summary>Behind the heroes and before the bricks, so that nobody is hidden by a jet; and before everybody, for who gets wet.</summary>
    private static readonly Vector3 WaterBehind = new(0, 2, 0.6f);
    private static readonly Vector3 WaterBefore = new(0, 2, -3.4f);

    public static void Build(Scene scene)
    {
        SceneObject floor = TargetPracticeSet.AddTo(scene);
        SceneObject services = PlaySet.AddTo(scene, floor, "sfx_step_wood");

        // All that happens here belongs to one picture, however narrow the window gets.
        services.Get<BackIntoPicture>()!.farthest = float.PositiveInfinity;
        scene.PlayMusic("play_target_practice_music");

        // Who doesn't shoot leaves the ducks in sight.
        scene.AddFigure(People.Pip, -6.5f, 0.4f);
        scene.AddFigure(People.Baker, 5.3f, 1.9f);
        scene.AddFigure(People.Tilla, 6.8f, 0.3f);

        List<MonoActor> heroes =
            [scene.AddGuest(Heroes.Kippo, -3.5f, -0.9f), scene.AddGuest(Heroes.Driftwing, 0, -0.5f),
                scene.AddGuest(Heroes.Twirlo, 3.3f, -0.9f)];
        var roundEnds = new SceneEvent { Name = "The line is empty" };
        var squirting = new SceneEvent { Name = "Water flies at somebody" };
        Squirts squirts = AddWater(scene, squirting);
        TargetPracticeProjectile shot = WaterGun.MakeShot(squirts);
        SceneObject game = AddGame(scene, heroes, shot, roundEnds);
        WaterGun.HangUp(scene, TargetPracticeSet.High + new Vector3(-6.35f, 0.5f, 0));
        AddGags(scene, heroes, shot, game, squirting);
        AddOnlookers(scene, roundEnds);
        FunfairWays.AddWayOut(scene, new Vector3(-7.75f, 0, 3.2f).Turned(-16));
    }

    private static SceneObject AddGame(Scene scene, List<MonoActor> heroes, TargetPracticeProjectile shot, SceneEvent roundEnds)
    {
        var allStars = new SceneEvent { Name = "All stars are there" };
        var collecting = new SceneEvent { Name = "A star is on its way" };
        StarPanel.AddTo(scene, it =>
        {
            (it.sceneEventTrigger, it.allStarsCollectedSceneEvent, it.collectingStars) = (roundEnds, allStars, collecting);
            it.allStarCelebration = new SceneEvent { Name = "The stars come out" };
        });
        Party.AddConfetti(scene, allStars, depth: 1);
        SceneObject game = scene.Create("Target practice");
        game.Add<TargetPracticeActivity>(it =>
        {
            it.levelProgression = new LevelProgression { levels = TargetPracticeLevels.Make(scene) };
            it.shootingStations = [.. heroes.Select(hero => AddStation(scene, hero))];
            (it.leftLimit, it.rightLimit) =
                (scene.Point(new Vector3(-TargetPracticeSet.HalfLine, 0, 0)), scene.Point(new Vector3(TargetPracticeSet.HalfLine, 0, 0)));
            (it.projectilePrefab, it.targetPrefab) = (shot, WaterGun.MakeTarget());
            (it.onRoundEnd, it.onLevelEnded, it.onFeedbackComplete) = (roundEnds, allStars, collecting);
        });
        return game;
    }

    private static ShootingStation AddStation(Scene scene, MonoActor hero)
    {
        MonoActor gun = WaterGun.AddTo(scene, hero);
        Vector3 ahead = hero.Transform.Position.X > 1 ? Across with { X = -Across.X } : Across;
        hero.Transform.Rotation = Rotations.Look(ahead);
        return new ShootingStation
        {
            actor = hero,
            watergun = gun,
            spawnPoint = gun.SceneObject.Find("Muzzle")!.Transform,
            idlePoint = scene.Point(hero.Transform.Position + ahead),
        };
    }

    private static Squirts AddWater(Scene scene, SceneEvent squirting)
    {
        Squirts squirts = scene.Create("Squirts").Add<Squirts>();
        scene.Create("Water").Add<WaterCanvas_new>(it =>
        {
            it.Author(scene, squirts, scene.Point(WaterBehind));
            (it.ForegroundWorldPoint, it.foregroundSceneEvent) = (scene.Point(WaterBefore), squirting);
        });
        return squirts;
    }

    private static void AddGags(Scene scene, List<MonoActor> heroes, TargetPracticeProjectile shot, SceneObject game, SceneEvent squirting)
    {
        SceneObject gags = scene.Create("Gags");
        gags.Add<TappedActorsActorSource>(it =>
            it.actorFilterObject = scene.Carrier<SpecificActorsFilter>(who => who.allowedActors.AddRange(heroes)));
        TargetPracticeTapActivity tricks = gags.Add<TargetPracticeTapActivity>(it =>
            (it.targetPracticeActivity, it.projectilePrefab, it.shootingTapReactionSceneEvent) = (game, shot, squirting));
        gags.Add<GarglesTune>(it => it.squirts = tricks);
    }

    /// <summary>Whoever only watches is glad about every empty line.</summary>
    private static void AddOnlookers(Scene scene, SceneEvent roundEnds)
    {
        SceneObject onlookers = scene.Create("Onlookers");
        onlookers.Add<TriggeredActorSource>(it =>
        {
            (it.filterObject, it.takeAmount) = (scene.FilterFor(Traits.Humanoid, Traits.Idle), 3);
            it.triggerObject = scene.Carrier<SceneEventTrigger>(trigger => trigger.triggerEvents.Add(roundEnds));
        });
        onlookers.Add<TargetPracticeTapReactions>(it => it.reactionDescriptors = [Can.Cheer, Can.Happy, Can.Laugh, Can.Wave]);
    }
}
