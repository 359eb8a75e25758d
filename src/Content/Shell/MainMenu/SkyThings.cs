/*
 * Holds the models for the menu's sky: the sun in separate pieces, small sun flowers, a plane,
 * what gulls drop, and hills. Each is a static Model with a recipe that builds it from simple
 * solids, and every recipe goes through Prepare. The sun, its rays and its face are separate
 * models that share SunRadius, so they fit together at any radius. Faces look towards -z, so what
 * lies in front has a smaller z.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Shell;

/// <summary>What stands and flies behind the row of places.</summary>
internal static class SkyThings
{
    public const float SunRadius = 2.5f;

    /// <summary>A hill's width, so that its neighbours lie close.</summary>
    public const float HillWidth = 5.2f;

    private static readonly Color Warm = Color.FromHex("FF9F2E");

    /// <summary>
    /// Flattened to 0.7 in depth, so its front lies at z = -0.7. The face must stay in front of
    /// that.
    /// </summary>
    public static readonly Model Sun = new("Sun", make =>
    {
        Prepare(make);
        make.Ball(new Vector3(SunRadius, SunRadius, 0.7f), default, Color.FromHex("FFDC55"), low: Color.FromHex("FFC83A"));
    });

    /// <summary>Grows upwards from the sun's middle.</summary>
    public static readonly Model Ray = new("Ray", make =>
    {
        Prepare(make);
        // Starts 0.25 inside the sun's edge so that no gap shows. It ends at 2.25 + 1.1 = 3.35,
        // and the peg begins at 3.32, slightly sunk into it.
        make.Block(new Vector3(0.8f, 1.1f, 0.36f), new Vector3(0, SunRadius - 0.25f, 0), Warm, round: 0.16f, low: Bright.Sun);
        make.Can(0.17f, 0.16f, new Vector3(0, SunRadius + 0.82f, 0), Color.FromHex("FFB75A"), round: 0.05f);
    });

    /// <summary>
    /// MakeFace is measured for a sun of radius 1.9 and scaled up here by 2.5 / 1.9, about 1.32. An
    /// eye at 0.62 lands near 0.82, and its depth of 0.66 becomes 0.87, clear of the sun's front.
    /// </summary>
    public static readonly Model Face = new("Face", make => make.Within(default, default, () => MakeFace(make), SunRadius / 1.9f));

    /// <summary>Grows on the nearest hills, and looks up to the big one.</summary>
    public static readonly Model LittleSun = new("Little sun", make =>
    {
        Prepare(make);
        make.Rod(default, new Vector3(0, 0.5f, 0), 0.045f, Bright.Leaf);
        make.Ball(new Vector3(0.17f, 0.05f, 0.07f), new Vector3(0.15f, 0.2f, 0), Bright.Leaf);
        make.Part("Head", new Vector3(0, 0.74f, 0), head =>
        {
            head.Ball(new Vector3(0.26f, 0.26f, 0.12f), default, Color.FromHex("FFDC55"), low: Color.FromHex("FFC83A"));
            foreach (int side in (int[])[-1, 1])
            {
                head.Ball(new Vector3(0.03f, 0.045f, 0.02f), new Vector3(side * 0.085f, 0.05f, -0.11f), Bright.Ink);
            }

            // A parabola through seven points: the middle lies at -0.07 and the ends, at i = -3
            // and 3, at -0.025, which makes a smile.
            head.Tube([.. Enumerable.Range(-3, 7).Select(static i => new Vector3(i * 0.025f, -0.07f + i * i * 0.005f, -0.115f))],
                0.014f, Color.FromHex("C2452E"));
        });
        // Round the same middle as the head, but 0.03 further back, so the head covers the rays'
        // inner ends.
        make.Part("Rays", new Vector3(0, 0.74f, 0.03f), rays =>
        {
            const int count = 9;
            for (int i = 0; i < count; i++)
            {
                // Nine rays stand 40 degrees apart. The 360f keeps the division from being cut to
                // whole numbers when count changes.
                float angle = i * 360f / count;
                // The turn is about the head's middle, so each block is placed as if it pointed
                // straight up. It starts at 0.24, just inside the head's radius of 0.26.
                rays.Within(default, new Vector3(0, 0, angle),
                    () => rays.Block(new Vector3(0.13f, 0.15f, 0.07f), new Vector3(0, 0.24f, 0), Warm, round: 0.03f, low: Bright.Sun));
            }
        });
    });

    /// <summary>Flies towards +z. The pilot sits on "Seat".</summary>
    public static readonly Model Plane = new("Plane", make =>
    {
        Prepare(make);
        // Pairs of radius and height, turned about the upright axis and then tipped by 90 degrees
        // to lie along z. The hull runs from -1.1 at the tail to 0.95 at the nose; radius 0 at
        // both ends closes it.
        make.Turned([new(0, 0), new(0.3f, 0.2f), new(0.42f, 1), new(0.4f, 1.7f), new(0.2f, 2), new(0, 2.05f)], new Vector3(0, 0, -1.1f),
            Bright.Cherry, new Vector3(90, 0, 0), round: 0.2f, low: Color.FromHex("C4262C"));
        make.Block(new Vector3(3, 0.1f, 0.62f), new Vector3(0, -0.2f, 0.1f), Bright.Sun, round: 0.05f);
        make.Block(new Vector3(1.1f, 0.08f, 0.36f), new Vector3(0, 0.05f, -1), Bright.Sun, round: 0.04f);
        make.Block(new Vector3(0.08f, 0.55f, 0.4f), new Vector3(0, 0.08f, -1.02f), Bright.Sun, round: 0.04f);
        foreach (int side in (int[])[-1, 1])
        {
            // At -0.1 the pegs stand on the wing's upper side: the wing starts at -0.2 and is 0.1
            // thick.
            make.Pegs(2, 1, new Vector3(side * 1, -0.1f, 0.1f), Color.FromHex("FFDB6E"));
            make.Can(0.17f, 0.1f, new Vector3(side * 0.3f, -0.62f, 0.35f), Bright.Ink, new Vector3(0, 0, 90), round: 0.04f);
        }

        make.Finish = Finish.Glass;
        make.Block(new Vector3(0.6f, 0.42f, 0.05f), new Vector3(0, 0.3f, 0.55f), Bright.White, new Vector3(-25, 0, 0), round: 0.02f);
        make.Spot("Seat", new Vector3(0, 0.02f, -0.12f));
        // Its origin lies on the axis, just before the nose at 0.95, so the part can spin about
        // its own z.
        make.Part("Propeller", new Vector3(0, 0, 1.02f), blades =>
        {
            blades.Ball(0.12f, default, Bright.Sun);
            // A block grows upwards from its position, so half its length, 0.65, is taken off to
            // centre the blade on the axis.
            blades.Block(new Vector3(0.14f, 1.3f, 0.05f), new Vector3(0, -0.65f, 0.04f), Bright.White, round: 0.06f);
        });
    });

    /// <summary>What a gull can lose: a dab of cream.</summary>
    public static readonly Model Drop = new("Drop", make =>
    {
        Prepare(make);
        make.Ball(new Vector3(1.5f, 2.2f, 1.5f), default, Bright.White, low: Bright.Silver);
    });

    public static readonly Model Dab = new("Dab", make =>
    {
        Prepare(make);
        // Modelled as a splash lying on the ground, then tipped by -90 degrees so that its upper
        // side looks towards -z, like the faces.
        make.Within(default, new Vector3(-90, 0, 0), () =>
        {
            make.Ball(new Vector3(1.1f, 0.34f, 0.9f), default, Bright.White, low: Bright.Silver);
            make.Ball(new Vector3(0.45f, 0.26f, 0.45f), new Vector3(-0.85f, -0.04f, 0.2f), Bright.White, low: Bright.Silver);
            make.Ball(new Vector3(0.3f, 0.2f, 0.3f), new Vector3(1.1f, -0.08f, -0.1f), Bright.White, low: Bright.Silver);
            make.Ball(new Vector3(0.7f, 0.4f, 0.6f), new Vector3(0.05f, 0.2f, 0), Bright.White, low: Bright.Silver);
            make.Ball(new Vector3(0.28f, 0.36f, 0.28f), new Vector3(0.1f, 0.5f, 0), Bright.White);
        });
    });

    /// <summary>
    /// Must stand above Hills. Static fields are filled from top to bottom and Hills goes through
    /// these colours at once, so below it this would still be null. Each colour makes one row.
    /// </summary>
    private static readonly Color[] Greens = [Color.FromHex("7CCB86"), Color.FromHex("8FD3C0"), Color.FromHex("A8DFD6")];

    /// <summary>Three of each row, the nearest first.</summary>
    public static readonly Model[][] Hills = [.. Greens.Select((green, row) => Model.Variants($"Hill {row}", 3, (make, dice) =>
    {
        Prepare(make);
        make.Finish = Finish.Dull;
        // Rows further back are a little higher, so that they show over the nearer ones: 1.5 to
        // 2.2 in row 0, 1.8 to 2.5 in row 2.
        float height = dice.Range(1.5f, 2.2f) + row * 0.15f;
        // Half measures, as for a radius: the hill is about 7.5 wide, so hills set HillWidth apart
        // overlap and leave no gaps.
        var size = new Vector3(HillWidth * 0.72f, height, 1.4f);
        make.Ball(size, default, Color.Lerp(green, Color.White, 0.12f), low: green);
        for (int i = -3; i <= 3; i++)
        {
            float along = i * 0.15f;
            // The height comes from the ellipse of the hill's outline, less 0.06 to sink the peg
            // in; at along = 0.45 it is 0.89 of the full height. Pegs lean outwards, by up to 13.5
            // degrees. Beyond |along| = 1, so |i| > 6, the root would be NaN.
            make.Can(0.17f, 0.17f, new Vector3(along * size.X, MathF.Sqrt(1 - along * along) * height - 0.06f, 0),
                Color.Lerp(green, Color.White, 0.4f), new Vector3(0, 0, -along * 30), round: 0.05f);
        }
    }))];

    private static void MakeFace(ModelBuilder make)
    {
        Prepare(make);
        make.Part("Eyes", new Vector3(0, 0.28f, -0.66f), eyes =>
        {
            foreach (int side in (int[])[-1, 1])
            {
                eyes.Ball(new Vector3(0.2f, 0.3f, 0.1f), new Vector3(side * 0.62f, 0, 0), Bright.Ink);
                // The glint is shifted by -0.06 in both eyes, not mirrored, so that the light
                // seems to come from one side.
                eyes.Ball(new Vector3(0.07f, 0.09f, 0.04f), new Vector3(side * 0.62f - 0.06f, 0.12f, -0.09f), Bright.White);
            }
        });
        foreach (int side in (int[])[-1, 1])
        {
            make.Ball(new Vector3(0.3f, 0.2f, 0.06f), new Vector3(side * 1.06f, -0.28f, -0.54f), Color.FromHex("FF8A5C"));
        }

        // Nine points on a parabola: the middle at -0.52, the corners at -0.52 + 16 * 0.02 = -0.2.
        Vector3[] smile = [.. Enumerable.Range(-4, 9).Select(i => new Vector3(i * 0.13f, -0.52f + i * i * 0.02f, -0.66f))];
        make.Tube(smile, 0.065f, Color.FromHex("C2452E"));
    }

    /// <summary>
    /// These are settings of the builder, so each recipe sets them before it adds its first solid.
    /// </summary>
    private static void Prepare(ModelBuilder make)
    {
        make.CastsShadow = false;
        make.IsOffGround = true;
    }
}
