using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures.Parts;

/// <summary>Somebody who trusts nobody to play along: a drum on the back, cymbals for a hat, and a horn at the hip.</summary>
public static class OneManBandCostume
{
    /// <summary>Narrow at the shoulders, and wide where one sits.</summary>
    public static Action<FigureBuilder> Pear(Color coat, Color metal) => make =>
    {
        make.Hips.Ball(new Vector3(0.33f, 0.19f, 0.3f), new Vector3(0, -0.02f, 0), coat);
        make.Chest.Turned([new(0, -0.3f), new(0.3f, -0.28f), new(0.42f, -0.14f), new(0.41f, 0), new(0.29f, 0.2f), new(0.17f, 0.37f),
            new(0, 0.43f)], default, coat, round: 0.14f, sides: 26);
        make.Chest.Tube(Rings.Level(0.405f, -0.06f, 18), 0.034f, metal, steps: 2);
        for (int i = 0; i < 3; i++)
        {
            make.Chest.Ball(new Vector3(0.045f, 0.045f, 0.028f), new Vector3(0, 0.27f - i * 0.12f, 0.228f + i * 0.07f), metal);
        }

        // A horn to squeeze, where the right hand finds it.
        make.Hips.Within(new Vector3(0.34f, 0.02f, 0.16f), new Vector3(62, 34, 0), () =>
        {
            make.Hips.Turned([new(0, 0.3f), new(0.13f, 0.3f), new(0.06f, 0.16f), new(0.035f, 0), new(0, 0)], default, metal, round: 0.01f, sides: 16);
            make.Hips.Ball(0.085f, new Vector3(0, -0.07f, 0), Bright.Ink);
        });
    };

    /// <summary>A bass drum, and the strap that carries it.</summary>
    public static Action<FigureBuilder> DrumOnBack(Color shell, Color metal) => make =>
    {
        make.Chest.Within(new Vector3(0, 0.14f, -0.5f), new Vector3(90, 0, 0), () =>
        {
            make.Chest.Can(0.42f, 0.26f, new Vector3(0, -0.13f, 0), shell, round: 0.03f);
            make.Chest.Can(0.44f, 0.06f, new Vector3(0, 0.08f, 0), metal, round: 0.02f);
            make.Chest.Can(0.44f, 0.06f, new Vector3(0, -0.14f, 0), metal, round: 0.02f);
            make.Chest.Can(0.38f, 0.03f, new Vector3(0, 0.125f, 0), Bright.Cream, round: 0.01f);
            make.Chest.Can(0.38f, 0.03f, new Vector3(0, -0.16f, 0), Bright.Cream, round: 0.01f);
        });
    };

    /// <summary>One cymbal sits on the head, the other one hops on it.</summary>
    public static Action<FigureBuilder> CymbalHat(Color cap, Color metal) => make =>
    {
        make.Head.Turned([new(0, 0.42f), new(0.31f, 0.42f), new(0.355f, 0.45f), new(0.26f, 0.6f), new(0, 0.64f)], default,
            cap, round: 0.08f, sides: 22);
        make.Head.Turned([new(0, 0.66f), new(0.12f, 0.65f), new(0.5f, 0.585f), new(0.5f, 0.565f), new(0, 0.6f)], default,
            metal, round: 0.008f, sides: 28);
        make.Topping.Rod(new Vector3(0, 0.08f, 0), new Vector3(0, 0.26f, 0), 0.024f, cap);
        make.Topping.Turned([new(0, 0.2f), new(0.1f, 0.2f), new(0.42f, 0.13f), new(0.42f, 0.15f), new(0.11f, 0.245f), new(0, 0.25f)],
            default, metal, round: 0.008f, sides: 28);
        make.Topping.Ball(0.06f, new Vector3(0, 0.3f, 0), cap);
    };
}
