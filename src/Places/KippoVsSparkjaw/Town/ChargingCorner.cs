/*
 * Builds the whole charging station and wires it together. AddTo makes the stand first, then the
 * hose that hangs on it, then the CarChargingActivity with its drivers, cars and ways. The
 * station's rules, the JumpsOffRoad and the bubble come last, because they all read that activity.
 * A tap on a car travels as a scene event, made here, from the car to the AttachChargeHose on the
 * stand.
 */
using Bravonauts.Areas;
using Bravonauts.Content;
using Bravonauts.Content.Figures.Parts;
using Bravonauts.InView;
using Bravonauts.Weather;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>The cars, those who drive them, the stand with the hose, and the bubble that tells how full a car is.</summary>
internal static class ChargingCorner
{
    private const float CarSpeed = 3.4f;
    /// <summary>
    /// Half the width of the station's bounds around the bay. The stand, 3.3 beside the bay, has to
    /// lie within it.
    /// </summary>
    private const float HalfStation = 5.5f;
    private static readonly Vector3 StandPlace = TownSet.Bay + new Vector3(3.3f, 0, 0.7f);
    /// <summary>
    /// Where drivers and cars are put at first and where the way out ends.
    /// </summary>
    private static readonly Vector3 Away = new(-25, 0, TownSet.NearRoad);

    /// <summary>
    /// Ties the plug to its source: AddHose gives it to the thing, and AddStation looks for it.
    /// </summary>
    private static readonly Trait Hose = new() { Name = nameof(Hose) };

    private static readonly Figure[] Drivers =
    [
        People.Baker, People.Gardener, People.Neighbour,
        People.Adult("Postman", Hairs.Short(Bright.Ink), Bright.Tangerine, Bright.Ink,
            Extras.Badge(Outlines.Star(0.13f), Bright.Sun)) with { Skin = Skins.Caramel },
    ];

    /// <param name="isQuiet">As long as it lasts nothing is heard of the cars.</param>
    /// <param name="carIsFull">Told for each car.</param>
    public static void AddTo(Scene scene, Windmill mill, SceneEvent isQuiet, SceneEvent carIsFull)
    {
        // Shared by all cars, so the listener learns that a car was tapped but not which one.
        var carIsTapped = new SceneEvent { Name = "Car is tapped" };
        SceneObject stand = ChargingThings.Stand.AddTo(scene, StandPlace);
        stand.AnswerTouch("sfx_boing_small");
        MonoActor hose = AddHose(scene, stand);
        CarChargingActivity charging = scene.Create("Charging").Add<CarChargingActivity>(it =>
        {
            it.castList = [.. Drivers.Select(driver => scene.AddGuest(driver, Away.X, Away.Z))];
            it.driverBoardingFilter = scene.FilterFor(Traits.Idle);
            it.boardingAcceptableAreas = [Area(scene)];
            it.cars = [.. Vehicles.ElectricCars.Select(model => AddCar(scene, model, carIsTapped))];
            it.carOffscreenSpot = scene.Point(Away, 90);
            // Past the bay on the road, so that the car can back in from there.
            it.approachWaypoints = [scene.Point(TownSet.Bay with { X = TownSet.Bay.X + 2.6f, Z = TownSet.NearRoad }, 90)];
            // Steps count from the bay. The first is the very point where the approach ended, now
            // with the bay's turn; the last, default, is the bay itself.
            it.reverseWaypoints = Way(scene, TownSet.BayTurn, new Vector2(2.6f, TownSet.NearRoad - TownSet.Bay.Z), new Vector2(1.4f, -1.5f),
                new Vector2(0.5f, -0.8f), default);
            // Starts in the bay and ends at Away: the bay's X and Z are taken off here because Way
            // adds them again.
            it.leaveWaypoints = Way(scene, 270, default, new Vector2(0.3f, -1.1f), new Vector2(-0.4f, -1.8f),
                new Vector2(-1.6f, TownSet.NearRoad - TownSet.Bay.Z),
                new Vector2(Away.X - TownSet.Bay.X, TownSet.NearRoad - TownSet.Bay.Z));
            it.exitCarPoint = scene.Point(TownSet.Bay + new Vector3(-1.9f, 0, -0.6f), 180);
            (it.chargingHose, it.chargeStationObject) = (hose, stand);
            // Just about the height of the flash on top of the stand, which sits at 2.52.
            it.chargeHoseEffect = Current(stand, new Vector3(0, 2.5f, 0));
            (it.windmillObject, it.windmillRotorPeg) = (mill, mill.rotorSnapPeg);
            (it.soundMuteSceneEvent, it.onCarChargedSceneEvent) = (isQuiet, carIsFull);
        });
        AddStation(scene, stand, hose, charging, carIsTapped);
        scene.Create("Road").Add<JumpsOffRoad>(it => it.charging = charging);
        ChargeBubbleLook.AddTo(scene, charging, isQuiet);
    }

    private static void AddStation(Scene scene, SceneObject stand, MonoActor hose, CarChargingActivity charging, SceneEvent carIsTapped) =>
        stand.Add<AttachChargeHose>(it =>
    {
        (it.carChargingActivity, it.hoseActor, it.carTapSceneEvent) = (charging, hose, carIsTapped);
        (it.hoseStandTapCollider, it.hoseStandTransform, it.chargeStandRenderer) = (stand, stand.Transform, stand.Get<MeshRenderer>());
        // Asks the activity anew each time, so the hose is let in or refused by the state of the
        // car at that moment.
        it.hoseFilterObject = scene.Carrier<CarWaitsFilter>(filter => filter.charging = charging);
        it.actorFilterObject = scene.Carrier<TraitBasedActorFilter>(who =>
            (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Hero], [Traits.InAir, Traits.Dragged, Traits.Sleeping]));
        it.chargingHoseSourceObject = scene.SourceOf(Hose, Traits.Bored);
        // The stand's model has to have a spot named "Hook"; without it this fails while the scene
        // is built.
        it.chargingHosePeg = stand.Find("Hook")!.Add<MonoSnapPeg>(peg => (peg.normalizedSnapDistance, peg.furniture) = (0.14f, stand.GetAll<Renderer>()));
        it.chargingHosePeg.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        // Eleven wide and centred on the bay, not on the stand.
        it.activityBounds = Box(scene, "Station", TownSet.Bay, new Vector3(HalfStation * 2, 8, 14));
        // About the height of the plug's head above its origin, so the sparks sit there and not at
        // the grip.
        it.electricBallEffect = Current(hose.SceneObject, new Vector3(0, 0.62f, 0));
    });

    private static MonoActor AddHose(Scene scene, SceneObject stand)
    {
        SceneObject hose = Thing.Make(ChargingThings.Plug, Hose);
        // Placed before it joins the scene, so it never appears elsewhere first.
        hose.Transform.Position = StandPlace;
        scene.Add(hose);
        LineRenderer cable = LineSlingers.MakeLine(TownSet.Copper);
        scene.Add(cable.SceneObject);
        // Holds both transforms rather than their places, so the cable can follow the plug when it
        // is carried about.
        cable.form = cable.SceneObject.Add<Cable>(it => (it.from, it.to) = (stand.Find("Cable")!.Transform, hose.Transform));
        // Both ends start at the stand, which gives the line its two points before the cable takes
        // its form.
        cable.SetPoints(StandPlace, StandPlace);
        return hose.Get<MonoActor>()!;
    }

    private static Car AddCar(Scene scene, Model model, SceneEvent isTapped)
    {
        SceneObject car = model.AddTo(scene, Away, turn: 90);
        SceneObject body = car.Find("Body")!;
        // Measured in the body's own space but used for boxes on the car, so the body has to stand
        // unshifted and unturned in it.
        Bounds shape = body.Get<MeshRenderer>()!.mesh!.Bounds;
        car.Add<StaysInSight>();
        // Lifted by 0.3 above the shape, unlike the obstacle below, which keeps to it exactly.
        car.AddTouchBox(shape.Center + new Vector3(0, 0.3f, 0), shape.Size);
        car.Add<NavObstacle>(it => (it.shape, it.center, it.size, it.carves) = (NavObstacleShape.Box, shape.Center, shape.Size, true));
        car.Add<AnswersTouch>(it => it.soundGroup = "sfx_horn");
        FireOneshotSceneEvent tell = car.Add<FireOneshotSceneEvent>(it => it.sceneEvent = isTapped);
        // Needs the component made just before: the tap calls it, and it fires the shared event.
        car.Add<OnTapEvent>(tap => tap.tapEvent.Call(tell, it => it.FireEvent()));
        // Gets its clip and volume here but isn't started.
        car.Add<AudioSource>(hum =>
        {
            hum.clip = GameSounds.ClipIn("Places/KippoVsSparkjaw/Town", "electric_car_loop");
            hum.placed = true;
            hum.loop = true;
            hum.Volume = 0.5f;
        });

        // Single throws unless the body has exactly one place to sit, so a model with two seats
        // can't be used as it is.
        MonoSnapPeg seat = PlaySetHandling.AddSeats(body, Traits.Sitting).snapPegs.Single();

        // Who drives looks ahead.
        seat.Transform.LocalRotation = Quaternion.Identity;

        // The plug hangs by its grip, with its prongs in the car.
        SceneObject port = new("Plug", body.Find("Port")!.Transform, new Vector3(0, -0.62f, 0.3f));
        // The activity drives the car through these references. The wheels are those direct
        // children of the car named "Wheel"; one nested deeper or named otherwise gets no rotater.
        // The approach point puts the plug 1.7 beside the port before it goes in.
        return new Car
        {
            carTransform = car.Transform,
            seat = seat,
            visitors = body.Add<GivesUpSeat>(),
            chargingPort = port.Add<MonoSnapPeg>(peg =>
                (peg.normalizedSnapDistance, peg.overrideApproachPos) =
                    (0.14f, new SceneObject("Beside the car", port.Transform, new Vector3(-1.7f, 0, 0.2f)).Transform)),
            chargingEffect = Current(port, new Vector3(0, 0.62f, 0)),
            wheelRotaters = [.. car.Transform.Children.Where(static part => part.SceneObject.Name == "Wheel")
                .Select(static wheel => wheel.SceneObject.Add<SimpleRotater>(it => it.localAxis = Vector3.UnitX))],
            speed = CarSpeed,
        };
    }

    /// <summary>Crackles as long as it is there.</summary>
    private static SceneObject Current(SceneObject on, Vector3 place)
    {
        SceneObject current = new("Current", on.Transform, place);
        current.Add<ParticleSystem>(Particles.MakeCrackle);
        return current;
    }

    private static MonoArea Area(Scene scene)
    {
        // Half as wide as the town, and wider than the station's own bounds in depth.
        Collider box = Box(scene, "Beside the cars", TownSet.Charging, new Vector3(TownSet.Width / 2, 12, 18));
        return box.SceneObject.Add<MonoArea>(it => it.areaCollider = box);
    }

    private static BoxCollider Box(Scene scene, string name, Vector3 middle, Vector3 size)
    {
        SceneObject room = scene.Create(name);
        (room.Layer, room.Transform.Position) = (Layers.IgnoreRays, middle);
        // A trigger on a layer that rays ignore: it marks a space without pushing anybody or
        // catching touches meant for what stands inside.
        return room.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (size, true));
    }

    /// <param name="steps">From the bay.</param>
    private static List<Transform> Way(Scene scene, float turn, params Vector2[] steps) =>
        [.. steps.Select(step => scene.Point(TownSet.Bay + new Vector3(step.X, 0, step.Y), turn))];
}

/// <summary>Lets in whatever a waiting car needs.</summary>
internal sealed class CarWaitsFilter : Component, IActorFilter
{
    [Required] public CarChargingActivity? charging;

    /// <summary>
    /// True from the moment a car stands there until the hose is in, and again if the hose comes
    /// out before the car is full.
    /// </summary>
    public bool IsAllowed(IActor actor) => charging!.ReadyToCharge.Value && !charging.Charging.Value;
}
