namespace Bravonauts.Places.WinterFun;

/// <summary>
/// Where everything is. The ground lies at height 0; x runs from the puzzle table at the left over the workshop to the snow hill at the right.
/// </summary>
internal static class WinterFunPlan
{
    /// <summary>Nobody comes nearer to the child than this.</summary>
    public const float Front = -4.2f;

    /// <summary>Nobody goes farther back, except where the snow hill leads up: there heaps and trees begin.</summary>
    public const float Back = 3.9f;

    public static readonly WinterRoom PuzzleTable = new(-26, -9.5f);
    public static readonly WinterRoom Workshop = new(-9.5f, 10.5f);
    public static readonly WinterRoom SnowFun = new(10.5f, 32);

    public static readonly WinterRoom Whole = new(PuzzleTable.Left, SnowFun.Right);
}

/// <summary>A stretch of the landscape.</summary>
internal readonly record struct WinterRoom(float Left, float Right)
{
    public float Middle => (Left + Right) / 2;

    public float Width => Right - Left;

    /// <summary>A place that many steps to the right of the middle.</summary>
    public Vector3 At(float x, float z = 0, float y = 0) => new(Middle + x, y, z);
}
