namespace Bravonauts.Places.Street;

/// <summary>What the neighbours had at hand: a window shutter over a flower pot, and the stone that kept the door open.</summary>
internal static class CatapultLook
{
    /// <summary>From the ground to the middle of the plank.</summary>
    public const float PivotHeight = 0.62f;

    /// <summary>From there to each seat.</summary>
    public const float SeatDistance = 1.6f;

    public const float BoulderRadius = 0.53f;

    public const float HalfLength = 2;
    private const float Width = 0.66f;

    /// <summary>The seats are the spots "Left seat" and "Right seat" of its part "Plank".</summary>
    public static readonly Model Seesaw = new("Shutter seesaw", make =>
    {
        make.Turned([new(0, 0), new(0.5f, 0), new(0.5f, 0.14f), new(0.43f, 0.16f), new(0.3f, PivotHeight - 0.1f),
            new(0, PivotHeight - 0.1f)], default, StreetLook.Terracotta, round: 0.04f, low: StreetLook.Tile);
        make.Add(Shapes.Cylinder(0.11f, Width + 0.1f, 0.03f, 14), new Vector3(0, PivotHeight - 0.04f, 0), StreetLook.Cream, new Vector3(90, 0, 0));
        make.Part("Plank", new Vector3(0, PivotHeight, 0), AddShutter);
    });

    /// <summary>Its middle is at the origin.</summary>
    public static readonly Model Boulder = new("Boulder", make =>
    {
        Color stone = Color.FromHex("B9A9A6");
        make.IsOffGround = true;
        make.Finish = Finish.Dull;
        make.Ball(new Vector3(0.52f, 0.5f, 0.51f), default, stone, low: Color.FromHex("8F8088"));
        var dice = new RandomSource(12);
        for (int i = 0; i < 15; i++)
        {
            // Evenly all round, so that one sees it roll.
            float height = 1 - 2 * (i + 0.5f) / 15;
            float turn = i * 2.4f;
            float out_ = MathF.Sqrt(1 - height * height);
            var way = new Vector3(MathF.Cos(turn) * out_, height, MathF.Sin(turn) * out_);
            make.Ball(dice.Range(0.13f, 0.21f), way * 0.38f, Color.Lerp(stone, i % 3 == 0 ? StreetLook.Cream : Color.FromHex("8F8088"), 0.4f));
        }

        // A daisy has made itself at home.
        make.Ball(new Vector3(0.2f, 0.07f, 0.17f), new Vector3(0.1f, 0.47f, -0.14f), StreetLook.Forest, new Vector3(-16, 0, -12));
        for (int i = 0; i < 7; i++)
        {
            float turn = i * MathF.Tau / 7;
            make.Ball(new Vector3(0.055f, 0.03f, 0.055f),
                new Vector3(0.12f + 0.085f * MathF.Cos(turn), 0.57f, -0.16f + 0.085f * MathF.Sin(turn)), Bright.White);
        }

        make.Ball(0.05f, new Vector3(0.12f, 0.585f, -0.16f), Bright.Sun);
    });

    private static void AddShutter(ModelBuilder plank)
    {
        const float rail = 0.09f;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            plank.Block(new Vector3(2 * HalfLength, 0.12f, rail), new Vector3(0, 0, side * (Width - rail) / 2), StreetLook.Forest, round: 0.03f);
            plank.Can(0.36f, 0.09f, new Vector3(side * SeatDistance, 0.1f, 0), side < 0 ? Bright.Sun : Bright.Cherry, round: 0.04f);
            plank.Spot(side < 0 ? "Left seat" : "Right seat", new Vector3(side * SeatDistance, 0.19f, 0));
        }

        foreach (float x in (ReadOnlySpan<float>)[-HalfLength + 0.06f, 0, HalfLength - 0.06f])
        {
            plank.Block(new Vector3(0.13f, 0.12f, Width), new Vector3(x, 0, 0), StreetLook.Forest, round: 0.03f);
        }

        for (float x = -HalfLength + 0.22f; x < HalfLength - 0.15f; x += 0.15f)
        {
            plank.Block(new Vector3(0.13f, 0.03f, Width - rail), new Vector3(x, 0.045f, 0), Color.FromHex("46AE6C"),
                new Vector3(0, 0, 24), round: 0.01f);
        }
    }
}
