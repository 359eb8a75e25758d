/*
 * Describes toys as static models, where a name goes with a callback that adds coloured shapes to
 * a builder. Measures are from the model's own origin, and faces look along negative Z. The finish
 * is a state of the builder: it holds for the shapes added after it, so the order of the calls
 * matters. Most shapes come straight from the builder, but the striped ball needs its own mesh
 * from Segments, and the three balls of yarn share the recipe in Yarn.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Props;

/// <summary>What flies, rolls and is thrown. Their origin is their middle.</summary>
public static class Toys
{
    public static readonly Model BeachBall = new("Beach ball", make =>
    {
        // Six entries give wedges of 60 degrees. White at every second place, the last included,
        // keeps two bright colours from meeting, also where the circle closes.
        Color[] colors = [Bright.Cherry, Bright.White, Bright.Sun, Bright.White, Bright.Sky, Bright.White];
        make.IsOffGround = true;
        make.Add(Segments(0.42f, colors), default, Color.White, new Vector3(0, 0, 24));
        // This is the tilt that the segments have, so the caps stay on the poles. Change both
        // together.
        make.Within(default, new Vector3(0, 0, 24), () =>
        {
            // The cap reaches to 0.413 + 0.02 = 0.433, just beyond the ball's radius of 0.42, and
            // covers the point where the wedges meet.
            make.Ball(new Vector3(0.09f, 0.02f, 0.09f), new Vector3(0, 0.413f, 0), Bright.White);
            make.Ball(new Vector3(0.09f, 0.02f, 0.09f), new Vector3(0, -0.413f, 0), Bright.White);
        });
    });

    public static readonly Model StarBall = new("Star ball", make =>
    {
        make.IsOffGround = true;
        make.Ball(0.34f, default, Bright.Blue);
        foreach (Vector3 way in (ReadOnlySpan<Vector3>)[-Vector3.UnitZ, Vector3.UnitZ, Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY])
        {
            // A cutout faces negative Z when it isn't turned, so that way needs no turn and
            // positive Z needs 180 degrees. The sides turn about Y and the poles about X: UnitX
            // gives (0, -90, 0), UnitY gives (90, 0, 0).
            Vector3 turn = new(way.Y * 90, way.X * -90 + (way.Z > 0 ? 180 : 0), 0);
            make.Cutout(Outlines.Star(0.17f), 0.05f, way * 0.325f, Bright.Sun, turn, round: 0.02f);
        }
    });

    /// <summary>A grinning pumpkin with a burning fuse. The spot "Smoke" is at its tip.</summary>
    public static readonly Model PumpkinBomb = new("Pumpkin bomb", make =>
    {
        make.IsOffGround = true;
        for (int i = 0; i < 8; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / 8);
            // The half step puts the ribs at 22.5, 67.5 degrees and so on. Thus the front, at 270,
            // falls into the groove between two ribs, and the face is centred on it.
            make.Ball(new Vector3(0.17f, 0.29f, 0.17f), new Vector3(cosine * 0.18f, 0, sine * 0.18f), Bright.Tangerine, low: Color.FromHex("E8641E"));
        }

        make.Tube([new(0, 0.24f, 0), new(0.02f, 0.36f, 0), new(0.1f, 0.44f, 0)], 0.04f, Bright.Leaf);
        make.Spot("Smoke", new Vector3(0.12f, 0.47f, 0));
        // From here on things glow: the flame and the face. The ribs and the stem had to come
        // before.
        make.Finish = Finish.Glowing;
        make.Ball(0.055f, new Vector3(0.12f, 0.46f, 0), Bright.Sun);
        make.Cutout([new(-0.07f, -0.05f), new(0.07f, -0.05f), new(0.02f, 0.07f)], 0.05f,
            new Vector3(-0.12f, 0.07f, -0.335f), Bright.Sun, round: 0.015f);
        // The mirror image of the other eye: its upper corner is at -0.02 instead of 0.02, so both
        // lean to the middle.
        make.Cutout([new(-0.07f, -0.05f), new(0.07f, -0.05f), new(-0.02f, 0.07f)], 0.05f,
            new Vector3(0.12f, 0.07f, -0.335f), Bright.Sun, round: 0.015f);
        make.Cutout([new(-0.18f, 0.03f), new(-0.09f, -0.07f), new(0.09f, -0.07f), new(0.18f, 0.03f), new(0.08f, -0.01f), new(0.04f, 0.03f),
            new(0, -0.01f), new(-0.04f, 0.03f), new(-0.08f, -0.01f)], 0.05f, new Vector3(0, -0.09f, -0.34f), Bright.Sun, round: 0.01f);
    });

    /// <summary>Balls of yarn, which the heroes shoot: one in the colours of each.</summary>
    public static readonly Model OrangeYarn = Yarn("Orange yarn", Bright.Tangerine);

    public static readonly Model MintYarn = Yarn("Mint yarn", Color.FromHex("7FE0B8"));

    public static readonly Model LemonYarn = Yarn("Lemon yarn", Bright.Sun);

    /// <summary>What a line leaves round what it has caught.</summary>
    public static readonly Model YarnLoop = new("Loop of yarn", static make =>
    {
        make.IsOffGround = true;
        // Height and depth both follow way.Y, so the loop lies in one slightly slanted plane. The
        // factors 0.3 and 0.26 make it oval.
        make.Tube(Rings.Closed(16, static way => new Vector3(way.X * 0.3f, 0.03f * way.Y, way.Y * 0.26f)), 0.035f, Bright.White, steps: 2);
    });

    /// <summary>Electricity, pressed into a ball.</summary>
    public static readonly Model SparkBall = new("Spark ball", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Glowing;
        make.Ball(0.2f, default, Bright.Spark);
        for (int i = 0; i < 4; i++)
        {
            // Multiples of three different angles lay the rings across each other: the first is
            // level, the second is turned by (41, 67, 45). Their radius of 0.215 keeps them
            // outside the ball of 0.2.
            make.Within(default, new Vector3(i * 41, i * 67, i * 45),
                () => make.Tube(Rings.Level(0.215f, 0, 14, wave: 0.034f), 0.022f, Bright.Grape, steps: 1));
        }
    });

    public static readonly Model Kite = new("Kite", make =>
    {
        make.IsOffGround = true;
        make.Cutout([new(0, -0.55f), new(0.42f, 0.1f), new(0, 0.45f), new(-0.42f, 0.1f)], 0.05f, default, Bright.Pink, round: 0.02f);
        // The two panels cover opposite quarters of the pink kite. They are 0.06 thick and it is
        // 0.05, so their faces don't coincide with its own.
        make.Cutout([new(0, -0.55f), new(0.42f, 0.1f), new(0, 0.1f)], 0.06f, default, Bright.Sun, round: 0.01f);
        make.Cutout([new(0, 0.1f), new(0, 0.45f), new(-0.42f, 0.1f)], 0.06f, default, Bright.Sky, round: 0.01f);
        make.Tube([new(0, -0.55f, 0), new(0.12f, -0.8f, 0), new(-0.06f, -1.05f, 0), new(0.08f, -1.3f, 0)], 0.016f, Bright.White);
        for (int i = 0; i < 3; i++)
        {
            // The bows follow the tail down, at heights -0.78, -1.0 and -1.22, and lean by 20, -10
            // and -40 degrees.
            make.Ball(new Vector3(0.1f, 0.04f, 0.03f), new Vector3(0.1f - i * 0.06f, -0.78f - i * 0.22f, 0),
                i % 2 == 0 ? Bright.Teal : Bright.Tangerine, new Vector3(0, 0, 20 - i * 30));
        }
    });

    /// <summary>A jack-in-the-box: a merry head on a spring, which stands on its place.</summary>
    public static readonly Model Puppet = new("Puppet", make =>
    {
        make.IsOffGround = true;
        // A step of 0.78 radians is about 45 degrees, so 32 steps make nearly four windings. The
        // last point is at 32 * 0.024 = 0.768, inside the collar that begins at 0.74.
        make.Tube([.. Enumerable.Range(0, 33)
            .Select(i => new Vector3(MathF.Cos(i * 0.78f) * 0.16f, i * 0.024f, MathF.Sin(i * 0.78f) * 0.16f))],
            0.03f, Bright.Silver, steps: 1);
        make.Turned([new(0, 0), new(0.34f, 0), new(0.2f, 0.14f), new(0, 0.16f)], new Vector3(0, 0.74f, 0), Bright.Sun, round: 0.04f);
        make.Ball(0.3f, new Vector3(0, 1.1f, 0), Bright.Rose);
        make.Ball(0.09f, new Vector3(0, 1.08f, -0.3f), Bright.Cherry);
        // At this height the head is about 0.24 in radius, so the brim of 0.27 goes round it. The
        // tip is at 1.28 + 0.5 = 1.78, where the bobble sits.
        make.Turned([new(0, 0), new(0.27f, 0), new(0, 0.5f)], new Vector3(0, 1.28f, 0), Bright.Teal, round: 0.04f);
        make.Ball(0.08f, new Vector3(0, 1.78f, 0), Bright.Sun);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(new Vector3(0.045f, 0.065f, 0.03f), new Vector3(side * 0.11f, 1.18f, -0.265f), Bright.Ink);
        }

        make.Tube([new(-0.13f, 0.99f, -0.26f), new(0, 0.93f, -0.27f), new(0.13f, 0.99f, -0.26f)], 0.02f, Bright.Ink);
    });

    /// <summary>With dots. They hang from their middle.</summary>
    public static readonly Model Bloomers = new("Bloomers", make =>
    {
        make.IsOffGround = true;
        make.Finish = Finish.Dull;
        make.Cutout([new(-0.4f, 0.24f), new(-0.5f, -0.12f), new(-0.42f, -0.3f), new(-0.1f, -0.3f), new(0, -0.1f), new(0.1f, -0.3f),
            new(0.42f, -0.3f), new(0.5f, -0.12f), new(0.4f, 0.24f)], 0.12f, default, Bright.White, round: 0.05f);
        make.Block(new Vector3(0.84f, 0.09f, 0.15f), new Vector3(0, 0.2f, 0), Bright.Pink, round: 0.04f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // 0.26 is the middle of a leg, which goes from 0.1 to 0.42. The cuff is wider and
            // thicker than the leg, so it stands out round it.
            make.Block(new Vector3(0.37f, 0.08f, 0.15f), new Vector3(side * 0.26f, -0.33f, 0), Bright.Pink, round: 0.04f);
            make.Ball(new Vector3(0.055f, 0.055f, 0.02f), new Vector3(side * 0.14f, 0.07f, -0.07f), Bright.Cherry);
            make.Ball(new Vector3(0.055f, 0.055f, 0.02f), new Vector3(side * 0.34f, 0, -0.07f), Bright.Cherry);
            make.Ball(new Vector3(0.055f, 0.055f, 0.02f), new Vector3(side * 0.22f, -0.17f, -0.07f), Bright.Cherry);
        }
    });

    public static readonly Model Skateboard = new("Skateboard", make =>
    {
        // The sixth power leaves the middle flat and bends up only the ends: halfway to an end it
        // adds 0.002, at the end 0.12, which makes 0.36.
        make.Sheet(at => new Vector3((at.X - 0.5f) * 1.3f, 0.24f + MathF.Pow(MathF.Abs(at.X * 2 - 1), 6) * 0.12f, (at.Y - 0.5f) * 0.4f), 14,
            2, Bright.Teal, thickness: 0.06f);
        foreach (float x in (ReadOnlySpan<float>)[-0.38f, 0.38f])
        {
            make.Block(new Vector3(0.1f, 0.12f, 0.16f), new Vector3(x, 0.1f, 0), Bright.Silver, round: 0.02f);
            foreach (float z in (ReadOnlySpan<float>)[-0.15f, 0.15f])
            {
                // The centre is as high as the wheel's radius, 0.09, so the wheels touch the
                // ground at zero.
                make.Add(Shapes.Cylinder(0.09f, 0.1f, 0.03f, 14), new Vector3(x, 0.09f, z), Bright.Sun, new Vector3(90, 0, 0));
            }
        }
    });

    /// <summary>
    /// Winds nine rings in three bundles round a core. The core is 16 percent darker than the
    /// thread, so the gaps between the strands look deep.
    /// </summary>
    private static Model Yarn(string name, Color color) => new(name, make =>
    {
        make.IsOffGround = true;
        make.Finish = Finish.Dull;
        make.Ball(0.2f, default, Color.Lerp(color, Bright.Ink, 0.16f));
        for (int i = 0; i < 9; i++)
        {
            // Whole-number division gives three rings the same lean: (15, 0, 0), then (75, 0, 55),
            // then (135, 0, 110).
            Vector3 lean = new(i / 3 * 60 + 15, 0, i / 3 * 55);
            float shift = (i % 3 - 1) * 0.075f;
            // The radius of the ball where the ring lies, by Pythagoras, and 0.008 more to keep
            // the thread on the surface. A shift of 0.075 gives about 0.193, none gives 0.208. The
            // shift must not exceed 0.2, or the root is not a number.
            float radius = MathF.Sqrt(0.2f * 0.2f - shift * shift) + 0.008f;
            make.Within(default, lean, () => make.Tube(Rings.Level(radius, shift, 12), 0.025f, color, steps: 1));
        }

        // The loose end starts about 0.205 from the middle, at the surface, and so seems to come
        // out of the winding.
        make.Tube([new(0.14f, -0.15f, 0), new(0.28f, -0.2f, 0.03f), new(0.36f, -0.12f, 0)], 0.022f, color);
    });

    /// <summary>
    /// Makes a sphere of upright wedges, one for each colour. Wedges share no corners: where two
    /// meet, each has its own in the same place, so the colours change sharply instead of blending.
    /// Without colours no corners are added.
    /// </summary>
    private static Mesh Segments(float radius, Color[] colors)
    {
        const int rows = 12;
        const int columns = 4;
        var builder = new MeshBuilder();
        for (int segment = 0; segment < colors.Length; segment++)
        {
            // Corners are numbered through the whole mesh, so the wedge must remember where its
            // own begin.
            int first = builder.CornerCount;
            for (int row = 0; row <= rows; row++)
            {
                // Both ends are included: 13 rows of 5 corners enclose 12 by 4 quads. In the first
                // and last row the corners coincide at a pole.
                for (int column = 0; column <= columns; column++)
                {
                    (float sine, float cosine) = MathF.SinCos(MathF.PI * row / rows);
                    // The cast keeps the fraction, which whole numbers would lose. With six
                    // colours, segment 1 and column 2 give 1.5 / 6 of a circle, 90 degrees.
                    float around = MathF.Tau * (segment + (float)column / columns) / colors.Length;
                    var way = new Vector3(sine * MathF.Cos(around), cosine, sine * MathF.Sin(around));
                    // On a sphere round the origin the direction is also the normal, so the light
                    // runs smoothly over the seams.
                    builder.AddCorner(way * radius, way, color: colors[segment]);
                }
            }

            for (int i = 0; i < rows * columns; i++)
            {
                // A row has one corner more than it has quads, hence columns + 1. For i = 5 this
                // is first + 6, and the quad takes 6, 7, 12 and 11 after first.
                int corner = first + i / columns * (columns + 1) + i % columns;
                builder.AddQuad(corner, corner + 1, corner + columns + 2, corner + columns + 1);
            }
        }

        return builder.Build("Segments");
    }
}
