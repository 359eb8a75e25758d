/*
 * Builds the bus stop and sets up the arrival by bus. AddTo places the shelter and the bench, then
 * AddBus lays out the road as lists of spots, gathers the seats, hangs the roof on a hinge and
 * hands it all to one BWS_IntroActivity. Nothing is moved here: the activity gets the bus, paths,
 * seats and camera as data. The heroes must already stand at their places when AddTo runs, since
 * their positions become the exit points.
 */
using Bravonauts.Content.Figures.Parts;

namespace Bravonauts.Places.WinterSports;

/// <summary>Where the bus lets the heroes out.</summary>
internal static class BusStop
{
    /// <summary>
    /// The heading at the stop: the last two points of the approach share their Z and run towards
    /// smaller X, from -4.9 to -5.6.
    /// </summary>
    private const float TurnOfBus = -90;

    /// <summary>Riders look a little towards the child.</summary>
    private const float TurnOfRiders = -38;

    private static readonly Vector3 Halt = new(-5.6f, 0, 0.5f);

    private static readonly Figure Driver =
        People.Adult("Bus driver", Hats.Peaked(Bright.Blue, Bright.Ink), Bright.Blue, Bright.Ink, Extras.Stripe(WinterLook.Yellow));

    private static readonly Model Shelter = new("Bus shelter", make =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // These posts end at 2.2 and the next pair at 2.1, both inside the roof slab, which
            // reaches from 2.09 to 2.21.
            make.Rod(new Vector3(side * 1.25f, 0, 0.5f), new Vector3(side * 1.25f, 2.2f, 0.5f), 0.07f, WinterLook.Red);
            make.Rod(new Vector3(side * 1.25f, 0, -0.4f), new Vector3(side * 1.25f, 2.1f, -0.4f), 0.07f, WinterLook.Red);
        }

        make.Block(new Vector3(2.6f, 0.5f, 0.08f), new Vector3(0, 1, 0.5f), WinterLook.Yellow);
        make.Block(new Vector3(3, 0.12f, 1.4f), new Vector3(0, 2.15f, 0.05f), WinterLook.Red, round: 0.05f);
        make.Finish = Finish.Dull;
        make.Ball(new Vector3(1.55f, 0.24f, 0.78f), new Vector3(0, 2.28f, 0.05f), Color.White, low: WinterLook.Shade);
        make.Obstacle(new Vector3(2.6f, 2.2f, 0.3f), new Vector3(0, 0, 0.5f));
    });

    public static void AddTo(WinterSet valley)
    {
        float middle = WinterSet.Bus.Middle - 0.9f;
        Shelter.AddTo(valley.Scene, new Vector3(middle, 0, 3.2f)).AnswerTouch("sfx_knock");
        Furniture.Bench.AddTo(valley.Scene, new Vector3(middle, 0, 2.9f)).AddSeat(Traits.Sitting);
        AddBus(valley.Scene, valley.Heroes);
    }

    private static void AddBus(Scene scene, IReadOnlyList<MonoActor> heroes)
    {
        // It comes down between the shelter and the rink, turns, and goes on along the valley.
        Transform[] approach = Way((-2.7f, 9), (-2.75f, 5), (-3.1f, 2), (-4.1f, 0.75f), (-4.9f, Halt.Z), (Halt.X, Halt.Z));
        Transform[] leave = Way((-9, Halt.Z), (-14, 0), (-34, 0));
        SceneObject bus = Vehicles.OpeningBus.AddTo(scene, new Vector3(-2.6f, 0, 13), turn: 180);
        bus.Add<RollingWheels>();
        SceneObject body = bus.Find("Body")!;
        body.AddTouchBox(new Vector3(0, 0.3f, 0), new Vector3(1.4f, 0.9f, 4.4f));
        body.AnswerTouch("sfx_horn");
        // In the order of the body's children. The first seat is the driver's and hero i gets seat
        // i + 1, so three heroes need four parts named Seat directly under the body.
        List<MonoSnapPeg> seats = [.. body.Transform.Children.Where(static part => part.SceneObject.Name == "Seat").Select(AddSeat)];
        Transform roof = AddHinge(body);
        MonoActor driver = scene.AddGuest(Driver with { Traits = [.. Driver.Traits, Traits.Resident] }, 0, 0);

        // In a narrow window half of the bus would be outside.
        float narrower = Math.Clamp(16 / 9f - scene.Stage.Get<Screen>().Aspect, 0, 1.2f);
        // The offset grows with what the window lacks to 16:9. At 4:3 that is 1.78 - 1.33 = 0.44,
        // which moves the camera by about -2 in Z; at 16:9 or wider it is 0.
        Vector3 halt = PlaySetViews.Place(-3.1f) with { Y = 2.2f } + new Vector3(-1.3f, 0.4f, -4.5f) * narrower;
        Transform eye = Spot(PlaySetViews.Place(-1.2f) with { Y = 3 });
        scene.Create("Arrival").Add<BWS_IntroActivity>(it =>
        {
            (it.bus, it.busRoofPivot, it.openAngle) = (bus, roof, new Vector3(82, 0, 0));
            (it.approachPath, it.leavePath, it.busOffscreenPoint) = (approach, leave, Spot(new Vector3(-60, 0, 30)));
            (it.busDriver, it.driverSeat) = (driver, seats[0]);
            (it.cameraPosition, it.cameraPath, it.cameraPathDuration) = (eye, [Spot(halt)], 0.9f);
            it.onThuddExitBus = new SceneEvent { Name = "Thudd gets out" };
            it.actorMappings = [.. heroes.Select((hero, i) => new BWS_IntroActivity.ActorSeatMapping
            {
                actor = hero,
                seatPeg = seats[i + 1],
                exitPoint = Spot(hero.Transform.Position),
            })];
        });

        Transform[] Way(params (float X, float Z)[] points) => [.. points.Select(point => Spot(new Vector3(point.X, 0, point.Z)))];

        Transform Spot(Vector3 place)
        {
            return scene.Create("Spot", place).Transform;
        }
    }

    private static MonoSnapPeg AddSeat(Transform seat)
    {
        seat.LocalEulerAngles = new Vector3(0, TurnOfRiders, 0);
        return seat.SceneObject.Add<MonoSnapPeg>(static peg => (peg.allowsProps, peg.peggedTrait) = (false, Traits.Sitting));
    }

    /// <summary>So that it is not turned at all in the world when the bus stands at its stop with a closed roof.</summary>
    private static Transform AddHinge(SceneObject body)
    {
        Transform roof = body.Find("Roof")!.Transform;
        SceneObject hinge = new("Hinge", body.Transform, roof.LocalPosition);
        // This 90 and the -90 of the bus at its stop add up to 0, so an opening angle about X tips
        // the roof about the world's own X axis.
        hinge.Transform.LocalEulerAngles = new Vector3(0, -TurnOfBus, 0);
        roof.SetParent(hinge.Transform);
        return hinge.Transform;
    }
}
