/*
 * Describes the shapes of the rubbish corner as models, each built by a lambda from blocks, cans,
 * balls and outlines. Lengths along z run towards the child when negative. Part names tie the
 * models to other code: GarbageMoves animates "Eyes", "Jaw" and "Vane", GarbageCorner looks up
 * "Lid" and "Fish", and AddPaint finds "Paint" to make it colourable. Renaming a part therefore
 * means changing its users as well.
 */
using Bravonauts.BrickBuilding;

namespace Bravonauts.Places.Street;

/// <summary>What rubbish, its bins and the dustpan of the bulldozer look like. Parts called "Paint" are white and get their colour later.</summary>
internal static class GarbageLook
{
    /// <summary>
    /// The bin's measures hang on this: the body reaches from 0.1 to 0.88, the rim from 0.82 to
    /// 0.98, and the lid is hinged at 0.98.
    /// </summary>
    public const float BinHeight = 0.98f;
    public static readonly Vector3 BinSize = new(1.04f, BinHeight, 0.8f);

    public static readonly Vector3 BagSize = new(0.7f, 0.74f, 0.7f);

    private const string Paint = "Paint";
    /// <summary>
    /// Static fields are set in the order they are written, so this stands above the models whose
    /// builders read it.
    /// </summary>
    private static readonly Color Shade = Color.FromHex("9C96A6");

    /// <summary>A muppet of a bin: its lid is its head, which it throws back to eat.</summary>
    public static readonly Model Bin = new("Street bin", make =>
    {
        make.IsOffGround = true;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Lying on its side, the can reaches 0.16 to the left of its place. The 0.08 makes up
            // for half of that, so the wheels span 0.28 to 0.44 and -0.44 to -0.28. With radius
            // 0.15 at height 0.15 they just touch the ground.
            make.Can(0.15f, 0.16f, new Vector3(side * 0.36f + 0.08f, 0.15f, 0.24f), Bright.Ink, new Vector3(0, 0, 90), 0.04f);
            make.Ball(new Vector3(0.16f, 0.09f, 0.2f), new Vector3(side * 0.28f, 0.08f, -0.3f), Bright.Ink);
        }

        // The inside, seen when the lid is up. It lies below the rim's top and outside the part
        // "Paint", so it keeps its own colour.
        make.Block(new Vector3(0.84f, 0.05f, 0.6f), new Vector3(0, BinHeight - 0.12f, 0), Color.FromHex("5B2438"), round: 0.02f);
        make.Part(Paint, default, static body =>
        {
            body.Block(new Vector3(0.94f, BinHeight - 0.2f, 0.72f), new Vector3(0, 0.1f, 0), Color.White, round: 0.16f, low: Shade);
            // Four bars form the rim: front and back, then left and right. They overlap at the
            // corners, which leaves no gaps.
            foreach ((Vector3 at, Vector3 size) in (ReadOnlySpan<(Vector3, Vector3)>)[(new(0, 0, -0.35f), new(1.04f, 0.16f, 0.12f)),
                (new(0, 0, 0.35f), new(1.04f, 0.16f, 0.12f)), (new(-0.47f, 0, 0), new(0.12f, 0.16f, 0.8f)),
                (new(0.47f, 0, 0), new(0.12f, 0.16f, 0.8f))])
            {
                body.Block(size, at + new Vector3(0, BinHeight - 0.16f, 0), Color.White, round: 0.05f);
            }
        });
        // The hinge is at the back edge, so a turn about x lifts the front. There are two parts on
        // one spot because GarbageBin is given "Lid" while the clips turn "Jaw", and so neither
        // overwrites the other.
        make.Part("Lid", new Vector3(0, BinHeight, 0.38f), static lid => lid.Part("Jaw", default, BuildJaw));
    });

    public static readonly Model Bag = new("Rubbish bag", static make => make.Part(Paint, default, static sack =>
    {
        // Pairs of radius and height, turned about the upright axis. The outline starts and ends
        // at radius 0, which closes it: widest at 0.33, tied at 0.07, then flaring to 0.17 at the
        // top.
        sack.Turned([new(0, 0), new(0.25f, 0.01f), new(0.33f, 0.13f), new(0.32f, 0.3f), new(0.2f, 0.47f), new(0.075f, 0.56f),
            new(0.07f, 0.6f), new(0.17f, 0.72f), new(0.08f, 0.7f), new(0, 0.65f)], default, Color.White,
            round: 0.05f, sides: 12, low: Shade);
        // Wraps the neck from 0.55 to 0.61, where the sack is thinner than this band's radius of
        // 0.088.
        sack.Can(0.088f, 0.06f, new Vector3(0, 0.55f, 0), Shade, round: 0.025f);
        sack.Ball(new Vector3(0.1f, 0.09f, 0.08f), new Vector3(0.2f, 0.32f, -0.2f), Color.White);
        sack.Ball(new Vector3(0.09f, 0.1f, 0.08f), new Vector3(-0.21f, 0.16f, -0.22f), Color.White);
    }));

    /// <summary>Hangs on its edge and reaches away from it, towards the child. Four bags lie on the spots "Bag".</summary>
    public static readonly Model Dustpan = new("Dustpan", static make =>
    {
        make.IsOffGround = true;
        make.Block(new Vector3(1.7f, 0.08f, 2.75f), new Vector3(0, 0, -1.36f), StreetLook.Forest, round: 0.035f);
        make.Block(new Vector3(1.76f, 0.72f, 0.14f), new Vector3(0, 0, -0.02f), StreetLook.Forest, round: 0.06f);
        make.Block(new Vector3(1.5f, 0.04f, 2.4f), new Vector3(0, 0.07f, -1.34f), Color.FromHex("44B472"), round: 0.015f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // A quarter turn about y lays the outline's length along negative z, so the sides are
            // 0.66 high at the hinged edge and 0.3 at the front.
            make.Cutout([new(0, 0), new(2.7f, 0), new(2.72f, 0.3f), new(0, 0.66f)], 0.1f, new Vector3(side * 0.84f, 0, 0),
                StreetLook.Forest, new Vector3(0, 90, 0), 0.04f);
        }

        for (int i = 0; i < 4; i++)
        {
            // Sides alternate while the spots move forwards: x is 0.36, -0.36, 0.36, -0.36 and z
            // is -0.48, -1.12, -1.76, -2.4. Bags on the same side are thus 1.28 apart, more than
            // their width of 0.7.
            make.Spot("Bag", new Vector3(i % 2 == 0 ? 0.36f : -0.36f, 0.1f, -0.48f - i * 0.64f));
        }
    });

    /// <summary>Where the rubbish man keeps his broom. On its roof turns what is left of his lunch: the part "Fish".</summary>
    public static readonly Model Hut = new("Rubbish man's hut", static make =>
    {
        make.Block(new Vector3(1.7f, 2.1f, 1.3f), default, StreetLook.Forest, round: 0.08f);
        make.Block(new Vector3(1.9f, 0.18f, 1.5f), default, StreetLook.Tile, round: 0.06f);
        make.Cutout(Outlines.Arched(0.86f, 1.66f), 0.08f, new Vector3(0.2f, 1, -0.66f), StreetLook.Cream, round: 0.03f);
        make.Cutout(Outlines.Arched(0.7f, 1.54f), 0.08f, new Vector3(0.2f, 0.95f, -0.7f), StreetLook.Terracotta, round: 0.03f);
        make.Cutout(Outlines.Circle(0.17f), 0.06f, new Vector3(0.2f, 1.3f, -0.75f), Bright.Sky, round: 0.02f);
        make.Ball(0.05f, new Vector3(0.45f, 0.85f, -0.77f), Bright.Sun);
        for (int i = 0; i < 4; i++)
        {
            // Steps of the roof shrink from 2.1 by 1.7 to 0.72 by 0.62. Each is 0.24 high but only
            // 0.19 above the last, so they overlap. The lambda reads the loop's shared i, so it
            // has to run before the next round.
            make.Within(new Vector3(0, 2.08f + i * 0.19f, 0), default,
                () => make.Block(new Vector3(2.1f - i * 0.46f, 0.24f, 1.7f - i * 0.36f), default, StreetLook.Tile, round: 0.09f));
        }

        make.Within(new Vector3(-0.72f, 0, -0.95f), new Vector3(12, 0, -6), () =>
        {
            make.Rod(new Vector3(0, 0.4f, 0), new Vector3(0, 1.95f, 0), 0.035f, Bright.Honey);
            make.Turned([new(0, 0), new(0.2f, 0), new(0.15f, 0.3f), new(0.05f, 0.46f), new(0, 0.46f)], default, Bright.Sun, round: 0.04f);
        });
        make.Rod(new Vector3(0, 2.7f, 0), new Vector3(0, 3.3f, 0), 0.045f, Bright.Ink);
        // The wind turns "Vane" and a touch acts on "Fish" inside it, so both movements can go on
        // together.
        make.Part("Vane", new Vector3(0, 3.5f, 0), static vane => vane.Part("Fish", default, static fish =>
        {
            fish.Rod(new Vector3(-0.55f, 0, 0), new Vector3(0.5f, 0, 0), 0.045f, StreetLook.Cream);
            fish.Cutout([new(0, 0.02f), new(0.3f, 0.27f), new(0.24f, 0), new(0.3f, -0.27f), new(0, -0.02f)], 0.09f,
                new Vector3(0.46f, 0, 0), StreetLook.Cream, round: 0.03f);
            fish.Cutout(Outlines.Ellipse(0.3f, 0.26f), 0.12f, new Vector3(-0.62f, 0, 0), StreetLook.Cream, round: 0.04f);
            fish.Ball(0.05f, new Vector3(-0.68f, 0.07f, -0.06f), Bright.Ink);
            for (int i = 0; i < 4; i++)
            {
                // Ribs get shorter towards the tail: half a rib is 0.27 long at first and 0.135 at
                // the fourth.
                fish.Rod(new Vector3(-0.2f + i * 0.16f, 0.27f - i * 0.045f, 0),
                    new Vector3(-0.2f + i * 0.16f, -0.27f + i * 0.045f, 0), 0.032f, StreetLook.Cream);
            }
        }));
        make.Obstacle(new Vector3(1.8f, 2.2f, 1.4f), default);
    });

    /// <summary>Where a bin belongs.</summary>
    public static readonly Model Mat = new("Mat for a bin", static make =>
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Can(0.86f, 0.035f, default, StreetLook.Terracotta, round: 0.015f);
        // Slightly thicker than the disc below, so it shows on top and leaves a ring 0.12 wide
        // around it.
        make.Can(0.74f, 0.045f, default, StreetLook.Cream, round: 0.015f);
    });

    /// <summary>Lets code colour all white parts of a thing.</summary>
    public static ZorbelBrickMaterial[] AddPaint(SceneObject thing) =>
        [.. thing.GetAllInChildren<MeshRenderer>().Where(static part => part.SceneObject.Name == Paint)
            .Select(static part => part.SceneObject.Add<ZorbelBrickMaterial>())];

    /// <summary>Lies flat, towards the child, with eyes like a frog's. Underneath is the palate.</summary>
    private static void BuildJaw(ModelBuilder jaw)
    {
        // A constant, because the static lambda below could not capture a variable. The lid
        // reaches from 0.02 behind the hinge to 0.82 before it, where the teeth sit.
        const float length = 0.84f;
        jaw.Block(new Vector3(0.86f, 0.05f, 0.66f), new Vector3(0, -0.03f, -0.4f), Color.FromHex("E8587A"), round: 0.02f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            jaw.Block(new Vector3(0.15f, 0.15f, 0.06f), new Vector3(side * 0.085f, -0.12f, -length + 0.02f), Bright.White, round: 0.025f);
        }

        // A part of its own, so that the blink can flatten the eyes without touching the lid.
        jaw.Part("Eyes", new Vector3(0, 0.24f, -0.56f), static eyes =>
        {
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                var eye = new Vector3(side * 0.23f, 0, 0);
                eyes.Ball(0.17f, eye, Bright.White);
                eyes.Ball(new Vector3(0.085f, 0.095f, 0.05f), eye + new Vector3(side * -0.03f, 0, -0.145f), Bright.Ink);
                // The shift by 0.035 is not multiplied by side, so both glints sit to the left of
                // their pupils, as from one light. The pupils themselves are mirrored and lean
                // inwards.
                eyes.Ball(0.025f, eye + new Vector3(side * -0.03f - 0.035f, 0.045f, -0.19f), Bright.White);
            }
        });
        jaw.Part(Paint, default, static lid =>
        {
            lid.Block(new Vector3(1.08f, 0.16f, length), new Vector3(0, 0, -length / 2 + 0.02f), Color.White, round: 0.07f);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                // Coloured bulges just behind the eyes. They keep their size when the eyes are
                // flattened, so a blink shows them as closed lids.
                lid.Ball(new Vector3(0.2f, 0.18f, 0.16f), new Vector3(side * 0.23f, 0.2f, -0.48f), Color.White);
            }
        });
    }
}
