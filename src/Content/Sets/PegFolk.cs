/*
 * Builds small creatures as ready-made models, held in static fields. The recipes join balls,
 * rods, tubes and the like around an origin at the creature's foot, with y up and the face towards
 * negative z. Paired parts mostly come from loops over -1 and 1, which mirror x and, where a part
 * is tilted, its angle. Eyes adds a pair of eyes to a body, while Moonling makes its single one
 * itself. Many parts stick out of a body by only a few hundredths, so resizing a body means
 * checking what sits on it.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>Tiny creatures that live on the pegs at the front of a place. Each sits on one peg.</summary>
public static class PegFolk
{
    public static readonly Model Snail = new("Snail", make =>
    {
        make.Ball(new Vector3(0.12f, 0.06f, 0.22f), new Vector3(0, 0.06f, -0.05f), Bright.Honey);
        make.Ball(new Vector3(0.09f, 0.1f, 0.09f), new Vector3(0, 0.15f, -0.2f), Bright.Honey);
        // A can grows from its base along y, and the turn by 90 degrees lays it across the snail.
        // Starting at x 0.085, half its length of 0.17, it ends at -0.085 and so sits in the
        // middle.
        make.Can(0.165f, 0.17f, new Vector3(0.085f, 0.22f, 0.04f), Bright.Cherry, new Vector3(0, 0, 90), 0.07f);
        // Thinner but longer, 0.2 against 0.17, so it shows 0.015 beyond the shell on both sides.
        make.Can(0.095f, 0.2f, new Vector3(0.1f, 0.22f, 0.04f), Bright.Sun, new Vector3(0, 0, 90), 0.05f);
        Eyes(make, new Vector3(0, 0.32f, -0.22f), 0.06f, stalks: 0.14f, Bright.Honey);
    });

    public static readonly Model Ladybird = new("Ladybird", make =>
    {
        make.Ball(new Vector3(0.19f, 0.17f, 0.21f), new Vector3(0, 0.1f, 0.03f), Bright.Cherry);
        make.Ball(new Vector3(0.12f, 0.11f, 0.1f), new Vector3(0, 0.12f, -0.16f), Bright.Ink);
        // The centres lie just inside the red shell, so that only a cap of each spot shows. For
        // the first, the squares of 0.1/0.19, 0.13/0.17 and 0.05/0.21 add up to about 0.92, where
        // 1 would be the surface.
        foreach ((float x, float y, float z) in ((float, float, float)[])[(-0.1f, 0.23f, -0.02f), (0.1f, 0.23f, -0.02f), (0, 0.26f, 0.08f),
            (-0.17f, 0.14f, 0.08f), (0.17f, 0.14f, 0.08f)])
        {
            make.Ball(0.042f, new Vector3(x, y, z), Bright.Ink);
        }

        Eyes(make, new Vector3(0, 0.19f, -0.22f), 0.055f, stalks: 0, Bright.Ink);
    });

    public static readonly Model Crab = new("Crab", make =>
    {
        make.Ball(new Vector3(0.2f, 0.13f, 0.15f), new Vector3(0, 0.13f, 0), Bright.Tangerine);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            // The arm ends at a height of 0.29, inside the claw, which reaches down to about 0.26,
            // so no gap shows between them.
            make.Tube([new(side * 0.17f, 0.14f, -0.05f), new(side * 0.28f, 0.2f, -0.08f), new(side * 0.27f, 0.29f, -0.1f)], 0.032f, Bright.Tangerine);
            make.Ball(new Vector3(0.075f, 0.085f, 0.05f), new Vector3(side * 0.27f, 0.34f, -0.1f), Bright.Cherry, new Vector3(0, 0, side * 20));
        }

        Eyes(make, new Vector3(0, 0.3f, -0.08f), 0.06f, stalks: 0.1f, Bright.Tangerine);
    });

    public static readonly Model Penguin = new("Little penguin", make =>
    {
        make.Ball(new Vector3(0.16f, 0.22f, 0.15f), new Vector3(0, 0.21f, 0), Bright.Ink);
        // Its front lies at z -0.17 and that of the dark body at -0.15, so the white shows only
        // there and the sides and back stay dark.
        make.Ball(new Vector3(0.12f, 0.16f, 0.1f), new Vector3(0, 0.17f, -0.07f), Bright.White);
        make.Ball(new Vector3(0.05f, 0.03f, 0.07f), new Vector3(0, 0.27f, -0.16f), Bright.Tangerine);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Ball(new Vector3(0.035f, 0.11f, 0.06f), new Vector3(side * 0.17f, 0.2f, 0), Bright.Ink, new Vector3(0, 0, side * 24));
            make.Ball(new Vector3(0.06f, 0.025f, 0.08f), new Vector3(side * 0.07f, 0.02f, -0.08f), Bright.Tangerine);
        }

        Eyes(make, new Vector3(0, 0.33f, -0.13f), 0.045f, stalks: 0, Bright.Ink);
    });

    public static readonly Model Moonling = new("Moonling", make =>
    {
        make.Ball(new Vector3(0.17f, 0.16f, 0.16f), new Vector3(0, 0.16f, 0), Bright.Lime);
        make.Rod(new Vector3(0, 0.3f, 0), new Vector3(0, 0.44f, 0), 0.018f, Bright.Lime);
        // Reaches down to 0.42 and so covers the end of the rod at 0.44.
        make.Ball(0.05f, new Vector3(0, 0.47f, 0), Bright.Pink);
        make.Ball(0.095f, new Vector3(0, 0.19f, -0.11f), Bright.White);
        // Its front, at z -0.225, lies 0.02 before the white one's. Pushed back further than that,
        // the pupil would vanish inside.
        make.Ball(0.05f, new Vector3(0, 0.19f, -0.175f), Bright.Ink);
    });

    public static readonly Model Sparrow = new("Sparrow", make =>
    {
        Color feathers = Color.FromHex("B0785A");
        make.Ball(new Vector3(0.15f, 0.15f, 0.17f), new Vector3(0, 0.17f, 0), feathers);
        make.Ball(new Vector3(0.11f, 0.11f, 0.1f), new Vector3(0, 0.14f, -0.09f), Bright.Cream);
        // The head reaches down to 0.23 and the body up to 0.32, and this overlap joins them
        // without a neck.
        make.Ball(new Vector3(0.115f, 0.1f, 0.11f), new Vector3(0, 0.33f, -0.04f), Color.FromHex("8A5440"));
        make.Ball(new Vector3(0.03f, 0.025f, 0.06f), new Vector3(0, 0.3f, -0.16f), Bright.Tangerine);
        make.Ball(new Vector3(0.05f, 0.02f, 0.12f), new Vector3(0, 0.2f, 0.2f), Color.FromHex("8A5440"), new Vector3(-24, 0, 0));
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Ball(new Vector3(0.04f, 0.09f, 0.11f), new Vector3(side * 0.15f, 0.18f, 0.03f), Color.FromHex("8A5440"));
        }

        Eyes(make, new Vector3(0, 0.36f, -0.12f), 0.04f, stalks: 0, feathers);
    });

    /// <summary>Wrapped in paper, and on its way to somebody's bag.</summary>
    public static readonly Model Sweet = new("Sweet with feet", make =>
    {
        make.Ball(new Vector3(0.17f, 0.15f, 0.13f), new Vector3(0, 0.2f, 0), Bright.Pink);
        make.Tube([new(-0.05f, 0.35f, -0.02f), new(-0.03f, 0.2f, -0.135f), new(0.02f, 0.06f, -0.04f)], 0.025f, Bright.Cream);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            // A cone, 0.02 wide at its start and 0.11 at its end, laid on its side. The angle
            // takes its sign from the side, so that both ends of the wrapper mirror each other.
            make.Turned([new(0.02f, 0), new(0.11f, 0.12f)], new Vector3(side * 0.15f, 0.2f, 0), Bright.Cream,
                new Vector3(0, 0, side * -90), 0.015f, 10);
            make.Ball(new Vector3(0.05f, 0.04f, 0.07f), new Vector3(side * 0.07f, 0.035f, -0.03f), Bright.Grape);
        }

        Eyes(make, new Vector3(0, 0.28f, -0.1f), 0.05f, stalks: 0, Bright.Pink);
    });

    /// <summary>Rubbish that would rather not be found.</summary>
    public static readonly Model PaperBall = new("Paper ball", make =>
    {
        // Blocks close around one middle make a crumpled lump. 2.4 radians is nearly the golden
        // angle, so successive blocks do not line up, and the three different turns keep their
        // edges from running parallel.
        for (int i = 0; i < 7; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * 2.4f);
            make.Block(new Vector3(0.2f, 0.17f, 0.18f), new Vector3(cosine * 0.05f, 0.08f + i % 3 * 0.025f, sine * 0.05f),
                i % 2 == 0 ? Color.FromHex("E8CBA0") : Color.FromHex("D9B583"), new Vector3(i * 37, i * 61, i * 23), 0.03f);
        }

        Eyes(make, new Vector3(0, 0.27f, -0.13f), 0.055f, stalks: 0, Bright.Cream);
    });

    /// <summary>Looks out of its own little hill.</summary>
    public static readonly Model Mole = new("Mole", make =>
    {
        // Its middle is only 0.02 up at a half height of 0.1, so the lower part sinks below the
        // origin and a mound 0.12 high remains.
        make.Ball(new Vector3(0.27f, 0.1f, 0.2f), new Vector3(0, 0.02f, 0.02f), Color.FromHex("A8744A"));
        make.Ball(new Vector3(0.14f, 0.19f, 0.13f), new Vector3(0, 0.2f, 0), Color.FromHex("5A4656"));
        make.Ball(new Vector3(0.05f, 0.045f, 0.06f), new Vector3(0, 0.25f, -0.14f), Bright.Pink);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Ball(new Vector3(0.06f, 0.035f, 0.07f), new Vector3(side * 0.15f, 0.12f, -0.1f), Bright.Pink);
        }

        Eyes(make, new Vector3(0, 0.33f, -0.09f), 0.035f, stalks: 0, Bright.Ink);
    });

    /// <summary>Suns itself on warm stones.</summary>
    public static readonly Model Gecko = new("Gecko", make =>
    {
        make.Tube([new(0.22f, 0.05f, 0.22f), new(0.1f, 0.06f, 0.2f), new(0.02f, 0.08f, 0.08f), new(0, 0.1f, -0.08f)], 0.06f, Bright.Lime, 0.02f);
        make.Ball(new Vector3(0.1f, 0.085f, 0.13f), new Vector3(0, 0.12f, -0.15f), Bright.Lime);
        // The feet are listed singly because the hind pair is not a mirror image: one is at x
        // -0.13 and z 0.13, the other at 0.15 and 0.1.
        foreach ((float x, float z) in ((float, float)[])[(-0.15f, -0.06f), (0.15f, -0.06f), (-0.13f, 0.13f), (0.15f, 0.1f)])
        {
            make.Ball(new Vector3(0.06f, 0.025f, 0.045f), new Vector3(x, 0.025f, z), Bright.Leaf);
        }

        Eyes(make, new Vector3(0, 0.21f, -0.17f), 0.05f, stalks: 0, Bright.Lime);
    });

    public static readonly Model Hedgehog = new("Hedgehog", make =>
    {
        make.Ball(new Vector3(0.19f, 0.17f, 0.21f), new Vector3(0, 0.16f, 0.03f), Color.FromHex("7A5648"));
        for (int i = 0; i < 22; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * 2.4f);
            // Rises from 0.25 at the first spine to exactly 1 at the last. The 21 is the count
            // less one and must follow it: above 1, the square root below would give NaN.
            float up = 0.25f + 0.75f * (i / 21f);
            // The square root is what up leaves of a length of 1 for the two level directions.
            // Adding 0.25 to z leans the spines back, away from the face, and makes the vector
            // longer, hence Normalize.
            Vector3 way = Vector3.Normalize(new Vector3(cosine * MathF.Sqrt(1 - up * up), up, 0.25f + sine * MathF.Sqrt(1 - up * up)));
            // Starts 0.16 from the middle, under the skin, and the rod ends at 0.26.
            Vector3 root = new Vector3(0, 0.16f, 0.04f) + way * 0.16f;
            make.Rod(root, root + way * 0.1f, 0.018f, Color.FromHex("C79A78"));
        }

        make.Ball(new Vector3(0.1f, 0.09f, 0.11f), new Vector3(0, 0.13f, -0.18f), Color.FromHex("F0CFA8"));
        make.Ball(0.035f, new Vector3(0, 0.15f, -0.29f), Bright.Ink);
        Eyes(make, new Vector3(0, 0.2f, -0.24f), 0.04f, stalks: 0, Bright.Ink);
    });

    /// <summary>
    /// Places both eyes around the given middle. The skin colours only the stalks, so it has no
    /// effect where they are 0.
    /// </summary>
    private static void Eyes(ModelBuilder make, Vector3 at, float size, float stalks, Color skin)
    {
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            // 1.15 sizes to either side leaves 0.3 sizes free between the two eyeballs.
            Vector3 eye = at + new Vector3(side * size * 1.15f, 0, 0);
            if (stalks > 0)
            {
                // The foot stands 0.02 nearer to the middle than the eye, so the stalks spread. It
                // must end inside the body to look attached.
                make.Rod(eye - new Vector3(side * 0.02f, stalks, 0), eye, 0.02f, skin);
            }

            make.Ball(size, eye, Bright.White);
            // The pupil reaches 0.62 + 0.55 = 1.17 sizes forward, so 0.17 of it stands out of the
            // white.
            make.Ball(size * 0.55f, eye + new Vector3(0, 0, -size * 0.62f), Bright.Ink);
        }
    }
}
