/*
 * Describes food as models put together from simple solids: turned profiles, flat cutouts, balls,
 * cans, rods and tubes. Each field pairs a name with a callback that draws on the builder it is
 * given, with Y as height and the smaller Z as the side that faces the child. Finish is a setting
 * on the builder for the pieces drawn after it, so glowing and glass pieces come last. The two ice
 * creams share AddIceCream; the others draw themselves.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Props;

/// <summary>Food and drink, about as large as a figure's head so that small fingers find it.</summary>
public static class Food
{
    public static readonly Model Apple = new("Apple", make =>
    {
        // The points are radius and height. The outline starts and ends on the axis, at 0.05 and
        // 0.35, while its lowest and highest points lie beside it, which gives the apple a dimple
        // below and above. The stem starts at 0.34, just under the upper dimple.
        make.Turned([new(0, 0.05f), new(0.13f, 0), new(0.27f, 0.17f), new(0.25f, 0.36f), new(0.11f, 0.43f), new(0, 0.35f)], default,
            Bright.Cherry, round: 0.13f, sides: 20);
        make.Rod(new Vector3(0, 0.34f, 0), new Vector3(0.03f, 0.5f, 0), 0.02f, Bright.Chocolate);
        make.Ball(new Vector3(0.1f, 0.02f, 0.05f), new Vector3(0.12f, 0.48f, 0), Bright.Leaf, new Vector3(0, 0, 20));
    });

    /// <summary>Stands on its long side, turned so that one sees what is inside.</summary>
    public static readonly Model Sandwich = new("Sandwich", make =>
    {
        const float turn = 28;
        // The direction in which the layers are stacked. It is turned by the same angle as the
        // layers themselves; with a different angle they would slide sideways against each other.
        Vector3 through = Vector3.Transform(Vector3.UnitZ, Rotations.FromEuler(0, turn, 0));
        // The front of the next layer, moved on by each AddLayer call, so the order of the calls
        // is the order from front to back. The thicknesses add up to 0.38, which takes the stack
        // from -0.2 to 0.18. Its middle is therefore -0.01, where the crumb is centred; being 0.43
        // thick, the crumb stands out 0.025 on both sides.
        float depth = -0.2f;
        AddLayer(0.12f, 1, Bright.Toffee);
        AddLayer(0.05f, 1.1f, Bright.Lime);
        AddLayer(0.05f, 1, Bright.Cherry);
        AddLayer(0.04f, 1.08f, Bright.Sun);
        AddLayer(0.12f, 1, Bright.Toffee);

        // The crumb inside the crust.
        make.Cutout(Triangle(0.8f), 0.43f, new Vector3(0, 0.235f, 0) - through * 0.01f, Bright.Cream, new Vector3(0, turn, 0), round: 0.02f);

        void AddLayer(float thickness, float size, Color color)
        {
            // A cutout is placed by its middle, hence half the thickness: the first crust is
            // centred at -0.14, the layer after it at -0.055. The height 0.235 brings the long
            // side of a triangle of size 1, at -0.216, just above the ground.
            make.Cutout(Triangle(size), thickness, new Vector3(0, 0.235f, 0) + through * (depth + thickness / 2), color,
                new Vector3(0, turn, 0), round: thickness * 0.35f);
            depth += thickness;
        }

        static Vector2[] Triangle(float size) =>
            [size * new Vector2(-0.36f, -0.216f), size * new Vector2(0.36f, -0.216f), size * new Vector2(0, 0.36f)];
    });

    public static readonly Model Cake = new("Cake", make =>
    {
        make.Can(0.5f, 0.04f, default, Bright.Sky, round: 0.02f);
        // The height reached so far. The four layers raise it from 0.04 to 0.18, 0.23, 0.36 and
        // 0.44, and whatever decorates the cake is placed from the final value, so a changed layer
        // carries the decoration with it.
        float top = 0.04f;
        foreach ((float height, float radius, Color color) in (ReadOnlySpan<(float, float, Color)>)[(0.14f, 0.4f, Bright.Honey),
            (0.05f, 0.41f, Bright.Rose), (0.13f, 0.4f, Bright.Honey), (0.08f, 0.42f, Bright.White)])
        {
            // Turned by 90 degrees the circle lies flat and its thickness becomes the height.
            make.Cutout(Outlines.Circle(radius), height, new Vector3(0, top + height / 2, 0), color, new Vector3(90, 0, 0), round: 0.025f);
            top += height;
        }

        for (int i = 0; i < 8; i++)
        {
            (float sine, float cosine) = MathF.SinCos(float.DegreesToRadians(77 + i * 45));
            // With an even number of balls the two colours alternate all the way round; an odd
            // number would put two cherries side by side.
            make.Ball(0.065f, new Vector3(cosine * 0.3f, top + 0.04f, -sine * 0.3f), i % 2 == 0 ? Bright.Cherry : Bright.Pink);
        }

        make.Can(0.03f, 0.22f, new Vector3(0, top, 0), Bright.Teal, round: 0.01f);
        make.Finish = Finish.Glowing;
        // The candle ends 0.22 above the cake, and the flame, centred at 0.28 with a half height
        // of 0.06, begins right there.
        make.Ball(new Vector3(0.035f, 0.06f, 0.035f), new Vector3(0, top + 0.28f, 0), Bright.Sun);
    });

    public static readonly Model Melon = new("Melon slice", make =>
    {
        // As high as the largest radius, so that the rind touches the ground.
        var middle = new Vector3(0, 0.4f, 0);
        // From rind to flesh the radius shrinks and the thickness grows by 0.02 a step. Each inner
        // layer thus stands out 0.01 on both faces and leaves a rim of the one before it in sight;
        // with equal thickness the faces would coincide.
        make.Cutout(Half(0.4f), 0.16f, middle, Bright.Leaf, round: 0.03f);
        make.Cutout(Half(0.36f), 0.18f, middle, Bright.Cream, round: 0.02f);
        make.Cutout(Half(0.33f), 0.2f, middle, Color.FromHex("F5525A"), round: 0.03f);
        foreach (Vector2 seed in (ReadOnlySpan<Vector2>)[new(-0.2f, -0.09f), new(0.21f, -0.1f), new(-0.1f, -0.2f), new(0.1f, -0.21f)])
        {
            // Half of the flesh's thickness of 0.2 puts the seeds on its front face.
            make.Ball(new Vector3(0.018f, 0.03f, 0.012f), middle + new Vector3(seed, -0.1f), Bright.Ink);
        }

        static Vector2[] Half(float radius) => Outlines.Pie(radius, 180, 360)[1..];
    });

    public static readonly Model Cookie = new("Cookie", make =>
    {
        // Centred at the height of its own radius, so it stands on its edge.
        make.Cutout(Outlines.Circle(0.27f), 0.1f, new Vector3(0, 0.27f, 0), Bright.Honey, new Vector3(-8, 0, 0), round: 0.045f);
        foreach (Vector2 chip in (ReadOnlySpan<Vector2>)[new(-0.12f, 0.1f), new(0.02f, 0), new(-0.1f, -0.12f), new(0.13f, -0.1f),
            new(0, 0.17f), new(-0.2f, -0.01f)])
        {
            make.Ball(new Vector3(0.035f, 0.035f, 0.025f), new Vector3(chip.X, 0.27f + chip.Y, -0.05f + chip.Y * 0.14f), Bright.Chocolate);
        }
    });

    /// <summary>Stands on its crust.</summary>
    public static readonly Model Pizza = new("Pizza slice", make => make.Within(new Vector3(0, 0.38f, 0), new Vector3(8, 0, 180), () =>
    {
        // Drawn with the tip down; the half turn about Z set outside puts the tip up and the crust
        // below. That turn leaves Z alone, so smaller Z still means nearer to the child for the
        // toppings.
        Vector2[] outline = [new(-0.3f, 0.25f), new(0, -0.38f), new(0.3f, 0.25f)];
        make.Cutout(outline, 0.07f, default, Bright.Honey, round: 0.025f);
        make.Cutout(Array.ConvertAll(outline, place => place * 0.88f), 0.05f, new Vector3(0, 0, -0.025f), Bright.Sun, round: 0.02f);
        make.Tube([new(-0.29f, 0.27f, 0), new(0, 0.33f, 0), new(0.29f, 0.27f, 0)], 0.065f, Bright.Toffee);
        foreach (Vector2 slice in (ReadOnlySpan<Vector2>)[new(-0.12f, 0.14f), new(0.12f, 0.12f), new(0, -0.04f)])
        {
            make.Cutout(Outlines.Circle(0.07f, 14), 0.03f, new Vector3(slice, -0.055f), Bright.Cherry, round: 0.01f);
        }
    }));

    public static readonly Model Cupcake = new("Cupcake", make =>
    {
        make.Turned([new(0, 0), new(0.15f, 0), new(0.21f, 0.2f), new(0, 0.2f)], default, Bright.Sky, round: 0.02f, sides: 14);
        for (int i = 0; i < 3; i++)
        {
            // Each ball is 0.065 smaller and 0.09 higher than the last: radii 0.25, 0.185 and
            // 0.12.
            make.Ball(new Vector3(0.25f - i * 0.065f, 0.085f, 0.25f - i * 0.065f), new Vector3(0, 0.24f + i * 0.09f, 0), Bright.Rose);
        }

        make.Ball(0.065f, new Vector3(0, 0.52f, 0), Bright.Cherry);
        Color[] sprinkles = [Bright.Sun, Bright.Teal, Bright.White];
        for (int i = 0; i < 9; i++)
        {
            // The remainder sets both height and colour, so each colour keeps to one level. Higher
            // levels lie closer to the axis, following the icing: 0.2, 0.152 and 0.104 away from
            // it.
            float up = i % 3 * 0.06f;
            Vector2 beside = Sunflower.Way(i) * (0.2f - up * 0.8f);
            make.Ball(0.02f, new Vector3(beside.X, 0.32f + up, beside.Y), sprinkles[i % 3]);
        }
    });

    public static readonly Model IceCream = new("Ice cream", make => AddIceCream(make, [Bright.Pink, Bright.Cream, Bright.Toffee]));

    public static readonly Model LittleIceCream = new("Little ice cream", make => AddIceCream(make, [Bright.Pink]));

    public static readonly Model HotDog = new("Hot dog", make =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Tube([new(-0.24f, 0.12f, side * 0.08f), new(0.24f, 0.12f, side * 0.08f)], 0.115f, Bright.Honey);
        }

        make.Tube([new(-0.32f, 0.22f, 0), new(0, 0.2f, 0), new(0.32f, 0.22f, 0)], 0.085f, Color.FromHex("D5553B"));
        // Nine points from -0.26 to 0.26 along X, with Z changing between -0.04 and 0.04, make the
        // zigzag.
        make.Tube([.. Enumerable.Range(0, 9).Select(i => new Vector3((i - 4) * 0.065f, 0.3f, i % 2 * 0.08f - 0.04f))], 0.02f, Bright.Sun, steps: 2);
    });

    public static readonly Model Banana = new("Banana", make =>
    {
        make.Tube([new(-0.29f, 0.32f, 0), new(-0.19f, 0.13f, 0), new(0.02f, 0.09f, 0), new(0.24f, 0.2f, 0)], 0.085f, Bright.Sun, 0.07f);
        make.Tube([new(-0.27f, 0.29f, 0), new(-0.33f, 0.43f, 0)], 0.035f, Bright.Toffee);
        make.Ball(0.045f, new Vector3(0.29f, 0.24f, 0), Bright.Chocolate);
    });

    public static readonly Model Juice = new("Juice", make =>
    {
        make.Can(0.145f, 0.36f, new Vector3(0, 0.03f, 0), Bright.Tangerine, round: 0.02f);
        make.Rod(new Vector3(-0.05f, 0.08f, 0), new Vector3(0.1f, 0.66f, 0), 0.022f, Bright.Pink);
        make.Cutout(Outlines.Circle(0.1f, 16), 0.03f, new Vector3(-0.14f, 0.44f, -0.05f), Bright.Tangerine, round: 0.01f);
        make.Finish = Finish.Glass;
        // The profile ends at the rim without going back to the axis, so the glass is open above
        // and the straw can stick out. The juice, 0.145 wide from the axis, fits inside the wall's
        // 0.155.
        make.Turned([new(0, 0), new(0.155f, 0), new(0.175f, 0.46f)], default, Bright.White, round: 0.03f, sides: 16);
    });

    public static readonly Model Lemonade = new("Lemonade", make =>
    {
        make.Turned([new(0, 0.03f), new(0.2f, 0.03f), new(0.24f, 0.2f), new(0.2f, 0.42f), new(0, 0.42f)], default, Bright.Lime, round: 0.05f);
        make.Cutout(Outlines.Circle(0.1f, 16), 0.03f, new Vector3(0.03f, 0.46f, -0.08f), Bright.Sun, new Vector3(35, 0, 0), round: 0.01f);
        // The handle is drawn before the finish changes, so it is not glass like the jug.
        make.Tube([new(0.22f, 0.42f, 0), new(0.42f, 0.38f, 0), new(0.4f, 0.16f, 0), new(0.24f, 0.12f, 0)], 0.035f, Bright.White);
        make.Finish = Finish.Glass;
        make.Turned([new(0, 0), new(0.23f, 0), new(0.27f, 0.2f), new(0.22f, 0.56f)], default, Bright.White, round: 0.05f);
    });

    /// <summary>
    /// Draws a cone, its collar and up to three scoops. One scoop sits in the middle; otherwise the
    /// first two lie side by side and the third on top. A fourth colour would run past the end of
    /// the places, and an empty array gives a bare cone.
    /// </summary>
    private static void AddIceCream(ModelBuilder make, Color[] scoops)
    {
        make.Turned([new(0, 0), new(0.03f, 0), new(0.15f, 0.34f), new(0, 0.34f)], default, Bright.Honey, round: 0.02f, sides: 14);
        make.Can(0.165f, 0.05f, new Vector3(0, 0.31f, 0), Bright.Toffee, round: 0.02f);
        (float X, float Y)[] places = scoops.Length == 1 ? [(0, 0.42f)] : [(-0.1f, 0.42f), (0.11f, 0.43f), (0, 0.6f)];
        for (int i = 0; i < scoops.Length; i++)
        {
            make.Ball(0.145f, new Vector3(places[i].X, places[i].Y, 0), scoops[i]);
        }
    }
}
