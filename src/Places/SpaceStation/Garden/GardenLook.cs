/*
 * Holds the shapes and pictures of the garden: models for the things that stand in it, and icons
 * for the signs. The models are built from simple solids and also name the spots where other code
 * puts seeds and plants. The icons are drawn by formula: each gives Icon a distance that is
 * negative inside the shape, and Icon turns it into a coloured picture with a soft edge.
 */
namespace Bravonauts.Places.SpaceStation;

internal static class GardenLook
{
    /// <summary>Where the soil of a planter is.</summary>
    public const float Soil = 0.52f;

    public static readonly Model Planter = new("Planter", make =>
    {
        // An outline of radius and height, turned round the axis: from the middle of the bottom
        // out to the rim at 1.06, then back inside and down to a floor at 0.46, which the soil
        // covers.
        make.Turned([new(0, 0), new(0.72f, 0), new(0.98f, 0.46f), new(1.06f, 0.56f), new(0.92f, 0.6f), new(0.86f, 0.48f), new(0, 0.46f)],
            default, StationLook.Coral, round: 0.05f, sides: 26);
        make.Tube(Rings.Level(0.86f, 0.27f, 22), 0.06f, StationLook.Cream, steps: 2);
        make.Finish = Finish.Dull;
        make.Ball(new Vector3(0.88f, 0.12f, 0.88f), new Vector3(0, 0.44f, 0), Calm.Soil);
        // Only the upper cap of the ball is used and pressed flat: a point with Y 1 lands at 0.42
        // + 0.12 = 0.54, one with Y 0.5 at 0.48. So the crumbs lie about the surface of the soil.
        foreach (Vector3 crumb in Sunflower.OnBall(18).Where(static way => way.Y > 0.5f))
        {
            make.Ball(0.09f, new Vector3(0, 0.42f, 0) + crumb * new Vector3(0.8f, 0.12f, 0.8f), Color.Lerp(Calm.Soil, Bright.Chocolate, 0.4f));
        }

        // GardenCorner finds both spots by these names, so a change here needs one there.
        make.Spot("Seed bed", new Vector3(0, Soil, -0.1f));
        make.Spot("Plant", new Vector3(0, Soil, 0.05f));
        make.Obstacle(new Vector3(1.9f, 0.5f, 1.9f), default);
    });

    /// <summary>Beside a planter. Its pictures are added.</summary>
    public static readonly Model Sign = new("Garden sign", make =>
    {
        make.Rod(default, new Vector3(0, 0.6f, 0), 0.055f, StationLook.Cream);
        make.Can(0.42f, 0.1f, new Vector3(0, 0.95f, 0.05f), StationLook.Cream, new Vector3(-90, 0, 0), round: 0.04f);
        make.Tube([.. Rings.Upright(0.4f, 20).Select(static point => point + new Vector3(0, 0.95f, -0.02f))], 0.045f, StationLook.Leaf, steps: 2);
    });

    /// <summary>It hangs from above, and shines as well as it can.</summary>
    public static readonly Model Lamp = new("Sun lamp", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        // The rod runs far up, so that its end is out of sight above the lamp.
        make.Rod(new Vector3(0, 0.5f, 0), new Vector3(0, 4, 0), 0.045f, StationLook.Cream);
        make.Finish = Finish.Glowing;
        make.Ball(new Vector3(0.5f, 0.5f, 0.22f), default, Color.FromHex("FFE36E"));
        // Eleven rays, one every 32.7 degrees, each rotated to point away from the middle.
        for (int i = 0; i < 11; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 11);
            make.Ball(new Vector3(0.09f, 0.17f, 0.06f), new Vector3(sine, cosine, 0) * 0.66f, Color.FromHex("FFB52E"),
                new Vector3(0, 0, -360f * i / 11));
        }

        make.Finish = Finish.Shiny;
        // One eye and one cheek for each side, mirrored by the sign of x.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(new Vector3(0.05f, 0.08f, 0.03f), new Vector3(side * 0.16f, 0.08f, -0.21f), Bright.Ink);
            make.Ball(new Vector3(0.08f, 0.05f, 0.03f), new Vector3(side * 0.28f, -0.06f, -0.17f), Bright.Pink);
        }

        make.Tube([new(-0.13f, -0.1f, -0.21f), new(0, -0.18f, -0.2f), new(0.13f, -0.1f, -0.21f)], 0.025f, Bright.Ink);
    });

    /// <summary>Its spout is at its front.</summary>
    public static readonly Model Can = new("Watering can", make =>
    {
        make.Turned([new(0, 0), new(0.27f, 0), new(0.31f, 0.34f), new(0.22f, 0.44f), new(0, 0.44f)], default, Bright.Teal, round: 0.05f, sides: 22);
        make.Tube([new(0, 0.4f, 0.24f), new(0, 0.72f, 0.16f), new(0, 0.76f, -0.06f), new(0, 0.44f, -0.16f)], 0.045f, StationLook.Sunshine);
        make.Tube([new(0, 0.14f, -0.26f), new(0, 0.26f, -0.46f), new(0, 0.46f, -0.62f)], 0.065f, Bright.Teal);
        // The rose at the end of the spout is turned upright first and then tilted as a whole.
        make.Within(new Vector3(0, 0.47f, -0.63f), new Vector3(-52, 0, 0),
            () => make.Turned([new(0, 0), new(0.07f, 0), new(0.16f, 0.1f), new(0, 0.13f)], default,
                StationLook.Sunshine, round: 0.02f, sides: 16));
        make.Ball(new Vector3(0.045f, 0.07f, 0.03f), new Vector3(-0.1f, 0.28f, -0.29f), Bright.Ink);
        make.Ball(new Vector3(0.045f, 0.07f, 0.03f), new Vector3(0.1f, 0.28f, -0.29f), Bright.Ink);
    });

    public static readonly Model Seed = new("Seed", make =>
    {
        make.Ball(new Vector3(0.2f, 0.27f, 0.18f), new Vector3(0, 0.25f, 0), Bright.Toffee);
        make.Ball(new Vector3(0.07f, 0.2f, 0.05f), new Vector3(0.05f, 0.27f, -0.15f), Bright.Honey);
        make.Tube([new(0, 0.48f, 0), new(0.03f, 0.58f, 0), new(0.11f, 0.64f, 0)], 0.03f, StationLook.Leaf);
        make.Ball(new Vector3(0.09f, 0.03f, 0.05f), new Vector3(0.16f, 0.65f, 0), StationLook.Leaf, new Vector3(0, 0, 18));
    });

    public static readonly Model SeedTray = new("Seed tray", make =>
    {
        make.Block(new Vector3(2.3f, 0.42f, 0.8f), default, StationLook.Leaf, round: 0.08f);
        make.Block(new Vector3(2.1f, 0.06f, 0.6f), new Vector3(0, 0.4f, 0), Calm.Soil, round: 0.03f);
        for (int i = 0; i < 3; i++)
        {
            // Gives "Place 1" to "Place 3" at x -0.7, 0 and 0.7.
            make.Spot($"Place {i + 1}", new Vector3((i - 1) * 0.7f, 0.45f, 0));
        }

        make.Obstacle(new Vector3(2.3f, 0.42f, 0.8f), default);
    });

    /// <summary>
    /// The smaller distance joins two shapes: a circle of radius 0.5 and a wedge with its tip at
    /// (0, 0.75). The larger one inside cuts the wedge off at -0.05, where it is about as wide as
    /// the circle, so that the outline has no step.
    /// </summary>
    public static readonly Sprite Drop = Icon("Drop", "2F9BEA", static at => MathF.Min(
        Vector2.Distance(at, new Vector2(0, -0.25f)) - 0.5f,
        MathF.Max(MathF.Abs(at.X) * 0.85f + (at.Y - 0.75f) * 0.5f, -at.Y - 0.05f)));

    /// <summary>
    /// The cosine makes nine rays in a full turn. Its negative half is cut to 0, which leaves a
    /// plain disc of 0.6 between rays that reach 0.78.
    /// </summary>
    public static readonly Sprite Sun = Icon("Sun", "FFB01E", static at =>
    {
        float ray = MathF.Cos(MathF.Atan2(at.Y, at.X) * 9);
        return at.Length() - 0.6f - 0.18f * MathF.Max(0, ray);
    });

    /// <summary>
    /// An ellipse: the scaled length is 1 on its outline, where the result is 0.
    /// </summary>
    public static readonly Sprite SeedPicture = Icon("Seed", "A8663A", static at => (at / new Vector2(0.52f, 0.72f)).Length() * 0.6f - 0.6f);

    /// <summary>
    /// Three shapes joined: a tilted oval head, an upright stem and a slanting flag, each of the
    /// last two cut out of two crossing bands.
    /// </summary>
    public static readonly Sprite Note = Icon("Note", "FF6F8E", static at => MathF.Min(
        (Vector2.Transform(at - new Vector2(-0.2f, -0.5f), Matrix3x2.CreateRotation(-0.35f)) / new Vector2(0.34f, 0.25f)).Length() * 0.28f - 0.28f,
        MathF.Min(
            MathF.Max(MathF.Abs(at.X - 0.1f) - 0.07f, MathF.Abs(at.Y - 0.1f) - 0.66f),
            MathF.Max(MathF.Abs(at.X - 0.3f) - 0.26f, MathF.Abs(at.Y - 0.62f + at.X * 0.35f) - 0.13f))));

    /// <summary>
    /// Maps the picture to -1 to 1 and the distance to opacity: 0.5 on the outline, full at 1/120
    /// inside, none at 1/120 outside. That is about one of the 128 pixels, so the edge is smooth
    /// but not blurred. The factor 1.06 draws the shape slightly smaller and leaves a margin.
    /// </summary>
    private static Sprite Icon(string name, string color, Func<Vector2, float> distance) => new(Dots.Picture($"{name} icon", 128, 128, place =>
    {
        Vector2 at = place * 2 - Vector2.One;
        return Color.FromHex(color).WithAlpha(Math.Clamp(0.5f - distance(at * 1.06f) * 60, 0, 1));
    }));
}
