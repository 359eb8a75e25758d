/*
 * Puts together the balloon hunt in the endless sky. Build is the way in, and each step hands its
 * result to later ones: Hummera to the camera, the camera's transform to all that follows the
 * view, the endless sky to the free flight and to the spawned objects, and those objects with the
 * collection row to the intro. Flying takes place around z 0, the camera looks on from z -14.5,
 * and the wall that takes the touches stands behind at z 2. The hunt's objects are built switched
 * off and passed to the intro.
 */
using Bravonauts.Activities;
using Bravonauts.Backdrops;
using Bravonauts.Behaviours;
using Bravonauts.Cameras;
using Bravonauts.Content;
using Bravonauts.Flights;
using Bravonauts.TimeOfDay;

namespace Bravonauts.Places.PartyTower;

/// <summary>A sky without end, full of balloons. Hummera flies wherever a finger points, and the wind does the rest.</summary>
public static class SkyScene
{
    private const float FieldOfView = 32;

    /// <summary>From the plane in which everything flies.</summary>
    private const float Distance = 14.5f;

    /// <summary>After so much everything comes again.</summary>
    private static readonly Vector2 Size = new(96, 64);

    /// <summary>Of spawn points: so far apart that their things don't touch.</summary>
    private const int Columns = 9;
    /// <summary>
    /// With 9 columns and 7 rows over 96 by 64, neighbouring points are about 10.7 units apart
    /// across and 9.1 upwards.
    /// </summary>
    private const int Rows = 7;

    /// <summary>Within sight when the hunt begins.</summary>
    private static readonly Vector3[] FirstBalloons = [new(1.9f, 3.1f, 0), new(-2.6f, -2, 0)];

    /// <summary>
    /// A layer's index, not a mask. AddFlight shifts it into one with 1 &lt;&lt; TouchedSky.
    /// </summary>
    private static readonly int TouchedSky = Layers.Named("Sky");

    /// <summary>
    /// One event for the whole set of catchable balloons. Being static, it is the same one each
    /// time the scene is built.
    /// </summary>
    private static readonly SceneEvent Caught = new() { Name = "A balloon is caught" };

    /// <summary>
    /// The order matters: the eye has to exist before the light of day, the flight, the sky life
    /// and the tower, and the sky before the flight and the objects. The intro needs both the
    /// objects and the row.
    /// </summary>
    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        // The idle activity, the free flight and the celebration share this helper, so that a
        // bubble is treated alike in all three. An activity added here that takes over Hummera
        // probably needs it too.
        services.Get<IdleActivity>()!.persistentBehavioursHelper = Winds.KeepBubble;
        AddLight(scene);
        MonoActor hummera = scene.AddFigure(Heroes.Hummera with { Size = 1.3f }, 0, 0);
        Transform eye = AddCamera(scene, hummera);
        SceneLightingController day = PartySky.AddTo(scene, eye);
        InfiniteBackgroundController sky = AddBackground(scene, hummera);
        // AddFlight returns the touch wall, so that touching the empty sky is among the things
        // that sound.
        services.Add<TouchSounds>().things.Add(AddFlight(scene, hummera, eye, sky));
        UICollectionSystemHummeraBalloon row = HuntBalloons.AddRow(scene);
        InfinityBackgroundObjectsController objects = AddObjects(scene, hummera, sky);
        AddIntro(scene, hummera, objects, row);
        scene.Create("Celebration").Add<PHPTResetActivity>(it =>
        {
            (it.uiCollectionSystem, it.hummeraActor, it.celebrationSoundGroups) = (row, hummera, ["sfx_phpt_food_fanfare"]);
            it.persistentBehavioursHelper = Winds.KeepBubble;
        });
        scene.Create("Calls").Add<CallsInSky>(it => it.sky = objects);
        SkyLife.AddTo(scene, day, eye);
        TowerOnBalloons.AddTo(scene, eye);
        HummeraBalloonFlyingSettingsUI.AddTo(scene, hummera.Get<HummeraFlyComponent>()!.flySettings!);
        scene.Create("Wings").Add<HummeraSoundController>(it =>
        {
            it.actor = hummera;
            // The loop runs from the start, but at volume 0. The controller gets it together with
            // 0.35 as the upper limit.
            it.flyingAudio = it.SceneObject.Add<AudioSource>(static wings =>
            {
                wings.clip = GameSounds.ClipIn("Places/PartyTower", "wings_loop");
                wings.loop = true;
                wings.playOnWake = true;
                wings.Volume = 0;
            });
            it.maxVolume = 0.35f;
        });
    }

    /// <summary>
    /// Evening light with its own colours. Its cloud count is 0 because the clouds here come from
    /// SkyLife.FillBackground, and the haze begins at 400, far beyond the deepest of them at 44.
    /// </summary>
    private static void AddLight(Scene scene) => (Lights.Evening with
    {
        SunHeight = 40,
        SunSide = 30,
        Sun = Color.FromHex("FFE9D2"),
        SunStrength = 0.95f,
        Above = Color.FromHex("C8C4F4"),
        Below = Color.FromHex("E2A8C4"),
        Front = Color.FromHex("6C625E"),
        HazeRange = new Vector2(400, 900),
        LeftRim = Color.FromHex("FFC0DA"),
        RightRim = Color.FromHex("A8E8FF"),
        CloudCount = 0,
        Air = null,
    }).AddTo(scene, 20);

    /// <returns>What the camera hangs on.</returns>
    private static Transform AddCamera(Scene scene, MonoActor hummera)
    {
        BasicFollowTransformCameraTarget view = scene.Create("View").Add<BasicFollowTransformCameraTarget>(it =>
            (it.target, it.positionOffset) = (hummera.Transform, new Vector3(0, 1, -Distance)));
        // Starts just where the view wants it while Hummera is at 0, 0, so the camera has no way
        // to go at first. Change the offset above and this place together.
        SceneObject rig = PlaySetCamera.AddTo(scene, new Vector3(0, 1, -Distance), pitch: 0, view, FieldOfView);
        KeepsWidth.Of(rig.GetInChildren<Camera>()!);
        return rig.Transform;
    }

    private static InfiniteBackgroundController AddBackground(Scene scene, MonoActor hummera)
    {
        // Size is the stretch after which the sky repeats. The cloud spacing and the grid of spawn
        // points are both laid out to fit it.
        InfiniteBackgroundController sky = scene.Create("Endless sky")
            .Add<InfiniteBackgroundController>(it => (it.mainPlayer, it.size) = (hummera.Transform, Size));
        SkyLife.FillBackground(sky);
        return sky;
    }

    /// <returns>What a finger touches to send her somewhere.</returns>
    private static SceneObject AddFlight(Scene scene, MonoActor hummera, Transform eye, InfiniteBackgroundController sky)
    {
        // Behind the balloons at z 0 as seen from the camera, so that a finger meets those first
        // and the wall only where nothing is in front.
        SceneObject wall = scene.Create("Sky to touch", new Vector3(0, 0, 2));
        wall.Layer = TouchedSky;
        // Far larger than the picture. As the wall also goes along with the eye in x and y, a
        // finger finds it wherever the flight has led.
        wall.Add<BoxCollider>(box => box.Size = new Vector3(120, 90, 0.1f));
        TouchInputComponent touch = wall.Add<TouchInputComponent>();
        wall.Add<FixPositionToTarget>(it => (it.target, it.lockX, it.lockY) = (eye, true, true));
        wall.Add<AnswersForWhatIsSeen>();

        SceneObject flight = scene.Create("Free flight");
        flight.Add<InfinityFlyingActivityAction>(it =>
        {
            (it.flyingActor, it.backgroundController, it.detectors) = (hummera, sky.SceneObject, [touch]);
            (it.touchInputLayers, it.flyToOffset) = (1 << TouchedSky, new Vector3(0, 0, 2));
            it.simpleBehaviours.AddRange([Can.Do("FreeFlightMoves"), Can.Do("FreeFlightTurns"), Can.Do("FreeFlightPoses")]);
            (it.useEnterActorSource, it.enterActorSourceObject) = (true, scene.SourceOf(Traits.Idle, Traits.Flyer));
        });
        // The activity sits on the same object as its action and is pointed to it. The greetings
        // and the jumps below need this host, so they come after it.
        ComposableActivity host = flight.Add<ComposableActivity>(it =>
        {
            (it.activityActionObject, it.allowPersistence, it.persistentBehavioursHelper) = (flight, true, Winds.KeepBubble);
            it.actorTraitsToAdd.Add(Traits.Resident);
        });
        scene.Create("Greetings").Add<GreetsInFlight>(it => (it.flyer, it.freeFlight) = (hummera, host));
        scene.Create("Jumps").Add<FlyerStaysInSky>(it => (it.sky, it.flyer, it.freeFlight) = (sky, hummera, host));
        return wall;
    }

    private static InfinityBackgroundObjectsController AddObjects(Scene scene, MonoActor hummera, InfiniteBackgroundController sky)
    {
        // This whirlwind is a real one that stands in the scene from the beginning. The one in the
        // list of toys further down is a template for spawning.
        SceneObject whirlwind = Winds.MakeWhirlwind();
        whirlwind.Transform.Position = new Vector3(4.9f, -0.4f, 0);
        whirlwind.Transform.LocalScale = new Vector3(0.85f);
        scene.Add(whirlwind);
        SceneObject controller = scene.Create("Sky objects");
        // Off before the component and the first balloons come in, and the balloons hang below it,
        // so they stay hidden with it. The whirlwind is added to the scene itself and isn't
        // affected. AddIntro passes the controller on to the intro.
        controller.SetActive(false);
        InfinityBackgroundObjectsController objects = controller.Add<InfinityBackgroundObjectsController>(it =>
        {
            (it.infiniteBackgroundController, it.mainActor, it.spawnMode) = (sky, hummera, SpawnMode.Manual);
            (it.spawnDistance, it.randomOffset) = (25, new Vector2(1.8f, 1.4f));
        });
        // Kept in an array because the same templates serve twice: for the first balloons and in
        // the list of toys.
        SceneObject[] balloons = [.. HuntBalloons.MakeCatchable(scene.FilterFor(Traits.Flyer), Caught)];
        // The first balloons take the templates 1 and 2, so MakeCatchable has to yield at least
        // three. A further place in FirstBalloons needs one template more.
        objects.debugTransforms =
            [whirlwind.Transform, .. FirstBalloons.Select((place, i) =>
                balloons[i + 1].Spawn(place, Quaternion.Identity, controller.Transform).Transform)];
        (SceneObject, float)[] toys =
        [
            .. balloons.Select(static balloon => (balloon, 3f)),
            .. Winds.MakeClouds().Select(static cloud => (cloud, 1.2f)),
            (PartyBee.Make(), 1.8f),
            (Winds.MakeWhirlwind(), 1.6f), (Winds.MakeTunnel(rise: 1), 0.9f), (Winds.MakeTunnel(rise: -1), 0.9f),
            (Winds.MakeStream(), 1.4f), (Winds.MakeLoop(), 1.2f), (Winds.MakeBubble(), 1.6f),
        ];
        // Each point gets the full list of toys, with weight entries of its own around shared
        // templates. Weights are per template, so the two tunnels at 0.9 weigh 1.8 together, as
        // much as the bee.
        for (int i = 0; i < Columns * Rows; i++)
        {
            // The centre of a cell, as a part of Size from the middle. Index 0 gives about (-42.7,
            // -27.4), index 31 is column 4 in row 3 and gives (0, 0), and index 62 gives (42.7,
            // 27.4). The half cell left at each edge keeps the distance the same across the seam.
            Vector2 cell = new((i % Columns + 0.5f) / Columns - 0.5f, (i / Columns + 0.5f) / Rows - 0.5f);
            scene.Create("Spawn point", new Vector3(cell * Size, 0)).Add<InfinitySystemSpawnPoint>(it =>
                it.spawnableObjects.values.AddRange(toys.Select(static toy =>
                    new WeightedObject<SceneObject> { element = toy.Item1, weight = toy.Item2 })));
        }

        return objects;
    }

    private static void AddIntro(Scene scene, MonoActor hummera, InfinityBackgroundObjectsController objects, UICollectionSystemHummeraBalloon row)
    {
        // The intro moves this point, not the camera. StepsBack turns its z round: at the origin
        // the view is at (0, 1, -14.5), where the flight's view starts too, and at z 3 it is at
        // -17.5.
        Transform eye = scene.Point(default);
        scene.Create("Intro").Add<HummeraBalloonFlyingIntroActivity>(it =>
        {
            (it.hummeraActor, it.objectsController, it.uiCollectionSystem) = (hummera, objects, row);
            (it.balloonPrefab, it.distanceBetweenBalloons, it.centerBalloonSpawnPosition) = (HuntBalloons.MakePlain(), 4.4f, new Vector3(0, -1, 0));
            it.cameraTargetManualTransform = eye;
            it.introCameraTargetObject = scene.Carrier<StepsBack>(view => (view.eye, view.nearest) = (eye, new Vector3(0, 1, -Distance)));
        });
    }
}
