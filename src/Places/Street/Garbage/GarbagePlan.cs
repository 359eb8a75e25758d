namespace Bravonauts.Places.Street;

/// <summary>
/// Where everything of the rubbish corner stands. The lorry backs in from the road at the right, behind the bins;
/// the bulldozer comes from beyond the street's left end and tips its bags before them.
/// </summary>
internal static class GarbagePlan
{
    public static readonly Vector3[] Bins = [Room.At(-0.4f, 0.6f), Room.At(1.7f, 0.6f), Room.At(3.8f, 0.6f)];
    public static readonly Vector3 HerosPlace = Room.At(6.2f, -1.4f);
    public static readonly Vector3 RubbishMansPlace = Room.At(-4.7f, 0.7f);

    public static readonly Vector3 Hut = Room.At(-6.3f, 1.7f);

    /// <summary>Beyond the street's end, where no camera looks.</summary>
    public static readonly Vector3 LorryWaits = Room.At(-40, StreetPlan.Road);
    public static readonly Vector3 BulldozerWaits = Room.At(-30, BulldozerDepth);

    /// <summary>Between bins and bulldozer there is always room.</summary>
    public const float Aisle = -0.6f;

    private const float BulldozerDepth = -2.3f;
    private const float LorryDepth = 2.35f;

    /// <summary>On the near side of the road, so that cars get past.</summary>
    private const float LorryLane = 3.9f;

    private static StreetRoom Room => StreetPlan.Garbage;

    public static BezierNode[] AddWayInOfLorry(Scene scene) =>
        AddWay(scene, "Lorry backs in", (Room.At(19, LorryLane), -3), (Room.At(8.5f, LorryLane), -2), (Room.At(2.6f, LorryDepth), -2));

    public static BezierNode[] AddWayOutOfLorry(Scene scene) =>
        AddWay(scene, "Lorry leaves", (Room.At(2.6f, LorryDepth), 2), (Room.At(8.5f, LorryLane), 2), (Room.At(19, LorryLane), 3));

    public static BezierNode[] AddWayInOfBulldozer(Scene scene) =>
        AddWay(scene, "Bulldozer comes", (Room.At(-15.8f, BulldozerDepth), 4), (Room.At(-3.8f, BulldozerDepth), 4));

    public static BezierNode[] AddWayOutOfBulldozer(Scene scene) =>
        AddWay(scene, "Bulldozer leaves", (Room.At(-3.8f, BulldozerDepth), -4), (Room.At(-15.8f, BulldozerDepth), -4));

    public static Transform Mark(Scene scene, string name, Vector3 place)
    {
        SceneObject mark = scene.Create(name);
        mark.Transform.SetPositionAndRotation(place, Rotations.FromEuler(0, 180, 0));
        return mark.Transform;
    }

    private static BezierNode[] AddWay(Scene scene, string name, params (Vector3 Place, float Reach)[] points)
    {
        SceneObject way = scene.Create(name);
        return [.. points.Select(point => BezierNode.AddTo(way, point.Place, new Vector3(point.Reach, 0, 0)))];
    }
}
