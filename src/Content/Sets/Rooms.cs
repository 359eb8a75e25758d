/*
 * Makes the parts of a room: walls with a floor, and the posters, stage, lamps, rug, drapes and
 * garlands that furnish it. Fixed pieces are static fields, and those that must fit a room are
 * methods taking measurements. Walls builds its shell from AddFloor and three calls of AddWall,
 * which draws a wall facing negative z and lets Within turn it; AddPegs then tops its rail.
 * StringLights and Bunting both take cord and hanging parts from Sag, which keeps them together.
 * Builder settings last until changed, so their order among the shapes matters.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>What rooms are put together from. They are open to the child and have no ceiling.</summary>
public static class Rooms
{
    /// <summary>Pictures without words.</summary>
    public static readonly Model[] Posters =
    [
        Poster("Star poster", Bright.Blue, make => make.Cutout(Outlines.Star(0.42f), 0.03f, default, Bright.Sun, round: 0.012f)),
        Poster("Heart poster", Bright.Rose, make => make.Cutout(Outlines.Heart(0.78f), 0.03f, default, Bright.Cherry, round: 0.012f)),
        Poster("Flash poster", Bright.Grape,
            make => make.Cutout([new(0.12f, 0.5f), new(-0.28f, -0.08f), new(-0.04f, -0.08f), new(-0.14f, -0.5f), new(0.28f, 0.12f),
                new(0.05f, 0.12f)], 0.03f, default, Bright.Sun, round: 0.012f)),
        Poster("Record poster", Bright.Tangerine, make =>
        {
            make.Cutout(Outlines.Circle(0.4f), 0.03f, default, Bright.Ink, round: 0.01f);
            // The discs share one middle, and the smaller ones are thicker, 0.03, 0.05 and 0.07,
            // so that each stands out from the one around it.
            make.Cutout(Outlines.Circle(0.16f), 0.05f, default, Bright.Teal, round: 0.01f);
            make.Cutout(Outlines.Circle(0.04f, 10), 0.07f, default, Bright.Cream, round: 0.01f);
        }),
    ];

    /// <summary>A low stage of planks with lamps along its front.</summary>
    public static readonly Model Stage = new("Stage", make =>
    {
        make.Finish = Finish.Dull;
        make.Block(new Vector3(6.8f, BrickGrid.Layer, 3.4f), default, Calm.Slate, round: 0.04f);
        for (int i = 0; i < 10; i++)
        {
            // Boards 0.68 wide at steps of 0.69 leave a gap of 0.01, and 4.5 is the middle of the
            // indices 0 to 9. Their top is 0.03 above the base, which the height of the obstacle
            // below repeats.
            make.Block(new Vector3(0.68f, 0.06f, 3.5f), new Vector3((i - 4.5f) * 0.69f, BrickGrid.Layer - 0.03f, 0),
                i % 2 == 0 ? Calm.Plank : Calm.LightPlank, round: 0.02f);
        }

        make.Finish = Finish.Glowing;
        for (int i = 0; i < 12; i++)
        {
            make.Ball(0.07f, new Vector3((i - 5.5f) * 0.58f, 0.13f, -1.74f), Calm.LampLight);
        }

        make.Obstacle(new Vector3(6.9f, BrickGrid.Layer + 0.03f, 3.5f), default);
    });

    /// <summary>
    /// Stands before StageLamps, as static fields are filled in the order of the text and that
    /// model reads these colours.
    /// </summary>
    public static readonly Color[] LampColors = [Bright.Pink, Bright.Sun, Bright.Sky, Bright.Lime, Bright.Tangerine];

    /// <summary>Lamps in all colours on a bar, to hang over a stage.</summary>
    public static readonly Model StageLamps = new("Stage lamps", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        foreach (float z in (ReadOnlySpan<float>)[-0.14f, 0.14f])
        {
            make.Rod(new Vector3(-3, 0, z), new Vector3(3, 0, z), 0.05f, Bright.Silver);
        }

        for (int i = 0; i < LampColors.Length; i++)
        {
            // The 2 is the middle index of five colours, so another count would shift the row. The
            // first lamp hangs at x -2.5 turned by 18 degrees, the last at 2.5 by -18. The action
            // reads i itself, so it relies on running before the loop goes on.
            make.Within(new Vector3((i - 2) * 1.25f, -0.1f, -0.05f), new Vector3(38, (i - 2) * -9, 0), () =>
            {
                // Set anew for each lamp, because the one before left the builder on Glowing.
                make.Finish = Finish.Shiny;
                make.Turned([new(0, 0), new(0.27f, 0), new(0.2f, 0.42f), new(0, 0.46f)], new Vector3(0, -0.5f, 0),
                    Bright.Ink, round: 0.05f, sides: 16);
                make.Finish = Finish.Glowing;
                make.Can(0.23f, 0.03f, new Vector3(0, -0.52f, 0), Color.Lerp(LampColors[i], Color.White, 0.35f), round: 0.01f);
            });
        }
    });

    /// <summary>A long rug like the keys of a piano.</summary>
    public static readonly Model PianoRug = new("Piano rug", make =>
    {
        const int keys = 14;
        const float width = 0.48f;
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Block(new Vector3(keys * width + 0.3f, 0.03f, 1.7f), default, Bright.Pink, round: 0.015f);
        for (int i = 0; i < keys; i++)
        {
            float x = (i - (keys - 1) / 2f) * width;
            make.Block(new Vector3(width - 0.04f, 0.03f, 1.44f), new Vector3(x, 0.015f, 0), Calm.Paper, round: 0.01f);
            // Seven white keys make an octave, and no black key follows the third or the seventh.
            // The last index, 13, gives 6 as well, so nothing sticks out beyond the end of the
            // rug.
            if (i % 7 is not (2 or 6))
            {
                make.Block(new Vector3(width * 0.55f, 0.03f, 0.85f), new Vector3(x + width / 2, 0.03f, 0.3f), Bright.Ink, round: 0.01f);
            }
        }
    });

    /// <summary>Of the light that a floor gets: lamps stand nearer than the sun, and the walls take their share.</summary>
    private const float Indoors = 0.87f;

    /// <summary>Floorboards, a back wall with panelling, and two side walls.</summary>
    public static Model Walls(float width, float height, float depth, Color wall, Color panels, Color floor) => new("Walls", make =>
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.UnseenSide = Vector3.UnitZ;
        make.Stretch = 14;
        AddFloor(make, width, depth, floor);
        AddWall(make, new Vector3(0, 0, depth), 0, width, height, wall, panels);
        // Centred at depth / 2 - 4 with a length of depth + 8, the side walls run from z -8 to the
        // back wall at depth. The opposite turns make the panelled sides of both face into the
        // room.
        AddWall(make, new Vector3(-width / 2, 0, depth / 2 - 4), -90, depth + 8, height, wall, panels);
        AddWall(make, new Vector3(width / 2, 0, depth / 2 - 4), 90, depth + 8, height, wall, panels);
    });

    /// <summary>Heavy cloth in folds under a gold rail.</summary>
    public static Model Drapes(float width, float height, Color color) => new("Drapes", make =>
    {
        make.Finish = Finish.Dull;
        make.CastsShadow = false;
        // Cut to a whole number, so the wave starts and ends at z 0. A width of 3.5 gives 8 folds
        // and 48 steps, 6 to a wave.
        int folds = (int)(width / 0.42f);
        make.Sheet(at => new Vector3((at.X - 0.5f) * width, at.Y * height, MathF.Sin(at.X * folds * MathF.Tau) * 0.1f), folds * 6, 1, color,
            low: Color.Lerp(color, Bright.Ink, 0.22f));
        for (int i = 0; i < folds / 2; i++)
        {
            // Half discs hang along the top, one for two folds. At a width of 3.5 there are four,
            // 0.875 apart, and a radius of 0.446 makes neighbours overlap slightly.
            float center = (i + 0.5f) / (folds / 2) * width - width / 2;
            make.Cutout(Outlines.Pie(width / folds * 1.02f, 180, 360)[1..], 0.1f, new Vector3(center, height, -0.18f),
                Color.Lerp(color, Color.White, 0.12f), round: 0.04f);
        }

        make.Finish = Finish.Shiny;
        make.Rod(new Vector3(-width / 2 - 0.2f, height + 0.02f, -0.2f), new Vector3(width / 2 + 0.2f, height + 0.02f, -0.2f), 0.1f, Bright.Sun);
    });

    /// <summary>Coloured lamps on a cable that sags between two places.</summary>
    public static Model StringLights(Vector3 from, Vector3 to, float sag, int count) => new("String lights", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Tube([.. Enumerable.Range(0, 9).Select(i => Sag(from, to, sag, i / 8f))], 0.018f, Bright.Ink, steps: 2);
        make.Finish = Finish.Glowing;
        Color[] colors = [Color.FromHex("FFD86B"), Color.FromHex("FF9DB8"), Color.FromHex("9BE3F5"), Color.FromHex("C7F08A")];
        for (int i = 0; i < count; i++)
        {
            // The half step keeps lamps off the ends: four sit at 0.125, 0.375, 0.625 and 0.875 of
            // the way. At 0.12 below the cord's middle and 0.11 in half height, they just touch
            // it.
            make.Ball(new Vector3(0.08f, 0.11f, 0.08f), Sag(from, to, sag, (i + 0.5f) / count) - new Vector3(0, 0.12f, 0), colors[i % colors.Length]);
        }
    });

    /// <summary>Little flags on a cord that sags between two places.</summary>
    public static Model Bunting(Vector3 from, Vector3 to, float sag, int count) => new("Bunting", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Dull;
        make.Tube([.. Enumerable.Range(0, 9).Select(i => Sag(from, to, sag, i / 8f))], 0.022f, Calm.Paper, steps: 2);
        Color[] colors = [Bright.Cherry, Bright.Sun, Bright.Teal, Bright.White, Bright.Pink];
        for (int i = 0; i < count; i++)
        {
            // The top edge is at y 0, so a flag hangs from the cord with its tip 0.42 below. Flags
            // are not turned to follow the cord's direction.
            make.Cutout([new(0, -0.42f), new(0.2f, 0), new(-0.2f, 0)], 0.03f, Sag(from, to, sag, (i + 0.5f) / count),
                colors[i % colors.Length], round: 0.01f);
        }
    });

    /// <summary>
    /// Lowers a straight line by a parabola: nothing at the ends, 0.75 of sag at a quarter and the
    /// full sag halfway. The factor 4 is needed since share * (1 - share) is at most 0.25.
    /// </summary>
    private static Vector3 Sag(Vector3 from, Vector3 to, float sag, float share) =>
        Vector3.Lerp(from, to, share) - new Vector3(0, sag * 4 * share * (1 - share), 0);

    private static void AddFloor(ModelBuilder make, float width, float depth, Color color)
    {
        const float board = 0.8f;
        const float front = -12;
        // Rounded up so that the boards reach both walls: a width of 10 takes 13, which cover 10.4
        // and go 0.2 beyond either side.
        int count = (int)MathF.Ceiling(width / board);
        for (int i = 0; i < count; i++)
        {
            float left = (i - count / 2f) * board;
            // The remainder runs 0, 2, 1 and over again, so neighbouring boards differ in
            // brightness by at least 0.07.
            Color shade = Color.Lerp(color, Color.White, i * 5 % 3 * 0.07f);
            SetFloor.Add(make, left, left + board, front, depth, shade, onStage: Indoors);
            // A dark line along the board's left edge, raised by 0.003 so that it does not share a
            // height with the board.
            SetFloor.Add(make, left, left + 0.025f, front, depth, Color.Lerp(color, Bright.Ink, 0.22f), height: 0.003f, onStage: Indoors);
        }

        // Two high but set 2 down, so its top is level with the floor. At a depth of 6 it is 18
        // long around z -3, from -12 to 6.
        make.Obstacle(new Vector3(width, 2, depth - front), new Vector3(0, -2, (depth + front) / 2));
    }

    private static void AddWall(ModelBuilder make, Vector3 at, float turn, float width, float height, Color wall, Color panels) =>
        make.Within(at, new Vector3(0, turn, 0), () =>
    {
        const float panel = 1.25f;
        // The wall's front is at z 0. What follows reaches into negative z by different amounts,
        // so that panelling, rail and skirting stand out from it and from one another.
        make.Block(new Vector3(width, height, 0.2f), new Vector3(0, 0, 0.1f), wall, round: 0.02f, low: Color.Lerp(wall, Bright.Ink, 0.12f));
        make.Block(new Vector3(width, 1.5f, 0.1f), new Vector3(0, 0, -0.03f), panels, round: 0.02f);
        make.Block(new Vector3(width, 0.14f, 0.22f), new Vector3(0, 1.46f, -0.05f), Calm.Paper, round: 0.05f);
        make.Block(new Vector3(width, 0.24f, 0.2f), new Vector3(0, 0, -0.06f), Calm.Paper, round: 0.05f);
        // Only whole panels are used, and the row is centred, so what is left over is split
        // between both ends. A width of 10 takes 8, with middles from -4.375 to 4.375.
        int count = (int)(width / panel);
        for (int i = 0; i < count; i++)
        {
            make.Block(new Vector3(panel - 0.28f, 0.9f, 0.06f), new Vector3((i - (count - 1) / 2f) * panel, 0.4f, -0.08f),
                Color.Lerp(panels, Color.White, 0.16f), round: 0.025f);
        }

        AddPegs(make, width);
        make.Obstacle(new Vector3(width, height, 0.3f), new Vector3(0, 0, 0.1f));
    });

    /// <summary>The rail is a long brick too.</summary>
    private static void AddPegs(ModelBuilder make, float width)
    {
        // Kept and put back at the end, since the same builder goes on to make other walls after
        // these pegs.
        float detail = make.Detail;
        make.Detail = 0.7f;
        const float between = BrickGrid.Stud * 1.5f;
        // Starts half a step in from the left end, and the number of pegs follows from the width.
        for (float x = -width / 2 + between / 2; x < width / 2; x += between)
        {
            // The rail's top is at 1.6, so the pegs stand 0.01 deep in it.
            make.Can(0.075f, BrickGrid.PegHeight, new Vector3(x, 1.59f, -0.08f), Calm.Paper, round: 0.02f);
        }

        make.Detail = detail;
    }

    /// <summary>Hangs around its origin, before a wall.</summary>
    private static Model Poster(string name, Color paper, Action<ModelBuilder> picture) => new(name, make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Cutout(Outlines.Rectangle(1.15f, 1.5f), 0.08f, default, Calm.Paper, round: 0.03f);
        make.Finish = Finish.Dull;
        // Smaller than the paper behind it by 0.16 both ways, which leaves a border of 0.08 all
        // around.
        make.Cutout(Outlines.Rectangle(0.99f, 1.34f), 0.04f, new Vector3(0, 0, -0.035f), paper, round: 0.01f,
            low: Color.Lerp(paper, Color.White, 0.35f));
        make.Within(new Vector3(0, 0, -0.06f), default, () => picture(make));
    });
}
