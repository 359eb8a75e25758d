/*
 * Build puts the scene together in one pass: services, light, hall and camera first, then a
 * HoleInTheWallActivity, which the private methods fill with the things they make. That game is
 * the state they share, so it must exist before the first of them runs; carts, audience and shoes
 * are handed it as they are built. Places along the rail are given by z, with the first platform
 * at 0 and the end at 40. Play itself isn't run from here: this code sets positions, references
 * and what is visible at the start.
 */
using Bravonauts.Behaviours;
using Bravonauts.Cameras;
using Bravonauts.Content;
using Bravonauts.Looking;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Zuvia strikes the pose of a hole in a wall that comes rushing along a rail.</summary>
public static class ZuviaWallScene
{
    private const int PlatformCount = 10;
    /// <summary>
    /// Also decides where the rail lamps begin, so changing it moves them; see AddLightsAndEffects.
    /// </summary>
    private const int FirstPoses = 3;
    /// <summary>
    /// Low enough to be out of sight: the floor of the foam pit has its underside at -3.3, and a
    /// sunken platform has its top at -5.
    /// </summary>
    private const float Sunk = -5;
    /// <summary>
    /// Shared by the camera and the views that AddView makes, so that going from one view to the
    /// next doesn't tilt the picture.
    /// </summary>
    private const float Pitch = 7.5f;
    private const float BesideRail = 3.95f;

    /// <summary>As seen from the platform on which Zuvia stands.</summary>
    private static readonly Vector3 Eye = new(0, 3.6f, -11);
    /// <summary>
    /// Where Zuvia's two bodies and the jumping animals are put when made, far below the hall. The
    /// game's switchLocation is the same place.
    /// </summary>
    private static readonly Vector3 Backstage = new(0, -40, -30);

    private static readonly Sprite Pool = new(EffectPictures.Glow.MainTexture!);

    /// <summary>
    /// A copy of the academy's light in which only the values named here differ. The back wall
    /// stands at z 80, which is 91 from the first eye at z -11 and so still inside the haze range
    /// that ends at 96.
    /// </summary>
    private static readonly SetLight Light = AcademyRooms.Light with
    {
        Air = null,
        SunStrength = 1.05f,
        HazeRange = new Vector2(26, 96),
        Front = Color.FromHex("DCC4AA"),
        Above = Color.FromHex("E0C4D4"),
        Below = Color.FromHex("D0A8A0"),
    };

    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        services.Add<SceneScreenEventLogger>(it => it.sceneName = scene.Name);
        services.Add<TouchSounds>();
        Light.AddTo(scene, AcademyRooms.Width);
        ZuviaWallSet.AddHall(scene);
        KeepsWidth.Of(PlaySetCamera.AddTo(scene, Eye, Pitch, fieldOfView: 29).GetInChildren<Camera>()!).designedAspect = 0.85f;
        HoleInTheWallActivity game = scene.Create("Game").Add<HoleInTheWallActivity>();
        AddPlatforms(scene, game);
        AddEnd(scene, game);
        AddWall(scene, game);
        AddCast(scene, game);
        AddCarts(scene, game);
        AddLightsAndEffects(scene, game);
        game.counter = PoseWallScreen.AddCounter(scene);
        Button hurry = PoseWallScreen.AddHurry(scene);
        // The game is passed along as an argument, so the static lambda captures nothing.
        hurry.onClick.Call(game, static it => it.CommitButton());
        game.commitButton = hurry.SceneObject;
        scene.PlayMusic("play_VA_ZuviaWall_music");
    }

    private static void AddPlatforms(Scene scene, HoleInTheWallActivity game)
    {
        for (int i = 0; i < PlatformCount; i++)
        {
            // Only platform 0 is up and shown. Platform 3, for one, begins at y -5, three gaps
            // along the rail, with its view switched off.
            bool isStart = i == 0;
            SceneObject body = scene.Create($"Platform {i}");
            body.Transform.Position = new Vector3(0, isStart ? 0 : Sunk, i * HoleInTheWallActivity.BetweenPlatforms);
            // The look is a child of its own, so it can be hidden while the jump point and the
            // camera view on the body stay active. Looks repeat after three: platform 3 looks like
            // platform 0.
            SceneObject view = ZuviaWallSet.Platforms[i % ZuviaWallSet.Platforms.Length].Make(body.Transform);
            view.AnswerTouch($"sfx_platform_{i}", Particles.Notes, new Vector3(0, 0.3f, -1.3f));
            view.SetActive(isStart);
            game.platforms.Add(new Platform
            {
                platformObj = body.Transform,
                jumpToLocation = Point(body.Transform, default),
                cameraTargetObject = AddView(body.Transform, "View", Eye),
                platformView = view,
                platformRaisedSG = $"sfx_platform_{i}",
            });
        }

        // Both starting looks hang on platform 0 and share its origin. Only the big one is shown
        // at first.
        Transform start = game.platforms[0].PlatformObj;
        game.bigStartingPlatform = ZuviaWallSet.BigStart.Make(start);
        game.roundStartingPlatform = ZuviaWallSet.SmallStart.Make(start);
        game.roundStartingPlatform.SetActive(false);
        game.resetCamera = AddView(start, "Start view", Eye);
        game.startingNumberOfPoses = FirstPoses;
        game.height = 17;
        game.switchLocation = Point(null, Backstage);
        // This point has no parent that would bring it into the scene, so it is added by hand. The
        // other points come in with theirs.
        scene.Add(game.switchLocation.SceneObject);
    }

    private static void AddEnd(Scene scene, HoleInTheWallActivity game)
    {
        SceneObject end = ZuviaWallSet.End.AddTo(scene, new Vector3(0, 0, 40));
        end.AnswerTouch("sfx_star", Particles.Stars, new Vector3(0, 2.2f, 0.4f));
        game.finalPlatform = end;
        // These points lie on the stage's deck, whose top is at -0.06. If the deck in
        // ZuviaWallSet.End changes, they must follow.
        game.finalJumpToLocation = Point(end.Transform, new Vector3(0.4f, -0.06f, -3.4f));
        game.finalCameraTarget = AddView(end.Transform, "End view", new Vector3(0, 3.8f, -13.4f));
        game.animalJumpAroundLocations =
        [
            Point(end.Transform, new Vector3(-1.9f, -0.06f, -4.4f)),
            Point(end.Transform, new Vector3(-1.4f, -0.06f, -2.4f)),
            Point(end.Transform, new Vector3(-0.7f, -0.06f, -4.2f)),
        ];
        game.animalSpotlight = new SceneObject("Disco light", end.Transform, new Vector3(0.2f, 1.4f, -1.2f)).Add<SpriteRenderer>(it =>
            (it.sprite, it.size, it.color) = (Pool, new Vector2(7), game.defaultSpotlightColor));
        game.confetti = [.. new[] { -2.2f, 2.2f }.Select(x => end.AddParticles("Confetti", new Vector3(x, 0.2f, -4.6f), paper =>
        {
            // The preset goes first, so that the two values set after it hold: one burst of paper,
            // straight up, instead of what the preset says.
            Particles.MakeConfetti(paper);
            (paper.loops, paper.towards) = (false, Vector3.UnitY);
        }))];
    }

    private static void AddWall(Scene scene, HoleInTheWallActivity game)
    {
        // The wall is the root that moves. The frame hangs on it, and shutter and sheet hang on
        // the frame, so moving the root carries them all along.
        SceneObject wall = scene.Create("Rushing wall");
        SceneObject look = ZuviaWallSet.WallFrame.Make(wall.Transform);
        look.AnswerTouch("sfx_knock", Particles.DustPuff, new Vector3(0, 1.6f, -0.5f));
        SceneObject shutter = ZuviaWallSet.Shutter.Make(look.Transform, new Vector3(0, 0.3f, 0));

        // While it is closed it shows what it is about.
        SceneObject sign = new("Sign", shutter.Transform, new Vector3(0, 0.1f, -0.06f));
        sign.Add<SpriteRenderer>(it => (it.sprite, it.color) = (WallPoses.All[0].Sticker, AcademyRooms.Mulberry));
        // From back to front: the shutter's face at 0, the sign at -0.06, the hole's sheet at
        // -0.12. Sheet gives it a colour but no picture, since the hole changes from pose to pose.
        SpriteRenderer front = Sheet("Hole", -0.12f, Color.White);
        (game.theWall, game.wallShape, game.currentWallSprite) = (wall.Transform, front.SceneObject, front);

        // Mere thickness: what hangs on the sheet is hidden with it.
        LeapingWall leap = wall.Add<LeapingWall>(it =>
        {
            it.look = look.Transform;
            it.hole = front;
            it.shutter = shutter;
        });
        for (int i = 1; i <= 3; i++)
        {
            // Made at 0.07, 0.14 and 0.21 behind the frame's middle plane and darkened by 45
            // percent, so they read as the cut edge of the front sheet. They are handed to
            // LeapingWall without a picture.
            SpriteRenderer edge = Sheet("Edge", i * 0.07f, Color.Lerp(Color.White, Bright.Ink, 0.45f));
            edge.Transform.SetParent(front.Transform);
            leap.edges.Add(edge);
        }

        game.wallExplosion = wall.AddParticles("Scraps", new Vector3(0, 1.6f, -0.4f), scraps =>
        {
            Particles.MakeConfetti(scraps);
            scraps.loops = false;
            // Towards the camera, which looks along positive z.
            scraps.towards = -Vector3.UnitZ;
            scraps.spread = (20, 85);
            scraps.area = new Vector3(2, 2, 0.1f);
        });
        game.wallMusicLoop = wall.Add<AudioSource>(it =>
            (it.clip, it.loop, it.bus) = (GameSounds.ClipIn("Places/ValorixAcademy", "wall_comes"), true, "Music"));

        SpriteRenderer Sheet(string name, float z, Color color) =>
            new SceneObject(name, look.Transform, new Vector3(0, 0.3f, z)).Add<SpriteRenderer>(it => it.color = color);
    }

    private static void AddCast(Scene scene, HoleInTheWallActivity game)
    {
        // Two bodies of the same figure: one with all its usual behaviour, one that only poses and
        // is stripped of it below.
        game.hero = Add(Heroes.Zuvia, "Zuvia");
        game.bendyHero = Add(Heroes.Zuvia, "Posing Zuvia");

        // She keeps to her pose, or she wouldn't fit through the hole.
        game.bendyHero.Get<Habits>()!.Destroy();
        game.bendyHero.Get<UltimateLookingController>()!.Destroy();
        game.bendyHero.Get<Legs>()!.Destroy();
        game.bendyHero.Get<SoftBody>()!.looseParts = [];
        game.anim = game.bendyHero.Get<PrefabReferences>()!.Animator!;
        game.anim.controller = WallPoses.Controller;
        // The name is the link between hole and body: WallPoses.Controller has a state of that
        // name for each entry of the same list. A pose added there therefore appears here too.
        game.shapeMatchers = [.. WallPoses.All.Select(static pose => new ShapeMatcher { animPose = pose.Name, hologramSprite = pose.Hole })];
        game.animals = [AddAnimal(Animals.Rabbit), AddAnimal(Animals.Cat), AddAnimal(Animals.Dog)];

        // They go where she goes, so each can be reached only while its Zuvia is to be seen.
        game.initialTouchInputComponent = AddTouch(game.hero, "Begin");
        game.switchToPoseActorTouchComponent = AddTouch(game.hero, "Next wall");
        // Of the three touch areas only the one for beginning is active at the start, so a first
        // touch can't ask for the next wall or pose.
        game.switchToPoseActorTouchComponent.SetActive(false);
        game.poseTouchComponenet = AddTouch(game.bendyHero, "Next pose");
        game.poseTouchComponenet.SetActive(false);

        SceneObject Add(Figure figure, string name)
        {
            SceneObject made = CastFigure.Make(figure);
            made.Name = name;
            // Placed before it enters the scene, so it doesn't show up at the origin first.
            made.Transform.Position = Backstage;
            scene.Add(made);
            return made;
        }

        SceneObject AddAnimal(Figure figure)
        {
            SceneObject made = Add(figure, figure.Name);
            made.Add<Audience>(it => (it.game, it.animator) = (game, made.Get<PrefabReferences>()!.Animator));
            return made;
        }
    }

    /// <summary>Large enough for the wall behind her too, which is what a child wants to touch.</summary>
    private static SceneObject AddTouch(SceneObject zuvia, string name)
    {
        SceneObject felt = new(name, zuvia.Transform);
        felt.AddTouchBox(new Vector3(0, 1.6f, 0.7f), new Vector3(3.8f, 3.6f, 0.2f));
        // The posing body has lost its loose parts but kept its SoftBody, so this works for both
        // Zuvias.
        felt.Add<TickledByTouch>(it => it.body = zuvia.Get<SoftBody>());
        return felt;
    }

    private static void AddCarts(Scene scene, HoleInTheWallActivity game)
    {
        SceneObject seats = AddCart(scene, -BesideRail);
        game.animalLocation = Point(seats.Transform, new Vector3(0.72f, 0, -0.25f));
        game.animalLocation.LocalEulerAngles = new Vector3(0, 165, 0);
        // Only the left cart gets a game and a seat. On the right one the seat stays null, and
        // RailCart then merely rolls along without placing an animal.
        seats.Get<RailCart>()!.game = game;
        seats.Get<RailCart>()!.seat = game.animalLocation;
        AddSpectator(Animals.Bear, new Vector3(-0.72f, 0, 0.1f));
        AddSpectator(Animals.Elephant, new Vector3(0.1f, 0, 0.5f));

        SceneObject exit = AddCart(scene, BesideRail);
        SceneObject door = AcademyDoors.ToHall.Make(exit.Transform, new Vector3(0.1f, 0, 0.3f), scale: 0.86f);
        AcademyDoors.AddTo(scene, (door, SceneName.ValorixAcademy_main));
        GymShoes.AddTo(exit, new Vector3(-0.86f, 0, -0.35f), game);
        AddSigns(exit, game);

        void AddSpectator(Figure figure, Vector3 at)
        {
            SceneObject seat = new(figure.Name, seats.Transform, at);
            seat.Transform.LocalEulerAngles = new Vector3(0, 165, 0);
            Doll doll = Doll.Add(figure, seat);
            seat.AddTouchBox(new Vector3(0, 0.6f, 0), new Vector3(0.8f, 1.2f, 0.6f));
            seat.AnswerTouch("vo_Zbv_character_laugh");
            // A spectator is a doll on a seat, so its animator comes from the doll and not from
            // PrefabReferences as with the jumping animals.
            seat.Add<Audience>(it => (it.game, it.animator) = (game, doll.Animator));
        }
    }

    private static SceneObject AddCart(Scene scene, float x)
    {
        // At z 1, which is 12 before the eye, as RailCart's default distance. In a wide window it
        // is thus at its goal from the start; in a narrow one it rolls further off.
        SceneObject cart = ZuviaWallSet.CartLook.AddTo(scene, new Vector3(x, 0, Eye.Z + 12));
        cart.AnswerTouch("sfx_horn");
        cart.Add<RailCart>();
        return cart;
    }

    /// <summary>What the judge thinks of it.</summary>
    private static void AddSigns(SceneObject cart, HoleInTheWallActivity game)
    {
        Vector3 place = new(0.1f, 3.35f, 0.3f);
        game.defaultView = Add(JudgeSigns.Waiting);
        game.successView = Add(JudgeSigns.Delighted);
        game.failureView = Add(JudgeSigns.Startled);
        // All three signs are in the same place, so no more than one should be active at a time.
        game.successView.SetActive(false);
        game.failureView.SetActive(false);

        SceneObject Add(Model sign)
        {
            SceneObject made = sign.Make(cart.Transform, place);
            made.AnswerTouch("sfx_boing", swing: 25);
            return made;
        }
    }

    private static void AddLightsAndEffects(Scene scene, HoleInTheWallActivity game)
    {
        SceneObject spot = scene.Create("Zuvia's light");
        // Light and smoke both belong to the spot, so whoever moves the spot takes them along.
        scene.AddSpotlight(new Vector3(-2.7f, 16, -4.4f), default, Color.FromHex("FFE9B0"), width: 3.4f,
            strength: 0.6f).Transform.SetParent(spot.Transform);
        game.zuvSpotlight = spot;
        // Pairs for platforms 5 to 9, the last of the ten. Index 0 is platform 5 and index 1 is
        // platform 6. With FirstPoses at 4 the five pairs would run to 10, one past the last
        // platform, so the count has to change along with it.
        game.railLights = [.. Enumerable.Range(FirstPoses + 2, 5)
            .Select(i => new RailLight { leftLight = AddLamp(-2.4f, i), rightLight = AddLamp(2.4f, i) })];

        // Where the last platforms of the first round rise.
        game.railLights[0].Switch(false);
        game.railLights[1].Switch(false);
        game.transitionSmokePE = spot.AddParticles("Smoke", default, smoke =>
        {
            // As with the confetti, the preset comes first and is then overruled: a single burst
            // of 16 puffs in all directions.
            Particles.MakePuffs(smoke);
            smoke.loops = false;
            smoke.duration = 0.3f;
            smoke.bursts = [new ParticleBurst(16)];
            smoke.spread = (0, 180);
            smoke.radius = (0.2f, 0.7f);
            smoke.speed = (0.8f, 2.6f);
            smoke.drag = 3;
            smoke.lifetime = (0.35f, 0.6f);
            smoke.size = (0.4f, 0.85f);
        });
        game.fade = scene.AddDarkness(AcademyRooms.Darkness.WithAlpha(0));

        SceneObject AddLamp(float x, int platform) =>
            ZuviaWallSet.RailLamp.AddTo(scene, new Vector3(x, -0.5f, platform * HoleInTheWallActivity.BetweenPlatforms));
    }

    private static SceneObject AddView(Transform parent, string name, Vector3 place)
    {
        // The place is relative to the parent, so the view of a sunken platform is at y -1.4 and
        // reaches 3.6 only when the platform is up.
        SceneObject view = new(name, parent, place);
        view.Transform.LocalEulerAngles = new Vector3(Pitch, 0, 0);
        view.Add<ComposableStaticCameraTarget>(it => it.priority = 5);
        return view;
    }

    private static Transform Point(Transform? parent, Vector3 at) => new SceneObject("Point", parent, at).Transform;
}
