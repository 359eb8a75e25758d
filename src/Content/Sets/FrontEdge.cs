/*
 * Builds strips of ground detail around the origin, with x along the front edge and z going into
 * depth. The kind handed to Draw counts from 0 to Variants - 1; Draw adds its shapes to the
 * builder and answers standing places in the same coordinates. Where puddles, leaves or the star
 * lie over something else, small steps in height keep the surfaces out of one plane. The chalk
 * pictures are drawn in two dimensions with Ring, Line and Square, and Ground lays them flat.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>What lies at the very front of a place, where one sees what its ground is. Little creatures hop about on it.</summary>
/// <param name="Variants">How many different pieces there are.</param>
/// <param name="Draw">One piece on ground of this colour. Answers where a creature can stand on it.</param>
public sealed record FrontEdge(int Variants, Func<ModelBuilder, Color, int, IEnumerable<Vector3>> Draw)
{
    /// <summary>Plates with pegs.</summary>
    public static readonly FrontEdge Plates = new(3, static (make, ground, kind) =>
    {
        // Kinds 0, 1 and 2 are 5, 3 and 8 pegs wide; another kind fails on the index.
        int columns = ((int[])[5, 3, 8])[kind];
        make.Block(new Vector3(columns * BrickGrid.Stud, 0.05f, 2 * BrickGrid.Stud), new Vector3(0, -0.025f, 0), Lighter(ground, 0.1f), round: 0.02f);
        make.Pegs(columns, 2, new Vector3(0, 0.015f, 0), Lighter(ground, 0.32f));
        // One place on each peg. Only the grid position is scaled by Stud: with 3 columns x is -1,
        // 0 and 1 studs, and the height is added afterwards, unscaled.
        return from column in Enumerable.Range(0, columns)
               from row in (float[])[-0.5f, 0.5f]
               select new Vector3(column - (columns - 1) / 2f, 0, row) * BrickGrid.Stud + new Vector3(0, 0.015f + BrickGrid.PegHeight, 0);
    });

    /// <summary>After a shower. The sky looks out of them.</summary>
    public static readonly FrontEdge Puddles = new(3, static (make, ground, kind) =>
    {
        Color deep = Color.FromHex("5FA3D6");
        Color mirrored = Color.FromHex("D6ECF8");
        make.Finish = Finish.Shiny;
        // Kind 2 makes three puddles, at x = -1, -0.05 and 0.9, each smaller than the one before.
        for (int i = 0; i <= kind; i++)
        {
            var center = new Vector3(i * 0.95f - kind * 0.5f, 0.012f, i % 2 * 0.22f);
            // Rim and water get the same shape number, so their bulges match and the wider rim
            // shows all around the water.
            make.Lying(Blob(0.72f - i * 0.14f, 0.3f, kind + i), center, Color.Lerp(ground, Bright.Chocolate, 0.16f));
            StillWater.Add(make, Blob(0.66f - i * 0.14f, 0.26f, kind + i), center + new Vector3(0, 0.004f, 0), deep, mirrored);
            StillWater.AddGleam(make, new Vector2(0.24f, 0.05f), center + new Vector3(-0.16f, 0.004f, 0.1f), 0.4f, Color.White, deep, mirrored);
        }

        // Six places from x = -1.1 to 1.1 in steps of 0.44, with z switching between -0.15 and
        // 0.15.
        return Places(1.1f);
    });

    /// <summary>What the trees have dropped.</summary>
    public static FrontEdge Leaves(params Color[] colors) => new(4, (make, _, kind) =>
    {
        // The seed depends on kind alone, so a kind looks alike each time. Rolls are used up in
        // order: one more in the loop changes everything after it.
        var dice = new RandomSource(kind + 40);
        for (int i = 0; i < 9; i++)
        {
            float size = dice.Range(0.13f, 0.2f);
            make.Within(new Vector3(dice.Range(-1.3f, 1.3f), 0.015f + i * 0.006f, dice.Range(-0.25f, 0.25f)),
                new Vector3(0, dice.Range(0f, 360f), 0), () =>
            {
                // Without any colours the remainder below divides by zero, and that happens on
                // drawing, not when Leaves is called.
                make.Sheet(at =>
                {
                    // Nowhere so narrow that light falls on it from aside.
                    float aside = (at.X - 0.5f) * 2 * MathF.Sin(MathF.PI * float.Lerp(0.06f, 0.94f, at.Y));
                    // Half the width is 0.55 of size in the middle and about 0.19 of that at the
                    // tips, since sin(0.06 π) is 0.19. Both long edges curl up a little.
                    return new Vector3(aside * size * 0.55f, 0.05f * MathF.Abs(aside), (at.Y - 0.5f) * 2 * size);
                }, 4, 6, colors[i % colors.Length], 0.012f);
            });
        }

        return Places(1.1f);
    });

    /// <summary>Children have drawn on the pavement: a sun, a flower, squares to hop over, a cat.</summary>
    public static readonly FrontEdge Chalk = new(4, static (make, _, kind) =>
    {
        Color[] chalks = [Color.FromHex("FFF6E0"), Color.FromHex("FFD25C"), Color.FromHex("7FC8E8"), Color.FromHex("F58FB0")];
        switch (kind)
        {
            case 0:
                Ring(make, default, 0.24f, chalks[1]);
                for (int i = 0; i < 8; i++)
                {
                    (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / 8);
                    Line(make, new Vector2(cosine, sine) * 0.32f, new Vector2(cosine, sine) * 0.5f, chalks[1]);
                }

                break;
            case 1:
                for (int i = 0; i < 5; i++)
                {
                    (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / 5 + 0.3f);
                    Ring(make, new Vector2(cosine, sine) * 0.24f, 0.15f, chalks[3]);
                }

                Line(make, new Vector2(0.1f, -0.3f), new Vector2(0.6f, -0.42f), chalks[2]);
                break;
            case 2:
                for (int i = 0; i < 4; i++)
                {
                    // Squares 0.52 wide stand 0.56 apart. The 0.04 between their edges is less
                    // than the width of a stroke, so neighbouring strokes meet.
                    Square(make, new Vector2(i * 0.56f - 0.84f, 0), 0.26f, chalks[i]);
                }

                break;
            default:
                Ring(make, default, 0.27f, chalks[0]);
                Line(make, new Vector2(-0.24f, 0.13f), new Vector2(-0.25f, 0.42f), chalks[0]);
                Line(make, new Vector2(-0.25f, 0.42f), new Vector2(-0.06f, 0.26f), chalks[0]);
                Line(make, new Vector2(0.24f, 0.13f), new Vector2(0.25f, 0.42f), chalks[0]);
                Line(make, new Vector2(0.25f, 0.42f), new Vector2(0.06f, 0.26f), chalks[0]);
                Line(make, new Vector2(0.3f, -0.02f), new Vector2(0.6f, 0.05f), chalks[0]);
                Line(make, new Vector2(-0.3f, -0.02f), new Vector2(-0.6f, 0.05f), chalks[0]);
                break;
        }

        return Places(0.9f);
    });

    /// <summary>Somebody with paws has gone past, and knew the way.</summary>
    public static readonly FrontEdge Paws = new(3, static (make, ground, kind) =>
    {
        Color print = Color.Lerp(ground, Bright.Chocolate, 0.32f);
        for (int i = 0; i < 5; i++)
        {
            // Prints fall by turns on either side of a line; kind only shifts the whole trail by
            // 0.05 in z.
            var pad = new Vector3(i * 0.52f - 1.04f, 0.01f, (i % 2 == 0 ? 0.1f : -0.1f) + kind * 0.05f);
            make.Lying(Outlines.Ellipse(0.1f, 0.085f, 12), pad, print);
            for (int toe = -1; toe <= 1; toe++)
            {
                // The middle toe lies 0.13 ahead of the pad and the outer ones 0.105, which bends
                // the row. Ahead is +x.
                make.Lying(Outlines.Circle(0.042f, 10), pad + new Vector3(0.13f - MathF.Abs(toe) * 0.025f, 0, toe * 0.09f), print);
            }
        }

        return Places(1.1f);
    });

    /// <summary>Two lines in the snow, and here and there somebody who fell.</summary>
    public static readonly FrontEdge SkiTracks = new(3, static (make, ground, kind) =>
    {
        Color track = Color.Lerp(ground, Color.FromHex("7FA8DC"), 0.5f);
        foreach (float side in (ReadOnlySpan<float>)[-0.1f, 0.1f])
        {
            // at.X runs along the track and makes one full wave, at.Y runs across its width. Both
            // tracks share the wave and so stay 0.2 apart; kind shifts its phase by whole radians.
            make.Sheet(at => new Vector3((at.X - 0.5f) * 3.4f, 0.01f,
                side + 0.09f * MathF.Sin(at.X * MathF.Tau + kind) + (at.Y - 0.5f) * 0.075f), 24, 1, track);
        }

        if (kind == 2)
        {
            // At 0.016 the star lies above the tracks, which are at 0.01.
            make.Lying(Outlines.Star(0.34f, 5, 0.45f), new Vector3(0.2f, 0.016f, 0), track);
        }

        return Places(1.3f);
    });

    private static Color Lighter(Color ground, float share) => Color.Lerp(ground, Color.White, share);

    /// <summary>A row on level ground.</summary>
    private static IEnumerable<Vector3> Places(float half) =>
        Enumerable.Range(0, 6).Select(i => new Vector3(half * (i / 2.5f - 1), 0.015f, i % 2 * 0.3f - 0.15f));

    /// <summary>
    /// Width and height are measured from the middle. The outline swings by 9 percent in three
    /// bulges, and shape moves them around it.
    /// </summary>
    private static Vector2[] Blob(float width, float height, int shape) =>
        Outlines.Around(28, angle =>
            new Vector2(MathF.Cos(angle) * width, MathF.Sin(angle) * height) * (1 + 0.09f * MathF.Sin(angle * 3 + shape * 2)));

    private static void Ring(ModelBuilder make, Vector2 center, float radius, Color color) =>
        make.Sheet(at => Ground(center + Direction(at.X * MathF.Tau) * (radius + (at.Y - 0.5f) * Chalked)), 24, 1, color);

    /// <summary>
    /// The two points must differ: normalising a zero vector gives NaN, and the whole stroke with
    /// it.
    /// </summary>
    private static void Line(ModelBuilder make, Vector2 from, Vector2 to, Color color)
    {
        Vector2 aside = Vector2.Normalize(new Vector2(to.Y - from.Y, from.X - to.X)) * Chalked;
        make.Sheet(at => Ground(Vector2.Lerp(from, to, at.X) - aside * (at.Y - 0.5f)), 1, 1, color);
    }

    private static void Square(ModelBuilder make, Vector2 center, float half, Color color)
    {
        Vector2[] corners = [new(-half, -half), new(half, -half), new(half, half), new(-half, half)];
        for (int i = 0; i < corners.Length; i++)
        {
            // The remainder leads the last corner back to the first and closes the square.
            Line(make, center + corners[i], center + corners[(i + 1) % corners.Length], color);
        }
    }

    /// <summary>
    /// Width of a stroke as drawn. Ground stretches depth, so a stroke along x ends up 0.055 * 1.3
    /// = 0.0715 deep.
    /// </summary>
    private const float Chalked = 0.055f;

    /// <summary>
    /// With the minus, at.Y lies on the same side of at.X in Ring as in Line and the other sheets.
    /// Without it the ring's corners would run the other way round.
    /// </summary>
    private static Vector2 Direction(float angle) => new(MathF.Cos(angle), -MathF.Sin(angle));

    /// <summary>One sees it from a low place: what is drawn is longer than it looks.</summary>
    private static Vector3 Ground(Vector2 drawn) => new(drawn.X, 0.012f, drawn.Y * 1.3f);
}
