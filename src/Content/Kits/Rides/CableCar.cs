/*
 * Builds a cable car with its station, and either a platform with a chute or a wire that leads to
 * another place. AddTo decides between the two by whether an Ascent is given, and passes that
 * choice on to Site for the looks and to the ride for its path, speed and next activity. The model
 * comes first, since the later steps look up its parts by name and hang their points below it.
 * AddStation then ties door, touch and passenger filters to the car and the ride, and returns the
 * activity that takes people in. Low, High, Platform and Hang tie the drawn wire and chute to the
 * paths of car and slide, so a change to one of them moves both.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.SceneServices;
using Bravonauts.TapToys;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A cable car from a little station up to a platform, and a chute down from there. A tap on the station or on somebody before it
/// sends a passenger.
/// </summary>
public static class CableCar
{
    /// <summary>Units a second: the way up takes more than six seconds.</summary>
    private const float Speed = 0.95f;

    /// <summary>From the wire to the floor on which one stands.</summary>
    private const float Hang = 2.25f;

    /// <summary>
    /// These three are measured from the place's own origin. At Low the car's floor hangs at 2.6 -
    /// 2.25 = 0.35. At High it hangs at 5.2 - 2.25 = 2.95, just above the 2.9 of Platform, so
    /// whoever arrives steps across nearly level. Raise High, Platform or Hang alone and that step
    /// grows.
    /// </summary>
    private static readonly Vector3 Low = new(-2.6f, 2.6f, 0.3f);
    private static readonly Vector3 High = new(3.1f, 5.2f, 0.3f);
    private static readonly Vector3 Platform = new(4.3f, 2.9f, 0.3f);

    /// <param name="place">The middle of its ground. The station is on the left, the platform on the right.</param>
    /// <param name="ascent">Leads somewhere else; without it, up to a platform with a chute.</param>
    public static GondolaStationActivity AddTo(Scene scene, Standing place, RideColors colors, Ascent? ascent = null)
    {
        // An Ascent gives its points in the scene's space, while High and everything built below
        // are in the site's. Both of its points are therefore converted before use.
        Vector3 top = ascent == null ? High : place.ToLocal(ascent.Top);
        SceneObject site = Site(colors, ascent == null ? null : (top, place.ToLocal(ascent.Mast))).AddTo(scene, place);
        SceneObject car = Car(colors).Make(site.Transform, Low);
        Transform floor = car.Find("Floor")!.Transform;
        // Turns whoever stands on the peg towards the child, who looks from the side of negative
        // z.
        floor.LocalEulerAngles = new Vector3(0, 180, 0);
        MonoSnapPeg peg = floor.SceneObject.Add<MonoSnapPeg>(it => it.allowsProps = false);
        Gondola gondola = car.Add<Gondola>(it => it.gondolaPeg = floor);

        // The start is not among the points, as the ride gets it separately as its dock. The
        // middle point lies 0.12 below the straight line, so the car sags a little on its way: up
        // to High it passes (0.25, 3.78, 0.3). AddRunDown runs only when there is no activity
        // waiting above, so a car that leads elsewhere gets no chute to slide down.
        GondolaRideActivity.RideStrategy way = new()
        {
            pathPoints = [Spot("Way", Vector3.Lerp(Low, top, 0.5f) - new Vector3(0, 0.12f, 0)), Spot("Way", top)],
            nextActivityObject = ascent?.WaitsAbove ?? AddRunDown(site),
        };
        site.Add<GondolaRideActivity>(ride =>
        {
            (ride.gondola, ride.gondolaSnapPeg, ride.gondolaStartPoint) = (gondola, peg, Spot("Dock", Low));
            // With an Ascent the speed follows from the time wanted: 12 units in 8 seconds give
            // 1.5. Seconds has to be above zero. The sag is left out, so the real way is slightly
            // longer than the one reckoned with.
            ride.gondolaSpeed = ascent == null ? Speed : Vector3.Distance(Low, top) / ascent.Seconds;
            ride.cameraTargetObject = ascent?.View;
            (ride.heroStrategy, ride.fallbackStrategy) = (way, way);
            (ride.exitPoint, ride.exitPathPoints) = (Spot("Exit", new Vector3(-2.6f, 0, -0.8f)), [Spot("Exit", new Vector3(-1.8f, 0, -1.8f))]);
            ride.activitytraits.traits.Add(Traits.RideActivity);
        });
        // Thin and towards the back of the car, so that a finger on a passenger meets the
        // passenger before this box.
        car.AddTouchBox(new Vector3(0, -1.2f, 0.4f), new Vector3(1.3f, 2.2f, 0.1f));
        car.Add<AnswersTouch>(it => (it.soundGroup, it.swing) = ("sfx_creak", new Vector3(0, 0, 6)));
        return AddStation(site, car, ascent?.ByTheirOwnTap);

        Transform Spot(string name, Vector3 at) => new SceneObject(name, site.Transform, at).Transform;
    }

    /// <summary>
    /// Needs the parts "Station" and "Leaf" from Site. An Ascent's own filter replaces the first
    /// filter alone; the state filter stays with the passengers made here in both cases.
    /// </summary>
    private static GondolaStationActivity AddStation(SceneObject site, SceneObject car, SceneObject? byTheirOwnTap)
    {
        SceneObject hut = site.Find("Station")!;
        SceneObject leaf = hut.Find("Leaf")!;
        hut.Add<PromptableDoor>(door => door.doorMappings.Add(new DoorRotationMapping
        {
            door = leaf.Transform,
            openTargetRotation = new Vector3(0, 105, 0),
            punchTargetRotation = new Vector3(0, 14, 0),
        }));
        // The touch box and its answer come before the activity, which looks up the hut's
        // TouchInputComponent while it is being set up.
        hut.AddTouchBox(new Vector3(0, 1.2f, -0.6f), new Vector3(1.8f, 2.6f, 0.6f));
        hut.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_bell", new Vector3(0.03f, -0.04f, 0.03f)));
        SceneObject passengers = new("Passengers", site.Transform);
        passengers.Add<TraitBasedActorFilter>(who =>
            (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Humanoid], [Traits.InAir, Traits.Sitting, Traits.Sliding]));
        return hut.Add<GondolaStationActivity>(station =>
        {
            (station.gondolaObject, station.gondolaRideActivityObject, station.promptableDoorObject) = (car, site, hut);
            (station.stationTouchComponent, station.initialActorFilterObject, station.stateActorFilterObject) =
                (hut.Get<TouchInputComponent>(), byTheirOwnTap ?? passengers, passengers);
            station.stationEntrancePoint = Spot(0, -1.7f);
            // From before the door through the hut and out at its right side into the car. The
            // last point lies at -4.4 + 1.4 = -3 in the site, and the floor of the waiting car
            // spans -3.25 to -1.95.
            station.stationInnerPath = new PathArray { pathPoints = [Spot(0, -1.1f), Spot(0, 0), Spot(1.4f, 0.1f)] };
            // Whoever is not taken along turns back from the middle of the hut to the entrance
            // point.
            station.failedOfferExitPath = new PathArray { pathPoints = [Spot(0, 0), Spot(0, -1.7f)] };
        });

        Transform Spot(float x, float z) => new SceneObject("Way", hut.Transform, new Vector3(x, 0.1f, z)).Transform;
    }

    /// <summary>
    /// One object carries both the section to slide on and the activity that offers it, and is
    /// returned as what follows the ride.
    /// </summary>
    private static SceneObject AddRunDown(SceneObject site)
    {
        SceneObject run = new("Run down", site.Transform);
        run.Add<GateablePathSlideSection>(it =>
        {
            (it.path.speed, it.path.ease, it.path.faceAlongPath) = (5, Ease.InSine, true);
            it.path.pathPoints = [.. Chutes.Way(Run, 12).Append(new Vector3(0.4f, 0, -3.9f))
                .Select(point => new SceneObject("Way", site.Transform, point).Transform)];
        });
        // A cube of 4 around where the car's floor arrives. It spans x 1.1 to 5.1 and y 0.95 to
        // 4.95, and so takes in the platform as well as the car.
        SceneObject top = new("Top", site.Transform, High - new Vector3(0, Hang, 0)) { Layer = Layers.IgnoreRays };
        BoxCollider area = top.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(4), true));
        run.Add<MultiSlideActivity>(it => it.sectionAreas.Add(new() { area = area, slideSectionObject = run }));
        return run;
    }

    /// <summary>From the platform to the front.</summary>
    private static Vector3 Run(float share)
    {
        // Eases the fall at both ends: a quarter of the way has dropped about 0.16 of the height,
        // half the way 0.5. The chute thus leaves the platform level and runs out level. X goes
        // with the square of share, so it heads straight to the front at first and bends to the
        // left later.
        float fall = share * share * (3 - 2 * share);
        return new Vector3(Platform.X - 3.4f * share * share, float.Lerp(Platform.Y, 0.2f, fall), float.Lerp(Platform.Z - 0.4f, -3.5f, share));
    }

    /// <param name="above">Where the car arrives and the wire ends, if not at the platform.</param>
    private static Model Site(RideColors colors, (Vector3 Top, Vector3 Mast)? above) => new("Cable car", make =>
    {
        // Matches the choice in AddTo: with a point above there is neither platform nor chute in
        // the model, as no slide is made for them either.
        if (above is { } far)
        {
            AddWireTo(make, far.Top, far.Mast, colors);
        }
        else
        {
            AddPlatform(make, colors);
        }

        make.Part("Station", new Vector3(-4.4f, 0, 0.4f), hut =>
        {
            hut.Finish = Finish.Dull;
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                hut.Block(new Vector3(0.42f, 2, 0.12f), new Vector3(side * 0.72f, 0, -0.75f), colors.Frame);
                hut.Block(new Vector3(0.12f, 2, 1.5f), new Vector3(side * 0.87f, 0, 0), colors.Frame);
            }

            hut.Block(new Vector3(1.86f, 0.42f, 0.12f), new Vector3(0, 1.62f, -0.75f), colors.Frame);
            hut.Flat([new(-0.9f, 1.98f), new(0.9f, 1.98f), new(0, 2.56f)], new Vector3(0, 0, -0.78f), colors.Frame);
            hut.Block(new Vector3(1.9f, 0.08f, 1.6f), default, colors.Trim);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                // The two halves of the roof tilt against each other, each falling towards its own
                // side.
                hut.Block(new Vector3(1.4f, 0.13f, 2), new Vector3(side * 0.55f, 2.2f, 0), colors.Car(0),
                    new Vector3(0, 0, -side * 32), round: 0.05f);
            }

            hut.Finish = Finish.Shiny;
            hut.Cutout(Outlines.Star(0.2f), 0.08f, new Vector3(0, 1.84f, -0.84f), Bright.Sun, round: 0.02f);
            // The part's origin is at the hinge, and the door is drawn from there to the right.
            // Turning the part therefore swings the door instead of spinning it about its middle.
            hut.Part("Leaf", new Vector3(-0.5f, 0.08f, -0.78f), leaf =>
            {
                leaf.Block(new Vector3(1, 1.55f, 0.08f), new Vector3(0.5f, 0, 0), colors.Car(0));
                leaf.Ball(0.06f, new Vector3(0.86f, 0.75f, -0.07f), Bright.Sun);
            });
            hut.Obstacle(new Vector3(2, 2, 1.6f), default);
        });
    });

    private static void AddPlatform(ModelBuilder make, RideColors colors)
    {
        // Both ends lie on the line through Low and High, so the car stays on the wire. It begins
        // at about (-4.99, 1.51), hidden in the hut, and ends at (4.81, 5.98), beyond the stop.
        Vector3 wireStart = Low + (Low - High) * 0.42f;
        Vector3 wireEnd = High + (High - Low) * 0.3f;
        make.Rod(wireStart, wireEnd, 0.03f, Bright.Ink);
        // The mast stands behind the wire, and a short arm reaches forward from it.
        make.Rod(wireEnd with { Y = 0, Z = 0.7f }, wireEnd with { Y = wireEnd.Y + 0.1f, Z = 0.7f }, 0.12f, colors.Frame);
        make.Rod(wireEnd with { Z = 0.75f }, wireEnd, 0.08f, colors.Frame);
        make.Chute(Run, colors.Car(1), colors.Trim);
        make.Block(new Vector3(1.6f, 0.14f, 1.2f), Platform - new Vector3(0, 0.18f, 0), colors.Frame, round: 0.04f);
        make.Rod(Platform with { Y = 0 }, Platform - new Vector3(0, 0.1f, 0), 0.14f, colors.Frame);
    }

    /// <summary>It begins beside a mast at the station, passes where the car stops, and ends beside another one.</summary>
    /// <param name="foot">Of the upper mast.</param>
    private static void AddWireTo(ModelBuilder make, Vector3 top, Vector3 foot, RideColors colors)
    {
        Vector2 way = Ground(top - Low);
        // Lengthens the line from Low to top until, seen from above, it is level with the foot of
        // the mast. If top lies 10 to the right and 5 up, and the foot 12 to the right and 1 back,
        // the share is 120 / 100 = 1.2 and the wire ends 12 to the right and 6 up. Top must not
        // lie straight above Low, or this divides zero by zero.
        Vector3 end = Low + (top - Low) * (Vector2.Dot(Ground(foot - Low), way) / way.LengthSquared());
        make.Rod(Low, end, 0.03f, Bright.Ink);
        AddMast(Low, new Vector3(Low.X + 0.9f, 0, Low.Z));
        AddMast(end, foot);

        void AddMast(Vector3 wire, Vector3 stands)
        {
            make.Rod(stands, stands with { Y = wire.Y + 0.25f }, 0.11f, colors.Frame);
            // The arm meets the wire 0.12 above it and sticks out 0.15 to the left.
            make.Rod(stands with { Y = wire.Y + 0.12f }, wire + new Vector3(-0.15f, 0.12f, 0), 0.08f, colors.Frame);
        }

        static Vector2 Ground(Vector3 place) => new(place.X, place.Z);
    }

    /// <summary>Hangs from its origin.</summary>
    private static Model Car(RideColors colors) => new("Car", make =>
    {
        make.IsOffGround = true;
        make.Rod(default, new Vector3(0, -0.3f, 0), 0.05f, Bright.Ink);
        make.Can(0.12f, 0.1f, new Vector3(0, -0.02f, 0.06f), colors.Trim, new Vector3(-90, 0, 0));
        make.Block(new Vector3(1.36f, 0.14f, 1.1f), new Vector3(0, -0.42f, 0), colors.Car(0), round: 0.06f);
        // A block is placed by its underside, so its upper face is exactly at -Hang, where the
        // spot "Floor" sits.
        make.Block(new Vector3(1.3f, 0.1f, 1), new Vector3(0, -Hang - 0.1f, 0), colors.Frame, round: 0.04f);
        make.Block(new Vector3(1.3f, 0.62f, 0.08f), new Vector3(0, -Hang - 0.05f, -0.48f), colors.Car(0), round: 0.03f);
        make.Block(new Vector3(1.3f, 0.08f, 0.12f), new Vector3(0, -Hang + 0.54f, -0.48f), colors.Trim, round: 0.03f);
        make.Cutout(Outlines.Heart(0.32f), 0.05f, new Vector3(0, -Hang + 0.25f, -0.54f), colors.Trim, round: 0.02f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Block(new Vector3(0.08f, 0.62f, 1), new Vector3(side * 0.62f, -Hang - 0.05f, 0), colors.Car(0), round: 0.03f);
            make.Rod(new Vector3(side * 0.6f, -Hang, 0.42f), new Vector3(side * 0.6f, -0.4f, 0.42f), 0.04f, colors.Frame);
            make.Rod(new Vector3(side * 0.6f, -Hang, -0.45f), new Vector3(side * 0.6f, -0.4f, -0.45f), 0.04f, colors.Frame);
        }

        // AddTo finds this by name and makes it the peg, so it has to stay level with the floor's
        // upper face.
        make.Spot("Floor", new Vector3(0, -Hang, 0));
    });

    /// <summary>A way up to another place.</summary>
    /// <param name="Top">Where the car arrives.</param>
    /// <param name="Mast">Where the mast behind it stands, which holds the wire.</param>
    /// <param name="WaitsAbove">Carries the <see cref="IOfferableActivity"/> that takes whoever arrives.</param>
    /// <param name="View">Carries the <see cref="Cameras.ICameraTarget"/> that goes along with heroes.</param>
    /// <param name="ByTheirOwnTap">Carries the <see cref="IActorFilter"/> of those who set out when they are tapped themselves.</param>
    public sealed record Ascent(
        Vector3 Top, Vector3 Mast, float Seconds, SceneObject WaitsAbove, SceneObject View, SceneObject ByTheirOwnTap);
}
