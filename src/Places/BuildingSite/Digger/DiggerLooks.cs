/*
 * Describes the digger, its hole and the boulders as models, put together from simple solids by
 * functions that get a ModelBuilder. The digger is a tree of named parts, each built around its
 * own origin, which is the hinge when the part turns. DiggerArm, DiggerCorner and CabinRoof move
 * these parts or find them by name, and DiggerArm calculates with the same lengths, so names,
 * hinges and lengths have to be changed together. The digger is built with its front towards +z,
 * while the faces and ornaments of the boulders look towards -z.
 */
namespace Bravonauts.Places.BuildingSite;

/// <summary>The digger, the hole it digs in, and what comes out of it.</summary>
internal static class DiggerLooks
{
    /// <summary>From the ground to where the arm is fixed, and from the axis on which the digger turns to there.</summary>
    public const float ArmHeight = 1.35f;
    public const float ArmForward = 0.62f;
    /// <summary>
    /// From hinge to hinge, for the shapes as well as for the triangle that DiggerArm solves.
    /// Together they make 5.6, of which the arm uses 5.58, so that the elbow never becomes quite
    /// straight.
    /// </summary>
    public const float BoomLength = 3;
    public const float StickLength = 2.6f;

    private const float BucketRadius = 0.52f;
    private const float BucketWidth = 1.1f;

    private static readonly Color Paint = SiteLook.Yellow;
    private static readonly Color Trim = SiteLook.Blue;

    /// <summary>
    /// Its part "Mount" stays, what is in it turns: "Root" with the cabin (a "Roof" and a "Seat"), "Boom", "Stick", and the "Wrist" that
    /// keeps the "Bucket rig" level.
    /// </summary>
    public static readonly Model Digger = new("Big digger", static make =>
    {
        // Only the crawlers stand askew. They are outside the mount, so they stay put when the arm
        // turns.
        make.Within(default, new Vector3(0, 24, 0), () => AddCrawlers(make));
        make.Can(0.72f, 0.2f, new Vector3(0, 0.72f, 0), Bright.Silver);
        make.Part("Mount", default, static mount => mount.Part("Root", default, static root =>
        {
            AddDeck(root);
            root.Part("Cabin", new Vector3(-0.78f, 0.98f, 0.22f), AddCabin);
            root.Part("Boom", new Vector3(0, ArmHeight, ArmForward), AddBoom);
            // It hangs on the root and not on the stick, or the bucket would tilt with every move
            // of the arm. In return nothing carries it along: DiggerArm has to put it at the end
            // of the stick each time.
            root.Part("Wrist", default, static wrist => wrist.Part("Bucket rig", default, AddBucket));
        }));
        make.Obstacle(new Vector3(2.7f, 1, 2.6f), default);
    });

    /// <summary>A ring of sand, dark inside.</summary>
    public static readonly Model Hole = new("Hole to dig in", static make =>
    {
        make.Finish = Finish.Dull;
        Color wet = Color.FromHex("B07A3C");
        // The profiles are pairs of radius and height. The hole is only a dark disc, 0.03 high,
        // and the ring around it begins at 1.06, within the disc's 1.2, so that no gap shows
        // between them.
        make.Turned([new(0, 0), new(1.2f, 0), new(1.2f, 0.03f), new(0, 0.03f)], default, Color.FromHex("7C5128"), round: 0.01f);
        make.Turned([new(1.06f, 0), new(1.95f, 0), new(1.62f, 0.24f), new(1.38f, 0.38f), new(1.2f, 0.3f), new(1.06f, 0.03f)], default,
            Color.FromHex("E8B765"), round: 0.09f, low: wet);
        // Heaps on the outer slope, each about 1.8 from the middle, so that the ring does not look
        // too round.
        foreach ((float x, float z, float size) in (ReadOnlySpan<(float, float, float)>)[(-1.75f, 0.5f, 0.42f), (1.66f, 0.75f, 0.5f),
            (1.5f, -0.95f, 0.3f), (-1.3f, -1.25f, 0.26f)])
        {
            make.Ball(new Vector3(size, size * 0.62f, size), new Vector3(x, 0.06f, z), Color.FromHex("E8B765"), low: wet);
        }

        foreach ((float x, float z) in (ReadOnlySpan<(float, float)>)[(-0.5f, 0.3f), (0.45f, 0.5f), (0.1f, -0.4f)])
        {
            make.Ball(new Vector3(0.2f, 0.1f, 0.17f), new Vector3(x, 0.04f, z), Color.FromHex("9A6A36"));
        }
    });

    /// <summary>No two finds in a row look the same.</summary>
    public static readonly Model[] Boulders =
    [
        Boulder("Grey boulder", "A9B4CC", "7D88A6", static _ => { }),
        Boulder("Boulder with crystals", "B8A6D8", "8471AE", static make =>
        {
            // The crystals begin at 0.62, a little below the top of the stone at 0.72, so that
            // they grow out of it.
            foreach ((float x, float z, float turn) in (ReadOnlySpan<(float, float, float)>)[(-0.12f, 0.05f, 14),
                (0.1f, -0.06f, -18), (0.02f, 0.16f, 4)])
            {
                make.Turned([new(0, 0), new(0.09f, 0.03f), new(0.09f, 0.24f), new(0, 0.36f)], new Vector3(x, 0.62f, z), Bright.Pink,
                    new Vector3(0, 0, turn), round: 0.01f, sides: 6);
            }
        }),
        Boulder("Boulder with a snail", "C9A27A", "9A7450", static make =>
        {
            make.Tube([.. Enumerable.Range(0, 15).Select(static i => Spiral(i / 14f))], 0.05f, Bright.Cream, endRadius: 0.02f);
        }),
        Boulder("Boulder that sleeps", "9CC3B4", "6E9A8A", static make =>
        {
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                // The middle point is the lowest, which makes the line hang like a closed lid.
                make.Tube([new(side * 0.07f, 0.46f, -0.37f), new(side * 0.13f, 0.42f, -0.38f), new(side * 0.2f, 0.46f, -0.35f)], 0.018f, Bright.Ink);
            }

            make.Ball(new Vector3(0.04f, 0.05f, 0.03f), new Vector3(0, 0.3f, -0.4f), Bright.Ink);
        }),
        Boulder("Boulder full of gold", "A9B4CC", "7D88A6", static make =>
        {
            foreach (Vector3 at in (ReadOnlySpan<Vector3>)[new(-0.22f, 0.5f, -0.28f), new(0.12f, 0.3f, -0.38f), new(0.28f, 0.52f, -0.16f),
                new(0, 0.7f, -0.06f), new(-0.36f, 0.3f, -0.1f)])
            {
                make.Ball(0.07f, at, Bright.Sun);
            }
        }),
    ];

    /// <summary>
    /// A point of the snail's shell, for a share from 0 to 1. The angle runs to 13 radians, a
    /// little over two turns, while the radius shrinks from 0.2 to 0.016 and the line comes forward
    /// by 0.06. Share 0 gives the top at height 0.6, share 1 nearly the centre at 0.4.
    /// </summary>
    private static Vector3 Spiral(float share)
    {
        (float sine, float cosine) = MathF.SinCos(share * 13);
        float radius = 0.2f * (1 - share * 0.92f);
        return new Vector3(sine * radius, 0.4f + cosine * radius, -0.36f - 0.06f * share);
    }

    private static Model Boulder(string name, string color, string shade, Action<ModelBuilder> decorate) => new(name, make =>
    {
        make.Finish = Finish.Dull;
        (Color light, Color dark) = (Color.FromHex(color), Color.FromHex(shade));
        make.Ball(new Vector3(0.42f, 0.36f, 0.39f), new Vector3(0, 0.36f, 0), light, low: dark);
        make.Ball(new Vector3(0.25f, 0.25f, 0.24f), new Vector3(0.2f, 0.3f, 0.1f), Color.Lerp(light, Color.White, 0.15f), low: dark);
        make.Ball(new Vector3(0.26f, 0.22f, 0.25f), new Vector3(-0.2f, 0.26f, -0.06f), light, low: dark);
        // The finish holds for what is built after it, so the stone stays dull and its decoration
        // shines.
        make.Finish = Finish.Shiny;
        decorate(make);
    });

    private static void AddCrawlers(ModelBuilder make)
    {
        make.Block(new Vector3(1.3f, 0.34f, 1.5f), new Vector3(0, 0.34f, 0), Bright.Ink, round: 0.1f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Block(new Vector3(0.56f, 0.72f, 2.7f), new Vector3(side * 0.86f, 0, 0), Bright.Ink, round: 0.34f);
            for (int wheel = -1; wheel <= 1; wheel++)
            {
                // Turned by 90 a can lies along x and grows from its place towards -x. Starting it
                // half its length to the right centres it: 0.64 long, it begins at 0.32 and sticks
                // out 0.04 on both sides of the crawler. The cans at the hinges of the arm do the
                // same.
                make.Can(wheel == 0 ? 0.17f : 0.24f, 0.64f, new Vector3(side * 0.86f + 0.32f, 0.36f, wheel * 0.86f),
                    Bright.Silver, turn: new Vector3(0, 0, 90));
            }

            // Seven plates reach 0.97 to the front and back. The crawler is flat up to about 1.01,
            // where its rounding begins, so one more plate would hang in the air.
            for (int plate = -3; plate <= 3; plate++)
            {
                make.Block(new Vector3(0.62f, 0.05f, 0.2f), new Vector3(side * 0.86f, 0.69f, plate * 0.29f), Color.FromHex("4C566E"), round: 0.02f);
            }
        }
    }

    private static void AddDeck(ModelBuilder root)
    {
        root.Block(new Vector3(2.3f, 0.2f, 2.1f), new Vector3(0, 0.84f, -0.1f), Bright.Ink, round: 0.08f);
        root.Block(new Vector3(1.25f, 0.62f, 1.5f), new Vector3(0.52f, 1, -0.25f), Paint, round: 0.16f);
        root.Block(new Vector3(2.4f, 0.78f, 0.66f), new Vector3(0, 0.94f, -1.12f), Paint, round: 0.24f);
        root.Block(new Vector3(2.44f, 0.14f, 0.7f), new Vector3(0, 1.2f, -1.12f), Trim, round: 0.06f);
        root.Can(0.09f, 0.5f, new Vector3(0.78f, 1.58f, -0.7f), Bright.Ink, round: 0.03f);
        root.Can(0.12f, 0.08f, new Vector3(0.78f, 2.04f, -0.7f), Bright.Silver, round: 0.03f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Cheeks on both sides of the boom's foot. They follow ArmForward, but their height is
            // fixed, from 0.94 to 1.64, and has to be changed by hand if ArmHeight leaves that
            // range.
            root.Block(new Vector3(0.12f, 0.7f, 0.5f), new Vector3(side * 0.22f, 0.94f, ArmForward - 0.05f), Trim, round: 0.05f);
        }
    }

    /// <summary>Open to all sides, so that one sees who drives.</summary>
    private static void AddCabin(ModelBuilder cabin)
    {
        cabin.Block(new Vector3(1.08f, 0.1f, 1.36f), default, Trim, round: 0.04f);
        cabin.Block(new Vector3(1.08f, 0.44f, 0.1f), new Vector3(0, 0.05f, 0.64f), Paint, round: 0.045f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            cabin.Block(new Vector3(0.09f, 0.4f, 1.3f), new Vector3(side * 0.5f, 0.05f, 0), Paint, round: 0.04f);
            cabin.Rod(new Vector3(side * 0.48f, 0.1f, -0.6f), new Vector3(side * 0.48f, 2.02f, -0.6f), 0.05f, Paint);
            cabin.Rod(new Vector3(side * 0.48f, 0.45f, 0.62f), new Vector3(side * 0.48f, 0.75f, 0.62f), 0.04f, Paint);
        }

        cabin.Block(new Vector3(0.74f, 0.2f, 0.56f), new Vector3(0, 0.05f, -0.16f), Bright.Ink, round: 0.06f);
        cabin.Block(new Vector3(0.74f, 0.6f, 0.13f), new Vector3(0, 0.2f, -0.46f), Bright.Ink, round: 0.06f);
        cabin.Spot("Seat", new Vector3(0, 0.26f, -0.12f));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            cabin.Rod(new Vector3(side * 0.22f, 0.1f, 0.42f), new Vector3(side * 0.2f, 0.66f, 0.34f), 0.028f, Bright.Silver);
            cabin.Ball(0.07f, new Vector3(side * 0.2f, 0.7f, 0.33f), Bright.Cherry);
        }

        // The origin is at the top of the rear posts, so the roof swings up at the front when
        // CabinRoof turns it to a negative angle. The front posts end at 0.75 and do not hold it.
        cabin.Part("Roof", new Vector3(0, 2.02f, -0.62f), static roof =>
        {
            roof.Block(new Vector3(1.2f, 0.13f, 1.46f), new Vector3(0, 0, 0.66f), Paint, round: 0.06f);
            roof.Block(new Vector3(0.5f, 0.1f, 0.5f), new Vector3(0, 0.1f, 0.6f), Trim, round: 0.04f);
            roof.Finish = Finish.Glowing;
            roof.Ball(new Vector3(0.12f, 0.14f, 0.12f), new Vector3(0, 0.24f, 0.6f), Bright.Tangerine);
        });
    }

    private static void AddBoom(ModelBuilder boom)
    {
        // The boom is bowed, but both ends lie at height 0 and exactly BoomLength apart. DiggerArm
        // sees only that straight line, so the bow may change and the ends may not.
        boom.Tube([new(0, 0, 0), new(0, 0.3f, BoomLength * 0.45f), new(0, 0.16f, BoomLength * 0.8f), new(0, 0, BoomLength)], 0.21f,
            Paint, endRadius: 0.16f, steps: 3);
        boom.Can(0.25f, 0.5f, new Vector3(0.25f, 0, 0), Trim, turn: new Vector3(0, 0, 90));
        boom.Rod(new Vector3(0, -0.12f, 0.3f), new Vector3(0, 0.02f, BoomLength * 0.5f), 0.07f, Bright.Silver);
        boom.Part("Stick", new Vector3(0, 0, BoomLength), static stick =>
        {
            stick.Can(0.22f, 0.46f, new Vector3(0.23f, 0, 0), Trim, turn: new Vector3(0, 0, 90));
            stick.Rod(new Vector3(0, 0.1f, -0.3f), new Vector3(0, 0, StickLength), 0.17f, Paint, endRadius: 0.12f);
            stick.Rod(new Vector3(0, 0.26f, 0), new Vector3(0, 0.2f, StickLength * 0.62f), 0.06f, Bright.Silver);
        });
    }

    /// <summary>A greedy mouth with teeth. As it is built it lies on its back and holds what is in it.</summary>
    private static void AddBucket(ModelBuilder bucket)
    {
        bucket.Can(0.13f, 0.62f, new Vector3(0.31f, 0, 0), Bright.Silver, turn: new Vector3(0, 0, 90));
        // Moved back by a little more than the radius, so that the hinge is beside one rim and the
        // teeth are on the other, farthest from it.
        bucket.Part("Bucket", new Vector3(0, -0.04f, -BucketRadius - 0.06f), static shell =>
        {
            const int plates = 8;
            // Both ends count, so there are nine plates, one every 22.5 degrees, from the front
            // rim at 0 down through the bottom at -90 to the back rim at -180. The steps are 0.2
            // long and the plates 0.27, so they overlap and leave no slits.
            for (int i = 0; i <= plates; i++)
            {
                float degrees = -180f * i / plates;
                (float sine, float cosine) = MathF.SinCos(float.DegreesToRadians(degrees));
                shell.Within(new Vector3(0, sine, cosine) * BucketRadius, new Vector3(90 - degrees, 0, 0), () =>
                    shell.Block(new Vector3(BucketWidth, 0.09f, 0.27f), new Vector3(0, -0.045f, 0), Bright.Cherry, round: 0.035f));
            }

            // Half a disc in steps of 15 degrees, from rim to rim through the lowest point, to
            // close the sides of the same curve.
            Vector2[] half = [.. Enumerable.Range(0, 13)
                .Select(static i => new Vector2(-MathF.Cos(MathF.PI * i / 12), -MathF.Sin(MathF.PI * i / 12)) * BucketRadius)];
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                shell.Cutout(half, 0.08f, new Vector3(side * BucketWidth / 2, 0, 0), Bright.Cherry, new Vector3(0, 90, 0), 0.03f);
            }

            for (int tooth = 0; tooth < 4; tooth++)
            {
                // Centred by the 1.5: the teeth stand at -0.435, -0.145, 0.145 and 0.435, within
                // the half width of 0.55.
                shell.Turned([new(0.1f, 0), new(0.07f, 0.1f), new(0, 0.2f)],
                    new Vector3((tooth - 1.5f) * 0.29f, 0.02f, -BucketRadius), Bright.White, round: 0.02f);
            }

            // Where a boulder is held, 0.1 above the lowest point of the curve. Boulders have
            // their origin at the bottom, so they lie in the bucket and do not hang through it.
            shell.Spot("Inside", new Vector3(0, -0.42f, 0));
        });
    }
}
