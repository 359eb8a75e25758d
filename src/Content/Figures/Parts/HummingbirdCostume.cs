using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures.Parts;

/// <summary>A small bird of a hero: a hood with a beak, a crest, and feathers behind. The wings are <see cref="Wings"/>.</summary>
public static class HummingbirdCostume
{
    public static Action<FigureBuilder> Body(Color feathers, Color front) => make =>
    {
        make.Chest.Turned([new(0, -0.22f), new(0.1f, -0.22f), new(0.17f, -0.1f), new(0.2f, 0.08f), new(0.21f, 0.25f), new(0.12f, 0.42f),
            new(0, 0.45f)], default, feathers, round: 0.13f, sides: 22);
        make.Chest.Ball(new Vector3(0.14f, 0.2f, 0.08f), new Vector3(0, 0.2f, 0.145f), front, new Vector3(-4, 0, 0));

        // Feathers round the neck.
        for (int i = 0; i < 9; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 9);
            make.Chest.Ball(new Vector3(0.07f, 0.035f, 0.07f), new Vector3(cosine * 0.13f, 0.415f, sine * 0.13f), i % 2 == 0 ? front : feathers);
        }
    };

    public static Action<FigureBuilder> Hood(Color feathers, Color crest, Color beak) => make =>
    {
        make.Head.Turned([new(0, 0.4f), new(0.3f, 0.4f), new(0.345f, 0.43f), new(0.33f, 0.55f), new(0.2f, 0.66f), new(0, 0.68f)],
            new Vector3(0, 0, -0.02f), feathers, round: 0.14f, sides: 24);
        make.Head.Ball(new Vector3(0.335f, 0.3f, 0.24f), new Vector3(0, 0.26f, -0.13f), feathers);
        make.Head.Tube([new(0, 0.5f, 0.27f), new(0, 0.5f, 0.42f), new(0, 0.47f, 0.62f)], 0.045f, beak, 0.012f);
        foreach (float side in (float[])[-1, 1])
        {
            make.Head.Ball(0.05f, new Vector3(side * 0.15f, 0.56f, 0.25f), Bright.White);
            make.Head.Ball(0.031f, new Vector3(side * 0.15f, 0.565f, 0.283f), Bright.Ink);
        }

        for (int i = -1; i <= 1; i++)
        {
            make.Topping.Ball(new Vector3(0.055f, 0.2f, 0.04f), new Vector3(i * 0.12f, 0.22f, -0.1f),
                i == 0 ? crest : Color.Lerp(crest, Bright.White, 0.35f), new Vector3(-28, 0, -i * 32));
        }
    };

    public static Action<FigureBuilder> TailFeathers(Color one, Color other) => make =>
    {
        for (int i = -1; i <= 1; i++)
        {
            make.On(Skeleton.Tail).Ball(new Vector3(0.075f, 0.27f, 0.03f), new Vector3(i * 0.11f, -0.2f, -0.1f),
                i == 0 ? one : other, new Vector3(22, 0, i * 26));
        }
    };

    /// <summary>A leaf that grows outward from its joint.</summary>
    public static ModelPart Leaf(Color blade, Color veins, int side)
    {
        var make = new ModelBuilder { IsOffGround = true };
        make.Cutout([new(0, -0.05f), new(side * 0.3f, -0.19f), new(side * 0.62f, -0.1f), new(side * 0.86f, 0.14f), new(side * 0.6f, 0.24f),
            new(side * 0.25f, 0.2f), new(0, 0.07f)], 0.04f, default, blade, round: 0.018f);
        make.Tube([new(0, 0, 0), new(side * 0.4f, 0.04f, 0), new(side * 0.78f, 0.13f, 0)], 0.032f, veins, 0.018f);
        foreach (float at in (float[])[0.24f, 0.44f])
        {
            make.Tube([new(side * at, 0.02f, 0), new(side * (at + 0.13f), -0.08f, 0)], 0.024f, veins, 0.014f);
            make.Tube([new(side * at, 0.02f, 0), new(side * (at + 0.12f), 0.15f, 0)], 0.024f, veins, 0.014f);
        }

        return make.Build("Wing");
    }
}
