/*
 * Furnishes the park with benches, toys, animals and a band, and then ties them together with
 * activities that send people to them. AddTo works from the single things to what links them: the
 * errands and the director at the end need the benches, cameras and stalls to exist already. It
 * also looks up the raid in the scene, so that has to be built before. The private helpers each
 * set up one thing along with the people it draws.
 */
using Bravonauts.Everyday;
using Bravonauts.Gatherings;
using Bravonauts.Older;
using Bravonauts.Triggers;

namespace Bravonauts.Places.Park;

/// <summary>Benches to doze on, a dog that waits for crusts, ducklings, a band, and somebody who sees to it that people stroll about.</summary>
internal static class ParkLife
{
    private const float MiddleOfWay = -0.5f;

    /// <returns>The benches, from left to right.</returns>
    public static ComposablePeggedActivity[] AddTo(Scene scene, SceneObject services, ParkStalls stalls)
    {
        // Order counts: ParkScene hands the first one to the intro. With Lawn at -4 they stand at
        // x -6.7 and -1.8.
        ComposablePeggedActivity[] benches =
        [
            AddBench(scene, new Vector3(ParkSet.Lawn - 2.7f, 0, 3.1f).Turned(10)),
            AddBench(scene, new Vector3(ParkSet.Lawn + 2.2f, 0, 3.3f).Turned(-10)),
        ];
        AddSpectators(scene, HungryBin.AddTo(scene, new Vector3(ParkSet.Lawn - 0.2f, 0, 3.6f), new RideColors(ParkLook.Teal, ParkLook.Cherry)));
        RunawayKite.AddTo(scene, new Vector3(ParkSet.Lawn, 5.3f, 5));
        GiantDandelion.AddTo(scene, new Vector3(ParkSet.Globe - 1.4f, 0, 3.2f), new RideColors(Bright.Leaf, Color.FromHex("7CC46A")));
        Ducklings.AddTo(scene, new Vector3(ParkSet.Globe + 2.6f, 0, 2.6f), new RideColors(Bright.Honey, Bright.Cream), count: 3);
        // Single throws unless the scene holds exactly one raid, be it active or not, so
        // RaidCorner has to run before this.
        CacklorActivity raid = scene.FindAll<CacklorActivity>(includeInactive: true).Single();
        List<CameraStandActivity> cameras = HeroesCameraStand.AddTo(scene, new Vector3(ParkSet.Billboard - 3, 0, 3.2f), ParkLook.Colors);
        // Linked both ways: each stand knows the raid, and the raid gets the same list of stands.
        cameras.ForEach(stand => stand.SceneObject.Add<CacklorBasedCanRunStream>(it => it.cacklorActivity = raid));
        raid.cameraStands = cameras;
        AddPuppets(scene, new Vector3(ParkSet.BalloonStall + 1.3f, 0, 4.5f));
        SceneObject band = StreetBand.AddTo(scene, new Vector3(ParkSet.Bandstand + 0.2f, 0, 2.8f), ParkLook.Colors, Traits.Twirlo,
            Traits.Driftwing, Traits.Kippo).SceneObject;
        // At the same x as the band but 2.2 deeper, so the flower rises right behind the players.
        // It takes the band's object to find out whether somebody plays.
        BandShell.AddTo(scene, new Vector3(ParkSet.Bandstand + 0.2f, 0, 5), band);
        FeedingTrough.AddFeeding(scene);
        Naps.AddTo(scene, Traits.Animal, Traits.Civilian);
        GiftTable.AddGiving(scene);
        scene.AddFigure(Animals.Dog, ParkSet.PizzaStall + 2.4f, -1.2f);
        foreach (float x in ParkSet.Middles)
        {
            // Two keep each other company.
            Pigeon.AddTo(scene, new Vector3(x - 3.9f, 0, -2.7f));
            Pigeon.AddTo(scene, new Vector3(x - 2.9f, 0, -3.4f));
        }

        // Near is who stands before it: all of it is far behind the way.
        scene.Create("Errands").Add<TapOfferHeroesToNearbyActivitiesDirector>(it =>
            it.activities = [.. ((Component[])[stalls.PizzaStall, stalls.BalloonStall, .. benches, .. cameras])
                .Select(one => new TapOfferHeroesToNearbyActivitiesDirector.ActivityReference
                {
                    offerableActivity = one.SceneObject,
                    referencePoint = scene.Point(one.Transform.Position with { Z = MiddleOfWay }),
                    mustBeVisible = true,
                })]);
        scene.Create("Director").Add<KippoHQDirector>(it =>
        {
            (it.vendingActivityObject, it.balloonStallActivity, it.benches) =
                (stalls.PizzaStall.SceneObject, stalls.BalloonStall.SceneObject, [.. benches.Select(static bench => bench.SceneObject)]);
            // Two goals in each picture, at different depths. The director picks the one farthest
            // from the walker, so a stroll leads through much of the park. From (-8.3, 0.3) that
            // is (22, -1.7), in the last picture.
            it.walkTarget = [.. ParkSet.Middles.SelectMany(static x =>
                new[] { new Vector3(x - 2.2f, 0, 0.2f), new Vector3(x + 2, 0, -1.7f) }).Select(place => scene.Point(place))];
            // One point on the path for each picture, for walks whose start and goal differ in
            // depth by 0.5 or more. On that same walk the nearest point, x -12, lies the wrong
            // way, so the director takes the next one, x -4.
            it.backToLane = [.. ParkSet.Middles.Select(x => scene.Point(new Vector3(x, 0, 0.9f)))];
        });
        return benches;
    }

    /// <summary>Whoever stands near has to laugh at the bin that squeaks, one sooner and one later.</summary>
    private static void AddSpectators(Scene scene, SceneObject bin)
    {
        bin.Add<OnTapTrigger>();
        scene.Create("Laughter").Add<ReactionActivity>(it =>
        {
            (it.reactionBehaviour, it.reactionDelay, it.randomizeDelay) = (Can.Laugh, 0.5f, true);
            it.sourceObject = scene.Carrier<TriggeredActorSource>(near =>
            {
                // A tap on the bin sets this off, which is why it gets its OnTapTrigger above. The
                // filter keeps animals and busy people out, and of those left two are taken at
                // random.
                near.triggerObject = bin;
                near.filterObject = scene.FilterFor(Traits.Humanoid, Traits.Idle);
                near.takeAmount = 2;
                near.randomizeActorChoice = true;
            });
        });
    }

    /// <summary>Beside the balloons, and behind those who wait for one.</summary>
    private static void AddPuppets(Scene scene, Vector3 place)
    {
        CivilianCrowdActivity watchers = PuppetStage.AddTo(scene, place, ParkLook.PizzaColors);
        // Given relative to the stage and turned into points of the scene. The z values are
        // negative, which puts the watchers between the stage and the viewer, two on either side,
        // so the middle stays open.
        watchers.crowdPositions =
            [.. new Vector3[] { new(-1.6f, 0, -0.9f), new(1.5f, 0, -0.9f), new(-1.9f, 0, -2), new(1.8f, 0, -2.1f) }
                .Select(spot => new CrowdPosition { pos = scene.Point(place + spot) })];
    }

    /// <summary>Who sits here for long nods off, until a finger comes.</summary>
    private static ComposablePeggedActivity AddBench(Scene scene, Standing place)
    {
        SceneObject bench = Furniture.Bench.AddTo(scene, place);
        ComposablePeggedActivity seats = bench.AddSeatFromAfar(Traits.Sitting);
        bench.Add<SleepActivityComponent>(it =>
        {
            (it.busyTrait, it.wakeUpBehaviourDescriptor) = (Traits.Eating, Can.Do(Actions.WakeUp));
            it.simpleBehaviours.simpleBehaviourDescirptiors = [Can.Sleep];
            it.timeTillBehaviourActivation = new RandomValueDefinition { value = 12, plus = 8, minus = 6 };
        });
        // The seats rather than the bench itself: the errands and the intro work with the
        // activity, and reach the bench through its SceneObject.
        return seats;
    }
}
