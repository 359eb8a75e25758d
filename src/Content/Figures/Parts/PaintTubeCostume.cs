using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures.Parts;

/// <summary>A tube of paint that somebody has squeezed, with its cap for a hat.</summary>
public static class PaintTubeCostume
{
    private const int Ridges = 16;

    /// <summary>Round at the shoulders and flat at the fold.</summary>
    public static Action<FigureBuilder> Tube(Color tin, Color label) => make =>
    {
        Squeeze(make.Chest, -0.17f, 0.44f, tin, 0);
        Squeeze(make.Chest, 0, 0.26f, label, 0.012f);
        make.Chest.Block(new Vector3(0.74f, 0.12f, 0.27f), new Vector3(0, -0.28f, 0), tin, round: 0.045f);
        make.Chest.Block(new Vector3(0.75f, 0.03f, 0.285f), new Vector3(0, -0.235f, 0), label, round: 0.013f);

        // A drop on the label.
        make.Chest.Ball(new Vector3(0.062f, 0.062f, 0.03f), new Vector3(0, 0.1f, 0.213f), tin);
        make.Chest.Cutout([new(-0.045f, 0), new(0.045f, 0), new(0, 0.105f)], 0.045f, new Vector3(0, 0.12f, 0.213f), tin, round: 0.012f);
    };

    public static Action<FigureBuilder> ScrewCap(Color cap, Color paint) => make =>
    {
        make.Head.Turned([new(0, 0.43f), new(0.36f, 0.43f), new(0.29f, 0.8f), new(0, 0.8f)], default, cap, round: 0.035f, sides: 24);
        for (int i = 0; i < Ridges; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / Ridges);
            make.Head.Rod(new(cosine * 0.352f, 0.49f, sine * 0.352f), new(cosine * 0.3f, 0.75f, sine * 0.3f), 0.024f, cap);
        }

        make.Topping.Ball(new Vector3(0.13f, 0.07f, 0.13f), new Vector3(0, 0.3f, 0), paint);
        make.Topping.Ball(new Vector3(0.075f, 0.07f, 0.075f), new Vector3(0.015f, 0.37f, 0), paint);
        make.Topping.Ball(new Vector3(0.032f, 0.06f, 0.032f), new Vector3(0.035f, 0.435f, 0), paint, new Vector3(0, 0, -22));
    };

    /// <summary>A brush as tall as its painter, slung over the shoulder.</summary>
    public static Action<FigureBuilder> Brush(Color handle, Color paint) => make =>
        make.On(Skeleton.Cloak).Within(new Vector3(0, -0.05f, -0.12f), new Vector3(0, 0, -38), () =>
    {
        ModelBuilder brush = make.On(Skeleton.Cloak);
        brush.Rod(new(0, -0.6f, 0), new(0, 0.5f, 0), 0.035f, handle, 0.05f);
        brush.Can(0.075f, 0.14f, new Vector3(0, 0.48f, 0), Bright.Silver, round: 0.02f);
        brush.Ball(new Vector3(0.1f, 0.17f, 0.075f), new Vector3(0, 0.72f, 0), Bright.Cream);
        brush.Ball(new Vector3(0.09f, 0.13f, 0.07f), new Vector3(0, 0.81f, 0), paint);
    });

    private static void Squeeze(ModelBuilder chest, float from, float to, Color color, float thicker) => chest.Sheet(at =>
    {
        float height = from + (to - from) * at.Y;
        float share = Math.Clamp((height + 0.25f) / 0.6f, 0, 1);
        share = share * share * (3 - 2 * share);
        float shoulder = Math.Clamp((height - 0.3f) / 0.16f, 0, 1);
        float narrower = MathF.Sqrt(1 - shoulder * shoulder * 0.85f);
        (float sine, float cosine) = MathF.SinCos(MathF.Tau * (0.25f - at.X));
        return new Vector3(
            -cosine * (float.Lerp(0.35f, 0.245f, share) + thicker) * narrower,
            height,
            sine * (float.Lerp(0.115f, 0.205f, share) + thicker) * narrower);
    }, 26, 12, color);
}
