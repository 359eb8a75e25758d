/*
 * Puts the whole place together once, from services, light and camera to the hero, the activities
 * and the asteroids. Build hands the same few objects on: the sky's InputHandler goes to the hero
 * and to the intro, the plan carries hero and camera to the kits, and the missions activator is
 * filled before the debug panel, the intro and the asteroid areas receive it. Much of the order in
 * Build follows from this, as a step needs what an earlier one has made.
 */
using Bravonauts.Cameras;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Endless violet space. Voltan flies wherever a finger leads, and now and then somebody needs help.</summary>
public static class SpaceRescueScene
{
    /// <summary>After so much everything behind him comes again.</summary>
    private static readonly Rect Space = new(-80, -60, 160, 120);

    /// <summary>The field of view while he is alone. Missions need more room.</summary>
    private const float NearBy = 22.5f;

    /// <summary>Between two places where asteroids come from.</summary>
    private const float AsteroidSpacing = 26;

    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        services.Add<TouchSounds>();
        SpaceLook.Light.AddTo(scene, width: 40);
        // The camera comes before the hero because the touchable sky hangs on it, and VoltanKit
        // needs that sky's handler. The camera can get its target only afterwards.
        CameraDemo camera = AddCamera(scene, out InputHandler space);
        Voltan voltan = VoltanKit.AddTo(scene, space);
        camera.TargetTransform = voltan.Transform;
        CommandedEffects.AddTo(scene, camera).SceneObject.Add<WarpableElement>();
        AddSpace(scene, voltan, camera);

        var plan = new SpacePlan(scene, voltan, camera);
        // Made before the asteroids, whose areas list it among their allowed activities.
        FreeFlightActivityController freeFlight = plan.Add<FreeFlightActivityController>("Free flight", fieldOfView: NearBy);
        voltan.freeFlight = freeFlight;
        OrderedGameObjectActivator missions = scene.Create("Missions")
            .Add<OrderedGameObjectActivator>(it => (it.voltan, it.maxActivationDistance) = (voltan, 22));
        // Held in a variable because it stands twice in the missions, as gemPlanet does. The eight
        // entries are thus six objects, and a change to one of these two shows at both of its
        // turns.
        SceneObject gem = GemHunt.AddTo(plan);
        // Indexes 0 to 3 are used below, so the kit has to give at least four. Numbers 1 and 2
        // become encounters, 0 and 3 greeters.
        SceneObject[] toyPlanets = ToyPlanetKit.AddTo(scene);
        SceneObject gemPlanet = PlanetKit.AddWithGem(plan, PlanetKind.Crystals);
        missions.orderedMissionsGameObjects =
            [PetKit.AddTo(plan), gem, SatelliteKit.AddTo(plan), gemPlanet, ShuttleKit.AddTo(plan), gem, SpaceShipInDangerKit.AddTo(plan), gemPlanet];
        missions.orderedEncountersGameObjects =
            [PlanetKit.Add(plan, PlanetKind.Mushrooms), toyPlanets[1], PlanetKit.Add(plan, PlanetKind.Ice), toyPlanets[2],
                PlanetKit.Add(plan, PlanetKind.Flowers)];
        missions.greeters = [toyPlanets[0], toyPlanets[3]];
        // The greeters are placed and switched on here by hand, so that they are there from the
        // start.
        toyPlanets[0].Transform.Position = new Vector3(3.9f, 1, 0);
        toyPlanets[0].SetActive(true);

        // The first picture: he shoots up past it.
        toyPlanets[3].Transform.Position = new Vector3(4.4f, -25.5f, 0);
        toyPlanets[3].SetActive(true);
        QAAndDebugPanel.AddTo(scene, missions);
        AddIntro(plan, space, missions);
        AddAsteroids(scene, voltan, missions, freeFlight);
        scene.PlayMusic("play_bg_music");
    }

    private static CameraDemo AddCamera(Scene scene, out InputHandler space)
    {
        SceneObject eye = scene.Create("Camera", new Vector3(0, -30, -29));
        Camera camera = eye.Add<Camera>(it => it.fieldOfView = SpaceLook.FieldOfView);
        eye.Add<MainCameraInstaller>(installer => installer.toInstall = camera);
        eye.Add<EventSystem>();

        // There is nothing at its sides that it could come to an end at.
        eye.Add<FillsWindow>(static window => window.shapes = PictureShapes.PlaySet);

        // Space itself can be touched, wherever one looks.
        SceneObject sky = new("Space", eye.Transform, new Vector3(0, 0, 190)) { Layer = Layers.Named("Sky") };
        // Wide enough to lie behind the whole picture: 190 ahead, a view of 26 degrees spans about
        // 88 units, well within 600 by 400.
        sky.Add<BoxCollider>(box => box.Size = new Vector3(600, 400, 0.1f));
        sky.Add<HeardWhenTouched>();
        // Both the hero's flight and the intro listen to this one handler, so it is passed out
        // rather than looked up.
        space = sky.Add<InputHandler>();
        return eye.Add<CameraDemo>(it => it.clampXBetweenFocusPoints = false);
    }

    private static void AddSpace(Scene scene, Voltan voltan, CameraDemo camera)
    {
        // The background is hung on this generator, so the generator is made first. Its rectangle
        // is the one AddAsteroids divides up, and the two must stay the same for the rocks to
        // repeat with space.
        EndlessSpaceGenerator generator = scene.Create("Endless space")
            .Add<EndlessSpaceGenerator>(it => (it.boundingRect, it.voltan, it.cameraController) = (Space, voltan, camera));
        SpaceBackground.AddTo(generator);
        SkyToys.AddShootingStarsTo(scene);
        scene.Create("Microphone").Add<BroomMicrophoneInSpace>();
        FadingDots.AddTo(scene, voltan.JetBootsFlyingAgent);
    }

    private static void AddIntro(SpacePlan plan, InputHandler space, OrderedGameObjectActivator missions) =>
        plan.Add<VoltanIntroActivityController>("Intro", author: it =>
    {
        (it.voltanSpinGimbal, it.flightInputHandler) = (plan.Voltan.jetBootsHelperGimbal, space);
        // The intro gets the finished activator, so its lists have to be filled before AddIntro is
        // called.
        it.orderedGameObjectActivators.Add(missions);
    }, fieldOfView: NearBy);

    /// <summary>They stay where they are when space is moved: it repeats, and they with it.</summary>
    private static void AddAsteroids(Scene scene, Voltan voltan, OrderedGameObjectActivator missions, ActivityController freeFlight)
    {
        // Counts on through both loops, so the areas get rocks numbered 0 to 29 instead of
        // starting anew in each column.
        int look = 0;
        // Starts half a spacing inside the edge: x runs -67, -41, -15, 11, 37, 63 and y runs -47,
        // -21, 5, 31, 57. That makes 6 columns of 5, or 30 areas. Another spacing or another size
        // of Space changes this count.
        for (float x = Space.X + AsteroidSpacing / 2; x < Space.Max.X; x += AsteroidSpacing)
        {
            for (float y = Space.Y + AsteroidSpacing / 2; y < Space.Max.Y; y += AsteroidSpacing)
            {
                SceneObject place = scene.Create("Asteroid area", new Vector3(x, y, 0));
                LooseAsteroidSpawnArea area = place.Add<LooseAsteroidSpawnArea>(it =>
                {
                    (it.asteroid, it.voltan, it.missions) = (SpaceRocks.AddTo(scene, look++), voltan, missions);
                    it.minSpawnDepth = -5;
                    it.allowedActivities.Add(freeFlight);
                });
                // A radius of 8 with centres 26 apart leaves a gap of 10 between neighbours in the
                // grid, so he leaves one area before he enters the next.
                place.Add<AreaTrigger>(trigger =>
                {
                    (trigger.otherTransform, trigger.radius) = (voltan.Transform, 8);
                    trigger.OnOtherTransformEnter.Call(area, static it => it.OnVoltanEnterSpawnArea());
                });
            }
        }
    }
}
