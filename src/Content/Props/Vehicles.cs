/*
 * Builds the vehicles as static Model fields, each from a callback that puts blocks, rods, balls
 * and tubes together. Many go through OnWheels, which takes the places of the axles along z, a
 * wheel radius and a half width, and then share helpers such as Hull, Bench and Lamps; the
 * motorbike and the sleigh call the Model constructor and add their "Body" themselves. What is put
 * into a nested part is placed from that part's own origin, so the origin is chosen as the point
 * to turn about. A block's y is its underside, a ball's its middle. Part and spot names are plain
 * strings, so a misspelt one still compiles.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Props;

/// <summary>
/// All stand on one kind of chassis and drive towards +z: a part "Body" that sits on springs, with a spot "Seat" for each rider,
/// and a part "Wheel" for each wheel. They are open, so that one sees who sits in them. What the first rider holds is the part
/// "Steering".
/// </summary>
public static partial class Vehicles
{
    /// <summary>
    /// Car and Van share this radius, while the other calls of OnWheels pass their own, from 0.36
    /// to 0.46. Being a constant, it does not depend on the order in which the static fields are
    /// set up.
    /// </summary>
    private const float WheelRadius = 0.34f;
    private const float HalfWidth = 0.6f;

    /// <summary>Where the hands of a grown-up driver are, from the seat.</summary>
    private const float HandHeight = 0.42f;
    /// <summary>
    /// Counted towards +z. A part "Steering" has its origin at the seat, so that this and
    /// HandHeight can be used in it as they are.
    /// </summary>
    private const float HandReach = 0.4f;

    public static readonly Model Car = OnWheels("Car", [0.85f, -0.85f], WheelRadius, HalfWidth, body =>
    {
        Hull(body, 2.7f, Bright.Cherry, Bright.Cream);
        body.Block(new Vector3(1.16f, 0.3f, 0.75f), new Vector3(0, 0.42f, 0.95f), Bright.Cherry, round: 0.14f);
        Windscreen(body, 0.62f, 0.6f);
        DriversBench(body, 0.1f, Bright.Cream);
        Bench(body, -0.85f, Bright.Cream);
        // The first number follows from the hull: half of 2.7 is 1.35, and 0.01 more puts the
        // lamps on the nose. Whoever changes the length of a hull has to move its lamps too; the
        // bus has 4.3 and 2.16.
        Lamps(body, 1.36f, 0.42f);
    });

    public static readonly Model Bus = OnWheels("Bus", [1.45f, -1.35f], 0.38f, 0.66f, body =>
    {
        Hull(body, 4.3f, Bright.Sun, Bright.White);
        Windscreen(body, 2.02f, 1.25f);
        DriversBench(body, 1.25f, Bright.Blue);
        // Three rows behind the driver, 1.02 apart: at z 0.23, -0.79 and -1.81, the last still
        // inside the hull, which ends at -2.15.
        for (int i = 1; i < 4; i++)
        {
            Bench(body, 1.25f - i * 1.02f, Bright.Blue);
        }

        // The cast is needed because a collection expression has no type of its own for foreach to
        // go by.
        foreach (float side in (float[])[-1, 1])
        {
            foreach (float z in (float[])[2, -2.05f])
            {
                // The posts end at 2.46, which is 0.02 inside the roof that begins at 2.44, so no
                // gap shows between them.
                body.Rod(new Vector3(side * 0.6f, 0.4f, z), new Vector3(side * 0.6f, 2.46f, z), 0.05f, Bright.White);
            }
        }

        body.Block(new Vector3(1.46f, 0.16f, 4.36f), new Vector3(0, 2.44f, 0), Bright.Sun, round: 0.08f);
        Lamps(body, 2.16f, 0.34f);
    });

    /// <summary>
    /// Its roof is a lid, the part "Roof", which opens away from who looks at its left side. It has benches for three behind the driver.
    /// </summary>
    public static readonly Model OpeningBus = OnWheels("Opening bus", [1.45f, -1.35f], 0.38f, 0.7f, body =>
    {
        Hull(body, 4.5f, Bright.Cherry, Bright.White);
        foreach (int side in (int[])[-1, 1])
        {
            body.Block(new Vector3(0.08f, 0.44f, 4.3f), new Vector3(side * 0.66f, 0.3f, 0), Bright.Cherry, round: 0.035f);
            body.Block(new Vector3(0.1f, 0.09f, 4.4f), new Vector3(side * 0.66f, 0.72f, 0), Bright.Sun, round: 0.04f);
        }

        Windscreen(body, 2.12f, 1.3f);
        DriversBench(body, 1.3f, Bright.Sky);
        for (int i = 1; i < 4; i++)
        {
            Bench(body, 1.3f - i * 1.05f, Bright.Sky);
        }

        // Posts stand only at +x, the side of the hinge, so that nothing remains in front of the
        // benches at -x when the lid is up. They end at 2.6, the height of the hinge.
        foreach (float z in (float[])[2.1f, -2.1f])
        {
            body.Rod(new Vector3(0.64f, 0.5f, z), new Vector3(0.64f, 2.6f, z), 0.055f, Bright.White);
        }

        // The origin is the hinge, at the upper edge of the +x side. Turning the part about z
        // lifts the far edge; with an origin in the middle the lid would cut through the posts.
        body.Part("Roof", new Vector3(0.68f, 2.6f, 0), static roof =>
        {
            // Seen from the hinge the lid lies towards -x: its middle is at 0.68 - 0.7 = -0.02 of
            // the body, so it covers both sides.
            roof.Block(new Vector3(1.5f, 0.16f, 4.55f), new Vector3(-0.7f, 0, 0), Bright.Cherry, round: 0.08f);
            roof.Block(new Vector3(1.2f, 0.1f, 0.3f), new Vector3(-0.7f, 0.14f, 1.6f), Bright.Sun, round: 0.04f);

            // What one sees of it when it is open.
            roof.Cutout(Outlines.Star(0.5f), 0.06f, new Vector3(-0.7f, 0, 0), Bright.Sun, new Vector3(90, 90, 0), 0.02f);
            // Set only now, because a finish holds for what is added after it: the cloud is dull,
            // the lid and the star are not.
            roof.Finish = Finish.Dull;
            roof.Ball(new Vector3(0.66f, 0.17f, 1.5f), new Vector3(-0.7f, 0.18f, -0.4f), Color.White, low: Color.FromHex("CFE2F8"));
        });
        Lamps(body, 2.26f, 0.36f);
    });

    /// <summary>Its sides are low enough to see the bags, which lie on the spots "Bag".</summary>
    public static readonly Model RecyclingTruck = RubbishTruck("Recycling truck", static (body, build) => build(body, Bright.Teal));

    /// <summary>The same with a white part "Paint", to be tinted.</summary>
    public static readonly Model GarbageTruck =
        RubbishTruck("Garbage truck", static (body, build) => body.Part("Paint", default, paint => build(paint, Color.White)));

    /// <summary>
    /// Tips its part "Bed" over the tail. What it carries stands on the bed's spots "trunk0" and "trunk1", the nearer to the tail first.
    /// </summary>
    public static readonly Model Lorry = OnWheels("Lorry", [1.55f, -0.6f, -1.5f], 0.42f, 0.72f, static body =>
    {
        body.Block(new Vector3(1.3f, 0.18f, 4.5f), new Vector3(0, 0.02f, 0), Bright.Ink, round: 0.06f);
        body.Block(new Vector3(1.6f, 0.72f, 1.36f), new Vector3(0, 0.12f, 1.5f), Bright.Sun, round: 0.18f);
        body.Block(new Vector3(1.64f, 0.1f, 1.4f), new Vector3(0, 0.34f, 1.5f), Bright.Blue, round: 0.045f);
        // The wall between cab and load begins at z 0.69. The bed's front board ends at -2.15 +
        // 2.8 = 0.65, so the bed can rise without touching it.
        body.Block(new Vector3(1.6f, 1, 0.14f), new Vector3(0, 0.2f, 0.76f), Bright.Sun, round: 0.06f);
        Windscreen(body, 1.95f, 0.8f);
        DriversBench(body, 1.28f, Bright.Cream);
        // The origin is at the tail and the bed reaches forward from it, so that turning it about
        // x lifts the front and lets the load go over the tail.
        body.Part("Bed", new Vector3(0, 0.34f, -2.15f), static bed =>
        {
            bed.Block(new Vector3(1.78f, 0.12f, 2.76f), new Vector3(0, -0.06f, 1.4f), Bright.Silver, round: 0.04f);
            bed.Block(new Vector3(1.78f, 0.5f, 0.12f), new Vector3(0, 0, 2.74f), Bright.Blue, round: 0.05f);
            // Boards at the front and on both sides only. The tail stays open, or the load could
            // not leave when the bed tips.
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                bed.Block(new Vector3(0.1f, 0.34f, 2.76f), new Vector3(side * 0.86f, 0, 1.4f), Bright.Blue, round: 0.04f);
            }

            // The floor's upper face is at -0.06 + 0.12 = 0.06, so both spots lie just above it.
            // They belong to the bed and tilt with it.
            bed.Spot("trunk0", new Vector3(0, 0.08f, 0.72f));
            bed.Spot("trunk1", new Vector3(0, 0.08f, 2));
        });
        Lamps(body, 2.2f, 0.42f);
    });

    /// <summary>Carries what a digger puts into its part "Tub". The part "FlashingLights" on its roof warns everybody.</summary>
    public static readonly Model DumpTruck = OnWheels("Dump truck", [1.5f, -0.55f, -1.5f], 0.46f, 0.74f, static body =>
    {
        body.Block(new Vector3(1.3f, 0.18f, 4.4f), new Vector3(0, 0.02f, 0), Bright.Ink, round: 0.06f);
        body.Block(new Vector3(1.64f, 0.76f, 1.36f), new Vector3(0, 0.12f, 1.5f), Bright.Cherry, round: 0.2f);
        body.Block(new Vector3(1.68f, 0.1f, 1.4f), new Vector3(0, 0.36f, 1.5f), Bright.White, round: 0.045f);
        body.Block(new Vector3(1.5f, 0.12f, 0.12f), new Vector3(0, 1, 0.78f), Bright.Ink, round: 0.04f);
        // Two posts carry the crossbar above, whose underside at 1 is below their tops at 1.06.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            body.Rod(new Vector3(side * 0.69f, 0.1f, 0.78f), new Vector3(side * 0.69f, 1.06f, 0.78f), 0.05f, Bright.Ink);
        }

        Windscreen(body, 1.95f, 0.8f);
        DriversBench(body, 1.28f, Bright.Cream);
        // Sits on the crossbar, which ends at 1.12. The origin is the middle of the lamp, so the
        // part can turn on the spot, and the strip through it sticks out 0.04 on either side to
        // make a turn visible.
        body.Part("FlashingLights", new Vector3(0.55f, 1.13f, 0.78f), static lamp =>
        {
            lamp.Finish = Finish.Glowing;
            lamp.Ball(new Vector3(0.13f, 0.15f, 0.13f), default, Bright.Tangerine);
            lamp.Block(new Vector3(0.34f, 0.1f, 0.05f), new Vector3(0, -0.02f, 0), Bright.Sun, round: 0.02f);
        });
        // Hinged at the tail like the lorry's bed. Its rim comes forward to -2.15 + 2.85 = 0.7,
        // and the posts behind the cab begin at 0.73, so there is little room to make it longer.
        body.Part("Tub", new Vector3(0, 0.34f, -2.15f), static tub =>
        {
            tub.Block(new Vector3(1.8f, 0.14f, 2.8f), new Vector3(0, -0.06f, 1.4f), Bright.Silver, round: 0.05f);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                tub.Block(new Vector3(0.12f, 0.44f, 2.86f), new Vector3(side * 0.9f, 0, 1.4f), Bright.Cherry, round: 0.05f);
                tub.Block(new Vector3(0.18f, 0.1f, 2.9f), new Vector3(side * 0.92f, 0.4f, 1.4f), Bright.White, round: 0.045f);
                // Here side stands for back and front: the walls are at z 0.02 and 2.78. With the
                // two side walls they close the tub all round, as loose earth needs.
                tub.Block(new Vector3(1.8f, 0.44f, 0.12f), new Vector3(0, 0, 1.4f + side * 1.38f), Bright.Cherry, round: 0.05f);
            }
        });
        Lamps(body, 2.2f, 0.44f);
    });

    /// <summary>On crawlers, with a lever for each hand. What it pushes hangs on the spot "Blade".</summary>
    public static readonly Model Bulldozer = OnWheels("Bulldozer", [0.76f, 0, -0.76f], 0.36f, 0.62f, body =>
    {
        foreach (int side in (int[])[-1, 1])
        {
            // The crawlers hide the wheels: those reach 0.76 + 0.36 = 1.12 along z, the crawlers
            // 1.18. Their underside at -0.36 is one wheel radius below the axles, so both stand on
            // the same ground.
            body.Block(new Vector3(0.22f, 0.78f, 2.36f), new Vector3(side * 0.62f, -0.36f, 0), Bright.Ink, round: 0.1f);
            body.Block(new Vector3(0.34f, 0.08f, 2.1f), new Vector3(side * 0.6f, 0.44f, 0), Bright.Tangerine, round: 0.035f);
            // Two arms that end at z 1.5 and y -0.16, on either side of the spot "Blade", so that
            // what hangs there looks held.
            body.Rod(new Vector3(side * 0.42f, 0.1f, 0.7f), new Vector3(side * 0.42f, -0.16f, 1.5f), 0.08f, Bright.Silver);
        }

        body.Block(new Vector3(0.98f, 0.5f, 2.1f), new Vector3(0, -0.08f, 0), Bright.Sun, round: 0.14f);
        body.Block(new Vector3(0.9f, 0.62f, 0.86f), new Vector3(0, 0.34f, 0.62f), Bright.Sun, round: 0.16f);
        // The bonnet's top is at 0.34 + 0.62 = 0.96, so the exhaust pipe starts 0.04 inside it.
        body.Can(0.07f, 0.46f, new Vector3(0.24f, 0.92f, 0.72f), Bright.Ink, round: 0.03f);
        Bench(body, -0.3f, Bright.Ink);
        // Made by hand after a plain Bench, since there are two levers here. The origin has the z
        // of the bench, as the hand constants count from the seat.
        body.Part("Steering", new Vector3(0, 0.52f, -0.3f), static levers =>
        {
            foreach (int side in (int[])[-1, 1])
            {
                levers.Rod(new Vector3(side * 0.24f, 0, 0.46f), new Vector3(side * 0.26f, HandHeight, HandReach - 0.04f), 0.03f, Bright.Silver);
                levers.Ball(0.065f, new Vector3(side * 0.26f, HandHeight + 0.02f, HandReach - 0.04f), Bright.Cherry);
            }
        });
        body.Spot("Blade", new Vector3(0, -0.24f, 1.46f));
        Lamps(body, 1.06f, 0.62f);
    });

    public static readonly Model Van = OnWheels("Van", [0.95f, -0.95f], WheelRadius, HalfWidth, body =>
    {
        Hull(body, 3, Bright.Grape, Bright.Pink);
        Windscreen(body, 1.3f, 0.8f);
        DriversBench(body, 0.6f, Bright.Cream);
        // The closed box takes the place of back benches. It ends at z 0.08, behind the driver at
        // 0.6.
        body.Block(new Vector3(1.3f, 1.5f, 1.6f), new Vector3(0, 0.4f, -0.72f), Bright.Grape, round: 0.2f);
        foreach (float side in (float[])[-1, 1])
        {
            // A cutout lies in the plane of x and y, so it is turned by 90 degrees about y to face
            // sideways, just outside the box, whose wall is at 0.65.
            body.Cutout(Outlines.Star(0.42f), 0.06f, new Vector3(side * 0.66f, 1.2f, -0.72f), Bright.Sun, new Vector3(0, 90, 0), 0.02f);
        }

        Lamps(body, 1.5f, 0.34f);
    });

    /// <summary>Their lamps are eyes, and the hose plugs into the spot "Port", where others have a nose.</summary>
    public static readonly Model[] ElectricCars =
    [
        ElectricCar("Electric cherry", Bright.Cherry, Bright.Cream),
        ElectricCar("Electric pea", Bright.Teal, Bright.Sun),
        ElectricCar("Electric plum", Bright.Grape, Bright.Rose),
    ];

    /// <summary>Their part "Paint" is white, to be tinted, and they are charged at the spot "Port", at their tail.</summary>
    public static readonly Model[] FamilyCars =
    [
        FamilyCar("Round car", Bright.Cream, static (_, _) => { }),
        FamilyCar("Estate car", Bright.Sun, static (body, paint) =>
        {
            // This goes into paint and takes the tint with the rest of the car. What is added to
            // body below keeps its own colour, so windows and luggage must not move over to paint.
            paint.Block(new Vector3(1.2f, 0.62f, 1), new Vector3(0, 0.56f, -0.78f), Bright.White, round: 0.2f);
            foreach (float side in (float[])[-1, 1])
            {
                // The pane's outer face is at 0.615 and the wall's at 0.6, so it stands out a
                // little instead of flickering in the same plane.
                body.Block(new Vector3(0.06f, 0.3f, 0.62f), new Vector3(side * 0.585f, 0.76f, -0.78f), Bright.Sky, round: 0.028f);
                body.Rod(new Vector3(side * 0.42f, 1.24f, -1.12f), new Vector3(side * 0.42f, 1.24f, -0.42f), 0.035f, Bright.Silver);
            }

            body.Ball(new Vector3(0.36f, 0.2f, 0.3f), new Vector3(0, 1.36f, -0.78f), Bright.Tangerine);
            body.Rod(new Vector3(-0.5f, 1.3f, -0.78f), new Vector3(0.5f, 1.3f, -0.78f), 0.03f, Bright.Ink);
        }),
        FamilyCar("Car with a duck", Bright.Teal, static (body, _) =>
        {
            // The duck is added to body and the paint is left alone, so it stays yellow whatever
            // the tint of the car.
            body.Ball(new Vector3(0.42f, 0.3f, 0.46f), new Vector3(0, 0.9f, -0.86f), Bright.Sun);
            body.Ball(0.25f, new Vector3(0, 1.32f, -0.66f), Bright.Sun);
            body.Ball(new Vector3(0.13f, 0.05f, 0.14f), new Vector3(0, 1.28f, -0.4f), Bright.Tangerine);
            body.Ball(new Vector3(0.16f, 0.1f, 0.16f), new Vector3(0, 1.02f, -1.3f), Bright.Sun);
            foreach (float side in (float[])[-1, 1])
            {
                // The eyes are about 0.255 from the middle of the head, whose radius is 0.25, so
                // they sit half sunk in its surface. Move them whenever the head moves.
                body.Ball(0.045f, new Vector3(side * 0.19f, 1.38f, -0.5f), Bright.Ink);
                body.Ball(new Vector3(0.08f, 0.16f, 0.28f), new Vector3(side * 0.4f, 0.94f, -0.9f), Bright.Honey);
            }
        }),
    ];

    /// <summary>
    /// Does without OnWheels, as its two wheels run one behind the other at x 0.
    /// </summary>
    public static readonly Model Motorbike = new("Motorbike", make =>
    {
        foreach (float z in (float[])[0.72f, -0.72f])
        {
            // The axles belong to the model and not to the part "Wheel", so they stay still while
            // the wheels turn.
            make.Rod(new Vector3(-0.16f, 0.36f, z), new Vector3(0.16f, 0.36f, z), 0.05f, Bright.Silver);
            make.Part("Wheel", new Vector3(0, 0.36f, z), wheel => Wheel(wheel, 0.36f, 0.2f));
        }

        // The origin is at the height of the axles, so y 0 in here is 0.36 above the ground.
        make.Part("Body", new Vector3(0, 0.36f, 0), body =>
        {
            body.Block(new Vector3(0.34f, 0.34f, 0.95f), new Vector3(0, 0.06f, 0), Bright.Blue, round: 0.12f);
            body.Ball(new Vector3(0.2f, 0.16f, 0.34f), new Vector3(0, 0.46f, 0.36f), Bright.Blue);
            body.Ball(new Vector3(0.2f, 0.08f, 0.42f), new Vector3(0, 0.4f, -0.3f), Bright.Ink);
            // The fork starts at the front axle and ends at y 0.74 and z 0.35. That is where the
            // handlebar's middle point comes to lie, counted from the seat: 0.42 + 0.32 and -0.25
            // + 0.6.
            body.Tube([new(0, 0, 0.72f), new(0, 0.4f, 0.6f), new(0, 0.32f + HandHeight, 0.35f)], 0.05f, Bright.Silver);
            body.Rod(new Vector3(0.2f, 0, -0.2f), new Vector3(0.2f, 0.05f, -0.95f), 0.06f, Bright.Silver);
            // Comes after the metal and the saddle, so that of the body's own pieces only the
            // headlamp glows.
            body.Finish = Finish.Glowing;
            body.Ball(0.1f, new Vector3(0, 0.5f, 0.68f), Bright.Cream);
            // Used for the spot and for the origin of "Steering", so the hands still meet the
            // grips when the seat is moved; the fork's upper end then has to follow.
            var seat = new Vector3(0, 0.42f, -0.25f);
            body.Spot("Seat", seat);
            body.Part("Steering", seat, bar =>
            {
                bar.Tube([new(-0.3f, HandHeight, HandReach - 0.06f), new(-0.16f, HandHeight, HandReach), new(0, HandHeight - 0.1f, 0.6f),
                    new(0.16f, HandHeight, HandReach), new(0.3f, HandHeight, HandReach - 0.06f)], 0.035f, Bright.Silver);
                foreach (float side in (float[])[-1, 1])
                {
                    bar.Rod(new Vector3(side * 0.32f, HandHeight, HandReach - 0.07f),
                        new Vector3(side * 0.15f, HandHeight, HandReach), 0.05f, Bright.Ink);
                }
            });
        });
    });

    public static readonly Model Digger = OnWheels("Digger", [0.7f, -0.75f], 0.42f, 0.62f, body =>
    {
        Hull(body, 2.3f, Bright.Tangerine, Bright.Ink);
        DriversBench(body, -0.35f, Bright.Ink);
        body.Block(new Vector3(1.1f, 0.5f, 0.5f), new Vector3(0, 0.42f, -0.9f), Bright.Tangerine, round: 0.12f);
        // The arm is part of the body and does not move by itself. The tube ends exactly where the
        // next rod begins, at y 1.2 and z 2, so the two join as an elbow.
        body.Tube([new(0.35f, 0.45f, 0.75f), new(0.35f, 1.5f, 1.25f), new(0.35f, 1.2f, 2)], 0.11f, Bright.Sun, steps: 3);
        body.Rod(new Vector3(0.35f, 1.2f, 2), new Vector3(0.35f, 0.55f, 2.05f), 0.09f, Bright.Sun);
        // The outline runs up the outside to the rim and back down the inside, which makes the
        // bucket hollow. Its rim is at 0.15 + 0.4 = 0.55, where the rod ends.
        body.Turned([new(0, 0), new(0.28f, 0.05f), new(0.4f, 0.4f), new(0.33f, 0.4f), new(0.2f, 0.12f), new(0, 0.1f)],
            new Vector3(0.35f, 0.15f, 2.08f), Bright.Silver, round: 0.03f);
        Lamps(body, 1.16f, 0.36f);
    });

    public static readonly Model Sleigh = new("Sleigh", make =>
    {
        foreach (float side in (float[])[-1, 1])
        {
            // The tube's middle is at 0.06, its own radius, so the runners just touch the ground
            // before they curl up in front.
            make.Tube([new(side * 0.5f, 0.06f, -1.3f), new(side * 0.5f, 0.06f, 0.9f), new(side * 0.5f, 0.24f, 1.35f),
                new(side * 0.5f, 0.55f, 1.3f)], 0.06f, Bright.Sun);
            make.Rod(new Vector3(side * 0.5f, 0.06f, -0.8f), new Vector3(side * 0.5f, 0.4f, -0.8f), 0.045f, Bright.Sun);
            make.Rod(new Vector3(side * 0.5f, 0.06f, 0.5f), new Vector3(side * 0.5f, 0.4f, 0.5f), 0.045f, Bright.Sun);
        }

        // The origin is on the ground here, not at an axle, so SleighBody has to count its heights
        // from there. The runners stay outside and do not move with the body.
        make.Part("Body", default, SleighBody);
    });
}
