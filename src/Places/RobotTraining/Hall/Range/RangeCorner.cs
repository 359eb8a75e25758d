/*
 * Builds the shooting range and connects its parts. AddTo places the stand, the firing spot, the
 * prize shelf and the signs, then creates one game object that carries the controllers. The state
 * controller made there is handed to the targets, prizes, practice and invitations, which thereby
 * follow the same practice. AddPrizes and AddPractice fill in the two largest components, and
 * AddBack makes the surface that stops stray shots. The scoreboard and the touch box have to exist
 * before AddPractice, which takes them over.
 */
using Bravonauts.Shooting;
using Bravonauts.Sounds;

namespace Bravonauts.Places.RobotTraining;

/// <summary>At the left end of the hall heroes shoot at boards, balloons and pumpkins, and win wind-up toys.</summary>
internal static class RangeCorner
{
    /// <summary>The middle of the range's front.</summary>
    public static readonly Vector3 Place = new(-12.6f, 0, 2.7f);

    /// <summary>
    /// The spawner gives a prize when the score is a multiple of this, so 5, 10 and 15 win the
    /// three toys in turn. It replaces the spawner's default of 10.
    /// </summary>
    private const int PointsToAPrize = 5;

    /// <summary>
    /// Static fields are set in the order of the text, so Place has to stay above these two, or
    /// they would be reckoned from zero. The spot comes to (-17.6, 0, 1.1) and the shelf to (-7.1,
    /// 0, 2.2).
    /// </summary>
    private static readonly Vector3 Spot = Place + new Vector3(-5, 0, -1.6f);
    private static readonly Vector3 Shelf = Place + new Vector3(5.5f, 0, -0.5f);

    /// <param name="toys">What else in the hall calls the child. There are signs over the range and, to be seen from the hall's middle, over
    /// its prizes, which call in turn with them.</param>
    public static void AddTo(Scene scene, params ReadOnlySpan<SceneObject> toys)
    {
        SceneObject stand = RangeLooks.Stand.AddTo(scene, Place);

        // From the hall one looks into it past its front.
        TouchInputComponent touch = stand.AddTouchBox(new Vector3(0, 3, 1.45f), new Vector3(2 * RangeLooks.HalfWidth + 0.8f, 6, 3.8f));
        stand.Add<AnswersTouch>(it =>
            (it.squash, it.effect, it.effectPlace) = (new Vector3(0.006f, -0.012f, 0), Particles.Sparkle, new Vector3(0, 3, -0.6f)));
        RangeLooks.Spot.AddTo(scene, Spot);
        SceneObject shelf = RangeLooks.PrizeShelf.AddTo(scene, Shelf);
        shelf.AnswerTouch("sfx_bell", Particles.Stars, new Vector3(0, 1.6f, -0.5f));
        SceneObject[] signs = [AddSign(Place + new Vector3(0, 6.1f, -0.3f)), AddSign(Shelf + new Vector3(0, 4.1f, 0.3f))];

        SceneObject game = scene.Create("Target practice");
        ShootingRangeStateController state = game.Add<ShootingRangeStateController>();
        SceneObject board = GameScreen.AddScoreboard(scene, out Label points);
        // The event's threshold is the largest int, so that no ordinary score sets it off.
        ScoreboardController scores = game.Add<ScoreboardController>(it => (it.scoreText, it.scoreToTriggerEvent) = (points, int.MaxValue));
        game.Add<MonoShootableEntityService>(it => it.scoreboardController = scores);
        // The highest difficulty is taken from the targets' number of levels, so the two can't
        // drift apart.
        game.Add<ShootingRangeDifficultyService>(it =>
            (it.stateController, it.maxDifficulty, it.difficultyUpdateThreshold) = (state, RangeTargets.Levels, 6));
        GooPot.AddSplatters(scene, RobotLook.Orange);
        RangeTargets.AddTo(scene, game, state, Place);
        PeepingTargets.AddTo(scene, Place, state);
        AddPrizes(scene, game, state, scores);
        AddPractice(scene, game, state, scores, board, touch, [stand, shelf, .. signs]);
        // The strip that is kept free runs from X -21.6 to -5.1 and takes in both the firing spot
        // and the shelf.
        game.Add<LeavesRangeFree>(it => (it.state, it.left, it.right) = (state, Place.X - 9, Place.X + 7.5f));
        // The party gets the same event that the activity has for its celebration, so the two have
        // to be changed together.
        Party.AddTo(scene, RobotEvents.PracticeIsOver);
        // The signs come first in the list, then the hall's other toys. TargetsCall gets the
        // result, which is why it is added afterwards.
        InvitesInTurn invites = InvitesInTurn.AddTo(scene, [.. signs, .. toys]);
        game.Add<TargetsCall>(it => (it.state, it.others) = (state, invites));

        SceneObject AddSign(Vector3 place)
        {
            SceneObject sign = RangeLooks.Sign.AddTo(scene, place);
            sign.AnswerTouch("sfx_bell", Particles.Stars, swing: 14);
            return sign;
        }
    }

    private static void AddPractice(Scene scene, SceneObject game, ShootingRangeStateController state, ScoreboardController scores,
        SceneObject board, TouchInputComponent touch, List<SceneObject> calls)
    {
        // The hit layer is a bit mask, hence the shift: it picks out the targets' layer, on which
        // the back lies too. Stored projectiles are kept 60 units below the floor, out of sight.
        ShootingRangeProjectileService shots = game.Add<ShootingRangeProjectileService>(it =>
        {
            (it.stateController, it.projectileStorage, it.hitLayer) = (state, scene.Point(new Vector3(0, -60, 0)), 1 << RangeTargets.Layer);
            it.startingShootableEntities = [AddBack(scene)];
        });
        SceneObject view = PlaySetViews.CloseUp(scene, Place + new Vector3(0, 0.6f, 0.4f), width: 14.6f).SceneObject;
        SceneObject exit = GameScreen.AddExit(scene, out Button leave);
        ShootingRangeActivity activity = game.Add<ShootingRangeActivity>(it =>
        {
            (it.stateController, it.scoreboardController, it.shootingRangeProjectileService) = (state, scores, shots);
            // A hero who is being dragged or is in the air doesn't qualify, even with the hero
            // trait.
            it.activeHeroFilterObj =
                scene.Carrier<TraitBasedActorFilter>(who =>
                    (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Hero], [Traits.Dragged, Traits.InAir]));
            (it.enterLocation, it.turnToPosition) = (scene.Point(Spot), scene.Point(Spot + new Vector3(4, 0, 1.5f)));
            it.heroProjectileMappings = HeroShots.AddTo(game);
            (it.exitActivitySceneEvent, it.celebrationSceneEvent) = (RobotEvents.LeaveRange, RobotEvents.PracticeIsOver);
            // Each aspect ratio gets the same close-up view.
            it.multiAspectRatioCameraTarget =
                game.Add<MultiAspectRatioCameraTarget>(views =>
                    views.aspectRatioCameraTargetMappings.ForEach(shape => shape.cameraTargetObj = view));
            (it.touchInputObjs, it.touchToEnterCollider) = (calls, touch.SceneObject.Find("Touch box")!.Get<Collider>());
            (it.UiExitBtn, it.UiHomeBtn, it.UiScoreboard) = (exit, scene.Find(WayHome.Name), board);
        });
        // The button is made before the activity, so its click can be connected just here, once
        // both exist.
        leave.onClick.Call(activity, it => it.ExitActivity());
    }

    /// <summary>
    /// Shots that have lost their target end here, and not somewhere behind the hall. Bricks and yarn end one step before, and come down from
    /// above: nearer to the balloons it would catch those that fly at them.
    /// </summary>
    private static SceneObject AddBack(Scene scene)
    {
        // It stands 1.5 behind the range's rear panel, at Z 7.5 in the scene.
        SceneObject back = scene.Create("Back of the range", Place + new Vector3(0, 4, RangeLooks.Back + 1.5f));
        // Without this layer the back would fall outside the hit mask given to the projectile
        // service.
        back.Layer = RangeTargets.Layer;
        BoxCollider wall = back.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(2 * RangeLooks.HalfWidth, 8, 0.1f), true));
        back.Add<TouchInputComponent>(it => it.ForwardClicks = true);
        back.Add<HeardWhenTouched>();
        back.Add<StaticObject>(it => it.targetDataMappings = [new() { target = back.Transform, collider = wall }]);
        return back;
    }

    private static void AddPrizes(Scene scene, SceneObject game, ShootingRangeStateController state, ScoreboardController scores) =>
        game.Add<ShootingRangeRewardSpawner>(it =>
    {
        (it.stateController, it.scoreboardController, it.scoreToSpawnReward) = (state, scores, PointsToAPrize);
        (it.rewardParticles, it.rewardSound) = (Particles.Sparkle.Get<ParticleSystem>(), new SoundData("sfx_vtdt_prize"));
        // Each hero has a record of its own that starts at zero, so one hero's prizes don't
        // shorten another's row.
        it.actorRewardMappings = [.. RobotHeroes.All.Select(static hero => new ActorRewardMapping { actorTrait = hero.Trait })];
        // The toys share this point; the spawner scatters them up to 1 unit around it when it
        // hands them out.
        Transform putDown = scene.Point(Place + new Vector3(2.2f, 0, -4.9f));
        // The order decides which toy is won first, since rewardsWon serves as the index. With i -
        // 1 the three stand left, in the middle and right of the shelf's centre, and the table
        // places lie a little further forward so that they clear the shelf.
        it.rewardLocationMappings = [.. new[] { PrizeLooks.Mouse, PrizeLooks.Frog, PrizeLooks.Robot }.Select((look, i) => new RewardLocationMapping
        {
            rewardPrefab = Thing.Make(look).Get<MonoActor>(),
            spawnLocation = scene.Point(Shelf + new Vector3((i - 1) * 0.78f, RangeLooks.ShelfHeight, 0.15f)),
            tableLocation = scene.Point(Shelf + new Vector3((i - 1) * 0.82f, RangeLooks.TableHeight, -0.2f)),
            rewardObtainedLocation = putDown,
        })];
    });
}
