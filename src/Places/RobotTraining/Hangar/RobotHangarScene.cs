/*
 * Builds the hangar as one wide room, with the robot at x = 0 and the bricks at x = 9.2, and wires
 * up what moves between them. Build lays out room, paths and camera first, then makes the robot's
 * builder and the brick wall. It hands these to AddController, AddBlasts and AddPeople, which need
 * them and, in the last two, the controller as well. The camera follows the point eye, which both
 * the controller and the intro receive.
 */
using Bravonauts.BrickBuilding;
using Bravonauts.Cameras;
using Bravonauts.InView;
using Bravonauts.Sounds;

namespace Bravonauts.Places.RobotTraining;

/// <summary>A hangar with a half-built robot, and bricks for it to blast to bits.</summary>
public static class RobotHangarScene
{
    private const float Width = 30;
    private const float Depth = 6.5f;
    private const int Plates = 3;

    private static readonly Vector3 Robot = new(0, 0, 2.4f);
    private static readonly Vector3 Bricks = new(9.2f, 0, 1.4f);

    private static readonly Model Lever = new("Lever to the bricks", make =>
    {
        make.Can(0.42f, 0.16f, default, RobotLook.Caramel, round: 0.05f);
        make.Rod(new Vector3(0, 0.1f, 0), new Vector3(0, 0.75f, 0), 0.09f, Bright.Silver);
        // An arrow to the right, where the bricks are.
        make.Cutout([new(-0.62f, -0.28f), new(0.28f, -0.28f), new(0.28f, -0.52f), new(0.82f, 0), new(0.28f, 0.52f), new(0.28f, 0.28f),
            new(-0.62f, 0.28f)], 0.16f, new Vector3(0, 1.2f, 0), RobotLook.Yellow, round: 0.05f);
        make.Brick(2, 1, 2, new Vector3(-0.16f, 1, -0.2f), Bright.Cherry);
    });

    private static readonly Model NewBricks = new("Call for new bricks", make =>
    {
        make.Can(0.42f, 0.16f, default, RobotLook.Caramel, round: 0.05f);
        make.Rod(new Vector3(0, 0.1f, 0), new Vector3(0, 0.7f, 0), 0.09f, Bright.Silver);
        make.Cutout(Outlines.Circle(0.62f), 0.14f, new Vector3(0, 1.2f, 0), RobotLook.DeepMint, round: 0.05f);
        make.Brick(1, 1, 2, new Vector3(-0.2f, 0.84f, -0.2f), Bright.Blue);
        make.Brick(1, 1, 2, new Vector3(0.2f, 0.84f, -0.2f), Bright.Sun);
        make.Brick(2, 1, 2, new Vector3(0, 1.2f, -0.2f), Bright.Cherry);
    });

    /// <summary>Stand beside the robot, and aren't quite as empty as they look.</summary>
    private static readonly Model EmptyBoots = new("Empty boots", make =>
    {
        // Here side shifts z as well, so one boot stands 0.28 ahead of the other.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // From 1.12 the outline turns back down to 0.4 and in to the middle, so the boot is
            // open on top and hollow.
            make.Turned([new(0.46f, 0.1f), new(0.42f, 0.7f), new(0.5f, 1.12f), new(0.4f, 1.12f), new(0.3f, 0.4f), new(0, 0.4f)],
                new Vector3(side * 0.56f, 0, side * 0.14f), Bright.Cherry, round: 0.03f);
            make.Ball(new Vector3(0.44f, 0.34f, 0.56f), new Vector3(side * 0.56f, 0.34f, -0.42f + side * 0.14f), Bright.Cherry);
            make.Block(new Vector3(0.9f, 0.12f, 1.4f), new Vector3(side * 0.56f, 0, -0.22f + side * 0.14f), RobotLook.Dark, round: 0.05f);
        }
    });

    private static readonly Model LampLook = new("Hangar lamp", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Rod(new Vector3(0, 0.3f, 0), new Vector3(0, 3, 0), 0.04f, Bright.Ink);
        make.Turned([new(0, -0.02f), new(0.46f, -0.02f), new(0.36f, 0.26f), new(0.1f, 0.4f), new(0, 0.4f)], default, RobotLook.Orange, sides: 20);
    });

    /// <summary>
    /// Falls from 1 in the middle to 0 at a distance of 1. Max must come before the square: at a
    /// distance of 1.4 the difference is -0.4, which squared would glow again with 0.16 in the
    /// corners.
    /// </summary>
    private static readonly Sprite Shine = new(Dots.Stencil("Hangar shine", 64, static place => MathF.Pow(MathF.Max(0, 1 - place.Length()), 2)));

    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        services.Add<SceneScreenEventLogger>(it => (it.sceneName, it.logOnlyWhenComingFromMainMenu) = (scene.Name, true));
        services.Add<SaveActiveHeroController>();
        RobotLook.Light.AddTo(scene, Width);
        // Halfway to the bricks, at 4.6, so that a room 30 wide reaches from -10.4 to 19.6.
        var middle = new Vector3(Bricks.X / 2, 0, 0);
        SceneObject floor = Rooms.Walls(Width, 10, Depth, RobotLook.Dark, RobotLook.DeepMint, RobotLook.Mint).AddTo(scene, middle);
        SceneObject paths = PlaySetPaths.AddTo(scene);
        paths.KeepBetween(-6, 10);
        // With its middle at 6.5 and a depth of 7, this closes everything from z = 3 backwards
        // over the whole width.
        paths.Close(new Vector3(middle.X, 0, Depth), new Vector3(Width, 2, 7));

        // Nobody stands in the robot's legs.
        paths.Close(Robot, new Vector3(1.6f, 2, 1));
        Transform eye = AddCamera(scene);
        PlaySetHandling.AddTo(services, front: (middle + new Vector3(0, -0.5f, -3.4f), new Vector3(26, 1, 1.6f)));
        floor.Add<SoundsUnderfoot>(it => it.stepSoundGroup = "sfx_step");
        PlaySetHandling.AddWalks(services, floor);

        RobotLook.AddWallCogs(scene, new Vector3(middle.X, 0, Depth - 0.12f), Width, RobotLook.Dark);
        SceneObject turntable = BotLooks.Turntable.AddTo(scene, Robot);
        SceneObject cog = BotLooks.SecondCog.AddTo(scene, Robot + new Vector3(2.45f, 0, -0.5f));
        cog.AnswerTouch("sfx_vtdt_cog");

        // Those who watch the bricks stand before it.
        cog.Add<MayBeHidden>();
        // The turntable's upper disc ends at 0.18 + 0.05 = 0.23, so at 0.22 the robot's feet sink
        // in by a hair instead of floating.
        SceneObject robot = scene.Create("Robot's place", Robot + new Vector3(0, 0.22f, 0));
        BotBuilder builder = BotParts.AddTo(scene, robot.Transform);
        BuildYourOwnController wall = BrickWall.AddTo<BuildYourOwnController>(scene, services, Bricks, Plates, Bright.Blue);
        VTDTBotController controller = AddController(scene, services, wall, eye, (robot.Transform, turntable.Transform, cog.Transform));
        AddBlasts(scene, services, wall, builder, controller);
        AddPeople(scene, builder, controller, eye);

        SceneObject boots = EmptyBoots.AddTo(scene, new Vector3(-3.1f, 0, 0.5f), -12);
        boots.AddTouchBox(new Vector3(0, 0.6f, -0.1f), new Vector3(2.1f, 1.2f, 1.5f));
        boots.Add<KnocksBack>();
        HuddlingNuts.AddTo(scene, new Vector3(0.6f, 0, -3));
        SceneObject way = RobotDoors.ToHall.AddTo(scene, new Vector3(-6.4f, 0, Depth - 0.35f));
        RobotDoors.AddTo(scene, (way, SceneName.ValorixTrainingDayTwo_main));
        scene.PlayMusic("Play Robot Bots Music");
    }

    private static Transform AddCamera(Scene scene)
    {
        // Moving this point moves the view, as the camera has it for its target. The camera starts
        // at the same place and with the same pitch.
        Transform eye = scene.Point(ViewOf(0));
        eye.LocalEulerAngles = new Vector3(PlaySetViews.Pitch, 0, 0);
        BasicRotationAndFollowTransformCameraTarget view = eye.SceneObject.Add<BasicRotationAndFollowTransformCameraTarget>(it => it.target = eye);
        KeepsWidth.Of(PlaySetCamera.AddTo(scene, eye.Position, PlaySetViews.Pitch, view).GetInChildren<Camera>()!);
        return eye;
    }

    /// <summary>
    /// Only x varies, so robot and bricks are seen from the same height and distance.
    /// </summary>
    private static Vector3 ViewOf(float x) => new(x, 3.3f, -13.4f);

    private static VTDTBotController AddController(Scene scene, SceneObject services, BuildYourOwnController wall, Transform eye,
        (Transform Robot, Transform Turntable, Transform Cog) turning)
    {
        SceneObject lever = Lever.AddTo(scene, new Vector3(5.1f, 0, -0.9f));
        lever.AnswerTouch("sfx_Zbv_byo_ui_button_on", swing: 8);
        SceneObject call = NewBricks.AddTo(scene, Bricks + new Vector3(1.9f, 0, -2.9f));
        call.AnswerTouch("sfx_Zbv_byo_ui_button_on");
        SceneObject back = GameScreen.AddExit(scene, out Button leave);
        VTDTBotController controller = scene.Create("Robot's way").Add<VTDTBotController>(it =>
        {
            (it.controller, it.followCameraTargetObject) = (wall, eye);
            it.structures = [Stand(Structures.House, 8), Stand(Structures.Tower, 10), Stand(Structures.Bridge, 6)];
            // This is 6, a little left of the bricks. The way there leads over x = 2.4, where the
            // view is 0.5 higher and 1.2 closer than at both ends.
            float there = Bricks.X - 3.2f;
            it.cameraPositions = [scene.Point(ViewOf(0)), scene.Point(ViewOf(there * 0.4f) + new Vector3(0, 0.5f, 1.2f)), scene.Point(ViewOf(there))];
            (it.botBuildCameraPos, it.buildAndPlayCameraPos) = (View(PlaySetViews.Pitch), View(PlaySetViews.Pitch));
            (it.moveToBotBuildButton, it.goBackButton) = (back, scene.Find(WayHome.Name));
            (it.moveToBuildAndPlayButton, it.getNewStructureButton) = (lever.Get<TouchInputComponent>(), call.Get<TouchInputComponent>());
            (it.botTransform, it.cogBotTransform, it.secondaryCogTransform) = turning;
            (it.moveToBuildAndPlaySound, it.moveToBotBuildSound) = (new SoundData("sfx_vtdt_robot_walks"), new SoundData("sfx_vtdt_robot_walks"));
            it.wobblePromptSound = new SoundData("sfx_Zbv_bulka_prompt", call.Transform);
        });
        // This button comes with the exit called back and leads to the robot. The way home,
        // goBackButton, is another one.
        leave.onClick.Call(controller, it => it.MoveToBotBuilding());
        services.Add<ComesAlong>(it =>
        {
            it.controller = controller;
            it.leftOfWay = 2.9f;
            // ComesAlong sends off whoever is more than 1 left of the first place or right of
            // leftOfBricks, here outside 1.5 to 4.6. So the leftmost place must come first, and
            // the places must lie inside even with the arrival radius of 0.5, or those who have
            // arrived would be sent again.
            it.besideBricks = [new(2.5f, 0, -2.1f), new(3.9f, 0, -1.7f)];
            it.leftOfBricks = 4.6f;
        });
        services.Add<VTDTStructureAudioController>(it =>
            (it.botController, it.buildStructureSoundData, it.destroyStructureSoundData) =
                (controller, new SoundData("sfx_vtdt_bricks_build"), new SoundData("sfx_Zbv_byo_ui_button_on")));
        return controller;

        BapStructure Stand(Structures.Plan plan, int column) => Structures.AddBare(scene, wall, plan, column, isBuilt: false);

        // Sets only the rotation; the point itself stays at the origin.
        Transform View(float pitch)
        {
            Transform view = scene.Point(default);
            view.LocalEulerAngles = new Vector3(pitch, 0, 0);
            return view;
        }
    }

    private static void AddBlasts(Scene scene, SceneObject services, BuildYourOwnController wall, BotBuilder builder, VTDTBotController controller)
    {
        // Right behind the bricks: who aims a little beside them shoots too.
        wall.SceneObject.AddTouchBox(wall.Transform.ToLocalPoint(Bricks + new Vector3(0, 2.4f, 0.9f)), new Vector3(9.6f, 4.8f, 0.1f));
        BAPDestroyer destroyer = wall.SceneObject.Add<BAPDestroyer>(it => (it.controller, it.mainCamera) = (wall, wall.mainCamera));
        services.Add<VTDTBotProjectileFeeder>(it => (it.builder, it.destroyer, it.controller) = (builder, destroyer, controller));
    }

    private static void AddPeople(Scene scene, BotBuilder builder, VTDTBotController controller, Transform eye)
    {
        // Whoever doesn't sit in the robot stands beside it.
        MonoActor[] heroes = [.. RobotHeroes.All.Zip([-4.9f, -4.8f, 3.6f], (hero, x) => scene.AddFigure(hero.Figure, x, -2.2f))];
        MonoSnapPeg peg = scene.Create("Cockpit").Add<MonoSnapPeg>(it => it.allowsProps = false);
        // Turns the hero round to face the viewer. MoveInto resets only the peg's position, so
        // this rotation stays, relative to each new body.
        peg.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        VTDTActorInRobotActivity cockpit = scene.Create("Pilot").Add<VTDTActorInRobotActivity>(it =>
        {
            it.botController = controller;
            it.builder = builder;
            it.defaultActor = heroes[0];
            it.peg = peg;
            it.mappings = RobotHeroes.Map(heroes);
        });
        // Lamps 0 to 3 go left and 4 to 7 right. The intro runs through the first group forwards
        // and the second backwards, so the light comes from both ends towards the middle.
        Transform[] groups = [scene.Create("Left lamps").Transform, scene.Create("Right lamps").Transform];
        for (int i = 0; i < 8; i++)
        {
            // From -5.55 to 14.75 in steps of 2.9, centred on the middle of the room.
            var place = new Vector3((i - 3.5f) * 2.9f + Bricks.X / 2, 6.3f, 4.4f);
            LampLook.AddTo(scene, place);
            // Only the shine goes into the group, not the lamp, because the intro switches on all
            // children of a group.
            AddShine(scene, place - new Vector3(0, 0.1f, 0.5f), 2.6f, groups[i / 4]).SceneObject.SetActive(false);
        }

        // Belongs to no group, as the intro fades it in at the end instead of switching it on. So
        // it starts active, but with alpha 0.
        SpriteRenderer halo = AddShine(scene, Robot + new Vector3(0, 3, 1.6f), 8, null);
        halo.color = halo.color.WithAlpha(0);
        Light sun = scene.Find("Sun")!.Get<Light>()!;
        // The eye starts at (0, 2.9, -11), lower and closer than its usual place, and draws back
        // to it before the lamps go on.
        scene.Create("Intro").Add<VTDTBotBuildingIntroActivity>(it =>
        {
            (it.cameraTarget, it.initialCameraPosition, it.finalCameraPosition) =
                (eye, scene.Point(ViewOf(0) + new Vector3(0, -0.4f, 2.4f)), scene.Point(ViewOf(0)));
            (it.lightGroups, it.spotlights, it.actorActivity) = ([.. groups], [halo], cockpit);
            (it.blackOverlay, it.directionalLight) = (scene.AddDarkness(RobotLook.Dark.WithAlpha(0.66f)), sun);
            it.introSoundData = new SoundData("sfx_vtdt_lamps");
        });
        // Holds until the intro sets the intensity to 0.27 outright.
        sun.intensity *= 0.4f;
    }

    private static SpriteRenderer AddShine(Scene scene, Vector3 place, float size, Transform? group) =>
        scene.Create("Shine", group).Add<SpriteRenderer>(it =>
    {
        // Set in the world, so the group's own position doesn't matter.
        it.Transform.Position = place;
        (it.sprite, it.size, it.color) = (Shine, new Vector2(size), Calm.LampLight);
        // Takes the first camera in the scene, so AddCamera must have run before.
        it.SceneObject.Add<AlwaysFaceCameraComponent>(face => face.mainCamera = scene.FindAll<Camera>(includeInactive: true)[0]);
    });
}
