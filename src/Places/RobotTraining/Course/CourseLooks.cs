/*
 * Builds the models of the course from simple shapes in code: the heroes' booth with its two arrow
 * panels, the round call sign, the hover board, the obstacles to swing on, leap over and fly
 * through, and the trees. Each model is a static field whose recipe places parts around the
 * model's own origin, with y upwards and the front towards negative z. The panels are models of
 * their own, made by one method for both sides, and the constants for their place and size also
 * set the width of the booth, so that the parts fit together.
 */
namespace Bravonauts.Places.RobotTraining;

/// <summary>What stands on the course.</summary>
internal static class CourseLooks
{
    /// <summary>
    /// Distance of each panel's middle from the booth's. With panels 1.35 wide they cover 1.075 to
    /// 2.425 on either side and leave an opening of 2.15 between them.
    /// </summary>
    public const float PanelMiddle = 1.75f;

    /// <summary>How far the panels stand before the heroes.</summary>
    public const float PanelDepth = -0.75f;

    private const float PanelWidth = 1.35f;
    private const float BoothHeight = 2.75f;

    /// <summary>Without its panels.</summary>
    public static readonly Model Booth = new("Heroes' booth", make =>
    {
        // Gives 2 * 1.75 + 1.35 = 4.85, so the booth ends at 2.425, flush with the panels' outer
        // edges. Change the panels' place or width and the booth follows.
        const float width = 2 * PanelMiddle + PanelWidth;
        make.Block(new Vector3(width, BoothHeight, 0.14f), new Vector3(0, 0, 0.95f), RobotLook.DeepMint, round: 0.05f, low: RobotLook.Mint);
        make.Block(new Vector3(width + 0.3f, 0.34f, 2), new Vector3(0, BoothHeight, 0.1f), RobotLook.Orange, round: 0.12f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Reaches from 0.95, where the back wall is, forward to -0.75, which is PanelDepth.
            // The two have to be changed together, or a gap opens at the corner.
            make.Block(new Vector3(0.16f, BoothHeight, 1.7f), new Vector3(side * width / 2, 0, 0.1f), RobotLook.Caramel, round: 0.05f);
            // The lower teeth are sunk into the roof: this cog begins 0.05 above the walls, and
            // the roof is 0.34 thick.
            make.Cutout(RobotLook.Cog(0.5f, 9), 0.24f, new Vector3(side * 1.85f, BoothHeight + 0.55f, -0.6f), RobotLook.Yellow, round: 0.04f);
            make.Cutout(RobotLook.Cog(0.36f, 8), 0.24f, new Vector3(side * 1.1f, BoothHeight + 0.45f, -0.5f), RobotLook.Caramel, round: 0.04f);
        }

        for (int i = 0; i < 9; i++)
        {
            // Nine bulbs from -2.24 to 2.24, at half the roof's height and just before its front
            // edge at -0.9.
            make.Bulb(0.09f, new Vector3((i - 4) * 0.56f, BoothHeight + 0.17f, -0.94f), Calm.LampLight);
        }

        make.Can(0.9f, 0.04f, default, RobotLook.Yellow, round: 0.01f);
        // Only the back wall is blocked here; the panels bring obstacles of their own.
        make.Obstacle(new Vector3(width, BoothHeight, 0.2f), new Vector3(0, 0, 0.95f));
    });

    public static readonly Model LeftPanel = Panel("Booth arrow to the left", -1);
    public static readonly Model RightPanel = Panel("Booth arrow to the right", 1);

    /// <summary>Calls the hero back.</summary>
    public static readonly Model Again = new("Booth call", make =>
    {
        make.IsOffGround = true;
        make.Cutout(Outlines.Circle(0.62f), 0.14f, default, Bright.Sky, round: 0.05f);
        make.Cutout(Outlines.RoundArrow(0.36f, 0.13f, 40, 280), 0.1f, new Vector3(0, 0, -0.1f), Bright.White, round: 0.03f);
    });

    public static readonly Model HoverBoard = new("Hover board", make =>
    {
        make.IsOffGround = true;
        // The outline is turned about the upright axis, so x is the radius. It starts and ends at
        // 0, which closes the hull below and above.
        make.Turned([new(0, -0.12f), new(0.4f, -0.1f), new(0.66f, 0), new(0.6f, 0.07f), new(0, 0.07f)], default, RobotLook.Orange, sides: 24);
        make.Ball(new Vector3(0.1f, 0.06f, 0.22f), new Vector3(0.62f, 0.06f, 0), RobotLook.Yellow);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The eyes sit at negative x, so the board looks to the left. The pupils lie 0.06
            // further out, or the whites would swallow them.
            make.Ball(0.075f, new Vector3(-0.5f, 0.12f, side * 0.16f), Bright.White);
            make.Ball(0.036f, new Vector3(-0.56f, 0.13f, side * 0.16f), Bright.Ink);
        }

        make.Finish = Finish.Glowing;
        // Spans -0.18 to -0.13, just below the hull's lowest point at -0.12.
        make.Can(0.28f, 0.05f, new Vector3(0, -0.18f, 0), Calm.LampLight, round: 0.01f);
    });

    /// <summary>For those who swing.</summary>
    public static readonly Model Ropes = new("Ropes", make =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Rod(new Vector3(side * 1.5f, 0, 0), new Vector3(side * 1.5f, 6.2f, 0), 0.13f, RobotLook.Caramel);
            make.Ball(0.24f, new Vector3(side * 1.5f, 6.25f, 0), RobotLook.Yellow);
        }

        make.Tube([new(-1.5f, 6.1f, 0), new(0, 5.8f, 0), new(1.5f, 6.1f, 0)], 0.06f, Bright.White);
        for (int i = -2; i <= 2; i++)
        {
            // The pennants follow the sag of the rope. It rises by 0.3 over 1.5, which is 0.3 * (i
            // * 0.5 / 1.5)², or about 0.033 * i * i: 5.82 in the middle and 5.95 at the outermost
            // ones.
            make.Cutout([new(0, -0.34f), new(0.16f, 0), new(-0.16f, 0)], 0.03f, new Vector3(i * 0.5f, 5.82f + i * i * 0.033f, 0),
                i % 2 == 0 ? RobotLook.Orange : RobotLook.DeepMint, round: 0.01f);
        }
    });

    /// <summary>For those who leap.</summary>
    public static readonly Model Blocks = new("Blocks", make =>
    {
        make.Brick(8, 4, 4, new Vector3(0, 0, 0.2f), Bright.Blue);
        // Each brick is four layers high, so the next ones start at layers 4 and 8.
        make.Brick(6, 4, 4, new Vector3(0.2f, 4 * BrickGrid.Layer, 0.2f), RobotLook.Yellow);
        make.Brick(4, 4, 4, new Vector3(0, 8 * BrickGrid.Layer, 0.2f), Bright.Cherry);
    });

    /// <summary>For those who fly.</summary>
    public static readonly Model Hoop = new("Hoop", make =>
    {
        make.Can(0.5f, 0.16f, default, RobotLook.Caramel);
        make.Rod(default, new Vector3(0, 2.6f, 0), 0.1f, Bright.Silver);
        // The ring's middle is at 3.9 and its radius 1.35, so its lowest point is at 2.55, and the
        // pole, which ends at 2.6, runs into it.
        make.Tube([.. Rings.Upright(1.35f, 28).Select(static point => point + new Vector3(0, 3.9f, 0))], 0.16f, RobotLook.Orange, steps: 2);
        for (int i = 0; i < 10; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 10);
            make.Ball(0.12f, new Vector3(cosine * 1.35f, 3.9f + sine * 1.35f, -0.12f), RobotLook.Yellow);
        }
    });

    /// <summary>What grows here.</summary>
    public static readonly Model[] CogTrees = Model.Variants("Cog tree", 4, static (make, dice) =>
    {
        float height = dice.Range(1.8f, 3.2f);
        float radius = dice.Range(0.7f, 1.1f);
        Color color = dice.Value < 0.5f ? Color.FromHex("C99A74") : Color.FromHex("8FCDB6");
        make.Finish = Finish.Dull;
        make.Rod(default, new Vector3(0, height, 0), 0.12f, RobotLook.Caramel);
        // The middle of the crown is only 0.6 of its radius above the trunk's end, so the two
        // always overlap: with height 2 and radius 1 it is at 2.6, and the crown begins at about
        // 1.6.
        make.Cutout(RobotLook.Cog(radius, 9, 0.2f), 0.3f, new Vector3(0, height + radius * 0.6f, 0), color,
            new Vector3(0, 0, dice.Range(0f, 40f)), round: 0.05f);
        make.Can(radius * 0.32f, 0.08f, new Vector3(0, height + radius * 0.6f, -0.14f), Color.Lerp(color, Color.White, 0.35f),
            new Vector3(-90, 0, 0), round: 0.02f);
    });

    /// <summary>An arrow on a board behind which heroes wait.</summary>
    private static Model Panel(string name, int side) => new(name, make =>
    {
        make.Block(new Vector3(PanelWidth, BoothHeight, 0.16f), default, RobotLook.Caramel, round: 0.06f);
        make.Block(new Vector3(PanelWidth - 0.24f, BoothHeight - 0.3f, 0.08f), new Vector3(0, 0.15f, -0.08f), Bright.Cream, round: 0.04f);
        // Points to the right and runs counterclockwise. For the left panel the x values are
        // negated, which reverses that direction, and Order puts it right again.
        Vector2[] arrow = [new(-0.5f, -0.24f), new(0.06f, -0.24f), new(0.06f, -0.56f), new(0.62f, 0), new(0.06f, 0.56f),
            new(0.06f, 0.24f), new(-0.5f, 0.24f)];
        make.Cutout([.. arrow.Select(point => point * new Vector2(0.8f * side, 0.8f)).Order(side)], 0.14f, new Vector3(0, 1.4f, -0.14f),
            RobotLook.Orange, round: 0.05f);
        make.Obstacle(new Vector3(PanelWidth, BoothHeight, 0.2f), default);
    });

    /// <summary>Mirrored outlines run the other way round.</summary>
    private static IEnumerable<Vector2> Order(this IEnumerable<Vector2> points, int side) => side < 0 ? points.Reverse() : points;
}
