using System.Numerics;
using Bravonauts.Content.Animation.Animals;

namespace Bravonauts.Content.Figures.Parts;

/// <summary>What birds are made of.</summary>
public static class Plumage
{
    public static Action<FigureBuilder> Body(Color feathers, Color breast) => make =>
    {
        make.Hips.Ball(new Vector3(0.23f, 0.22f, 0.34f), new Vector3(0, 0, 0.02f), feathers, default, low: Color.Lerp(feathers, breast, 0.6f));
        make.Chest.Ball(new Vector3(0.235f, 0.23f, 0.2f), new Vector3(0, -0.02f, 0.03f), breast);
        make.On(Skeleton.Tail).Ball(new Vector3(0.13f, 0.075f, 0.14f), new Vector3(0, -0.02f, 0.02f), feathers);
    };

    /// <summary>Three long feathers.</summary>
    public static Action<FigureBuilder> Tail(Color feathers, float length = 0.2f) => make =>
    {
        foreach (int side in (int[])[-1, 0, 1])
        {
            make.On(Skeleton.Tail).Ball(new Vector3(0.065f, 0.025f, length),
                new Vector3(side * 0.07f, 0.004f * (1 - Math.Abs(side)), -length * 0.72f), feathers, new Vector3(0, -side * 16, 0));
        }
    };

    /// <summary>Broad at the shoulder, with three feathers at the tip.</summary>
    public static Action<FigureBuilder> Wings(Color feathers, Color tips, float width = 1) => make => make.OnBoth("Arm", (wing, _) =>
    {
        const float half = Winged.HalfWing;
        wing.Ball(new Vector3(0.045f, half * 0.92f, 0.135f * width), new Vector3(0, -half * 0.72f, -0.04f), feathers);
        wing.Ball(new Vector3(0.038f, half * 0.8f, 0.11f * width), new Vector3(0, -half * 1.3f, -0.045f), feathers);
        for (int i = 0; i < 4; i++)
        {
            wing.Ball(new Vector3(0.026f, 0.15f, 0.048f * width), new Vector3(0, -half * (2.02f - i * 0.3f), -0.03f - i * 0.045f * width),
                i < 2 ? tips : feathers, new Vector3(12 + i * 14, 0, 0));
        }
    });

    public static Action<FigureBuilder> Claws(Color color) => make =>
    {
        make.OnBoth("Leg", (leg, _) => leg.Rod(new(0, 0.02f, 0), new(0, -Winged.LegLength / 2, 0), 0.028f, color));
        make.OnBoth("Shin", (leg, _) => leg.Rod(default, new(0, -Winged.LegLength / 2, 0), 0.028f, color));
        make.OnBoth("Foot", (foot, _) =>
        {
            foreach (int toe in (int[])[-1, 0, 1])
            {
                foot.Rod(new(0, 0, 0), new(toe * 0.065f, -0.006f, 0.11f - 0.015f * Math.Abs(toe)), 0.025f, color);
            }
        });
    };

    /// <summary>Between the eyes and the mouth, which stays free.</summary>
    public static Action<FigureBuilder> Beak(Color color, float length = 0.13f, float width = 0.065f) => make =>
        make.Head.Tube([new(0, 0.225f, 0.22f), new(0, 0.23f, 0.26f + length * 0.5f), new(0, 0.215f, 0.26f + length)], width, color, width * 0.35f);

    public static Action<FigureBuilder> Crest(Color color) => make =>
    {
        for (int i = 0; i < 3; i++)
        {
            make.Topping.Ball(new Vector3(0.04f, 0.12f - i * 0.02f, 0.055f), new Vector3(0, 0.05f - i * 0.02f, 0.04f - i * 0.07f), color,
                new Vector3(-20 - i * 22, 0, 0));
        }
    };

    /// <summary>Shimmering, as pigeons wear it.</summary>
    public static Action<FigureBuilder> Collar(Color color) => make =>
        make.Chest.Ball(new Vector3(0.2f, 0.1f, 0.19f), new Vector3(0, 0.1f, 0.1f), color, new Vector3(30, 0, 0));
}
