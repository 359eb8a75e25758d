/*
 * Describes furniture as models of simple solids, together with the spots where figures or things
 * are put and the boxes others must keep out of. Blocks and cans are placed by the middle of their
 * base, so the height of a seat is the base plus the thickness, and the spots repeat that sum as
 * plain numbers: change one and the other must follow. Finish holds for the pieces drawn after it.
 * AddChair and AddBeanBag hold the shapes that come in two colours.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Props;

/// <summary>
/// What one sits, lies and eats on. The spot "Seat", or "Seat 1" and so on, is where a figure's hips come to rest, facing the child.
/// </summary>
public static class Furniture
{
    public static readonly Model GardenChair = new("Garden chair", make => AddChair(make, Bright.Tangerine, Bright.Cream));

    public static readonly Model BlueChair = new("Blue chair", make => AddChair(make, Bright.Sky, Bright.Cream));

    public static readonly Model Bench = new("Bench", make =>
    {
        foreach (float side in (ReadOnlySpan<float>)[-0.85f, 0.85f])
        {
            make.Block(new Vector3(0.13f, 0.42f, 0.5f), new Vector3(side, 0, 0), Bright.Teal);
            make.Block(new Vector3(0.13f, 0.9f, 0.12f), new Vector3(side, 0.1f, 0.24f), Bright.Teal, new Vector3(10, 0, 0));
        }

        // One pass makes a seat plank and a back rail. The planks go from front to back as i
        // falls, at Z 0.17, -0.01 and -0.19, and their tops at 0.5 give the height of both seats.
        // Each rail is 0.17 higher and 0.03 further back than the last, which matches its tilt of
        // 10 degrees.
        for (int i = 0; i < 3; i++)
        {
            make.Block(new Vector3(2, 0.08f, 0.16f), new Vector3(0, 0.42f, 0.17f - i * 0.18f), Bright.Honey, round: 0.03f);
            make.Block(new Vector3(2, 0.14f, 0.07f), new Vector3(0, 0.56f + i * 0.17f, 0.25f + i * 0.03f), Bright.Honey,
                new Vector3(10, 0, 0), round: 0.03f);
        }

        make.Spot("Seat 1", new Vector3(-0.45f, 0.5f, -0.02f));
        make.Spot("Seat 2", new Vector3(0.45f, 0.5f, -0.02f));
        make.Obstacle(new Vector3(2, 0.5f, 0.55f), default);
    });

    public static readonly Model Stool = new("Stool", make =>
    {
        make.Can(0.32f, 0.12f, new Vector3(0, 0.4f, 0), Bright.Cherry, round: 0.05f);
        // Four legs a quarter turn apart, starting near 45 degrees (0.78 radians), so they stand
        // at the corners of a square. They spread from 0.16 below the seat to 0.27 at the floor.
        for (int i = 0; i < 4; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.PI / 2 + 0.78f);
            make.Rod(new Vector3(cosine * 0.16f, 0.42f, sine * 0.16f), new Vector3(cosine * 0.27f, 0.04f, sine * 0.27f), 0.04f, Bright.Silver);
        }

        // The top of the cushion: 0.4 plus its thickness of 0.12.
        make.Spot("Seat", new Vector3(0, 0.52f, 0));
        make.Obstacle(new Vector3(0.55f, 0.5f, 0.55f), default);
    });

    /// <summary>Hangs from its origin and turns about it.</summary>
    public static readonly Model Swing = new("Swing", make =>
    {
        // The distance from the pivot at the origin down to the underside of the seat. Seat,
        // ropes, knobs and the spot are all measured from it, so this number alone sets how low
        // the swing hangs.
        const float length = 2.55f;
        make.IsOffGround = true;
        make.Block(new Vector3(1.2f, 0.1f, 0.42f), new Vector3(0, -length, 0), Bright.Cherry);

        // Wide enough for the largest hat.
        foreach (float side in (ReadOnlySpan<float>)[-0.54f, 0.54f])
        {
            // The ropes lean inwards, from 0.54 at the seat to 0.459 at the top; the loops use the
            // same factor, so that they meet the rope ends.
            make.Rod(new Vector3(side, -length + 0.04f, 0), new Vector3(side * 0.85f, 0, 0), 0.032f, Bright.Cream);
            make.Tube([new(side * 0.85f - 0.02f, -0.04f, 0.16f), new(side * 0.85f, 0.2f, 0), new(side * 0.85f + 0.02f, -0.04f, -0.16f)],
                0.045f, Bright.Cream);
            make.Ball(0.06f, new Vector3(side, -length + 0.02f, 0), Bright.Sun);
        }

        make.Spot("Seat", new Vector3(0, -length + 0.1f, 0));
    });

    /// <summary>A table with a bench before and behind it, as wide as three figures.</summary>
    public static readonly Model PicnicTable = new("Picnic table", make =>
    {
        for (int i = 0; i < 5; i++)
        {
            // Boards 0.21 deep at steps of 0.225 leave gaps of 0.015, and i - 2 centres the five
            // of them on the origin.
            make.Block(new Vector3(3.1f, 0.1f, 0.21f), new Vector3(0, 0.78f, (i - 2) * 0.225f),
                i % 2 == 0 ? Bright.Honey : Color.FromHex("F3B665"), round: 0.035f);
        }

        foreach (float z in (ReadOnlySpan<float>)[-0.95f, 0.95f])
        {
            make.Block(new Vector3(3.1f, 0.1f, 0.36f), new Vector3(0, 0.42f, z), Bright.Honey, round: 0.04f);
        }

        foreach (float side in (ReadOnlySpan<float>)[-1.15f, 1.15f])
        {
            make.Block(new Vector3(0.12f, 0.12f, 2.1f), new Vector3(side, 0.31f, 0), Bright.Toffee);
            make.Rod(new Vector3(side, 0.04f, -0.72f), new Vector3(side, 0.76f, -0.2f), 0.065f, Bright.Toffee);
            make.Rod(new Vector3(side, 0.04f, 0.72f), new Vector3(side, 0.76f, 0.2f), 0.065f, Bright.Toffee);
        }

        for (int i = 0; i < 3; i++)
        {
            // The number in the name counts from 1 while i starts at 0, so place and seat of the
            // same number share one X: -1, 0 or 1. The heights are the tops of the table, 0.78 +
            // 0.1, and of the bench, 0.42 + 0.1. The seats are on the back bench only, from where
            // figures look across the table to the child.
            make.Spot($"Place {i + 1}", new Vector3(i - 1, 0.88f, -0.1f));
            make.Spot($"Seat {i + 1}", new Vector3(i - 1, 0.52f, 0.95f));
        }

        // Two boxes follow the steps of the shape: a high one for the table top and a low, deeper
        // one that takes in both benches, which reach to 1.13 on either side.
        make.Obstacle(new Vector3(3.1f, 0.88f, 1.1f), default);
        make.Obstacle(new Vector3(3.1f, 0.52f, 2.3f), default);
    });

    /// <summary>Small and round, with the spots "Place 1" to "Place 3".</summary>
    public static readonly Model SnackTable = new("Snack table", make =>
    {
        make.Can(0.38f, 0.07f, default, Bright.Teal, round: 0.03f);
        make.Can(0.08f, 0.56f, new Vector3(0, 0.05f, 0), Bright.White);
        make.Can(0.78f, 0.1f, new Vector3(0, 0.58f, 0), Bright.Teal, round: 0.045f);
        make.Can(0.68f, 0.02f, new Vector3(0, 0.67f, 0), Bright.White, round: 0.01f);
        for (int i = 0; i < 3; i++)
        {
            // The places lie on the white top, at 0.67 + 0.02. The middle one comes forward to Z
            // -0.25 and the outer two stay at 0.05, so the three form a shallow arc.
            make.Spot($"Place {i + 1}", new Vector3((i - 1) * 0.45f, 0.69f, i == 1 ? -0.25f : 0.05f));
        }

        make.Obstacle(new Vector3(1.1f, 0.68f, 1.1f), default);
    });

    /// <summary>Has a "Lid" that opens to the back and the spot "Inside".</summary>
    public static readonly Model ToyBox = new("Toy box", make =>
    {
        make.Block(new Vector3(1.5f, 0.68f, 0.95f), new Vector3(0, 0.04f, 0), Bright.Blue, round: 0.08f);
        make.Block(new Vector3(1.58f, 0.12f, 1.03f), default, Bright.Sun, round: 0.04f);
        make.Block(new Vector3(1.58f, 0.1f, 1.03f), new Vector3(0, 0.63f, 0), Bright.Sun, round: 0.04f);
        // The front of the box is at Z -0.475. Centred at -0.49 and 0.06 thick, the emblems are
        // partly sunk into it and cannot float in front.
        make.Cutout(Outlines.Star(0.24f), 0.06f, new Vector3(0, 0.38f, -0.49f), Bright.Sun, round: 0.025f);
        make.Cutout(Outlines.Circle(0.12f), 0.06f, new Vector3(-0.48f, 0.38f, -0.49f), Bright.Cherry, round: 0.025f);
        make.Cutout(Outlines.Heart(0.27f), 0.06f, new Vector3(0.48f, 0.38f, -0.49f), Bright.Pink, round: 0.025f);
        // The part's origin is the hinge, at the upper back edge, and what belongs to the lid is
        // drawn from there towards the front, at negative Z. Turning the part about its origin
        // therefore swings the lid open. If the origin moves, the lid's pieces must be shifted the
        // opposite way to stay over the box.
        make.Part("Lid", new Vector3(0, 0.74f, 0.46f), lid =>
        {
            lid.Block(new Vector3(1.56f, 0.18f, 1), new Vector3(0, 0, -0.48f), Bright.Sky, round: 0.08f);
            lid.Pegs(3, 2, new Vector3(0, 0.18f, -0.48f), Bright.Sky);
            lid.Block(new Vector3(0.3f, 0.14f, 0.08f), new Vector3(0, -0.02f, -0.99f), Bright.Sun, round: 0.03f);
        });
        make.Spot("Inside", new Vector3(0, 0.08f, 0));
        make.Obstacle(new Vector3(1.56f, 0.9f, 1), default);
    });

    /// <summary>One lies in it on the spot "Bed".</summary>
    public static readonly Model Hammock = new("Hammock", make =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Rod(new Vector3(side * 1.1f, 0.06f, 0), new Vector3(side * 1.55f, 1.25f, 0), 0.075f, Bright.Toffee);
            make.Rod(new Vector3(side * 0.95f, 0.06f, -0.45f), new Vector3(side * 0.95f, 0.06f, 0.45f), 0.07f, Bright.Toffee);
            // Ropes run from the top of the post to the ends of the bar at X 1.08 and height 0.86,
            // which is where the cloth ends.
            make.Rod(new Vector3(side * 1.55f, 1.18f, 0), new Vector3(side * 1.08f, 0.86f, -0.3f), 0.02f, Bright.Cream);
            make.Rod(new Vector3(side * 1.55f, 1.18f, 0), new Vector3(side * 1.08f, 0.86f, 0.3f), 0.02f, Bright.Cream);
            make.Rod(new Vector3(side * 1.08f, 0.86f, -0.36f), new Vector3(side * 1.08f, 0.86f, 0.36f), 0.04f, Bright.Toffee);
        }

        make.Rod(new Vector3(-1.1f, 0.08f, 0), new Vector3(1.1f, 0.08f, 0), 0.075f, Bright.Toffee);
        // Set after the frame, so that only the cloth is dull.
        make.Finish = Finish.Dull;
        Color[] stripes = [Bright.Pink, Bright.White, Bright.Teal, Bright.White, Bright.Sun, Bright.White, Bright.Pink];
        for (int i = 0; i < stripes.Length; i++)
        {
            // Each stripe takes one seventh of the length, and its end is the start of the next,
            // so no gap shows. The cast matters: whole-number division would give 0 for each
            // stripe and lay them over one another.
            float left = i / (float)stripes.Length;
            make.Sheet(at => Cloth(left + at.X / stripes.Length, at.Y), 3, 6, stripes[i], thickness: 0.05f);
        }

        make.Spot("Bed", new Vector3(0, 0.48f, 0));
        make.Obstacle(new Vector3(2.2f, 0.5f, 0.7f), default);

        // Maps 0 to 1 along and across to a point on the sagging cloth. The centre (0.5, 0.5) is
        // lowest, at 0.44; the middle of an end (1, 0.5) gives (1.08, 0.86, 0), right at the bar.
        // The last term lifts the long edges by 0.12, so that the cloth forms a trough.
        static Vector3 Cloth(float along, float across)
        {
            float x = along * 2 - 1;
            float z = across * 2 - 1;
            return new Vector3(x * 1.08f, 0.44f + 0.42f * x * x + 0.12f * z * z, z * 0.4f);
        }
    });

    public static readonly Model BeanBag = new("Bean bag", make => AddBeanBag(make, Bright.Tangerine, Color.FromHex("F26D1E"), Bright.Sun));

    public static readonly Model LimeBeanBag = new("Lime bean bag", make => AddBeanBag(make, Bright.Lime, Bright.Leaf, Bright.Pink));

    /// <summary>
    /// Draws the bag in one profile of radius and height, with a small tip set on at 0.84, slightly
    /// below the top at 0.88. The seat is far lower, at 0.45 and towards the front, so a figure
    /// sinks into the bag instead of sitting on its peak.
    /// </summary>
    private static void AddBeanBag(ModelBuilder make, Color color, Color low, Color tip)
    {
        make.Finish = Finish.Dull;
        make.Turned([new(0, 0), new(0.5f, 0), new(0.66f, 0.2f), new(0.42f, 0.56f), new(0.12f, 0.86f), new(0, 0.88f)], default,
            color, round: 0.2f, low: low);
        make.Turned([new(0, 0), new(0.08f, 0), new(0.14f, 0.12f), new(0, 0.14f)], new Vector3(0, 0.84f, 0), tip, round: 0.04f);
        make.Spot("Seat", new Vector3(0, 0.45f, -0.1f));
        make.Obstacle(new Vector3(1, 0.45f, 0.9f), default);
    }

    /// <summary>
    /// Draws the frame first and the cushions after the change of finish, so only the cushions are
    /// dull. The rear legs go on up to 1.15 to carry the back, while the front ones end at 0.62,
    /// beneath the arm rests. The cushion's top, 0.43 + 0.1, is the height of the seat.
    /// </summary>
    private static void AddChair(ModelBuilder make, Color frame, Color cushion)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Rod(new Vector3(side * 0.36f, 0.05f, -0.3f), new Vector3(side * 0.33f, 0.62f, -0.24f), 0.05f, frame);
            make.Rod(new Vector3(side * 0.36f, 0.05f, 0.34f), new Vector3(side * 0.33f, 1.15f, 0.36f), 0.05f, frame);
            make.Block(new Vector3(0.14f, 0.07f, 0.66f), new Vector3(side * 0.37f, 0.63f, 0.04f), frame, round: 0.03f);
        }

        make.Block(new Vector3(0.76f, 0.09f, 0.62f), new Vector3(0, 0.36f, 0), frame);
        make.Cutout(Outlines.Arched(0.7f, 0.72f), 0.1f, new Vector3(0, 0.88f, 0.34f), frame, new Vector3(8, 0, 0));
        make.Finish = Finish.Dull;
        make.Block(new Vector3(0.62f, 0.1f, 0.52f), new Vector3(0, 0.43f, -0.02f), cushion, round: 0.05f);
        // Tilted by the same 8 degrees as the back and centred slightly in front of it, so the
        // heart lies flat against it, half sunk in.
        make.Cutout(Outlines.Heart(0.4f), 0.06f, new Vector3(0, 0.94f, 0.28f), cushion, new Vector3(8, 0, 0), round: 0.025f);
        make.Spot("Seat", new Vector3(0, 0.53f, -0.02f));
        make.Obstacle(new Vector3(0.8f, 0.5f, 0.7f), default);
    }
}
