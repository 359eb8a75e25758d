/*
 * Holds the measures and models of the range: the stand with its waves, the sign, the firing spot,
 * the prize shelf and four kinds of target. The constants and Waves are shared with the code that
 * places touch boxes, prizes and peeping targets, so a change here moves those too. The fronts
 * face negative Z, and depth grows towards the back. Prepare gives the standing targets their
 * stick, AddRings draws the bull's-eye for both sign and board, and AddWave builds one row of the
 * stand.
 */
namespace Bravonauts.Places.RobotTraining;

/// <summary>The range: three waves one behind the other, from which targets come up. Its origin is in the middle of its front.</summary>
internal static class RangeLooks
{
    /// <summary>
    /// The touch box and the back's collider are reckoned from it as well, so they widen with the
    /// stand.
    /// </summary>
    public const float HalfWidth = 3.9f;

    /// <summary>How far behind its front it ends.</summary>
    public const float Back = 3.3f;

    /// <summary>The height and the depth of each wave, from the front one on.</summary>
    public static readonly (float Top, float Depth)[] Waves = [(1, 0), (2.2f, 1.3f), (3.4f, 2.5f)];

    /// <summary>What is white of it takes the colour of the day.</summary>
    public const string Paint = "Paint";

    public static readonly Model Stand = new("Shooting range", make =>
    {
        make.UnseenSide = Vector3.UnitZ;
        make.Finish = Finish.Dull;
        make.Block(new Vector3(2 * HalfWidth, 6, 0.1f), new Vector3(0, 0, Back), RobotLook.Dark, low: RobotLook.Chocolate);
        // Multiples of 0.618 and 0.755, cut to their fraction, scatter the stars without chance,
        // so the sky is the same each time. Star 0 is at X -3.6 and height 3.7, star 1 at about
        // 0.85 and 5.13. Heights stay between 3.7 and 5.6, above the last wave and below the top
        // beam.
        for (int i = 0; i < 17; i++)
        {
            // A night of little stars, so that targets stand out.
            make.Flat(Outlines.Star(0.1f + i % 3 * 0.04f),
                new Vector3((i * 0.618f % 1 - 0.5f) * 7.2f, 3.7f + i * 0.755f % 1 * 1.9f, Back - 0.08f), RobotLook.Yellow);
        }

        make.Finish = Finish.Shiny;
        // One colour for each wave, read with the same index: a fourth wave needs a fourth colour,
        // or the loop runs past the end.
        Color[] colors = [RobotLook.Orange, RobotLook.DeepMint, RobotLook.Caramel];
        for (int i = 0; i < Waves.Length; i++)
        {
            // The middle wave alone gets a shift of 0.5, so that its wheels don't line up with
            // those before and behind it.
            AddWave(make, Waves[i].Top, Waves[i].Depth, colors[i], shift: i % 2 * 0.5f);
        }

        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Block(new Vector3(0.42f, 5.8f, 0.5f), new Vector3(side * (HalfWidth + 0.1f), 0, 0.1f), RobotLook.Yellow, round: 0.1f);
            make.Cutout(RobotLook.Cog(0.62f, 10), 0.3f, new Vector3(side * (HalfWidth + 0.1f), 5.9f, -0.06f), RobotLook.Orange, round: 0.04f);
            make.Can(0.2f, 0.1f, new Vector3(side * (HalfWidth + 0.1f), 5.9f, -0.2f), RobotLook.Yellow, new Vector3(-90, 0, 0));
        }

        make.Block(new Vector3(2 * HalfWidth, 0.6f, 0.4f), new Vector3(0, 5.6f, 0.1f), RobotLook.Orange, round: 0.1f);
        // Nine bulbs with the fifth in the middle: i - 4 runs from -4 to 4, which gives X from
        // -3.2 to 3.2.
        for (int i = 0; i < 9; i++)
        {
            make.Bulb(0.11f, new Vector3((i - 4) * 0.8f, 5.9f, -0.16f), Color.FromHex("FFE9A8"));
        }

        // As wide as the stand with its posts, 8.6, and low, since it concerns those who walk on
        // the floor.
        make.Obstacle(new Vector3(2 * HalfWidth + 0.8f, 0.95f, 3.6f), new Vector3(0, 0, 1.6f));
    });

    /// <summary>Hangs over the range and calls.</summary>
    public static readonly Model Sign = new("Range sign", make =>
    {
        make.IsOffGround = true;
        AddRings(make, 0.85f, default);
    });

    /// <summary>Where a hero shoots from.</summary>
    public static readonly Model Spot = new("Firing spot", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Can(0.62f, 0.03f, default, RobotLook.Orange, round: 0.01f);
        make.Can(0.48f, 0.04f, default, RobotLook.Yellow, round: 0.01f);
    });

    /// <summary>Prizes stand on it, those not yet won above those on the table.</summary>
    public static readonly Model PrizeShelf = new("Prize shelf", make =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Block(new Vector3(0.14f, 3.3f, 0.5f), new Vector3(side * 1.2f, 0, 0.3f), RobotLook.Orange);
        }

        // The board is lowered by its own thickness, so that its top is exactly at ShelfHeight,
        // where the prizes are put.
        make.Block(new Vector3(2.6f, 0.12f, 0.7f), new Vector3(0, ShelfHeight - 0.12f, 0.3f), RobotLook.Yellow);
        make.Block(new Vector3(2.5f, 3.1f, 0.08f), new Vector3(0, 0.1f, 0.58f), RobotLook.DeepMint);
        make.Block(new Vector3(2.7f, TableHeight, 0.8f), new Vector3(0, 0, -0.1f), RobotLook.Caramel, round: 0.08f, low: RobotLook.Chocolate);
        make.Cutout(Outlines.Star(0.3f), 0.1f, new Vector3(0, TableHeight / 2, -0.52f), RobotLook.Yellow, round: 0.03f);
        make.Obstacle(new Vector3(2.7f, TableHeight, 1.1f), default);
    });

    /// <summary>
    /// As constants they can be used by the shelf above, whatever the order in which static fields
    /// are set.
    /// </summary>
    public const float ShelfHeight = 1.85f;
    public const float TableHeight = 0.72f;

    // Targets stand on their place, on a stick long enough to hide its end behind a wave.
    public static readonly Model Board = new("Target board", make =>
    {
        // Prepare comes first in each standing target and sets the flags along with the stick.
        Prepare(make);
        AddRings(make, 0.56f, new Vector3(0, 0.85f, 0));
    });

    public static readonly Model Robot = new("Target robot", make =>
    {
        Prepare(make);
        make.Cutout(Outlines.Rectangle(0.94f, 0.82f), 0.14f, new Vector3(0, 0.86f, 0), Bright.Sky, round: 0.06f);
        make.Rod(new Vector3(0, 1.26f, 0), new Vector3(0, 1.46f, 0), 0.035f, Bright.Silver);
        make.Ball(0.09f, new Vector3(0, 1.5f, 0), Bright.Cherry);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Can(0.15f, 0.07f, new Vector3(side * 0.22f, 0.96f, -0.05f), Bright.White, new Vector3(-90, 0, 0));
            make.Ball(0.06f, new Vector3(side * 0.2f, 0.94f, -0.14f), Bright.Ink);
            make.Ball(0.1f, new Vector3(side * 0.52f, 0.86f, 0), RobotLook.Orange);
        }

        make.Tube([new(-0.18f, 0.68f, -0.1f), new(0, 0.61f, -0.1f), new(0.18f, 0.68f, -0.1f)], 0.035f, Bright.Ink);
    });

    public static readonly Model Pumpkin = new("Target pumpkin", make =>
    {
        Prepare(make);
        // What follows is placed relative to the pumpkin's middle, 0.82 above its place.
        make.Within(new Vector3(0, 0.82f, 0), default, () =>
        {
            // Eight upright lobes stand in a ring. The half step turns them so that a groove, not
            // a lobe, is in the middle of the front, with an eye on either side of it.
            for (int i = 0; i < 8; i++)
            {
                (float sine, float cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / 8);
                make.Ball(new Vector3(0.27f, 0.46f, 0.27f), new Vector3(cosine * 0.28f, 0, sine * 0.28f), RobotLook.Orange,
                    low: Color.FromHex("E8641E"));
            }

            make.Tube([new(0, 0.38f, 0), new(0.03f, 0.56f, 0), new(0.14f, 0.62f, 0)], 0.06f, Bright.Leaf);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                make.Ball(new Vector3(0.07f, 0.1f, 0.05f), new Vector3(side * 0.17f, 0.1f, -0.53f), Bright.Ink);
            }

            make.Tube([new(-0.2f, -0.1f, -0.52f), new(0, -0.2f, -0.55f), new(0.2f, -0.1f, -0.52f)], 0.04f, Bright.Ink);
        });
    });

    public static readonly Model Balloon = new("Target balloon", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Tube([new(0, -1, 0), new(0.05f, -0.75f, 0), new(0, -0.52f, 0)], 0.02f, Bright.White);
        // The body and knot form a part of their own, so that they can be coloured by the name in
        // Paint while the string outside it stays white.
        make.Part(Paint, default, paint =>
        {
            paint.IsOffGround = true;
            paint.Ball(new Vector3(0.47f, 0.55f, 0.47f), default, Color.White);
            paint.Turned([new(0, 0), new(0.09f, 0.01f), new(0.03f, 0.1f)], new Vector3(0, -0.62f, 0), Color.White, round: 0.01f, sides: 12);
        });
    });

    private static void Prepare(ModelBuilder make)
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        // The stick starts 0.6 below the target's place and runs slightly behind the figure, so
        // that it doesn't cross the face.
        make.Rod(new Vector3(0, -0.6f, 0.06f), new Vector3(0, 0.8f, 0.06f), 0.05f, Bright.Silver);
    }

    /// <summary>
    /// Each layer is smaller and lies nearer to the viewer than the one before, or the larger disc
    /// would cover it. A radius of 0.56 gives discs of 0.56, 0.44 and 0.30 and a star of 0.25. The
    /// layers set Z outright and don't add to it, so the middle has to have a Z of 0, as both
    /// callers give it.
    /// </summary>
    private static void AddRings(ModelBuilder make, float radius, Vector3 middle)
    {
        make.Cutout(Outlines.Circle(radius), 0.12f, middle, RobotLook.Orange, round: 0.04f);
        make.Cutout(Outlines.Circle(radius * 0.78f), 0.12f, middle with { Z = -0.03f }, Bright.Cream, round: 0.03f);
        make.Cutout(Outlines.Circle(radius * 0.54f), 0.12f, middle with { Z = -0.06f }, Bright.Sky, round: 0.03f);
        make.Cutout(Outlines.Star(radius * 0.44f), 0.12f, middle with { Z = -0.1f }, RobotLook.Yellow, round: 0.03f);
    }

    /// <summary>A row of half cog wheels on a board.</summary>
    private static void AddWave(ModelBuilder make, float top, float depth, Color color, float shift)
    {
        const float between = 1.3f;
        // The board ends 0.2 below the wave's top; the wheels rise above that and form the crest.
        make.Block(new Vector3(2 * HalfWidth, top - 0.2f, 0.16f), new Vector3(0, 0, depth), color, round: 0.03f,
            low: Color.Lerp(color, RobotLook.Dark, 0.35f));
        // Without a shift the wheels start at X -3.25 and end at 3.25; with 0.5 they start at
        // -3.575 and end at 2.925. Both give six. The limit keeps a wheel's centre at least 0.2
        // from the right edge.
        for (float x = -HalfWidth + between * (0.5f - shift / 2); x < HalfWidth - 0.2f; x += between)
        {
            make.Can(0.52f, 0.14f, new Vector3(x, top - 0.5f, depth + 0.02f), Color.Lerp(color, Color.White, 0.2f),
                new Vector3(-90, 0, 0), round: 0.03f);
            // The hub has a smaller Z than the wheel, so that it shows on its front.
            make.Can(0.18f, 0.06f, new Vector3(x, top - 0.5f, depth - 0.11f), RobotLook.Yellow, new Vector3(-90, 0, 0), round: 0.02f);
        }
    }
}
