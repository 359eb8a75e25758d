/*
 * Holds the fixed recipes for four planets: a name, a ground model and three growths, each with
 * its look, touch sound and size. The private methods wrap a drawing lambda in a Model, shaping it
 * from balls, tubes and turned profiles, with the foot at the origin so that it can be stood on
 * the ground. PlanetKit makes the ground once per planet and goes round the Growth array to fill
 * its places, so that array must hold at least one entry.
 */
namespace Bravonauts.Places.SpaceRescue;

/// <summary>What a planet is made of, and what grows there.</summary>
/// <param name="Growth">Each answers a finger in its own way.</param>
internal sealed record PlanetKind(string Name, Model Ground, (Model Look, string Sound, float Size)[] Growth)
{
    /// <summary>
    /// Stands above the planets because static fields are set in textual order; the mushroom lambda
    /// then finds its colour whenever it runs.
    /// </summary>
    private static readonly Color Stalk = Color.FromHex("FFF0DC");

    /// <summary>
    /// The last number of a growth is multiplied by PlanetKit's share for the place: the blue
    /// mushroom at the second place becomes 0.7 * 1.12 = 0.784.
    /// </summary>
    public static readonly PlanetKind Mushrooms = new("Mushroom planet", MakeGround("Apricot ground", "FFBE8A", "B45A9A", "F09A78"),
    [
        (Mushroom("Red mushroom", Bright.Cherry), "sfx_boing", 1), (Mushroom("Blue mushroom", Bright.Blue), "sfx_boing_small", 0.7f),
        (Mushroom("Violet mushroom", Bright.Grape), "sfx_boing", 1.35f),
    ]);

    public static readonly PlanetKind Ice = new("Ice cream planet", MakeGround("Mint ground", "C4F5E4", "4FA6CC", "94E2D4"),
    [
        (Scoops("Strawberry ice", "FF9EC0", "FFF0D8"), "sfx_slurp", 1), (Scoops("Lemon ice", "FFE873", "FF9EC0"), "sfx_bubbles", 1),
        (Scoops("Chocolate ice", "9A6248", "C4F5E4"), "sfx_slurp", 1),
    ]);

    public static readonly PlanetKind Flowers = new("Flower planet", MakeGround("Lilac ground", "CDB4FF", "6A4EC8", "B494F4"),
    [
        (Flower("Pink flower", Bright.Pink), "sfx_flower", 1), (Flower("Sunny flower", Bright.Sun), "sfx_flower", 1.3f),
        (Flower("Sky flower", Bright.Sky), "sfx_sing", 0.8f),
    ]);

    public static readonly PlanetKind Crystals = new("Crystal planet", MakeGround("Turquoise ground", "7FE8E0", "3F5CC4", "58CAD0"),
    [
        (Crystal("Lemon crystal", SpaceLook.Lemon), "sfx_star", 1), (Crystal("Rose crystal", Bright.Rose), "sfx_sparkle", 1.3f),
        (Crystal("Violet crystal", Color.FromHex("B98CFF")), "sfx_star", 0.75f),
    ]);

    /// <summary>With craters, which shine a little darker.</summary>
    private static Model MakeGround(string name, string high, string low, string crater) => new(name, make =>
    {
        (make.IsOffGround, make.CastsShadow, make.TakesShade) = (true, false, false);
        // The ground that is seen reaches farther than the mesh he walks on, 76 by 50 against 58
        // by 32, so its rim lies beyond his reach.
        PlanetGround.Build(make, Color.FromHex(high), Color.FromHex(low));
        Color rim = Color.Lerp(Color.FromHex(high), Color.White, 0.35f);
        // X, Z and size of each crater. They are only looks: the walkable mesh is a separate
        // smooth sheet, so moving or enlarging one doesn't change where he can walk.
        foreach ((float x, float z, float size) in (ReadOnlySpan<(float, float, float)>)[(-9, 7, 1.6f), (4, 10, 2.2f), (11, 5, 1.2f),
            (-3.5f, -4, 0.8f), (7, -5, 1), (-15, 2, 1.4f), (17, 9, 2), (-20, 10, 2.4f), (1, 15, 1.5f)])
        {
            // Inside the lambda the origin is the point on the ground and Y points away from the
            // planet's centre, so a crater on the slope lies flush without further reckoning.
            make.On(x, z, () =>
            {
                make.Ball(new Vector3(size, 0.05f, size), default, Color.FromHex(crater));
                // The rim thickens with the crater: size 0.8 gives 0.156, size 2 gives 0.24.
                make.Tube(Rings.Level(size, 0.02f, 20), 0.1f + size * 0.07f, rim, steps: 2);
            });
        }
    });

    private static Model Mushroom(string name, Color cap) => new(name, make =>
    {
        make.Turned([new(0.2f, 0), new(0.14f, 0.5f), new(0.12f, 0.9f)], default, Stalk, round: 0.05f);
        // Each pair is a distance from the axis and a height. The cap starts at 0.8, below the
        // stalk's end at 0.9, so no gap shows between them, and its last point lies on the axis to
        // close the top.
        make.Turned([new(0.1f, 0.8f), new(0.62f, 0.78f), new(0.56f, 1.06f), new(0.3f, 1.3f), new(0, 1.36f)], default, cap, round: 0.1f);
        // Dots and eyes have negative Z, the side turned to the viewer; they follow the cap's and
        // stalk's profile by hand, so a changed profile needs them moved as well.
        foreach (Vector3 dot in (ReadOnlySpan<Vector3>)[new(-0.3f, 1.08f, -0.4f), new(0.16f, 1.22f, -0.34f),
            new(0.42f, 1, -0.3f), new(-0.02f, 0.95f, -0.56f)])
        {
            make.Ball(new Vector3(0.1f, 0.09f, 0.06f), dot, Bright.White);
        }

        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(0.035f, new Vector3(side * 0.06f, 0.5f, -0.13f), Bright.Ink);
        }
    });

    private static Model Scoops(string name, string one, string other) => new(name, make =>
    {
        make.Turned([new(0.2f, 0), new(0.44f, 0.7f)], default, Color.FromHex("EDB26A"), round: 0.04f);
        // The balls are stacked by fixed heights, 0.9, 1.44 and 1.88; whoever resizes one has to
        // shift those above it.
        make.Ball(new Vector3(0.52f, 0.46f, 0.5f), new Vector3(0, 0.9f, 0), Color.FromHex(one));
        make.Ball(new Vector3(0.42f, 0.4f, 0.42f), new Vector3(0.05f, 1.44f, 0), Color.FromHex(other));
        make.Ball(0.12f, new Vector3(0.06f, 1.88f, 0), Bright.Cherry);
    });

    private static Model Flower(string name, Color petals) => new(name, make =>
    {
        make.Tube([default, new(0.08f, 0.5f, 0), new(0, 1.1f, 0)], 0.06f, Bright.Leaf);
        make.Ball(new Vector3(0.28f, 0.05f, 0.12f), new Vector3(0.26f, 0.35f, 0), Bright.Leaf, new Vector3(0, 0, 28));
        for (int i = 0; i < 7; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 7);
            // Seven petals stand in an upright ring around (0, 1.2): the first at (0.34, 1.2), the
            // second, 51.4 degrees on, at about (0.21, 1.47).
            make.Ball(new Vector3(0.2f, 0.2f, 0.07f), new Vector3(cosine * 0.34f, 1.2f + sine * 0.34f, 0), petals);
        }

        make.Ball(new Vector3(0.24f, 0.24f, 0.12f), new Vector3(0, 1.2f, -0.04f), SpaceLook.Cream);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(0.035f, new Vector3(side * 0.08f, 1.24f, -0.16f), Bright.Ink);
        }
    });

    private static Model Crystal(string name, Color color) => new(name, make =>
    {
        foreach ((float x, float lean, float height) in (ReadOnlySpan<(float, float, float)>)[(0, 4, 1.3f), (-0.26f, 22, 0.8f), (0.28f, -26, 0.95f)])
        {
            // The lean turns each shard about its own foot, the outer two in opposite directions.
            // The widest point lies at 70 percent of the height, 0.91 for the tallest, and six
            // sides give it flat faces.
            make.Within(new Vector3(x, 0, 0), new Vector3(0, 0, lean), () =>
                make.Turned([new(0.15f, 0), new(0.22f, height * 0.7f), new(0, height)], default, color, round: 0.02f, sides: 6,
                    low: Color.Lerp(color, SpaceLook.Violet, 0.5f)));
        }
    });
}
