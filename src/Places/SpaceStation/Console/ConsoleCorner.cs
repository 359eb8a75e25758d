/*
 * Builds the console corner of the station and wires up the asteroid game played there. AddTo
 * creates the game object with its state and scoreboard, then hands these to the gun, the space
 * traffic, the fishing gear and the activity. The parts talk through three shared scene events,
 * for a score step, for the most points and for a caught prize. TurnsInTheAir moves the rock that
 * hovers over the console between games.
 */
using Bravonauts.Cameras;
using Bravonauts.InView;
using Bravonauts.Shooting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Two heroes at one console blast asteroids and fish for prizes.</summary>
internal static class ConsoleCorner
{
    /// <summary>
    /// In points. Each event for a further ten makes the heroes cheer, through
    /// AsteroidActivity.Operate.
    /// </summary>
    private const int Step = 10;
    /// <summary>
    /// Reaching this many points raises the event that launches the fireworks, and the score starts
    /// over.
    /// </summary>
    private const int Most = 50;

    /// <summary>
    /// The foot of the console, in line with the window. Seats, camera points and the dish are
    /// measured from here, so moving it moves them along.
    /// </summary>
    private static readonly Vector3 Place = new(StationPlan.Window.X, 0, 3.4f);
    private static readonly Vector3 Dish = Place + new Vector3(4.3f, 0, 1.5f);

    /// <param name="lamps">Some hang where the points are shown.</param>
    /// <returns>The console.</returns>
    public static SceneObject AddTo(StationPlan plan, SceneObject windowWall, IReadOnlyList<SceneObject> lamps)
    {
        Scene scene = plan.Scene;
        // The scoreboard and the activity must get the same event objects: one raises them, the
        // other listens.
        SceneEvent step = new() { Name = "Score step" };
        SceneEvent most = new() { Name = "Most points" };
        SceneEvent caught = new() { Name = "Prize caught" };

        SceneObject game = scene.Create("Asteroid game");
        AsteroidStateController state = game.Add<AsteroidStateController>();
        SceneObject board = GameScreen.AddScoreboard(scene, out Label points);
        ScoreboardController scores = game.Add<ScoreboardController>(it =>
        {
            (it.useMaxScore, it.maxScore, it.resetOnMaxScoreReached, it.scoreText) = (true, Most, true, points);
            (it.scoreToTriggerEvent, it.repeating) = (Step, true);
            (it.scoreReachedSceneEvent, it.maxScoreReachedSceneEvent) = (step, most);
        });
        game.Add<MonoAsteroidEntityService>(it => it.scoreboardController = scores);
        game.Add<AsteroidActivityMovementController>();
        // The console has to stand before AddGun, which hangs the gun on it and reads its world
        // position, and before AddActivity, which looks for its collider.
        SceneObject console = AddConsole(scene);
        AddGun(console, game, state);
        SpaceTraffic.AddTo(scene, game, state);
        FishingGear.AddTo(scene, game, Dish, caught);
        AddActivity(console, game, state, scores, board, (step, most, caught));
        // The wall and DayForGames follow the same state object as the activity, so they see the
        // game open and close without knowing the activity.
        windowWall.Add<RollsUp>(it => (it.game, it.lamps) = (state, lamps));
        game.Add<DayForGames>(it => it.game = state);
        return console;
    }

    private static SceneObject AddConsole(Scene scene)
    {
        SceneObject console = ConsoleLook.Console.AddTo(scene, Place);
        console.AnswerTouch("sfx_Zbv_byo_ui_button_on", swing: 3);
        return console;
    }

    /// <summary>In the middle of the console, so that a touch on it means the game, too.</summary>
    private static void AddGun(SceneObject console, SceneObject game, AsteroidStateController state)
    {
        Scene scene = console.Scene!;
        SceneObject gun = ConsoleLook.Gun.Make(console.Transform, new Vector3(0, 0.6f, 0.42f), scale: 0.9f);
        gun.Feel(new Vector3(0, 0.35f, 0.2f), new Vector3(1, 0.9f, 1));
        game.Add<AsteroidActivityLaser>(laser =>
        {
            (laser.asteroidStateController, laser.laser) = (state, Bolt().Get<ShootingRangeProjectileBase>());
            // Slightly above and in front of the gun, worked out from its world position once it
            // hangs on the console.
            laser.laserSpawnPoint = scene.Point(gun.Transform.Position + new Vector3(0, 0.5f, 0.6f));
            // The laser wants a mask, in which bit n stands for layer n: layer 3, for example,
            // would give 8. Bolts are thus tested against this one layer.
            laser.hitLayer = 1 << SpaceTemplates.Layer;
        });
    }

    /// <summary>
    /// Makes the template that Fire passes to GetProjectile, not a bolt that flies itself.
    /// </summary>
    private static SceneObject Bolt()
    {
        var bolt = new SceneObject("Bolt");
        bolt.Add<ShootingRangeProjectile>(it => it.projectileID = "bolt");
        // At the laser's default speed of 50 units a second, a lifetime of 0.12 seconds leaves a
        // tail about 6 units long, which narrows and fades out.
        TrailRenderer trail = bolt.Add<TrailRenderer>(it =>
        {
            (it.SharedMaterial, it.addsLight, it.lifetime) = (EffectPictures.Beam, true, 0.12f);
            (it.startWidth, it.endWidth) = (0.42f, 0.1f);
            (it.startColor, it.endColor) = (Color.FromHex("7CFFE0"), Color.FromHex("FFF07A").WithAlpha(0));
        });
        bolt.Add<TrailRendererController>(it => it.trails = [trail]);
        return bolt;
    }

    /// <summary>
    /// The events are assigned to the activity by position. All three have the same type, so a
    /// swapped order would compile and make the heroes laugh at points and cheer at prizes.
    /// </summary>
    private static void AddActivity(SceneObject console, SceneObject game, AsteroidStateController state,
        ScoreboardController scores, SceneObject board, (SceneEvent Step, SceneEvent Most, SceneEvent Caught) events)
    {
        Scene scene = console.Scene!;
        FittingCameraTarget view = GameView(scene);
        SceneObject exit = GameScreen.AddExit(scene, out Button leave);
        AsteroidActivity activity = game.Add<AsteroidActivity>(it =>
        {
            (it.asteroidStateController, it.scoreboardController) = (state, scores);
            // Each screen shape gets the same view, because GameView already holds a camera point
            // for each shape.
            it.multiAspectRatioCameraTarget =
                game.Add<MultiAspectRatioCameraTarget>(views =>
                    views.aspectRatioCameraTargetMappings.ForEach(shape => shape.cameraTargetObj = view.SceneObject));
            // Shown from the press on the exit until the first hero has landed.
            it.exitCameraTargetObj = PlaySetViews.CloseUp(scene, Place with { Z = 0 }, width: 13).SceneObject;
            it.activityTrait = StationTraits.AsteroidGame;
            // One hero for each seat. If either can't be borrowed, CallHeroes lets the other go
            // and no game starts.
            it.traitPositionMappings = [Seat(scene, Traits.Bristle, -1, ActorRole.Gunner), Seat(scene, Traits.Barkus, 1, ActorRole.Scavenger)];
            it.fireworkEmitter = AddFireworks(game);
            // LaunchFireworks reads only the Z of this point.
            it.zPlane = scene.Point(new Vector3(0, 0, 16));
            (it.scoreReachedEvent, it.maxScoreReachedEvent, it.itemCollectedEvent) = events;
            (it.UiExitBtn, it.UiHomeBtn, it.UiScoreboard) = (exit, scene.Find(WayHome.Name), board);
            (it.touchInputObj, it.touchToEnterCollider) = (console, console.GetInChildren<Collider>());
            // Hidden while the game runs. It is added after the console's collider was looked up,
            // so the rock's own sphere can't be taken for it.
            it.objectsToDisable.Add(AddPicture(console));
        });
        // ExitActivity ignores presses before the game has begun and after the first press.
        leave.onClick.Call(activity, it => it.ExitActivity());
    }

    /// <summary>Over the console turns what one shoots at there. It can be touched as the console itself.</summary>
    private static SceneObject AddPicture(SceneObject console)
    {
        SceneObject rock = SpaceLooks.Gold.Make(console.Transform, new Vector3(0, 2.05f, -0.1f));
        rock.Layer = Layers.Named("Touch");
        rock.Add<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (1.3f, true));
        rock.Add<TurnsInTheAir>();
        return rock;
    }

    /// <summary>
    /// Side is -1 for left and 1 for right. On the left the step stands 2.25 to the left of the
    /// console's middle, the hero plays 0.38 above the floor, and it climbs from a point 0.3
    /// further out and 2.2 nearer the room. Both seats look at the same point before the console,
    /// so the heroes turn inwards.
    /// </summary>
    private static TraitPositionMapping Seat(Scene scene, Trait hero, int side, ActorRole role)
    {
        Vector3 place = Place + new Vector3(side * 2.25f, 0, 0);
        SceneObject step = ConsoleLook.Step.AddTo(scene, place);
        step.AnswerTouch("sfx_boing_small");

        // There is another one on the other side.
        step.Add<MayBeHidden>();
        return new TraitPositionMapping
        {
            trait = hero,
            jumpToPosition = scene.Point(place + new Vector3(0, 0.38f, 0)),
            turnToPosition = scene.Point(Place + new Vector3(0, 0.38f, -0.9f)),
            exitPosition = scene.Point(place + new Vector3(side * 0.3f, 0, -2.2f)),
            actorRole = role,
        };
    }

    /// <summary>Over the heroes' shoulders, out into space.</summary>
    private static FittingCameraTarget GameView(Scene scene) => scene.Create("Game view").Add<FittingCameraTarget>(view =>
    {
        view.priority = 5;
        // The narrow 4:3 picture shows less to the sides, so its camera stands 2 units further
        // back than the two wide ones.
        view.targets = [Shape(21, 9, -8.6f), Shape(16, 9, -8.6f), Shape(4, 3, -10.6f)];

        BlendBetweenPointsCameraTarget.AspectRatioSet Shape(float width, float height, float back) => new()
        {
            aspectRatio = new Vector2(width, height),
            targets = [scene.Point(new Vector3(Place.X, 3.25f, back))],
        };
    });

    /// <summary>
    /// The rocket is a template for the emitter, which gets its start and end points from
    /// LaunchFireworks.
    /// </summary>
    private static FireworkEmitter AddFireworks(SceneObject game)
    {
        var rocket = new SceneObject("Rocket");
        SpaceLooks.Rocket.Make(rocket.Transform);
        rocket.Add<TrailRenderer>(it =>
        {
            it.SharedMaterial = EffectPictures.Ribbon;
            it.addsLight = true;
            it.lifetime = 0.5f;
            it.startWidth = 0.5f;
            it.endColor = Bright.Tangerine.WithAlpha(0);
        });
        return game.Add<FireworkEmitter>(it =>
        {
            (it.fireworkRocketPrefab, it.fireworkExplosionSFX) = (rocket, SpaceEffects.Firework);
            (it.fireworkLaunchSoundData, it.fireworkExplosionSoundData) = (new SoundData("sfx_babs_rocket"), new SoundData("sfx_babs_rocket_burst"));
        });
    }
}

/// <summary>Turns slowly and breathes, so that the eye finds it.</summary>
internal sealed class TurnsInTheAir : Component
{
    /// <summary>
    /// With the breath of 12 percent the scale runs from about 0.37 to 0.47.
    /// </summary>
    private const float Size = 0.42f;

    protected override void OnUpdate()
    {
        // 50 degrees a second make a full round in 7.2 seconds.
        Transform.LocalEulerAngles = new Vector3(0, (float)(Time.Now * 50 % 360), 0);
        // Set outright in each frame, so a scale given elsewhere is lost. One breath takes 2π / 3,
        // or about 2.1 seconds.
        Transform.LocalScale = new Vector3(Size * (1 + 0.12f * MathF.Sin(Time.Now * 3)));
    }
}
