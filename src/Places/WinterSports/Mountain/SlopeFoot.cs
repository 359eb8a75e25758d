/*
 * Puts together the lower station, the slope and all that a ride up and a run down need, and wires
 * them to one another. AddTo is the way in: it makes a short-lived instance that holds the scene
 * and the services while Build works. Build creates the slope as an empty object first, because
 * the cable car wants it, and AddSlope gives it its controller once the car exists. The doubles,
 * their runs, views and sounds all come from the Doubles table, so a new skier begins with a row
 * there.
 */
using Bravonauts.Cameras;
using Bravonauts.Quests;
using Bravonauts.Steps;

namespace Bravonauts.Places.WinterSports;

/// <summary>Where the way up the mountain begins, and the way down ends.</summary>
internal sealed class SlopeFoot
{
    /// <summary>The way up takes longer than it takes until clouds hide it.</summary>
    private const float SecondsUp = 8.1f;

    /// <summary>From the camera.</summary>
    private const float FarSky = 90;

    private static readonly Vector3 Station = new(16.8f, 0, 3.4f);

    /// <summary>On the brim of the mountain's cap.</summary>
    private static readonly Vector3 Brim = new(12.6f, 9.4f, 25);

    /// <summary>In the snow of the brim.</summary>
    private static readonly Vector3 UpperMast = WinterSet.Mountain + new Vector3(2, 7.8f, -2.6f);
    /// <summary>
    /// Where a run ends in the valley; the mound and the spots for the other heroes are placed
    /// relative to it.
    /// </summary>
    private static readonly Vector3 End = new(16.4f, 0, -1.4f);

    /// <summary>Past a third and two thirds of the way down something calls to whoever comes, to each with another sound.</summary>
    private static readonly (Figure Hero, Trait Own, Color Skis, string Call, SkiStyle Style)[] Doubles =
    [
        (Heroes.Kippo, Traits.Kippo, Bright.Tangerine, "sfx_birds", new SkiStyle(Speed: 13, Swing: 2.3f, Turn: 26, Reach: 2.8f, Twist: 360)),
        (Heroes.Thudd, Traits.Thudd, WinterLook.Red, "sfx_drums", new SkiStyle(Speed: 12, Swing: 4.4f, Turn: 40, Reach: 5, Twist: 0)),
        (Heroes.Zuvia, Traits.Zuvia, Bright.Pink, "sfx_bell", new SkiStyle(Speed: 12, Swing: 2.6f, Turn: 22, Reach: 2.8f, Twist: -720)),
    ];

    private readonly Scene scene;
    private readonly SceneObject services;

    private SlopeFoot(WinterSet valley) => (scene, services) = (valley.Scene, valley.Services);

    public static void AddTo(WinterSet valley) => new SlopeFoot(valley).Build();

    private void Build()
    {
        foreach ((float x, float z) in ((float, float)[])[(10.9f, 7.4f), (17.6f, 8), (22, 6.2f)])
        {
            ShyPine.AddTo(scene, new Vector3(x, 0, z));
        }

        // One skis down far from the valley's sky.
        services.Get<TouchSounds>()!.things.Add(InFrontOfCamera(scene.AddSkyToTouch(FarSky), new Vector3(0, 0, FarSky)));

        // Still empty: the cable car needs the slope and the slope's controller needs the car, so
        // the object comes first and its controller follows in AddSlope.
        SceneObject slope = scene.Create("Ski slope");
        SceneObject blocker = InFrontOfCamera(scene.AddBlocker(), new Vector3(0, 0, 6));
        SceneObject view = scene.Create("View of the gondola");
        GondolaStationActivity station =
            CableCar.AddTo(scene, Station, WinterLook.Colors, new CableCar.Ascent(Brim, UpperMast, SecondsUp, slope, view, OnlyByTheStation()));
        SceneObject car = station.gondolaObject!;

        // From the side, or the wire would run through the hero's face.
        view.Add<BasicFollowTransformCameraTarget>(it =>
        {
            // Lower than the 20 that a SkiView has unless told otherwise.
            it.priority = 10;
            it.target = car.Transform;
            // The turn of 22 degrees below nearly makes up for standing aside: 3.4 aside at a
            // distance of 8 is about 23 degrees, so the car stays near the middle.
            it.positionOffset = new Vector3(3.4f, -0.7f, -8);
            it.rotation = new Vector3(0, -22, 0);
        });
        AddSlope(slope, car, blocker);
        scene.Create("Puts down").Add<PutsDown>(it => it.actorSourceObject = slope);
        // Without it the camera would travel between valley and mountain instead of jumping there.
        scene.Create("Cuts").Add<CutsToFarViews>();
    }

    /// <summary>
    /// Both white screens come first, because each run made below takes the snowy one along. The
    /// slower one, 0.9 seconds, goes to the controller itself; the runs use the one of 0.3 seconds.
    /// </summary>
    private void AddSlope(SceneObject slope, SceneObject car, SceneObject blocker)
    {
        (SceneObject hide, SceneObject show) = AddWhite("Clouds", seconds: 0.9f);
        (SceneObject white, SceneObject clear) = AddWhite("Snow in the face", seconds: 0.3f);
        SceneObject loose = MountainSet.AddTo(scene);
        slope.Add<SkiSlopeController>(it =>
        {
            it.skierTrait = Skiers.Skier;
            (it.gondolaObject, it.dragActivityObject, it.mountainParent) = (car, services, loose);
            it.mountainClimberActivityObject = Climbers.AddTo(scene).SceneObject;
            it.endSnowMound = MountainModels.Mound.AddTo(scene, End + new Vector3(0.3f, 0, 2.1f), 0, 0.9f);
            // Hidden at first, so that no heap lies in the valley before anybody has skied.
            it.endSnowMound.SetActive(false);
            it.splatterCanvas = GooPot.AddBurst(scene, Color.White);
            (it.screenBlocker, it.cloudParticles) = (blocker, AddClouds());
            (it.overlayFadeInObject, it.overlayFadeOutObject) = (hide, show);
            (it.skiSlopeActiveSceneEvent, it.skiierFinishedOneShotSceneEvent) =
                (new SceneEvent { Name = "Somebody is on the mountain" }, new SceneEvent { Name = "Somebody has skied" });
            it.finishedSkiingQuestObject = scene.Carrier<PlayUnitEphemeralBehaviourQuest>(quest => quest.behaviourDescriptor = Can.Cheer);
            AddStart();
            (it.topOfSlopePoint, it.midSlopePoint) = (Spot(Piste.At(0, 0), 180), Spot(Piste.At(70, 0)));
            (it.hiddenPoint, it.endPoint) = (Spot(new Vector3(End.X, 80, 230)), Spot(End, 180));
            // Six points of a hop onto the piste. At share 0.5 the way is 1.3 and the lift 4 * 0.5
            // * 0.5 = 1, the highest; at share 1 the way is 2.6 and the lift 0. Share 0, the start
            // itself, is left out.
            it.jumpPath.pathPoints =
                [.. Enumerable.Range(1, 6).Select(static i => i / 6f)
                    .Select(share => Spot(Piste.At(2.6f * share, 0) + new Vector3(0, 4 * share * (1 - share), 0)))];
            it.otherHeroSpots = [Spot(End + new Vector3(-2.2f, 0, -0.8f)), Spot(End + new Vector3(2, 0, -1))];
            // It has no Skis, so SkiView keeps to the subject's place and adds no lead: the
            // picture stands still. It reads topOfSlopePoint, which must be set before.
            it.topOfSlopeCameraTargetObject =
                scene.Carrier<SkiView>(top => (top.subject, top.offset, top.pitch) = (it.topOfSlopePoint, new Vector3(1.2f, 2.6f, -9), 5));
            // The same trait is the key for the double, and for his run and view, so the two lists
            // have to agree.
            foreach ((Figure hero, Trait own, Color skis, string call, SkiStyle style) in Doubles)
            {
                MonoActor skier = Skiers.Add(scene, hero, own, skis);
                it.skierTraitMappings.Add(new SkierTraitMapping { trait = own, skierActor = skier });
                it.soundTriggerMappings.Add(new SkierSoundTriggersMapping
                {
                    skier = skier,
                    soundTriggerObjects = SoundGate.AddAlong(scene,
                    call, Piste.Length / 3, Piste.Length * 2 / 3)
                });
                // This view gets the Skis as well, so it follows their Focus and Drive instead of
                // the bare position. Skiers.Add must have put them on by now.
                it.nextActivities.Add(new TraitToNextActivityMapping
                {
                    trait = own,
                    nextActivityObject = AddRun(style),
                    cameraTargetObject = scene.Carrier<SkiView>(along => (along.subject, along.skis) = (skier.Transform, skier.Get<Skis>())),
                });
            }

            // A separate run that borrows the first row's style, so reordering Doubles changes how
            // it is skied.
            it.fallbackNextActivityObject = AddRun(Doubles[0].Style);
            it.fallbackCameraTargetObject = it.topOfSlopeCameraTargetObject;
        });

        // Each run is an object of its own, but all share the slope and one white screen. At the
        // foot SkiRun turns the screen white, offers the skier to the slope and only then clears
        // it.
        SceneObject AddRun(SkiStyle how) =>
            scene.Carrier<SkiRun>(run =>
            {
                run.style = how;
                run.slopeObject = slope;
                run.whiteObject = white;
                run.clearObject = clear;
            });
    }

    /// <summary>
    /// The start stands at way 0, the same place as the controller's topOfSlopePoint.
    /// </summary>
    private void AddStart()
    {
        SceneObject start = MountainModels.Start.AddTo(scene, Piste.At(0, 0));
        start.AddTouchBox(new Vector3(0, 1.4f, 0.7f), new Vector3(3, 3, 0.5f));
        start.AnswerTouch("sfx_crunch");
    }

    /// <summary>
    /// The controller takes transforms, not vectors, so each place becomes an empty object. The
    /// turn is in degrees about the upright axis.
    /// </summary>
    private Transform Spot(Vector3 place, float turn = 0)
    {
        Transform spot = scene.Create("Spot").Transform;
        spot.SetPositionAndRotation(place, Rotations.FromEuler(0, turn, 0));
        return spot;
    }

    /// <summary>Whoever is tapped himself answers in his own way, and doesn't walk off.</summary>
    private SceneObject OnlyByTheStation() => scene.FilterFor(new Trait { Name = "Goes up by itself" });

    /// <summary>
    /// Hangs the thing on the first camera found, switched off or not, so at least one must be in
    /// the scene already. The place counts from the camera, with Z ahead, and the thing moves along
    /// with it.
    /// </summary>
    private SceneObject InFrontOfCamera(SceneObject thing, Vector3 place)
    {
        thing.Transform.SetParent(scene.FindAll<Camera>(includeInactive: true)[0].Transform, keepWorldPose: false);
        thing.Transform.LocalPosition = place;
        return thing;
    }

    private SceneObject AddClouds()
    {
        // Above and ahead of the camera, so that the wisps sink through the picture: at 1 to 2
        // units a second for 3 to 5 seconds they fall 3 to 10 units, if nothing slows them.
        SceneObject clouds = InFrontOfCamera(scene.Create("Clouds"), new Vector3(0, 4, 7));
        clouds.AddParticles("Wisps", default, static wisps =>
        {
            (wisps.playsOnEnable, wisps.loops, wisps.ratePerSecond) = (true, true, 5);
            wisps.SharedMaterial = EffectPictures.Soft;
            wisps.area = new Vector3(12, 1, 3);
            (wisps.towards, wisps.spread, wisps.speed) = (-Vector3.UnitY, (0, 12), (1, 2));
            (wisps.size, wisps.lifetime) = ((1.2f, 3.2f), (3, 5));
            // Each wisp begins and ends invisible, so none pops up or vanishes at once; one that
            // lives 4 seconds is densest after 1.2.
            wisps.colorOverLife = new Gradient((0, Color.White.WithAlpha(0)), (0.3f, Color.White.WithAlpha(0.55f)), (1, Color.White.WithAlpha(0)));
        });
        return clouds;
    }

    /// <summary>A white screen, and the two steps that bring it and take it away.</summary>
    private (SceneObject In, SceneObject Out) AddWhite(string name, float seconds)
    {
        // The image begins transparent and takes no rays, since it covers the whole screen even
        // while nobody sees it and would otherwise catch the touches.
        Canvas canvas = scene.Create(name).Add<Canvas>();
        Image white = canvas.AddElement<Image>(name, default, author: static it => (it.color, it.takesRays) = (WinterLook.Snow.WithAlpha(0), false));
        white.Box.Stretch();
        // Both steps work on the same image, so one should be over before the other begins.
        return (Fade(1), Fade(0));

        SceneObject Fade(float alpha) => scene.Carrier<FadeUIImage>(it => (it.image, it.targetAlpha, it.fadeDuration) = (white, alpha, seconds));
    }
}
