using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures.Parts;

/// <summary>What animals have and people don't.</summary>
public static class Beasts
{
    public static Action<FigureBuilder> CatEars(Color fur, Color inside) => make =>
    {
        Color stripe = Color.Lerp(fur, Bright.Chocolate, 0.4f);
        foreach (float side in (float[])[-1, 1])
        {
            make.Head.Within(new Vector3(side * 0.2f, 0.44f, -0.03f), new Vector3(0, 0, side * -16), () =>
            {
                make.Head.Cutout([new(-0.15f, -0.05f), new(0.15f, -0.05f), new(side * 0.03f, 0.26f)], 0.1f, default, fur, round: 0.045f);
                make.Head.Cutout([new(-0.08f, -0.02f), new(0.08f, -0.02f), new(side * 0.02f, 0.17f)], 0.05f, new Vector3(0, 0, 0.04f), inside, round: 0.02f);
            });
            make.Head.Ball(new Vector3(0.05f, 0.075f, 0.05f), new Vector3(side * 0.32f, 0.16f, 0.06f), fur, new Vector3(0, 0, side * 50));
        }

        for (int i = -1; i <= 1; i++)
        {
            make.Head.Ball(new Vector3(0.028f, 0.03f, 0.11f), new Vector3(i * 0.085f, 0.515f, 0.05f), stripe);
        }
    };

    /// <summary>A pear of fur with a light front.</summary>
    public static Action<FigureBuilder> Belly(Color fur, Color front) => make =>
    {
        make.Chest.Turned([new(0, -0.2f), new(0.2f, -0.2f), new(0.31f, -0.04f), new(0.27f, 0.18f), new(0.17f, 0.4f), new(0, 0.42f)], default, fur, round: 0.17f, sides: 22);
        make.Chest.Ball(new Vector3(0.2f, 0.25f, 0.1f), new Vector3(0, 0.05f, 0.225f), front, new Vector3(-9, 0, 0));
    };

    public static Action<FigureBuilder> Tail(Color fur, Color tip) => make =>
    {
        ModelBuilder tail = make.On(Skeleton.Tail);
        tail.Tube([new(0, -0.06f, -0.05f), new(0.16f, -0.1f, -0.24f), new(0.38f, 0.02f, -0.3f), new(0.46f, 0.26f, -0.28f), new(0.4f, 0.45f, -0.26f)], 0.07f, fur, 0.075f);
        tail.Ball(new Vector3(0.085f, 0.11f, 0.085f), new Vector3(0.385f, 0.5f, -0.26f), tip, new Vector3(0, 0, 15));
    };
}
