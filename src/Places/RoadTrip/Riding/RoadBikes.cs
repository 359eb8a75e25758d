/*
 * Describes the three motorbikes as models put together from simple shapes. Bike builds what they
 * share, with Wheel and Guard for the round parts, and calls the luggage action for what differs.
 * RoadVehicle.Make later looks up the parts by the names "Wheel", "Body", "Seat" and "Steering",
 * so these must stay as they are. Positions within the body count from the height of the axles,
 * not from the ground.
 */
namespace Bravonauts.Places.RoadTrip;

/// <summary>The heroes' motorbikes: fat tyres, a tall fork, and at the back what makes each one its hero's own.</summary>
internal static class RoadBikes
{
    /// <summary>
    /// Also the height of the axles and of the body's origin. RoadVehicle reads it back from the
    /// wheel's position to work out how fast wheels turn.
    /// </summary>
    private const float WheelRadius = 0.42f;
    /// <summary>
    /// Hands are measured from the seat, not from the ground.
    /// </summary>
    private const float HandHeight = 0.42f;
    private const float HandReach = 0.4f;

    /// <summary>A ball of yarn goes along.</summary>
    public static readonly Model Kippo = Bike("Kippo's motorbike", Bright.Cherry, Bright.Cream, static body =>
    {
        body.Ball(0.27f, new Vector3(0, 0.66f, -0.82f), Bright.Sun);
        for (int i = 0; i < 3; i++)
        {
            // A for variable is shared by all lambdas that capture it; the copy gives each ring
            // its own number. The rings, at 0.275, lie just on the ball of 0.27.
            int ring = i;
            body.Within(new Vector3(0, 0.66f, -0.82f), new Vector3(i * 55, i * 40, 20),
                () => body.Tube(Rings.Level(0.275f, 0, 14), 0.025f, ring == 1 ? Bright.Tangerine : Bright.Honey, steps: 1));
        }
    });

    /// <summary>A drum on a rack, for whoever can't sit still.</summary>
    public static readonly Model Twirlo = Bike("Twirlo's motorbike", Bright.Grape, Bright.Sun, static body =>
    {
        // A can grows upwards from its base: this one reaches from 0.44 to 0.74, and the two rims
        // cover its lower and upper edge.
        body.Can(0.28f, 0.3f, new Vector3(0, 0.44f, -0.84f), Bright.Pink, round: 0.03f);
        body.Can(0.3f, 0.06f, new Vector3(0, 0.42f, -0.84f), Bright.Sun, round: 0.02f);
        body.Can(0.3f, 0.06f, new Vector3(0, 0.72f, -0.84f), Bright.Cream, round: 0.02f);
    });

    /// <summary>A pair of small wings.</summary>
    public static readonly Model Driftwing = Bike("Driftwing's motorbike", Bright.Teal, Bright.White, static body =>
    {
        foreach (int side in (int[])[-1, 1])
        {
            // From feather to feather they get shorter (0.36, 0.29, 0.22), and sit further out,
            // higher and steeper. The factor side mirrors the wing.
            for (int i = 0; i < 3; i++)
            {
                body.Ball(new Vector3(0.05f, 0.11f, 0.36f - i * 0.07f),
                    new Vector3(side * (0.2f + i * 0.05f), 0.42f + i * 0.15f, -0.86f - i * 0.05f), i == 1 ? Bright.Sky : Bright.White,
                    new Vector3(24 + i * 10, side * 14, 0));
            }
        }
    });

    private static Model Bike(string name, Color paint, Color trim, Action<ModelBuilder> luggage) => new(name, make =>
    {
        const float front = 0.86f;
        const float rear = -0.74f;
        foreach (float z in (ReadOnlySpan<float>)[front, rear])
        {
            // The axle stays outside the "Wheel" part, so it does not turn with it.
            make.Rod(new Vector3(-0.17f, WheelRadius, z), new Vector3(0.17f, WheelRadius, z), 0.055f, Bright.Silver);
            make.Part("Wheel", new Vector3(0, WheelRadius, z), wheel => Wheel(wheel, trim));
        }

        make.Part("Body", new Vector3(0, WheelRadius, 0), body =>
        {
            // Frame, tank and saddle.
            body.Block(new Vector3(0.4f, 0.34f, 0.78f), new Vector3(0, -0.1f, 0), Bright.Silver, round: 0.12f);
            foreach (int side in (int[])[-1, 1])
            {
                // Turned by -90 degrees on the right and 90 on the left, so that both cans grow
                // outwards, from 0.2 to 0.3.
                body.Can(0.12f, 0.1f, new Vector3(side * 0.2f, 0.06f, 0.12f), Bright.Ink, new Vector3(0, 0, -side * 90), 0.03f);
                body.Tube([new(side * 0.22f, -0.04f, 0.22f), new(side * 0.28f, -0.14f, -0.3f), new(side * 0.28f, -0.06f, -1.05f)], 0.075f,
                    Bright.Silver);
                body.Rod(new Vector3(side * 0.13f, 0, front), new Vector3(side * 0.12f, 0.74f, 0.5f), 0.045f, Bright.Silver);
            }

            body.Ball(new Vector3(0.25f, 0.21f, 0.42f), new Vector3(0, 0.4f, 0.3f), paint);
            body.Block(new Vector3(0.06f, 0.05f, 0.5f), new Vector3(0, 0.585f, 0.3f), trim, round: 0.02f);
            body.Ball(new Vector3(0.24f, 0.09f, 0.44f), new Vector3(0, 0.35f, -0.32f), Bright.Ink);

            // Mudguards with pegs.
            Guard(body, front, paint, 0.5f);
            Guard(body, rear, paint, 0.52f);
            // Luggage belongs to the body's mesh, so it counts in the height RoadVehicle gives the
            // collider and the "drag" point.
            luggage(body);
            // Set only now, after paint and luggage, for the lamps that follow.
            body.Finish = Finish.Glowing;
            body.Ball(0.13f, new Vector3(0, 0.62f, 0.72f), Bright.Cream);
            body.Ball(0.06f, new Vector3(0, 0.3f, -1.2f), Bright.Cherry);
            var seat = new Vector3(0, 0.42f, -0.28f);
            body.Spot("Seat", seat);
            // Has to start at the seat: RoadVehicle hangs it onto the first peg and sets its local
            // position to zero, so any other origin would shift the handlebar.
            body.Part("Steering", seat, bar =>
            {
                bar.Tube([new(-0.36f, HandHeight, HandReach - 0.1f), new(-0.2f, HandHeight + 0.02f, HandReach),
                    new(0, HandHeight - 0.14f, 0.72f), new(0.2f, HandHeight + 0.02f, HandReach), new(0.36f, HandHeight, HandReach - 0.1f)],
                    0.04f, Bright.Silver);
                foreach (int side in (int[])[-1, 1])
                {
                    bar.Rod(new Vector3(side * 0.38f, HandHeight, HandReach - 0.11f),
                        new Vector3(side * 0.19f, HandHeight + 0.02f, HandReach), 0.058f, paint);
                }
            });
        });
    });

    /// <summary>
    /// Five points from -62 to 62 degrees about the axle, 0 being straight up. With radius 0.5 the
    /// middle one lies 0.5 above the axle, the ends about 0.23 above and 0.44 before and behind.
    /// The pattern only names sine and cosine; it matches always.
    /// </summary>
    private static void Guard(ModelBuilder body, float z, Color paint, float radius) => body.Tube(
        [.. Enumerable.Range(0, 5)
            .Select(i => MathF.SinCos(float.DegreesToRadians(-62 + i * 31)) is var (sine, cosine)
                ? new Vector3(0, cosine * radius, z + sine * radius) : default)],
        0.1f,
        paint);

    /// <summary>Spokes show that it turns.</summary>
    private static void Wheel(ModelBuilder wheel, Color trim)
    {
        // Seventeen points for sixteen steps: the last falls on the first and closes the ring. The
        // tyre's middle lies at 0.31, and its thickness of 0.115 brings it to about WheelRadius.
        wheel.Tube([.. Enumerable.Range(0, 17)
            .Select(i => MathF.SinCos(i * MathF.Tau / 16) is var (sine, cosine)
                ? new Vector3(0, sine, cosine) * (WheelRadius - 0.11f) : default)], 0.115f, Bright.Ink, steps: 1);
        // Lying on its side, it runs from x = 0.13 to -0.13 and so is centred.
        wheel.Can(0.1f, 0.26f, new Vector3(0.13f, 0, 0), trim, new Vector3(0, 0, 90), 0.03f);
        for (int i = 0; i < 5; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / 5);
            // Ends at 0.28, inside the tyre, which begins at about 0.195, so no gap shows.
            wheel.Rod(default, new Vector3(0, sine, cosine) * (WheelRadius - 0.14f), 0.04f, trim);
        }

        for (int i = 0; i < 14; i++)
        {
            float angle = i * 360f / 14;
            (float sine, float cosine) = MathF.SinCos(float.DegreesToRadians(angle));
            // The tilt keeps the block's thin side pointing outwards: at 90 degrees, on top, it is
            // 0, and at 0 degrees, in front, it is 90.
            wheel.Block(new Vector3(0.2f, 0.05f, 0.08f), new Vector3(0, sine, cosine) * (WheelRadius - 0.03f), Bright.Ink,
                new Vector3(90 - angle, 0, 0), 0.015f);
        }
    }
}
