/*
 * Describes the bush, the crate and the hut as build steps run on a ModelBuilder. The front faces
 * negative z and the animal sits behind, at positive z. Finish and Detail are settings of the
 * builder that hold for the shapes after them, so the order of the steps matters. Each model ends
 * with AddLife, which adds the jack, the named spots and the obstacle that HidingCorner and the
 * walkers rely on.
 */
namespace Bravonauts.Places.Zoo;

/// <summary>
/// What one can hide behind. Each has a "Jack" that pops out when nobody is there,
/// and the spots "Den", where an animal sits, and "Front", where it comes out.
/// </summary>
internal static class HidingModels
{
    public static readonly Model Bush = new("Hiding bush", make =>
    {
        make.Finish = Finish.Dull;
        make.Detail = 0.8f;
        foreach ((float x, float y, float z, float radius) in (ReadOnlySpan<(float, float, float, float)>)[(-0.85f, 0.45f, 0.1f, 0.55f),
            (0.85f, 0.45f, 0.1f, 0.55f), (-0.42f, 0.82f, 0.12f, 0.58f), (0.42f, 0.84f, 0.12f, 0.58f),
            (0, 0.5f, 0.1f, 0.68f), (0, 1.02f, 0.14f, 0.42f)])
        {
            // Flattened a little in height and more in depth. The colour follows the height: at y
            // 0.45 it is about 16 percent of the way to the light leaves, at 1.02 about 36
            // percent.
            make.Ball(new Vector3(radius, radius * 0.94f, radius * 0.8f), new Vector3(x, y, z),
                Color.Lerp(ZooLook.Fern, Calm.LightLeaves, y * 0.35f), low: ZooLook.Jungle);
        }

        make.Ball(new Vector3(0.44f, 0.25f, 0.12f), new Vector3(0, 0.62f, -0.42f), ZooLook.Dark);
        make.Finish = Finish.Shiny;
        foreach ((float x, float y) in (ReadOnlySpan<(float, float)>)[(-0.95f, 0.55f), (0.75f, 0.85f), (1.05f, 0.35f), (-0.5f, 1.1f)])
        {
            make.Ball(0.08f, new Vector3(x, y, -0.32f), ZooLook.Apricot);
        }

        AddLife(make, top: 1.1f, depth: 0.85f, Flower);
    });

    public static readonly Model Crate = new("Hiding crate", make =>
    {
        // Slats sit at heights 0.06, 0.37, 0.68 and 0.99. The front one at 0.68 is left out, and
        // the dark block further in shows through the gap.
        for (int i = 0; i < 4; i++)
        {
            if (i != 2)
            {
                make.Block(new Vector3(1.9f, 0.27f, 0.1f), new Vector3(0, 0.06f + i * 0.31f, -0.5f),
                    i % 2 == 0 ? Calm.Plank : Calm.LightPlank, round: 0.03f);
            }

            make.Block(new Vector3(0.1f, 0.27f, 1), new Vector3(-0.92f, 0.06f + i * 0.31f, 0), Calm.Plank, round: 0.03f);
            make.Block(new Vector3(0.1f, 0.27f, 1), new Vector3(0.92f, 0.06f + i * 0.31f, 0), Calm.Plank, round: 0.03f);
        }

        make.Block(new Vector3(1.75f, 1.2f, 0.8f), new Vector3(0, 0.05f, 0.02f), ZooLook.Dark, round: 0.04f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Block(new Vector3(0.17f, 1.34f, 0.12f), new Vector3(side * 0.86f, 0, -0.56f), ZooLook.Timber, round: 0.03f);
        }

        make.Cutout(Outlines.Star(0.16f), 0.04f, new Vector3(0, 0.2f, -0.57f), ZooLook.Yellow, round: 0.01f);
        make.Finish = Finish.Dull;
        // The straws are rooted from x -0.8 to 0.8, but their tips reach from -0.95 to 0.89, so
        // they fan out. The tips take turns at heights 1.36, 1.41 and 1.46.
        for (int i = 0; i < 9; i++)
        {
            make.Tube([new(-0.8f + i * 0.2f, 1.2f, -0.3f), new(-0.85f + i * 0.21f, 1.42f, -0.35f),
                new(-0.95f + i * 0.23f, 1.36f + i % 3 * 0.05f, -0.5f)], 0.045f, ZooLook.Straw, 0.02f);
        }

        AddLife(make, top: 1.25f, depth: 1.05f, Banana);
    });

    public static readonly Model Hut = new("Hiding hut", make =>
    {
        make.Can(1.05f, 1.05f, default, ZooLook.Apricot, round: 0.08f, low: ZooLook.Ochre);
        make.Cutout(Outlines.Arched(0.86f, 0.88f), 0.2f, new Vector3(0, 0.44f, -0.98f), ZooLook.Dark, round: 0.02f);
        make.Finish = Finish.Dull;
        // Three roof layers, each smaller and 0.32 higher: radii 1.35, 0.97 and 0.59 at heights
        // 0.94, 1.26 and 1.58. The last one peaks at 1.58 + 0.72 = 2.3, just where the ball is
        // set, so the two have to change together.
        for (int i = 0; i < 3; i++)
        {
            make.Turned([new(0, 0), new(1.35f - i * 0.38f, 0), new(1.1f - i * 0.36f, 0.28f), new(0, 0.72f)],
                new Vector3(0, 0.94f + i * 0.32f, 0), i == 1 ? ZooLook.Straw : Color.FromHex("DDB264"), round: 0.1f, sides: 18);
        }

        make.Finish = Finish.Shiny;
        make.Ball(0.13f, new Vector3(0, 2.3f, 0), ZooLook.Yellow);
        AddLife(make, top: 2, depth: 1.5f, Flower);
    });

    private static void AddLife(ModelBuilder make, float top, float depth, Action<ModelBuilder> jack)
    {
        // The jack starts 0.75 below the top, for the bush at 0.35 and for the hut at 1.25.
        make.Part("Jack", new Vector3(-0.35f, top - 0.75f, 0.3f), jack);
        make.Spot("Den", new Vector3(0, 0, depth));
        make.Spot("Front", new Vector3(0.2f, 0, -1.9f));
        make.Spot("Top", new Vector3(0, top, 0));
        // Reaches 0.6 to the front and back. The nearest den lies at 0.85 and the front spot at
        // 1.9, so neither is inside the obstacle; keep it so when changing a depth.
        make.Obstacle(new Vector3(2, top, 1.2f), default);
    }

    private static void Flower(ModelBuilder jack)
    {
        jack.Rod(new Vector3(0, -0.3f, 0), new Vector3(0, 0.4f, 0), 0.035f, ZooLook.Jungle);
        jack.Cutout(Outlines.Star(0.24f, 7, 0.7f), 0.06f, new Vector3(0, 0.45f, 0), Bright.Pink, round: 0.02f);
        jack.Ball(new Vector3(0.11f, 0.11f, 0.06f), new Vector3(0, 0.45f, -0.04f), ZooLook.Yellow);
    }

    private static void Banana(ModelBuilder jack)
    {
        // All three start close together at the top; the middle one hangs straight in x, while the
        // outer two bow out to 0.17 on either side and come back to 0.1.
        foreach (int side in (ReadOnlySpan<int>)[-1, 0, 1])
        {
            jack.Tube([new(side * 0.03f, 0.5f, 0), new(side * 0.15f, 0.3f, -0.05f), new(side * 0.17f, 0.08f, -0.05f),
                new(side * 0.1f, -0.1f, 0)], 0.075f, ZooLook.Yellow, 0.04f);
        }
    }
}
