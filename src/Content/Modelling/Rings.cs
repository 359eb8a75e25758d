using System.Numerics;

namespace Bravonauts.Content.Modelling;

/// <summary>Round lines that end where they begin, for tubes.</summary>
public static class Rings
{
    /// <summary>Around the upright axis.</summary>
    /// <param name="wave">How far its points lie above and below that height in turn.</param>
    public static Vector3[] Level(float radius, float height, int points, float wave = 0) =>
        Closed(points, (way, i) => new Vector3(way.X * radius, height + (i % 2 == 0 ? wave : -wave), way.Y * radius));

    /// <summary>Facing the child, around the middle.</summary>
    public static Vector3[] Upright(float radius, int points) => Closed(points, (way, _) => new Vector3(way * radius, 0));

    /// <param name="place">Gets the way to each point from the middle, in a length of 1.</param>
    public static Vector3[] Closed(int points, Func<Vector2, Vector3> place) => Closed(points, (way, _) => place(way));

    private static Vector3[] Closed(int points, Func<Vector2, int, Vector3> place) => [.. Enumerable.Range(0, points + 1).Select(i =>
    {
        (float sine, float cosine) = MathF.SinCos(MathF.Tau * (i % points) / points);
        return place(new Vector2(cosine, sine), i);
    })];
}
