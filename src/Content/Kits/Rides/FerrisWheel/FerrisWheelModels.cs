/*
 * Draws the stand, the turning wheel and the gondolas, and holds the measures by which FerrisWheel
 * places them. Negative z is the side of the child, so the stand is behind the wheel and the
 * gondolas before it. Points on the wheel come from OnRim, which counts from the lowest point, and
 * Ring strings them together into circles. The names of parts and spots are looked up by
 * FerrisWheel and have to match there.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Kits;

/// <summary>What a ferris wheel looks like. Its parts face the child.</summary>
internal static class FerrisWheelModels
{
    /// <summary>From the hub to where the gondolas hang.</summary>
    public const float Radius = 2.25f;
    /// <summary>
    /// Leaves little room below. The lowest gondola's underside is at 4.3 - 2.25 - 1.95 = 0.1, and
    /// the step under it is 0.09 high. A larger Radius or SeatBelowPin needs a higher hub.
    /// </summary>
    public const float HubHeight = 4.3f;

    /// <summary>From where a gondola hangs down to its seat.</summary>
    public const float SeatBelowPin = 1.75f;

    /// <summary>How far before the wheel the gondolas hang.</summary>
    public const float GondolasBefore = 0.72f;

    /// <summary>
    /// One for each gondola, so it has to change together with Gondolas in FerrisWheel.
    /// </summary>
    private const int Spokes = 6;

    /// <summary>Stands behind the wheel, so that nobody who rides is hidden.</summary>
    public static Model Stand(RideColors colors) => new("Ferris wheel", make =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The legs lean together from 1.75 at the ground to 0.08 at the hub, and stay at z 0.5
            // or further back, clear of the wheel.
            make.Rod(new Vector3(side * 1.75f, 0.1f, 0.85f), new Vector3(side * 0.08f, HubHeight, 0.5f), 0.13f, colors.Trim);
            make.Block(new Vector3(0.7f, 0.2f, 0.7f), new Vector3(side * 1.78f, 0, 0.85f), colors.Frame, round: 0.07f);
            make.Obstacle(new Vector3(0.7f, 0.3f, 0.7f), new Vector3(side * 1.78f, 0, 0.85f));
        }

        make.Rod(new Vector3(-1.05f, 1.75f, 0.72f), new Vector3(1.05f, 1.75f, 0.72f), 0.08f, colors.Trim);
        make.Rod(new Vector3(0, HubHeight, 0.7f), new Vector3(0, HubHeight, 0), 0.2f, colors.Frame);

        // Here one gets on.
        make.Can(0.8f, 0.07f, new Vector3(0, 0, -GondolasBefore), colors.Frame, round: 0.03f);
        make.Can(0.62f, 0.03f, new Vector3(0, 0.06f, -GondolasBefore), colors.Trim, round: 0.01f);
        make.Obstacle(new Vector3(1.4f, 0.3f, 1.3f), new Vector3(0, 0, -GondolasBefore));
    });

    /// <summary>Turns about its origin. The parts "Lamps 1" and "Lamps 2" take turns along the rim.</summary>
    public static Model Wheel(RideColors colors) => new("Rim", make =>
    {
        make.IsOffGround = true;
        make.Tube(Ring(Radius, 0.1f), 0.075f, colors.Frame, steps: 1);
        make.Tube(Ring(Radius * 0.55f, 0.1f), 0.05f, colors.Trim, steps: 1);
        for (int i = 0; i < Spokes; i++)
        {
            // Pin i sits at i sixths of a turn, where AddSeat puts seat i. The rod goes forward
            // from there to the depth at which the gondola hangs.
            Vector3 pin = OnRim(Radius, i / (float)Spokes, 0.1f);
            make.Rod(OnRim(0.2f, i / (float)Spokes, 0.1f), pin, 0.06f, colors.Frame);
            make.Rod(pin, pin with { Z = -GondolasBefore }, 0.05f, colors.Trim);
            make.Ball(0.13f, pin with { Z = 0.05f }, colors.Trim);
            make.Ball(0.08f, pin with { Z = -GondolasBefore }, colors.Trim);
        }

        make.Can(0.42f, 0.16f, new Vector3(0, 0, 0.14f), colors.Trim, new Vector3(-90, 0, 0), round: 0.06f);
        make.Cutout(Outlines.Star(0.36f), 0.08f, new Vector3(0, 0, -0.05f), Bright.Sun, round: 0.03f);
        const int lamps = 24;
        for (int group = 0; group < 2; group++)
        {
            // A lambda shares the variable of a for loop between its rounds. The copy gives each
            // part its own start, whenever the lambda runs.
            int first = group;
            make.Finish = Finish.Shiny;
            for (int i = first; i < lamps; i += 2)
            {
                // An unlit lamp that belongs to the rim itself. It is a little smaller than the
                // bulb in the same place, so it is covered while that shines and seen once the row
                // is switched off. The half step keeps lamps off the pins: around the pin at 60
                // degrees they sit at 52.5 and 67.5.
                make.Ball(0.075f, OnRim(Radius + 0.13f, (i + 0.5f) / lamps, 0.04f), Bright.Honey);
            }

            make.Part($"Lamps {group + 1}", default, lit =>
            {
                lit.CastsShadow = false;
                for (int i = first; i < lamps; i += 2)
                {
                    lit.Bulb(0.095f, OnRim(Radius + 0.13f, (i + 0.5f) / lamps, 0.04f), Color.FromHex("FFF3B0"));
                }
            });
        }
    });

    /// <summary>Hangs from its origin, with the spot "Seat".</summary>
    public static Model Gondola(RideColors colors, int number) => new($"Gondola {number + 1}", make =>
    {
        // The underside of the car, 0.2 below the seat.
        const float floor = -SeatBelowPin - 0.2f;
        Color car = colors.Car(number);
        make.IsOffGround = true;
        // The outline runs out along the bottom, up the wall and back down inside to 0.1, which
        // gives the bowl its thickness.
        make.Turned([new(0, 0), new(0.42f, 0), new(0.63f, 0.42f), new(0.56f, 0.44f), new(0.38f, 0.1f), new(0, 0.1f)],
            new Vector3(0, floor, 0), car, round: 0.03f);
        make.Tube(Ring(0.6f, 0, floor + 0.43f), 0.05f, colors.Frame, steps: 1);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The rods stand behind the seat, so they do not cross the rider's face.
            make.Rod(new Vector3(side * 0.57f, floor + 0.4f, 0.2f), new Vector3(side * 0.5f, -0.26f, 0.2f), 0.035f, colors.Frame);
        }

        make.Finish = Finish.Dull;
        make.Turned([new(0.6f, -0.05f), new(0.74f, 0), new(0.5f, 0.17f), new(0.08f, 0.26f), new(0, 0.26f), new(0, 0.2f), new(0.45f, 0.1f)],
            new Vector3(0, -0.34f, 0), car, round: 0.02f);
        for (int i = 0; i < 12; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 12);
            make.Ball(new Vector3(0.19f, 0.09f, 0.19f), new Vector3(cosine * 0.6f, -0.35f, sine * 0.6f), i % 2 == 0 ? colors.Frame : car);
        }

        make.Finish = Finish.Shiny;
        make.Ball(0.09f, new Vector3(0, -0.06f, 0), colors.Trim);
        make.Cutout(Outlines.Star(0.15f), 0.05f, new Vector3(0, floor + 0.22f, -0.56f), colors.Frame, new Vector3(-25, 0, 0), round: 0.02f);
        // The origin of this spot becomes the peg, so its height has to stay SeatBelowPin for the
        // boarding height to fit.
        make.Spot("Seat", new Vector3(0, -SeatBelowPin, 0.05f));
    });

    /// <summary>A point on a circle before the child, by the share of a full turn from the lowest one.</summary>
    private static Vector3 OnRim(float radius, float share, float z)
    {
        (float sine, float cosine) = MathF.SinCos(MathF.Tau * share);
        // A share of 0 gives the lowest point, 0.25 the one on the right and 0.5 the top.
        return new Vector3(sine * radius, -cosine * radius, z);
    }

    /// <summary>
    /// Forty steps of 9 degrees need 41 points: the last repeats the first and closes the circle.
    /// </summary>
    private static Vector3[] Ring(float radius, float z) => [.. Enumerable.Range(0, 41).Select(i => OnRim(radius, i / 40f, z))];

    /// <summary>Lying.</summary>
    private static Vector3[] Ring(float radius, float z, float y) => [.. Ring(radius, 0).Select(point => new Vector3(point.X, y, z + point.Y))];
}
