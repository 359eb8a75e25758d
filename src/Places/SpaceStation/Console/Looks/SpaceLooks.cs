/*
 * Holds the looks of what floats outside the station, as models and as two painted pictures. Rocks
 * and planets go through Prepare, which frees them from ground and shadows. The duck and the alarm
 * clock do without it, since Prizes turns them into things that also arrive in the station. Fronts
 * face towards negative z, where the gems, the spots and the clock's hands sit.
 */
namespace Bravonauts.Places.SpaceStation;

/// <summary>What drifts past the station. Everything is about two units wide.</summary>
internal static class SpaceLooks
{
    public static readonly Model[] Rocks =
        [Rock("Lilac rock", Color.FromHex("B99BEA"), 3), Rock("Coral rock", Color.FromHex("FF9A7E"), 8),
            Rock("Teal rock", Color.FromHex("63CFC4"), 14)];

    public static readonly Model Gold = Rock("Golden rock", Color.FromHex("FFC42E"), 21);

    /// <summary>Round the golden rock, one for each hit that is left.</summary>
    public static readonly Model[] Gems =
    [
        .. ((Color[])[Bright.Cherry, Bright.Tangerine, Bright.Leaf]).Select((color, i) => new Model($"Gems {i + 1}", make =>
        {
            Prepare(make);
            // The model at index i has i + 1 gems, so the one for two hits left is at index 1.
            for (int gem = 0; gem <= i; gem++)
            {
                (float sine, float cosine) = MathF.SinCos(MathF.Tau * (gem + 0.25f) / (i + 1));
                // The gems stand on a circle of radius 0.62 at a depth of -0.72; the division
                // merely cancels the factor behind it. The quarter step puts a single gem at the
                // top, two at 45 and 225 degrees, and three at 30, 150 and 270.
                make.Ball(new Vector3(0.24f, 0.24f, 0.14f), new Vector3(cosine, sine, -0.72f / 0.62f) * 0.62f, color);
            }
        })),
    ];

    public static readonly Model Stripes = new("Striped planet", make =>
    {
        Prepare(make);
        make.Detail = 1.5f;
        make.Ball(0.95f, default, Color.FromHex("F6A6C8"));
        foreach ((float height, Color color) in (ReadOnlySpan<(float, Color)>)[(-0.45f, Color.FromHex("FFE1A8")),
            (0.05f, Color.FromHex("C86BB0")), (0.5f, Color.FromHex("FFE1A8"))])
        {
            // Follows the ball's outline at that height, slightly inside it, so that the tube is
            // half sunk in: at height 0.5 the radius is about 0.77, where the ball has 0.81. A
            // height beyond about 0.94 would give the root of a negative number.
            make.Tube(Rings.Level(MathF.Sqrt(0.9f - height * height) * 0.95f, height, 24), 0.11f, color, steps: 2);
        }

        // Its centre is about 0.94 from the middle, just under the surface at 0.95, so the flat
        // ball shows as a spot.
        make.Ball(new Vector3(0.2f, 0.15f, 0.1f), new Vector3(0.3f, 0.24f, -0.86f), Color.FromHex("8E3E92"));
    });

    public static readonly Model Ring = new("Planet's ring", make =>
    {
        Prepare(make);
        make.Within(default, new Vector3(16, 0, -14), () =>
        {
            // Both hoops clear the planet's radius of 0.95. They form a model of their own, apart
            // from the striped ball, and so can turn without it.
            make.Tube(Rings.Level(1.36f, 0, 28), 0.09f, Color.FromHex("9CF0E0"), steps: 2);
            make.Tube(Rings.Level(1.6f, 0, 28), 0.055f, StationLook.Sunshine, steps: 2);

            // One sees it turn.
            make.Ball(0.17f, new Vector3(1.36f, 0, 0), StationLook.Coral);
        });
    });

    public static readonly Model Globe = new("Green planet", make =>
    {
        Prepare(make);
        make.Detail = 1.5f;
        make.Ball(0.95f, default, Color.FromHex("5FD0B0"));
        foreach (Vector3 place in Sunflower.OnBall(9))
        {
            // A centre at 0.74 and a radius of 0.3 reach 1.04, so the patches bulge 0.09 out of
            // the ball.
            make.Ball(new Vector3(0.3f, 0.3f, 0.3f), place * 0.74f, Color.FromHex("F4F0A0"));
        }
    });

    public static readonly Model LittleMoon = new("Little moon", make =>
    {
        Prepare(make);
        make.Ball(0.34f, default, Bright.Cream);
        make.Ball(new Vector3(0.11f, 0.11f, 0.06f), new Vector3(0.08f, 0.08f, -0.29f), Calm.Stone);
        make.Ball(new Vector3(0.08f, 0.08f, 0.05f), new Vector3(-0.13f, -0.06f, -0.29f), Calm.Stone);
    });

    public static readonly Sprite Spiral = new(Dots.Picture("Galaxy", 256, 256, place =>
    {
        // From 0 to 1 across the picture to -1 to 1, with the middle at zero.
        Vector2 at = place * 2 - Vector2.One;
        float away = at.Length();
        // The factor 2 before the angle makes two arms, and the logarithm winds them up towards
        // the middle. The small 0.03 keeps the logarithm finite at the very centre.
        float arm = MathF.Cos(2 * (MathF.Atan2(at.Y, at.X) + MathF.Log(away + 0.03f) * 2.6f));
        // The arms fade to nothing at a distance of 1, so the corners stay clear. The second part
        // adds a bright core within 0.3: in the centre it alone reaches 1.2 and is cut to 1.
        float light = Math.Clamp((0.55f + 0.6f * arm) * (1 - away) * 1.9f + MathF.Max(0, 0.3f - away) * 4, 0, 1);
        // Cream up to a distance of about 0.07, then turning violet, fully so from about 0.73.
        return Color.Lerp(Color.FromHex("B07BFF"), Color.FromHex("FFF4C8"), Math.Clamp(1.1f - away * 1.5f, 0, 1)).WithAlpha(light);
    }));

    /// <summary>
    /// Fades from the middle to the rim, faster than a straight line: halfway out the opacity is
    /// about 0.33 and not 0.5.
    /// </summary>
    public static readonly Sprite Shine = new(Dots.Picture("Galaxy's shine", 128, 128, place =>
        Color.FromHex("FFF0B0").WithAlpha(MathF.Pow(Math.Clamp(1 - (place * 2 - Vector2.One).Length(), 0, 1), 1.6f))));

    public static readonly Model Rocket = new("Firework rocket", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Rod(new Vector3(0, -0.4f, 0), new Vector3(0, 0.25f, 0), 0.12f, Bright.Cherry);
        make.Turned([new(0.15f, 0.2f), new(0, 0.5f)], default, StationLook.Sunshine);
    });

    public static readonly Model Duck = new("Space duck", make =>
    {
        make.Ball(new Vector3(0.32f, 0.24f, 0.36f), new Vector3(0, 0.24f, 0.04f), Bright.Sun);
        make.Ball(0.21f, new Vector3(0, 0.56f, -0.14f), Bright.Sun);
        make.Ball(new Vector3(0.1f, 0.05f, 0.12f), new Vector3(0, 0.53f, -0.36f), Bright.Tangerine);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(0.035f, new Vector3(side * 0.1f, 0.63f, -0.31f), Bright.Ink);
            make.Ball(new Vector3(0.06f, 0.14f, 0.2f), new Vector3(side * 0.3f, 0.28f, 0.08f), Color.FromHex("F2B21E"));
        }
    });

    public static readonly Model AlarmClock = new("Alarm clock", make =>
    {
        make.Can(0.34f, 0.2f, new Vector3(0, 0.42f, 0.1f), Bright.Teal, new Vector3(-90, 0, 0), round: 0.06f);
        make.Can(0.27f, 0.05f, new Vector3(0, 0.42f, -0.1f), Bright.Cream, new Vector3(-90, 0, 0), round: 0.02f);
        // The face ends at a depth of -0.15, so hands at -0.17 lie on it and stay visible.
        make.Rod(new Vector3(0, 0.42f, -0.17f), new Vector3(0, 0.6f, -0.17f), 0.025f, Bright.Ink);
        make.Rod(new Vector3(0, 0.42f, -0.17f), new Vector3(0.12f, 0.36f, -0.17f), 0.025f, Bright.Ink);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(new Vector3(0.14f, 0.1f, 0.12f), new Vector3(side * 0.2f, 0.78f, 0), Bright.Cherry, new Vector3(0, 0, side * -28));
            make.Rod(new Vector3(side * 0.16f, 0.14f, 0), new Vector3(side * 0.24f, 0, 0), 0.045f, Bright.Cherry);
        }
    });

    /// <summary>
    /// The seed settles the shape, so the same number gives the same rock each time. The craters
    /// are 35 percent darker than the colour, and the dice shade the surface a little.
    /// </summary>
    private static Model Rock(string name, Color color, int seed) => new(name, make =>
    {
        Prepare(make);
        make.Detail = 1.2f;
        make.CrateredRock(1, seed, color, low: null, craters: Color.Lerp(color, Bright.Ink, 0.35f),
            dice => Color.Lerp(color, Bright.Ink, dice.Value * 0.1f));
    });

    /// <summary>
    /// Common to all that float: off the ground, with no shadow cast and no shade taken. Detail is
    /// left to the caller.
    /// </summary>
    private static void Prepare(ModelBuilder make)
    {
        make.IsOffGround = true;
        (make.CastsShadow, make.TakesShade) = (false, false);
    }
}
