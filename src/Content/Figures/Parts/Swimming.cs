/*
 * Builds sea animals from simple solids hung on a figure's bones. Each method draws nothing itself
 * but returns an action that does so once it is given a FigureBuilder, so parts can be chosen and
 * coloured first. The parts share no state, yet their numbers depend on one another: bands and
 * fins are placed to fit the trunk that Body makes.
 */
using System.Numerics;
using Bravonauts.Content.Animation.Animals;

namespace Bravonauts.Content.Figures.Parts;

/// <summary>What fish and whales are made of. The head is the front of the body.</summary>
public static class Swimming
{
    public static Action<FigureBuilder> Body(Color skin, Color belly) => make =>
    {
        Color low = Color.Lerp(skin, belly, 0.85f);
        make.Hips.Ball(new Vector3(0.315f, 0.29f, 0.46f), new Vector3(0, 0, -0.02f), skin, default, low);
        make.On(Skeleton.Tail).Ball(new Vector3(0.2f, 0.19f, 0.34f), new Vector3(0, 0, -0.04f), skin, default, low);
        make.On(FourLegs.TailMiddle).Ball(new Vector3(0.1f, 0.1f, 0.24f), new Vector3(0, 0, -0.02f), skin, default, low);
    };

    /// <summary>Upright as a fish's, or level as a whale's.</summary>
    public static Action<FigureBuilder> TailFin(Color color, bool isLevel) => make =>
    {
        // Two lobes mirrored by side, one up and one down. The quarter turn about z for a level
        // fin lays that same pair to the left and right.
        foreach (int side in (int[])[-1, 1])
        {
            make.On(FourLegs.TailTip).Within(default, new Vector3(0, 0, isLevel ? 90 : 0), () =>
            {
                make.On(FourLegs.TailTip)
                    .Ball(new Vector3(0.034f, 0.2f, 0.095f), new Vector3(0, side * 0.14f, -0.09f), color, new Vector3(side * -34, 0, 0));
            });
        }
    };

    /// <summary>
    /// Size and offset grow by the same factor, so a longer fin reaches farther from the arm bone.
    /// </summary>
    public static Action<FigureBuilder> SideFins(Color color, float length = 1) => make => make.OnBoth("Arm", (fin, _) =>
        fin.Ball(new Vector3(0.035f, Finned.FinLength * 1.25f * length, 0.095f), new Vector3(0, -Finned.FinLength * length, -0.02f), color));

    public static Action<FigureBuilder> BackFin(Color color, float height = 0.15f) => make =>
    {
        // Three overlapping lobes, lower towards the tail: at height 0.15 they measure 0.15, 0.12
        // and 0.09, at z 0.04, -0.08 and -0.2.
        for (int i = 0; i < 3; i++)
        {
            make.On(Skeleton.Cloak).Ball(new Vector3(0.035f, height * (1 - i * 0.2f), 0.09f),
                new Vector3(0, 0.02f - i * 0.02f, 0.04f - i * 0.12f), color, new Vector3(-26, 0, 0));
        }
    };

    /// <summary>Rings round the body.</summary>
    public static Action<FigureBuilder> Bands(Color color) => make =>
    {
        make.Hips.Ball(new Vector3(0.318f, 0.296f, 0.1f), new Vector3(0, 0, -0.12f), color);
        // As wide as Body's tail ball, but 0.08 behind its centre, where that has narrowed, so the
        // ring shows.
        make.On(Skeleton.Tail).Ball(new Vector3(0.2f, 0.19f, 0.08f), new Vector3(0, 0, -0.12f), color);
    };

    /// <summary>A small fountain on the head, as toy whales have it.</summary>
    public static Action<FigureBuilder> Spout(Color water) => make =>
    {
        make.Topping.Rod(new(0, -0.03f, 0), new(0, 0.12f, 0), 0.035f, water);
        foreach (int side in (int[])[-1, 1])
        {
            make.Topping.Tube([new(0, 0.08f, 0), new(side * 0.06f, 0.2f, 0), new(side * 0.15f, 0.2f, 0), new(side * 0.19f, 0.12f, 0)],
                0.035f, water, 0.045f);
        }
    };
}
