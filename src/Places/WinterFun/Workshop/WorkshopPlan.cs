namespace Bravonauts.Places.WinterFun;

/// <summary>Where things stand around the workshop.</summary>
internal static class WorkshopPlan
{
    /// <summary>The middle of the house's floor; its front is half a depth nearer.</summary>
    public static readonly Vector3 House = WinterFunPlan.Workshop.At(-4.7f, 6.1f);
    public const float HouseWidth = 5.4f;
    public const float HouseHeight = 4;
    public const float HouseDepth = 2.8f;

    /// <summary>Where the sleigh stands, and comes back to.</summary>
    public static readonly Vector3 Sleigh = WinterFunPlan.Workshop.At(2.9f, 1.7f);

    public static readonly Vector3 TeaTable = WinterFunPlan.Workshop.At(-4.7f, -0.8f);

    /// <summary>Pot and cup stand there while nobody has tea.</summary>
    public static readonly Vector3 TeaTrolley = WinterFunPlan.Workshop.At(-0.6f, 3.5f);

    /// <summary>Where presents land that fly out of the house.</summary>
    public static readonly Vector3 Landing = WinterFunPlan.Workshop.At(-1.2f, -0.5f);

    /// <summary>The house's front falls down there, when somebody pulls its bow.</summary>
    public static readonly Vector3 Yard = House - new Vector3(0, 0, HouseDepth / 2 + HouseHeight / 2);

    /// <summary>Heroes with nothing to do stand there: between all that can be touched, and not before it.</summary>
    public static readonly Vector3[] Standing = [.. new[] { -2, 0.45f, 3.9f, 6.4f }.Select(static x => WinterFunPlan.Workshop.At(x, -2.3f))];

    /// <summary>Off over the hills at the right, round behind the house, and back from the left.</summary>
    public static readonly (Vector3 Place, Vector3 Reach)[] Trip =
    [
        (Sleigh, new Vector3(1.5f, 0, 0)),
        (Sleigh + new Vector3(4.8f, 0, 0), new Vector3(1.5f, 0, 0)),
        (Sleigh + new Vector3(10.5f, 4.2f, 0.8f), new Vector3(2.6f, 1.9f, 0.5f)),
        (Sleigh + new Vector3(19, 7.4f, 5), new Vector3(3.4f, 0.4f, 3)),
        (Sleigh + new Vector3(14, 8, 13), new Vector3(-5, 0, 1.5f)),
        (Sleigh + new Vector3(-6, 7.6f, 15), new Vector3(-6, 0, 0)),
        (Sleigh + new Vector3(-25, 7, 12), new Vector3(-5, 0, -2.5f)),
        (Sleigh + new Vector3(-26, 6.2f, 2), new Vector3(5, -0.4f, -1)),
        (Sleigh + new Vector3(-13, 3.4f, 0), new Vector3(4, -1.3f, 0)),
        (Sleigh + new Vector3(-3.4f, 0.12f, 0), new Vector3(2.4f, -0.3f, 0)),
        (Sleigh, new Vector3(1, 0, 0)),
    ];

    /// <summary>At the very beginning they come from far away at the left.</summary>
    public static readonly (Vector3 Place, Vector3 Reach)[] Arrival =
    [
        (Sleigh + new Vector3(-35, 6.6f, 3), new Vector3(5, -0.2f, 0)),
        (Sleigh + new Vector3(-19, 5, 1), new Vector3(5, -0.9f, -0.3f)),
        (Sleigh + new Vector3(-9, 1.9f, 0), new Vector3(3, -1, 0)),
        (Sleigh + new Vector3(-3, 0.1f, 0), new Vector3(2, -0.25f, 0)),
        (Sleigh, new Vector3(1, 0, 0)),
    ];

    public static BezierNode[] AddWay(Scene scene, string name, (Vector3 Place, Vector3 Reach)[] way)
    {
        SceneObject path = scene.Create(name);
        return [.. way.Select(point => BezierNode.AddTo(path, point.Place, point.Reach))];
    }
}
