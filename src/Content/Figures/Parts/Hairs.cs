/*
 * Builds hairstyles as actions that add shapes to make.Hair, with only the loose end of Ponytail
 * on make.Topping. Short, Bob and Curls lay Crown down first as a cover and put their own locks on
 * it. Buns and Ponytail start from Short, and Plaits starts from Tufts: the first pair of brackets
 * makes the recipe and the second runs it at once on the same builder. A change to Crown, Short or
 * Tufts therefore shows in several styles.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures.Parts;

/// <summary>Hair leaves the brows free.</summary>
public static class Hairs
{
    /// <summary>What looks out from under a cap.</summary>
    public static Action<FigureBuilder> Tufts(Color color) => make =>
    {
        // It reaches up to 0.28 + 0.24 = 0.52 and leaves the crown bare, so a cap such as
        // Hats.Woolly, which rises to 0.73, covers its upper edge.
        make.Hair.Ball(new Vector3(0.3f, 0.24f, 0.14f), new Vector3(0, 0.28f, -0.17f), color);
        foreach (float side in (float[])[-1, 1])
        {
            make.Hair.Ball(new Vector3(0.05f, 0.13f, 0.1f), new Vector3(side * 0.285f, 0.33f, -0.04f), color, new Vector3(0, 0, side * 6));
        }
    };

    public static Action<FigureBuilder> Short(Color color) => make =>
    {
        Crown(make, color);
        make.Hair.Ball(new Vector3(0.2f, 0.085f, 0.1f), new Vector3(0.11f, 0.515f, 0.19f), color, new Vector3(15, 0, 12));
        make.Hair.Ball(new Vector3(0.13f, 0.07f, 0.09f), new Vector3(-0.16f, 0.515f, 0.18f), color, new Vector3(15, 0, -18));
        make.Hair.Ball(new Vector3(0.045f, 0.075f, 0.045f), new Vector3(-0.03f, 0.6f, -0.1f), color, new Vector3(-30, 0, 40));
    };

    public static Action<FigureBuilder> Bob(Color color) => make =>
    {
        Crown(make, color);
        make.Hair.Add(Shapes.Box(new Vector3(0.72f, 0.46f, 0.34f), 0.14f, 2), new Vector3(0, 0.24f, -0.15f), color);
        make.Hair.Ball(new Vector3(0.29f, 0.075f, 0.09f), new Vector3(0, 0.505f, 0.19f), color, new Vector3(12, 0, 0));
        foreach (float side in (float[])[-1, 1])
        {
            make.Hair.Ball(new Vector3(0.075f, 0.23f, 0.13f), new Vector3(side * 0.315f, 0.24f, 0.03f), color, new Vector3(0, 0, side * -4));
        }
    };

    public static Action<FigureBuilder> Buns(Color color, Color ties) => make =>
    {
        Short(color)(make);
        foreach (float side in (float[])[-1, 1])
        {
            make.Hair.Ball(0.145f, new Vector3(side * 0.29f, 0.6f, -0.06f), color);
            make.Hair.Ball(new Vector3(0.09f, 0.035f, 0.09f), new Vector3(side * 0.215f, 0.53f, -0.06f), ties, new Vector3(0, 0, side * -45));
        }
    };

    public static Action<FigureBuilder> Curls(Color color) => make =>
    {
        Crown(make, color);
        for (int i = 0; i < 26; i++)
        {
            float height = 1 - i / 20f;
            // Without the lower limit the first curl, at height 1, would have radius 0. The limit
            // gives it 0.22 and touches no other curl, since the second already has 1 - 0.95 *
            // 0.95 = 0.0975.
            float radius = MathF.Sqrt(MathF.Max(0.05f, 1 - height * height));
            Vector2 beside = Sunflower.Way(i) * radius;
            var place = new Vector3(beside.X * 0.32f, 0.38f + height * 0.21f, -0.03f + beside.Y * 0.26f);
            // Leaves out curls that are both low and in front, as they would hang over the face.
            // Up to i = 8 a curl is above 0.5 and stays wherever it points.
            if (place.Z < 0.1f || place.Y > 0.5f)
            {
                make.Hair.Ball(0.105f, place, color);
            }
        }
    };

    public static Action<FigureBuilder> Ponytail(Color color, Color tie) => make =>
    {
        Short(color)(make);
        make.Hair.Ball(0.075f, new Vector3(0, 0.47f, -0.3f), tie);
        // This hangs on Topping, so it moves with that bone and not with the tie. Heights count
        // from another origin here: the tail's start at -0.07 belongs to the tie at 0.47.
        make.Topping.Tube([new(0, -0.07f, -0.3f), new(0.06f, -0.03f, -0.46f), new(0.14f, -0.2f, -0.54f), new(0.2f, -0.38f, -0.5f)], 0.095f,
            color, 0.045f);
    };

    /// <summary>Two plaits that look out from under any hat.</summary>
    public static Action<FigureBuilder> Plaits(Color color, Color ties) => make =>
    {
        Tufts(color)(make);
        foreach (float side in (float[])[-1, 1])
        {
            for (int i = 0; i < 3; i++)
            {
                // Radii shrink from 0.078 to 0.062 and the balls are 0.095 apart, less than two
                // radii, so they join into one plait that drifts outwards.
                make.Hair.Ball(0.078f - i * 0.008f, new Vector3(side * (0.325f + i * 0.022f), 0.19f - i * 0.095f, -0.02f), color);
            }

            make.Hair.Ball(new Vector3(0.05f, 0.028f, 0.05f), new Vector3(side * 0.385f, -0.06f, -0.02f), ties);
            make.Hair.Ball(new Vector3(0.05f, 0.06f, 0.05f), new Vector3(side * 0.395f, -0.115f, -0.02f), color);
        }
    };

    /// <summary>Nothing on top, and a wreath round it.</summary>
    public static Action<FigureBuilder> Wreath(Color color) => make =>
    {
        // The angle runs from half a turn to a full one, where the sine is never above zero, so
        // the wreath goes from ear to ear round the back. At i = 4 it is furthest back, at z =
        // -0.22.
        for (int i = 0; i <= 8; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.PI * (1 + i / 8f));
            make.Hair.Ball(new Vector3(0.085f, 0.095f, 0.085f), new Vector3(cosine * 0.285f, 0.3f, sine * 0.24f + 0.02f), color);
        }
    };

    /// <summary>Covers the head from the forehead to the neck.</summary>
    private static void Crown(FigureBuilder make, Color color) =>
        make.Hair.Add(Shapes.Box(new Vector3(0.68f, 0.44f, 0.48f), 0.2f, 3), new Vector3(0, 0.375f, -0.075f), color);
}
