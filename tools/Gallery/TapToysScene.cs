/*
 * Builds a row of toys whose behaviour is put together from ready components and events. Build
 * lays the meadow and the services, makes the skateboard the starting hero, and then adds the
 * camera, the cottage door, a music box, drawers, drums with a letter box, and a pond. Most toys
 * follow one pattern: components that do the work are added first, and an OnTapEvent then calls
 * them, because the calls need the finished components. The camera is shared: it has the row of
 * views as its target, and the letter box puts a close view before it for a time.
 */
using Bravonauts.Cameras;
using R3;

namespace Gallery;

/// <summary>
/// A row of toys that are wired together without a class of their own. A tap on the skateboard takes the camera along the row,
/// one on the letter box lets it look at the drums for a while.
/// </summary>
internal static class TapToysScene
{
    public const string Name = "TapToys";

    private const float ViewHeight = 3.4f;
    private const float ViewDepth = -15;
    private const float ViewPitch = 6;

    public static void Build(Scene scene)
    {
        Landscape.Meadow.AddTo(scene, width: 34, seed: 5);
        SceneObject services = PlaySetServices.AddTo(scene);
        // AddSkateboard returns the board's actor, which becomes the active hero at the start.
        services.Get<ActorActivityTracker>()!.optionalStartingActiveHero = AddSkateboard(scene);
        AddCamera(scene);
        AddDoor(scene);
        MusicBox.AddTo(scene, new Vector3(-3.4f, 0, 0.5f));
        AddDrawers(scene);
        AddDrumsAndLetterBox(scene);
        AddPond(scene);
    }

    /// <summary>
    /// The wide window gets three views 5.5 apart, the narrow one five views 3.5 apart. Both lists
    /// run from left to right.
    /// </summary>
    private static void AddCamera(Scene scene)
    {
        // A narrow window sees less at once, so it gets more stops.
        BlendBetweenPointsCameraTarget row = scene.Create("Row of views").Add<BlendBetweenPointsCameraTarget>(views => views.targets =
        [
            new() { aspectRatio = new Vector2(16, 9), targets = Views(-5.5f, 0, 5.5f) },
            new() { aspectRatio = new Vector2(4, 3), targets = Views(-7, -3.5f, 0, 3.5f, 7) },
        ]);
        // The camera starts at the middle view's place, with the same height, depth and pitch, so
        // nothing but its x has to change along the row.
        PlaySetCamera.AddTo(scene, new Vector3(0, ViewHeight, ViewDepth), ViewPitch, row);

        // Each call makes new scene objects, one for each x. They exist only to hold a position
        // and a rotation.
        List<Transform> Views(params float[] places) => [.. places.Select(x =>
        {
            Transform view = scene.Create("View").Transform;
            view.SetPositionAndRotation(new Vector3(x, ViewHeight, ViewDepth), Rotations.FromEuler(ViewPitch, 0, 0));
            return view;
        })];
    }

    /// <summary>
    /// Makes the board an actor with the hero trait, so that the services can take it for the
    /// active hero. The ball is a child of the board and rides along.
    /// </summary>
    private static MonoActor AddSkateboard(Scene scene)
    {
        SceneObject board = Toys.Skateboard.AddTo(scene, new Vector3(-7, 0, -2.4f));
        Toys.BeachBall.Make(board.Transform, new Vector3(0, 0.75f, 0), scale: 0.7f);
        board.Add<AnchoringComponent>();
        board.Add<TraitAdder>(adder => adder.traits.Add(Traits.Hero));
        // From x = -7 an offset of 14 leads to x = 7, the same span as the outer views of the
        // narrow window.
        SimplePingpongPosition ride = board.Add<SimplePingpongPosition>(way => (way.speed, way.targetOffset) = (0.12f, new Vector3(14, 0, 0)));
        PlayAudio sound = board.Add<PlayAudio>();
        // The two events mirror each other: one sets the ride going with a whoosh, the other halts
        // it with a bump. A change to one usually needs its opposite in the other.
        ToggleDesignerEvent start = board.Add<ToggleDesignerEvent>(toggle =>
        {
            toggle.toggle_FALSE.Call(ride, way => way.Toggle(true)).Call(sound, it => it.Play("sfx_whoosh"));
            toggle.toggle_TRUE.Call(ride, way => way.Toggle(false)).Call(sound, it => it.Play("sfx_bump"));
        });
        board.Add<OnTapEvent>(tap => tap.tapEvent.Call(start, toggle => toggle.Toggle()));
        return board.Add<MonoActor>();
    }

    /// <summary>
    /// The swing prompt sits on the cottage, but the tap is heard by the door leaf alone, so
    /// touching the walls does not open it. The leaf is found by its name in the cottage model.
    /// </summary>
    private static void AddDoor(Scene scene)
    {
        SceneObject cottage = Houses.Cottages[0].AddTo(scene, new Vector3(-7.6f, 0, 3));
        SceneObject leaf = cottage.Find("Door")!;
        DoorSwingPrompt door = cottage.Add<DoorSwingPrompt>(made =>
        {
            // Opens by 105 degrees about the upright axis within 0.7 seconds and stays open for 3.
            made.doorMappings = [new() { door = leaf.Transform, openTargetRotation = new Vector3(0, 105,
                0), punchTargetRotation = new Vector3(0, 18, 0) }];
            (made.stayOpenDuration, made.swingDuration) = (3, 0.7f);
        });
        leaf.Add<OnTapEvent>(tap => tap.tapEvent.Call(door, it => it.Prompt()));
    }

    /// <summary>
    /// The number of colours sets the number of drawers. The parts are named "Drawer 1" to "Drawer
    /// 3" here and found again by these names below, so a new name has to be changed in both
    /// places.
    /// </summary>
    private static void AddDrawers(Scene scene)
    {
        Color[] colors = [Bright.Cherry, Bright.Sun, Bright.Teal];
        SceneObject chest = new Model("Chest of drawers", make =>
        {
            make.Block(new Vector3(1.5f, 2.1f, 0.8f), new Vector3(0, 0, 0.05f), Bright.Honey, round: 0.08f);
            for (int i = 0; i < colors.Length; i++)
            {
                Color color = colors[i];
                // Drawers are 0.63 apart and their fronts 0.54 high, which leaves a gap of 0.09.
                // The third begins at 1.4 and ends at 1.94, under the chest's top at 2.1.
                make.Part($"Drawer {i + 1}", new Vector3(0, 0.14f + i * 0.63f, 0), drawer =>
                {
                    drawer.Block(new Vector3(1.26f, 0.54f, 0.1f), new Vector3(0, 0, -0.38f), color);
                    drawer.Block(new Vector3(1.16f, 0.4f, 0.6f), new Vector3(0, 0.04f, -0.02f), Bright.Cream);
                    drawer.Ball(0.07f, new Vector3(0, 0.27f, -0.47f), Bright.White);
                });
            }
        }).AddTo(scene, new Vector3(0, 0, 1));
        LockerTappable locker = chest.Add<LockerTappable>(made =>
        {
            // Drawers come toward the child.
            (made.openAmount, made.openDuration, made.vfxOffset) = (-0.5f, 0.5f, new Vector3(0, 0.5f, -0.2f));
            (made.openDrawerSoundGroup, made.closeDrawerSoundGroup, made.genericParticleSoundGroup) = ("sfx_whoosh", "sfx_bump", "sfx_sparkle");
            made.LockerParticleMappings = [new()
            {
                // The range starts at 1 because the names do. A missing name would fail here,
                // while the scene is built.
                drawers = [.. Enumerable.Range(1, colors.Length).Select(number => chest.Find($"Drawer {number}")!.Transform)],
                particles = [.. new[] { Particles.Confetti, Particles.Hearts, Particles.Stars }.Select(effect => effect.Get<ParticleSystem>()!)],
            }];
        });
        chest.Add<OnTapEvent>(tap => tap.tapEvent.Call(locker, it => it.OpenRandomDrawer()));
    }

    private static void AddDrumsAndLetterBox(Scene scene)
    {
        SceneObject drums = Instruments.DrumKit.AddTo(scene, new Vector3(3.6f, 0, 0.8f));
        // Squashes the drums: 0.15 off the height and 0.05 more in width and depth. Without chance
        // in it, each tap looks the same.
        PunchTransform jump = drums.Add<PunchTransform>(made =>
            (made.type, made.randomise, made.punchValue) = (PunchType.Scale, false, new Vector3(0.05f, -0.15f, 0.05f)));
        PlayAudio sound = drums.Add<PlayAudio>();
        ComposableCameraShake shake = drums.Add<ComposableCameraShake>(made => (made.duration, made.strength, made.fadeout) = (0.35f, 0.06f, true));
        drums.Add<OnTapEvent>(tap => tap.tapEvent.Call(jump, it => it.Punch()).Call(sound, it => it.Play("sfx_bump")).Call(shake, it => it.Shake()));

        SceneObject view = scene.Create("Close to the drums");
        view.Transform.SetPositionAndRotation(new Vector3(3.6f, 1.7f, -6), Rotations.FromEuler(6, 0, 0));
        // The close view becomes a target of the camera only while it is added, which the letter
        // box does below.
        ComposableStaticCameraTarget closeUp = view.Add<ComposableStaticCameraTarget>(target => target.priority = 5);
        SceneObject letterBox = GardenThings.LetterBox.AddTo(scene, new Vector3(5.8f, 0, 0));
        // Takes the close view away again after 3 seconds. The timer is made before the tap event,
        // which has to call it.
        TimedEvent back = letterBox.Add<TimedEvent>(wait =>
            (wait.timerValue, wait.onTimerComplete) = (3, new DesignerEvent().Call(closeUp, it => it.RemoveCameraTarget())));
        // The timer is restarted with each tap, so a tap 2 seconds into the view keeps it until
        // second 5.
        letterBox.Add<OnTapEvent>(tap => tap.tapEvent.Call(closeUp, it => it.AddCameraTarget()).Call(back, it => it.RestartTimer()));
    }

    private static void AddPond(Scene scene)
    {
        SceneObject pond = GardenThings.Pond.AddTo(scene, new Vector3(8.4f, 0, 0.6f));
        TouchInputComponent touch = pond.Add<TouchInputComponent>();
        // A flat box over the water, 0.1 thick with its underside at height 0, tells where a
        // finger touches the pond.
        BoxCollider surface = pond.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, 0.05f, 0), new Vector3(2.4f, 0.1f, 1.6f)));
        // Unlike the other toys, the pond has no tap event: it is given the touch component and
        // the surface directly. The throttle of 0.15 seconds keeps a finger that moves about from
        // setting off a splash every frame.
        pond.Add<OnTouchEffectsTriggerer>(made =>
        {
            made.touchComponents = [touch];
            made.colliders = [surface];
            made.soundGroups = ["sfx_Zbv_splash"];
            made.throttleSeconds = 0.15f;
            made.particles = [Particles.Splash.Get<ParticleSystem>()!];
        });
    }
}
