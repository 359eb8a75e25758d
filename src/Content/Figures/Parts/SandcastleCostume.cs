using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures.Parts;

/// <summary>Somebody made with a bucket and a spade: a sandcastle with a gate for a belly and a turret on each shoulder.</summary>
public static class SandcastleCostume
{
    /// <summary>Round a tower, with room for as many gaps.</summary>
    private const int Merlons = 8;

    private static readonly Vector2[] Gate = Arch(0.105f, 0.2f);
    private static readonly Vector2[] Frame = Arch(0.15f, 0.25f);
    private static readonly Vector2[] Slit = Arch(0.032f, 0.09f);

    /// <summary>Bucket-shaped, with a gate that leads nowhere.</summary>
    public static Action<FigureBuilder> Keep(Color sand, Color wet, Color brick) => make =>
    {
        ModelBuilder chest = OfSand(make.Chest);
        OfSand(make.Hips).Ball(new Vector3(0.3f, 0.16f, 0.27f), new Vector3(0, -0.02f, 0), wet);
        chest.Turned([new(0, -0.22f), new(0.43f, -0.22f), new(0.34f, 0.34f), new(0, 0.36f)], default, sand, round: 0.05f, sides: 26, low: wet);
        chest.Tube(Rings.Level(0.425f, -0.17f, 18), 0.055f, wet, steps: 2);
        chest.Tube(Rings.Level(0.345f, 0.3f, 18), 0.05f, brick, steps: 2);
        chest.Within(new Vector3(0, -0.2f, 0.36f), new Vector3(-9, 0, 0), () =>
        {
            chest.Cutout(Frame, 0.09f, new Vector3(0, 0.01f, 0), wet, round: 0.035f);
            chest.Cutout(Gate, 0.09f, new Vector3(0, 0.01f, 0.035f), brick, round: 0.02f);
            chest.Ball(0.022f, new Vector3(0.055f, 0.1f, 0.09f), Bright.Sun);
        });
        foreach (float side in (float[])[-1, 1])
        {
            chest.Cutout(Slit, 0.06f, new Vector3(side * 0.225f, 0.03f, 0.315f), Color.Lerp(wet, Bright.Ink, 0.45f),
                new Vector3(0, side * 36, 0), round: 0.015f);
        }
    };

    /// <summary>All round the neck.</summary>
    public static Action<FigureBuilder> Battlements(Color sand) => make =>
        AddMerlons(OfSand(make.Chest), new Vector3(0, 0.32f, 0), 0.31f, new Vector3(0.15f, 0.12f, 0.09f), sand);

    /// <summary>Stands on a shoulder, a little outwards, as if there were no room beside the head.</summary>
    /// <param name="side">1 at the right, −1 at the left.</param>
    public static Action<FigureBuilder> Turret(int side, Color sand, Color wet, Color brick) => make =>
    {
        ModelBuilder chest = OfSand(make.Chest);
        chest.Within(new Vector3(side * 0.41f, 0.3f, -0.01f), new Vector3(0, 0, side * -12), () =>
        {
            chest.Turned([new(0, 0), new(0.155f, 0), new(0.135f, 0.24f), new(0.175f, 0.28f), new(0.175f, 0.33f), new(0, 0.33f)], default,
                sand, round: 0.03f, sides: 18, low: wet);
            AddMerlons(chest, new Vector3(0, 0.31f, 0), 0.135f, new Vector3(0.075f, 0.1f, 0.06f), sand, count: 6);
            chest.Tube(Rings.Level(0.152f, 0.08f, 12), 0.025f, brick, steps: 2);
        });
    };

    /// <summary>The highest tower, with a shell that somebody has lost.</summary>
    public static Action<FigureBuilder> Crown(Color sand, Color wet, Color brick) => make =>
    {
        ModelBuilder head = OfSand(make.Head);
        head.Turned([new(0, 0.42f), new(0.3f, 0.42f), new(0.37f, 0.46f), new(0.36f, 0.58f), new(0, 0.58f)], new Vector3(0, 0, -0.02f), sand,
            round: 0.05f, sides: 24, low: wet);
        head.Tube([.. Rings.Level(0.365f, 0.475f, 18).Select(static point => point - new Vector3(0, 0, 0.02f))], 0.038f, brick, steps: 2);
        AddMerlons(head, new Vector3(0, 0.56f, -0.02f), 0.315f, new Vector3(0.14f, 0.13f, 0.1f), sand);
        for (int i = -2; i <= 2; i++)
        {
            head.Ball(new Vector3(0.024f, 0.066f, 0.03f), new Vector3(i * 0.03f, 0.555f - MathF.Abs(i) * 0.008f, 0.355f),
                i % 2 == 0 ? Bright.Rose : Bright.White, new Vector3(0, 0, i * -17));
        }
    };

    /// <summary>A smooth head, and in it the paper flag that comes with every sandcastle.</summary>
    public static Action<FigureBuilder> Flag(Color sand, Color brick) => make =>
    {
        OfSand(make.Head).Ball(new Vector3(0.29f, 0.2f, 0.26f), new Vector3(0, 0.47f, -0.02f), sand);
        ModelBuilder flag = make.Topping;
        flag.Rod(new Vector3(0, 0.05f, -0.02f), new Vector3(0, 0.62f, -0.02f), 0.018f, Bright.Cream);
        flag.Cutout([new(0, -0.13f), new(0.4f, 0.01f), new(0, 0.14f)], 0.022f, new Vector3(0.01f, 0.48f, -0.02f), Bright.White, round: 0.008f);
        flag.Cutout([new(0, -0.065f), new(0.19f, 0.005f), new(0, 0.075f)], 0.03f, new Vector3(0.01f, 0.48f, -0.02f), brick, round: 0.008f);
    };

    /// <summary>Sleeves of wet sand that end in fists like upturned buckets.</summary>
    public static Action<FigureBuilder> Fists(Color sand, Color wet, Color brick) => make =>
    {
        make.OnBoth("Arm", static (arm, _) => OfSand(arm));
        Limbs.Arms(wet, sand, brick, width: 0.12f)(make);
        make.OnBoth("Hand", (hand, side) =>
        {
            OfSand(hand);
            hand.Ball(new Vector3(0.16f, 0.155f, 0.155f), new Vector3(0, -0.03f, 0), sand, low: wet);
            hand.Ball(new Vector3(0.06f, 0.08f, 0.06f), new Vector3(side * -0.08f, 0.01f, 0.125f), sand, new Vector3(-20, 0, 0));
            for (int i = 0; i < 3; i++)
            {
                hand.Ball(0.052f, new Vector3((i - 1) * 0.085f, -0.125f, 0.085f), sand);
            }
        });
    };

    public static Action<FigureBuilder> Legs(Color sand, Color wet) => Limbs.Legs(wet, sand, wet, width: 0.13f);

    /// <summary>Sand doesn't shine.</summary>
    private static ModelBuilder OfSand(ModelBuilder make)
    {
        make.Finish = Finish.Dull;
        return make;
    }

    private static void AddMerlons(ModelBuilder make, Vector3 at, float radius, Vector3 size, Color color, int count = Merlons)
    {
        for (int i = 0; i < count; i++)
        {
            float degrees = 360f * (i + 0.5f) / count;
            (float sine, float cosine) = MathF.SinCos(float.DegreesToRadians(degrees));
            make.Block(size, at + new Vector3(sine * radius, 0, cosine * radius), color, new Vector3(0, degrees, 0), round: 0.024f);
        }
    }

    /// <summary>A doorway with a round top. It stands on its place.</summary>
    private static Vector2[] Arch(float half, float straight) =>
    [
        new(-half, 0), new(half, 0),
        .. Enumerable.Range(0, 9).Select(i => MathF.SinCos(MathF.PI * i / 8)).Select(way => new Vector2(way.Cos * half, straight + way.Sin * half)),
    ];
}
