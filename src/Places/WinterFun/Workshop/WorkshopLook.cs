/*
 * Describes the shapes around the workshop as models, each made by a callback that adds blocks,
 * tubes and named parts to a builder. The house takes its size from WorkshopPlan, and the window
 * constants here decide both the openings that AddFront leaves and the benches behind them. What
 * has to move by itself, such as the house's front, lid and bow or the sleigh's body, is a part
 * with its own origin. Blocks are placed by the middle of their lower edge, which most sums below
 * rely on.
 */
namespace Bravonauts.Places.WinterFun;

/// <summary>The workshop's things as they look: a house wrapped as a present, its windows, the sleigh, and what is made here.</summary>
internal static class WorkshopLook
{
    /// <summary>
    /// Shared by three of the four presents; the tall one has its own height of 1.16.
    /// </summary>
    public const float PresentHeight = 0.6f;
    public const float WindowSize = 1.3f;

    private const float HalfWindow = WindowSize / 2;
    private const float Wall = 0.16f;

    /// <summary>The lower edge of the upper and the lower windows.</summary>
    private const float UpperSill = 2.32f;
    private const float LowerSill = 0.44f;
    /// <summary>
    /// How far the middle of a window is from the middle of the front. With a half window of 0.65,
    /// the right openings reach from x 0.71 to 2.01.
    /// </summary>
    private const float Aside = 1.36f;

    private static readonly Color Paper = WinterFunLook.Cherry;
    private static readonly Color Dots = Color.FromHex("E2607A");
    private static readonly Color Glow = Color.FromHex("FFD98A");

    /// <summary>Of an elf behind a closed lattice.</summary>
    public static readonly Color Silhouette = Color.FromHex("8A4B3C");

    /// <summary>The middle of the lower edge of each window, seen from the middle of the house's front.</summary>
    public static readonly Vector3[] Windows =
        [new(-Aside, LowerSill, 0), new(Aside, LowerSill, 0), new(-Aside, UpperSill, 0), new(Aside, UpperSill, 0)];

    /// <summary>Its "Front" has the windows, its "Lid" wears the "Bow".</summary>
    public static readonly Model House = new("Gift house", make =>
    {
        // Shapes below are measured from the middle of the floor, and the front looks towards
        // negative z.
        const float width = WorkshopPlan.HouseWidth;
        const float height = WorkshopPlan.HouseHeight;
        const float depth = WorkshopPlan.HouseDepth;
        make.Finish = Finish.Dull;
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            // Half a wall's thickness further in than the edge, so that the outer face ends at
            // exactly half the width: 2.62 + 0.08 = 2.7.
            make.Block(new Vector3(Wall, height, depth), new Vector3(side * (width - Wall) / 2, 0, 0), Paper, round: 0.03f);
            // The ribbon goes on around the sides. It is pushed out by 0.03, or its outer face
            // would lie in the same plane as the paper.
            make.Block(new Vector3(Wall, 0.44f, depth), new Vector3(side * ((width - Wall) / 2 + 0.03f), 1.83f, 0), WinterFunLook.Gold, round: 0.03f);
        }

        make.Block(new Vector3(width, height, Wall), new Vector3(0, 0, depth / 2), Paper, round: 0.03f);
        make.Block(new Vector3(width - 0.2f, 0.1f, depth - 0.2f), new Vector3(0, 0.02f, 0), WinterFunLook.Wood);
        make.Block(new Vector3(width - 0.2f, 0.12f, depth - 0.2f), new Vector3(0, 1.95f, 0), WinterFunLook.Wood);
        foreach (Vector3 window in Windows)
        {
            // Taking 0.4 off the sill and adding the bench's own 0.44 puts the board 0.04 above
            // the window's lower edge, so work on it shows through the opening: at the upper sill
            // of 2.32 the board begins at 2.36.
            AddBench(make, new Vector3(window.X, window.Y - 0.4f, -0.78f), window.X > 0);
        }

        // Changed only after walls, floors and benches, so that just the panel at the back shines
        // through the windows. The parts that follow set their own finish.
        make.Finish = Finish.Glowing;
        make.Block(new Vector3(width - 0.3f, height - 0.1f, 0.04f), new Vector3(0, 0.06f, depth / 2 - Wall), Glow, low: Color.FromHex("F6A862"));
        // Its origin is on the floor, in the plane of the front, so turning the part lays the wall
        // down about its lower edge. Being 4 high, its middle then lies 2 in front of the house,
        // which is the half height that WorkshopPlan.Yard adds to half the depth.
        make.Part("Front", new Vector3(0, 0, -depth / 2), AddFront);
        make.Part("Lid", new Vector3(0, height, 0), AddLid);
        make.Obstacle(new Vector3(width, height, depth), default);
    });

    /// <summary>A lattice through which one sees who works behind it. Turns about its left edge.</summary>
    public static readonly Model Flap = new("Window flap", make =>
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        const float bar = 0.1f;
        foreach (float share in (ReadOnlySpan<float>)[0, 0.5f, 1])
        {
            // The middle bars are thinner than the frame. The comparison is exact because share is
            // that same literal.
            float thickness = share == 0.5f ? 0.06f : bar;
            // The uprights are placed by their middle: 0.05, 0.65 and 1.25, so the frame covers x
            // from 0 to 1.3. Starting at 0 makes the left edge the hinge. Windows gives the middle
            // of each lower edge instead, half a window away from this origin.
            make.Block(new Vector3(thickness, WindowSize, 0.08f), new Vector3(bar / 2 + share * (WindowSize - bar), 0, 0),
                WinterFunLook.Cream, round: 0.025f);
            // The crossbars are placed by their lower edge, so their own thickness is taken off
            // the range: 0, 0.62 and 1.2. The thin one is then centred at 0.65, like the middle
            // upright.
            make.Block(new Vector3(WindowSize, thickness, 0.08f), new Vector3(HalfWindow, share * (WindowSize - thickness), 0),
                WinterFunLook.Cream, round: 0.025f);
        }
    });

    /// <summary>Looks along z. Its "Body" rocks on the runners, with a "Seat" in front and a bed for presents behind.</summary>
    public static readonly Model Sleigh = new("Santa's sleigh", make =>
    {
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            // The runner goes straight along the ground, curls up in front and bends back. Runners
            // and struts stay outside "Body", so they keep still while it rocks.
            make.Tube([new(side * 0.52f, 0.07f, -2.1f), new(side * 0.52f, 0.07f, 0.9f), new(side * 0.52f, 0.26f, 1.4f),
                new(side * 0.52f, 0.62f, 1.3f), new(side * 0.52f, 0.62f, 1.05f)], 0.065f, WinterFunLook.Gold);
            foreach (float z in (ReadOnlySpan<float>)[-1.7f, -0.5f, 0.6f])
            {
                // The struts end at 0.42, a little above the body's underside at 0.36, so no gap
                // opens between them.
                make.Rod(new Vector3(side * 0.52f, 0.07f, z), new Vector3(side * 0.48f, 0.42f, z), 0.045f, WinterFunLook.Gold);
            }
        }

        // The clips of WorkshopMoves.Sleigh address a bone by this name, so both have to change
        // together.
        make.Part("Body", default, body =>
        {
            body.IsOffGround = true;
            Color red = Bright.Cherry;
            body.Block(new Vector3(1.2f, 0.26f, 3), new Vector3(0, 0.36f, -0.6f), red, round: 0.12f);
            body.Block(new Vector3(1.2f, 0.66f, 0.2f), new Vector3(0, 0.5f, 0.92f), red, new Vector3(20, 0, 0), 0.09f);
            body.Block(new Vector3(1.2f, 0.95f, 0.18f), new Vector3(0, 0.5f, -0.36f), red, new Vector3(-8, 0, 0), 0.08f);
            body.Block(new Vector3(1.28f, 0.1f, 0.24f), new Vector3(0, 1.4f, -0.46f), WinterFunLook.Gold, new Vector3(-8, 0, 0), 0.045f);
            body.Block(new Vector3(1.02f, 0.2f, 0.6f), new Vector3(0, 0.56f, 0.06f), WinterFunLook.Pine, round: 0.08f);
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            {
                body.Block(new Vector3(0.12f, 0.28f, 1.64f), new Vector3(side * 0.55f, 0.54f, -1.28f), red, round: 0.05f);
                body.Block(new Vector3(0.14f, 0.08f, 1.66f), new Vector3(side * 0.55f, 0.8f, -1.28f), WinterFunLook.Gold, round: 0.035f);
                body.Block(new Vector3(0.12f, 0.3f, 1.2f), new Vector3(side * 0.55f, 0.54f, 0.3f), red, round: 0.05f);
                body.Cutout(Outlines.Star(0.13f), 0.04f, new Vector3(side * 0.62f, 0.62f, 0.34f), WinterFunLook.Gold, new Vector3(0, 90, 0), 0.012f);
            }

            body.Block(new Vector3(1.2f, 0.44f, 0.12f), new Vector3(0, 0.54f, -2.06f), red, round: 0.05f);
            // On top of the cushion: 0.56 + 0.2 = 0.76. It has to follow when the cushion changes.
            body.Spot("Seat", new Vector3(0, 0.76f, 0.06f));
            // Both loads stand on the floor of the bed, at 0.36 + 0.26 = 0.62. They are 0.7 apart,
            // which leaves 0.04 between two of the deepest presents, at 0.66.
            body.Spot("Load 1", new Vector3(0, 0.62f, -0.92f));
            body.Spot("Load 2", new Vector3(0, 0.62f, -1.62f));
        });
    });

    /// <summary>Two reins from a sleigh to those who pull it.</summary>
    public static readonly Model Harness = new("Harness", make =>
    {
        make.IsOffGround = true;
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            // Starts at the sleigh, sags a little, and draws closer together towards those who
            // pull, 2.6 ahead.
            make.Tube([new(side * 0.42f, 0, 0), new(side * 0.4f, -0.1f, 0.9f), new(side * 0.34f, 0.02f, 2.6f)], 0.03f, WinterFunLook.Wood);
            make.Ball(0.06f, new Vector3(side * 0.39f, -0.09f, 1.3f), WinterFunLook.Gold);
        }
    });

    public static readonly Model RedNose = new("Red nose", make =>
    {
        (make.IsOffGround, make.CastsShadow, make.Finish) = (true, false, Finish.Glowing);
        make.Bulb(0.085f, default, Color.FromHex("FF4038"));
    });

    public static readonly Model Box = MakePresent("Present", new Vector3(0.64f, PresentHeight, 0.6f), Bright.Sky, WinterFunLook.Cream);
    public static readonly Model HeavyBox = MakePresent("Heavy present", new Vector3(0.68f, PresentHeight, 0.66f), Bright.Grape, WinterFunLook.Gold);
    public static readonly Model TallBox = MakePresent("Tall present", new Vector3(0.5f, 1.16f, 0.5f), Bright.Lime, Bright.Pink);
    public static readonly Model StripedBox =
        MakePresent("Striped present", new Vector3(0.62f, PresentHeight, 0.58f), Bright.Tangerine, Bright.White);

    /// <summary>A board on a post that points somewhere, with a picture of what is there.</summary>
    public static Model Sign(bool pointsRight, Action<ModelBuilder> picture) => new("Signpost", make =>
    {
        // Multiplies each x of the board, so one set of numbers serves both directions: the tip is
        // at 0.76 or at -0.76.
        float way = pointsRight ? 1 : -1;
        make.Finish = Finish.Dull;
        make.Can(0.07f, 1.5f, default, WinterFunLook.Wood);
        make.Ball(new Vector3(0.34f, 0.12f, 0.28f), new Vector3(0, 0.03f, 0), Color.White, low: WinterFunLook.Snow);
        make.Part("Board", new Vector3(0, 1.35f, -0.09f), board =>
        {
            board.Finish = Finish.Dull;
            board.IsOffGround = true;
            Vector2[] arrow = [new(-way * 0.62f, -0.3f), new(way * 0.38f, -0.3f), new(way * 0.76f, 0),
                new(way * 0.38f, 0.3f), new(-way * 0.62f, 0.3f)];
            // Mirroring turns the outline's points from counterclockwise to clockwise. Reversing
            // them for a sign to the left gives both boards the same winding.
            board.Cutout(pointsRight ? arrow : [.. arrow.Reverse()], 0.1f, default, WinterFunLook.Gold, round: 0.04f);
            board.Ball(new Vector3(0.5f, 0.07f, 0.09f), new Vector3(-way * 0.08f, 0.31f, 0), Color.White);
            // The picture draws around its own zero point, which is moved in front of the board
            // and a little away from the tip.
            board.Within(new Vector3(-way * 0.08f, 0, -0.07f), default, () => picture(board));
        });
        make.Obstacle(new Vector3(0.3f, 1.2f, 0.3f), default);
    });

    private static void AddBench(ModelBuilder make, Vector3 place, bool isRight)
    {
        make.Block(new Vector3(1.3f, 0.07f, 0.44f), place + new Vector3(0, 0.44f, 0), WinterFunLook.Wood, round: 0.025f);
        // What lies on the bench is moved away from the middle of the house, and sinks 0.01 into
        // the board so that it doesn't float.
        make.Block(new Vector3(0.2f, 0.14f, 0.2f), place + new Vector3(isRight ? 0.3f : -0.3f, 0.5f, 0),
            isRight ? Bright.Sun : Bright.Teal, round: 0.03f);
    }

    /// <summary>Paper around four openings, and a ribbon across.</summary>
    private static void AddFront(ModelBuilder front)
    {
        const float width = WorkshopPlan.HouseWidth;
        const float height = WorkshopPlan.HouseHeight;
        front.Finish = Finish.Dull;
        float top = UpperSill + WindowSize;
        // Three strips across the whole width leave two rows free for the windows: up to 0.44,
        // from 1.74 to 2.32, and from 3.62 to the top at 4.
        front.Block(new Vector3(width, LowerSill, Wall), default, Paper, round: 0.02f);
        front.Block(new Vector3(width, UpperSill - LowerSill - WindowSize, Wall), new Vector3(0, LowerSill + WindowSize, 0), Paper, round: 0.02f);
        front.Block(new Vector3(width, height - top, Wall), new Vector3(0, top, 0), Paper, round: 0.02f);
        // What is left beside the windows and between them. With a width of 5.4 these are 0.69 and
        // 1.42, and 2 * 0.69 + 2 * 1.3 + 1.42 gives 5.4 again. Moving or widening the windows
        // changes both, and they must stay above zero.
        float outer = width / 2 - Aside - HalfWindow;
        float inner = 2 * (Aside - HalfWindow);
        front.Block(new Vector3(inner, height, Wall), default, Paper, round: 0.02f);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            front.Block(new Vector3(outer, height, Wall), new Vector3(side * (width - outer) / 2, 0, 0), Paper, round: 0.02f);
        }

        front.Block(new Vector3(0.52f, height, 0.06f), new Vector3(0, 0, -Wall / 2), WinterFunLook.Gold, round: 0.02f);
        // 0.01 further out than the upright ribbon, so that the two don't share a face where they
        // cross. From 1.86 to 2.2 it stays within the strip between the windows.
        front.Block(new Vector3(width + 0.04f, 0.34f, 0.06f), new Vector3(0, 1.86f, -Wall / 2 - 0.01f), WinterFunLook.Gold, round: 0.02f);
        Vector2[] dot = Outlines.Circle(0.1f, 14);
        // These columns run on the paper beside the windows: the inner ones between ribbon and
        // opening, the outer ones between opening and corner.
        foreach (float x in (ReadOnlySpan<float>)[-2.38f, -0.48f, 0.48f, 2.38f])
        {
            for (int i = 0; i < 7; i++)
            {
                float y = 0.22f + i * 0.58f;
                // Leaves out dots that would touch the ribbon across, whose middle is at 2.03. Of
                // the seven heights from 0.22 to 3.7, this drops only 1.96.
                if (MathF.Abs(y - 2.03f) > 0.3f)
                {
                    front.Flat(dot, new Vector3(x, y, -Wall / 2 - 0.012f), Dots);
                }
            }
        }
    }

    private static void AddLid(ModelBuilder lid)
    {
        // Half a unit more than the house, so the lid stands out by 0.25 on each side.
        const float width = WorkshopPlan.HouseWidth + 0.5f;
        const float depth = WorkshopPlan.HouseDepth + 0.5f;
        lid.IsOffGround = true;
        lid.Finish = Finish.Dull;
        lid.Block(new Vector3(width, 0.55f, depth), default, Dots, round: 0.06f);
        // Slightly higher and deeper than the lid, so the ribbon shows on top, in front and behind
        // instead of sharing faces with it.
        lid.Block(new Vector3(0.56f, 0.58f, depth + 0.06f), default, WinterFunLook.Gold, round: 0.03f);
        lid.Ball(new Vector3(1.3f, 0.2f, 1.3f), new Vector3(-1.5f, 0.53f, 0), Color.White, low: WinterFunLook.Snow);
        lid.Ball(new Vector3(1.3f, 0.16f, 1.3f), new Vector3(1.5f, 0.53f, 0), Color.White, low: WinterFunLook.Snow);
        foreach (float x in (ReadOnlySpan<float>)[-2.5f, -1.7f, -1.1f, 1.3f, 2, 2.6f])
        {
            lid.Ball(new Vector3(0.3f, 0.16f, 0.16f), new Vector3(x, 0.52f, -depth / 2), Color.White, low: WinterFunLook.Snow);
        }

        lid.Part("Bow", new Vector3(0, 0.62f, -0.4f), bow =>
        {
            bow.IsOffGround = true;
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            {
                // Each loop ends at the point where it began; the knot below covers where the two
                // meet.
                bow.Tube([new(0, 0.1f, 0), new(side * 0.7f, 0.95f, 0), new(side * 1.35f, 0.85f, 0), new(side * 1.25f, 0.3f, 0),
                    new(side * 0.5f, 0.12f, -0.05f), new(0, 0.1f, 0)], 0.19f, WinterFunLook.Gold);
                bow.Tube([new(0, 0.06f, -0.1f), new(side * 0.5f, -0.06f, -0.5f), new(side * 0.95f, 0.02f, -0.85f)], 0.15f,
                    WinterFunLook.Gold, endRadius: 0.2f);
            }

            bow.Ball(new Vector3(0.34f, 0.32f, 0.3f), new Vector3(0, 0.2f, -0.04f), Color.FromHex("FFB83A"));
        });
    }

    private static Model MakePresent(string name, Vector3 size, Color paper, Color ribbon) => new(name, make =>
    {
        make.Block(size, default, paper, round: 0.05f);
        // Each ribbon is a thin slab through the whole box, larger than it by 0.01 in height and
        // 0.02 in length. With equal sizes, paper and ribbon would lie in the same planes.
        make.Block(new Vector3(0.13f, size.Y + 0.01f, size.Z + 0.02f), default, ribbon, round: 0.02f);
        make.Block(new Vector3(size.X + 0.02f, size.Y + 0.01f, 0.13f), default, ribbon, round: 0.02f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Starts and ends in the middle of the top, so the height follows the size of any
            // present.
            make.Tube([new(0, size.Y, 0), new(side * 0.2f, size.Y + 0.13f, 0), new(side * 0.24f, size.Y + 0.03f, 0), new(0, size.Y, 0)],
                0.04f, ribbon);
        }
    });
}
