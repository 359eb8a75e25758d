/*
 * Puts cars and a rubbish truck together from shared pieces, and the body of a sleigh as well. The
 * recipes for cars and truck hand a callback to OnWheels, which makes axles and wheels and then
 * runs the callback in a part at axle height. Heights in those callbacks therefore count from the
 * axles, not from the ground. Forward is positive Z. Helpers such as Windscreen, DriversBench and
 * Lamps add to the builder they are given, and they share its finish, so what they leave behind
 * matters to the shapes that follow.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Props;

/// <summary>What several of them are put together from.</summary>
public static partial class Vehicles
{
    /// <summary>
    /// The axles are given by their places along Z, and each gets a rod and two wheels. A wheel is
    /// a part with its origin in the hub, so it can turn about its own middle. The radius is also
    /// the height of the axle, which puts the wheels on the ground at zero.
    /// </summary>
    private static Model OnWheels(string name, float[] axles, float radius, float halfWidth, Action<ModelBuilder> build) => new(name, make =>
    {
        foreach (float z in axles)
        {
            make.Rod(new Vector3(-halfWidth, radius, z), new Vector3(halfWidth, radius, z), 0.06f, Bright.Silver);
            foreach (float side in (float[])[-1, 1])
            {
                make.Part("Wheel", new Vector3(side * halfWidth, radius, z), wheel => Wheel(wheel, radius, 0.24f));
            }
        }

        // Raised by the radius: a lamp at 0.4 in the truck's body is 0.8 above the ground, as its
        // wheels have a radius of 0.4.
        make.Part("Body", new Vector3(0, radius, 0), build);
    });

    private static Model ElectricCar(string name, Color paint, Color trim) => OnWheels(name, [0.8f, -0.8f], WheelRadius, HalfWidth, body =>
    {
        Hull(body, 2.3f, paint, trim);
        body.Ball(new Vector3(0.6f, 0.42f, 0.62f), new Vector3(0, 0.34f, 0.72f), paint);
        body.Ball(new Vector3(0.6f, 0.4f, 0.5f), new Vector3(0, 0.34f, -0.82f), paint);
        Windscreen(body, 0.5f, 0.5f);
        DriversBench(body, -0.15f, trim);
        // The flash of lightning is turned by 180 degrees to be seen from behind.
        body.Cutout([new(-0.02f, 0.24f), new(0.14f, 0.24f), new(0.06f, 0.05f), new(0.17f, 0.05f), new(-0.08f, -0.26f), new(-0.01f, -0.03f),
            new(-0.13f, -0.03f)], 0.05f, new Vector3(0, 0.72f, -0.98f), Bright.Sun, new Vector3(-40, 180, 0), 0.015f);
        foreach (float side in (float[])[-1, 1])
        {
            body.Ball(0.19f, new Vector3(side * 0.32f, 0.6f, 1.02f), Bright.White);
            // White, pupil and glint each reach further forward, to 1.21, 1.25 and 1.27, or they
            // would be hidden in one another. They also move inwards, so the eyes look to the
            // middle.
            body.Ball(0.1f, new Vector3(side * 0.3f, 0.59f, 1.15f), Bright.Ink);
            body.Ball(0.035f, new Vector3(side * 0.27f, 0.64f, 1.235f), Bright.White);
        }

        body.Can(0.15f, 0.1f, new Vector3(0, 0.36f, 1.24f), Bright.Silver, new Vector3(90, 0, 0), 0.03f);
        // It starts where the silver ring does but is 0.01 longer, so the dark opening shows in
        // front of it.
        body.Can(0.1f, 0.11f, new Vector3(0, 0.36f, 1.24f), Bright.Ink, new Vector3(90, 0, 0), 0.02f);
        body.Spot("Port", new Vector3(0, 0.36f, 1.38f));
    });

    /// <summary>
    /// The caller decides about the paintwork: paint gets the body and an action that draws the
    /// coloured shell. It can call that action on the builder and with the colour it likes. If it
    /// doesn't call it, the truck has no cab walls, end walls or rails.
    /// </summary>
    private static Model RubbishTruck(string name, Action<ModelBuilder, Action<ModelBuilder, Color>> paint) =>
        OnWheels(name, [1.4f, -0.75f, -1.6f], 0.4f, 0.66f, body =>
    {
        body.Block(new Vector3(1.24f, 0.16f, 4.5f), new Vector3(0, 0.04f, -0.05f), Bright.Ink, round: 0.06f);
        body.Block(new Vector3(1.44f, 0.12f, 1.54f), new Vector3(0, 0.34f, 1.45f), Bright.Cream, round: 0.05f);
        paint(body, static (shell, color) =>
        {
            shell.Block(new Vector3(1.4f, 0.76f, 1.5f), new Vector3(0, 0.12f, 1.45f), color, round: 0.18f);
            // The end walls at 0.52 and -2.28 have their middle at -0.88. The floor, the sides,
            // the rails, the arrows and the middle bag are placed there too, so move them
            // together.
            shell.Block(new Vector3(1.44f, 1, 0.14f), new Vector3(0, 0.16f, 0.52f), color, round: 0.06f);
            shell.Block(new Vector3(1.44f, 0.7f, 0.14f), new Vector3(0, 0.16f, -2.28f), color, round: 0.06f);
            foreach (int side in (int[])[-1, 1])
            {
                shell.Block(new Vector3(0.16f, 0.1f, 2.92f), new Vector3(side * 0.68f, 0.96f, -0.88f), color, round: 0.045f);
            }
        });
        Windscreen(body, 1.95f, 0.8f);
        DriversBench(body, 1.15f, Bright.Cream);
        body.Block(new Vector3(1.4f, 0.12f, 2.8f), new Vector3(0, 0.18f, -0.88f), Bright.Silver, round: 0.04f);
        foreach (int side in (int[])[-1, 1])
        {
            body.Block(new Vector3(0.12f, 0.86f, 2.86f), new Vector3(side * 0.68f, 0.14f, -0.88f), Bright.White, round: 0.05f);
            for (int arrow = 0; arrow < 3; arrow++)
            {
                // Three arrows, a third of a circle apart at 90, 210 and 330 degrees, form a ring.
                // The turn by side * -90 makes them face outwards, and 0.75 puts them on the
                // outside of the wall, whose middle is at 0.68.
                body.Cutout(Outlines.RoundArrow(0.32f, 0.14f, 90 + arrow * 120, 104), 0.06f, new Vector3(side * 0.75f, 0.56f, -0.88f),
                    Bright.Leaf, new Vector3(0, side * -90, 0), 0.02f);
            }
        }

        // Three places with the same name, 0.78 apart from front to back.
        foreach (float z in (float[])[-0.1f, -0.88f, -1.66f])
        {
            body.Spot("Bag", new Vector3(0, 0.66f, z));
        }

        Lamps(body, 2.2f, 0.4f);
    });

    private static Model FamilyCar(string name, Color trim, Action<ModelBuilder, ModelBuilder> addExtras) =>
        OnWheels(name, [0.86f, -0.86f], WheelRadius, HalfWidth, body =>
    {
        body.Block(new Vector3(1.2f, 0.4f, 2.6f), new Vector3(0, -0.06f, 0), trim, round: 0.12f);
        // The paintwork is a part of its own, apart from the trim, glass and lamps. It has no
        // offset, so the same coordinates hold in it as in the body.
        body.Part("Paint", default, paint =>
        {
            paint.Block(new Vector3(1.32f, 0.62f, 1), new Vector3(0, 0.04f, 0.9f), Bright.White, round: 0.26f);
            paint.Block(new Vector3(1.32f, 0.62f, 0.95f), new Vector3(0, 0.04f, -0.92f), Bright.White, round: 0.26f);
            foreach (float side in (float[])[-1, 1])
            {
                paint.Block(new Vector3(0.16f, 0.7f, 2.3f), new Vector3(side * 0.59f, 0, 0), Bright.White, round: 0.075f);
                // These are the places of the axles given above. The mudguards must move with
                // them.
                foreach (float z in (float[])[0.86f, -0.86f])
                {
                    paint.Ball(new Vector3(0.2f, 0.2f, 0.5f), new Vector3(side * 0.6f, 0.4f, z), Bright.White);
                }
            }

            // The extras get both builders and can add to the painted part or to the plain body.
            // They run before the bumpers, windscreen and bench are added.
            addExtras(body, paint);
        });
        foreach (float end in (float[])[-1, 1])
        {
            body.Rod(new Vector3(-0.52f, 0.02f, end * 1.4f), new Vector3(0.52f, 0.02f, end * 1.4f), 0.085f, Bright.Silver);
        }

        Windscreen(body, 0.62f, 0.68f);
        DriversBench(body, 0.02f, trim);
        Lamps(body, 1.36f, 0.36f);
        foreach (float side in (float[])[-1, 1])
        {
            // Lamps has set the finish back to shiny, so the rear lights don't glow.
            body.Ball(new Vector3(0.1f, 0.13f, 0.05f), new Vector3(side * 0.48f, 0.38f, -1.37f), Bright.Cherry);
        }

        body.Can(0.16f, 0.07f, new Vector3(0, 0.4f, -1.35f), Bright.Silver, new Vector3(-90, 0, 0), 0.03f);
        body.Can(0.1f, 0.08f, new Vector3(0, 0.4f, -1.35f), Bright.Ink, new Vector3(-90, 0, 0), 0.02f);
        body.Spot("Port", new Vector3(0, 0.4f, -1.42f));
    });

    private static void Wheel(ModelBuilder make, float radius, float width)
    {
        var lying = new Vector3(0, 0, 90);
        // The can extends from its foot, and lying down it extends towards negative X. Starting at
        // half the width centres it on the hub. The cream disc is 0.04 wider and stands out 0.02
        // on either side.
        make.Can(radius, width, new Vector3(width / 2, 0, 0), Bright.Ink, lying, 0.08f);
        make.Can(radius * 0.6f, width + 0.04f, new Vector3(width / 2 + 0.02f, 0, 0), Bright.Cream, lying, 0.03f);

        // One sees them turn.
        for (int i = 0; i < 5; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 5);
            foreach (float side in (float[])[-1, 1])
            {
                // The dots lie on the face of the cream disc. They reach to 0.36 + 0.14 = 0.5 of
                // the radius and so stay within the disc's 0.6.
                make.Ball(new Vector3(0.03f, radius * 0.14f, radius * 0.14f),
                    new Vector3(side * (width / 2 + 0.02f), sine * radius * 0.36f, cosine * radius * 0.36f), Bright.Tangerine);
            }
        }
    }

    private static void Hull(ModelBuilder body, float length, Color paint, Color trim)
    {
        body.Block(new Vector3(1.26f, 0.5f, length), new Vector3(0, -0.02f, 0), paint, round: 0.18f);
        // The trim is 0.05 wider and longer than the hull, so it shows as a band all round.
        body.Block(new Vector3(1.31f, 0.1f, length + 0.05f), new Vector3(0, 0.16f, 0), trim, round: 0.045f);
        foreach (float end in (float[])[-1, 1])
        {
            // The bumpers follow the length: 2.3 puts them at 1.2 before and behind the middle.
            body.Rod(new Vector3(-0.5f, 0, end * (length / 2 + 0.05f)), new Vector3(0.5f, 0, end * (length / 2 + 0.05f)), 0.08f, Bright.Silver);
        }
    }

    private static void Windscreen(ModelBuilder body, float z, float height)
    {
        // Glass is only for the pane. The finish from before is put back, so the caller can go on
        // as it was.
        Finish finish = body.Finish;
        body.Finish = Finish.Glass;
        body.Block(new Vector3(1.05f, height, 0.05f), new Vector3(0, 0.5f, z), Bright.Sky, new Vector3(-12, 0, 0), 0.02f);
        body.Finish = finish;
    }

    private static void Bench(ModelBuilder body, float z, Color cushion)
    {
        body.Block(new Vector3(0.95f, 0.12f, 0.5f), new Vector3(0, 0.42f, z), cushion, round: 0.05f);
        // The back rest is behind the cushion, towards negative Z.
        body.Block(new Vector3(0.95f, 0.42f, 0.13f), new Vector3(0, 0.46f, z - 0.3f), cushion, round: 0.06f);
        body.Spot("Seat", new Vector3(0, 0.52f, z));
    }

    /// <summary>With a steering wheel, which turns with whoever sits there.</summary>
    private static void DriversBench(ModelBuilder body, float z, Color cushion)
    {
        Bench(body, z, cushion);
        // The part has its origin exactly at the seat's spot, so turning it swings the wheel round
        // the sitter and keeps it before the hands. If the seat in Bench moves, 0.52 must change
        // here too.
        body.Part("Steering", new Vector3(0, 0.52f, z), wheel =>
        {
            wheel.Rod(new Vector3(0, HandHeight, HandReach + 0.02f), new Vector3(0, 0, 0.58f), 0.035f, Bright.Silver);
            // Inside, the middle of the steering wheel is the origin, and rim, spoke and knob
            // share the tilt of 28 degrees.
            wheel.Within(new Vector3(0, HandHeight, HandReach), new Vector3(28, 0, 0), () =>
            {
                wheel.Tube(Rings.Upright(0.17f, 14), 0.032f, Bright.Ink, steps: 2);
                wheel.Rod(new Vector3(-0.15f, 0, 0), new Vector3(0.15f, 0, 0), 0.024f, Bright.Silver);
                wheel.Ball(new Vector3(0.06f, 0.06f, 0.035f), default, Bright.Cherry);
            });
        });
    }

    /// <summary>
    /// Unlike Windscreen, this doesn't put back the finish it found but leaves it shiny. A caller
    /// that works with another finish must set it again afterwards.
    /// </summary>
    private static void Lamps(ModelBuilder body, float z, float height)
    {
        body.Finish = Finish.Glowing;
        foreach (float side in (float[])[-1, 1])
        {
            body.Ball(new Vector3(0.13f, 0.13f, 0.06f), new Vector3(side * 0.42f, height, z), Bright.Cream);
        }

        body.Finish = Finish.Shiny;
    }

    /// <summary>
    /// Makes the body only, without runners or wheels, and measures from the origin of the builder
    /// it gets.
    /// </summary>
    private static void SleighBody(ModelBuilder body)
    {
        body.Block(new Vector3(1.2f, 0.4f, 2.2f), new Vector3(0, 0.34f, -0.2f), Bright.Cherry, round: 0.16f);
        body.Block(new Vector3(1.2f, 0.8f, 0.22f), new Vector3(0, 0.5f, -1.2f), Bright.Cherry, new Vector3(-14, 0, 0), 0.1f);
        body.Block(new Vector3(1.16f, 0.5f, 0.2f), new Vector3(0, 0.5f, 0.85f), Bright.Cherry, new Vector3(18, 0, 0), 0.09f);
        body.Block(new Vector3(1.26f, 0.09f, 2.1f), new Vector3(0, 0.7f, -0.2f), Bright.Cream, round: 0.04f);
        body.Spot("Seat", new Vector3(0, 0.66f, 0));
        // As in DriversBench, the origin is the seat's spot, here the front one.
        body.Part("Steering", new Vector3(0, 0.66f, 0), reins =>
        {
            foreach (float side in (float[])[-1, 1])
            {
                // The reins pass close to HandHeight and HandReach, where the cars have their
                // steering wheel, so hands held for the one fit the other.
                reins.Tube([new(side * 0.17f, HandHeight + 0.05f, HandReach - 0.03f), new(side * 0.18f, HandHeight - 0.06f, 0.6f),
                    new(side * 0.22f, 0.3f, 0.95f)], 0.025f, Bright.Toffee);
            }
        });
        // The second seat, behind the driver, has the same name and comes after the first.
        body.Spot("Seat", new Vector3(0, 0.66f, -0.85f));
    }
}
