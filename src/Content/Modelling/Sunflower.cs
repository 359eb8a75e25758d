using System.Numerics;

namespace Bravonauts.Content.Modelling;

/// <summary>Spreads any number of things evenly, as a sunflower does its seeds: each lies a golden angle further round than the last.</summary>
public static class Sunflower
{
    private const float GoldenAngle = 2.39996f;

    /// <summary>From the middle towards a seed.</summary>
    public static Vector2 Way(float seed)
    {
        (float sine, float cosine) = MathF.SinCos(seed * GoldenAngle);
        return new Vector2(cosine, sine);
    }

    /// <summary>All over a ball of radius 1, from the top down.</summary>
    public static IEnumerable<Vector3> OnBall(int seeds) => Enumerable.Range(0, seeds).Select(seed =>
    {
        float height = 1 - (seed + 0.5f) * 2 / seeds;
        Vector2 beside = Way(seed) * MathF.Sqrt(1 - height * height);
        return new Vector3(beside.X, height, beside.Y);
    });
}
