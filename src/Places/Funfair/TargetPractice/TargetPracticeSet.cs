namespace Bravonauts.Places.Funfair;

/// <summary>Inside the tent: two washing lines from edge to edge, and below them a trough for the ducks.</summary>
internal static class TargetPracticeSet
{
    /// <summary>Bricks slide between these places to the left and to the right.</summary>
    public const float HalfLine = 5.7f;

    /// <summary>Where bricks hang.</summary>
    public static readonly Vector3 High = new(0, 4.45f, 2.7f);
    public static readonly Vector3 Low = new(0, 3.05f, 2.1f);

    private const float Depth = 8;
    private const float TroughWidth = 9.4f;
    private const float WaterHeight = 0.74f;

    /// <summary>So high that the ducks look over the heads of those who shoot.</summary>
    private const float TroughFoot = 1.05f;

    /// <summary>From the middle of a brick up to its line.</summary>
    private static readonly Vector3 ToLine = new(0, 0.55f, 0);

    private static readonly Model Stripes = new("Stripes of the tent", static make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Dull;
        for (int i = 0; i < 10; i++)
        {
            make.Flat(Outlines.Rectangle(1.25f, 9), new Vector3((i - 4.5f) * 2.5f, 6.1f, 0), SquirtLook.Stripe);
        }
    });

    private static readonly Model Lines = new("Washing lines", static make =>
    {
        make.IsOffGround = true;
        foreach (Vector3 line in (ReadOnlySpan<Vector3>)[High + ToLine, Low + ToLine])
        {
            make.Rod(line with { X = -14 }, line with { X = 14 }, 0.035f, SquirtLook.Cream);
        }
    });

    /// <summary>Striped like a stick of rock, with a wheel for each line.</summary>
    private static readonly Model Pole = new("Pole", static make =>
    {
        const int stripes = 9;
        for (int i = 0; i < stripes; i++)
        {
            make.Can(0.17f, 0.66f, new Vector3(0, i * 0.62f, 0), i % 2 == 0 ? SquirtLook.Cream : Bright.Cherry, round: 0.03f);
        }

        make.Ball(0.3f, new Vector3(0, stripes * 0.62f + 0.2f, 0), Bright.Sun);
        make.Obstacle(new Vector3(0.5f, 5, 0.5f), default);
    });

    private static readonly Model Trough = new("Trough", static make =>
    {
        make.IsOffGround = true;
        make.Block(new Vector3(TroughWidth + 0.4f, 0.5f, 0.16f), new Vector3(0, 0, -0.66f), Bright.Toffee, round: 0.06f);
        make.Block(new Vector3(TroughWidth + 0.4f, 0.12f, 0.24f), new Vector3(0, 0.44f, -0.66f), Bright.Honey, round: 0.05f);
        make.Block(new Vector3(TroughWidth + 0.4f, 0.95f, 0.16f), new Vector3(0, 0, 0.66f), Bright.Toffee, round: 0.06f);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Block(new Vector3(0.2f, 0.98f, 1.5f), new Vector3(side * (TroughWidth / 2 + 0.1f), 0, 0), Bright.Honey, round: 0.06f);
        }

        // A counter in stripes carries it.
        const int stripes = 17;
        for (int i = 0; i < stripes; i++)
        {
            float width = (TroughWidth + 0.2f) / stripes;
            make.Block(new Vector3(width, TroughFoot, 1.2f), new Vector3((i - (stripes - 1) / 2f) * width, -TroughFoot, 0),
                i % 2 == 0 ? SquirtLook.Cream : Bright.Cherry, round: 0.02f);
        }

        make.Obstacle(new Vector3(TroughWidth + 0.4f, 0.5f + TroughFoot, 1.5f), new Vector3(0, -TroughFoot, 0));
    });

    /// <summary>Here somebody has practised before.</summary>
    private static readonly Model Puddle = new("Puddle", static make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;

        // The striped counter behind it mirrors in its far half, and a lamp in the near one.
        const float half = 0.85f;
        const float width = 1.15f;
        Color deep = Color.Lerp(SquirtLook.Water, SquirtLook.Night, 0.45f);
        Color mirrored = Color.Lerp(SquirtLook.Water, SquirtLook.Cream, 0.4f);
        StillWater.Add(make, Outlines.Around(48,
            static angle => new Vector2(width * MathF.Cos(angle), MathF.CopySign(Far(width * MathF.Cos(angle)), MathF.Sin(angle)))
                * (1 + 0.06f * MathF.Sin(3 * angle + 0.6f) + 0.03f * MathF.Sin(5 * angle))), default, deep, mirrored);
        const float stripe = 0.122f;
        for (int i = -3; i <= 3; i++)
        {
            float middle = i * 0.25f;
            float reach = Far(middle) * 0.42f;
            make.Lying([new(-stripe, -reach), new(stripe, -reach), new(stripe, reach), new(-stripe, reach)],
                new Vector3(middle, 0.033f, reach), Color.Lerp(i % 2 == 0 ? SquirtLook.Cream : Bright.Cherry, mirrored, 0.72f));
        }

        // Blunt at its ends: seen so flat, an ellipse would look like a blade.
        static float Far(float x) => half * MathF.Pow(MathF.Max(0, 1 - x * x / (width * width)), 0.35f);

        StillWater.AddGleam(make, new Vector2(0.4f, 0.05f), new Vector3(0.35f, 0, -0.24f), -0.24f / half, Bright.White, deep, mirrored);
    });

    /// <returns>The floor on which everybody stands.</returns>
    public static SceneObject AddTo(Scene scene)
    {
        SquirtLook.Light.AddTo(scene, width: 24);
        SceneObject floor = Rooms.Walls(26, 13, Depth, SquirtLook.Wall, SquirtLook.Plum, SquirtLook.Floor).AddTo(scene, default);
        Stripes.AddTo(scene, new Vector3(0, 0, Depth - 0.28f));
        Lines.AddTo(scene, default);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            Pole.AddTo(scene, new Vector3(side * 7.35f, 0, 2.5f))
                .AnswerTouch("sfx_boing_small", Particles.Stars, new Vector3(0, 4.5f, -0.4f), swing: 3);
        }

        Toys.Bloomers.AddTo(scene, Low + new Vector3(-6.35f, 0.2f, 0)).AnswerTouch("sfx_Zbv_swish_small", Particles.Hearts, swing: 24);
        Toys.Bloomers.AddTo(scene, High + new Vector3(6.45f, 0.2f, 0)).AnswerTouch("sfx_Zbv_swish_small", Particles.Hearts, swing: 24);
        Puddle.AddTo(scene, new Vector3(-1.7f, 0.012f, -2.5f));
        Puddle.AddTo(scene, new Vector3(2.2f, 0.012f, -3.1f), 0, 0.45f);
        AddTrough(scene, new Vector3(0, TroughFoot, 3.5f));
        Rooms.StringLights(new Vector3(-12, 7.4f, Depth - 0.6f), new Vector3(0, 7.2f, Depth - 0.6f), 0.7f, 14).AddTo(scene, default);
        Rooms.StringLights(new Vector3(0, 7.2f, Depth - 0.6f), new Vector3(12, 7.4f, Depth - 0.6f), 0.7f, 14).AddTo(scene, default);
        return floor;
    }

    private static void AddTrough(Scene scene, Vector3 place)
    {
        SceneObject trough = Trough.AddTo(scene, place);
        trough.AnswerTouch("sfx_knock");
        PoolWater.AddTo(trough, new Vector3(TroughWidth, WaterHeight, 1.2f), murk: 0.8f);
        const int ducks = 4;
        const float lane = TroughWidth / ducks;
        for (int i = 0; i < ducks; i++)
        {
            float middle = (i - (ducks - 1) / 2f) * lane;
            RubberDuck.AddTo(scene, place + new Vector3(middle, WaterHeight - 0.06f, -0.1f), middle - lane / 2 + 0.5f, middle + lane / 2 - 0.5f);
        }
    }
}
