/*
 * Builds nine pieces of rubbish and the three signs for the bins from simple shapes. Each piece is
 * a Model with a recipe that works on a ModelBuilder and ends by calling Face, while the signs are
 * plain methods that take the builder. RubbishKind puts three pieces and one sign together for
 * each bin. Pieces stand on y = 0 and look towards negative z, so whatever shall be seen in front
 * needs a z just below that of the surface it lies on.
 */
namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>Rubbish with a face. Each piece shows the colour of its bin. They stand on their place.</summary>
public static class Rubbish
{
    /// <summary>
    /// Card and Fish are the only colours mixed here; the others come from Bright.
    /// </summary>
    private static readonly Color Card = Color.FromHex("D9A86C");
    private static readonly Color Fish = Color.FromHex("9FC4DE");

    public static readonly Model Newspaper = new("Newspaper", make =>
    {
        make.Finish = Finish.Dull;
        // Leans the sheets, the print and the face together by 6 degrees, so that nothing slides
        // off the page.
        make.Within(new Vector3(0, 0, 0), new Vector3(0, 0, 6), () =>
        {
            make.Block(new Vector3(0.56f, 0.66f, 0.1f), default, Bright.White, round: 0.03f);
            // A second sheet, moved 0.03 aside and 0.08 back, so that its edge shows beside the
            // first.
            make.Block(new Vector3(0.56f, 0.62f, 0.1f), new Vector3(0.03f, 0, 0.08f), Bright.Cream, round: 0.03f);
            make.Block(new Vector3(0.44f, 0.12f, 0.03f), new Vector3(0, 0.5f, -0.05f), Bright.Blue, round: 0.012f);
            // Two lines of print, low enough to leave room for the face at 0.32.
            foreach (float y in (float[])[0.06f, 0.12f])
            {
                make.Block(new Vector3(0.44f, 0.03f, 0.02f), new Vector3(0, y, -0.05f), Bright.Silver, round: 0.008f);
            }

            // The sheet is 0.1 thick, so its front is at -0.05 and the face lies 0.01 before it.
            Face(make, new Vector3(0, 0.32f, -0.06f));
        });
    });

    public static readonly Model PaperBoat = new("Paper boat", make =>
    {
        make.Finish = Finish.Dull;
        // The hull widens from 0.48 at the bottom to 0.84 at the rim.
        make.Cutout([new(-0.24f, 0), new(0.24f, 0), new(0.42f, 0.3f), new(-0.42f, 0.3f)], 0.26f, new Vector3(0, 0, 0), Bright.Sky, round: 0.04f);
        // The sail starts at 0.28, a little below the rim at 0.3, so no gap shows between them.
        make.Cutout([new(-0.2f, 0.28f), new(0.2f, 0.28f), new(0, 0.62f)], 0.14f, new Vector3(0, 0, 0.01f), Bright.White, round: 0.03f);
        make.Block(new Vector3(0.62f, 0.05f, 0.28f), new Vector3(0, 0.22f, 0), Bright.White, round: 0.02f);
        Face(make, new Vector3(0, 0.13f, -0.14f), 0.8f);
    });

    public static readonly Model Carton = new("Carton", make =>
    {
        make.Finish = Finish.Dull;
        make.Block(new Vector3(0.56f, 0.42f, 0.44f), default, Card, new Vector3(0, 8, 0), round: 0.03f);
        make.Block(new Vector3(0.58f, 0.06f, 0.12f), new Vector3(0, 0.39f, 0), Bright.Blue, new Vector3(0, 8, 0), round: 0.02f);
        // The flaps share the carton's turn of 8 degrees and lean outwards by 38 and 30. Their
        // small z offsets follow that turn.
        make.Block(new Vector3(0.26f, 0.03f, 0.42f), new Vector3(-0.34f, 0.45f, 0.03f), Card, new Vector3(0, 8, 38), round: 0.012f);
        make.Block(new Vector3(0.26f, 0.03f, 0.42f), new Vector3(0.34f, 0.45f, -0.03f), Card, new Vector3(0, 8, -30), round: 0.012f);
        // Turned by the same 8 degrees as the box, or one side of the face would sink into the
        // cardboard. The front is at -0.22, the face at -0.23.
        make.Within(default, new Vector3(0, 8, 0), () => Face(make, new Vector3(0, 0.21f, -0.23f)));
    });

    public static readonly Model SoupCan = new("Soup can", make =>
    {
        make.Can(0.23f, 0.56f, default, Bright.Silver, round: 0.03f);
        // The label is 0.01 wider than the tin and reaches from 0.1 to 0.46, which leaves a ring
        // of bare metal above and below.
        make.Can(0.24f, 0.36f, new Vector3(0, 0.1f, 0), Bright.Tangerine, round: 0.02f);
        // The opened lid, tilted up at the back edge, away from the face.
        make.Can(0.22f, 0.03f, new Vector3(0.06f, 0.56f, 0.18f), Bright.Silver, new Vector3(62, 0, 0), 0.012f);
        Face(make, new Vector3(0, 0.28f, -0.24f));
    });

    public static readonly Model Lemonade = new("Lemonade can", make => make.Within(default, new Vector3(0, 0, -7), () =>
    {
        // Points are radius and height, from the bottom up. The first and last have radius 0,
        // which closes the can. The dip to 0.165 at height 0.33 is a dent.
        make.Turned([new(0, 0), new(0.14f, 0), new(0.19f, 0.06f), new(0.19f, 0.26f), new(0.165f, 0.33f), new(0.19f, 0.4f),
            new(0.19f, 0.58f), new(0.14f, 0.64f), new(0, 0.64f)], default, Bright.Tangerine, round: 0.02f);
        make.Can(0.145f, 0.03f, new Vector3(0, 0.63f, 0), Bright.Silver, round: 0.01f);
        make.Rod(new Vector3(0.03f, 0.6f, 0), new Vector3(0.13f, 0.86f, 0.02f), 0.025f, Bright.White);
        // Sits above the dent, between 0.4 and 0.58, where the radius is an even 0.19.
        Face(make, new Vector3(0, 0.48f, -0.19f), 0.8f);
    }));

    public static readonly Model Sardines = new("Sardine can", make =>
    {
        make.Block(new Vector3(0.66f, 0.24f, 0.42f), default, Bright.Tangerine, round: 0.1f);
        make.Block(new Vector3(0.68f, 0.05f, 0.44f), new Vector3(0, 0.2f, 0), Bright.Silver, round: 0.02f);
        // The rolled-up lid: a can 0.6 long, laid on its side by -90 degrees, so that it runs from
        // x = -0.3 to 0.3.
        make.Can(0.07f, 0.6f, new Vector3(-0.3f, 0.32f, 0.14f), Bright.Silver, new Vector3(0, 0, -90), 0.02f);

        // Somebody is still at home.
        make.Ball(new Vector3(0.2f, 0.1f, 0.08f), new Vector3(0.04f, 0.27f, -0.04f), Fish, new Vector3(0, 0, 14));
        // The fish's tail. It begins at x = -0.15, just inside the body, whose end is at about
        // -0.16.
        make.Cutout([new(-0.02f, 0), new(-0.14f, 0.11f), new(-0.14f, -0.09f)], 0.05f, new Vector3(-0.13f, 0.24f, -0.04f), Fish, round: 0.015f);
        // The fish gets a single eye on its side. The face below belongs to the tin.
        make.Ball(0.025f, new Vector3(0.15f, 0.32f, -0.12f), Bright.Ink);
        Face(make, new Vector3(0, 0.1f, -0.21f), 0.75f);
    });

    public static readonly Model AppleCore = new("Apple core", make =>
    {
        make.Turned([new(0, 0), new(0.16f, 0), new(0.24f, 0.07f), new(0.13f, 0.2f), new(0.11f, 0.32f), new(0.14f, 0.44f), new(0.26f, 0.56f),
            new(0.16f, 0.64f), new(0, 0.62f)], default, Bright.Cream, round: 0.03f);
        // The peel left at the bottom, and at the top in the next line. Both are about 0.015 wider
        // than the flesh, or they would vanish inside it.
        make.Turned([new(0, -0.01f), new(0.17f, -0.01f), new(0.255f, 0.07f), new(0.2f, 0.12f), new(0, 0.1f)], default, Bright.Leaf, round: 0.02f);
        make.Turned([new(0, 0.54f), new(0.21f, 0.5f), new(0.275f, 0.56f), new(0.17f, 0.655f), new(0, 0.63f)], default, Bright.Leaf, round: 0.02f);
        make.Rod(new Vector3(0, 0.6f, 0), new Vector3(0.06f, 0.78f, 0), 0.025f, Bright.Chocolate);
        make.Ball(new Vector3(0.1f, 0.03f, 0.06f), new Vector3(0.15f, 0.76f, 0), Bright.Lime, new Vector3(0, 0, 20));
        // On the thin middle, where the radius is about 0.11, hence the smaller face.
        Face(make, new Vector3(0, 0.33f, -0.12f), 0.8f);
    });

    public static readonly Model MelonRind = new("Melon rind", make => make.Within(new Vector3(0, 0.36f, 0), new Vector3(0, 0, 6), () =>
    {
        // Angles from 180 to 360 give the lower half of a disc, so the cut side is up.
        make.Cutout(Outlines.Pie(0.4f, 180, 360), 0.2f, default, Bright.Leaf, round: 0.05f);
        // Each layer is smaller but 0.02 thicker than the one before. Their fronts lie at -0.1,
        // -0.11 and -0.12, so every ring stays visible.
        make.Cutout(Outlines.Pie(0.33f, 180, 360), 0.22f, new Vector3(0, 0.01f, 0), Bright.Cream, round: 0.03f);
        make.Cutout(Outlines.Pie(0.27f, 180, 360), 0.24f, new Vector3(0, 0.02f, 0), Bright.Cherry, round: 0.03f);
        // Seeds at 0.17 lie clear of the eyes, which are at 0.085 * 0.8 = 0.068.
        foreach (float x in (float[])[-0.17f, 0.17f])
        {
            make.Ball(new Vector3(0.02f, 0.03f, 0.01f), new Vector3(x, -0.03f, -0.12f), Bright.Ink);
        }

        Face(make, new Vector3(0, -0.1f, -0.12f), 0.8f);
    }));

    public static readonly Model BananaPeel = new("Banana peel", make =>
    {
        make.Tube([new(0, 0.34f, 0), new(0, 0.5f, 0), new(0.05f, 0.66f, 0)], 0.09f, Bright.Sun, endRadius: 0.04f);
        make.Ball(0.05f, new Vector3(0.055f, 0.68f, 0), Bright.Leaf);
        make.Ball(new Vector3(0.17f, 0.2f, 0.16f), new Vector3(0, 0.3f, 0), Bright.Sun);
        // Four strips of peel. The added half step puts them at 45, 135, 225 and 315 degrees, so
        // none hangs before the face, which looks to 270.
        for (int i = 0; i < 4; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / 4);
            // Each strip starts inside the body and comes down to 0.05 above the ground. The reach
            // in z is shorter than in x, which keeps the piece flat.
            make.Tube([new(cosine * 0.1f, 0.34f, sine * 0.1f), new(cosine * 0.27f, 0.2f, sine * 0.22f),
                new(cosine * 0.44f, 0.05f, sine * 0.32f)], 0.085f, Bright.Sun, endRadius: 0.04f);
            make.Ball(0.045f, new Vector3(cosine * 0.45f, 0.045f, sine * 0.33f), Bright.Leaf);
        }

        Face(make, new Vector3(0, 0.32f, -0.16f), 0.8f);
    });

    /// <summary>
    /// Unlike the pieces, a sign is centred on zero, here from -0.22 to 0.22, and has no face. The
    /// missing corner at the upper right is a folded page.
    /// </summary>
    internal static void PaperSign(ModelBuilder make)
    {
        make.Cutout([new(-0.17f, -0.22f), new(0.17f, -0.22f), new(0.17f, 0.12f), new(0.07f, 0.22f), new(-0.17f, 0.22f)], 0.04f,
            default, Bright.Blue, round: 0.015f);
        foreach (float y in (float[])[-0.12f, -0.03f, 0.06f])
        {
            make.Block(new Vector3(0.22f, 0.035f, 0.02f), new Vector3(0, y, -0.025f), Bright.White, round: 0.008f);
        }
    }

    internal static void CanSign(ModelBuilder make)
    {
        make.Cutout(Outlines.Rectangle(0.3f, 0.34f), 0.04f, default, Bright.Tangerine, round: 0.02f);
        // Top and bottom of the can: ellipses at the ends of the 0.34 high rectangle, about 0.17
        // from its middle.
        make.Cutout(Outlines.Ellipse(0.15f, 0.055f), 0.05f, new Vector3(0, 0.18f, -0.005f), Bright.Silver, round: 0.015f);
        make.Cutout(Outlines.Ellipse(0.15f, 0.05f), 0.04f, new Vector3(0, -0.17f, 0), Bright.Tangerine, round: 0.015f);
        make.Block(new Vector3(0.3f, 0.1f, 0.02f), new Vector3(0, -0.07f, -0.025f), Bright.White, round: 0.008f);
    }

    internal static void PeelSign(ModelBuilder make)
    {
        // The outline runs once around, with the left half mirroring the right. The waist of 0.07
        // makes it an eaten apple.
        make.Cutout([new(-0.15f, -0.22f), new(0.15f, -0.22f), new(0.17f, -0.13f), new(0.07f, -0.04f), new(0.07f, 0.06f), new(0.18f, 0.14f),
            new(0.13f, 0.22f), new(-0.13f, 0.22f), new(-0.18f, 0.14f), new(-0.07f, 0.06f), new(-0.07f, -0.04f), new(-0.17f, -0.13f)], 0.04f,
            default, Bright.Leaf, round: 0.015f);
        make.Rod(new Vector3(0, 0.2f, 0), new Vector3(0.05f, 0.31f, 0), 0.022f, Bright.Chocolate);
    }

    /// <summary>Two eyes and a smile on a front.</summary>
    internal static void Face(ModelBuilder make, Vector3 at, float size = 1)
    {
        // Only the offsets are multiplied by size, not the place itself, so a smaller face stays
        // where it was put.
        foreach (int side in (int[])[-1, 1])
        {
            make.Ball(new Vector3(0.042f, 0.055f, 0.02f) * size, at + new Vector3(side * 0.085f, 0.035f, -0.005f) * size, Bright.Ink);
            // The shift of -0.014 isn't mirrored: both glints sit on the same side of their eyes,
            // as if from one light.
            make.Ball(0.015f * size, at + new Vector3(side * 0.085f - 0.014f, 0.058f, -0.022f) * size, Bright.White);
        }

        // The middle of the mouth is lower than its ends, 0.072 against 0.045 below the place,
        // which makes the smile.
        make.Tube([at + new Vector3(-0.05f, -0.045f, -0.01f) * size, at + new Vector3(0, -0.072f, -0.012f) * size,
            at + new Vector3(0.05f, -0.045f, -0.01f) * size], 0.012f * size, Bright.Ink);
    }
}
