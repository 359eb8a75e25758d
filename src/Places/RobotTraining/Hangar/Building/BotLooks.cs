/*
 * Describes the models that fill the robot's four slots, and the two cogs on the floor below it.
 * Each model is a callback that draws the shape and then sets named spots. Part, Belly, Shoulders
 * and Head wrap it with what the models of one slot share: legs, bodies, arms and heads. BotParts
 * makes a template from each listed model and turns its spots into attach points by name. Measures
 * count from the spot Bottom at the origin, with y up and the viewer towards negative z.
 */
namespace Bravonauts.Places.RobotTraining;

/// <summary>What the robot can be built from. Every part stands on the spot "bottom" and carries the next one on its spot "top".</summary>
internal static class BotLooks
{
    /// <summary>
    /// Shared by all the legs, so that exchanging them leaves the spot on which the body stands at
    /// 1.2.
    /// </summary>
    private const float HipHeight = 1.2f;
    private const float BellyHeight = 2.05f;
    private const float BellyWidth = 2;

    public static readonly Model[] Boots =
    [
        Part("Robot boots", HipHeight, make =>
        {
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                make.Block(new Vector3(0.66f, 0.7f, 0.7f), new Vector3(side * 0.55f, 0.1f, 0.1f), RobotLook.Orange, round: 0.14f);
                make.Ball(new Vector3(0.4f, 0.32f, 0.5f), new Vector3(side * 0.55f, 0.3f, -0.42f), RobotLook.Orange);
                make.Block(new Vector3(0.8f, 0.12f, 1.36f), new Vector3(side * 0.55f, 0, -0.2f), RobotLook.Dark, round: 0.05f);
                make.Can(0.25f, 0.4f, new Vector3(side * 0.55f, 0.75f, 0.1f), Bright.Silver);
            }
        }),
        Part("Robot wheels", HipHeight, make =>
        {
            make.Block(new Vector3(1.1f, 0.4f, 0.9f), new Vector3(0, 0.62f, 0), Bright.Silver, round: 0.08f);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                // Turned by side * -90 around z, the can grows outwards from 0.62 to 0.96. The hub
                // runs from 0.94 to 1, so 0.04 of it shows. The axle is as high as the wheel's
                // radius, 0.56, so the wheel just touches the ground.
                make.Can(0.56f, 0.34f, new Vector3(side * 0.62f, 0.56f, 0), RobotLook.Dark, new Vector3(0, 0, side * -90), round: 0.12f);
                make.Can(0.3f, 0.06f, new Vector3(side * 0.94f, 0.56f, 0), RobotLook.Yellow, new Vector3(0, 0, side * -90), round: 0.02f);
                make.Cutout(RobotLook.Cog(0.3f, 7), 0.08f, new Vector3(side * 0.3f, 0.86f, -0.48f), RobotLook.Orange, round: 0.02f);
            }
        }),
        Part("Robot springs", HipHeight, make =>
        {
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                make.Ball(new Vector3(0.42f, 0.2f, 0.54f), new Vector3(side * 0.55f, 0.18f, -0.14f), Bright.Sky);
                // The coil: 33 steps of 0.9 radians make about 4.7 turns while it climbs from 0.3
                // to 1.06, and it ends inside the plate that Part lays from 1.04 to 1.2. With
                // another HipHeight the number of points or the rise of 0.023 must change too.
                make.Tube([.. Enumerable.Range(0, 34)
                    .Select(i => new Vector3(side * 0.55f + MathF.Cos(i * 0.9f) * 0.27f, 0.3f + i * 0.023f, MathF.Sin(i * 0.9f) * 0.27f))],
                    0.055f, RobotLook.Yellow, steps: 2);
            }
        }),
    ];

    /// <summary>
    /// The order counts: BotParts gives the body at index i the load from BotProjectiles.All[i].
    /// Swapping two bodies swaps what they shoot, and a new body needs an entry there at the same
    /// index.
    /// </summary>
    public static readonly Model[] Bodies =
    [
        Belly("Robot boiler", RobotLook.Orange, RobotLook.Yellow, static make =>
        {
            // The belly's front lies at z = -0.62, half its depth, so details sit a little before
            // it. The turn by -90 around x points the can at the viewer.
            make.Can(0.2f, 0.08f, new Vector3(0.72f, 0.28f, -0.66f), Bright.Cream, new Vector3(-90, 0, 0));
            make.Rod(new Vector3(0.72f, 0.28f, -0.76f), new Vector3(0.82f, 0.38f, -0.76f), 0.02f, Bright.Cherry);
        }),
        Belly("Robot washing machine", Bright.Sky, Bright.White, static make =>
        {
            for (int i = 0; i < 3; i++)
            {
                make.Can(0.08f, 0.07f, new Vector3(-0.72f + i * 0.24f, 0.24f, -0.66f),
                    i == 0 ? Bright.Cherry : RobotLook.Yellow, new Vector3(-90, 0, 0));
            }
        }),
        Belly("Robot clock", RobotLook.DeepMint, RobotLook.Orange, static make =>
        {
            make.Cutout(RobotLook.Cog(0.24f, 8), 0.08f, new Vector3(-0.62f, 0.28f, -0.68f), RobotLook.Yellow, round: 0.02f);
            make.Cutout(RobotLook.Cog(0.17f, 7), 0.08f, new Vector3(-0.24f, 0.22f, -0.68f), RobotLook.Caramel, round: 0.02f);
        }),
    ];

    /// <summary>
    /// Shoulders calls the callback once for each side. It learns only the place and not the side,
    /// so both hands come out alike instead of mirrored.
    /// </summary>
    public static readonly Model[] Arms =
    [
        Shoulders("Robot grippers", Bright.Silver, static (make, hand) =>
        {
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                make.Tube([hand, hand + new Vector3(side * 0.24f, 0, -0.16f), hand + new Vector3(side * 0.12f, 0, -0.46f)], 0.08f, Bright.Cherry);
            }
        }),
        Shoulders("Robot boxing gloves", RobotLook.Yellow, static (make, hand) =>
        {
            make.Ball(new Vector3(0.34f, 0.32f, 0.38f), hand + new Vector3(0, 0, -0.16f), Bright.Cherry);
            make.Ball(0.14f, hand + new Vector3(0.2f, 0.2f, -0.1f), Bright.Cherry);
        }),
        Shoulders("Robot trumpets", Bright.Sky, static (make, hand) =>
            make.Turned([new(0.1f, 0), new(0.14f, 0.24f), new(0.34f, 0.52f), new(0.24f, 0.5f), new(0.06f, 0.3f)], hand, RobotLook.Yellow,
                new Vector3(-90, 0, 0), round: 0.02f)),
    ];

    /// <summary>
    /// Head puts eyes and mouth on every skull at z from about -0.48 to -0.57, so a skull needs its
    /// front close to -0.5. Further back, the face would float before it; further out, it would
    /// vanish inside.
    /// </summary>
    public static readonly Model[] Heads =
    [
        Head("Robot box head", RobotLook.Yellow, static make =>
        {
            make.Block(new Vector3(1.36f, 1, 1), new Vector3(0, 0.06f, 0), RobotLook.Yellow, round: 0.14f);
            make.Rod(new Vector3(0, 1, 0), new Vector3(0, 1.34f, 0), 0.04f, Bright.Silver);
            make.Ball(0.13f, new Vector3(0, 1.4f, 0), Bright.Cherry);
        }),
        Head("Robot kettle head", Bright.Sky, static make =>
        {
            make.Ball(new Vector3(0.78f, 0.6f, 0.6f), new Vector3(0, 0.58f, 0), Bright.Sky);
            make.Ball(new Vector3(0.4f, 0.1f, 0.4f), new Vector3(0, 1.16f, 0), RobotLook.Orange);
            make.Ball(0.1f, new Vector3(0, 1.3f, 0), RobotLook.Orange);
            make.Rod(new Vector3(0.7f, 0.56f, 0), new Vector3(1.06f, 0.96f, 0), 0.1f, Bright.Sky);
        }),
        Head("Robot cog head", RobotLook.Orange, static make =>
        {
            make.Cutout(RobotLook.Cog(0.66f, 10), 0.9f, new Vector3(0, 0.66f, 0.06f), RobotLook.Orange, round: 0.05f);
            // The cog's own front lies at 0.06 - 0.45 = -0.39, too far back for the face. This
            // disc brings it out to -0.46.
            make.Can(0.48f, 0.08f, new Vector3(0, 0.66f, -0.38f), Bright.Cream, new Vector3(-90, 0, 0));
        }),
    ];

    /// <summary>On which the robot turns.</summary>
    public static readonly Model Turntable = new("Turntable", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        // A cutout stands upright, with its thickness along z. The turn by 90 around x lays it
        // flat.
        make.Within(new Vector3(0, 0.09f, 0), new Vector3(90, 0, 0),
            () => make.Cutout(RobotLook.Cog(1.75f, 20, 0.1f), 0.16f, default, RobotLook.Caramel, round: 0.03f));
        make.Can(1.4f, 0.06f, new Vector3(0, 0.15f, 0), RobotLook.Yellow, round: 0.02f);
        make.Can(1.22f, 0.05f, new Vector3(0, 0.18f, 0), RobotLook.DeepMint, round: 0.02f);
    });

    /// <summary>
    /// The hangar puts it about 2.5 from the middle of the turntable (2.45 aside, 0.5 forward),
    /// while the sizes of the two cogs, 1.75 and 0.85, add up to 2.6. So they overlap by 0.1 and
    /// look meshed. Whoever changes a size must move the place too.
    /// </summary>
    public static readonly Model SecondCog = new("Second cog", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Within(new Vector3(0, 0.07f, 0), new Vector3(90, 0, 0),
            () => make.Cutout(RobotLook.Cog(0.85f, 10, 0.2f), 0.13f, default, RobotLook.Orange, round: 0.03f));
        make.Can(0.3f, 0.1f, new Vector3(0, 0.1f, 0), RobotLook.Yellow, round: 0.03f);
    });

    /// <param name="height">Up to the spot on which the next part stands.</param>
    private static Model Part(string name, float height, Action<ModelBuilder> build) => new(name, make =>
    {
        build(make);
        // Starts its own thickness below height, so that its upper side is level with the spot Top
        // and the next part neither floats nor sinks in.
        make.Block(new Vector3(1.5f, 0.16f, 0.9f), new Vector3(0, height - 0.16f, 0), RobotLook.Caramel, round: 0.06f);
        make.Spot(BotBuilder.Bottom, default);
        make.Spot(BotBuilder.Top, new Vector3(0, height, 0));
    });

    /// <summary>A room with a wide window, in which somebody sits.</summary>
    private static Model Belly(string name, Color color, Color trim, Action<ModelBuilder> details) => new(name, make =>
    {
        const float wall = 0.16f;
        const float depth = 1.24f;
        const float sill = 0.52f;
        Color inside = Color.Lerp(color, RobotLook.Dark, 0.45f);
        make.IsOffGround = true;
        make.Block(new Vector3(BellyWidth, 0.14f, depth), default, color, round: 0.06f);
        make.Block(new Vector3(BellyWidth, 0.2f, depth), new Vector3(0, BellyHeight - 0.2f, 0), color, round: 0.08f);
        make.Block(new Vector3(BellyWidth - 0.1f, BellyHeight - 0.1f, wall), new Vector3(0, 0.05f, depth / 2 - wall), inside, round: 0.04f);
        // The front wall ends at the sill, 0.52, and the lid starts at 1.85. Between them the
        // window stays open.
        make.Block(new Vector3(BellyWidth, sill, wall), new Vector3(0, 0, -depth / 2 + wall / 2), color, round: 0.06f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // One sees who sits there from the side, too.
            make.Block(new Vector3(wall, sill, depth), new Vector3(side * (BellyWidth - wall) / 2, 0, 0), color, round: 0.06f);
            foreach (int end in (ReadOnlySpan<int>)[-1, 1])
            {
                // Four corner posts at x = ±0.92 and z = ±0.54 reach up to the lid, since the side
                // walls end at the sill as well.
                make.Block(new Vector3(wall, BellyHeight, wall),
                    new Vector3(side * (BellyWidth - wall) / 2, 0, end * (depth - wall) / 2), color, round: 0.06f);
            }

            make.Ball(0.07f, new Vector3(side * 0.9f, BellyHeight - 0.14f, -depth / 2 - 0.01f), trim);
        }

        make.Rod(new Vector3(-BellyWidth / 2 + 0.1f, sill, -depth / 2), new Vector3(BellyWidth / 2 - 0.1f, sill, -depth / 2), 0.07f, trim);
        details(make);
        make.Spot(BotBuilder.Bottom, default);
        make.Spot(BotBuilder.Top, new Vector3(0, BellyHeight, 0));
        // Only bodies have this spot. VTDTActorInRobotActivity hangs the hero's peg on it whenever
        // the body changes, so each body needs it.
        make.Spot(VTDTActorInRobotActivity.Cockpit, new Vector3(0, 0.5f, 0.08f));
    });

    /// <summary>A yoke with two arms that point ahead.</summary>
    /// <param name="hand">Puts a hand to this place.</param>
    private static Model Shoulders(string name, Color color, Action<ModelBuilder, Vector3> hand) => new(name, make =>
    {
        const float height = 0.34f;
        make.IsOffGround = true;
        make.Block(new Vector3(2.2f, height, 0.8f), default, RobotLook.Caramel, round: 0.12f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Both the last point of the arm's tube and the place given to hand, so that the two
            // join. At 1.5 it is well outside the belly, which reaches to 1, and the arm can hang
            // down beside it.
            var end = new Vector3(side * 1.5f, -0.62f, -0.66f);
            make.Ball(0.3f, new Vector3(side * 1.16f, 0.12f, 0), RobotLook.Orange);
            make.Tube([new(side * 1.2f, 0.1f, 0), new(side * 1.52f, -0.42f, 0), new(side * 1.52f, -0.62f, -0.3f), end], 0.13f, color);
            hand(make, end);
        }

        make.Spot(BotBuilder.Bottom, default);
        make.Spot(BotBuilder.Top, new Vector3(0, height, 0));
    });

    private static Model Head(string name, Color color, Action<ModelBuilder> skull) => new(name, make =>
    {
        make.IsOffGround = true;
        make.Can(0.3f, 0.12f, default, Color.Lerp(color, RobotLook.Dark, 0.4f));
        skull(make);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Can(0.2f, 0.08f, new Vector3(side * 0.27f, 0.72f, -0.48f), Bright.White, new Vector3(-90, 0, 0), round: 0.03f);
            make.Ball(0.09f, new Vector3(side * 0.25f, 0.7f, -0.57f), Bright.Ink);
        }

        make.Tube([new(-0.24f, 0.38f, -0.54f), new(0, 0.28f, -0.56f), new(0.24f, 0.38f, -0.54f)], 0.045f, Bright.Ink);
        make.Spot(BotBuilder.Bottom, default);
        make.Spot(BotBuilder.Top, new Vector3(0, 1.2f, 0));
    });
}
