namespace Bravonauts.Places.WinterFun;

/// <summary>The snow hill, and all that is around it. The hill's form is a rule, so that whoever climbs or slides stays on it.</summary>
internal static class SnowPlan
{
    public const float Height = 4.3f;

    /// <summary>The share of the hill that is level on top.</summary>
    private const float Flat = 0.16f;
    private const int StepsOfWay = 14;

    public static readonly Vector3 Hill = WinterFunPlan.SnowFun.At(5.6f, 7.4f);
    public static readonly Vector2 HillReach = new(6.6f, 5.6f);

    /// <summary>Where the sled stands while nobody has it.</summary>
    public static readonly Vector3 SledPark = WinterFunPlan.SnowFun.At(6.4f, 0.4f);

    /// <summary>Ice beside the tunnel, on which stones bowl at snowmen.</summary>
    public static readonly Vector3 Pond = WinterFunPlan.SnowFun.At(-5.8f, 5.2f);

    /// <summary>Left of the hill nobody goes farther back, lest somebody stands on the ice.</summary>
    public const float PondFront = 3;

    /// <summary>Whoever flies over the jump ends there, head first.</summary>
    public static readonly Vector3 Crash = WinterFunPlan.SnowFun.At(-3, -1.7f);

    public static readonly Vector3[] SpacedOut =
        [.. new[] { (-6.8f, -2), (-4.2f, -2.8f), (-0.6f, -2.5f), (2.4f, -2.9f), (5, -2.2f) }
            .Select(static it => WinterFunPlan.SnowFun.At(it.Item1, it.Item2))];

    public static readonly Vector3[] TacticalAreas =
        [WinterFunPlan.SnowFun.At(-6, -1), WinterFunPlan.SnowFun.At(-1.6f, -1.2f), WinterFunPlan.SnowFun.At(3.4f, -1.2f),
            WinterFunPlan.SnowFun.At(-5.6f, 1.2f)];

    /// <summary>In a wide bend through the tunnel, and out to the left.</summary>
    public static readonly Vector3[] TunnelWay =
        MakeWay([new(5.6f, 7.4f), new(3.6f, 6.6f), new(1.4f, 5.2f), new(-0.4f, 3.2f), new(-2.6f, 1.5f), new(-5.4f, 0.6f), new(-7, 0.4f)]);

    /// <summary>Straight down and over a jump.</summary>
    public static readonly Vector3[] JumpWay =
        [.. MakeWay([new(5.6f, 7.4f), new(5.4f, 5.6f), new(4.6f, 3.6f), new(3.5f, 2.2f)]), WinterFunPlan.SnowFun.At(2.7f, 1.5f, 0.5f),
            WinterFunPlan.SnowFun.At(1.9f, 0.9f, 1.1f)];

    public static float HeightAt(float x, float z)
    {
        float away = new Vector2((x - Hill.X) / HillReach.X, (z - Hill.Z) / HillReach.Y).Length();
        float share = Math.Clamp((1 - away) / (1 - Flat), 0, 1);
        return Height * share * share * (3 - 2 * share);
    }

    public static BezierNode[] AddWay(Scene scene, string name, Vector3[] way)
    {
        SceneObject path = scene.Create(name);
        return [.. way.Select((place, i) => BezierNode.AddTo(path, place, (way[Math.Min(i + 1, way.Length - 1)] - way[Math.Max(i - 1, 0)]) / 6))];
    }

    /// <summary>Smoothly through corners, which count from the middle of the area, and on the hill all the way.</summary>
    private static Vector3[] MakeWay(Vector2[] corners)
    {
        Vector3[] way = new Vector3[StepsOfWay];
        for (int i = 0; i < way.Length; i++)
        {
            float place = i * (corners.Length - 1) / (way.Length - 1f);
            int from = Math.Min((int)place, corners.Length - 2);
            Vector2 point = CatmullRom(corners[Math.Max(from - 1, 0)], corners[from], corners[from + 1],
                corners[Math.Min(from + 2, corners.Length - 1)], place - from);
            Vector3 ground = WinterFunPlan.SnowFun.At(point.X, point.Y);
            way[i] = ground with { Y = HeightAt(ground.X, ground.Z) + 0.05f };
        }

        return way;
    }

    private static Vector2 CatmullRom(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t) =>
        0.5f * ((2 * b) + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) + (3 * b - a - 3 * c + d) * (t * t * t));
}
