namespace Bravonauts.Places.Street;

/// <summary>
/// Where everything is. The ground lies at height 0, and x runs from the rubbish bins at the left to the maze at the right.
/// Each corner has its piece of the square in front of the road to itself.
/// </summary>
internal static class StreetPlan
{
    /// <summary>Nobody comes nearer to the child than this.</summary>
    public const float Front = -4.2f;

    /// <summary>The middle of the road that runs behind all corners.</summary>
    public const float Road = 4.2f;
    public const float RoadWidth = 3;

    /// <summary>The middle of the pavement between road and houses.</summary>
    public const float Pavement = 6.9f;

    /// <summary>The fronts of the houses.</summary>
    public const float HouseFronts = 8.2f;

    /// <summary>Before both ends of the square nobody walks farther: he would stand at the picture's edge.</summary>
    public const float EndMargin = 2.5f;

    /// <summary>How far the pavement leads out of the picture at both ends.</summary>
    public const float Beyond = 7;

    public static readonly StreetRoom Garbage = new(-40, -24);
    public static readonly StreetRoom CarService = new(-24, -8);
    public static readonly StreetRoom CatRescue = new(-8, 8);
    public static readonly StreetRoom Motorbike = new(8, 28);
    public static readonly StreetRoom MazeStand = new(28, 40);

    /// <summary>Between two corners.</summary>
    public static readonly float[] Borders = [CarService.Left, CatRescue.Left, CatRescue.Right, MazeStand.Left];

    public static readonly StreetRoom Whole = new(Garbage.Left, MazeStand.Right);
}

/// <summary>A stretch of the street.</summary>
internal readonly record struct StreetRoom(float Left, float Right)
{
    public float Middle => (Left + Right) / 2;

    public float Width => Right - Left;

    /// <summary>A place that many steps to the right of the middle.</summary>
    public Vector3 At(float x, float z = 0, float y = 0) => new(Middle + x, y, z);
}
