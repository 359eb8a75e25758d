/*
 * Sets up the whole scene of the cups game. Build makes the services, the set, the camera and the
 * paths, then has AddGame create cups, actors and shuffler and hand them to CupsActivity, which
 * runs the game. AddCup makes two separate things for each cup: the cup that moves, and a fixed
 * place with pumpkin and treat. Two scene events link the activity to confetti and mess, which
 * know nothing of it otherwise.
 */
using Bravonauts.Behaviours;
using Bravonauts.Cameras;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Cups as big as bathtubs: under one is the treat that Cacklor has taken, under the others is something else.</summary>
public static class CupsScene
{
    /// <summary>
    /// Together with Eye this aims the middle of the picture at the floor near z = 7.4: 7.1 /
    /// tan(19°) is about 20.6 in front of the camera.
    /// </summary>
    private const float Pitch = 19;

    /// <summary>From the hero to Cacklor.</summary>
    private const float NarrowestAspect = 1.58f;

    /// <summary>So high that one sees those cups too that run behind others.</summary>
    private static readonly Vector3 Eye = new(0, 7.1f, -13.2f);

    /// <summary>Beside a cup, so that the child sees what the hero finds there.</summary>
    private static readonly Vector3 BesideCup = new(-1.08f, 0, -0.62f);

    /// <summary>From a stroll to a challenge.</summary>
    private static readonly CupSpeed[] Speeds =
    [
        new() { shuffleDuration = 1.3f, shuffleAmmout = 3 },
        new() { shuffleDuration = 1.05f, shuffleAmmout = 4 },
        new() { shuffleDuration = 0.85f, shuffleAmmout = 5 },
        new() { shuffleDuration = 0.68f, shuffleAmmout = 7 },
    ];

    /// <summary>
    /// Moves the bone named after the bucket that AddTreat makes. It leaps until 0.3, lands at 0.6
    /// and is squashed just after that. First and last keys are equal, so the loop has no jump.
    /// </summary>
    private static readonly Clip Joy = Clip.Named("Joy", 0.9f).Looping()
        .Bone(Sweets.Bucket.Name)
        .Move(0).Move(0.3f, y: 0.24f, ease: Ease.OutQuad).Move(0.6f, ease: Ease.InQuad).Move(1)
        .Stretch(0, 1).Stretch(0.3f, 1.08f).Stretch(0.62f, 0.86f).Stretch(0.8f, 1.04f).Stretch(1, 1);

    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        CupsSet set = CupsSet.AddTo(scene);
        KeepsWidth.Of(PlaySetCamera.AddTo(scene, Eye, Pitch, fieldOfView: 29).GetInChildren<Camera>()!).designedAspect = NarrowestAspect;
        SceneObject paths = PlaySetPaths.AddTo(scene);
        // With the box closed below, which begins at 9.8 - 20 / 2 = -0.2, walkers keep a strip
        // from z = -3.6 to -0.2. The hero starts inside it at -0.9.
        paths.KeepBetween(left: -6.4f, right: 6.4f, front: -3.6f);

        // The rest of the floor belongs to the cups.
        paths.Close(new Vector3(0, 0, 9.8f), new Vector3(40, 2, 20));
        PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, -3.4f), new Vector3(14, 1, 1.6f)));
        PlaySetHandling.AddWalks(services, set.Floor);
        set.Floor.Add<SoundsUnderfoot>(it => it.stepSoundGroup = "sfx_step_wood");
        scene.PlayMusic("play_TOT_cups_music");

        // Comes before the doors, because they take the game object, on which CupsActivity sits as
        // the trigger.
        SceneObject game = AddGame(scene, set);
        TreatDoors.AddTo(scene, (game, SceneName.BravonautsTrickOrTreat_foyer), (set.WayOut, SceneName.BravonautsTrickOrTreat_foyer));
    }

    private static SceneObject AddGame(Scene scene, CupsSet set)
    {
        // Both ends must get the same instance: the activity fires it, and the mess below listens
        // to it. The same goes for found and the confetti.
        var smashed = new SceneEvent { Name = "A pumpkin is smashed" };
        var found = new SceneEvent { Name = "The treat is found" };
        // The order counts. The shuffler gets its objects in this same order, so the pairs of
        // numbers it returns fit this list, and the activity turns watchers to the second cup.
        List<Cup> cups = [.. CupsSet.Places.Select(place => AddCup(scene, place))];
        // Stands at the same x and z as Cacklor below, whom the activity fastens to its peg.
        SceneObject tray = FlyingTray.AddTo(scene, new Vector3(5.3f, 1.3f, 0.9f));
        MonoActor hero = scene.AddGuest(Heroes.Driftwing, -4.8f, -0.9f);
        MonoActor villain = scene.AddGuest(Villains.Cacklor, 5.3f, 0.9f);
        CupsShuffler shuffler = scene.Create("Shuffler").Add<CupsShuffler>(it =>
        {
            it.cups = [.. cups.Select(static cup => cup.cupGo!)];
            it.durationToSound = [new() { shuffleSound = "sfx_tot_cups_swap_1", idealDuration = 0.6f },
                new() { shuffleSound = "sfx_tot_cups_swap_2", idealDuration = 0.8f },
                new() { shuffleSound = "sfx_tot_cups_swap_3", idealDuration = 1.05f }];
        });
        SceneObject game = scene.Create("Game");
        game.Add<CupsActivity>(it =>
        {
            (it.shuffleSpeeds, it.cups, it.cupsShuffler) = ([.. Speeds], cups, shuffler);
            (it.actor, it.reactingActor, it.floorCollider) = (hero, villain, set.Floor.GetInChildren<Collider>());
            (it.hoverPeg, it.hoverBoard) = (tray.GetInChildren<MonoSnapPeg>(), tray.Get<Animator>());
            (it.pumpkingSmashedEvent, it.celebrationTimeEvent) = (smashed, found);
        });

        Party.AddConfetti(scene, found, depth: 7);
        scene.Create("Mess").Add<TOTCupsGameController>(it =>
            (it.pumpkinSmashedEvent, it.splaterCanvas, it.smashShakeForce) = (smashed, GooPot.AddBurst(scene, TreatLook.Pumpkin), 0.16f));
        return game;
    }

    private static Cup AddCup(Scene scene, Vector3 place)
    {
        // Three levels, so that movements don't overwrite each other: the outermost object is
        // shuffled and thrown, "Body" is given to SoftBody, and the look within it hops by
        // CupFace.
        SceneObject cup = scene.Create("Cup");
        cup.Layer = Layers.Named("Actors");
        cup.Transform.Position = place;
        SceneObject body = new("Body", cup.Transform);
        SceneObject look = CupParts.Cup.Make(body.Transform);
        cup.Add<BoxCollider>(box =>
            (box.Center, box.Size) = (new Vector3(0, CupParts.CupHeight / 2, 0), new Vector3(1.4f, CupParts.CupHeight, 1.4f)));
        // Kinematic, so that it rises and changes places by its transform alone. Throw switches
        // this off when the cup is to fly.
        cup.Add<Body>(it => it.isKinematic = true);

        // Cups change places, so the ground knows nothing of them.
        cup.Add<NavObstacle>(room => (room.center, room.radius, room.height, room.carves) =
            (new Vector3(0, CupParts.CupHeight / 2, 0), CupParts.CupRadius, CupParts.CupHeight, true));
        // CupFace and CupsActivity both fetch this at their start and rely on finding it.
        cup.Add<TouchInputComponent>();
        cup.Add<SoftBody>(it => (it.body, it.height) = (body.Transform, CupParts.CupHeight));
        cup.Add<CupFace>(it => it.look = look);

        // Made in the scene and not under the cup, so what is hidden stays on its saucer when the
        // cup is lifted or thrown.
        SceneObject spot = scene.Create("Place", place + CupsSet.OnSaucer);
        SmashablePumpking pumpkin = spot.Add<SmashablePumpking>(it =>
            (it.view, it.smashedView, it.splash) =
                (CupParts.Pumpkin.Make(spot.Transform), CupParts.Mush.Make(spot.Transform), Particles.PumpkinSplat));
        NestedCups.AddTo(pumpkin.smashedView!);
        // The same sound as a tickled cup makes.
        LetFeel(pumpkin.view!, "sfx_tot_cup_giggles");
        return new Cup
        {
            cupGo = cup,
            walkToRaiseTarget = new SceneObject("Beside", spot.Transform, BesideCup).Transform,
            pumpkin = pumpkin,
            treat = AddTreat(spot),
        };
    }

    /// <summary>Jumps for joy and sparkles as long as it can be seen.</summary>
    private static SceneObject AddTreat(SceneObject spot)
    {
        // Bucket and glitter hang on this one object, so Cup.Show and Cup.Hide switch both at
        // once. Clip and sparks play on enable, and so they start afresh whenever the treat is
        // shown.
        SceneObject treat = new("Treat", spot.Transform);
        Sweets.Bucket.Make(treat.Transform, scale: 1.3f);
        treat.Add<ClipPlayer>(it => (it.clip, it.playsOnEnable) = (Joy, true));
        treat.AddParticles("Glitter", new Vector3(0, 0.5f, -0.3f), sparks =>
        {
            (sparks.playsOnEnable, sparks.SharedMaterial, sparks.ratePerSecond) = (true, EffectPictures.Twinkle, 9);
            sparks.spread = (0, 180);
            sparks.radius = (0.3f, 0.7f);
            sparks.speed = (0.1f, 0.4f);
            sparks.lifetime = (0.4f, 0.8f);
            sparks.size = (0.14f, 0.32f);
        });
        LetFeel(treat, "sfx_star");
        return treat;
    }

    private static void LetFeel(SceneObject thing, string sound)
    {
        // Half the height is also the middle, so the box stands on the ground and reaches up to
        // 0.9. The sparkles appear at z = -0.5, just in front of its face at -0.45.
        thing.AddTouchBox(new Vector3(0, 0.45f, 0), new Vector3(1.1f, 0.9f, 0.9f));
        thing.AnswerTouch(sound, Particles.Sparkle, new Vector3(0, 0.5f, -0.5f));
    }
}
