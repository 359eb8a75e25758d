/*
 * Puts the foyer together: the set, the heroes between its doors, the answers to touch, the ways
 * to other scenes and the handing over of treats. Build makes the FoyerSet early, since floor,
 * doors, portraits and chandelier are taken from it, and creates the heroes before the two
 * activities that use them. Heroes and doors are matched by index, so their orders depend on each
 * other. AddHandOver gathers children, treat, masks and confetti and gives them to one activity.
 */
namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Three doors to three games. Whoever has won one finds a child here who gets the treat back.</summary>
public static class FoyerScene
{
    /// <summary>Left of the picture, where the children wait and go home.</summary>
    private static readonly Vector3 Outside = new(-9.2f, 0, -3);

    /// <summary>The child stands left of it, between two heroes, also in a narrow window.</summary>
    private static readonly float[] BesideHeroes = [-0.9f, 2.3f, 2.3f];

    /// <summary>
    /// Fills an empty scene; the services object comes first because both handling calls attach to
    /// it.
    /// </summary>
    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        FoyerSet foyer = FoyerSet.AddTo(scene);
        PlaySetViews.AddToRoom(scene, new Vector3(0, 3.3f, -14), pitch: 4.5f);
        PlaySetPaths.AddTo(scene).KeepBetween(left: -9.6f, right: 6);
        PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, -3.4f), new Vector3(14, 1, 1.6f)));
        PlaySetHandling.AddWalks(services, foyer.Floor);
        foyer.Floor.Add<SoundsUnderfoot>(it => it.stepSoundGroup = "sfx_step_wood");
        scene.PlayMusic("play_TOT_foyer_music");

        // Between the doors, as the child sees them.
        MonoActor[] heroes = [scene.AddFigure(Heroes.Driftwing, -3.05f, 0.6f), scene.AddFigure(Heroes.Voltan, 0, 0.2f),
            scene.AddFigure(Heroes.Starbrave, 3.2f, 0.6f)];
        AddHandOver(scene, heroes);
        // Pairs hero i with door i. A hero without a door at its index would make this lookup
        // throw.
        scene.Create("Invitations")
            .Add<FoyerTimeout>(it =>
                it.mappings = [.. heroes.Select((hero, i) => new ActorDoorMapping { actor = hero, doorObject = foyer.Doors[i] })]);
        foreach (SceneObject door in foyer.Doors)
        {
            FoyerDoors.LetPrompt(door);
        }

        foreach (SceneObject portrait in foyer.Portraits)
        {
            portrait.AnswerTouch("sfx_tot_house_ouch", swing: 9);
            portrait.Add<Portrait>();
        }

        foyer.Chandelier.AnswerTouch("sfx_tot_house_hiccup", swing: 14);
        // Its OnStart subscribes to the ITouchInputComponent without a null check, so the
        // chandelier must answer touch by then.
        foyer.Chandelier.Add<HiccupChandelier>();
        // Doors are picked by the WonTreats indices, which therefore have to agree with the order
        // in FoyerSet.Doors.
        TreatDoors.AddTo(
            scene,
            (foyer.Doors[WonTreats.Cups], SceneName.BravonautsTrickOrTreat_cups),
            (foyer.Doors[WonTreats.Laser], SceneName.BravonautsTrickOrTreat_laserPuzzle),
            (foyer.Doors[WonTreats.Maze], SceneName.BravonautsTrickOrTreat_maze),
            (foyer.WayOut, SceneName.BravonautsTrickOrTreat_main));
    }

    private static void AddHandOver(Scene scene, MonoActor[] heroes)
    {
        MonoActor[] kids = [scene.AddGuest(People.Pip, Outside.X, Outside.Z), scene.AddGuest(People.Tilla, Outside.X, Outside.Z + 0.8f),
            scene.AddGuest(People.Momo, Outside.X, Outside.Z - 0.8f)];
        SceneObject treat = Sweets.Make(Sweets.Bucket);
        // One unit further left than the waiting place, so the bucket starts out of the picture
        // too.
        treat.Transform.Position = Outside - new Vector3(1, 0, 0);
        scene.Add(treat);
        var confetti = new SceneEvent { Name = "A treat is handed over" };
        Party.AddConfetti(scene, confetti, depth: 7);
        // With onStart false no masks are dealt at the start; the activity gets the controller
        // instead.
        MaskController masks = MaskController.AddTo(scene, kids, onStart: false);
        scene.Create("Hand-over").Add<CandyCelebrationActivity>(it =>
        {
            it.kids = [.. kids.Select(static kid => new Kid { actor = kid, headReference = MaskController.HeadOf(kid) })];
            it.heroes = [.. heroes];
            it.treatActor = treat.Get<MonoActor>();
            it.maskController = masks;
            it.confettiSceneEvent = confetti;
            // The first three of the masks, one for each hero. GetRange throws if there are fewer
            // masks than heroes.
            it.maskPrefabs = masks.maskPrefabs.GetRange(0, heroes.Length);
            // -0.9 lies between the heroes at -3.05 and 0, and 2.3 between those at 0 and 3.2.
            it.treatPositions = [.. BesideHeroes.Select(x => scene.Point(new Vector3(x, 0, -1.6f)))];
            it.offscreenPosition = scene.Point(Outside);
        });
    }
}
