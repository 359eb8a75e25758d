/*
 * Builds the models of a recycling bin and its bag from one RubbishKind, which gives both their
 * name, colour and sign. What has to move by itself is a part of its own: base and lid of the bin,
 * sack and feet of the bag. The front, towards the child, is at negative Z.
 */
namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>How bins and bags look. A bin whose lid is up looks at the child, and at its rubbish.</summary>
internal static class RecyclingBins
{
    public const float Width = 1.2f;
    private const float Height = 1.1f;

    /// <summary>Where the lid is hinged: at the back.</summary>
    private const float Hinge = 0.46f;

    /// <summary>With the parts "Base" and, in it, "Lid", and the spot "Entrance".</summary>
    public static Model Bin(RubbishKind kind) => new($"{kind.Name} bin", make =>
    {
        make.Obstacle(new Vector3(Width, Height, 1), default);
        make.Spot("Entrance", new Vector3(0, Height + 0.1f, 0));
        make.Part("Base", default, bin =>
        {
            Color deep = Color.Lerp(kind.Color, Bright.Ink, 0.25f);
            bin.Block(new Vector3(1.08f, Height - 0.12f, 0.9f), new Vector3(0, 0.12f, 0), kind.Color, round: 0.14f, low: deep);
            bin.Block(new Vector3(Width, 0.14f, 1), new Vector3(0, Height - 0.12f, 0), deep, round: 0.06f);
            // The body is a block, so this dark plate on top gives it the look of an opening.
            bin.Block(new Vector3(0.94f, 0.05f, 0.74f), new Vector3(0, Height, 0), Bright.Ink, round: 0.02f);
            foreach (int side in (int[])[-1, 1])
            {
                // The can lies on its side and reaches 0.14 towards negative X from its start, so
                // the 0.07 centres it: the right one goes from 0.47 to 0.33, around 0.4.
                bin.Can(0.15f, 0.14f, new Vector3(side * 0.4f + 0.07f, 0.15f, -0.4f), Bright.Ink, new Vector3(0, 0, 90), 0.04f);
            }

            bin.Cutout(Outlines.Circle(0.37f), 0.08f, new Vector3(0, 0.56f, -0.45f), Bright.Cream, round: 0.03f);
            bin.Within(new Vector3(0, 0.55f, -0.51f), default, () => kind.Sign(bin));
            // A part within the base, so it wobbles along with the body. Its origin is the hinge,
            // about which it turns.
            bin.Part("Lid", new Vector3(0, Height + 0.03f, Hinge), lid => BuildLid(lid, kind.Color, deep));
        });
    });

    /// <summary>Lies flat, towards the child. Its eyes are on the underside.</summary>
    private static void BuildLid(ModelBuilder lid, Color color, Color deep)
    {
        const float length = 0.98f;
        // Shifted by half its length, so that its back edge lies on the hinge and it turns there,
        // not about its middle.
        lid.Block(new Vector3(Width, 0.13f, length), new Vector3(0, 0, -length / 2), color, round: 0.06f);
        lid.Block(new Vector3(0.4f, 0.08f, 0.1f), new Vector3(0, 0.1f, -length + 0.1f), deep, round: 0.03f);
        foreach (int side in (int[])[-1, 1])
        {
            var eye = new Vector3(side * 0.24f, 0, -0.56f);
            lid.Ball(new Vector3(0.19f, 0.07f, 0.23f), eye, Bright.White);
            // The pupils sit nearer to each other than the whites, at 0.21 instead of 0.24 from
            // the middle, and lower, so that they stand out from the underside.
            lid.Ball(new Vector3(0.09f, 0.05f, 0.11f), eye + new Vector3(side * -0.03f, -0.05f, 0.06f), Bright.Ink);
            lid.Ball(0.03f, eye + new Vector3(side * -0.03f - 0.035f, -0.09f, 0.01f), Bright.White);
        }
    }

    /// <summary>Tied at the top, with the sign of its bin and two "Foot" parts hidden beneath it.</summary>
    public static Model Bag(RubbishKind kind) => new($"{kind.Name} bag", make =>
    {
        foreach (int side in (int[])[-1, 1])
        {
            make.Part("Foot", new Vector3(side * 0.14f, 0.05f, 0),
                foot => foot.Ball(new Vector3(0.09f, 0.05f, 0.14f), new Vector3(0, 0, -0.03f), Bright.Ink));
        }

        make.Part("Sack", default, sack =>
        {
            Color color = Color.Lerp(kind.Color, Bright.White, 0.12f);
            Color deep = Color.Lerp(kind.Color, Bright.Ink, 0.3f);
            // Pairs of radius and height from the bottom up, beginning and ending at radius 0 to
            // close the shape. It is widest, 0.41, at 0.16, and narrows to a neck of 0.08 at 0.74.
            sack.Turned([new(0, 0), new(0.3f, 0.01f), new(0.41f, 0.16f), new(0.4f, 0.36f), new(0.25f, 0.58f), new(0.09f, 0.69f),
                new(0.08f, 0.74f), new(0.2f, 0.88f), new(0.1f, 0.86f), new(0, 0.8f)], default, color, round: 0.05f, sides: 12, low: deep);
            sack.Can(0.105f, 0.07f, new Vector3(0, 0.68f, 0), Bright.Cream, round: 0.03f);
            sack.Cutout(Outlines.Circle(0.2f), 0.06f, new Vector3(0, 0.3f, -0.39f), Bright.Cream, new Vector3(6, 0, 0), 0.02f);
            // Tilted by 6 degrees like the disc, and a little in front of it. The scale fits the
            // smaller disc: 0.2 / 0.37 is about 0.55.
            sack.Within(new Vector3(0, 0.3f, -0.43f), new Vector3(6, 0, 0), () => kind.Sign(sack), scale: 0.55f);
        });
    });
}
