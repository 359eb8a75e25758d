using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures.Parts;

/// <summary>Arms, hands, legs and feet.</summary>
public static class Limbs
{
    private const float ArmLength = Skeleton.UpperArmLength + Skeleton.ForearmLength;

    /// <summary>Round, because who sits shows it to the child.</summary>
    private static readonly Vector2[] Sole =
        [.. Enumerable.Range(0, 12).Select(i => MathF.SinCos(MathF.Tau * (i + 0.5f) / 12))
            .Select(corner => new Vector2(corner.Cos * 0.122f, corner.Sin * 0.17f))];

    public static Action<FigureBuilder> Arms(Color sleeves, Color? gloves = null, Color? cuffs = null, float width = 0.088f) => make =>
    {
        make.OnBoth("Arm", (arm, side) =>
            arm.Tube([new(side * -0.03f, 0.01f, 0), new(0, -0.07f, 0), new(0, -0.16f, 0), new(0, -0.24f, 0), new(0, -ArmLength + 0.05f, 0)],
                width, sleeves, width * 0.92f, steps: 2));
        make.OnBoth("Forearm", (arm, _) =>
            arm.Can(width * 1.13f, 0.065f, new Vector3(0, -Skeleton.ForearmLength + 0.035f, 0), cuffs ?? sleeves, round: 0.03f));
        make.OnBoth("Hand", (hand, side) =>
        {
            hand.Ball(new Vector3(0.102f, 0.105f, 0.1f), new Vector3(0, -0.005f, 0), gloves ?? make.Figure.Skin);
            hand.Ball(new Vector3(0.04f, 0.056f, 0.04f), new Vector3(side * -0.055f, 0.015f, 0.085f),
                gloves ?? make.Figure.Skin, new Vector3(-20, 0, 0));
        });
    };

    public static Action<FigureBuilder> Legs(Color trousers, Color boots, Color? soles = null, float width = 0.105f) => make =>
    {
        make.OnBoth("Leg", (leg, _) =>
            leg.Tube([new(0, 0.03f, 0), new(0, -0.08f, 0), new(0, -0.17f, 0), new(0, -0.25f, 0),
                new(0, -Skeleton.ThighLength - Skeleton.ShinLength + 0.05f, 0)], width, trousers, width * 0.95f, steps: 2));
        make.OnBoth("Foot", (foot, _) =>
        {
            float ground = -Skeleton.AnkleHeight;
            foot.Can(width * 1.1f, 0.12f, new Vector3(0, ground + 0.05f, 0), boots, round: 0.035f);
            foot.Ball(new Vector3(0.12f, 0.095f, 0.165f), new Vector3(0, ground + 0.096f, 0.055f), boots);
            foot.Cutout(Sole, 0.045f, new Vector3(0, ground + 0.0225f, 0.05f), soles ?? Color.Lerp(boots, Bright.Ink, 0.28f),
                new Vector3(90, 0, 0), 0.015f);
        });
    };
}
