using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures.Parts;

/// <summary>An upright scrubbing brush, with a pail of suds at its side.</summary>
public static class BrushCostume
{
    /// <summary>The wooden back of the brush, with a fringe of bristles where others wear a coat's hem.</summary>
    public static Action<FigureBuilder> Body(Color wood, Color bristles) => make =>
    {
        make.Chest.Add(Shapes.Box(new Vector3(0.5f, 0.56f, 0.34f), 0.15f, 3), new Vector3(0, 0.19f, 0), wood);
        make.Chest.Tube(Rings.Level(0.13f, 0.43f, 12), 0.045f, bristles, steps: 2);
        make.Hips.Block(new Vector3(0.42f, 0.14f, 0.3f), new Vector3(0, -0.01f, 0), wood, round: 0.06f);
        Tufts(make.Hips, new Vector2(0.235f, 0.17f), count: 13, from: 0.02f, length: -0.2f, spread: 1.25f, radius: 0.062f, bristles);
    };

    /// <summary>Short, dense and flat on top, on a band of wood.</summary>
    public static Action<FigureBuilder> BristleHair(Color wood, Color bristles) => make =>
    {
        make.Head.Turned([new(0, 0.42f), new(0.335f, 0.42f), new(0.35f, 0.48f), new(0.335f, 0.55f), new(0, 0.55f)], default,
            wood, round: 0.05f, sides: 24);
        Tufts(make.Head, new Vector2(0.27f, 0.24f), count: 12, from: 0.52f, length: 0.25f, spread: 1.2f, radius: 0.07f, bristles);
        Tufts(make.Head, new Vector2(0.14f, 0.12f), count: 6, from: 0.52f, length: 0.29f, spread: 1.15f, radius: 0.075f, bristles);
        make.Head.Rod(new(0, 0.52f, 0), new(0, 0.82f, 0), 0.065f, bristles, 0.08f);
    };

    /// <summary>It hangs at the hip and is always a little too full.</summary>
    public static Action<FigureBuilder> SudsPail(Color pail, Color handle) => make =>
        make.Hips.Within(new Vector3(-0.36f, -0.2f, 0.02f), new Vector3(0, 0, -6), () =>
    {
        make.Hips.Turned([new(0, 0), new(0.095f, 0), new(0.135f, 0.2f), new(0, 0.2f)], default, pail, round: 0.02f, sides: 16);
        make.Hips.Tube([new(-0.12f, 0.19f, 0), new(-0.08f, 0.31f, 0), new(0.08f, 0.31f, 0), new(0.12f, 0.19f, 0)], 0.016f, handle);
        foreach (Vector3 bubble in Sunflower.OnBall(9))
        {
            make.Hips.Ball(0.055f, new Vector3(0, 0.2f, 0) + bubble * new Vector3(0.085f, 0.04f, 0.085f), Bright.White);
        }
    });

    private static void Tufts(ModelBuilder make, Vector2 size, int count, float from, float length, float spread, float radius, Color color)
    {
        for (int i = 0; i < count; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / count);
            var foot = new Vector3(cosine * size.X, from, sine * size.Y);
            make.Rod(foot, foot * new Vector3(spread, 1, spread) + new Vector3(0, length, 0), radius * 0.8f,
                Color.Lerp(color, Color.White, i % 2 * 0.18f), radius);
        }
    }
}
