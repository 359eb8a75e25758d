/*
 * Builds the street and keeps hold of its pieces for whoever plays on it. AddTo is the only way
 * in: it calls the private constructor, which places ground, plants, houses, lamps, lanterns and
 * the table at fixed spots, and then goes over the finished lists to darken the houses, light
 * their windows and let lamps and lanterns shine. The viewer looks along positive z, so a smaller
 * z is nearer.
 */
namespace Bravonauts.Places.TrickOrTreat;

/// <summary>The street at dusk, from left to right: pumpkins, a row of lit houses, a table full of sweets, the greedy house.</summary>
internal sealed class StreetSet
{
    public const float Width = 28;

    /// <summary>Before the doors of the houses on both sides of the greedy one. There somebody gives away sweets.</summary>
    public static readonly Vector3[] Doorsteps = [new(-3.25f, 0, 2.6f), new(8.85f, 0, 2.6f)];

    private static readonly Landscape Dusk = Landscape.Town with
    {
        Ground = Color.FromHex("5E9A90"),
        Hills = [Color.FromHex("2F6A72"), Color.FromHex("2A5670"), Color.FromHex("35506E")],
        Skyline = [],
        OnHills = Trees.Autumnal,
        Tall = [],
        Middle = [],
        Edge = FrontEdge.Leaves(Color.FromHex("E07A2E"), Color.FromHex("C24E6E"), Color.FromHex("E8B23C"), Color.FromHex("7F5AA8")),
        OnPegs = [PegFolk.Sweet],
        Light = TreatLook.Dusk,
    };

    /// <summary>Grins, and a candle burns in it.</summary>
    public static readonly Model Lantern = new("Pumpkin lantern", make =>
    {
        // Ten overlapping ribs, 36 degrees apart. The half step puts rib 7 at exactly 270 degrees,
        // so its bulge (z = -0.34 - 0.3 = -0.64) points to the front and carries the face; without
        // it a groove would run down between the eyes.
        for (int i = 0; i < 10; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / 10);
            make.Ball(new Vector3(0.3f, 0.46f, 0.3f), new Vector3(cosine * 0.34f, 0.46f, sine * 0.34f), TreatLook.Pumpkin,
                low: Color.FromHex("D9581A"));
        }

        make.Tube([new(0, 0.84f, 0), new(0.03f, 1.02f, 0), new(0.16f, 1.12f, 0)], 0.07f, Bright.Leaf);
        make.Finish = Finish.Glowing;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Cutout([new(-0.12f, -0.08f), new(0.12f, -0.08f), new(side * -0.03f, 0.13f)], 0.08f, new Vector3(side * 0.2f, 0.6f, -0.6f),
                TreatLook.Candlelight, round: 0.02f);
        }

        make.Cutout([new(-0.34f, 0.07f), new(-0.18f, -0.12f), new(0.18f, -0.12f), new(0.34f, 0.07f), new(0.16f, 0), new(0.08f, 0.06f),
            new(0, 0), new(-0.08f, 0.06f), new(-0.16f, 0)], 0.08f, new Vector3(0, 0.33f, -0.61f), TreatLook.Candlelight, round: 0.02f);
        make.Obstacle(new Vector3(1.1f, 0.9f, 1.1f), default);
    });

    /// <summary>Somebody is at home: for the windows that all town houses have.</summary>
    private static readonly Model LitWindows = new("Lit windows", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        foreach (Vector2 at in (ReadOnlySpan<Vector2>)[new(0.75f, 1.2f), new(-0.75f, 2.95f), new(0.75f, 2.95f)])
        {
            // The finish holds for what is made after it, so it has to change twice in each pass:
            // the pane glows, its bars don't.
            make.Finish = Finish.Glowing;
            make.Cutout(Outlines.Rectangle(0.62f, 0.82f), 0.03f, new Vector3(at, -1.32f), Color.FromHex("FFD27A"), round: 0.01f,
                low: Color.FromHex("FFA94E"));
            make.Finish = Finish.Dull;
            // A block is placed by its lower edge, so half the height of the pane is taken off:
            // for the pane at 1.2 the bar runs from 0.79 to 1.61.
            make.Block(new Vector3(0.05f, 0.82f, 0.03f), new Vector3(at.X, at.Y - 0.41f, -1.35f), Calm.Dusk, round: 0.01f);
            make.Block(new Vector3(0.62f, 0.05f, 0.03f), new Vector3(at.X, at.Y, -1.35f), Calm.Dusk, round: 0.01f);
        }
    });

    private static readonly Color InTheDusk = Color.FromHex("8E9CC4");

    private StreetSet(Scene scene)
    {
        Ground = Dusk.AddTo(scene, Width, seed: 16);
        Dusk.Plant(scene, Width, seed: 16);
        // The gap between -2.5 and 9.6 is left for the greedy house. Doorsteps lie 0.75 to the
        // left of these two houses, so move them together. The depth alternates between 6.6 and
        // 6.9.
        Houses = [.. new[] { -12.8f, -9.4f, -5.9f, -2.5f, 9.6f, 13.2f }
            .Select((x, i) => Sets(i).AddTo(scene, new Vector3(x, 0, 6.6f + i % 2 * 0.3f)))];
        Lamps = [.. new[] { -10.9f, -4.1f, 2.1f, 9.2f }.Select(x => StreetThings.Lamp.AddTo(scene, new Vector3(x, 0, 3.6f)))];
        Lanterns =
        [
            Lantern.AddTo(scene, new Vector3(3.2f, 0, 3.5f), 10), Lantern.AddTo(scene, new Vector3(8, 0, 3.4f), -12, 0.8f),
            Lantern.AddTo(scene, new Vector3(-2.2f, 0, 4), 6, 0.7f), Lantern.AddTo(scene, new Vector3(-13, 0, 3.2f), 14, 0.9f),
        ];
        Table = Furniture.PicnicTable.AddTo(scene, new Vector3(0.2f, 0, 2.4f));
    }

    public SceneObject Ground { get; }

    public IReadOnlyList<SceneObject> Houses { get; }

    public IReadOnlyList<SceneObject> Lamps { get; }

    /// <summary>
    /// In the order of placing, not from left to right like the houses and lamps.
    /// </summary>
    public IReadOnlyList<SceneObject> Lanterns { get; }

    /// <summary>Where neighbours put out their sweets.</summary>
    public SceneObject Table { get; }

    public static StreetSet AddTo(Scene scene)
    {
        var street = new StreetSet(scene);
        foreach (SceneObject house in street.Houses)
        {
            // Their coats of paint are made for daylight.
            house.Get<MeshRenderer>()!.Overrides.SetColor("_Color", InTheDusk);
            // A model of its own below the house, so the override on the renderer of the house
            // doesn't dim the panes.
            LitWindows.Make(house.Transform);
        }

        foreach (SceneObject lamp in street.Lamps)
        {
            lamp.Shine(new Vector3(0, 3.2f, 0));
        }

        foreach (SceneObject lantern in street.Lanterns)
        {
            lantern.Shine(new Vector3(0, 0.5f, -1), Color.FromHex("FF9A3C"), reach: 2.6f, strength: 0.7f, halo: 1.6f);
        }

        return street;
    }

    /// <summary>
    /// Wraps around, so the six houses can do with fewer designs: with four, houses 4 and 5 look
    /// like 0 and 1. The list must not be empty, or the remainder divides by zero.
    /// </summary>
    private static Model Sets(int number) => Content.Sets.Houses.TownHouses[number % Content.Sets.Houses.TownHouses.Length];
}
