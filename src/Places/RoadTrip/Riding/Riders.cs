/*
 * Builds the riding part of the road scene: the heroes, their motorbikes, and the activities that
 * let them mount, set off, keep formation, park and get off. AddTo first makes the pairs and
 * stores them in the road's DriverVehicleMapController; the other methods then create scene
 * objects and wire them up. The activities find each other through sources and filters by trait,
 * or through a carrier object handed over here.
 */
namespace Bravonauts.Places.RoadTrip;

/// <summary>Three heroes, each with a motorbike of his own, and all that they do with it.</summary>
internal static class Riders
{
    /// <summary>
    /// The road must already carry a DriverVehicleMapController. The pairs have to be complete
    /// before the Add methods below run, since saddles and the list of the lost are drawn from
    /// them.
    /// </summary>
    public static void AddTo(Scene scene, SceneObject services, SceneObject road)
    {
        DriverVehicleMapController maps = road.Get<DriverVehicleMapController>()!;
        (Figure Hero, Model Bike)[] riders =
            [(Heroes.Kippo, RoadBikes.Kippo), (Heroes.Twirlo, RoadBikes.Twirlo), (Heroes.Driftwing, RoadBikes.Driftwing)];
        for (int i = 0; i < riders.Length; i++)
        {
            // Far behind: they come with the intro.
            Vector3 parking = RoadStops.Parking[i] with { X = -24 - 3 * i };
            // X comes out as -24, -27 and -30, so the three don't stand in each other; the depth
            // stays that of the parking place.
            MonoActor bike = scene.AddVehicle(RoadVehicle.Make(riders[i].Bike, RoadAbilities.Motorbike, RoadTraits.Motorbike,
                RoadTraits.CanBump), parking);
            Vector3 beside = parking + RoadStops.BesideMotorbike;
            MonoActor hero = scene.AddFigure(riders[i].Hero, beside.X, beside.Z);
            // The peg is the one RoadVehicle.Make put on the model's "Seat" spot. Without such a
            // spot there would be nothing to sit on.
            maps.driverVehicleMaps.Add(new() { driver = hero, vehicle = bike, peg = bike.GetInChildren<MonoSnapPeg>() });
        }

        AddMounting(scene, maps);
        AddDismounting(scene);
        AddDriving(scene);
        AddStopping(scene, maps);
    }

    private static void AddMounting(Scene scene, DriverVehicleMapController maps)
    {
        // The spread runs the query once, here, so each motorbike gets just one saddle activity. A
        // saddle knows only its own peg, so a hero's seat is never mixed up with another's.
        List<ComposablePeggedActivity> saddles =
            [.. maps.driverVehicleMaps.Select(static map => map.vehicle!.SceneObject.Add<ComposablePeggedActivity>(saddle =>
        {
            (saddle.snapPegs, saddle.allowDragAway) = ([map.peg!], false);
            saddle.mustHaveTraits.Add(Traits.Humanoid);
            saddle.cannotHaveActivityTraits.Add(Traits.DragActivity);
        }))];
        SceneObject riding = scene.Create("Riding");
        // The same offset serves for the heroes' first places, for mounting and for getting off.
        // Change it in RoadStops and all three stay in step.
        riding.Add<ActorMountVehicleActivity>(it =>
            (it.peggedActivities, it.mountPosOffset, it.traitsToAdd) = (saddles, RoadStops.BesideMotorbike, [RoadTraits.GetsOn]));
        riding.Add<BikeDriverIdleActivity>(it => it.actorSource = scene.SourceOf(RoadTraits.Rider));
        SceneObject lateComers = scene.Carrier<CatchesUp>();
        riding.Add<ActorImmediateMountVehicleActivity>(it => it.actorSourceObject = lateComers);
    }

    private static void AddDismounting(Scene scene)
    {
        // The greeting needs an object of its own, because the dismounting activity is given the
        // carrier and not the component.
        SceneObject greeting = scene.Carrier<PostDismountVehicleActivity>();
        scene.Create("Getting off").Add<ActorDismountVehicleActivity>(it =>
        {
            it.optionalOfferableActivityObject = greeting;
            it.motorbikeActorFilter = scene.FilterFor(RoadTraits.Motorbike);
            it.actorSource = scene.SourceOf(RoadTraits.Motorbike, RoadTraits.UnderWay);
            it.dismountPosOffset = RoadStops.BesideMotorbike;
        });
    }

    private static void AddDriving(Scene scene)
    {
        SceneObject stragglers = scene.Carrier<StragglersSource>();
        // Depths 2 to 5 replace the activity's defaults of -8 to -4; it draws a random one for
        // each start. Stragglers set off without a tap, and the pause during the curtain holds
        // back only taps.
        scene.Create("Setting off").Add<StartMotorbikeDrivingActivity>(it =>
        {
            (it.minZ, it.maxZ) = (2, 5);
            it.optionalActorSourceObjects.Add(stragglers);
        });
        scene.Create("Formation").Add<GoToMotorbikeFormationActivity>(it =>
        {
            it.activeActorSourceObject = scene.Carrier<ActiveActorTraitActorSource>(who => who.trait = RoadTraits.UnderWay);
            it.actorSourceObjects.Add(scene.Carrier<JoinsDriveSource>());
            // With the three below this makes four places, one more than there are motorbikes.
            // Their depths, 2.2 to 4.8, lie within the 2 to 5 at which motorbikes come onto the
            // road.
            it.frontFormationZPosition = new() { relativeX = 0.62f, zPosition = 3.6f };
            it.formationZPositions =
                [new() { relativeX = 0.46f, zPosition = 2.2f }, new() { relativeX = 0.2f, zPosition = 3.4f },
                    new() { relativeX = 0.36f, zPosition = 4.8f }];
        });
    }

    private static void AddStopping(Scene scene, DriverVehicleMapController maps)
    {
        scene.Create("Parking").Add<StoppedVehicleIdleActivity>();
        scene.Create("Invitation").Add<CallsToRideOn>();
        scene.Create("Nobody is lost").Add<KeepsHeroes>();
        scene.Create("Left behind").Add<TranslateActorsOutOfScreenActivity>(it => it.nextActivityMustHaveAllTraits.Add(Traits.DragActivity));
        // The allowed actors are copied into a list, so a pair added to the maps later would not
        // be in it.
        scene.Create("Lost").Add<DrivingBumpedOutOfScreenActivity>(it =>
            it.optionalActorFilterObject =
                scene.Carrier<SpecificActorsFilter>(who =>
                    who.allowedActors = [.. maps.Vehicles.Concat(maps.Drivers).OfType<MonoActor>()]));
        scene.Create("Too far ahead").Add<MoveToRelativeXScreenPositionActivity>(it =>
        {
            // Offers motorbikes that are under way and idle, but not in the child's hand. The
            // filter is asked only when one is offered, and lets it pass beyond 0.84 of the
            // picture's width.
            it.actorSourceObjects.Add(scene.Carrier<TraitBasedActorSource>(who =>
                (who.mustHaveTraits, who.cantHaveTraits) = ([RoadTraits.Motorbike, RoadTraits.UnderWay, Traits.Idle], [Traits.Dragged])));
            it.actorFilterObjects.Add(scene.Carrier<FarAheadActorFilter>());
        });
    }

    /// <summary>Puts a vehicle into the scene and its cast. It looks to the right.</summary>
    public static MonoActor AddVehicle(this Scene scene, SceneObject vehicle, Vector3 place)
    {
        // Only X and Z are handed on; the height in place has no effect.
        MonoActor actor = scene.AddThing(vehicle, place.X, place.Z);
        // Models drive towards their own +z; a quarter turn about y makes that +x.
        actor.Transform.EulerAngles = new Vector3(0, 90, 0);
        return actor;
    }
}
