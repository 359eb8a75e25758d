/*
 * Builds the whole roof scene: ground, paths, camera views, corners, guests, the two heroes and
 * the doors to three rooms. Build calls the helpers one after another and passes on what they
 * return, above all the heroes and the array of doors. AddWays ties each door to its room and to
 * the shrinking that leads there, AddIntro prepares the arrival of the giants, and Welcomes
 * prepares the return from a room. Nothing is kept in fields but constants and fixed values, so a
 * helper knows just what it is handed.
 */
using Bravonauts.Cameras;
using Bravonauts.Menus;
using Bulka;

namespace Bravonauts.Places.PartyTower;

/// <summary>A party over the roofs at night.</summary>
public static class HubScene
{
    /// <summary>Where the child begins: between the giant table and the lift.</summary>
    private const float FirstView = -4.4f;

    /// <summary>To both sides, in a usual window.</summary>
    private const float FarthestView = 10.4f;

    /// <summary>
    /// Ends of the paths in X. The photo booth at 16.2 lies barely inside Right, so the two have to
    /// be moved together.
    /// </summary>
    private const float Left = -16.8f;
    private const float Right = 16.5f;

    /// <summary>From here on large things hide whoever walks there.</summary>
    private const float Backstage = 4.6f;

    /// <summary>Of the heroes when they arrive.</summary>
    private const float GiantSize = 5.6f;

    /// <summary>
    /// Used twice: the small heroes are created at these places, and the intro lets them jump to
    /// the same ones.
    /// </summary>
    private static readonly Vector3 PintorPlace = new(-4.8f, 0, -2.1f);
    private static readonly Vector3 HummeraPlace = new(0.1f, 0, -2.2f);

    /// <summary>Much is high up here.</summary>
    private static readonly Vector2 Back = new(2.5f, 0.6f);

    private static readonly RideColors PhotoColors =
        new(TowerLook.Cyan, TowerLook.Lemon, TowerLook.Pink, Bright.Grape, Bright.Teal, Bright.Tangerine);

    /// <summary>
    /// Order follows need: the heroes come before AddWays and AddIntro, which take them, and the
    /// doors before AddIntro and Welcomes. Welcomes also looks up camera parts in the scene, so it
    /// has to stay behind whatever adds those.
    /// </summary>
    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        services.Add<SceneScreenEventLogger>(it => (it.sceneName, it.logOnlyWhenComingFromMainMenu) = (scene.Name, true));
        SceneObject ground = RoofSet.AddTo(scene);
        SceneObject paths = PlaySetPaths.AddTo(scene);
        paths.KeepBetween(Left, Right);

        // Whoever is dropped behind the hut or over the wall would be lost to the child.
        const float far = 60;
        // The centre lies half a depth behind Backstage, at 4.6 + 30 = 34.6, so that a box 60 deep
        // begins exactly at 4.6.
        paths.Close(new Vector3(0, 0, Backstage + far / 2), new Vector3(far, 2, far));
        PlaySetViews.AddTo(scene, -FarthestView, FirstView, FarthestView, Back);
        PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, -3.4f), new Vector3(RoofSet.Width + 4, 1, 1.6f)));
        ground.Add<SoundsUnderfoot>(it => it.stepSoundGroup = "sfx_step");
        PlaySetHandling.AddWalks(services, ground);
        services.AddSky();

        // Includes those who are busy; crowd below differs just in asking for Idle as well.
        SceneObject everybody = scene.Carrier<TraitBasedActorFilter>(who =>
            (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Humanoid], [Traits.Dragged, Traits.InAir]));
        SceneObject crowd = scene.Carrier<TraitBasedActorFilter>(who =>
            (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Humanoid, Traits.Idle], [Traits.Dragged, Traits.InAir]));
        TableCorner.AddTo(scene, everybody);
        LiftCorner.AddTo(scene, scene.FilterFor(Traits.Civilian, Traits.Idle));
        LampStrings.AddTo(scene);
        AddGuests(scene, crowd);
        PhotoBooth.AddTo(scene, new Vector3(16.2f, 0, 3.2f).Turned(-10), PhotoColors, Heroes.Pintor, Heroes.Hummera, People.Momo, People.Tilla);
        MonoActor pintor = scene.AddFigure(Heroes.Pintor, PintorPlace.X, PintorPlace.Z);
        MonoActor hummera = scene.AddFigure(Heroes.Hummera, HummeraPlace.X, HummeraPlace.Z);
        // Index 0 is the record player, 1 the hut, 2 the basket, as listed in AddWays. Another
        // order there would give the hut's welcome and the calls below to the wrong doors.
        SceneObject[] doors = AddWays(scene, pintor);
        AddIntro(scene, everybody, pintor, hummera, doors);
        Welcomes.AddTo(scene, crowd, pintor, hummera, hut: doors[1]);

        // The hut has its lamp for that.
        AddCall(scene, doors[0]);
        AddCall(scene, doors[2]);
    }

    private static void AddCall(Scene scene, SceneObject door) => scene.Create("Call of a door").Add<VisibleToCameraWobblePrompt>(it =>
    {
        (it.objOnScreenPoint, it.autoStart) = (door.Transform, true);
        it.onInvitationToPlayStart.Call(door, static thing => thing.Transform.Wobble());
    });

    /// <summary>
    /// The giants are enlarged copies, so the figures in Heroes stay as they are. They are added by
    /// X and Z and then lowered to Y -18, far below the roof, from where they have their points to
    /// jump to.
    /// </summary>
    private static void AddIntro(Scene scene, SceneObject everybody, MonoActor pintor, MonoActor hummera, SceneObject[] doors)
    {
        // Over the edge of the roof one sees half of them.
        Figure Giant(Figure hero) => hero with { Size = hero.Size * GiantSize, Traits = [.. hero.Traits, Traits.Resident] };
        // Back.X is a distance, taken off Z, and Back.Y a height: 2.5 back and 0.6 up from the
        // first view.
        Vector3 view = PlaySetViews.Place(FirstView) + new Vector3(0, Back.Y, -Back.X);
        // Begins 1.4 higher and 2.6 further back than view, which the sequence gets as the end of
        // the camera's way.
        SceneObject eye = scene.Create("Arrival view", view + new Vector3(0, 1.4f, -2.6f));
        eye.Transform.LocalEulerAngles = new Vector3(PlaySetViews.Pitch, 0, 0);
        eye.Add<BasicRotationAndFollowTransformCameraTarget>(it => (it.priority, it.target) = (200, eye.Transform));
        scene.Create("Arrival of giants").Add<PHPTIntroSequence>(it =>
        {
            (it.mainMenu, it.actorFilterObj) = (UICONST.GetSceneName(SceneName.MainMenu), everybody);
            it.activityDoorColliders = [.. doors.SelectMany(static door => door.GetAllInChildren<Collider>())];
            (it.littlePintor, it.littleHummera) = (pintor, hummera);
            (it.littlePintorJumpTo, it.littleHummeraJumpTo) = (scene.Point(PintorPlace), scene.Point(HummeraPlace));
            (it.littlePintorHide, it.littleHummeraHide) =
                (scene.Point(new Vector3(-7, -2.6f, RoofSet.Edge + 1)), scene.Point(new Vector3(-4.6f, -2.6f, RoofSet.Edge + 1)));
            (it.bigPintor, it.bigHummera) = (scene.AddGuest(Giant(Heroes.Pintor), -14, 16), scene.AddGuest(Giant(Heroes.Hummera), 2, 16));
            (it.bigPintor.Transform.Position, it.bigHummera.Transform.Position) = (new Vector3(-14, -18, 16), new Vector3(2, -18, 16));
            (it.bigPintorJumpTo, it.bigHummeraJumpTo) =
                (scene.Point(new Vector3(-10, -4.4f, RoofSet.Edge + 3.6f)), scene.Point(new Vector3(-4, -3.9f, RoofSet.Edge + 3.6f)));
            // Needs the two landing points assigned just above. The clouds hang on those points
            // and not on the giants.
            it.shrinkParticles = [AddCloud(it.bigPintorJumpTo), AddCloud(it.bigHummeraJumpTo)];
            (it.cameraTargetObj, it.cameraEndPosition, it.cameraSpeed) = (eye, scene.Point(view), 0.5f);
            it.introSfxDelay = 1.5f;
        });
    }

    /// <summary>Comes out of a giant as long as he shrinks.</summary>
    private static ParticleSystem AddCloud(Transform feet) => feet.SceneObject.AddParticles("Air of a giant", new Vector3(0, 5, -1.2f), static air =>
    {
        // Comes first, so that the values below win over its own. One run of 6 seconds at 16 a
        // second makes about 96 puffs.
        Particles.MakePuffs(air);
        (air.loops, air.duration, air.ratePerSecond) = (false, 6, 16);
        (air.towards, air.spread, air.radius) = (Vector3.UnitY, (30, 100), (0.8f, 1.8f));
        (air.speed, air.lifetime, air.size) = ((1, 2.6f), (0.6f, 1.2f), (0.4f, 1.1f));
        air.startColors = new Gradient(Bright.White, Color.FromHex("FFD9EC"));
    });

    /// <returns>What is to be tapped.</returns>
    private static SceneObject[] AddWays(Scene scene, MonoActor pintor)
    {
        // Whoever comes back finds curtains that open.
        scene.AddDoors(CurtainCloth.Purple, TransitionViewType.PurpleCurtains);
        SceneObject ways = scene.Create("Ways");
        (SceneObject Door, SceneName Behind, HeroStrategy Hero)[] doors =
        [
            (HubDoors.AddRecordPlayer(scene), SceneName.PintorAndHummera_turnTable, HeroStrategy.LastActiveHero),
            (HubDoors.AddHut(scene), SceneName.PintorAndHummera_circuit, HeroStrategy.Pintor),
            (HubDoors.AddBasket(scene), SceneName.PintorAndHummera_balloon, HeroStrategy.Hummera),
        ];
        // The table above is the one place to add a room: the loader's scenes, the transitions,
        // the tap triggers and the returned array all come from it.
        SceneAndName[] behind = [.. doors.Select(static door => new SceneAndName(door.Behind, UICONST.GetSceneName(door.Behind)))];
        SceneLoader loader = ways.Add<SceneLoader>(it =>
        {
            (it.thisScene, it.allScenes) = (scene.Name, [.. behind]);
            it.sceneToTransitionViewMappings =
                [.. behind.Select(static room => new TargetSceneToTransitionViewType(room, TransitionViewType.AllBlack))];
        });
        ways.Add<PHPTShrinkTransitionController>(it =>
        {
            (it.pintorActorReference, it.sceneLoader, it.cameraStartTransform) = (pintor, loader, scene.Point(PlaySetViews.Place(0)));
            // Each door object must itself carry a TouchInputComponent; one on a child would not
            // be found by this Get, and the trigger would be null.
            it.transitionMappings = [.. doors.Select(static door =>
                new TransitionMapping { sceneName = door.Behind, heroStrategy = door.Hero,
                    tapTriggers = [door.Door.Get<TouchInputComponent>()!] })];
            (it.pintorColor, it.hummeraColor, it.shrinkDuration) = (Bright.Cherry, TowerLook.Cyan, 2);
            ShrinkStage.AddTo(scene, it);
        });
        return [.. doors.Select(static door => door.Door)];
    }

    /// <summary>They came early. At different depths, each with something to do.</summary>
    private static void AddGuests(Scene scene, SceneObject crowd)
    {
        // One Passersby serves all five guests. The fifth Next goes to WindyCorner, so a place
        // added to the list shifts which call that corner gets.
        var people = new Passersby(seed: 5);
        foreach ((float x, float z) in (ReadOnlySpan<(float, float)>)[(-9.1f, -0.2f), (-3, 0.8f), (3.8f, 1.6f), (6.4f, -1.4f)])
        {
            scene.AddFigure(people.Next(), x, z);
        }

        WindyCorner.AddTo(scene, people.Next(), crowd);
    }
}
