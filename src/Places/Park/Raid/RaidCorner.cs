/*
 * Sets up the raid once, when AddTo is called, and ties its objects to each other. AddTo first
 * makes the villain, the "Raid" object, the battle centres and the board, then fills
 * CacklorActivity with them, and last adds the components that need the finished activity. The
 * battle centres are shared: the activity gets the list, and AddPull derives places from it.
 * Camera targets, stall pegs and the DraggingActivity are looked up at once, so they have to be in
 * the scene before AddTo runs.
 */
using Bravonauts.Cameras;
using Bravonauts.Older;
using R3;

namespace Bravonauts.Places.Park;

/// <summary>Puts the raid into the park: two stalls to rob, a board, and a place to fight wherever the child looks.</summary>
internal static class RaidCorner
{
    /// <summary>Above the counter's thing, from where he comes flying.</summary>
    private static readonly Vector3 AboveCounter = new(0.6f, 1.7f, -0.9f);

    public static CacklorActivity AddTo(Scene scene, MonoActor hero, ParkStalls stalls)
    {
        OlderAbilities.AddTo(scene);
        List<CameraTarget> parts = PlaySet.PartsOf(scene);
        // The with expression makes a changed copy: Resident is added for this guest, and the
        // shared Villains.Cacklor stays as it is.
        MonoActor cacklor = scene.AddGuest(Villains.Cacklor with { Traits = [.. Villains.Cacklor.Traits, Traits.Resident] }, ParkSet.PizzaStall, 8);
        SceneObject raid = scene.Create("Raid");
        // RecoverCacklorPropActivity looks for an IActorSource on its own object, so the source of
        // heroes has to sit on the raid itself.
        raid.Add<TraitBasedActorSource>(it => it.mustHaveTraits = [Traits.Hero]);
        // One centre for each camera target, 0.4 further along z, in the order of the targets.
        List<Transform> centers = [.. parts.Select(target => scene.Point(target.Transform.Position + new Vector3(0, 0, 0.4f)))];
        HoverBoard board = AddBoard(scene);
        CacklorActivity activity = raid.Add<CacklorActivity>(it =>
        {
            (it.cacklor, it.hoverBoard) = (cacklor, board);
            (it.pizzaGO, it.balloonsGO) = (Loot(ParkFood.Pizza), Loot(ParkFood.Balloons));
            (it.pizzaCounterPeg, it.balloonCounterPeg) = (stalls.PizzaPeg, stalls.BalloonPeg);
            (it.pizzaStealRef, it.balloonStealRef) = (Snatch(stalls.PizzaPeg), Snatch(stalls.BalloonPeg));
            (it.pizzaStallCamTarget, it.balloonStallCamTarget) = (PartAt(ParkSet.PizzaStall), PartAt(ParkSet.BalloonStall));
            (it.pizzaPropPrefab, it.balloonProp) = (stalls.Pizza, stalls.Balloons);
            // Single throws unless the scene has exactly one DraggingActivity, counting inactive
            // ones.
            it.draggingActivitySource = scene.FindAll<DraggingActivity>(includeInactive: true).Single();
            it.battleCenters = centers;
            it.navBlockers = AddPigeonsPeace(scene);
        });
        // It goes onto the same object as the activity because its OnStart gets CacklorActivity
        // from there.
        activity.recoverPropActivitySource = raid.Add<RecoverCacklorPropActivity>();
        activity.kippoSenseController = HeroSense.AddTo(scene, raid, hero);
        raid.Add<CacklorBasedCanRunStream>(it => it.cacklorActivity = activity);
        AddPull(raid, board, centers);
        // Board and activity refer to each other. The board is made first, so its half of the link
        // can only be set now.
        board.cacklorActivity = activity;
        // This reads the camera target that the block above has put into the activity, so it can't
        // move up before it.
        ServeWhenSeen(raid, stalls.BalloonPeg, activity.balloonStallCamTarget!);
        AddFright(scene, raid);
        AddOnlookers(scene, activity.recoverPropActivitySource);
        board.OnSmokeParticleSpawn += () => board.Transform.PlaySound("sfx_poof_soft");
        return activity;

        // Looks up a part by the place of its middle in ParkSet.Middles, so the parts must come in
        // the same order as the middles. The value has to be one of the constants in that array:
        // any other gives index -1, which throws.
        CameraTarget PartAt(float middle) => parts[Array.IndexOf(ParkSet.Middles, middle)];

        SceneObject Loot(Model look)
        {
            SceneObject held = look.AddTo(scene, default);
            held.Add<HeldUpright>();
            return held;
        }

        // He comes from the right and goes on to the left.
        Transform Snatch(MonoSnapPeg counter)
        {
            // A counter at (2, 1, 0) gives a starting point at (2.6, 2.7, -0.9).
            Transform place = scene.Point(counter.Transform.Position + AboveCounter);
            place.Rotation = Rotations.Look(-Vector3.UnitX);
            return place;
        }
    }

    /// <summary>Wherever the fight was, there are places for those who pull him down.</summary>
    private static void AddPull(SceneObject raid, HoverBoard board, List<Transform> centers) => raid.Add<CacklorFightEndComponent>(it =>
    {
        it.hoverboard = board;
        // Three places at each centre, and the middle one stands 0.6 further along z. For a centre
        // at x = 10 they lie at x = 7.7, 10.2 and 12.3. The test against 0.2f is exact because it
        // compares the very same literal.
        it.fightEndPositions = [.. centers.Select(center => new FightEndPositions
        {
            battleCenter = center,
            endPositions = [.. new[] { -2.3f, 0.2f, 2.3f }.Select(x => raid.Scene!.Point(center.Position + new Vector3(x, 0, x == 0.2f ? 0.6f : 0)))],
        })];
    });

    /// <summary>
    /// Switches onStart off and leaves the first serving to ServesWhenSeen, which calls SetupActor
    /// once, when the stall is the current camera target and its peg is empty.
    /// </summary>
    private static void ServeWhenSeen(SceneObject raid, MonoSnapPeg counter, CameraTarget stall)
    {
        KAH_RecurringPropPoint balloons = counter.Get<KAH_RecurringPropPoint>()!;
        balloons.onStart = false;
        raid.Add<ServesWhenSeen>(it => (it.counter, it.stall) = (balloons, stall));
    }

    /// <summary>Whoever is in the picture totters for fright.</summary>
    private static void AddFright(Scene scene, SceneObject raid)
    {
        SceneObject afraid = scene.Create("Afraid");
        afraid.Add<CiviliansOnScreenDuringTheCacklorgFightSource>(it => it.cacklorFight = raid);
        afraid.Add<ActScaredActivity>();
    }

    /// <summary>Whoever doesn't fetch the pizza comes to look at it. Balloons don't lie anywhere.</summary>
    private static void AddOnlookers(Scene scene, RecoverCacklorPropActivity recovery)
    {
        SceneObject onlookers = scene.Create("Around the loot");
        // The hero who fetches is left out. The recovery marks him as Fetching before it sends the
        // prop through Recovering, so he is already excluded when OnPropLanded is called.
        onlookers.Add<TraitBasedActorSource>(it => (it.mustHaveTraits, it.cantHaveTraits) = ([Traits.Hero], [Traits.Fetching]));
        HeroesGatherAroundCacklorPropActivity gathering =
            onlookers.Add<HeroesGatherAroundCacklorPropActivity>(it => it.idlePropTrait = Traits.Fetching);
        recovery.Recovering.Where(static prop => prop.Has(Traits.Pizza)).Subscribe(gathering.OnPropLanded);
    }

    /// <summary>People walk round the places where pigeons peck. In a fight nobody minds them.</summary>
    private static SceneObject AddPigeonsPeace(Scene scene)
    {
        // The obstacles are children of one object, so the activity can be handed all of them as a
        // single reference.
        SceneObject peace = scene.Create("Pigeons' peace");
        foreach (float x in ParkSet.Middles)
        {
            new SceneObject("Place", peace.Transform, new Vector3(x - 3.4f, 0, -3.2f))
                .Add<NavObstacle>(it => (it.shape, it.size) = (NavObstacleShape.Box, new Vector3(2.4f, 1, 0.8f)));
        }

        return peace;
    }

    private static HoverBoard AddBoard(Scene scene)
    {
        SceneObject board = RaidLook.Board.AddTo(scene, new Vector3(ParkSet.PizzaStall, 1, 9));
        board.AddTouchBox(new Vector3(0, 0.1f, 0), new Vector3(1.5f, 0.7f, 2.3f));
        board.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_squeak");
        return board.Add<HoverBoard>(it =>
        {
            // "Feet", "Jet -1" and "Jet 1" are spots named in RaidLook.Board. A spot renamed there
            // is no longer found here.
            it.snapPeg = PlaySetHandling.AddPeg(board.Find("Feet")!.Transform, whileThere: null);
            it.jetParticleSystems = [board.Find("Jet -1")!.Add<ParticleSystem>(RaidLook.MakeFlame),
                board.Find("Jet 1")!.Add<ParticleSystem>(RaidLook.MakeFlame)];
            it.smokeParticleSystem = board.AddParticles("Smoke", new Vector3(0, -0.1f, -0.8f), RaidLook.MakeSmoke);

            // On the lawn behind the stage, where nobody walks.
            it.crashPositions = [.. ParkSet.Middles.Select(x => scene.Point(new Vector3(x + 3.8f, 0.3f, 4.4f)))];
        });
    }
}
