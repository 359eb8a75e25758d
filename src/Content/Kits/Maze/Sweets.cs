/*
 * Builds the pieces of a sweet maze from simple solids, with Y up and the ground at 0. Each model
 * goes through Sweet, which switches the cast shadow off and then runs the builder it was given.
 * Square and Round make bodies that several sweets share, and OnTop gives the points for icing on
 * them. The lid and the tin bring a dark plate of their own in place of a shadow.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;
using quillory.prototyping.mazes;

namespace Bravonauts.Content.Kits;

/// <summary>All in a maze that is modelled, to be seen from above: three kinds of sweets for its walls, arrows, a tin and a lid.</summary>
internal static class Sweets
{
    /// <summary>
    /// Static fields are filled in the order of the text, so the colours stand above the models
    /// whose builders read them.
    /// </summary>
    private static readonly Color Milk = Color.FromHex("A5683C");
    private static readonly Color Dark = Color.FromHex("6B3F2A");
    private static readonly Color Shade = Color.FromHex("10202E");
    private static readonly Color Ivory = Color.FromHex("FBE6C2");

    public static readonly Model[] Chocolates =
    [
        Sweet("Swirl", make =>
        {
            Square(make, Milk);
            // The 22 points lie 34 degrees apart while the radius grows from 0.05 to 0.3125. The
            // last is at 714 degrees, so the icing goes round almost twice.
            make.Tube([.. Enumerable.Range(0, 22).Select(i => OnTop(0.05f + i * 0.0125f, i * 34))], 0.045f, Ivory);
        }),
        Sweet("Nut", make =>
        {
            Round(make, Dark);
            make.Ball(new Vector3(0.19f, 0.16f, 0.19f), new Vector3(0, 0.42f, 0), Bright.Honey);
        }),
        Sweet("Stripes", make =>
        {
            Square(make, Ivory);
            for (int i = -1; i <= 1; i++)
            {
                // Its ends differ by 0.16 in depth, so the stripes slant but stay parallel: the
                // middle one runs from −0.08 to 0.08, the next from 0.12 to 0.28.
                make.Tube([new(-0.3f, 0.42f, i * 0.2f - 0.08f), new(0.3f, 0.42f, i * 0.2f + 0.08f)], 0.04f, Dark);
            }
        }),
        Sweet("Heart", make => make.Cutout(Outlines.Heart(0.92f), 0.4f, new Vector3(0, 0.22f, 0.04f), Color.FromHex("C2533F"),
            new Vector3(90, 0, 0), 0.12f)),
    ];

    public static readonly Model[] Bonbons = [Wrapped(Bright.Cherry), Wrapped(Bright.Sun), Wrapped(Bright.Teal), Wrapped(Bright.Grape)];

    /// <summary>
    /// The ring takes 19 points, 20 degrees apart: the last, at 360, falls onto the first and
    /// closes it.
    /// </summary>
    public static readonly Model[] Jellies =
    [
        Sweet("Heart jelly", make =>
            make.Cutout(Outlines.Heart(0.92f), 0.34f, new Vector3(0, 0.2f, 0.04f), Bright.Tangerine, new Vector3(90, 0, 0), 0.12f)),
        Sweet("Ring jelly", make => make.Tube([.. Enumerable.Range(0, 19).Select(i => OnTop(0.28f, i * 20) with { Y = 0.2f })], 0.15f, Bright.Lime)),
        Sweet("Drop jelly", make => Round(make, Bright.Pink)),
        Sweet("Cube jelly", make => Square(make, Bright.Sky)),
    ];

    /// <summary>Caramels with an arrow of icing, in the order of <see cref="MazeDirection"/>.</summary>
    public static readonly Model[] Arrows = [Arrow(90), Arrow(-90), Arrow(0), Arrow(180)];

    /// <summary>Of the box in which they all lay, with its ribbon still on.</summary>
    public static readonly Model Lid = Sweet("Lid", make =>
    {
        // Slightly larger than the lid and shifted, so that it shows by 0.05 at the right and 0.11
        // at the near side, but not at the far one.
        make.Block(new Vector3(3.56f, 0.02f, 3.1f), new Vector3(0.02f, -0.02f, -0.06f), Shade, round: 0.01f);
        make.Block(new Vector3(3.5f, 0.3f, 3), default, Dark, round: 0.14f);
        // This panel and the ribbons start at the bottom, too, and each is a little higher than
        // the one before. Where the ribbons cross, 0.39 against 0.38 keeps their tops from
        // flickering in one plane.
        make.Block(new Vector3(3.2f, 0.34f, 2.7f), default, SweetBox.Wood, round: 0.1f);
        make.Block(new Vector3(0.46f, 0.38f, 3.03f), new Vector3(-0.7f, 0, 0), Ivory, round: 0.05f);
        make.Block(new Vector3(3.53f, 0.39f, 0.46f), new Vector3(0, 0, 0.45f), Ivory, round: 0.05f);
        foreach (int side in (int[])[-1, 1])
        {
            make.Ball(new Vector3(0.52f, 0.22f, 0.3f), new Vector3(-0.7f + side * 0.5f, 0.5f, 0.5f), Ivory, new Vector3(0, side * -14, side * 12));
            // The hollow of the loop: before both are tilted, its top at 0.76 stands just above
            // the loop's at 0.72, so a darker patch shows.
            make.Ball(new Vector3(0.3f, 0.1f, 0.14f), new Vector3(-0.7f + side * 0.56f, 0.66f, 0.5f), Color.FromHex("D8B98C"),
                new Vector3(0, side * -14, side * 12));
            make.Block(new Vector3(0.3f, 0.08f, 0.95f), new Vector3(-0.7f + side * 0.32f, 0.4f, -0.1f), Ivory,
                new Vector3(0, side * -28, 0), round: 0.03f);
        }

        make.Ball(new Vector3(0.2f, 0.2f, 0.22f), new Vector3(-0.7f, 0.6f, 0.5f), Ivory);
    });

    /// <summary>Round and flat, with room for four.</summary>
    public static readonly Model Tin = Sweet("Tin", make =>
    {
        make.Can(1.02f, 0.02f, new Vector3(0.01f, -0.02f, -0.03f), Shade, round: 0.01f);
        // The outline goes from the middle of the bottom out, up the wall, and back down inside to
        // a floor at 0.08.
        make.Turned([new(0, 0), new(1, 0), new(1, 0.3f), new(0.93f, 0.3f), new(0.9f, 0.08f), new(0, 0.08f)], default,
            Color.FromHex("B87A4C"), round: 0.03f, sides: 64);
        // Covers that floor, and at 0.905 reaches just into the wall, which leaves no gap around
        // it.
        make.Can(0.905f, 0.1f, default, Ivory);
    });

    private static Model Sweet(string name, Action<ModelBuilder> build) => new(name, make =>
    {
        make.CastsShadow = false;
        build(make);
    });

    private static Model Arrow(float turn) => Sweet("Arrow", make =>
    {
        make.Can(0.47f, 0.36f, default, Bright.Tangerine, round: 0.15f);
        // Only the icing turns, a little above the caramel's top at 0.36.
        make.Within(new Vector3(0, 0.38f, 0), new Vector3(0, -turn, 0), () =>
            make.Cutout([new(-0.1f, -0.27f), new(0.1f, -0.27f), new(0.1f, 0), new(0.29f, 0), new(0, 0.3f), new(-0.29f, 0), new(-0.1f, 0)],
                0.1f, default, Bright.White, new Vector3(90, 0, 0), 0.045f));
    });

    private static Model Wrapped(Color color) => Sweet("Bonbon", make =>
    {
        make.Ball(new Vector3(0.3f, 0.26f, 0.27f), new Vector3(0, 0.26f, 0), color);
        foreach (int side in (int[])[-1, 1])
        {
            // The narrow end starts at 0.25, inside the ball's 0.3, so the twist seems to grow out
            // of it.
            make.Turned([new(0.04f, 0), new(0.24f, 0.2f), new(0.2f, 0.24f), new(0, 0.14f)], new Vector3(side * 0.25f, 0.26f, 0),
                Color.Lerp(color, Color.White, 0.35f), new Vector3(0, 0, side * -90), round: 0.03f);
        }
    });

    private static void Square(ModelBuilder make, Color color) => make.Block(new Vector3(0.86f, 0.4f, 0.86f), default, color, round: 0.16f);

    /// <summary>
    /// The ball reaches from −0.28 to 0.48: its lower part is below the ground, which leaves a flat
    /// dome.
    /// </summary>
    private static void Round(ModelBuilder make, Color color) => make.Ball(new Vector3(0.43f, 0.38f, 0.43f), new Vector3(0, 0.1f, 0), color);

    private static Vector3 OnTop(float radius, float angle) =>
        new(MathF.Cos(angle * MathF.PI / 180) * radius, 0.42f, MathF.Sin(angle * MathF.PI / 180) * radius);
}
